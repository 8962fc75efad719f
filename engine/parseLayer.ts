import type { Handle } from "./values";

/** The named looks of a reel symbol: frame animations and compositions. */
export interface ParseLayerOperations {
  /** The names under which a symbol keeps its layers; FS stands for free spins. */
  NORMAL_LAYER: string;
  NORMAL_FS_LAYER: string;
  NORMAL_STOPING_LAYER: string;
  NORMAL_STOPING_FS_LAYER: string;
  ACTIVE_LAYER: string;

  JsParseLayerManageDrawAfterAsNormal(layer: Handle, roll: number, isScatter: boolean, isPushBack: boolean): void;
  JsParseLayerManageDrawAfterAsActive(layer: Handle, roll: number, isScatter: boolean, isPushBack: boolean): void;
  JsParseLayerLoadAnim(layer: Handle): void;
  /** Names the layer after which this one is drawn; "" for none. */
  JsParseLayerSetLayerDrawAfter(layer: Handle, name: string): void;
  JsParseLayerGetLayerNameDrawAfter(layer: Handle): string;
  JsParseLayerSetIndexDraw(layer: Handle, index: number): void;
  JsParseLayerGetIndexDraw(layer: Handle): number;
  JsParseLayeStartAnimation(layer: Handle, fromBegining: boolean): void;
  JsParseLayerGetType(layer: Handle): number;
  /** Whether the layer shows a composition. */
  JsParseLayerIsAnimAE(layer: Handle): boolean;

  /** Whether the layer shows a frame animation. */
  JsCastToParseLayerFlip(layer: Handle): boolean;
  JsParseLayerFlipGetSource(layer: Handle): Handle | null;

  /** Returns the layer itself if it shows a composition, else null. */
  JsParseLayerAfterEffectDynamicCast(layer: Handle): Handle | null;
  JsParseLayerAfterEffectGetSource(layer: Handle): Handle | null;
  JsParseLayerAfterEffectGetLoadList(layer: Handle): string[];
  JsParseLayerAfterEffectSetUseFBO(layer: Handle, use: boolean): void;
  JsParseLayerAfterEffectSetFboID(layer: Handle, fboID: number): void;
  JsParseLayerAfterEffectDisableFboForAeAnim(layer: Handle): void;
  JsParseLayerAfterEffectUnloadAeAnim(layer: Handle): void;
}
