import type { Handle, Vector } from "./values";

/** Popups that a running slot machine shows over its reels. The first argument of each maker is the show animation. */
export interface GamePopupOperations {
  JsPopUpGame(typeShowAnim: number, isFadeInWindow: boolean): Handle;
  JsPopUpGameOnClose(popup: Handle): void;
  JsPopUpGameOnDelete(popup: Handle): void;
  JsPopUpGameOnSpace(popup: Handle): void;
  JsPopUpGameChangePopUpGeometry(popup: Handle, scale: Vector, offset: Vector): [number, number, number, number];
  JsPopUpGameLoadResource(popup: Handle, path: string): Handle;
  JsPopUpGameGetResource(popup: Handle): Handle;
  /** The popup plays this sound when it opens, and that of the next operation when it closes. */
  JsPopUpGameSoundOpenPopUp(popup: Handle, sound: Handle): void;
  JsPopUpGameSoundClosePopUp(popup: Handle, sound: Handle): void;
  JsPopUpGameScaleBackForWeb(popup: Handle, layerName: string): void;

  /** The kinds of results that players can share. */
  eShareFeedType: Record<"eSFT_winFreeSpins", number>;
  JsFacebookShareOptionPopup(typeAnim: number, isFadeInWindow: boolean, feedType: number): Handle;
  JsFacebookShareOptionPopupOnClose(popup: Handle): void;
  JsFacebookShareOptionPopupLoadResource(popup: Handle, path: string): Handle;
  /** The layout of the picture that is shared. */
  JsFacebookShareOptionPopupGetShareResource(popup: Handle): Handle | null;
  JsFacebookShareOptionPopupDisableExplicitShare(popup: Handle): void;
  JsFacebookShareOptionPopupAddOrRemoveShareCheckbox(
    popup: Handle,
    res: Handle,
    type: number,
    showDefaultShareBox: boolean,
  ): void;

  JsPopUpStartFreespin(typeShowAnim: number, isFadeInWindow: boolean, startFreeSpinAfterClose: boolean): Handle;
  /** The same as a press of the start button. */
  JsPopUpStartFreespinStartPressed(popup: Handle): void;
  JsPopUpStartFreespinLoadResource(popup: Handle, path: string): Handle;
  /** Whether the popup closes by itself during auto-spin. */
  JsPopUpStartFreespinGet_autoSpinsActiveClose(popup: Handle): boolean;
  JsPopUpStartFreespinSet_autoSpinsActiveClose(popup: Handle, value: boolean): void;
  JsPopUpStartFreespinGet_startFreeSpinAfterClose(popup: Handle): boolean;
  JsPopUpStartFreespinSet_startFreeSpinAfterClose(popup: Handle, value: boolean): void;
  /** The action that closes the popup after a while. */
  JsPopUpStartFreespinGet_timeToCloseAction(popup: Handle): Handle | null;
  JsPopUpStartFreespinSet_timeToCloseAction(popup: Handle, action: Handle | null): void;

  JsPopUpEndFreespin(typeShowAnim: number, isFadeInWindow: boolean, startFreeSpinAfterClose: boolean): Handle;
  /** The same as a press of the collect button. */
  JsPopUpEndFreespinEndPressed(popup: Handle): void;
  JsPopUpEndFreespinLoadResource(popup: Handle, path: string): Handle;
  JsPopUpEndFreespinOnClose(popup: Handle): void;
  JsPopUpEndFreespinShouldAddShareCheckbox(popup: Handle): boolean;

  JsPopUpExtraFreespin(typeAnim: number, isFadeInWindow: boolean): Handle;
  JsPopUpExtraFreespinAddRetriggerSound(popup: Handle): void;
  JsPopUpExtraFreespinClose(popup: Handle): void;

  JsPopUpStartBonus(typeShowAnim?: number, isFadeInWindow?: boolean): Handle;
  JsPopUpStartBonusStartPressed(popup: Handle): void;
  JsPopUpStartBonusOnDelete(popup: Handle): void;

  JsPopUpEndBonus(typeShowAnim: number, isFadeInWindow: boolean, feedType: number): Handle;
  JsPopUpEndBonusCollectPressed(popup: Handle): void;
  JsPopUpEndBonusSetTotalWin(popup: Handle, totalWin: number): void;
  JsPopUpEndBonusOnDelete(popup: Handle): void;

  JsPopUpGameSpecial(typeShowAnim: number, isFadeInWindow: boolean, drawAfterControlPanel: boolean): Handle;
  JsPopUpGameSpecialSetOnBackHandler(popup: Handle, listener: Handle, callback: () => void): void;
}
