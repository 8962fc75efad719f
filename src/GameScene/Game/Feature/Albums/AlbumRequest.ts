import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import { PlayerBalance } from "#Common/PlayerBalance";
import { CRequest } from "#Common/Requests/CRequest";
import {
  featureCommand,
  isConnectionError,
  postGameServerCommand,
  queryGameServerCommand,
  showPopupForErrorCode,
  showPopupOnError,
} from "#Common/Requests/GameServerCommand";
import type { CNode } from "#CorvelFramework/CNode";
import { albumIn } from "#GameScene/Game/Feature/Albums/albumRecords";
import { coinsIn } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import { UntoldCoins } from "#GameScene/Game/Feature/Albums/UntoldCoins";
import type { AlbumAnswer, AlbumRecord } from "#servers/albums";

/** One command of an album to the game server, such as the purchase of a pack. */
export abstract class AlbumRequest extends CRequest {
  /** Null when the server had nothing to give. */
  m_responseValue: AlbumRecord | null = null;
  /** With true, the player isn't told when the server refuses the command. */
  m_isSilent = false;
  readonly #askedBy = new PlayerBalance();
  readonly #balance = CUser.Get().GetBalance();
  readonly #refreshes = UntoldCoins.refreshes;

  /** `last_version` is the version of the album's data that the client has. */
  constructor(command: string, paramType: string, paramCount: number | string, last_version: number, isPosted = true) {
    super(isPosted);
    const content = featureCommand(command, { [paramType]: paramCount, lastVersion: last_version });
    if (isPosted) postGameServerCommand(this, "feature", content);
    else queryGameServerCommand(this, content);
    showPopupOnError(this);
  }

  protected abstract ErrorText(code: number, message: string): string;

  /** Handles the answer even if `handler` is deleted, but calls no `callback` then: the player keeps the rewards. */
  override SetResponser(handler: CNode, callback: () => void): this {
    return super.SetResponser(CCasinoSceneManager.Get(), () => {
      if (!this.#askedBy.isSignedIn) return;
      const { m_responseValue: result } = this;
      // The server's balance has the coins already, and the player has been shown that balance since.
      if (result?.rewards && this.#refreshes !== UntoldCoins.refreshes) UntoldCoins.leaveOut(result.rewards);
      // Coins have come or gone meanwhile, and nobody knows whether the server had counted them.
      if (result && this.#balance !== CUser.Get().GetBalance()) result.actualBalance = undefined;
      if (handler.proxy) callback();
      // An open machine with an album has refreshed the balance already, and may hold back coins of it.
      else if (coinsIn(result?.rewards) && !UntoldCoins.machine?.proxy) CCasinoSceneManager.Get().UpdateUserInfo();
    });
  }

  override ParseResponse(): boolean {
    const response: AlbumAnswer | null = this.GetResponse();
    if (!response) return false;
    const { error, result } = response;
    if (error) {
      this.SetError(this.ErrorText(error.code, error.message), error.code, !this.m_isSilent);
      if (this.m_isSilent && isConnectionError(error.code)) return false;
      if (!this.m_isSilent && this.ParseErrorCode(error.code)) return true;
    }
    this.m_responseValue = albumIn(result);
    return super.ParseResponse();
  }

  /** Shows the connection popup for the codes that call for it, and returns whether `code` is one of them. */
  ParseErrorCode(code: number): boolean {
    return showPopupForErrorCode(code);
  }
}
