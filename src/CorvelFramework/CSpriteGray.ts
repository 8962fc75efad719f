/*
 * Turns a sprite, a proxy or a path into the one `CProxy` that the base constructor wraps.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A sprite drawn in grey: a picture, or a grey copy of another sprite. */
export class CSpriteGray extends CSprite {
  constructor(arg: CSprite | CProxy | string) {
    super(proxyOf(arg));
  }
}

function proxyOf(arg: CSprite | CProxy | string): CProxy {
  // Only the handle of the sprite is passed on; the engine returns a handle for the grey one.
  if (isInstance(arg, CSprite)) return new CProxy(engine.JsSpriteGray(handleOf(arg)));
  if (isInstance(arg, CProxy)) return arg;
  if (typeof arg === "string") return new CProxy(engine.JsSpriteGray(arg));
  // Null and undefined end here too, though `CSprite` accepts both.
  throw wrongArgument("CSpriteGray");
}
