import type { PlayerBalance } from "#Common/PlayerBalance";
import { CurrencyManager } from "#Common/Purchases/CurrencyManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { type DeliveryConfig, ShootingDeliveryType } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { SC_FEATURE_NAME, secondCurrencyProtocolCode } from "#Features/FMMProtocols/SecondCurrencyProtocol";

/** A record of the servers, or what the SKU handler has made of it. */
export type Reward = RewardRecord & { amount?: number };

/** Which rewards `creditRewards` credits: all but those for the inbox and those in `excluded`. */
export interface Delivery {
  shootingConfig?: DeliveryConfig | null;
  balanceSource?: number;
  /** SKUs to leave out, since somebody else credits them. */
  excluded?: readonly number[];
}

export function amountOf(reward: Reward): number {
  return Number(reward.amount ?? skuDataOf(reward)?.amount) || 0;
}

/** How much of a SKU the rewards bring. */
export function sumOf(rewards: readonly Reward[], skuId: number): number {
  return rewards.reduce((sum, reward) => (reward.skuId === skuId ? sum + amountOf(reward) : sum), 0);
}

/**
 * Credits coins without a flight; for gems, fetches their balance and has it shown. Rewards for the inbox are left out.
 * Negative amounts are subtracted from the others of their SKU.
 */
export function creditRewards(balance: PlayerBalance, rewards: readonly Reward[], delivery: Delivery = {}) {
  const { shootingConfig = null, balanceSource, excluded = [] } = delivery;
  const isMeant = (reward: Reward) =>
    !excluded.includes(reward.skuId) &&
    ShootingUtils.getDeliveryType(reward.skuId, skuDataOf(reward), shootingConfig) !== ShootingDeliveryType.Inbox;
  const meant = rewards.filter(isMeant);
  const coins = sumOf(meant, eKezBundleId.Coins);
  if (coins > 0) balance.add(coins, balanceSource);
  if (sumOf(meant, eKezBundleId.CurrencyGems) > 0) refreshGems();
}

function refreshGems() {
  const message = {
    command: secondCurrencyProtocolCode.UPDATE_BALANCE,
    payload: { showOverflowBalance: false, duration: 0 },
  };
  CurrencyManager.DoBalanceUpdate(() => FeatureMessageManager.SendMessage(SC_FEATURE_NAME, message, null));
}
