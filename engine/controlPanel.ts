import type { Handle } from "./values";

/** The strip under the reels: bets, locks, auto-spin, the shown wins and the free-spin form. */
export interface ControlPanelOperations {
  /** The source of the locks that a game takes. */
  LS_game: number;
  /** The labels that the ticker can show. */
  LBL_toStart: number;
  LBL_count: number;

  /** Makes a panel from the art at these paths, `resPathFS` for free spins. An empty path stands for the usual art. */
  JsControlPanel(lineButtons: Handle | null, resPath: string, resPathFS: string): Handle;

  JsControlPanelOnSpinPressed(panel: Handle): void;
  JsControlPanelOnAutospinStart(panel: Handle): void;
  JsControlPanelOnAutospinStop(panel: Handle, node: Handle | null): void;
  JsControlPanelOnContinueAutoSpin(panel: Handle, autoSpinCount: number): void;
  JsControlPanelOnAutoSpinActivateTurbo(panel: Handle): void;
  JsControlPanelSetAutospinMode(panel: Handle, mode: boolean): void;
  JsControlPanelLockAutospin(panel: Handle, value: boolean): void;
  JsControlPanelAddOnAutospinStartHandler(panel: Handle, listener: Handle, callback: () => void): void;
  JsControlPanelAddOnAutospinStopHandler(panel: Handle, listener: Handle, callback: () => void): void;
  JsControlPanelSetAutoSpinStopHandler(panel: Handle, listener: Handle, callback: () => void): void;
  JsControlPanelOnTurboSpin(panel: Handle): void;
  JsControlPanelGetIsTurbo(panel: Handle): boolean;
  JsControlPanelOnExtremeStopButtonPressed(panel: Handle): void;
  JsControlPanelShowExtremeStopButton(panel: Handle, show: boolean): void;

  JsControlPanelOnBetNextPressed(panel: Handle): void;
  JsControlPanelOnBetPrevPressed(panel: Handle): void;
  JsControlPanelOnMaxBetPressed(panel: Handle): void;
  JsControlPanelIsNeedUltraBet(panel: Handle): boolean;
  JsControlPanelUpdateBetLabels(panel: Handle, isSelectBetWindow: boolean, setNullWin: boolean): void;
  JsControlPanelCheckLockBetButtons(panel: Handle): void;
  JsControlPanelLockBetChanger(panel: Handle, state: boolean): void;
  JsControlPanelGetBetValue(panel: Handle, bet: number): number;
  JsControlPanelSetCustomBet(panel: Handle, value: number): void;
  JsControlPanelSetBetMultiply(panel: Handle, multiply: number): void;
  JsControlPanelSetAverageBetText(panel: Handle, setAvg: boolean, isUltra: boolean): void;
  JsControlPanelShowChangeBetHint(panel: Handle): void;
  JsControlPanelHideMaxBetHint(panel: Handle): void;
  JsControlPanelUpdateBetSelectedBoxAfterLevelUp(panel: Handle): void;
  JsControlPanelGetMaxLine(panel: Handle): number;

  JsControlPanelLockControlPanel(panel: Handle, lock: boolean, lockSpin: boolean, lockSource: number): void;
  JsControlPanelAddLock(panel: Handle, lockSource: number, spinLocked: boolean): LockAnswer;
  JsControlPanelRemoveLock(panel: Handle, lockSource: number, spinLocked: boolean): LockAnswer;
  JsControlPanelIsPanelLocked(panel: Handle): boolean;
  JsControlPanelEnablePanelLocking(panel: Handle, enabled: boolean): void;

  JsControlPanelSetWin(panel: Handle, win: number, time: number, addAnim: boolean): void;
  JsControlPanelSetTotalWin(panel: Handle, win: number, time: number, addAnim: boolean): void;
  JsControlPanelSetNullWin(panel: Handle): void;
  JsControlPanelFinishChangeWinNum(panel: Handle): void;
  JsControlPanelGetWinDuration(panel: Handle): number;
  JsControlPanelSetSpriteTotalWinActive(panel: Handle, value: boolean): void;
  JsControlPanelShowCustomTextInsteadOf_WIN(panel: Handle, text: string): void;
  JsControlPanelSetTicker(panel: Handle, labelToShow: number): void;
  JsControlPanelPlayWinboxAnimation(panel: Handle): void;
  JsControlPanelShowInfoWinBox(panel: Handle, isShow: boolean): void;
  JsControlPanelInfoWinBoxLabel_setDefText(panel: Handle, text: string): void;
  JsControlPanelInfoWinBoxLabel_SetScaleToWidth(panel: Handle, width?: number): void;

  JsControlPanelSetIsFreeSpin(panel: Handle, isFreeSpin: boolean): void;
  JsControlPanelGetIsFreeSpin(panel: Handle): boolean;
  JsControlPanelSetFreeSpinLast(panel: Handle, last: number): void;
  JsControlPanelSetFreeSpin(panel: Handle, last: number, all: number): void;

  JsControlPanelOnPayTablePressed(panel: Handle): void;
  JsControlPanelIsPointInside(panel: Handle, x: number, y: number): boolean;
  JsControlPanelGetIsRedesigned(panel: Handle): boolean;
}

export type LockAnswer = [locked: boolean, spinLocked: boolean];

/** The parts of the panel. A game may replace most of them by its own. */
export interface ControlPanelWidgetOperations {
  JsControlPanelGetPanel(panel: Handle): Handle;
  JsControlPanelGetFreeSpinPanel(panel: Handle): Handle;
  JsControlPanelLayerWidgetDraw(panel: Handle): Handle | null;
  JsControlPanelLayerPopUpGame(panel: Handle): Handle | null;
  JsControlPanelSetPanel(panel: Handle, layout: Handle | null): void;
  JsControlPanelSetPanelFreeSpin(panel: Handle, layout: Handle | null): void;

