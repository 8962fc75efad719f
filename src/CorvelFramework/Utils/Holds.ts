import type { CNode } from "#CorvelFramework/CNode";
import { once } from "#CorvelFramework/Utils/once";

/**
 * Something that several can hold at a time: a lock, a switch that must stay off, a sale under way. The first who takes
 * hold changes it, the last who lets go changes it back.
 */
export class Holds {
  count = 0;

  constructor(private readonly onChange: (isHeld: boolean) => void) {}

  /** Call the answer to let go, once or more often; otherwise the hold ends together with `owner`. */
  take(owner?: CNode): () => void {
    const release = once(() => {
      this.count--;
      if (!this.count) this.onChange(false);
    });
    owner?.SetOnDeleteHandler(owner, release);
    this.count++;
    if (this.count === 1) this.onChange(true);
    return release;
  }
}
