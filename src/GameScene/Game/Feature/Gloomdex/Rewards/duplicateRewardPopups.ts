/*
 * Fills the popups that pay coins for duplicates. The second class hands its own art to the first
 * through the optional resource name, so the sum is written there and only the number of cards is
 * added.
 */
import { RewardPopup } from "#GameScene/Game/Feature/Albums/Rewards/RewardPopup";
import type { Reward } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";

/** Coins for a card that the player had already. */
export class RewardCoinsFromDuplicatePopups extends RewardPopup {
  constructor(path: string, reward: Reward, resource = "RewardDuplicate") {
    super(path, resource, "btn_collect");
    this.art.FirstNumLabel("num_gameWin")?.SetShowPoints(true).SetNum(reward.m_value);
  }
}

/** Coins for several such cards. */
export class RewardCoinsFromMultiDuplicatePopups extends RewardCoinsFromDuplicatePopups {
  constructor(path: string, reward: Reward) {
    super(path, reward, "RewardMultiDuplicate");
    this.art.FirstNumLabel("num_set")?.SetNum(reward.m_countDuplicate);
  }
}
