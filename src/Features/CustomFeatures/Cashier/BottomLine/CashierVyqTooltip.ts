/*
 * Fills the status tooltip with the multiplier of coins and a click sound. The multiplier comes
 * from the boosted status if that gives more than 1, and otherwise from the page.
 */
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CNode } from "#CorvelFramework/CNode";
import type { VyqPromosWrapper } from "#Features/Common/VyqPromosWrapper";
import { VyqTooltip } from "#Features/Common/VyqTooltip";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import type { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";

/** Says what the player's status brings in the store. */
export class CashierVyqTooltip extends VyqTooltip {
  constructor(
    readonly screen: CashierScreen,
    placeholder: CNode | null,
    folder: string,
    readonly page: KezPage | null | undefined,
    vyq: VyqPromosWrapper,
  ) {
    super(placeholder, `${folder}status_tooltip.xae`, vyq);
    // Has to follow `super`, since `multiplier` reads `page`, which is set only then.
    this.fill(this.multiplier, () => screen.feature.PlaySound("cashierredesign_generic_click"));
  }

  /** By how much the status multiplies the coins of an option. */
  get multiplier(): number {
    const boosted = this.vyq.getBoostedCoinsPackageValue();
    if (boosted > 1) return boosted;
    // Only the first option is read: if its record says 1.5, the tooltip shows 1.5, and without a
    // numeric record it shows 1.
    const coins = this.page?.options?.[0]?.findSku(eKezBundleId.Coins);
    const record = coins?.multiplierResponse.find((entry) => entry.multiplierName === "vyqBenefitSubTotalMultiplier");
    return typeof record?.multiplierValue === "number" ? record.multiplierValue : 1;
  }
}
