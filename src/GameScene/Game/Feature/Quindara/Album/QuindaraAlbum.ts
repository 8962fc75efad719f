import { CCasinoSceneManager } from "#CasinoSceneManager";
import { QuindaraMarketingHandler } from "#Common/MarketingHandlers/QuindaraMarketingHandler";
import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd } from "#CorvelFramework/GraphicsLoader/play";
import { engine } from "#engine";
import { type RecordOrText, readRecord } from "#GameScene/Game/Feature/Albums/AlbumCards";
import type { CardsConfig } from "#GameScene/Game/Feature/Albums/albumRecords";
import { CardAlbum, markersOf, type PageMarkers, type Turn } from "#GameScene/Game/Feature/Albums/CardAlbum";
import { RewardWinType } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import { CardInfoQD } from "#GameScene/Game/Feature/Quindara/Album/CardInfoQD";
import { CQuindaraRequest } from "#GameScene/Game/Feature/Quindara/Album/CQuindaraRequest";
import { albumOf, MAX_PAGE_COUNT } from "#GameScene/Game/Feature/Quindara/Album/pageNumbers";
import { QuindaraPage } from "#GameScene/Game/Feature/Quindara/Album/QuindaraPage";
import { CardMarketQD } from "#GameScene/Game/Feature/Quindara/CardMarket/CardMarketQD";
import { QuindaraPromoManager } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraPromoManager";
import type { QuindaraBase } from "#GameScene/Game/Feature/Quindara/QuindaraBase";
import { Rewards } from "#GameScene/Game/Feature/Quindara/Rewards/Rewards";
import type { MarketPackRecord, QuindaraRecord } from "#servers/albums";

const LAST_ALBUM = albumOf(MAX_PAGE_COUNT);

/** The check box that shows and hides the tooltip. */
const INFO_BOX = "chkb_tooltip";

/** The second album: a book of 24 pages, which lie in five albums with a tooltip each, and its card market. */
export class QuindaraAlbum extends CardAlbum<CardMarketQD> {
  declare m_pages: QuindaraPage[];
  m_isDiscount = false;
  m_promo!: QuindaraPromoManager;
  m_tooltipOpened = false;
  /** At which time a decoration shows which page. All decorations use the times in the art of the dots. */
  m_timeMarkers: PageMarkers = {};
  protected override readonly coinLabel = "num_coins";
  protected override readonly decorationNames = { backs: "BGs", characters: "chars", rewards: "FGsets", dots: "dots" };

