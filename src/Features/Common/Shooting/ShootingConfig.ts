import { followVariation } from "#Common/Utils/followVariation";
import { keptInstance } from "#CorvelFramework/Utils/kept";
import { type DeliveryConfig, ShootingDeliveryType } from "#Features/Common/Shooting/ShootingMetaItemParams";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    shootingConfig?: DefaultShootingConfig;
  }
}

/** The servers' choice of the rewards that fly into the inbox. It holds for flights that get `config`. */
export class DefaultShootingConfig {
  isActivated = false;
  /** Null until the servers have sent `skuIds` with `isActivated`; never null again after that. */
  config: DeliveryConfig | null = null;

  static Get(): DefaultShootingConfig {
    return keptInstance("shootingConfig", DefaultShootingConfig);
  }

  /** Called as the client starts, and again after a reload. */
  init() {
    followVariation("shooting_config", (data) => {
      if (!data?.isActivated) return;
      this.isActivated = data.isActivated;
      if (Array.isArray(data.skuIds)) this.applyConfig(data.skuIds);
    });
  }

  /** Rewards with these SKU ids go to the player at once, all others into the inbox. */
  applyConfig(skuIds: number[]) {
    this.config = { default: String(ShootingDeliveryType.Inbox) };
    if (skuIds.length > 0) this.config[ShootingDeliveryType.Instant] = skuIds;
  }
}

export const ShootingConfig = DefaultShootingConfig.Get();
