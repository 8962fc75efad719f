import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import { kept } from "#CorvelFramework/Utils/kept";
import type { OwedRewards } from "#Features/Common/Shooting/OwedRewards";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    owingScreens?: Set<OwedRewards>;
  }
}

/** The screens that are still to add coins which the servers count already. */
export const owingScreens = () => kept("owingScreens", () => new Set());

/** The name of every node that flies coins to the balance, until they are added. */
export const COIN_FLIGHT = "flies coins to the balance";

/**
 * The shown balance of the player who is signed in when this is made. Coins that are his and arrive later are added
 * here: once another player has signed in, they no longer change what is shown.
 */
export class PlayerBalance {
  private readonly uid = CUser.Get().GetUid();

  get isSignedIn(): boolean {
    return CUser.Get().GetUid() === this.uid;
  }

  /** Whether screens still show coins, or fly them. The servers count them already; here they are added later. */
  static get isAwaitingCoins(): boolean {
    return owingScreens().size > 0 || CCasinoSceneManager.Get().GetSubNodeByName(COIN_FLIGHT) !== null;
  }

  /** The top panel moves on too, unless it counts these coins already. Servers may send their number as a text. */
  add(coins: number, balanceSource?: number, isCounted = false) {
    if (!Number(coins) || !this.isSignedIn) return;
    CUser.Get().AddBalance(Number(coins), balanceSource);
    if (!isCounted) this.count(coins);
  }

  /** Only lets the top panel count on, within so many seconds. */
  count(coins: number, seconds = 0, waitTime = 0) {
    if (this.isSignedIn) CTopPanel.Get()?.ChangeCreditValueOn(Number(coins), seconds, waitTime);
  }
}
