/*
 * Fills a row from a list of cells, each either a reward or the overflow that gets a badge. A
 * cell's content is put in place before the layer goes to the sequencer, which also receives the
 * badge so that it can be revealed with its cell. The returned layer is set inside the callback,
 * so the result relies on `row.fill` calling back before it returns.
 */
import { PromoBuyAllOverflowBadge } from "#Common/Promo/BuyAll/Components/PromoBuyAllOverflowBadge";
import type { RefillableDboxRow } from "#Common/Promo/BuyAll/Utils/DboxRow";
import type { PromoCell } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import type { RewardRevealSequencer } from "#Common/Promo/BuyAll/Utils/RewardRevealSequencer";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Shows rewards in a row, one after another. Answers the cell of the badge for those without one, if it is needed. */
export function fillRewardCells(
  row: RefillableDboxRow,
  cells: readonly PromoCell[],
  sequencer: RewardRevealSequencer,
  scene: { path: string; root: CAEPlayer },
  showItem: (layer: AELayer, item: SkuAssetResolveData) => void,
): AELayer | null {
  // Stays null when no cell holds an overflow; if several did, the last would be returned.
  let badgeCell: AELayer | null = null;
  row.fill(cells, (layer, cell) => {
    if (cell.kind === "item") {
      showItem(layer, cell.item);
      sequencer.reveal(layer);
      return;
    }
    const badge = new PromoBuyAllOverflowBadge(cell.overflow, scene.path, scene.root);
    badge.mount(layer);
    sequencer.reveal(layer, badge);
    badgeCell = layer;
  });
  return badgeCell;
}
