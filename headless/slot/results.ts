import { PlayerAccount } from "../player/PlayerAccount";
import type { EngineGame } from "./EngineGame";
import type { BonusInfo, GameInfo, ReelsInfo, WinsInfo } from "./protocol";
import { SpecialWin, WinLine } from "./spinRecords";

/** A win of at least this many total bets is celebrated. */
const BIG_WIN = 10;

// What the engine does when a game hands back a step that reads the server's answer: it fills the machine's records

export function readWins({ spin: { data }, bets, kept, machine }: EngineGame, wins: WinsInfo | null) {
  data.win = wins?.win ?? 0;
  data.lastWin = data.win;
  data.JackpotWin = wins?.jackpot ?? 0;
  data.isJackpotWin = data.JackpotWin > 0;
  data.winLines = (wins?.lines ?? []).map((line) => winLine(line, machine.lines));
  data.showSpecialWinPopup = data.win >= BIG_WIN * bets.total;
  data.specialWinType = data.showSpecialWinPopup ? SpecialWin.big : SpecialWin.none;
  kept.isBigWin = data.showSpecialWinPopup;
}

/** The record of a win. If the server doesn't say which cells have won, the pay line does. */
function winLine(told: Partial<WinLine>, payLines: number[][]): WinLine {
  const line = Object.assign(new WinLine(), told);
  if (told.positions) return line;
  const cells = (payLines[line.line] ?? []).slice(0, line.count);
  line.positions = cells.map((cell) => Array.from({ length: cell + 1 }, (_, at) => (at === cell ? 1 : 0)));
  return line;
}

export function readReels({ spin, sequences }: EngineGame, reels: ReelsInfo | null) {
  if (reels?.wheels?.length) spin.data.wheels = reels.wheels;
  if (reels?.currentSequences) sequences.set(reels.currentSequences);
}

/** Shows what stands on the reels when the machine opens. */
export function initReels(game: EngineGame, reels: ReelsInfo | null) {
  readReels(game, reels);
  game.showWheels();
}

/** Takes over a bonus that the spin has won, or how far the free spins are. */
export function readBonus({ spin, kept }: EngineGame, info: Partial<GameInfo>) {
  const { bonus, bonusGamePlay } = info;
  kept.bonusResponse = JSON.stringify(info);
  if (bonus) spin.winBonus(bonus);
  if (bonusGamePlay) spin.readFreeSpins(bonusGamePlay);
}

/** Takes over a bonus that the player has yet to play, or to finish. */
export function restoreBonus(game: EngineGame, bonus: BonusInfo) {
  const { spin } = game;
  spin.winBonus(bonus);
  if (bonus.bonusGamePlay) spin.readFreeSpins(bonus.bonusGamePlay);
  game.startsWithFreeSpins = spin.hasWonFreeSpins;
}

export function readLevelUp(game: EngineGame, { level }: { level: number }) {
  game.world.get(PlayerAccount).level = level;
  game.spin.data.isLevelUp = true;
  game.world.later(() => game.call("OnReceiveGetBetsLevelUp"));
}
