import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

export interface BalanceProps {
  /** From this balance on, the art is "regular", below that "full"; with -1, the art never changes. */
  fullThreshold: number;
  /** Whether the number counts to a new balance, in `incrementDuration` seconds. */
  enableIncrement?: boolean;
  incrementDuration?: number | string;
  /** Whether the digits are grouped. */
  showPoints?: boolean;
}

/** How much the player has of the feature's own currency or item. */
export class SkuBalanceWidgetComponent<Props extends BalanceProps = BalanceProps> extends WidgetComponent<Props> {
  numSkuAmount: CSmoothNumChangeLabel | null = null;
  aeBalanceStates: CAEPlayer | null = null;
  skuPh: AELayer | null = null;
  currentState?: string;

  override initLayers() {
    this.skuPh = this.findConfiguredPart("phSku", (player, name) => player.FirstLayer(name));
    this.aeBalanceStates = this.findConfiguredPart("aeSkuBalanceStates", (player, name) => player.FirstAEPlayer(name));
    this.numSkuAmount = this.findConfiguredPart("numSkuAmount", (player, name) => player.FirstNumLabel(name));
    this.numSkuAmount?.SetShowPoints(this.props?.showPoints ?? true);
  }

  override initContent() {
    const { amount, iconPath } = this.model.getField("skuBalance");
    this.updateBalance(amount, true);
    this.setSkuIcon(iconPath);
  }

  override subscribe() {
    this.model.onChange(this, "skuBalance.amount", (amount) => this.updateBalance(amount));
  }

  updateBalance(value: number, fast = false) {
    this.setBalanceValue(value, fast);
    this.toggleState(value, fast);
  }

  /** Shows the balance. The widget raises `onSkuBalanceChanged` when the number has counted to it. */
  setBalanceValue(value: number, fast = false) {
    if (!this.numSkuAmount) return;
    const tell = () => this.ctx!.widget.onSkuBalanceChanged.RunEvent();
    if (fast || !this.props?.enableIncrement) {
      this.numSkuAmount.SetNum(value);
      return tell();
    }
    const duration = Math.max(0, Number(this.props.incrementDuration) || 0);
    this.numSkuAmount.SwitchToNum(value, duration);
    RunFunc(this, tell, duration);
  }

  toggleState(value: number, fast = false) {
    const breakpoints = this.layers?.aeSkuBalanceStates?.breakpoints;
    const threshold = this.props?.fullThreshold ?? -1;
    if (!this.aeBalanceStates || threshold === -1 || !breakpoints) return;
    const state = breakpoints[value >= threshold ? "regular" : "full"]!;
    if (state === this.currentState) return;
    this.currentState = state;
    FeatureUtils.PlayLoopPoint(this.aeBalanceStates, state, fast);
  }

  setSkuIcon(path: string) {
    showPicture(this.skuPh, path);
  }
}
