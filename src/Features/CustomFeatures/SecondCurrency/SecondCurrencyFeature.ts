import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { CurrencyManager } from "#Common/Purchases/CurrencyManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import {
  eEventEntityAction,
  eEventEntityId,
  SendEventEntityComponentId,
  UIComponentID,
} from "#Common/Requests/ReportEvents";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer, type CSpritePhotoshop } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { once } from "#CorvelFramework/Utils/once";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Handle } from "#engine";
import { Feature } from "#Features/Base/Feature";
import { featuresList } from "#Features/Base/featuresList";
import { CDeeplinkController, eDeeplinkControllerState } from "#Features/Common/CDeeplinkController";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { CPlayFromBreakpointAction } from "#Features/Common/LogicActions";
import { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { getFeatureParams } from "#Features/CustomFeatures/Cashier/pageTypes";
import { DP_GEM_SHOP, GEM_BALANCE_FOLDER } from "#Features/CustomFeatures/SecondCurrency/SecondCurrencyConstants";
import { SecondCurrencyMarketingHandler } from "#Features/CustomFeatures/SecondCurrency/SecondCurrencyMarketingHandler";
import { CASHIER_PROTOCOL_FEATURE_ID, CashierProtocolCode } from "#Features/FMMProtocols/CashierProtocol";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { SC_FEATURE_NAME, secondCurrencyProtocolCode } from "#Features/FMMProtocols/SecondCurrencyProtocol";
import { KezManager } from "#KEZ/KezManager";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";
import type { PaymentPageRecord } from "#servers/paymentPages";

/** The largest balance that is shown digit for digit. */
const MAX_GEM_VALUE = 9999;

/** Seconds until the payment page is asked for again after a failure; each further time, twice as long. */
const RETRY_TIME = 30;

/**
 * The gems: shows their balance in the top panel, opens the gem shop, and does both for other features that send it a
 * message. It waits until the currencies are ready and the gem shop has something to sell; without that, there are no
 * gems for the player.
 *
 * The saved balance is the one that the player has seen last. Balances that are shown over the top panel count from
 * there, and so do those to which gems fly.
 */
export class SecondCurrencyFeature extends Feature {
  /** The art with the balance: a part of the top panel or, if the screen is upright, art of its own. */
  gemPanel: CAEPlayer | null = null;
  balancePanel: CAEPlayer | null = null;
  verticalBalanceLayer: CAEPlayer | null = null;
  gemsAmmountLabel: CSmoothNumChangeLabel | null = null;
  paymentPage: PaymentPageRecord | null = null;
  paymentPageTypeID: unknown = null;
  /** The balances over the top panel, also those that are on their way out. */
  readonly _overflowBalanceLayers = new Set<CAEPlayer>();
  activeOverflowBalanceLayer: CAEPlayer | null = null;
  /** Hides the latest balance over the top panel when its time is over. */
  _waitAction: CActionWaiting | null = null;
  _savedBalance: number | null = null;
  readonly dpCtrl = new CDeeplinkController();
  /** Registers the handlers once, although the currencies may become ready several times. */
  private readonly listenToChanges = once(() => {
    CurrencyManager.SetOnPurchaseCompletedHandler(this, () => {
      CurrencyManager.DoBalanceUpdate(() => this.updateBalance(false, 0, 0, false), this);
    });
    CCasinoSceneManager.Get().AddHandlerForEvent(engine.EVENT_RELOGIN, this, () => {
      CurrencyManager.DoBalanceUpdate(() => this.updateBalance(false), this);
    });
  });
  private retry: CAction | null = null;

  constructor(feature: Handle) {
    super(feature);
    this.SetName(this.constructor.name);
    this.AddChild(this.dpCtrl);
    this.dpCtrl.AddLink(DP_GEM_SHOP);
    this.dpCtrl.SetState(eDeeplinkControllerState.delayed);

    const { cms_Active, cms_Initializing } = engine.ECurrencyManagerState;
    const state = CurrencyManager.GetState();
    if (state === cms_Active) this.loadPage();
    else if (state === cms_Initializing) {
      const ready = engine.EVENT_SECOND_CURRENCY_INITIALIZED;
      CCasinoSceneManager.Get().AddHandlerForEvent(ready, this, () => this.loadPage());
    }
  }

  /** `initBalance` makes the handler, when there is a top panel for the gems to fly to. */
  override ShouldCreateMarketingHandler(): boolean {
    return false;
  }

  override CreateMarketingHandler(): SecondCurrencyMarketingHandler {
    return new SecondCurrencyMarketingHandler(this);
  }

  override GetVersionQA(): string {
    return "SecondCurrency : %%qa_build_ver%%";
  }

  /** Removes the gem balance from the top panel. */
  override OnDelete() {
    this.gemsAmmountLabel = null;
    this.removeOverflowBalances();
    const panel = this.gemPanel;
    this.gemPanel = null;
    if (!panel?.proxy) return;
    panel.FirstAEPlayer("ae_button")?.SetLoopPointByName("coins", true);
    const button = panel.FirstButton("btn_gems");
    button?.RemoveHandler(button);
    const layout = CTopPanel.Get()?.GetSpritePhotoshop();
    if (!layout) return;
    if (layout.FirstSprite("sc_widget_placeholder")) return SAFE_DELETE_NODE(this.verticalBalanceLayer);
    const balance = this.balancePanel?.proxy && this.balancePanel.FirstLayer("balance");
    if (!balance) return;
    balance.ActivateDboxCompositionState("coins");
    balance.SetAEUpdateAndActive(true);
  }

  // Start

  private loadPage(retryTime = RETRY_TIME) {
    SAFE_DELETE_NODE(this.retry);
    this.retry = null;
    this.paymentPageTypeID = getFeatureParams(featuresList.eJF_SecondCurrency)?.paymentPageType;
    if (!this.paymentPageTypeID || !CurrencyManager.IsAvalialble()) return;
    KezManager.LoadPageForTypeID(this.paymentPageTypeID as number, this, (page) => {
      if (!page) {
        this.retry = RunFunc(this, () => this.loadPage(2 * retryTime), retryTime);
        return;
      }
      this.paymentPage = page;
      const { eFT_SecondCurrency } = engine.eSharedStorageFeatureType;
      CFeatureSharedStorage.GetInstance().Add(eFT_SecondCurrency, { isAvaliable: true });
      CurrencyManager.DoBalanceUpdate(() => this.start(), this);
    });
  }

  private start() {
    const root = CCasinoSceneManager.Get();
    root.RemoveHandlerForEvent(engine.EVENT_TOPPANEL_INIT, this);
    root.AddHandlerForEvent(engine.EVENT_TOPPANEL_INIT, this, () => {
      this.initBalance();
      this.updateBalance(false);
    });
    this.listenToChanges();
    FeatureMessageManager.Unsubscribe(SC_FEATURE_NAME);
    FeatureMessageManager.Subscribe(SC_FEATURE_NAME, this, (message, sender) => this.onMessage(message, sender));

    this.initBalance();
    this.updateBalance(false);
    this.dpCtrl.AddHandler(DP_GEM_SHOP, () => this._openGemShop());
    this.dpCtrl.SetState(eDeeplinkControllerState.enabled);
    this.report(eEventEntityAction.eEEA_Displayed, { balance: CurrencyManager.GetBalance() });
  }

  private report(action: number, more = {}) {
    const { eID_SecondCurrency_TopPanelBalance: panel } = UIComponentID;
    SendEventEntityComponentId(eEventEntityId.eEEid_SecondCurrency, action, panel, more);
  }

  // The balance in the top panel

  /** Puts the gem balance into a top panel that was just built. */
  initBalance() {
    engine.LOG("SC: Init balance");
    const topPanel = CTopPanel.Get();
    if (!topPanel) return;
    this.CreateMarketingHandlerInternal();
    const layout = topPanel.GetSpritePhotoshop();
    this.balancePanel = layout?.FirstAEPlayer("ae_Balance") ?? null;
    if (!layout || !this.balancePanel) return;
    const balance = this.balancePanel.FirstLayer("balance");
    balance?.SetAEUpdate(true);
    const placeholder = layout.FirstSprite("sc_widget_placeholder");
    if (placeholder) this.gemPanel = this.showVerticalBalance(placeholder);
    else {
      this.gemPanel = this.balancePanel;
      balance?.ActivateDboxCompositionState("gems");
    }
    this.bindPanel(this.gemPanel);
  }

  private bindPanel(panel: CAEPlayer) {
    panel.SetOnDeleteHandler(this, () => this.removeOverflowBalances());
    this.gemsAmmountLabel = panel.FirstNumLabel("num_gems");
    if (!this.gemsAmmountLabel) return;
    this.gemsAmmountLabel.SetShowPoints(true).SetName("gem_balance");
    panel.FirstAEPlayer("ae_button")?.SetLoopPointByName("gems", true);
    const button = panel.FirstButton("btn_gems");
    if (!button) return;
    button.RemoveAllOnPressEventListeners();
    button.SetName("gemshop_open_btn");
    button.SetOnPressHandler(button, () => {
      FeatureMessageManager.SendMessage(SC_FEATURE_NAME, { command: secondCurrencyProtocolCode.OPEN_GEMSHOP }, this);
      this.report(eEventEntityAction.eEEA_Tapped);
    });
  }

  private showVerticalBalance(placeholder: CSprite): CAEPlayer {
    SAFE_DELETE_NODE(this.verticalBalanceLayer);
    const device = engine.IPhone ? "iphone" : "ipad";
    const player = new CAEPlayer(`${GEM_BALANCE_FOLDER}gem_balance_${device}_vert.xae`);
    this.verticalBalanceLayer = player;
    placeholder.GetParent()!.AddChild(player, placeholder.GetZOrder() - 1);
    player.SetPosition(placeholder.GetPosition()).SetAnchorPoint(placeholder.GetAnchorPoint());
    this.AddAction(new CPlayFromBreakpointAction(player, "show"));
    return player;
  }

  /** Shows a balance in a label. A large one is shortened, and doesn't count up. Times are in seconds. */
  _setBalanceToLabel(label: CSmoothNumChangeLabel, balance: number, changeTime = 0, waitTime = 0) {
    if (balance > MAX_GEM_VALUE) label.SetNum(balance).SetText(FeatureUtils.formatNumber(balance, 1, false));
    else if (changeTime) label.AddSwitchToNum(balance, changeTime, waitTime);
    else label.SetNum(balance);
  }

  /**
   * Shows how many gems the player has now. With `balanceOverflow`, a change is counted over the top panel, where the
   * player sees it whatever is open.
   */
  updateBalance(balanceOverflow = true, changeTime = 0, waitTime = 0, saveBalance = true) {
    const label = this.gemsAmmountLabel;
    if (!label?.proxy) return;
    engine.LOG(`SC: Update balance: ${[balanceOverflow, changeTime, waitTime].join(", ")}`);
    engine.LOG(`SC: ${label.GetText()}`);
    const balance = CurrencyManager.GetBalance();
    if (balanceOverflow && balance === this._savedBalance) return;
    const overflow = balanceOverflow && this._savedBalance ? this.overflowLabel(changeTime, waitTime) : null;
    if (overflow) this._setBalanceToLabel(label, balance);
    else label.SetActive(true);
    const counting = overflow ?? label;
    this._setBalanceToLabel(counting, balance, changeTime, waitTime);
    const align = () => this.gemPanel?.proxy && this.gemPanel.FirstLayer("balance")?.DboxAlignment();
    counting.RemoveSwitchEndHandler();
    counting.SetOnSwitchEndHandler(this, align);
    align();
    if (saveBalance) this.saveCurrentBalance();
  }

  saveCurrentBalance() {
    this._savedBalance = CurrencyManager.GetBalance();
  }

  getSavedBalance(): number | null {
    return this._savedBalance;
  }

  /** Ignores 0 and a missing balance. */
  setSavedBalance(balance: number | null | undefined) {
    if (balance) this._savedBalance = balance;
  }

  // The balance over the top panel

  /** Shows a balance over the top panel, or keeps it `changeTime` longer. Returns its label; null without art. */
  private overflowLabel(changeTime: number, waitTime: number): CSmoothNumChangeLabel | null {
    if (this.activeOverflowBalanceLayer) this._waitAction?.AddTime(changeTime);
    else this.activeOverflowBalanceLayer = this._showOverFlowGemBalance(changeTime + waitTime + 1);
    return this.activeOverflowBalanceLayer?.FirstNumLabel("num_gems") ?? null;
  }

  /** Shows the saved balance over the top panel, for `autoDeleteTime` seconds; with 0, until it is removed. */
  _showOverFlowGemBalance(autoDeleteTime = 0): CAEPlayer | null {
    const layout: CSpritePhotoshop | null | undefined = CTopPanel.Get()?.GetSpritePhotoshop();
    const placeholder = layout?.FirstSprite("gem_placeholder");
    const root = CCasinoSceneManager.Get();
    const player = placeholder && FeatureUtils.CreateAEPlayer(root, `${GEM_BALANCE_FOLDER}gem_update.xae`);
    if (!player) return null;
    this._overflowBalanceLayers.add(player);
    player.SetOnDeleteHandler(this, () => {
      this._overflowBalanceLayers.delete(player);
      if (this.activeOverflowBalanceLayer === player) this.activeOverflowBalanceLayer = null;
    });
    player.SetScale(FeatureUtils.CountProportionalScale([1, 1], 1, 0));
    player.SetScale(FeatureUtils.GetLocalFromGlobalScale(player, FeatureUtils.GetGlobalScale(player)));
    player.SetPosition(root.GetLocalFromGlobalCoord(placeholder.GetGlobalFromLocalCoord([0, 0]))).SetZOrder(99);
    const label = player.FirstNumLabel("num_gems");
    if (label) this._setBalanceToLabel(label, this._savedBalance ?? 0);
    player.SetLoopPointByName("pause");
    if (autoDeleteTime) this.hideLater(player, autoDeleteTime);
    return player;
  }

  private hideLater(player: CAEPlayer, seconds: number) {
    const wait = new CActionWaiting(seconds);
    this._waitAction = wait;
    wait.SetOnDeleteHandler(this, () => {
      if (this._waitAction === wait) this._waitAction = null;
    });
    player.AddAction(new CActionSequence([wait, new CActionRunEvent(player, () => playOut(player))]));
  }

  private removeOverflowBalances() {
    this.activeOverflowBalanceLayer = null;
    for (const overflow of [...this._overflowBalanceLayers]) SAFE_DELETE_NODE(overflow);
    this._overflowBalanceLayers.clear();
  }

  private hideOverflowBalances() {
    this.activeOverflowBalanceLayer = null;
    for (const player of this._overflowBalanceLayers) {
      player.ClearActions();
      playOut(player);
    }
  }

  // Messages of other features

  private onMessage(message: any, senderId: string): boolean {
    engine.LOG(`SC message from ${senderId}`);
    engine.LOG(`SC action ${JSON.stringify(message)}`);
    const command = message?.command;
    const payload = message?.payload ?? {};
    if (typeof command !== "number") return false;
    if (senderId === CASHIER_PROTOCOL_FEATURE_ID) return this.onStoreMessage(command, payload);
    switch (command) {
      case secondCurrencyProtocolCode.OPEN_GEMSHOP:
        this._openGemShop(payload.popupLevel);
        return true;
      case secondCurrencyProtocolCode.UPDATE_BALANCE:
        this.updateBalance(payload.showOverflowBalance ?? true, payload.duration ?? 1, 0);
        return true;
      case secondCurrencyProtocolCode.SHOW_BALANCE:
        this.activeOverflowBalanceLayer ??= this._showOverFlowGemBalance(payload.time);
        return true;
      case secondCurrencyProtocolCode.REMOVE_BALANCE:
        this.hideOverflowBalances();
        return true;
      case secondCurrencyProtocolCode.UPDATE_BALANCE_WITH_SHOOTING:
        this.flyGems(payload);
        return true;
      default:
        return false;
    }
  }

  /** Sends `CLOSE_GEMSHOP` to the other features when a store closes that this feature had opened. */
  private onStoreMessage(command: number, { featureName }: { featureName?: string }): boolean {
    if (command !== CashierProtocolCode.CLOSE_CASHIER) return false;
    if (featureName === SC_FEATURE_NAME) {
      FeatureMessageManager.SendMessageForAll(secondCurrencyProtocolCode.CLOSE_GEMSHOP, SC_FEATURE_NAME);
    }
    return true;
  }

  private flyGems({ amountToAdd, startPos, duration, callback }: any) {
    const delegate = ShootingDelegatesRegistory.Get().GetDelegate(eKezBundleId.CurrencyGems);
    if (!delegate) return callback?.();
    const params = Object.assign(new ShootingMetaItemParams(), { duration });
    delegate.shooting({ amount: amountToAdd }, params, startPos).finally(this, () => callback?.());
  }

  /** Without `popupLevel`, or with 0, the store opens at its usual level. */
  _openGemShop(popupLevel?: number) {
    const message = {
      command: CashierProtocolCode.OPEN_GEMS_TAB_CASHIER,
      ...(popupLevel && { payload: { popupLevel } }),
    };
    FeatureMessageManager.SendMessage(CASHIER_PROTOCOL_FEATURE_ID, message, SC_FEATURE_NAME);
  }
}

/** Plays the end of a balance over the top panel, then deletes it. A balance past its "pause" does so already. */
function playOut(player: CAEPlayer) {
  const pause = player.GetLoopPointByName("pause");
  if (pause && player.GetLoopPointIndex() > pause.GetIndex()) return;
  play(player, "pause", () => SAFE_DELETE_NODE(player));
}

Feature.RegisterFeature(featuresList.eJF_SecondCurrency, SecondCurrencyFeature);
