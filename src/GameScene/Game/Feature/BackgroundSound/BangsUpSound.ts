import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The sound that plays while the shown win counts up, in machines with `CBackgroundMusicBangup`. */
export class BangsUpSound extends CBaseSound {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsBangsUpSound()));
  }

  SetWinAudio(name: string) {
    engine.JsBangsUpSound_SetWinAudio(this.engineHandle, name);
  }
}
