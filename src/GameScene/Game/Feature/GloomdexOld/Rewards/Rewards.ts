import type { PopupMaker } from "#GameScene/Game/Feature/Albums/Rewards/AlbumRewards";
import { Reward, RewardType, RewardWinType } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import { Rewards as LaterRewards } from "#GameScene/Game/Feature/Gloomdex/Rewards/Rewards";
import { RewardFsFromPagePopups } from "#GameScene/Game/Feature/Gloomdex/Rewards/rewardPopups";

export { Reward, RewardType, RewardWinType };

/** The rewards of the album's first form: without respins for pages, and for horizontal games only. */
export class Rewards extends LaterRewards {
  protected override PagePopup(reward: Reward): PopupMaker {
    return () => new RewardFsFromPagePopups(this.path, reward, this.m_configPage);
  }

  protected override PlaceVertically() {}
}
