/*
 * Creates feature widgets and records what features tell them, each call writing one field of the
 * widget that it gets as its first argument.
 */
import type { FeatureWidgetOperations } from "#engine/featureWidget";
import type { World } from "../World";
import { EngineFeatureWidget } from "./EngineFeatureWidget";

export function featureWidgetOperations(world: World): FeatureWidgetOperations {
  return {
    JsFeatureWidget: () => new EngineFeatureWidget(world),
    JsFeatureWidget_UIResize: (widget: EngineFeatureWidget, width, height) => {
      widget.size = [width, height];
    },
    // The count replaces the earlier one and is not added to it.
    JsFeatureWidget_UpdateCollectedItemsCount: (widget: EngineFeatureWidget, count) => {
      widget.collectedItems = count;
    },
    JsFeatureWidget_ShowDotBadge: (widget: EngineFeatureWidget, isShown) => {
      widget.hasDotBadge = isShown;
    },

    // The clock badge is not drawn.
    JsFeatureWidget_ShowClockBadge: () => {},
  };
}
