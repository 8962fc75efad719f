/*
 * Fits the general album game to the second album: it supplies the path, names, meter and album
 * that `AlbumGame` asks for through overridden methods. Requests for the market and for awarded
 * cards are passed on to `m_album`, and do nothing while there is none. Album records from the
 * server also move the book to the page they name. In free spins that must happen without giving
 * out the rewards kept for their end.
 */
import { CCommon } from "#Common/CGameCommon";
import { SendYwtError } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { AlbumGame, type GameInfo } from "#GameScene/Game/Feature/Albums/AlbumGame";
import { QuindaraAlbum } from "#GameScene/Game/Feature/Quindara/Album/QuindaraAlbum";
import { CollectionMeterQD } from "#GameScene/Game/Feature/Quindara/Collection/CollectionMeterQD";
import type { QuindaraRecord } from "#servers/albums";

/** The base of the machines with the second album. A machine's own class supplies `CreatePopUpFreeSpinEndCustom`. */
export class QuindaraBase extends AlbumGame {
  /**
   * `declare` narrows the type without creating a field. A real field here could overwrite what
   * the base constructor has stored.
   */
  declare m_album: QuindaraAlbum | null;

  GetQuindaraPath(): string {
    return this.AlbumPathInPackage();
  }

  protected override AlbumFeaturePath(): string {
    return this.GetQuindaraPath();
  }

  /**
   * A purchase is recognised by `packAction`, so it must match the id in the store's answer. The
   * package number is repeated in `AlbumDownloadText`.
   */
  protected override AlbumFeatureNames() {
    return { packageNumber: 255, feature: "albumsFeature", packAction: "QUINDARA_PACK" as const };
  }

  protected override CreateAlbumMeter(): CollectionMeterQD {
    return new CollectionMeterQD(this);
  }

  protected override CreateCardAlbum(): QuindaraAlbum {
    return new QuindaraAlbum(this);
  }

  protected override AlbumDownloadText(): string {
    return " INIT FEATURE START DOWNLOAD 255, ";
  }

  override SendYwtTimeDownload() {
    const time = engine.GetCurrentTime() - this.m_timerForDownload;
    const gameId = CCommon.Get().GetCurrentGameId();
    const message = `Quindara : complete download Quindara resources||time download: ${time}||gameId: ${gameId}`;
    SendYwtError(5327, message, engine.eErrorSeverity.eErrS_warning);
  }

  // Spins

  /** Also sets the page at which the book opens next. That reports the page, which would release `m_fsEndRewards`. */
  protected override ParseAlbumInFreeSpin(gameInfo?: GameInfo) {
    const record = this.AlbumRecordIn(gameInfo);
    const { m_fsEndRewards: won } = this;
    // With the rewards set aside, reporting the page finds nothing to release. They must be back
    // before the base method runs, which handles the free spin with them in place.
    this.m_fsEndRewards = null;
    if (record) this.m_album?.SetCurrentPageFromResponse(record);
    this.m_fsEndRewards = won;
    super.ParseAlbumInFreeSpin(gameInfo);
  }

  /** Whether popups wait until the album's coins have landed. True also after the last free spin. */
  protected override IsAlbumFlightAwaited(): boolean {
    return super.IsAlbumFlightAwaited() || (this.GetIsFreeSpin() && this.GetSpin().GetFreeSpinData().last === 0);
  }

  // The album

  override ShowStore() {
    this.m_album?.ShowCardMarketWithoutAlbum();
  }

  protected override ShowAlbumAward(rewards: QuindaraRecord) {
    this.m_album?.AwardedCardMarketWithoutAlbum(rewards);
  }

  protected override LastAlbumPageKey(): string {
    return "lastVisitedPage";
  }

  override SyncronizeWithData(data: QuindaraRecord | null) {
    super.SyncronizeWithData(data);
    // Runs after the base has taken over the data. Without data, or while synchronizing is
    // ignored, the page stays as it is.
    if (data && !this.m_ignoreSyncronize) this.m_album?.UpdateCurrentPage(false);
  }

  protected override ReportMissingPackToken() {
    const message = "Purchase token is empty after buying Q&D promo offer";
    SendYwtError(5328, message, engine.eErrorSeverity.eErrS_fatal);
  }
}
