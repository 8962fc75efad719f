import { CProxy } from "#CorvelFramework/CProxy";
import { wrapOnly } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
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

  /** The failure's own message would quote the text, and with it the purchase's ticket. */
  GetOfferData(): PurchasedOffer | undefined {
    const text = engine.JsPurchaseData_GetOfferData(this.proxy.Get()!);
    return readJson(text, () => "Error parsing in CPurchaseData.GetOfferData: SyntaxError") ?? undefined;
  }
}
