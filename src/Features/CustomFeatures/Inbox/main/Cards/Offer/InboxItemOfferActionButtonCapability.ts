import { OfferService } from "#Common/OfferService/OfferService";
import { CPurschaseHandler } from "#Common/Purchases/CPurschaseHandler";
import type { PurchaseEnd } from "#Common/Purchases/purchaseEnd";
import { skuDetailsOf } from "#Common/Purchases/rewardRecords";
import { eEventEntityAction, eEventEntityId, SendEventEntity } from "#Common/Requests/ReportEvents";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { InboxItemType } from "#Common/SkuDelegates/inboxTypes";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { showLooks } from "#Features/CustomFeatures/Inbox/main/Cards/buttonLooks";
import { CardFlow } from "#Features/CustomFeatures/Inbox/main/Cards/CardFlow";
import { InboxItemActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemActionButtonCapability";
import { InboxItemRemovingCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemRemovingCapability";
import { fitToWidth } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/fitToWidth";
import type { JEnvelopeOffer } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelopeOffer";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

/** Shows the price of a personal offer and sells it. */
export class InboxItemOfferActionButtonCapability extends InboxItemActionButtonCapability {
  /** Raised when a purchase is made, or waits for approval: the inbox closes then. */
  readonly OnItemSucessfullyProcessed = new Event();
  m_buyPlayer: CAEPlayer | null = null;
  /** The latest purchase. */
  m_purchaseHandler: CPurschaseHandler | null = null;
  /** Whether the latest purchase has raised `OnItemSucessfullyProcessed`. */
  m_processed = false;
  private readonly flow = new CardFlow(this.item);

  override get envelope(): JEnvelopeOffer {
    return this.item.envelope as JEnvelopeOffer;
  }

  /** Removes the card when the servers withdraw the offer while the inbox is open. */
  override LazyInit(): boolean {
    this.envelope.SetOnDeleteHandler(this.item.View!, () => {
      if (!this.envelope.isLocked) this.leave();
    });
    return true;
  }

  override Init(): boolean {
    if (!this.resource) return false;
    const details = { offer: this.envelope.data, name: "btn_buy" };
    const button = this.resource.FirstButton("btn_buy");
    if (!button) {
      InboxTracking.SendError("OFFER_ACTION_BUTTON_CAND_FIND_BUTTON", details);
      return false;
    }
    this.m_buyPlayer = this.resource.FirstAEPlayer("ae_buy");
    if (!this.m_buyPlayer) {
      InboxTracking.SendError("OFFER_ACTION_BUTTON_CAND_FIND_BUY_PLAYER", details);
      return false;
    }
    button.SetActive(true);
    button.EnableScrollingThroughButton(true);
    showLooks(button, this, this.m_buyPlayer);
    this.showPrice(this.m_buyPlayer);
    button.SetOnPressHandler(this.item.View!, () => this.OnClick());
    return true;
  }

  override Delete() {
    super.Delete();
    this.OnItemSucessfullyProcessed.Clean();
  }

  override OnNormal(player = this.m_buyPlayer) {
    super.OnNormal(player);
  }

  override OnHover(player = this.m_buyPlayer) {
    super.OnHover(player);
  }

  override OnPressed(player = this.m_buyPlayer) {
    super.OnPressed(player);
  }

  /** Does the same as a press of the button, for other screens that show the offer. */
  DoBuy() {
    this.OnClick();
  }

  OnClick() {
    this.OnAction.Invoke();
    const { offerId, page } = this.envelope.data;
    const option = this.envelope.option?.origin;
    if (!page || !option) return;
    SAFE_DELETE_NODE(this.m_purchaseHandler);
    const purchase = new CPurschaseHandler();
    this.m_purchaseHandler = purchase;
    this.item.View!.AddChild(purchase);
    this.listenTo(purchase);

    Object.assign(option, { pageId: page.pageId });
    this.m_processed = false;
    // Locks first: the purchase may end, and unlock, during `StartBuyKezItem`.
    this.Lock();
    const { InboxOffer } = engine.eKezActiveOfferTypeId;
    purchase.StartBuyKezItem(page.pageTypeId, option, false, InboxOffer, offerId);
    const { eEEA_Accepted } = eEventEntityAction;
    const trigger = engine.ePromoTrigger.ePT_inbox_offer;
    InboxTracking.sendEventEntity(eEventEntityId.eEEId_offer, eEEA_Accepted, trigger, "", this.envelope.data, offerId);
    this.track("transactionInitialized", { isKezInboxOffer: true });
  }

  private listenTo(purchase: CPurschaseHandler) {
    const view = this.item.View!;
    purchase.onPurchaseEnd.AddEventListener(view, ({ outcome, answer }: PurchaseEnd) => {
      try {
        if (outcome === "confirmed") this.OnConfirmed(answer);
        if (outcome === "cancelled") this.OnCancelled();
        if (outcome === "deferred") this.OnDeferred();
        if (outcome === "failed") this.OnFailed();
      } finally {
        this.Unlock();
      }
    });
    purchase.SetKezTransactionTicketReceived(view, () => this.OnKezTicketReceived());
    purchase.SetConfirmClickedHandler(view, () => this.OnConfirmClicked());
  }

  Lock() {
    this.flow.lock();
  }

  Unlock() {
    this.flow.unlock();
    if (!this.envelope.proxy) this.leave();
  }

  private leave() {
    this.item.getCapability(InboxItemRemovingCapability)?.OnRemove.Invoke(this.item);
  }

  // What the purchase reports

  /** Reports the purchase and closes the inbox, also when a delegate fails: the player has paid. */
  OnConfirmed(response: string) {
    this.tellDelegates(response);
    this.track("purchased");
    SendEventEntity(eEventEntityId.eEEid_InboxOfferPurchase, eEventEntityAction.eEEA_Displayed, {
      envId: this.envelope.GetId(),
    });
    this.Process();
  }

  OnCancelled() {
    this.track("canceled");
  }

  /** Closes the inbox: somebody has to approve the purchase first. */
  OnDeferred() {
    this.Process();
  }

  OnFailed() {
    this.track("transactionFailed");
  }

  OnKezTicketReceived() {
    this.track("transactionStarted");
  }

  OnConfirmClicked() {
    this.Process();
  }

  /** Closes the inbox, once for each purchase, and removes an offer that can't be bought again. */
  Process() {
    if (this.m_processed) return;
    this.m_processed = true;
    this.OnItemSucessfullyProcessed.Invoke();
    if (this.envelope.isClaimed) this.leave();
  }

  /** Hands each item of the answer to its delegate; an item may come more than once. */
  private tellDelegates(response: string) {
    const open = [...skuDetailsOf(readJson(response))];
    for (const skuId of this.envelope.GetSKUList()) {
      const detail = open.find((each) => each?.skuId === skuId);
      if (!detail) continue;
      open.splice(open.indexOf(detail), 1);
      const delegate = InboxSkuDelegatesRegistry.Get().GetDelegate(skuId);
      attempt("Inbox", () => {
        if (delegate?.Supports(InboxItemType.OFFER)) delegate.OnBuyResponse(this.envelope.GetSKUData(skuId), detail);
      });
    }
  }

  private track(state_detail: string, more: object = {}) {
    const transactionTicket = this.m_purchaseHandler!.GetTransactionTicket();
    OfferService.Get().tracking.purchase(this.envelope.GetId(), { state_detail, transactionTicket, ...more });
  }

  /** Shows the price, and crosses out the one before a discount, by a line as long as its text. */
  private showPrice(player: CAEPlayer) {
    const label = player.FirstNumLabel("num_price");
    if (!label) return;
    const { cost = 0, oldCost = cost } = this.envelope;
    const [price, oldPrice] = [cost, oldCost].map((value) => `$${value.toFixed(2)}`);
    label.SetText(oldPrice!);
    if (price === oldPrice) return;
    fitToWidth(player.FirstLayer("width"), label.GetWidth());
    player.FirstNumLabel("num_price_cut")?.SetText(price!);
    player.FirstAEPlayer("ae_price")?.NextLoopPoint();
  }
}
