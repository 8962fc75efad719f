import type { PurchaseAdditional, PurchaseAdditionalAssets } from "#Common/Purchases/PurchaseAdditional";
import { PurchaseManager } from "#Common/Purchases/PurchaseManager";
import type { PurchaseEnd } from "#Common/Purchases/purchaseEnd";
import { skuDetailsOf } from "#Common/Purchases/rewardRecords";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { PurchaseConfirmationManager } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import type { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";

/**
 * One purchase in the store. It confirms what was bought also when the player has closed the screen before the outcome,
 * or the page was loaded again meanwhile.
 */
export class DenomPurchase extends PurchaseManager {
  /** True while somebody has yet to approve the purchase. It counts as being paid for until then. */
  isDeferred = false;

  constructor(
    readonly option: KezOption,
    /** The type of the option's page, or the id of the page when the player has chosen something better. */
    readonly pageKey: number,
    /** The id of the personal offer to which the option belongs; empty without an offer. */
    readonly offerId: string,
  ) {
    super();
  }

  /** Starts the purchase. `onEnd` gets no outcome when the store can't sell in the option's currency. */
  start(additional: PurchaseAdditional, onEnd: (end?: PurchaseEnd) => void) {
    const finish = (end?: PurchaseEnd) => {
      this.isDeferred = end?.outcome === "deferred";
      RunFunc(this, () => (this.isDeferred ? this.clear() : this.Delete()), 0);
      onEnd(end);
    };
    const handler = this.create(this.pageKey, this.option.json, additional);
    if (!handler) return finish();
    handler.onPurchaseEnd.AddEventListener(this, finish);
    handler.purchase();
  }

  /** Shows what was bought; in a currency without a popup, credits it. `response` is the servers' answer. */
  confirm(response: string, assets?: PurchaseAdditionalAssets) {
    const { json } = this.option;
    const skuDetails = skuDetailsOf(readJson(response, () => "Cashier: Cannot parse bundles detals"));
    const confirmation = PurchaseConfirmationManager.Get();
    if (confirmation.ShowPurchaseConfirmationPopup(json, skuDetails, assets)) return;
    confirmation.skipConfirmation(json, skuDetails);
    PurchaseConfirmationManager.runAfterPurchaseFlowInternal(JSON.stringify(json), JSON.stringify(skuDetails));
  }
}
