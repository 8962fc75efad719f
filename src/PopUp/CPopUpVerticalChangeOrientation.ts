import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";
import type { TurningPopupCalls } from "#engine/client";
import { CPopUp } from "#PopUp/CPopUp";

/**
 * The base of popups that are laid out for landscape. The engine turns a portrait screen before it shows the popup. A
 * subclass that calls `OnShow` itself waits for `OnDidChangedOrientation` if `ShouldChangeOrientation` returns true.
 */
export class CPopUpVerticalChangeOrientation extends CPopUp implements TurningPopupCalls {
  constructor(
    typeAnim?: CProxy | number | null,
    finalFadeOpacity?: number | null,
    _popUpResourcePath?: string | null,
    isBlackBack?: boolean | null,
  ) {
    super(
      isInstance(typeAnim, CProxy)
        ? typeAnim
        : new OwnProxy(createPopUp(typeAnim, finalFadeOpacity, _popUpResourcePath, isBlackBack)),
    );
  }

  /** The popup's main composition; the engine keeps it. */
  get m_res(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsPopUpVerticalChangeOrientation_GetRes(this.engineHandle));
  }

  set m_res(player: CAEPlayer | null) {
    engine.JsPopUpVerticalChangeOrientation_SetRes(this.engineHandle, handleOrNull(player));
  }

  // Hooks

  override OnClose() {
    engine.JsPopUpVerticalChangeOrientation_OnClose(this.engineHandle);
  }

  /** Called when the screen has turned. An override calls the base, and then lays the popup out again. */
  OnDidChangedOrientation() {
    engine.JsPopUpVerticalChangeOrientation_OnDidChangedOrientation(this.engineHandle);
  }

  /** Whether the screen must be turned first. The web build without the mobile interface never turns. */
  ShouldChangeOrientation(): boolean {
    if (engine.OS === engine.OS_WP8 && engine.WINDOWS) return false;
    if (engine.OS === engine.OS_EMSCRIPTEN && !CCommon.UseMobileUi()) return false;
    return !CCasinoSceneManager.Get().IsLandscapeOrientation();
  }

  // Called by the engine

  OnDidChangedOrientationInternal() {
    this.OnDidChangedOrientation();
  }

  ShouldChangeOrientationInternal(): boolean {
    return this.ShouldChangeOrientation();
  }

  // For subclasses and owners

  SetAllowFbo(value: boolean) {
    engine.JsPopUpVerticalChangeOrientation_SetAllowFbo(this.engineHandle, value);
  }

  GetSpriteColor(): CSprite | null {
    return wrap(CSprite, engine.JsPopUpVerticalChangeOrientation_GetSpriteColor(this.engineHandle));
  }

  AnimateFadeOpacity(duration: number) {
    engine.JsPopUpVerticalChangeOrientation_AnimateFadeOpacity(this.engineHandle, duration);
  }

  RestoreFadeOpacity(duration: number) {
    engine.JsPopUpVerticalChangeOrientation_RestoreFadeOpacity(this.engineHandle, duration);
  }

  IsWasRotatedFromPortrait(): boolean {
    return engine.JsPopUpVerticalChangeOrientation_IsWasRotatedFromPortrait(this.engineHandle);
  }

  GetBackFBOAngle(): number {
    return engine.JsPopUpVerticalChangeOrientation_GetBackFBOAngle(this.engineHandle);
  }
}

/** The engine counts its arguments, so it gets only those that are given. Null and empty text count as given. */
function createPopUp(...args: Parameters<typeof engine.JsPopUpVerticalChangeOrientation>): Handle {
  while (args.length > 0 && args.at(-1) === undefined) args.pop();
  return engine.JsPopUpVerticalChangeOrientation(...args);
}
