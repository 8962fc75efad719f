import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "./EngineGame";
import { SlotMachines } from "./SlotMachines";

/** Who holds a lock of the panel. */
export const LockSource = { game: 0, spin: 1, loading: 2 } as const;

/** The strip under the reels: what the player presses, and what he reads of bets and wins. */
export class EngineControlPanel extends EngineSprite {
  /** The sources that lock the panel, each with whether it locks spinning too. */
  readonly locks = new Map<number, boolean>();
  /** Whether locks have an effect at all. */
  isLockable = true;

  isTurbo = false;
  isAutoSpinMode = false;
  isFreeSpin = false;
  /** What the free-spin form shows. */
  freeSpins = { last: 0, all: 0 };
  win = 0;
  totalWin = 0;

  readonly onAutoSpinStart = this.handlers();
  readonly onAutoSpinStop = this.handlers();

  get game(): EngineGame | null {
    return this.world.get(SlotMachines).game;
  }

  // Locks

  get isLocked(): boolean {
    return this.isLockable && this.locks.size > 0;
  }

  get isSpinLocked(): boolean {
    return this.isLockable && [...this.locks.values()].includes(true);
  }

  /** One lock per source: a second one of the same source changes it. */
  lock(source: number, locksSpin: boolean) {
    this.locks.set(source, locksSpin);
  }

  unlock(source: number) {
    this.locks.delete(source);
    this.game?.goOn();
  }

  // What the player does; refused while the panel is locked

  pressSpin(): boolean {
    if (this.isSpinLocked) return false;
    this.step("OnSpinPressedInternal", () => this.spin());
    return true;
  }

  /** The engine's own answer to the press. */
  spin() {
    const { game } = this;
    game?.step("SpinStart", () => game.startSpin());
  }
}
