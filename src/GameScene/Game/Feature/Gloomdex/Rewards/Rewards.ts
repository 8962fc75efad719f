import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import { CGameScene } from "#GameScene/CGameScene";
import type { RewardRecord } from "#GameScene/Game/Feature/Gloomdex/Album/albumRecords";
import type { GloomdexAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import type { IGloomdexBase } from "#GameScene/Game/Feature/Gloomdex/IGloomdexBase";
import {
  RewardCoinsFromDuplicatePopups,
  RewardCoinsFromMultiDuplicatePopups,
} from "#GameScene/Game/Feature/Gloomdex/Rewards/duplicateRewardPopups";
import {
  RewardFsFromPagePopups,
  RewardRespinFromPagePopups,
} from "#GameScene/Game/Feature/Gloomdex/Rewards/pageRewardPopups";
import type { PagesNames } from "#GameScene/Game/Feature/Gloomdex/Rewards/RewardPopup";
import {
  NEAR_SQUARE_VIEWPORT_SCALE,
  Reward,
  RewardType,
  RewardWinType,
} from "#GameScene/Game/Feature/Gloomdex/Rewards/rewardTypes";
import {
  RewardCoinsFromSetPopups,
  RewardCoinsFromSetWithDuplicatePopups,
  RewardFsFromSetPopups,
} from "#GameScene/Game/Feature/Gloomdex/Rewards/setRewardPopups";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";
import type { CPopUp } from "#PopUp/CPopUp";

export { NEAR_SQUARE_VIEWPORT_SCALE, Reward, RewardType, RewardWinType };

/** From this bonus id on, the reward game plays respins. */
const FIRST_RESPIN_BONUS = 200;

/** Makes a popup when it is due, which may be after an animation of the album. */
type PopupMaker = () => CPopUp;

/**
 * Shows what the player has won with his cards, one reward after another: first the album celebrates the set or the
 * page, then a popup tells of the reward. A bonus leads into the reward game and ends all of it.
 */
export class Rewards extends CNode {
  readonly m_game: IGloomdexBase;
  m_rewards: Reward[] = [];
  m_rewardEndHandler: (() => void) | null = null;
  m_configPage: PagesNames | null;

  constructor(readonly m_album: GloomdexAlbum) {
    super();
    this.m_game = m_album.GetGame();
    this.m_configPage = this.CreatePageConfig();
  }

  /** The names of the pages; null when nobody has written them down. */
  CreatePageConfig(): PagesNames | null {
    return readJson(new CFile(`${this.m_album.GetGloomdexPath()}rewards/page.json`).Read());
  }

  InitRewards(data: RewardRecord[] | null) {
    this.m_rewards = (data ?? []).map((record) => {
      const { type, source_id, quantity } = record;
      const isWithDuplicates = type === RewardType.eRT_CoinsDuplicate;
      return Object.assign(new Reward(), {
        m_id: source_id,
        m_value: record.value,
        m_additionalValue: record.additionalwin ?? 0,
        m_bonus: record.bonusid ?? 0,
        m_countDuplicate: quantity ?? (isWithDuplicates ? this.m_album.GetCountDuplicateInSet(source_id) : 0),
        m_win_type: record.source_type,
        m_type: type,
      });
    });
  }

  GetSizeRewards(): number {
    return this.m_rewards.length;
  }

  /** The handler runs once, when no reward is left. */
  SetOnRewardEndHandler(handler: () => void) {
    this.m_rewardEndHandler = handler;
  }

  /** Plays the next reward. Its end calls this again. */
  PlayRewards() {
    const reward = this.m_rewards.shift();
    const path = this.m_album.GetGloomdexPath();
    if (!reward) {
      const handler = this.m_rewardEndHandler;
      this.m_rewardEndHandler = null;
      handler?.();
    } else if (reward.m_win_type === RewardWinType.eRWT_Card) {
      this.PlayDuplicate(() => new RewardCoinsFromDuplicatePopups(path, reward), reward);
    } else if (reward.m_win_type === RewardWinType.eRWT_Multi) {
      this.PlayDuplicate(() => new RewardCoinsFromMultiDuplicatePopups(path, reward), reward);
    } else if (reward.m_win_type === RewardWinType.eRWT_Set) {
      this.PlaySet(reward);
    } else if (reward.m_win_type === RewardWinType.eRWT_Page) {
      this.PlayPage(reward);
    } else {
      this.PlayRewards();
    }
  }

  /** A reward of an unknown kind is left out. */
  PlaySet(reward: Reward) {
    const popup = this.setPopup(reward);
    if (!popup) {
      this.PlayRewards();
      return;
    }
    this.m_album.PlaySetWin(reward.m_id, () => {
      this.AddPopupsReward(popup, () => {
        this.UpdateBalanceUser(reward);
        this.ReturnBack(reward);
      });
    });
  }

  private setPopup(reward: Reward): PopupMaker | null {
    const path = this.m_album.GetGloomdexPath();
    switch (reward.m_type) {
      case RewardType.eRT_Coins:
        return () => new RewardCoinsFromSetPopups(path, reward, this.m_configPage);
      case RewardType.eRT_CoinsDuplicate:
        return () => new RewardCoinsFromSetWithDuplicatePopups(path, reward, this.m_configPage);
      case RewardType.eRT_FreeSpin:
      case RewardType.eRT_FreeSpinDuplicate:
        return () => new RewardFsFromSetPopups(path, reward, this.m_configPage);
      default:
        return null;
    }
  }

  PlayPage(reward: Reward) {
    this.m_album.PlayPageWin(reward.m_id, () => {
      this.AddPopupsReward(this.PagePopup(reward), () => this.ReturnBack(reward));
    });
  }

  protected PagePopup(reward: Reward): PopupMaker {
    const Popup = reward.m_bonus >= FIRST_RESPIN_BONUS ? RewardRespinFromPagePopups : RewardFsFromPagePopups;
    return () => new Popup(this.m_album.GetGloomdexPath(), reward, this.m_configPage);
  }

  /** The album has nothing to celebrate here, and there is no bonus. */
  PlayDuplicate(PopupReward: PopupMaker, reward: Reward) {
    this.AddPopupsReward(PopupReward, () => {
      this.UpdateBalanceUser(reward);
      this.PlayRewards();
    });
  }

  /** The callback runs when the popup has gone. */
  AddPopupsReward(PopupReward: PopupMaker, callback: () => void) {
    const popup = PopupReward();
    popup.SetOnDeleteHandler(this, callback);
    CGameScene.AddPopUpGame(popup);
    this.PlacePopup(popup);
  }

  protected PlacePopup(popup: CPopUp) {
    const panel = this.m_game.GetControlPanel();
    if (panel) popup.DrawAfter(panel);
    if (this.m_game.m_isVertical) this.placeVertically(popup);
  }

  private placeVertically(popup: CPopUp) {
    const [x, y] = this.m_game.GetProportionalScale();
    if (CCommon.IsNearSquare(true)) {
      popup.SetScale(NEAR_SQUARE_VIEWPORT_SCALE);
    } else if (engine.OS !== engine.OS_EMSCRIPTEN && !engine.WINDOWS) {
      popup.SetAngle(-Math.PI / 2);
      if (engine.IPhone) popup.SetScale([y, x]);
    }
    if (engine.WINDOWS) popup.SetScale([x, y]);
    const topPanel = CTopPanel.Get();
    if (topPanel) popup.DrawAfter(topPanel);
  }

  /** Coins count at once; the server's balance follows after the last reward. */
  UpdateBalanceUser({ m_type, m_value, m_additionalValue }: Reward) {
    if (m_type !== RewardType.eRT_Coins && m_type !== RewardType.eRT_CoinsDuplicate) return;
    const amount = m_value + m_additionalValue;
    CUser.Get().AddBalance(amount);
    CTopPanel.Get()?.ChangeCreditValueOn(amount, 1, 0.1);
  }

  ReturnBack(reward: Reward) {
    if (reward.m_bonus > 0) this.m_game.LoadGameReward();
    else this.PlayRewards();
  }
}
