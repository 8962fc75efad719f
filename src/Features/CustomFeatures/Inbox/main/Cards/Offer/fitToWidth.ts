import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";

/** Makes a layer as wide as a text: its timeline goes from its least width to its largest. */
export function fitToWidth(layer: AELayer | null | undefined, width: number) {
  if (!layer) return;
  layer.SetAEUpdate(false);
  const userData = layer.GetJSON_UserData();
  // The widths that the art is made for. Some art nests them, and some has none.
  const { minWidth, maxWidth } = userData?.compitem?.sizeInfo ?? userData ?? {};
  const share = (width - minWidth) / (maxWidth - minWidth);
  const duration = AELayerSource.GetAECompitem(layer)?.GetDuration();
  if (duration === undefined || Number.isNaN(share)) return;
  layer.SetCurrentTime(duration * Math.min(1, Math.max(0, share)));
}
