import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A control that is on or off, with a look for each. */
export class CCheckBox extends CSprite {
  constructor(arg: CNode | CProxy | null = null, sp_off: CNode | null = null, state = false) {
    super(proxyOf(arg, sp_off, state));
    if (arg && !isInstance(arg, CProxy) && !sp_off) this.SetOn(arg);
  }

  // Looks

  SetOn(sprite: CNode): this {
    engine.JsCheckBoxSetOn(this.handle, sprite.handle);
    return this;
  }

  SetOff(sprite: CNode): this {
    engine.JsCheckBoxSetOff(this.handle, sprite.handle);
    return this;
  }

  SetDisabled(sprite: CNode): this {
    engine.JsCheckBoxSetDisabled(this.handle, sprite.handle);
    return this;
  }

  SetDisabledOn(sprite: CNode): this {
    engine.JsCheckBoxSetDisabledOn(this.handle, sprite.handle);
    return this;
  }

  SetSelectOn(sprite: CNode): this {
    engine.JsCheckBoxSetSelectOn(this.handle, sprite.handle);
    return this;
  }

  SetSelectOff(sprite: CNode): this {
    engine.JsCheckBoxSetSelectOff(this.handle, sprite.handle);
    return this;
  }

  SetSelect(on: CNode, off: CNode): this {
    engine.JsCheckBoxSetSelect(this.handle, on.handle, off.handle);
    return this;
  }

  /** What is shown under the pointer while the box is on. */
  CreateOnHover(sprite: CNode, useDefaultParams = true) {
    engine.JsCheckBoxCreateOnHover(this.handle, sprite.handle, useDefaultParams);
  }

  CreateOffHover(sprite: CNode, useDefaultParams = true) {
    engine.JsCheckBoxCreateOffHover(this.handle, sprite.handle, useDefaultParams);
  }

  SetAutoHoverDisabled(value: boolean) {
    engine.JsCheckBoxSetAutoHoverDisabled(this.handle, value);
  }

  /** The wrappers of the looks hold no handle when there is no such look. */
  GetOn(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetOn(this.handle)));
  }

  GetOff(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetOff(this.handle)));
  }

  GetDisabled(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetDisabled(this.handle)));
  }

  GetSelectOn(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetSelectOn(this.handle)));
  }

  GetSelectOff(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetSelectOff(this.handle)));
  }

  // State

  SetState(active: boolean): this {
    engine.JsCheckBoxSetState(this.handle, active);
    return this;
  }

  GetState(): boolean {
    return engine.JsCheckBoxGetState(this.handle);
  }

  Select() {
    engine.JsCheckBoxSelect(this.handle);
  }

  Unselect() {
    engine.JsCheckBoxUnselect(this.handle);
  }

  SetEnable(state: boolean) {
    engine.JsCheckBoxSetEnable(this.handle, state);
  }

  SetOnPressHandler(node: CNode, callback: () => void): this {
    engine.JsCheckBoxSetOnPressHandler(this.handle, node.handle, callback);
    return this;
  }

  SetOnMouseSelectHandler(node: CNode, callback: () => void): this {
    engine.JsCheckBoxSetOnMouseSelectHandler(this.handle, node.handle, callback);
    return this;
  }

  override GetCopy(): CCheckBox {
    return new CCheckBox(new CProxy(engine.JsNodeGetCopy(this.handle)));
  }
}

function proxyOf(on: CNode | CProxy | null, off: CNode | null, state: boolean): CProxy {
  if (isInstance(on, CProxy)) return on;
  return new CProxy(on && off ? engine.JsCheckBox(on.handle, off.handle, state) : engine.JsCheckBox());
}
