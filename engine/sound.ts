import type { Handle } from "./values";

/** Sounds are nodes of the scene. Times are in seconds, volumes go from 0 to 1. */
export interface SoundOperations {
  /** The kinds of sounds; the player sets a volume for each. */
  SET_GameSound: number;
  SET_GameMusic: number;
  SET_Lobby: number;
  SET_PopupSound: number;

  /** Makes a sound, which plays at once. With `autoDelete`, it is deleted at its end. */
  JsSoundOAL(file: string, userType: number, autoDelete: boolean): Handle;
  JsAudioPlayer(file: string, userType: number): Handle;
  JsLayerSound(): Handle;

  JsBaseSoundSetVolume(sound: Handle, volume: number): void;
  JsBaseSoundGetVolume(sound: Handle): number;
  JsBaseSoundIsPauseSound(sound: Handle): boolean;
  JsBaseSoundIsPlay(sound: Handle): boolean;
  JsBaseSoundPlay(sound: Handle): void;
  JsBaseSoundPause(sound: Handle): void;
  JsBaseSoundStop(sound: Handle): void;
  JsBaseSoundLoop(sound: Handle, loop: boolean): void;
  JsBaseSoundIsLoop(sound: Handle): boolean;
  JsBaseSoundGetDuration(sound: Handle): number;
  JsBaseSoundGetCurrentTime(sound: Handle): number;
  JsBaseSoundSetCurrentTime(sound: Handle, time: number): void;
  JsBaseSoundGetUserType(sound: Handle): number;
  JsBaseSoundGetUserTypeVolume(sound: Handle): number;
}
