import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Wraps a skeletal animation that stands as a layer in a composition. */
export class AESpine extends CSprite {
  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AESpine");
    super(arg);
  }

  SetSkin(name: string) {
    return engine.JsAESpineSetSkin(this.engineHandle, name);
  }

  SetAttachment(slotName: string, attachmentName: string) {
    return engine.JsAESpineSetAttachment(this.engineHandle, slotName, attachmentName);
  }

  /** Starts an animation, and fades over to it from the running one in `mixDuration` seconds. */
  SetAnimation(name: string, loop: boolean, mixDuration = 0) {
    engine.JsAESpineSetAnimation(this.engineHandle, name, loop, mixDuration);
  }

  SetDefaultMix(mixDuration: number) {
    engine.JsAESpine_SetDefaultMix(this.engineHandle, mixDuration);
  }
}
