/*
 * Supplies `m_createFunc` with a function that makes a new `CSetupSpinSpeedExtended` on each call
 * and hands it this module; no speed is worked out here.
 */
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { CSetupSpinSpeedExtended } from "#GameScene/Game/GameExtended/Modules/CSetupSpinSpeedExtended";

/** Gives the reels a speed of the game's own. */
export class CExtendedModuleSetupSpinSpeed extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "setup_spin_speed");
    this.m_createFunc = () => new CSetupSpinSpeedExtended(this);
  }
}
