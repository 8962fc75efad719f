/*
 * Leaves building the popup to `m_createFunc`, because the popup's constructor already reads the
 * module's configuration and the `total` and `count` of its input data.
 */
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { CPopupExtendedEndFreeSpin } from "#GameScene/Game/GameExtended/Modules/CPopupExtendedEndFreeSpin";

/** Shows what free spins have won. */
export class CExtendedModulePopupEndFreeSpin extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "popup_free_spin_end");
    this.m_createFunc = () => new CPopupExtendedEndFreeSpin(this);
  }
}
