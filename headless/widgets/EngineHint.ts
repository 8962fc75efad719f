import type { Vector } from "#engine";
import { EngineSprite, TouchPhase } from "../scene/EngineSprite";
import { EPSILON, type Ticking } from "../World";

export const HintState = { hidden: 0, startShow: 1, show: 2, startHide: 3 } as const;
type State = (typeof HintState)[keyof typeof HintState];

/** Seconds that showing and hiding take when the engine does them. */
const ANIMATION = 0.2;

/** Shows for a while, then hides. With `isOwnerDriven`, the owner animates the hint and reports the steps. */
export class EngineHint extends EngineSprite implements Ticking {
  override isVisible = false;
  state: State = HintState.hidden;
  isOwnerDriven = false;
  /** Seconds from the latest step of the showing until the hint hides again. */
  showTime = 3;
  isAutoDelete = false;
  isHiddenByOtherTouch = false;
  isPassingTouch = false;
  /** The sprite that takes touches for the hint; null for the hint itself and its children. */
  detector: EngineSprite | null = null;

  readonly onStartShow = this.handlers();
  readonly onShow = this.handlers();
  readonly onStartHide = this.handlers();
  readonly onHide = this.handlers();

  /** Seconds since the latest step of the showing or hiding. */
  private time = 0;
  private isHurried = false;

  get isOnScreen() {
    return this.state !== HintState.hidden;
  }

  show() {
    if (this.state === HintState.startShow || this.state === HintState.show) return;
    this.enter(HintState.startShow);
    this.world.actions.add(this);
    this.onStartShow.run();
  }

  /** Begins to hide the hint. A hurried or a second call hides it in the next frame, without waiting for the owner. */
  hide(isHurried = false) {
    if (!this.isOnScreen) return;
    this.isHurried = isHurried || this.state === HintState.startHide;
    if (this.state === HintState.startHide) return;
    this.enter(HintState.startHide);
    this.onStartHide.run();
  }

  // The steps of showing and hiding, which `tick` or the owner reports

  showingBegan() {
    if (this.state === HintState.startShow) this.time = 0;
  }

  wasShown() {
    if (this.state !== HintState.startShow) return;
    this.enter(HintState.show);
    this.onShow.run();
  }

  wasHidden() {
    if (!this.isOnScreen) return;
    this.enter(HintState.hidden);
    this.world.actions.delete(this);
    this.onHide.run();
    if (this.isAutoDelete) this.world.later(() => this.delete());
  }

  tick(dt: number) {
    if (this.isStopped) return;
    this.time += dt;
    const isAnimationOver = !this.isOwnerDriven && this.time > ANIMATION - EPSILON;
    if (this.state === HintState.startHide) {
      if (isAnimationOver || this.isHurried) this.wasHidden();
    } else if (this.state === HintState.startShow && isAnimationOver) this.wasShown();
    else if (this.time > this.showTime - EPSILON) this.hide();
  }

  override touch(type: number, point: Vector, isProcessed: boolean): boolean {
    const isAnswered = super.touch(type, point, isProcessed);
    const isOver = this.isOver(point);
    if (type === TouchPhase.begin) this.wasTouched(isOver);
    return isAnswered || (isOver && !this.isPassingTouch);
  }

  protected wasTouched(isOver: boolean) {
    if (!isOver && this.isHiddenByOtherTouch) this.hide();
  }

  protected enter(state: State) {
    this.state = state;
    this.time = 0;
    this.isVisible = this.isOnScreen;
  }

  private isOver(point: Vector): boolean {
    const area = this.detector ? [this.detector] : [this, ...this.children];
    return area.some((node) => node instanceof EngineSprite && node.hasPoint(point));
  }
}
