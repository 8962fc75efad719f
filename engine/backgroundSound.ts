/*
 * Declares the calls that make a machine's music object, fill it, and play its music and win
 * sounds. The state lives behind the `manager` handle, which the call without arguments returns
 * and the later calls take first. A scheme's own handle goes to the `_Init` of the same scheme,
 * and its getters then supply the sounds for `JsBackgroundSoundManagerPlayWinSound`.
 */
import type { Handle } from "./values";

/** The music of a slot machine and the sounds of its wins, in one of two schemes: `Simple` or `Bangup`. */
export interface BackgroundSoundOperations {
  JsBackgroundSoundManager(): Handle;
  JsBackgroundSoundManager_PlayMusic(manager: Handle): void;
  JsBackgroundSoundManagerStopMusic(manager: Handle): void;
  JsBackgroundSoundManager_PauseMusic(manager: Handle, fadeOut: boolean): void;
  /**
   * Can be null, so check the result before using it as a sound.
   */
  JsBackgroundSoundManagerGetBgSound(manager: Handle): Handle | null;
  JsBackgroundSoundManager_SetNormalVolume(manager: Handle, volume: number): void;
  JsBackgroundSoundManager_GetNormalVolume(manager: Handle): number;
  /** Whether the music goes on while the sound of a win plays. */
  JsBackgroundSoundManager_SetIsPlayBgSoundInWin(manager: Handle, flag: boolean): void;
  JsBackgroundSoundManager_GetIsPlayBgSoundInWin(manager: Handle): boolean;
  JsBackgroundSoundManager_GetSoundType(manager: Handle): number;
  /**
   * Needs a real handle, while the win sound getters may return null: check first. Keep the
   * handle, because stopping takes the same `sound` again.
   */
  JsBackgroundSoundManagerPlayWinSound(manager: Handle, sound: Handle): void;
  JsBackgroundSoundManagerStopWinSound(manager: Handle, sound: Handle): void;

  JsBackgroundMusicSimple(): Handle;
  JsBackgroundMusicSimple_Init(
    manager: Handle,
    bgMusic: string,
    volume: number,
    bangupSound: string,
    bangupEnd: string,
  ): void;
  JsBackgroundMusicSimple_GetSmallWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicSimple_GetMidWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicSimple_GetBigWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicSimple_GetTopWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicSimple_GetTurboWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicSimple_GetAutoWinSound(manager: Handle): Handle | null;

  JsBackgroundMusicBangup(): Handle;
  /**
   * Takes the same five values in the same order as `InitInternal` of `BackgroundMusicCalls`; the
   * `Simple` variant takes the first four, without `customPath`.
   */
  JsBackgroundMusicBangup_Init(
    manager: Handle,
    bgMusic: string,
    volume: number,
    bangupSound: string,
    bangupEnd: string,
    customPath: string,
  ): void;
  JsBackgroundMusicBangup_GetSmallWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicBangup_GetMidWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicBangup_GetBigWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicBangup_GetTopWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicBangup_GetTurboWinSound(manager: Handle): Handle | null;
  JsBackgroundMusicBangup_GetAutoWinSound(manager: Handle): Handle | null;
  /**
   * Has no counterpart in the `Simple` group, so code that serves both schemes must branch before
   * asking for it.
   */
  JsBackgroundMusicBangup_GetBangsUpSound(manager: Handle): Handle | null;

  /** The sound while the shown win counts up. */
  JsBangsUpSound(): Handle;
  JsBangsUpSound_SetWinAudio(sound: Handle, name: string): void;
}
