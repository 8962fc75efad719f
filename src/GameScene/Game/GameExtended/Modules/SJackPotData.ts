import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { AERotationCounter } from "#CorvelFramework/GraphicsLoader/AfterEffects/AERotationCounter";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";

/** One kind of jackpot: what the server says of it, and its parts in the art of the panel. */
export class SJackPotData {
  /** The server's. */
  id = -1;
  /** The kind. */
  type = "";
  balance = 0;
  /** What the total bet is multiplied with, on top of the balance. */
  coef = 0;
  /** What was won last; 0 when nothing was. */
  win = 0;
  rollBackPercent = 0;
  /** Whether the total bet qualified for it before, and does now. */
  statePrevious?: boolean;
  stateCurrent?: boolean;
  /** The least total bet that qualifies; 0 while the player's level is too low, none when every bet does. */
  activationTotalBet?: number;
  counter: AERotationCounter | null = null;
  winPlayer: CAEPlayer | null = null;
  /** Covers the counter while the bet doesn't qualify; its label tells the bet that does. */
  disableLayer: AELayer | null = null;
  disableText: CSmoothNumChangeLabel | null = null;
}
