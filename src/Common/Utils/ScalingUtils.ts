import type { CNode } from "#CorvelFramework/CNode";
import { engine, type Vector } from "#engine";

export const ScalingUtils = {
  CountProportionalScale(scale: Vector, totalScaleKof: number, skinSizeX: number): Vector {
    return engine.JsFeatureUtils_CountProportionalScale(scale, totalScaleKof, skinSizeX);
  },

  FitProportionalToPlaceholder(target: CNode, placeholder: CNode, fitWidth: boolean, byX: boolean) {
    engine.JsFitProportionalToPlaceholder(target.engineHandle, placeholder.engineHandle, fitWidth, byX);
  },
};
