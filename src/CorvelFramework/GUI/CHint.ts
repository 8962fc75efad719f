/*
 * Controls a hint that the engine runs through showing and hiding. The flow type is chosen once,
 * in the constructor, and no method here changes it. Show, Hide and QuickHide make requests,
 * IsShow and GetShowState ask the engine for the present state, and the callbacks report the
 * stages in between. In the flow where the owner animates, control goes back and forth: a start
 * callback reaches the owner, which plays its animation and reports through the SetHintState
 * methods.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * A bubble of art that shows for a while and hides again. In the flow `e_aeAnimFlow` its owner plays the animations:
 * the start callbacks tell when, and the `SetHintState...` operations report how far they are.
 */
export class CHint extends CSprite {
  /**
   * The default applies only when the argument is left out or undefined. Null is not replaced by
   * it and ends in the error that proxyOf throws.
   */
  constructor(arg: number | CProxy = engine.eHintFlowType.e_defaultFlow) {
    super(proxyOf(arg));
  }

  Show() {
    engine.JsHintShow(this.engineHandle);
  }

  Hide() {
    engine.JsHintHide(this.engineHandle);
  }

  QuickHide() {
    engine.JsHintQuickHide(this.engineHandle);
  }

  IsShow(): boolean {
    return engine.JsHintIsShow(this.engineHandle);
  }

  SetShowTime(showTime: number): this {
    engine.JsHintSetShowTime(this.engineHandle, showTime);
    return this;
  }

  SetPressDetecter(sprite: CNode): this {
    engine.JsHintSetPressDetecter(this.engineHandle, handleOf(sprite));
    return this;
  }

  /** Whether the hint is deleted after it has hidden. */
  SetAutoDelete(autoDelete: boolean): this {
    engine.JsHintSetAutoDelete(this.engineHandle, autoDelete);
    return this;
  }

  IsAutoDelete(): boolean {
    return engine.JsHintIsAutoDelete(this.engineHandle);
  }

  GetShowState(): number {
    return engine.JsHintGetShowState(this.engineHandle);
  }

  SetIsHideByOtherTouch(value: boolean) {
    engine.JsHintSetIsHideByOtherTouch(this.engineHandle, value);
  }

  SetShouldPassTouch(value: boolean) {
    engine.JsHintSetShouldPassTouch(this.engineHandle, value);
  }

  // Reports of an owner that animates the hint

  SetHintStateStartShow() {
    engine.JsHintSetHintStateStartShow(this.engineHandle);
  }

  SetHintStateShow() {
    engine.JsHintSetHintStateShow(this.engineHandle);
  }

  SetHintStateHide() {
    engine.JsHintSetHintStateHide(this.engineHandle);
  }

  // Callbacks, in the order in which they come

  SetOnStartShowCallback(node: CNode, callback: () => void) {
    // The node's handle goes to the engine along with the callback, here and in the other
    // registrations below. Register before Show is called, so that the first start is not missed.
    engine.JsHintSetOnStartShowCallback(this.engineHandle, handleOf(node), callback);
  }

  AddDisposableStartShowCallback(node: CNode, callback: () => void) {
    engine.JsHintAddDisposableStartShowCallback(this.engineHandle, handleOf(node), callback);
  }

  SetOnShowCallback(node: CNode, callback: () => void) {
    // The engine's name for this event differs from the method's: it is
    // JsHintSetOnShowEventCallback, which matters when you search for it.
    engine.JsHintSetOnShowEventCallback(this.engineHandle, handleOf(node), callback);
  }

  SetOnStartHideCallback(node: CNode, callback: () => void) {
    engine.JsHintSetOnStartHideCallback(this.engineHandle, handleOf(node), callback);
  }

  AddDisposableStartHideCallback(node: CNode, callback: () => void) {
    engine.JsHintAddDisposableStartHideCallback(this.engineHandle, handleOf(node), callback);
  }

  SetOnHideCallback(node: CNode, callback: () => void) {
    // Here too the names differ: the engine function says HidedEvent where the method says Hide.
    engine.JsHintSetOnHidedEventCallback(this.engineHandle, handleOf(node), callback);
  }

  AddDisposableHidedEventHandler(node: CNode, callback: () => void) {
    engine.JsHintAddDisposableHidedEventHandler(this.engineHandle, handleOf(node), callback);
  }
}

/**
 * Takes unknown because scripts without type checks may pass anything. It runs before super, so a
 * wrong argument throws before the engine has made a hint.
 */
function proxyOf(arg: unknown): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  // Tests the type and not the truth of the value, so a flow type of 0 is accepted like other
  // numbers.
  if (typeof arg === "number") return new CProxy(engine.JsHint(arg));
  throw wrongArgument("CHint");
}
