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
    /** Where the animation is to be drawn. */
    readonly _container: CSprite,
  ) {
    super(handle);
  }

  /** Lets somebody play in his turn. It ends at the latest when he fails, or when one of the nodes goes. */
  static play<Item extends QueueItem>(item: Item, play: (item: Item) => void, nodes: (CNode | null)[]) {
    const finish = () => {
      if (!item.#isOver) item.Finish();
    };
    for (const node of nodes) if (node?.proxy) node.SetOnDeleteHandler(item, finish);
    endOnFailure(() => play(item), finish);
  }

  /** Call it when the animation has ended, also when it ended early. */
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
