/*
 * Carries out the booster tooltip calls of the engine with plain `EngineHint` objects that belong
 * to the given world. Creating a hint sets only its show time and automatic deletion; it joins the
 * scene when it is first shown. Cursor position and size are accepted but have no effect.
 */
import type { BoosterTooltipOperations } from "#engine/boosterTooltips";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { EngineHint } from "./EngineHint";

export function boosterTooltipOperations(world: World): BoosterTooltipOperations {
  const create = (showTime: number) => Object.assign(new EngineHint(world), { showTime, isAutoDelete: true });

  return {
    CursorPosition: { eMiddle: 1 },
    TooltipSize: { eBig: 1 },

    JsXPBoosterTimeUpTooltip: (_cursorPosition, duration) => create(duration),
    JsXPBoosterTimeUpTooltipSetOnHideHandler: (tooltip: EngineHint, listener: EngineObject, callback) =>
      tooltip.onHide.add(listener, callback),
    JsXPBoosterTimeUpTooltipOnDeleteHandler: (tooltip: EngineHint, listener: EngineObject, callback) =>
      tooltip.onDelete.add(listener, callback),
    JsXPBoosterTimeUpTooltipShow: (tooltip: EngineHint) => {
      // A hint that already has a parent stays where it is, so showing it again doesn't add it
      // twice.
      if (!tooltip.parent) world.root.widgetsAbovePopups.addChild(tooltip);
      tooltip.show();
    },
    JsXPBoosterTimeUpTooltipHide: (tooltip: EngineHint) => tooltip.hide(),

    JsXPBoosterQueueTooltip: (_cursorPosition, _tooltipSize, duration) => create(duration),
    // The engine writes these texts itself, and nobody sees them here.
    JsXPBoosterQueueTooltipSetMultiplierActivatedText: () => {},
    JsXPBoosterQueueTooltipSetBoosterQueueText: () => {},
    JsXPBoosterQueueTooltipSetAboutToExpireState: () => {},

    // The caller passes no duration here, so the show time is fixed at 3.
    JsXPBoosterQueueTimeUpTooltip: () => create(3),
  };
}
