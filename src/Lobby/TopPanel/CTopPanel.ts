import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer, CSpritePhotoshop } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CButton } from "#CorvelFramework/GUI/CButton";
import type { COperation } from "#CorvelFramework/Operations/COperation";
import { handleOf, wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine, type Vector } from "#engine";
import { eEVENT } from "#JEventsIds";
import { CMiniSettings } from "#Lobby/MiniSettings/CMiniSettings";

/** What sends the player back to the lobby. */
export const eComeBackToLobby = {
  eCBL_lobbyBtn: 0,
  eCBL_backBtn: 1,
  eCBL_leaveBtnInPopUp: 2,
  eCBL_webLogo: 3,
  eCBL_errorPopUp: 4,
  /** The client itself, for a feature or an inbox action. */
  eCBL_calledBySystem: 5,
} as const;

export const TypeBuyButton = {
  eDefault: 0,
  eBigBuy: 1,
  eSaleBuy: 2,
  eTimeLimitedPO: 3,
  eCoinRush: 4,
  eFeatureBuy: 5,
} as const;

export const TypeBlink = { eT_none: 0, eT_normal: 1, eT_vertical: 2, eT_small: 3 } as const;

/** What the animation of a new message shows; the icons are paths. */
export interface NewMail {
  leftIcon: string;
  background: string;
  message: string;
}

/**
 * The bar above the lobby and above every game, which the engine builds and runs. Screens, games and features change
 * through it what the bar shows, put their widgets there and aim their reward flights at its parts. Times are in
 * seconds, positions are those on the screen.
 */
export class CTopPanel extends CSprite {
  /** Returns null while the engine has no top panel, and a new wrapper after the panel has been rebuilt. */
  static Get(): CTopPanel | null {
    return keptUntilDeleted("topPanel", CTopPanel, () => {
      const found = wrap(CTopPanel, engine.JsTopPanelGet());
      // A wrapper that is made while the panel is being deleted keeps its handler, but loses its `proxy`.
      const check = () => found?.proxy && found.CheckBlikStatus();
      if (found) CCasinoSceneManager.Get().AddHandlerForJEvent(eEVENT.EVENT_TOP_PANEL_CHECK_BLIK_STATUS, found, check);
      return found;
    });
  }

  /** Leaves the open game; `origin` is a member of `eComeBackToLobby`. */
  static ComeBackToLobby(origin: number) {
    engine.JsTopPanelComeBackToLobby(origin);
  }

  static IsTopPanelVertical(): boolean {
    if (engine.OS === engine.OS_EMSCRIPTEN && !CCommon.UseMobileUi()) return false;
    return !CCasinoSceneManager.Get().IsLandscapeOrientation();
  }

  GetSpritePhotoshop(): CSpritePhotoshop | null {
    return wrap(CSpritePhotoshop, engine.JsTopPanelGetSpritePhotoshop(this.engineHandle));
  }

  // Balances

  /** Counts the shown credits up by an amount that was won or collected. */
  ChangeCreditValueOn(value: number, time = 0, waitTime = 0, withUpdateBalanceAnimation = false) {
    engine.jsTopPanelChangeCreditValueOn(this.engineHandle, value, time, waitTime, withUpdateBalanceAnimation);
  }

  /** Counts the shown credits up or down to a balance. */
  ChangeCreditValue(value: number, time = 0, waitTime = 0, withUpdateBalanceAnimation = false) {
    engine.jsTopPanel_ChangeCreditValue(this.engineHandle, value, time, waitTime, withUpdateBalanceAnimation);
  }

  GetCreditsLabelLastNum(): number {
    return engine.JsTopPanel_GetCreditsLabelLastNum(this.engineHandle);
  }

  /** The number shown now, also in the middle of a count. */
  GetCreditsLabelNum(): number {
    return engine.JsTopPanel_GetCreditsLabelNum(this.engineHandle);
  }

  CreditsLabelSetNum(value: number): unknown {
    return engine.JsTopPanel_CreditsLabelSetNum(this.engineHandle, value);
  }

  GetBalanceCoinPosition(): Vector {
    return engine.JSTopPanel_GetBalanceCoinPosition(this.engineHandle);
  }

  /** Null in builds whose top panel has no gems. */
  GetBalanceGemPosition(): Vector | null {
    return engine.JSTopPanel_GetBalanceGemPosition?.(this.engineHandle) ?? null;
  }

  // Level and experience

  LockLevelBar(state: boolean) {
    engine.JsTopPanelLockLevelBar(this.engineHandle, state);
  }

  ShowLevelBar(show: boolean) {
    engine.JsTopPanel_ShowLevelBar(this.engineHandle, show);
  }

  InitLevelBar() {
    engine.JsTopPanel_InitLevelBar(this.engineHandle);
  }

  SetLevelNumber(level: number) {
    engine.JsTopPanel_SetLevelNumber(this.engineHandle, level);
  }

  RefreshExpBar(isStars = true, isMoneyRefresh = true, checkForLevelUp = false, forceImmediateUpdate = false) {
    engine.JsTopPanel_RefreshExpBar(this.engineHandle, isStars, isMoneyRefresh, checkForLevelUp, forceImmediateUpdate);
  }

  ShowXpPromotionPopUp() {
    engine.JsTopPanel_ShowXpPromotionPopUp(this.engineHandle);
  }

  GetStarGlobalPosition(): Vector {
    return engine.JsTopPanel_GetStarGlobalPosition(this.engineHandle);
  }

