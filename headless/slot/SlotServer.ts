import { type Answer, type Call, Server } from "../network/Server";
import { PlayerAccount } from "../player/PlayerAccount";
import type { World } from "../World";
import {
  ADDRESS,
  BONUS_ADDRESS,
  type BonusInfo,
  type BonusRequest,
  FREE_SPINS,
  type FreeSpinInfo,
  type GameInfo,
  type PlayRequest,
  type RespinInfo,
} from "./protocol";
import { RespinBonus } from "./RespinBonus";
import type { WinLine } from "./spinRecords";

type FreeSpins = BonusInfo & { bonusGamePlay: FreeSpinInfo };

const NO_BONUS = "No such bonus";

/** What a test has the server answer to one spin. Entries that aren't named here go into the answer as they are. */
export interface SpinResult {
  wheels?: number[][];
  win?: number;
  lines?: Partial<WinLine>[];
  /** How many free spins are won, or added to those that are being played. */
  freeSpins?: number;
  /** Wins a respin bonus: what the top symbol of each reel is worth, in total bets; 0 for an ordinary symbol. */
  respins?: number[];
  [entry: string]: unknown;
}

/**
 * The game server as a script: it gives `results` one after another, and plain losses when there are none. It keeps the
 * player's balance and the bonus that is not played to its end, so a machine can be left at any time.
 */
export class SlotServer {
  readonly results: SpinResult[] = [];
  /** What each of the next respins brings, in the form of `SpinResult.respins`; without an entry, nothing. */
  readonly respins: number[][] = [];
  /** Further entries of the answer that opens a machine: pots, jackpots, features. */
  opening: Record<string, unknown> = {};

  private bonus: FreeSpins | null = null;
  private respinBonus: RespinBonus | null = null;
  /** The id of the game that the bonus belongs to; at 0, it will belong to the game that opens next. */
  private gameOfBonus = 0;
  private lastToken = 0;

  constructor(private readonly world: World) {
    world.get(Server).hosts.push((call) => this.answer(call));
  }

  /** Forgets the script, and the bonus that the player has. */
  reset() {
    this.results.length = 0;
    this.respins.length = 0;
    this.bonus = null;
    this.respinBonus = null;
  }

  private answer({ address, body }: Call): Answer | undefined {
    if (address === BONUS_ADDRESS) return this.respin(JSON.parse(body));
    if (address !== ADDRESS) return undefined;
    const request = JSON.parse(body) as PlayRequest;
    const message = this.refusal(request);
    if (message) return { json: { error: { code: 1, message } } };
    const gameInfo = request.command === "open" ? this.open(request) : this.spin(request);
    // A test may have scripted another balance.
    this.player.serverBalance = gameInfo.balance;
    return { json: { result: { gameInfo } } };
  }

  private refusal({ bet, bonusToken }: PlayRequest): string {
    if (bonusToken && bonusToken !== this.bonus?.bonusToken) return NO_BONUS;
    return bet > this.player.serverBalance ? "The balance is too low" : "";
  }

  private open({ gameId }: PlayRequest): Pick<GameInfo, "balance"> & Partial<GameInfo> {
    const bonus = this.respinBonus?.info ?? this.bonus;
    if (bonus) this.gameOfBonus ||= gameId;
    const restore = bonus && this.gameOfBonus === gameId && { bonusGameRestore: bonus };
    return { balance: this.player.serverBalance, ...restore, ...this.opening };
  }

  private spin({ gameId, bet, bonusToken }: PlayRequest): GameInfo {
    const { player } = this;
    const isFree = bonusToken !== "";
    const betOfWins = this.bonus && isFree ? this.bonus.bet : bet;
    const { wheels = [], win = 0, lines, freeSpins = 0, respins, ...entries } = this.results.shift() ?? {};
    const bonuses: Partial<GameInfo> = {};
    if (isFree) {
      bonuses.bonusGamePlay = this.playFreeSpin(win, freeSpins);
    } else {
      player.serverBalance += win - bet;
      if (freeSpins) bonuses.bonus = this.giveFreeSpins(freeSpins, bet);
    }
    if (respins) {
      this.respinBonus = new RespinBonus(`respins ${++this.lastToken}`, betOfWins, wheels, respins);
      bonuses.bonus = this.respinBonus.info;
    }
    if (freeSpins || respins) this.gameOfBonus = gameId;
    return { balance: player.serverBalance, reels: { wheels }, wins: { win, lines }, ...bonuses, ...entries };
  }

  /** Gives free spins, which begin when the player opens a machine, or when a game parses the returned record. */
  giveFreeSpins(spinsAmount: number, bet = 0): BonusInfo {
    this.gameOfBonus = 0;
    const spins = { spinsAmount, spinsCountdown: spinsAmount, spinsExtra: 0, multiplier: 1 };
    this.bonus = {
      id: FREE_SPINS,
      bonusToken: `free spins ${++this.lastToken}`,
      bet,
      init: { spinsAmount },
      bonusGamePlay: { ...spins, gameWin: 0, bonusWin: 0, totalWin: 0 },
    };
    return this.bonus;
  }

  /** Plays one free spin. The wins of all are paid together, with the last one. */
  private playFreeSpin(win: number, spinsExtra: number): FreeSpinInfo {
    const bonus = this.bonus!;
    const before = bonus.bonusGamePlay;
    const totalWin = before.totalWin + win;
    const bonusGamePlay = {
      ...before,
      spinsAmount: before.spinsAmount + spinsExtra,
      spinsCountdown: before.spinsCountdown - 1 + spinsExtra,
      spinsExtra,
      gameWin: totalWin,
      totalWin,
    };
    this.bonus = bonusGamePlay.spinsCountdown ? { ...bonus, bonusGamePlay } : null;
    if (!this.bonus) this.player.serverBalance += totalWin;
    return bonusGamePlay;
  }

  /** Plays one respin of the running bonus. What it wins is paid with the last one. */
  private respin({ cmd, params }: BonusRequest): Answer | undefined {
    if (cmd !== "bonus") return undefined;
    const bonus = this.respinBonus;
    if (!bonus || bonus.bonusToken !== params.bonusToken) return { json: { error: { message: NO_BONUS } } };
    const bonusGamePlay = bonus.respin(this.respins.shift());
    if (bonus.isOver) {
      this.player.serverBalance += bonus.win;
      this.respinBonus = null;
      Object.assign(bonusGamePlay, this.interrupted);
    }
    return { json: { result: { gameInfo: { balance: this.player.serverBalance, bonusGamePlay } } } };
  }

  /** The free spins that the respins have interrupted, without their wins, which are not paid yet. */
  private get interrupted(): Pick<RespinInfo, "bonusGameRestore"> {
    if (!this.bonus) return {};
    const { id, bonusToken, bonusGamePlay } = this.bonus;
    const { gameWin, bonusWin, totalWin, ...spins } = bonusGamePlay;
    return { bonusGameRestore: { id, bonusToken, bonusGamePlay: spins } };
  }

  private get player() {
    return this.world.get(PlayerAccount);
  }
}
