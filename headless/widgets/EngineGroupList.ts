import type { Vector } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";
import type { Ticking } from "../World";
import { EngineList } from "./EngineList";

/** A node with elements of its own and plates at its edges: one element of a group list. */
export class EngineGroup extends EngineSprite {
  sprite: EngineSprite | null = null;
  /** The name of the node below `sprite` to which elements are added. */
  placeholder = "";
  /** Free room behind the group. */
  indent = 0;
  isMain = false;
  private plates: { top?: EngineSprite; bottom?: EngineSprite } = {};

  setSprite(sprite: EngineSprite) {
    this.sprite = sprite;
    this.size = [...sprite.size];
    this.addChild(sprite);
  }

  add(element: EngineSprite) {
    const nodes = [...(this.sprite?.descendants() ?? [])];
    (nodes.find((node) => node.name === this.placeholder) ?? this.sprite ?? this).addChild(element);
  }

  setPlate(edge: "top" | "bottom", plate: EngineSprite) {
    if (this.plates[edge] !== plate) this.plates[edge]?.delete();
    this.plates[edge] = plate;
    this.addChild(plate);
    this.setHeight(this.size[1]);
  }

  setHeight(height: number) {
    this.size = [this.size[0], height];
    if (this.plates.top) this.plates.top.position = [0, height / 2];
    if (this.plates.bottom) this.plates.bottom.position = [0, -height / 2];
  }
}

/** A list of groups that can scroll by itself to a target. */
export class EngineGroupList extends EngineList implements Ticking {
  /** The speed of `scrollBySpeed`, in units per second. */
  speed = 1000;
  readonly onAutoScrollEnd = this.handlers();
  /** Where the list scrolls to by itself; null while it doesn't. */
  #target: Vector | null = null;

  scrollBySpeed(target: Vector) {
    this.#target = target;
    this.world.actions.add(this);
  }

  jumpTo(position: Vector) {
    this.#target = null;
    this.scrollTo(position);
  }

  tick(dt: number) {
    const target = this.#target;
    if (!target) return this.world.actions.delete(this);
    if (this.isStopped) return;
    const [x, y] = this.holder.position;
    const [dx, dy] = [target[0] - x, target[1] - y];
    const distance = Math.hypot(dx, dy);
    const share = (this.speed * dt) / distance;
    if (distance > 0 && share < 1) return this.scrollTo([x + dx * share, y + dy * share]);
    this.jumpTo(target);
    this.onAutoScrollEnd.run();
  }

  protected override lengthOf(element: EngineSprite): number {
    return super.lengthOf(element) + (element instanceof EngineGroup ? element.indent : 0);
  }
}
