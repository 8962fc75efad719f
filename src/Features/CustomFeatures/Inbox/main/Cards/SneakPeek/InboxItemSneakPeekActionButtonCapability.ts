import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CDownloadManager } from "#Common/ArchiveManager/Downloader";
import type { CLoadGame } from "#Common/ArchiveManager/LoadGame";
import { CCommon } from "#Common/CGameCommon";
import { engine } from "#engine";
import { InboxItemEnvelopeActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeActionButtonCapability";
import { TrackEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/EnvelopeTracking";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { CGame } from "#GameScene/CGame";
import { CPopUpDownloadProgress } from "#PopUp/Actions/CPopUpDownloadProgress";

/** Opens the game of a preview, or downloads it first. The card stays. */
export class InboxItemSneakPeekActionButtonCapability extends InboxItemEnvelopeActionButtonCapability {
  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/butn_play.xae");
  }

  override OnActionButtonClick() {
    super.OnActionButtonClick();
    const gameId: number = CCommon.GetValueByPath(this.envelope.data, "body,gameId");
    const game = CDownloadManager.Get().GetGame(gameId);
    if (!game) return this.report("FAILED_GET_GAME_FOR_SNEAK_PEEK", { gameId });
    const common = CCommon.Get();
    // The popup of the download also tells the player when the client is too old for the game.
    if (common.VersionCompare(game.GetMinVer()) > 0) this.Download(game, engine.State_to_Touches);
    else if (game.ReadyToPlay() || common.IsBuiltInGameId(gameId)) this.play(gameId);
    else this.Download(game, engine.State_to_Pause);
    TrackEnvelope(this.envelope, EnvelopeState.eClaimed);
  }

  Download(game: CLoadGame, belowScenesState: number) {
    const { eDisplayPriority_Default, POPUP_LEVEL__HI } = engine;
    const popup = new CPopUpDownloadProgress(game);
    CCasinoSceneManager.Get().AddPopUp(popup, belowScenesState, eDisplayPriority_Default, POPUP_LEVEL__HI);
  }

  private play(gameId: number) {
    if (CGame.Get() && CCommon.Get().GetCurrentGameId() === gameId) this.item.screen!.Close();
    else CCasinoSceneManager.Get().LaunchGameFromDeeplink(gameId);
  }
}
