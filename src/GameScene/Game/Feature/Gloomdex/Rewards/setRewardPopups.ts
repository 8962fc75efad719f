import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { CoinCount } from "#GameScene/Game/Feature/Albums/Rewards/CoinCount";
import { type PagesNames, RewardPopup } from "#GameScene/Game/Feature/Albums/Rewards/RewardPopup";
import type { Reward } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";

/** Tells which set of which page is complete. */
abstract class SetRewardPopup extends RewardPopup {
  protected showSet(reward: Reward, pages: PagesNames | null, number: CSmoothNumChangeLabel | null) {
    number?.SetNum(reward.m_id % 10);
    const label = this.showPageName(pages?.[Math.floor(reward.m_id / 10)]?.name);
    const layer = this.art.FirstLayer("set_comp");
    // The number of the set follows the name, which stands in the middle.
    if (label && layer) (AELayerSource.GetSprite(layer) ?? layer).SetPositionBy([-label.GetWidth() / 4, 0]);
    this.playSound("card_set_completed.mp3");
  }
}

/** A set has won free spins. */
export class RewardFsFromSetPopups extends SetRewardPopup {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, "RewardSetFreeSpin", "btn_start");
    this.showSet(reward, pages, this.art.FirstNumLabel("num_set"));
    this.art.FirstFontLabel("countFreespin")?.SetText(`${reward.m_value}`);
    this.showReel("reels_exp 2", reward.m_id);
  }
}

/** A set has won coins, which are counted up. */
export class RewardCoinsFromSetPopups extends SetRewardPopup {
  readonly #count: CoinCount;

  constructor(path: string, reward: Reward, pages: PagesNames | null, resource = "RewardSet") {
    super(path, resource, "btn_collect");
    this.showSet(reward, pages, this.art.FirstNumLabel("youve_completed/num_set", true));
    const label = this.art.FirstNumLabel("num_gameWin");
    this.#count = new CoinCount(this, label, reward.m_value, this.soundPath("credit_bang_up.mp3"));
  }

  /** The player sees the whole sum before the popup goes. */
  protected override Collect() {
    this.#count.finish(() => this.OnClose());
  }
}

/** The same, with more coins for cards that the player has twice. */
export class RewardCoinsFromSetWithDuplicatePopups extends RewardCoinsFromSetPopups {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, reward, pages, "RewardSetWithDuplicate");
    const { m_id, m_value, m_additionalValue, m_countDuplicate } = reward;
    this.art.FirstNumLabel("total_win/num_set", true)?.SetNum(m_id % 10);
    this.art
      .FirstNumLabel("num_totalWin")
      ?.SetShowPoints(true)
      .SetNum(m_value + m_additionalValue);
    this.art.FirstNumLabel("num_cardWin")?.SetShowPoints(true).SetNum(m_additionalValue);
    this.art.FirstFontLabel("countFreespin")?.SetText(`${m_countDuplicate}`);
  }
}
