/*
 * Creates the engine's movement along an ellipse and wraps it. A proxy goes straight to `CAction`;
 * anything else must pass `plainSprite` before the engine is called.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

type List = readonly number[];

/** Moves a plain sprite on an ellipse, from one angle to another; derived classes are refused. */
export class CElipticalMovement extends CAction {
  /**
   * Angles are in radians. With centre [10, 10], radius [5, 2] and angles from 0 to pi, the sprite
   * is at [10, 12] halfway and at [5, 10] in the end.
   */
  constructor(
    arg: CProxy | CSprite,
    center: List = [0, 0],
    radius: List = [0, 0],
    start = 0,
    finish = 0,
    time = 0,
    speed = 0,
  ) {
    super(
      isInstance(arg, CProxy)
        ? arg
        : new CProxy(
            engine.JsElipticalMovement(handleOf(plainSprite(arg)), center, radius, start, finish, time, speed),
          ),
    );
  }

  GetCopy(): CElipticalMovement {
    return new CElipticalMovement(this.GetProxyCopy()!);
  }
}

function plainSprite(arg: CSprite | null): CSprite {
  // Compares the runtime class name, so a build that renames `CSprite` would make this refuse
  // plain sprites too. Null gives undefined here and is refused as well.
  if (arg?.constructor.name !== "CSprite") throw wrongArgument("CElipticalMovement");
  return arg;
}
