import { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import { JPromise } from "#CorvelFramework/JPromise";

/** What a bought SKU starts when the confirmation has closed, such as free spins in their game. */
export class RunFlowSkuDelegate extends SkuDelegateBase {
  /** For features that want to gather rewards first; the client itself doesn't call it. */
  accumulate(_data: any) {}

  /** `priority` counts from 1. The next reward follows when the promise settles, so it must. */
  runUICommand(_data: any, _priority: number): JPromise {
    return JPromise.resolve(this);
  }
}
