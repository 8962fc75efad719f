import type { PopupOperations, TurningPopupOperations } from "#engine/popup";
import { alive, type EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { Dialogs, type FriendsPopup } from "./dialogs";
import { EnginePopup, ShowAnimation } from "./EnginePopup";
import { TurningPopup } from "./TurningPopup";

export function popupOperations(world: World): PopupOperations & TurningPopupOperations {
  const dialogs = world.get(Dialogs);

  return {
    TypeShowAnim: {
      eDefaultAnim: ShowAnimation.default,
      eNoAnim: ShowAnimation.none,
      eScaleAnim: ShowAnimation.scale,
      eNoStartAnim: ShowAnimation.noStart,
    },
    EFriendsPopupType: { eGifts: 1 },

    JSPopUp: (...args) => setUp(new EnginePopup(world), ...args),
    JsPopUpOnShow: (popup: EnginePopup) => popup.open(),
    JsPopUpOnClose: (popup: EnginePopup) => popup.close(),
    JsPopUpChangePopUpGeometry: (popup: EnginePopup, scale, offset) => popup.geometry(scale, offset),
    JsPopUpGetShouldLoadInBackground: (popup: EnginePopup) => popup.isLoadedInBackground,
    JsPopUpSetShouldLoadInBackground: (popup: EnginePopup, value) => {
      popup.isLoadedInBackground = value;
    },
    // Does nothing: some popups never call this, so each goes on by itself after `EndLoadInBackgroundInternal`.
    JsPopUpEndLoadInBackground: () => {},

    JsPopUpSetOnCloseHandler: (popup: EnginePopup, listener: EngineObject, callback) =>
      popup.onClose.add(listener, callback),
    JsPopUpSetOnDeleteHandler: (popup: EnginePopup, listener: EngineObject, callback) =>
      popup.onPopupDelete.add(listener, callback),
    JsPopUpRemoveOnDeleteEventHandler: (popup: EnginePopup, listener: EngineObject) =>
      popup.onPopupDelete.remove(listener),
    JsPopUpSetUnlockSpacebarInDelete: (popup: EnginePopup, value) => {
      popup.unlocksSpacebar = value;
    },
    JsPopUpSetBackButtonEnabled: (popup: EnginePopup, value) => {
      popup.isBackButtonEnabled = value;
    },
    JsPopUpSetAnimationType: (popup: EnginePopup, typeAnim) => {
      popup.animation = typeAnim;
    },
    JsPopUpGetAnimationType: (popup: EnginePopup) => popup.animation,
    // Art is scaled when the popup takes its place; there is nothing to check without a screen.
    JsPopUpCheckProporionalScale: () => {},

    JsPopUpGetLayerPopUp: (popup: EnginePopup) => popup.content,
    JsPopUpGetLayerFade: (popup: EnginePopup) => popup.fade,
    JsPopUpFadeIn: (popup: EnginePopup, duration) => popup.fadeTo(popup.fadeOpacity, duration),
    JsPopUpFadeOut: (popup: EnginePopup, duration) => popup.fadeTo(0, duration),

    JsPopUpGetSpriteBackFBO: (popup: EnginePopup) => alive(popup.backPicture),
    JsPopUpSetSpriteBackFBO: (popup: EnginePopup, sprite: EngineSprite | null) => popup.setBackPicture(sprite),
    JsPopUpAddBackFBO: (popup: EnginePopup) => popup.addBackPicture(),
    JsPopUpAddBackFBOBlured: (popup: EnginePopup) => popup.addBackPicture(),
    // No texture is held without a screen.
    JsPopUpUnloadFBO: () => {},

    JsPopUpSetBackgroundSound: (popup: EnginePopup, soundPath) => popup.setSound(soundPath),
    JsPopUpGetBackgroundSound: (popup: EnginePopup) => alive(popup.sound),
    JsPopUpDeleteBackgroundSound: (popup: EnginePopup) => popup.deleteSound(),
    JsPopUpPlayBackgroundSoundWithDelay: (popup: EnginePopup, arg, delay = 0) => {
      if (typeof arg === "string") popup.setSound(arg);
      popup.playSound(typeof arg === "string" ? delay : arg);
    },

    JsPopUpVerticalChangeOrientation: (typeAnim, finalFadeOpacity, resourcePath, isBlackBack) => {
      const popup = setUp(new TurningPopup(world), typeAnim, finalFadeOpacity, resourcePath);
      if (isBlackBack) popup.paintBackBlack();
      return popup;
    },
    JsPopUpVerticalChangeOrientation_OnClose: (popup: TurningPopup) => popup.close(),
    JsPopUpVerticalChangeOrientation_OnDidChangedOrientation: (popup: TurningPopup) => popup.fit(),
    JsPopUpVerticalChangeOrientation_SetAllowFbo: (popup: TurningPopup, value) => {
      popup.allowsBackPicture = value;
    },
    JsPopUpVerticalChangeOrientation_SetRes: (popup: TurningPopup, player: EngineSprite | null) => {
      popup.player = player;
    },
    JsPopUpVerticalChangeOrientation_GetRes: (popup: TurningPopup) => alive(popup.player),
    JsPopUpVerticalChangeOrientation_GetSpriteColor: (popup: TurningPopup) => popup.colourSprite,
    JsPopUpVerticalChangeOrientation_AnimateFadeOpacity: (popup: TurningPopup, duration) => popup.fadeTo(0, duration),
    JsPopUpVerticalChangeOrientation_RestoreFadeOpacity: (popup: TurningPopup, duration) =>
      popup.fadeTo(popup.fadeOpacity, duration),
    JsPopUpVerticalChangeOrientation_IsWasRotatedFromPortrait: (popup: TurningPopup) => popup.hasTurnedScreen,
    JsPopUpVerticalChangeOrientation_GetBackFBOAngle: (popup: TurningPopup) =>
      popup.hasTurnedScreen ? Math.PI / 2 : 0,

    JsFriendPopup: () => dialogs.newFriends(),
    JsFriendPopupGet: () => alive(dialogs.friends),
    JsFriendPopupGetInstance: () => alive(dialogs.friends) ?? dialogs.newFriends(),
    JsFriendPopupCheckPermissionsAndShow: (popup: FriendsPopup, type) => dialogs.askAndShowFriends(popup, type),
    JsFriendPopupShow: (popup: FriendsPopup, type) => dialogs.showFriends(popup, type),
  };
}

function setUp<T extends EnginePopup>(
  popup: T,
  typeAnim?: number | null,
  finalFadeOpacity?: number | null,
  resourcePath?: string | null,
): T {
  popup.animation = typeAnim ?? popup.animation;
  popup.fadeOpacity = finalFadeOpacity ?? popup.fadeOpacity;
  if (resourcePath) popup.load(resourcePath);
  return popup;
}
