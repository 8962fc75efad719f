import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine, type Handle } from "#engine";
import { type AlbumRecord, MAX_PAGE_COUNT } from "#GameScene/Game/Feature/Albums/albumRecords";
import type { IGloomdexBase } from "#GameScene/Game/Feature/Albums/IGloomdexBase";
import { CardStore } from "#GameScene/Game/Feature/Gloomdex/Album/CardStore";
import { CGloomdexBase } from "#GameScene/Game/Feature/Gloomdex/Album/CGloomdexBase";
import { GloomdexPage } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexPage";
import { CGloomdexRequest } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexRequest";
import { GloomdexScreens } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexScreens";
import { GloomdexPromoManager } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexPromoManager";
import { Rewards } from "#GameScene/Game/Feature/Gloomdex/Rewards/Rewards";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    /** The album for machines that the engine runs alone. */
    gloomdexAlbum?: typeof GloomdexAlbum;
  }
}

/** The groups of an album with an order of its own, unless it has all pages. */
const LARGE_GROUP = 7;
const GROUP = 5;

const NODE_NAME = "JSGloomdexAlbum";

/**
 * The album in which the player collects cards. A game class of the client makes it with itself, calls `SetInit` and
 * listens to its events. A machine that the engine runs alone makes it without a game, calls `SetCppInit`, may call any
 * operation by name and hears the same by operations of its own.
 */
export class GloomdexAlbum extends GloomdexScreens {
  declare m_pages: GloomdexPage[];
  m_game: IGloomdexBase;
  /** Whether a game class of the client hosts the album. */
  m_isJsGDB = false;

  constructor(game: IGloomdexBase | null = null) {
    super(game ? undefined : null);
    this.m_game = game ?? new CGloomdexBase();
  }

  override SetInit(root_path: string, data: AlbumRecord) {
    this.m_isJsGDB = true;
    this.SetName(NODE_NAME);
    this.Prepare(root_path, this.ReadPageOrder(data));
    this.Parse(data);
  }

  /** `album` is the engine's node for the album; this object stands for it from now on. */
  SetCppInit(album: Handle, root_path: string, data: string) {
    this.Delete();
    this.proxy = new CProxy(album);
    this.SetJsObject();
    this.m_isJsGDB = false;
    this.SetName(NODE_NAME);
    this.Prepare(root_path, MAX_PAGE_COUNT);
    this.Parse(data);
  }

  /** Answers how many pages the album has. */
  protected ReadPageOrder({ pagesSet }: AlbumRecord): number {
    if (!Array.isArray(pagesSet) || !pagesSet.length) return MAX_PAGE_COUNT;
    this.m_pagesSet = pagesSet;
    const number_in_group = pagesSet.length === MAX_PAGE_COUNT ? GROUP : LARGE_GROUP;
    this.m_pagesConfig = { sequence: pagesSet.map((page) => page - 1), number_in_group };
    return pagesSet.length;
  }

  GetGame(): IGloomdexBase {
    return this.m_game;
  }

  GetGloomdexPath(): string {
    return this.m_root_path;
  }

  // What the album is made of

  protected override NewPromo(): GloomdexPromoManager {
    return new GloomdexPromoManager();
  }

  protected override CreatePage(id: number): GloomdexPage {
    return new GloomdexPage(id, this.m_root_path);
  }

  protected override NewStore(): CardStore {
    const { m_root_path, m_pack_store, m_cards_config, m_lastVersion, m_promo } = this;
    return new CardStore(m_root_path, m_pack_store, m_cards_config, m_lastVersion, m_promo, this);
  }

  override CreateRequest(
    command: string,
    paramType: string,
    value: number | string,
    version = this.m_lastVersion,
  ): CGloomdexRequest {
    return new CGloomdexRequest(command, paramType, value, version);
  }

  override CreateRewards(): Rewards {
    return new Rewards(this);
  }

  // Reports: an album that the engine hosts has other ways

  protected override ReportOpen() {
    if (this.m_isJsGDB) super.ReportOpen();
    else engine.JsGloomdexAlbum_RunOpenAlbumHandler(this.engineHandle);
  }

  protected override ReportHide() {
    if (this.m_isJsGDB) super.ReportHide();
    else engine.JsGloomdexAlbum_RunHideAlbumHandler(this.engineHandle);
  }

  protected override ReportClose(newCards: number) {
    if (this.m_isJsGDB) super.ReportClose(newCards);
    else engine.JsGloomdexAlbum_RunCloseAlbumHandler(this.engineHandle, newCards);
  }

  protected override ReportPage(page: number) {
    if (this.m_isJsGDB) super.ReportPage(page);
    else engine.JsGloomdexAlbum_RunPageChangedCallbacks(this.engineHandle, page);
  }

  // Opening

  override Show(page: number, is_reward = false) {
    if (this.IsOpen()) return;
    super.Show(page, is_reward);
    if (this.m_source && this.m_promo.IsPromoActive()) this.m_promo.AddPlaceHolderForRibbon(this.m_source);
  }

  // Wins; the callback runs when the animation has ended

  override PlaySetWin(set_id: number, callback: () => void) {
    const page = this.GetPageFromSequence(Math.floor(set_id / 10));
    this.PlayWinOn(page, callback, () => this.shownPage.PlayWinSet(set_id % 10, callback));
  }

  override PlayPageWin(page_id: number, callback: () => void) {
    this.PlayWinOn(this.GetPageFromSequence(page_id), callback, () => {
      this.shownPage.PlayWinPage(callback);
      this.PlayAlbumSound("page_completed.mp3", CCasinoSceneManager.Get());
    });
  }

  private get shownPage(): GloomdexPage {
    return this.m_pages[this.m_current_page]!;
  }
}

engine.global_objects.gloomdexAlbum = GloomdexAlbum;
