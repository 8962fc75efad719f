import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * Takes a sprite to the property values that `transform` describes. `duration` and `speed` count only for a record: a
 * text is in the engine's own form, which holds them.
 */
export class CActionTransform extends CAction {
  constructor(arg: CProxy | CSprite, transform: string | object | null = null, duration = 0, speed = 1) {
    super(proxyOf(arg, transform, duration, speed));
  }

  /** Takes the positions in `transform` as relative to the sprite's position at the start. */
  UsePositionOriginal() {
    engine.JsActionTransformUsePositionOriginal(this.engineHandle);
  }

  /** With true, plays backwards. */
  Revers(value: boolean) {
    engine.JsActionTransformRevers(this.engineHandle, value);
  }

  Loop(value: boolean) {
    engine.JsActionTransformLoop(this.engineHandle, value);
  }

  GetDurationTime(): number {
    return engine.JsActionTransformGetDurationTime(this.engineHandle);
  }
}

function proxyOf(arg: CProxy | CSprite, transform: unknown, duration: number, speed: number): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (isInstance(arg, CSprite)) {
    if (typeof transform === "string") return new CProxy(engine.JsActionTransform(handleOf(arg), transform));
    if (typeof transform === "object") {
      return new CProxy(engine.JsActionTransform(handleOf(arg), JSON.stringify(transform), duration, speed));
    }
  }
  throw wrongArgument("CActionTransform");
}
