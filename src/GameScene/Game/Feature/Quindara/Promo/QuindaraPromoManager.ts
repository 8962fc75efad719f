import { CCommon } from "#Common/CGameCommon";
import { CPurschaseHandler } from "#Common/Purchases/CPurschaseHandler";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { recordsIn } from "#CorvelFramework/Utils/records";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { DataPromo, type QuindaraOfferRequest } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraOfferRequest";
import type { QuindaraOfferRecord } from "#servers/albums";

/** The first column with packs for money in the card market. The columns before it have packs for coins. */
export const FIRST_MONEY_PACK = 5;

/** Seconds after which a purchase fails on a system that has no store. */
const EMULATED_TIME = 10;

/** Knows the card packs that the player may buy for money, and buys them for the card market. */
export class QuindaraPromoManager extends CNode {
  m_data: DataPromo | null = null;
  /** The purchase that was started last. */
  m_purchaseHandler: CPurschaseHandler | null = null;
  m_afterResponseHandler: (() => void) | null = null;
  readonly m_emulated = engine.OS === engine.OS_MAC;
  readonly m_event_error = new JEvent(this);
  readonly m_event_successful = new JEvent(this);

  // The offer

  IsPromoActive(): boolean {
    return Boolean(this.m_data?.offers?.length) && this.IsAvailableByTime();
  }

  IsAvailableByTime(): boolean {
    const times = this.m_data?.validDate;
    const now = CCommon.Get().GetServerTime();
    return Boolean(times && times.startDate < now && now <= times.endDate);
  }

  /** `handler` is called whenever the offer has been replaced or forgotten. */
  SetHandler(handler: (() => void) | null) {
    this.m_afterResponseHandler = handler;
  }

  /** Forgets the offer. A new one comes when somebody sends a `QuindaraOfferRequest`. */
  SendRequest() {
    this.#keep(null);
  }

  ParseRequestResponse(request: QuindaraOfferRequest) {
    const response: { result: QuindaraOfferRecord } | null = request.GetResponse();
    if (!response || !request.ValidateResponse(response)) return this.#keep(null);
    const { triggerId, assets, startDate, endDate, offers } = response.result;
    this.#keep(new DataPromo(triggerId, assets, startDate, endDate, recordsIn(offers)));
  }

  #keep(data: DataPromo | null) {
    this.m_data = data;
    this.m_afterResponseHandler?.();
  }

  // The purchase

  /** `packId` is a column of the card market. `m_event_successful` or `m_event_error` reports how the purchase ends. */
  StartPurchasePack(packId: number) {
    SAFE_DELETE_NODE(this.m_purchaseHandler);
    const purchase = new CPurschaseHandler();
    this.m_purchaseHandler = purchase;
    if (this.m_emulated) purchase.SetEmulated(true, { fail: true, delay: EMULATED_TIME });
    this.AddChild(purchase);

    const end = (message: string, event: JEvent) => () => {
      engine.LOG(`QDPO purchase ${message}.`);
      event.RunEvent();
    };
    const { m_event_error: error, m_event_successful: success } = this;
    const fail = end("failed", error);
    purchase.SetPurchaseFailedHandler(this, fail);
    purchase.SetPurchaseCancelledHandler(this, end("cancelled", error));
    purchase.SetPurchaseDeferredHandler(this, end("cancelled", error));
    purchase.SetPurchasesIsBlockHandler(this, end("is block", error));
    purchase.SetConfirmClickedHandler(this, end("confirm clicked", success));
    purchase.SetPurchaseConfirmedHandler(this, end("confirmed", success));

    const packType = packId - FIRST_MONEY_PACK + 1;
    const offer = this.m_data?.offers?.find(({ data }) => data?.elements?.[0]?.data.packType === packType);
    if (offer) purchase.StartBuyItem(offer, 0, null, this.m_data!.triggerId);
    else fail();
  }
}