  GetStarPlayer(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsTopPanel_GetStarPlayer(this.engineHandle));
  }

  // What drops down from the bar

  ShowLevelUpDropdown(level: number, total: number, maxBet: number, points: number) {
    engine.JsTopPanel_ShowLevelUpDropdown(this.engineHandle, level, total, maxBet, points);
  }

  ShowXPDropDownWithRedTimer() {
    engine.JsTopPanel_ShowXPDropDownWithRedTimer(this.engineHandle);
  }

  SetDropdownsOffset(offset: number) {
    engine.JsTopPanel_SetDropdownsOffset(this.engineHandle, offset);
  }

  /** Queues an operation. When the bar starts it, the owner shows something, and finishes the operation at the end. */
  AddDropdownOperation(operation: COperation) {
    engine.JsTopPanel_AddDropdownOperation(this.engineHandle, handleOf(operation));
  }

  GetDropDownPanelsLayer(): CSprite | null {
    return wrap(CSprite, engine.JsTopPanel_GetDropDownPanelsLayer(this.engineHandle));
  }

  // The menu and its button

  /** The menu that the client has made, to which features add rows; else a bare wrapper of the engine's node. */
  GetMiniSettings(): CMiniSettings | null {
    return CMiniSettings.Get() ?? wrap(CMiniSettings, engine.JsTopPanel_GetMiniSettings(this.engineHandle));
  }

  MiniSettingsPressed() {
    engine.JsTopPanel_MiniSettingsPressed(this.engineHandle);
  }

  IsMiniSettingsShow(): boolean {
    return engine.JsTopPanel_IsMiniSettingsShow(this.engineHandle);
  }

  CloseMiniSettings(fastClose: boolean) {
    engine.JsTopPanel_CloseMiniSettings(this.engineHandle, fastClose);
  }

  /** Enables or disables the menu button; with `applyToMiniSettings`, the menu, too. */
  SetActiveMiniSettingsBnt(isActive: boolean, applyToMiniSettings = false) {
    engine.JsTopPanel_SetActiveMiniSettingsBnt(this.engineHandle, isActive, applyToMiniSettings);
  }

  /** Calls back once, when the menu has next opened or closed. */
  SetOnMSTransformedDisposableHandler(node: CNode, callback: () => void) {
    engine.JsTopPanel_SetOnMSTransformedDisposableHandler(this.engineHandle, handleOf(node), callback);
  }

  GetSettingsGlobalPosition(): Vector {
    return engine.JsTopPanel_GetSettingsGlobalPosition(this.engineHandle);
  }

  // Buttons, blink, inbox

  SetLobbyButtonState(state: boolean) {
    engine.JsTopPanelSetLobbyButtonState(this.engineHandle, state);
  }

  SetSetIsLogoButtonLocked(locked: boolean) {
    engine.JsTopPanelSetIsLogoButtonLocked(this.engineHandle, locked);
  }

  GetLobbyButtonList(): CButton[] | null {
    const buttons = engine.JsTopPanel_GetLobbyButtonList(this.engineHandle);
    return buttons && wrapAll(CButton, buttons);
  }

  StopBlik() {
    engine.JsTopPanelStopBlik(this.engineHandle);
  }

  /** Lets the engine decide again whether the bar blinks. */
  CheckBlikStatus() {
    engine.JsTopPanelCheckBlikStatus(this.engineHandle);
  }

  /** `typeButton` is a member of `TypeBuyButton`. */
  InitBuyButton(typeButton: number) {
    engine.JsTopPanel_InitBuyButton(this.engineHandle, typeButton);
  }

  OnButtonPOPressed() {
    engine.JsTopPanel_OnButtonPOPressed(this.engineHandle);
  }

  CloseBuyCoinsPopup() {
    engine.JSTopPanel_CloseBuyCoinsPopup(this.engineHandle);
  }

  SetRollingOfferTimer(time: number) {
    engine.JsTopPanel_SetRollingOfferTimer(this.engineHandle, time);
  }

  SetActiveClubs(isActive: boolean) {
    engine.JsTopPanel_SetActiveClubs(this.engineHandle, isActive);
  }

  RefreshInboxIndicator() {
    engine.JsTopPanel_RefreshInboxIndicator(this.engineHandle);
  }

  GetNewMailNotification(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsTopPanel_GetNewMailNotification(this.engineHandle));
  }

  ShowMailAnimation(notification: NewMail) {
    engine.JsTopPanel_ShowMailAnimation(this.engineHandle, JSON.stringify(notification));
  }

  // Widgets of features

  /** Returns the layer with the slots "ph_feature_1", "ph_feature_2" and so on. */
  GetLayerWithFeature(): AELayer | null {
    return wrap(AELayer, engine.JsTopPanel_GetLayerWithFeature(this.engineHandle));
  }

  OnCustomFeatureWidgetAdded() {
    engine.JSTopPanel_OnCustomFeatureWidgetAdded(this.engineHandle);
  }

  OnCustomFeatureWidgetRemoved() {
    engine.JSTopPanel_OnCustomFeatureWidgetRemoved(this.engineHandle);
  }

  SetMicroWidgetDrawLayer(sprite: CSprite) {
    engine.JsTopPanelSetMicroWidgetDrawLayer(this.engineHandle, handleOf(sprite));
  }

  ResetMicroWidgetDrawLayer() {
    engine.JsTopPanelResetMicroWidgetDrawLayer(this.engineHandle);
  }

  RemoveMicroWidget() {
    engine.JsTopPanelRemoveMicroWidget(this.engineHandle);
  }
}
