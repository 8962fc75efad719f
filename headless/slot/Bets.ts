import { EngineNode } from "../scene/EngineNode";
import { PlayerAccount } from "../services/PlayerAccount";

/** What the player plays for. It outlives the machine, and whoever follows it hears of every change. */
export class Bets extends EngineNode {
  /** Coins per line. */
  bet = this.world.get(PlayerAccount).defaultBet;
  lines = 0;
  bonusLines = 0;
  /** What the base game goes back to after free spins. */
  restored = { bet: 0, lines: 0 };

  readonly onChange = this.handlers();
  readonly onLower = this.handlers();
  readonly onHigher = this.handlers();
  readonly onWagerChanged = this.handlers();
  readonly onLadderChanged = this.handlers();

  get total(): number {
    return this.bet * (this.lines + this.bonusLines);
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

  setLines(lines: number) {
    if (lines === this.lines) return;
    this.lines = lines;
    this.onWagerChanged.run();
  }

  /** One step up or down the ladder; it ends at both ends. */
  move(steps: number) {
    const { ladder } = this;
    const place = ladder.filter((bet) => bet <= this.bet).length - 1 + steps;
    this.set(ladder[Math.min(Math.max(place, 0), ladder.length - 1)] ?? this.bet);
  }
}
