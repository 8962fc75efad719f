import type { CAction } from "#CorvelFramework/Actions/CAction";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { CNode } from "#CorvelFramework/CNode";
import type { AECompScrolling } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompScrolling";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { playerOf } from "#CorvelFramework/GraphicsLoader/play";
import { bound } from "#CorvelFramework/Utils/MMath";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import {
  ActionId,
  OFFSET_TO_EDGE_OF_NEXT_DENOM,
  SCROLL_MOVEMENT_DURATION,
} from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { type ScrollSide, Throttler } from "#Features/CustomFeatures/Cashier/Denominations/Throttler";
import { sendTracking } from "#Features/CustomFeatures/Cashier/tracking";

/** The strip has to move farther than this to count as scrolled. */
const DRAG_THRESHOLD = 35;
/** The distance per second after a press on an arrow. */
const ARROW_SPEED = 1200;

/**
 * Scrolls the options of a tab: first to the option to begin with, then by the arrows at both ends, and by hand, which
 * is reported. The strip must stand at its right end when this object is made.
 */
export class DenomScroll extends CNode {
  /** Where the strip stood when the player began to scroll. */
  startPos = 0;
  /** Whether the options need more room than there is. */
  isEnabled = false;
  /** The distance from the left end to the right one. */
  scrollLength = 1000;
  readonly tracker: Throttler;
  /** The last step of the move that an arrow has started. */
  private arrival: CAction | null = null;

  /** `scrolledDistance`: from the option to begin with to the last one. `scrollerSize`: the width of all options. */
  constructor(
    readonly screen: CashierScreen,
    readonly scroll: AECompScrolling | null,
    readonly arrowsLayer: AELayer | null,
    readonly scrolledDistance: number,
    readonly scrollerSize: number,
    readonly pageTypeId: number,
  ) {
    super();
    this.tracker = new Throttler(this, (side) => this.track(side), 1);
    this.AddChild(this.tracker);
    this.SetName("cashier.ScrollTracker");
    this.init();
  }

  init() {
    const { scroll, tracker } = this;
    if (!scroll) return;
    scroll.SetOnBeginScroll(this, () => {
      this.callOffArrival();
      this.startPos = this.position[0];
    });
    tracker.start();
    scroll.SetOnEndScroll(this, () => this.onEndScroll());
    this.isEnabled = this.scrollerSize > scroll.GetVisibleAreaSize()[0];
    scroll.EnableScrolling(this.isEnabled);
    this.setScrollToStartPosition();
    this._initArrows();
    scroll.SetWheelEnabled(true);
  }

  /** Scrolls to the option to begin with. Reports pause meanwhile: it isn't the player who scrolls. */
  setScrollToStartPosition() {
    const { scroll, tracker } = this;
    if (!scroll || !this.isEnabled) return;
    this.callOffArrival();
    tracker.stop();
    const [x, y] = this.position;
    this.scrollLength = 2 * Math.abs(x);
    const end = (scroll.GetScrollLayerSize()[0] - scroll.GetVisibleAreaSize()[0]) / 2;
    const target = bound(-end, end - this.scrolledDistance + OFFSET_TO_EDGE_OF_NEXT_DENOM, end);
    scroll.MoveScrollAreaToAbsPosition([-target, y], SCROLL_MOVEMENT_DURATION, engine.EasingType.Cubic_EaseInOut);
    RunFunc(this, () => tracker.start(), SCROLL_MOVEMENT_DURATION);
  }

  /** The left and the right end of what can be seen of the strip. */
  getVisibleAreaXRange(): Vector {
    const middle = -this.position[0];
    const half = (this.scroll?.GetVisibleAreaSize()[0] ?? 0) / 2;
    return [middle - half, middle + half];
  }

  _initArrows() {
    if (!this.arrowsLayer) return;
    this._initArrowButton(true);
    this._initArrowButton(false);
  }

  _initArrowButton(right: boolean) {
    const side = right ? "right" : "left";
    const shadow = playerOf(this.arrowsLayer!.FirstLayer(`scroll_shadow_${side}/ae_shadow`, true));
    shadow?.FirstAEPlayer("ae_arrow_scroll")?.SetLoopPointByName("show", true);
    const button = shadow?.FirstButton("btn_arrowScroll");
    if (!this.isEnabled) button?.SetActive(false);
    else
      button?.SetOnPressHandler(this, () => {
        this.screen.feature.PlaySound("cashierredesign_generic_click");
        this._arrowPressed(right);
      });
  }

  /** Moves the strip almost to one end, and then sets it exactly to that end. */
  _arrowPressed(right: boolean) {
    const scroll = this.scroll!;
    const passed = this.scrollLength / 2 - this.position[0];
    const time = (right ? this.scrollLength - passed : passed) / ARROW_SPEED;
    const [, y] = scroll.GetScrollAreaRelPosition();
    scroll.MoveScrollAreaToRelPosition([right ? 0.99 : 0.01, y], time);
    this.callOffArrival();
    this.arrival = RunFunc(this, () => scroll.SetScrollAreaRelPosition([right ? 1 : 0, y]), time);
  }

  /** Cancels the last step of an arrow's move, since something else moves the strip now. */
  private callOffArrival() {
    SAFE_DELETE_NODE(this.arrival);
  }

  private get position(): Vector {
    return this.scroll?.GetScrollAreaAbsPosition() ?? [0, 0];
  }

  private onEndScroll() {
    const moved = this.position[0] - this.startPos;
    if (Math.abs(moved) <= DRAG_THRESHOLD) return;
    if (moved < 0) this.tracker.addRight();
    else this.tracker.addLeft();
  }

  private track(side: ScrollSide) {
    sendTracking({ action_id: ActionId.ScrollCashier, page_type_id: this.pageTypeId, scroll_side: side });
  }
}
