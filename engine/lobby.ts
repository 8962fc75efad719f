import type { Handle } from "./values";

/** The screen of game icons, its panels, and what shows a game's state there. */
export interface LobbyOperations {
  /** Null while there is no lobby. */
  JsLobby_Get(): Handle | null;
  JsLobby_IsLoaded(lobby: Handle): boolean;
  /** Whether a game is open over the lobby. */
  JsLobby_GetIsRunningGame(lobby: Handle): boolean;
  /** Draws the lobby into a picture, without the top panel. */
  JsLobby_AddToFBOExceptTopPanel(lobby: Handle): void;
  JsLobby_RemoveFBO(lobby: Handle): void;
  JsLobby_GetBottomPanel(lobby: Handle): Handle | null;
  JsLobby_GetIconsPanel(lobby: Handle): Handle | null;

  JsBottomPanel(): Handle;
  JsBottomPanel_ChangePanelForSubscription(panel: Handle): void;
  JsBottomPanel_GetBottomPanelPlayer(panel: Handle): Handle | null;
  JsBottomPanel_GetDeskBottomPanelPlayer(panel: Handle): Handle | null;
  JsBottomPanel_OnCollectGift(panel: Handle): void;
  JsBottomPanel_AddGiftCounterForNode(panel: Handle, node: Handle): void;
  JsBottomPanel_GetWheel(panel: Handle): Handle | null;

  JsIconsPanel(): Handle;
  /** Whether the player is to choose a game for free spins. */
  JsIconsPanel_GetFreeSpinsChooseModeEnable(panel: Handle): boolean;

  JsWheel(): Handle;
  JsWheel_RefreshTurboCollect(wheel: Handle, isWithHint: boolean, updateUserInfo: boolean): void;
  JsWheel_RefreshHourlyBonus(wheel: Handle): void;

  JsXpPromotion_IsXpPromoEnabled(): boolean;

  JsDownloadGameIndicator(): Handle;
  /** `value` is in percent. */
  JsDownloadGameIndicator_SetValue(indicator: Handle, value: number): void;
  JsDownloadGameIndicator_SetActiveDraw(indicator: Handle, value: boolean): void;

  /** A sprite that shows the icon of the game. */
  JsGameIconLoad(gameId: number): Handle;
}
