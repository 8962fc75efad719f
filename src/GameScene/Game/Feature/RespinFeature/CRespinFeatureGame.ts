/*
 * Gives game modules typed access to a respin feature that lives in the engine: its methods pass
 * `engineHandle` and their arguments on to engine functions. No state is kept on this side, so a
 * getter asks the engine anew at each read. What crosses the border is converted: records go in as
 * JSON text, symbols and popups go in as handles, and parts come out as wrappers or null. Control
 * comes back through the handlers, where popups and the spin response are converted before the
 * game's callback sees them.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf, wrap, wrapAll } from "#CorvelFramework/Utils/handles";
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
 * The respin feature that the engine runs by itself: flow, symbols, payout and popups. Game modules start it, follow
 * it and change single steps. The respin bonus that the client runs is another matter: it is in
 * `#GameScene/Game/RespinGame/RespinGame`.
 */
export class CRespinFeatureGame extends CSprite {
  /**
   * A `CProxy` makes this object a wrapper of a feature that exists already, and no second one is
   * created. Any other value goes to the engine as the argument for a new feature, `true` if the
   * caller gives nothing.
   */
  constructor(arg: unknown = true) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsRespinGame(arg)));
    // Runs for a wrapped feature as well as for a new one, and has to follow `super`, before which
    // there is no `this`.
    this.SetJsObject();
  }

  // Setting up; `init` is a record that only the engine reads

  Init(init: object): unknown {
    // As JSON text, the record loses functions and `undefined` fields without notice, and a cyclic
    // one throws before the engine is called. Callbacks therefore go through the setters below,
    // not through `init`.
    return engine.JsRespinGameInit(this.engineHandle, JSON.stringify(init));
  }

  Restore(init: object): unknown {
    return engine.JsRespinGameRestore(this.engineHandle, JSON.stringify(init));
  }

  LoadResources(): unknown {
    return engine.JsRespinGameLoadResources(this.engineHandle);
  }

  SetNodeNameForResizing(nodeForResizing: string) {
    engine.JsRespinGameSetNodeNameForResizing(this.engineHandle, nodeForResizing);
  }

  SetCustomStartPopupPath(customPath: string) {
    engine.JsRespinGameSetCustomStartPopupPath(this.engineHandle, customPath);
  }

  SetCustomEndPopupPath(customPath: string) {
    engine.JsRespinGameSetCustomEndPopupPath(this.engineHandle, customPath);
  }

  // The flow

  StartRespin(skipRespinPopUp = false): unknown {
    return engine.JsRespinGameStartRespin(this.engineHandle, skipRespinPopUp);
  }

  CheckRespin(skipRespinPopUp = false): unknown {
    return engine.JsRespinGameCheckRespin(this.engineHandle, skipRespinPopUp);
  }

  RunRespin() {
    engine.JsRespinGameRunRespin(this.engineHandle);
  }

  CheckContinueRespin() {
    // The engine's names are not uniform: some begin with `JSRespinGame_`, others with
    // `JsRespinGame`. A search for one spelling misses the other.
    engine.JSRespinGame_CheckContinueRespin(this.engineHandle);
  }

  CheckFixedElements() {
    engine.JsRespinGameCheckFixedElements(this.engineHandle);
  }

  ResizeRollsManager() {
    engine.JsRespinGameResizeRollsManager(this.engineHandle);
  }

  PrePayoutFlow() {
    engine.JsRespinGamePrePayoutFlow(this.engineHandle);
  }

  RunSymbolPayout() {
    engine.JsRespinGameRunSymbolPayout(this.engineHandle);
  }

  RunSymbolAnimation(respinSymbol: CRespinSymbol): unknown {
    return engine.JsRespinGameRunSymbolAnimation(this.engineHandle, handleOf(respinSymbol));
  }

  ShowRespinEndPopup() {
    engine.JsRespinGameShowRespinEndPopup(this.engineHandle);
  }

  EndRespin() {
    engine.JsRespinGameEndRespin(this.engineHandle);
  }

  // State

  IsNewRespin(): boolean {
    return engine.JsRespinGameIsNewRespin(this.engineHandle);
  }

  IsRespin(): boolean {
    return engine.JSRespinGame_IsRespin(this.engineHandle);
  }

  IsRunRefill(): boolean {
    return engine.JSRespinGame_IsRunRefill(this.engineHandle);
  }

  /**
   * Has no setter, like `m_full_reels`: an assignment throws a TypeError, as modules run in strict
   * mode.
   */
  get m_run_payout(): boolean {
    return engine.JsRespinGameIsRunPayout(this.engineHandle);
  }

  get m_full_reels(): boolean {
    return engine.JsRespinGameIsFullReels(this.engineHandle);
  }

  get m_finished(): boolean {
    return engine.JsRespinGameIsFinished(this.engineHandle);
  }

  set m_finished(value: boolean) {
    engine.JsRespinGameSetFinished(this.engineHandle, value);
  }

  /**
   * Can only be read as a property; the change goes through `SetShowEndPopUp`, unlike
   * `m_finished`, which takes an assignment.
   */
  get m_show_end_popup(): boolean {
    return engine.JsRespinGameGetShowEndPopUp(this.engineHandle);
  }

  SetShowEndPopUp(val: boolean) {
    engine.JSRespinGame_SetShowEndPopUp(this.engineHandle, val);
  }

  /** How many respins are left. */
  get m_respin_amount(): number {
    return engine.JsRespinGameGetRespinAmount(this.engineHandle);
  }

  // Parts

  GetRespinLayerName(roll_id: number): string {
    return engine.JsRespinGameGetRespinLayerName(this.engineHandle, roll_id);
  }

  GetLayerFixedElements(): CLayerFixedElements | null {
    // The result can be null, as it is for a feature that has just been made; the same holds for
    // the panel and the sound below.
    return wrap(CLayerFixedElements, engine.JsRespinGameGetLayerFixedElements(this.engineHandle));
  }

  GetRespinPanel(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsRespinGameGetRespinPanel(this.engineHandle));
  }

  GetRespinSound(): CRespinFeatureSound | null {
    return wrap(CRespinFeatureSound, engine.JsRespinGame_GetRespinSound(this.engineHandle));
  }

  GetPayoutSymbols(): CRespinSymbol[] {
    // Compare these symbols with others by `engineHandle`: they are wrapped from the engine's
    // list, not taken from the array that `SetPayoutSymbols` got.
    return wrapAll(CRespinSymbol, engine.JsRespinGame_GetPayoutSymbols(this.engineHandle));
  }

  SetPayoutSymbols(symbols: CRespinSymbol[]) {
    // The order of the array is kept, and it is the order of the payout. The arrow function passes
    // on the symbol alone, without the index that `map` adds.
    const handles = symbols.map((symbol) => handleOf(symbol));
    engine.JsRespinGame_SetPayoutSymbols(this.engineHandle, handles);
  }

  // Handlers: one of each kind, kept as long as the feature

  SetDelayForShowRespinDividersHandler(callback: RespinCallback) {
    // Callbacks of this type are handed over as they are, so they get the engine's arguments
    // unconverted: a refill told with 3 and true calls back with exactly these two.
    engine.JsRespinGameSetDelayForShowRespinDividersHandler(this.engineHandle, callback);
  }

  SetBeforeContinueHandler(callback: RespinCallback) {
    engine.JsRespinGameSetBeforeContinueHandler(this.engineHandle, callback);
  }

  SetCloseHandler(callback: RespinCallback) {
    engine.JsRespinGameSetCloseHandler(this.engineHandle, callback);
  }

  SetStartHandler(callback: RespinCallback) {
    engine.JsRespinGameSetStartHandler(this.engineHandle, callback);
  }

  SetRefillHandler(callback: RespinCallback) {
    engine.JsRespinGameSetRefillHandler(this.engineHandle, callback);
  }

  SetOnSpinHandler(callback: RespinCallback) {
    engine.JsRespinGameSetOnSpinHandler(this.engineHandle, callback);
  }

  SetElementPayoutHandler(callback: RespinCallback) {
    engine.JsRespinGameSetElementPayoutHandler(this.engineHandle, callback);
  }

  SetElementDrawLayerGetter(callback: RespinCallback) {
    engine.JsRespinGameSetElementDrawLayerGetter(this.engineHandle, callback);
  }

  SetRespinStartPopupHandler(callback: (popup: CRespinStartPopup | null) => unknown) {
    // The engine's popup is wrapped first, so the game gets a `CRespinStartPopup`, or null if
    // there is none. What the callback returns goes back to the engine.
    engine.JsRespinGameSetRespinStartPopupHandler(this.engineHandle, (popup) =>
      callback(wrap(CRespinStartPopup, popup)),
    );
  }

  SetCloseEndPopUpHandler(callback: (popup: CRespinFeatureEndPopup | null) => unknown) {
    engine.JsRespinGameSetCloseEndPopUpHandler(this.engineHandle, (popup) =>
      callback(wrap(CRespinFeatureEndPopup, popup)),
    );
  }

  SetFullReelHandler(callback: (popup: CRespinFeatureEndPopup | null) => unknown) {
    engine.JsRespinGameSetFullReelHandler(this.engineHandle, (popup) => callback(wrap(CRespinFeatureEndPopup, popup)));
  }

  CallFullReelHandler(popup: CRespinFeatureEndPopup) {
    // The reverse of the step in `SetFullReelHandler`: there a popup from the engine is wrapped,
    // here the wrapper is turned into its handle.
    engine.JsRespinGameCallFullReelHandler(this.engineHandle, handleOf(popup));
  }

  /** The callback takes the server's response to a spin. */
  SetOnParseSpinHandler(callback: (response: any) => unknown): unknown {
    // The response arrives as text and is parsed before the call: '{"wheels":[[1]]}' reaches the
    // callback as an object whose `wheels` is [[1]].
    return engine.JsRespinGameSetOnParseSpinHandler(this.engineHandle, jsonCallback(callback));
  }
}
