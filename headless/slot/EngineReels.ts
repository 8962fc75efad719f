import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "./EngineGame";
import type { EngineRoll } from "./EngineRoll";
import type { EngineSymbol } from "./EngineSymbol";
import type { Steps } from "./Flow";

/** Seconds until the first reel stops, and from each reel to the next. */
const SPIN_TIME = { normal: 0.6, turbo: 0.2 };
const STOP_INTERVAL = 0.1;

/** All reels of the open machine. */
export class EngineReels extends EngineSprite {
  game: EngineGame | null = null;
  rolls: EngineRoll[] = [];
  /** Whether the client object hears of each reel that begins to stop, and decides whether all have stopped. */
  tellsBeginStop = false;
  asksAllStopped = false;

  get symbols(): EngineSymbol[] {
    return this.rolls.flatMap((roll) => roll.symbols);
  }

  get areStopped(): boolean {
    return this.rolls.every((roll) => !roll.isSpinning);
  }

  start() {
    for (const roll of this.rolls) roll.isSpinning = roll.isEnabled;
  }

  /** Stops the reels on the result of the spin, one after another. */
  *stop(): Steps {
    const { game } = this;
    yield SPIN_TIME[game?.panel?.isTurbo ? "turbo" : "normal"];
    const spinning = this.rolls.filter((roll) => roll.isSpinning);
    for (const roll of spinning.sort((one, other) => one.stopIndex - other.stopIndex)) {
      if (this.tellsBeginStop) this.call("OnBeginRollStop", roll.index);
      else this.beginStop(roll.index);
      game?.call("StartStopRoll", roll.index);
      this.land(roll);
      game?.call("EndStopRoll", roll.index);
      yield STOP_INTERVAL;
    }
    yield () => (this.asksAllStopped ? this.call("GetIsAllRollsStoped") === true : this.areStopped);
  }

  beginStop(index: number) {
    const roll = this.rolls[index];
    if (roll) roll.isStopping = true;
  }

  /** The symbols of the result come into the window and stop. */
  private land(roll: EngineRoll) {
    const { game } = this;
    const result = game?.spin.data.wheels[roll.index] ?? [];
    const last = roll.element(roll.cellCount - 1)?.client.active ?? null;
    const ids = game?.step("FindStopCombination", () => result, result, roll.index, last) as number[] | undefined;
    game?.fill(roll, ids ?? result);
    for (const symbol of roll.symbols) {
      symbol.step("StopingStart", () => {});
      symbol.call("_GetStopSoundIntertal", 0);
      symbol.step("EndStoppingAnim", () => {});
      symbol.step("SetStoppedState", () => {});
    }
    roll.isSpinning = false;
    roll.isStopping = false;
  }
}
