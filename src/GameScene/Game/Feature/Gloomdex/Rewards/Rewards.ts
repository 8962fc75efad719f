/*
 * Picks the popups for the album's rewards and fits them to the screen. The methods for
 * duplicates, sets and pages don't build a popup; they return a function that does, so the art is
 * made only when that function is called. Every popup gets the album's path, and those for sets
 * and pages also get the page names, read in the constructor. Placing starts with the base class,
 * and vertical games then add their own scale, angle and drawing order.
 */
import { CCommon } from "#Common/CGameCommon";
import { CFile } from "#CorvelFramework/File/CFile";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import { AlbumRewards, type PopupMaker } from "#GameScene/Game/Feature/Albums/Rewards/AlbumRewards";
import {
  NEAR_SQUARE_VIEWPORT_SCALE,
  Reward,
  RewardType,
  RewardWinType,
} from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import type { GloomdexAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import {
  type PagesNames,
  RewardCoinsFromDuplicatePopups,
  RewardCoinsFromMultiDuplicatePopups,
  RewardCoinsFromSetPopups,
  RewardCoinsFromSetWithDuplicatePopups,
  RewardFsFromPagePopups,
  RewardFsFromSetPopups,
  RewardRespinFromPagePopups,
} from "#GameScene/Game/Feature/Gloomdex/Rewards/rewardPopups";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";
import type { CPopUp } from "#PopUp/CPopUp";

export { NEAR_SQUARE_VIEWPORT_SCALE, Reward, RewardType, RewardWinType };

/** From this bonus id on, the reward game plays respins. */
const FIRST_RESPIN_BONUS = 200;

/** The rewards of the first album, whose popups name its pages. */
export class Rewards extends AlbumRewards {
  m_configPage: PagesNames | null;
  protected readonly path: string;

  constructor(album: GloomdexAlbum) {
    super(album);
    this.path = album.GetGloomdexPath();
    // Needs the path from the line before, since the file is looked up under it.
    this.m_configPage = this.CreatePageConfig();
  }

  /** The names of the pages; null when their file is missing. */
  CreatePageConfig(): PagesNames | null {
    return readJson(new CFile(`${this.path}rewards/page.json`).Read());
  }

  protected override DuplicatePopup(reward: Reward): PopupMaker {
    const isOne = reward.m_win_type === RewardWinType.eRWT_Card;
    const Popup = isOne ? RewardCoinsFromDuplicatePopups : RewardCoinsFromMultiDuplicatePopups;
    return () => new Popup(this.path, reward);
  }

  protected override SetPopup(reward: Reward): PopupMaker | null {
    switch (reward.m_type) {
      case RewardType.eRT_Coins:
        return () => new RewardCoinsFromSetPopups(this.path, reward, this.m_configPage);
      case RewardType.eRT_CoinsDuplicate:
        return () => new RewardCoinsFromSetWithDuplicatePopups(this.path, reward, this.m_configPage);
      // Duplicates make no difference to the popup for free spins, unlike the one for coins.
      case RewardType.eRT_FreeSpin:
      case RewardType.eRT_FreeSpinDuplicate:
        return () => new RewardFsFromSetPopups(this.path, reward, this.m_configPage);
      default:
        return null;
    }
  }

  protected override PagePopup(reward: Reward): PopupMaker {
    // A bonus of 199 still gives free spins, and 200 gives respins.
    const Popup = reward.m_bonus >= FIRST_RESPIN_BONUS ? RewardRespinFromPagePopups : RewardFsFromPagePopups;
    return () => new Popup(this.path, reward, this.m_configPage);
  }

  protected override PlacePopup(popup: CPopUp) {
    super.PlacePopup(popup);
    if (this.m_game.m_isVertical) this.PlaceVertically(popup);
  }

  protected PlaceVertically(popup: CPopUp) {
    const [x, y] = this.m_game.GetProportionalScale();
    if (CCommon.IsNearSquare(true)) {
      popup.SetScale(NEAR_SQUARE_VIEWPORT_SCALE);
    } else if (engine.OS !== engine.OS_EMSCRIPTEN && !engine.WINDOWS) {
      popup.SetAngle(-Math.PI / 2);
      // After a quarter turn the popup's axes are swapped, so the two factors are too.
      if (engine.IPhone) popup.SetScale([y, x]);
    }
    // Runs after the near-square case, and so replaces its scale on Windows.
    if (engine.WINDOWS) popup.SetScale([x, y]);
    const topPanel = CTopPanel.Get();
    if (topPanel) popup.DrawAfter(topPanel);
  }
}
