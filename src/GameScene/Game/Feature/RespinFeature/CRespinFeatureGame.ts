import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { jsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { engine } from "#engine";
import type { RespinCallback } from "#engine/respinFeature";
import { CRespinFeatureEndPopup } from "#GameScene/Game/Feature/RespinFeature/CRespinFeatureEndPopup";
import { CRespinFeatureSound } from "#GameScene/Game/Feature/RespinFeature/CRespinFeatureSound";
import { CRespinStartPopup } from "#GameScene/Game/Feature/RespinFeature/CRespinStartPopup";
import { CRespinSymbol } from "#GameScene/Game/Feature/RespinFeature/CRespinSymbol";
import { CLayerFixedElements } from "#GameScene/Game/RollsManager/CLayerFixedElements";

/**
 * The respin feature that the engine runs by itself, flow, symbols, payout and popups. Game modules start it, follow
 * it and change single steps. The respin bonus that the client runs is another matter: it is in
 * `#GameScene/Game/RespinGame/RespinGame`.
 */
export class CRespinFeatureGame extends CSprite {
  constructor(arg: unknown = true) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsRespinGame(arg)));
    this.SetJsObject();
  }

  // Setting up; the records belong to the engine

  Init(init: object): unknown {
    return engine.JsRespinGameInit(this.handle, JSON.stringify(init));
  }

  Restore(init: object): unknown {
    return engine.JsRespinGameRestore(this.handle, JSON.stringify(init));
  }

  LoadResources(): unknown {
    return engine.JsRespinGameLoadResources(this.handle);
  }

  SetNodeNameForResizing(nodeForResizing: string) {
    engine.JsRespinGameSetNodeNameForResizing(this.handle, nodeForResizing);
  }

  SetCustomStartPopupPath(customPath: string) {
    engine.JsRespinGameSetCustomStartPopupPath(this.handle, customPath);
  }

  SetCustomEndPopupPath(customPath: string) {
    engine.JsRespinGameSetCustomEndPopupPath(this.handle, customPath);
  }

  // The flow

  StartRespin(skipRespinPopUp = false): unknown {
    return engine.JsRespinGameStartRespin(this.handle, skipRespinPopUp);
  }

  CheckRespin(skipRespinPopUp = false): unknown {
    return engine.JsRespinGameCheckRespin(this.handle, skipRespinPopUp);
  }

  RunRespin() {
    engine.JsRespinGameRunRespin(this.handle);
  }

  CheckContinueRespin() {
    engine.JSRespinGame_CheckContinueRespin(this.handle);
  }

  CheckFixedElements() {
    engine.JsRespinGameCheckFixedElements(this.handle);
  }

  ResizeRollsManager() {
    engine.JsRespinGameResizeRollsManager(this.handle);
  }

  PrePayoutFlow() {
    engine.JsRespinGamePrePayoutFlow(this.handle);
  }

  RunSymbolPayout() {
    engine.JsRespinGameRunSymbolPayout(this.handle);
  }

  RunSymbolAnimation(respinSymbol: CRespinSymbol): unknown {
    return engine.JsRespinGameRunSymbolAnimation(this.handle, respinSymbol.handle);
  }

  ShowRespinEndPopup() {
    engine.JsRespinGameShowRespinEndPopup(this.handle);
  }

  EndRespin() {
    engine.JsRespinGameEndRespin(this.handle);
  }

  // State

  IsNewRespin(): boolean {
    return engine.JsRespinGameIsNewRespin(this.handle);
  }

  IsRespin(): boolean {
    return engine.JSRespinGame_IsRespin(this.handle);
  }

  IsRunRefill(): boolean {
    return engine.JSRespinGame_IsRunRefill(this.handle);
  }

  get m_run_payout(): boolean {
    return engine.JsRespinGameIsRunPayout(this.handle);
  }

  get m_full_reels(): boolean {
    return engine.JsRespinGameIsFullReels(this.handle);
  }

  get m_finished(): boolean {
    return engine.JsRespinGameIsFinished(this.handle);
  }

  set m_finished(value: boolean) {
    engine.JsRespinGameSetFinished(this.handle, value);
  }

  get m_show_end_popup(): boolean {
    return engine.JsRespinGameGetShowEndPopUp(this.handle);
  }

  SetShowEndPopUp(val: boolean) {
    engine.JSRespinGame_SetShowEndPopUp(this.handle, val);
  }

  /** The respins that are left. */
  get m_respin_amount(): number {
    return engine.JsRespinGameGetRespinAmount(this.handle);
  }

  // Parts

  GetRespinLayerName(roll_id: number): string {
    return engine.JsRespinGameGetRespinLayerName(this.handle, roll_id);
  }

  GetLayerFixedElements(): CLayerFixedElements | null {
    return wrap(CLayerFixedElements, engine.JsRespinGameGetLayerFixedElements(this.handle));
  }

  GetRespinPanel(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsRespinGameGetRespinPanel(this.handle));
  }

  GetRespinSound(): CRespinFeatureSound | null {
    return wrap(CRespinFeatureSound, engine.JsRespinGame_GetRespinSound(this.handle));
  }

  GetPayoutSymbols(): CRespinSymbol[] {
    return wrapAll(CRespinSymbol, engine.JsRespinGame_GetPayoutSymbols(this.handle));
  }

  SetPayoutSymbols(symbols: CRespinSymbol[]) {
    const handles = symbols.map((symbol) => symbol.handle);
    engine.JsRespinGame_SetPayoutSymbols(this.handle, handles);
  }

  // Handlers: one of each kind, kept as long as the feature

  SetDelayForShowRespinDividersHandler(callback: RespinCallback) {
    engine.JsRespinGameSetDelayForShowRespinDividersHandler(this.handle, callback);
  }

  SetBeforeContinueHandler(callback: RespinCallback) {
    engine.JsRespinGameSetBeforeContinueHandler(this.handle, callback);
  }

  SetCloseHandler(callback: RespinCallback) {
    engine.JsRespinGameSetCloseHandler(this.handle, callback);
  }

  SetStartHandler(callback: RespinCallback) {
    engine.JsRespinGameSetStartHandler(this.handle, callback);
  }

  SetRefillHandler(callback: RespinCallback) {
    engine.JsRespinGameSetRefillHandler(this.handle, callback);
  }

  SetOnSpinHandler(callback: RespinCallback) {
    engine.JsRespinGameSetOnSpinHandler(this.handle, callback);
  }

  SetElementPayoutHandler(callback: RespinCallback) {
    engine.JsRespinGameSetElementPayoutHandler(this.handle, callback);
  }

  SetElementDrawLayerGetter(callback: RespinCallback) {
    engine.JsRespinGameSetElementDrawLayerGetter(this.handle, callback);
  }

  SetRespinStartPopupHandler(callback: (popup: CRespinStartPopup | null) => unknown) {
    engine.JsRespinGameSetRespinStartPopupHandler(this.handle, (popup) => callback(wrap(CRespinStartPopup, popup)));
  }

  SetCloseEndPopUpHandler(callback: (popup: CRespinFeatureEndPopup | null) => unknown) {
    engine.JsRespinGameSetCloseEndPopUpHandler(this.handle, (popup) => callback(wrap(CRespinFeatureEndPopup, popup)));
  }

  SetFullReelHandler(callback: (popup: CRespinFeatureEndPopup | null) => unknown) {
    engine.JsRespinGameSetFullReelHandler(this.handle, (popup) => callback(wrap(CRespinFeatureEndPopup, popup)));
  }

  CallFullReelHandler(popup: CRespinFeatureEndPopup) {
    engine.JsRespinGameCallFullReelHandler(this.handle, popup.handle);
  }

  /** The callback takes the server's response to a spin. */
  SetOnParseSpinHandler(callback: (response: any) => unknown): unknown {
    return engine.JsRespinGameSetOnParseSpinHandler(this.handle, jsonCallback(callback));
  }
}
