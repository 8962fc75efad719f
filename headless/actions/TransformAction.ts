import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { changeBy, line, readNumbers, writeNumbers } from "./PropertyAction";
import { TimedAction } from "./TimedAction";

/** The properties that `goals` may name. */
const PROPERTIES = ["position", "size", "scale", "angle", "opacity"] as const;

export type Goals = Partial<Record<(typeof PROPERTIES)[number], number | number[]>>;

/** Changes several properties of a sprite together, to `goals` or back from them, once or again and again. */
export class TransformAction extends TimedAction {
  isReversed = false;
  isLooping = false;
  /** Whether the goal for the position counts from where the sprite stands at the start. */
  isRelative = false;
  private ways: { property: string; at: (progress: number) => readonly number[] }[] = [];

  constructor(
    world: World,
    private readonly target: EngineObject,
    private readonly goals: Goals,
    override seconds: number,
  ) {
    super(world);
  }

  override run(dt: number, node: EngineNode): number | null {
    const rest = super.run(dt, node);
    if (rest === null || !this.isLooping) return rest;
    this.passed = rest;
    return null;
  }

  copy() {
    const copy = new TransformAction(this.world, this.target, this.goals, this.seconds);
    const { isReversed, isLooping, isRelative } = this;
    return Object.assign(copy, { isReversed, isLooping, isRelative });
  }

  protected override begin() {
    this.ways = PROPERTIES.flatMap((property) => {
      const goal = [this.goals[property] ?? []].flat();
      const way = property === "position" && this.isRelative ? changeBy(goal) : line(goal);
      return goal.length ? [{ property, at: way(readNumbers(this.target, property)) }] : [];
    });
  }

  protected show(progress: number) {
    for (const { property, at } of this.ways) {
      writeNumbers(this.target, property, at(this.isReversed ? 1 - progress : progress));
    }
  }
}
