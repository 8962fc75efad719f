import { CUser } from "#Common/CUser";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { type DeliveryConfig, ShootingDeliveryType } from "#Features/Common/Shooting/ShootingParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/**
 * Coins are added to the balance by their flight. Those that don't fly, for want of time or art, are added here; those
 * that come with the inbox are left to it.
 */
export function creditCoins(
  rewards: readonly (RewardRecord & { amount?: number })[],
  shootingConfig: DeliveryConfig | null = null,
  balanceSource?: number,
) {
  for (const reward of rewards.filter(({ skuId }) => skuId === eKezBundleId.Coins)) {
    const data = skuDataOf(reward);
    const amount = Number(reward.amount ?? data?.amount) || 0;
    const type = ShootingUtils.getDeliveryType(reward.skuId, data, shootingConfig);
    if (!amount || type === ShootingDeliveryType.Inbox) continue;
    CUser.Get().AddBalance(amount, balanceSource);
    CTopPanel.Get()?.ChangeCreditValueOn(amount);
  }
}
