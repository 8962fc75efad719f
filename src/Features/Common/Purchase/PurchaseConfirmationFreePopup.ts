import type { PurchaseAdditionalAssets } from "#Common/Purchases/PurchaseAdditional";
import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { closingSteps } from "#Features/Common/Purchase/closingSteps";
import { PurchaseConfirmationUtils } from "#Features/Common/Purchase/PurchaseConfirmationUtils";
import { AutoClosedRewardPopup } from "#Features/Common/RewardPopup/AutoClosedRewardPopup";
import type { DeliveryConfig } from "#Features/Common/Shooting/ShootingMetaItemParams";
import type { SkuDetail } from "#servers/purchases";

/** Shows what came for free, for a moment or until the player touches it. */
export class PurchaseConfirmationFreePopup extends AutoClosedRewardPopup {
  constructor(
    rewardsData: readonly RewardRecord[],
    readonly skuDetails: readonly SkuDetail[] = [],
    shootingConfig: DeliveryConfig | null = null,
    additionalAssets?: PurchaseAdditionalAssets | null,
  ) {
    const rewards = PurchaseConfirmationUtils.filterRewardByBundle(rewardsData, skuDetails);
    super(rewards, "Data/Graphics/PopUps/BuyCoins/Free", shootingConfig, additionalAssets);
  }

  override _updateEventPurchasePopupClosed() {
    const { _data: rewards, skuDetails } = this.everythingBought ?? this;
    if (!RunFlowQueue.isAvailable) return closingSteps(rewards, skuDetails);
    RunFlowQueue.add(rewards);
    RunFlowQueue.run();
    const others = RunFlowQueue.filterByMissingStep(rewards);
    if (others.length) for (const start of closingSteps(others, skuDetails)) start();
    return [];
  }
}
