/*
 * Passes the game's calls about reels, symbols, sequences and effects on to the engine, which does
 * the work and holds the results. Instance methods identify the game by its `engineHandle`, and no
 * answer is kept in a field here, so each read asks the engine again. Structured values mostly
 * cross as JSON text, while number arrays and symbol objects cross directly. Parsing a reel is the
 * one step that also touches state on the script side: it first drops the symbols kept with the
 * spin data.
 */
import { engine } from "#engine";
import { CGameState } from "#GameScene/Game/CGameState";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** The running game's symbols, and what comes to stand on its reels. */
export class CGameReels extends CGameState {
  NumRolls(): number {
    return engine.JsGameNumRolls(this.engineHandle);
  }

  /**
   * `rollIndex` goes to the engine unchecked, so the caller must keep it in range.
   */
  NumElementsInRoll(rollIndex: number): number {
    return engine.JsGameNumElementsInRoll(this.engineHandle, rollIndex);
  }

  InitRolls() {
    engine.JsGameInitRolls(this.engineHandle);
  }

  ResizeRollsManager() {
    engine.JsGameResizeRollsManager(this.engineHandle);
  }

  /** The layout that the reels take when they are resized. */
  GetResizeRollsValue(): any {
    // Parsed anew on each call: changing the returned object has no effect on the engine until it
    // is handed to `SetResizeRollsValue`.
    return JSON.parse(engine.JsGameGetResizeRollsValue(this.engineHandle));
  }

  SetResizeRollsValue(val: unknown) {
    // The engine gets a text snapshot, so later changes to `val` don't reach it, and fields that
    // are undefined or functions are left out.
    engine.JsGameSetResizeRollsValue(this.engineHandle, JSON.stringify(val));
  }

  StopAllRolls() {
    engine.JsGameStopAllRolls(this.engineHandle);
  }

  // Symbols

  static GetSizeElement(indexRoll = -1): number {
    // Static, so no game handle is sent; without an argument the engine receives -1 as the reel.
    return engine.JsGameGetSizeElement(indexRoll);
  }

  SetDefaultSizeElement(size: number) {
    engine.JsGameSetDefaultSizeElement(this.engineHandle, size);
  }

  GetTypeElement(idd: number): string {
    return engine.JsGameGetTypeElement(this.engineHandle, idd);
  }

  /** The template of a kind of symbol: the object that the game has made for it. */
  GetElement(index: number): CGameElement | null {
    // The cast only informs the type checker. No wrapper is built and nothing is verified, so
    // callers must handle null.
    return engine.JsGameGetElement(this.engineHandle, index) as CGameElement | null;
  }

  GetElementCopyWithoutSequence(index = 0, id = -1, needActive = false): CGameElement | null {
    return engine.JsGameGetElementCopyWithoutSequence(this.engineHandle, index, id, needActive) as CGameElement | null;
  }

  GetRandomElementId(indexRol: number): number {
    return engine.JsGameGetRandomElementId(this.engineHandle, indexRol);
  }

  AddAlternativeElements(dataPath: string) {
    engine.JsGame_AddAlternativeElements(this.engineHandle, dataPath);
  }

  RemoveAlternativeElements() {
    engine.JsGame_RemoveAlternativeElements(this.engineHandle);
  }

  // Results

  /** Reads the result of one reel. */
  ParseReel(reel: unknown, index: number) {
    // Must come with every parsed reel: without it, reads through the spin data could still answer
    // with the symbols kept from before.
    this.ResetWheels();
    engine.JsGameParseReel(this.engineHandle, JSON.stringify(reel), index);
  }

  /** Puts the symbols of the parsed result on the reels, which stop a little later. */
  PrepareElements() {
    engine.JsGame_PrepareElements(this.engineHandle);
  }

  StartElementsTransformation() {
    engine.JsGameStartElementsTransformation(this.engineHandle);
  }

  /** The places of the symbols in the reel's sequence; null when they don't stand there next to each other. */
  SetCombinationRoll(elements: number[], indexRol: number): number[] | null {
    const indexes = engine.JsGameSetCombinationRoll(this.engineHandle, elements, indexRol);
    // An empty array is truthy in JavaScript, so it is turned into null to let callers test the
    // result simply: [4, 5, 6] comes back unchanged, [] becomes null.
    return indexes.length ? indexes : null;
  }

  SetStopCombinationMultplier(value: number) {
    engine.JsGameSetStopCombinationMultplier(this.engineHandle, value);
  }

  // Sequences: the symbols that run by on a reel

  InitSymbolsSequences(obj: unknown) {
    engine.JsGameInitSymbolsSequences(this.engineHandle, JSON.stringify(obj));
  }

  GetSymbolSequencesSize(): number {
    return engine.JsGameGetSymbolSequencesSize(this.engineHandle);
  }

  SetCurrentSequence(index: number) {
    engine.JsGameSetCurrentSequence(this.engineHandle, index);
  }

  AddSequence(seq: number[][]) {
    // Handed over as a nested array, unlike the argument of `InitSymbolsSequences`: [[1, 2], [3]]
    // stays an array and must not be stringified first.
    engine.JsGameAddSequence(this.engineHandle, seq);
  }

  SaveSequences() {
    engine.JsGame_SaveSequences(this.engineHandle);
  }

  RestoreSequencesFromSaved() {
    engine.JsGame_RestoreSequencesFromSaved(this.engineHandle);
  }

  SaveBaseSequences() {
    engine.JsGame_SaveBaseSequences(this.engineHandle);
  }

  RestoreBaseSequencesFromSaved() {
    engine.JsGame_RestoreBaseSequencesFromSaved(this.engineHandle);
  }

  SetRollElements() {
    engine.JsGameSetRollElements(this.engineHandle);
  }

  RollElementsDecrement(index: number) {
    engine.JsGameRollElementsDecrement(this.engineHandle, index);
  }

  RollElementsIncrement(index: number) {
    engine.JsGameRollElementsIncrement(this.engineHandle, index);
  }

  RollElements_Size(): number {
    return engine.JsGameRollElements_Size(this.engineHandle);
  }

  RollElements_ElementSize(index: number): number {
    return engine.JsGameRollElements_ElementSize(this.engineHandle, index);
  }

  /**
   * `pos` comes before `index`; both are numbers, so the compiler won't notice if they are
   * swapped.
   */
  RollElements_ElementGetIndexElement(pos: number, index: number): number {
    return engine.JsGameRollElements_ElementGetIndexElement(this.engineHandle, pos, index);
  }

  RollElements_PushBack(index: number) {
    engine.JsGameRollElements_PushBack(this.engineHandle, index);
  }

  // Effects

  SetSlotFire(isEnabled: boolean) {
    engine.JsGameSetSlotFire(this.engineHandle, isEnabled);
  }

  IsSlotFireOn(reel: number): boolean {
    return engine.JsGameIsSlotFireOn(this.engineHandle, reel);
  }

  IsPlayScatter(index: number, limit: number, secondId = 0): boolean {
    return engine.JsGameIsPlayScatter(this.engineHandle, index, limit, secondId);
  }

  ShowActiveLines() {
    engine.JsGameShowActiveLines(this.engineHandle);
  }

  ShowActiveLinesAnim(_flags = -1, fixed_time = 0): number {
    return engine.JsGameShowActiveLinesAnim(this.engineHandle, _flags, fixed_time);
  }

  DontShow5OfAKind() {
    engine.JsGameDontShow5OfAKind(this.engineHandle);
  }
}
