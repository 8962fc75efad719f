import type { EngineNode } from "../scene/EngineNode";

/** The boosters of the running game. Their delegates hear of what is switched on and off. */
export class SlotBoosters {
  isEnabled = true;
  private readonly active = new Set<number>();
  private readonly delegates = new Map<EngineNode, number[]>();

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

  add(delegate: EngineNode, types: number[]) {
    this.delegates.set(delegate, types);
    delegate.onDelete.add(null, () => this.delegates.delete(delegate));
  }

  hasOtherDelegate(type: number): boolean {
    return [...this.delegates.values()].flat().some((other) => other !== type && this.isActive(other));
  }
}
