import { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteLoader } from "#CorvelFramework/CSpriteLoader";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { endOnFailure } from "#CorvelFramework/Utils/attempt";
import { handleOf, handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle, type Vector } from "#engine";
import type { PopupCalls } from "#engine/client";

/** Scale and offset with which a popup stands on the screen. */
export type PopUpGeometry = [scaleX: number, scaleY: number, offsetX: number, offsetY: number];

/**
 * The base of every popup. The engine owns the popup: it queues, shows, closes and deletes it, and calls the hooks
 * of the object that made it. A subclass builds its content in one of three ways: at once, by calling `Create` from
 * its constructor; in `Create` after preloading, when `ShouldPreloadResources` returns true; or in `LoadResources`
 * when the constructor sets `m_shouldLoadInBackground`. Its owner shows it with `AddPopUp` of the scene manager.
 */
export class CPopUp extends CSprite implements PopupCalls {
  /** `arg` is the show animation, or the proxy of an existing popup, which is wrapped and not registered. */
  constructor(arg?: CProxy | number | null, finalFadeOpacity?: number | null, popUpResourcePath?: string | null) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(createPopUp(arg, finalFadeOpacity, popUpResourcePath)));
    this.SetName(this.constructor.name);
  }

  get m_shouldLoadInBackground(): boolean {
    return engine.JsPopUpGetShouldLoadInBackground(this.engineHandle);
  }

  set m_shouldLoadInBackground(value: boolean) {
    engine.JsPopUpSetShouldLoadInBackground(this.engineHandle, value);
  }

  // Hooks

  /** Called when the back key was pressed. Returns whether the popup has handled that. */
  OnBack(): boolean {
    return false;
  }

  OnShow() {
    engine.JsPopUpOnShow(this.engineHandle);
  }

  Create() {}

  LoadResources() {}

  /** Tells the loader what to load in the background. Returns whether the popup waits until that is done. */
  BackgroundLoading(_spriteLoader: CSpriteLoader): boolean {
    return false;
  }

  ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    return engine.JsPopUpChangePopUpGeometry(this.engineHandle, scale, offset);
  }

  /** Closes the popup; the engine deletes it when it has left the screen. */
  OnClose() {
    engine.JsPopUpOnClose(this.engineHandle);
  }

  EndLoadInBackground() {
    engine.JsPopUpEndLoadInBackground(this.engineHandle);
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
    orClose(this, () => this.OnShow());
  }

  BackgroundLoadingInternal(spriteLoader: Handle | null): boolean {
    const loader = wrap(CSpriteLoader, spriteLoader);
    return loader ? this.BackgroundLoading(loader) : false;
  }

  EndLoadInBackgroundInternal() {
    orClose(this, () => this.EndLoadInBackground());
  }

  // The life of the popup

  SetOnCloseHandler(handler: CNode, callback: () => void) {
    engine.JsPopUpSetOnCloseHandler(this.engineHandle, handleOf(handler), callback);
  }

  SetOnPopUpDeleteHandler(handler: CNode, callback: () => void) {
    engine.JsPopUpSetOnDeleteHandler(this.engineHandle, handleOf(handler), callback);
  }

  RemoveOnDeleteEventHandler(handler: CNode) {
    engine.JsPopUpRemoveOnDeleteEventHandler(this.engineHandle, handleOf(handler));
  }

  SetUnlockSpacebarInDelete(value: boolean) {
    engine.JsPopUpSetUnlockSpacebarInDelete(this.engineHandle, value);
  }

  SetBackButtonEnabled(value: boolean) {
    engine.JsPopUpSetBackButtonEnabled(this.engineHandle, value);
  }

  SetAnimationType(typeAnim: number) {
    engine.JsPopUpSetAnimationType(this.engineHandle, typeAnim);
  }

  GetAnimationType(): number {
    return engine.JsPopUpGetAnimationType(this.engineHandle);
  }

  CheckProporionalScale(path: string) {
    engine.JsPopUpCheckProporionalScale(this.engineHandle, path);
  }

  // Layers

  GetLayerPopUp(): CSprite {
    return new CSprite(new CProxy(engine.JsPopUpGetLayerPopUp(this.engineHandle)));
  }

  GetLayerFade(): CSprite {
    return new CSprite(new CProxy(engine.JsPopUpGetLayerFade(this.engineHandle)));
  }

  FadeIn(duration: number) {
    engine.JsPopUpFadeIn(this.engineHandle, duration);
  }

  FadeOut(duration: number) {
    engine.JsPopUpFadeOut(this.engineHandle, duration);
  }

  // The picture of the screen behind the popup

  GetSpriteBackFBO(): CSpriteFBO | null {
    return wrap(CSpriteFBO, engine.JsPopUpGetSpriteBackFBO(this.engineHandle));
  }

  SetSpriteBackFBO(sprite?: CSprite | null) {
    engine.JsPopUpSetSpriteBackFBO(this.engineHandle, handleOrNull(sprite));
  }

  AddBackFBO() {
    engine.JsPopUpAddBackFBO(this.engineHandle);
  }

  AddBackFBOBlured() {
    engine.JsPopUpAddBackFBOBlured(this.engineHandle);
  }

  UnloadFBO() {
    engine.JsPopUpUnloadFBO(this.engineHandle);
  }

  // Sound

  SetBackgroundSound(soundPath: string) {
    engine.JsPopUpSetBackgroundSound(this.engineHandle, soundPath);
  }

  GetBackgroundSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsPopUpGetBackgroundSound(this.engineHandle));
  }

  DeleteBackgroundSound() {
    engine.JsPopUpDeleteBackgroundSound(this.engineHandle);
  }

  /** With a number alone, plays the sound that is already set, after so many seconds. */
  PlayBackgroundSoundWithDelay(arg: number | string, delay?: number) {
    if (typeof arg === "number") engine.JsPopUpPlayBackgroundSoundWithDelay(this.engineHandle, arg);
    else engine.JsPopUpPlayBackgroundSoundWithDelay(this.engineHandle, arg, delay);
  }
}

/** Closes the popup if the step fails, so that it doesn't lie over everything, unseen. */
function orClose(popup: CPopUp, step: () => void) {
  endOnFailure(step, () => {
    try {
      popup.OnClose();
    } catch {
      // The popup's own `OnClose` may need the art that is missing.
      if (popup.proxy) engine.JsPopUpOnClose(popup.engineHandle);
    }
  });
}

/** The engine counts its arguments, so it gets only those that are given. */
function createPopUp(typeAnim?: number | null, finalFadeOpacity?: number | null, path?: string | null): Handle {
  if (path) return engine.JSPopUp(typeAnim, finalFadeOpacity, path);
  if (finalFadeOpacity !== undefined) return engine.JSPopUp(typeAnim, finalFadeOpacity);
  return typeAnim ? engine.JSPopUp(typeAnim) : engine.JSPopUp();
}
