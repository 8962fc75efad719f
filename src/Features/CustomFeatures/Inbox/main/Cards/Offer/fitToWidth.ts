import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";

/** Makes a layer `width` wide by moving it in time: the art is narrowest at its start, and widest at its end. */
export function fitToWidth(layer: AELayer | null | undefined, width: number) {
  if (!layer) return;
  layer.SetAEUpdate(false);
  const userData = layer.GetJSON_UserData();
  // The least and the largest width of the art: in `sizeInfo`, or in `userData` itself. Some art has neither.
  const { minWidth, maxWidth } = userData?.compitem?.sizeInfo ?? userData ?? {};
  const share = (width - minWidth) / (maxWidth - minWidth);
  const duration = AELayerSource.GetAECompitem(layer)?.GetDuration();
  if (duration === undefined || Number.isNaN(share)) return;
  layer.SetCurrentTime(duration * Math.min(1, Math.max(0, share)));
}
