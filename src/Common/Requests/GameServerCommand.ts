import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { CRequest } from "#Common/Requests/CRequest";
import { engine } from "#engine";
import { CPopUpError } from "#PopUp/Actions/CPopUpError";

/** Whether the player has to connect anew after this error. */
export const isConnectionError = (code: number) => [100, 901, 902, 903, 904].includes(code);

/** Returns the content of a "feature" command. `parameter` has the command's own field, then "lastVersion". */
export function featureCommand(command: string, parameter: object) {
  return {
    gameId: CCommon.Get().GetCurrentGameId(),
    cmd: command,
    params: [parameter],
    session: CUser.Get().GetSessionToken(),
  };
}

/** Configures a `CRequest(true)` as a command to the game server. The request gets the name of its class. */
export function postGameServerCommand(request: CRequest, cmd: "feature" | "init", content: object) {
  configure(request);
  request.m_action = engine.eRequestAction.eRA_POST;
  request.SetPostServer(handlerAddress());
  request.SetURL(JSON.stringify({ id: CRequest.GetNewId(), cmd, params: JSON.stringify(content) }));
}

/** Configures a `CRequest()` as a "feature" command in the older form: the address carries the whole command. */
export function queryGameServerCommand(request: CRequest, content: object) {
  configure(request);
  const params = engine.UrlEncode(JSON.stringify(content));
  request.SetURL(`${handlerAddress()}?id=${CRequest.GetNewId()}&cmd=feature&params=${params}`);
}

/** Shows a popup when the request fails. An error responder that is set later takes the place of this one. */
export function showPopupOnError(request: CRequest) {
  request.SetResponserError(request, () => showRequestError(request));
}

/** Shows the popup of `showPopupOnError`, for error responders that have more to do. */
export function showRequestError(request: CRequest) {
  const isTimeout = request.GetFinalState() === engine.eRequestFinishType.eRFT_connectionTimeout;
  CPopUpError.AddPopup(isTimeout ? engine.eErrorType.eET_somethingWrong : engine.eErrorType.eET_connection);
}

/** Shows the connection popup if `isConnectionError` is true for `code`; returns whether it is. */
export function showPopupForErrorCode(code: number): boolean {
  if (!isConnectionError(code)) return false;
  CPopUpError.AddPopup(engine.eErrorType.eET_connection);
  return true;
}

function configure(request: CRequest) {
  request.SetName(request.constructor.name);
  request.SetNotRefresh(true);
  request.SetCallImmdeiatelly(true);
  request.SetMustBePerformed(true);
}

function handlerAddress(): string {
  return `${CCommon.GetParam("gameserver")}/games/handler.ashx`;
}
