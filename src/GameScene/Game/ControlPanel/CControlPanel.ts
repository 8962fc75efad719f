/*
 * Passes control between the engine and a game's own panel class. An event comes in through a
 * method ending in `Internal`, which calls the step of the same name on `this`, so a subclass's
 * override runs first; the base version of the step then hands the work back to the engine with
 * the panel's handle. Other methods are direct requests from game code and take the second half of
 * that path only. The class keeps no state of its own: locks, bets, wins and the free-spin form
 * live in the engine, and each getter asks for them anew.
 */
import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { checkNumbers } from "#CorvelFramework/Utils/arguments";
import { handleOf, handleOrNull } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";
import type { ControlPanelCalls } from "#engine/client";
import { CControlPanelWidgets } from "#GameScene/Game/ControlPanel/CControlPanelWidgets";

/** What is locked after a lock was added or removed. */
export interface LockState {
  /**
   * True while at least one source holds a lock.
   */
  locked: boolean;
  /**
   * True while at least one of the held locks also wants spins kept back.
   */
  spinLocked: boolean;
}

/**
 * The control panel of a slot machine: the strip under the reels. The engine runs it and offers each of its events to
 * the panel that the game made: an override of `OnSpinPressed`, `SetWin` or another of these steps takes the event
 * over, and calls the base where it still wants the engine's own handling. Times are in seconds.
 */
export class CControlPanel extends CControlPanelWidgets implements ControlPanelCalls {
  /**
   * Read from the engine at each access, so loading this class doesn't need the value yet.
   */
  static get LBL_toStart(): number {
    return engine.LBL_toStart;
  }

  static get LBL_count(): number {
    return engine.LBL_count;
  }

  /** Makes a panel from line buttons and art, or only wraps an existing one: the engine doesn't call such a wrapper. */
  constructor(lineButtons: CProxy | Handle | null, resPath = "", resPathFS = "") {
    // An existing proxy is taken as it is, and both paths are ignored. Otherwise the engine makes
    // a new panel, whose handle goes into an `OwnProxy`; null line buttons are accepted for that.
    super(
      isInstance(lineButtons, CProxy)
        ? lineButtons
        : new OwnProxy(engine.JsControlPanel(lineButtons, resPath, resPathFS)),
    );
  }

  // Called by the engine

  OnSpinPressedInternal() {
    // Goes through `this` on purpose: calling the engine from here would pass by the override in a
    // game's class.
    this.OnSpinPressed();
  }

  LockControlPanelInternal(lock: boolean, lockSpin: boolean, lockSource: number) {
    // All three values are passed on, so the defaults of `LockControlPanel` don't apply to locks
    // that come from the engine.
    this.LockControlPanel(lock, lockSpin, lockSource);
  }

  UpdateBetLabelsInternal(isSelectBetWindow: boolean) {
    // `setNullWin` is left to its default, so an override sees a single argument here.
    this.UpdateBetLabels(isSelectBetWindow);
  }

  SetWinInternal(win: number, time = 0, addAnim = false) {
    // The defaults are filled in before the step is called, so an override gets three values even
    // when the engine sends only the win: 700 becomes 700, 0, false.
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
    // The only one of these steps with an answer: an override has to return a boolean, which goes
    // back to the engine.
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
    // This call is what makes the engine spin. An override that doesn't reach it leaves the press
    // without a spin.
    engine.JsControlPanelOnSpinPressed(this.engineHandle);
  }

  OnAutospinStart() {
    engine.JsControlPanelOnAutospinStart(this.engineHandle);
  }

  /**
   * Null, or no argument, stops the auto-spin without naming a node. Anything else has to be a
   * `CNode`; a wrong value throws before the engine is asked, so the auto-spin is left as it was.
   */
  OnAutospinStop(node: CNode | null = null) {
    if (node !== null && !isInstance(node, CNode)) {
      throw new Error("CControlPanel OnAutospinStop call with wrong argument");
    }
    engine.JsControlPanelOnAutospinStop(this.engineHandle, handleOrNull(node));
  }

  OnContinueAutoSpin(autoSpinCount: number) {
    engine.JsControlPanelOnContinueAutoSpin(this.engineHandle, autoSpinCount);
  }

  OnAutoSpinActivateTurbo() {
    engine.JsControlPanelOnAutoSpinActivateTurbo(this.engineHandle);
  }

  SetAutospinMode(mode: boolean) {
    engine.JsControlPanelSetAutospinMode(this.engineHandle, mode);
  }

  LockAutospin(value: boolean) {
    engine.JsControlPanelLockAutospin(this.engineHandle, value);
  }

