import type { Vector } from "#engine";
import type { ListSettings } from "#engine/lists";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";

/** A list that scrolls: a window on a column of elements, or on a row of them if `isHorizontal`. */
export class EngineList extends EngineSprite {
  isHorizontal = false;
  settings: ListSettings = {};
  /** Whether scrolling stops at the first and the last element. */
  isBounded = false;
  /** The sprites that show that there is more above the window, and below it. */
  shadows: [top: EngineSprite | null, bottom: EngineSprite | null] = [null, null];
  roller: EngineSprite | null = null;
  rollerTrack: EngineSprite | null = null;

  /** The parent of the elements, which moves when the list is scrolled. */
  readonly holder: EngineSprite;
  private order: EngineSprite[] = [];

  constructor(world: World) {
    super(world);
    this.holder = new EngineSprite(world);
    this.addChild(this.holder);
  }

  get elements(): EngineSprite[] {
    return this.order.filter((element) => element.parent === this.holder);
  }

  insert(element: EngineSprite, index: number) {
    const order = this.elements.filter((other) => other !== element);
    order.splice(index, 0, element);
    this.order = order;
    this.holder.addChild(element);
    this.place();
  }

  remove(element: EngineSprite) {
    if (element.parent === this.holder) element.detach();
    this.place();
  }

  /** Positions the elements in their order, without gaps. */
  place() {
    let at = this.window / 2;
    for (const element of this.elements) {
      const length = this.lengthOf(element);
      const middle = at - length / 2;
      element.position = this.isHorizontal ? [0 - middle, 0] : [0, middle];
      at -= length;
    }
    this.scrollTo(this.holder.position);
  }

  get totalLength(): number {
    return this.elements.reduce((sum, element) => sum + this.lengthOf(element), 0);
  }

  scrollTo([x, y]: Vector) {
    const hidden = Math.max(0, this.totalLength - this.window);
    const wanted = this.isHorizontal ? 0 - x : y;
    const scrolled = this.isBounded ? Math.min(Math.max(wanted, 0), hidden) : wanted;
    this.holder.position = this.isHorizontal ? [0 - scrolled, y] : [x, scrolled];
    this.showScroll(scrolled, hidden);
  }

  /** The position of `holder` at which the element stands in the middle, or `offset` from there. */
  centreOf(element: EngineSprite, offset = 0): Vector {
    const [x, y] = element.position;
    return this.isHorizontal ? [offset - x, 0] : [0, offset - y];
  }

  protected lengthOf(element: EngineSprite): number {
    return element.size[this.axis] * element.scale[this.axis];
  }

  private get axis() {
    return this.isHorizontal ? 0 : 1;
  }

  private get window() {
    return this.size[this.axis];
  }

  private showScroll(scrolled: number, hidden: number) {
    const [top, bottom] = this.shadows;
    if (top) top.isVisible = scrolled > 0;
    if (bottom) bottom.isVisible = scrolled < hidden;
    if (!this.roller || !this.rollerTrack) return;
    const room = this.rollerTrack.size[this.axis] - this.roller.size[this.axis];
    const at = room * (0.5 - (hidden ? scrolled / hidden : 0));
    this.roller.position = this.isHorizontal ? [0 - at, 0] : [0, at];
  }
}
