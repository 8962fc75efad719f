import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The sound that counts a win up in the bang-up scheme. */
export class BangsUpSound extends CBaseSound {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsBangsUpSound()));
  }

  SetWinAudio(name: string) {
    engine.JsBangsUpSound_SetWinAudio(this.engineHandle, name);
  }
}
