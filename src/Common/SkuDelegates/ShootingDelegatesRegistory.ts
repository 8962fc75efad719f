import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";
import type { ShootingSkuDelegate } from "#Common/SkuDelegates/ShootingSkuDelegate";
import { SkuDelegatesRegistry } from "#Common/SkuDelegates/SkuDelegatesRegistry";

/** Who flies the rewards of each SKU to their place. */
export class ShootingDelegatesRegistory extends SkuDelegatesRegistry<ShootingSkuDelegate> {
  static Get(): ShootingDelegatesRegistory {
    return keptRegistry("skuDelegate", "ShootingDelegatesRegistory", ShootingDelegatesRegistory);
  }
}
