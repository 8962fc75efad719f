/*
 * Builds the table of calls that move, measure and watch a scroll area. Each call gets the area
 * from the caller and sets a field, calls a method or registers a callback on it, so the table
 * keeps no state of its own. Positions come in two forms: relative ones go through `offsetAt` to
 * become offsets, absolute ones are used as offsets directly. Some calls do nothing but must exist
 * for the client to call. The last ones make and pause a `VisibilityChecker` for a box in a
 * viewport.
 */
import type { Vector } from "#engine";
import type { ScrollingOperations } from "#engine/scrolling";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import type { Composition } from "./Composition";
import type { ScrollArea } from "./ScrollArea";
import { VisibilityChecker } from "./VisibilityChecker";

/**
 * Makes a new pair, so the caller's array is not kept. Missing numbers become 0 and further ones
 * are dropped: [5] gives [5, 0].
 */
const vector = ([x = 0, y = 0]: readonly number[]): Vector => [x, y];

export function scrollingOperations(world: World): ScrollingOperations {
  return {
    JsAECompScrollingGetScrollAreaRelPosition: (area: ScrollArea) => area.share,
    // Converted at the time of the call: what is stored is the offset, not the relative position.
    JsAECompScrollingSetScrollAreaRelPosition: (area: ScrollArea, position) => {
      area.offset = area.offsetAt(vector(position));
    },
    JsAECompScrollingGetScrollAreaAbsPosition: (area: ScrollArea) => area.offset,
    JsAECompScrollingSetScrollAreaAbsPosition: (area: ScrollArea, position) => {
      area.offset = vector(position);
    },
    JsAECompScrolling_MoveScrollAreaToAbsPosition: (area: ScrollArea, position, time) =>
      area.moveTo(vector(position), time),
    // The target is worked out once, before the move begins, and then handled like an absolute
    // one.
    JsAECompScrolling_MoveScrollAreaToRelPosition: (area: ScrollArea, position, time) =>
      area.moveTo(area.offsetAt(vector(position)), time),
    // An area that has nothing to scroll yet answers in its own coordinates.
    JsAECompScrolling_GetLocalCoord: (area: ScrollArea, globalPosition) =>
      (area.scrolled ?? area).toLocal(vector(globalPosition)),

    // A copy, so that a caller who changes the result leaves the area's own size alone. The next
    // call does the same.
    JsAECompScrollingGetScrollLayerSize: (area: ScrollArea) => [...area.layerSize],
    JsAECompScrollingGetVisibleAreaSize: (area: ScrollArea) => [...area.size],
    JsAECompScrolling_SetScrollAreaSize: (area: ScrollArea, size) => {
      area.size = vector(size);
    },
    JsAECompScrolling_ChangeScrollLayerSize: (area: ScrollArea, amount, anchor) =>
      area.grow(vector(amount), vector(anchor)),
    JsAECompScrolling_IsScrollLayerFits: (area: ScrollArea) => area.fits,
    JsAECompScrolling_CheckOverdragging: (area: ScrollArea) => area.pullBack(),

    // There is nothing to recalculate: sizes are read when they are needed, and each frame checks what is in view.
    JsAECompScrolling_Recalculate: () => {},
    JsAECompScrolling_CheckDrawingLayers: () => {},
    JsAECompScrolling_RecalcDrawingLayers: () => {},
    JsAECompScrolling_SetCheckDrawRootPlayer: () => {},
    JsAECompScrolling_IngoreChildrenSizeForVisibility: (area: ScrollArea, value) => {
      area.ignoresChildren = value;
    },

    // In this group the listener goes along with the callback, so that the handlers know to whom
    // each callback belongs.
    JsAECompScrolling_SetOnBeginScroll: (area: ScrollArea, listener: EngineObject, callback) =>
      area.onBegin.add(listener, callback),
    JsAECompScrolling_SetOnEndScroll: (area: ScrollArea, listener: EngineObject, callback) =>
      area.onEnd.add(listener, callback),
    JsAECompScrolling_SetOnMoveScroll: (area: ScrollArea, listener: EngineObject, callback) =>
      area.onMove.add(listener, callback),
    JsAECompScrolling_SetOnAutoMoveScroll: (area: ScrollArea, listener: EngineObject, callback) =>
      area.onAutoMove.add(listener, callback),
    JsAECompScrolling_SetOnScrolledToEnd: (area: ScrollArea, listener: EngineObject, callback) =>
      area.onScrolledToEnd.add(listener, callback),

    JsAECompScrollingEnableScrolling: (area: ScrollArea, enabled) => {
      area.isEnabled = enabled;
    },
    JsAECompScrolling_SetAutoHideScrollbars: (area: ScrollArea, autoHide) => {
      area.hasHidingBars = autoHide;
    },
    // These have no effect: layers stop where they are let go, nobody turns a wheel, and scroll bars are not drawn.
    JsAECompScrolling_SetShiftForScrollLayer: () => {},
    JsAECompScrolling_SetScrollTimerDefPart: () => {},
    // Its neighbours return nothing, but this call has to answer with a number, and gives 1 for
    // any area.
    JsAECompScrolling_GetScrollSpeedCoeff: () => 1,
    JsAECompitemScrollBar_SetInstantScrollEnabled: () => {},
    JsAECompScrolling_SetWheelEnabled: () => {},
    JsAECompScrolling_SetWheelModifier: () => {},

    // `Object.assign` returns the checker itself. Its viewport and box are set only after the
    // constructor has run, so the constructor can't use the values given here.
    JsScrollItemsVisibilityChecker: (viewport: EngineSprite, box: Composition) =>
      Object.assign(new VisibilityChecker(world), { viewport, box }),
    JsScrollItemsVisibilityChecker_SetIsIdle: (checker: VisibilityChecker, isIdle) => {
      checker.isIdle = isIdle;
    },
  };
}
