import { CUser } from "#Common/CUser";
import { CurrencyManager } from "#Common/Purchases/CurrencyManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { type DeliveryConfig, ShootingDeliveryType } from "#Features/Common/Shooting/ShootingParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { SC_FEATURE_NAME, secondCurrencyProtocolCode } from "#Features/FMMProtocols/SecondCurrencyProtocol";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/**
 * Coins are added to the balance by their flight. Those that don't fly, for want of time or art, are added here; those
 * that come with the inbox are left to it. For gems the servers are asked.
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
  if (rewards.some(({ skuId }) => skuId === eKezBundleId.CurrencyGems)) refreshGems();
}

function refreshGems() {
  const message = {
    command: secondCurrencyProtocolCode.UPDATE_BALANCE,
    payload: { showOverflowBalance: false, duration: 0 },
  };
  CurrencyManager.DoBalanceUpdate(() => FeatureMessageManager.SendMessage(SC_FEATURE_NAME, message, null));
}
