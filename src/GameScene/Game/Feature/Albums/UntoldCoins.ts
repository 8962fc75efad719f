import { CUser } from "#Common/CUser";
import { PlayerBalance } from "#Common/PlayerBalance";
import type { AlbumRecord, AlbumRewardRecord } from "#GameScene/Game/Feature/Albums/albumRecords";
import { coinsIn } from "#GameScene/Game/Feature/Albums/Rewards/rewardTypes";

/** Seconds until the top panel begins to count coins, and in which it does so. */
const [WAIT_TIME, COUNT_TIME] = [0.1, 1];

/** What is known of one player. */
class Account {
  readonly player = new PlayerBalance();
  /** The coins that he is still to be told of. */
  readonly coins = new Map<object, number>();
  version = 0;
  serverBalance = 0;
  /** The `UntoldCoins.otherCoins` of that moment. */
  otherCoins = 0;
}

/**
 * The coins that the player has won in an album game and is still to be told of. The server's balance has them already;
 * the one that he sees gets them when he is told.
 */
export class UntoldCoins {
  /** How often the player has been shown the server's own balance: by a login, a machine, a spin or an answer. */
  static refreshes = 0;
  private static told = 0;
  /** Who is to be told of a list of rewards; null for nobody. */
  private static readonly winners = new WeakMap<object, Account | null>();
  private latest = new Account();

  /** What the player sees without the coins that albums have told him of: it changes when others bring or take some. */
  static get otherCoins(): number {
    return CUser.Get().GetBalance() - UntoldCoins.told;
  }

  /** For coins that no machine is left to tell him of. */
  static add(player: PlayerBalance, coins: number) {
    player.add(coins);
    UntoldCoins.told += coins;
  }

  /** The player sees the coins of these rewards before he is told of them. */
  static leaveOut(rewards: AlbumRewardRecord[]) {
    UntoldCoins.winners.set(rewards, null);
  }

  /** Another player who signs in begins anew. */
  private get account(): Account {
    if (!this.latest.player.isSignedIn) this.latest = new Account();
    return this.latest;
  }

  /**
   * `key` stands for the rewards until the player is told; held again, they replace what it stood for. What has been held
   * for the player before is not for the one who has signed in since.
   */
  hold(key: object, rewards: AlbumRewardRecord[] | null | undefined) {
    const { account } = this;
    const { winners } = UntoldCoins;
    if (rewards && !winners.has(rewards)) winners.set(rewards, account);
    const isHis = rewards && winners.get(rewards) === account;
    account.coins.set(key, isHis ? coinsIn(rewards) : 0);
  }

  /** The player is told of so many coins, or of the rest. */
  tell(key: object, most = Number.POSITIVE_INFINITY) {
    const { account } = this;
    const held = account.coins.get(key) ?? 0;
    const coins = Math.min(most, held);
    if (!coins) return;
    account.coins.set(key, held - coins);
    account.player.add(coins, undefined, true);
    UntoldCoins.told += coins;
    account.player.count(coins, COUNT_TIME, WAIT_TIME);
  }

  tellAll() {
    for (const key of this.account.coins.keys()) this.tell(key);
  }

  get sum(): number {
    return [...this.account.coins.values()].reduce((sum, coins) => sum + coins, 0);
  }

  /** A visit to the shop begins: spins have changed the balance since the answers before it. */
  forgetBalance() {
    this.account.serverBalance = 0;
  }

  /** Whether a newer answer of the server has come before this one. */
  isOvertaken({ lastVersion }: AlbumRecord): boolean {
    return lastVersion !== undefined && lastVersion < this.account.version;
  }

  /** Takes an answer of the server, unless it tells of no balance or a newer answer has overtaken it. */
  hear(answer: AlbumRecord): boolean {
    const { account } = this;
    const { actualBalance, lastVersion = account.version } = answer;
    if (this.isOvertaken(answer)) return false;
    account.version = lastVersion;
    if (actualBalance === undefined) return false;
    account.serverBalance = actualBalance;
    account.otherCoins = UntoldCoins.otherCoins;
    return true;
  }

  /** The newest one that the server has answered; 0 when the player has got or spent other coins since. */
  get balance(): number {
    const { serverBalance, otherCoins } = this.account;
    return otherCoins === UntoldCoins.otherCoins ? serverBalance : 0;
  }
}
