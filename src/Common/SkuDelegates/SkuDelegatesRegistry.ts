import { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import type { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";

/** Delegates by the id of the SKU that they serve. Each learns with every lookup which one it is being asked about. */
export class SkuDelegatesRegistry<
  Delegate extends SkuDelegateBase = SkuDelegateBase,
> extends DelegatesRegistryBase<Delegate> {
  override GetDelegate(skuId: number): Delegate | null {
    const delegate = super.GetDelegate(skuId);
    if (delegate) delegate.skuId = skuId;
    return delegate;
  }

  override DelegateAdded(skuId: number, delegate: Delegate) {
    this.OnDelegateAdded.RunEvent({ skuId, delegate });
  }

  override DelegateRemoved(skuId: number, delegate: Delegate) {
    this.OnDelegateRemoved.RunEvent({ skuId, delegate });
  }
}
