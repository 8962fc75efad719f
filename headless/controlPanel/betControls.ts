/*
 * Ties two sprites to the world's Bets, which holds the line count and the bet, so changes made
 * elsewhere show up here too. UltraBet also reads the player's ladder and keeps just the bet to
 * return to.
 */
import { engine } from "#engine";
import { PlayerAccount } from "../player/PlayerAccount";
import { EngineSprite } from "../scene/EngineSprite";
import { Bets } from "../slot/Bets";
import { EngineNumberLabel } from "../widgets/EngineNumberLabel";

/** Selects how many pay lines are played. */
export class LineButtons extends EngineSprite {
  get selected(): number {
    return this.world.get(Bets).lines;
  }

  select(lines: number) {
    this.world.get(Bets).setLines(lines);
  }
}

/** Switches to the ultra bet of the player's ladder and back. */
export class UltraBet extends EngineSprite {
  readonly label = new EngineNumberLabel(this.world);
  private regularBet = 0;

  constructor(...args: ConstructorParameters<typeof EngineSprite>) {
    super(...args);
    this.addChild(this.label);
    this.label.setNum(this.amounts[0] ?? 0);
  }

  /** The ultra bets of the ladder. */
  get amounts(): number[] {
    const { bets } = this.world.get(PlayerAccount);
    return bets.filter(([, kind]) => kind === engine.tb_UltraBet).map(([amount]) => amount);
  }

  get isOn(): boolean {
    return this.amounts.includes(this.world.get(Bets).bet);
  }

  /**
   * With a bet of 50 and a first ultra bet of 500, one call stores 50 and sets 500, and the next
   * sets 50 again. If no bet was stored, the default bet is used.
   */
  toggle() {
    const bets = this.world.get(Bets);
    const [ultraBet] = this.amounts;
    if (this.isOn) return bets.set(this.regularBet || this.world.get(PlayerAccount).defaultBet);
    this.regularBet = bets.bet;
    if (ultraBet !== undefined) bets.set(ultraBet);
  }
}
