import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { SymbolCalls } from "#engine/client";
import type { CRoll } from "#GameScene/Game/RollsManager/CRoll";
import { CParseLayer } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayer";
import { СParseLayerAfterEffect } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayerAfterEffect";

/** A kind of symbol as the game's data describes it; games read settings of their own from the attributes. */
export interface ElementParams {
  attrs: Record<string, any>;
}

/** Which sound plays when a symbol stops. */
export interface StopSound {
  noSound: boolean;
  idd: number;
  /** A map id, which only the engine reads; -1 for none. */
  mapID: number;
}

/**
 * A reel symbol, and the base of all kinds that a game makes itself. A game makes one template per kind; the symbols
 * on the reels are made by the template's `GetCopy`. The engine leaves the steps of a symbol to its client object. A
 * class that changes some of them also overrides `GetCopy`, to make copies of its own class: the engine doesn't call
 * the steps of copies that are made here.
 */
export class CGameElement extends CSprite implements SymbolCalls {
  /** The description of the symbol's kind; null for a copy, unless its class passes the description on. */
  m_elementParams: ElementParams | null;

  /** `arg` is the symbol's XML element, or the proxy of an existing symbol. */
  constructor(arg: unknown, elementParams: ElementParams | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsGameElement(arg)));
    this.SetJsObject();
    this.m_elementParams = elementParams;
  }

  // Copies for the reels

  override GetCopy(): CGameElement {
    const copy = new CGameElement(this.GetProxyCopy());
    copy.DisableProxyFunctionFromCppToJS();
    return copy;
  }

  GetProxyCopy(): CProxy {
    return new CProxy(engine.JsGameElementGetCopy(this.engineHandle));
  }

  // The steps of a symbol, called by the engine

  StartSpin(_rollID: number) {}

  SetRoll(indexRoll: number) {
    engine.JsGameElementSetRoll(this.engineHandle, indexRoll);
  }

  ResetVisibility() {
    engine.JsGameResetVisibility(this.engineHandle);
  }

  SetNormalState() {
    engine.JsGameElementSetNormalState(this.engineHandle);
  }

  StopingStart() {
    engine.JsGameElementStopingStart(this.engineHandle);
  }

  EndStoppingAnim() {
    engine.JsGameElementEndStoppingAnim(this.engineHandle);
  }

  SetStoppedState() {
    engine.JsGameSetStoppedState(this.engineHandle);
  }

  /** Called when all reels have stopped. Returns for how many seconds the game waits while the symbol changes. */
  StartTransformationBeforeFlow(): number {
    return 0;
  }

  SetActiveState() {
    engine.JsGameElementSetActiveState(this.engineHandle);
  }

  StartActiveState() {
    engine.JsGameElementStartActiveState(this.engineHandle);
  }

  StartAnimation() {
    engine.JsGameElementStartAnimation(this.engineHandle);
  }

  LoadActive() {
    engine.JsGameElementLoadActive(this.engineHandle);
  }

  /** The files to load together with the active look. */
  AddActiveListToLoader(): string[] {
    return [];
  }

  /** `id` is the sound that the engine would play. */
  GetStopSound(id: number): StopSound {
    return { noSound: false, idd: id, mapID: -1 };
  }

  _GetStopSoundIntertal(id: number): [id: number, mapID: number] {
    const { noSound, idd, mapID } = this.GetStopSound(id);
    return [noSound ? -1 : idd, mapID];
  }

  // The symbol's kind, state and place

  GetID(): number {
    return engine.JsGameElementGetID(this.engineHandle);
  }

  GetType(): string {
    return engine.JsGameElementGetType(this.engineHandle);
  }

  SetType(type: string) {
    engine.JsGameElementSetType(this.engineHandle, type);
  }

  GetIsWild(): boolean {
    return engine.JsGameElementGetIsWild(this.engineHandle);
  }

  GetIsScatters(): boolean {
    return engine.JsGameElementGetIsScatters(this.engineHandle);
  }

  GetState(): number {
    return engine.JsGameElementGetState(this.engineHandle);
  }

  GetNumberOfRoll(): number {
    return engine.JsGameGetNumberOfRoll(this.engineHandle);
  }

  GetPosInRoll(): number {
    return engine.JsGameGetPosInRoll(this.engineHandle);
  }

  // Looks

  GetParseLayer(name: string): CParseLayer | null {
    return wrap(CParseLayer, engine.JsGameElementGetParseLayer(this.engineHandle, name));
  }

  /** Returns null if there is no such layer, or if it shows no composition. */
  GetParseLayerAE(name: string): СParseLayerAfterEffect | null {
    return wrap(СParseLayerAfterEffect, engine.JsGameElementGetParseLayerAE(this.engineHandle, name));
  }

  /** Returns the layer `baseName` or, during free spins, the layer `freeSpinName`, if there is one. */
  GetCurrentParseLayer(baseName: string, freeSpinName: string): CParseLayer | null {
    return wrap(CParseLayer, engine.JsGameElementGetCurrentParseLayer(this.engineHandle, baseName, freeSpinName));
  }

  GetParseLayers(): Record<string, CParseLayer | null> {
    const names = engine.JsGameElementGetParseLayerNames(this.engineHandle);
    return Object.fromEntries(names.map((name) => [name, this.GetParseLayer(name)]));
  }

  SetParseLayer(name: string, layer: CParseLayer) {
    engine.JsGameElement_SetParseLayer(this.engineHandle, name, handleOf(layer));
  }

  GetLayerArt(): CSprite | null {
    return wrap(CSprite, engine.JsGameElement_GetLayerArt(this.engineHandle));
  }

  AddActiveBack(roll: CRoll) {
    engine.JsGameElementAddActiveBack(this.engineHandle, handleOf(roll));
  }

  ShowHighlight() {
    engine.JsGameElementShowHighlight(this.engineHandle);
  }

  HideHighlight() {
    engine.JsGameElementHideHighlight(this.engineHandle);
  }

  GetHighlight(): CSprite | null {
    return wrap(CSprite, engine.JsGameElementGetHighlight(this.engineHandle));
  }

  CreateHighlight(arg: unknown) {
    engine.JsGameElementCreateHighlight(this.engineHandle, arg);
  }

  HighlightSetRoll(rollID: number) {
    engine.JsGameElementHighlightSetRoll(this.engineHandle, rollID);
  }

  set m_isHideBelowSkin(value: boolean) {
    engine.JsGameElementSetIsHideBelowSkin(this.engineHandle, value);
  }

  set m_isAllowUpdateBelowSkin(value: boolean) {
    engine.JsGameElementSetAllowUpdateBelowSkin(this.engineHandle, value);
  }

  get m_isPushBack_for_DrawAfter(): boolean {
    return engine.JsGameGetIsPushBackForDrawAfter(this.engineHandle);
  }

  set m_isPushBack_for_DrawAfter(value: boolean) {
    engine.JsGameSetIsPushBackForDrawAfter(this.engineHandle, value);
  }

  // The animation over a winning symbol and the action that runs it

  SetAOM(animation: unknown) {
    engine.JsGameElement_SetAOM(this.engineHandle, animation);
  }

  GetAOM(): unknown {
    return engine.JsGameElement_GetAOM(this.engineHandle);
  }

  get m_actAOM(): CAction | null {
    return wrap(CAction, engine.JsGameElement_GetActAOM(this.engineHandle));
  }

  set m_actAOM(action: CAction | null) {
    engine.JsGameElement_SetActAOM(this.engineHandle, handleOrNull(action));
  }

  AddStopSound(index: number, stopSound: string) {
    engine.JsGameElementAddStopSound(this.engineHandle, index, stopSound);
  }
}
