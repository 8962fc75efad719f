import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";

/** Makes the first item of a layout box into so many, fills them in their order and lays the box out. */
export function fillBox(
  box: AELayer,
  count: number,
  fill: (item: AELayer, index: number) => void,
  firstItem: number | string = 1,
) {
  if (count === 0) return;
  // All copies come first: they would take over what the original has been filled with.
  for (let made = 1; made < count; made++) box.CreateDboxItemCopy(firstItem);
  box.GetDboxItems().slice(0, count).forEach(fill);
  box.DboxAlignment();
}
