import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";

/** Sets the times of the reels, for normal and for turbo spins. What is not configured stays as the engine has it. */
export class CSetupSpinSpeedExtended {
  m_timeCoef: number | null;
  m_timeCoefTurbo: number | null;
  m_spinTime: number | null;
  m_spinTimeTurbo: number | null;

  constructor(public m_module: CGameExtendedModule) {
    this.m_timeCoef = m_module.GetConfigItemWithDefault("roll_time_coef", null);
    this.m_timeCoefTurbo = m_module.GetConfigItemWithDefault("roll_time_coef_turbo", null);
    this.m_spinTime = m_module.GetConfigItemWithDefault("spin_time", null);
    this.m_spinTimeTurbo = m_module.GetConfigItemWithDefault("spin_time_turbo", null);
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
