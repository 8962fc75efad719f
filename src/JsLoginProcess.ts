/*
 * Wraps the engine's login process as a sprite: `Get` asks the engine for the current one, and
 * `RequestExecAuth` hands its handle back to the engine.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A login of the player that is under way. */
export class CLoginProcess extends CSprite {
  constructor(arg: CProxy) {
    // Turns away anything but a proxy before the base class sees it.
    if (!isInstance(arg, CProxy)) throw "invalid constructor";
    super(arg);
  }

  static Get(): CLoginProcess | null {
    return wrap(CLoginProcess, engine.JsLoginProcess_Get());
  }

  RequestExecAuth() {
    engine.JsLoginProcess_RequestExecAuth(this.engineHandle);
  }
}
