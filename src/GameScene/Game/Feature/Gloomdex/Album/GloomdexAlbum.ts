import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playOn } from "#CorvelFramework/GraphicsLoader/play";
import { Holds } from "#CorvelFramework/Utils/Holds";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { takeOver } from "#CorvelFramework/Utils/takeOver";
import { engine, type Handle } from "#engine";
import type { AlbumCalls } from "#engine/client";
import type { RecordOrText } from "#GameScene/Game/Feature/Albums/AlbumCards";
import { CardAlbum } from "#GameScene/Game/Feature/Albums/CardAlbum";
import type { IGloomdexBase } from "#GameScene/Game/Feature/Albums/IGloomdexBase";
import { NEAR_SQUARE_VIEWPORT_SCALE } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import { CardInfo } from "#GameScene/Game/Feature/Gloomdex/Album/CardInfo";
import { CardStore } from "#GameScene/Game/Feature/Gloomdex/Album/CardStore";
import { CGloomdexBase } from "#GameScene/Game/Feature/Gloomdex/Album/CGloomdexBase";
import { GloomdexAlbumNavigator } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbumNavigator";
import { GloomdexPage } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexPage";
import { CGloomdexRequest } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexRequest";
import { MAX_PAGE_COUNT } from "#GameScene/Game/Feature/Gloomdex/Album/gloomdexRecords";
import { GloomdexPromoManager } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexPromoManager";
import { Rewards } from "#GameScene/Game/Feature/Gloomdex/Rewards/Rewards";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";
import type { AlbumRecord } from "#servers/albums";

/** The pages, counted from 0, whose tutorial shows "tooltip3" in place of "tooltip2". */
const OTHER_TUTORIAL_PAGES = [13, 15];

/** Pages in a group: an album that has only some of the pages has larger groups. */
const LARGE_GROUP = 7;
const GROUP = 5;

const NODE_NAME = "JSGloomdexAlbum";

/**
 * The album in which the player collects cards. A machine with a game class of the client passes its game to the
 * constructor, calls `SetInit` and listens to the album's events. A machine without one passes nothing, calls
 * `SetCppInit`, may call any operation by name, and gets the events by operations of the engine.
 */
export class GloomdexAlbum extends CardAlbum<CardStore> implements AlbumCalls {
  declare m_pages: GloomdexPage[];
  declare m_cardInfo: CardInfo | null;
  m_albumNavigator: GloomdexAlbumNavigator | null = null;
  m_tutorial: CAEPlayer | null = null;
  readonly #meterHolds = this.NewHolds((isHeld) => this.TouchMeter(!isHeld));
  /** Unlike the holds of `NewHolds`, works also when the game is deleted: the top panel outlives the game. */
  readonly #topPanelHolds = new Holds((isHeld) => this.TouchTopPanel(!isHeld));
  #freeTopPanel?: () => void;
  m_promo!: GloomdexPromoManager;
  protected override readonly coinLabel = "num_coins_";
  protected override readonly decorationNames = {
    backs: "backs",
    characters: "Chars",
    rewards: "FGsets",
    dots: "Dots",
  };
  m_game: IGloomdexBase;
  /** Whether the machine has a game class of the client; if not, the engine hosts the album. */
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

  /** Makes this object the wrapper of `album`, the engine's node for the album. */
  SetCppInit(album: Handle, root_path: string, data: string) {
    takeOver(this, album);
    this.SetJsObject();
    this.m_isJsGDB = false;
    this.SetName(NODE_NAME);
    this.Prepare(root_path, MAX_PAGE_COUNT);
    this.Parse(data);
  }

  /** Reads which pages the album has, and in which order. Returns their number. */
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

  // Reports: to listeners, or to the engine if it hosts the album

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

  // Opening and closing

  override Show(page: number, is_reward = false) {
    if (this.IsOpen()) return;
    super.Show(page, is_reward);
    if (this.m_source && this.m_promo.IsPromoActive()) this.m_promo.AddPlaceHolderForRibbon(this.m_source);
  }

  protected override BindButtons(source: CAEPlayer) {
    super.BindButtons(source);
    source.FirstButton("btn_albums")?.SetOnPressHandler(this, () => this.OpenGloomdexAlbum());
    source
      .FirstButton("btn_info_2")
      ?.SetIsTouchesOn(true)
      .SetOnPressHandler(this, () => this.OnInfoButton());
  }

