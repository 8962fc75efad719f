/*
 * Makes reel symbols and passes the client's calls on them to EngineSymbol, which holds their
 * state, looks and animations. The operations for plain and for consisting elements lead to the
 * same class and methods, so a change to a symbol method reaches both. Looks are kept by name in
 * the symbol's layers, and the highlight is a separate child sprite that has to be created before
 * it can be shown.
 */
import type { SymbolOperations } from "#engine/symbols";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { EngineSymbol, type SymbolXml } from "./EngineSymbol";
import type { ParseLayer } from "./ParseLayer";

export function symbolOperations(world: World): SymbolOperations {
  // Shared by the three kinds of element below. The operations return what `describe` returns, so
  // it has to give back the symbol.
  const create = (xml: SymbolXml) => new EngineSymbol(world).describe(xml);

  return {
    JsGameElement: create,
    // Differs from an ordinary symbol just by the `isShared` mark, which is set after the
    // description is read.
    JsBlankElement: (xml: SymbolXml) => Object.assign(create(xml), { isShared: true }),
    JsConsistingElement: create,
    JsGameElementGetCopy: (symbol: EngineSymbol) => symbol.copy(),
    JsConsistingElementGetCopy: (symbol: EngineSymbol) => symbol.copy(),

    JsGameElementGetID: (symbol: EngineSymbol) => symbol.id,
    JsGameElementGetType: (symbol: EngineSymbol) => symbol.type,
    JsGameElementSetType: (symbol: EngineSymbol, type) => {
      symbol.type = type;
    },
    JsGameElementGetIsWild: (symbol: EngineSymbol) => symbol.isWild,
    JsGameElementGetIsScatters: (symbol: EngineSymbol) => symbol.isScatter,
    JsConsistingElementGetIdSegments: (symbol: EngineSymbol) => symbol.segments,
    JsGameElementSetRoll: (symbol: EngineSymbol, indexRoll) => {
      symbol.roll = indexRoll;
    },
    JsGameGetNumberOfRoll: (symbol: EngineSymbol) => symbol.roll,
    JsGameGetPosInRoll: (symbol: EngineSymbol) => symbol.cell,

    JsGameResetVisibility: (symbol: EngineSymbol) => symbol.resetVisibility(),
    JsConsistingElementResetVisibility: (symbol: EngineSymbol) => symbol.resetVisibility(),
    JsGameElementGetState: (symbol: EngineSymbol) => symbol.state,
    JsGameElementSetNormalState: (symbol: EngineSymbol) => symbol.setNormal(),
    JsGameElementStopingStart: (symbol: EngineSymbol) => symbol.startStopping(),
    JsConsistingElementStopingStart: (symbol: EngineSymbol) => symbol.startStopping(),
    JsGameElementEndStoppingAnim: (symbol: EngineSymbol) => symbol.endStopping(),
    JsGameSetStoppedState: (symbol: EngineSymbol) => symbol.setStopped(),
    JsGameElementSetActiveState: (symbol: EngineSymbol) => symbol.setActive(),
    JsConsistingElementSetActiveState: (symbol: EngineSymbol) => symbol.setActive(),
    // Does the same as JsGameElementStartAnimation; setting the active state is a separate call to
    // `setActive`.
    JsGameElementStartActiveState: (symbol: EngineSymbol) => symbol.animate(),
    JsGameElementStartAnimation: (symbol: EngineSymbol) => symbol.animate(),
    JsGameElementLoadActive: (symbol: EngineSymbol) => symbol.loadActive(),
    JsGameElementAddStopSound: (symbol: EngineSymbol, index, stopSound) => symbol.stopSounds.set(index, stopSound),

    // Copies the names into an array, so the client can go through them while layers are added or
    // replaced.
    JsGameElementGetParseLayerNames: (symbol: EngineSymbol) => [...symbol.layers.keys()],
    JsGameElementGetParseLayer: (symbol: EngineSymbol, name) => symbol.layers.get(name) ?? null,
    // Gives null for a missing name and also for a look made of frames, so the client can use the
    // result as a composition without checking its kind. JsGameElementGetParseLayer returns either
    // kind.
    JsGameElementGetParseLayerAE: (symbol: EngineSymbol, name) => {
      const layer = symbol.layers.get(name);
      return layer?.isComposition ? layer : null;
    },
    JsGameElementGetCurrentParseLayer: (symbol: EngineSymbol, name, freeSpinName) => symbol.look(name, freeSpinName),
    JsGameElement_SetParseLayer: (symbol: EngineSymbol, name, layer: ParseLayer) => symbol.setLayer(name, layer),
    JsGameElement_GetLayerArt: (symbol: EngineSymbol) => symbol.art,

    JsGameElementGetHighlight: (symbol: EngineSymbol) => symbol.highlight,
    // Deletes the earlier highlight first, so that repeated calls don't pile up sprites under the
    // symbol. The new one starts inactive and stays so until JsGameElementShowHighlight.
    JsGameElementCreateHighlight: (symbol: EngineSymbol) => {
      symbol.highlight?.delete();
      symbol.highlight = Object.assign(new EngineSprite(world), { isActive: false });
      symbol.addChild(symbol.highlight);
    },
    // Does nothing for a symbol without a highlight; it doesn't create one.
    JsGameElementShowHighlight: ({ highlight }: EngineSymbol) => {
      if (highlight) highlight.isActive = true;
    },
    JsGameElementHideHighlight: ({ highlight }: EngineSymbol) => {
      if (highlight) highlight.isActive = false;
    },

    JsGameElement_GetAOM: (symbol: EngineSymbol) => symbol.winAnimation,
    JsGameElement_SetAOM: (symbol: EngineSymbol, animation) => {
      symbol.winAnimation = animation;
    },
    JsGameElement_GetActAOM: (symbol: EngineSymbol) => symbol.winAction,
    JsGameElement_SetActAOM: (symbol: EngineSymbol, action: EngineSymbol["winAction"]) => {
      symbol.winAction = action;
    },
    JsGameGetIsPushBackForDrawAfter: (symbol: EngineSymbol) => symbol.isPushedBack,
    JsGameSetIsPushBackForDrawAfter: (symbol: EngineSymbol, value) => {
      symbol.isPushedBack = value;
    },
    // What lies behind a symbol, and over which reel its highlight is drawn, makes no difference without a screen.
    JsGameElementAddActiveBack: () => {},
    JsGameElementHighlightSetRoll: () => {},
    JsGameElementSetIsHideBelowSkin: () => {},
    JsGameElementSetAllowUpdateBelowSkin: () => {},
  };
}
