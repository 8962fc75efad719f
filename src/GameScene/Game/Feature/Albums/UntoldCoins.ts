import { CUser } from "#Common/CUser";
import { PlayerBalance } from "#Common/PlayerBalance";
import type { CNode } from "#CorvelFramework/CNode";
import { coinsIn } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";
import type { AlbumRewardRecord } from "#servers/albums";

/** Seconds until the top panel begins to count coins, and in which it does so. */
const [WAIT_TIME, COUNT_TIME] = [0.1, 1];

interface Held {
  readonly rewards: AlbumRewardRecord[];
  readonly player: PlayerBalance;
  /** How many coins the player is still to be told of. */
  coins: number;
}

/**
 * The coins that the player has won in an album game and is still to be told of. The server's balance has them already;
 * `tell` credits them.
 */
export class UntoldCoins {
  /** How often the player has been shown the server's own balance within a machine: by a login, a spin or an answer. */
  static refreshes = 0;
  /** The latest machine with an album: it opens with the server's balance, and may hold back coins from then on. */
  static machine?: CNode;
  private static readonly shown = new WeakSet<AlbumRewardRecord[]>();
  private readonly held = new Map<object, Held>();
  private told = 0;

  /** Called for rewards whose coins the shown balance has already: `hold` ignores them. */
  static leaveOut(rewards: AlbumRewardRecord[]) {
    UntoldCoins.shown.add(rewards);
  }

  /** Holds back the coins of rewards until `tell` gets the same `key`; replaces what that `key` held before. */
  hold(key: object, rewards: AlbumRewardRecord[] | null | undefined) {
    if (!rewards || UntoldCoins.shown.has(rewards)) this.held.delete(key);
    else this.held.set(key, { rewards, player: new PlayerBalance(), coins: coinsIn(rewards) });
  }

  /** Credits the coins that `key` holds, but not more than `most`. */
  tell(key: object, most = Number.POSITIVE_INFINITY) {
    const held = this.held.get(key);
    const coins = Math.min(most, held?.coins ?? 0);
    if (!held || !coins) return;
    held.coins -= coins;
    this.told += coins;
    held.player.add(coins, undefined, true);
    held.player.count(coins, COUNT_TIME, WAIT_TIME);
  }

  tellAll() {
    for (const key of this.held.keys()) this.tell(key);
  }

  /** Holds nothing back any more: after a login, the shown balance has all of the coins. */
  forget() {
    for (const { rewards } of this.held.values()) UntoldCoins.leaveOut(rewards);
    this.held.clear();
    UntoldCoins.refreshes++;
  }

  get sum(): number {
    return [...this.held.values()].reduce((sum, { coins }) => sum + coins, 0);
  }

  /** The shown balance without the coins that `tell` has credited: it changes when other coins come or go. */
  get otherCoins(): number {
    return CUser.Get().GetBalance() - this.told;
  }
}