  override ClosePopups(): boolean {
    if (this.m_tutorial) this.OnButtonInfoClose();
    else if (super.ClosePopups()) return true;
    else if (this.m_albumNavigator) this.m_albumNavigator.Close();
    else return false;
    return true;
  }

  protected override IsAtRest(): boolean {
    return super.IsAtRest() && !this.m_albumNavigator && !this.m_tutorial;
  }

  protected override AfterOpening() {
    if (!this.m_store && this.IsOpenCardStore()) this.ShowStore();
  }

  protected override BeforeClosing() {
    super.BeforeClosing();
    this.m_source?.FirstButton("btn_info_2")?.SetIsTouchesOn(false);
    this.m_promo.ClearAll();
    this.#freeTopPanel?.();
  }

  // Touches on the meter and the top panel, which the album and its store switch off

  protected TouchMeter(isOn: boolean) {
    this.m_game.GetSkin().FirstSprite("METER")?.SetIsTouchesOn(isOn);
  }

  protected TouchTopPanel(isOn: boolean) {
    CTopPanel.Get()?.SetIsTouchesOn(isOn);
  }

  // The details of a card

  protected override NewCardInfo(card_name: string): CardInfo {
    return new CardInfo(this.m_root_path, card_name, this.m_cards_config, this.groupOf(this.m_current_page));
  }

  // Vertical games

  protected IsVertical(): boolean {
    return this.m_game.m_isVertical;
  }

  protected override PlaceOnScreen() {
    super.PlaceOnScreen();
    this.#meterHolds.take(this.m_source!);
    this.TurnForVertical();
    if (!this.IsVertical()) return;
    this.#freeTopPanel = this.#topPanelHolds.take(this.m_source!);
    this.#placeVertically();
  }

