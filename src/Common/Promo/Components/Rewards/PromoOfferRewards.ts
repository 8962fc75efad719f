/*
 * Lays out one option of an offer and reports when the player presses its buy button. `init`
 * resolves the bundle to a list of rewards, puts it in order, deals it to the numbered
 * placeholders and passes the rest on to the areas; the button and the prices follow. Each reward
 * becomes an item in `rewardItems`, where the methods for coins look up theirs later, so these
 * have nothing to work on before `init`.
 */
import { CCommon } from "#Common/CGameCommon";
import { appendVyqSkuItem } from "#Common/Promo/Components/PromoOfferVYQResolveData";
import { PromoOfferRewardCreatorInstance } from "#Common/Promo/Components/Rewards/PromoOfferRewardCreator";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { fillPlaceholder } from "#CorvelFramework/GUI/fillPlaceholder";
import { JEvent } from "#CorvelFramework/JEvent";
import { readJson } from "#CorvelFramework/Utils/readJson";
import type { Vector } from "#engine";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import type { PaymentPageBundleData, PaymentPageOptionData } from "#KEZ/PaymentPageData";

/** The option that the player wants to buy; `index` is its place on the page. */
export interface OfferPress {
  option: PaymentPageOptionData;
  index: number;
}

/**
 * One option of an offer in its layer of the promotion's art: rewards, prices and the buy button. The first rewards go
 * into the numbered placeholders, the others fill the rows of the areas. The layer has the button "btn_buy", the
 * layers "SkuPlaceholder_1" and so on, and the areas "SkuArea".
 */
export class PromoOfferRewards {
  skuResolveDatas: SkuAssetResolveData[] = [];
  rewardItems: RewardItem[] = [];
  btnBuy: CButton | null = null;
  /** Raised with an `OfferPress`. */
  readonly onBuyEvent: JEvent;

  constructor(
    readonly offerLayer: AELayer,
    public data: PaymentPageOptionData,
    readonly offerIndex = -1,
  ) {
    this.onBuyEvent = new JEvent(offerLayer);
  }

  get skuPlaceholderName(): string {
    return "SkuPlaceholder";
  }

  get skuAreaName(): string {
    return "SkuArea";
  }

  get rowDBOXName(): string {
    return "Row";
  }

