import type { Handle } from "./values";

/** Called by the engine's respin feature, with arguments that only the feature knows. */
export type RespinCallback = (...args: any[]) => unknown;
/** Gets a popup of the feature, or null when there is none. */
export type RespinPopupCallback = (popup: Handle | null) => unknown;

/** The respin feature that the engine runs by itself: flow, symbols, popups and sounds. */
export interface RespinFeatureOperations {
  JsRespinGame(arg: unknown): Handle;
  /** `init` is a record as JSON text. */
  JsRespinGameInit(feature: Handle, init: string): unknown;
  JsRespinGameRestore(feature: Handle, init: string): unknown;
  JsRespinGameLoadResources(feature: Handle): unknown;

  JsRespinGameStartRespin(feature: Handle, skipRespinPopUp: boolean): unknown;
  JsRespinGameCheckRespin(feature: Handle, skipRespinPopUp: boolean): unknown;
  JsRespinGameRunRespin(feature: Handle): void;
  JSRespinGame_CheckContinueRespin(feature: Handle): void;
  JsRespinGameCheckFixedElements(feature: Handle): void;
  JsRespinGameResizeRollsManager(feature: Handle): void;
  JsRespinGamePrePayoutFlow(feature: Handle): void;
  JsRespinGameRunSymbolPayout(feature: Handle): void;
  JsRespinGameRunSymbolAnimation(feature: Handle, symbol: Handle): unknown;
  JsRespinGameShowRespinEndPopup(feature: Handle): void;
  JsRespinGameEndRespin(feature: Handle): void;

  JsRespinGameIsNewRespin(feature: Handle): boolean;
  JSRespinGame_IsRespin(feature: Handle): boolean;
  JSRespinGame_IsRunRefill(feature: Handle): boolean;
  JsRespinGameIsRunPayout(feature: Handle): boolean;
  JsRespinGameIsFullReels(feature: Handle): boolean;
  JsRespinGameIsFinished(feature: Handle): boolean;
  JsRespinGameSetFinished(feature: Handle, value: boolean): void;
  JsRespinGameGetShowEndPopUp(feature: Handle): boolean;
  JSRespinGame_SetShowEndPopUp(feature: Handle, val: boolean): void;
  /** The respins that are left. */
  JsRespinGameGetRespinAmount(feature: Handle): number;

  JsRespinGameGetRespinLayerName(feature: Handle, rollId: number): string;
  JsRespinGameGetLayerFixedElements(feature: Handle): Handle | null;
  JsRespinGameGetRespinPanel(feature: Handle): Handle | null;
  JsRespinGame_GetPayoutSymbols(feature: Handle): Handle[];
  JsRespinGame_SetPayoutSymbols(feature: Handle, symbols: Handle[]): void;
  JsRespinGame_GetRespinSound(feature: Handle): Handle | null;
  JsRespinGameSetNodeNameForResizing(feature: Handle, nodeForResizing: string): void;
  JsRespinGameSetCustomStartPopupPath(feature: Handle, customPath: string): void;
  JsRespinGameSetCustomEndPopupPath(feature: Handle, customPath: string): void;

  // One callback of each kind, kept as long as the feature

  JsRespinGameSetDelayForShowRespinDividersHandler(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetBeforeContinueHandler(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetCloseHandler(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetStartHandler(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetRefillHandler(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetOnSpinHandler(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetElementPayoutHandler(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetElementDrawLayerGetter(feature: Handle, callback: RespinCallback): void;
  JsRespinGameSetRespinStartPopupHandler(feature: Handle, callback: RespinPopupCallback): void;
  JsRespinGameSetCloseEndPopUpHandler(feature: Handle, callback: RespinPopupCallback): void;
  JsRespinGameSetFullReelHandler(feature: Handle, callback: RespinPopupCallback): void;
  JsRespinGameCallFullReelHandler(feature: Handle, popup: Handle): void;
  /** The response arrives as JSON text. */
  JsRespinGameSetOnParseSpinHandler(feature: Handle, callback: (response: string) => unknown): unknown;

  JsRespinSymbol(xmlElement: unknown, feature?: Handle): Handle;
  JsRespinSymbolGetCopy(symbol: Handle): Handle;
  JsRespinSymbolSetFeature(symbol: Handle, feature: Handle): void;
  JsRespinSymbolResetVisibility(symbol: Handle): void;
  JsRespinSymbolSetRoll(symbol: Handle, indexRoll: number): void;
  JsRespinSymbolStopingStart(symbol: Handle): void;
  JsRespinSymbolEndStopingAnim(symbol: Handle): void;
  JsRespinSymbolSetRate(symbol: Handle, rate: number): void;
  JsRespinSymbolGetNumber(symbol: Handle): number;
  JsRespinSymbolUpdateTexts(symbol: Handle, nameLayer: string): void;
  JsRespinSymbolUpdateNormalLabel(symbol: Handle): void;
  JsRespinSymbolGetPlayPayoutWinboxAnim(symbol: Handle): boolean;
  JsRespinSymbolSetPlayPayoutWinboxAnim(symbol: Handle, isPlay: boolean): void;

  JsRespinEndPopup(): Handle;
  JsRespinEndPopupLoadResourceWithWin(popup: Handle, path: string, win: number): void;
  JsRespinEndPopup_OnClose(popup: Handle): void;
  JsRespinEndPopup_SetFinalWinValue(popup: Handle, win: number): void;

  JsRespinBaseSound(): Handle;
  JsRespinSound_BeforeRunRespin(sound: Handle): void;
  JsRespinSound_RunRespin(sound: Handle): void;
  JsRespinSound_Spin(sound: Handle): void;
  JsRespinSound_ContinueRespin(sound: Handle): void;
  JsRespinSound_EndPopup(sound: Handle): void;
  JsRespinSound_GetBackgroundSound(sound: Handle): Handle | null;
}
