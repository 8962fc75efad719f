import { CCommon } from "#Common/CGameCommon";
import { SendYwtError } from "#Common/Requests/ReportEvents";
import { AlbumMeter } from "#GameScene/Game/Feature/Albums/AlbumMeter";

const SEVERITY = 3;

/** The meter of the first album. */
export class CollectionMeter extends AlbumMeter {
  protected override readonly buttonName = "btn_collect_gloomdex";

  protected override ReportEarlyTap() {
    const gameId = CCommon.Get().GetCurrentGameId();
    SendYwtError(5320, `Gloomdex : user tap then widget not download||gameId: ${gameId}`, SEVERITY);
  }
}
