import { CashierBaseDenomCoinsView } from "#Features/CustomFeatures/Cashier/Denominations/CashierBaseDenomCoinsView";

/** An option of the coins tab. */
export class CashierDenomCoinsView extends CashierBaseDenomCoinsView {
  override infoPlateName = "ae_info_plate";
  override infoButtonNames = ["btn_info"];
  override arrowButtonName = "btn_arrow_info";
}
