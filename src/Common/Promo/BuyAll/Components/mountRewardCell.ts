import { PromoBuyAllOverflowBadge } from "#Common/Promo/BuyAll/Components/PromoBuyAllOverflowBadge";
import type { PromoCell } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import type { RewardRevealSequencer } from "#Common/Promo/BuyAll/Utils/RewardRevealSequencer";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Shows a reward in a cell of a row, or the badge that counts those that don't fit. Returns true for the badge. */
export function mountRewardCell(
  layer: AELayer,
  cell: PromoCell,
  sequencer: RewardRevealSequencer,
  scene: { path: string; root: CAEPlayer },
  showItem: (layer: AELayer, item: SkuAssetResolveData) => void,
): boolean {
  if (cell.kind === "item") {
    showItem(layer, cell.item);
    sequencer.reveal(layer);
    return false;
  }
  const badge = new PromoBuyAllOverflowBadge(cell.overflow, scene.path, scene.root);
  badge.mount(layer);
  sequencer.reveal(layer, badge);
  return true;
}
