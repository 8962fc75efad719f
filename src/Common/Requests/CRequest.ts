import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { maskSecrets } from "#CorvelFramework/Utils/maskSecrets";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import type { RequestCalls } from "#engine/client";

/**
 * One request to a server. Configure it, give it its responders and hand it to `AddRequest`; the engine sends and
 * retries it, calls `ParseResponse` on the answer and then one of the two responders, and deletes the request.
 */
export class CRequest extends CNode implements RequestCalls {
  /** `arg` is whether to make a V3 request, or a proxy. With a plain `CProxy`, the engine reads the answer itself. */
  constructor(arg: unknown = false) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsRequest(Boolean(arg))));
  }

  /** Returns a new number for a game-server command. */
  static GetNewId(): number {
    return engine.JsRequest_GetNewId();
  }

  // Before the request is sent

  /** The whole address; for a POST, the body. */
  SetURL(url: string) {
    engine.JsRequest_SetURL(this.engineHandle, url);
  }

  GetURL(): string {
    return engine.JsRequest_GetURL(this.engineHandle);
  }

  /** The address of a POST. */
  SetPostServer(postServer: string) {
    engine.JsRequest_SetPostServer(this.engineHandle, postServer);
  }

  /** A member of `eRequestAction`; without it, the request is a GET. */
  set m_action(action: number) {
    engine.JsRequest_SetAction(this.engineHandle, action);
  }

  SetNotRefresh(value: boolean) {
    engine.JsRequest_SetNotRefresh(this.engineHandle, value);
  }

  SetCallImmdeiatelly(value: boolean) {
    engine.JsRequest_SetCallImmdeiatelly(this.engineHandle, value);
  }

  SetMustBePerformed(value: boolean) {
    engine.JsRequest_SetMustBePerformed(this.engineHandle, value);
  }

  /** With true, `ParseResponse` is called for every answer, and has to judge the HTTP status itself. */
  SetParseResponseWithAnyStatusCode(value: boolean) {
    engine.JsRequest_SetParseResponseWithAnyStatusCode(this.engineHandle, value);
  }

  SetSendKezSessionToken(value: boolean) {
    engine.JsRequest_SetSendKezSessionToken(this.engineHandle, value);
  }

  /** With false, the request isn't deleted after its responder was called, but by `RemoveRequest`. */
  SetAutoDeleteOnDone(value: boolean) {
    engine.JsRequest_SetAutoDeleteOnDone(this.engineHandle, value);
  }

  /** `retry_timeout` and `full_retry_timer` are in seconds. */
  ConfigureCustomRetry(retry_num: number, retry_timeout: number, full_retry_timer: number) {
    engine.JsRequest_ConfigureCustomRetry(this.engineHandle, retry_num, retry_timeout, full_retry_timer);
  }

  SetResponser(handler: CNode, callback: () => void): this {
    engine.JsRequestSetResponser(this.engineHandle, handleOf(handler), callback);
    return this;
  }

  SetResponserError(handler: CNode, callback: () => void): this {
    engine.JsRequest_SetResponserError(this.engineHandle, handleOf(handler), callback);
    return this;
  }

  /** Sends the request. `AddRequest` calls this, so that a subclass such as `MockRequest` can override it. */
  PushRequestToManager() {
    engine.JsAddRequest(this.engineHandle);
  }

  // When the answer is there

  /** Called by the engine. True leads to the success responder, false to the error responder. */
  ParseResponse(): boolean {
    return true;
  }

  /** Returns the answer, read from its JSON text, or null if there is none that can be read. */
  GetResponse(): any {
    const text = engine.JsRequestGetResponse(this.engineHandle);
    if (text === "error") return null;
    return readJson(text, () => `CRequest ${this.GetName()} GetResponse error! response : ${maskSecrets(text!)}`);
  }

  GetStatusCode(): number {
    return engine.JsRequest_GetStatusCode(this.engineHandle);
  }

  /** A member of `eRequestFinishType`. */
  GetFinalState(): number {
    return engine.JsRequest_GetFinalState(this.engineHandle);
  }

  /** Records an error that the server reported. */
  SetError(errorMsg: string, errorCode = -1, returnToLoading = true) {
    return engine.JsRequest_SetError(this.engineHandle, errorMsg, errorCode, returnToLoading);
  }

  GetErrorCode(): number {
    return engine.JsRequest_GetErrorCode(this.engineHandle);
  }

  GetErrorMsg(): string {
    return engine.JsRequest_GetErrorMsg(this.engineHandle);
  }
}
