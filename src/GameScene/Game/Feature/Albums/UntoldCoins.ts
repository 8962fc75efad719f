import { PlayerBalance } from "#Common/PlayerBalance";
import type { AlbumRecord, RewardRecord } from "#GameScene/Game/Feature/Albums/albumRecords";
import { coinsIn } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";

/** Seconds until the top panel begins to count coins, and in which it does so. */
const [WAIT_TIME, COUNT_TIME] = [0.1, 1];

/**
 * The coins that the player has won in an album game and is still to be told of. The server's balance has them already;
 * the one that he sees gets them when he is told.
 */
export class UntoldCoins {
  private readonly player = new PlayerBalance();
  private readonly coins = new Map<object, number>();
  private version = 0;
  private serverBalance = 0;

  /** `key` stands for the rewards until the player is told; held again, they replace what it stood for. */
  hold(key: object, rewards: RewardRecord[] | null | undefined) {
    this.coins.set(key, coinsIn(rewards));
  }

  /** The player is told of so many coins, or of the rest. */
  tell(key: object, coins = this.coins.get(key) ?? 0) {
    const rest = (this.coins.get(key) ?? 0) - coins;
    if (rest > 0) this.coins.set(key, rest);
    else this.coins.delete(key);
    if (!coins) return;
    this.player.add(coins, undefined, true);
    this.player.count(coins, COUNT_TIME, WAIT_TIME);
  }

  tellAll() {
    for (const key of this.coins.keys()) this.tell(key);
  }

  /** What the player sees of a balance of the server. */
  shownOf(balance: number): number {
    if (!this.player.isShown) return balance;
    return [...this.coins.values()].reduce((shown, coins) => shown - coins, balance);
  }

  /** A visit to the shop begins: spins have changed the balance since the answers before it. */
  forgetBalance() {
    this.serverBalance = 0;
  }

  /** Whether a newer answer of the server has come before this one. */
  isOvertaken({ lastVersion = this.version }: AlbumRecord): boolean {
    return lastVersion < this.version;
  }

  /** Takes an answer of the server, unless it tells of no balance or a newer answer has overtaken it. */
  hear(answer: AlbumRecord): boolean {
    const { actualBalance, lastVersion = this.version } = answer;
    if (actualBalance === undefined || this.isOvertaken(answer)) return false;
    this.version = lastVersion;
    this.serverBalance = actualBalance;
    return true;
  }

  /** The newest one that the server has answered; 0 for none of the player who is signed in. */
  get balance(): number {
    return this.player.isShown ? this.serverBalance : 0;
  }
}
