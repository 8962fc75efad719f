import { followVariation } from "#Common/Utils/followVariation";
import { keptInstance } from "#CorvelFramework/Utils/kept";
import { type DeliveryConfig, ShootingDeliveryType } from "#Features/Common/Shooting/ShootingMetaItemParams";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    shootingConfig?: DefaultShootingConfig;
  }
}

/** Where rewards go by default, as the servers configure it. Screens that want it so hand `config` to their flights. */
export class DefaultShootingConfig {
  isActivated = false;
  /** Null until the servers have switched it on; from then on it is never switched off. */
  config: DeliveryConfig | null = null;

  static Get(): DefaultShootingConfig {
    return keptInstance("shootingConfig", DefaultShootingConfig);
  }

  /** Called once, as the client starts. */
  init() {
    followVariation("shooting_config", (data) => {
      if (!data?.isActivated) return;
      this.isActivated = data.isActivated;
      if (Array.isArray(data.skuIds)) this.applyConfig(data.skuIds);
    });
  }

  /** These SKUs fly where they count at once, all others into the inbox. */
  applyConfig(skuIds: number[]) {
    this.config = { default: String(ShootingDeliveryType.Inbox) };
    if (skuIds.length > 0) this.config[ShootingDeliveryType.Instant] = skuIds;
  }
}

export const ShootingConfig = DefaultShootingConfig.Get();
