import { engine } from "#engine";
import { MainScreen } from "../lobby/MainScreen";
import { PopupQueue } from "../popups/PopupQueue";
import { EngineSprite } from "../scene/EngineSprite";
import { Clock } from "../utilities/Clock";
import type { LoginProcess } from "./LoginProcess";

export type SocialLogin = "eFacebook" | "eLumbrix";

/** What changes when another account signs in. */
export interface Account {
  uid: string;
  balance: number;
  level: number;
  socialLogins: SocialLogin[];
}

/** The signed-in player, as the servers know him. */
export class PlayerAccount extends EngineSprite {
  balance = 1_000_000;
  /** What the servers know; `toldBalance` is what the client has last heard from them by itself. */
  serverBalance = 1_000_000;
  toldBalance = 0;
  /** Coins that the servers have given him and the client has yet to add to the balance that he sees. */
  coinsToCome = 0;
  /** The bet ladder: amounts with their kinds, 0 for the regular one. */
  bets: [amount: number, kind: number][] = [100, 250, 500, 1000, 2500, 5000, 10_000].map((amount) => [amount, 0]);
  defaultBet = 500;

  level = 10;
  experience = 0;
  hourlyBonus: unknown = null;
  xpBoosts: { endTime: number; multiplier: number }[] = [];
  lobbyBoosters: unknown = null;

  hasSound = true;
  hasMusic = true;

  uid = "1001";
  previousUid = "";
  sessionToken = "session of the games";
  kezSessionToken = "session of the payment pages";
  accessToken = "access";
  isSessionValid = true;
  isVip = false;
  socialLogins: SocialLogin[] = [];
  isLimitedLogin = false;
  facebookName = "";
  wasMerged = false;

  /** The account that the next login finds; nothing for the same one. */
  nextAccount: Partial<Account> | null = null;
  /** The latest login, while it runs. */
  login: LoginProcess | null = null;
  /** There only while a game runs that collects by itself. */
  autoCollect: EngineSprite | null = null;

  private readonly domains = new Map<string, string>();
  readonly domainHandlers = this.handlersBy<string, [text: string]>();

  get maxBet(): number {
    return Math.max(0, ...this.bets.map(([amount]) => amount));
  }

  /** The servers give coins. The client shows them, and adds them when they have landed. */
  receiveCoins(amount: number) {
    this.serverBalance += amount;
    this.coinsToCome += amount;
  }

  addCoins(amount: number) {
    this.balance += amount;
    this.coinsToCome = Math.max(0, this.coinsToCome - amount);
  }

  /** Takes over the boosters that the server told; an empty text takes them away. */
  setXpBoosts(text: string) {
    const told = text && JSON.parse(text);
    const booster = told?.collectedBooster ?? told?.activeBooster;
    const endTime = this.world.get(Clock).seconds + (booster?.timeLeftInSeconds ?? 0);
    this.xpBoosts = booster ? [{ endTime, multiplier: booster.multiplier }] : [];
  }

  domain(name: string): string {
    return this.domains.get(name) ?? "null";
  }

  /** The server sends new data for a domain, as JSON text. */
  receiveDomain(name: string, text: string) {
    this.domains.set(name, text);
    this.domainHandlers(name).run(text);
  }

  addLogin(login: SocialLogin) {
    if (!this.socialLogins.includes(login)) this.socialLogins.push(login);
  }

  removeLogin(login: SocialLogin) {
    this.socialLogins = this.socialLogins.filter((other) => other !== login);
  }

  /** The end of a login. */
  signIn() {
    const { uid } = this;
    const { balance = this.serverBalance, ...account } = this.nextAccount ?? {};
    Object.assign(this, account, { serverBalance: balance, isSessionValid: true, nextAccount: null });
    if (this.uid !== uid) this.previousUid = uid;
    // Nothing is left that could still show coins to him.
    if (this.uid !== uid || !this.world.get(PopupQueue).onScreen.length) this.coinsToCome = 0;
    this.world.get(MainScreen).refreshPlayer();
    this.world.root.raise(engine.EVENT_RELOGIN);
  }
}
