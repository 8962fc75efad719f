import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";
import type { RunFlowSkuDelegate } from "#Common/SkuDelegates/RunFlowSkuDelegate";
import { SkuDelegatesRegistry } from "#Common/SkuDelegates/SkuDelegatesRegistry";

/** The delegates that start what follows a purchase, by SKU. */
export class RunFlowDelegatesRegistry extends SkuDelegatesRegistry<RunFlowSkuDelegate> {
  static Get(): RunFlowDelegatesRegistry {
    return keptRegistry("skuDelegate", "RunFlowDelegatesRegistry", RunFlowDelegatesRegistry);
  }
}
