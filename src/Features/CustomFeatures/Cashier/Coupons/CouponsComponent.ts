import { CCommon } from "#Common/CGameCommon";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { CConfig } from "#CorvelFramework/File/CConfig";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playerOf, playToNext } from "#CorvelFramework/GraphicsLoader/play";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { CTimeLeftComponent } from "#Features/Common/CTimeLeftComponent";
import {
  CPlayFromBreakpointAction,
  CPlayUntilAEEventAction,
  CWaitForAEEventAction,
  CWaitForEventAction,
  CWaitForLPEndAction,
} from "#Features/Common/LogicActions";
import { SECONDS_IN_ONE_DAY } from "#Features/Common/timeTexts";
import { CLAIMED_COUPON_CONFIG_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { CashierScreen, CouponAnimations } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { CouponInfo } from "#Features/CustomFeatures/Cashier/Coupons/CouponInfo";
import type { KezCoupon } from "#Features/CustomFeatures/Cashier/Pages/KezCoupon";
import { UiComponent } from "#Features/CustomFeatures/Cashier/UiComponent";

/** The states of the bottom line: with the first strip, and with both. */
const ONE_STRIP = "coupons_flow";
const BOTH_STRIPS = "coupons_flow,coupons_flow_second";

/** Seconds for which each of several coupons stays. */
const ROTATION_TIME = 3;

/**
 * The strip with the coupons that the player has for the open tab. Several take turns. One that was just claimed in the
 * inbox flies in when the store opens; until then a second strip shows the others. Each coupon has the options show
 * what it changes. When one runs out, the pages are loaded again.
 */
export class CouponsComponent extends UiComponent {
  couponsInfo: CouponInfo[] = [];
  /** -1 when the only coupon still has to fly in. */
  currentCouponIndex = 0;
  /** A single coupon shows its time only when less than so many seconds are left. */
  couponTimerThreshold = SECONDS_IN_ONE_DAY;
  /** The id of the coupon that the player has claimed since the store was last open; 0 for none. */
  claimedCouponId = 0;
  wasFlyingCouponShown = false;
  rotationSeq: CActionSequence | null = null;

  private couponLeft: AELayer | null = null;
  private firstStrip: CAEPlayer | null = null;
  private secondStrip: CAEPlayer | null = null;
  private timer: CAEPlayer | null = null;
  private timerChange: CAEPlayer | null = null;
  /** Hides and shows the strip when the tab changes. */
  private boxAnimation: CAEPlayer | null = null;
  /** The countdown to the next end of a coupon on either page, also of one that the strip doesn't show. */
  private nextEnd: CTimeLeftComponent | null = null;
  /** Coupons that have run out, for which the pages were loaded again. */
  private readonly ended = new WeakSet<KezCoupon>();

  constructor(mainScreen: CashierScreen) {
    super(mainScreen);
    this.SetName("cashier_coins_coupon_component");
  }

  override init(): boolean {
    const threshold = this.parent.feature.configJson?.couponTimerShowThreshold;
    this.couponTimerThreshold = (typeof threshold === "number" && threshold) || SECONDS_IN_ONE_DAY;
    this.couponLeft = this.parent.m_res?.FirstLayer("coupon_left") ?? null;
    if (!this.couponLeft) return false;
    this.timer = this.playerOf("ae_coupon_timer");
    this.timerChange = this.playerOf("ae_timer_change");
    this.firstStrip = this.playerOf("ae_coupon_flow");
    this.secondStrip = this.playerOf("ae_coupon_flow_second");
    this.boxAnimation = this.playerOf("ae_coupon_dbox_anim");
    this.claimedCouponId = Math.max(0, CConfig.GetValue(CLAIMED_COUPON_CONFIG_NAME, engine.eConfigType.eCT_int) || 0);
    CConfig.EraseValue(CLAIMED_COUPON_CONFIG_NAME);
    return true;
  }

  override onShow() {
    const changeTab = () => this._refresh(false, false, true);
    this.parent.onChangeBottomIcons.AddEventListener(this, () => this.parent.tabComponent?.whenComplete(changeTab));
    this.parent.feature.onPaymentPageReceived.AddEventListener(this, () => this.awaitNextEnd());
    this.awaitNextEnd();
    this._refresh();
  }

  getNextCouponIndex(): number {
    return (this.currentCouponIndex + 1) % this.couponsInfo.length;
  }

  checkTimerThreshold(seconds: number) {
    const isShown = seconds < this.couponTimerThreshold || this.couponsInfo.length > 1;
    this.couponLeft!.FirstLayer("ae_coupon_timer")?.SetAEUpdateAndActive(isShown);
  }

  /** Loads the pages again, and then shows the coupons that are left. */
  onCouponEnded() {
    const { feature } = this.parent;
    feature.onPaymentPageReceived.AddDisposableEventListener(this, () => this._refresh(true));
    feature.refreshPaymentPages();
  }

  private awaitNextEnd() {
    SAFE_DELETE_NODE(this.nextEnd);
    this.nextEnd = null;
    const { cashierKezPage, gemShopKezPage } = this.parent.kezManager;
    const options = [cashierKezPage, gemShopKezPage].flatMap((page) => page?.options ?? []);
    // Includes coupons that have run out since the servers sent them: the pages are loaded again for those, too.
    const coupons = options.flatMap(({ coupons = [] }) => coupons);
    const running = coupons.filter((coupon) => (coupon.json.ttl ?? 0) > 0 && !this.ended.has(coupon));
    if (!running.length) return;
    this.nextEnd = new CTimeLeftComponent();
    this.AddChild(this.nextEnd);
    const left = Math.min(...running.map(({ secondsToEnd }) => secondsToEnd));
    this.nextEnd.SetTime(CCommon.Get().GetServerTime() + left + 1);
    this.nextEnd.timeLeftHasEndedEvent.AddEventListener(this, () => {
      for (const coupon of running) if (!coupon.secondsToEnd) this.ended.add(coupon);
      this.onCouponEnded();
    });
    this.nextEnd.Start();
  }

  /** Shows the coupons anew, at once if `isFast`. The other flags: a coupon has just landed, or the tab has changed. */
  _refresh(isFast = false, fromFlyingAnimation = false, fromBottomIconChanged = false) {
    this.listCoupons();
    const isShown = this.couponsInfo.some(({ coupon }) => coupon.secondsToEnd > 0);
    const flying = this.couponsInfo.find(({ isAnimated }) => !isAnimated);
    if (!fromBottomIconChanged) this.setUpFirstCoupon();
    this.showBenefits(flying, fromFlyingAnimation || (!flying && !isFast));

    const steps = new CActionSequence();
    const appearance = (flying ? this.secondStrip : this.firstStrip)?.FirstAEPlayer("ae_coupons_appearance");
    if (appearance) this.showStrip(steps, appearance, isShown, isFast, fromBottomIconChanged);
    this.stopRotation();
    if (isShown && this.couponsInfo.length > 1 && !flying) {
      steps.Add(new CActionRunEvent(this, () => this.startRotation()));
    }
    this.AddAction(steps);

    this.timer?.SetLoopPointByName("show", true);
    const isFlyingAlone = flying !== undefined && this.couponsInfo.length === 1;
    if (!isShown || isFlyingAlone) return;
    if (isFast && !fromFlyingAnimation) this.timer?.SetLoopPointByName("stop", true);
    else this.timer?.NextLoopPoint();
  }

  // The list

  private listCoupons() {
    for (const { timeLeftComponent } of this.couponsInfo) SAFE_DELETE_NODE(timeLeftComponent);
    this.couponsInfo = [];
    const { kezManager, tabComponent } = this.parent;
    const { cashierKezPage: coins, gemShopKezPage: gems } = kezManager;
    if (!coins || !tabComponent) return;
    const { currentTab } = tabComponent;
    if (currentTab === kezManager.cashierPPType) {
      this.list(coins.findAlbumCoupon(), "packs_coupon", (steps) => this.options?.scheduleAlbumCoupon(steps));
      this.list(coins.findKivCashCoupon(), "kiv_cash", (steps) => this.options?.scheduleKivCashCoupon(steps));
      this.list(coins.findCoinCoupon(), "coins_coupon", (steps) => this.showCoinsBenefit(steps));
    }
    if (currentTab === kezManager.gemsShopPPType) {
      this.list(gems?.findGemCoupon(), "gems_coupon", (steps) => this.options?.scheduleMainValueCoupon(steps));
    }
  }

  private list(coupon: KezCoupon | undefined, kind: string, showBenefits: (steps: CActionSequence) => void) {
    if (!coupon) return;
    const info = new CouponInfo(this, coupon, kind, showBenefits);
    const isClaimed = coupon.id === this.claimedCouponId;
    info.isAnimated = !isClaimed || this.wasFlyingCouponShown;
    if (isClaimed) this.couponsInfo.unshift(info);
    else this.couponsInfo.push(info);
  }

  /** The open tab, whose options can show what a coupon changes. */
  private get options(): CouponAnimations | undefined {
    return this.parent.tabComponent?.currentDenoms;
  }

  // What the coupons change

  /**
   * Has the options show what the coupons change, and then lets `flying` fly in. With `isLast`, raises
   * `onCouponAnimationEnded` at the end: the screen waits for that, also when the last coupon has just run out.
   */
  private showBenefits(flying: CouponInfo | undefined, isLast: boolean) {
    const benefits = this.couponsInfo
      .filter((info) => info.isAnimated && !info.benefitsAnimationWasShown)
      .map((info) => {
        const steps = new CActionSequence();
        info.showBenefitsFunction(steps);
        info.benefitsAnimationWasShown = true;
        return steps;
      });
    const together = new CActionSimultaneously(benefits);
    const steps = new CActionSequence([together]);
    if (flying) {
      const { tabComponent, kezManager } = this.parent;
      const isOnCoinsTab = tabComponent?.currentTab === kezManager.cashierPPType;
      // Waits for the clubs together with the benefits: after those, the clubs' event may have been raised already.
      if (isOnCoinsTab && this.parent.shouldShowClubsActivationFlow()) together.Add(this.waitForClubs());
      else steps.Add(new CActionWaiting(this.flightDelay));
      steps.Add(new CActionRunEvent(this, () => this.AnimateCouponFlying(flying)));
    }
    if (isLast) steps.Add(new CActionRunEvent(this, () => this.parent.onCouponAnimationEnded.RunEvent()));
    this.AddAction(steps);
  }

  /** Shows what a coupon adds to the coins, after what the clubs add. */
  private showCoinsBenefit(steps: CActionSequence) {
    const show = () => this.options?.scheduleMainValueCoupon(steps);
    if (!this.parent.shouldShowClubsActivationFlow()) return show();
    steps.Add(this.waitForClubs()).Add(new CActionRunEvent(this, show));
  }

  private waitForClubs(): CWaitForEventAction {
    return new CWaitForEventAction(this, this.parent.onClubsAnimationEnded);
  }

  // The strip

  private setUpFirstCoupon() {
    const [first] = this.couponsInfo;
    if (!first) return;
    this.currentCouponIndex = first.isAnimated ? 0 : this.couponsInfo.length > 1 ? 1 : -1;
    const isOnSecond = this.currentCouponIndex > 0;
    this.couponLeft!.FirstLayer("bottom_line")?.ActivateState(isOnSecond ? BOTH_STRIPS : ONE_STRIP);
    this.timer?.GetCompitem()?.ActivateState("timer");
    const current = this.couponsInfo[this.currentCouponIndex];
    if (!current) {
      this.firstStrip?.SetLoopPointByName("show", true);
      return;
    }
    const strip = isOnSecond ? this.secondStrip : this.firstStrip;
    strip?.SetLoopPointByName("stop_flying", true);
    showKind(strip, current);
    this.timerChange?.SetLoopPointByName("chang_timer", true);
    this.showTime(1, current);
  }

  /** Shows or hides the strip, at once or by animations that it adds to `steps`. */
  private showStrip(
    steps: CActionSequence,
    appearance: CAEPlayer,
    isShown: boolean,
    isFast: boolean,
    hasTabChanged: boolean,
  ) {
    const hide = () => appearance.SetLoopPointByName("appearance", true);
    const show = () => {
      hide();
      appearance.NextLoopPoint();
      appearance.SetCurrentTime(appearance.GetDuration());
    };
    const playBox = (name: string) => new CPlayFromBreakpointAction(this.boxAnimation, name);
    if (isShown && isFast) show();
    else if (isShown && hasTabChanged) {
      if (!this.boxAnimation) return;
      const change = () => {
        show();
        this.setUpFirstCoupon();
      };
      steps.Add(playBox("DBHide")).Add(new CActionRunEvent(this, change)).Add(playBox("DBShow"));
    } else if (isShown) steps.Add(new CPlayFromBreakpointAction(appearance, "appearance"));
    else if (hasTabChanged) steps.Add(playBox("DBHide")).Add(new CActionRunEvent(appearance, hide));
    else hide();
  }

  /** Writes a coupon's time into one of two places: the strip moves from the first to the second as it turns. */
  private showTime(slot: 1 | 2, info: CouponInfo) {
    const player = this.playerOf(`ae_timer_colorize_${slot}`);
    if (!player) return;
    info.setLabel(player.FirstFontLabel("sale_ends_timer_"));
    player.SetLoopPointByName(info.breakpointName, true);
  }

  private playerOf(layerName: string): CAEPlayer | null {
    return playerOf(this.couponLeft!.FirstLayer(layerName));
  }

  // Turning to the next coupon

  private startRotation() {
    this.stopRotation();
    const rotation = this.firstStrip?.FirstAEPlayer("ae_coupons_rotation");
    if (this.couponsInfo.length < 2 || !rotation) return;
    const turnAgain = () => {
      this.rotationSeq = null;
      this.startRotation();
    };
    this.rotationSeq = new CActionSequence([
      new CActionWaiting(ROTATION_TIME),
      new CActionRunEvent(this, () => this.switchTimers()),
      new CPlayUntilAEEventAction(rotation, "rotation", "chang_coupon"),
      new CActionRunEvent(this, () => this.showNextCoupon()),
      new CWaitForLPEndAction(rotation, "stop_rotation"),
      new CActionRunEvent(this, turnAgain),
    ]);
    this.parent.m_res!.AddAction(this.rotationSeq);
  }

  private stopRotation() {
    SAFE_DELETE_NODE(this.rotationSeq);
    this.rotationSeq = null;
  }

  private switchTimers() {
    for (const info of this.couponsInfo) info.setLabel(null);
    this.showTime(1, this.couponsInfo[this.currentCouponIndex]!);
    this.showTime(2, this.couponsInfo[this.getNextCouponIndex()]!);
    playToNext(this.timerChange, "chang_timer");
  }

  private showNextCoupon() {
    this.currentCouponIndex = this.getNextCouponIndex();
    showKind(this.firstStrip, this.couponsInfo[this.currentCouponIndex]!);
  }

  // The flight of the claimed coupon

  AnimateCouponFlying(couponInfo: CouponInfo) {
    const { firstStrip: strip, parent } = this;
    const bottomLine = parent.m_res!.FirstLayer("bottom_line");
    bottomLine?.ActivateState(BOTH_STRIPS);
    const hasEvents = ["sound", "turn_off_coupon"].every((name) => strip?.GetCompitem()?.GetAEEvent(name));
    const land = () => {
      bottomLine?.ActivateState(ONE_STRIP);
      this.wasFlyingCouponShown = true;
      this._refresh(true, true);
    };
    // Without art that can fly, the coupon is there at once.
    if (!strip || !hasEvents || !bottomLine || !AELayerSource.GetAECompitem(bottomLine)) return land();
    if (this.couponsInfo.length > 1) {
      for (const player of [this.secondStrip, this.timer]) playToNext(player, "hide");
    }
    const playSound = () => parent.feature.PlaySound("cashierredesign_coupon_flies_in_and_lands");
    this.AddAction(
      new CActionSequence([
        new CPlayUntilAEEventAction(strip, "show", "sound"),
        new CActionRunEvent(this, playSound),
        new CWaitForAEEventAction(strip.GetCompitem(), "turn_off_coupon"),
        new CActionRunEvent(this, land),
      ]),
    );
    const appearance = strip.FirstAEPlayer("ae_coupons_appearance");
    playToNext(appearance, "show_coupon");
    showKind(strip, couponInfo);
  }

  /** Seconds until the claimed coupon flies in. */
  private get flightDelay(): number {
    const data = this.firstStrip?.GetCompitem()?.GetJSON_UserData();
    const delay = CCommon.GetValueByPath(data, "waiting_new_coupon,time");
    return typeof delay === "number" && delay > 0 ? delay : 1;
  }
}

function showKind(strip: CAEPlayer | null, { breakpointName }: CouponInfo) {
  strip?.FirstAEPlayer("ae_coupons_changing")?.SetLoopPointByName(breakpointName, true);
}