  JsControlPanelGetSpinButton(panel: Handle): Handle | null;
  JsControlPanelGetSpinStandartButton(panel: Handle): Handle | null;
  JsControlPanelGetSpinFreespinButton(panel: Handle): Handle | null;
  JsControlPanelGetCopyOfSpinButton(panel: Handle): Handle | null;
  JsControlPanelGetStopButton(panel: Handle): Handle | null;
  JsControlPanelGetExtremeStopButton(panel: Handle): Handle | null;
  JsControlPanelGetExtremeStopButtonFS(panel: Handle): Handle | null;
  JsControlPanelGetInfoButton(panel: Handle): Handle | null;
  JsControlPanelGetTurboButton(panel: Handle): Handle | null;
  JsControlPanelGetTurboButtonFS(panel: Handle): Handle | null;
  JsControlPanelSetSpinButton(panel: Handle, button: Handle | null): void;
  JsControlPanelSetSpinStandartButton(panel: Handle, button: Handle | null): void;
  JsControlPanelSetSpinFreespinButton(panel: Handle, button: Handle | null): void;
  JsControlPanelSetStopButton(panel: Handle, button: Handle | null): void;
  JsControlPanelSetExtremeStopButton(panel: Handle, button: Handle | null): void;
  JsControlPanelSetExtremeStopButtonFS(panel: Handle, button: Handle | null): void;
  JsControlPanelSetInfoChkb(panel: Handle, button: Handle | null): void;
  JsControlPanelSetTurboButton(panel: Handle, checkBox: Handle | null): void;
  JsControlPanelSetTurboButtonFS(panel: Handle, checkBox: Handle | null): void;

  JsControlPanelGetNextBetButton(panel: Handle): Handle | null;
  JsControlPanelGetPrevBetButton(panel: Handle): Handle | null;
  JsControlPanelGetMaxBetCheckBox(panel: Handle): Handle | null;
  JsControlPanelGetMaxBetLabel(panel: Handle): Handle | null;
  JsControlPanelGetMaxBetHint(panel: Handle): Handle | null;
  JsControlPanelGetLabelTotalBet(panel: Handle): Handle | null;
  JsControlPanelGetTotalbetLabelFreeSpin(panel: Handle): Handle | null;
  JsControlPanelGetLineButtonsClass(panel: Handle): Handle | null;
  JsControlPanelGetUltraBet(panel: Handle): Handle | null;
  JsControlPanelSetNextBetButton(panel: Handle, button: Handle | null): void;
  JsControlPanelSetPrevBetButton(panel: Handle, button: Handle | null): void;
  JsControlPanelSetMaxBetCheckBox(panel: Handle, checkBox: Handle | null): void;
  JsControlPanelSetMaxBetLabel(panel: Handle, checkBox: Handle | null): void;
  JsControlPanelSetMaxBetAnim(panel: Handle, node: Handle | null): void;
  JsControlPanelSetMaxBetHint(panel: Handle, hint: Handle | null): void;
  JsControlPanelSetChangeBetHint(panel: Handle, hint: Handle | null): void;
  JsControlPanelSetLabelTotalBet(panel: Handle, label: Handle | null): void;
  JsControlPanelSetTotalbetLabelFreeSpin(panel: Handle, label: Handle | null): void;

  JsControlPanelGetWinLabel(panel: Handle): Handle | null;
  JsControlPanelGetWinFreeSpinsLabel(panel: Handle): Handle | null;
  JsControlPanelGetTotalWinFreeSpinsLabel(panel: Handle): Handle | null;
  JsControlPanelSetWinLabel(panel: Handle, label: Handle | null): void;
  JsControlPanelSetWinFreeSpinsLabel(panel: Handle, label: Handle | null): void;
  JsControlPanelSetTotalWinFreeSpinsLabel(panel: Handle, label: Handle | null): void;
  JsControlPanelSetFreeSpinLabel(panel: Handle, label: Handle | null): void;
  JsControlPanelSetLabelInfoWinBox(panel: Handle, label: Handle | null): void;
  JsControlPanelSetTxtWin(panel: Handle, label: Handle | null): void;
  JsControlPanelSetSprTotalWin(panel: Handle, sprite: Handle | null): void;
  JsControlPanelSetFinishChangeWinNumAction(panel: Handle, action: Handle | null): void;

  JsControlPanelGetAutoSpinSprite(panel: Handle): Handle | null;
  JsControlPanelGetAutoSpinNumFont(panel: Handle): Handle | null;
  JsControlPanelGetAutospinTouchLayer(panel: Handle): Handle | null;
  JsControlPanelGetAutospinContainer(panel: Handle): Handle | null;
  /** The number of auto-spins that the player has picked. */
  JsControlPanelGetBufAutoSpin(panel: Handle): number;
  JsControlPanelSetButAuto(panel: Handle, button: Handle | null): void;
  JsControlPanelSetAutoSpinNumFont(panel: Handle, label: Handle | null): void;
  JsControlPanelSetAutoSpinNumSprite(panel: Handle, sprite: Handle | null): void;
  JsControlPanelSetAutospinTouchLayer(panel: Handle, layer: Handle | null): void;
  JsControlPanelSetAutospinContainer(panel: Handle, container: Handle | null): void;

  JsControlPanelGetPayTable(panel: Handle): Handle | null;
  JsControlPanelSetScrolShow(panel: Handle, value: boolean): void;
  JsControlPanelSetIsEnablePanelLocking(panel: Handle, value: boolean): void;
}
