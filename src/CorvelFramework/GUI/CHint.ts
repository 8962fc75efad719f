import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * A bubble of art that shows for a while and hides again. In the flow `e_aeAnimFlow` its owner plays the animations:
 * the start callbacks tell when, and the `SetHintState...` operations report how far they are.
 */
export class CHint extends CSprite {
  constructor(arg: number | CProxy = engine.eHintFlowType.e_defaultFlow) {
    super(proxyOf(arg));
  }

  Show() {
    engine.JsHintShow(this.handle);
  }

  Hide() {
    engine.JsHintHide(this.handle);
  }

  QuickHide() {
    engine.JsHintQuickHide(this.handle);
  }

  IsShow(): boolean {
    return engine.JsHintIsShow(this.handle);
  }

  SetShowTime(showTime: number): this {
    engine.JsHintSetShowTime(this.handle, showTime);
    return this;
  }

  SetPressDetecter(sprite: CNode): this {
    engine.JsHintSetPressDetecter(this.handle, sprite.handle);
    return this;
  }

  /** Whether the hint is deleted after it has hidden. */
  SetAutoDelete(autoDelete: boolean): this {
    engine.JsHintSetAutoDelete(this.handle, autoDelete);
    return this;
  }

  IsAutoDelete(): boolean {
    return engine.JsHintIsAutoDelete(this.handle);
  }

  GetShowState(): number {
    return engine.JsHintGetShowState(this.handle);
  }

  SetIsHideByOtherTouch(value: boolean) {
    engine.JsHintSetIsHideByOtherTouch(this.handle, value);
  }

  SetShouldPassTouch(value: boolean) {
    engine.JsHintSetShouldPassTouch(this.handle, value);
  }

  // Reports of an owner that animates the hint

  SetHintStateStartShow() {
    engine.JsHintSetHintStateStartShow(this.handle);
  }

  SetHintStateShow() {
    engine.JsHintSetHintStateShow(this.handle);
  }

  SetHintStateHide() {
    engine.JsHintSetHintStateHide(this.handle);
  }

  // Callbacks, in the order in which they come

  SetOnStartShowCallback(node: CNode, callback: () => void) {
    engine.JsHintSetOnStartShowCallback(this.handle, node.handle, callback);
  }

  AddDisposableStartShowCallback(node: CNode, callback: () => void) {
    engine.JsHintAddDisposableStartShowCallback(this.handle, node.handle, callback);
  }

  SetOnShowCallback(node: CNode, callback: () => void) {
    engine.JsHintSetOnShowEventCallback(this.handle, node.handle, callback);
  }

  SetOnStartHideCallback(node: CNode, callback: () => void) {
    engine.JsHintSetOnStartHideCallback(this.handle, node.handle, callback);
  }

  AddDisposableStartHideCallback(node: CNode, callback: () => void) {
    engine.JsHintAddDisposableStartHideCallback(this.handle, node.handle, callback);
  }

  SetOnHideCallback(node: CNode, callback: () => void) {
    engine.JsHintSetOnHidedEventCallback(this.handle, node.handle, callback);
  }

  AddDisposableHidedEventHandler(node: CNode, callback: () => void) {
    engine.JsHintAddDisposableHidedEventHandler(this.handle, node.handle, callback);
  }
}

function proxyOf(arg: unknown): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (typeof arg === "number") return new CProxy(engine.JsHint(arg));
  throw wrongArgument("CHint");
}
