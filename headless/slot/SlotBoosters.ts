import type { BoosterDelegateCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";

/** Lets a game extend the boosters of some types. */
export class BoosterDelegate extends EngineNode {
  declare readonly client: ClientObjects<BoosterDelegateCalls>;
}

/** The boosters of the running game. A delegate is called when one of its types is switched on or off. */
export class SlotBoosters {
  isEnabled = true;
  private readonly active = new Set<number>();
  private readonly delegates = new Map<BoosterDelegate, number[]>();

  isActive(type: number): boolean {
    return this.active.has(type);
  }

  setActive(type: number, isActive: boolean) {
    if (isActive) this.active.add(type);
    else this.active.delete(type);
    for (const [delegate, types] of this.delegates) {
      if (types.includes(type)) delegate.call("OnDelegateEvent", type, Number(isActive));
    }
  }

  add(delegate: BoosterDelegate, types: number[]) {
    this.delegates.set(delegate, types);
    delegate.onDelete.add(null, () => this.delegates.delete(delegate));
  }

  hasOtherDelegate(type: number): boolean {
    return [...this.delegates.values()].flat().some((other) => other !== type && this.isActive(other));
  }
}
