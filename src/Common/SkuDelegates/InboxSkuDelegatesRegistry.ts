import { removeDelegates } from "#Common/SkuDelegates/DelegatesRegistryBase";
import type { InboxGroupDelegate } from "#Common/SkuDelegates/InboxGroupDelegate";
import type { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";
import { SkuDelegatesRegistry } from "#Common/SkuDelegates/SkuDelegatesRegistry";
import type { CNode } from "#CorvelFramework/CNode";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";

/** What the inbox does with the cards of each SKU, and with several cards that are collected at once. */
export class InboxSkuDelegatesRegistry extends SkuDelegatesRegistry<InboxSkuDelegate> {
  readonly m_groupDelegates = new Map<number, InboxGroupDelegate>();
  /** Listeners of both events get the SKU and the delegate. */
  readonly OnGroupDelegateAdded = new JEvent(this);
  readonly OnGroupDelegateRemoved = new JEvent(this);

  static Get(): InboxSkuDelegatesRegistry {
    return keptRegistry("skuDelegate", "InboxSkuDelegatesRegistry", InboxSkuDelegatesRegistry);
  }

  /** Replaces the earlier delegates of the SKUs, which are not deleted. */
  RegisterGroupDelegate(skuIds: readonly number[], delegate: InboxGroupDelegate, delegateOwner: CNode | null = null) {
    for (const skuId of skuIds) this.m_groupDelegates.set(skuId, delegate);
    this.AddChild(delegate);
    delegateOwner?.SetOnDeleteHandler(this, () =>
      this.UnregisterGroupDelegate(skuIds.filter((skuId) => this.GetGroupDelegate(skuId) === delegate)),
    );
    for (const skuId of skuIds) raiseForAll(this.OnGroupDelegateAdded, { skuId, delegate });
  }

  UnregisterGroupDelegate(skuIds: readonly number[]) {
    removeDelegates(this.m_groupDelegates, skuIds, (skuId, delegate) =>
      raiseForAll(this.OnGroupDelegateRemoved, { skuId, delegate }),
    );
  }

  GetGroupDelegate(skuId: number): InboxGroupDelegate | null {
    return this.m_groupDelegates.get(skuId) ?? null;
  }
}