  AddOnAutospinStartHandler(node: CNode, callback: () => void) {
    // The node is required here, unlike in `OnAutospinStop`; the engine gets its handle, not the
    // wrapper.
    engine.JsControlPanelAddOnAutospinStartHandler(this.engineHandle, handleOf(node), callback);
  }

  AddOnAutospinStopHandler(node: CNode, callback: () => void) {
    engine.JsControlPanelAddOnAutospinStopHandler(this.engineHandle, handleOf(node), callback);
  }

  SetAutoSpinStopHandler(node: CNode, callback: () => void) {
    engine.JsControlPanelSetAutoSpinStopHandler(this.engineHandle, handleOf(node), callback);
  }

  OnTurboSpin() {
    engine.JsControlPanelOnTurboSpin(this.engineHandle);
  }

  GetIsTurbo(): boolean {
    return engine.JsControlPanelGetIsTurbo(this.engineHandle);
  }

  OnExtremeStopButtonPressed() {
    // How much this shortens a spin depends on the spin's extreme-stop state: with `eESS_disable`
    // the reels run on to their normal end.
    engine.JsControlPanelOnExtremeStopButtonPressed(this.engineHandle);
  }

  ShowExtremeStopButton(show: boolean) {
    engine.JsControlPanelShowExtremeStopButton(this.engineHandle, show);
  }

  // Bets

  OnBetNextPressed() {
    // Moves the bet one step up the player's ladder, for example from 500 to 1000. The engine then
    // offers `UpdateBetLabels` by way of `UpdateBetLabelsInternal`, so an override of that step
    // runs after this call.
    engine.JsControlPanelOnBetNextPressed(this.engineHandle);
  }

  OnBetPrevPressed() {
    engine.JsControlPanelOnBetPrevPressed(this.engineHandle);
  }

  OnMaxBetPressed() {
    // Goes straight to the top of the ladder, after which the button for the next bet takes no
    // more presses.
    engine.JsControlPanelOnMaxBetPressed(this.engineHandle);
  }

  IsNeedUltraBet(): boolean {
    return engine.JsControlPanelIsNeedUltraBet(this.engineHandle);
  }

  /** `isSelectBetWindow` is true when the player has picked the bet in a popup. */
  UpdateBetLabels(isSelectBetWindow = false, setNullWin = false) {
    engine.JsControlPanelUpdateBetLabels(this.engineHandle, isSelectBetWindow, setNullWin);
  }

  CheckLockBetButtons() {
    engine.JsControlPanelCheckLockBetButtons(this.engineHandle);
  }

  LockBetChanger(state: boolean) {
    // Separate from the locks by source: while this is on, the bet stays put even on a panel that
    // nobody has locked.
    engine.JsControlPanelLockBetChanger(this.engineHandle, state);
  }

  GetBetValue(bet: number): number {
    return engine.JsControlPanelGetBetValue(this.engineHandle, bet);
  }

  SetCustomBet(value: number) {
    engine.JsControlPanelSetCustomBet(this.engineHandle, value);
  }

  SetBetMultiply(multiply: number) {
    engine.JsControlPanelSetBetMultiply(this.engineHandle, multiply);
  }

  SetAverageBetText(setAvg: boolean, isUltra = true) {
    // Left out, `isUltra` reaches the engine as true, also when `setAvg` is false.
    engine.JsControlPanelSetAverageBetText(this.engineHandle, setAvg, isUltra);
  }

  ShowChangeBetHint() {
    engine.JsControlPanelShowChangeBetHint(this.engineHandle);
  }

  HideMaxBetHint() {
    engine.JsControlPanelHideMaxBetHint(this.engineHandle);
  }

  UpdateBetSelectedBoxAfterLevelUp() {
    engine.JsControlPanelUpdateBetSelectedBoxAfterLevelUp(this.engineHandle);
  }

  GetMaxLine(): number {
    return engine.JsControlPanelGetMaxLine(this.engineHandle);
  }

  // Locks: each belongs to a source

  LockControlPanel(lock: boolean, lockSpin = true, lockSource = engine.LS_game) {
    // Without a source this works on the lock of `LS_game` alone. `LockControlPanel(false)`
    // therefore doesn't always unlock the panel: a lock that another source has added stays until
    // that source removes it.
    engine.JsControlPanelLockControlPanel(this.engineHandle, lock, lockSpin, lockSource);
  }

  AddLock(lockSource: number, spinLocked: boolean): LockState {
    // The answer describes the whole panel, not just this source. If one source already holds
    // spins back, adding another with `spinLocked` false still answers true for both fields.
    return lockState(engine.JsControlPanelAddLock(this.engineHandle, lockSource, spinLocked));
  }

