/*
 * Builds the table of operations through which the client's game modules drive a slot machine.
 * Most entries take the game as their first argument and forward to its spin, popups, panel or
 * kept values; a few have no game to work on and ask `SlotMachines` for the open one or for the
 * shared events. Answers of the server arrive as JSON text, are parsed here and handed on to the
 * readers of results. The flags in `KeptValues` are served by two small factories, while entries
 * with a side effect or a special return value are written out.
 */
import type { GameOperations } from "#engine/game";
import type { CompositeAction } from "../actions/EngineAction";
import { EnginePayTable } from "../controlPanel/EnginePayTable";
import { PlayerAccount } from "../player/PlayerAccount";
import { GamePopup } from "../popups/GamePopup";
import { EngineLinesManager } from "../reels/EngineLinesManager";
import { alive, type EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Bets } from "./Bets";
import type { EngineGame } from "./EngineGame";
import { type PopupCheck, SpecialWinsPopup } from "./GamePopups";
import { gameBetOperations } from "./gameBetOperations";
import { gameReelOperations } from "./gameReelOperations";
import { gameSkinOperations } from "./gameSkinOperations";
import type { KeptValues } from "./KeptValues";
import { FREE_SPINS } from "./protocol";
import { readBonus, readLevelUp, readWins, restoreBonus } from "./results";
import { SlotMachines } from "./SlotMachines";

