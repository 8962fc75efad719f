import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/** The name of every node that flies coins to the balance, until they are added. */
export const COIN_FLIGHT = "flies coins to the balance";

/**
 * The shown balance of the player who is signed in when this is made. Coins that are his and arrive later are added
 * here: once another player has signed in, they no longer change what is shown.
 */
export class PlayerBalance {
  private readonly uid = CUser.Get().GetUid();

  /** Whether that player is still there. */
  get isShown(): boolean {
    return CUser.Get().GetUid() === this.uid;
  }

  /** Whether coins are in the air. The servers count them already; here they are added when they land. */
  static get isAwaitingCoins(): boolean {
    return CCasinoSceneManager.Get().GetSubNodeByName(COIN_FLIGHT) !== null;
  }

  /** The top panel moves on too, unless it counts these coins already. */
  add(coins: number, balanceSource?: number, isCounted = false) {
    if (!coins || !this.isShown) return;
    CUser.Get().AddBalance(coins, balanceSource);
    if (!isCounted) this.count(coins);
  }

  /** Only lets the top panel count on, within so many seconds. */
  count(coins: number, seconds = 0, waitTime = 0) {
    if (this.isShown) CTopPanel.Get()?.ChangeCreditValueOn(coins, seconds, waitTime);
  }
}
