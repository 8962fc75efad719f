import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";

/**
 * Fills so many items of a layout box in their order and lays the box out. What the art has too few of is copied from
 * `model`, the first item if nothing else is said.
 */
export function fillBox(
  box: AELayer,
  count: number,
  fill: (item: AELayer, index: number) => void,
  model: number | string = 1,
) {
  if (count === 0) return;
  // All copies come first: they would take over what the original has been filled with.
  for (let cells = box.GetDboxItems().length; cells < count; cells++) box.CreateDboxItemCopy(model);
  box.GetDboxItems().slice(0, count).forEach(fill);
  box.DboxAlignment();
}
