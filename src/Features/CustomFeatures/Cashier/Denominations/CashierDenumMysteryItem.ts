/*
 * Puts a question mark on a store option when an art file exists for its reward. The reward's
 * `extraRewardTooltip` names that file, and without the file neither the button's state nor its
 * handler is set up. `additional` and `setExtraMeta` both switch the option's art to a state with
 * the button, but only the first connects the press. A press builds the tooltip from the same file
 * and hands it to a new tooltip manager.
 */
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CTooltipManager } from "#CorvelFramework/GUI/Tooltip";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { CashierDenomBundleItem } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomBundleItem";
import type { RewardInfo } from "#Features/CustomFeatures/Cashier/Denominations/RewardInfo";

/** Seconds after which the tooltip closes. */
const TOOLTIP_TIME = 1000;

/** A reward from the configuration of the store. A question mark opens a tooltip that says more of it. */
export class CashierDenumMysteryItem extends CashierDenomBundleItem {
  tooltipManager: CTooltipManager | null = null;

  /** `_placeholder`: the art of the option. */
  constructor(
    info: RewardInfo,
    readonly _screen: CashierScreen,
    readonly _placeholder: CAEPlayer,
  ) {
    super(info);
  }

  /**
   * The value goes in as it is: `box` gives `ExtraRewards/box.xae` under the screen's path.
   */
  get path(): string {
    return inFolder(this._screen.path, `ExtraRewards/${this._info.extraRewardTooltip}.xae`);
  }

  override additional(itemInfo: AELayer) {
    if (!this.hasTooltip) return;
    itemInfo.ActivateState("btnMystery");
    this._createMystery(itemInfo);
  }

  override setExtraMeta(itemInfo: AELayer, itemDesc: AELayer | null) {
    super.setExtraMeta(itemInfo, itemDesc);
    if (this.hasTooltip) itemInfo.ActivateState("btnMystery,extra_bg");
  }

  _createMystery(itemInfo: AELayer) {
    const layer = itemInfo.FirstLayer("btn_question_mark");
    const button = layer && AELayerSource.GetButton(layer);
    button?.SetOnPressHandler(this._screen, () => this.showTooltip(itemInfo.FirstLayer("ph_tooltip_mystery")));
  }

  private get hasTooltip(): boolean {
    return new CFile(this.path).IsExist();
  }

  private showTooltip(place: AELayer | null) {
    if (!place) return;
    this._screen.feature.PlaySound("cashierredesign_generic_click");
    // Each press makes a new player and a new manager, so `tooltipManager` holds that of the
    // latest press.
    const tooltip = new CAEPlayer(this.path);
    tooltip.DrawAfter(this._screen.m_res!);
    place.AddChild(tooltip);
    this.tooltipManager = new CTooltipManager();
    this._placeholder.AddChild(this.tooltipManager);
    // The name must be the one that `ShowTooltip` asks for next.
    this.tooltipManager.AddTooltip("mystery", tooltip);
    this.tooltipManager.ShowTooltip("mystery", false, null, TOOLTIP_TIME);
  }
}
