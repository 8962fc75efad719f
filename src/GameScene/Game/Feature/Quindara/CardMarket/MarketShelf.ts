/*
 * Puts prices, amounts and buttons on the columns of the market and keeps them in step with the
 * player's coins. A subclass fills the two stores and carries out the purchases. The Update…Pack
 * methods choose the price panel and wire the buttons, and the Update…PackButtons methods then
 * work inside the panel that the sale state selects. A change of coins goes through
 * UpdateCoinsMeter, which counts the label and then switches the buttons of the coin packs.
 */
import {
  eEventEntityAction,
  eEventEntityId,
  SendEventEntityComponentId,
  UIComponentID,
} from "#Common/Requests/ReportEvents";
import { CardShop } from "#GameScene/Game/Feature/Albums/CardShop";
import type { QuindaraAlbum } from "#GameScene/Game/Feature/Quindara/Album/QuindaraAlbum";
import type { CardPack } from "#GameScene/Game/Feature/Quindara/CardMarket/marketRecords";

/** Seconds in which the shown number of coins follows a change. */
const COUNT_TIME = 1;

/** The panels that show a price: the usual one, and the one with the old price beside it. */
const USUAL = "ae_collect";
const SALE = "ae_collect_sale";

/** What the card market offers, for coins of the album and for money, and the coins that the player has for it. */
export abstract class MarketShelf extends CardShop {
  declare readonly m_album: QuindaraAlbum;
  m_coinsStore: CardPack[] = [];
  m_moneyStore: CardPack[] = [];

  protected abstract BuyPackByCoins(packId: number): void;
  protected abstract BuyPackByMoney(packId: number): void;

  /**
   * Coin packs come first, then money packs. The array is new at each call, so changing it leaves
   * both stores as they are.
   */
  protected override OfferedPacks(): CardPack[] {
    return [...this.m_coinsStore, ...this.m_moneyStore];
  }

  DisablePack(packId: number) {
    this.m_res?.FirstLayer(`album${packId}`)?.SetActive(false);
  }

  // Packs for coins

  UpdateCoinPack(pack: CardPack) {
    // Both buttons get their handlers here, whatever the player can pay; UpdateCoinPackButtons
    // decides afterwards which of the two reacts.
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

  #isAffordable(pack: CardPack): boolean {
    // Having exactly the price is enough. With 90 coins, a pack of price 100 and discountPrice 80
    // can be bought during a sale but not outside it.
    return this.m_album.m_coins >= (this.#isOnSale(pack) ? pack.discountPrice : pack.price);
  }

  UpdateCoinPackButtons(pack: CardPack) {
    const isAffordable = this.#isAffordable(pack);
    this.buyButton(pack)?.SetEnable(isAffordable);
    this.buttonOf(pack.id, "pack/btn_disabled")?.SetEnable(!isAffordable);
    const panel = this.#panelOf(pack);
    this.layerOf(pack.id, `${panel}/active`)?.SetActive(isAffordable);
    this.layerOf(pack.id, `${panel}/disable`)?.SetActive(!isAffordable);
  }

  // Packs for money

  UpdateMoneyPack(pack: CardPack) {
    this.#showPrice(pack);
    // The art has one button for a single pack and another for several. An amount of 1 turns on
    // btn_pack and turns off btn_packs, an amount of 3 the reverse.
    for (const [name, isUsed] of [
      ["pack/btn_pack", pack.amount === 1],
      ["pack/btn_packs", pack.amount !== 1],
    ] as const) {
      this.buttonOf(pack.id, name)?.SetActive(isUsed).SetEnable(isUsed);
    }
    this.buyButton(pack)
      ?.SetName(`btn_pack_${pack.id}`)
      .SetOnPressHandler(this, () => this.BuyPackByMoney(pack.id));
    for (const name of ["pack/ae_win", "pack/ae_win_packs"]) this.ResetWinLayer(this.layerOf(pack.id, name));
  }

  UpdateMoneyPackButtons(pack: CardPack) {
    // Money packs don't depend on the coins, so the button for lack of coins stays off.
    this.buttonOf(pack.id, "pack/btn_disabled")?.SetEnable(false);
    // This button lies inside the price panel, so its path changes with the sale state. It starts
    // the same purchase as the buy button.
    this.buttonOf(pack.id, `${this.#panelOf(pack)}/btn_active`)
      ?.SetName(`btn_price_pack_${pack.id}`)
      .SetOnPressHandler(this, () => this.BuyPackByMoney(pack.id));
  }

  // Prices

  /** Coin packs are on sale together, money packs each for itself. */
  #isOnSale(pack: CardPack): boolean {
    // A money pack without a sale has to carry the same number twice: 4.99 and 4.99 give the usual
    // panel, 4.99 and 2.99 the sale panel.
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
    // Money gets two decimals, so 5 reads "was $5.00", while a coin price of 500 reads "was 500".
    const price = pack.isPurchasedByMoney ? `$${pack.price.toFixed(2)}` : pack.price;
    for (const label of this.m_res?.FindFontLabels(`album${pack.id}/${SALE}/sale_`, true) ?? []) {
      label.SetText(`was ${price}`);
    }
    this.#showPanel(pack, SALE, pack.discountPrice);
  }

  #showPanel(pack: CardPack, panel: string, price: number) {
    // Both panels are set each time, so the one from an earlier sale state can't stay visible
    // beside the new one.
    for (const name of [USUAL, SALE]) this.layerOf(pack.id, name)?.SetActive(name === panel);
    const path = `album${pack.id}/${panel}`;
    for (const label of this.m_res?.FindNumLabels(`${path}/num_count`, true) ?? []) {
      label.SetShowPoints(true);
      if (pack.isPurchasedByMoney) label.SetPrefix("$").SetNumRightZeros(2);
      label.SetNum(price);
    }
    // Gives "x1 pack" for 1 and "x3 packs" for 3.
    const amount = `x${pack.amount} ${pack.amount === 1 ? "pack" : "packs"}`;
    for (const label of this.m_res?.FindFontLabels(`${path}/multiplier`, true) ?? []) label.SetText(amount);
  }

  // Coins of the album

  override UpdateCoinsMeter(count: number, isInit = false) {
    if (!this.m_res) return;
    if (isInit) this.#coinLabel?.SetShowPoints(true).SetNum(count);
    else this.CountCoins(count);
    // Affordability is read from m_album.m_coins, not from count, so the album must hold the new
    // balance before this method runs.
    for (const pack of this.m_coinsStore) this.UpdateCoinPackButtons(pack);
  }

  protected override CountCoins(count: number) {
    this.#coinLabel?.SwitchToNum(count, COUNT_TIME);
  }

  get #coinLabel() {
    return this.m_res?.FirstNumLabel("collect/num_count", true) ?? null;
  }

  override IsShowTooltip(): boolean {
    // True when no coin pack can be paid for, and also when there are no coin packs at all.
    return !this.m_coinsStore.some((pack) => this.#isAffordable(pack));
  }

  protected override ShowLackOfCoins() {
    this.PlayTooltipMoreCoins();
  }

  PlayTooltipMoreCoins() {
    this.m_res?.FirstAEPlayer("ae_tooltip")?.NextLoopPoint();
    this.PlayShopSound("collect_more_coins_pop_up.mp3");
  }
}

/** The player presses something that has to do with packs for money. */
export function reportTap(component: number) {
  SendEventEntityComponentId(eEventEntityId.eEEid_QDPO, eEventEntityAction.eEEA_Tapped, component);
}
