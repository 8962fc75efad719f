import type { ParseLayerOperations } from "#engine/parseLayer";
import type { ParseLayer } from "./ParseLayer";

export function parseLayerOperations(): ParseLayerOperations {
  return {
    NORMAL_LAYER: "normal",
    NORMAL_FS_LAYER: "normal_fs",
    NORMAL_STOPING_LAYER: "normal_stoping",
    NORMAL_STOPING_FS_LAYER: "normal_stoping_fs",
    ACTIVE_LAYER: "active",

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
    JsParseLayeStartAnimation: (layer: ParseLayer, fromBegining) => layer.start(fromBegining),
    JsParseLayerGetType: (layer: ParseLayer) => layer.kind,
    JsParseLayerIsAnimAE: (layer: ParseLayer) => layer.isComposition,

    JsCastToParseLayerFlip: (layer: ParseLayer) => layer.isComposition === false,
    JsParseLayerFlipGetSource: (layer: ParseLayer) => layer.source,

    JsParseLayerAfterEffectDynamicCast: (layer: ParseLayer) => (layer.isComposition ? layer : null),
    JsParseLayerAfterEffectGetSource: (layer: ParseLayer) => layer.source,
    JsParseLayerAfterEffectGetLoadList: (layer: ParseLayer) => (layer.path ? [layer.path] : []),
    JsParseLayerAfterEffectUnloadAeAnim: (layer: ParseLayer) => layer.unload(),
  };
}
