import { CNode } from "#CorvelFramework/CNode";

/** The base of all delegates for SKUs, which features and marketing handlers register. */
export class SkuDelegateBase extends CNode {
  /** The SKU that the delegate was last looked up for: one delegate may serve several. */
  skuId = 0;
}
