import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * A sound from a file, which plays as soon as it is made. Add the sound to the node with which it is to be deleted. If
 * it should wait for `Play`, call `Stop` right after its creation.
 */
export class CSoundOAL extends CBaseSound {
  /** `userTypeID` is one of the engine's `SET_...` values; with `isAutoDelete`, the sound is deleted at its end. */
  constructor(file: string | CProxy, userTypeID = 0, isAutoDelete = true) {
    super(isInstance(file, CProxy) ? file : new CProxy(engine.JsSoundOAL(file, userTypeID, isAutoDelete)));
  }
}
