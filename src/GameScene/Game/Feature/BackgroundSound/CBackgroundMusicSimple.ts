/*
 * Stands for the engine's music object of the simple scheme. The base class hands it the machine's
 * settings through `Init`, and the getters wrap the engine's win sounds, where those of the base
 * class return null. It has no sound object for the count-up.
 */
import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import {
  CBackgroundSoundManager,
  type InitBGSoundManagerValues,
} from "#GameScene/Game/Feature/BackgroundSound/CBackgroundSoundManager";

/** The music of a machine in the simple scheme, with a sound for each size of a win. */
export class CBackgroundMusicSimple extends CBackgroundSoundManager {
  /**
   * A given proxy is wrapped as it is; only without one does the engine create a new object.
   */
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsBackgroundMusicSimple()));
  }

  /**
   * Leaves out `customPath`, because the engine's call for this scheme takes four settings. A
   * `customPath` in the machine's settings therefore has no effect here.
   */
  override Init({ bgMusic, volume, bangupSound, bangupEnd }: InitBGSoundManagerValues) {
    engine.JsBackgroundMusicSimple_Init(this.engineHandle, bgMusic, volume, bangupSound, bangupEnd);
  }

  override GetSmallWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicSimple_GetSmallWinSound(this.engineHandle));
  }

  override GetMidWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicSimple_GetMidWinSound(this.engineHandle));
  }

  override GetBigWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicSimple_GetBigWinSound(this.engineHandle));
  }

  override GetTopWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicSimple_GetTopWinSound(this.engineHandle));
  }

  override GetTurboWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicSimple_GetTurboWinSound(this.engineHandle));
  }

  override GetAutoWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicSimple_GetAutoWinSound(this.engineHandle));
  }
}
