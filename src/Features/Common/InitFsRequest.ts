import { CUser } from "#Common/CUser";
import { CRequest } from "#Common/Requests/CRequest";
import { postGameServerCommand, showPopupOnError } from "#Common/Requests/GameServerCommand";

/** Asks the game server for the state of a game that belongs to a feature. */
export class InitFsRequest extends CRequest {
  /** The `result` of the server's answer; undefined if that is empty. */
  m_responseValue?: unknown;

  /** Without the default error handler, the caller tells the player of failures. */
  constructor(gameId: number, defaultErrorHandler = true) {
    super(true);
    postGameServerCommand(this, "init", { gameId, session: CUser.Get().GetSessionToken() });
    if (defaultErrorHandler) showPopupOnError(this);
  }

  override ParseResponse(): boolean {
    const answer = this.GetResponse();
    if (!answer || answer.error) return false;
    if (answer.result) this.m_responseValue = answer.result;
    return super.ParseResponse();
  }
}
