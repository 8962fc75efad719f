import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PromoBuyAllClubsBadge } from "#Common/Promo/BuyAll/Components/PromoBuyAllClubsBadge";
import { PromoBuyAllCta } from "#Common/Promo/BuyAll/Components/PromoBuyAllCta";
import { initDisclaimerLink } from "#Common/Promo/BuyAll/Components/PromoBuyAllDisclaimerLink";
import { PromoBuyAllExclusiveRewards } from "#Common/Promo/BuyAll/Components/PromoBuyAllExclusiveRewards";
import { hasInboxReward, showInboxToaster } from "#Common/Promo/BuyAll/Components/PromoBuyAllInboxToaster";
import { PromoBuyAllOfferRow } from "#Common/Promo/BuyAll/Components/PromoBuyAllOfferRow";
import { PromoBuyAllTimer } from "#Common/Promo/BuyAll/Components/PromoBuyAllTimer";
import { PromoBuyAllUnlockSequence, type UnlockArea } from "#Common/Promo/BuyAll/Components/PromoBuyAllUnlockSequence";
import { PromoBuyAllCycleLoader } from "#Common/Promo/BuyAll/Cycle/PromoBuyAllCycleLoader";
import {
  BUY_ALL_OPTION_TYPE,
  END_STATE_GOT_IT_ALL,
  END_STATE_HOLD,
  END_STATE_SEE_YOU_NEXT_TIME,
  MAX_VISIBLE_OFFERS,
  OFFER_LAYER_PATTERN,
  PORTRAIT_GEOMETRY_SIZE,
  PURCHASES_CURRENT_LAYER,
  SHOW_LOOP_POINT,
  TIME_UP_HOLD,
  TIMER_PLAYER,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import { exclusiveFreeEntries, looksOf, splitByFree } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import { RewardRevealSequencer } from "#Common/Promo/BuyAll/Utils/RewardRevealSequencer";
import { createSummaryRewardsFilter } from "#Common/Promo/BuyAll/Utils/SummaryRewardsFilter";
import type { OfferPress } from "#Common/Promo/Components/Rewards/PromoOfferRewards";
import type { PromoData } from "#Common/Promo/PromoData";
import { type ClubsCoinsTarget, PromoScene } from "#Common/Promo/Scenes/PromoScene";
import type { PromoTracking } from "#Common/Promo/Tracking/PromoTracking";
import { afterConfirmation } from "#Common/Purchases/confirmationEnd";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { Holds } from "#CorvelFramework/Utils/Holds";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { Vector } from "#engine";
import { PurchaseConfirmationManager } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import type { PaymentPageOptionData } from "#KEZ/PaymentPageData";

interface Options {
  buyAllOption: PaymentPageOptionData | null;
  regularOptions: PaymentPageOptionData[];
}

/** What keeps the player from buying. */
type Pause = "intro" | "clubs" | "purchase" | "unlock";

/**
 * A promotion with several offers in rows, and one more that buys them all. What comes free with an offer is unlocked
 * when the player has seen what they paid for. Then the offers service names the next payment page, until the offer
 * ends: it refills the bought row or, when all rows are bought, begins the next cycle with all of them.
 */
export class PromoBuyAllScene extends PromoScene {
  buyAllOption: PaymentPageOptionData | null = null;
  /** The options for the rows, in the order of the rows. One that can't be shown has no row. */
  regularOptions: PaymentPageOptionData[] = [];
  /** The indices of the bought rows that don't show their next offer yet. */
  purchasedIndices = new Set<number>();
  isBuyAllPurchased = false;
  /** True once the time is up, or this cycle is over. */
  isFinishing = false;
  #isTimeUp = false;

  /** True once the rewards have appeared for the first time. */
  isRevealDone = false;
  readonly #pauses = new Set<Pause>(["intro"]);
  /** Held by each unlock until it has ended: the next cycle waits for that. */
  readonly #unlocks = new Holds((isHeld) => {
    if (!isHeld) this.advanceCycleWhenSettled();
  });

  revealSequencer = new RewardRevealSequencer();
  cta: PromoBuyAllCta | null = null;
  exclusiveRewards: PromoBuyAllExclusiveRewards | null = null;
  buyAllTimer: PromoBuyAllTimer | null = null;
  /** Waits for the end of the offer where the art has no timer. */
  timeUpNode: CNode | null = null;
  readonly cycleLoader: PromoBuyAllCycleLoader;

  constructor(path: string, data: PromoData, tracking: PromoTracking | null = null) {
    super(path, data, tracking);
    this.cycleLoader = new PromoBuyAllCycleLoader(this, () => this.data);
  }

  /** True once the rewards have appeared and the player may buy. */
  get isIntroDone(): boolean {
    return !this.#pauses.has("intro");
  }

  /** True while the player's club adds its share to the coins. */
  get isClubsFlowRunning(): boolean {
    return this.#pauses.has("clubs");
  }

  get isPurchaseInProgress(): boolean {
    return this.#pauses.has("purchase");
  }

  /** True while what was bought is shown, unlocked and replaced. */
  get isPostPurchaseFlowRunning(): boolean {
    return this.#pauses.has("unlock");
  }

  /** How many unlocks have not ended. */
  get pendingUnlocks(): number {
    return this.#unlocks.count;
  }

  get offerRows(): PromoBuyAllOfferRow[] {
    return this.rewards as PromoBuyAllOfferRow[];
  }

  get hasRemainingOffers(): boolean {
    return this.purchasedIndices.size < this.regularOptions.length;
  }

  override get clubsCoinsTargets(): ClubsCoinsTarget[] {
    return this.exclusiveRewards ? [...this.offerRows, this.exclusiveRewards] : this.offerRows;
  }

  get isClosing(): boolean {
    return this.hasPromoClosed;
  }

  override get resourceSize(): Vector {
    return CCasinoSceneManager.Get().IsLandscapeOrientation() ? super.resourceSize : PORTRAIT_GEOMETRY_SIZE;
  }

  override init(flag = false) {
    this.applyOptions(this.resolveOptions(this.data));
    if (!this.buyAllOption) {
      // Closes the popup within a second: by then, the engine's queue has it.
      GlobalTimer.Get().subscribe(0, this, null, () => this.onClosePressed());
      return;
    }
    super.init(flag);
    this.#pauseSale("intro");
    this.initBuyAll();
    this.initBuyAllClubsBadge();
    initDisclaimerLink(this.resource!);
    this.syncOwnOffer();
  }

  // The options of a cycle

  resolveOptions({ offerData }: PromoData): Options {
    const options = offerData?.page?.options ?? [];
    const isBuyAll = ({ origin }: PaymentPageOptionData) => origin.buyOtherOptions?.type === BUY_ALL_OPTION_TYPE;
    const buyAllOption = options.find(isBuyAll) ?? null;
    const others = options.filter((option) => option !== buyAllOption);
    return { buyAllOption, regularOptions: others.slice(0, MAX_VISIBLE_OFFERS) };
  }

  applyOptions({ buyAllOption, regularOptions }: Options) {
    this.buyAllOption = buyAllOption;
    this.regularOptions = regularOptions;
  }

  /** Whether the present rows can show the options of the next payment page. */
  canRefreshInPlace({ buyAllOption, regularOptions }: Options): boolean {
    const { length } = this.regularOptions;
    const havePrices = [buyAllOption, ...regularOptions].every((option) => Number.isFinite(option?.cost));
    return havePrices && regularOptions.length === length && this.offerRows.length === length;
  }

  // The rows

  override get shownPromoOptions(): readonly PaymentPageOptionData[] {
    return this.regularOptions;
  }

  override createPromoRewards(layer: AELayer, option: PaymentPageOptionData, index: number): PromoBuyAllOfferRow {
    return new PromoBuyAllOfferRow(layer, option, index, this.revealSequencer, this.path, this.resource!);
  }

  /** Returns the last of the numbered layers, which holds the parts that all cycles share. */
  findPersistentContainer(): AELayer | null {
    const layers = this.resource!.FindLayers(OFFER_LAYER_PATTERN);
    const numbers = layers.map((layer) => Number.parseInt(layer.GetKeyName().split("_")[1] ?? "", 10));
    const last = Math.max(...numbers.filter((number) => !Number.isNaN(number)));
    return Number.isFinite(last) ? this.resource!.FirstLayer(`offer_${last}`) : null;
  }

  initBuyAll() {
    const resource = this.resource!;
    this.findPersistentContainer()?.SetAEUpdateAndActive(true);
    const cta = new PromoBuyAllCta(resource);
    this.cta = cta;
    this.exclusiveRewards = new PromoBuyAllExclusiveRewards(resource, this.path);
    if (!cta.init()) return this.onRevealDone();
    cta.setEnable(false);
    cta.onPressEvent.AddEventListener(resource, () => this.onBuyAllPressed());
    cta.setPrice(this.buyAllOption!.cost);
    this.#fillExclusiveRewards();
    this.revealSequencer.afterAllRevealed(resource, () => {
      cta.reveal();
      this.onRevealDone();
    });
  }

  onRevealDone() {
    this.isRevealDone = true;
    this.tryFinishIntro();
  }

  tryFinishIntro() {
    if (this.isRevealDone && !this.isClubsFlowRunning) this.#resumeSale("intro");
  }

  /** Left to `initBuyAllClubsBadge`: the badge needs the exclusive rewards, which are made later. */
  override initClubsBadge() {}

  initBuyAllClubsBadge() {
    super.initClubsBadge();
  }

  override createClubsBadge(): PromoBuyAllClubsBadge {
    return new PromoBuyAllClubsBadge(this.resource!, this.data);
  }

  override onClubsFlowStarted() {
    this.#pauseSale("clubs");
  }

  override onClubsFlowFinished() {
    this.#resumeSale("clubs");
    this.tryFinishIntro();
  }

  // Counts and time

  /** Fetches the purchase counts of the offer: those in `data` may be out of date. */
  syncOwnOffer() {
    const { data } = this;
    this.cycleLoader.fetchOwnOffer(({ offerId, maxPurchaseCount, currentPurchaseCount }) => {
      // By now another page may have come with newer counts.
      if (this.data !== data) return;
      Object.assign(data.offerData!, { offerId, maxPurchaseCount, currentPurchaseCount });
      this.updatePurchasesCurrent();
    });
  }

  override initPurchasesCount() {
    super.initPurchasesCount();
    this.updatePurchasesCurrent();
  }

  updatePurchasesCurrent() {
    const { maxPurchaseCount: max = 0, currentPurchaseCount: count = 0 } = this.data.offerData!;
    const layer = max > 0 ? this.resource!.FirstLayer(PURCHASES_CURRENT_LAYER) : null;
    if (!layer) return;
    layer.SetAEUpdateAndActive(true);
    AELayerSource.GetBMFontLabel(layer)?.SetText(`${Math.min(count + 1, max)}/${max}`);
  }

  override initTimer() {
    const player = this.resource!.FirstAEPlayer(TIMER_PLAYER);
    if (player) {
      this.buyAllTimer = new PromoBuyAllTimer(player);
      this.buyAllTimer.onTimesUpHandler.AddDisposableEventListener(this.resource!, () => this.onTimeUp());
    }
    this.restartTimer();
  }

  restartTimer() {
    const finishTime = this.data.offerData!.timeToFinish;
    if (this.buyAllTimer) return this.buyAllTimer.restart(finishTime);
    SAFE_DELETE_NODE(this.timeUpNode);
    this.timeUpNode = null;
    if (finishTime <= 0) return;
    this.timeUpNode = new CNode();
    this.resource!.AddChild(this.timeUpNode);
    GlobalTimer.Get().subscribe(finishTime, this.timeUpNode, null, () => this.onTimeUp());
  }

  onTimeUp() {
    this.#isTimeUp = true;
    this.isFinishing = true;
    this.setEnableOffers(false);
    this.cta?.setEnable(false);
    RunFunc(this.resource!, () => this.onClosePressed(), TIME_UP_HOLD);
  }

  // A purchase

  onBuyAllPressed() {
    if (this.isBuyAllPurchased) return;
    const option = this.buyAllOption!;
    this.onBuyPressed({ option, index: this.data.offerData!.page!.options.indexOf(option) });
  }

  override onBuyPressed(press: OfferPress) {
    const { option } = press;
    const isBought = this.purchasedIndices.has(this.regularOptions.indexOf(option));
    if (this.#pauses.size || isBought) return;
    const paidOptions = option === this.buyAllOption ? this.regularOptions : [option];
    const isPaid = createSummaryRewardsFilter(option, paidOptions);
    PurchaseConfirmationManager.Get().setRewardsFilter(this, option.optionId, isPaid);
    this.#pauseSale("purchase");
    super.onBuyPressed(press);
  }

  override onPurchaseFailed() {
    this.onPurchaseAborted();
  }

  override onPurchaseCancel() {
    this.tracking.trackPurchaseReject(this.data);
    this.onPurchaseAborted();
  }

  onPurchaseAborted() {
    this.clearSummaryFilter();
    this.#resumeSale("purchase");
  }

  clearSummaryFilter() {
    PurchaseConfirmationManager.Get().clearRewardsFilter(this);
  }

  /** Prepares what follows the popup of the purchase before that popup can open. */
  override onPurchaseConfirmed(option: PaymentPageOptionData, response: string) {
    this.#pauseSale("unlock");
    this.#resumeSale("purchase");
    this.showPaidInboxToasterAfterSummary(option);
    if (option === this.buyAllOption) {
      this.isBuyAllPurchased = true;
      this.markAllPurchased();
    } else {
      this.markOfferPurchased(this.regularOptions.indexOf(option));
    }
    this.tracking.trackPurchaseSuccess(this.data);
    this.showPurchaseConfirmationPopup(option, response);
    this.advanceCycleWhenSettled();
  }

  showPaidInboxToasterAfterSummary(option: PaymentPageOptionData) {
    const index = this.regularOptions.indexOf(option);
    const rows =
      option === this.buyAllOption ? this.offerRows : this.offerRows.filter((row) => row.offerIndex === index);
    if (!hasInboxReward(rows.flatMap((row) => row.paidRewards))) return;
    afterConfirmation(this.resource!, () => showInboxToaster(this.path));
  }

  markOfferPurchased(index: number) {
    if (index === -1 || this.purchasedIndices.has(index)) return;
    this.purchasedIndices.add(index);
    const row = this.#rowAt(index);
    if (row) {
      const release = this.beginPendingUnlock();
      row.markAsPurchased(() => {
        release();
        this.refreshRowIfOffersRemain(index);
      });
    } else {
      this.finishPostPurchaseFlow();
    }
    this.updateExclusiveRewardsCheckmark();
  }

  /** Rows that were bought before are not unlocked again, though the player gets their free rewards once more. */
  markAllPurchased() {
    const areas = this.regularOptions.map((option, index): UnlockArea => {
      const row = this.#rowAt(index);
      if (row && !this.purchasedIndices.has(index)) return row.markAsPurchasedByBuyAll();
      // The option has no row, or one that was bought before: its free rewards don't fly.
      const sold = row?.data ?? option;
      const unseen = splitByFree(sold, sold.bundle).free;
      return { lock: null, checkmark: null, rewards: [], badgeCell: null, unseen };
    });
    areas.push(this.exclusiveRewards!.unlockArea());
    for (const index of this.regularOptions.keys()) this.purchasedIndices.add(index);
    new PromoBuyAllUnlockSequence(areas, this.resource!, this.path, this.beginPendingUnlock()).runAfterConfirmation();
  }

  /** Players who buy each row by itself get the checkmark, but not the rewards. */
  updateExclusiveRewardsCheckmark() {
    if (this.isBuyAllPurchased || !this.regularOptions.length || this.hasRemainingOffers) return;
    this.exclusiveRewards?.showCheckmark();
  }

  /** Returns a function to call when the unlock has ended. */
  beginPendingUnlock(): () => void {
    return this.#unlocks.take();
  }

  finishPostPurchaseFlow() {
    this.#resumeSale("unlock");
  }

  // The next payment page, or the end of the offer

  refreshRowIfOffersRemain(index: number) {
    if (this.isBuyAllPurchased || this.isFinishing || !this.hasRemainingOffers) return;
    this.cycleLoader.loadNext(
      (nextData) => this.refreshRow(index, nextData),
      () => this.endOffer(),
    );
  }

  /** Shows the next offer in the bought row. If the rows can't show the next page, the row stays bought. */
  refreshRow(index: number, nextData: PromoData) {
    const options = this.resolveOptions(nextData);
    const isWanted = !this.isBuyAllPurchased && !this.isFinishing && this.purchasedIndices.has(index);
    if (!isWanted || !this.canRefreshInPlace(options)) return this.finishPostPurchaseFlow();
    const exclusiveLooks = this.#exclusiveLooks;
    this.data = nextData;
    this.applyOptions(options);
    this.purchasedIndices.delete(index);
    const sequencer = new RewardRevealSequencer();
    for (const row of this.offerRows) {
      const option = options.regularOptions[row.offerIndex]!;
      const isBought = this.purchasedIndices.has(row.offerIndex);
      const isSame = looksOf(row.data) === looksOf(option);
      if (row.offerIndex === index || (!isBought && !isSame)) row.refresh(option, sequencer);
      else row.setOption(option);
    }
    if (this.#exclusiveLooks !== exclusiveLooks) this.#fillExclusiveRewards(sequencer);
    this.#showOfferState();
    sequencer.afterAllRevealed(this.resource!, () => this.finishPostPurchaseFlow());
  }

  advanceCycleWhenSettled() {
    if (this.pendingUnlocks || this.hasRemainingOffers || !this.tryBeginFinish()) return;
    this.cycleLoader.loadNext(
      (nextData) => this.refreshOffer(nextData),
      () => this.showEndState(),
    );
  }

  /** Ends the cycle. Returns false if it has ended already. */
  tryBeginFinish(): boolean {
    if (this.isFinishing) return false;
    this.isFinishing = true;
    this.cta?.hide();
    return true;
  }

  /** Shows the next offers in all rows. If the rows can't show them, the popup makes another scene. */
  refreshOffer(nextData: PromoData) {
    if (this.#isTimeUp) return;
    const options = this.resolveOptions(nextData);
    if (!this.canRefreshInPlace(options)) return this.onCycleAdvanceEvent.RunEvent(nextData);
    this.data = nextData;
    this.applyOptions(options);
    this.purchasedIndices.clear();
    this.isBuyAllPurchased = false;
    this.isFinishing = false;
    this.revealSequencer = new RewardRevealSequencer();
    for (const row of this.offerRows) row.refresh(options.regularOptions[row.offerIndex]!, this.revealSequencer);
    this.exclusiveRewards!.resetPurchasedState();
    this.#fillExclusiveRewards();
    this.#showOfferState();
    this.revealSequencer.afterAllRevealed(this.resource!, () => {
      this.cta!.reveal();
      this.finishPostPurchaseFlow();
    });
  }

  endOffer() {
    if (this.tryBeginFinish()) this.showEndState();
  }

  showEndState() {
    this.setEnableOffers(false);
    const name = this.isBuyAllPurchased ? END_STATE_GOT_IT_ALL : END_STATE_SEE_YOU_NEXT_TIME;
    const player = this.resource!.FirstAEPlayer(name);
    if (!player) return this.onClosePressed();
    playLoopPoint(player, SHOW_LOOP_POINT);
    const end = player.GetLoopPoint()?.GetStartTime() ?? 0;
    RunFunc(this.resource!, () => this.onClosePressed(), end + END_STATE_HOLD);
  }

  override onDelete() {
    this.clearSummaryFilter();
    super.onDelete();
  }

  #pauseSale(reason: Pause) {
    this.#pauses.add(reason);
    this.setEnableOffers(false);
    this.cta?.setEnable(false);
  }

  #resumeSale(reason: Pause) {
    if (!this.#pauses.delete(reason) || this.#pauses.size || this.isFinishing || this.isClosing) return;
    this.setEnableOffers(true);
    this.resetBuyAllButton();
  }

  resetBuyAllButton() {
    if (!this.isBuyAllPurchased) this.cta?.setEnable(true);
  }

  #rowAt(index: number): PromoBuyAllOfferRow | undefined {
    return this.offerRows.find((row) => row.offerIndex === index);
  }

  /** What `looksOf` returns for the rewards that only come with all offers together. */
  get #exclusiveLooks(): string {
    const buyAllOption = this.buyAllOption!;
    return looksOf(buyAllOption, exclusiveFreeEntries(buyAllOption, this.regularOptions));
  }

  #fillExclusiveRewards(sequencer = this.revealSequencer) {
    const rewards = this.exclusiveRewards!;
    if (rewards.fill(this.buyAllOption!, this.regularOptions, sequencer)) rewards.playIntro();
  }

  #showOfferState() {
    this.cta?.setPrice(this.buyAllOption!.cost);
    this.updatePurchasesCurrent();
    this.restartTimer();
  }
}
