/*
 * Stands for the engine's music object of the bang-up scheme. Settings arrive through the
 * `InitInternal` of the base class, which bundles them and calls the `Init` overridden here. The
 * getters pass on the engine handle and wrap the sound that comes back, in place of the nulls of
 * the base class.
 */
import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { BangsUpSound } from "#GameScene/Game/Feature/BackgroundSound/BangsUpSound";
import {
  CBackgroundSoundManager,
  type InitBGSoundManagerValues,
} from "#GameScene/Game/Feature/BackgroundSound/CBackgroundSoundManager";

/** The music of a machine in the bang-up scheme: a `BangsUpSound` plays while the shown win counts up. */
export class CBackgroundMusicBangup extends CBackgroundSoundManager {
  /**
   * A given proxy is wrapped as it is; without one, the engine creates a new object for this
   * scheme.
   */
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsBackgroundMusicBangup()));
  }

  /**
   * When called by `InitInternal`, missing settings have their defaults already, such as a volume
   * of 1. Unlike the simple scheme, this one also passes `customPath`.
   */
  override Init({ bgMusic, volume, bangupSound, bangupEnd, customPath }: InitBGSoundManagerValues) {
    engine.JsBackgroundMusicBangup_Init(this.engineHandle, bgMusic, volume, bangupSound, bangupEnd, customPath);
  }

  /**
   * Declared only here, so a manager typed as the base class doesn't offer it.
   */
  GetBangsUpSound(): BangsUpSound | null {
    return wrap(BangsUpSound, engine.JsBackgroundMusicBangup_GetBangsUpSound(this.engineHandle));
  }

  override GetSmallWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicBangup_GetSmallWinSound(this.engineHandle));
  }

  override GetMidWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicBangup_GetMidWinSound(this.engineHandle));
  }

  override GetBigWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicBangup_GetBigWinSound(this.engineHandle));
  }

  override GetTopWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicBangup_GetTopWinSound(this.engineHandle));
  }

  override GetTurboWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicBangup_GetTurboWinSound(this.engineHandle));
  }

  override GetAutoWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundMusicBangup_GetAutoWinSound(this.engineHandle));
  }
}
