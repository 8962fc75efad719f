import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { CPopupExtendedExtraFreeSpin } from "#GameScene/Game/GameExtended/Modules/CPopupExtendedExtraFreeSpin";

/** Announces free spins that are won on top of the running ones. */
export class CExtendedModulePopupExtraFreeSpin extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "popup_free_spin_extra");
    this.m_createFunc = () => new CPopupExtendedExtraFreeSpin(this);
  }

  /** Whether the background music is silent while the popup is open. */
  GetIsMuteSound(): boolean {
    return this.GetConfigItemWithDefault("mute_bg_sound", true);
  }
}
