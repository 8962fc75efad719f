/*
 * Gives `m_createFunc` a function that builds `CInfoWinBoxLabelText` around this module; that
 * object reads its settings from the module and touches the panel only on `ee_InitCustom`.
 */
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { CInfoWinBoxLabelText } from "#GameScene/Game/GameExtended/Modules/CInfoWinBoxLabelText";

/** Sets up the text of the control panel's win box. */
export class CExtendedModuleCInfoWinBoxLabel extends CGameExtendedModule {
  constructor(modulesFactory: CGameModuleFactory) {
    super(modulesFactory, "info_win_box_label");
    this.m_createFunc = () => new CInfoWinBoxLabelText(this);
  }
}
