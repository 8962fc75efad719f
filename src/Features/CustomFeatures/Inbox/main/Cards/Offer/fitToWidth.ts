import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";

/** The widths that the art of a layer is made for. */
interface Widths {
  minWidth: number;
  maxWidth: number;
}

/** Makes a layer as wide as a text: its timeline goes from its least width to its largest. */
export function fitToWidth(layer: AELayer | null | undefined, width: number) {
  if (!layer) return;
  layer.SetAEUpdate(false);
  const widths: Widths | null = layer.GetJSON_UserData();
  const duration = AELayerSource.GetAECompitem(layer)?.GetDuration();
  if (!widths || duration === undefined) return;
  const { minWidth, maxWidth } = widths;
  const share = (width - minWidth) / (maxWidth - minWidth);
  layer.SetCurrentTime(duration * Math.min(1, Math.max(0, share)));
}
