import { CCasinoSceneManager } from "#CasinoSceneManager";
import {
  eEventEntityAction,
  eEventEntityId,
  SendEventEntityComponentId,
  UIComponentID,
} from "#Common/Requests/ReportEvents";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CLoadingSpinner } from "#Common/Widgets/CLoadingSpinner";
import type { CLoaderActivity } from "#CorvelFramework/Activity/CLoaderActivity";
import type { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { type CardsConfig, STATE_NEW } from "#GameScene/Game/Feature/Albums/albumRecords";
import { CardShop, type WaitingPack } from "#GameScene/Game/Feature/Albums/CardShop";
import { CQuindaraRequest } from "#GameScene/Game/Feature/Quindara/Album/CQuindaraRequest";
import type { QuindaraAlbum } from "#GameScene/Game/Feature/Quindara/Album/QuindaraAlbum";
import {
  Card,
  CardPack,
  LABEL_TEXT_ID,
  ResponsePackData,
} from "#GameScene/Game/Feature/Quindara/CardMarket/marketRecords";
import { FIRST_MONEY_PACK, QuindaraPromoManager } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraPromoManager";
import type { QuindaraBase } from "#GameScene/Game/Feature/Quindara/QuindaraBase";
import type { CardRecord, QuindaraRecord } from "#servers/albums";

const LAST_MONEY_PACK = 8;

/** Seconds in which the counter of the album's coins runs to a new number. */
const COUNT_TIME = 1;

/** The names of the panels with a price: the regular one, and the one of a sale, which also shows the old price. */
const USUAL = "ae_collect";
const SALE = "ae_collect_sale";

/** Seconds from the start of an opening until the pack bursts. */
const BURST_TIME = 1.5;

/** The shop of the second album. It asks the server for prices, and sells packs for money while there is an offer. */
export class CardMarketQD extends CardShop {
  declare readonly m_game: QuindaraBase;
  declare readonly m_album: QuindaraAlbum;
  /** The packs on offer: here those for coins of the album, in `m_moneyStore` those for money. */
  m_coinsStore: CardPack[] = [];
  m_moneyStore: CardPack[] = [];
  override readonly m_timeHide = 0.33;
  protected override readonly exitName = "btn_close";
  /** The spinner that shows while the server is asked for prices. */
  m_spiner: CLoaderActivity | null = null;
  /** Holds the sound of the bursting pack, which begins `BURST_TIME` after the start of the opening. */
  m_cardsOpenSound: CNode | null = null;
  /** The server's answer with packs that were paid for, if it came before the market was shown. */
  #paidPacks: QuindaraRecord | null = null;

  constructor(
    path: string,
    readonly m_cardConfig: CardsConfig | null,
    version: number,
    public m_promo: QuindaraPromoManager | null,
    album: QuindaraAlbum,
  ) {
    super(path, version, album);
  }

  // Opening

  /** Asks the server for the prices, and then shows the market. */
  override Show() {
    this.m_spiner = CLoadingSpinner.AddActivity(this, engine.eLoaderActivityType.eLAT_big, [0, 0]);
    this.m_spiner.SetText("");
    const promo = this.#offers;
    promo.SetHandler(() => {
      // If the handler stayed, it would be called for later offers, too.
      promo.SetHandler(null);
      if (this.proxy) this.#askPrices();
    });
    promo.SendRequest();
    this.PlayShopSound("open_close_card_store.mp3");
  }

  /** The album's promo manager; a market that was given none makes its own. */
  get #offers(): QuindaraPromoManager {
    if (this.m_promo) return this.m_promo;
    this.m_promo = new QuindaraPromoManager();
    this.m_game.AddChild(this.m_promo);
    return this.m_promo;
  }

  #askPrices() {
    const request = new CQuindaraRequest("packsprice", "itemId", 1, 0);
    request.SetResponser(this, () => this.#open(request.GetResponseQuindara()));
    request.SetResponserError(this, () => this.#open(null));
    AddRequest(request);
  }

  #open(prices: QuindaraRecord | null) {
    this.m_album.m_isDiscount = prices?.isDiscount ?? false;
    this.m_album.m_packStore = prices?.cardPackStore ?? this.m_album.m_packStore;
    this.ShowBase();
    CLoadingSpinner.RemoveActivity(this);
    this.m_spiner = null;
    this.m_res?.FirstButton("btn_info")?.SetActive(true);
    if (this.IsShowTooltip()) this.PlayTooltipMoreCoins();
    if (this.#paidPacks) this.PlayPurchasePack(this.#paidPacks);
  }

  /** Shows the market without asking for prices. */
  override ShowBase() {
    this.Init();
    super.ShowBase();
  }

  protected Init() {
    const isOffered = this.#offers.IsPromoActive();
    const art = new CAEPlayer(`${this.m_path}store/${isOffered ? "card_market" : "card_market2"}`);
    this.SetArt(art);
    if (!engine.IPhone) this.SetScale(this.m_album.GetScale().map((scale) => 1 / scale));
    const { m_isDiscount: isSale } = this.m_album;
    art.FirstLayer("ae_banner")?.SetActive(isSale);
    art.FirstLayer("ae_text/text1", true)?.SetActive(!isSale);
    art.FirstLayer("ae_text/text2", true)?.SetActive(isSale);
    this.MainLayer()?.SetActive(false);
    if (isOffered) {
      art.FirstButton("btn_info")?.SetOnPressHandler(this, () => CCasinoSceneManager.Get().OpenContactUsSupport());
    }
    this.#addCoinPacks();
    if (isOffered) this.#addMoneyPacks();
    this.UpdateCoinsMeter(this.m_album.m_coins, true);
  }

  #addCoinPacks() {
    const coinPacks = this.m_album.m_packStore ?? [];
    this.m_coinsStore = firstOfEachColumn(
      coinPacks.map((pack) => new CardPack(pack.packTypeId, pack.price, pack.discountPrice)),
    );
    for (const pack of this.m_coinsStore) this.UpdateCoinPack(pack);
  }

  #addMoneyPacks() {
    const packs = this.#offers.m_data!.offers.flatMap(({ priceUsd, data }) => {
      const content = data?.elements?.[0]?.data;
      if (!content) return [];
      return new CardPack(this.ColumnOfPaidPack(content.packType), priceUsd, priceUsd, content.amount, true);
    });
    this.m_moneyStore = firstOfEachColumn(packs);
    for (const pack of this.m_moneyStore) {
      this.UpdateMoneyPack(pack);
      this.UpdateMoneyPackButtons(pack);
    }
    for (let id = FIRST_MONEY_PACK; id <= LAST_MONEY_PACK; id++) {
      if (!this.m_moneyStore.some((pack) => pack.id === id)) this.DisablePack(id);
    }
    for (const outcome of [this.#offers.m_event_successful, this.#offers.m_event_error]) {
      outcome.AddEventListener(this, () => this.SetIsTouchesOn(true));
    }
  }

  protected override OfferedPacks(): CardPack[] {
    return [...this.m_coinsStore, ...this.m_moneyStore];
  }

  DisablePack(packId: number) {
    this.m_res?.FirstLayer(`album${packId}`)?.SetActive(false);
  }

  // Packs for coins

  UpdateCoinPack(pack: CardPack) {
    this.#showPrice(pack);
    this.buyButton(pack)
      ?.SetName(`btn_pack_${pack.id}`)
      .SetOnPressHandler(this, () => this.BuyPackByCoins(pack.id));
    this.buttonOf(pack.id, "pack/btn_disabled")?.SetOnPressHandler(this, () => {
      reportTap(UIComponentID.eID_QDPO_Disabled_Pack);
      this.PlayTooltipMoreCoins();
    });
    this.ResetWinLayer(this.layerOf(pack.id, "pack/ae_win"));
  }

  UpdateCoinPackButtons(pack: CardPack) {
    const isAffordable = this.m_album.isAffordable(pack);
    this.buyButton(pack)?.SetEnable(isAffordable);
    this.buttonOf(pack.id, "pack/btn_disabled")?.SetEnable(!isAffordable);
    const panel = this.#panelOf(pack);
    this.layerOf(pack.id, `${panel}/active`)?.SetActive(isAffordable);
    this.layerOf(pack.id, `${panel}/disable`)?.SetActive(!isAffordable);
  }

  // Packs for money

  UpdateMoneyPack(pack: CardPack) {
    this.#showPrice(pack);
    const isSingle = pack.amount === 1;
    this.buttonOf(pack.id, "pack/btn_pack")?.SetActive(isSingle).SetEnable(isSingle);
    this.buttonOf(pack.id, "pack/btn_packs")?.SetActive(!isSingle).SetEnable(!isSingle);
    this.buyButton(pack)
      ?.SetName(`btn_pack_${pack.id}`)
      .SetOnPressHandler(this, () => this.BuyPackByMoney(pack.id));
    for (const name of ["pack/ae_win", "pack/ae_win_packs"]) this.ResetWinLayer(this.layerOf(pack.id, name));
  }

  UpdateMoneyPackButtons(pack: CardPack) {
    this.buttonOf(pack.id, "pack/btn_disabled")?.SetEnable(false);
    this.buttonOf(pack.id, `${this.#panelOf(pack)}/btn_active`)
      ?.SetName(`btn_price_pack_${pack.id}`)
      .SetOnPressHandler(this, () => this.BuyPackByMoney(pack.id));
  }

  // Prices

  /** Packs for coins are on sale all together, each pack for money on its own. */
  #isOnSale(pack: CardPack): boolean {
    return pack.isPurchasedByMoney ? pack.discountPrice !== pack.price : this.m_album.m_isDiscount;
  }

  #panelOf(pack: CardPack): string {
    return this.#isOnSale(pack) ? SALE : USUAL;
  }

  #showPrice(pack: CardPack) {
    if (this.#isOnSale(pack)) this.SetupPackPriceDiscount(pack);
    else this.SetupPackPriceDefault(pack);
  }

  SetupPackPriceDefault(pack: CardPack) {
    this.#showPanel(pack, USUAL, pack.price);
  }

  SetupPackPriceDiscount(pack: CardPack) {
    const price = pack.isPurchasedByMoney ? `$${pack.price.toFixed(2)}` : pack.price;
    for (const label of this.m_res?.FindFontLabels(`album${pack.id}/${SALE}/sale_`, true) ?? []) {
      label.SetText(`was ${price}`);
    }
    this.#showPanel(pack, SALE, pack.discountPrice);
  }

  #showPanel(pack: CardPack, panel: string, price: number) {
    for (const name of [USUAL, SALE]) this.layerOf(pack.id, name)?.SetActive(name === panel);
    const path = `album${pack.id}/${panel}`;
    for (const label of this.m_res?.FindNumLabels(`${path}/num_count`, true) ?? []) {
      label.SetShowPoints(true);
      if (pack.isPurchasedByMoney) label.SetPrefix("$").SetNumRightZeros(2);
      label.SetNum(price);
    }
    const amount = `x${pack.amount} ${pack.amount === 1 ? "pack" : "packs"}`;
    for (const label of this.m_res?.FindFontLabels(`${path}/multiplier`, true) ?? []) label.SetText(amount);
  }

  // Coins of the album

  override UpdateCoinsMeter(count: number, isInit = false) {
    if (!this.m_res) return;
    if (isInit) this.#coinLabel?.SetShowPoints(true).SetNum(count);
    else this.CountCoins(count);
    for (const pack of this.m_coinsStore) this.UpdateCoinPackButtons(pack);
  }

  protected override CountCoins(count: number) {
    this.#coinLabel?.SwitchToNum(count, COUNT_TIME);
  }

  get #coinLabel() {
    return this.m_res?.FirstNumLabel("collect/num_count", true) ?? null;
  }

  override IsShowTooltip(): boolean {
    return !this.m_coinsStore.some((pack) => this.m_album.isAffordable(pack));
  }

  protected override ShowLackOfCoins() {
    this.PlayTooltipMoreCoins();
  }

  PlayTooltipMoreCoins() {
    this.m_res?.FirstAEPlayer("ae_tooltip")?.NextLoopPoint();
    this.PlayShopSound("collect_more_coins_pop_up.mp3");
  }

  // Buying

  BuyPackByCoins(packId: number) {
    this.BuyPack(packId);
  }

  /** Starts a purchase. The market takes touches again at the outcome; the packs come after the confirmation. */
  BuyPackByMoney(packId: number) {
    reportTap(UIComponentID.eID_QDPO_RMD_Pack);
    this.SetIsTouchesOn(false);
    this.PlayShopSound("buy_button.mp3");
    this.#offers.StartPurchasePack(packId);
  }

  override UpdateCardsStoreFromResponse(result: QuindaraRecord) {
    super.UpdateCardsStoreFromResponse(result);
    if (result.newCards !== undefined) this.m_game.m_collection?.SetNotificationCounter(result.newCards);
  }

  // Packs that were paid for, and cards won in free spins

  override IsUsed(): boolean {
    return super.IsUsed() || this.#paidPacks !== null;
  }

  override PlayPurchasePack(result: QuindaraRecord) {
    if (this.m_res) super.PlayPurchasePack(result);
    else this.#paidPacks = result;
  }

  protected override ColumnOfPaidPack(packType: number): number {
    return packType + FIRST_MONEY_PACK - 1;
  }

  override ShowAwarded(result: QuindaraRecord) {
    super.ShowAwarded(result);
    this.m_res?.FirstLayer("collect")?.SetAEUpdate(false);
  }

  // The opening of packs

  protected override NewPack(packId: number, data: WaitingPack["data"]): ResponsePackData {
    return new ResponsePackData(packId, data);
  }

  protected override NewCard(id: number, isDuplicate: boolean): Card {
    return new Card(id, isDuplicate);
  }

  protected override IsDuplicate({ quantity, status, label_id }: CardRecord): boolean {
    return quantity > 1 && (label_id === LABEL_TEXT_ID.DUPLICATE || status !== STATE_NEW);
  }

  protected override CardPicture(cardId: number): string {
    return `card_${cardId}_HD`;
  }

  protected override CardRarity(cardId: number): string | undefined {
    return this.m_cardConfig?.[cardId]?.type;
  }

  override PlayWinPack(packId: number) {
    super.PlayWinPack(packId);
    this.m_res?.FirstButton("btn_info")?.SetActive(false);
    this.m_cardsOpenSound ??= this.AddSoundHolder();
    this.PlayIn(this.m_cardsOpenSound, BURST_TIME, "card_pack_opens.mp3");
  }

  override RewindAnimation() {
    SAFE_DELETE_NODE(this.m_cardsOpenSound);
    this.m_cardsOpenSound = null;
    super.RewindAnimation();
  }

  // Leaving

  /** Calls `ReleaseAlbumRewards`. If the book is open and no rewards follow, also reports its page to the server. */
  protected override BeforeLeaving() {
    if (this.HasRewards() || !this.m_album.IsOpen()) this.m_game.ReleaseAlbumRewards();
    else this.m_game.OnPageChangedCallback(this.m_game.OpenProperAlbumPage() - 1);
  }

  /** Lets the player spin again, unless rewards follow: their popups still have to bring the balance up to date. */
  protected override AfterFading() {
    if (!this.HasRewards()) this.m_album.ReleaseGame();
  }
}

/** Reports that the player has pressed a pack that costs money, or more coins than they have. */
function reportTap(component: number) {
  SendEventEntityComponentId(eEventEntityId.eEEid_QDPO, eEventEntityAction.eEEA_Tapped, component);
}

/** Leaves out packs whose column has one already: a press buys the first pack of its column. */
function firstOfEachColumn(packs: CardPack[]): CardPack[] {
  return packs.filter((pack, place) => packs.findIndex(({ id }) => id === pack.id) === place);
}
