import { engine } from "#engine";
import type { PurchaseCalls } from "#engine/client";
import type { PurchaseAction, SkuDetail } from "#servers/purchases";
import { callClient } from "../callClient";
import { EnginePopup } from "../popups/EnginePopup";
import { Level, PopupQueue } from "../popups/PopupQueue";
import type { Args, ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";
import { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { confirm, deliver, followUp, showBalances } from "./delivery";
import { Tickets } from "./Tickets";
import { type Offer, type Transaction, transactionOf } from "./transaction";

/** How a store purchase ends; confirmed when a test scripts nothing. */
export interface PurchaseScript {
  outcome?: "confirmed" | "cancelled" | "deferred" | "failed" | "blocked";
  message?: string;
  skuDetails?: SkuDetail[];
  actions?: PurchaseAction[];
  /** Seconds until the outcome. */
  delay?: number;
  /** Seconds after which a deferred purchase is approved. Without them it never is. */
  approval?: number;
}

interface Purchase {
  offer: Offer;
  kezOfferId?: string;
}

/** A deferred purchase that the store cancelled in the end. */
export interface CancelledPurchase {
  storeId: string;
  offerId: string;
  creationTimeServer: number;
}

/** A purchase that is being verified. */
export class PurchaseData extends EngineObject {
  offer: unknown = null;

  protected wasDeleted() {}
}

/** The platform store, where players pay with real money. */
export class Store {
  /** One entry for each coming purchase. */
  readonly script: PurchaseScript[] = [];
  /** Each purchase that was paid for, under its ticket. */
  readonly sales = new Map<string, Offer>();
  /** Purchases that were deferred, or paid for while no client was there. They wait to be restored. */
  readonly unclaimed: Purchase[] = [];
  /** What the player is paying for just now. */
  readonly underWay = new Set<Purchase>();
  cancelledDeferred: CancelledPurchase[] = [];
  verified: PurchaseData | null = null;
  readonly external = { isInitialized: false, isFlowActive: false, isToggleEnabled: false };

  constructor(private readonly world: World) {}

  /** Completes a purchase that was paid for: the player gets what it brings. */
  complete(offer: Offer, kezOfferId: string, ticket: string, script: PurchaseScript = {}): Transaction {
    const answer = transactionOf(offer, ticket, script);
    this.sales.set(ticket, offer);
    deliver(this.world, offer, answer, kezOfferId);
    return answer;
  }

  restoreAll() {
    for (const purchase of [...this.unclaimed]) this.claim(purchase);
  }

  /** Keeps a purchase that somebody else has to approve, and restores it after `approval` seconds. */
  defer(purchase: Purchase, approval: number) {
    this.unclaimed.push(purchase);
    this.world.later(() => this.claim(purchase), approval);
  }

  /** Whether there are purchases whose outcome the client doesn't know yet. */
  get isBusy(): boolean {
    return this.underWay.size + this.unclaimed.length > 0;
  }

  /** Takes over the purchases from before a restart, which wait to be restored. */
  takeOver(earlier: Store) {
    this.unclaimed.push(...earlier.unclaimed, ...earlier.underWay);
  }

  private claim(purchase: Purchase) {
    const place = this.unclaimed.indexOf(purchase);
    if (place < 0) return;
    this.unclaimed.splice(place, 1);
    const { offer, kezOfferId = "" } = purchase;
    this.restore(offer, kezOfferId, this.complete(offer, kezOfferId, this.world.get(Tickets).next()));
  }

  /** Reports a paid purchase as a restored one, since nobody was there for its outcome. */
  restore(offer: Offer, kezOfferId: string, answer: Transaction) {
    const { transactionTicket } = answer.result.transactionInfo;
    const additionalData = { transactionTicket, isKezInboxOffer: kezOfferId !== "" };
    this.verified = Object.assign(new PurchaseData(this.world), { offer: { ...offer, kezOfferId, additionalData } });
    callClient(this.world, "FeaturesMMTools", "ReceivedPurchaseRestoreOfferData", JSON.stringify(this.verified.offer));
    this.world.root.raise(engine.EVENT_PURCHASE_RESTORED);
    this.verified = null;
    showBalances(this.world, offer, answer);
    followUp(this.world, offer, answer);
  }
}

/** One purchase in the store. It ends with one outcome, which its client object gets. */
export class PurchaseHandler extends EngineNode {
  declare readonly client: ClientObjects<PurchaseCalls>;
  /** Whether the client itself shows what was bought. */
  isSilent = false;
  offer: Offer | null = null;
  coins = 0;
  ticket = "";
  private isBusy = false;

  start(offerText: string, kezOfferId = "") {
    if (this.isBusy || this.isDying) return;
    this.isBusy = true;
    const offer: Offer = JSON.parse(offerText);
    const purchase: Purchase = { offer, kezOfferId };
    this.offer = offer;
    this.ticket = "";
    const store = this.world.get(Store);
    const script = store.script.shift() ?? {};
    const ticket = this.world.get(Tickets).next();
    this.world.later(() => {
      if (script.outcome === "blocked") return this.end("__onPurchasesIsBlockHandler");
      this.ticket = ticket;
      this.call("__onKezTransactionTicketReceived");
      if (!script.outcome || script.outcome === "confirmed") store.underWay.add(purchase);
      this.world.later(() => {
        store.underWay.delete(purchase);
        this.finish(purchase, script);
      }, script.delay);
    });
  }

  /** Reports that the player has pressed the button of the confirmation. */
  clickConfirm() {
    this.call("__onConfirmClickedHandler");
  }

  private finish(purchase: Purchase, script: PurchaseScript) {
    const { outcome = "confirmed", message = "The store refused the purchase", approval } = script;
    if (outcome === "deferred") {
      if (approval !== undefined) this.world.get(Store).defer(purchase, approval);
      this.end("__onPurchaseDeferredHandler");
    } else if (outcome === "confirmed") this.confirm(purchase, script);
    else {
      if (outcome === "cancelled") this.end("__onPurchaseCancelledHandler");
      else this.end("__onPurchaseFailedHandler", message);
      this.showError();
    }
  }

  private confirm({ offer, kezOfferId = "" }: Purchase, script: PurchaseScript) {
    const store = this.world.get(Store);
    const answer = store.complete(offer, kezOfferId, this.ticket, script);
    if (this.isDeleted) return store.restore(offer, kezOfferId, answer);

    this.end("__onPurchaseConfirmedHandler", JSON.stringify(answer));
    if (!this.isSilent && !confirm(this.world, offer, answer)) followUp(this.world, offer, answer);
  }

  private end<Report extends keyof PurchaseCalls>(report: Report, ...args: Args<PurchaseCalls[Report]>) {
    this.isBusy = false;
    this.call(report, ...args);
  }

  /** Opens a popup that says that nothing was bought. */
  private showError() {
    const popup = new EnginePopup(this.world);
    popup.name = "PurchaseError";
    popup.onDelete.add(null, () => {
      this.call("__onPopupClosedHandler");
      this.world.root.raise(engine.EVENT_PURCHASE_ERROR_POPUP_CLOSED);
    });
    this.world.get(PopupQueue).add(popup, { level: Level.extraHigh });
  }
}
