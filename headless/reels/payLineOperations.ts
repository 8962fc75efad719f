/*
 * Connects the client's calls on bet lines and the ultra bet with the engine objects that do the
 * work. State lives in the object passed as first argument, so a value set through one operation
 * is read back through another on the same object. The world is needed just to make a lines
 * manager.
 */
import type { PayLineOperations } from "#engine/payLines";
import type { LineButtons, UltraBet } from "../controlPanel/betControls";
import type { World } from "../World";
import { EngineLinesManager } from "./EngineLinesManager";

export function payLineOperations(world: World): PayLineOperations {
  return {
    JsLineButtonsSetLineSelect: (buttons: LineButtons, lines) => buttons.select(lines),
    JsLineButtonsGetLineSelect: (buttons: LineButtons) => buttons.selected,

    // Makes a new manager on each call, so the caller must keep the result and hand it to the
    // operations below.
    JsLinesManager: () => new EngineLinesManager(world),
    JsLinesManagerClearAllLines: (manager: EngineLinesManager) => manager.clear(),
    JsLinesManagerSwitchingLines: (manager: EngineLinesManager) => manager.switchLines(),
    JsLinesManagerSetIsSwitchingLine: (manager: EngineLinesManager, value) => {
      manager.isSwitching = value;
    },
    JsLinesManagerSetCurActiveLine: (manager: EngineLinesManager, value) => {
      manager.current = value;
    },
    JsLinesManagerGetCurActiveLine: (manager: EngineLinesManager) => manager.current,
    JsLinesManagerActivateLine: (manager: EngineLinesManager, idLine) => manager.activate(idLine),
    JsLinesManagerActivateAllElements: (manager: EngineLinesManager) => manager.activateAll(),
    JsLinesManagerClearAllHeights: (manager: EngineLinesManager) => manager.calm(),
    // Clears the lines of the last win as the reels begin to spin.
    JsLinesManagerShowReelSpin: (manager: EngineLinesManager) => manager.clear(),

    // Takes no wanted state; a caller that needs a certain one has to ask JsUltraBetIsBetUltra
    // first.
    JsUltraBetAdditionalChangeBet: (ultraBet: UltraBet) => ultraBet.toggle(),
    JsUltraBetAdditionalGetUltrabetLabel: (ultraBet: UltraBet) => ultraBet.label,
    JsUltraBetIsBetUltra: (ultraBet: UltraBet) => ultraBet.isOn,
  };
}
