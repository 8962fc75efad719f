import type { CNode } from "#CorvelFramework/CNode";
import { once } from "#CorvelFramework/Utils/once";

/**
 * Something that several callers can hold at a time: a lock, a switch that must stay off, a sale under way. The first
 * hold calls `onChange` with true, the end of the last one with false.
 */
export class Holds {
  count = 0;

  constructor(private readonly onChange: (isHeld: boolean) => void) {}

  /** Returns the function that ends the hold; calling it again does nothing. The hold also ends with `owner`. */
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
