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

/** The signed-in player: what the servers know, and the balance that the player sees. */
export class PlayerAccount extends EngineSprite {
  balance = 1_000_000;
  /** The balance of the servers; `toldBalance` is the latest one that the client itself has got from them. */
  serverBalance = 1_000_000;
  toldBalance = 0;
  /** Coins that the servers have given, and that the client has yet to credit. */
  coinsToCome = 0;
  /** The bet ladder: amounts with their kinds; 0 is the regular kind. */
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

  /** The account that the next login signs in; null for the same one as before. */
  nextAccount: Partial<Account> | null = null;
  /** The latest login, which is deleted when it is done. */
  login: LoginProcess | null = null;
  /** The object that collects the player's bonuses while a game runs, if there is one. */
  autoCollect: EngineSprite | null = null;

  private readonly domains = new Map<string, string>();
  readonly domainHandlers = this.handlersBy<string, [text: string]>();

  get maxBet(): number {
    return Math.max(0, ...this.bets.map(([amount]) => amount));
  }

  /** Adds coins to the balance of the servers. The player sees them once the client has credited them. */
  receiveCoins(amount: number) {
    this.serverBalance += amount;
    this.coinsToCome += amount;
  }

  addCoins(amount: number) {
    this.balance += amount;
    this.coinsToCome = Math.max(0, this.coinsToCome - amount);
  }

  /** Sets the experience booster from the JSON text of a server; an empty text removes it. */
  setXpBoosts(text: string) {
    const told = text && JSON.parse(text);
    const booster = told?.collectedBooster ?? told?.activeBooster;
    const endTime = this.world.get(Clock).seconds + (booster?.timeLeftInSeconds ?? 0);
    this.xpBoosts = booster ? [{ endTime, multiplier: booster.multiplier }] : [];
  }

  domain(name: string): string {
    return this.domains.get(name) ?? "null";
  }

  /** Sets the data of a domain, as JSON text, and calls the handlers for that domain. */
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

  /** Ends a login: signs in `nextAccount`, or the same account again. */
  signIn() {
    const { uid } = this;
    const { balance = this.serverBalance, ...account } = this.nextAccount ?? {};
    Object.assign(this, account, { serverBalance: balance, isSessionValid: true, nextAccount: null });
    if (this.uid !== uid) this.previousUid = uid;
    // These coins are those of another player, or no popup is left that could show them.
    if (this.uid !== uid || !this.world.get(PopupQueue).onScreen.length) this.coinsToCome = 0;
    this.world.get(MainScreen).refreshPlayer();
    this.world.root.raise(engine.EVENT_RELOGIN);
  }
}
