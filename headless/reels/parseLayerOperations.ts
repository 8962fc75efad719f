/*
 * Answers the client's calls on the looks of reel symbols by passing them on to the ParseLayer
 * given as first argument. The table keeps no state itself: what a setter writes into a layer,
 * such as its draw name or index, the matching getter reads back. The names of LayerName are
 * spread into the same table, beside the functions.
 */
import type { ParseLayerOperations } from "#engine/parseLayer";
import { LayerName, type ParseLayer } from "./ParseLayer";

export function parseLayerOperations(): ParseLayerOperations {
  return {
    ...LayerName,

    // The order of drawing and render targets make no difference without a screen.
    JsParseLayerManageDrawAfterAsNormal: () => {},
    JsParseLayerManageDrawAfterAsActive: () => {},
    JsParseLayerAfterEffectSetUseFBO: () => {},
    JsParseLayerAfterEffectSetFboID: () => {},
    JsParseLayerAfterEffectDisableFboForAeAnim: () => {},

    JsParseLayerLoadAnim: (layer: ParseLayer) => layer.load(),
    JsParseLayerSetLayerDrawAfter: (layer: ParseLayer, name) => {
      layer.drawAfterName = name;
    },
    JsParseLayerGetLayerNameDrawAfter: (layer: ParseLayer) => layer.drawAfterName,
    JsParseLayerSetIndexDraw: (layer: ParseLayer, index) => {
      layer.drawIndex = index;
    },
    JsParseLayerGetIndexDraw: (layer: ParseLayer) => layer.drawIndex,
    // Needs no earlier load, since `start` first makes the animation if the layer has none.
    JsParseLayeStartAnimation: (layer: ParseLayer, fromBegining) => layer.start(fromBegining),
    JsParseLayerGetType: (layer: ParseLayer) => layer.kind,
    JsParseLayerIsAnimAE: (layer: ParseLayer) => layer.isComposition,

    JsCastToParseLayerFlip: (layer: ParseLayer) => layer.isComposition === false,
    JsParseLayerFlipGetSource: (layer: ParseLayer) => layer.source,

    // The result doubles as a test of the kind: a layer of kind 1 comes back itself, one of kind 0
    // gives null.
    JsParseLayerAfterEffectDynamicCast: (layer: ParseLayer) => (layer.isComposition ? layer : null),
    JsParseLayerAfterEffectGetSource: (layer: ParseLayer) => layer.source,
    JsParseLayerAfterEffectGetLoadList: (layer: ParseLayer) => (layer.path ? [layer.path] : []),
    JsParseLayerAfterEffectUnloadAeAnim: (layer: ParseLayer) => layer.unload(),
  };
}
