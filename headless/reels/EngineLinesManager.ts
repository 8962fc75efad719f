import type { LinesManagerCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "../slot/EngineGame";
import { SlotMachines } from "../slot/SlotMachines";

/** Seconds for which each line is shown. */
const LINE_TIME = 1.5;

/** Shows the pay lines that have won, one after another, and animates their symbols. */
export class EngineLinesManager extends EngineSprite {
  declare readonly client: ClientObjects<LinesManagerCalls>;
  /** The id of the pay line that is shown; -1 for none or all of them. */
  current = -1;
  isSwitching = false;
  private callOff = () => {};

  /** Shows what a spin has won. */
  showWin() {
    this.step("SwitchingLines", () => this.switchLines());
  }

  /** Shows the lines in turn, until they are cleared. */
  switchLines() {
    this.callOff();
    const { winIds } = this;
    const next = winIds[(winIds.indexOf(this.current) + 1) % winIds.length];
    if (next === undefined || this.isDying) return;
    this.isSwitching = true;
    this.step("ActivateLine", () => this.activate(next), next);
    this.callOff = this.world.later(() => this.isSwitching && this.showWin(), LINE_TIME);
  }

  activate(id: number) {
    this.calm();
    this.current = id;
    this.game?.reels?.showWin(id, false);
  }

  activateAll() {
    this.calm();
    for (const id of this.winIds) this.game?.reels?.showWin(id, false);
  }

  clear() {
    this.isSwitching = false;
    this.callOff();
    this.calm();
  }

  /** Shows all symbols as they were before the win. */
  calm() {
    this.current = -1;
    this.game?.reels?.clearWin();
  }

  private get game(): EngineGame | null {
    return this.world.get(SlotMachines).game;
  }

  private get winIds(): number[] {
    return this.game?.spin.data.winLines.map(({ line }) => line) ?? [];
  }
}
