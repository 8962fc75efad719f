import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { CBetTooltipPlaceholder } from "#GameScene/Game/GameExtended/Modules/CBetTooltipPlaceholder";

/** Marks the place of a tooltip at the bet. */
export class CExtendedModuleBetTooltipPlaceholder extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "bet_tooltip_placeholder");
    this.m_createFunc = () => new CBetTooltipPlaceholder(this);
  }
}
