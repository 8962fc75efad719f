import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import type { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { CoinCount } from "#GameScene/Game/Feature/Albums/Rewards/CoinCount";
import { RewardPopup } from "#GameScene/Game/Feature/Albums/Rewards/RewardPopup";
import type { Reward } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import { ALBUM_SIZE, albumOf } from "#GameScene/Game/Feature/Quindara/Album/pageNumbers";

/** The ids of the bonuses for which a set's popup shows each layer. Those in `OWN_ART` use another file of art. */
const REELS = { reel_1: [113, 117], reel_2: [114, 118] };
const OWN_ART = [113, 114];

/** Shows the layers of one page, and hides those of the other pages in its album. Some layers may be missing. */
function showPage(art: CGraphicsLoader, page: number, names: string[]) {
  const first = (albumOf(page) - 1) * ALBUM_SIZE;
  for (let index = first; index < first + ALBUM_SIZE; index++) {
    for (const name of names) art.FirstLayer(`${name}_${index}`)?.SetAEUpdateAndActive(index === page - 1);
  }
}

/** Shown when a full page has won free spins. The art has the label "num_countFreespin" and the button "btn_start". */
export class RewardFsFromPagePopups extends RewardPopup {
  constructor(path: string, reward: Reward) {
    super(path, `popup_page_freespin_${albumOf(reward.m_id)}`, "btn_start");
    showPage(this.art, reward.m_id, ["album", "reel"]);
    this.art.FirstNumLabel("num_countFreespin")?.SetNum(reward.m_value);
  }
}

/** Shown when a set has won free spins. The art has the label "num_countFreespin" and the button "btn_start". */
export class RewardFsFromSetPopups extends RewardPopup {
  constructor(path: string, reward: Reward) {
    super(path, `popup_set_freespin_${OWN_ART.includes(reward.m_bonus) ? 3 : 4}`, "btn_start");
    for (const [name, bonuses] of Object.entries(REELS)) {
      this.art.FirstLayer(name)?.SetAEUpdateAndActive(bonuses.includes(reward.m_bonus));
    }
    this.art.FirstNumLabel("num_countFreespin")?.SetNum(reward.m_value);
    this.playSound("card_set_completed.mp3");
  }
}

/** Shown when a set has won coins. They count up in the label "num_totalWin"; the button is "btn_collect". */
export class RewardCoinsFromSetPopups extends RewardPopup {
  readonly #count: CoinCount;

  constructor(path: string, reward: Reward, resource = "popup_set_coins") {
    const page = Math.trunc(reward.m_id / 10);
    super(path, `${resource}_${albumOf(page)}`, "btn_collect");
    showPage(this.art, page, ["album"]);
    this.playSound("card_set_completed.mp3");
    const label = this.art.FirstNumLabel("num_totalWin");
    this.#count = new CoinCount(this, label, reward.m_value, this.soundPath("credit_bang_up.mp3"));
  }

  /** Shows the whole sum before the popup closes. */
  protected override Collect() {
    this.#count.finish(() => this.OnClose());
  }
}

/**
 * Shown when a set has won coins, and more coins for cards that the player has twice. The further labels are
 * "num_dupWin", "num_duplicate" and "num_totalDupWin".
 */
export class RewardCoinsFromSetWithDuplicatePopups extends RewardCoinsFromSetPopups {
  constructor(path: string, reward: Reward) {
    super(path, reward, "popup_set_coins_duplicate");
    const { m_value, m_additionalValue, m_countDuplicate } = reward;
    const total = Math.trunc(m_value) + Math.trunc(m_additionalValue);
    this.art.FirstNumLabel("num_totalDupWin")?.SetShowPoints(true).SetNum(total);
    this.art.FirstNumLabel("num_dupWin")?.SetShowPoints(true).SetNum(m_additionalValue);
    this.art.FirstNumLabel("num_duplicate")?.SetNum(m_countDuplicate);
  }
}

/** Shown for a card that the player had already. The art has the label "num_gameWin" and the button "btn_collect". */
export class RewardCoinsFromDuplicatePopups extends RewardPopup {
  constructor(path: string, reward: Reward, resource = "RewardDuplicate") {
    super(path, resource, "btn_collect");
    this.art.FirstNumLabel("num_gameWin")?.SetShowPoints(true).SetNum(reward.m_value);
    this.SoundOpenPopUp(new CSoundOAL(this.soundPath("duplicate_ribbon.mp3"), engine.SET_GameSound));
  }
}

/** Shown for several cards that the player had already. The label "num_duplicate" shows how many. */
export class RewardCoinsFromMultiDuplicatePopups extends RewardCoinsFromDuplicatePopups {
  constructor(path: string, reward: Reward) {
    super(path, reward, "RewardMultiDuplicate");
    this.art.FirstNumLabel("num_duplicate")?.SetNum(reward.m_countDuplicate);
  }
}
