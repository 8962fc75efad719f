/*
 * Turns the JsControlPanel calls of the engine's interface into work on an EngineControlPanel.
 * Most calls get the panel as their first argument and forward to one of its methods, so the table
 * itself keeps no state of a panel. Stepping or setting a bet goes straight to the world's Bets
 * instead, and calls about a single part go through the panel's widgets, which skip a part that is
 * absent. Where a call changes a field of the panel, it then runs the method that brings the
 * display up to date.
 */
import type { ControlPanelOperations } from "#engine/controlPanel";
import type { EngineObject } from "../scene/EngineObject";
import { Bets } from "../slot/Bets";
import type { World } from "../World";
import { EngineLabel } from "../widgets/EngineLabel";
import type { LineButtons } from "./betControls";
import { EngineControlPanel, LockSource } from "./EngineControlPanel";

export function controlPanelOperations(world: World): ControlPanelOperations {
  // Looked up once and shared by all bet calls below, which is why some of them ignore the panel
  // they are given.
  const bets = world.get(Bets);

  return {
    LS_game: LockSource.game,
    LBL_toStart: 0,
    LBL_count: 1,

    JsControlPanel: (lineButtons: LineButtons | null, resPath, resPathFS) =>
      new EngineControlPanel(world).build(lineButtons, resPath, resPathFS),

    JsControlPanelOnSpinPressed: (panel: EngineControlPanel) => panel.spin(),
    // The auto-spin calls need a game on the panel. Without one, the optional chain ends early and
    // nothing starts or stops.
    JsControlPanelOnAutospinStart: (panel: EngineControlPanel) => panel.game?.spin.startAutoSpin(panel.autoSpins),
    JsControlPanelOnAutospinStop: (panel: EngineControlPanel) => panel.game?.spin.stopAutoSpin(),
    JsControlPanelOnContinueAutoSpin: (panel: EngineControlPanel, count) => panel.game?.spin.startAutoSpin(count),
    JsControlPanelOnAutoSpinActivateTurbo: (panel: EngineControlPanel) => panel.setTurbo(true),
    // The value says locked while the widget wants enabled, hence the negation: true disables the
    // button. A missing part, or one that can't be pressed, is left alone.
    JsControlPanelLockAutospin: (panel: EngineControlPanel, value) => panel.widgets.enable("auto", !value),
    JsControlPanelAddOnAutospinStartHandler: (panel: EngineControlPanel, listener: EngineObject, callback) =>
      panel.onAutoSpinStart.add(listener, callback),
    JsControlPanelAddOnAutospinStopHandler: (panel: EngineControlPanel, listener: EngineObject, callback) =>
      panel.onAutoSpinStop.add(listener, callback),
    JsControlPanelSetAutoSpinStopHandler: (panel: EngineControlPanel, listener: EngineObject, callback) =>
      panel.onAutoSpinStop.set(listener, callback),
    // Flips the current state, unlike the auto-spin call above, which passes true and so leaves
    // turbo on when repeated.
    JsControlPanelOnTurboSpin: (panel: EngineControlPanel) => panel.setTurbo(!panel.isTurbo),
    JsControlPanelGetIsTurbo: (panel: EngineControlPanel) => panel.isTurbo,
    JsControlPanelOnExtremeStopButtonPressed: (panel: EngineControlPanel) => panel.stopReels(),
    // Sets the button of both forms, so the choice still holds after a switch between base game
    // and free spins. The form whose art lacks the button is skipped.
    JsControlPanelShowExtremeStopButton: ({ widgets }: EngineControlPanel, show) => {
      widgets.show("extremeStop", show);
      widgets.show("extremeStopFS", show);
    },

    JsControlPanelOnBetNextPressed: () => bets.move(1),
    JsControlPanelOnBetPrevPressed: () => bets.move(-1),
    JsControlPanelOnMaxBetPressed: (panel: EngineControlPanel) => panel.setMaxBet(),
    JsControlPanelIsNeedUltraBet: (panel: EngineControlPanel) => panel.needsUltraBet,
    // The win is reset only on request; otherwise the amount on display stays as it is while the
    // bets are refreshed.
    JsControlPanelUpdateBetLabels: (panel: EngineControlPanel, _isSelectBetWindow, setNullWin) => {
      panel.showBets();
      if (setNullWin) panel.showWin(0);
    },
    JsControlPanelCheckLockBetButtons: (panel: EngineControlPanel) => panel.checkBetButtons(),
    JsControlPanelLockBetChanger: (panel: EngineControlPanel, state) => {
      // Stored before the check, so that the buttons are judged by the new state.
      panel.isBetLocked = state;
      panel.checkBetButtons();
    },
    // Multiplies a bet per line by allLines, not by the lines selected: a bet of 5 with 20 for
    // allLines gives 100.
    JsControlPanelGetBetValue: (_panel, bet) => bet * bets.allLines,
    JsControlPanelSetCustomBet: (_panel, value) => bets.set(value),
    JsControlPanelSetBetMultiply: (panel: EngineControlPanel, multiply) => {
      panel.betMultiplier = multiply;
      panel.showBets();
    },
    JsControlPanelShowChangeBetHint: ({ widgets }: EngineControlPanel) => widgets.show("changeBetHint", true),
    JsControlPanelHideMaxBetHint: ({ widgets }: EngineControlPanel) => widgets.show("maxBetHint", false),
    JsControlPanelUpdateBetSelectedBoxAfterLevelUp: (panel: EngineControlPanel) => panel.showBets(),
    // Gives 0 while the panel has no game.
    JsControlPanelGetMaxLine: (panel: EngineControlPanel) => panel.game?.machine.lines.length ?? 0,

    // Locks are kept by source, so an unlock has to name the same source as its lock. The spin
    // flag matters only when locking.
    JsControlPanelLockControlPanel: (panel: EngineControlPanel, lock, lockSpin, lockSource) =>
      lock ? panel.lock(lockSource, lockSpin) : panel.unlock(lockSource),
    JsControlPanelAddLock: (panel: EngineControlPanel, lockSource, spinLocked) => {
      panel.lock(lockSource, spinLocked);
      // Read after the lock is added, so the answer already takes it into account. The removal
      // below follows the same order.
      return panel.lockAnswer;
    },
    JsControlPanelRemoveLock: (panel: EngineControlPanel, lockSource) => {
      panel.unlock(lockSource);
      return panel.lockAnswer;
    },
    JsControlPanelIsPanelLocked: (panel: EngineControlPanel) => panel.isLocked,
    JsControlPanelEnablePanelLocking: (panel: EngineControlPanel, enabled) => panel.enableLocks(enabled),

    JsControlPanelSetWin: (panel: EngineControlPanel, win, time, addAnim) => panel.showWin(win, time, addAnim),
    JsControlPanelSetTotalWin: (panel: EngineControlPanel, win, time, addAnim) =>
      panel.showTotalWin(win, time, addAnim),
    JsControlPanelSetNullWin: (panel: EngineControlPanel) => panel.showWin(0),
    JsControlPanelFinishChangeWinNum: (panel: EngineControlPanel) => panel.finishWin(),
    JsControlPanelGetWinDuration: (panel: EngineControlPanel) => panel.winTime,
    JsControlPanelSetSpriteTotalWinActive: ({ widgets }: EngineControlPanel, value) =>
      widgets.show("totalWinSprite", value),
    JsControlPanelShowCustomTextInsteadOf_WIN: ({ widgets }: EngineControlPanel, text) =>
      widgets.setText("winText", text),
    JsControlPanelPlayWinboxAnimation: (panel: EngineControlPanel) => panel.playWinBox(),
    JsControlPanelShowInfoWinBox: ({ widgets }: EngineControlPanel, isShow) => widgets.show("infoWinBox", isShow),
    JsControlPanelInfoWinBoxLabel_setDefText: ({ widgets }: EngineControlPanel, text) =>
      widgets.setText("infoWinBox", text),
    JsControlPanelInfoWinBoxLabel_SetScaleToWidth: ({ widgets }: EngineControlPanel, width) => {
      const label = widgets.get("infoWinBox");
      // A width of 0 leaves the label as it is. The infinite second limit means that only the
      // width can make the text shrink.
      if (width && label instanceof EngineLabel) label.shrinkTo([width, Number.POSITIVE_INFINITY]);
    },

    JsControlPanelSetIsFreeSpin: (panel: EngineControlPanel, isFreeSpin) => panel.showForm(isFreeSpin),
    JsControlPanelGetIsFreeSpin: (panel: EngineControlPanel) => panel.isFreeSpin,
    // Passes just the first count; the call below gives the second one as well.
    JsControlPanelSetFreeSpinLast: (panel: EngineControlPanel, last) => panel.countFreeSpins(last),
    JsControlPanelSetFreeSpin: (panel: EngineControlPanel, last, all) => panel.countFreeSpins(last, all),

    JsControlPanelOnPayTablePressed: (panel: EngineControlPanel) => panel.openPayTable(),
    JsControlPanelIsPointInside: (panel: EngineControlPanel, x, y) => panel.shownLayout.hasPoint([x, y]),
    JsControlPanelGetIsRedesigned: () => true,

    // The panel has no look of its own for auto-spins, no average bet and no ticker.
    JsControlPanelSetAutospinMode: () => {},
    JsControlPanelSetAverageBetText: () => {},
    JsControlPanelSetTicker: () => {},
  };
}
