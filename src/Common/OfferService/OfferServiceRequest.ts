import { CRequest } from "#Common/Requests/CRequest";
import { withoutGaps } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import { KezManager } from "#KEZ/KezManager";

/** The HTTP statuses that the offers service answers good requests with. */
export const OfferStatusCode = Object.freeze({ Success: 200, NoNewOffer: 204 });

/** The callbacks of a request; any of them may be left out. */
export interface OfferServiceCallback {
  /** Gets the answer, an empty list when that has no body. */
  success?(offers: any): void;
  /** Gets the answer, or null when there is none that can be read. */
  fail?(response: any): void;
  /** Called last in every case, with the answer as it came. */
  done?(response: any): void;
}

/**
 * The base of the requests to the offers service. They call `fail` also when the connection is lost, or when there is
 * no storefront, which has the address of the service.
 */
export class OfferServiceRequest extends CRequest {
  #isSettled = false;

  constructor(
    readonly _callback: OfferServiceCallback,
    isV3 = false,
  ) {
    super(isV3);
    this.SetName(this.constructor.name);
    this.SetNotRefresh(true);
    this.SetMustBePerformed(true);
    this.SetParseResponseWithAnyStatusCode(true);
    this.SetResponserError(this, () => {
      if (!this.#isSettled) this.#settle(false, null);
    });
  }

  get api(): string | undefined {
    return KezManager.GetEndpoints()?.offersService;
  }

  get baseService(): string {
    return `${this.api}public/v3/`;
  }

  get endpoint(): string {
    return "";
  }

  override ParseResponse(): boolean {
    const response = this.GetResponse();
    const isValid = this._isValid() && this.isReadable(response);
    this.#settle(isValid, response);
    return isValid;
  }

  _isValid(): boolean {
    const status = this.GetStatusCode();
    return status === OfferStatusCode.Success || status === OfferStatusCode.NoNewOffer;
  }

  /** Whether the response is a list, or empty: nothing else may pass for "no offers". */
  protected isReadable(response: unknown): boolean {
    if (Array.isArray(response) || this.GetStatusCode() === OfferStatusCode.NoNewOffer) return true;
    return ["", "null"].includes(engine.JsRequestGetResponse(this.engineHandle)?.trim() ?? "");
  }

  #settle(isValid: boolean, response: unknown) {
    this.#isSettled = true;
    const offers = Array.isArray(response) ? response : [];
    if (isValid) this._callback.success?.(JSON.parse(JSON.stringify(offers), withoutGaps));
    else this._callback.fail?.(response);
    this._callback.done?.(response);
  }
}
