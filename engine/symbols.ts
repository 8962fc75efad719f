import type { Handle } from "./values";

/** The symbols on the reels. Each shows one of its looks at a time, see the parse layers. */
export interface SymbolOperations {
  /** Make the template of a kind of symbol from its XML element in the game's data. */
  JsGameElement(xmlElement: unknown): Handle;
  JsBlankElement(xmlElement: unknown): Handle;
  JsConsistingElement(xmlElement: unknown): Handle;
  JsGameElementGetCopy(symbol: Handle): Handle;
  JsConsistingElementGetCopy(symbol: Handle): Handle;

  JsGameElementGetID(symbol: Handle): number;
  JsGameElementGetType(symbol: Handle): string;
  JsGameElementSetType(symbol: Handle, type: string): void;
  JsGameElementGetIsWild(symbol: Handle): boolean;
  JsGameElementGetIsScatters(symbol: Handle): boolean;
  JsConsistingElementGetIdSegments(symbol: Handle): number[];
  JsGameElementSetRoll(symbol: Handle, indexRoll: number): void;
  JsGameGetNumberOfRoll(symbol: Handle): number;
  JsGameGetPosInRoll(symbol: Handle): number;

  // The engine's own part of the steps that a symbol goes through

  JsGameResetVisibility(symbol: Handle): void;
  JsConsistingElementResetVisibility(symbol: Handle): void;
  JsGameElementGetState(symbol: Handle): number;
  JsGameElementSetNormalState(symbol: Handle): void;
  JsGameElementStopingStart(symbol: Handle): void;
  JsConsistingElementStopingStart(symbol: Handle): void;
  JsGameElementEndStoppingAnim(symbol: Handle): void;
  JsGameSetStoppedState(symbol: Handle): void;
  JsGameElementSetActiveState(symbol: Handle): void;
  JsConsistingElementSetActiveState(symbol: Handle): void;
  JsGameElementStartActiveState(symbol: Handle): void;
  JsGameElementStartAnimation(symbol: Handle): void;
  JsGameElementLoadActive(symbol: Handle): void;
  /** `index` is the id of the sound, `stopSound` its path. */
  JsGameElementAddStopSound(symbol: Handle, index: number, stopSound: string): void;

  // Looks

  JsGameElementGetParseLayerNames(symbol: Handle): string[];
  JsGameElementGetParseLayer(symbol: Handle, name: string): Handle | null;
  /** Null also when the layer shows no composition. */
  JsGameElementGetParseLayerAE(symbol: Handle, name: string): Handle | null;
  /** Returns the layer `name`, or during free spins, the layer `freeSpinName` if there is one. */
  JsGameElementGetCurrentParseLayer(symbol: Handle, name: string, freeSpinName: string): Handle | null;
  JsGameElement_SetParseLayer(symbol: Handle, name: string, layer: Handle): void;
  JsGameElement_GetLayerArt(symbol: Handle): Handle | null;
  JsGameElementAddActiveBack(symbol: Handle, roll: Handle): void;

  JsGameElementGetHighlight(symbol: Handle): Handle | null;
  JsGameElementCreateHighlight(symbol: Handle, arg: unknown): void;
  JsGameElementShowHighlight(symbol: Handle): void;
  JsGameElementHideHighlight(symbol: Handle): void;
  JsGameElementHighlightSetRoll(symbol: Handle, rollID: number): void;

  /** The animation over the symbol while it is part of a win, and the action that runs it. */
  JsGameElement_GetAOM(symbol: Handle): unknown;
  JsGameElement_SetAOM(symbol: Handle, animation: unknown): void;
  JsGameElement_GetActAOM(symbol: Handle): Handle | null;
  JsGameElement_SetActAOM(symbol: Handle, action: Handle | null): void;

  JsGameGetIsPushBackForDrawAfter(symbol: Handle): boolean;
  JsGameSetIsPushBackForDrawAfter(symbol: Handle, value: boolean): void;
  JsGameElementSetIsHideBelowSkin(symbol: Handle, value: boolean): void;
  JsGameElementSetAllowUpdateBelowSkin(symbol: Handle, value: boolean): void;
}
