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

/** Every `OwedRewards` with rewards, until it is settled: the shown balance may lack their coins. */
export const owingScreens = () => kept("owingScreens", () => new Set());

/** The name of every node that flies coins to the balance, until they are added. */
export const COIN_FLIGHT = "flies coins to the balance";

/**
 * Changes the shown balance of the player who is signed in when the object is made. Once another player has signed in,
 * coins that still arrive through this object change nothing.
 */
export class PlayerBalance {
  private readonly uid = CUser.Get().GetUid();

  get isSignedIn(): boolean {
    return CUser.Get().GetUid() === this.uid;
  }

  /** Whether the shown balance may lack coins, as screens still show rewards, or fly coins. */
  static get isAwaitingCoins(): boolean {
    return owingScreens().size > 0 || CCasinoSceneManager.Get().GetSubNodeByName(COIN_FLIGHT) !== null;
  }

  /** Credits the coins. `isCounted`: the top panel shows them already. Servers may send `coins` as a text. */
  add(coins: number, balanceSource?: number, isCounted = false) {
    if (!Number(coins) || !this.isSignedIn) return;
    CUser.Get().AddBalance(Number(coins), balanceSource);
    if (!isCounted) this.count(coins);
  }

  /** Lets only the top panel count up by `coins`, within `seconds`. */
  count(coins: number, seconds = 0, waitTime = 0) {
    if (this.isSignedIn) CTopPanel.Get()?.ChangeCreditValueOn(Number(coins), seconds, waitTime);
  }
}
