import { CNode } from "#CorvelFramework/CNode";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** Removes ids from a table, and deletes the delegates that have no id left in it. */
export function removeDelegates<Delegate extends CNode>(
  table: Map<number, Delegate>,
  ids: readonly number[],
  tell: (id: number, delegate: Delegate) => void,
) {
  const removed = new Set<Delegate>();
  for (const id of ids) {
    const delegate = table.get(id);
    if (!delegate) continue;
    table.delete(id);
    tell(id, delegate);
    removed.add(delegate);
  }
  const left = new Set(table.values());
  for (const delegate of removed) if (!left.has(delegate)) SAFE_DELETE_NODE(delegate);
}

/**
 * Holds at most one delegate for each id; the first one that is registered stays. The registry owns the delegates. One
 * that was registered with an owner is deleted with that owner, all others stay until `Unregister`.
 */
export class DelegatesRegistryBase<Delegate extends CNode = CNode> extends CNode {
  readonly map = new Map<number, Delegate>();
  /** Listeners of both events get the id and the delegate. */
  readonly OnDelegateAdded = new JEvent(this);
  readonly OnDelegateRemoved = new JEvent(this);

  /** Returns the delegate of each id: a delegate with several ids is there several times. */
  GetDelegates(): Delegate[] {
    return [...this.map.values()];
  }

  /** Returns whether all ids were free. */
  Register(id: number | readonly number[], delegate: Delegate, delegateOwner: CNode | null = null): boolean {
    const ids = [id].flat() as number[];
    let areFree = true;
    for (const each of ids) {
      if (this.HasDelegate(each)) areFree = false;
      else this.map.set(each, delegate);
    }
    this.AddChild(delegate);
    // Ids that another delegate holds stay with that delegate.
    delegateOwner?.SetOnDeleteHandler(this, () =>
      this.Unregister(ids.filter((each) => this.map.get(each) === delegate)),
    );
    for (const each of ids) this.DelegateAdded(each, this.map.get(each)!);
    return areFree;
  }

  Unregister(id: number | readonly number[]) {
    removeDelegates(this.map, [id].flat() as number[], (each, delegate) => this.DelegateRemoved(each, delegate));
  }

  HasDelegate(id: number): boolean {
    return this.map.has(id);
  }

  GetDelegate(id: number): Delegate | null {
    return this.HasDelegate(id) ? this.map.get(id)! : null;
  }

  DelegateAdded(id: number, delegate: Delegate) {
    raiseForAll(this.OnDelegateAdded, { id, delegate });
  }

  DelegateRemoved(id: number, delegate: Delegate) {
    raiseForAll(this.OnDelegateRemoved, { id, delegate });
  }
}
