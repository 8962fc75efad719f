import { CCasinoSceneManager } from "#CasinoSceneManager";
import { followVariation } from "#Common/Utils/followVariation";
import type { CNode } from "#CorvelFramework/CNode";
import { keptInstance } from "#CorvelFramework/Utils/kept";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    pileRewardsOrderManager?: PileRewardsOrderManager;
  }
}

/** Knows which rewards the servers want to be seen first in a pile. */
export class PileRewardsOrderManager {
  node: CNode | null = null;
  /** SKU ids, the most wanted first. */
  skuOrder: number[] = [];

  static Get(): PileRewardsOrderManager {
    return keptInstance("pileRewardsOrderManager", PileRewardsOrderManager);
  }

  /** Called once, as the client starts. */
  init() {
    this.node = CCasinoSceneManager.Get();
    followVariation("rewards_pile_order", (data) => {
      this.skuOrder = Array.isArray(data?.skuIds) ? data.skuIds : [];
    });
  }
}
