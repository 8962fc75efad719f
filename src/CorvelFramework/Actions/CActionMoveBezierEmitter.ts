/*
 * Creates the engine's Bézier flight for a particle emitter and inherits the handling of time from
 * `CActionMoveBezier`. The local `proxyOf` makes the engine action first, so the parent
 * constructor receives a proxy and adopts it without looking for a sprite.
 */
import { CActionMoveBezier } from "#CorvelFramework/Actions/CActionMoveBezier";
import { CProxy } from "#CorvelFramework/CProxy";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Moves the emitter of a particle system along a Bézier curve; the node itself stays. */
export class CActionMoveBezierEmitter extends CActionMoveBezier {
  constructor(arg: CProxy | CPyro, points: readonly (readonly number[])[] = [], duration = 0) {
    // The points and the duration are already in the proxy, so the parent gets neither.
    super(proxyOf(arg, points, duration));
  }

  /**
   * Without this override, a copy would come back as a plain `CActionMoveBezier`.
   */
  override GetCopy(): CActionMoveBezierEmitter {
    return new CActionMoveBezierEmitter(new CProxy(engine.JsActionGetCopy(this.engineHandle)));
  }
}

function proxyOf(arg: CProxy | CPyro, points: readonly (readonly number[])[], duration: number): CProxy {
  if (isInstance(arg, CPyro)) return new CProxy(engine.JsActionMoveBezierEmitter(handleOf(arg), points, duration));
  if (isInstance(arg, CProxy)) return arg;
  throw wrongArgument("CActionMoveBezierEmitter");
}
