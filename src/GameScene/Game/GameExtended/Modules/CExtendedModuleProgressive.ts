/*
 * Creates `CProgressiveExtended` through `m_createFunc`; its constructor registers the panel's
 * events and listeners, so this module keeps no reference to the object.
 */
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { CProgressiveExtended } from "#GameScene/Game/GameExtended/Modules/CProgressiveExtended";

/** Shows the jackpots of the game. */
export class CExtendedModuleProgressive extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "progressive_panel");
    this.m_createFunc = () => new CProgressiveExtended(this);
  }
}
