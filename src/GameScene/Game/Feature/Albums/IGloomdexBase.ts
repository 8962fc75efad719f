import { CGame } from "#GameScene/CGame";
import { UntoldCoins } from "#GameScene/Game/Feature/Albums/UntoldCoins";
import type { AlbumRecord, CoinRecord } from "#servers/albums";

/**
 * A machine with the collection album, as the album sees it: what the album, its card store and its rewards ask of
 * their game beside the usual operations of `CGame`. A game class has to redefine all operations below.
 */
export class IGloomdexBase extends CGame {
  readonly untoldCoins = new UntoldCoins();

  /** With true, results of commands leave the player's balance alone. */
  SetIgnoreSyncronize(_value: boolean) {
    throw notRedefined("SetIgnoreSyncronize");
  }

  /** The page to open the album at, counted from 1. */
  OpenProperAlbumPage(): number {
    throw notRedefined("OpenProperAlbumPage");
  }

  /** Called when the album shows another page, counted from 0. */
  OnPageChangedCallback(_newPage: number) {
    throw notRedefined("OnPageChangedCallback");
  }

  /** Shows at once what the card store has brought. */
  ParseUpdateFromStore(_collected: CoinRecord | null | undefined, _feature: AlbumRecord | null | undefined) {
    throw notRedefined("ParseUpdateFromStore");
  }

  UpdateBalance(_balance: number) {
    throw notRedefined("UpdateBalance");
  }

  /** Starts the game in which a bonus of the album is played. */
  LoadGameReward() {
    throw notRedefined("LoadGameReward");
  }

  /** Takes over the result of an album command. */
  SyncronizeWithData(_response: AlbumRecord | null) {
    throw notRedefined("SyncronizeWithData");
  }
}

function notRedefined(operation: string): TypeError {
  return new TypeError(`No implementation. ${operation} must be redefined`);
}
