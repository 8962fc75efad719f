import { QueueItem } from "#Common/UserInterface/QueueItem";
import type { CProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { Vector } from "#engine";

/** The turn of a reward that flies to the balance. `_pos` is where the flight must end, in the container's coordinates. */
export class AnimationQueueItem extends QueueItem {
  constructor(
    handle: CProxy,
    readonly _pos: Vector,
    container: CSprite,
  ) {
    super(handle, container);
  }
}