  RemoveLock(lockSource: number, spinLocked: boolean): LockState {
    // A source can remove its lock and still be told that the panel is locked, because others hold
    // theirs.
    return lockState(engine.JsControlPanelRemoveLock(this.engineHandle, lockSource, spinLocked));
  }

  IsPanelLocked(): boolean {
    // Answers false while locking is switched off, even though locks are held.
    return engine.JsControlPanelIsPanelLocked(this.engineHandle);
  }

  /** Switches the effect of all locks on or off. */
  EnablePanelLocking(enabled: boolean) {
    // The locks themselves are kept: switched off and on again, a locked panel is locked as
    // before.
    engine.JsControlPanelEnablePanelLocking(this.engineHandle, enabled);
  }

  // Wins, win box, ticker

  SetWin(win: number, time = 0, addAnim = false) {
    // With time 0 the number is there at once; otherwise the label counts up evenly, so 1000 over
    // 2 seconds stands at 500 after one.
    engine.JsControlPanelSetWin(this.engineHandle, win, time, addAnim);
  }

  SetTotalWin(win: number, time = 0, addAnim = false) {
    engine.JsControlPanelSetTotalWin(this.engineHandle, win, time, addAnim);
  }

  SetNullWin() {
    engine.JsControlPanelSetNullWin(this.engineHandle);
  }

  FinishChangeWinNum() {
    // Ends a running count by jumping to its final number.
    engine.JsControlPanelFinishChangeWinNum(this.engineHandle);
  }

  GetWinDuration(): number {
    return engine.JsControlPanelGetWinDuration(this.engineHandle);
  }

  SetSpriteTotalWinActive(value: boolean) {
    engine.JsControlPanelSetSpriteTotalWinActive(this.engineHandle, value);
  }

  ShowCustomTextInsteadOf_WIN(text: string) {
    engine.JsControlPanelShowCustomTextInsteadOf_WIN(this.engineHandle, text);
  }

  /** `labelToShow` is `LBL_toStart` or `LBL_count`. */
  SetTicker(labelToShow: number) {
    engine.JsControlPanelSetTicker(this.engineHandle, labelToShow);
  }

  PanelPlayWinboxAnimation() {
    engine.JsControlPanelPlayWinboxAnimation(this.engineHandle);
  }

  ShowInfoWinBox(isShow: boolean) {
    engine.JsControlPanelShowInfoWinBox(this.engineHandle, isShow);
  }

  InfoWinBoxLabel_setDefText(text: string) {
    engine.JsControlPanelInfoWinBoxLabel_setDefText(this.engineHandle, text);
  }

  InfoWinBoxLabel_SetScaleToWidth(width?: number) {
    // Without a width the engine gets `undefined` and not a number chosen here.
    engine.JsControlPanelInfoWinBoxLabel_SetScaleToWidth(this.engineHandle, width);
  }

  // Free spins

  SetIsFreeSpin(isFreeSpin: boolean) {
    // Swaps the two layouts: true hides the one from `GetPanel` and shows the one from
    // `GetFreeSpinPanel`, false brings the first back.
    engine.JsControlPanelSetIsFreeSpin(this.engineHandle, isFreeSpin);
  }

  GetIsFreeSpin(): boolean {
    return engine.JsControlPanelGetIsFreeSpin(this.engineHandle);
  }

  SetFreeSpinLast(last: number) {
    engine.JsControlPanelSetFreeSpinLast(this.engineHandle, last);
  }

  SetFreeSpin(last: number, all: number) {
    // The label shows both numbers in this order: 4 and 10 become "4/10".
    engine.JsControlPanelSetFreeSpin(this.engineHandle, last, all);
  }

  // Further

  OnPayTablePressed() {
    engine.JsControlPanelOnPayTablePressed(this.engineHandle);
  }

  IsPointInside(point: readonly number[]): boolean {
    // Has to come first: the `!` marks below only quiet the compiler, so a short array would send
    // `undefined` to the engine. Further numbers are allowed and ignored.
    checkNumbers(point, 2);
    return engine.JsControlPanelIsPointInside(this.engineHandle, point[0]!, point[1]!);
  }

  GetIsRedesigned(): boolean {
    return engine.JsControlPanelGetIsRedesigned(this.engineHandle);
  }

  /** Whether the panel plays its own win-box animation, so that nobody has to lay one over it. */
  IsV2(): boolean {
    // Fixed here without asking the engine, so it holds for wrappers too.
    return true;
  }
}

/**
 * Names the engine's pair, in which the panel's lock comes first and the spin lock second. It may
 * stand below the class because it is used only once a method runs.
 */
const lockState = ([locked, spinLocked]: [boolean, boolean]): LockState => ({ locked, spinLocked });
