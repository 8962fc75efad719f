import type { ShootingParams } from "#Common/CoinShooting/ShootingParams";
import { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";

/**
 * A stream of coins, gems or tokens that the engine draws. The caller adds it to a parent and plays it once. Only the
 * landing of the last element shows that the flight is over: then the caller deletes it and credits the balance.
 */
export class ShootingBase extends CSprite {
  constructor(arg: CProxy | ShootingParams) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsShootingBase(JSON.stringify(arg))));
  }

  GetActions(fromGlobalPos: Vector, toGlobalPos: Vector): CAction[] {
    return wrapAll(CAction, engine.JsShootingBase_GetActions(this.engineHandle, fromGlobalPos, toGlobalPos));
  }

  /** Flies from one sprite to another, or from one global position to another. */
  Play(a: unknown, b: unknown) {
    if (isInstance(a, CSprite) && isInstance(b, CSprite))
      engine.JsShootingBase_Play(this.engineHandle, handleOf(a), handleOf(b));
    else if (Array.isArray(a) && Array.isArray(b))
      engine.JsShootingBase_Play(this.engineHandle, a as Vector, b as Vector);
    else throw new Error(`Incorrect type for one or both parameters, arg1 = ${typeof a} , arg2 = ${typeof b}`);
  }

  GetCurrentDuration(): number {
    return engine.JsShootingBase_GetCurrentDuration(this.engineHandle);
  }

  AddOnFirstCoinFinishedHandler(listener: CNode, callback: () => void) {
    engine.JsShootingBase_AddOnFirstCoinFinishedHandler(this.engineHandle, handleOf(listener), callback);
  }

  AddOnLastCoinFinishedHandler(listener: CNode, callback: () => void) {
    engine.JsShootingBase_AddOnLastCoinFinishedHandler(this.engineHandle, handleOf(listener), callback);
  }
}
