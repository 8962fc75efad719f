/*
 * Creates the engine's Bézier flight for a sprite and lets its duration be read and changed.
 * `proxyOf` makes the engine action from a sprite or adopts a proxy as it is. Derived classes rely
 * on the second way: they build an engine action of their own and hand its proxy to this
 * constructor.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Moves a sprite along a Bézier curve: start, two control points, end. */
export class CActionMoveBezier extends CAction {
  constructor(arg: CProxy | CSprite, points: readonly (readonly number[])[] = [], duration = 0) {
    super(proxyOf(arg, points, duration));
  }

  /**
   * Replaces the duration given at construction: 2 set on a one-second flight before its start
   * puts the sprite halfway after one second.
   */
  SetTime(time: number) {
    if (this.CheckProxyExist()) engine.JsActionMoveBezierSetTime(this.engineHandle, time);
  }

  /**
   * Returns 0 once the action has ended, and logs a line.
   */
  GetDurationTime(): number {
    return this.CheckProxyExist() ? engine.JsActionMoveBezierGetDurationTime(this.engineHandle) : 0;
  }

  GetCopy(): CActionMoveBezier {
    return new CActionMoveBezier(new CProxy(engine.JsActionGetCopy(this.engineHandle)));
  }
}

function proxyOf(arg: CProxy | CSprite, points: readonly (readonly number[])[], duration: number): CProxy {
  if (isInstance(arg, CSprite)) return new CProxy(engine.JsActionMoveBezier(handleOf(arg), points, duration));
  if (isInstance(arg, CProxy)) return arg;
  throw wrongArgument("CActionMoveBezier");
}
