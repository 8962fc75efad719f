import type { Vector } from "#engine";
import { Drawing } from "../scene/Drawing";
import { EngineNode } from "../scene/EngineNode";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";

/** Makes its targets as large as a column of other sprites: as wide as the widest, as high as all together. */
export class SizeConstraint extends EngineNode {
  targets: EngineSprite[] = [];
  isIdle = false;
  /** Targets keep their size as long as neither their width nor their height would change by more than this. */
  threshold: Vector = [0, 0];
  readonly onChange = this.handlers();
  private sources: { sprite: EngineSprite; scale: EngineSprite | null }[] = [];

  constructor(world: World) {
    super(world);
    world.get(Drawing).constraints.add(this);
  }

  add(sprite: EngineSprite, scale: EngineSprite | null) {
    this.sources.push({ sprite, scale });
    this.follow();
  }

  follow() {
    const sources = this.sources.filter(({ sprite }) => !sprite.isDeleted);
    if (this.isDeleted || this.isIdle || !sources.length) return;
    const sizes = sources.map(({ sprite, scale }) => {
      const [x, y] = scale?.scale ?? [1, 1];
      return [sprite.size[0] * x, sprite.size[1] * y] as const;
    });
    const width = Math.max(...sizes.map(([width]) => width));
    const height = sizes.reduce((sum, [, height]) => sum + height, 0);

    const changing = this.targets.filter(({ isDeleted, size }) => {
      const isWider = Math.abs(size[0] - width) > this.threshold[0];
      return !isDeleted && (isWider || Math.abs(size[1] - height) > this.threshold[1]);
    });
    for (const target of changing) target.size = [width, height];
    if (changing.length) this.onChange.run();
  }

  protected override wasDeleted() {
    super.wasDeleted();
    this.world.get(Drawing).constraints.delete(this);
  }
}
