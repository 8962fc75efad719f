import { CKivSubscriptionService } from "#Common/KivSubscription/CKivSubscriptionService";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { showPlayer } from "#CorvelFramework/GraphicsLoader/showPlayer";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { RewardsLineComponent } from "#Features/Common/Generic/Components/RewardsLineComponent";
import { TimerComponent } from "#Features/Common/Generic/Components/TimerComponent";
import { ZyphorRewardBadge } from "#Features/Common/Generic/Components/ZyphorRewardBadge";
import { RewardsTopPanelParams, RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData, type RewardWithType } from "#Features/Common/Generic/GenericRewardData";

/**
 * The header of a feature's screen: logo, buttons, the rewards in a line, those of subscribers on a badge, and a timer.
 * The feature makes it, calls `init` with the rewards and listens to its events. `update` empties the collection that
 * the panel had, so pass another one each time.
 */
export class RewardsTopPanel {
  readonly onCloseHandler: JEvent;
  readonly onInfoHandler: JEvent;
  readonly onJoinZyphorHandler: JEvent;
  readonly onTimesUpHandler: JEvent;
  resource: CAEPlayer | null = null;
  rewards = new RewardsTypeData();
  currentState: RewardType = RewardType.None;
  rewardsLineComponent: RewardsLineComponent | null = null;
  zyphorRewardBadge: ZyphorRewardBadge | null = null;
  timerComponent: TimerComponent | null = null;
  btnClose: CButton | null = null;
  btnInfo: CButton | null = null;
  readonly customizeParams: RewardsTopPanelParams;

  constructor(
    readonly path: string,
    readonly placeholder: CNode,
    customizeParams: RewardsTopPanelParams | null = null,
  ) {
    this.customizeParams = customizeParams ?? new RewardsTopPanelParams();
    this.onCloseHandler = new JEvent(placeholder);
    this.onInfoHandler = new JEvent(placeholder);
    this.onJoinZyphorHandler = new JEvent(placeholder);
    this.onTimesUpHandler = new JEvent(placeholder);
  }

  /** The types whose rewards are not in the line. */
  get separatedTypeRewards(): RewardType[] {
    return [RewardType.Zyphor];
  }

  /** For each of these SKUs, the line shows one reward with the sum of all. */
  get mergeSkuIds(): number[] {
    return [eKezBundleId.Coins];
  }

  /** The SKUs that lead the line, in this order. */
  get sortPriorityOrder(): number[] {
    return [eKezBundleId.Coins, eKezBundleId.CurrencyGems, eKezBundleId.ZyphorToken];
  }

  get isSubscriptionAvailable(): boolean {
    return this.rewards.has(RewardType.Zyphor) && CKivSubscriptionService.IsAvailable();
  }

  // Hooks for screens

  createRewardsLineComponent(player: CAEPlayer, rewards: RewardWithType[]): RewardsLineComponent {
    return new RewardsLineComponent(player, rewards, this.customizeParams.rewardsParams);
  }

  createZyphorRewardBadge(placeholder: AELayer): ZyphorRewardBadge {
    const { zyphorBadge } = this.customizeParams;
    return new ZyphorRewardBadge(zyphorBadge.path, placeholder, () => this.onJoinZyphorHandler.RunEvent(), zyphorBadge);
  }

  createTimerComponent(endDate: number): TimerComponent {
    const { aeTimerName, timerParams } = this.customizeParams;
    return new TimerComponent(this.resource!.FirstAEPlayer(aeTimerName)!, endDate, timerParams);
  }

  // Showing rewards

  init(rewards: RewardsTypeData) {
    this.clear();
    this.rewards = rewards;
    this.create();
    this.initLogo();
    this.initButtons();
    this.initState();
    this.initRewardsLine();
    this.initZyphorRewards();
  }

