import type { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import { AlbumBook } from "#GameScene/Game/Feature/Gloomdex/Album/AlbumBook";
import type { RecordOrText } from "#GameScene/Game/Feature/Gloomdex/Album/AlbumCards";
import { readRecord } from "#GameScene/Game/Feature/Gloomdex/Album/AlbumCards";
import type { AlbumRecord } from "#GameScene/Game/Feature/Gloomdex/Album/albumRecords";
import { CardInfo } from "#GameScene/Game/Feature/Gloomdex/Album/CardInfo";
import type { CardStore } from "#GameScene/Game/Feature/Gloomdex/Album/CardStore";
import { GloomdexAlbumNavigator } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbumNavigator";
import type { GloomdexPromoManager } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexPromoManager";
import { pictureOfSkin } from "#GameScene/Game/Feature/Gloomdex/Album/SkinPicture";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/** The pages, counted from 0, whose tutorial begins in another way. */
const OTHER_TUTORIAL_PAGES = [13, 15];

/** What opens over the album: the card store, the details of a card, the navigator and the tutorial. */
export abstract class AlbumScreens extends AlbumBook {
  m_store: CardStore | null = null;
  m_cardInfo: CardInfo | null = null;
  m_albumNavigator: GloomdexAlbumNavigator | null = null;
  m_tutorial: CAEPlayer | null = null;
  /** The album as a picture behind another screen. */
  m_screenFBO: CSpriteFBO | null = null;
  /** The game's skin as a picture behind the album. */
  m_skinFBO: CSpriteFBO | null = null;
  /** The offer of packs for money. It lives as long as the game. */
  m_promo!: GloomdexPromoManager;

  /** Closes the screen on top; answers whether there was one. */
  ClosePopups(): boolean {
    if (this.m_tutorial) this.OnButtonInfoClose();
    else if (this.m_cardInfo) this.m_cardInfo.Close();
    else if (this.m_store) this.m_store.Hide();
    else if (this.m_albumNavigator) this.m_albumNavigator.Close();
    else return false;
    return true;
  }

  // The album behind them

  /** In vertical games it stays as it is, but for its touches. */
  protected CoverAlbum() {
    const { m_source: source } = this;
    if (!source) return;
    if (this.m_game.m_isVertical) {
      source.SetIsTouchesOn(false);
      return;
    }
    this.CreateScreen(source, source.GetSize());
    source.SetActive(false);
  }

  protected UncoverAlbum() {
    this.removeScreen();
    this.m_source?.SetActive(true).SetIsTouchesOn(true);
  }

  CreateScreen(layerFade: CSprite, size: Vector) {
    this.removeScreen();
    this.m_screenFBO = new CSpriteFBO(layerFade, size, size);
    this.AddChild(this.m_screenFBO);
  }

  protected removeScreen() {
    SAFE_DELETE_NODE(this.m_screenFBO);
    this.m_screenFBO = null;
  }

  CreateSkinScreen() {
    this.RemoveSkinScreen();
    this.m_skinFBO = pictureOfSkin(this.m_game, this);
  }

  RemoveSkinScreen() {
    SAFE_DELETE_NODE(this.m_skinFBO);
    this.m_skinFBO = null;
  }

  protected override AfterOpening() {
    if (!this.m_store && this.IsOpenCardStore()) this.ShowStore();
  }

  /** While the rewards of a pack are shown, they need the album and bring the balance up to date at their end. */
  protected override MustStay(): boolean {
    return this.m_store?.IsPlayingRewards() ?? false;
  }

  protected override BeforeClosing() {
    this.RemoveSkinScreen();
    this.m_promo.ClearAll();
  }

  protected override AfterClosing() {
    this.DeleteStore();
  }

  // Details of a card

  override ShowCardInfo(card_name: string) {
    this.CoverAlbum();
    const group = this.groupOf(this.m_current_page);
    this.m_cardInfo = new CardInfo(this.m_root_path, card_name, this.m_cards_config, group);
    this.AddChild(this.m_cardInfo);
    this.m_cardInfo.SetOnDeleteHandler(this, () => {
      this.m_cardInfo = null;
      this.UncoverAlbum();
    });
  }

  // The navigator

  override OpenGloomdexAlbum() {
    if (!this.m_game.m_isVertical) this.CoverAlbum();
    const navigator = this.CreateNavigator(this.groupOf(this.m_current_page));
    this.m_albumNavigator = navigator;
    this.AddChild(navigator);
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
    if (cardNum > 0) {
      const page = this.pageToShow(cardNum);
      this.m_pagesCardStatus[page] = false;
      this.TurnTo(page);
    }
    this.m_source?.SetActive(true);
  }

  // The tutorial

  override OnInfoButton() {
    const tutorial = new CAEPlayer(`${this.m_root_path}popups/tooltips_album`);
    this.m_tutorial = tutorial;
    this.AddChild(tutorial);
    this.FitToVertical(tutorial);
    this.m_source?.SetIsTouchesOn(false);
    this.PlayAlbumSound("generic_click.mp3");
    tutorial.SetOnEndPlay(this, () => {
      tutorial.Delete();
      this.m_tutorial = null;
      this.m_source?.SetIsTouchesOn(true);
    });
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

  OnButtonInfoClose() {
    this.m_tutorial?.NextLoopPoint();
    this.PlayAlbumSound("generic_click.mp3");
  }

  /** Vertical games in a window show other screens a little smaller. */
  protected FitToVertical(screen: CSprite) {
    if (!this.m_game.m_isVertical || !engine.WINDOWS) return;
    screen.SetScale(this.m_game.GetProportionalScale().map((scale) => 0.85 * scale));
  }

  // The card store, over the album or alone

  IsAlbumOrStoreOpen(): boolean {
    return this.IsOpen() || this.m_store !== null;
  }

  ShowStore() {
    this.CreateStore().Show();
  }

  protected abstract NewStore(): CardStore;

  /** As long as the store is there, it shows the balance itself. */
  CreateStore(): CardStore {
    this.DeleteStore();
    this.CoverAlbum();
    const store = this.NewStore();
    this.m_store = store;
    this.AddChild(store);
    this.FitToVertical(store);
    this.m_game.SetIgnoreSyncronize(true);
    store.SetOnDeleteHandler(this, () => this.StoreIsGone());
    store.UpdateCoinsMeter(this.m_coins);
    this.m_source?.SetIsTouchesOn(false);
    return store;
  }

  protected StoreIsGone() {
    this.m_store = null;
    this.UncoverAlbum();
    if (this.m_source) {
      this.UpdateMeterCoins();
      this.m_promo.CheckRibbonPromo();
    }
    this.m_game.SetIgnoreSyncronize(false);
    this.m_game.GetSkin().SetIsTouchesOn(true);
  }

  DeleteStore() {
    SAFE_DELETE_NODE(this.m_store);
  }

  CreateStoreWithoutAlbum(): CardStore {
    this.LockGame(true);
    const store = this.m_store ?? this.CreateStore();
    this.PlaceStore(store);
    store.SetOnDeleteHandler(this, () => {
      if (this.IsOpen()) return;
      this.LockGame(false);
      CTopPanel.Get()?.SetIsTouchesOn(true);
    });
    return store;
  }

  protected PlaceStore(store: CardStore) {
    const panel = this.m_game.GetControlPanel();
    if (panel && !this.m_game.m_isVertical) store.DrawAfter(panel);
    this.TurnForVertical();
    CTopPanel.Get()?.SetIsTouchesOn(false);
  }

  ShowCardStoreWithoutAlbum() {
    this.CreateStoreWithoutAlbum().Show();
  }

  /** Opens the cards that free spins have won. */
  AwardedCardStoreWithoutAlbum(response: RecordOrText<AlbumRecord>) {
    this.CreateStoreWithoutAlbum().ShowAwarded(readRecord(response));
  }

  /** Opens packs that were paid for. A store that has opened others already shows those to their end first. */
  PlayPurchaseStore(responsePack: RecordOrText<AlbumRecord>) {
    const { m_store: store } = this;
    if (store?.IsUsed()) {
      store.SetOnDeleteHandler(this, () => this.PlayPurchaseStore(responsePack));
      return;
    }
    if (!store && this.IsOpen()) this.ShowStore();
    else if (!store) this.ShowCardStoreWithoutAlbum();
    this.m_store?.PlayPurchasePack(readRecord(responsePack));
  }

  // Results of commands

  override Syncronize(data: RecordOrText<AlbumRecord>) {
    if (!this.IsOpen()) return;
    const { gdCoin, lastVersion, diff } = readRecord(data);
    if (gdCoin) this.m_coins = gdCoin.collected;
    this.UpdateMeterCoins();
    this.m_lastVersion = lastVersion ?? this.m_lastVersion;
    this.m_store?.Syncronize(readRecord(data));
    if (diff) this.parseChangedSets(diff);
  }
}
