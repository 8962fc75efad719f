import { engine } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "./EngineGame";
import { FreeSpinData, SpinData } from "./spinRecords";

export const ExtremeStop = { enabled: 0, disabled: 1 } as const;

/** The spins of a machine: their records, and those that come by themselves. */
export class EngineSpin extends EngineSprite {
  game: EngineGame | null = null;
  readonly data = new SpinData();
  readonly freeSpins = new FreeSpinData();
  isCompleted = true;
  extremeStop: number = ExtremeStop.enabled;

  isAutoSpin = false;
  /** Auto-spins still to run. */
  autoSpins = 0;
  isFreeSpin = false;

  startAutoSpin(count: number) {
    this.autoSpins = count;
    if (!this.isAutoSpin) this.game?.panel?.onAutoSpinStart.run();
    this.isAutoSpin = true;
    this.game?.goOn();
  }

  stopAutoSpin() {
    if (!this.isAutoSpin) return;
    this.isAutoSpin = false;
    this.autoSpins = 0;
    this.game?.panel?.onAutoSpinStop.run();
  }

  /** Free spins that have been won begin. */
  startFreeSpins() {
    const { game, data, freeSpins } = this;
    if (!game || this.isFreeSpin) return;
    this.isFreeSpin = true;
    data.currentBonusId = data.bonusId;
    data.bonusId = -1;
    game.call("StartFreespin");
    game.step("ChangingSkin", () => game.changeSkin(true), true);
    game.panel?.step("SetIsFreeSpinInternal", () => {}, true);
    game.panel?.step("SetFreeSpinInternal", () => {}, freeSpins.last, freeSpins.all);
    game.raise(engine.EVENT_GAME_START_FREE_SPINS);
    game.goOn();
  }

  /** Leads the game out of its free spins; it may take part in this step. */
  endFreeSpins() {
    const { game } = this;
    if (game && this.isFreeSpin) game.step("EndFreeSpinInternal", () => this.leaveFreeSpins(), true);
  }

  /** The engine's own end of the free spins. */
  leaveFreeSpins() {
    const { game, data } = this;
    if (!game || !this.isFreeSpin) return;
    this.isFreeSpin = false;
    data.currentBonusId = -1;
    data.bonusCode = "";
    game.step("ChangingSkin", () => game.changeSkin(false), false);
    game.panel?.step("SetIsFreeSpinInternal", () => {}, false);
    game.goOn();
  }
}
