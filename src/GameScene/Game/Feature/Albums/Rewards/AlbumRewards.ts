import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { CGameScene } from "#GameScene/CGameScene";
import type { CardAlbum } from "#GameScene/Game/Feature/Albums/CardAlbum";
import type { IGloomdexBase } from "#GameScene/Game/Feature/Albums/IGloomdexBase";
import { isCoinReward, Reward, RewardType, RewardWinType } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import type { CPopUp } from "#PopUp/CPopUp";
import type { AlbumRewardRecord } from "#servers/albums";

/** Makes a popup when it is due, which may be after an animation of the album. */
export type PopupMaker = () => CPopUp;

/**
 * Shows what the player has won with cards, one reward after another: first the album celebrates the set or the page,
 * then a popup tells of the reward. A bonus opens the reward game, and no further reward is shown.
 */
export abstract class AlbumRewards extends CNode {
  m_game: IGloomdexBase;
  m_rewards: Reward[] = [];
  m_rewardEndHandler: (() => void) | null = null;
  /** The rewards as the server lists them: the key of their coins in `untoldCoins`. */
  #records: AlbumRewardRecord[] = [];

  constructor(readonly m_album: CardAlbum) {
    super();
    this.m_game = m_album.m_game;
    // A player who leaves before the end gets the coins at once.
    this.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => this.m_game.untoldCoins.tell(this.#records));
  }

  // The popups of the album; `SetPopup` returns null for a kind of reward that it doesn't know

  protected abstract DuplicatePopup(reward: Reward): PopupMaker;
  protected abstract SetPopup(reward: Reward): PopupMaker | null;
  protected abstract PagePopup(reward: Reward): PopupMaker;

  InitRewards(data: AlbumRewardRecord[] | null) {
    const records = data ?? [];
    // A module may replace the rewards: the coins of the earlier ones are credited at once.
    if (records !== this.#records) this.m_game.untoldCoins.tell(this.#records);
    this.#records = records;
    this.m_game.untoldCoins.hold(records, records);
    this.m_rewards = records.map((record) => this.#rewardOf(record));
  }

  #rewardOf(record: AlbumRewardRecord): Reward {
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
  }

  GetSizeRewards(): number {
    return this.m_rewards.length;
  }

  /** The handler runs once, when no reward is left. */
  SetOnRewardEndHandler(handler: () => void) {
    this.m_rewardEndHandler = handler;
  }

  /** Plays the next reward, whose end calls this again. After the last one, calls `m_rewardEndHandler`. */
  PlayRewards() {
    const reward = this.m_rewards.shift();
    if (!reward) {
      this.m_game.untoldCoins.hold(this.#records, null);
      const handler = this.m_rewardEndHandler;
      this.m_rewardEndHandler = null;
      handler?.();
      return;
    }
    const { eRWT_Card, eRWT_Multi, eRWT_Set, eRWT_Page } = RewardWinType;
    const { m_win_type: source } = reward;
    if (source === eRWT_Card || source === eRWT_Multi) this.PlayDuplicate(this.DuplicatePopup(reward), reward);
    else if (source === eRWT_Set) this.PlaySet(reward);
    else if (source === eRWT_Page) this.PlayPage(reward);
    else this.PlayRewards();
  }

  /** Celebrates the set, then shows the popup of its reward. Leaves out a reward of an unknown kind. */
  PlaySet(reward: Reward) {
    const popup = this.SetPopup(reward);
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

  PlayPage(reward: Reward) {
    this.m_album.PlayPageWin(reward.m_id, () => {
      this.AddPopupsReward(this.PagePopup(reward), () => this.ReturnBack(reward));
    });
  }

  /** Shows only a popup: the album doesn't celebrate duplicates, and they bring no bonus. */
  PlayDuplicate(PopupReward: PopupMaker, reward: Reward) {
    this.AddPopupsReward(PopupReward, () => {
      this.UpdateBalanceUser(reward);
      this.PlayRewards();
    });
  }

  /** Calls back when the popup is deleted, unless that happens because the machine closes. */
  AddPopupsReward(PopupReward: PopupMaker, callback: () => void) {
    // Another store may have opened during a win, and these rewards been deleted with the old one.
    if (!this.proxy) return;
    const popup = PopupReward();
    popup.SetOnDeleteHandler(this, () => {
      if (engine.JsGameSceneGet()) callback();
    });
    CGameScene.AddPopUpGame(popup);
    this.PlacePopup(popup);
  }

  protected PlacePopup(popup: CPopUp) {
    const panel = this.m_game.GetControlPanel();
    if (panel) popup.DrawAfter(panel);
  }

  /** Credits coins at once; the server's balance follows after the last reward. */
  UpdateBalanceUser({ m_type, m_value, m_additionalValue }: Reward) {
    if (isCoinReward(m_type)) this.m_game.untoldCoins.tell(this.#records, m_value + m_additionalValue);
  }

  /** Plays the next reward. A bonus closes the shop instead, and credits all coins before the reward game starts. */
  ReturnBack(reward: Reward) {
    if (reward.m_bonus <= 0) return this.PlayRewards();
    const { m_game: game } = this;
    game.untoldCoins.tell(this.#records);
    this.m_album.DeleteStore();
    game.LoadGameReward();
  }
}
