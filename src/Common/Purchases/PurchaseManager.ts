import {
  CURRENCY_ID_COINS,
  CURRENCY_ID_CRYSTALS,
  CURRENCY_ID_FREE,
  CURRENCY_ID_FREE_AD_CURRENCY,
  CURRENCY_ID_ZYPHOR,
} from "#Common/Purchases/CurrencyIds";
import { PurchaseAdditional } from "#Common/Purchases/PurchaseAdditional";
import type { PurchaseHandlerBase, PurchaseOption } from "#Common/Purchases/PurchaseHandlerBase";
import { PurchaseHandlerCoins } from "#Common/Purchases/PurchaseHandlerCoins";
import { PurchaseHandlerCurrency } from "#Common/Purchases/PurchaseHandlerCurrency";
import { CNode } from "#CorvelFramework/CNode";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";

/**
 * Buys options of payment pages for a screen. It holds one purchase at a time and must live until the outcome is there:
 * a purchase that is deleted reports nothing more.
 */
export class PurchaseManager extends CNode {
  /** Makes the handler of a purchase, by the id of its currency. */
  readonly handlers = new Map<number, () => PurchaseHandlerBase>([
    [CURRENCY_ID_COINS, () => new PurchaseHandlerCoins()],
    [CURRENCY_ID_CRYSTALS, () => new PurchaseHandlerCurrency()],
    [CURRENCY_ID_FREE, () => new PurchaseHandlerCurrency()],
    [CURRENCY_ID_ZYPHOR, () => new PurchaseHandlerCurrency()],
    [CURRENCY_ID_FREE_AD_CURRENCY, () => new PurchaseHandlerCurrency()],
  ]);
  handler: PurchaseHandlerBase | null = null;

  /** Replaces `handler` by one for a new purchase. Returns null for a currency that isn't in `handlers`. */
  create(pageId: number, option: PurchaseOption, additional?: PurchaseAdditional | null): PurchaseHandlerBase | null {
    const make = this.handlers.get(option.currencyId);
    if (!make) {
      engine.LOG(`PurchaseManager -> currency id: ${option.currencyId} don't support`);
      return null;
    }
    this.clear();
    const handler = make();
    handler.init(pageId, option, additional ?? new PurchaseAdditional());
    handler.SetOnDeleteHandler(this, () => {
      if (this.handler === handler) this.handler = null;
    });
    this.AddChild(handler);
    this.handler = handler;
    return handler;
  }

  clear() {
    SAFE_DELETE_NODE(this.handler);
    this.handler = null;
  }
}
