/*
 * Builds the popup only when `m_createFunc` runs; by then the input data must hold `count` and
 * `mp`, which the popup's constructor turns into its texts.
 */
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { CPopupExtendedStartFreeSpin } from "#GameScene/Game/GameExtended/Modules/CPopupExtendedStartFreeSpin";

/** Announces free spins. */
export class CExtendedModulePopupStartFreeSpin extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "popup_free_spin_start");
    this.m_createFunc = () => new CPopupExtendedStartFreeSpin(this);
  }
}
