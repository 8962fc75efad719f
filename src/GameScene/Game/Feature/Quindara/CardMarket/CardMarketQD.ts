import { CCasinoSceneManager } from "#CasinoSceneManager";
import { UIComponentID } from "#Common/Requests/ReportEvents";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CLoadingSpinner } from "#Common/Widgets/CLoadingSpinner";
import { ActionChangeOpacityTo } from "#CorvelFramework/Actions/ActionFactories";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CLoaderActivity } from "#CorvelFramework/Activity/CLoaderActivity";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { skipTo } from "#CorvelFramework/GraphicsLoader/segments";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { engine } from "#engine";
import type { CardShop } from "#GameScene/Game/Feature/Gloomdex/Album/AlbumScreens";
import type { CardsConfig } from "#GameScene/Game/Feature/Gloomdex/Album/albumRecords";
import { CQuindaraRequest } from "#GameScene/Game/Feature/Quindara/Album/CQuindaraRequest";
import type { QuindaraAlbum } from "#GameScene/Game/Feature/Quindara/Album/QuindaraAlbum";
import type { QuindaraRecord } from "#GameScene/Game/Feature/Quindara/Album/quindaraRecords";
import { reportTap } from "#GameScene/Game/Feature/Quindara/CardMarket/MarketShelf";
import { CardPack, ResponsePackData } from "#GameScene/Game/Feature/Quindara/CardMarket/marketRecords";
import { PackOpeningQD } from "#GameScene/Game/Feature/Quindara/CardMarket/PackOpeningQD";
import { FIRST_MONEY_PACK, QuindaraPromoManager } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraPromoManager";
import type { QuindaraBase } from "#GameScene/Game/Feature/Quindara/QuindaraBase";
import { Rewards } from "#GameScene/Game/Feature/Quindara/Rewards/Rewards";

const LAST_MONEY_PACK = 8;

/**
 * One visit to the card market: the player buys packs with the coins of the album or with money, or opens what he was
 * awarded or has paid for. When he leaves, he gets the rewards for his new cards, and the market deletes itself.
 */
export class CardMarketQD extends PackOpeningQD implements CardShop {
  readonly m_game: QuindaraBase;
  /** Made with the art. */
  m_rewards: Rewards | null = null;
  /** What the player has after the rewards; 0 when nobody has told. */
  m_currentBalance = 0;
  m_hiding = false;
  /** Shows while the server is asked for prices. */
  m_spiner: CLoaderActivity | null = null;
  private isBuying = false;
  /** Packs paid for, which came before the market was shown. */
  private paidPacks: QuindaraRecord | null = null;

  constructor(
    path: string,
    cardConfig: CardsConfig | null,
    readonly m_version: number,
    public m_promo: QuindaraPromoManager | null,
    album: QuindaraAlbum,
  ) {
    super(path, cardConfig, album);
    this.m_game = album.GetGame();
  }

  // Opening

  /** Lets the player buy; the prices come first. */
  Show() {
    this.m_spiner = CLoadingSpinner.AddActivity(this, engine.eLoaderActivityType.eLAT_big, [0, 0]);
    this.m_spiner.SetText("");
    const promo = this.offers;
    promo.SetHandler(() => {
      // It tells of later offers too.
      promo.SetHandler(null);
      if (this.proxy) this.askPrices();
    });
    promo.SendRequest();
    this.playSound("open_close_card_store.mp3");
  }

  /** The album's; a market that was given none makes its own. */
  private get offers(): QuindaraPromoManager {
    if (this.m_promo) return this.m_promo;
    this.m_promo = new QuindaraPromoManager();
    this.m_game.AddChild(this.m_promo);
    return this.m_promo;
  }

  private askPrices() {
    const request = new CQuindaraRequest("packsprice", "itemId", 1, 0);
    request.SetResponser(this, () => this.open(request.GetResponseQuindara()));
    request.SetResponserError(this, () => this.open(null));
    AddRequest(request);
  }

  private open(prices: QuindaraRecord | null) {
    this.m_album.m_isDiscount = prices?.isDiscount ?? false;
    this.m_album.m_packStore = prices?.cardPackStore ?? this.m_album.m_packStore;
    this.ShowBase();
    CLoadingSpinner.RemoveActivity(this);
    this.m_spiner = null;
    this.m_res?.FirstButton("btn_info")?.SetActive(true);
    if (this.IsShowTooltip()) this.PlayTooltipMoreCoins();
    if (this.paidPacks) this.PlayPurchasePack(this.paidPacks);
  }

