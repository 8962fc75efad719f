import type { Handle, Vector } from "./values";

/** The popup base: the popups of the queue with their fade and content layers. */
export interface PopupOperations {
  /** How popups open and close. */
  TypeShowAnim: { eNoAnim: number; eScaleAnim: number; eNoStartAnim: number; eDefaultAnim: number };

  JSPopUp(typeAnim?: number | null, finalFadeOpacity?: number | null, resourcePath?: string): Handle;
  JsPopUpOnShow(popup: Handle): void;
  JsPopUpOnClose(popup: Handle): void;
  JsPopUpChangePopUpGeometry(popup: Handle, scale: Vector, offset: Vector): [number, number, number, number];
  JsPopUpGetShouldLoadInBackground(popup: Handle): boolean;
  JsPopUpSetShouldLoadInBackground(popup: Handle, value: boolean): void;
  JsPopUpEndLoadInBackground(popup: Handle): void;

  JsPopUpSetOnCloseHandler(popup: Handle, listener: Handle, callback: () => void): void;
  JsPopUpSetOnDeleteHandler(popup: Handle, listener: Handle, callback: () => void): void;
  JsPopUpRemoveOnDeleteEventHandler(popup: Handle, listener: Handle): void;
  JsPopUpSetUnlockSpacebarInDelete(popup: Handle, value: boolean): void;
  JsPopUpSetBackButtonEnabled(popup: Handle, value: boolean): void;
  JsPopUpSetAnimationType(popup: Handle, typeAnim: number): void;
  JsPopUpGetAnimationType(popup: Handle): number;
  JsPopUpCheckProporionalScale(popup: Handle, path: string): void;

  JsPopUpGetLayerPopUp(popup: Handle): Handle;
  JsPopUpGetLayerFade(popup: Handle): Handle;
  JsPopUpFadeIn(popup: Handle, duration: number): void;
  JsPopUpFadeOut(popup: Handle, duration: number): void;

  /** The picture of the screen behind the popup. */
  JsPopUpGetSpriteBackFBO(popup: Handle): Handle | null;
  JsPopUpSetSpriteBackFBO(popup: Handle, sprite: Handle | null): void;
  JsPopUpAddBackFBO(popup: Handle): void;
  JsPopUpAddBackFBOBlured(popup: Handle): void;
  JsPopUpUnloadFBO(popup: Handle): void;

  JsPopUpSetBackgroundSound(popup: Handle, soundPath: string): void;
  JsPopUpGetBackgroundSound(popup: Handle): Handle | null;
  JsPopUpDeleteBackgroundSound(popup: Handle): void;
  /** With a delay in place of the path, plays the sound that was set before. */
  JsPopUpPlayBackgroundSoundWithDelay(popup: Handle, soundPathOrDelay: string | number, delay?: number): void;
}

/** Popups laid out for landscape, for which the engine turns a portrait screen. */
export interface TurningPopupOperations {
  EFriendsPopupType: { eGifts: number };

  JsPopUpVerticalChangeOrientation(
    typeAnim?: number | null,
    finalFadeOpacity?: number | null,
    resourcePath?: string | null,
    isBlackBack?: boolean | null,
  ): Handle;
  JsPopUpVerticalChangeOrientation_OnClose(popup: Handle): void;
  JsPopUpVerticalChangeOrientation_OnDidChangedOrientation(popup: Handle): void;
  JsPopUpVerticalChangeOrientation_SetAllowFbo(popup: Handle, value: boolean): void;
  JsPopUpVerticalChangeOrientation_SetRes(popup: Handle, player: Handle | null): void;
  JsPopUpVerticalChangeOrientation_GetRes(popup: Handle): Handle | null;
  JsPopUpVerticalChangeOrientation_GetSpriteColor(popup: Handle): Handle | null;
  JsPopUpVerticalChangeOrientation_AnimateFadeOpacity(popup: Handle, duration: number): void;
  JsPopUpVerticalChangeOrientation_RestoreFadeOpacity(popup: Handle, duration: number): void;
  JsPopUpVerticalChangeOrientation_IsWasRotatedFromPortrait(popup: Handle): boolean;
  JsPopUpVerticalChangeOrientation_GetBackFBOAngle(popup: Handle): number;

  JsFriendPopup(): Handle;
  /** Returns the friends popup if there is one, else null. */
  JsFriendPopupGet(): Handle | null;
  /** The friends popup, made when there is none. */
  JsFriendPopupGetInstance(): Handle;
  JsFriendPopupCheckPermissionsAndShow(popup: Handle, type: number): void;
  JsFriendPopupShow(popup: Handle, type: number): void;
}
