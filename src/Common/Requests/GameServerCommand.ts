import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { CRequest } from "#Common/Requests/CRequest";
import { engine } from "#engine";
import { CPopUpError } from "#PopUp/Actions/CPopUpError";

/** Whether the player has to connect anew after this error. */
export const isConnectionError = (code: number) => [100, 901, 902, 903, 904].includes(code);

/** What a "feature" command says: `parameter` is the command's one parameter, with "lastVersion" after it. */
export function featureCommand(command: string, parameter: object) {
  return {
    gameId: CCommon.Get().GetCurrentGameId(),
    cmd: command,
    params: [parameter],
    session: CUser.Get().GetSessionToken(),
  };
}

/** Makes a `CRequest(true)` a command to the game server. It is named after its class. */
export function postGameServerCommand(request: CRequest, cmd: "feature" | "init", content: object) {
  configure(request);
  request.m_action = engine.eRequestAction.eRA_POST;
  request.SetPostServer(handlerAddress());
  request.SetURL(JSON.stringify({ id: CRequest.GetNewId(), cmd, params: JSON.stringify(content) }));
}

/** The older form of a "feature" command: a `CRequest()` that carries all of it in its address. */
export function queryGameServerCommand(request: CRequest, content: object) {
  configure(request);
  const params = engine.UrlEncode(JSON.stringify(content));
  request.SetURL(`${handlerAddress()}?id=${CRequest.GetNewId()}&cmd=feature&params=${params}`);
}

/** Tells the player when the request fails. An error responder that is set later takes the place of this one. */
export function showPopupOnError(request: CRequest) {
  request.SetResponserError(request, () => showRequestError(request));
}

/** For error responders that have more to do. */
export function showRequestError(request: CRequest) {
  const isTimeout = request.GetFinalState() === engine.eRequestFinishType.eRFT_connectionTimeout;
  CPopUpError.AddPopup(isTimeout ? engine.eErrorType.eET_somethingWrong : engine.eErrorType.eET_connection);
}

/** Shows the connection popup for the error codes that call for it, and answers whether `code` is one of them. */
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
