import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { AdditionalAsset, PurchaseAdditionalAssets } from "#Common/Purchases/PurchaseAdditional";
import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { ConfirmationPopupDelegatesRegistry } from "#Common/SkuDelegates/ConfirmationPopupDelegatesRegistry";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler, type SkuRequest } from "#Common/SkuHandler/SkuHandler";
import { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { CWebHeader } from "#CorvelFramework/CWebHeader";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillGrid } from "#CorvelFramework/GraphicsLoader/DBox/fillGrid";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import type { JPromise } from "#CorvelFramework/JPromise";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { engine, type Vector } from "#engine";
import { RewardCreatorInstance } from "#Features/Common/MetaItem/RewardCreator";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { OwedRewards } from "#Features/Common/Shooting/OwedRewards";
import { ShootingMetaItem } from "#Features/Common/Shooting/ShootingMetaItem";
import { type DeliveryConfig, ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { timeBetween } from "#Features/Common/Shooting/timeBetween";
import type { PopUpGeometry } from "#PopUp/CPopUp";
import { CPopUpVerticalChangeOrientation } from "#PopUp/CPopUpVerticalChangeOrientation";
import { fitArt } from "#PopUp/fitArt";
import type { SkuDetail } from "#servers/purchases";

/**
 * Shows rewards in lines, and flies them to where they belong while it closes. The base of popups with art of their
 * own: they change its getters and steps, and call `hide` when the player is done. Its art plays "show" and "hide" and
 * has the box "rewards", whose rows hold the box "rewards_row" with a player "ae_reward_item" in each cell; the rewards
 * fly between the events "startShooting" and "endShooting". The layer "dim_bg" darkens the web page around the game.
 */
export class RewardPopup extends CPopUpVerticalChangeOrientation {
  _rewardsParams: SkuAssetResolveData[] = [];
  /** The items that show the rewards, in the order of the grid. They fly as the popup closes. */
  _rewards: RewardItem[] = [];
  /** The whole purchase, where a filter keeps some of its rewards out of the popup. */
  everythingBought?: { _data: RewardRecord[]; skuDetails: readonly SkuDetail[] };
  _dimLayer: AELayer | null = null;
  readonly #owedRewards = new OwedRewards(
    this,
    () => ({
      shootingConfig: this.shootingConfig,
      balanceSource: attempt(this.constructor.name, () => this.shootingParams.balanceSource),
    }),
    () => [...this._rewardsParams, ...this._rewards.map(({ data }) => data)],
  );
  #isPlayingOut = false;
  #hasTakenOff = false;
  #isClosing = false;

  constructor(
    public _data: SkuRequest[],
    /** The folder of the art. `path` adds the file. */
    public _path = "",
    /** Says where each reward flies; null leaves that to the data of its SKU. */
    public shootingConfig: DeliveryConfig | null = null,
    public additionalAssets: PurchaseAdditionalAssets | null = null,
  ) {
    super(engine.TypeShowAnim.eNoAnim, 0);
    this.SetAllowFbo(false);
    this.m_shouldLoadInBackground = true;
    this._initRewards();
    this.#owedRewards.add(this._data);
  }

  // The art

  /** The composition; null until it is loaded. */
  get resource(): CAEPlayer | null {
    return this.m_res;
  }

  set resource(player: CAEPlayer | null) {
    this.m_res = player;
  }

  get path(): string {
    return `${this._path}/reward_popup.xae`;
  }

  /** The path of the particles as which the rewards fly. */
  get shootingPath(): string {
    return `${this._path}/item_shooting.pyro`;
  }

  get dBoxName(): string {
    return "rewards";
  }

  get dBoxRow(): string {
    return "rewards_row";
  }

  get dBoxItem(): string {
    return "ae_reward_item";
  }

  get dBoxContainer(): AELayer | null {
    return this.resource?.FirstLayer(this.dBoxName) ?? null;
  }

  get countInRow(): number {
    return 6;
  }

  /** The name of the icons, for automated tests. */
  get rewardIconName(): string {
    return this.constructor.name.toLowerCase();
  }

  // The rewards

  get containerRewards(): SkuAssetResolveData[] {
    return this._rewardsParams;
  }

  get rewardIconSize(): string {
    return IconSize.Middle;
  }

  get shootingParams(): ShootingMetaItemParams {
    const params = new ShootingMetaItemParams(this.shootingPath, 0, this.shootingConfig);
    params.widgetHolderParams = new AnimationQueueShootingParams(true, true);
    return params;
  }

  // Called by the engine

  override LoadResources() {
    this._createPopup();
  }

  override EndLoadInBackground() {
    super.EndLoadInBackground();
    const isBuilt = attempt(this.constructor.name, () => {
      this.init();
      return this.resource !== null;
    });
    // The popup may have no button then, and would stay open for ever.
    if (!isBuilt) this.OnClose();
  }

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    return fitArt(this.resource, scale, offset);
  }

  /** Runs what follows on the popup, then closes it. */
  override OnClose() {
    if (this.#isClosing) return;
    this.#isClosing = true;
    attempt(this.constructor.name, () => this.#owedRewards.settle());
    const close = () => super.OnClose();
    const actions = attempt(this.constructor.name, () => this._updateEventPurchasePopupClosed());
    if (!actions?.length) return close();
    ConfirmationPopupDelegatesRegistry.CreatePopupActionsStrategy(this, actions).finally(this, close);
  }

  // Steps

  /** Called by the constructor, before a subclass has set up its own fields. */
  _initRewards() {
    this._rewardsParams = SkuHandler.getByArray(this._data, this.rewardIconSize);
  }

  _createPopup() {
    const player = new CAEPlayer(this.path);
    if (player.IsEmpty()) return player.Delete();
    this.GetLayerPopUp().AddChild(player);
    this.resource = player;
  }

  init() {
    if (!this.resource) return;
    this._preInit();
    this._fillContainer();
    this._initOther();
    this._addWebFade();
  }

  /** Called before the rewards are shown: the place to look up the parts of the art. */
  _preInit() {}

  /** Called after the rewards are shown. */
  _initOther() {}

  _fillContainer() {
    const rewards = this.containerRewards;
    if (!rewards.length) return;
    fillGrid(this.dBoxContainer!, this.dBoxRow, this.countInRow, rewards.length, (cell, index) =>
      this._create(AELayerSource.GetAEPlayer(cell.FirstLayer(this.dBoxItem)!)!, rewards[index]!),
    );
  }

  _create(player: CAEPlayer, data: SkuAssetResolveData) {
    const assets: AdditionalAsset[] | null = this.additionalAssets?.assetsMap.get(data.skuId) ?? null;
    const item = this._createRewardItem(data);
    item.init(player, data, this.rewardIconName, assets);
    this._rewards.push(item);
  }

  _createRewardItem(data: SkuAssetResolveData): RewardItem {
    return RewardCreatorInstance.create(data);
  }

  /** Plays "hide" of the art, flies the rewards meanwhile, and closes the popup. */
  hide() {
    const { resource } = this;
    if (!resource) return this.OnClose();
    if (this.#isPlayingOut) return;
    this.#isPlayingOut = true;
    attempt(this.constructor.name, () => {
      for (const reward of this._rewards) reward.hide();
      this._startShooting();
    });
    play(resource, "hide", () => this.OnClose());
  }

  /** Calls `_shooting` when the art gets to "startShooting". The popup doesn't wait for the flights. */
  _startShooting() {
    const { resource } = this;
    const duration = resource && timeBetween(resource, { start: "startShooting", end: "endShooting" });
    if (duration === null) return;
    const fly = () => {
      if (this.#takeOff()) this._shooting(duration);
    };
    resource!.GetCompitem()?.GetAEEvent("startShooting")?.SetOnHandler(resource!, fly);
  }

  _shooting(duration: number) {
    // Does nothing, unless a subclass has called `_shooting` by itself.
    this.#takeOff();
    const params = this.shootingParams;
    params.duration = duration;
    const flights = new ShootingMetaItem(this.resource!, params);
    flights.add(this._rewards);
    flights.shooting();
  }

  /** Returns whether the rewards may fly: once, unless the popup is closing or another player has signed in. */
  #takeOff(): boolean {
    if (this.#hasTakenOff || this.#isClosing) return false;
    this.#hasTakenOff = true;
    return this.#owedRewards.takeOff(this._rewards.flatMap(({ data }) => data ?? []));
  }

  /** Returns the steps that have to end before the popup closes. A step starts when it is called. */
  _updateEventPurchasePopupClosed(): (() => JPromise)[] {
    return [];
  }

  /** On the web, the page around the game darkens with the popup. */
  _addWebFade() {
    this._dimLayer = this.resource?.FirstLayer("dim_bg") ?? null;
    if (!this._dimLayer || engine.OS !== engine.OS_EMSCRIPTEN) return;
    CWebHeader.Get().AddFadeSyncSprite(this._dimLayer);
    this.resource?.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => this._removeWebFade());
  }

  _removeWebFade() {
    if (this._dimLayer && engine.OS === engine.OS_EMSCRIPTEN) CWebHeader.Get().RemoveFadeSyncSprite(this._dimLayer);
  }
}