  constructor(readonly m_game: QuindaraBase) {
    super();
    // The handler subscribes itself to the marketing areas, and stays subscribed until the album is deleted.
    const handler = new QuindaraMarketingHandler();
    this.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => handler.Unsubscribe());
  }

  override SetInit(rootPath: string, data: RecordOrText<QuindaraRecord>) {
    this.SetName("QuindaraAlbum");
    this.Prepare(rootPath, MAX_PAGE_COUNT);
    this.Parse(data, true);
  }

  GetGame(): QuindaraBase {
    return this.m_game;
  }

  GetQuindaraPath(): string {
    return this.m_root_path;
  }

  // Other names of fields of the base class, which machines use

  get m_rootPath(): string {
    return this.m_root_path;
  }

  set m_rootPath(path: string) {
    this.m_root_path = path;
  }

  get m_currentPage(): number {
    return this.m_current_page;
  }

  set m_currentPage(index: number) {
    this.m_current_page = index;
  }

  get m_packStore(): MarketPackRecord[] | null {
    return this.m_pack_store;
  }

  set m_packStore(packs: MarketPackRecord[] | null) {
    this.m_pack_store = packs;
  }

  get m_cardsConfig(): CardsConfig | null {
    return this.m_cards_config;
  }

  set m_cardsConfig(config: CardsConfig | null) {
    this.m_cards_config = config;
  }

  // Records of the server

  /** Takes over a record of the server, but `lastVersion` only with `init`: commands bring the later versions. */
  override Parse(data: RecordOrText<QuindaraRecord>, init = false) {
    const record = readRecord(data);
    if (typeof record.isDiscount === "boolean") this.m_isDiscount = record.isDiscount;
    this.SetCurrentPageFromResponse(record);
    super.Parse(init ? record : { ...record, lastVersion: undefined });
  }

  /** Sets the page at which the book opens next time. */
  SetCurrentPageFromResponse({ lastVisitedPage: page }: QuindaraRecord) {
    if (typeof page !== "number" || !this.m_pages[page - 1] || page === this.m_current_page + 1) return;
    this.SetCurrentPage(page - 1);
    this.ReportPage(this.m_current_page);
  }

  SetCurrentPage(index: number) {
    this.m_current_page = index;
  }

  // What the album is made of

  protected override NewPromo(): QuindaraPromoManager {
    return new QuindaraPromoManager();
  }

  protected override CreatePage(id: number): QuindaraPage {
    return new QuindaraPage(id, this.m_root_path);
  }

  protected override NewStore(): CardMarketQD {
    return new CardMarketQD(this.m_root_path, this.m_cardsConfig, this.m_lastVersion, this.m_promo, this);
  }

  protected override NewCardInfo(cardId: string): CardInfoQD {
    return new CardInfoQD(this.m_root_path, cardId, this.m_cardsConfig?.[cardId] ?? { name: "" });
  }

  override CreateRequest(
    command: string,
    parameterName: string,
    parameterValue: number | string,
    version = this.m_lastVersion,
  ): CQuindaraRequest {
    return new CQuindaraRequest(command, parameterName, parameterValue, version);
  }

  override CreateRewards(): Rewards {
    return new Rewards(this);
  }

  // The open book

  protected override TimeOf(_layer: AELayer, marker: string): number {
    return this.m_timeMarkers[marker]?.timeMarker ?? 0;
  }

  protected override PlaceOnScreen() {
    super.PlaceOnScreen();
    if (engine.IPhone) return;
    const [x, y] = this.m_game.GetSkin().GetScale();
    this.SetScale([1 / x, 1 / y]);
  }

  /** Puts the album in front of the control panel, and locks the panel while the market is open. */
  DrawAlbumAfterControlPanel() {
    const panel = this.m_game.GetControlPanel();
    if (panel) this.DrawAfter(panel);
    if (this.m_store) this.HoldPanel(this.m_store);
  }

  protected override AfterOpening() {
    if (!this.m_store && this.IsOpenCardMarket()) this.ShowStore();
    else this.CreateSkinScreen();
  }

  override SwitchPages(current: number, next: number, direction: Turn, isWin = false) {
    super.SwitchPages(current, next, direction, isWin);
    if (current !== next) this.CloseInfoTooltips();
  }

  override ClosePopups(): boolean {
    this.CloseInfoTooltips();
    return super.ClosePopups();
  }

  /** Returns the sound of a press, for machines with buttons of their own beside the book. */
  GetClickSound(): CSoundOAL {
    return new CSoundOAL(`${this.m_root_path}sounds/generic_click.mp3`, engine.SET_GameSound);
  }

  // The tooltips, one for each of the five albums

  protected override BindButtons(source: CAEPlayer) {
    super.BindButtons(source);
    this.m_timeMarkers = markersOf(source.FirstLayer(this.decorationNames.dots));
    this.m_tooltipOpened = false;
    for (const layer of this.#tooltips) layer.SetAEUpdateAndActive(false);
    const box = source.FirstCheckBox(INFO_BOX);
    const hover = (name: string) => source.FirstLayer(INFO_BOX)?.FirstLayer(name);
    const [off, on] = [hover("chekHoverOFF"), hover("chekHoverON")];
    for (const look of [off, on]) look?.SetAEUpdateAndActive(false);
    box?.SetAutoHoverDisabled(false);
    if (on) box?.CreateOnHover(on, false);
    if (off) box?.CreateOffHover(off, false);
    box?.SetOnPressHandler(this, () => this.OnInfoButton());
  }

  get #tooltips(): AELayer[] {
    const albums = Array.from({ length: LAST_ALBUM }, (_, index) => index + 1);
    return albums.flatMap((album) => this.m_source?.FirstLayer(`ae_tootlip_${album}`) ?? []);
  }

  OnInfoButton() {
    const layer = this.m_source?.FirstLayer(`ae_tootlip_${albumOf(this.m_current_page + 1)}`);
    const player = layer && AELayerSource.GetAEPlayer(layer);
    if (this.m_tooltipOpened) {
      player?.NextLoopPoint();
      if (player) callAtEnd(player, () => layer.SetAEUpdateAndActive(false));
    } else {
      layer?.SetAEUpdateAndActive(true);
      player?.Replay();
    }
    this.m_tooltipOpened = !this.m_tooltipOpened;
  }

  CloseInfoTooltips() {
    this.m_source?.FirstCheckBox(INFO_BOX)?.Unselect();
    this.m_tooltipOpened = false;
    for (const layer of this.#tooltips) layer.SetAEUpdateAndActive(false);
  }

  // The card market, over the book or alone

  /** Called when the market is deleted. An open book then gets the picture of the game behind it, if it has none. */
  protected override StoreIsGone() {
    super.StoreIsGone();
    this.ReleaseGame();
    if (this.IsOpen() && !this.m_skinFBO) this.CreateSkinScreen();
  }

  /** Lets the player spin again, unless the book is still open. */
  ReleaseGame() {
    const rolls = this.m_game.GetRollsManager();
    if (rolls?.HasRollButton()) rolls.RollButtonsSetActive(true);
    this.m_store?.freePanel?.();
  }

  ShowCardMarketWithoutAlbum() {
    if (!this.m_store) this.CreateStoreWithoutAlbum().Show();
  }

  AwardedCardMarketWithoutAlbum(answer: RecordOrText<QuindaraRecord>) {
    this.OpenAwarded(answer);
  }

  protected override OpenStoreForPurchase() {
    const market = this.CreateStore();
    this.DrawAlbumAfterControlPanel();
    const rolls = this.m_game.GetRollsManager();
    if (rolls?.HasRollButton()) rolls.RollButtonsSetActive(false);
    market.ShowBase();
  }

  /** Whether the player can buy a pack: if so, the market opens with the book. */
  IsOpenCardMarket(): boolean {
    return this.m_promo.IsPromoActive() || (this.m_packStore ?? []).some((pack) => this.isAffordable(pack));
  }

  /** Whether the coins of the album are enough for a pack. */
  isAffordable({ price, discountPrice = 0 }: { price: number; discountPrice?: number }): boolean {
    return this.m_coins >= (this.m_isDiscount ? discountPrice : price);
  }

  // Wins; the callback runs when the animation has ended

  override PlaySetWin(setId: number, callback: () => void) {
    const page = Math.floor(setId / 10);
    const waiting = this.m_store?.m_rewards?.m_rewards ?? [];
    const isPageNext = waiting.some(({ m_win_type, m_id }) => m_win_type === RewardWinType.eRWT_Page && m_id === page);
    this.PlayWinOn(page, callback, () => this.#shownPage.PlayWinSet(setId % 10, !isPageNext, callback));
  }

  override PlayPageWin(page: number, callback: () => void) {
    this.PlayWinOn(page, callback, () => {
      this.#shownPage.PlayWinPage(callback, this);
      this.PlayAlbumSound("page_completed.mp3", CCasinoSceneManager.Get());
    });
  }

  get #shownPage(): QuindaraPage {
    return this.m_pages[this.m_current_page]!;
  }

  /** Reports the winning page to the server in any case, even if the book shows that page already. */
  override MoveToPageOrShow(page: number): boolean {
    const { m_turnPageHandler: handler } = this;
    if (!this.IsOpen()) {
      this.SetOnTurnPageHandler(() => {
        this.ReportPage(page);
        handler?.();
      });
    }
    const isMoving = super.MoveToPageOrShow(page);
    if (!isMoving) this.ReportPage(page);
    return isMoving;
  }
}
