import { engine } from "#engine";
import type { PurchaseAction, SkuDetail } from "#servers/purchases";
import { callClient } from "../callClient";
import { PlayerAccount } from "../player/PlayerAccount";
import { EnginePopup } from "../popups/EnginePopup";
import { Level, PopupQueue } from "../popups/PopupQueue";
import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import { confirm, deliver, followUp, showBalances } from "./delivery";
import { Tickets } from "./Tickets";
import { type Item, type Offer, transactionOf } from "./transaction";

export const CurrencyState = { initializing: 0, active: 1, disabled: 2 } as const;
/** The occasions on which the feature of a currency gets a command. */
export const Occasion = { balanceUpdate: 0, openGameShop: 1 } as const;

export const GEMS = 10000;
export const FREE = 10001;
/** The SKU of the coins that machines are played with: an item like others, and no currency to pay in. */
export const COINS = 1600001;
/** The ids of the currencies that are items as well, by their SKUs. */
const CURRENCY_OF_SKU: Record<number, number> = { 1600067: GEMS, 1600134: 10002 };

interface Account {
  /** The balance on the servers, and the one that the client got last. */
  server: number;
  known: number;
  cap: number;
}

/** The client feature that serves a currency. */
interface CurrencyFeature {
  receiver: string;
  /** The commands of the receiver's protocol by occasion. */
  commands: Map<number, number>;
}

export interface Payment {
  offerText: string;
  showsPopup: boolean;
  reportsRestored: boolean;
  /** The id of the personal offer that is bought, if there is one. */
  kezOfferId?: string;
}

/** What becomes of a payment. Without a script of the test, it goes through. */
export interface PaymentScript {
  outcome?: "paid" | "refused" | "delayed";
  skuDetails?: SkuDetail[];
  actions?: PurchaseAction[];
  /** Seconds until the servers answer. */
  delay?: number;
}

/** The in-game currencies: what the player has of each, and the payments made with them. */
export class Currencies extends EngineNode {
  state: number = CurrencyState.active;
  isSpinnerShown = false;
  sku: unknown = 1600067;
  /** The offer of a payment that was held up, and goes through just now. */
  restored: Offer | null = null;
  readonly features = new Map<number, CurrencyFeature>();
  /** One entry for each coming payment. */
  readonly script: PaymentScript[] = [];

  readonly onPurchaseStarted = this.handlers<[offerText: string]>();
  readonly onPurchaseCompleted = this.handlers<[answer: string]>();
  readonly onPaymentStarted = this.handlers<[offerText: string]>();
  /** By currency; the handlers under -1 are called for payments in any currency. */
  readonly paymentHandlers = this.handlersBy<number, [answer: string]>();

  private readonly accounts = new Map<number, Account>();
  private delayed: Payment[] = [];
  private readonly underWay = new Set<Payment>();

  /** Makes the currencies ready, and raises the event that says so. */
  initialize() {
    this.state = CurrencyState.active;
    this.world.root.raise(engine.EVENT_SECOND_CURRENCY_INITIALIZED);
  }

  account(id: number): Account {
    const account = this.accounts.get(id) ?? { server: 0, known: 0, cap: Number.MAX_SAFE_INTEGER };
    this.accounts.set(id, account);
    return account;
  }

  /** Sets how much the player has, for the servers and the client alike. */
  setBalance(id: number, amount: number) {
    Object.assign(this.account(id), { server: amount, known: amount });
  }

  /** Reports a balance of the servers to the client. */
  refresh(currencyId: number, owner: EngineObject | null, tell: (text: string) => void) {
    const id = currencyId < 0 ? GEMS : currencyId;
    this.world.later(() => {
      const account = this.account(id);
      account.known = account.server;
      if (!owner?.isDeleted) tell(JSON.stringify({ currencyId: id, balance: account.known }));
    });
  }

  /** Pays once, whatever becomes of the client that asked for it. */
  pay(payment: Payment) {
    const script = this.script.shift() ?? {};
    this.underWay.add(payment);
    this.world.later(() => {
      this.onPurchaseStarted.run(payment.offerText);
      this.onPaymentStarted.run(payment.offerText);
      this.tellHandlers("CurrencyPurchaseHasStarted", payment);
      this.world.later(() => {
        this.underWay.delete(payment);
        this.settle(payment, script);
      }, script.delay);
    });
  }

  /** Whether there are payments that have yet to go through. */
  get isBusy(): boolean {
    return this.underWay.size + this.delayed.length > 0;
  }

