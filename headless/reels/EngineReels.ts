import type { ReelsCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "../slot/EngineGame";
import type { Steps } from "../slot/Flow";
import type { EngineSound } from "../sound/EngineSound";
import { EPSILON, type World } from "../World";
import { CELL, type EngineRoll } from "./EngineRoll";
import { type EngineSymbol, SymbolState } from "./EngineSymbol";

/** Seconds until the reels begin to stop. */
const SPIN_TIME = { normal: 0.6, turbo: 0.2 };

/** A reel as the file "RollInfo.xml" describes it. */
export interface ReelEntry {
  rows: number;
}

/** All reels of the open machine. */
export class EngineReels extends EngineSprite {
  declare readonly client: ClientObjects<ReelsCalls>;
  game: EngineGame | null = null;
  rolls: EngineRoll[] = [];
  readonly layer = new EngineSprite(this.world);
  /** What "RollInfo.xml" says of the reels, by section. */
  document: Record<string, ReelEntry[]> = {};

  /** Whether to call the client object for each reel that begins to stop. */
  tellsBeginStop = false;
  /** Whether to ask the client object if all reels have stopped. */
  asksAllStopped = false;
  /** Whether the reels of this spin have been told to stop at once. */
  isExtremeStop = false;
  readonly onExtremeStop = this.handlers();
  /** The sounds with which the reels stop, by the index of the reel. */
  readonly stopSounds = new Map<number, EngineSound>();
  readonly freeSpinStopSounds = new Map<number, EngineSound>();

  /** The sprite with the machine's own buttons over the reels, if it has some. */
  buttons: EngineSprite | null = null;
  /** Buttons that the client adds over the reels for free spins. */
  freeSpinButtons: EngineSprite[] = [];

  constructor(world: World) {
    super(world);
    this.addChild(this.layer);
  }

  add(roll: EngineRoll) {
    roll.position = [this.rolls.length * CELL[0], 0];
    this.rolls.push(roll);
    this.layer.addChild(roll);
  }

  get symbols(): EngineSymbol[] {
    return this.rolls.flatMap((roll) => roll.symbols);
  }

  get areStopped(): boolean {
    return this.rolls.every((roll) => !roll.isSpinning);
  }

  /** Puts symbols on the reels, by reel and cell. Each reel gets as many cells as symbols; null leaves it as it is. */
  show(wheels: (number[] | null)[]) {
    for (const [index, ids] of wheels.entries()) {
      const roll = this.rolls[index];
      if (!roll || !ids) continue;
      roll.resize(ids.length);
      this.game?.fill(roll, ids);
    }
  }

  // Spinning and stopping

  start() {
    this.isExtremeStop = false;
    this.clearWin();
    for (const roll of this.rolls) {
      roll.spin();
      if (!roll.isSpinning) continue;
      for (const symbol of roll.symbols) symbol.leave(roll.index);
    }
  }

  /** Stops the reels on the result of the spin, one after another. */
  *stop(): Steps {
    const { game } = this;
    yield* this.pause(SPIN_TIME[game?.panel?.isTurbo ? "turbo" : "normal"]);
    const spinning = this.rolls.filter((roll) => roll.isSpinning);
    for (const roll of spinning.sort((one, other) => one.stopIndex - other.stopIndex)) {
      yield* this.pause(roll.pace.spinTime * roll.pace.timeCoefficient);
      if (this.tellsBeginStop) this.call("OnBeginRollStop", roll.index);
      game?.call("StartStopRoll", roll.index);
      this.land(roll);
      game?.call("EndStopRoll", roll.index);
    }
    yield () => (this.asksAllStopped ? this.call("GetIsAllRollsStoped") !== false : this.areStopped);
  }

  /** Waits for these seconds, or until the player has the reels stop at once. */
  private *pause(seconds: number): Steps {
    const end = this.world.now + seconds - EPSILON;
    yield () => this.isExtremeStop || this.world.now >= end;
  }

  stopAtOnce() {
    if (this.isExtremeStop || this.areStopped) return;
    this.isExtremeStop = true;
    this.onExtremeStop.run();
  }

  /** Puts the symbols of the result into the window of a reel, and stops it. */
  private land(roll: EngineRoll) {
    const { game } = this;
    const result = game?.spin.data.wheels[roll.index] ?? [];
    const last = roll.element(roll.rows - 1)?.client.active ?? null;
    const ids = game?.step("FindStopCombination", () => result, result, roll.index, last);
    game?.fill(roll, ids ?? result);
    for (const symbol of roll.symbols) symbol.land();
    this.stopSound(roll.index)?.play();
    roll.stopped();
  }

  /** The sound with which a reel stops; free spins may have their own. */
  private stopSound(index: number): EngineSound | undefined {
    const own = this.game?.spin.isFreeSpin ? this.freeSpinStopSounds.get(index) : undefined;
    return own ?? this.stopSounds.get(index);
  }

  // Wins

  /** Shows the symbols of a win on a pay line as winning ones; `isWhole` adds the other symbols of their reels. */
  showWin(line: number, isWhole: boolean) {
    const { game } = this;
    const cells = game?.machine.lines[line] ?? [];
    const count = game?.spin.data.winLines.find((win) => win.line === line)?.count || this.rolls.length;
    for (const [index, roll] of this.rolls.slice(0, count).entries()) {
      const symbols = isWhole ? roll.symbols : [roll.element(cells[index] ?? -1)];
      for (const symbol of symbols) symbol?.win();
    }
  }

  clearWin() {
    for (const symbol of this.symbols) {
      if (symbol.state === SymbolState.active) symbol.step("SetNormalState", () => symbol.setNormal());
    }
  }
}
