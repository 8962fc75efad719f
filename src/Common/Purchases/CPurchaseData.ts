import { CProxy } from "#CorvelFramework/CProxy";
import { wrapOnly } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

/** What callers read of the offer behind a purchase. */
export interface PurchasedOffer {
  kezOfferId: string;
  additionalData: { isKezInboxOffer: boolean; transactionTicket: string };
}

/** A purchase that the engine is verifying or restoring. */
export class CPurchaseData {
  readonly proxy: CProxy;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrapOnly("CPurchaseData");
    this.proxy = arg;
  }

  GetOfferData(): PurchasedOffer | undefined {
    const text = engine.JsPurchaseData_GetOfferData(this.proxy.Get()!);
    return (
      readJson(text, (failure) => `Error parsing in CPurchaseData.GetOfferData: ${failureText(failure)}`) ?? undefined
    );
  }
}
