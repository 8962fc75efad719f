import { CRequest } from "#Common/Requests/CRequest";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import type { GatewayRequestCalls } from "#engine/client";

/** A request to one of the services behind the gateway. The answer must pass `ValidateResponse` to count as success. */
export class CRequestV3 extends CRequest implements GatewayRequestCalls {
  constructor(arg: unknown = null) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsRequestV3()));
  }

  /** The path of the service, such as "/kiv-inbox-two/public/v2/envelopes". */
  SetService(service: string) {
    engine.JsRequestV3_SetService(this.engineHandle, service);
  }

  /** Sets the address of a gateway other than the engine's own. */
  SetServiceApiV3(serviceApi: string) {
    engine.JsRequestV3_SetServiceApiV3(this.engineHandle, serviceApi);
  }

  AddAdditionalParam(key: string, value: string) {
    engine.JsRequestV3_AddAdditionalParam(this.engineHandle, key, value);
  }

  /** Sets the body of a POST. The request is a POST only if `m_action` says so. */
  SetBodyJson(value: object) {
    engine.JsRequestV3_SetBodyJson(this.engineHandle, JSON.stringify(value));
  }

  SetSendSID() {
    engine.JsRequestV3_SetSendSID(this.engineHandle);
  }

  /** Whether an answer has come and passed `ValidateResponse`. */
  IsValid(): boolean {
    return engine.JsRequestV3_IsValid(this.engineHandle);
  }

  Internal_ValidateResponse(response: string): boolean {
    return this.ValidateResponse(readJson(response));
  }

  /** Returns whether the answer can be used. `_response` is null if the answer can't be read as JSON. */
  ValidateResponse(_response: any): boolean {
    return true;
  }
}