  #placeVertically() {
    const [x, y] = this.m_game.GetProportionalScale();
    if (engine.WINDOWS) this.m_source?.SetScale([0.8 * x, 0.85 * y]);
    else if (engine.OS !== engine.OS_EMSCRIPTEN) this.m_source?.SetPosition([0, 20]);
    else if (CCommon.UseMobileUi()) this.m_source?.SetScale([0.8 * x, 0.8 * y]);
  }

  /** In vertical games, puts the album in front of the top panel, and turns or shrinks it to fit the screen. */
  TurnForVertical() {
    if (!this.IsVertical()) return;
    const isTurned = engine.OS === engine.OS_EMSCRIPTEN ? CCommon.UseMobileUi() : !engine.WINDOWS;
    if (CCommon.IsNearSquare(true)) this.SetScale(NEAR_SQUARE_VIEWPORT_SCALE);
    else if (isTurned) this.SetAngle(-0.5 * Math.PI);
    const topPanel = CTopPanel.Get();
    if (topPanel) this.DrawAfter(topPanel);
  }

  /** On Windows, vertical games show the screens over the album a little smaller. */
  #fitToVertical(screen: CSprite) {
    if (!this.IsVertical() || !engine.WINDOWS) return;
    screen.SetScale(this.m_game.GetProportionalScale().map((scale) => 0.85 * scale));
  }

  /** In vertical games, a covered album stays visible, but takes no touches. */
  protected override CoverAlbum() {
    if (this.IsVertical()) this.m_source?.SetIsTouchesOn(false);
    else super.CoverAlbum();
  }

  // The card store

  override CreateStore(): CardStore {
    const store = super.CreateStore();
    this.#fitToVertical(store);
    store.UpdateCoinsMeter(this.m_coins);
    return store;
  }

  protected override StoreIsGone() {
    super.StoreIsGone();
    if (this.IsOpen()) this.m_promo.CheckRibbonPromo();
  }

  protected override PlaceStore(store: CardStore) {
    if (!this.IsVertical()) super.PlaceStore(store);
    this.TurnForVertical();
    this.#topPanelHolds.take(store);
  }

  protected override OpenStoreForPurchase() {
    if (this.IsOpen()) this.ShowStore();
    else this.ShowCardStoreWithoutAlbum();
  }

  ShowCardStoreWithoutAlbum() {
    if (!this.m_store) this.CreateStoreWithoutAlbum().Show();
  }

  AwardedCardStoreWithoutAlbum(response: RecordOrText<AlbumRecord>) {
    this.OpenAwarded(response);
  }

  // The navigator

  OpenGloomdexAlbum() {
    if (!this.IsVertical()) this.CoverAlbum();
    const navigator = this.CreateNavigator(this.groupOf(this.m_current_page));
    this.m_albumNavigator = navigator;
    this.AddChild(navigator);
    navigator.AddOnPressHandler((group) => this.OnAlbumNavigatorClose(group));
    navigator.AddOnEndHandler(() => {
      SAFE_DELETE_NODE(navigator);
      this.m_albumNavigator = null;
      this.LockButtonsUnderNavigations(true);
    });
    this.LockButtonsUnderNavigations(false);
  }

  protected CreateNavigator(group: number): GloomdexAlbumNavigator {
    return new GloomdexAlbumNavigator(this.m_root_path, group, this.m_game);
  }

  /** With false, the buttons and the pages take no touches. */
  LockButtonsUnderNavigations(val: boolean) {
    for (const page of this.m_pages) page.SetIsTouchesOn(val);
    for (const name of ["btn_close", "btn_info_2", "btn_albums", "btn_store"]) {
      this.m_source?.FirstButton(name)?.SetIsTouchesOn(val);
    }
  }

  /** Turns to the group that the player has chosen, counted from 1; -1 stands for none. */
  OnAlbumNavigatorClose(cardNum: number) {
    this.removeScreen();
    if (cardNum > 0) {
      const page = this.pageToShow(cardNum);
      this.m_pagesCardStatus[page] = false;
      this.TurnTo(page);
    }
    this.m_source?.SetActive(true);
  }

  // The tutorial

  OnInfoButton() {
    const tutorial = new CAEPlayer(`${this.m_root_path}popups/tooltips_album`);
    this.m_tutorial = tutorial;
    this.AddChild(tutorial);
    this.#fitToVertical(tutorial);
    this.m_source?.SetIsTouchesOn(false);
    this.PlayAlbumSound("generic_click.mp3");
    const press = (name: string, callback: () => void) => tutorial.FirstButton(name)?.SetOnPressHandler(this, callback);
    const goOn = () => {
      tutorial.FirstAEPlayer("ae_album")?.NextLoopPoint();
      this.PlayAlbumSound("generic_click.mp3");
    };
    for (const name of ["btn_exit", "btn_next4"]) press(name, () => this.OnButtonInfoClose());
    for (const name of ["btn_next2", "btn_next3"]) press(name, goOn);
    press("btn_next1", () => {
      const unused = OTHER_TUTORIAL_PAGES.includes(this.m_current_page) ? "tooltip2" : "tooltip3";
      tutorial.FirstLayer(unused)?.SetAEUpdateAndActive(false);
      goOn();
    });
  }

  /** A second call does nothing: the tutorial takes no touches once it closes. */
  OnButtonInfoClose() {
    if (!this.m_tutorial?.GetIsTouchesOn()) return;
    this.m_tutorial.SetIsTouchesOn(false);
    this.PlayAlbumSound("generic_click.mp3");
    playOn(this.m_tutorial, () => {
      SAFE_DELETE_NODE(this.m_tutorial);
      this.m_tutorial = null;
      this.m_source?.SetIsTouchesOn(true);
    });
  }

  // Wins; the callback runs when the animation has ended

  override PlaySetWin(set_id: number, callback: () => void) {
    const page = this.GetPageFromSequence(Math.floor(set_id / 10));
    this.PlayWinOn(page, callback, () => this.#shownPage.PlayWinSet(set_id % 10, callback));
  }

  override PlayPageWin(page_id: number, callback: () => void) {
    this.PlayWinOn(this.GetPageFromSequence(page_id), callback, () => {
      this.#shownPage.PlayWinPage(callback);
      this.PlayAlbumSound("page_completed.mp3", CCasinoSceneManager.Get());
    });
  }

  get #shownPage(): GloomdexPage {
    return this.m_pages[this.m_current_page]!;
  }
}

engine.global_objects.gloomdexAlbum = GloomdexAlbum;
