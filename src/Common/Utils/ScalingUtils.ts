/*
 * Passes two scaling tasks on to the engine and calculates nothing itself. Nodes are replaced by
 * their engine handles on the way, while vectors, numbers and flags go through unchanged.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine, type Vector } from "#engine";

export const ScalingUtils = {
  CountProportionalScale(scale: Vector, totalScaleKof: number, skinSizeX: number): Vector {
    return engine.JsFeatureUtils_CountProportionalScale(scale, totalScaleKof, skinSizeX);
  },

  FitProportionalToPlaceholder(target: CNode, placeholder: CNode, fitWidth: boolean, byX: boolean) {
    engine.JsFitProportionalToPlaceholder(handleOf(target), handleOf(placeholder), fitWidth, byX);
  },
};
