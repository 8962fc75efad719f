import type { BackgroundMusicCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";
import { EngineSound } from "./EngineSound";

/** How the music and the sounds of wins are put together. */
export const MusicScheme = { none: 0, simple: 1, bangUp: 2 } as const;

export type WinSize = "small" | "mid" | "big" | "top" | "turbo" | "auto";

/** Files, and the volume of the music. */
export interface MusicSettings {
  bgMusic?: string;
  volume?: number;
  bangupSound?: string;
  bangupEnd?: string;
  customPath?: string;
}

/** The music of a slot machine. It rests while a win sounds, if it isn't told to play on. */
export class BackgroundMusic extends EngineNode {
  declare readonly client: ClientObjects<BackgroundMusicCalls>;
  scheme: number = MusicScheme.none;
  music: EngineSound | null = null;
  volume = 1;
  playsInWin = false;
  readonly winSounds = new Map<WinSize, EngineSound>();
  /** The sound that counts a win up. */
  bangUp: EngineSound | null = null;

  /** The client's object decides what becomes of the machine's settings. */
  start({ bgMusic, volume, bangupSound, bangupEnd, customPath }: MusicSettings) {
    this.call("InitInternal", bgMusic, volume, bangupSound, bangupEnd, customPath);
  }

  setUp(file: string, volume: number, bangUpFile: string) {
    this.music?.delete();
    this.bangUp?.delete();
    this.music = this.sound(file);
    this.music.isLooping = true;
    this.bangUp = bangUpFile ? this.sound(bangUpFile) : null;
    this.setVolume(volume);
  }

  setVolume(volume: number) {
    this.volume = volume;
    if (this.music) this.music.volume = volume;
  }

  playWin(sound: EngineSound) {
    if (!this.playsInWin) this.music?.pause();
    sound.play();
  }

  stopWin(sound: EngineSound) {
    sound.stop();
    if (this.music?.state === "paused") this.music.play();
  }

  private sound(file: string): EngineSound {
    const sound = new EngineSound(this.world);
    this.addChild(sound);
    sound.file = file;
    sound.stop();
    return sound;
  }
}
