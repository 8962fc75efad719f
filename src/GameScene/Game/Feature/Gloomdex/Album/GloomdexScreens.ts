/*
 * Adds a page-group navigator, a stepwise tutorial and a layout for vertical games to the shared
 * album screens, mostly by overriding hooks of the base class. The navigator and the tutorial stay
 * in their fields from opening until their closing animation has ended, and `IsAtRest` and
 * `ClosePopups` rely on that. Touches are the other shared state: showing the album or the store
 * takes them from the meter or the top panel, and closing gives them back, so a switch-off needs
 * its matching switch-on.
 */
import { CCommon } from "#Common/CGameCommon";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import type { AlbumRecord } from "#GameScene/Game/Feature/Albums/albumRecords";
import type { RecordOrText } from "#GameScene/Game/Feature/Albums/Book/AlbumCards";
import { AlbumScreens } from "#GameScene/Game/Feature/Albums/Book/AlbumScreens";
import { NEAR_SQUARE_VIEWPORT_SCALE } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import { CardInfo } from "#GameScene/Game/Feature/Gloomdex/Album/CardInfo";
import type { CardStore } from "#GameScene/Game/Feature/Gloomdex/Album/CardStore";
import { GloomdexAlbumNavigator } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbumNavigator";
import type { GloomdexPromoManager } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexPromoManager";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/** The pages, counted from 0, whose tutorial begins in another way. */
const OTHER_TUTORIAL_PAGES = [13, 15];

/** What only the first album has: its navigator, its tutorial, and its place in vertical games. */
export abstract class GloomdexScreens extends AlbumScreens<CardStore> {
  /**
   * `declare` only narrows the type of the inherited field; a plain field here could overwrite
   * what the base class has stored.
   */
  declare m_cardInfo: CardInfo | null;
  m_albumNavigator: GloomdexAlbumNavigator | null = null;
  m_tutorial: CAEPlayer | null = null;
  /**
   * Must be set before the album closes or the store goes, since both use it without a null check.
   */
  m_promo!: GloomdexPromoManager;
  protected override readonly coinLabel = "num_coins_";
  protected override readonly decorationNames = {
    backs: "backs",
    characters: "Chars",
    rewards: "FGsets",
    dots: "Dots",
  };

  protected override BindButtons(source: CAEPlayer) {
    super.BindButtons(source);
    source.FirstButton("btn_albums")?.SetOnPressHandler(this, () => this.OpenGloomdexAlbum());
    source
      .FirstButton("btn_info_2")
      ?.SetIsTouchesOn(true)
      .SetOnPressHandler(this, () => this.OnInfoButton());
  }

  override ClosePopups(): boolean {
    // One branch runs per call: the tutorial first, then whatever the base class can close, then
    // the navigator. False means that there was nothing to close.
    if (this.m_tutorial) this.OnButtonInfoClose();
    else if (super.ClosePopups()) return true;
    else if (this.m_albumNavigator) this.m_albumNavigator.Close();
    else return false;
    return true;
  }

  protected override IsAtRest(): boolean {
    // Both fields are cleared only when their animations end, so the album is not at rest while
    // either is still playing out.
    return super.IsAtRest() && !this.m_albumNavigator && !this.m_tutorial;
  }

  protected override AfterOpening() {
    if (!this.m_store && this.IsOpenCardStore()) this.ShowStore();
  }

  protected override BeforeClosing() {
    super.BeforeClosing();
    this.m_source?.FirstButton("btn_info_2")?.SetIsTouchesOn(false);
    this.m_promo.ClearAll();
    this.TouchTopPanel(true);
  }

  protected override AfterClosing() {
    super.AfterClosing();
    this.TouchMeter(true);
  }

  // What lies around the album takes touches, or takes none

  protected TouchMeter(isOn: boolean) {
    this.m_game.GetSkin().FirstSprite("METER")?.SetIsTouchesOn(isOn);
  }

  protected TouchTopPanel(isOn: boolean) {
    CTopPanel.Get()?.SetIsTouchesOn(isOn);
  }

  protected override NewCardInfo(card_name: string): CardInfo {
    return new CardInfo(this.m_root_path, card_name, this.m_cards_config, this.groupOf(this.m_current_page));
  }

  // Vertical games

  protected IsVertical(): boolean {
    return this.m_game.m_isVertical;
  }

  protected override PlaceOnScreen() {
    super.PlaceOnScreen();
    this.TouchMeter(false);
    this.TurnForVertical();
    if (this.IsVertical()) this.placeVertically();
  }

  private placeVertically() {
    const [x, y] = this.m_game.GetProportionalScale();
    // On Windows a proportional scale of [0.5, 0.5] gives [0.4, 0.425]. Emscripten without the
    // mobile UI keeps the placement of the base class.
    if (engine.WINDOWS) this.m_source?.SetScale([0.8 * x, 0.85 * y]);
    else if (engine.OS !== engine.OS_EMSCRIPTEN) this.m_source?.SetPosition([0, 20]);
    else if (CCommon.UseMobileUi()) this.m_source?.SetScale([0.8 * x, 0.8 * y]);
  }

