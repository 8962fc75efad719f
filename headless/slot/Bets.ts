import { PlayerAccount } from "../player/PlayerAccount";
import { EngineNode } from "../scene/EngineNode";

/** What the player plays for. It outlives the machine, and whoever follows it hears of every change. */
export class Bets extends EngineNode {
  /** Coins per line. */
  bet = this.world.get(PlayerAccount).defaultBet;
  lines = 0;
  bonusLines = 0;
  /** The least bet that the machine takes. */
  minimum = 0;
  /** What the base game goes back to after free spins; 0 keeps what is there. */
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

  /** The ladder of the player; the place of a bet that is not on it is -1. */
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

  /** One step up or down the ladder; it ends at both ends. */
  move(steps: number) {
    const { ladder } = this;
    const place = ladder.filter((bet) => bet <= this.bet).length - 1 + steps;
    this.set(ladder[Math.min(Math.max(place, 0), ladder.length - 1)] ?? this.bet);
  }
}
