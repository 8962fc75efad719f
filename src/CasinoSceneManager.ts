import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { keptInstance, statics } from "#CorvelFramework/Utils/kept";
import { rebind } from "#CorvelFramework/Utils/rebind";
import { engine, type Handle, type Vector } from "#engine";

declare module "#engine/globalObjects" {
  interface Statics {
    casinoSceneManager?: CCasinoSceneManager;
  }
}

/**
 * The root of the scene: every scene, popup and widget layer lives under it. Managers and features add their nodes
 * here, use it as the listener of long-lived handlers, and raise and hear the client's global events on it.
 */
export class CCasinoSceneManager extends CSprite {
  m_eventsNode: CNode | null = null;

  /** The one instance. It outlives a reload of the code, and has the operations that are loaded now. */
  static Get(): CCasinoSceneManager {
    const make = () => new CCasinoSceneManager(new CProxy(engine.JsCasinoSceneManagerGet()));
    const manager = keptInstance("casinoSceneManager", CCasinoSceneManager, make, statics());
    if (manager.m_eventsNode) rebind(manager.m_eventsNode, CNode);
    return manager;
  }

  static AddFriendsPermissionPopup(): CCasinoSceneManager {
    engine.JsCasinoSceneManagerAddFriendsPermissionPopup();
    return CCasinoSceneManager.Get();
  }

  /** The node on which features share in-process events. Always get it here: its other wrappers have no listeners. */
  GetEventsNode(): CNode {
    if (this.m_eventsNode) return this.m_eventsNode;
    const found = wrap(CNode, engine.JsNodeGetSubNodeByName(this.engineHandle, "JEventsNode"));
    this.m_eventsNode = found ?? new CNode().SetName("JEventsNode");
    this.AddChild(this.m_eventsNode);
    return this.m_eventsNode;
  }

  // Popups

  /**
   * Queues the popup. The engine's constants say what the scenes below it do meanwhile (`State_to_...`), which popups
   * it goes before (`eDisplayPriority_...`) and over which it lies (`POPUP_LEVEL__...`).
   */
  AddPopUp(
    popup: CNode,
    belowScenesState = engine.State_to_Touches,
    priority = engine.eDisplayPriority_Default,
    level = engine.POPUP_LEVEL__NORMAL,
  ) {
    engine.JsCasinoSceneManagerAddPopUp(this.engineHandle, handleOf(popup), belowScenesState, priority, level);
  }

  DeletePopUp(popup: CNode) {
    engine.JsCasinoSceneManagerDeletePopUp(this.engineHandle, handleOf(popup));
  }

  IsAnyPopUpOnScreen(): boolean {
    return engine.JsCasinoSceneManagerIsAnyPopUpOnScreen(this.engineHandle);
  }

  /** `origin` names the flow that opens the popup. */
  AddPopUpBuyCoins(origin = "") {
    engine.JsCasinoSceneManagerAddPopUpBuyCoins(this.engineHandle, origin);
  }

  SetChooseGame(chooseGame: CNode, priority = engine.eDisplayPriority_Normal) {
    engine.JsCasinoSceneManagerSetChooseGame(this.engineHandle, handleOf(chooseGame), priority);
  }

  /** The engine takes the listener itself here, not its handle. */
  SetOnGotFriendsPermissionHadler(node: CNode, callback: () => void): CCasinoSceneManager {
    engine.JsCasinoSceneManagerSetOnGotFriendsPermissionHadler(this.engineHandle, node, callback);
    return CCasinoSceneManager.Get();
  }

  ShowRateUsHandler() {
    engine.JsCasinoSceneManagerShowRateUsHandler(this.engineHandle);
  }

  ShowRateUsPopUpLater() {
    engine.JsCasinoSceneManagerShowRateUsPopUpLater(this.engineHandle);
  }

  ShowNoCashierError() {
    engine.JsCasinoSceneManagerShowNoCashierError(this.engineHandle);
  }

  OpenContactUsSupport() {
    engine.JsCasinoSceneManagerOpenContactUsSupport(this.engineHandle);
  }

  // Scenes and games

  LoadGameScene(loader: CNode | null, isResetScenes = true, call_CheckFinishedSuperFS_OnGameLoaded = false) {
    engine.JsCasinoSceneManagerLoadGameScene(
      this.engineHandle,
      handleOrNull(loader),
      isResetScenes,
      call_CheckFinishedSuperFS_OnGameLoaded,
    );
  }

  RemoveScene(scene: CNode) {
    engine.JsCasinoSceneManagerRemoveScene(this.engineHandle, handleOf(scene));
  }

  IsTopSceneGameSceneOrLobby(): boolean {
    return engine.JsCasinoSceneManagerIsTopSceneGameSceneOrLobby(this.engineHandle);
  }

  GetLoader(): Handle | null {
    return engine.JsCasinoSceneManagerGetLoader(this.engineHandle);
  }

  StartBonusGame() {
    engine.JsCasinoSceneManagerStartBonusGame(this.engineHandle);
  }

  OnFreeSpinsComplete() {
    engine.JsCasinoSceneManagerOnFreeSpinsComplete(this.engineHandle);
  }

  SetIsSpecialBonusGameFinished(isFinished: boolean) {
    engine.JsCasinoSceneManagerSetIsSpecialBonusGameFinished(this.engineHandle, isFinished);
  }

