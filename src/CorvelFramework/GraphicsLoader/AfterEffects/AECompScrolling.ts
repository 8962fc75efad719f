import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { AECompitem } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitem";
import { checkNumbers, wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";

/**
 * Wraps a scrolling area: a window that shows a part of the layer "SCROLL_LAYER".
 *
 * A relative position has two numbers from 0 to 1: x 0 is the left end, y 1 the top. An absolute position is the way
 * from the centre of the window to the centre of the scrolled layer.
 */
export class AECompScrolling extends AECompitem {
  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AECompScrolling");
    super(arg);
  }

  // Position

  GetScrollAreaRelPosition(): Vector {
    return engine.JsAECompScrollingGetScrollAreaRelPosition(this.engineHandle);
  }

  SetScrollAreaRelPosition(position: readonly number[]) {
    engine.JsAECompScrollingSetScrollAreaRelPosition(this.engineHandle, position);
  }

  GetScrollAreaAbsPosition(): Vector {
    return engine.JsAECompScrollingGetScrollAreaAbsPosition(this.engineHandle);
  }

  SetScrollAreaAbsPosition(position: readonly number[]) {
    engine.JsAECompScrollingSetScrollAreaAbsPosition(this.engineHandle, position);
  }

  MoveScrollAreaToAbsPosition(position: readonly number[], time: number, easingType = -1, param: number[] = []) {
    checkNumbers(position, 2);
    engine.JsAECompScrolling_MoveScrollAreaToAbsPosition(this.engineHandle, position, time, easingType, param);
  }

  MoveScrollAreaToRelPosition(position: readonly number[], time: number, easingType = -1, param: number[] = []) {
    checkNumbers(position, 2);
    engine.JsAECompScrolling_MoveScrollAreaToRelPosition(this.engineHandle, position, time, easingType, param);
  }

  /** Converts a global position to the coordinates of the scrolled layer. */
  GetLocalCoord(globalPosition: readonly number[]): Vector {
    checkNumbers(globalPosition, 2);
    return engine.JsAECompScrolling_GetLocalCoord(this.engineHandle, globalPosition);
  }

  // Size

  GetScrollLayerSize(): Vector {
    return engine.JsAECompScrollingGetScrollLayerSize(this.engineHandle);
  }

  GetVisibleAreaSize(): Vector {
    return engine.JsAECompScrollingGetVisibleAreaSize(this.engineHandle);
  }

  SetScrollAreaSize(size: readonly number[]) {
    engine.JsAECompScrolling_SetScrollAreaSize(this.engineHandle, size);
  }

  ChangeScrollLayerSize(amount: readonly number[], anchor: readonly number[], useScrollSpeed: boolean) {
    if (amount.length < 2 || anchor.length < 2) throw "arrays should contain at least 2 numbers";
    engine.JsAECompScrolling_ChangeScrollLayerSize(this.engineHandle, amount, anchor, useScrollSpeed);
  }

  SetShiftForScrollLayer(size: readonly number[]) {
    engine.JsAECompScrolling_SetShiftForScrollLayer(this.engineHandle, size);
  }

  IsScrollLayerFits(): boolean {
    return engine.JsAECompScrolling_IsScrollLayerFits(this.engineHandle);
  }

  /** Measures the scrolled layer again after its items changed their size. */
  Recalculate() {
    engine.JsAECompScrolling_Recalculate(this.engineHandle);
  }

  /** Scrolls back when the window is beyond an end of the layer: needed after the layer shrank. */
  CheckOverdragging() {
    engine.JsAECompScrolling_CheckOverdragging(this.engineHandle);
  }

  // Which items are drawn

  CheckDrawingLayers() {
    engine.JsAECompScrolling_CheckDrawingLayers(this.engineHandle);
  }

  /** Finds out anew which items are drawn: needed after items were added, and after a jump. */
  RecalcDrawingLayers() {
    engine.JsAECompScrolling_RecalcDrawingLayers(this.engineHandle);
  }

  SetCheckDrawRootPlayer(enabled: boolean) {
    engine.JsAECompScrolling_SetCheckDrawRootPlayer(this.engineHandle, enabled);
  }

  /** With true, an item counts as in view by its own size and not by that of its children. */
  IngoreChildrenSizeForVisibility(value: boolean) {
    engine.JsAECompScrolling_IngoreChildrenSizeForVisibility(this.engineHandle, value);
  }

  // Notices

  SetOnBeginScroll(obj: CNode, callback: () => void) {
    engine.JsAECompScrolling_SetOnBeginScroll(this.engineHandle, handleOf(obj), callback);
  }

  SetOnEndScroll(obj: CNode, callback: () => void) {
    engine.JsAECompScrolling_SetOnEndScroll(this.engineHandle, handleOf(obj), callback);
  }

  SetOnMoveScroll(obj: CNode, callback: () => void) {
    engine.JsAECompScrolling_SetOnMoveScroll(this.engineHandle, handleOf(obj), callback);
  }

  /** Called while the layer moves without a finger on it. */
  SetOnAutoMoveScroll(obj: CNode, callback: () => void) {
    engine.JsAECompScrolling_SetOnAutoMoveScroll(this.engineHandle, handleOf(obj), callback);
  }

  SetOnScrolledToEnd(obj: CNode, callback: () => void) {
    engine.JsAECompScrolling_SetOnScrolledToEnd(this.engineHandle, handleOf(obj), callback);
  }

  // Dragging, wheel and scroll bars

  EnableScrolling(enabled: boolean) {
    engine.JsAECompScrollingEnableScrolling(this.engineHandle, enabled);
  }

  SetWheelEnabled(enabled: boolean) {
    engine.JsAECompScrolling_SetWheelEnabled(this.engineHandle, enabled);
  }

  /** Scales the step of the mouse wheel. */
  SetWheelModifier(value: number) {
    engine.JsAECompScrolling_SetWheelModifier(this.engineHandle, value);
  }

  SetAutoHideScrollbars(autoHide: boolean) {
    engine.JsAECompScrolling_SetAutoHideScrollbars(this.engineHandle, autoHide);
  }

  SetScrollTimerDefPart(time: number) {
    engine.JsAECompScrolling_SetScrollTimerDefPart(this.engineHandle, time);
  }

  JsAECompScrolling_GetScrollSpeedCoeff(): number {
    return engine.JsAECompScrolling_GetScrollSpeedCoeff(this.engineHandle);
  }
}
