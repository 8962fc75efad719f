import type { CProxy } from "#CorvelFramework/CProxy";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { SpinRecord } from "#engine/spin";
import { SWinLine } from "#GameScene/Game/SWinLine";

/** The symbol ids on the reels, by reel and cell. */
export type Wheels = number[][];

/**
 * The last spin: its symbols, wins and bonus. The symbols are read from the engine once, and kept until `ResetWheels`
 * is called. With `m_spinDataOptimizEnabled` false, they are read each time.
 */
export class SSpinData {
  m_spinDataOptimizEnabled = true;
  m_savedWheels: Wheels | null = null;

  constructor(public proxy: CProxy) {}

  get #record(): SpinRecord {
    return this.proxy.Get() as SpinRecord;
  }

  // The symbols on the reels

  GetWheels(): Wheels {
    if (!this.m_spinDataOptimizEnabled) return engine.JsSpinDataGetWheels(this.#record);
    this.m_savedWheels ??= engine.JsSpinDataGetWheels(this.#record);
    return this.m_savedWheels;
  }

  ResetWheels() {
    this.m_savedWheels = null;
  }

  /** Sets all symbols, and keeps this very list for `GetWheels`; or sets the symbol in the cell `j` of the reel `i`. */
  SetWheels(value: Wheels | number, i = -1, j = -1) {
    if (Array.isArray(value)) {
      engine.JsSpinDataSetWheels(this.#record, value);
      this.m_savedWheels = value;
      return;
    }
    engine.JsSpinDataSetWheels(this.#record, value, i, j);
    const wheel = this.m_savedWheels?.[i];
    if (wheel) wheel[j] = value;
  }

  SetWheelsAndCheck(wheels: Wheels): boolean {
    this.m_savedWheels = wheels;
    return engine.JsSpinDataSetWheelsAndCheck(this.#record, wheels);
  }

  // Wins

  GetWin(): number {
    return engine.JsSpinDataGetWin(this.#record);
  }

  SetWin(value: number) {
    engine.JsSpinDataSetWin(this.#record, value);
  }

  GetWinlinesSize(): number {
    return engine.JsSpinDataGetWinlinesSize(this.#record);
  }

  GetWinLine(index: number): SWinLine | null {
    return wrap(SWinLine, engine.JsSpinDataGetWinLine(this.#record, index));
  }

  AddWinLine(line: SWinLine) {
    engine.JsSpinDataAddWinLine(this.#record, handleOf(line));
  }

  ClearWinLines() {
    engine.JsSpinDataClearWinLines(this.#record);
  }

  GetWinlineElementID(line: number, element: number): number {
    return engine.JsSpinDataGetWinlineElementID(this.#record, line, element);
  }

  GetWinlineLineID(line: number): number {
    return engine.JsSpinDataGetWinlineLineID(this.#record, line);
  }

  GetWinlineSymbol(line: number): number {
    return engine.JsSpinDataGetWinlineSymbol(this.#record, line);
  }

  GetWinlinePos(line: number, i: number, j: number): number {
    return engine.JsSpinDataGetWinlinePos(this.#record, line, i, j);
  }

  // The fields of the engine's record

  get bonusType(): string {
    return this.#record.bonusType;
  }

  set bonusType(value: string) {
    this.#record.bonusType = value;
  }

  get bonusSubType(): string {
    return this.#record.bonusSubType;
  }

  set bonusSubType(value: string) {
    this.#record.bonusSubType = value;
  }

  /** The id of the bonus that the spin has won; -1 for none, and once free spins begin or another bonus has ended. */
  get bonusId(): number {
    return this.#record.bonusId;
  }

  set bonusId(value: number) {
    this.#record.bonusId = value;
  }

  get currentBonusId(): number {
    return this.#record.currentBonusId;
  }

  set currentBonusId(value: number) {
    this.#record.currentBonusId = value;
  }

  get bonusCode(): string {
    return this.#record.bonusCode;
  }

  set bonusCode(value: string) {
    this.#record.bonusCode = value;
  }

  get lastWin(): number {
    return this.#record.lastWin;
  }

  set lastWin(value: number) {
    this.#record.lastWin = value;
  }

  get JackpotWin(): number {
    return this.#record.JackpotWin;
  }

  get isJackpotWin(): boolean {
    return this.#record.isJackpotWin;
  }

  get isLevelUp(): boolean {
    return this.#record.isLevelUp;
  }

  get showSpecialWinPopup(): boolean {
    return this.#record.showSpecialWinPopup;
  }

  set showSpecialWinPopup(value: boolean) {
    this.#record.showSpecialWinPopup = value;
  }

  set specialWinType(value: number) {
    engine.JsSpinDataSetSpecialWinType(this.#record, value);
  }
}
