import type { BackgroundMusicCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";
import { EngineSound } from "./EngineSound";

/** The schemes of music and win sounds, each with a class of its own in the client. */
export const MusicScheme = { none: 0, simple: 1, bangUp: 2 } as const;

export type WinSize = "small" | "mid" | "big" | "top" | "turbo" | "auto";

/** The paths of the sounds, and the volume of the music. */
export interface MusicSettings {
  bgMusic?: string;
  volume?: number;
  bangupSound?: string;
  bangupEnd?: string;
  customPath?: string;
}

/** The music of a slot machine. It pauses from `playWin` to `stopWin`, unless `playsInWin` is true. */
export class BackgroundMusic extends EngineNode {
  declare readonly client: ClientObjects<BackgroundMusicCalls>;
  scheme: number = MusicScheme.none;
  music: EngineSound | null = null;
  volume = 1;
  playsInWin = false;
  readonly winSounds = new Map<WinSize, EngineSound>();
  /** The sound while the shown win counts up. */
  bangUp: EngineSound | null = null;

  /** Hands the machine's settings to the client's object, which decides what becomes of them. */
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
