import { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import type { Vector } from "#engine";
import { type ShootingMetaItemParams, ShootingResourceType } from "#Features/Common/Shooting/ShootingMetaItemParams";

/** Flies the rewards of a SKU from the screen that shows them to where they belong. */
export class ShootingSkuDelegate extends SkuDelegateBase {
  /** If false, the marketing handlers are asked to fly the reward. */
  isSupported(): boolean {
    return false;
  }

  /**
   * The promise has to settle when the flight is over. `data` is the reward; from some callers it holds no more than an
   * `amount`. The flight starts at a global position and ends early when `parent` is deleted.
   */
  shooting(
    _data: any,
    _params: ShootingMetaItemParams | null,
    _startPosition: Vector,
    _resourceType: number = ShootingResourceType.Pyro,
    _parent: CNode | null = null,
  ): JPromise {
    return JPromise.resolve(this);
  }
}
