import { eEventEntityAction, eEventEntityId, SendEventEntity, UIComponentID } from "#Common/Requests/ReportEvents";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { ActionChangeOpacityTo } from "#CorvelFramework/Actions/ActionFactories";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CSprite } from "#CorvelFramework/CSprite";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { skipTo } from "#CorvelFramework/GraphicsLoader/segments";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { engine } from "#engine";
import {
  type AlbumRecord,
  type CardsConfig,
  MiniGloomdexChallengeStartShowWinAnimation,
  PairStore,
  ResponsePackDataType,
  type StorePackRecord,
} from "#GameScene/Game/Feature/Gloomdex/Album/albumRecords";
import type { GloomdexAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import { PackOpening } from "#GameScene/Game/Feature/Gloomdex/Album/PackOpening";
import type { GloomdexPromoManager } from "#GameScene/Game/Feature/Gloomdex/Album/Promo/GloomdexPromoManager";
import type { IGloomdexBase } from "#GameScene/Game/Feature/Gloomdex/IGloomdexBase";
import type { Rewards } from "#GameScene/Game/Feature/Gloomdex/Rewards/Rewards";

/** An awarded pack is of no type that the server names: its art is one of the first four. */
const LAST_AWARDED_ART = 4;

/**
 * One visit to the card store: the player buys a pack with the coins of the album, or opens what he was awarded or has
 * paid for. When he leaves, he gets the rewards for his new cards, and the store deletes itself.
 */
export class CardStore extends PackOpening {
  /** The packs that wait to be opened. */
  m_responsePackData: ResponsePackDataType[] = [];
  readonly m_rewards: Rewards;
  m_currentCoins = 0;
  /** What the player has after the rewards; 0 when nobody has told. */
  m_currentBalance = 0;
  m_hiding = false;
  readonly m_game: IGloomdexBase;
  private isBuying = false;

  constructor(
    path: string,
    storeList: StorePackRecord[] | null,
    cardsConfig: CardsConfig | null,
    readonly m_version: number,
    readonly m_promo: GloomdexPromoManager,
    private readonly album: GloomdexAlbum,
  ) {
    super(path, cardsConfig);
    this.m_game = album.GetGame();
    this.m_rewards = album.CreateRewards();
    this.AddChild(this.m_rewards);
    this.m_rewards.SetOnRewardEndHandler(() => {
      this.m_game.UpdateBalance(this.m_currentBalance);
      this.Delete();
    });
    this.prepareArt(this.m_res!);
    this.SetIsTouchesOn(false);
    for (const { packTypeId, price } of storeList ?? []) {
      const pack = new PairStore(packTypeId, price);
      this.m_store.push(pack);
      this.UpdatePack(pack);
    }
    if (!m_promo.IsPromoActive()) return;
    const tooltipLayer = new CSprite();
    this.AddChild(tooltipLayer);
    m_promo.AddPlaceHolderForButton(this.m_res!);
    m_promo.AddPlaceHolderForTooltip(tooltipLayer);
  }

  private prepareArt(art: CAEPlayer) {
    // Touches beside the buttons must not reach what lies below.
    art.AddChild(new CButton().SetSize(art.GetSize()), 0);
    art.SetAutoDelete(true);
    art.SetActive(false);
    art.SetOnDeleteHandler(this, () => {
      this.m_res = null;
      if (this.HasRewards()) this.m_rewards.PlayRewards();
      else this.Delete();
    });
    const tooltip = art.FirstAEPlayer("ae_tooltip");
    tooltip?.SetOnEndPlay(this, () => tooltip.Replay());
    this.mainLayer?.SetAEUpdateAndActive(false);

    const exit = art.FirstButton("btn_exit");
    exit?.SetEnable(true);
    exit?.SetOnPressHandler(this, () => {
      art.FirstButton("btn_continue")?.SetActive(false);
      this.Hide();
    });
    const press = (name: string, callback: () => void) =>
      art.FirstButton(name)?.SetIsTouchesOn(false).SetOnPressHandler(this, callback);
    press("btn_skip", () => {
      this.RewindAnimation();
      skipTo(art, "PausePopup");
    });
    press("btn_continue", () => {
      if (!this.PlayNextPack()) this.Hide();
    });
  }

  UpdatePack(pack: PairStore) {
    this.m_res?.FirstNumLabel(`album${pack.first}/num_count`, true)?.SetShowPoints(true).SetNum(pack.second);
    const button = this.packButton(pack, "btn_pack")?.SetName(`btn_pack_${pack.first}`);
    button?.SetOnPressHandler(this, () => this.OnPackedClick(pack));
    this.packButton(pack, "btn_disabled")?.SetOnPressHandler(this, () => this.PlayTooltipByPromo());
    const layer = this.packWin(pack);
    const win = layer && AELayerSource.GetAEPlayer(layer);
    layer?.SetActive(false);
    win?.SetOnEndPlay(this, () => {
      layer?.SetActive(false);
      win.Replay();
    });
  }

  // State of the visit

  /** A visit opens once: one pack, what was awarded, or what was paid for. */
  IsUsed(): boolean {
    return this.m_hiding || this.m_cards.length > 0;
  }

  /** The store itself has left the screen. */
  IsPlayingRewards(): boolean {
    return this.m_res === null;
  }

  HasRewards(): boolean {
    return this.m_rewards.GetSizeRewards() > 0;
  }

  /** No pack is within reach: the player should collect more coins. */
  IsShowTooltip(): boolean {
    return this.m_store.every(({ second: price }) => this.m_currentCoins < price);
  }

  UpdateCoinsMeter(count: number) {
    this.m_currentCoins = count;
    this.coinLabel?.SetShowPoints(true).SetNum(count);
    for (const pack of this.m_store) {
      const isAffordable = count >= pack.second;
      this.packButton(pack, "btn_pack")?.SetEnable(isAffordable);
      this.packButton(pack, "btn_disabled")?.SetEnable(!isAffordable);
    }
  }

  private get coinLabel() {
    return this.m_res?.FirstNumLabel("ae_coin_panel/num_count", true) ?? null;
  }

  Syncronize({ gdCoin, actualBalance }: AlbumRecord) {
    if (gdCoin) this.UpdateCoinsMeter(gdCoin.collected);
    this.m_currentBalance = actualBalance ?? this.m_currentBalance;
  }

  // Three ways in

  ShowBase() {
    this.m_responsePackData = [];
    this.m_res?.SetActive(true);
    this.m_res?.Replay();
    this.SetIsTouchesOn(true);
  }

  Show() {
    this.ShowBase();
    if (this.IsShowTooltip()) this.PlayTooltipByPromo();
    this.showTitle("CardStore");
    this.m_promo.SetDealsButtonActive(this.m_promo.IsPromoActive());
    this.playSound("open_close_card_store.mp3");
  }

  /** Opens cards that were won in free spins. */
  ShowAwarded(result: AlbumRecord) {
    this.ShowBase();
    this.m_responsePackData.push(new ResponsePackDataType(engine.GetRandom(1, LAST_AWARDED_ART), result));
    this.PlayNextPack();
    this.UpdateCardsStoreFromResponse(result);
    this.m_res?.FirstLayer("ae_coin_panel")?.SetAEUpdate(false);
    this.m_res?.FirstAEPlayer("ae_coin_panel")?.SetActive(false);
    this.m_res?.FirstLayer("ae_tooltip")?.SetActive(false);
    this.showTitle("CardPackAwarded");
    this.m_promo.SetDealsButtonActive(false);
    for (const button of ["btn_disabled", "btn_pack"].flatMap((name) => this.m_res?.FindButtons(name) ?? [])) {
      button.SetEnable(false);
      button.SetIsTouchesOn(false);
    }
  }

  /** Opens packs that were paid for, one after another. */
  PlayPurchasePack(result: AlbumRecord) {
    this.m_promo.RemoveTooltip();
    if (!result.packs) return;
    for (const name of ["ae_tooltip", "btn_exit"]) this.m_res?.FirstLayer(name)?.SetActive(false);
    this.m_promo.SetDealsButtonActive(false);
    this.m_responsePackData = result.packs.map((pack) => new ResponsePackDataType(pack.id, pack));
    this.PlayNextPack();
    this.UpdateCardsStoreFromResponse(result);
  }

  private showTitle(title: "CardStore" | "CardPackAwarded") {
    for (const name of ["CardStore", "CardPackAwarded"]) {
      this.m_res?.FirstLayer(`ae_logo/${name}`, true)?.SetActive(name === title);
    }
  }

  // Buying

  /** Until the answer is there the store takes no touches, and stays open. */
  OnPackedClick(pack: PairStore) {
    this.m_promo.SetDealsButtonActive(false);
    this.SetIsTouchesOn(false);
    this.isBuying = true;
    this.playSound("buy_button.mp3");
    const request = this.album.CreateRequest("buypack", "itemId", pack.first, this.m_version);
    AddRequest(request);
    request.SetResponser(this, () => this.takeAnswer(pack, request.GetResponseGloomdex()));
    request.SetOnDeleteHandler(this, () => this.endBuying());
  }

  private endBuying() {
    if (!this.isBuying) return;
    this.isBuying = false;
    this.SetIsTouchesOn(true);
  }

  private takeAnswer(pack: PairStore, result: AlbumRecord | null) {
    if (result) this.m_game.SyncronizeWithData(result);
    this.endBuying();
    if (result?.sets) {
      this.m_responsePackData.push(new ResponsePackDataType(pack.first, result));
      this.PlayNextPack();
      this.UpdateCardsStoreFromResponse(result);
      this.m_res?.FirstButton("btn_exit")?.SetEnable(false);
    } else if (this.IsShowTooltip()) {
      this.PlayTooltipByPromo();
    }
  }

  /** Answers false when no pack is left. */
  PlayNextPack(): boolean {
    const pack = this.m_responsePackData.shift();
    if (!pack) return false;
    this.m_res?.FirstButton("btn_continue")?.SetIsTouchesOn(false);
    this.UpdateCardsFromResponse(pack.second);
    this.PlayWinPack(pack.first);
    return true;
  }

  UpdateCardsStoreFromResponse(result: AlbumRecord) {
    const { gdCoin, actualBalance, rewards } = result;
    if (gdCoin) {
      this.m_game.ParseUpdateFromStore(gdCoin, result);
      this.coinLabel?.SwitchToNum(gdCoin.collected);
    }
    this.m_currentBalance = actualBalance ?? this.m_currentBalance;
    if (rewards) this.m_rewards.InitRewards(rewards);
  }

  // Tooltips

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
    this.playSound("collect_more_coins_pop_up.mp3");
  }

  // Leaving

  Hide() {
    if (this.m_hiding || this.isBuying) return;
    this.m_hiding = true;
    this.m_promo.ClearDeals();
    this.m_promo.ClearTooltip();
    // The server hears which page the player comes back to.
    this.m_game.OnPageChangedCallback(this.m_game.OpenProperAlbumPage() - 1);
    this.SetIsTouchesOn(false);
    const { mainLayer: main } = this;
    if (main) {
      const vanish = new CActionRunEvent(this, () => main.SetActive(false));
      main.AddAction(new CActionSequence([ActionChangeOpacityTo(main, 0, this.m_timeHide), vanish]));
    }
    if (this.m_res) skipTo(this.m_res, "PausePopup");
    this.m_res?.NextLoopPoint();
    this.playSound("generic_click.mp3");
    MiniGloomdexChallengeStartShowWinAnimation();
  }
}
