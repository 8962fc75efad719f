import { CNode } from "#CorvelFramework/CNode";
import type { CProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import { endOnFailure } from "#CorvelFramework/Utils/attempt";
import { engine, type Vector } from "#engine";

/** A turn in the engine's animation queue. The next one waits until `Finish`. */
export class QueueItem extends CNode {
  #isOver = false;

  constructor(
    handle: CProxy,
    /** The parent for the art of the animation. */
    readonly _container: CSprite,
  ) {
    super(handle);
  }

  /** Calls `play` for a turn, which ends at the latest when `play` throws, or when one of the nodes is deleted. */
  static play<Item extends QueueItem>(item: Item, play: (item: Item) => void, nodes: (CNode | null)[]) {
    const finish = () => {
      if (!item.#isOver) item.Finish();
    };
    for (const node of nodes) if (node?.proxy) node.SetOnDeleteHandler(item, finish);
    endOnFailure(() => play(item), finish);
  }

  /** Ends the turn. Must be called when the animation has ended, also if it has ended early. */
  Finish() {
    this.#isOver = true;
    const handle = this.proxy?.Get();
    if (handle) engine.JsShootingCallback_Finish(handle);
  }
}

/** The turn of a flight, which ends at `_pos` in the coordinates of the container. */
export class FlightItem extends QueueItem {
  constructor(
    handle: CProxy,
    readonly _pos: Vector,
    container: CSprite,
  ) {
    super(handle, container);
  }
}
