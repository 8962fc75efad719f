import { CRequestV3 } from "#Common/Requests/CRequestV3";
import { maskedJson } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

/** Asks for the offer of gems that suits a price. The answer is the offer's page, a `PaymentPageRecord`. */
export class OutOfGemsRequest extends CRequestV3 {
  constructor(pageTypeId: number, cost: number) {
    super();
    this.SetName(this.constructor.name);
    this.m_action = engine.eRequestAction.eRA_GET;
    this.SetService(`${this.baseService}public/offer`);
    this.AddAdditionalParam("pageTypeId", String(pageTypeId));
    this.AddAdditionalParam("cost", String(cost));
    this.SetNotRefresh(true);
    this.SetCallImmdeiatelly(true);
    this.SetMustBePerformed(true);
  }

  get baseService() {
    return "kiv-gems-po-service/";
  }

  override ValidateResponse(response: any): boolean {
    if (response?.pageId && Array.isArray(response.options) && response.options.length) return true;
    this.reportError(response);
    return false;
  }

  reportError(response: any) {
    engine.LOG(`${this.GetName()}: Cannot parse Out Of Gems response: ${maskedJson(response)}`);
  }
}
