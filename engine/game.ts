import type { GameBetOperations } from "./gameBets";
import type { GameReelOperations } from "./gameReels";
import type { GameSkinOperations } from "./gameSkins";
import type { Handle } from "./values";

/**
 * The running slot machine. Many operations are the engine's own part in a step that it has offered to the client's
 * game object first.
 */
export interface GameOperations extends GameBetOperations, GameReelOperations, GameSkinOperations {
  JsGame_Get(): Handle | null;
  /** Whether the client may keep what it has parsed of a spin. */
  JsGame_IsSpinDataOptimizEnabled(): boolean;
  JsGameUtils_GameIsTournament(): boolean;
  /** Opens the game in which the free spins of a reward are played, and starts them; `token` is JSON text. */
  JsGameLoadGameFromFS(token: string): void;

  // Parts

  JsGameGetSpin(game: Handle): Handle;
  JsGameGetConfigFile(game: Handle): string;
  JsGameGetControlPanel(game: Handle): Handle | null;
  JsGameGetLinesManager(game: Handle): Handle;
  JsGameInitLinesManager(game: Handle): Handle;
  JsGameSetLinesManager(game: Handle, linesManager: Handle): boolean;
  JsGameGetLoader(game: Handle): Handle | null;
  JsGame_CreatePaytable(game: Handle): Handle;
  JsGameCreatePopUpStartBonus(game: Handle): Handle;
  JsGameCreateSpecialWins(game: Handle): Handle;

  // What the server sent, as JSON text

  /** The whole answer to the current spin. */
  JsGameGetSpinResponseJson(game: Handle): string;
  JsGameSetSpinResponseJson(game: Handle, text: string): void;
  JsGameGetSpinGameInfo(game: Handle): string;
  JsGameSetSpinGameInfo(game: Handle, text: string): void;

  // Steps of loading

  JsGameInitCustom(game: Handle): void;
  JsGameCheckForLoadingBonus(game: Handle): boolean;
  JsGameEndLoad(game: Handle, isShowLines: boolean): void;
  JsGameGameIsReady(game: Handle): void;
  JsGameIsGameReady(game: Handle): boolean;
  JsGame_GetGameId(game: Handle): number;
  JsGame_SetGameId(game: Handle, gameId: number): void;

  // Steps of a spin

  JsGameSpinStart(game: Handle): void;
  JsGameParseWins(game: Handle, wins: string): void;
  JsGameParseLevelUp(game: Handle, value: string): void;
  JsGame_OnReceiveGetBetsLevelUp(game: Handle): void;

  /** Begins to show the popups of the spin. A game may delay this call. */
  JsGameStartShowPopups(game: Handle): void;
  JsGameCheckShowCustomActions(game: Handle): void;
  JsGameCheckShow123Popup(game: Handle): void;
  JsGameCheckShowBigWinPopup(game: Handle): void;
  JsGameCheckShowVarnoJackpotPopup(game: Handle): void;
  JsGameCheckShowCollectingFeaturePopup(game: Handle): void;
  JsGameCheckShowFreeSpinPopup(game: Handle): void;
  JsGameCheckShowBonusPopup(game: Handle): void;
  JsGameCheckShowZQCelebration(game: Handle): void;
  JsGameCheckShowSarrowinChest(game: Handle): void;
  JsGameCheckShow5ofAKindPopup(game: Handle): void;
  JsGameCheckShowClickMeFeature(game: Handle): void;
  JsGameCheckShowRetriggerPopup(game: Handle): void;
  JsGameEndShowPopups(game: Handle): void;

  // State

  JsGameGetIsFreeSpin(game: Handle): boolean;
  JsGameSetIsFreeSpin(game: Handle, isFreeSpin: boolean): void;
  JsGameGetIsRespinGame(game: Handle): boolean;
  JsGameSetIsRespinGame(game: Handle, isRespin: boolean): void;
  /** Whether free spins, respins or a bonus game run; with `checkForRestore`, also if one waits to be restored. */
  JsGameGetIsAnyBonusGame(game: Handle, checkForRestore: boolean): boolean;
  JsGameGetIsGiftGame(game: Handle): boolean;
  JsGameSetIsGiftGame(game: Handle, isGift: boolean): void;
  JsGameGetIsBigWin(game: Handle): boolean;
  JsGameSetIsBigWin(game: Handle, val: boolean): void;
  JsGameIsBigWinWithBangUp(game: Handle): boolean;
  JsGameGetIsTurboSpin(game: Handle): boolean;
  JsGame_SetTurboSpin(game: Handle, spin: boolean, save: boolean): void;
  JsGameEnableFastAutoSpinWithoutAnim(game: Handle, isEnabled: boolean): void;
  JsGameIsInLiteMode(game: Handle): boolean;
  JsGameIsIsometricGame(game: Handle): boolean;
  JsGameGetIsGameInfoOpened(game: Handle): boolean;
  JsGameSetIsBackButtonEnable(game: Handle, enabled: boolean): void;
  JsGameAddCheat(game: Handle, name: string, key: string): boolean;
  JsGameAddCheatWheel(game: Handle, name: string, key: string): boolean;

