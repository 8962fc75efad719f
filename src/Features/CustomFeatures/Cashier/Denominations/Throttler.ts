import type { CAction } from "#CorvelFramework/Actions/CAction";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { CNode } from "#CorvelFramework/CNode";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

export type ScrollSide = "left" | "right";

/**
 * Thins out reports of scrolling: however often the player scrolls to one side, that is reported once in a period. When
 * they turn to the other side, what was waiting is reported at once.
 */
export class Throttler extends CNode {
  left = 0;
  right = 0;
  running = false;
  /** Reports at the end of each period. */
  action: CAction | null = null;

  /** Nothing is reported any more once the owner is deleted. `interval`: seconds. */
  constructor(
    public owner: CNode | null,
    readonly handler: (side: ScrollSide) => void,
    readonly interval: number,
  ) {
    super();
    FeatureUtils.ClearOnDelete(this, owner, "owner");
  }

  start() {
    this.stop();
    this.running = true;
    this.action = RunFunc(this, () => this._doTheTask(), this.interval, -1);
    FeatureUtils.ClearOnDelete(this, this.action, "action");
  }

  stop() {
    this.running = false;
    this.action?.Delete();
    this.action = null;
  }

  addLeft() {
    if (!this.running) return;
    this.left++;
    if (this.right > 0) this.trackRight();
  }

  addRight() {
    if (!this.running) return;
    this.right++;
    if (this.left > 0) this.trackLeft();
  }

  trackLeft() {
    this.left = 0;
    if (this.owner) this.handler("left");
  }

  trackRight() {
    this.right = 0;
    if (this.owner) this.handler("right");
  }

  _doTheTask() {
    if (this.left > 0) this.trackLeft();
    if (this.right > 0) this.trackRight();
  }
}
