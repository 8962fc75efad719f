import { ShootingBase } from "#Common/CoinShooting/ShootingBase";
import type { BalanceBarParams, ShootingParams } from "#Common/CoinShooting/ShootingParams";
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";

/** A flight into a balance bar, which counts up as the elements arrive. */
export class ShootingInBalanceBar extends ShootingBase {
  constructor(arg: CProxy | ShootingParams) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsShootingInBalanceBar(JSON.stringify(arg))));
  }

  override GetActions(fromGlobalPos: Vector, target: Vector | BalanceBarParams): CAction[] {
    const to = Array.isArray(target) ? target : JSON.stringify(target);
    return wrapAll(CAction, engine.JsShootingInBalanceBar_GetActions(this.engineHandle, fromGlobalPos, to));
  }

  GetAction(fromGlobalPos: Vector, target: Vector | BalanceBarParams): CAction | null {
    const action = engine.JsShootingInBalanceBar_GetAction(this.engineHandle, fromGlobalPos, JSON.stringify(target));
    return wrap(CAction, action);
  }

  /** Flies as `ShootingBase` does, or from a global position into the bar that a `BalanceBarParams` describes. */
  override Play(a: unknown, b: unknown) {
    if (isInstance(a, CSprite) && isInstance(b, CSprite)) {
      engine.JsShootingInBalanceBar_Play(this.engineHandle, handleOf(a), handleOf(b));
    } else {
      const target = Array.isArray(a) && Array.isArray(b) ? (b as Vector) : JSON.stringify(b);
      engine.JsShootingInBalanceBar_Play(this.engineHandle, a as Vector, target);
    }
  }
}
