/*
 * Sells card packs for coins, and serves as the screen on which awarded or purchased packs are
 * opened. The constructor fills `m_store` from the server's list, and each pack gets a column of
 * the art, found by its id, with a price and two buttons. `UpdateCoinsMeter` compares the player's
 * coins with each price and enables one of the two: a press then leads either to `BuyPack` of the
 * base class or to a tooltip. It has to run before `Show`, which decides by the same coins whether
 * to begin with that tooltip.
 */
import { eEventEntityAction, eEventEntityId, SendEventEntity, UIComponentID } from "#Common/Requests/ReportEvents";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CardsConfig } from "#GameScene/Game/Feature/Albums/albumRecords";
import type { OfferedPack, WaitingPack } from "#GameScene/Game/Feature/Albums/CardShop";
import { CardShop } from "#GameScene/Game/Feature/Albums/CardShop";
import type { GloomdexAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import {
  MiniGloomdexChallengeStartShowWinAnimation,
  PackType,
  PairStore,
  ResponsePackDataType,
} from "#GameScene/Game/Feature/Gloomdex/Album/gloomdexRecords";
import type { GloomdexPromoManager } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexPromoManager";
import type { AlbumRecord, CardRecord, StorePackRecord } from "#servers/albums";

/** The shop of the first album. A button and a tooltip lead to the offer of packs for money, while that lasts. */
export class CardStore extends CardShop {
  /** The packs that the store offers. */
  m_store: PairStore[] = [];
  /**
   * The count last given to `UpdateCoinsMeter`. Until the first call it is 0, so any pack with a
   * price above 0 counts as too expensive.
   */
  m_currentCoins = 0;
  readonly m_timeHide: number;
  protected override readonly exitName = "btn_exit";

  constructor(
    path: string,
    storeList: StorePackRecord[] | null,
    readonly m_card_config: CardsConfig | null,
    version: number,
    readonly m_promo: GloomdexPromoManager,
    album: GloomdexAlbum,
  ) {
    super(path, version, album);
    const art = new CAEPlayer(`${path}store/card_store`);
    this.SetArt(art);
    // Falls back to 0 if the main layer, its user data or the value is missing.
    this.m_timeHide = this.MainLayer()?.GetJSON_UserData()?.btn_pack ?? 0;
    this.MainLayer()?.SetAEUpdateAndActive(false);
    for (const { packTypeId, price } of storeList ?? []) {
      // With two packs in one column, a press would pay twice.
      if (this.m_store.some(({ first }) => first === packTypeId)) continue;
      const pack = new PairStore(packTypeId, price);
      this.m_store.push(pack);
      this.UpdatePack(pack);
    }
    if (!m_promo.IsPromoActive()) return;
    const tooltipLayer = new CSprite();
    this.AddChild(tooltipLayer);
    m_promo.AddPlaceHolderForButton(art);
    m_promo.AddPlaceHolderForTooltip(tooltipLayer);
  }

  // The packs on offer, and the coins that buy them

  protected override OfferedPacks(): OfferedPack[] {
    // The price stays behind: the base class learns the id and that one pack of it is on offer.
    return this.m_store.map(({ first: id }) => ({ id, amount: 1 }));
  }

  /**
   * Sets up one column: its price, a handler for each of its two buttons, and the state of its win
   * layer before any opening. Which button can be pressed is decided later, in `UpdateCoinsMeter`.
   */
  UpdatePack(pack: PairStore) {
    const { first: id, second: price } = pack;
    this.m_res?.FirstNumLabel(`album${id}/num_count`, true)?.SetShowPoints(true).SetNum(price);
    this.buttonOf(id, "pack/btn_pack")
      ?.SetName(`btn_pack_${id}`)
      .SetOnPressHandler(this, () => this.OnPackedClick(pack));
    this.buttonOf(id, "pack/btn_disabled")?.SetOnPressHandler(this, () => this.PlayTooltipByPromo());
    this.ResetWinLayer(this.layerOf(id, "pack/ae_win"));
  }

  OnPackedClick(pack: PairStore) {
    this.m_promo.SetDealsButtonActive(false);
    this.BuyPack(pack.first);
  }

  /**
   * Exactly one button of each column is enabled afterwards. With a price of 50, a count of 50 or
   * 60 enables "btn_pack", and 49 enables "btn_disabled".
   */
  override UpdateCoinsMeter(count: number) {
    this.m_currentCoins = count;
    this.#coinLabel?.SetShowPoints(true).SetNum(count);
    for (const { first: id, second: price } of this.m_store) {
      const isAffordable = count >= price;
      this.buttonOf(id, "pack/btn_pack")?.SetEnable(isAffordable);
      this.buttonOf(id, "pack/btn_disabled")?.SetEnable(!isAffordable);
    }
  }

  /**
   * Changes the label alone: `m_currentCoins` and the buttons keep the state of the last
   * `UpdateCoinsMeter`.
   */
  protected override CountCoins(count: number) {
    this.#coinLabel?.SwitchToNum(count);
  }

  get #coinLabel() {
    return this.m_res?.FirstNumLabel("ae_coin_panel/num_count", true) ?? null;
  }

  // Tooltips

  override IsShowTooltip(): boolean {
    // True if not even the cheapest pack can be paid for. Prices of 50 and 100 with 60 coins give
    // false, with 40 coins true; a store without packs gives true as well.
    return this.m_store.every(({ second: price }) => this.m_currentCoins < price);
  }

  protected override ShowLackOfCoins() {
    this.PlayTooltipByPromo();
  }

  /**
   * Reports the tap in either case, and also when `Show` calls it without a press. The store's own
   * tooltip plays unless the promo manager has one to show.
   */
  PlayTooltipByPromo() {
    const { eEEid_GloomdexPO } = eEventEntityId;
    SendEventEntity(
      eEEid_GloomdexPO,
      eEventEntityAction.eEEA_Tapped,
      UIComponentID.eID_GloomdexPO_DisabledCards_button,
    );
    if (!this.m_promo.IsShowTooltip()) this.PlayTooltip();
  }

  PlayTooltip() {
    this.m_res?.FirstAEPlayer("ae_tooltip")?.NextLoopPoint();
    this.PlayShopSound("collect_more_coins_pop_up.mp3");
  }

  // Opening the store: to buy packs, to show cards won in free spins, or to open packs that were paid for

  override Show() {
    // The check below needs the coins to be known already; `CreateStore` of the album passes them
    // on before anyone can call `Show`.
    this.ShowBase();
    if (this.IsShowTooltip()) this.PlayTooltipByPromo();
    this.#showTitle("CardStore");
    this.m_promo.SetDealsButtonActive(this.m_promo.IsPromoActive());
    this.PlayShopSound("open_close_card_store.mp3");
  }

  override ShowAwarded(result: AlbumRecord) {
    super.ShowAwarded(result);
    // Awarded packs cost nothing here, so the coin panel is stopped and hidden, and the promo's
    // button for deals goes with it.
    this.m_res?.FirstLayer("ae_coin_panel")?.SetAEUpdate(false);
    this.m_res?.FirstAEPlayer("ae_coin_panel")?.SetActive(false);
    this.#showTitle("CardPackAwarded");
    this.m_promo.SetDealsButtonActive(false);
  }

  override PlayPurchasePack(result: AlbumRecord) {
    this.m_promo.RemoveTooltip();
    // An answer without packs leaves the button for deals as it was, while the tooltip is removed
    // in both cases.
    if (result.packs) this.m_promo.SetDealsButtonActive(false);
    super.PlayPurchasePack(result);
  }

  /**
   * Goes through both names, so that the title shown before is switched off when the other one
   * comes on.
   */
  #showTitle(title: "CardStore" | "CardPackAwarded") {
    for (const name of ["CardStore", "CardPackAwarded"]) {
      this.m_res?.FirstLayer(`ae_logo/${name}`, true)?.SetActive(name === title);
    }
  }

  // The opening of packs

  protected override NewPack(packTypeId: number, data: WaitingPack["data"]): ResponsePackDataType {
    return new ResponsePackDataType(packTypeId, data);
  }

  protected override NewCard(id: number, isDuplicate: boolean): PackType {
    return new PackType(id, isDuplicate);
  }

  /** Whether the player had the card before; always false if the art has no label for duplicates. */
  protected override IsDuplicate({ quantity }: CardRecord, slot: AELayer): boolean {
    // The quantity includes the card just drawn: 1 means a first copy, 2 or more a duplicate.
    return quantity > 1 && slot.FirstLayer("duplicatelabel") !== null;
  }

  protected override CardPicture(cardId: number): string {
    return `card_${cardId}`;
  }

  protected override CardRarity(cardId: number): string | undefined {
    // Undefined if there is no configuration or the card is not in it.
    return this.m_card_config?.[cardId]?.rare;
  }

  /** Shows the backs of the cards again: `RewindAnimation` hides them if the player skips the opening of a pack. */
  override UpdateCardsFromResponse(data: WaitingPack["data"]) {
    super.UpdateCardsFromResponse(data);
    this.#showBacks(true);
  }

  override PlayWinPack(packTypeId: number) {
    super.PlayWinPack(packTypeId);
    this.PlayShopSound("card_pack_opens.mp3");
  }

  protected override EndOpening(art: CAEPlayer) {
    super.EndOpening(art);
    MiniGloomdexChallengeStartShowWinAnimation();
  }

  override RewindAnimation() {
    super.RewindAnimation();
    this.#showBacks(false);
  }

  #showBacks(isOn: boolean) {
    for (const back of this.MainLayer()?.FindByName("card_shirt_HD") ?? []) back.SetActive(isOn);
  }

  // Leaving

  /** Reports the album's page even if the album is closed: that has `AlbumGame` call `ReleaseAlbumRewards`. */
  protected override BeforeLeaving() {
    // `OpenProperAlbumPage` counts pages from 1 and the callback from 0, so page 4 is reported as
    // 3.
    this.m_promo.ClearDeals();
    this.m_promo.ClearTooltip();
    this.m_game.OnPageChangedCallback(this.m_game.OpenProperAlbumPage() - 1);
    MiniGloomdexChallengeStartShowWinAnimation();
  }
}
