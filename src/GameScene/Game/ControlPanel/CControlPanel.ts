import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { checkNumbers } from "#CorvelFramework/Utils/arguments";
import { handleOrNull } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";
import { CControlPanelWidgets } from "#GameScene/Game/ControlPanel/CControlPanelWidgets";

/** What holds after a lock was added or removed. */
export interface LockState {
  locked: boolean;
  spinLocked: boolean;
}

/**
 * The control panel of a slot machine: the strip under the reels. The engine runs it and offers each of its events to
 * the panel that the game made: an override of `OnSpinPressed`, `SetWin` or another of these steps takes the event over,
 * and calls the base where it still wants the engine's own handling. Times are in seconds.
 */
export class CControlPanel extends CControlPanelWidgets {
  static get LBL_toStart(): number {
    return engine.LBL_toStart;
  }

  static get LBL_count(): number {
    return engine.LBL_count;
  }

  /** Makes a panel from the line buttons and its art, or wraps an existing one, which is not registered. */
  constructor(lineButtons: CProxy | Handle | null, resPath = "", resPathFS = "") {
    const isWrapping = isInstance(lineButtons, CProxy);
    super(isWrapping ? lineButtons : new CProxy(engine.JsControlPanel(lineButtons, resPath, resPathFS)));
    if (!isWrapping) this.SetJsObject();
  }

  // Called by the engine

  OnSpinPressedInternal() {
    this.OnSpinPressed();
  }

  LockControlPanelInternal(lock: boolean, lockSpin: boolean, lockSource: number) {
    this.LockControlPanel(lock, lockSpin, lockSource);
  }

  UpdateBetLabelsInternal(isSelectBetWindow: boolean) {
    this.UpdateBetLabels(isSelectBetWindow);
  }

  SetWinInternal(win: number, time = 0, addAnim = false) {
    this.SetWin(win, time, addAnim);
  }

  SetTotalWinInternal(win: number, time = 0, addAnim = false) {
    this.SetTotalWin(win, time, addAnim);
  }

  SetIsFreeSpinInternal(isFreeSpin: boolean) {
    this.SetIsFreeSpin(isFreeSpin);
  }

  SetFreeSpinLastInternal(last: number) {
    this.SetFreeSpinLast(last);
  }

  SetFreeSpinInternal(last: number, all: number) {
    this.SetFreeSpin(last, all);
  }

  IsNeedUltraBetInternal(): boolean {
    return this.IsNeedUltraBet();
  }

  OnBetNextPressedInternal() {
    this.OnBetNextPressed();
  }

  OnBetPrevPressedInternal() {
    this.OnBetPrevPressed();
  }

  OnMaxBetPressedInternal() {
    this.OnMaxBetPressed();
  }

  // Spins, auto-spin, turbo, extreme stop

  OnSpinPressed() {
    engine.JsControlPanelOnSpinPressed(this.handle);
  }

  OnAutospinStart() {
    engine.JsControlPanelOnAutospinStart(this.handle);
  }

  OnAutospinStop(node: CNode | null = null) {
    if (node !== null && !isInstance(node, CNode)) {
      throw new Error("CControlPanel OnAutospinStop call with wrong argument");
    }
    engine.JsControlPanelOnAutospinStop(this.handle, handleOrNull(node));
  }

  OnContinueAutoSpin(autoSpinCount: number) {
    engine.JsControlPanelOnContinueAutoSpin(this.handle, autoSpinCount);
  }

  OnAutoSpinActivateTurbo() {
    engine.JsControlPanelOnAutoSpinActivateTurbo(this.handle);
  }

  SetAutospinMode(mode: boolean) {
    engine.JsControlPanelSetAutospinMode(this.handle, mode);
  }

  LockAutospin(value: boolean) {
    engine.JsControlPanelLockAutospin(this.handle, value);
  }

  AddOnAutospinStartHandler(node: CNode, callback: () => void) {
    engine.JsControlPanelAddOnAutospinStartHandler(this.handle, node.handle, callback);
  }

  AddOnAutospinStopHandler(node: CNode, callback: () => void) {
    engine.JsControlPanelAddOnAutospinStopHandler(this.handle, node.handle, callback);
  }

  SetAutoSpinStopHandler(node: CNode, callback: () => void) {
    engine.JsControlPanelSetAutoSpinStopHandler(this.handle, node.handle, callback);
  }

  OnTurboSpin() {
    engine.JsControlPanelOnTurboSpin(this.handle);
  }

  GetIsTurbo(): boolean {
    return engine.JsControlPanelGetIsTurbo(this.handle);
  }

  OnExtremeStopButtonPressed() {
    engine.JsControlPanelOnExtremeStopButtonPressed(this.handle);
  }

  ShowExtremeStopButton(show: boolean) {
    engine.JsControlPanelShowExtremeStopButton(this.handle, show);
  }

  // Bets

  OnBetNextPressed() {
    engine.JsControlPanelOnBetNextPressed(this.handle);
  }

  OnBetPrevPressed() {
    engine.JsControlPanelOnBetPrevPressed(this.handle);
  }

  OnMaxBetPressed() {
    engine.JsControlPanelOnMaxBetPressed(this.handle);
  }

  IsNeedUltraBet(): boolean {
    return engine.JsControlPanelIsNeedUltraBet(this.handle);
  }

