import { CVyq } from "#Common/CVyq";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { CashierDenomBundleItem } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomBundleItem";
import type { RewardInfo } from "#Features/CustomFeatures/Cashier/Denominations/RewardInfo";

type Place = AELayer | null | undefined;

/** The status points that the player earns with the price of an option. */
export class CashierDenomVyqItem extends CashierDenomBundleItem {
  /** `skuId`: what the option mainly sells. An option for gems has a place of its own for the points. */
  constructor(
    readonly _cost: number,
    readonly skuId: number,
    info: RewardInfo,
  ) {
    super(info);
  }

  override createItem(iconHolder: AELayer) {
    if (this.skuId === eKezBundleId.Coins) return super.createItem(iconHolder);
    this._showStatusPoints(iconHolder.FirstLayer("amount_mult"));
    this._createIcon(iconHolder.FirstLayer("ph_item"));
  }

  override _createIcon(placeholder: Place) {
    const { iconPath, vyqMultiplier = 0 } = this._info;
    if (!placeholder || !iconPath) return;
    const icon = new CAEPlayer(iconPath);
    const badge = vyqMultiplier > 1 && vyqMultiplier < 4 ? icon.FirstLayer("ae_vyq_red_mult") : null;
    if (badge) {
      badge.ActivateState(`x${vyqMultiplier}`);
      AELayerSource.GetAEPlayer(badge)?.SetLoopPointByName("mult", true);
    }
    placeholder.ChangeSource(icon, engine.ETtype.ET_AEPlayer);
    this._hideAllLabels(icon);
  }

  override _setFirstLine(_index: number, line: Place) {
    this._showStatusPoints(line);
  }

  /** Shows the points and, with a multiplier, also those that there would be without it, crossed out. */
  _showStatusPoints(line: Place) {
    if (!line) return;
    const { amount, vyqMultiplier = 0 } = this._info;
    this._setText(line.FirstLayer("mult_new_"), String(amount));
    line.DeleteDboxItem(4);
    if (vyqMultiplier > 1) {
      const points = Math.floor(CVyq.GetStatusPointsForPrice(this._cost) / vyqMultiplier);
      this._showCrossedOutValue(line, `+${engine.StringWithDotsFromInt(points)}`);
    } else for (const item of [3, 1]) line.DeleteDboxItem(item);
    line.DboxAlignment();
  }
}
