import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A sound that the engine streams from its file, such as long music. */
export class CAudioPlayer extends CBaseSound {
  constructor(file: string | CProxy, userTypeID = 0) {
    super(isInstance(file, CProxy) ? file : new CProxy(engine.JsAudioPlayer(file, userTypeID)));
  }
}
