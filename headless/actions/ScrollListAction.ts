/*
 * Slides a list by a fixed distance over a span of time. The start is read once, when the action's
 * turn comes, and each frame is placed from that start, so frames of uneven length add up no
 * error.
 */
import type { Vector } from "#engine";
import type { World } from "../World";
import type { EngineList } from "../widgets/EngineList";
import { TimedAction } from "./TimedAction";

/** Scrolls a list evenly; a positive `distance` leads towards its end. */
export class ScrollListAction extends TimedAction {
  private from: Vector = [0, 0];

  constructor(
    world: World,
    private readonly list: EngineList,
    private readonly distance: number,
    override seconds: number,
  ) {
    super(world);
  }

  copy() {
    return new ScrollListAction(this.world, this.list, this.distance, this.seconds);
  }

  protected override begin() {
    this.from = this.list.holder.position;
  }

  protected show(progress: number) {
    const [x, y] = this.from;
    const way = this.distance * progress;
    // From [10, 5] with a distance of 100, progress 0.25 gives [-15, 5] for a horizontal list and
    // [10, 30] for a vertical one.
    this.list.scrollTo(this.list.isHorizontal ? [x - way, y] : [x, y + way]);
  }
}
