import type { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer, CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";
import type { GamePopupCalls } from "#engine/client";
import { CPopUp, type PopUpGeometry } from "#PopUp/CPopUp";

/**
 * The base of the popups that a running slot machine shows over its reels. The constructor of a subclass loads the
 * layout, sets the sounds, and has the buttons call `OnClose` or an operation such as `StartPressed`.
 */
export class CPopUpGame extends CPopUp implements GamePopupCalls {
  static readonly POPUPGAME_FADEBG_NAME = "fadeBackground";

  /** The layout that was loaded last. */
  m_res: CGraphicsLoader | null = null;

  /** `TypeShowAnim` may be the proxy of an existing popup, which is wrapped and not registered. */
  constructor(TypeShowAnim: number | CProxy, isFadeInWindow = true) {
    super(
      isInstance(TypeShowAnim, CProxy) ? TypeShowAnim : new OwnProxy(engine.JsPopUpGame(TypeShowAnim, isFadeInWindow)),
    );
  }

  // Hooks

  override OnClose() {
    engine.JsPopUpGameOnClose(this.engineHandle);
  }

  /** Called when the engine wants to delete the popup; an override has to delete it in the end. */
  OnDelete() {
    engine.JsPopUpGameOnDelete(this.engineHandle);
  }

  /** Returns true, so that the back key does nothing to the screen below. */
  override OnBack(): boolean {
    return true;
  }

  /** The space bar closes the popup. */
  OnSpace() {
    engine.JsPopUpGameOnSpace(this.engineHandle);
  }

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    return engine.JsPopUpGameChangePopUpGeometry(this.engineHandle, scale, offset);
  }

  // Called by the engine

  OnSpaceInternal() {
    this.OnSpace();
  }

  // The layout, and the sounds with which it opens and closes

  LoadResource(path: string): CGraphicsLoader {
    this.m_res = new CGraphicsLoader(new CProxy(engine.JsPopUpGameLoadResource(this.engineHandle, path)));
    return this.m_res;
  }

  LoadResourceAE(path: string): CAEPlayer {
    const player = new CAEPlayer(new CProxy(engine.JsPopUpGameLoadResource(this.engineHandle, path)));
    this.m_res = player;
    return player;
  }

  GetResource(): CGraphicsLoader {
    return new CGraphicsLoader(new CProxy(engine.JsPopUpGameGetResource(this.engineHandle)));
  }

  /** Sets the sound that plays when the popup opens. */
  SoundOpenPopUp(sound: CBaseSound) {
    engine.JsPopUpGameSoundOpenPopUp(this.engineHandle, handleOf(sound));
  }

  SoundClosePopUp(sound: CBaseSound) {
    engine.JsPopUpGameSoundClosePopUp(this.engineHandle, handleOf(sound));
  }

  ScaleBackForWeb(layer_name = "") {
    engine.JsPopUpGameScaleBackForWeb(this.engineHandle, layer_name);
  }
}
