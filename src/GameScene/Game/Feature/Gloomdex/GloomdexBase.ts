import { CCommon } from "#Common/CGameCommon";
import {
  eEventEntityAction,
  eEventEntityId,
  SendEventEntity,
  SendYwtError,
  UIComponentID,
} from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { AlbumGame, type GameInfo } from "#GameScene/Game/Feature/Albums/AlbumGame";
import { GloomdexAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import { CollectionMeter } from "#GameScene/Game/Feature/Gloomdex/CollectionMeter";
import type { CPopUp } from "#PopUp/CPopUp";
import type { AlbumRecord } from "#servers/albums";

/** The base of the machines with the first album. A machine's own class supplies `CreatePopUpFreeSpinEndCustom`. */
export class GloomdexBase extends AlbumGame {
  declare m_album: GloomdexAlbum | null;

  GetGloomdexPath(): string {
    return this.AlbumPathInPackage();
  }

  protected override AlbumFeaturePath(): string {
    return this.GetGloomdexPath();
  }

  GloomdexCreatePopUpFreeSpinEndBadLuck(): CPopUp {
    return super.CreateAlbumBadLuckPopup();
  }

  protected override CreateAlbumBadLuckPopup(): CPopUp {
    return this.GloomdexCreatePopUpFreeSpinEndBadLuck();
  }

  protected override AlbumFeatureNames() {
    return { packageNumber: 216, feature: "gloomdex", packAction: "GLOOMDEX_PACK" as const };
  }

  protected override CreateAlbumMeter(): CollectionMeter {
    return new CollectionMeter(this);
  }

  protected override CreateCardAlbum(): GloomdexAlbum {
    return new GloomdexAlbum(this);
  }

  override InitCustom() {
    super.InitCustom();
    if (!this.AlbumPackage()) return;
    this.AddHandlerForEvent(engine.EVENT_GLOOMDEX_PO_PROMO_DISSMISS, this, () => {
      const { eEEid_GloomdexPO } = eEventEntityId;
      SendEventEntity(eEEid_GloomdexPO, eEventEntityAction.eEEA_Rejected, UIComponentID.eID_GloomdexPO_Promo_popup);
    });
  }

  override SendYwtTimeDownload() {
    const time = engine.GetCurrentTime() - this.m_timerForDownload;
    const gameId = CCommon.Get().GetCurrentGameId();
    const message = `Gloomdex : complete download gloomdex resources, time download: ${time} gameId: ${gameId}`;
    SendYwtError(5321, message, engine.eErrorSeverity.eErrS_info);
  }

  protected override ParseAlbumInFreeSpin(gameInfo?: GameInfo) {
    super.ParseAlbumInFreeSpin(gameInfo);
    if (gameInfo?.features) this.IsSuccessResponse(this.AlbumRecordIn(gameInfo));
  }

  override ShowStore() {
    this.m_album?.ShowCardStoreWithoutAlbum();
  }

  protected override ShowAlbumAward(rewards: AlbumRecord) {
    this.m_album?.AwardedCardStoreWithoutAlbum(rewards);
  }

  protected override AlbumPageOnServer(page: number): number {
    return (this.m_album?.GetSequencePages()?.sequence[page] ?? page) + 1;
  }

  protected override ReportMissingPackToken() {
    const message = "Purchase token is empty after buying gloomdex promo offer";
    SendYwtError(5323, message, engine.eErrorSeverity.eErrS_fatal);
  }
}
