import { PlayerAccount } from "../player/PlayerAccount";
import { EngineNode } from "../scene/EngineNode";

/** The player's bet and pay lines. They outlive the machine, and listeners are called at every change. */
export class Bets extends EngineNode {
  /** Coins per line. */
  bet = this.world.get(PlayerAccount).defaultBet;
  lines = 0;
  bonusLines = 0;
  /** The least bet that the machine takes. */
  minimum = 0;
  /** The bet and the lines that `restore` sets after free spins; 0 leaves the present ones. */
  restored = { bet: 0, lines: 0 };

  readonly onChange = this.handlers();
  readonly onLower = this.handlers();
  readonly onHigher = this.handlers();
  readonly onWagerChanged = this.handlers();
  readonly onLadderChanged = this.handlers();

  get allLines(): number {
    return this.lines + this.bonusLines;
  }

  get total(): number {
    return this.bet * this.allLines;
  }

  /** The bets that the player can choose; `index` is -1 for any other bet. */
  get ladder(): number[] {
    return this.world.get(PlayerAccount).bets.map(([amount]) => amount);
  }

  get index(): number {
    return this.ladder.indexOf(this.bet);
  }

  set(bet: number) {
    const before = this.bet;
    this.bet = bet;
    if (bet === before) return;
    (bet < before ? this.onLower : this.onHigher).run();
    this.onChange.run();
    this.onWagerChanged.run();
  }

  setLines(lines: number, bonusLines = this.bonusLines) {
    if (lines === this.lines && bonusLines === this.bonusLines) return;
    this.lines = lines;
    this.bonusLines = bonusLines;
    this.onWagerChanged.run();
  }

  restore() {
    this.set(this.restored.bet || this.bet);
    this.setLines(this.restored.lines || this.lines);
  }

  /** Moves the bet up or down the ladder, at most to its end. */
  move(steps: number) {
    const { ladder } = this;
    const place = ladder.filter((bet) => bet <= this.bet).length - 1 + steps;
    this.set(ladder[Math.min(Math.max(place, 0), ladder.length - 1)] ?? this.bet);
  }
}