  /** Shows the market without asking for prices. */
  ShowBase() {
    this.Init();
    this.m_responsePackData = [];
    this.m_res?.SetActive(true);
    this.m_res?.Replay();
    this.SetIsTouchesOn(true);
  }

  private Init() {
    const isOffered = this.offers.IsPromoActive();
    const art = new CAEPlayer(`${this.m_path}store/${isOffered ? "card_market" : "card_market2"}`);
    this.m_res = art;
    this.AddChild(art);
    // Touches beside the buttons must not reach what lies below.
    art.AddChild(new CButton().SetSize(art.GetSize()), 0);
    const rewards = new Rewards(this.m_album);
    this.m_rewards = rewards;
    this.AddChild(rewards);
    rewards.SetOnRewardEndHandler(() => {
      this.m_game.UpdateBalance(this.m_currentBalance);
      this.Delete();
    });
    if (!engine.IPhone) this.SetScale(this.m_album.GetScale().map((scale) => 1 / scale));
    art.SetAutoDelete(true);
    art.SetActive(false);
    art.SetOnDeleteHandler(this, () => {
      this.m_res = null;
      if (this.HasRewards()) rewards.PlayRewards();
      else this.Delete();
    });
    this.prepareParts(art);
    this.bindButtons(art, isOffered);
    this.SetIsTouchesOn(false);
    this.fillShelf(isOffered);
    this.UpdateCoinsMeter(this.m_album.m_coins, true);
  }

  private prepareParts(art: CAEPlayer) {
    const { m_isDiscount: isSale } = this.m_album;
    const tooltip = art.FirstAEPlayer("ae_tooltip");
    tooltip?.SetOnEndPlay(this, () => tooltip.Replay());
    art.FirstLayer("ae_banner")?.SetActive(isSale);
    art.FirstLayer("ae_text/text1", true)?.SetActive(!isSale);
    art.FirstLayer("ae_text/text2", true)?.SetActive(isSale);
    this.mainLayer?.SetActive(false);
  }

  private bindButtons(art: CAEPlayer, isOffered: boolean) {
    const next = art.FirstButton("btn_continue");
    const close = art.FirstButton("btn_close");
    close?.SetEnable(true);
    close?.SetOnPressHandler(this, () => {
      next?.SetActive(false);
      this.Hide();
    });
    if (isOffered) {
      art.FirstButton("btn_info")?.SetOnPressHandler(this, () => CCasinoSceneManager.Get().OpenContactUsSupport());
    }
    art
      .FirstButton("btn_skip")
      ?.SetIsTouchesOn(false)
      .SetOnPressHandler(this, () => this.skipOpening(art));
    next?.SetIsTouchesOn(false).SetOnPressHandler(this, () => {
      if (!this.PlayNextPack()) this.Hide();
    });
  }

  private fillShelf(isOffered: boolean) {
    const coinPacks = this.m_album.m_packStore ?? [];
    this.m_coinsStore = coinPacks.map((pack) => new CardPack(pack.packTypeId, pack.price, pack.discountPrice));
    for (const pack of this.m_coinsStore) this.UpdateCoinPack(pack);
    if (!isOffered) return;
    this.m_moneyStore = this.offers.m_data!.offers.flatMap(({ priceUsd, data }) => {
      const content = data?.elements?.[0]?.data;
      if (!content) return [];
      return new CardPack(content.packType + FIRST_MONEY_PACK - 1, priceUsd, priceUsd, content.amount, true);
    });
    for (const pack of this.m_moneyStore) {
      this.UpdateMoneyPack(pack);
      this.UpdateMoneyPackButtons(pack);
    }
    for (let id = FIRST_MONEY_PACK; id <= LAST_MONEY_PACK; id++) {
      if (!this.m_moneyStore.some((pack) => pack.id === id)) this.DisablePack(id);
    }
    for (const outcome of [this.offers.m_event_successful, this.offers.m_event_error]) {
      outcome.AddEventListener(this, () => this.SetIsTouchesOn(true));
    }
  }

  // State of the visit

  HasRewards(): boolean {
    return (this.m_rewards?.GetSizeRewards() ?? 0) > 0;
  }

  /** Packs are opened once in a visit. */
  IsUsed(): boolean {
    return this.m_hiding || this.isBuying || this.m_cards.length > 0;
  }

  IsPlayingRewards(): boolean {
    return this.m_hiding && this.m_res === null;
  }

  Syncronize({ gdCoin, actualBalance }: QuindaraRecord) {
    if (gdCoin) this.UpdateCoinsMeter(gdCoin.collected);
    this.m_currentBalance = actualBalance ?? this.m_currentBalance;
  }

