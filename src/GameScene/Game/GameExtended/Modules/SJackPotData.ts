import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { AERotationCounter } from "#CorvelFramework/GraphicsLoader/AfterEffects/AERotationCounter";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";

/** One kind of jackpot: what the server says of it, and its parts in the art of the panel. */
export class SJackPotData {
  /** The server's number for the jackpot. */
  id = -1;
  /** The jackpot's kind, such as "mini". */
  type = "";
  balance = 0;
  /** The jackpot is worth `balance` plus `coef` total bets. */
  coef = 0;
  /** The win in the server's last record of the jackpot; 0 for none. */
  win = 0;
  rollBackPercent = 0;
  /** Whether the bet was high enough at the previous check; `stateCurrent` is the result of the latest check. */
  statePrevious?: boolean;
  stateCurrent?: boolean;
  /** The least total bet that qualifies; 0 while the player's level is too low, undefined if every bet does. */
  activationTotalBet?: number;
  counter: AERotationCounter | null = null;
  winPlayer: CAEPlayer | null = null;
  /** The cover of the counter while the bet is too low. Its label, `disableText`, shows the least bet that will do. */
  disableLayer: AELayer | null = null;
  disableText: CSmoothNumChangeLabel | null = null;
}
