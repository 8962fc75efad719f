/*
 * Builds the popups for a full page. Both look up the page's name by the reward's id and write it
 * into the art; the one for free spins also shows the reels of the bonus and the number of spins.
 */
import { type PagesNames, RewardPopup } from "#GameScene/Game/Feature/Albums/Rewards/RewardPopup";
import type { Reward } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";

/** A full page has won free spins. */
export class RewardFsFromPagePopups extends RewardPopup {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, "RewardPageFreeSpin", "btn_start");
    // Without the file, or without an entry for this page, the name is undefined and the art keeps
    // its text.
    const name = pages?.[reward.m_id]?.name;
    this.showPageName(name);
    if (name !== undefined) this.art.FirstFontLabel("freegames_name_")?.SetText(`${name} Free Games!`);
    this.showReel("reels_exp", reward.m_bonus);
    this.art.FirstFontLabel("countFreespin")?.SetText(`${reward.m_value}`);
  }
}

/** A full page has won respins. */
export class RewardRespinFromPagePopups extends RewardPopup {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, "RewardPageReSpin", "btn_start");
    const name = pages?.[reward.m_id]?.name;
    this.showPageName(name);
    if (name !== undefined) this.art.FirstFontLabel("page_name2_")?.SetText(name);
  }
}
