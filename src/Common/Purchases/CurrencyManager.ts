import { CNode } from "#CorvelFramework/CNode";
import { handleOf, handleOrNull } from "#CorvelFramework/Utils/handles";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

/** The in-game currencies: balances, payments, and the features that serve them. The engine owns them all. */
export class CurrencyManager extends CNode {
  static IsAvalialble(): boolean {
    return engine.JsCurrencyManagerIsAvaliable();
  }

  static GetState(): number {
    return engine.JsCurrencyManagerGetState();
  }

  /** The balance of gems. */
  static GetBalance(): number {
    return engine.JsCurrencyManagerGetBalance();
  }

  static GetBalanceWithId(id: number): number {
    return engine.JsCurrencyManagerGetBalanceWithId(id);
  }

  /** Returns a record whose `max` is the highest balance that the player may have, or the JSON text of the record. */
  static GetCapWithId(id: number): unknown {
    return engine.JsCurrencyManagerGetCapWithId(id);
  }

  static GetSKU(): any {
    return engine.JsCurrencyManagerGetSKU();
  }

  static SetOnPurchaseStartedHandler(node: CNode, callback: (value: any) => void, disposable = false) {
    engine.JsCurrencyManagerSetOnPurchaseStartedHandler(handleOf(node), callback, disposable);
  }

  static SetOnPurchaseCompletedHandler(node: CNode, callback: (result: any) => void, disposable = false) {
    engine.JsCurrencyManagerSetOnPurchaseCompletedHandler(handleOf(node), reading(callback), disposable);
  }

  /** Pays one option, given as JSON text, in its in-game currency. Handlers of completed payments get refusals, too. */
  static DoPayment(
    optionInfo: string,
    transactionSourceTypeId = 0,
    showSuccessPopup = false,
    callCurrencyCallbackOnRestore = true,
    kezOfferId = "",
  ) {
    engine.JsCurrencyManagerDoPayment(
      optionInfo,
      transactionSourceTypeId,
      showSuccessPopup,
      callCurrencyCallbackOnRestore,
      kezOfferId,
    );
  }

  static SetOnPaymentStartedHandler(node: CNode, callback: (value: any) => void, disposable = false) {
    engine.JsCurrencyManagerSetOnPaymentStartedHandler(handleOf(node), callback, disposable);
  }

  /** Calls back after payments in the currency; -1 stands for all currencies. */
  static SetOnPaymentCompletedHandler(
    node: CNode,
    callback: (answer: any) => void,
    disposable = false,
    currencyId = -1,
  ) {
    engine.JsCurrencyManagerSetOnPaymentCompletedHandler(handleOf(node), reading(callback), disposable, currencyId);
  }

  /** Refreshes a balance from the server; -1 leaves the currency to the engine. */
  static DoBalanceUpdate(callback: (result: any) => void, owner?: CNode | null, currencyId = -1) {
    engine.JsCurrencyManagerDoBalanceUpdate(reading(callback), handleOrNull(owner), currencyId);
  }

  static ShowSpinnerOnAction(status: boolean) {
    engine.JsCurrencyManagerShowSpinnerOnAction(status);
  }

  /** Tells the engine which feature serves a currency, and which command to send it on which occasion. */
  static AddFeatureItem(
    currencyID: number,
    featurePostfix: string,
    featureName: string,
    locationMap: ReadonlyMap<number, number>,
  ) {
    const pairs = JSON.stringify([...locationMap]);
    engine.JsCurrencyManagerAddFeatureItem(currencyID, featurePostfix, featureName, pairs);
  }
}

/** Calls back with null when the answer can't be read, so that nobody waits for ever. */
function reading(callback: (answer: any) => void): (text: string) => void {
  return (text) => callback(readJson(text));
}
