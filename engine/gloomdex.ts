import type { Handle } from "./values";

/**
 * The card album in a machine that the engine runs alone. The engine makes an object of the class that the client keeps
 * as `gloomdexAlbum` in `global_objects`, hands it a node with `SetCppInit`, and calls its operations by name.
 */
export interface GloomdexOperations {
  /** The machine that hosts the album. */
  JsGloomdexBase(): Handle;

  // What the album asks of its machine; records travel as JSON text

  /** With true, results of commands don't change the balance. */
  JsGloomdexBase_SetIgnoreSyncronize(game: Handle, value: boolean): void;
  /** Returns the page at which the album opens, counted from 1. */
  JsGloomdexBase_OpenProperAlbumPage(game: Handle): number;
  JsGloomdexBase_OnPageChangedCallback(game: Handle, newPage: number): void;
  JsGloomdexBase_ParseUpdateFromStore(game: Handle, collected: string, feature: string): void;
  JsGloomdexBase_UpdateBalance(game: Handle, balance: number): void;
  /** Opens the game in which a bonus of the album is played. */
  JsGloomdexBase_LoadGameReward(game: Handle): void;
  JsGloomdexBase_SyncronizeWithData(game: Handle, response: string): void;

  // What the album reports; pages are counted from 0

  JsGloomdexAlbum_RunOpenAlbumHandler(album: Handle): void;
  JsGloomdexAlbum_RunHideAlbumHandler(album: Handle): void;
  JsGloomdexAlbum_RunCloseAlbumHandler(album: Handle, newCards: number): void;
  JsGloomdexAlbum_RunPageChangedCallbacks(album: Handle, page: number): void;

  /** Has the engine's mini challenge show what the player has won in it. */
  JsMiniGloomdexChallengeStartShowWinAnimation(): void;
}
