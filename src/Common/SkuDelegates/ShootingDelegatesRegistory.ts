import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";
import type { ShootingSkuDelegate } from "#Common/SkuDelegates/ShootingSkuDelegate";
import { SkuDelegatesRegistry } from "#Common/SkuDelegates/SkuDelegatesRegistry";

/** The delegates that fly rewards to their place, by SKU. */
export class ShootingDelegatesRegistory extends SkuDelegatesRegistry<ShootingSkuDelegate> {
  static Get(): ShootingDelegatesRegistory {
    return keptRegistry("skuDelegate", "ShootingDelegatesRegistory", ShootingDelegatesRegistory);
  }
}
