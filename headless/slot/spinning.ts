import type { CompositeAction } from "../actions/EngineAction";
import { MainScreen } from "../lobby/MainScreen";
import { PlayerAccount } from "../player/PlayerAccount";
import { askServer } from "./askServer";
import type { EngineGame } from "./EngineGame";
import type { Steps } from "./Flow";
import type { GameInfo } from "./protocol";
import { readBonus, readLevelUp, readReels, readWins } from "./results";

/** The steps of a spin whose bet has been taken. */
export function* spinning(game: EngineGame, bet: number): Steps {
  const { linesManager } = game;
  linesManager.step("ClearAllLines", () => linesManager.clear());
  game.reels?.start();
  const info = yield* askServer(game, "spin", bet);
  if (!info) return abandon(game, bet);

  parse(game, info);
  if (game.reels) yield* game.reels.stop();
  yield game.transform();
  game.call("PrepareCustom");
  game.call("FinishPrepareElementsInternal");
  yield () => isOver(game.waitAfterStop);

  game.showWin(game.spin.data.win);
  game.linesManager.showWin();
  game.playWinSound();
  showBalance(game);
  game.payee = game.world.get(PlayerAccount).uid;
  yield* game.popups.afterSpin();
  game.payee = null;
  game.onPaidOut.run();
  complete(game);
}

/** Offers the result to the game, step by step. The engine fills a record when the game hands its step back. */
function parse(game: EngineGame, info: GameInfo) {
  game.call("ResetSpinResponseJson");
  game.pass("ParseSpinInternal", info);
  game.pass("ParseWinsInternal", info.wins, (wins) => readWins(game, wins));
  game.pass("ParseReelsInternal", info.reels, (reels) => readReels(game, reels));
  if (info.bonus || info.bonusGamePlay) game.pass("ParseBonusInternal", info, () => readBonus(game, info));
  if (info.levelUp) game.pass("ParseLevelUpInternal", info.levelUp, (levelUp) => readLevelUp(game, levelUp));
  if (info.challenges) game.call("ParseChallenges", info.challenges);
  if (game.spin.isFreeSpin) game.countFreeSpins();
}

/** Has the game prepare a result that a feature has parsed, then stops the reels on it. */
export function* preparing(game: EngineGame): Steps {
  game.call("PrepareCustom");
  game.call("FinishPrepareElementsInternal");
  if (game.reels) yield* game.reels.stop();
}

/** Shows the server's balance, or what the game returns, which may hold back a win until later. */
function showBalance(game: EngineGame) {
  const { serverBalance } = game.world.get(PlayerAccount);
  const shown = game.step("OnSpinCompleted", () => serverBalance, serverBalance);
  game.world.get(MainScreen).showServerBalance(typeof shown === "number" ? shown : serverBalance);
}

function complete(game: EngineGame) {
  const { spin } = game;
  spin.isCompleted = true;
  spin.checkAutoSpin();
  game.lockForSpin(false);
  game.goOn();
}

/** Gives the bet back, unless a refresh has brought it already, and shows an error: no usable answer has come. */
function abandon(game: EngineGame, bet: number) {
  const { spin } = game;
  const { balance, serverBalance } = game.world.get(PlayerAccount);
  game.world.get(MainScreen).showBalance(Math.min(balance + bet, serverBalance));
  for (const roll of game.reels?.rolls ?? []) roll.stopped();
  spin.stopAutoSpin();
  spin.isCompleted = true;
  game.lockForSpin(false);
  game.showConnectionError();
}

/** Whether the action has ended. A sequence that stays on its node has ended when it is empty. */
export function isOver(action: CompositeAction | null): boolean {
  return !action || action.isDeleted || !action.children.length;
}
