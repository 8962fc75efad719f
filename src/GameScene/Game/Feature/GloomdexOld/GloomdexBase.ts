import { CCommon } from "#Common/CGameCommon";
import { SendYwtError } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { GloomdexBase as LaterBase } from "#GameScene/Game/Feature/Gloomdex/GloomdexBase";
import { GloomdexAlbum } from "#GameScene/Game/Feature/GloomdexOld/Album/GloomdexAlbum";

const SEVERITY = 3;

/** The base of machines with the album's first form. The album opens at the page last seen in any of them. */
export class GloomdexBase extends LaterBase {
  protected override CreateCardAlbum(): GloomdexAlbum {
    return new GloomdexAlbum(this);
  }

  protected override LastAlbumPageKey(): string {
    return "gloomdex_lastpage";
  }

  protected override AlbumDownloadText(): string {
    return " INIT FEATURE START DOWNLOAD 216, ";
  }

  override SendYwtTimeDownload() {
    const time = engine.GetCurrentTime() - this.m_timerForDownload;
    const details = `||time download: ${time}||gameId: ${CCommon.Get().GetCurrentGameId()}`;
    SendYwtError(5321, `Gloomdex : complete download gloomdex resources${details}`, SEVERITY);
  }
}
