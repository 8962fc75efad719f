import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * A sound from a file. It plays as soon as it is made; add it to a node to tie its life to that. One that should wait
 * for `Play` is stopped right after its creation.
 */
export class CSoundOAL extends CBaseSound {
  /** `userTypeID` is one of the engine's `SET_...` values; with `isAutoDelete` the sound goes away at its end. */
  constructor(file: string | CProxy, userTypeID = 0, isAutoDelete = true) {
    super(isInstance(file, CProxy) ? file : new CProxy(engine.JsSoundOAL(file, userTypeID, isAutoDelete)));
  }
}
