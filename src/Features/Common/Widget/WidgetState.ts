import { StateBase } from "#Features/Common/StateController/StateBase";

/** A look of a feature's widget. */
export class WidgetState extends StateBase {
  /** The name of a button in the state's player on which a touch can also scroll the list of widgets. */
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
