/*
 * Lets the client reach the scene of a running machine and drive the bonus game in it. A handle
 * from `JsGameSceneGet` goes first into most of the scene's operations, and
 * `JsGameSceneSetBonusGame` joins a bonus game's handle to that scene. Responses go in as plain
 * strings, both through the scene and through the bonus game itself.
 */
import type { Handle } from "./values";

/** The scene of an open machine, and the bonus game that may run in it. */
export interface GameSceneOperations {
  /** Returns null while no machine is open. */
  JsGameSceneGet(): Handle | null;
  JsGameSceneAddPopUpGame(popup: Handle, backPause: number): void;
  JsGameSceneSetBonusGame(scene: Handle, game: Handle): void;
  JsGameScenePrepareBonusGame(scene: Handle, response: string): void;
  JsGameSceneEndBonusGame(scene: Handle, win: number): void;
  JsGameSceneDeleteBonusGame(scene: Handle): void;
  /**
   * The result can be null, while the bonus game's operations take a plain handle, so test it
   * first.
   */
  JsGameSceneGetBonusGame(scene: Handle): Handle | null;
  JsGameScene_AddToFBOExceptTopPanel(scene: Handle): void;
  JsGameScene_UnloadFBO(scene: Handle): void;
  JsGameScene_RemoveFBO(scene: Handle): void;

  JsBonusGame(value: unknown): Handle;
  JsBonusGameGet(): Handle | null;
  JsBonusGameInit(game: Handle, level: number): void;
  JsBonusGameLoadLevel(game: Handle): void;
  JsBonusGameLoadSounds(game: Handle): void;
  JsBonusGameSendRequest(game: Handle, itemId: number): void;
  JsBonusGameParseJsonResponse(game: Handle, response: string): void;
  JsBonusGameEndOfBonusLevel(game: Handle): void;
  /**
   * A separate number from `m_currentWin`; `JsGameSceneEndBonusGame` reads neither from its
   * caller's side, but takes the win as an argument.
   */
  JsBonusGameGet_m_win(game: Handle): number;
  JsBonusGameSet_m_win(game: Handle, win: number): void;
  JsBonusGameGet_m_currentWin(game: Handle): number;
  JsBonusGameSet_m_currentWin(game: Handle, win: number): void;
  JsBonusGameGet_m_sndBack(game: Handle): Handle | null;
  JsBonusGameSet_m_sndBack(game: Handle, sound: Handle): void;
}
