import { StateBase } from "#Features/Common/StateController/StateBase";

/** A look of a feature's widget. */
export class WidgetState extends StateBase {
  /** A button in the state's player that lets the list of widgets scroll. */
  get buttonName(): string {
    return "";
  }

  override _init() {
    super._init();
    this._enableScrolling();
  }

  _enableScrolling() {
    if (this.buttonName) this.resource?.FirstButton(this.buttonName)?.EnableScrollingThroughButton(true);
  }
}
