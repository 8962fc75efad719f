import type { World } from "../World";

/** The one waiting indicator over everything. It counts who asked for it, and takes all touches while it is on. */
export class LoadingActivity {
  count = 0;
  /** Removals that no addition stood against: a fault of the caller. */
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
