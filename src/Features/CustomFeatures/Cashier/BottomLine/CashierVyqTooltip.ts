import { CVyq } from "#Common/CVyq";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { BottomLineTooltip } from "#Features/CustomFeatures/Cashier/BottomLine/BottomLineTooltip";
import type { VyqPromosWrapper } from "#Features/CustomFeatures/Cashier/BottomLine/VyqPromosWrapper";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import type { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";

/** Says what the player's status brings in the store. */
export class CashierVyqTooltip extends BottomLineTooltip {
  constructor(
    readonly screen: CashierScreen,
    placeholder: CNode | null,
    folder: string,
    readonly page: KezPage | null | undefined,
    readonly vyq: VyqPromosWrapper,
  ) {
    super(placeholder, `${folder}status_tooltip.xae`);
    if (this.resource) this.fill(this.resource);
  }

  /** By how much the status multiplies the coins of an option. */
  get multiplier(): number {
    const boosted = this.vyq.getBoostedCoinsPackageValue();
    if (boosted > 1) return boosted;
    const coins = this.page?.options?.[0]?.findSku(eKezBundleId.Coins);
    const record = coins?.multiplierResponse.find((entry) => entry.multiplierName === "vyqBenefitSubTotalMultiplier");
    return typeof record?.multiplierValue === "number" ? record.multiplierValue : 1;
  }

  override show() {
    this.resource?.FirstFontLabel("status_name")?.SetText(this.vyq.getBoostedStatusName());
    super.show();
  }

  private fill(resource: CAEPlayer) {
    resource.FirstButton("btn_info")?.SetOnPressHandler(resource, () => {
      this.screen.feature.PlaySound("cashierredesign_generic_click");
      CVyq.ShowVYQPopup(true);
    });
    const isBoosted = this.vyq.isStatusBoostActive();
    const isTop = ["Tresslan Diamond", "Obrulin Diamond"].includes(this.vyq.getBoostedStatusName());
    resource.FirstLayer("tooltip")?.ActivateState(isBoosted ? "boost_on" : "boost_off");
    resource.FirstLayer("coins_packages")?.ActivateState(isBoosted && isTop ? "boosted" : "regular");
    resource.FirstLayer("coins")?.ActivateState("multiplier");
    resource.FirstNumLabel("num_multiplier")?.SetPrefix("x").SetNum(this.multiplier);
  }
}
