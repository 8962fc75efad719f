import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CDownloadManager } from "#Common/ArchiveManager/Downloader";
import type { CLoadGame } from "#Common/ArchiveManager/LoadGame";
import { CCommon } from "#Common/CGameCommon";
import type { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import { CPopUpDownloadProgress } from "#PopUp/Actions/CPopUpDownloadProgress";

/** The package of the game in which an album's bonuses are played. The album's art comes with it. */
export class RewardGamePackage {
  private constructor(
    private readonly id: number,
    readonly record: CLoadGame,
  ) {}

  /** Null when the engine doesn't know the game. */
  static Find(id: number): RewardGamePackage | null {
    const record = CDownloadManager.Get().GetGame(id);
    return record && new RewardGamePackage(id, record);
  }

  get isComplete(): boolean {
    return isComplete(this.record);
  }

  /** Removes a package that is only partly unpacked: its file "done" comes last. */
  discardParts() {
    if (engine.OS === engine.OS_EMSCRIPTEN) return;
    if (this.record.GetIsRemoved()) this.record.SetIsRemoved(false);
    if (!isUnpacked(this.id)) this.discard();
  }

  /** Removes what is there, also in the middle of a download. */
  discardAll() {
    if (!this.record.ReadyToPlay()) {
      this.record.StopLoad();
      this.record.StopUnzip();
    }
    this.discard();
  }

  private discard() {
    this.record.ResetNumTriesDownload();
    this.record.DeleteGame();
  }

  /** Starts the game, after a download if there has to be one. Calls back when the player gives up the download. */
  launch(listener: CNode, onGivenUp: () => void) {
    const isTooOld = CCommon.Get().VersionCompare(this.record.GetMinVer()) > 0;
    if (!isTooOld && (this.record.ReadyToPlay() || CCommon.Get().IsBuiltInGameId(this.id))) {
      CCasinoSceneManager.Get().LaunchGameFromDeeplink(this.id);
      return;
    }
    const popup = new CPopUpDownloadProgress(this.record);
    let isReady = false;
    popup.SetHandlerGameIsReady(listener, () => {
      isReady = true;
    });
    popup.SetOnDeleteHandler(listener, () => {
      if (!isReady) onGivenUp();
    });
    const belowState = isTooOld ? engine.State_to_Touches : engine.State_to_Pause;
    CCasinoSceneManager.Get().AddPopUp(popup, belowState, engine.eDisplayPriority_Default, engine.POPUP_LEVEL__HI);
  }
}

export const isComplete = (record: CLoadGame) => record.GetIsLoaded() && record.GetIsUnzipped();

export const isUnpacked = (gameId: number) => new CFile(`$Games/${gameId}/done`).IsExist();
