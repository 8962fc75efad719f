import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { stableSort } from "#CorvelFramework/Utils/stableSort";
import type { DenomConfig } from "#Features/CustomFeatures/Cashier/CashierConfig";
import {
  BIG_DENOM_NUMBER,
  BIG_DENOM_SIZE_NAME,
  SMALL_DENOM_NUMBER,
  SMALL_DENOM_SIZE_NAME,
} from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";

/** An option, and the item of the layout box that is to show it. */
export interface DenomPlace {
  item: AELayer;
  option: KezOption;
  /** The place of the option on its page, from 0. */
  index: number;
  isBig: boolean;
  config?: DenomConfig;
}

/** How many options for coins are shown large, and how many in all, unless the configuration lists them. */
const BIG_COUNT = 3;
const MAX_COUNT = 6;

/**
 * Chooses which options a strip shows, in which order and size, and makes their places in its layout box, which comes
 * with one template for each size.
 */
export class DenomsLayout {
  /** The configured looks by the `index` of their option. The last one for an option counts. */
  private readonly configs: Map<number, DenomConfig>;

  constructor(
    private readonly box: AELayer,
    private readonly options: KezOption[],
    entries: DenomConfig[] | undefined,
  ) {
    const configs = Array.isArray(entries) ? entries.filter(({ denom }) => typeof denom === "number" && denom > 0) : [];
    this.configs = new Map(configs.map((config) => [config.denom! - 1, config]));
  }

  /** Makes places for the options that the configuration lists with their looks, each when it is asked for. */
  *configured(): Generator<DenomPlace> {
    for (const [index, config] of this.configs) {
      const isBig = config.denomSize === BIG_DENOM_SIZE_NAME;
      const option = this.options[index];
      if (!config.denomTop || !(isBig || config.denomSize === SMALL_DENOM_SIZE_NAME) || !option) continue;
      const item = this.box.CreateDboxItemCopy(isBig ? BIG_DENOM_NUMBER : SMALL_DENOM_NUMBER);
      if (item) yield { item, option, index, isBig, config };
    }
  }

  /** Leaves only these items in the box, in this order. */
  keepOnly(items: AELayer[]) {
    for (const template of [SMALL_DENOM_NUMBER, BIG_DENOM_NUMBER]) this.box.DeleteDboxItem(template);
    this.box.RearrangeDboxItems(items);
  }

  /** Makes places for the first options of the page. Returns none if the art can't hold them. */
  forCoins(): DenomPlace[] {
    const shown = this.options.slice(0, MAX_COUNT);
    return this.make(shown, Math.min(shown.length, BIG_COUNT));
  }

  /** Makes places for all options, those with the most gems first. Returns none if the art can't hold them. */
  forGems(): DenomPlace[] {
    stableSort(this.options, (one, other) => {
      const [gems, otherGems] = [one, other].map((option) => option.findSku(eKezBundleId.CurrencyGems));
      return gems && otherGems ? (otherGems.amount ?? 0) - (gems.amount ?? 0) : 0;
    });
    return this.make(this.options, 0);
  }

  private make(options: KezOption[], bigCount: number): DenomPlace[] {
    const { box, configs } = this;
    const smallCount = options.length - bigCount;
    if (!bigCount) box.DeleteDboxItem(BIG_DENOM_NUMBER);
    if (!smallCount) box.DeleteDboxItem(SMALL_DENOM_NUMBER);
    const templates = box.GetDboxItems();
    const items = [
      ...this.copies(BIG_DENOM_NUMBER, bigCount - 1),
      ...templates,
      ...this.copies(SMALL_DENOM_NUMBER, smallCount - 1),
    ];
    if (items.length < options.length) return [];
    box.RearrangeDboxItems(items);
    return options.map((option, index) => {
      return { item: items[index]!, option, index, isBig: index < bigCount, config: configs.get(index) };
    });
  }

  private copies(template: number, count: number): AELayer[] {
    return Array.from({ length: Math.max(0, count) }, () => this.box.CreateDboxItemCopy(template) ?? []).flat();
  }
}
