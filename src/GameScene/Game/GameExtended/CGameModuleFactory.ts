import type { CExtendedEventsController } from "#GameScene/Game/GameExtended/CExtendedEventsController";
import type { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { EGameExModules } from "#GameScene/Game/GameExtended/EGameExModules";
import { CExtendedModuleBetTooltipPlaceholder } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleBetTooltipPlaceholder";
import { CExtendedModuleCDynamicPaytable } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleCDynamicPaytable";
import { CExtendedModuleCInfoWinBoxLabel } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleCInfoWinBoxLabel";
import { CExtendedModuleIsProportionalScaleVertical } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleIsProportionalScaleVertical";
import { CExtendedModulePopupEndFreeSpin } from "#GameScene/Game/GameExtended/Modules/CExtendedModulePopupEndFreeSpin";
import { CExtendedModulePopupExtraFreeSpin } from "#GameScene/Game/GameExtended/Modules/CExtendedModulePopupExtraFreeSpin";
import { CExtendedModulePopupStartFreeSpin } from "#GameScene/Game/GameExtended/Modules/CExtendedModulePopupStartFreeSpin";
import { CExtendedModuleProgressive } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleProgressive";
import { CExtendedModuleSetupSpinSpeed } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleSetupSpinSpeed";
import { CPlayWelcomeSound } from "#GameScene/Game/GameExtended/Modules/CPlayWelcomeSound";

/** Makes the modules of one extended game. Most are made anew whenever they are needed; the paytable's is kept. */
export class CGameModuleFactory {
  /** The factory function of each module but the paytable's. A game may replace some of them in its constructor. */
  m_creator = new Map<number, () => CGameExtendedModule>([
    [EGameExModules.gem_PopupStartFreeSpin, () => new CExtendedModulePopupStartFreeSpin(this)],
    [EGameExModules.gem_PopupEndFreeSpin, () => new CExtendedModulePopupEndFreeSpin(this)],
    [EGameExModules.gem_PopupExtraFreeSpin, () => new CExtendedModulePopupExtraFreeSpin(this)],
    [EGameExModules.gem_ProgressivePanel, () => new CExtendedModuleProgressive(this)],
    [EGameExModules.gem_SetupSpinSpeed, () => new CExtendedModuleSetupSpinSpeed(this)],
    [EGameExModules.gem_BetTooltipPlaceholder, () => new CExtendedModuleBetTooltipPlaceholder(this)],
    [EGameExModules.gem_IsProportionalScaleVertical, () => new CExtendedModuleIsProportionalScaleVertical(this)],
    [EGameExModules.gem_InfoWinBoxLabel, () => new CExtendedModuleCInfoWinBoxLabel(this)],
    [EGameExModules.gem_PlayWelcomeSound, () => new CPlayWelcomeSound(this)],
  ]);
  m_eventsController: CExtendedEventsController | null = null;
  m_instances = new Map<number, CGameExtendedModule>();

  constructor(public m_game: CGameExtended) {}

  SetEventsController(controller: CExtendedEventsController) {
    this.m_eventsController = controller;
  }

  GetGame(): CGameExtended {
    return this.m_game;
  }

  /** Not null: the game sets the controller before it asks for a module. */
  GetEventsController(): CExtendedEventsController {
    return this.m_eventsController!;
  }

  Create(id: number): CGameExtendedModule | null {
    return this.m_creator.get(id)?.() ?? null;
  }

  /** Makes and keeps the module of the dynamic paytable, if it is configured. Does nothing for other modules. */
  CreateInstance(id: number) {
    if (id !== EGameExModules.gem_DynamicPaytable) return;
    const module = new CExtendedModuleCDynamicPaytable(this);
    if (module.GetConfig()) this.m_instances.set(id, module);
  }

  GetModuleInstance(id: number): CGameExtendedModule | null {
    return this.m_instances.get(id) ?? null;
  }
}