  update(rewards: RewardsTypeData, withoutAnimation = false) {
    this.rewards.clear();
    this.rewards = rewards;
    const duration = withoutAnimation ? 0 : this.#playUpdate();
    const before = this.currentState;
    this.initState();
    if (this.currentState !== before) return this.reInit();
    this.rewardsLineComponent?.update(this.#getLineRewards(), duration);
    this.zyphorRewardBadge?.update(this.rewards.get(RewardType.Zyphor));
  }

  show() {
    play(this.resource, this.customizeParams.showBPName);
    this.rewardsLineComponent?.show();
  }

  hide() {
    play(this.resource, this.customizeParams.hideBPName);
    this.rewardsLineComponent?.hide();
    this.hideTimer();
  }

  /** Counts down to `endDate`, in server seconds. Later calls keep the first date until `init` makes a new panel. */
  showTimer(endDate: number) {
    if (!this.timerComponent) {
      this.timerComponent = this.createTimerComponent(endDate);
      const tell = () => this.onTimesUpHandler.RunEvent();
      this.timerComponent.onTimesUpHandler.AddDisposableEventListener(this.resource!, tell);
    }
    this.timerComponent.start();
    this.timerComponent.show();
  }

  hideTimer() {
    this.timerComponent?.stop();
    this.timerComponent?.hide();
  }

  /** Removes the panel with everything on it. `init` builds it anew. */
  clear() {
    SAFE_DELETE_NODE(this.resource);
    this.resource = null;
    this.currentState = RewardType.None;
    this.rewardsLineComponent = null;
    this.zyphorRewardBadge = null;
    this.timerComponent = null;
    this.btnClose = null;
    this.btnInfo = null;
  }

  // Steps

  create() {
    this.resource = new CAEPlayer(this.path);
    if (this.customizeParams.isChangeSourceForMainResource) {
      (this.placeholder as AELayer).ChangeSource(this.resource, engine.ETtype.ET_AEPlayer);
    } else this.placeholder.AddChild(this.resource);
  }

  initLogo() {
    const { placeholderLogoName, logoPath } = this.customizeParams;
    showPlayer(this.resource!.FirstLayer(placeholderLogoName), logoPath);
  }

  initButtons() {
    const resource = this.resource!;
    this.btnClose = resource.FirstButton(this.customizeParams.btnCloseName);
    this.btnInfo = resource.FirstButton(this.customizeParams.btnInfoName);
    this.btnClose?.SetOnPressHandler(resource, () => this.onCloseHandler.RunEvent());
    this.btnInfo?.SetOnPressHandler(resource, () => this.onInfoHandler.RunEvent());
  }

  /** Switches the art between the looks with and without rewards for subscribers. */
  initState() {
    const state = this.isSubscriptionAvailable ? RewardType.Zyphor : RewardType.Regular;
    if (state === this.currentState) return;
    this.currentState = state;
    const item = this.#mainPlayer.GetCompitem();
    if (item?.IsSupportedState(state)) item.ActivateState(state);
  }

  /** Fills the line of the current look, or the one that all looks share. */
  initRewardsLine() {
    if (this.rewards.empty()) return;
    const { aeRewardsName } = this.customizeParams.rewardsParams;
    const resource = this.resource!;
    const player =
      resource.FirstAEPlayer(`${aeRewardsName}_${this.currentState}`) ?? resource.FirstAEPlayer(aeRewardsName);
    if (player) this.rewardsLineComponent = this.createRewardsLineComponent(player, this.#getLineRewards());
  }

  initZyphorRewards() {
    if (this.currentState !== RewardType.Zyphor) return;
    const { placeholderName, path } = this.customizeParams.zyphorBadge;
    const place = this.resource!.FirstLayer(placeholderName);
    if (!place || !path || !new CFile(path).IsExist()) return;
    this.zyphorRewardBadge = this.createZyphorRewardBadge(place);
    this.zyphorRewardBadge.init(this.rewards.get(RewardType.Zyphor));
  }

  reInit() {
    this.zyphorRewardBadge?.clear();
    this.zyphorRewardBadge = null;
    // Without rewards no new line is made, and the old one would go on showing its coins.
    if (this.rewards.empty()) this.rewardsLineComponent?.update([]);
    else this.rewardsLineComponent?.clear();
    this.initRewardsLine();
    this.initZyphorRewards();
  }

  sortRewards(rewards: RewardWithType[]) {
    const order = this.sortPriorityOrder;
    const place = ({ data }: RewardWithType) => (order.includes(data.skuId) ? order.indexOf(data.skuId) : order.length);
    rewards.sort((a, b) => place(a) - place(b));
  }

  /** Merges the coins of the collection into one record, so call this only once for each collection. */
  #getLineRewards(): RewardWithType[] {
    const rewards = this.rewards.getSeparatedRewards(this.separatedTypeRewards, this.mergeSkuIds);
    this.sortRewards(rewards);
    return rewards;
  }

  /** Plays the update animation. Returns the seconds in which the coins are to count to their new amount. */
  #playUpdate(): number {
    const { updateBPName } = this.customizeParams;
    const player = this.#mainPlayer;
    play(player, updateBPName);
    const loopPoint = player.GetLoopPointByName(updateBPName);
    return loopPoint ? player.GetDuration() - loopPoint.GetEndTime() : 0;
  }

  get #mainPlayer(): CAEPlayer {
    return this.resource!.FirstAEPlayer(this.customizeParams.aeTopPanelName)!;
  }
}
