import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";

/** The factors for the spin time of each reel, and the spin times themselves. */
export interface SpinSpeedSettings {
  roll_time_coef?: number;
  roll_time_coef_turbo?: number;
  spin_time?: number;
  spin_time_turbo?: number;
}

/** Sets the spin times of the reels, for normal and for turbo spins. Those without a setting stay as they are. */
export class CSetupSpinSpeedExtended {
  m_timeCoef: number | null;
  m_timeCoefTurbo: number | null;
  m_spinTime: number | null;
  m_spinTimeTurbo: number | null;

  constructor(public m_module: CGameExtendedModule) {
    const read = (key: keyof SpinSpeedSettings) => m_module.GetConfigItemWithDefault(key, null);
    this.m_timeCoef = read("roll_time_coef");
    this.m_timeCoefTurbo = read("roll_time_coef_turbo");
    this.m_spinTime = read("spin_time");
    this.m_spinTimeTurbo = read("spin_time_turbo");
    const events = m_module.GetEventsController();
    events.AddListener(EGameExEvents.ee_PreFinishPrepareElements, m_module.GetGame(), () => this.UpdateTimings());
  }

  UpdateTimings() {
    const game = this.m_module.GetGame();
    const isTurbo = game.GetIsTurboSpin();
    const timeCoef = isTurbo ? this.m_timeCoefTurbo : this.m_timeCoef;
    const spinTime = isTurbo ? this.m_spinTimeTurbo : this.m_spinTime;
    const rolls = Array.from({ length: game.NumRolls() }, (_, index) => game.GetRollsManager()!.GetRoll(index));
    if (timeCoef !== null) for (const roll of rolls) roll.SetTimeKof(timeCoef);
    if (spinTime !== null) for (const roll of rolls) roll.UpdateSpinTime(spinTime);
  }
}
