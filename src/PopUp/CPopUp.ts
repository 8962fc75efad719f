import { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteLoader } from "#CorvelFramework/CSpriteLoader";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle, type Vector } from "#engine";

/** Scale and offset with which a popup stands on the screen. */
export type PopUpGeometry = [scaleX: number, scaleY: number, offsetX: number, offsetY: number];

/**
 * The base of every popup. The engine owns the popup: it queues, shows, closes and deletes it, and calls the hooks
 * of the object that made it. A subclass builds its content in one of three ways: at once, by calling `Create` from
 * its constructor; in `Create` after preloading, when `ShouldPreloadResources` answers true; or in `LoadResources`
 * when the constructor sets `m_shouldLoadInBackground`. Its owner shows it with `AddPopUp` of the scene manager.
 */
export class CPopUp extends CSprite {
  /** `arg` is the show animation, or the proxy of an existing popup, which is wrapped and not registered. */
  constructor(arg?: CProxy | number | null, finalFadeOpacity?: number | null, popUpResourcePath?: string | null) {
    const isWrapping = isInstance(arg, CProxy);
    super(isWrapping ? arg : new CProxy(createPopUp(arg, finalFadeOpacity, popUpResourcePath)));
    this.SetName(this.constructor.name);
    if (!isWrapping) this.SetJsObject();
  }

  get m_shouldLoadInBackground(): boolean {
    return engine.JsPopUpGetShouldLoadInBackground(this.handle);
  }

  set m_shouldLoadInBackground(value: boolean) {
    engine.JsPopUpSetShouldLoadInBackground(this.handle, value);
  }

  // Hooks

  /** The back key was pressed; answers whether the popup has handled it. */
  OnBack(): boolean {
    return false;
  }

  OnShow() {
    engine.JsPopUpOnShow(this.handle);
  }

  Create() {}

  LoadResources() {}

  /** Names to the loader what the engine is to load in the background; answers whether the popup waits for that. */
  BackgroundLoading(_spriteLoader: CSpriteLoader): boolean {
    return false;
  }

  ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    return engine.JsPopUpChangePopUpGeometry(this.handle, scale, offset);
  }

  /** Closes the popup; the engine deletes it when it has left the screen. */
  OnClose() {
    engine.JsPopUpOnClose(this.handle);
  }

  EndLoadInBackground() {
    engine.JsPopUpEndLoadInBackground(this.handle);
  }

  WasAddedToSceneManager() {}

  ShouldPreloadResources(): boolean {
    return false;
  }

  /** Names the file that lists what is to be preloaded. */
  GetDescriptionFileName(): string {
    return "default.json";
  }

  // Called by the engine

  OnShowInternal() {
    this.OnShow();
  }

  BackgroundLoadingInternal(spriteLoader: Handle | null): boolean {
    const loader = wrap(CSpriteLoader, spriteLoader);
    return loader ? this.BackgroundLoading(loader) : false;
  }

  EndLoadInBackgroundInternal() {
    this.EndLoadInBackground();
  }

  // The life of the popup

  SetOnCloseHandler(handler: CNode, callback: () => void) {
    engine.JsPopUpSetOnCloseHandler(this.handle, handler.handle, callback);
  }

  SetOnPopUpDeleteHandler(handler: CNode, callback: () => void) {
    engine.JsPopUpSetOnDeleteHandler(this.handle, handler.handle, callback);
  }

  RemoveOnDeleteEventHandler(handler: CNode) {
    engine.JsPopUpRemoveOnDeleteEventHandler(this.handle, handler.handle);
  }

  SetUnlockSpacebarInDelete(value: boolean) {
    engine.JsPopUpSetUnlockSpacebarInDelete(this.handle, value);
  }

  SetBackButtonEnabled(value: boolean) {
    engine.JsPopUpSetBackButtonEnabled(this.handle, value);
  }

  SetAnimationType(typeAnim: number) {
    engine.JsPopUpSetAnimationType(this.handle, typeAnim);
  }

  GetAnimationType(): number {
    return engine.JsPopUpGetAnimationType(this.handle);
  }

  CheckProporionalScale(path: string) {
    engine.JsPopUpCheckProporionalScale(this.handle, path);
  }

  // Layers

  GetLayerPopUp(): CSprite {
    return new CSprite(new CProxy(engine.JsPopUpGetLayerPopUp(this.handle)));
  }

  GetLayerFade(): CSprite {
    return new CSprite(new CProxy(engine.JsPopUpGetLayerFade(this.handle)));
  }

  FadeIn(duration: number) {
    engine.JsPopUpFadeIn(this.handle, duration);
  }

  FadeOut(duration: number) {
    engine.JsPopUpFadeOut(this.handle, duration);
  }

  // The picture of the screen behind the popup

  GetSpriteBackFBO(): CSpriteFBO | null {
    return wrap(CSpriteFBO, engine.JsPopUpGetSpriteBackFBO(this.handle));
  }

  SetSpriteBackFBO(sprite?: CSprite | null) {
    engine.JsPopUpSetSpriteBackFBO(this.handle, handleOrNull(sprite));
  }

  AddBackFBO() {
    engine.JsPopUpAddBackFBO(this.handle);
  }

  AddBackFBOBlured() {
    engine.JsPopUpAddBackFBOBlured(this.handle);
  }

  UnloadFBO() {
    engine.JsPopUpUnloadFBO(this.handle);
  }

  // Sound

  SetBackgroundSound(soundPath: string) {
    engine.JsPopUpSetBackgroundSound(this.handle, soundPath);
  }

  GetBackgroundSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsPopUpGetBackgroundSound(this.handle));
  }

  DeleteBackgroundSound() {
    engine.JsPopUpDeleteBackgroundSound(this.handle);
  }

  /** With a number alone, the sound that is already set plays after so many seconds. */
  PlayBackgroundSoundWithDelay(arg: number | string, delay?: number) {
    if (typeof arg === "number") engine.JsPopUpPlayBackgroundSoundWithDelay(this.handle, arg);
    else engine.JsPopUpPlayBackgroundSoundWithDelay(this.handle, arg, delay);
  }
}

/** The engine counts its arguments: what is not given must not arrive. */
function createPopUp(typeAnim?: number | null, finalFadeOpacity?: number | null, path?: string | null): Handle {
  if (path) return engine.JSPopUp(typeAnim, finalFadeOpacity, path);
  if (finalFadeOpacity !== undefined) return engine.JSPopUp(typeAnim, finalFadeOpacity);
  return typeAnim ? engine.JSPopUp(typeAnim) : engine.JSPopUp();
}
