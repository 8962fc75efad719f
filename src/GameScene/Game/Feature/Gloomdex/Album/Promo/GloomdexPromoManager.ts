import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import {
  eEventEntityAction,
  eEventEntityId,
  SendEventEntityComponentId,
  UIComponentID,
} from "#Common/Requests/ReportEvents";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playOn } from "#CorvelFramework/GraphicsLoader/play";
import { eLoadPacksEvents } from "#CorvelFramework/Operations/COperationLoadPack";
import { once } from "#CorvelFramework/Utils/once";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { CardDealsButton } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/CardDealsButton";
import { GloomdexLoadOperations } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexLoadOperations";
import { GloomdexOfferRequest } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexOfferRequest";
import { CPopUpPromo } from "#Promos/CPopUpPromo";
import type { GloomdexOfferRecord } from "#servers/albums";

/** The nodes that show the offer's ribbon (in the album), its button and its tooltip (in the card store). */
export class sPlaceHolders {
  ribbon: CNode | null = null;
  button: CNode | null = null;
  tooltip: CNode | null = null;
}

/** The offer in the form that `CPopUpPromo` takes. */
export class DataPromo {
  promo_trigger = 0;
  /** The address of the art. */
  fileName = "";
  triggerData: { startDate: number; endDate: number } | null = null;
  offers: unknown[] | null = null;
}

/**
 * The offer of card packs for money. While it lasts and its art is there, the album carries a ribbon and the card store
 * a button with the time left, and a tooltip for players who lack coins. All of them lead to the promotion popup.
 */
export class GloomdexPromoManager extends CNode {
  m_promoTooltip: CAEPlayer | null = null;
  m_ribbon: CAEPlayer | null = null;
  m_cardDeals: CardDealsButton | null = null;
  m_placeHolders = new sPlaceHolders();
  /** The folder of the art; empty until it is there. */
  m_path = "";
  m_promo: DataPromo | null = null;
  readonly m_operations = new GloomdexLoadOperations();

  constructor() {
    super();
    this.AddChild(this.m_operations);
  }

  // The offer

  SendRequest() {
    if (!isVersionParameterReached("gloomdex,promo_min_version")) return;
    const request = new GloomdexOfferRequest();
    request.SetResponser(this, () => this.ParseRequestResponse(request));
    AddRequest(request);
  }

  ParseRequestResponse(request: GloomdexOfferRequest) {
    const response: { result: GloomdexOfferRecord } | null = request.GetResponse();
    if (!response || !request.ValidateResponse(response)) return this.m_operations.DeletePromo();
    const { triggerId, assets, startDate, endDate, offers } = response.result;
    this.m_promo = Object.assign(new DataPromo(), {
      promo_trigger: triggerId,
      fileName: assets,
      triggerData: { startDate, endDate },
      offers,
    });
    if (!this.IsPromoActive()) return;
    const operation = this.m_operations.Download(assets, engine.eDownloadPriority.eDP_High);
    operation.AddHandlerForEvent(eLoadPacksEvents.eLP_completeUnpack, this, () =>
      this.DownloadCompleted(operation.GetPath()),
    );
  }

  DownloadCompleted(path: string) {
    this.m_path = `${path}/`;
    this.m_operations.Clear();
    this.CheckRibbonPromo();
    this.CreateCardDeals();
  }

  IsPromoActive(): boolean {
    return Boolean(this.m_promo?.offers?.length) && this.IsAvailableByTime();
  }

  IsAvailableByTime(): boolean {
    const times = this.m_promo?.triggerData;
    const now = CCommon.Get().GetServerTime();
    return Boolean(times && times.startDate < now && now <= times.endDate);
  }

  ShowPromoPopup() {
    if (!this.IsPromoActive()) return;
    const art = `${this.m_path}promo_${this.m_promo!.offers!.length}`;
    CCasinoSceneManager.Get().AddPopUp(new CPopUpPromo(this.m_promo, art));
  }

  // Where the offer is shown: the album and the store give the places

  AddPlaceHolderForRibbon(node: CNode) {
    this.m_placeHolders.ribbon = node;
    this.CheckRibbonPromo();
  }

  AddPlaceHolderForButton(node: CNode) {
    this.m_placeHolders.button = node;
    this.CreateCardDeals();
  }

