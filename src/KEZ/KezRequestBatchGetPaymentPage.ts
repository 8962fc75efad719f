/*
 * Fetches several payment pages with one request and hands them to a callback. The constructor
 * puts the ids into the address, and `ParseResponse` later decides whether the answer counts. The
 * callback runs only for a non-empty list of pages that comes with status 200. In the other cases
 * `ParseResponse` returns false and leaves the callback alone.
 */
import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { CRequest } from "#Common/Requests/CRequest";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import { withoutGaps } from "#CorvelFramework/Utils/readJson";
import { KezManager } from "#KEZ/KezManager";
import { PaymentPageLoadConfiguration } from "#KEZ/PaymentPageLoadConfiguration";
import type { PaymentPageRecord, PaymentPagesAnswer } from "#servers/paymentPages";

/** The HTTP statuses of the payment-page service. */
export const PaymentPageStatusCode = Object.freeze({ Success: 200, NotFound: 204, CouldNotResolve: 400 });

/** Asks for several payment pages at once. Without the address of the service, fails as if the connection was lost. */
export class KezRequestBatchGetPaymentPage extends CRequest {
  /**
   * The ids joined by commas, kept for the error reports as well as for the address.
   */
  readonly #ids: string;

  /** `configuration` says whether `pageIds` are the ids of pages or of page types. */
  constructor(
    pageIds: readonly number[],
    readonly configuration: number,
    readonly callback: (pages: PaymentPageRecord[]) => void,
  ) {
    super();
    this.#ids = pageIds.join(",");
    this.SetName(this.constructor.name);
    this.SetNotRefresh(true);
    this.SetMustBePerformed(true);
    // Lets answers with other statuses reach `ParseResponse`, which checks the status itself.
    this.SetParseResponseWithAnyStatusCode(true);
    const endpoints = KezManager.GetEndpoints();
    const isById = configuration === PaymentPageLoadConfiguration.PaymentPageId;
    // For the ids 5 and 6 of page types, this gives "byPageTypeId?pageTypeIds=5,6".
    const query = `${isById ? "byPageId?pageIds" : "byPageTypeId?pageTypeIds"}=${this.#ids}`;
    if (endpoints) this.SetURL(`${endpoints.paymentPageService}public/page/batch/${query}`);
  }

  override ParseResponse(): boolean {
    const response: PaymentPagesAnswer | null = this.GetResponse();
    if (response === null) {
      const message = `KEZ get payment page error. Wrong json, URL: ${this.GetURL()} || ids: ${this.#ids}`;
      SendErrorYWTExtended(CommonEventErrors, "PAYMENT_PAGE_ERROR", message);
      return false;
    }
    // An empty list counts as an error too, so the callback can rely on at least one entry in the
    // answer.
    if (!Array.isArray(response.pages) || !response.pages.length) {
      const request = `URL: ${this.GetURL()}|| ids: ${this.#ids}`;
      const message = `KEZ get payment page batch error. Response is not array: ${JSON.stringify(response)} || ${request}`;
      SendErrorYWTExtended(CommonEventErrors, "PEYMENT_BATCH_ERROR", message);
      return false;
    }
    // Pages that come with another status, such as 204, fail the request without an error report.
    const isValid = this.GetStatusCode() === PaymentPageStatusCode.Success;
    // The answer is parsed already. Going through text once more applies `withoutGaps` to it, and
    // gives the callback a copy of its own.
    if (isValid) this.callback(JSON.parse(JSON.stringify(response.pages), withoutGaps));
    return isValid;
  }
}
