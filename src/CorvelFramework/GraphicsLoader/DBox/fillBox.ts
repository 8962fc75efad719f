import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";

/**
 * Fills the first `count` items of a layout box and lays the box out. Items that the art lacks are copied from `model`,
 * by default the first one.
 */
export function fillBox(
  box: AELayer,
  count: number,
  fill: (item: AELayer, index: number) => void,
  model: number | string = 1,
) {
  if (count === 0) return;
  // All copies are made first: later, they would take over what the original has been filled with.
  for (let cells = box.GetDboxItems().length; cells < count; cells++) box.CreateDboxItemCopy(model);
  box.GetDboxItems().slice(0, count).forEach(fill);
  box.DboxAlignment();
}
