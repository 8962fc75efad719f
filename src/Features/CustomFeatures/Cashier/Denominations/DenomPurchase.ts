import type { PurchaseAdditional, PurchaseAdditionalAssets } from "#Common/Purchases/PurchaseAdditional";
import { PurchaseManager } from "#Common/Purchases/PurchaseManager";
import type { PurchaseEnd } from "#Common/Purchases/purchaseEnd";
import { skuDetailsOf } from "#Common/Purchases/rewardRecords";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { PurchaseConfirmationManager } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import type { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";

/**
 * One purchase in the store. The player may close the screen before the outcome is there: what he has bought is confirmed
 * all the same, also when the page was loaded again meanwhile.
 */
export class DenomPurchase extends PurchaseManager {
  /** Somebody has yet to approve it. Until then it still counts as being paid for. */
  isDeferred = false;

  constructor(
    readonly option: KezOption,
    /** The type of the option's page, or the id of a personal offer's page. */
    readonly pageKey: number,
    /** Of the personal offer that the option belongs to; empty for the others. */
    readonly offerId: string,
  ) {
    super();
  }

  /** `onEnd` gets nothing when nothing can be bought in the option's currency. */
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

  /** Shows the player what he has bought; `response` is the servers' answer. */
  confirm(response: string, assets?: PurchaseAdditionalAssets) {
    const { json } = this.option;
    const skuDetails = skuDetailsOf(readJson(response, () => "Cashier: Cannot parse bundles detals"));
    const confirmation = PurchaseConfirmationManager.Get();
    if (confirmation.ShowPurchaseConfirmationPopup(json, skuDetails, assets)) return;
    confirmation.skipConfirmation(json, skuDetails);
    PurchaseConfirmationManager.runAfterPurchaseFlowInternal(JSON.stringify(json), JSON.stringify(skuDetails));
  }
}