  AddPlaceHolderForTooltip(node: CNode) {
    this.m_placeHolders.tooltip = node;
  }

  /** Returns the node that shows this part of the offer, or null if the part can't be shown now. */
  #placeFor(part: keyof sPlaceHolders): CNode | null {
    const place = this.m_placeHolders[part];
    return place?.proxy && this.m_path && this.IsPromoActive() ? place : null;
  }

  // The ribbon, the button and the tooltip

  CheckRibbonPromo() {
    const place = this.#placeFor("ribbon");
    if (!place || this.m_ribbon) return;
    this.m_ribbon = new CAEPlayer(`${this.m_path}ribbon.xae`);
    place.AddChild(this.m_ribbon);
    this.m_ribbon.Replay();
    this.m_ribbon.FirstAEPlayer("ae_ribbon")?.NextLoopPoint();
  }

  /** Makes the button in the store, hidden until the store opens. */
  CreateCardDeals() {
    const place = this.#placeFor("button");
    if (!place || this.m_cardDeals) return;
    const button = new CardDealsButton(`${this.m_path}deals.xae`, () => {
      report(eEventEntityAction.eEEA_Tapped, UIComponentID.eID_GloomdexPO_CardDeals_button);
      this.ShowPromoPopup();
    });
    this.m_cardDeals = button;
    place.AddChild(button);
    button.SetOnDeleteHandler(this, () => {
      this.m_cardDeals = null;
    });
    const times = this.m_promo?.triggerData;
    if (times) button.InitTime(times.startDate, times.endDate);
    this.SetDealsButtonActive(false);
  }

  SetDealsButtonActive(on: boolean) {
    this.m_cardDeals?.SetActiveDeals(on);
  }

  /** Shows the offer's tooltip, if its art is there. Returns false without an offer: the store shows its own then. */
  IsShowTooltip(): boolean {
    if (!this.IsPromoActive()) return false;
    this.BuyTooltip();
    return true;
  }

  BuyTooltip() {
    const place = this.#placeFor("tooltip");
    if (!place || this.m_promoTooltip) return;
    const tooltip = new CAEPlayer(`${this.m_path}tooltip_deals.xae`);
    this.m_promoTooltip = tooltip;
    place.AddChild(tooltip);
    this.#letStoreTakeTouches(false);
    tooltip.SetOnDeleteHandler(this, () => {
      this.m_promoTooltip = null;
    });
    const leave = once(() => playOn(tooltip, () => SAFE_DELETE_NODE(tooltip)));
    const buy = tooltip.FirstButton("btn_buy_packs");
    buy?.SetOnPressHandler(this, () => {
      this.#letStoreTakeTouches(true);
      leave();
      if (!this.IsAvailableByTime()) return;
      report(eEventEntityAction.eEEA_Tapped, UIComponentID.eID_GloomdexPO_BuyPacks_button);
      this.ShowPromoPopup();
    });
    tooltip.FirstButton("btn_exit")?.SetOnPressHandler(this, () => {
      leave();
      buy?.SetEnable(false);
      this.#letStoreTakeTouches(true);
      report(eEventEntityAction.eEEA_Rejected, UIComponentID.eID_GloomdexPO_CollectMoreTooltip);
    });
  }

  #letStoreTakeTouches(isOn: boolean) {
    const { button } = this.m_placeHolders;
    if (button?.proxy) button.SetIsTouchesOn(isOn);
  }

  // Removing the ribbon, the button and the tooltip

  RemoveTooltip() {
    if (!this.m_promoTooltip) return;
    SAFE_DELETE_NODE(this.m_promoTooltip);
    this.#letStoreTakeTouches(true);
  }

  ClearTooltip() {
    this.RemoveTooltip();
    this.m_placeHolders.tooltip = null;
  }

  ClearDeals() {
    SAFE_DELETE_NODE(this.m_cardDeals);
    this.m_placeHolders.button = null;
  }

  ClearAll() {
    this.ClearTooltip();
    this.ClearDeals();
    SAFE_DELETE_NODE(this.m_ribbon);
    this.m_ribbon = null;
    this.m_placeHolders.ribbon = null;
  }
}

function report(action: number, componentId: number) {
  SendEventEntityComponentId(eEventEntityId.eEEid_GloomdexPO, action, componentId);
}
