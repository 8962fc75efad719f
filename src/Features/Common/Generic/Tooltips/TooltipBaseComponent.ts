import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd, play } from "#CorvelFramework/GraphicsLoader/play";
import { JEvent } from "#CorvelFramework/JEvent";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { TooltipBaseCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";

/** The parameters that the tooltip itself reads. */
export type TooltipBehaviour = Pick<
  TooltipBaseCustomizeParams,
  "isAutoHide" | "autoHideTime" | "isScreenTouch" | "isScreenTouchBlocked" | "showBPName" | "isShowOnFxScene"
>;

/**
 * A small panel that opens over a place of a screen, and closes by itself or at the next touch. Its owner makes it,
 * listens to `onHidedEvent`, calls `init` and `show`, and once it has closed, `clear`.
 */
export class TooltipBaseComponent {
  readonly customizeParams: TooltipBehaviour;
  resource: CAEPlayer | null = null;
  autoHideAction: CActionSequence | null = null;
  /** Raised with the composition as the tooltip opens. */
  readonly onShowEvent: JEvent;
  /** Raised when `onPressHandler` has closed the tooltip and the animation has ended. */
  readonly onHidedEvent: JEvent;

  constructor(
    readonly path: string,
    readonly placeholder: CNode,
    customizeParams: TooltipBehaviour | null = null,
  ) {
    this.customizeParams = customizeParams ?? new TooltipBaseCustomizeParams();
    this.onShowEvent = new JEvent(placeholder);
    this.onHidedEvent = new JEvent(placeholder);
  }

  create() {
    if (this.resource) return;
    this.resource = new CAEPlayer(this.path);
    this.placeholder.AddChild(this.resource);
  }

  init() {
    this.create();
    this.initAutoHide();
  }

  show() {
    if (!this.resource) return;
    this.drawAfterFxScene();
    this.onShowEvent.RunEvent(this.resource);
    play(this.resource, this.customizeParams.showBPName);
    this.addScreenTouchHandler();
  }

  /** Closes the tooltip without raising `onHidedEvent`. */
  hide() {
    const { resource } = this;
    this.clearAutoHide();
    // The composition may have been deleted with its screen.
    if (!resource?.proxy) return;
    this.removeScreenTouchHandler();
    resource.NextLoopPoint();
  }

  clear() {
    this.clearAutoHide();
    SAFE_DELETE_NODE(this.resource);
    this.resource = null;
  }

  /** Closes the tooltip at a touch, a press of a button or the end of the time, and then raises `onHidedEvent`. */
  onPressHandler() {
    this.hide();
    if (this.resource?.proxy) callAtEnd(this.resource, () => this.onHidedEvent.RunEvent());
  }

  // Steps

  initAutoHide() {
    const { resource } = this;
    const { isAutoHide, autoHideTime } = this.customizeParams;
    if (!isAutoHide || !resource) return;
    this.autoHideAction = ACTION_WAIT_AND_RUN_EVENT(autoHideTime, resource, () => this.onPressHandler());
    resource.AddAction(this.autoHideAction);
  }

  clearAutoHide() {
    SAFE_DELETE_NODE(this.autoHideAction);
    this.autoHideAction = null;
  }

  drawAfterFxScene() {
    const effects = this.customizeParams.isShowOnFxScene && CCasinoSceneManager.Get().GetWidgetSceneForFx();
    if (effects) this.resource!.DrawAfter(effects, true);
  }

  addScreenTouchHandler() {
    const { resource } = this;
    if (!this.customizeParams.isScreenTouch || !resource) return;
    resource.SetTouchBeginHandler((...touch) => this.onTouchBeginHandler(...touch));
    resource.SetTouchMoveHandler((...touch) => this.onTouchMoveHandler(...touch));
    resource.SetMouseMoveHandler((...touch) => this.onTouchMoveHandler(...touch));
    resource.SetTouchEndHandler((...touch) => this.onTouchEndHandler(...touch));
  }

  removeScreenTouchHandler() {
    this.resource?.SetTouchBeginHandler(null);
    this.resource?.SetTouchMoveHandler(null);
    this.resource?.SetMouseMoveHandler(null);
    this.resource?.SetTouchEndHandler(null);
  }

  /** The touch handlers return whether the touch is dealt with. */
  onTouchBeginHandler(_x: number, _y: number, _isProcessed: boolean): boolean {
    this.onPressHandler();
    return this.customizeParams.isScreenTouchBlocked;
  }

  onTouchMoveHandler(x: number, y: number, _isProcessed: boolean): boolean {
    return this.customizeParams.isScreenTouchBlocked || Boolean(this.resource?.IsPointInSprite([x, y]));
  }

  onTouchEndHandler(_x: number, _y: number, _isProcessed: boolean): boolean {
    return this.customizeParams.isScreenTouchBlocked;
  }
}