  /** Vertical games show the album lying, or smaller. */
  TurnForVertical() {
    if (!this.IsVertical()) return;
    // Turned means a quarter turn, on Emscripten with the mobile UI and on other platforms except
    // Windows. A nearly square viewport is scaled instead, never both.
    const isTurned = engine.OS === engine.OS_EMSCRIPTEN ? CCommon.UseMobileUi() : !engine.WINDOWS;
    if (CCommon.IsNearSquare(true)) this.SetScale(NEAR_SQUARE_VIEWPORT_SCALE);
    else if (isTurned) this.SetAngle(-0.5 * Math.PI);
    this.TouchTopPanel(false);
    const topPanel = CTopPanel.Get();
    if (topPanel) this.DrawAfter(topPanel);
  }

  /** In a window they show other screens a little smaller. */
  protected FitToVertical(screen: CSprite) {
    if (!this.IsVertical() || !engine.WINDOWS) return;
    screen.SetScale(this.m_game.GetProportionalScale().map((scale) => 0.85 * scale));
  }

  /** There the album stays as it is, but for its touches. */
  protected override CoverAlbum() {
    if (this.IsVertical()) this.m_source?.SetIsTouchesOn(false);
    else super.CoverAlbum();
  }

  // The card store

  override CreateStore(): CardStore {
    const store = super.CreateStore();
    this.FitToVertical(store);
    store.UpdateCoinsMeter(this.m_coins);
    return store;
  }

  protected override StoreIsGone() {
    super.StoreIsGone();
    // With the album still open the top panel stays off until `BeforeClosing`; without it, the
    // panel has to be turned on here.
    if (this.IsOpen()) this.m_promo.CheckRibbonPromo();
    else this.TouchTopPanel(true);
  }

  protected override PlaceStore(store: CardStore) {
    if (!this.IsVertical()) super.PlaceStore(store);
    this.TurnForVertical();
    // Needed for horizontal games, where `TurnForVertical` returns before it reaches the panel.
    this.TouchTopPanel(false);
  }

  protected override OpenStoreForPurchase() {
    if (this.IsOpen()) this.ShowStore();
    else this.ShowCardStoreWithoutAlbum();
  }

  ShowCardStoreWithoutAlbum() {
    this.ShowStoreWithoutAlbum();
  }

  AwardedCardStoreWithoutAlbum(response: RecordOrText<AlbumRecord>) {
    this.AwardedStoreWithoutAlbum(response);
  }

  // The navigator

  OpenGloomdexAlbum() {
    // Vertical games skip the cover, so there the lock at the end of this method is what stops
    // touches on the pages and buttons.
    if (!this.IsVertical()) this.CoverAlbum();
    const navigator = this.CreateNavigator(this.groupOf(this.m_current_page));
    this.m_albumNavigator = navigator;
    this.AddChild(navigator);
    // Runs at the moment of the press, so the page changes while the navigator is still playing
    // its closing animation. The end handler below follows later, removes the navigator and
    // unlocks the buttons.
    navigator.AddOnPressHandler((group) => this.OnAlbumNavigatorClose(group));
    navigator.AddOnEndHandler(() => {
      navigator.Delete();
      this.m_albumNavigator = null;
      this.LockButtonsUnderNavigations(true);
    });
    this.LockButtonsUnderNavigations(false);
  }

  protected CreateNavigator(group: number): GloomdexAlbumNavigator {
    return new GloomdexAlbumNavigator(this.m_root_path, group, this.m_game);
  }

  /** With false they take no touches. */
  LockButtonsUnderNavigations(val: boolean) {
    for (const page of this.m_pages) page.SetIsTouchesOn(val);
    for (const name of ["btn_close", "btn_info_2", "btn_albums", "btn_store"]) {
      this.m_source?.FirstButton(name)?.SetIsTouchesOn(val);
    }
  }

  /** Takes the group that the player has chosen, from 1; -1 for none. */
  OnAlbumNavigatorClose(cardNum: number) {
    this.removeScreen();
    // Group 2, for example, turns to the page that `pageToShow` gives for it; -1 skips the turn,
    // yet the album is still made active below.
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
    this.FitToVertical(tutorial);
    this.m_source?.SetIsTouchesOn(false);
    this.PlayAlbumSound("generic_click.mp3");
    // The only place where the tutorial is deleted and the album takes touches again, so every way
    // of closing must let the animation play to its end.
    tutorial.SetOnEndPlay(this, () => {
      tutorial.Delete();
      this.m_tutorial = null;
      this.m_source?.SetIsTouchesOn(true);
    });
    const press = (name: string, callback: () => void) => tutorial.FirstButton(name)?.SetOnPressHandler(this, callback);
    // Moves the nested player on by one step, while `OnButtonInfoClose` moves the tutorial itself
    // towards its end.
    const goOn = () => {
      tutorial.FirstAEPlayer("ae_album")?.NextLoopPoint();
      this.PlayAlbumSound("generic_click.mp3");
    };
    for (const name of ["btn_exit", "btn_next4"]) press(name, () => this.OnButtonInfoClose());
    for (const name of ["btn_next2", "btn_next3"]) press(name, goOn);
    press("btn_next1", () => {
      // Chosen at the press, by the current page: page 13 hides "tooltip2" and goes on with
      // "tooltip3", page 0 the other way round.
      const unused = OTHER_TUTORIAL_PAGES.includes(this.m_current_page) ? "tooltip2" : "tooltip3";
      tutorial.FirstLayer(unused)?.SetAEUpdateAndActive(false);
      goOn();
    });
  }

  OnButtonInfoClose() {
    // Only leaves the current loop; the end handler set in `OnInfoButton` does the removal.
    this.m_tutorial?.NextLoopPoint();
    this.PlayAlbumSound("generic_click.mp3");
  }
}
