/*
 * Splits the bundle of one option into paid and free rewards and places each group in its own area
 * of the offer's layer. `init` finds the areas and fills them; `refresh` does the filling again
 * for a later payment page, with the same layers and rows. `mountCell` serves both groups and adds
 * to the shared `rewardItems`, so paid rewards must be placed before free ones. After a purchase
 * the paid side changes at once, while the free side is described by an `UnlockArea` and unlocked
 * by a sequence, either for this row alone or by the scene for all rows.
 */
import { PromoBuyAllOverflowBadge } from "#Common/Promo/BuyAll/Components/PromoBuyAllOverflowBadge";
import {
  PromoBuyAllUnlockSequence,
  type UnlockArea,
  withoutPlace,
} from "#Common/Promo/BuyAll/Components/PromoBuyAllUnlockSequence";
import {
  BUY_CTA_LAYER,
  CHECKMARK_LAYER,
  COINS_BADGE_LAYER,
  COINS_BADGE_VALUE_LAYER,
  COINS_BADGE_VALUE_ROW,
  DBOX_ROW_LAYER,
  HIDE_LOOP_POINT,
  LOCK_LAYER,
  MAX_VISIBLE_FREE_ITEMS,
  MAX_VISIBLE_PAID_ITEMS,
  SHOW_LOOP_POINT,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playLoopPoint, replay, snapToLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import { RefillableDboxRow } from "#Common/Promo/BuyAll/Utils/DboxRow";
import {
  appendVyqSkuItem,
  formatPrice,
  type PromoCell,
  resolveSkuItems,
  rewardValueGlobalPosition,
  splitByFree,
  toCells,
  toCellsWithBadge,
  updateCoinsItems,
} from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import type { RewardRevealSequencer } from "#Common/Promo/BuyAll/Utils/RewardRevealSequencer";
import { coinsItemOf, isCoins, PromoOfferRewards } from "#Common/Promo/Components/Rewards/PromoOfferRewards";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { Vector } from "#engine";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import type { PaymentPageBundleData, PaymentPageOptionData } from "#KEZ/PaymentPageData";

/**
 * One offer of a buy-all promotion: the rewards that it sells, and free rewards, which are locked until the player has
 * bought the offer. The next payment page of the promotion refills the row.
 */
export class PromoBuyAllOfferRow extends PromoOfferRewards {
  paidArea: AELayer | null = null;
  freeArea: AELayer | null = null;
  /** The badge with the percentage of extra coins. */
  coinsBadge: AELayer | null = null;
  /**
   * Both rows are made at the first fill and kept, so later payment pages reuse their containers.
   */
  paidRow: RefillableDboxRow | null = null;
  freeRow: RefillableDboxRow | null = null;
  /** What comes free with the offer. */
  freeItems: SkuAssetResolveData[] = [];
  /** Those of `freeItems` that are shown, as they have a cell. They are the last of `rewardItems`. */
  freeRewardItems: RewardItem[] = [];
  /** The cell with the badge that counts the free rewards for which the row has no cell. */
  overflowBadgeCell: AELayer | null = null;

  constructor(
    offerLayer: AELayer,
    data: PaymentPageOptionData,
    offerIndex: number,
    public revealSequencer: RewardRevealSequencer,
    readonly scenePath: string,
    readonly sceneRoot: CAEPlayer,
  ) {
    super(offerLayer, data, offerIndex);
  }

  /**
   * Whatever isn't among the free rewards counts as paid, so the result is right only once
   * `placeFreeItems` has finished.
   */
  get paidRewards(): RewardItem[] {
    return this.rewardItems.filter((item) => !this.freeRewardItems.includes(item));
  }

  override init() {
    // The layer names carry a suffix after the underscore, so they are searched by pattern and the
    // first match is taken. Without a match the area stays null, and the steps that need it are
    // skipped.
    this.paidArea = this.offerLayer.FindByName(`${this.skuPlaceholderName}_*`)[0] ?? null;
    this.freeArea = this.offerLayer.FindByName(`${this.skuAreaName}_*`)[0] ?? null;
    this.coinsBadge = this.paidArea?.FirstLayer(COINS_BADGE_LAYER) ?? null;
    // Needs the areas and the badge found above.
    this.placeItems();
    this.initBuyButton();
    this.initPrice();
    this.initOldPrice();
  }

  /** Takes over the offer of the next payment page, with its prices; the shown rewards stay. */
  setOption(data: PaymentPageOptionData) {
    this.data = data;
    this.initPrice();
    this.initOldPrice();
  }

  /** Shows the offer of the next payment page, and sells it. */
  refresh(data: PaymentPageOptionData, revealSequencer: RewardRevealSequencer) {
    this.setOption(data);
    this.revealSequencer = revealSequencer;
    this.resetPurchasedState();
    this.placeItems();
  }

  /**
   * A price of 0 hides the layer instead of showing a zero. As the layer is also switched on
   * again, a row whose old price was hidden can show one after the next `setOption`.
   */
  override changePrice(layerName: string, price: number) {
    const layer = this.offerLayer.FirstLayer(layerName);
    if (!layer) return;
    layer.SetAEUpdateAndActive(price !== 0);
    if (price !== 0) AELayerSource.GetBMFontLabel(layer)?.SetText(formatPrice(price));
  }

  // After the purchase

  /** Unlocks the free rewards when the player has seen what they paid for. */
  markAsPurchased(onUnlocked: () => void) {
    this.markPaidPurchased();
    // Passes a single area, as only this offer was bought; `onUnlocked` is handed to the sequence
    // and not called here.
    const areas = [this.freeUnlockArea()];
    new PromoBuyAllUnlockSequence(areas, this.offerLayer, this.scenePath, onUnlocked).runAfterConfirmation();
  }

  /** Leaves the free rewards to the scene, which unlocks those of all rows. */
  markAsPurchasedByBuyAll(): UnlockArea {
    this.markPaidPurchased();
    return this.freeUnlockArea();
  }

  // The coins, which change while a club adds its share

  override updateCoinsAmount(dataField: string, time = 0) {
    // Covers paid and free rewards alike, as `rewardItems` holds both.
    updateCoinsItems(this.rewardItems, dataField, time);
  }

  override getCoinsStartGlobalPosition(): Vector {
    return rewardValueGlobalPosition(coinsItemOf(this.rewardItems));
  }

  // Placing the rewards

  placeItems() {
    // New arrays are made, so an `UnlockArea` given out earlier keeps the rewards it was made
    // with.
    this.rewardItems = [];
    this.freeRewardItems = [];
    this.overflowBadgeCell = null;
    const { free, paid } = splitByFree(this.data, this.data.bundle);
    this.placeCoinsBadge();
    this.placePaidItems(resolveSkuItems(paid));
    this.freeItems = this.resolveFreeItems(free);
    this.placeFreeItems(this.freeItems);
  }

  /**
   * The extra item is added to the free ones even when `entries` is empty, unlike in the exclusive
   * rewards, where it needs at least one entry.
   */
  resolveFreeItems(entries: readonly PaymentPageBundleData[]): SkuAssetResolveData[] {
    const items = resolveSkuItems(entries);
    appendVyqSkuItem(this.data, items);
    return items;
  }

  placeCoinsBadge() {
    const badge = this.coinsBadge;
    if (!badge) return;
    // An option without coins, or coins without a percentage, counts as 0 and hides the badge.
    const percentage = this.data.bundle.find(isCoins)?.coinsSalePercentage ?? 0;
    // The badge is restarted and switched on or off at each fill, because `markPaidPurchased` may
    // have hidden it for the last offer. With 25 the label gets the text "25".
    replay(badge);
    badge.SetAEUpdateAndActive(percentage > 0);
    if (percentage <= 0) return;
    const value = badge.FirstLayer(COINS_BADGE_VALUE_LAYER);
    if (value) AELayerSource.GetBMFontLabel(value)?.SetText(String(percentage));
    // Aligned after the text is set, so that the row fits the new number.
    badge.FirstLayer(COINS_BADGE_VALUE_ROW)?.DboxAlignment();
    this.revealSequencer.reveal(badge);
  }

  placePaidItems(items: readonly SkuAssetResolveData[]) {
    this.paidArea?.SetAEUpdateAndActive(items.length > 0);
    const container = this.paidArea?.FirstLayer(DBOX_ROW_LAYER);
    if (!container) return;
    this.paidRow ??= new RefillableDboxRow(container);
    // Paid items beyond the limit get neither a cell nor a badge, and so no entry in
    // `rewardItems`.
    const cells = toCells(items.slice(0, MAX_VISIBLE_PAID_ITEMS));
    this.paidRow.fill(cells, (layer, cell) => this.mountCell(layer, cell));
  }

  placeFreeItems(items: readonly SkuAssetResolveData[]) {
    const container = this.freeArea?.FirstLayer(DBOX_ROW_LAYER);
    // `freeRewardItems` stays empty on this way out, while `freeItems` already holds everything.
    if (!this.freeArea || !container) return;
    // A list that just reaches the limit gets the badge too: one place fewer than the limit is
    // left for rewards, and the badge takes the last.
    const isFull = items.length >= MAX_VISIBLE_FREE_ITEMS;
    const cells = isFull ? toCellsWithBadge(items, MAX_VISIBLE_FREE_ITEMS - 1) : toCells(items);
    // Must be read before the free cells are mounted, as it marks where they begin. With 2 paid
    // and 3 free rewards `rewardItems` grows to 5, and the slice from 2 yields the 3 free ones.
    const paidCount = this.rewardItems.length;
    this.freeRow ??= new RefillableDboxRow(container);
    this.freeRow.fill(cells, (layer, cell) => this.mountCell(layer, cell));
    this.freeRewardItems = this.rewardItems.slice(paidCount);
    this.freeArea.SetAEUpdateAndActive(cells.length > 0);
    // The lock appears only over an area that has something to unlock.
    if (cells.length) playLoopPoint(this.freeArea.FirstLayer(LOCK_LAYER), SHOW_LOOP_POINT);
  }

  /**
   * Uses the sequencer that is current at this moment, which is why `refresh` replaces it before
   * it places the items.
   */
  mountCell(layer: AELayer, cell: PromoCell) {
    if (cell.kind === "item") {
      this.createRewardItem(layer, cell.item);
      this.revealSequencer.reveal(layer);
    } else {
      const badge = new PromoBuyAllOverflowBadge(cell.overflow, this.scenePath, this.sceneRoot);
      badge.mount(layer);
      this.revealSequencer.reveal(layer, badge);
      this.overflowBadgeCell = layer;
    }
  }

  /**
   * Snaps to the end states instead of playing them, and hides the paid rewards so that the
   * checkmark takes their place.
   */
  markPaidPurchased() {
    if (!this.paidArea) return;
    snapToLoopPoint(this.paidArea.FirstLayer(BUY_CTA_LAYER), HIDE_LOOP_POINT);
    snapToLoopPoint(this.paidArea.FirstLayer(CHECKMARK_LAYER), SHOW_LOOP_POINT);
    this.paidArea.FirstLayer(DBOX_ROW_LAYER)?.SetAEUpdateAndActive(false);
    this.coinsBadge?.SetAEUpdateAndActive(false);
  }

  /**
   * Layers that the art lacks are given as null. `unseen` is worked out from the free items and
   * those that got a cell.
   */
  freeUnlockArea(): UnlockArea {
    return {
      lock: this.freeArea?.FirstLayer(LOCK_LAYER) ?? null,
      checkmark: this.freeArea?.FirstLayer(CHECKMARK_LAYER) ?? null,
      rewards: this.freeRewardItems,
      badgeCell: this.overflowBadgeCell,
      unseen: withoutPlace(this.freeItems, this.freeRewardItems),
    };
  }

  /**
   * Undoes `markPaidPurchased` and the unlocking. It has to run before `placeItems`, which plays
   * the lock's show animation; a later replay would disturb that. The coins badge is left out, as
   * `placeCoinsBadge` sets it at each fill.
   */
  resetPurchasedState() {
    replay(this.paidArea?.FirstLayer(BUY_CTA_LAYER));
    replay(this.paidArea?.FirstLayer(CHECKMARK_LAYER));
    this.paidArea?.FirstLayer(DBOX_ROW_LAYER)?.SetAEUpdateAndActive(true);
    replay(this.freeArea?.FirstLayer(LOCK_LAYER));
    replay(this.freeArea?.FirstLayer(CHECKMARK_LAYER));
  }
}
