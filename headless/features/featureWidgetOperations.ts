import type { FeatureWidgetOperations } from "#engine/featureWidget";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";

/** The widget of a feature, with the badges that the engine draws on it. */
export class TopWidget extends EngineSprite {
  collectedItems = 0;
  hasDotBadge = false;
  hasClockBadge = false;
}

export function featureWidgetOperations(world: World): FeatureWidgetOperations {
  return {
    JsFeatureWidget: () => new TopWidget(world),
    JsFeatureWidget_UIResize: (widget: TopWidget, width, height) => {
      widget.size = [width, height];
    },
    JsFeatureWidget_UpdateCollectedItemsCount: (widget: TopWidget, count) => {
      widget.collectedItems = count;
    },
    JsFeatureWidget_ShowDotBadge: (widget: TopWidget, isShown) => {
      widget.hasDotBadge = isShown;
    },
    JsFeatureWidget_ShowClockBadge: (widget: TopWidget, isShown) => {
      widget.hasClockBadge = isShown;
    },
  };
}