export function gameOperations(world: World): GameOperations {
  const machines = world.get(SlotMachines);
  // Makes the operation for one popup check; the name given is what `offer` receives, so it has to
  // be a `PopupCheck`.
  const check = (name: PopupCheck) => (game: EngineGame) => game.popups.offer(name);
  // Shared by free spins and bonus games, so both restore calls take the same path.
  const restore = (game: EngineGame, text: string) => restoreBonus(game, JSON.parse(text));
  // Makes a getter for one kept value. The key is fixed when the table is built, but the value is
  // read at each call, from the game that is passed in. `K` ties the result type to the key.
  const get =
    <K extends keyof KeptValues>(key: K) =>
    (game: EngineGame) =>
      game.kept[key];
  // The counterpart of `get`. Its operations return nothing, so a setter whose caller expects a
  // result can't be made with it.
  const set =
    <K extends keyof KeptValues>(key: K) =>
    (game: EngineGame, value: KeptValues[K]) => {
      game.kept[key] = value;
    };

  // Later entries win in an object literal: an operation below would replace one of the same name
  // from the three spread tables.
  return {
    ...gameBetOperations(world),
    ...gameReelOperations(world),
    ...gameSkinOperations(world),

    JsGame_Get: () => machines.game,
    JsGame_IsSpinDataOptimizEnabled: () => machines.isSpinDataKept,
    JsGameUtils_GameIsTournament: () => machines.game?.machine.isTournament ?? false,
    // The token is JSON text. For example, {"rewardResult":{"gameId":7,"amount":10}} gives 10 free
    // spins and then opens machine 7, if it is installed; without an amount, one free spin is
    // given.
    JsGameLoadGameFromFS: (token) => machines.playReward(JSON.parse(token)),

    // Parts

    JsGameGetSpin: (game: EngineGame) => game.spin,
    // The config goes out as text, so changes that the client makes to its parsed copy don't reach
    // the machine.
    JsGameGetConfigFile: (game: EngineGame) => JSON.stringify(game.machine.config),
    JsGameGetControlPanel: (game: EngineGame) => game.panel,
    JsGameGetLinesManager: (game: EngineGame) => game.linesManager,
    JsGameInitLinesManager: (game: EngineGame) => game.setLinesManager(new EngineLinesManager(world)),
    // True only if `setLinesManager` hands back the very manager that was passed in.
    JsGameSetLinesManager: (game: EngineGame, manager: EngineLinesManager) => game.setLinesManager(manager) === manager,
    JsGameGetLoader: () => null,
    JsGame_CreatePaytable: () => new EnginePayTable(world),
    JsGameCreatePopUpStartBonus: () => new GamePopup(world),
    JsGameCreateSpecialWins: () => new SpecialWinsPopup(world),

    JsGameGetSpinResponseJson: (game: EngineGame) => game.response,
    JsGameSetSpinResponseJson: (game: EngineGame, text) => {
      game.response = text;
    },
    JsGameGetSpinGameInfo: (game: EngineGame) => game.gameInfo,
    JsGameSetSpinGameInfo: (game: EngineGame, text) => {
      game.gameInfo = text;
    },

    // Loading

    JsGameInitCustom: () => {},
    JsGameCheckForLoadingBonus: (game: EngineGame) => game.isBonusWaiting,
    JsGameEndLoad: (game: EngineGame) => game.endLoad(),
    JsGameGameIsReady: (game: EngineGame) => game.becomeReady(),
    JsGameIsGameReady: (game: EngineGame) => game.isReady,
    JsGame_GetGameId: (game: EngineGame) => game.machine.gameId,
    JsGame_SetGameId: (game: EngineGame, gameId) => {
      // `askServer` reads the id from the machine for each request, so later requests carry the
      // new one. The current game id in `Environment` stays as `open` set it.
      game.machine.gameId = gameId;
    },

    // Spin

    JsGameSpinStart: (game: EngineGame) => {
      game.startSpin();
    },
    JsGameParseWins: (game: EngineGame, text) => readWins(game, JSON.parse(text)),
    JsGameParseLevelUp: (game: EngineGame, text) => readLevelUp(game, JSON.parse(text)),
    // Only tells the listeners; the bets themselves aren't changed here.
    JsGame_OnReceiveGetBetsLevelUp: () => world.get(Bets).onLadderChanged.run(),

    JsGameStartShowPopups: (game: EngineGame) => game.popups.start(),
    JsGameCheckShowCustomActions: check("CheckShowCustomActions"),
    JsGameCheckShow123Popup: check("CheckShow123Popup"),
    JsGameCheckShowBigWinPopup: check("CheckShowBigWinPopup"),
    JsGameCheckShowVarnoJackpotPopup: check("CheckShowVarnoJackpotPopup"),
    JsGameCheckShowCollectingFeaturePopup: check("CheckShowCollectingFeaturePopup"),
    JsGameCheckShowFreeSpinPopup: check("CheckShowFreeSpinPopup"),
    JsGameCheckShowBonusPopup: check("CheckShowBonusPopup"),
    JsGameCheckShowZQCelebration: check("CheckShowZQCelebration"),
    JsGameCheckShowSarrowinChest: check("CheckShowSarrowinChest"),
    JsGameCheckShow5ofAKindPopup: check("CheckShow5ofAKindPopup"),
    JsGameCheckShowClickMeFeature: check("CheckShowClickMeFeature"),
    JsGameCheckShowRetriggerPopup: check("CheckShowRetriggerPopup"),
    JsGameEndShowPopups: () => {},

    // State

    JsGameGetIsFreeSpin: (game: EngineGame) => game.spin.isFreeSpin,
    JsGameSetIsFreeSpin: (game: EngineGame, isFreeSpin) => {
      // Sets the flag alone, without starting or leaving free spins. It also decides whether the
      // next request carries the free spin code.
      game.spin.isFreeSpin = isFreeSpin;
    },
    JsGameGetIsRespinGame: (game: EngineGame) => game.isRespin,
    JsGameSetIsRespinGame: (game: EngineGame, isRespin) => game.setRespin(isRespin),
    // A bonus that is still waiting counts only if the caller asks for it with `checkForRestore`.
    JsGameGetIsAnyBonusGame: (game: EngineGame, checkForRestore) =>
      game.isBonusPlayed || (checkForRestore && game.isBonusWaiting),
    JsGameGetIsGiftGame: get("isGiftGame"),
    JsGameSetIsGiftGame: set("isGiftGame"),
    JsGameGetIsBigWin: get("isBigWin"),
    JsGameSetIsBigWin: set("isBigWin"),
    JsGameIsBigWinWithBangUp: get("isBigWin"),
    // A game without a panel counts as not turbo, and setting turbo then does nothing.
    JsGameGetIsTurboSpin: (game: EngineGame) => game.panel?.isTurbo ?? false,
    JsGame_SetTurboSpin: (game: EngineGame, spin) => game.panel?.setTurbo(spin),
    JsGameEnableFastAutoSpinWithoutAnim: set("isFastAutoSpin"),
    JsGameIsInLiteMode: get("isLite"),
    JsGameIsIsometricGame: () => false,
    JsGameGetIsGameInfoOpened: (game: EngineGame) => game.payTable?.isShown ?? false,
    JsGameSetIsBackButtonEnable: (game: EngineGame, enabled) => {
      // The client says whether the key is enabled, while the kept flag says whether it is locked,
      // hence the negation.
      game.kept.isBackKeyLocked = !enabled;
    },
    // Cheats exist in builds for developers only.
    JsGameAddCheat: () => false,
    JsGameAddCheatWheel: () => false,

    JsGameRunGameEvent: (game: EngineGame, eventId) => game.raise(eventId),
    // Listens at the node shared by all games, which `SlotMachines.close` leaves in place, so no
    // game has to be open and the handler outlasts a change of machine. The handler gets no
    // arguments.
    JsGameAddHandlerForGameEvent: (eventId, listener: EngineObject, handler) =>
      machines.events.event(eventId).add(listener, () => handler()),

    // Wins

    JsGameCheckAddWinCoinsRegularSpins: (game: EngineGame) => !game.isBonusPlayed,
    // Adds to what the panel shows: with 150 in the win box, a win of 50 asks for 200. Without a
    // panel the sum starts at 0.
    JsGameAddWinCoins: (game: EngineGame, win, time) => game.showWin((game.panel?.win ?? 0) + win, time),
    // Shows the win of the spin as a whole rather than adding to the box, so a repeated call asks
    // for the same amount.
    JsGameUpdateWinBox: (game: EngineGame, time) => game.showWin(game.spin.data.win, time),
    JsGameUpdateSpinWinAndQuenzel: (game: EngineGame) => game.showWin(game.spin.data.win),
    JsGame_ShowCelebrationAndResumeFlow: (_game, callback) => {
      world.later(callback);
    },
    JsGame_ChallengeManagerOperations: () => {},
    JsGameGetStartWinSum: get("startWinSum"),
    JsGameSetStartWinSum: set("startWinSum"),

    JsGameGetAfterStopFlow: get("afterStopFlow"),
    JsGameSetAfterStopFlow: set("afterStopFlow"),
    // `alive` turns an action that has been deleted into null, so the client doesn't get hold of a
    // dead one even if nobody cleared the field.
    JsGameGetWaitAfterStop: (game: EngineGame) => alive(game.waitAfterStop),
    JsGameSetWaitAfterStop: (game: EngineGame, action: CompositeAction | null) => {
      game.waitAfterStop = action;
    },
    JsGameGet_waitCreateBonusPopup: (game: EngineGame) => alive(game.waitBonusPopup),
    JsGameSet_waitCreateBonusPopup: (game: EngineGame, action: CompositeAction | null) => {
      game.waitBonusPopup = action;
    },
    JsGameGetIsPausedGamePopUp: get("isPausedPopup"),
    JsGameSetIsPausedGamePopUp: set("isPausedPopup"),
    JsGameGetDontShow5ofKind: get("isFiveOfAKindHidden"),
    JsGameSetDontShow5ofKind: set("isFiveOfAKindHidden"),
    JsGameGetChooseBetShowingPopup: get("isChoosingBet"),
    JsGameSetChooseBetShowingPopup: set("isChoosingBet"),

    // Free spins

    JsGameEndFreeSpin: (game: EngineGame) => game.spin.leaveFreeSpins(),
    JsGameRestoreFreeSpins: restore,
    JsGameIsFreeSpinStartEndLoad: (game: EngineGame) => game.startsWithFreeSpins,
    JsGameGetFreeSpinStartEndLoad: (game: EngineGame) => game.startsWithFreeSpins,
    JsGameSetIsFreeSpinStartEndLoad: (game: EngineGame, value) => {
      game.startsWithFreeSpins = value;
    },
    // Outside free spins the answer is -1, even if another bonus is active.
    JsGameGetFreeSpinId: (game: EngineGame) => (game.spin.isFreeSpin ? game.spin.data.currentBonusId : -1),
    JsGameIsFreeSpinBonusId: (_game, id) => id === FREE_SPINS,
    JsGameSetFreeSpinCode: ({ spin }: EngineGame, code) => {
      // The code is kept in two places: `askServer` sends this one as the bonus token, and
      // `JsGameGetBonusCode` reads the one in the spin data. `JsGameSetBonusCode` changes only the
      // latter.
      spin.freeSpinCode = code;
      spin.data.bonusCode = code;
    },
    JsGameChangeControlPanelAfterFS: (game: EngineGame) => game.showFreeSpinForm(false),
    JsGame_SetReceivedGiftFreeSpins: (game: EngineGame, bonusId) => {
      // The id may come as text. It has to be a number for the strict comparison with
      // `FREE_SPINS`; text that is no number becomes NaN, which `JsGameChangeActiveBonus` passes
      // over.
      game.spin.data.bonusId = Number(bonusId);
    },
    // An unset value is given as the word "null", so the caller gets a string in either case.
    JsGameGetInitAfterFreeSpinsValue: (game: EngineGame) => game.kept.afterFreeSpins ?? "null",
    JsGameSetInitAfterFreeSpinsValue: set("afterFreeSpins"),
    JsGameGetIsBonusFreeSpin: get("isBonusFreeSpin"),
    JsGameSetIsBonusFreeSpin: (game: EngineGame, isBonusFreeSpin) => {
      game.kept.isBonusFreeSpin = isBonusFreeSpin;
      // Returns the value it has set, which is why this setter isn't made with `set`.
      return isBonusFreeSpin;
    },
    JsGameStartBonusFreespin: (game: EngineGame) => game.spin.startFreeSpins(),

    // Bonus games

    JsGameRestoreBonus: restore,
    JsGameParseBonus: (game: EngineGame, text) => readBonus(game, JSON.parse(text)),
    // Only the `answer` entry of the parsed text is passed on to the bonus game.
    JsGameBonusGameRestore: (game: EngineGame, text) => game.popups.startBonusGame(JSON.parse(text).answer),
    JsGameGet_m_isBonusStartEndLoad: get("isBonusAtEndLoad"),
    JsGameSet_m_isBonusStartEndLoad: set("isBonusAtEndLoad"),
    JsGameGetActiveBonusId: (game: EngineGame) => game.spin.data.currentBonusId,
    JsGameChangeActiveBonus: ({ spin: { data } }: EngineGame) => {
      // `bonusId` is the bonus last recorded, `currentBonusId` the active one. With 5 recorded and
      // 1 active, 5 becomes active; with 0 recorded, 1 stays, so a spin without a bonus doesn't
      // end the one in progress.
      if (data.bonusId > 0) data.currentBonusId = data.bonusId;
    },
    JsGameGetBonusId: (game: EngineGame) => game.spin.data.bonusId,
    JsGameSetBonusId: (game: EngineGame, id) => {
      game.spin.data.bonusId = id;
    },
    // Free spins have an id too but don't count as a bonus game here, and neither does an id of 0
    // or below.
    JsGameIsBonusId: (_game, id) => id > 0 && id !== FREE_SPINS,
    JsGameGetBonusCode: (game: EngineGame) => game.spin.data.bonusCode,
    JsGameSetBonusCode: (game: EngineGame, code) => {
      game.spin.data.bonusCode = code;
    },
    JsGameGetBonusLastResponse: get("bonusResponse"),
    JsGameIsBonusLastResponseEmpty: (game: EngineGame) => !game.kept.bonusResponse,
    JsGameClearBonusLastResponse: (game: EngineGame) => {
      // Has to be read before the next line overwrites the response, since the caller is told
      // whether there was one.
      const hadResponse = game.kept.bonusResponse !== "";
      game.kept.bonusResponse = "";
      return hadResponse;
    },

    // Level-up

    JsGame_ShowLevelUpDropdown: () => {},
    JsGame_PostponeLevelUpTooltips: () => {},
    JsGame_GetRewardLevel: () => world.get(PlayerAccount).level,
  };
}
