import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CoinCount } from "#GameScene/Game/Feature/Albums/Rewards/CoinCount";
import { RewardPopup } from "#GameScene/Game/Feature/Albums/Rewards/RewardPopup";
import type { Reward } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";

/** The names of the album's pages, by page number. */
export type PagesNames = Record<string, { name: string }>;

/** Returns the page of a set, and its number there: the id is ten times the page, plus that number. */
function placeOfSet(id: number) {
  return { page: Math.floor(id / 10), number: id % 10 };
}

/** Shows the name of a page, and returns the label. Without a name, the label keeps the text of the art. */
function showPageName(art: CGraphicsLoader, name: string | undefined): CBMFontLabel | null {
  const label = art.FirstFontLabel("page_name_");
  if (name !== undefined) label?.SetText(`${name} Page`);
  return label;
}

/** Shows the name of a set's page. The longer it is, the farther the number of the set moves to the left. */
function showPageOfSet(art: CGraphicsLoader, id: number, pages: PagesNames | null) {
  const label = showPageName(art, pages?.[placeOfSet(id).page]?.name);
  const layer = art.FirstLayer("set_comp");
  if (label && layer) (AELayerSource.GetSprite(layer) ?? layer).SetPositionBy([-label.GetWidth() / 4, 0]);
}

/** Shows the reels with this `id` in the layer, and hides the layer's other pictures. */
function showReel(art: CGraphicsLoader, layerName: string, id: number) {
  const layer = art.FirstLayer(layerName);
  const reels = layer && AELayerSource.GetAECompitem(layer);
  for (const reel of reels?.GetList() ?? []) reel.SetAEUpdateAndActive(false);
  layer?.FirstLayer(`reel_${id}`)?.SetAEUpdateAndActive(true);
}

/** Shown when a full page has won free spins. */
export class RewardFsFromPagePopups extends RewardPopup {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, "RewardPageFreeSpin", "btn_start");
    const name = pages?.[reward.m_id]?.name;
    showPageName(this.art, name);
    if (name !== undefined) this.art.FirstFontLabel("freegames_name_")?.SetText(`${name} Free Games!`);
    showReel(this.art, "reels_exp", reward.m_bonus);
    this.art.FirstFontLabel("countFreespin")?.SetText(`${reward.m_value}`);
  }
}

/** Shown when a full page has won respins. */
export class RewardRespinFromPagePopups extends RewardPopup {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, "RewardPageReSpin", "btn_start");
    const name = pages?.[reward.m_id]?.name;
    showPageName(this.art, name);
    if (name !== undefined) this.art.FirstFontLabel("page_name2_")?.SetText(name);
  }
}

/** Shown when a set has won free spins. */
export class RewardFsFromSetPopups extends RewardPopup {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, "RewardSetFreeSpin", "btn_start");
    this.art.FirstNumLabel("num_set")?.SetNum(placeOfSet(reward.m_id).number);
    showPageOfSet(this.art, reward.m_id, pages);
    this.playSound("card_set_completed.mp3");
    this.art.FirstFontLabel("countFreespin")?.SetText(`${reward.m_value}`);
    showReel(this.art, "reels_exp 2", reward.m_id);
  }
}

/** Shown when a set has won coins. They are counted up. */
export class RewardCoinsFromSetPopups extends RewardPopup {
  readonly #count: CoinCount;

  constructor(path: string, reward: Reward, pages: PagesNames | null, resource = "RewardSet") {
    super(path, resource, "btn_collect");
    this.art.FirstNumLabel("youve_completed/num_set", true)?.SetNum(placeOfSet(reward.m_id).number);
    showPageOfSet(this.art, reward.m_id, pages);
    this.playSound("card_set_completed.mp3");
    const label = this.art.FirstNumLabel("num_gameWin");
    this.#count = new CoinCount(this, label, reward.m_value, this.soundPath("credit_bang_up.mp3"));
  }

  /** Shows the whole sum before the popup closes. */
  protected override Collect() {
    this.#count.finish(() => this.OnClose());
  }
}

/** Shown when a set has won coins, and more coins for cards that the player has twice. */
export class RewardCoinsFromSetWithDuplicatePopups extends RewardCoinsFromSetPopups {
  constructor(path: string, reward: Reward, pages: PagesNames | null) {
    super(path, reward, pages, "RewardSetWithDuplicate");
    const { m_id, m_value, m_additionalValue, m_countDuplicate } = reward;
    this.art.FirstNumLabel("total_win/num_set", true)?.SetNum(placeOfSet(m_id).number);
    this.art
      .FirstNumLabel("num_totalWin")
      ?.SetShowPoints(true)
      .SetNum(m_value + m_additionalValue);
    this.art.FirstNumLabel("num_cardWin")?.SetShowPoints(true).SetNum(m_additionalValue);
    this.art.FirstFontLabel("countFreespin")?.SetText(`${m_countDuplicate}`);
  }
}

/** Shown when the player gets coins for a card that they had already. */
export class RewardCoinsFromDuplicatePopups extends RewardPopup {
  constructor(path: string, reward: Reward, resource = "RewardDuplicate") {
    super(path, resource, "btn_collect");
    this.art.FirstNumLabel("num_gameWin")?.SetShowPoints(true).SetNum(reward.m_value);
  }
}

/** Shown when the player gets coins for several cards that they had already. */
export class RewardCoinsFromMultiDuplicatePopups extends RewardCoinsFromDuplicatePopups {
  constructor(path: string, reward: Reward) {
    super(path, reward, "RewardMultiDuplicate");
    this.art.FirstNumLabel("num_set")?.SetNum(reward.m_countDuplicate);
  }
}
