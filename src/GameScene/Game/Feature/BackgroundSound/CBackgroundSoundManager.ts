import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CLayerSound } from "#CorvelFramework/CLayerSound";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { BackgroundMusicCalls } from "#engine/client";

/** The settings of a machine's music: its files and its volume. */
export class InitBGSoundManagerValues {
  constructor(
    public bgMusic = "",
    public volume = 1,
    public bangupSound = "",
    public bangupEnd = "",
    /** Used only by `CBackgroundMusicBangup`. */
    public customPath = "",
  ) {}
}

/**
 * The music and the win sounds of a slot machine, which the engine plays in one of two schemes. Each scheme has a
 * subclass, for games that choose one with `ChangeManager`. `GetBGSoundManager` returns this class for both schemes.
 */
export class CBackgroundSoundManager extends CLayerSound implements BackgroundMusicCalls {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsBackgroundSoundManager()));
  }

  /** Called by the engine with the machine's settings; missing ones take the defaults. */
  InitInternal(bgMusic?: string, volume?: number, bangupSound?: string, bangupEnd?: string, customPath?: string) {
    this.Init(new InitBGSoundManagerValues(bgMusic, volume, bangupSound, bangupEnd, customPath));
  }

  Init(_values: InitBGSoundManagerValues) {}

  PlayMusic() {
    engine.JsBackgroundSoundManager_PlayMusic(this.engineHandle);
  }

  StopMusic() {
    engine.JsBackgroundSoundManagerStopMusic(this.engineHandle);
  }

  PauseMusic(fadeOut = false) {
    engine.JsBackgroundSoundManager_PauseMusic(this.engineHandle, fadeOut);
  }

  GetBgSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsBackgroundSoundManagerGetBgSound(this.engineHandle));
  }

  SetNormalVolume(volume: number) {
    engine.JsBackgroundSoundManager_SetNormalVolume(this.engineHandle, volume);
  }

  GetNormalVolume(): number {
    return engine.JsBackgroundSoundManager_GetNormalVolume(this.engineHandle);
  }

  /** Whether the music goes on while a win is shown. */
  SetIsPlayBgSoundInWin(flag: boolean) {
    engine.JsBackgroundSoundManager_SetIsPlayBgSoundInWin(this.engineHandle, flag);
  }

  GetIsPlayBgSoundInWin(): boolean {
    return engine.JsBackgroundSoundManager_GetIsPlayBgSoundInWin(this.engineHandle);
  }

  GetSoundType(): number {
    return engine.JsBackgroundSoundManager_GetSoundType(this.engineHandle);
  }

  // Win sounds: null here, the subclasses return theirs

  GetSmallWinSound(): CBaseSound | null {
    return null;
  }

  GetMidWinSound(): CBaseSound | null {
    return null;
  }

  GetBigWinSound(): CBaseSound | null {
    return null;
  }

  GetTopWinSound(): CBaseSound | null {
    return null;
  }

  GetTurboWinSound(): CBaseSound | null {
    return null;
  }

  GetAutoWinSound(): CBaseSound | null {
    return null;
  }

  PlayWinSound(sound: CBaseSound) {
    engine.JsBackgroundSoundManagerPlayWinSound(this.engineHandle, handleOf(sound));
  }

  StopWinSound(sound: CBaseSound) {
    engine.JsBackgroundSoundManagerStopWinSound(this.engineHandle, handleOf(sound));
  }
}
