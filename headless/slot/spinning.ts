import type { CompositeAction } from "../actions/EngineAction";
import { PlayerAccount } from "../services/PlayerAccount";
import { askServer } from "./askServer";
import type { EngineGame } from "./EngineGame";
import type { Steps } from "./Flow";
import type { GameInfo } from "./protocol";

/** The road of a spin whose bet has been taken. */
export function* spinning(game: EngineGame, bet: number): Steps {
  game.linesManager.clear();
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
  game.linesManager.switchLines();
  game.playWinSound();
  showBalance(game);
  yield* game.popups.afterSpin();
  complete(game);
}

/** The records are filled where the game's own steps call back, so a game that declines a step gets nothing. */
function parse(game: EngineGame, info: GameInfo) {
  game.world.get(PlayerAccount).serverBalance = info.balance;
  game.call("ResetSpinResponseJson");
  game.pass("ParseSpinInternal", info);
  game.pass("ParseWinsInternal", info.wins);
  game.pass("ParseReelsInternal", info.reels);
  if (info.bonus || info.bonusGamePlay) game.pass("ParseBonusInternal", info);
  if (info.levelUp) game.pass("ParseLevelUpInternal", info.levelUp);
  if (info.challenges) game.call("ParseChallenges", info.challenges);
}

/** A feature that spins the reels itself has parsed its result: the symbols are ready at once, the reels stop later. */
export function* preparing(game: EngineGame): Steps {
  game.call("PrepareCustom");
  game.call("FinishPrepareElementsInternal");
  if (game.reels) yield* game.reels.stop();
}

/** The game may hold back what reaches the balance later. */
function showBalance(game: EngineGame) {
  const player = game.world.get(PlayerAccount);
  const shown = game.step("OnSpinCompleted", () => player.serverBalance, player.serverBalance);
  player.balance = typeof shown === "number" ? shown : player.serverBalance;
}

function complete(game: EngineGame) {
  const { spin } = game;
  spin.isCompleted = true;
  spin.checkAutoSpin();
  game.lockForSpin(false);
  game.goOn();
}

/** No usable answer came: the bet goes back, and the player hears of it. */
function abandon(game: EngineGame, bet: number) {
  const { spin } = game;
  game.world.get(PlayerAccount).balance += bet;
  for (const roll of game.reels?.rolls ?? []) roll.stopped();
  spin.stopAutoSpin();
  spin.isCompleted = true;
  game.lockForSpin(false);
  game.showConnectionError();
}

/** A sequence that stays on its node is over when it has run empty. */
export function isOver(action: CompositeAction | null): boolean {
  return !action || action.isDeleted || !action.children.length;
}
