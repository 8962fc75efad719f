import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import { playerOf, playToNext } from "#CorvelFramework/GraphicsLoader/play";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { once } from "#CorvelFramework/Utils/once";
import { stableSort } from "#CorvelFramework/Utils/stableSort";
import { engine, type Vector } from "#engine";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";
import type { DenomConfig } from "#Features/CustomFeatures/Cashier/CashierConfig";
import {
  ActionId,
  BIG_DENOM_SIZE_NAME,
  ComponentId,
  CouponTypeId,
  SMALL_DENOM_SIZE_NAME,
} from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { CashierDenomBundleItem } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomBundleItem";
import type { Steps } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomCutting";
import {
  CashierDenomView,
  type CouponTrackingRecord,
} from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomView";
import { CashierDenumMysteryItem } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenumMysteryItem";
import type { RewardInfo } from "#Features/CustomFeatures/Cashier/Denominations/RewardInfo";
import { infoOfAsset, infoOfExtraReward } from "#Features/CustomFeatures/Cashier/Denominations/rewardInfos";
import type { KezCoupon } from "#Features/CustomFeatures/Cashier/Pages/KezCoupon";
import type { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";
import type { KezSku } from "#Features/CustomFeatures/Cashier/Pages/KezSku";
import { sendTracking } from "#Features/CustomFeatures/Cashier/tracking";

const { Album8CardPack, Coins, GlissomWheelEnhanced, KVOR } = eKezBundleId;

/** The names of the layers with the coins, on the face of an option and in its list of rewards. */
const COINS_ON_FACE = "ae_coins_amount_openner";
const COINS_IN_LIST = "ae_coins_amount";

/**
 * An option that sells coins. Its other rewards stand as icons on its face, as many as there is room for, and an info
 * button turns it over to the list of all of them. Subclasses name the parts of their art.
 */
export abstract class CashierBaseDenomCoinsView extends CashierDenomView {
  readonly iconsConfig: DenomConfig["icons"];
  bundleItems: CashierDenomBundleItem[] = [];
  /** Whether the change of the coins was shown since the art was made. */
  coinsAnimated = false;
  /** Whether the list of rewards is open. */
  infoPlateActive = false;
  /** Fills the list of rewards when the player first opens it: most lists are never looked at. */
  private fillList = () => {};

  infoPlateName = "";
  infoButtonNames: readonly string[] = [];
  /** The name of the button that closes the list, in art whose info buttons only open it. */
  arrowButtonName = "";
  maxIconsPerRow = 3;
  /** Replaces `maxIconsPerRow` when the first reward stands apart, beside the rows. */
  maxIconsPerRowWithExtra = 2;
  maxRows = 2;
  togglingInfoPanelEnabled = true;

  constructor(
    screen: CashierScreen,
    placeholder: AELayer | null,
    option: KezOption,
    pageType: number,
    index: number,
    readonly _big: boolean,
    readonly denomConfigs?: DenomConfig,
  ) {
    super(screen, placeholder, option, pageType, index);
    this.iconsConfig = denomConfigs?.icons;
  }

  override get path(): string {
    return inFolder(this.screen.path, this._big ? "denom_big.xae" : "denom_small.xae");
  }

  override get pathTop(): string {
    const size = this._big ? BIG_DENOM_SIZE_NAME : SMALL_DENOM_SIZE_NAME;
    const top = this.denomConfigs?.denomTop || `top_${size}_${1 + (this.index % 3)}`;
    return inFolder(this.screen.path, `top_of_the_denoms/coins/${top}.xae`);
  }

  override get purchaseTriggerId(): number {
    return this.upsell ? super.purchaseTriggerId : engine.eBuyTrigger.eBT_default;
  }

  override get skuId(): number {
    return Coins;
  }

  override getMainValueCoupon(): KezCoupon | undefined {
    return this.page?.findCoinCoupon();
  }

  // The art

  override init(): boolean {
    if (!super.init()) return false;
    this._initAmount(Coins, this.mainValueNewAmount);
    return this.initIcons();
  }

  override initBackground() {
    super.initBackground();
    this.showPlatform("info_plate_back");
  }

  override refresh() {
    this.coinsAnimated = false;
    this.infoPlateActive = false;
    super.refresh();
    this._createRedBadgeAction(null);
    this.showCoinsAtOnce();
    this.AddAction(this.showAlbumCouponPacks());
  }

  // The info buttons and the list that they open

  override initHandlers(): boolean {
    if (!super.initHandlers()) return false;
    const plate = this.player!.FirstAEPlayer(this.infoPlateName);
    if (!plate) return false;
    this.toggleInfoPanel(false);
    const buttons = this.infoButtonNames.flatMap((name) => this.player!.FirstButton(name) ?? []);
    if (!buttons.length) return false;
    const arrow = this.arrowButtonName ? plate.FirstButton(this.arrowButtonName) : null;
    for (const button of arrow ? [...buttons, arrow] : buttons) button.EnableScrollingThroughButton(true);
    arrow?.SetActive(false);
    for (const button of buttons) button.SetOnPressHandler(this, () => this.onInfoPressed(plate, buttons, arrow));
    arrow?.SetOnPressHandler(this, () => {
      for (const button of buttons) button.SetActive(true);
      arrow.SetActive(false);
      this.turnPlate(plate, false);
    });
    plate.SetOnEndPlay(this, () => {
      this.scrollListToTop();
      plate.Replay();
      this.badge?.SetLoopPointByName("stop", true);
    });
    const composition = plate.GetCompitem();
    composition?.SetOnHandler("info_open", this, () => this.toggleInfoPanel(true));
    composition?.SetOnHandler("info_close", this, () => this.toggleInfoPanel(false));
    return true;
  }

  /** Called when an info button was pressed, before the list opens or closes. */
  infoPanelPressed() {}

  private onInfoPressed(plate: CAEPlayer, buttons: CButton[], arrow: CButton | null) {
    sendTracking({
      component_id: ComponentId.InfoButton,
      page_type_id: this.pageType,
      action_id: ActionId.ClickInCashier,
      denoms: [this.option.id],
    });
    this.infoPanelPressed();
    if (arrow) {
      for (const button of buttons) button.SetActive(false);
      arrow.SetActive(true);
    }
    if (!this.infoPlateActive) this.turnPlate(plate, true);
    else if (!arrow) this.turnPlate(plate, false);
  }

  private turnPlate(plate: CAEPlayer, isOpen: boolean) {
    this.screen.feature.PlaySound("cashierredesign_info_button");
    if (isOpen) this.fillList();
    playToNext(plate, isOpen ? "show" : "hide");
    if (isOpen) this.cutCoinsInList();
    this.infoPlateActive = isOpen;
  }

  private toggleInfoPanel(isOn: boolean) {
    if (this.togglingInfoPanelEnabled) this.player!.FirstLayer("info_plate")?.SetAEUpdateAndActive(isOn);
  }

  private scrollListToTop() {
    const list = this.player!.FirstScrollLayer("scrl_info_list");
    list?.SetScrollAreaRelPosition([list.GetScrollAreaRelPosition()[0], 1]);
  }

  /** Writes on the info buttons how many rewards have no room on the face. */
  _changeInfoBtn(count: number) {
    for (const look of ["ae_norm_i", "ae_press_i"]) {
      for (const name of this.infoButtonNames) {
        const player = this.player!.FirstAEPlayer(`${name}/${look}`, true);
        if (!player) return;
        player.SetLoopPointByName("amount", true);
        player.FirstFontLabel("amount_")?.SetText(`+${count}`);
      }
    }
  }

  // The rewards

  /** The rewards besides the coins, before `_reorderRewards` moves some of them. */
  _getConstantInfos(): RewardInfo[] {
    const { option, screen, pageType } = this;
    const extraSku = option.extraMetaSku;
    const loader = screen.kezManager.getAdditionalAssetsLoader(pageType);
    const assets = loader?.createAdditionalAssets(option).assetsMap;
    const priorityOf = (sku: KezSku) => {
      if (sku.skuData?.gameId) return 3;
      if (sku === extraSku) return 2;
      return assets?.get(sku.skuId!)?.some(({ highPriority }) => highPriority) ? 1 : 0;
    };
    const skus = stableSort([...(option.bundle ?? [])], (one, other) => priorityOf(other) - priorityOf(one));
    const infos: RewardInfo[] = [];
    for (const sku of skus) {
      if (sku.skuId === Coins) continue;
      const resolved = SkuHandler.get(sku.skuId, sku.skuData, IconSize.Small).filter(({ path }) => path);
      const additionalAssets = assets?.get(sku.skuId!);
      const raise = sku.skuId === Album8CardPack && sku.findCouponBenefit();
      const amounts = raise ? { amount: sku.amount, oldAmount: sku.amountBaseCoupon } : {};
      const records = resolved.map((asset) => ({ ...infoOfAsset(asset), ...amounts, additionalAssets }));
      this.denumConfigInjection(sku.skuId!, records);
      const extra = sku === extraSku ? records.pop() : undefined;
      if (extra) infos.push({ ...extra, isExtraMeta: true });
      infos.push(...records);
    }
    this.insertConfiguredRewards(infos);
    return infos;
  }

  denumConfigInjection(skuId: number, records: RewardInfo[]) {
    if (skuId !== GlissomWheelEnhanced && skuId !== KVOR) return;
    for (const record of records) {
      record.showLastPriority = 2;
      if (skuId === KVOR) continue;
      record.showPercentage = Boolean(this.denomConfigs?.showGlissomWheelPercent && record.percentage);
      if (!record.showPercentage) record.secondLine = "";
    }
  }

  private insertConfiguredRewards(infos: RewardInfo[]) {
    for (const config of this.iconsConfig ?? []) {
      const path = inFolder(this.screen.path, `ExtraRewards/${config.file}.xae`);
      const place = config.extra ? 0 : Number(config.position) - 1;
      if (place >= 0 && new CFile(path).IsExist()) infos.splice(place, 0, infoOfExtraReward(config, path));
    }
  }

  /** Puts the rewards on the face, as far as there is room, and all of them into the list. */
  initIcons(): boolean {
    const grid = this.player!.FirstLayer("items_grid");
    const rowBox = this.player!.FirstLayer("items_right");
    if (!grid || !rowBox) return false;
    rowBox.ActivateState("line_3");
    this.bundleItems = this._getConstantInfos().map((info) =>
      info.isExtraReward
        ? new CashierDenumMysteryItem(info, this.screen, this.player!)
        : new CashierDenomBundleItem(info, this.screen.kezManager.cashierKezPage),
    );
    const points = this.hasMultipliedPoints ? [this.vyqItem!] : [];
    const rewards: CashierDenomBundleItem[] = [...this.bundleItems, ...points];
    const hasLead = this.showLead(grid, rewards[0]);
    const others = hasLead ? rewards.slice(1) : rewards;
    const perRow = hasLead ? this.maxIconsPerRowWithExtra : this.maxIconsPerRow;
    const room = hasLead && !this._big ? 1 : perRow * this.maxRows;
    const shown = Math.min(room, others.length);
    if (others.length > shown) this._changeInfoBtn(others.length - shown);
    const ordered = this._reorderRewards(others, shown);
    if (shown) this.fillRows(rowBox, ordered.slice(0, shown), perRow, hasLead);
    else if (hasLead) grid.DeleteDboxItem(2);
    grid.DboxAlignment();
    return this.initInfoPanel(hasLead ? [rewards[0]!, ...ordered] : ordered);
  }

  /** Shows the first reward apart if it stands out or is for a game. Returns whether it does. */
  private showLead(grid: AELayer, first: CashierDenomBundleItem | undefined): boolean {
    if (!first) for (const part of [3, 2]) grid.DeleteDboxItem(part);
    if (first?._info.isExtraMeta) {
      const place = grid.FirstLayer("extra_item");
      if (place) first.createItem(place);
      return true;
    }
    grid.DeleteDboxItem(1);
    if (!first?._info.gameId) return false;
    const place = grid.FirstLayer("game_icon");
    if (place) {
      first.createItem(place);
      grid.ActivateState("game_icon");
      grid.RearrangeDboxItems(grid.GetDboxItems().reverse());
    }
    return true;
  }

  /** Fills one or two of the art's three rows: the first, the first two, or beside a lead the first and the last. */
  private fillRows(rowBox: AELayer, rewards: CashierDenomBundleItem[], perRow: number, hasLead: boolean) {
    const unused = rewards.length <= perRow ? [3, 2] : [hasLead ? 2 : 3];
    for (const row of unused) rowBox.DeleteDboxItem(row);
    for (const [place, row] of rowBox.GetDboxItems().entries()) {
      const items = rewards.slice(place * perRow, (place + 1) * perRow);
      fillBox(row, items.length, (holder, index) => items[index]!.createItem(holder));
    }
    rowBox.DboxAlignment();
  }

  /** Rewards with a `showLastPriority` take the last places in view, the one with the highest the very last. */
  _reorderRewards(rewards: CashierDenomBundleItem[], visibleCount: number): CashierDenomBundleItem[] {
    const priorityOf = (item: CashierDenomBundleItem) => item._info.showLastPriority ?? 0;
    const others = rewards.filter((item) => priorityOf(item) <= 0);
    const last = rewards.filter((item) => priorityOf(item) > 0).reverse();
    stableSort(last, (one, other) => priorityOf(one) - priorityOf(other));
    const surplus = Math.max(0, last.length - visibleCount);
    others.splice(Math.max(0, visibleCount - last.length), 0, ...last.slice(surplus), ...last.slice(0, surplus));
    return others;
  }

  initInfoPanel(rewardItems: CashierDenomBundleItem[]): boolean {
    const list = this.player!.FirstLayer("SCROLL_LAYER");
    if (!list) return false;
    const items = this.vyqItem && !this.hasMultipliedPoints ? [...rewardItems, this.vyqItem] : rewardItems;
    this.fillList = () => {};
    if (!items.length) {
      list.DeleteDboxItem(1);
      return true;
    }
    this.fillList = once(() => {
      fillBox(list, items.length, (row, index) => items[index]!.createInfoItem(row));
      this.player!.FirstScrollLayer("scrl_info_list")?.SetWheelEnabled(true);
      this.scrollListToTop();
    });
    return true;
  }

  private get hasMultipliedPoints(): boolean {
    return (this.vyqItem?._info.vyqMultiplier ?? 0) > 1;
  }

  // The badge and the coins

  /** Shows the badge that the configuration has for the option; returns whether it has one. */
  _createRedBadgeAction(action: Steps | null, fast = false): boolean {
    const { moreCoinsPercent, badge } = this.denomConfigs ?? {};
    const hasMoreCoins = typeof moreCoinsPercent === "number";
    const { design, percent } = hasMoreCoins ? { design: "more_coins", percent: moreCoinsPercent } : (badge ?? {});
    if (typeof design !== "string" || !design) return false;
    const hasPercent = design === "more_coins" && typeof percent === "number";
    const steps = action ?? new CActionSimultaneously([]);
    if (!action) this.AddAction(steps);
    this._showRedBadge(design, steps, hasPercent ? percent : 0, fast);
    return true;
  }

  /** Returns the change from the amount without bonuses to the real one: empty when it was shown already. */
  _cuttingCoinsAmount(): CActionSequence {
    const sequence = new CActionSequence();
    if (!this.coinsAnimated) this._cuttingAmount(sequence, Coins, this.player!.FirstAEPlayer(COINS_ON_FACE));
    this.coinsAnimated = true;
    return sequence;
  }

  override showMainValueChange(): CAction {
    const action = new CActionSimultaneously([]);
    const hasBadge = this._createRedBadgeAction(action);
    // If the clubs have yet to raise the coins, `onClubsCoinsLand` shows the change.
    const isDue = !this.screen.shouldShowClubsActivationFlow();
    if (isDue && (hasBadge || this.hasBonus())) action.Add(this._cuttingCoinsAmount());
    return action;
  }

  override showMainValueCouponDiscount(): CAction {
    return this._cuttingCoinsAmount();
  }

  override showAlbumCouponPacks(): CAction {
    return new CActionSimultaneously(this.bundleItems.map((item) => item.animateAlbumCoupon()));
  }

  /** Whether the coins have a bonus that nothing else shows: a coupon and the clubs show theirs themselves. */
  private hasBonus(): boolean {
    const sku = this.option.findSku(Coins);
    const base = this.getBaseAmount(Coins);
    if (!sku || this.getMainValueCoupon()) return false;
    return sku.amount !== base && sku.amountBeforeMultiplierContribution !== base;
  }

  protected showCoinsAtOnce() {
    this._cuttingAmount(null, Coins, this.player!.FirstAEPlayer(COINS_ON_FACE), true);
    this.cutCoinsInList();
  }

  private cutCoinsInList() {
    const layer = this.player!.FirstLayer("info_plate")?.FirstLayer(COINS_IN_LIST);
    this._cuttingAmount(null, Coins, playerOf(layer), true);
  }

  // The clubs

  /** Where the flight from the badge of the clubs lands. */
  getCoinsLabelPosition(): Vector | null {
    return this.player!.FirstAEPlayer(COINS_ON_FACE)?.GetGlobalFromLocalCoord([0, 0]) ?? null;
  }

  /** Counts the coins up when the flight from the badge has landed, in as many seconds as the flight took. */
  onClubsCoinsLand(shootingDuration: number) {
    const sku = this.option.findSku(Coins);
    const player = this.player!.FirstAEPlayer(COINS_ON_FACE);
    if (!sku || !player) return;
    const count = () => {
      // A coupon may have raised the coins during the flight.
      const amount = this.coinsAnimated ? (sku.amount ?? 0) : this.getBaseAmount(Coins);
      player.FirstNumLabel(this.mainValueNewAmount)?.SwitchToNum(amount, shootingDuration);
    };
    const sequence = new CActionSequence([new CActionRunEvent(player, count)]);
    if (!this.getMainValueCoupon() && sku.baseAmount && sku.baseAmount !== sku.amount) {
      sequence.Add(new CActionWaiting(shootingDuration));
      this._cuttingAmount(sequence, Coins, player);
    }
    this.AddAction(sequence);
  }

  // What the analytics learn

  override _getActivatedCoupons(): CouponTrackingRecord[] {
    const coupons = super._getActivatedCoupons();
    const album = this.page?.findAlbumCoupon();
    const percentage = Math.max(0, ...this.bundleItems.map((item) => item.albumCouponPercent));
    if (album && percentage > 0) {
      const ids = { coupon_activation_id: album.activationId, coupon_id: album.id };
      // Replaces the record of the base class, which has the percentage of a coupon for coins.
      const others = coupons.filter((coupon) => coupon.coupon_type_id !== CouponTypeId.Album);
      return [...others, { ...ids, percentage, coupon_type_id: CouponTypeId.Album }];
    }
    return coupons;
  }

  override addTrackingInfo(record: Record<string, unknown>) {
    super.addTrackingInfo(record);
    this.addSalesPercent(record);
  }

  override addPlayerSheetInfo(record: Record<string, unknown>) {
    super.addPlayerSheetInfo(record);
    this.addSalesPercent(record);
  }

  private addSalesPercent(record: Record<string, unknown>) {
    const percent = this.denomConfigs?.moreCoinsPercent;
    if (typeof percent === "number") record.sales_percent = percent;
  }
}
