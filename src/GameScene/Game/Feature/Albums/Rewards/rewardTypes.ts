import type { AlbumRewardRecord } from "#servers/albums";

/** What the player gets as a reward of the album. */
export const RewardType = {
  eRT_Coins: 1,
  eRT_FreeSpin: 2,
  /** Coins for a set, and some more for the cards that the player has twice. */
  eRT_CoinsDuplicate: 3,
  eRT_FreeSpinDuplicate: 4,
} as const;

/** What brings the reward: a card that the player had already, a set, a page, or several such cards at once. */
export const RewardWinType = { eRWT_Card: 1, eRWT_Set: 2, eRWT_Page: 3, eRWT_Multi: 4 } as const;

/** The scale of the album and of its popups in vertical games on a near-square screen. */
export const NEAR_SQUARE_VIEWPORT_SCALE = [0.8, 0.8] as const;

export function isFreeSpinReward(type: number): boolean {
  return type === RewardType.eRT_FreeSpin || type === RewardType.eRT_FreeSpinDuplicate;
}

export function isCoinReward(type: number): boolean {
  return type === RewardType.eRT_Coins || type === RewardType.eRT_CoinsDuplicate;
}

/** The sum of the coins among rewards. Rewards for a page are free spins or respins, whatever their type says. */
export function coinsIn(rewards: AlbumRewardRecord[] | null | undefined): number {
  const { eRWT_Page } = RewardWinType;
  const coins = (rewards ?? []).filter((reward) => isCoinReward(reward.type) && reward.source_type !== eRWT_Page);
  return coins.reduce((sum, { value, additionalwin }) => sum + value + (additionalwin ?? 0), 0);
}

/** One reward of the album. */
export class Reward {
  /** The id of the set, or the number of the page. */
  m_id = 0;
  /** Coins, or free spins. */
  m_value = 0;
  /** Coins for the cards that the player has twice. */
  m_additionalValue = 0;
  /** The bonus that is played in the reward game; 0 for none. */
  m_bonus = 0;
  m_countDuplicate = 0;
  m_win_type = 0;
  m_type = 0;
}