  init() {
    const { bundle } = this.data;
    // Done before the rewards are created: the badge of a reward item looks for the percentage in
    // `skuData`, not in the entry of the bundle.
    for (const { skuData, coinsSalePercentage } of bundle)
      if (skuData) skuData.coinsSalePercentage = coinsSalePercentage;
    this.skuResolveDatas = SkuHandler.getByArray(bundle, IconSize.Small, "tlpoPipeline", false);
    this.sortByHighlights();
    // Comes after the sorting, so that highlighted SKUs cannot push the status points out of the
    // last place.
    appendVyqSkuItem(this.data, this.skuResolveDatas);
    this.findSkuAreas(this.#fillPlaceholders());
    this.initBuyButton();
    this.initPrice();
    this.initOldPrice();
  }

  /** Moves the SKUs that the page highlights to the front. */
  sortByHighlights() {
    const { skuHighlights } = this.data.additionalData ?? {};
    if (!Array.isArray(skuHighlights)) return;
    const others = [...this.skuResolveDatas];
    // `splice` takes each match out of `others`, so no SKU is shown twice. SKUs 1, 2, 3 with the
    // highlights 3, 9, 1 become 3, 1, 2: the unknown 9 adds nothing.
    const first = skuHighlights.flatMap((id) => {
      const index = others.findIndex(({ skuId }) => skuId === id);
      return index < 0 ? [] : others.splice(index, 1);
    });
    this.skuResolveDatas = [...first, ...others];
  }

  findSkuAreas(rewards: SkuAssetResolveData[]) {
    const areas = this.offerLayer.FindByName(`${this.skuAreaName}_*`);
    // Without numbered areas the single unnumbered one takes everything. Without rewards the call
    // returns at once and the areas stay as the art has them.
    if (!areas.length || !rewards.length) {
      return this.fillInSkuAreas([this.offerLayer.FirstLayer(this.skuAreaName)], rewards);
    }
    // `placeInSkuArea` shows an area again once it has rewards for it, so the unused ones stay
    // hidden.
    for (const area of areas) area.SetAEUpdateAndActive(false);
    const numberOf = (area: AELayer) => Number.parseInt(area.GetKeyName().split("_")[1]!, 10);
    // Compares numbers, not names, so that `SkuArea_2` is filled before `SkuArea_10`.
    areas.sort((one, other) => numberOf(one) - numberOf(other));
    this.fillInSkuAreas(areas, rewards);
  }

  /** The comment of an area says how many rows and columns it has: `{"rows": 2, "columns": 3}`. */
  fillInSkuAreas(areas: (AELayer | null)[], rewards: SkuAssetResolveData[]) {
    if (!areas[0] || !rewards.length) return;
    let start = 0;
    for (const area of areas) {
      // An area without a readable comment holds one reward. The sizes may be numbers or strings.
      const grid = readJson(area!.GetComment()) ?? { rows: 1, columns: 1 };
      const [rows, columns] = [Number.parseInt(grid.rows, 10), Number.parseInt(grid.columns, 10)];
      const taken = rewards.slice(start, start + rows * columns);
      start += rows * columns;
      // Only the rows and columns in use are made: two rewards in a grid of 2 by 3 give one row of
      // two cells. An area left without rewards gets 0 / 0 rows, which does no harm, as
      // `placeInSkuArea` returns before using it.
      const filled = Math.min(columns, taken.length);
      this.placeInSkuArea(area, taken, Math.min(rows, Math.ceil(taken.length / filled)), filled);
    }
  }

  placeInSkuArea(area: AELayer | null, rewards: SkuAssetResolveData[], rows: number, columns: number) {
    if (!area || !rewards.length) return;
    area.SetAEUpdateAndActive(true);
    fillBox(area, rows, (line, row) => {
      const cells = line.FirstLayer(this.rowDBOXName);
      // The last row may be shorter: four rewards in three columns make rows of three and one.
      const inRow = rewards.slice(row * columns, (row + 1) * columns);
      if (cells) fillBox(cells, inRow.length, (cell, column) => this.createRewardItem(cell, inRow[column]!));
    });
  }

  createRewardItem(layer: AELayer, resolved: SkuAssetResolveData) {
    const item = PromoOfferRewardCreatorInstance.create(resolved);
    item.initWithLayer(layer, resolved, "promo_tlpo");
    this.rewardItems.push(item);
  }

  // The purchase

  initBuyButton() {
    const layer = this.offerLayer.FirstLayer("btn_buy");
    this.btnBuy = layer && AELayerSource.GetButton(layer);
    if (!this.btnBuy) return;
    this.btnBuy.SetName(`btn_buy_${this.offerIndex}`);
    this.btnBuy.SetOnPressHandler(this.offerLayer, () => {
      // Built at the moment of the press, so the event carries the option that `data` holds then.
      const press: OfferPress = { option: this.data, index: this.offerIndex };
      this.onBuyEvent.RunEvent(press);
    });
  }

  setEnableButtons(enabled: boolean) {
    this.btnBuy?.SetEnable(enabled);
  }

  initPrice() {
    this.changePrice("priceUsd", this.data.cost);
  }

  initOldPrice() {
    this.changePrice("basePriceUsd", this.data.oldCost);
  }

  /**
   * Only a price of exactly 0 hides the layer. Otherwise the art keeps its own words around the
   * number: 4.99 in "ONLY $[value]" gives "ONLY $4.99".
   */
  changePrice(layerName: string, price: number) {
    const layer = this.offerLayer.FirstLayer(layerName);
    if (!layer) return;
    if (price === 0) layer.SetAEUpdateAndActive(false);
    else fillPlaceholder(AELayerSource.GetBMFontLabel(layer), "[value]", price);
  }

  // The coins, which change while a club adds its share

  /** Counts the shown coins to the amount at the path `dataField` of the bundle's coins entry, in `time` seconds. */
  updateCoinsAmount(dataField: string, time = 0) {
    const amount = coinsAmountAt(this.data, dataField);
    // An amount of 0 leaves the shown number as it is.
    if (amount) coinsItemOf(this.rewardItems)?.updateItemText(amount, time);
  }

  getCoinsStartGlobalPosition(): Vector {
    return coinsItemOf(this.rewardItems)?.startGlobalPosition ?? [0, 0];
  }

  /** Deals the rewards to the numbered placeholders; returns those without one. */
  #fillPlaceholders(): SkuAssetResolveData[] {
    const name = this.skuPlaceholderName;
    for (const layer of this.offerLayer.FindByName(`${name}_*`)) layer.SetAEUpdateAndActive(false);
    // The filter also creates the items. Placeholders count from 1, and a missing number is not
    // made up for: with the places 1 and 3, the second reward is returned for the areas and the
    // third goes to place 3.
    return this.skuResolveDatas.filter((resolved, index) => {
      const layer = this.offerLayer.FirstLayer(`${name}_${index + 1}`);
      if (!layer) return true;
      layer.SetAEUpdateAndActive(true);
      this.createRewardItem(layer, resolved);
      return false;
    });
  }
}

export function isCoins({ skuId }: SkuAssetResolveData | PaymentPageBundleData): boolean {
  return skuId === eKezBundleId.Coins;
}

export function coinsItemOf(items: readonly RewardItem[]): RewardItem | undefined {
  return items.find(({ data }) => data && isCoins(data));
}

/**
 * Commas separate the names in the path, as in `skuData,amount`. A value that is null or undefined
 * counts as 0.
 */
export function coinsAmountAt({ bundle }: PaymentPageOptionData, dataField: string): number {
  return Number(CCommon.GetValueByPath(bundle.find(isCoins), dataField) ?? 0);
}
