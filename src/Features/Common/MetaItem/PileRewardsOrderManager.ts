import { CCasinoSceneManager } from "#CasinoSceneManager";
import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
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
    ClientConfigManagerV2.AddSimpleVariation("rewards_pile_order", this.node, (data) => {
      this.skuOrder = Array.isArray(data?.skuIds) ? data.skuIds : [];
    });
  }
}
