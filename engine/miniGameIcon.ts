import type { Handle } from "./values";

/** The icon of a slot game that the engine builds inside a node. Its parameters travel as JSON text. */
export interface MiniGameIconOperations {
  JsMiniGameIcon(node: Handle): Handle;
  JsMiniGameIcon_Setup(icon: Handle): void;
  JsMiniGameIcon_SetParams(icon: Handle, params: string): void;
  JsMiniGameIcon_GetParams(icon: Handle): string;
  JsMiniGameIcon_SetSneakpeekPlayer(icon: Handle, player: Handle): void;
  JsMiniGameIcon_SetDownloadPlayer(icon: Handle, player: Handle): void;
  JsMiniGameIcon_SetExternalPlayButton(icon: Handle, button: Handle): void;
  JsMiniGameIcon_GetResources(icon: Handle): Handle | null;
  JsMiniGameIcon_IsIconDownloaded(icon: Handle): boolean;
  JsMiniGameIcon_ChangeGameImage(icon: Handle): void;
  JsMiniGameIcon_HideSneakPeek(icon: Handle): void;
  JsMiniGameIcon_GoToGame(icon: Handle): void;
  JsMiniGameIcon_PlayGame(icon: Handle): void;
  JsMiniGameIcon_OnGameIsReadyHandler(icon: Handle, listener: Handle, callback: () => void): void;
  JsMiniGameIcon_OnIconLoadedHandler(icon: Handle, listener: Handle, callback: () => void): void;
}
