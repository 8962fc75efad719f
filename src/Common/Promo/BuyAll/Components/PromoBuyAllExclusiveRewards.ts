/*
 * Fills one row with the rewards that belong to the buy-all option alone, and prepares the lock,
 * frame and checkmark around it. `fill` resolves the items, then `#mountCell` makes a reward or a
 * badge for each cell and hands the cell to the reveal sequencer. After a purchase `unlockArea`
 * gives the same layers and rewards to the unlock sequence. `fill` can run again for the next
 * payment page, and `resetPurchasedState` rewinds the purchase art for it.
 */
import { PromoBuyAllOverflowBadge } from "#Common/Promo/BuyAll/Components/PromoBuyAllOverflowBadge";
import { type UnlockArea, withoutPlace } from "#Common/Promo/BuyAll/Components/PromoBuyAllUnlockSequence";
import {
  CHECKMARK_LAYER,
  DBOX_ROW_LAYER,
  EXCLUSIVE_REWARDS_INTRO_LOOP_POINT,
  EXCLUSIVE_REWARDS_PANEL_PLAYER,
  EXCLUSIVE_REWARDS_PLACEHOLDER,
  EXCLUSIVE_REWARDS_WITHOUT_FRAME_LOOP_POINT,
  LOCK_LAYER,
  MAX_VISIBLE_EXCLUSIVE_REWARDS,
  REWARD_TEMPLATE,
  SHOW_LOOP_POINT,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playLoopPoint, replay, setLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import { RefillableDboxRow } from "#Common/Promo/BuyAll/Utils/DboxRow";
import {
  appendVyqSkuItem,
  exclusiveFreeEntries,
  hasAdditionDiscount,
  type PromoCell,
  resolveSkuItems,
  rewardValueGlobalPosition,
  toCells,
  toCellsWithBadge,
  updateCoinsItems,
} from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import type { RewardRevealSequencer } from "#Common/Promo/BuyAll/Utils/RewardRevealSequencer";
import { PromoOfferRewardCreatorInstance } from "#Common/Promo/Components/Rewards/PromoOfferRewardCreator";
import { coinsItemOf } from "#Common/Promo/Components/Rewards/PromoOfferRewards";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { Vector } from "#engine";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import type { PaymentPageOptionData } from "#KEZ/PaymentPageData";

/** The rewards that the player only gets with all offers together. They wait under a lock. */
export class PromoBuyAllExclusiveRewards {
  option: PaymentPageOptionData | null = null;
  row: RefillableDboxRow | null = null;
  items: SkuAssetResolveData[] = [];
  /** Those of `items` that are shown, as they have a cell. */
  rewards: RewardItem[] = [];
  /** The cell with the badge that counts the rewards for which the row has no cell. */
  badgeCell: AELayer | null = null;
  revealSequencer: RewardRevealSequencer | null = null;
  /** True when there are only discounts, which need no frame and no lock. */
  withoutFrame = false;

  constructor(
    readonly resource: CAEPlayer,
    readonly scenePath: string,
  ) {}

  get placeholder(): AELayer | null {
    return this.resource.FirstLayer(EXCLUSIVE_REWARDS_PLACEHOLDER);
  }

  get panel(): AELayer | null {
    return this.resource.FirstLayer(EXCLUSIVE_REWARDS_PANEL_PLAYER);
  }

  get lock(): AELayer | null {
    return this.panel?.FirstLayer(LOCK_LAYER) ?? null;
  }

  get checkmark(): AELayer | null {
    return this.placeholder?.FirstLayer(CHECKMARK_LAYER) ?? null;
  }

  /**
   * Looks among the shown rewards only, so it is null before `fill` and when the coins have no
   * cell.
   */
  get coinsItem(): RewardItem | null {
    return coinsItemOf(this.rewards) ?? null;
  }

  /** Shows the exclusive rewards of the options. Returns false if none are shown. */
  fill(
    buyAllOption: PaymentPageOptionData,
    regularOptions: readonly PaymentPageOptionData[],
    revealSequencer: RewardRevealSequencer,
  ): boolean {
    this.option = buyAllOption;
    this.revealSequencer = revealSequencer;
    // Mounting the cells fills both fields again, so they must be cleared before the row is
    // filled. A new array, not an emptied one, leaves an area that `unlockArea` has already given
    // out with its own rewards.
    this.rewards = [];
    this.badgeCell = null;
    // Also sets `withoutFrame`, which the lock and the loop points below depend on, so it must
    // come first.
    const items = this.resolveItems(buyAllOption, regularOptions);
    this.items = items;
    const { placeholder, panel, lock } = this;
    const container = placeholder?.FirstLayer(DBOX_ROW_LAYER);
    // `items` is set by now but `rewards` is empty, so `unlockArea` still knows the items that got
    // no cell.
    if (!placeholder || !container) return false;

    // An empty list leaves the cells of an earlier fill in the row; they are hidden with the
    // placeholder below.
    if (items.length) {
      const cells = items.length > MAX_VISIBLE_EXCLUSIVE_REWARDS ? toCellsWithBadge(items, 2) : toCells(items);
      // The row is made once and refilled afterwards, as its container stays the same between
      // payment pages.
      this.row ??= new RefillableDboxRow(container);
      this.row.fill(cells, (layer, cell) => this.#mountCell(layer, cell, revealSequencer));
    }
    // Three discounts and nothing else give false here, and so does an empty list; two discounts
    // with one other reward give true.
    const isLocked = items.length > 0 && !this.withoutFrame;
    placeholder.SetAEUpdateAndActive(items.length > 0);
    setLoopPoint(
      panel,
      this.withoutFrame ? EXCLUSIVE_REWARDS_WITHOUT_FRAME_LOOP_POINT : EXCLUSIVE_REWARDS_INTRO_LOOP_POINT,
    );
    lock?.SetAEUpdateAndActive(isLocked);
    if (isLocked) playLoopPoint(lock, SHOW_LOOP_POINT);
    return items.length > 0;
  }

  resolveItems(
    buyAllOption: PaymentPageOptionData,
    regularOptions: readonly PaymentPageOptionData[],
  ): SkuAssetResolveData[] {
    const entries = exclusiveFreeEntries(buyAllOption, regularOptions);
    const items = resolveSkuItems(entries);
    // An option without exclusive entries gets no added item, which alone would otherwise make the
    // area appear.
    if (entries.length) appendVyqSkuItem(buyAllOption, items);
    // `every` is true for an empty list, so the length check is what keeps an area without items
    // from counting as one with discounts only.
    this.withoutFrame = items.length > 0 && entries.every(hasAdditionDiscount);
    return items;
  }

  /**
   * With discounts only there is no intro to play, and the panel is just set to its frameless
   * state.
   */
  playIntro() {
    if (this.withoutFrame) setLoopPoint(this.panel, EXCLUSIVE_REWARDS_WITHOUT_FRAME_LOOP_POINT);
    else playLoopPoint(this.panel, EXCLUSIVE_REWARDS_INTRO_LOOP_POINT);
  }

  /** Makes checkmark and lock ready for the rewards of the next cycle. */
  resetPurchasedState() {
    replay(this.checkmark);
    if (!this.withoutFrame) replay(this.lock);
  }

  showCheckmark() {
    playLoopPoint(this.checkmark, SHOW_LOOP_POINT);
  }

  /**
   * The lock is null when there are only discounts. `unseen` is worked out from all items and the
   * shown rewards, so that those behind the badge aren't lost.
   */
  unlockArea(): UnlockArea {
    const { rewards, badgeCell, checkmark } = this;
    const unseen = withoutPlace(this.items, rewards);
    return { lock: this.withoutFrame ? null : this.lock, checkmark, rewards, badgeCell, unseen };
  }

  /** Counts the shown coins to the amounts at the path `dataField` of their bundle entries, in `time` seconds. */
  updateCoinsAmount(dataField: string, time = 0) {
    updateCoinsItems(this.rewards, dataField, time);
  }

  getCoinsStartGlobalPosition(): Vector {
    return rewardValueGlobalPosition(this.coinsItem);
  }

  /**
   * Rewards are added in the order of the cells. The badge is kept apart in `badgeCell`, so code
   * that goes through `rewards` meets real rewards only.
   */
  #mountCell(layer: AELayer, cell: PromoCell, revealSequencer: RewardRevealSequencer) {
    if (cell.kind === "item") {
      const item = PromoOfferRewardCreatorInstance.create(cell.item);
      item.initWithLayer(layer, cell.item, REWARD_TEMPLATE);
      this.rewards.push(item);
      revealSequencer.reveal(layer);
    } else {
      const badge = new PromoBuyAllOverflowBadge(cell.overflow, this.scenePath, this.resource);
      badge.mount(layer);
      // The sequencer gets the badge as well as its layer, unlike for a reward, where the layer is
      // enough.
      revealSequencer.reveal(layer, badge);
      this.badgeCell = layer;
    }
  }
}