  // Buying

  /** Until the answer is there the market takes no touches, and stays open. */
  override BuyPackByCoins(packId: number) {
    this.SetIsTouchesOn(false);
    this.isBuying = true;
    this.playSound("buy_button.mp3");
    const request = new CQuindaraRequest("buypack", "itemId", packId, this.m_version);
    request.SetResponser(this, () => this.takeAnswer(packId, request.GetResponseQuindara()));
    request.SetOnDeleteHandler(this, () => this.endBuying());
    AddRequest(request);
  }

  private endBuying() {
    if (!this.isBuying) return;
    this.isBuying = false;
    this.SetIsTouchesOn(true);
  }

  private takeAnswer(packId: number, result: QuindaraRecord | null) {
    if (result) this.m_game.SyncronizeWithData(result);
    this.endBuying();
    if (result?.sets) {
      this.openPacks([new ResponsePackData(packId, result)], result);
      this.m_res?.FirstButton("btn_close")?.SetEnable(false);
    } else if (this.IsShowTooltip()) {
      this.PlayTooltipMoreCoins();
    }
  }

  /** The packs come when the player has read the confirmation. The market takes touches again at the outcome. */
  override BuyPackByMoney(packId: number) {
    reportTap(UIComponentID.eID_QDPO_RMD_Pack);
    this.SetIsTouchesOn(false);
    this.playSound("buy_button.mp3");
    this.offers.StartPurchasePack(packId);
  }

  // Packs

  private openPacks(packs: ResponsePackData[], result: QuindaraRecord) {
    this.m_responsePackData = packs;
    this.PlayNextPack();
    this.UpdateCardsStoreFromResponse(result);
  }

  /** Opens packs that were paid for, one after another. */
  PlayPurchasePack(result: QuindaraRecord) {
    if (!result.packs) return;
    if (!this.m_res) {
      this.paidPacks = result;
      return;
    }
    for (const name of ["ae_tooltip", "btn_close"]) this.m_res.FirstLayer(name)?.SetActive(false);
    const packs = result.packs.map((pack) => new ResponsePackData(pack.id + FIRST_MONEY_PACK - 1, pack));
    this.openPacks(packs, result);
  }

  /** Opens cards that were won in free spins, as a pack of one of the columns for coins. Nothing is for sale then. */
  ShowAwarded(result: QuindaraRecord) {
    this.ShowBase();
    this.openPacks([new ResponsePackData(engine.GetRandom(1, FIRST_MONEY_PACK - 1), result)], result);
    this.m_res?.FirstLayer("collect")?.SetAEUpdate(false);
    this.m_res?.FirstLayer("ae_tooltip")?.SetActive(false);
    for (const name of ["btn_disabled", "btn_pack", "btn_packs"]) {
      for (const button of this.m_res?.FindButtons(name) ?? []) {
        button.SetEnable(false);
        button.SetIsTouchesOn(false);
      }
    }
  }

  UpdateCardsStoreFromResponse(result: QuindaraRecord) {
    const { gdCoin, newCards, actualBalance, rewards } = result;
    if (gdCoin) {
      this.m_game.ParseUpdateFromStore(gdCoin, result);
      this.countCoins(gdCoin.collected);
    }
    if (newCards !== undefined) this.m_game.m_collection?.SetNotificationCounter(newCards);
    this.m_currentBalance = actualBalance ?? this.m_currentBalance;
    if (rewards) this.m_rewards?.InitRewards(rewards);
  }

  // Leaving

  Hide() {
    const { m_res: art } = this;
    if (this.m_hiding || this.isBuying || !art) return;
    this.m_hiding = true;
    if (!this.HasRewards() && this.m_album.IsOpen()) {
      // The server hears which page the player comes back to.
      this.m_game.OnPageChangedCallback(this.m_game.OpenProperAlbumPage() - 1);
    } else {
      this.m_game.ReleaseRewards();
    }
    this.SetIsTouchesOn(false);
    const { mainLayer: main } = this;
    const vanish = new CActionRunEvent(this, () => {
      main?.SetActive(false);
      // The rewards bring the balance up to date; until then nobody may spin.
      if (!this.HasRewards()) this.m_album.ReleaseGame();
    });
    main?.AddAction(new CActionSequence([ActionChangeOpacityTo(main, 0, this.m_timeHide), vanish]));
    skipTo(art, "PausePopup");
    art.NextLoopPoint();
    this.playSound("generic_click.mp3");
  }
}
