import type { CProxy } from "#CorvelFramework/CProxy";
import type { Handle } from "#engine";
import { CGame } from "#GameScene/CGame";
import type { CPayTableBase } from "#GameScene/Game/ControlPanel/CPayTableBase";
import { CExtendedEventsController } from "#GameScene/Game/GameExtended/CExtendedEventsController";
import { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";
import { EGameExModules } from "#GameScene/Game/GameExtended/EGameExModules";
import type { CExtendedModuleCDynamicPaytable } from "#GameScene/Game/GameExtended/Modules/CExtendedModuleCDynamicPaytable";
import type { CPopUp } from "#PopUp/CPopUp";

/**
 * A slot machine that is put together by its configuration: the base of game classes that leave their free-spin popups,
 * jackpot panel, paytable and the like to ready-made modules, which `GameExtendedConfig` lists. The game raises the
 * engine's steps as events, to which the modules and the game class listen.
 */
export class CGameExtended extends CGame {
  m_modulesFactory = new CGameModuleFactory(this);
  m_eventsControlller = new CExtendedEventsController(this);
  /** The id of the active bonus at the last `CheckShowFreeSpinPopup`: the bonus may end before its popup is made. */
  m_savedEndFsBonusId = 0;

  constructor(arg: CProxy | null = null) {
    super(arg);
    this.m_modulesFactory.SetEventsController(this.m_eventsControlller);
    this.RegisterEvents();
  }

  GetEventsController(): CExtendedEventsController {
    return this.m_eventsControlller;
  }

  GetModulesFactory(): CGameModuleFactory {
    return this.m_modulesFactory;
  }

  RegisterEvents() {
    for (const id of Object.values(EGameExEvents)) this.m_eventsControlller.RegisterEvent(id);
  }

  override SetGame(game: Handle) {
    super.SetGame(game);
    // The objects that these modules make are kept only by their event listeners, which are called in this order.
    const { gem_ProgressivePanel, gem_BetTooltipPlaceholder, gem_SetupSpinSpeed, gem_InfoWinBoxLabel } = EGameExModules;
    for (const id of [gem_ProgressivePanel, gem_BetTooltipPlaceholder, gem_SetupSpinSpeed, gem_InfoWinBoxLabel]) {
      this.m_modulesFactory.Create(id)?.GetObject();
    }
    this.m_modulesFactory.CreateInstance(EGameExModules.gem_DynamicPaytable);
  }

  // Steps that raise events

  override InitCustom() {
    super.InitCustom();
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_InitCustom);
  }

  override InitPots(pots: any) {
    super.InitPots(pots);
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_InitPots, pots);
  }

  override InitJackpots(jackpots: any) {
    super.InitJackpots(jackpots);
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_InitJackpots, jackpots);
  }

  override InitParse(gameInfo: any): boolean {
    super.InitParse(gameInfo);
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_InitParse, gameInfo);
    return true;
  }

  override ParseSpin(gameInfo: any) {
    super.ParseSpin(gameInfo);
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_ParseSpin, gameInfo);
  }

  override FinishPrepareElements() {
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_PreFinishPrepareElements);
    super.FinishPrepareElements();
  }

  override SetCustomBet(bet: number) {
    super.SetCustomBet(bet);
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_SetCustomBet, bet);
  }

  override OnReceiveGetBetsLevelUp() {
    super.OnReceiveGetBetsLevelUp();
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_OnReceiveGetBetsLevelUp);
  }

  override EndFreeSpin(isCheckFreeSpinsAfterClose: boolean) {
    super.EndFreeSpin(isCheckFreeSpinsAfterClose);
    this.m_eventsControlller.RunEvent(EGameExEvents.ee_EndFreeSpin);
  }

  // The popups of free spins, as configured for the bonus; only "mute_bg_sound" is always that of the first entry

  override CheckShowFreeSpinPopup() {
    this.m_savedEndFsBonusId = this.GetActiveBonusId();
    super.CheckShowFreeSpinPopup();
  }

  override CreatePopUpBonusFreespin(): CPopUp | null {
    const { currentBonusId } = this.GetSpin().GetSpinData();
    const { all, mp } = this.GetSpin().GetFreeSpinData();
    return this.#createPopUp(EGameExModules.gem_PopupStartFreeSpin, currentBonusId, { count: all, mp });
  }

  override CreatePopUpFreeSpinEnd(): CPopUp | null {
    const { totalWin, all } = this.GetSpin().GetFreeSpinData();
    const data = { total: totalWin, count: all };
    return this.#createPopUp(EGameExModules.gem_PopupEndFreeSpin, this.m_savedEndFsBonusId, data);
  }

  override CreatePopUpExtraFreespin(): CPopUp | null {
    const { extra } = this.GetSpin().GetFreeSpinData();
    return this.#createPopUp(EGameExModules.gem_PopupExtraFreeSpin, this.GetActiveBonusId(), { extra });
  }

  #createPopUp(module: number, bonusId: number, data: Record<string, unknown>): CPopUp | null {
    return this.m_modulesFactory.Create(module)!.AddCondition("id", bonusId).AddInputData(data).GetObject();
  }

  override IsMuteBgMusicDuringExtraFreespin(): boolean {
    const module = this.m_modulesFactory.Create(EGameExModules.gem_PopupExtraFreeSpin)!;
    return module.GetConfigItemWithDefault("mute_bg_sound", true);
  }

  // Other steps that modules carry out

  override IsProportionalScale(scale: readonly number[]): boolean | readonly number[] {
    const module = this.m_modulesFactory.Create(EGameExModules.gem_IsProportionalScaleVertical)!;
    return module.AddInputData("scale", scale).GetObject() ?? super.IsProportionalScale(scale);
  }

  override CreatePayTable(): CPayTableBase | null {
    const module = this.m_modulesFactory.GetModuleInstance(EGameExModules.gem_DynamicPaytable);
    if (!module) return null;
    const payTable = this.BaseCreatePaytable();
    payTable.ParsePayTableData((module as CExtendedModuleCDynamicPaytable).GetPaytableinit());
    return payTable;
  }

  override PlayWelcomeSound() {
    this.m_modulesFactory.Create(EGameExModules.gem_PlayWelcomeSound)!.GetObject();
  }
}
