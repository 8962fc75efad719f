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

  /** The address of the gateway; without it the engine's own applies. */
  SetServiceApiV3(serviceApi: string) {
    engine.JsRequestV3_SetServiceApiV3(this.engineHandle, serviceApi);
  }

  AddAdditionalParam(key: string, value: string) {
    engine.JsRequestV3_AddAdditionalParam(this.engineHandle, key, value);
  }

  /** The body of a POST; `m_action` makes the request one. */
  SetBodyJson(value: object) {
    engine.JsRequestV3_SetBodyJson(this.engineHandle, JSON.stringify(value));
  }

  SetSendSID() {
    engine.JsRequestV3_SetSendSID(this.engineHandle);
  }

  /** After the end: whether an answer came and passed. */
  IsValid(): boolean {
    return engine.JsRequestV3_IsValid(this.engineHandle);
  }

  Internal_ValidateResponse(response: string): boolean {
    return this.ValidateResponse(readJson(response));
  }

  /** Whether the answer can be used; null stands for one that can't be read. */
  ValidateResponse(_response: any): boolean {
    return true;
  }
}
