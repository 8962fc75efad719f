/*
 * Requests a payment page and turns the result code of the answer into success or failure of the
 * loader. The configuration picks the request from a map, so the same number is read either as a
 * page id or as a page type.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { LoaderBase } from "#Features/Common/Resman/LoaderBase";
import { KezManager, type PageCallback } from "#KEZ/KezManager";
import { PaymentPageLoadConfiguration } from "#KEZ/PaymentPageLoadConfiguration";

export { PaymentPageLoadConfiguration };

const { PaymentPageId, PaymentPageType } = PaymentPageLoadConfiguration;

/** Loads one payment page, by its id or by its type. */
export class PaymentPageLoader extends LoaderBase {
  /**
   * The arrow functions call through `KezManager`, so its methods keep their `this`, which bare
   * references would lose.
   */
  _loadMap = new Map<number, (id: number, owner: CNode, callback: PageCallback) => void>([
    [PaymentPageId, (...args) => KezManager.LoadPageForID(...args)],
    [PaymentPageType, (...args) => KezManager.LoadPageForTypeID(...args)],
  ]);

  constructor(
    owner: CNode,
    readonly _paymentPage: number,
    readonly _configuration: number = PaymentPageId,
  ) {
    super(owner);
  }

  override download() {
    super.download();
    this._loadMap.get(this._configuration)?.(this._paymentPage, this.owner, (page, resultCode, errorMessage) => {
      // Each code other than Success counts as a failure.
      if (resultCode === engine.eKezPaymentPageResult.Success) this.onSuccess(page);
      else this.onFail(errorMessage);
    });
  }
}