  /** Takes over the accounts and payments from before a restart; the payments wait for `completeDelayed`. */
  takeOver(earlier: Currencies) {
    for (const [id, { server }] of earlier.accounts) this.setBalance(id, server);
    this.delayed = [...earlier.delayed, ...earlier.underWay];
  }

  /** Lets the payments that were held up go through. */
  completeDelayed() {
    for (const payment of this.delayed.splice(0)) this.world.later(() => this.restore(payment));
  }

  /** Adds an item to what the player has on the servers, if it is coins or a currency. */
  receive({ skuId, data }: Item) {
    const amount = data?.amount ?? 0;
    if (skuId === COINS) this.world.get(PlayerAccount).receiveCoins(amount);
    const id = CURRENCY_OF_SKU[skuId];
    if (id === undefined) return;
    const account = this.account(id);
    account.server = Math.max(account.server, Math.min(account.cap, account.server + amount));
    this.command(id, Occasion.balanceUpdate);
  }

  /** Reports to the client how much the player has now, since no screen shows the item. */
  show({ skuId }: Item) {
    const id = CURRENCY_OF_SKU[skuId];
    if (id !== undefined) this.refresh(id, null, () => this.command(id, Occasion.balanceUpdate));
  }

  private restore(payment: Payment) {
    this.restored = JSON.parse(payment.offerText);
    this.settle(payment);
    this.restored = null;
  }

  private settle(payment: Payment, { outcome = "paid", ...details }: PaymentScript = {}) {
    const offer: Offer = JSON.parse(payment.offerText);
    const { currencyId = GEMS, cost = 0 } = offer;
    const price = currencyId === FREE ? 0 : cost;
    if (outcome === "delayed") {
      this.delayed.push(payment);
      this.report(payment, currencyId, { delayedCallback: true });
      return;
    }
    const account = this.account(currencyId);
    const isTooDear = account.server < price;
    if (outcome === "refused" || isTooDear) return this.refuse(payment, currencyId, isTooDear);

    account.server -= price;
    const answer = transactionOf(offer, this.world.get(Tickets).next(), details);
    if (price) this.command(currencyId, Occasion.balanceUpdate);
    deliver(this.world, offer, answer, payment.kezOfferId);
    this.tellHandlers("CurrencyPurchaseHasCompleted", payment);
    // The screen that paid doesn't wait for a payment that was held up.
    const isHeard = this.report(payment, currencyId, answer) && !this.restored;
    this.onPurchaseCompleted.run(JSON.stringify(answer));
    // Without a popup, the screen confirms the payment itself, unless it has been deleted meanwhile.
    if (isHeard && !payment.showsPopup) return;
    const isWanted = callClient(this.world, "FeaturesMMTools", "ShowCurrencyPurchaseConfirmation", payment.offerText);
    const isShown = isWanted && confirm(this.world, offer, answer);
    if (isShown) return;
    followUp(this.world, offer, answer);
    if (!isHeard) showBalances(this.world, offer, answer);
  }

  private refuse(payment: Payment, currencyId: number, isTooDear: boolean) {
    this.tellHandlers("CurrencyPurchaseHasFailed", payment);
    this.report(payment, currencyId, { error: { code: 1, message: "The payment was refused" } });
    if (isTooDear) this.command(currencyId, Occasion.openGameShop);
    else if (callClient(this.world, "FeaturesMMTools", "ShowCurrencyPurchaseFailPopup", payment.offerText)) {
      this.world.get(PopupQueue).add(new EnginePopup(this.world), { level: Level.extraHigh });
    }
  }

  /** Reports a payment, a restored one only if `reportsRestored`; returns whether a handler of its currency got it. */
  private report({ reportsRestored }: Payment, currencyId: number, answer: object): boolean {
    if (this.restored && !reportsRestored) return false;
    const text = JSON.stringify(answer);
    const isHeard = !this.paymentHandlers(currencyId).isEmpty;
    this.paymentHandlers(currencyId).run(text);
    this.paymentHandlers(-1).run(text);
    return isHeard;
  }

  private tellHandlers(operation: `CurrencyPurchaseHas${"Started" | "Completed" | "Failed"}`, payment: Payment) {
    callClient(this.world, "FeaturesMMTools", operation, payment.offerText, this.restored !== null);
  }

  /** Sends the feature that serves a currency the command for this occasion, if the feature has named one. */
  command(currencyId: number, occasion: number) {
    const feature = this.features.get(currencyId);
    const command = feature?.commands.get(occasion);
    if (!feature || command === undefined) return;
    const message = JSON.stringify({ command, payload: {} });
    callClient(this.world, "FeatureMessageManager", "SendMessage", feature.receiver, message, "");
  }
}
