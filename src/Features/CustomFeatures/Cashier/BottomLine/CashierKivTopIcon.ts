/*
 * Puts a percentage on an icon of the bar and explains it in a tooltip. The constructor finds the
 * art and builds the tooltip, which then opens on a press, or by itself once
 * `onAllAnimationsEnded` is raised. Tab changes come through `CoinsTabIcon`, whose `isVisible`
 * decides whether the tooltip may introduce itself.
 */
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { playerOf } from "#CorvelFramework/GraphicsLoader/play";
import type { JEvent } from "#CorvelFramework/JEvent";
import { CashierKivTopTooltip } from "#Features/CustomFeatures/Cashier/BottomLine/CashierKivTopTooltip";
import { CoinsTabIcon } from "#Features/CustomFeatures/Cashier/BottomLine/CoinsTabIcon";
import { introduceTooltip } from "#Features/CustomFeatures/Cashier/BottomLine/introduceTooltip";
import { KIVCOM_TOOLTIP_CONFIG_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { MainScreen } from "#Features/CustomFeatures/Cashier/MainScreen";
import type { CashierKezManager } from "#Features/CustomFeatures/Cashier/Pages/CashierKezManager";

/** Shows players of the web portal what they get on top of their coins. */
export class CashierKivTopIcon extends CoinsTabIcon {
  tooltip: CashierKivTopTooltip | null = null;

  constructor(
    readonly screen: MainScreen,
    dboxLayer: AELayer,
    kezManager: CashierKezManager,
    readonly path: string,
    readonly percent: number,
    readonly onAllAnimationsEnded: JEvent,
    transitionTime: number,
  ) {
    super(dboxLayer, kezManager, transitionTime);
    // Has to follow `super`, because the fields and parameter properties of this class get their
    // values only after it returns.
    this._init();
  }

  override _init() {
    this.iconLayer = this.dboxLayer.FirstLayer("ae_icon_4");
    const player = playerOf(this.iconLayer);
    const icon = player?.FirstAEPlayer("ae_kiv_top_icon");
    if (!player || !icon) return;
    icon.SetLoopPointByName("shown", true);
    const label = player.FirstFontLabel("kiv_top_percent_");
    if (!label) return;
    label.SetText(`${this.percent}%`);
    // Made before the button gets its handler, which relies on `tooltip` being set.
    this.tooltip = new CashierKivTopTooltip(this.path, player.FirstLayer("ph_kiv_top_tooltips"), this.percent);

    const button = player.FirstButton("btn_kiv_top");
    if (!button) return;
    button.SetOnPressHandler(player, () => {
      this.screen.feature.PlaySound("cashierredesign_generic_click");
      this.tooltip!.show();
    });
    this.onAllAnimationsEnded.AddDisposableEventListener(this.dboxLayer, () => this.onShowAfterSequence());
  }

  onShowAfterSequence() {
    // While the gems are shown, `introduceTooltip` isn't called at all, so neither the flag nor
    // the count of openings is used up.
    if (this.isVisible) introduceTooltip(this.tooltip, "showKivTopTooltip", KIVCOM_TOOLTIP_CONFIG_NAME);
  }
}
