import { CSprite } from "#CorvelFramework/CSprite";
import { JEvent } from "#CorvelFramework/JEvent";
import type { Vector } from "#engine";

/** Turns a touch that starts in `swipeZone` into a swipe if it ends far enough from its start. Add it to the scene. */
export class CSwipeHandler extends CSprite {
  /** Raised with true for a swipe to the right, with false for one to the left. */
  OnSwipeHorizontal = new JEvent(this);
  /** Raised with true for a swipe upwards, with false for one downwards. */
  OnSwipeVertical = new JEvent(this);
  isDrag = false;
  beginPos: Vector = [0, 0];

  constructor(
    readonly swipeZone: CSprite,
    readonly horizontal: boolean,
    readonly vertical: boolean,
    readonly trueShold = 50,
  ) {
    super();
    this.SetTouchBeginHandler((x, y, isProcessed) => this.#begin(x, y, isProcessed));
    this.SetTouchEndHandler((x, y, isProcessed) => this.#end(x, y, isProcessed));
  }

  #begin(x: number, y: number, isProcessed: boolean): boolean {
    if (!isProcessed && this.swipeZone.IsPointInSprite([x, y])) {
      this.beginPos = [x, y];
      this.isDrag = true;
    }
    return isProcessed;
  }

  #end(x: number, y: number, isProcessed: boolean): boolean {
    if (isProcessed || !this.isDrag) return isProcessed;
    this.isDrag = false;
    const [dx, dy] = [x - this.beginPos[0], y - this.beginPos[1]];
    if (this.horizontal && Math.abs(dx) > this.trueShold) this.OnSwipeHorizontal.RunEvent(dx > 0);
    else if (this.vertical && Math.abs(dy) > this.trueShold) this.OnSwipeVertical.RunEvent(dy > 0);
    else return false;
    return true;
  }
}