  /** `isSelectBetWindow` is true when the player has picked the bet in a popup. */
  UpdateBetLabels(isSelectBetWindow = false, setNullWin = false) {
    engine.JsControlPanelUpdateBetLabels(this.handle, isSelectBetWindow, setNullWin);
  }

  CheckLockBetButtons() {
    engine.JsControlPanelCheckLockBetButtons(this.handle);
  }

  LockBetChanger(state: boolean) {
    engine.JsControlPanelLockBetChanger(this.handle, state);
  }

  GetBetValue(bet: number): number {
    return engine.JsControlPanelGetBetValue(this.handle, bet);
  }

  SetCustomBet(value: number) {
    engine.JsControlPanelSetCustomBet(this.handle, value);
  }

  SetBetMultiply(multiply: number) {
    engine.JsControlPanelSetBetMultiply(this.handle, multiply);
  }

  SetAverageBetText(setAvg: boolean, isUltra = true) {
    engine.JsControlPanelSetAverageBetText(this.handle, setAvg, isUltra);
  }

  ShowChangeBetHint() {
    engine.JsControlPanelShowChangeBetHint(this.handle);
  }

  HideMaxBetHint() {
    engine.JsControlPanelHideMaxBetHint(this.handle);
  }

  UpdateBetSelectedBoxAfterLevelUp() {
    engine.JsControlPanelUpdateBetSelectedBoxAfterLevelUp(this.handle);
  }

  GetMaxLine(): number {
    return engine.JsControlPanelGetMaxLine(this.handle);
  }

  // Locks: each belongs to a source

  LockControlPanel(lock: boolean, lockSpin = true, lockSource = engine.LS_game) {
    engine.JsControlPanelLockControlPanel(this.handle, lock, lockSpin, lockSource);
  }

  AddLock(lockSource: number, spinLocked: boolean): LockState {
    return lockState(engine.JsControlPanelAddLock(this.handle, lockSource, spinLocked));
  }

  RemoveLock(lockSource: number, spinLocked: boolean): LockState {
    return lockState(engine.JsControlPanelRemoveLock(this.handle, lockSource, spinLocked));
  }

  IsPanelLocked(): boolean {
    return engine.JsControlPanelIsPanelLocked(this.handle);
  }

  /** Whether locks have an effect at all. */
  EnablePanelLocking(enabled: boolean) {
    engine.JsControlPanelEnablePanelLocking(this.handle, enabled);
  }

  // Wins, win box, ticker

  SetWin(win: number, time = 0, addAnim = false) {
    engine.JsControlPanelSetWin(this.handle, win, time, addAnim);
  }

  SetTotalWin(win: number, time = 0, addAnim = false) {
    engine.JsControlPanelSetTotalWin(this.handle, win, time, addAnim);
  }

  SetNullWin() {
    engine.JsControlPanelSetNullWin(this.handle);
  }

  FinishChangeWinNum() {
    engine.JsControlPanelFinishChangeWinNum(this.handle);
  }

  GetWinDuration(): number {
    return engine.JsControlPanelGetWinDuration(this.handle);
  }

  SetSpriteTotalWinActive(value: boolean) {
    engine.JsControlPanelSetSpriteTotalWinActive(this.handle, value);
  }

  ShowCustomTextInsteadOf_WIN(text: string) {
    engine.JsControlPanelShowCustomTextInsteadOf_WIN(this.handle, text);
  }

  /** `labelToShow` is `LBL_toStart` or `LBL_count`. */
  SetTicker(labelToShow: number) {
    engine.JsControlPanelSetTicker(this.handle, labelToShow);
  }

  PanelPlayWinboxAnimation() {
    engine.JsControlPanelPlayWinboxAnimation(this.handle);
  }

  ShowInfoWinBox(isShow: boolean) {
    engine.JsControlPanelShowInfoWinBox(this.handle, isShow);
  }

  InfoWinBoxLabel_setDefText(text: string) {
    engine.JsControlPanelInfoWinBoxLabel_setDefText(this.handle, text);
  }

  InfoWinBoxLabel_SetScaleToWidth(width?: number) {
    engine.JsControlPanelInfoWinBoxLabel_SetScaleToWidth(this.handle, width);
  }

  // The form for free spins

  SetIsFreeSpin(isFreeSpin: boolean) {
    engine.JsControlPanelSetIsFreeSpin(this.handle, isFreeSpin);
  }

  GetIsFreeSpin(): boolean {
    return engine.JsControlPanelGetIsFreeSpin(this.handle);
  }

  SetFreeSpinLast(last: number) {
    engine.JsControlPanelSetFreeSpinLast(this.handle, last);
  }

  SetFreeSpin(last: number, all: number) {
    engine.JsControlPanelSetFreeSpin(this.handle, last, all);
  }

  // Further

  OnPayTablePressed() {
    engine.JsControlPanelOnPayTablePressed(this.handle);
  }

  IsPointInside(point: readonly number[]): boolean {
    checkNumbers(point, 2);
    return engine.JsControlPanelIsPointInside(this.handle, point[0]!, point[1]!);
  }

  GetIsRedesigned(): boolean {
    return engine.JsControlPanelGetIsRedesigned(this.handle);
  }

  /** This panel plays its own win-box animation: nobody needs to lay one over it. */
  IsV2(): boolean {
    return true;
  }
}

const lockState = ([locked, spinLocked]: [boolean, boolean]): LockState => ({ locked, spinLocked });
