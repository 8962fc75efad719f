import { DBOX_TEMPLATE_INDEX } from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";

/** Fills a layout box once. Cells that the art has beyond the items are mounted without an item. */
export function fillDboxCells<T>(
  container: AELayer,
  items: readonly T[],
  mount: (cell: AELayer, item: T | undefined) => void,
) {
  for (let made = 1; made < items.length; made++) container.CreateDboxItemCopy(DBOX_TEMPLATE_INDEX);
  container.DboxAlignment();
  for (const [index, cell] of container.GetDboxItems().entries()) mount(cell, items[index]);
  container.DboxAlignment();
}

/** A layout box that can be filled again and again: its own cell stays hidden and is copied. */
export class RefillableDboxRow {
  cells: AELayer[] = [];

  constructor(readonly container: AELayer) {}

  fill<T>(items: readonly T[], mount: (cell: AELayer, item: T) => void) {
    const { container } = this;
    this.clear();
    container.SetVisibleDboxItem(DBOX_TEMPLATE_INDEX, true);
    this.cells = items.map(() => container.CreateDboxItemCopy(DBOX_TEMPLATE_INDEX)).filter((cell) => cell !== null);
    container.SetVisibleDboxItem(DBOX_TEMPLATE_INDEX, false);
    container.DboxAlignment();
    for (const [index, cell] of this.cells.entries()) mount(cell, items[index]!);
    container.DboxAlignment();
  }

  clear() {
    for (const cell of this.cells) cell.Delete();
    this.cells = [];
  }
}
