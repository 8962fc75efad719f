import { type Answer, type Call, Server } from "../network/Server";
import { PlayerAccount } from "../services/PlayerAccount";
import type { World } from "../World";
import { ADDRESS, type BonusInfo, FREE_SPINS, type GameInfo, type PlayRequest } from "./protocol";
import type { WinLine } from "./spinRecords";

/** What a test has the server answer to one spin; anything else is an entry of the answer as it stands. */
export interface SpinResult {
  wheels?: number[][];
  win?: number;
  lines?: Partial<WinLine>[];
  /** So many free spins are won, or come on top of those that are played. */
  freeSpins?: number;
  [entry: string]: unknown;
}

/**
 * The game server as a script: it gives `results` one after another, and plain losses when there are none. It keeps the
 * player's balance and the free spins that are not played to their end, so a machine can be left at any time.
 */
export class SlotServer {
  readonly results: SpinResult[] = [];
  /** Further entries of the answer that opens a machine: pots, jackpots, features. */
  opening: Record<string, unknown> = {};

  private bonus: BonusInfo | null = null;
  private lastToken = 0;

  constructor(private readonly world: World) {
    world.get(Server).hosts.push((call) => this.answer(call));
  }

  private answer({ address, body }: Call): Answer | undefined {
    if (address !== ADDRESS) return undefined;
    const request = JSON.parse(body) as PlayRequest;
    const gameInfo = request.command === "open" ? this.open() : this.spin(request);
    return { json: gameInfo ? { result: { gameInfo } } : { error: { code: 1, message: "The balance is too low" } } };
  }

  private open(): Partial<GameInfo> {
    const restore = this.bonus && { bonusGameRestore: this.bonus };
    return { balance: this.player.serverBalance, ...restore, ...this.opening };
  }

  private spin({ bet, bonusToken }: PlayRequest): GameInfo | null {
    const { player } = this;
    const isFree = this.bonus !== null && this.bonus.bonusToken === bonusToken;
    if (!isFree && bet > player.serverBalance) return null;
    const { wheels = [], win = 0, lines, freeSpins = 0, ...entries } = this.results.shift() ?? {};
    if (!isFree) player.serverBalance += win - bet;
    const played = isFree ? this.playFreeSpin(win, freeSpins) : this.winFreeSpins(freeSpins, bet);
    return { balance: player.serverBalance, reels: { wheels }, wins: { win, lines }, ...played, ...entries };
  }

  /** Free spins that begin when the player opens a machine. */
  giveFreeSpins(spinsAmount: number, bet = 0): BonusInfo {
    this.bonus = { id: FREE_SPINS, bonusToken: `free spins ${++this.lastToken}`, bet, init: { spinsAmount } };
    return this.bonus;
  }

  private winFreeSpins(spinsAmount: number, bet: number): Partial<GameInfo> {
    return spinsAmount ? { bonus: this.giveFreeSpins(spinsAmount, bet) } : {};
  }

  /** The wins of free spins are paid together, with the last one. */
  private playFreeSpin(win: number, spinsExtra: number): Partial<GameInfo> {
    const bonus = this.bonus!;
    const { spinsAmount } = bonus.init;
    const before = bonus.bonusGamePlay ?? { spinsAmount, spinsCountdown: spinsAmount, totalWin: 0 };
    const totalWin = before.totalWin + win;
    const bonusGamePlay = {
      spinsAmount: before.spinsAmount + spinsExtra,
      spinsCountdown: before.spinsCountdown - 1 + spinsExtra,
      spinsExtra,
      multiplier: 1,
      gameWin: totalWin,
      bonusWin: 0,
      totalWin,
    };
    this.bonus = bonusGamePlay.spinsCountdown ? { ...bonus, bonusGamePlay } : null;
    if (!this.bonus) this.player.serverBalance += totalWin;
    return { bonusGamePlay };
  }

  private get player() {
    return this.world.get(PlayerAccount);
  }
}
