import type { RespinFeatureOperations } from "#engine/respinFeature";
import { BonusEndPopup } from "../popups/GamePopup";
import type { SymbolXml } from "../reels/EngineSymbol";
import type { World } from "../World";
import { RespinFeature, type RespinMoment, RespinSounds, RespinSymbol } from "./RespinFeature";

export function respinFeatureOperations(world: World): RespinFeatureOperations {
  const on = (moment: RespinMoment) => (feature: RespinFeature, callback: (...args: any[]) => unknown) => {
    feature.callbacks[moment] = callback;
  };
  const setUp = (feature: RespinFeature, text: string) => {
    feature.settings = JSON.parse(text);
    return true;
  };

  return {
    JsRespinGame: () => new RespinFeature(world),
    JsRespinGameInit: setUp,
    JsRespinGameRestore: setUp,
    JsRespinGameLoadResources: () => true,

    JsRespinGameStartRespin: (feature: RespinFeature) => feature.start(),
    JsRespinGameCheckRespin: (feature: RespinFeature) => feature.isRunning,
    JsRespinGameEndRespin: (feature: RespinFeature) => feature.end(),
    // A test plays what happens between the start and the end.
    JsRespinGameRunRespin: () => {},
    JSRespinGame_CheckContinueRespin: () => {},
    JsRespinGameCheckFixedElements: () => {},
    JsRespinGameResizeRollsManager: () => {},
    JsRespinGamePrePayoutFlow: () => {},
    JsRespinGameRunSymbolPayout: () => {},
    JsRespinGameRunSymbolAnimation: () => 0,
    JsRespinGameShowRespinEndPopup: () => {},
    JsRespinGameSetNodeNameForResizing: () => {},
    JsRespinGameSetCustomStartPopupPath: () => {},
    JsRespinGameSetCustomEndPopupPath: () => {},

    JsRespinGameIsNewRespin: (feature: RespinFeature) => feature.isNew,
    JSRespinGame_IsRespin: (feature: RespinFeature) => feature.isRunning,
    JSRespinGame_IsRunRefill: (feature: RespinFeature) => feature.isRefilling,
    JsRespinGameIsRunPayout: (feature: RespinFeature) => feature.isPayingOut,
    JsRespinGameIsFullReels: (feature: RespinFeature) => feature.areReelsFull,
    JsRespinGameIsFinished: (feature: RespinFeature) => feature.isFinished,
    JsRespinGameSetFinished: (feature: RespinFeature, value) => {
      feature.isFinished = value;
    },
    JsRespinGameGetShowEndPopUp: (feature: RespinFeature) => feature.showsEndPopup,
    JSRespinGame_SetShowEndPopUp: (feature: RespinFeature, val) => {
      feature.showsEndPopup = val;
    },
    JsRespinGameGetRespinAmount: (feature: RespinFeature) => feature.respinsLeft,

    JsRespinGameGetRespinLayerName: (_feature, rollId) => `respin_${rollId}`,
    JsRespinGameGetLayerFixedElements: (feature: RespinFeature) => feature.fixedSymbols,
    JsRespinGameGetRespinPanel: (feature: RespinFeature) => feature.panel,
    JsRespinGame_GetPayoutSymbols: (feature: RespinFeature) => feature.payoutSymbols,
    JsRespinGame_SetPayoutSymbols: (feature: RespinFeature, symbols) => {
      feature.payoutSymbols = symbols as RespinSymbol[];
    },
    JsRespinGame_GetRespinSound: (feature: RespinFeature) => feature.sounds,

    JsRespinGameSetDelayForShowRespinDividersHandler: on("dividers"),
    JsRespinGameSetBeforeContinueHandler: on("continue"),
    JsRespinGameSetCloseHandler: on("close"),
    JsRespinGameSetStartHandler: on("start"),
    JsRespinGameSetRefillHandler: on("refill"),
    JsRespinGameSetOnSpinHandler: on("spin"),
    JsRespinGameSetElementPayoutHandler: on("payout"),
    JsRespinGameSetElementDrawLayerGetter: on("drawLayer"),
    JsRespinGameSetRespinStartPopupHandler: on("startPopup"),
    JsRespinGameSetCloseEndPopUpHandler: on("endPopup"),
    JsRespinGameSetFullReelHandler: on("fullReels"),
    JsRespinGameCallFullReelHandler: (feature: RespinFeature, popup) => {
      feature.tell("fullReels", popup);
    },
    JsRespinGameSetOnParseSpinHandler: on("parse"),

    JsRespinSymbol: (xml: SymbolXml, feature) =>
      Object.assign(new RespinSymbol(world).describe(xml), { feature: (feature as RespinFeature | undefined) ?? null }),
    JsRespinSymbolGetCopy: (symbol: RespinSymbol) => symbol.copy(),
    JsRespinSymbolSetFeature: (symbol: RespinSymbol, feature: RespinFeature) => {
      symbol.feature = feature;
    },
    JsRespinSymbolResetVisibility: (symbol: RespinSymbol) => symbol.resetVisibility(),
    JsRespinSymbolSetRoll: (symbol: RespinSymbol, indexRoll) => {
      symbol.roll = indexRoll;
    },
    JsRespinSymbolStopingStart: (symbol: RespinSymbol) => symbol.startStopping(),
    JsRespinSymbolEndStopingAnim: (symbol: RespinSymbol) => symbol.endStopping(),
    JsRespinSymbolSetRate: (symbol: RespinSymbol, rate) => {
      symbol.value = rate;
    },
    JsRespinSymbolGetNumber: (symbol: RespinSymbol) => symbol.value,
    // The value is written on the art, which nobody reads here.
    JsRespinSymbolUpdateTexts: () => {},
    JsRespinSymbolUpdateNormalLabel: () => {},
    JsRespinSymbolGetPlayPayoutWinboxAnim: (symbol: RespinSymbol) => symbol.showsWinBox,
    JsRespinSymbolSetPlayPayoutWinboxAnim: (symbol: RespinSymbol, isPlay) => {
      symbol.showsWinBox = isPlay;
    },

    JsRespinEndPopup: () => new BonusEndPopup(world),
    JsRespinEndPopupLoadResourceWithWin: (popup: BonusEndPopup, path, win) => {
      popup.load(path);
      popup.showWin(win);
    },
    JsRespinEndPopup_OnClose: (popup: BonusEndPopup) => popup.close(),
    JsRespinEndPopup_SetFinalWinValue: (popup: BonusEndPopup, win) => popup.showWin(win),

    JsRespinBaseSound: () => new RespinSounds(world),
    // The sounds belong to art that the engine doesn't have.
    JsRespinSound_BeforeRunRespin: () => {},
    JsRespinSound_RunRespin: () => {},
    JsRespinSound_Spin: () => {},
    JsRespinSound_ContinueRespin: () => {},
    JsRespinSound_EndPopup: () => {},
    JsRespinSound_GetBackgroundSound: (sounds: RespinSounds) => sounds.background,
  };
}
