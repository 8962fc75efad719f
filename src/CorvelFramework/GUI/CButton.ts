import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { checkNumbers } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";

/**
 * A button, drawn by the sprites that it is given. An empty one that has a size catches every touch in its area. Press
 * handlers add up: remove the earlier ones before you set up a button again.
 */
export class CButton extends CSprite {
  /** `_disabled` is used only together with `_pressed`. */
  constructor(arg: CNode | CProxy | null = null, _pressed: CNode | null = null, _disabled: CNode | null = null) {
    super(proxyOf(arg, _pressed, _disabled));
  }

  // Looks

  SetNormal(sprite: CNode, delActions = true): this {
    engine.JsButtonSetNormal(this.engineHandle, handleOf(sprite), delActions);
    return this;
  }

  SetNormalHover(sprite: CNode, delActions = true): this {
    engine.JsButtonSetNormalHover(this.engineHandle, handleOf(sprite), delActions);
    return this;
  }

  SetPressed(sprite: CNode, delActions = true): this {
    engine.JsButtonSetPressed(this.engineHandle, handleOf(sprite), delActions);
    return this;
  }

  SetDisabled(sprite: CNode, delActions = true): this {
    engine.JsButtonSetDisabled(this.engineHandle, handleOf(sprite), delActions);
    return this;
  }

  /** This getter and the next two return a wrapper without a handle when there is no such look. */
  GetNormal(): CSprite {
    return new CSprite(new CProxy(engine.JsButtonGetNormal(this.engineHandle)));
  }

  GetPressed(): CSprite {
    return new CSprite(new CProxy(engine.JsButtonGetPressed(this.engineHandle)));
  }

  GetDisabled(): CSprite {
    return new CSprite(new CProxy(engine.JsButtonGetDisabled(this.engineHandle)));
  }

  SetNormalScaleAnim(value: boolean) {
    engine.JsButtonSetNormalScaleAnim(this.engineHandle, value);
  }

  SetPressedScale(scale: number) {
    engine.JsButton_SetPressedScale(this.engineHandle, scale);
  }

  // Area

  override SetSize(size: readonly number[]): this {
    checkNumbers(size, 2);
    engine.JsButtonSetSize(this.engineHandle, size[0]!, size[1]!);
    return this;
  }

  override SetAnchorPoint(anchor: readonly number[]): this {
    checkNumbers(anchor, 2);
    engine.JsButtonSetAnchorPoint(this.engineHandle, anchor[0]!, anchor[1]!);
    return this;
  }

  GetPressedRectSize(): Vector {
    return engine.JsButton_GetPressedRectSize(this.engineHandle);
  }

  SetPressedRectSize(size: readonly number[]): this {
    checkNumbers(size, 2);
    engine.JsButton_SetPressedRectSize(this.engineHandle, size[0]!, size[1]!);
    return this;
  }

  // When it can be pressed

  SetEnable(enabled: boolean) {
    engine.JsButtonSetEnable(this.engineHandle, enabled);
  }

  GetEnabled(): boolean {
    return engine.JsButtonGetEnabled(this.engineHandle);
  }

  SetTouchesOFF() {
    engine.JsButtonSetTouchesOFF(this.engineHandle);
  }

  SetTouchesON() {
    engine.JsButtonSetTouchesON(this.engineHandle);
  }

  SetCheckVisiblityWithParent(checkVisiblityWithParent: boolean) {
    engine.JsButtonSetCheckVisiblityWithParent(this.engineHandle, checkVisiblityWithParent);
  }

  GetCheckVisiblityWithParent(): boolean {
    return engine.JsButtonGetCheckVisiblityWithParent(this.engineHandle);
  }

  SetOnOverButton(val: boolean) {
    engine.JsButtonSetOnOverButton(this.engineHandle, val);
  }

  /** Lets a drag that starts on the button move the list or area behind it. */
  EnableScrollingThroughButton(enable: boolean, touchZone: Vector = [10, 10]) {
    engine.JsButton_EnableScrollingThroughButton(this.engineHandle, enable, touchZone);
  }

  SetLongPressTime(longPressTime: number) {
    engine.JsButton_SetLongPressTime(this.engineHandle, longPressTime);
  }

  /** Whether a press that became a long one runs the press handlers too. */
  SetProcessClick_afterLongPress(isProcess: boolean) {
    engine.JsButton_SetProcessClick_afterLongPress(this.engineHandle, isProcess);
  }

  // Handlers

  SetOnPressHandler(node: CNode, callback: () => void): this {
    engine.JsButtonSetOnPressHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  /** Called when a touch goes down on the button. */
  SetOnSelectHandler(node: CNode, callback: () => void): this {
    engine.JsButtonSetOnSelectHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  /** Called when the touch that went down on the button is released or leaves it. */
  SetOnUnSelectHandler(node: CNode, callback: () => void): this {
    engine.JsButtonSetOnUnSelectHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  SetOnMouseSelectHandler(node: CNode, callback: () => void): this {
    engine.JsButtonSetOnMouseSelectHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  SetOnMouseUnSelectHandler(node: CNode, callback: () => void): this {
    engine.JsButtonSetOnMouseUnSelectHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  SetOnLongPressHandler(node: CNode, callback: () => void): this {
    engine.JsButton_SetOnLongPressHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  RemoveAllOnPressEventListeners() {
    engine.JsButton_RemoveAllOnPressEventListeners(this.engineHandle);
  }

  RemoveButtonEvents() {
    engine.JsButton_RemoveButtonEvents(this.engineHandle);
  }

  override GetCopy(): CButton {
    return new CButton(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }
}

function proxyOf(normal: CNode | CProxy | null, pressed: CNode | null, disabled: CNode | null): CProxy {
  if (isInstance(normal, CProxy)) return normal;
  if (!normal) return new CProxy(engine.JsButton());
  if (!pressed) return new CProxy(engine.JsButton(handleOf(normal)));
  if (!disabled) return new CProxy(engine.JsButton(handleOf(normal), handleOf(pressed)));
  return new CProxy(engine.JsButton(handleOf(normal), handleOf(pressed), handleOf(disabled)));
}
