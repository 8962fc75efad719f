import { CVyq } from "#Common/CVyq";
import { afterConfirmation } from "#Common/Purchases/confirmationEnd";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";
import { CashierDenomView } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomView";
import type { KezCoupon } from "#Features/CustomFeatures/Cashier/Pages/KezCoupon";

const { CurrencyGems } = eKezBundleId;

/** An option of the gems tab. */
export class CashierDenomGemsView extends CashierDenomView {
  /** Whether the change of the amount was shown since the art was made. */
  gemsAnimated = false;
  override mainValueNewAmount = "num_gems_amount_";

  override get path(): string {
    return inFolder(this.screen.path, "denom_gems.xae");
  }

  override get pathTop(): string {
    return inFolder(this.screen.path, `top_of_the_denoms/gems/top_gems_${this.index + 1}.xae`);
  }

  override get skuId(): number {
    return CurrencyGems;
  }

  override getMainValueCoupon(): KezCoupon | undefined {
    return this.page?.findGemCoupon();
  }

  override init(): boolean {
    if (!super.init()) return false;
    this._initAmount(CurrencyGems, this.mainValueNewAmount);
    return true;
  }

  override _initStatusPoints() {
    const layer = this.player!.FirstLayer("info_status_points");
    if (!CVyq.IsActivated()) return layer?.SetAEUpdateAndActive(false);
    super._initStatusPoints();
    if (layer) this.vyqItem?.createItem(layer);
  }

  override refresh() {
    this.gemsAnimated = false;
    super.refresh();
    this.cutGems(null, true);
  }

  /** Returns the change of the amount, unless there is a coupon, which shows it by `showMainValueCouponDiscount`. */
  override showMainValueChange(): CAction {
    return this.getMainValueCoupon() ? super.showMainValueChange() : this.showMainValueCouponDiscount();
  }

  override showMainValueCouponDiscount(): CAction {
    const sequence = new CActionSequence();
    if (!this.gemsAnimated) this.cutGems(sequence);
    this.gemsAnimated = true;
    return sequence;
  }

  override _onPurchaseConfirmedHandler(response: string) {
    super._onPurchaseConfirmedHandler(response);
    if (SkuHandler._isEnabledPSP || !this.player?.proxy) return;
    afterConfirmation(this.player, () => this.screen.feature.showVipInboxSlider());
  }

  private cutGems(sequence: CActionSequence | null, force = false) {
    this._cuttingAmount(sequence, CurrencyGems, this.player!.FirstAEPlayer("ae_coins_amount"), force);
  }
}
