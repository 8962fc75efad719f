import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";

/** Wraps a sound, a node that plays. Times are in seconds, volumes go from 0 to 1. */
export class CBaseSound extends CNode {
  /** The sound's own volume; the player's volume for its user type comes on top. */
  SetVolume(volume: number): this {
    engine.JsBaseSoundSetVolume(this.handle, volume);
    return this;
  }

  GetVolume(): number {
    return engine.JsBaseSoundGetVolume(this.handle);
  }

  /** Whether the sound is paused; `SetPause` pauses the node, which is another matter. */
  override GetPause(): boolean {
    return engine.JsBaseSoundIsPauseSound(this.handle);
  }

  IsPlay(): boolean {
    return engine.JsBaseSoundIsPlay(this.handle);
  }

  Play() {
    return engine.JsBaseSoundPlay(this.handle);
  }

  Pause() {
    return engine.JsBaseSoundPause(this.handle);
  }

  Stop() {
    return engine.JsBaseSoundStop(this.handle);
  }

  Loop(loop: boolean) {
    return engine.JsBaseSoundLoop(this.handle, loop);
  }

  IsLoop(): boolean {
    return engine.JsBaseSoundIsLoop(this.handle);
  }

  GetDuration(): number {
    return engine.JsBaseSoundGetDuration(this.handle);
  }

  GetCurrentTime(): number {
    return engine.JsBaseSoundGetCurrentTime(this.handle);
  }

  SetCurrentTime(time: number) {
    return engine.JsBaseSoundSetCurrentTime(this.handle, time);
  }

  GetUserType(): number {
    return engine.JsBaseSoundGetUserType(this.handle);
  }

  GetUserTypeVolume(): number {
    return engine.JsBaseSoundGetUserTypeVolume(this.handle);
  }
}
