import { TooltipQueueBase } from "#Common/TooltipQueueManager/TooltipQueueBase";
import type { CProxy } from "#CorvelFramework/CProxy";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { CPlayFromBreakpointAction } from "#Features/Common/LogicActions";

/** A tooltip whose art has one part that shows it, and one that hides it. The tooltip shows and hides only once. */
export class TooltipQueueAnimated extends TooltipQueueBase {
  constructor(
    readonly player: CAEPlayer | null,
    duration = 3,
    flowType: number | CProxy = engine.eHintFlowType.e_aeAnimFlow,
    passTouch = true,
    autoDelete = true,
    hideByOtherTouch = true,
  ) {
    super(duration, flowType, passTouch, autoDelete, hideByOtherTouch);
  }

  get showBPName(): string {
    return "show";
  }

  get hideBPName(): string {
    return "hide";
  }

  override init() {
    if (!this.player) return this.Delete();
    this.AddDisposableStartShowCallback(this, () => this.handleHintStartShow());
    this.AddDisposableStartHideCallback(this, () => this.handleHintStartHide());
  }

  handleHintStartShow() {
    if (!this.player) return;
    this.SetHintStateStartShow();
    this.#play(this.player, this.showBPName, () => this.onShow());
  }

  override onShow() {
    this.SetHintStateShow();
    super.onShow();
  }

  handleHintStartHide() {
    if (this.player) this.#play(this.player, this.hideBPName, () => this.onHide());
  }

  override onHide() {
    this.SetHintStateHide();
    super.onHide();
    if (this.proxy && this.IsAutoDelete()) this.Delete();
  }

  /** Plays a part, then calls `onEnd`: also if the art is deleted, or the tooltip would keep its place for ever. */
  #play(player: CAEPlayer, loopPoint: string, onEnd: () => void) {
    if (!player.proxy) return onEnd();
    const action = new CPlayFromBreakpointAction(player, loopPoint);
    action.SetOnDeleteHandler(this, onEnd);
    player.AddAction(action);
  }
}
