import type { World } from "../World";

/** The one waiting indicator over everything. It takes all touches while an `add` still lacks its `remove`. */
export class LoadingActivity {
  count = 0;
  /** Removals without an addition before them: a fault of the caller. */
  surplusRemovals = 0;

  constructor(private readonly world: World) {}

  add() {
    this.count++;
    this.world.root.isCovered = true;
  }

  remove() {
    if (this.count === 0) this.surplusRemovals++;
    else this.count--;
    this.world.root.isCovered = this.count > 0;
  }
}
