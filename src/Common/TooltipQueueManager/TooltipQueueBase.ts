import type { CProxy } from "#CorvelFramework/CProxy";
import { CHint } from "#CorvelFramework/GUI/CHint";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";
import { engine } from "#engine";

/** The places on the screen that hold one tooltip at a time. */
export enum eTooltipQueuePosition {
  BottomPanelLeft,
  BottomPanelCenter,
  BottomPanelRight,
  TopPanelLeft,
  TopPanelCenter,
  TopPanelRight,
  Custom,
}

/** A tooltip for the queue. Call `init` before you queue it, or the queue won't notice when the tooltip has hidden. */
export class TooltipQueueBase extends CHint {
  onShowEvent = new JEvent(this);
  onHideEvent = new JEvent(this);

  /** `flowType` is one of `eHintFlowType`, or the proxy of a hint of the engine, which keeps its settings. */
  constructor(
    duration = 3,
    flowType: number | CProxy = engine.eHintFlowType.e_defaultFlow,
    passTouch = true,
    autoDelete = true,
    hideByOtherTouch = true,
  ) {
    super(flowType);
    if (typeof flowType !== "number") return;
    this.SetShowTime(duration);
    this.SetShouldPassTouch(passTouch);
    this.SetAutoDelete(autoDelete);
    this.SetIsHideByOtherTouch(hideByOtherTouch);
  }

  init() {
    this.SetOnShowCallback(this, () => this.onShow());
    this.SetOnHideCallback(this, () => this.onHide());
  }

  onShow() {
    raiseForAll(this.onShowEvent);
  }

  onHide() {
    raiseForAll(this.onHideEvent);
  }
}
