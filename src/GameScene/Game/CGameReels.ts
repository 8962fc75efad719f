import { engine } from "#engine";
import { CGameState } from "#GameScene/Game/CGameState";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** The running game's symbols, and what comes to stand on its reels. */
export class CGameReels extends CGameState {
  NumRolls(): number {
    return engine.JsGameNumRolls(this.handle);
  }

  NumElementsInRoll(rollIndex: number): number {
    return engine.JsGameNumElementsInRoll(this.handle, rollIndex);
  }

  InitRolls() {
    engine.JsGameInitRolls(this.handle);
  }

  ResizeRollsManager() {
    engine.JsGameResizeRollsManager(this.handle);
  }

  /** The layout that the reels take when they are resized. */
  GetResizeRollsValue(): any {
    return JSON.parse(engine.JsGameGetResizeRollsValue(this.handle));
  }

  SetResizeRollsValue(val: unknown) {
    engine.JsGameSetResizeRollsValue(this.handle, JSON.stringify(val));
  }

  StopAllRolls() {
    engine.JsGameStopAllRolls(this.handle);
  }

  // Symbols

  static GetSizeElement(indexRoll = -1): number {
    return engine.JsGameGetSizeElement(indexRoll);
  }

  SetDefaultSizeElement(size: number) {
    engine.JsGameSetDefaultSizeElement(this.handle, size);
  }

  GetTypeElement(idd: number): string {
    return engine.JsGameGetTypeElement(this.handle, idd);
  }

  /** The template of a kind of symbol: the object that the game has made for it. */
  GetElement(index: number): CGameElement | null {
    return engine.JsGameGetElement(this.handle, index) as CGameElement | null;
  }

  GetElementCopyWithoutSequence(index = 0, id = -1, needActive = false): CGameElement | null {
    return engine.JsGameGetElementCopyWithoutSequence(this.handle, index, id, needActive) as CGameElement | null;
  }

  GetRandomElementId(indexRol: number): number {
    return engine.JsGameGetRandomElementId(this.handle, indexRol);
  }

  AddAlternativeElements(dataPath: string) {
    engine.JsGame_AddAlternativeElements(this.handle, dataPath);
  }

  RemoveAlternativeElements() {
    engine.JsGame_RemoveAlternativeElements(this.handle);
  }

  // Results

  /** Reads the result of one reel. */
  ParseReel(reel: unknown, index: number) {
    this.ResetWheels();
    engine.JsGameParseReel(this.handle, JSON.stringify(reel), index);
  }

  /** Puts the symbols of the parsed result on the reels, which stop a little later. */
  PrepareElements() {
    engine.JsGame_PrepareElements(this.handle);
  }

  StartElementsTransformation() {
    engine.JsGameStartElementsTransformation(this.handle);
  }

  /** The places of the symbols in the reel's sequence; null when they don't stand there next to each other. */
  SetCombinationRoll(elements: number[], indexRol: number): number[] | null {
    const indexes = engine.JsGameSetCombinationRoll(this.handle, elements, indexRol);
    return indexes.length ? indexes : null;
  }

  SetStopCombinationMultplier(value: number) {
    engine.JsGameSetStopCombinationMultplier(this.handle, value);
  }

  // Sequences: the symbols that run by on a reel

  InitSymbolsSequences(obj: unknown) {
    engine.JsGameInitSymbolsSequences(this.handle, JSON.stringify(obj));
  }

  GetSymbolSequencesSize(): number {
    return engine.JsGameGetSymbolSequencesSize(this.handle);
  }

  SetCurrentSequence(index: number) {
    engine.JsGameSetCurrentSequence(this.handle, index);
  }

  AddSequence(seq: number[][]) {
    engine.JsGameAddSequence(this.handle, seq);
  }

  SaveSequences() {
    engine.JsGame_SaveSequences(this.handle);
  }

  RestoreSequencesFromSaved() {
    engine.JsGame_RestoreSequencesFromSaved(this.handle);
  }

  SaveBaseSequences() {
    engine.JsGame_SaveBaseSequences(this.handle);
  }

  RestoreBaseSequencesFromSaved() {
    engine.JsGame_RestoreBaseSequencesFromSaved(this.handle);
  }

  SetRollElements() {
    engine.JsGameSetRollElements(this.handle);
  }

  RollElementsDecrement(index: number) {
    engine.JsGameRollElementsDecrement(this.handle, index);
  }

  RollElementsIncrement(index: number) {
    engine.JsGameRollElementsIncrement(this.handle, index);
  }

  RollElements_Size(): number {
    return engine.JsGameRollElements_Size(this.handle);
  }

  RollElements_ElementSize(index: number): number {
    return engine.JsGameRollElements_ElementSize(this.handle, index);
  }

  RollElements_ElementGetIndexElement(pos: number, index: number): number {
    return engine.JsGameRollElements_ElementGetIndexElement(this.handle, pos, index);
  }

  RollElements_PushBack(index: number) {
    engine.JsGameRollElements_PushBack(this.handle, index);
  }

  // Effects

  SetSlotFire(isEnabled: boolean) {
    engine.JsGameSetSlotFire(this.handle, isEnabled);
  }

  IsSlotFireOn(reel: number): boolean {
    return engine.JsGameIsSlotFireOn(this.handle, reel);
  }

  IsPlayScatter(index: number, limit: number, secondId = 0): boolean {
    return engine.JsGameIsPlayScatter(this.handle, index, limit, secondId);
  }

  ShowActiveLines() {
    engine.JsGameShowActiveLines(this.handle);
  }

  ShowActiveLinesAnim(_flags = -1, fixed_time = 0): number {
    return engine.JsGameShowActiveLinesAnim(this.handle, _flags, fixed_time);
  }

  DontShow5OfAKind() {
    engine.JsGameDontShow5OfAKind(this.handle);
  }
}
