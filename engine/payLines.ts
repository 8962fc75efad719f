import type { Handle } from "./values";

/** Pay lines: their selection, their display over the reels, and the ultra bet. */
export interface PayLineOperations {
  JsLineButtonsSetLineSelect(buttons: Handle, lines: number, permanentLabels: boolean): void;
  JsLineButtonsGetLineSelect(buttons: Handle): number;

  JsLinesManager(): Handle;
  JsLinesManagerClearAllLines(manager: Handle): void;
  JsLinesManagerSwitchingLines(manager: Handle): void;
  JsLinesManagerSetIsSwitchingLine(manager: Handle, value: boolean): void;
  JsLinesManagerSetCurActiveLine(manager: Handle, value: number): void;
  JsLinesManagerGetCurActiveLine(manager: Handle): number;
  JsLinesManagerActivateLine(manager: Handle, idLine: number): void;
  JsLinesManagerActivateAllElements(manager: Handle): void;
  JsLinesManagerClearAllHeights(manager: Handle): void;
  JsLinesManagerShowReelSpin(manager: Handle): void;

  JsUltraBetAdditionalChangeBet(ultraBet: Handle): void;
  JsUltraBetAdditionalGetUltrabetLabel(ultraBet: Handle): Handle;
  JsUltraBetIsBetUltra(ultraBet: Handle): boolean;
}
