import type { Handle } from "./values";

/** The symbols of the running game, and the results on its reels. Symbols are named by the ids of their kinds. */
export interface GameReelOperations {
  JsGameNumRolls(game: Handle): number;
  JsGameNumElementsInRoll(game: Handle, rollIndex: number): number;
  JsGameInitRolls(game: Handle): void;
  JsGameResizeRollsManager(game: Handle): void;
  /** The layout that the reels take when they are resized, as JSON text. */
  JsGameGetResizeRollsValue(game: Handle): string;
  JsGameSetResizeRollsValue(game: Handle, val: string): void;
  JsGameStopAllRolls(game: Handle): void;

  // Symbols

  JsGameGetTypeElement(game: Handle, idd: number): string;
  /** Returns the client's object for the template of a kind of symbol. */
  JsGameGetElement(game: Handle, index: number): object | null;
  JsGameGetElementCopyWithoutSequence(game: Handle, index: number, id: number, needActive: boolean): object | null;
  JsGameGetRandomElementId(game: Handle, indexRol: number): number;
  JsGameGetSizeElement(indexRoll: number): number;
  JsGameSetDefaultSizeElement(game: Handle, size: number): void;
  JsGame_AddAlternativeElements(game: Handle, dataPath: string): void;
  JsGame_RemoveAlternativeElements(game: Handle): void;

  // Results

  /** Read a result's reels from JSON text into the record of the spin; `JsGameInitReels` also shows them. */
  JsGameInitReels(game: Handle, reels: string): void;
  JsGameParseReels(game: Handle, reels: string): void;
  JsGameParseReel(game: Handle, reel: string, index: number): void;
  /** Puts the symbols of the parsed result on the reels, which stop a little later. */
  JsGame_PrepareElements(game: Handle): void;
  JsGameFinishPrepareElements(game: Handle): void;
  JsGameStartElementsTransformation(game: Handle): void;
  JsGameFindStopCombination(game: Handle, elements: number[], indexRol: number, endElement: Handle | null): number[];
  /** Returns where in the reel's sequence the symbols stand next to each other; an empty list if they never do. */
  JsGameSetCombinationRoll(game: Handle, elements: number[], indexRol: number): number[];
  JsGameSetStopCombinationMultplier(game: Handle, value: number): void;

  // Sequences: the ids that run by on a reel

  JsGameInitSymbolsSequences(game: Handle, obj: string): void;
  JsGameGetSymbolSequencesSize(game: Handle): number;
  JsGameSetCurrentSequence(game: Handle, index: number): void;
  JsGameAddSequence(game: Handle, seq: number[][]): void;
  JsGame_SaveSequences(game: Handle): void;
  JsGame_RestoreSequencesFromSaved(game: Handle): void;
  JsGame_SaveBaseSequences(game: Handle): void;
  JsGame_RestoreBaseSequencesFromSaved(game: Handle): void;
  JsGameSetRollElements(game: Handle): void;
  JsGameRollElementsDecrement(game: Handle, index: number): void;
  JsGameRollElementsIncrement(game: Handle, index: number): void;
  JsGameRollElements_Size(game: Handle): number;
  JsGameRollElements_ElementSize(game: Handle, index: number): number;
  JsGameRollElements_ElementGetIndexElement(game: Handle, pos: number, index: number): number;
  JsGameRollElements_PushBack(game: Handle, index: number): void;

  // Effects

  JsGameSetSlotFire(game: Handle, isEnabled: boolean): void;
  JsGameIsSlotFireOn(game: Handle, reel: number): boolean;
  JsGameIsPlayScatter(game: Handle, index: number, limit: number, secondId: number): boolean;
  JsGameShowActiveLines(game: Handle): void;
  /** Returns how long the lines are shown, in seconds. */
  JsGameShowActiveLinesAnim(game: Handle, flags: number, fixedTime: number): number;
  JsGameDontShow5OfAKind(game: Handle): void;
}
