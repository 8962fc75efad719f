/*
 * Chooses the popup for each reward of the second album by where it was won and, for sets, by what
 * was won. The overridden methods return makers instead of popups, so that `AlbumRewards` can hold
 * a reward back until its turn. All makers share the album's path, read once when the object is
 * built.
 */
import { AlbumRewards, type PopupMaker } from "#GameScene/Game/Feature/Albums/Rewards/AlbumRewards";
import { Reward, RewardType, RewardWinType } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import type { QuindaraAlbum } from "#GameScene/Game/Feature/Quindara/Album/QuindaraAlbum";
import {
  RewardCoinsFromDuplicatePopups,
  RewardCoinsFromMultiDuplicatePopups,
  RewardCoinsFromSetPopups,
  RewardCoinsFromSetWithDuplicatePopups,
  RewardFsFromPagePopups,
  RewardFsFromSetPopups,
} from "#GameScene/Game/Feature/Quindara/Rewards/rewardPopups";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

export { Reward, RewardWinType };

type PopupClass = new (path: string, reward: Reward) => CPopUpGame;

/**
 * Free spins with duplicates use the same popup as plain ones. Types missing here make `SetPopup`
 * return null.
 */
const setPopups: Record<number, PopupClass> = {
  [RewardType.eRT_Coins]: RewardCoinsFromSetPopups,
  [RewardType.eRT_FreeSpin]: RewardFsFromSetPopups,
  [RewardType.eRT_CoinsDuplicate]: RewardCoinsFromSetWithDuplicatePopups,
  [RewardType.eRT_FreeSpinDuplicate]: RewardFsFromSetPopups,
};

/** The rewards of the second album. */
export class Rewards extends AlbumRewards {
  readonly #path: string;

  constructor(album: QuindaraAlbum) {
    super(album);
    this.#path = album.GetQuindaraPath();
  }

  protected override DuplicatePopup(reward: Reward): PopupMaker {
    const isOne = reward.m_win_type === RewardWinType.eRWT_Card;
    return this.#make(isOne ? RewardCoinsFromDuplicatePopups : RewardCoinsFromMultiDuplicatePopups, reward);
  }

  protected override SetPopup(reward: Reward): PopupMaker | null {
    const Popup = setPopups[reward.m_type];
    return Popup ? this.#make(Popup, reward) : null;
  }

  protected override PagePopup(reward: Reward): PopupMaker {
    return this.#make(RewardFsFromPagePopups, reward);
  }

  #make(Popup: PopupClass, reward: Reward): PopupMaker {
    // The popup is built when the maker is called, not before, because its constructor already
    // fills the art and may start sounds.
    return () => new Popup(this.#path, reward);
  }
}