  /** Raises an event on the game, also for the handlers of `JsGameAddHandlerForGameEvent`. */
  JsGameRunGameEvent(game: Handle, eventId: number): void;
  /** Adds a handler for an event of every game, also of those that open later. */
  JsGameAddHandlerForGameEvent(eventId: number, listener: Handle, handler: () => void): void;

  // Wins; times are in seconds

  JsGameCheckAddWinCoinsRegularSpins(game: Handle): boolean;
  JsGameAddWinCoins(game: Handle, win: number, time: number): void;
  JsGameUpdateWinBox(game: Handle, time: number, startSum: number): void;
  JsGameUpdateSpinWinAndQuenzel(game: Handle): void;
  JsGame_ShowCelebrationAndResumeFlow(game: Handle, callback: () => void): void;
  JsGame_ChallengeManagerOperations(game: Handle): void;
  JsGameGetStartWinSum(game: Handle): number;
  JsGameSetStartWinSum(game: Handle, value: number): void;

  // What the machine waits for, and what it leaves out

  JsGameGetAfterStopFlow(game: Handle): unknown;
  JsGameSetAfterStopFlow(game: Handle, value: unknown): void;
  JsGameGetWaitAfterStop(game: Handle): Handle | null;
  JsGameSetWaitAfterStop(game: Handle, action: Handle | null): void;
  JsGameGet_waitCreateBonusPopup(game: Handle): Handle | null;
  JsGameSet_waitCreateBonusPopup(game: Handle, action: Handle | null): void;
  JsGameGetIsPausedGamePopUp(game: Handle): boolean;
  JsGameSetIsPausedGamePopUp(game: Handle, value: boolean): void;
  JsGameGetDontShow5ofKind(game: Handle): boolean;
  JsGameSetDontShow5ofKind(game: Handle, value: boolean): void;
  JsGameGetChooseBetShowingPopup(game: Handle): boolean;
  JsGameSetChooseBetShowingPopup(game: Handle, value: boolean): void;

  // Free spins

  JsGameEndFreeSpin(game: Handle, isCheckFreeSpinsAfterClose: boolean): void;
  JsGameRestoreFreeSpins(game: Handle, json: string): void;
  /** Whether free spins start as loading ends. */
  JsGameIsFreeSpinStartEndLoad(game: Handle): boolean;
  JsGameGetFreeSpinStartEndLoad(game: Handle): boolean;
  JsGameSetIsFreeSpinStartEndLoad(game: Handle, value: boolean): void;
  JsGameGetFreeSpinId(game: Handle): number;
  JsGameIsFreeSpinBonusId(game: Handle, id: number): boolean;
  JsGameSetFreeSpinCode(game: Handle, freeSpinCode: string): void;
  JsGameChangeControlPanelAfterFS(game: Handle): void;
  JsGame_SetReceivedGiftFreeSpins(game: Handle, bonusId: number | string): void;
  /** The data with which the game is set up after its free spins, as JSON text. */
  JsGameGetInitAfterFreeSpinsValue(game: Handle): string;
  JsGameSetInitAfterFreeSpinsValue(game: Handle, value: string | null): void;
  JsGameGetIsBonusFreeSpin(game: Handle): boolean;
  JsGameSetIsBonusFreeSpin(game: Handle, isBonusFreeSpin: boolean): boolean;
  JsGameStartBonusFreespin(game: Handle): boolean;

  // Bonus games

  JsGameRestoreBonus(game: Handle, response: string): void;
  JsGameParseBonus(game: Handle, response: string): void;
  JsGameBonusGameRestore(game: Handle, json: string): void;
  JsGameGet_m_isBonusStartEndLoad(game: Handle): boolean;
  JsGameSet_m_isBonusStartEndLoad(game: Handle, value: boolean): void;
  JsGameGetActiveBonusId(game: Handle): number;
  /** Makes the bonus that was won last the active one. */
  JsGameChangeActiveBonus(game: Handle): void;
  JsGameGetBonusId(game: Handle): number;
  JsGameSetBonusId(game: Handle, id: number): void;
  JsGameIsBonusId(game: Handle, id: number): boolean;
  JsGameGetBonusCode(game: Handle): string;
  JsGameSetBonusCode(game: Handle, bonusCode: string): void;
  JsGameGetBonusLastResponse(game: Handle): string;
  JsGameIsBonusLastResponseEmpty(game: Handle): boolean;
  JsGameClearBonusLastResponse(game: Handle): boolean;

  // Level-up

  JsGame_ShowLevelUpDropdown(game: Handle): void;
  JsGame_PostponeLevelUpTooltips(game: Handle, value: boolean): void;
  JsGame_GetRewardLevel(game: Handle): number;
}
