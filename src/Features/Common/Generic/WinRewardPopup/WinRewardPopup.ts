import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PlayerBalance } from "#Common/PlayerBalance";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { once } from "#CorvelFramework/Utils/once";
import { engine, type Vector } from "#engine";
import { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import type { RewardsTypeData, RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import { mergeRewards } from "#Features/Common/Generic/GenericRewardUtils";
import { AutoCloseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/AutoCloseComponent";
import { ButtonCloseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/ButtonCloseComponent";
import { GiftsExplosionComponent } from "#Features/Common/Generic/WinRewardPopup/Components/GiftsExplosionComponent";
import { NotificationComponent } from "#Features/Common/Generic/WinRewardPopup/Components/NotificationComponent";
import { RewardsContainerComponent } from "#Features/Common/Generic/WinRewardPopup/Components/RewardsContainerComponent";
import { SkipFlowComponent } from "#Features/Common/Generic/WinRewardPopup/Components/SkipFlowComponent";
import { WebHeaderComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WebHeaderComponent";
import type { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";
import { WinRewardShootingComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardShootingComponent";
import { WinRewardPopupCustomizeParams } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopupCustomizeParams";
import type { Reward } from "#Features/Common/Shooting/creditRewards";
import { OwedRewards } from "#Features/Common/Shooting/OwedRewards";
import { ShootingConfig } from "#Features/Common/Shooting/ShootingConfig";
import {
  type DeliveryConfig,
  ShootingDeliveryType,
  ShootingElementParams,
  ShootingMetaItemParams,
  ShootingPlayerAnimationParams,
} from "#Features/Common/Shooting/ShootingMetaItemParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";
import type { PopUpGeometry } from "#PopUp/CPopUp";
import { CPopUpVerticalChangeOrientation } from "#PopUp/CPopUpVerticalChangeOrientation";
import { fitArt } from "#PopUp/fitArt";

const { Coins, CurrencyGems, ZyphorToken } = eKezBundleId;

/**
 * Shows what a feature has given the player, one type of rewards after another: each is a state of the art, in which
 * the rewards are collected and fly home. Its owner makes it and gives it to `AddPopUp` of the scene manager.
 */
export class WinRewardPopup extends CPopUpVerticalChangeOrientation {
  readonly customizeParams: WinRewardPopupCustomizeParams;
  /** Says where each reward flies; null leaves that to the data of its SKU. */
  readonly shootingConfig: DeliveryConfig | null;
  /** The states that are still to come. */
  statesAll: RewardType[] = [];
  startState: RewardType = RewardType.Regular;
  currentStateRewards: RewardWithType[] = [];
  /** By the names of their classes, one of each. */
  readonly components = new Map<string, WinRewardBaseComponent>();
  /** How many gifts burst as the popup opens, by their type. */
  readonly giftsExplosition = new Map<RewardType, number>();
  readonly #balance = new PlayerBalance();
  /** The rewards that are credited without a flight if the popup closes before they fly. */
  readonly #owedRewards = new OwedRewards(
    this,
    () => ({
      shootingConfig: this.shootingConfig,
      excluded: attempt(this.constructor.name, () => this.shootingExclude),
    }),
    // Lists the records of the grid's items, too: items that modules make may have records of their own.
    () => {
      const items = this.#component(RewardsContainerComponent)?.rewardsItem ?? [];
      return [...this.currentStateRewards, ...items].map(({ data }) => data);
    },
  );
  /** The last amount of `updateCoinsReward` in this state. The record of collected coins doesn't follow it. */
  #coins: number | null = null;
  /** Runs once: the owner may call `hide`, and the end of the last flight calls it again. */
  readonly #playOut = once(() => play(this.resource, this.customizeParams.hideBPName, () => this.OnClose()));
  /** The grid for states without one of their own, as it is in the art. */
  #emptyGrid: CAEPlayer | null = null;

  constructor(
    readonly _path = "",
    readonly rewards: RewardsTypeData,
    customizeParams: WinRewardPopupCustomizeParams | null = null,
    shootingConfig: DeliveryConfig | null = null,
  ) {
    super(engine.TypeShowAnim.eNoAnim, 0);
    this.customizeParams = customizeParams ?? new WinRewardPopupCustomizeParams();
    this.shootingConfig = shootingConfig ?? this.defaultShootingConfig;
    this.#owe(rewards.keys().flatMap((type) => rewards.get(type)));
    this.m_shouldLoadInBackground = true;
  }

  /** The path of the composition. */
  get path(): string {
    return this._path;
  }

  /** The composition; null until it is loaded. */
  get resource(): CAEPlayer | null {
    return this.m_res;
  }

  set resource(player: CAEPlayer | null) {
    this.m_res = player;
  }

  // What subclasses change

  /** The groups of SKUs that fly first. */
  get shootingQueue(): readonly (readonly number[])[] {
    return [[Coins, CurrencyGems, ZyphorToken]];
  }

  /** The SKUs that never fly, and that the popup doesn't credit. */
  get shootingExclude(): readonly number[] {
    return [];
  }

  /** For each of these SKUs, a state shows one reward with the sum of all. */
  get mergeSkuIds(): readonly number[] {
    return [Coins, CurrencyGems, ZyphorToken];
  }

  get defaultShootingConfig(): DeliveryConfig | null {
    return this.customizeParams.shootingParams.userDefaultShootingConfig ? ShootingConfig.config : null;
  }

  get shootingMetaItemParams(): ShootingMetaItemParams {
    const { eventNameStart, eventNameEnd } = this.customizeParams.shootingParams;
    const params = new ShootingMetaItemParams("", 1.5, this.shootingConfig);
    params.isWasRotatedFromPortrait =
      this.IsWasRotatedFromPortrait() || CCasinoSceneManager.Get().IsLandscapeOrientation();
    params.playerAnimationParams = new ShootingPlayerAnimationParams();
    params.playerAnimationParams.eventsName = { start: eventNameStart, end: eventNameEnd };
    params.coinsShootingParams = new ShootingElementParams();
    params.gemsShootingParams = new ShootingElementParams();
    params.zyphorShootingParams = new ShootingElementParams();
    return params;
  }

  // For the owner

  /** Sets how many gifts of a type burst as the popup opens. Call it before the popup is shown. */
  initGiftsExplosition(count: number, type: RewardType = RewardType.Regular) {
    this.giftsExplosition.set(type, count);
  }

  /** Lets the coins count to another amount within `time` seconds. */
  updateCoinsReward(amount: number, time = 1) {
    const container = this.#component(RewardsContainerComponent);
    container?.endCounts();
    const coins = this.currentStateRewards.find(({ data }) => data.skuId === Coins)?.data;
    if (coins) this.#owe([{ ...coins, amount: amount - (this.#coins ?? coins.amount) }]);
    this.#coins = amount;
    // Collected coins fly with their old amount; the difference is added when the popup closes.
    if (!this.#component(WinRewardShootingComponent)) container?.updateReward(Coins, amount, time);
  }

  /** Cuts short what plays now. */
  skip() {
    for (const component of [...this.components.values()]) component.skip();
  }

  /** Plays the closing animation, and then closes the popup. */
  hide() {
    // The skip button may still show for the gifts, but must not change how the popup ends.
    this.#component(SkipFlowComponent)?.onPressEvent.RemoveAllListeners();
    this.#playOut();
  }

  // Called by the engine

  override LoadResources() {
    this.createPopup();
  }

  override EndLoadInBackground() {
    super.EndLoadInBackground();
    this.#orClose(() => this.init());
  }

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    return fitArt(this.resource, scale, offset);
  }

  override OnClose() {
    attempt(this.constructor.name, () => this.clear(true));
    this.#owedRewards.settle();
    super.OnClose();
  }

  // Steps

  createPopup() {
    const player = new CAEPlayer(this.path);
    const states = player.FirstAEPlayer(this.customizeParams.aePopupName);
    if (!states) return player.Delete();
    this.GetLayerPopUp().AddChild(player);
    this.resource = player;
    const names = Array.from({ length: states.GetLoopPointSize() }, (_, index) =>
      states.GetLoopPoint(index)?.GetName(),
    );
    this.statesAll = names.filter((name) => name !== undefined) as RewardType[];
    if (!this.statesAll.length) this.statesAll = [this.startState];
    this.startState = this.statesAll[0]!;
  }

  init() {
    // Without its art there is nothing to press: the popup would keep the screen.
    if (!this.resource) return this.OnClose();
    this.initWebFade();
    this.initSkipFlow();
    this.initGiftsExplosion();
    this.changeToNextState();
  }

  initWebFade() {
    this.#add(new WebHeaderComponent(this.resource!, this.customizeParams.webHeaderDimName));
  }

  initSkipFlow() {
    const { skipParams } = this.customizeParams;
    const player = skipParams.enable ? this.resource!.FirstAEPlayer(skipParams.btnAeName) : null;
    if (player) this.#add(new SkipFlowComponent(player, skipParams));
  }

  initGiftsExplosion() {
    const { giftsParams, hideBPName } = this.customizeParams;
    const resource = this.resource!;
    const player = resource.FirstAEPlayer(giftsParams.mainLayerName);
    const types = this.getStraightGiftsExplosion();
    if (!player || !types.length) return;
    const gifts = new GiftsExplosionComponent(player, types, giftsParams);
    const skipFlow = this.#component(SkipFlowComponent);
    gifts.onAnimationEnd.AddDisposableEventListener(this, () => skipFlow?.hide());
    this.#add(gifts);
    skipFlow?.onPressEvent.AddDisposableEventListener(this, () => {
      gifts.skip();
      resource.SetLoopPointByName(hideBPName, true);
      this.#states.SetLoopPointByIndex(this.#states.GetLoopPointIndex(), true);
    });
    skipFlow?.show();
  }

  /** The type of each gift. */
  getStraightGiftsExplosion(): RewardType[] {
    return [...this.giftsExplosition].flatMap(([type, count]) => Array.from({ length: count }, () => type));
  }

  /** Starts the next state that there are rewards for, or closes the popup. */
  changeToNextState() {
    let state = this.statesAll.shift();
    while (state && !this.rewards.has(state)) state = this.statesAll.shift();
    if (!state) return this.hide();
    this.clear();
    this.#coins = null;
    this.initButtons(state);
    this.initCurrentStateReward(state);
    this.sortRewards();
    this.fillRewardsContainer(state);
    if (!this.#component(ButtonCloseComponent)) this.initAutoClose(state);
  }

  initButtons(state: RewardType) {
    const { btnAeName, btnName } = this.customizeParams.buttonParams;
    const player = this.#findForState(btnAeName, state);
    if (!player?.FirstButton(btnName)) return;
    const button = new ButtonCloseComponent(player, btnName);
    button.onPressEvent.AddDisposableEventListener(this, () => this.#orClose(() => this.onCollect()));
    this.#add(button);
  }

  /** The first state also shows the rewards of all types without a state. */
  initCurrentStateReward(state: RewardType) {
    const { rewards, mergeSkuIds, startState } = this;
    if (state === startState) {
      const others = this.statesAll.filter((other) => other !== startState);
      this.currentStateRewards = rewards.getSeparatedRewards(others, mergeSkuIds, startState);
    } else {
      this.currentStateRewards = mergeRewards(rewards.getTransformedRewards(state), mergeSkuIds, state);
    }
  }

  /** Puts the rewards first that fly first, then those without a delivery type, then the others by their type. */
  sortRewards() {
    const queue = this.shootingQueue.flat();
    const place = ({ data }: RewardWithType) => queue.indexOf(data.skuId);
    const deliveryType = ({ data }: RewardWithType) => Number(data.skuData?.deliveryType) || -Number.MAX_VALUE;
    const first = this.currentStateRewards.filter((reward) => place(reward) >= 0);
    const others = this.currentStateRewards.filter((reward) => place(reward) < 0);
    first.sort((a, b) => place(a) - place(b));
    others.sort((a, b) => deliveryType(a) - deliveryType(b));
    this.currentStateRewards = [...first, ...others];
  }

  fillRewardsContainer(state: RewardType) {
    const { rewardsParams } = this.customizeParams;
    const own = this.resource!.FirstAEPlayer(`${rewardsParams.aeRewardsName}_${state}`);
    const player = own ?? this.#renewGrid();
    if (player) this.#add(new RewardsContainerComponent(player, this.currentStateRewards, state, rewardsParams));
  }

  initAutoClose(state: RewardType) {
    const timer = new AutoCloseComponent(this.#states, state, this.customizeParams.withoutBtnAutoCloseAfter);
    timer.onTimeUpEvent.AddDisposableEventListener(this, () => this.#orClose(() => this.onCollect()));
    this.#add(timer);
  }

  onCollect() {
    const container = this.#component(RewardsContainerComponent);
    // Another player may have signed in: then nothing flies.
    if (!container || !this.#balance.isSignedIn) return this.hide();
    const skipFlow = this.#component(SkipFlowComponent);
    skipFlow?.onPressEvent.AddDisposableEventListener(this, () => this.skip());
    skipFlow?.show();
    container.moveScrollUp();
    const { shootingParams } = this.customizeParams;
    const flights = new WinRewardShootingComponent(
      this.resource!,
      this.shootingMetaItemParams,
      shootingParams,
      container,
    );
    flights.onShootingEndEvent.AddDisposableEventListener(this, () => this.#orClose(() => this.onShootingEnd()));
    this.#add(flights);
    flights.startShooting(this.shootingQueue, this.shootingExclude, this.currentStateRewards);
  }

  onShootingEnd() {
    const { Inbox } = ShootingDeliveryType;
    const isForInbox = ({ data }: RewardWithType) =>
      ShootingUtils.checkShootingSupportSkuId(data.skuId, data.skuData, this.shootingConfig, Inbox);
    if (this.currentStateRewards.some(isForInbox)) this.createNotification();
    const next = this.statesAll.find((state) => this.rewards.has(state));
    if (!next) return this.hide();
    this.#states.SetLoopPointByName(next);
    this.changeToNextState();
    this.#component(SkipFlowComponent)?.hide();
  }

  /** Tells the player that something went into the inbox. */
  createNotification() {
    this.#add(new NotificationComponent(this.customizeParams.notificationParams, this.GetLayerPopUp().GetScale()));
  }

  /** Removes the components of the state, or with `force` all of them. */
  clear(force = false) {
    for (const [name, component] of [...this.components]) {
      if (!force && !component.isNeedClearByChangeStates) continue;
      this.components.delete(name);
      component.clear();
    }
  }

  /** Closes the popup if `step` fails: there may be nothing to press, and the popup would keep the screen. */
  #orClose(step: () => void) {
    const isDone = attempt(this.constructor.name, () => {
      step();
      return true;
    });
    if (!isDone) this.OnClose();
  }

  /** Has `#owedRewards` credit what doesn't fly. Without `singleShootingPath`, the popup's owner credits all. */
  #owe(rewards: readonly Reward[]) {
    if (this.customizeParams.shootingParams.singleShootingPath) this.#owedRewards.add(rewards);
  }

  /** The part of the art whose loop points are the states. */
  get #states(): CAEPlayer {
    return this.resource!.FirstAEPlayer(this.customizeParams.aePopupName)!;
  }

  /** Finds the component of a class, or of a subclass of that. */
  #component<T extends WinRewardBaseComponent>(Component: new (...args: any[]) => T): T | undefined {
    return [...this.components.values()].find((component) => isInstance(component, Component)) as T | undefined;
  }

  #add(component: WinRewardBaseComponent) {
    component.init();
    this.components.set(component.constructor.name, component);
  }

  #findForState(name: string, state: RewardType): CAEPlayer | null {
    return this.resource!.FirstAEPlayer(`${name}_${state}`) ?? this.resource!.FirstAEPlayer(name);
  }

  /** Returns the grid that states share. Each state after the first gets a fresh copy in its place. */
  #renewGrid(): CAEPlayer | null {
    const resource = this.resource!;
    const { aeRewardsName } = this.customizeParams.rewardsParams;
    const grid = resource.FirstAEPlayer(aeRewardsName);
    if (!grid) return null;
    if (!this.#emptyGrid) {
      if (this.statesAll.length) {
        this.#emptyGrid = grid.GetCopy().SetActive(false);
        resource.AddChild(this.#emptyGrid);
      }
      return grid;
    }
    const copy = this.#emptyGrid.GetCopy().SetActive(true);
    resource.FirstLayer(aeRewardsName)!.ChangeSource(copy, engine.ETtype.ET_AEPlayer);
    return copy;
  }
}