  LaunchGameFromDeeplink(gameId: number) {
    engine.JsCasinoSceneManagerLaunchGameFromDeeplink(this.engineHandle, gameId);
  }

  AddGameToLastPlayedGamesList(gameId: number, showEvenIfGameIsHidden = false) {
    engine.JsCasinoSceneManagerAddGameToLastPlayedGamesList(this.engineHandle, gameId, showEvenIfGameIsHidden);
  }

  GetLastPlayedGamesList(): number[] {
    return engine.JsCasinoSceneManagerGetLastPlayedGamesList(this.engineHandle);
  }

  // Widget layers

  GetWidgetSceneManager(): CSprite | null {
    return wrap(CSprite, engine.JsCasinoSceneManagerGetWidgetSceneManager(this.engineHandle));
  }

  GetWidgetSceneUnderPopUp(): CSprite | null {
    return wrap(CSprite, engine.JsCasinoSceneManagerGetWidgetSceneUnderPopUp(this.engineHandle));
  }

  GetWidgetSceneAbovePopUp(): CSprite | null {
    return wrap(CSprite, engine.JsCasinoSceneManagerGetWidgetSceneAbovePopUp(this.engineHandle));
  }

  GetWidgetSceneForFx(): CSprite | null {
    return wrap(CSprite, engine.JsCasinoSceneManagerGetWidgetSceneForFx(this.engineHandle));
  }

  PlaceWidgetUnderPopUps(widget: CNode, priority: number) {
    engine.JsCasinoSceneManagerPlaceWidgetUnderPopUps(this.engineHandle, handleOf(widget), priority);
  }

  PlaceWidgetAbovePopUps(widget: CNode, priority: number) {
    engine.JsCasinoSceneManagerPlaceWidgetAbovePopUps(this.engineHandle, handleOf(widget), priority);
  }

  SetEnableWidgetScene(enabled: boolean) {
    engine.JsCasinoSceneManagerSetEnableWidgetScene(this.engineHandle, enabled);
  }

  /** Widgets keep their parents; game modules still call this. */
  ReAddWidgetsToParent(_node?: CNode) {}

  // Screen and keyboard

  /** Whether the screen is wider than high: screens with two layouts choose by this. */
  IsLandscapeOrientation(): boolean {
    return engine.JsCasinoSceneManagerIsLandscapeOrientation(this.engineHandle);
  }

  IsChangeOrientationProcessActive(): boolean {
    return engine.JsCasinoSceneManagerIsChangeOrientationProcessActive(this.engineHandle);
  }

  /** Only meant for the web build. */
  IsWebVertical(): boolean {
    return engine.JsCasinoSceneManagerIsWebVertical(this.engineHandle);
  }

  SetEndChangeOrientationHandler(node: CNode, callback: () => void) {
    engine.JsCasinoSceneManagerSetEndChangeOrientationHandler(this.engineHandle, handleOf(node), callback);
  }

  GetKeyboardSize(): Vector {
    return engine.JsCasinoSceneManagerGetKeyboardSize(this.engineHandle);
  }

  SetKeyboardShowHandler(node: CNode, callback: () => void) {
    engine.JsCasinoSceneManagerSetKeyboardShowHandler(this.engineHandle, handleOf(node), callback);
  }

  SetKeyboardHideHandler(node: CNode, callback: () => void) {
    engine.JsCasinoSceneManagerSetKeyboardHideHandler(this.engineHandle, handleOf(node), callback);
  }

  SetSpacebarLock(locked: boolean) {
    engine.JsCasinoSceneManagerSetSpacebarLock(this.engineHandle, locked);
  }

  SetBackButtonLock(locked: boolean) {
    engine.JsCasinoSceneManagerSetBackButtonLock(this.engineHandle, locked);
  }

  // Services of the engine

  SetNewCashierState(state: number) {
    engine.JsCasinoSceneManagerSetNewCashierState(this.engineHandle, state);
  }

  GetNewCashierState(): number {
    return engine.JsCasinoSceneManagerGetNewCashierState(this.engineHandle);
  }

  /** Refreshes the balance and the level on the screen. */
  UpdateUserInfo() {
    engine.JsCasinoSceneManagerUpdateUserInfo(this.engineHandle);
  }

  /** Plays the engine's own lobby music if there is no path. */
  PlayLobbyBackgroundSound(filePath: string | null = null) {
    if (filePath) engine.JsCasinoSceneManagerPlayLobbyBackgroundSound(this.engineHandle, filePath);
    else engine.JsCasinoSceneManagerPlayLobbyBackgroundSound(this.engineHandle);
  }

  DeleteLobbyBackgroundSound() {
    engine.JsCasinoSceneManagerDeleteLobbyBackgroundSound(this.engineHandle);
  }

  CreateFacebookShareImage(params: object) {
    engine.JsCasinoSceneManagerCreateFacebookShareImage(this.engineHandle, JSON.stringify(params));
  }

  /** Raises an engine event on the manager in the next frame; `SendEventNotification` does it at once. */
  PostEventNotification(eventId: number) {
    engine.JsCasinoSceneManagerPostEventNotification(this.engineHandle, eventId);
  }

  SendEventNotification(eventId: number) {
    engine.JsCasinoSceneManagerSendEventNotification(this.engineHandle, eventId);
  }
}
