import type { RequestOperations } from "#engine/request";
import { MainScreen } from "../lobby/MainScreen";
import { PlayerAccount } from "../player/PlayerAccount";
import { Dialogs, ErrorPopup } from "../popups/dialogs";
import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Action, EngineRequest, FinishType, GatewayRequest, ImageRequest } from "./EngineRequest";

/** Where the engine sends the requests that it builds itself. */
const GAME_SERVER = "https://game.local";
const PLATFORM = "https://platform.local";

export function requestOperations(world: World): RequestOperations {
  let lastId = 0;
  const manager = new EngineNode(world);
  const player = world.get(PlayerAccount);
  const request = (settings: Partial<EngineRequest>) => Object.assign(new EngineRequest(world), settings);
  const gatewayRequest = (service: string, accept = (_text: string) => {}) =>
    Object.assign(new GatewayRequest(world), { service, accept });

  return {
    eRequestAction: Action,
    eRequestFinishType: FinishType,

    JsRequest: () => new EngineRequest(world),
    JsRequest_GetNewId: () => ++lastId,
    JsAddRequest: (request: EngineRequest) => request.send(),
    JsRemoveRequest: (request: EngineRequest) => request.delete(),

    JsRequest_SetURL: (request: EngineRequest, url) => {
      request.url = url;
    },
    JsRequest_GetURL: (request: EngineRequest) => request.url,
    JsRequest_SetPostServer: (request: EngineRequest, postServer) => {
      request.postServer = postServer;
    },
    JsRequest_SetAction: (request: EngineRequest, action) => {
      request.action = action;
    },
    // These make no difference: no session has to be kept alive here, and no request waits for another.
    JsRequest_SetNotRefresh: () => {},
    JsRequest_SetCallImmdeiatelly: () => {},
    JsRequest_SetMustBePerformed: () => {},
    JsRequest_SetSendKezSessionToken: (request: EngineRequest, value) => {
      if (value) request.tokens.add("kezSessionToken");
      else request.tokens.delete("kezSessionToken");
    },
    JsRequest_SetParseResponseWithAnyStatusCode: (request: EngineRequest, value) => {
      request.takesAnyStatus = value;
    },
    JsRequest_SetAutoDeleteOnDone: (request: EngineRequest, value) => {
      request.isDeletedWhenDone = value;
    },
    JsRequest_ConfigureCustomRetry: (request: EngineRequest, count, delay, limit) => {
      request.retry = { count, delay, limit };
    },
    JsRequestSetResponser: (request: EngineRequest, listener: EngineObject, callback) =>
      request.setResponder("success", listener, callback),
    JsRequest_SetResponserError: (request: EngineRequest, listener: EngineObject, callback) =>
      request.setResponder("error", listener, callback),

    JsRequestGetResponse: (request: EngineRequest) => request.response,
    JsRequest_GetStatusCode: (request: EngineRequest) => request.status,
    JsRequest_GetFinalState: (request: EngineRequest) => request.finalState,
    JsRequest_SetError: (request: EngineRequest, message, code) => {
      request.error = { message, code };
    },
    JsRequest_GetErrorCode: (request: EngineRequest) => request.error.code,
    JsRequest_GetErrorMsg: (request: EngineRequest) => request.error.message,

    JsRequestV3: () => new GatewayRequest(world),
    JsRequestV3_SetServiceApiV3: (request: GatewayRequest, serviceApi) => {
      request.base = serviceApi;
    },
    JsRequestV3_SetService: (request: GatewayRequest, service) => {
      request.service = service;
    },
    JsRequestV3_AddAdditionalParam: (request: GatewayRequest, key, value) => {
      request.params[key] = value;
    },
    JsRequestV3_SetBodyJson: (request: GatewayRequest, text) => {
      request.body = text;
    },
    JsRequestV3_SetSendSID: (request: GatewayRequest) => request.tokens.add("sessionToken"),
    JsRequestV3_IsValid: (request: GatewayRequest) => request.isValid,

    JsRequestBoosters: () => gatewayRequest("/boosters"),
    JsRequestStatusHourlyBonus: () =>
      gatewayRequest("/hourly-bonus", (text) => {
        player.hourlyBonus = JSON.parse(text);
      }),
    JsRequestBonus: (bonusToken, param) => {
      const step = request({
        action: Action.eRA_POST,
        postServer: `${GAME_SERVER}/games/handler.ashx`,
        url: JSON.stringify({ id: ++lastId, cmd: "bonus", params: { bonusToken, param } }),
      });
      // Without an answer, the bonus can't go on. The next opening of the machine restores it as the server has it.
      step.setResponder("error", step, () => world.get(Dialogs).showError(new ErrorPopup(world), 1));
      return step;
    },
    JsRequestBonus_ParseResponse: ({ response }: EngineRequest) => Boolean(response) && response !== "error",
    JsRequestLoadImage: (url, path) => Object.assign(new ImageRequest(world), { url, path }),
    JsRequestLoadImage_GetFilePath: (request: ImageRequest) => request.path,
    JsRequestLoginDialog: () =>
      request({
        url: `${PLATFORM}/login-dialog`,
        accept: (text) => {
          if (text) player.addLogin("eFacebook");
        },
      }),
    JsRequestGetFacebookId: () => request({ url: `${PLATFORM}/facebook-id` }),
    JsCreateRequestGetUserInfo: (listener: EngineObject, callback, isBalanceRefresh) => {
      const userInfo = gatewayRequest("/user-info", () => {
        if (isBalanceRefresh) world.get(MainScreen).refreshPlayer();
      });
      userInfo.setResponder("success", listener, callback);
      userInfo.setResponder("error", listener, callback);
      userInfo.send();
    },
    // The messages inside of spin results are for the engine's own screens, which aren't here.
    JsRequestSpin_CheckForQBMessages: () => {},

    JSRequestManager: () => new EngineNode(world),
    JSRequestManager_Get: () => manager,
    JSRequestManager_LogoutFacebook: (_manager, listener: EngineObject | null, callback) => {
      world.later(() => player.removeLogin("eFacebook"));
      if (callback) world.later(world.heardBy(listener, callback));
    },
  };
}
