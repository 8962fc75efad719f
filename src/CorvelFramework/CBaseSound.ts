import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";

/** Wraps a sound, a node that plays. Times are in seconds, volumes go from 0 to 1. */
export class CBaseSound extends CNode {
  /** The sound's own volume, beside the one that the player has set for sounds of its user type. */
  SetVolume(volume: number): this {
    engine.JsBaseSoundSetVolume(this.engineHandle, volume);
    return this;
  }

  GetVolume(): number {
    return engine.JsBaseSoundGetVolume(this.engineHandle);
  }

  /** Whether the sound is paused; `SetPause` pauses the node, which is another matter. */
  override GetPause(): boolean {
    return engine.JsBaseSoundIsPauseSound(this.engineHandle);
  }

  IsPlay(): boolean {
    return engine.JsBaseSoundIsPlay(this.engineHandle);
  }

  Play() {
    return engine.JsBaseSoundPlay(this.engineHandle);
  }

  Pause() {
    return engine.JsBaseSoundPause(this.engineHandle);
  }

  Stop() {
    return engine.JsBaseSoundStop(this.engineHandle);
  }

  Loop(loop: boolean) {
    return engine.JsBaseSoundLoop(this.engineHandle, loop);
  }

  IsLoop(): boolean {
    return engine.JsBaseSoundIsLoop(this.engineHandle);
  }

  GetDuration(): number {
    return engine.JsBaseSoundGetDuration(this.engineHandle);
  }

  GetCurrentTime(): number {
    return engine.JsBaseSoundGetCurrentTime(this.engineHandle);
  }

  SetCurrentTime(time: number) {
    return engine.JsBaseSoundSetCurrentTime(this.engineHandle, time);
  }

  GetUserType(): number {
    return engine.JsBaseSoundGetUserType(this.engineHandle);
  }

  GetUserTypeVolume(): number {
    return engine.JsBaseSoundGetUserTypeVolume(this.engineHandle);
  }
}
