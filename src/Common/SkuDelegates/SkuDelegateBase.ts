import { CNode } from "#CorvelFramework/CNode";

/** The base of what features and marketing handlers plug into the shared flows for one kind of item or reward. */
export class SkuDelegateBase extends CNode {
  /** The SKU that the delegate was last looked up for: one delegate may serve several. */
  skuId = 0;
}
