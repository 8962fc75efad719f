/*
 * Answers the engine's bet calls from the one `Bets` object of the world. The game argument is
 * ignored throughout, so bets are shared rather than kept per game. Restored values are written to
 * `bets.restored`, apart from the current ones, and `JsGame_BetRestore` is the call that acts on
 * them.
 */
import type { GameBetOperations } from "#engine/gameBets";
import { PlayerAccount } from "../player/PlayerAccount";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Bets } from "./Bets";

export function gameBetOperations(world: World): GameBetOperations {
  const bets = world.get(Bets);

  return {
    JsGameGetBet: () => bets.bet,
    JsGameGetBetStatic: () => bets.bet,
    JsGameGetBetIndex: () => bets.index,
    JsGameGetTotalBet: () => bets.total,
    // Multiplies by `allLines`, not by the chosen `lines`: a ladder of 1, 2, 5 with 20 for
    // `allLines` gives 20, 40, 100.
    JsGameGetTotalBetsList: () => bets.ladder.map((bet) => bet * bets.allLines),
    // The minimum itself is eligible.
    JsGameGetIsBetEligable: (_game, bet) => bet >= bets.minimum,
    JsGameSetMinimalEligableBet: (_game, bet) => {
      bets.minimum = bet;
    },
    JsGameIsChangeDeeplinkBet: () => false,
    JsGameSetBet: (_game, value) => bets.set(value),
    JsGameSetCustomBet: (_game, bet) => bets.set(bet),
    JsGameInitBets: (_game, text) => {
      // The account is changed before the event runs, so listeners find the new bets there.
      // Malformed text throws before either step.
      world.get(PlayerAccount).bets = JSON.parse(text);
      bets.onLadderChanged.run();
    },

    JsGameGetBetRestore: () => bets.restored.bet,
    JsGameSetBetRestore: (_game, value) => {
      bets.restored.bet = value;
    },
    JsGame_BetRestore: () => bets.restore(),
    JsGameGetNumLinesRestore: () => bets.restored.lines,
    JsGameSetNumLinesRestore: (_game, num) => {
      bets.restored.lines = num;
    },

    JsGameGetNumLines: () => bets.lines,
    JsGameSetNumLines: (_game, num) => bets.setLines(num),
    JsGameGetBonusLines: () => bets.bonusLines,
    // Passes the current line count along, so that only the bonus lines change.
    JsGameSetBonusLines: (_game, num) => bets.setLines(bets.lines, num),

    JsGameSetOnChangeBetHandler: (_game, listener: EngineObject, callback) => bets.onChange.set(listener, callback),
    JsGameSetOnChangeBetLowHandler: (listener: EngineObject, callback) => bets.onLower.set(listener, callback),
    JsGameSetOnChangeBetHighHandler: (listener: EngineObject, callback) => bets.onHigher.set(listener, callback),
    JsGameSetOnWagerChangedHandler: (listener: EngineObject, callback) => bets.onWagerChanged.set(listener, callback),
    JsGameSetOnBetSetChangedHandler: (listener: EngineObject, callback) => bets.onLadderChanged.set(listener, callback),
  };
}
