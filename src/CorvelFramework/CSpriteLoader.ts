/*
 * Drives an engine loader, which is itself a sprite. Paths are named through `SetLoad` or
 * `AddLoadList`, and `Start` and `Stop` control the loading; the list and the state stay in the
 * engine, so the wrapper has no fields of its own.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Loads textures in the background, such as the art of a popup before it is shown. */
export class CSpriteLoader extends CSprite {
  /**
   * Takes no path, unlike `CSprite`.
   */
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsSpriteLoader()));
  }

  /**
   * Needs no loader: the paths come back as a list of the kind that `AddLoadList` takes.
   */
  static AddDirToLoadList(path: string, recursive: boolean): string[] {
    return engine.JsSpriteLoaderAddDirToLoadList(path, recursive);
  }

  /** Adds a file or a folder. */
  SetLoad(path: string, recursive = true) {
    engine.JsSpriteLoaderSetLoad(this.engineHandle, path, recursive);
  }

  AddLoadList(list: readonly string[]) {
    engine.JsSpriteLoaderAddLoadList(this.engineHandle, list);
  }

  SetOnEndLoadHandler(listener: CNode, callback: () => void) {
    engine.JsSpriteLoaderSetOnEndLoadHandler(this.engineHandle, handleOf(listener), callback);
  }

  Start() {
    engine.JsSpriteLoaderStart(this.engineHandle);
  }

  Stop(flag = true) {
    engine.JsSpriteLoaderStop(this.engineHandle, flag);
  }

  GetLoadList(): string[] {
    return engine.JsSpriteLoaderGetLoadList(this.engineHandle);
  }

  /**
   * Takes no value, and this class has no call that turns it off again.
   */
  SetAutoDelete() {
    engine.JsSpriteLoaderSetAutoDelete(this.engineHandle);
  }

  GetIsAutoDelete(): boolean {
    return engine.JsSpriteLoaderGetIsAutoDelete(this.engineHandle);
  }
}
