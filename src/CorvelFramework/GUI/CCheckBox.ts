/*
 * Lets scripts drive an on/off control that the engine holds: the methods turn node arguments into
 * handles with handleOf and pass them, after this.engineHandle, to an engine function. No state is
 * kept in this class, so the getters ask the engine again on each call. The constructor goes
 * through proxyOf, which either adopts a proxy that exists or has the engine make a box, and
 * GetCopy relies on the adopting path. Setters that return this can be chained; methods without a
 * result, such as Select and SetEnable, end the chain.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A control that is on or off, with a look for each. */
export class CCheckBox extends CSprite {
  constructor(arg: CNode | CProxy | null = null, sp_off: CNode | null = null, state = false) {
    // The proxy must be ready before super returns, while this can't be used yet, so the choice is
    // made in a module function and not in a method.
    super(proxyOf(arg, sp_off, state));
    // Covers the box that gets one look: proxyOf made it empty, and the on look is added here
    // because SetOn needs the handle that super sets up. With two looks the engine call has
    // received both already, and a proxy is taken as it is, so both cases skip this.
    if (arg && !isInstance(arg, CProxy) && !sp_off) this.SetOn(arg);
  }

  // Looks

  SetOn(sprite: CNode): this {
    engine.JsCheckBoxSetOn(this.engineHandle, handleOf(sprite));
    return this;
  }

  SetOff(sprite: CNode): this {
    engine.JsCheckBoxSetOff(this.engineHandle, handleOf(sprite));
    return this;
  }

  SetDisabled(sprite: CNode): this {
    engine.JsCheckBoxSetDisabled(this.engineHandle, handleOf(sprite));
    return this;
  }

  SetDisabledOn(sprite: CNode): this {
    engine.JsCheckBoxSetDisabledOn(this.engineHandle, handleOf(sprite));
    return this;
  }

  SetSelectOn(sprite: CNode): this {
    engine.JsCheckBoxSetSelectOn(this.engineHandle, handleOf(sprite));
    return this;
  }

  SetSelectOff(sprite: CNode): this {
    engine.JsCheckBoxSetSelectOff(this.engineHandle, handleOf(sprite));
    return this;
  }

  /**
   * Passes both looks in one engine call, on first and off second. They have the same type, so the
   * compiler won't notice when they are swapped.
   */
  SetSelect(on: CNode, off: CNode): this {
    engine.JsCheckBoxSetSelect(this.engineHandle, handleOf(on), handleOf(off));
    return this;
  }

  /** Sets the sprite that shows while the box is on and the pointer is over it. */
  CreateOnHover(sprite: CNode, useDefaultParams = true) {
    engine.JsCheckBoxCreateOnHover(this.engineHandle, handleOf(sprite), useDefaultParams);
  }

  CreateOffHover(sprite: CNode, useDefaultParams = true) {
    engine.JsCheckBoxCreateOffHover(this.engineHandle, handleOf(sprite), useDefaultParams);
  }

  SetAutoHoverDisabled(value: boolean) {
    engine.JsCheckBoxSetAutoHoverDisabled(this.engineHandle, value);
  }

  /** This getter and the next four return a wrapper without a handle when there is no such look. */
  GetOn(): CSprite {
    // The engine gives a bare handle, which is put in a CProxy before CSprite takes it. Both
    // wrappers are built anew per call, so comparing two results with === doesn't tell whether the
    // look has changed.
    return new CSprite(new CProxy(engine.JsCheckBoxGetOn(this.engineHandle)));
  }

  GetOff(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetOff(this.engineHandle)));
  }

  GetDisabled(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetDisabled(this.engineHandle)));
  }

  GetSelectOn(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetSelectOn(this.engineHandle)));
  }

  GetSelectOff(): CSprite {
    return new CSprite(new CProxy(engine.JsCheckBoxGetSelectOff(this.engineHandle)));
  }

  // State

  SetState(active: boolean): this {
    engine.JsCheckBoxSetState(this.engineHandle, active);
    return this;
  }

  GetState(): boolean {
    return engine.JsCheckBoxGetState(this.engineHandle);
  }

  Select() {
    engine.JsCheckBoxSelect(this.engineHandle);
  }

  Unselect() {
    engine.JsCheckBoxUnselect(this.engineHandle);
  }

  SetEnable(state: boolean) {
    engine.JsCheckBoxSetEnable(this.engineHandle, state);
  }

  SetOnPressHandler(node: CNode, callback: () => void): this {
    engine.JsCheckBoxSetOnPressHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  SetOnMouseSelectHandler(node: CNode, callback: () => void): this {
    engine.JsCheckBoxSetOnMouseSelectHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  override GetCopy(): CCheckBox {
    // The handle of the copy goes in as a CProxy so that the constructor adopts it and the engine
    // doesn't create another box.
    return new CCheckBox(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }
}

function proxyOf(on: CNode | CProxy | null, off: CNode | null, state: boolean): CProxy {
  if (isInstance(on, CProxy)) return on;
  // With nodes a and b and state true this becomes JsCheckBox(handle of a, handle of b, true).
  // With a alone, or with no arguments, the engine makes an empty box.
  return new CProxy(on && off ? engine.JsCheckBox(handleOf(on), handleOf(off), state) : engine.JsCheckBox());
}
