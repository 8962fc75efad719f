import { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import type { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import { raiseForAll } from "#CorvelFramework/JEvent";

/** Delegates by the id of the SKU that they serve. A lookup sets the `skuId` of the delegate. */
export class SkuDelegatesRegistry<
  Delegate extends SkuDelegateBase = SkuDelegateBase,
> extends DelegatesRegistryBase<Delegate> {
  override GetDelegate(skuId: number): Delegate | null {
    const delegate = super.GetDelegate(skuId);
    if (delegate) delegate.skuId = skuId;
    return delegate;
  }

  override DelegateAdded(skuId: number, delegate: Delegate) {
    raiseForAll(this.OnDelegateAdded, { skuId, delegate });
  }

  override DelegateRemoved(skuId: number, delegate: Delegate) {
    raiseForAll(this.OnDelegateRemoved, { skuId, delegate });
  }
}
