import type { Handle } from "./values";

/** The record of the last spin. Its fields are read and written directly. */
export interface SpinRecord extends Handle {
  bonusType: string;
  bonusSubType: string;
  /** The id of the bonus that the spin has won; -1 for none, and once free spins begin or another bonus has ended. */
  bonusId: number;
  /** The id of the bonus that is played now; -1 for none. */
  currentBonusId: number;
  /** The server's token of the bonus. */
  bonusCode: string;
  lastWin: number;
  readonly JackpotWin: number;
  readonly isJackpotWin: boolean;
  readonly isLevelUp: boolean;
  showSpecialWinPopup: boolean;
}

/** The record of the free spins or the bonus that are played. Amounts are in coins. */
export interface FreeSpinRecord extends Handle {
  totalWin: number;
  gameWin: number;
  bonusWin: number;
  /** The multiplier of the wins. */
  mp: number;
  /** Free spins awarded. */
  all: number;
  /** Free spins still to play. */
  last: number;
  /** Free spins that the last spin has added. */
  extra: number;
  step: number;
  param: number;
}

/** One win line. It is reached through operations only. */
export type WinLineRecord = Handle;

/** The spin controller of the running game, the record of its last spin and the win lines in it. */
export interface SpinOperations {
  /** Whether the player may stop the reels at once. */
  eExtremeStopState: Record<"eESS_disable", number>;
  eSpecWinType: Record<"eSWT_none" | "eSWT_bigWin", number>;

  JsSpinGetSpinData(spin: Handle): SpinRecord;
  JsSpinGetFreeSpinData(spin: Handle): FreeSpinRecord;

  JsSpinAutoSpinStart(spin: Handle, count: number): void;
  JsSpinContinueAutoSpinStart(spin: Handle): void;
  JsSpinStopAutoSpin(spin: Handle): void;
  JsSpinGetIsAutoSpin(spin: Handle): boolean;
  /** Auto-spins still to run. */
  JsSpinGetAutoSpinCount(spin: Handle): number;
  JsSpinGetSpinCompleted(spin: Handle): boolean;
  JsSpinFreeSpinStart(spin: Handle, start: boolean): void;
  JsSpinFreeSpinEndPopUp(spin: Handle): void;
  JsSpinFreeSpinEnd(spin: Handle): void;
  JsSpinSetExtremeStopState(spin: Handle, state: number): void;
  JsSpinGetExtremeStopState(spin: Handle): number;

  JsSpinShowActiveLines(spin: Handle, wait: number): void;
  /** Takes the win lines off the screen after `delay` seconds. */
  JsSpinClearWinLines(spin: Handle, delay: number): void;
  /** `element` is a symbol, the number of a reel if there is a `position` on it, or else the id of a kind of symbol. */
  JsSpinIsElementOnWinLine(spin: Handle, element: Handle | number, position?: number): boolean;
  JsSpinGetSpecialWinType(spin: Handle): number;

  JsSpinSetSoundSpinBackground(spin: Handle, sound: Handle): void;
  JsSpinGetSoundSpinBackground(spin: Handle): Handle;
  /** Returns the win sound with this id, or without an id, that of the last win. */
  JsSpinGetWinSound(spin: Handle, id?: number): Handle | null;
  JsSpinGetSlotfireSound(spin: Handle): Handle | null;
  JsSpinGetWinBonusSound(spin: Handle): Handle | null;
  JsSpinGetRevealSound(spin: Handle): Handle | null;
  JsSpinSetRevealSound(spin: Handle, sound: Handle): void;
  JsSpinSoundManagerStopMusic(spin: Handle): void;
  JsSpinSoundManagerStartMusic(spin: Handle): void;
  JsSpinGetBGSoundManager(spin: Handle): Handle | null;
  JsSpinChangeManager(spin: Handle, manager: Handle): void;
  /** JSON text. */
  JsSpinGetSoundConfigFile(spin: Handle): string;

  /** Symbol ids by reel and cell. */
  JsSpinDataGetWheels(data: Handle): number[][];
  /** `value` is the whole grid, or the symbol for the cell `j` of the reel `i`. */
  JsSpinDataSetWheels(data: Handle, value: number[][] | number, i?: number, j?: number): void;
  /** Takes the grid if it fits the reels, and returns whether it does. */
  JsSpinDataSetWheelsAndCheck(data: Handle, wheels: number[][]): boolean;
  JsSpinDataGetWin(data: Handle): number;
  JsSpinDataSetWin(data: Handle, value: number): void;
  JsSpinDataSetSpecialWinType(data: Handle, value: number): void;
  JsSpinDataGetWinlinesSize(data: Handle): number;
  JsSpinDataGetWinLine(data: Handle, index: number): WinLineRecord | null;
  JsSpinDataAddWinLine(data: Handle, line: Handle): void;
  JsSpinDataClearWinLines(data: Handle): void;
  JsSpinDataGetWinlineElementID(data: Handle, line: number, element: number): number;
  JsSpinDataGetWinlineLineID(data: Handle, line: number): number;
  JsSpinDataGetWinlineSymbol(data: Handle, line: number): number;
  JsSpinDataGetWinlinePos(data: Handle, line: number, i: number, j: number): number;

  /** Makes a win line for `size` reels. */
  JsWinLine(size: number): WinLineRecord;
  JsWinLineGetWin(line: Handle): number;
  JsWinLineSetWin(line: Handle, value: number): void;
  JsWinLineGetLineId(line: Handle): number;
  JsWinLineSetLineId(line: Handle, value: number): void;
  JsWinLineGetNumElem(line: Handle): number;
  JsWinLineSetNumElem(line: Handle, value: number): void;
  JsWinLineGetMultiplier(line: Handle): number;
  JsWinLineSetMultiplier(line: Handle, value: number): void;
  JsWinLineGetSymbol(line: Handle): number;
  JsWinLineSetSymbol(line: Handle, value: number): void;
  JsWinLineGetElId(line: Handle, index: number): number;
  JsWinLineSetElId(line: Handle, index: number, value: number): void;
  JsWinLineGetPos(line: Handle, i: number, j: number): number;
  JsWinLineSetPos(line: Handle, i: number, j: number, value: number): void;
}
