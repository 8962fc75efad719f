import type { Handle } from "./values";

/** Requests to the servers. The engine sends them, retries them, signs them and keeps what came back. */
export interface RequestOperations {
  eRequestAction: Record<"eRA_GET" | "eRA_POST" | "eRA_DELETE", number>;
  /** How a request ended. */
  eRequestFinishType: Record<"eRFT_gotResponse" | "eRFT_connectionTimeout" | "eRFT_noConnection", number>;

  JsRequest(isV3: boolean): Handle;
  /** Never returns the same number twice. */
  JsRequest_GetNewId(): number;
  /** Hands the request over for sending. Its answer comes in a later frame. */
  JsAddRequest(request: Handle): void;
  /** Ends the request without calling a handler. */
  JsRemoveRequest(request: Handle): void;

  /** The whole address of a GET or a DELETE, the body of a POST. */
  JsRequest_SetURL(request: Handle, url: string): void;
  JsRequest_GetURL(request: Handle): string;
  /** The address of a POST. */
  JsRequest_SetPostServer(request: Handle, postServer: string): void;
  JsRequest_SetAction(request: Handle, action: number): void;
  JsRequest_SetNotRefresh(request: Handle, value: boolean): void;
  JsRequest_SetCallImmdeiatelly(request: Handle, value: boolean): void;
  JsRequest_SetMustBePerformed(request: Handle, value: boolean): void;
  JsRequest_SetParseResponseWithAnyStatusCode(request: Handle, value: boolean): void;
  JsRequest_SetSendKezSessionToken(request: Handle, value: boolean): void;
  JsRequest_SetAutoDeleteOnDone(request: Handle, value: boolean): void;
  /** Times in seconds. */
  JsRequest_ConfigureCustomRetry(
    request: Handle,
    retry_num: number,
    retry_timeout: number,
    full_retry_timer: number,
  ): void;
  JsRequestSetResponser(request: Handle, listener: Handle, callback: () => void): void;
  JsRequest_SetResponserError(request: Handle, listener: Handle, callback: () => void): void;

  /** The text of the answer; "error" stands for a request that failed on its way. */
  JsRequestGetResponse(request: Handle): string | null;
  JsRequest_GetStatusCode(request: Handle): number;
  JsRequest_GetFinalState(request: Handle): number;
  JsRequest_SetError(request: Handle, errorMsg: string, errorCode: number, returnToLoading: boolean): void;
  JsRequest_GetErrorCode(request: Handle): number;
  JsRequest_GetErrorMsg(request: Handle): string;

  // Requests to the service gateway

  JsRequestV3(): Handle;
  /** Sets the address of the gateway, in place of the engine's own. */
  JsRequestV3_SetServiceApiV3(request: Handle, serviceApi: string): void;
  JsRequestV3_SetService(request: Handle, service: string): void;
  JsRequestV3_AddAdditionalParam(request: Handle, key: string, value: string): void;
  JsRequestV3_SetBodyJson(request: Handle, text: string): void;
  JsRequestV3_SetSendSID(request: Handle): void;
  JsRequestV3_IsValid(request: Handle): boolean;

  // Ready-made requests, each for one purpose, and the request manager

  JsRequestBoosters(): Handle;
  JsRequestStatusHourlyBonus(arg: unknown, userProfile: boolean): Handle;
  JsRequestBonus(bonusToken: string, param: unknown): Handle;
  JsRequestBonus_ParseResponse(request: Handle): boolean;
  JsRequestLoadImage(url: string, path: string, priority: number, downloadType: number): Handle;
  JsRequestLoadImage_GetFilePath(request: Handle): string;
  JsRequestLoginDialog(isUserAction: boolean): Handle;
  JsRequestGetFacebookId(callImmediatelly: boolean): Handle;
  /** Builds and sends the request; calls back when it is done. */
  JsCreateRequestGetUserInfo(
    listener: Handle,
    callback: () => void,
    isBalanceRefresh: boolean,
    doNothing: boolean,
    callProfile: boolean,
    callHourly: boolean,
  ): void;
  JsRequestSpin_CheckForQBMessages(result: string): void;

  JSRequestManager(): Handle;
  JSRequestManager_Get(): Handle | null;
  JSRequestManager_LogoutFacebook(manager: Handle, listener: Handle | null, callback?: () => void): void;
}
