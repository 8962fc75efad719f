import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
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
  /** -1 for none. */
  mapID: number;
}

/**
 * A reel symbol, and the base of all kinds that a game makes itself. A game makes one template per kind; the symbols
 * on the reels are made by the template's `GetCopy`. The engine leaves the steps of a symbol to its client object. A
 * class that changes some of them also overrides `GetCopy`, to make copies of its own class: those that are made here are
 * left to the engine.
 */
export class CGameElement extends CSprite {
  /** Null for a copy, unless its class hands the description on. */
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
    return new CProxy(engine.JsGameElementGetCopy(this.handle));
  }

  // The steps of a symbol, called by the engine

  StartSpin(_rollID: number) {}

  SetRoll(indexRoll: number) {
    engine.JsGameElementSetRoll(this.handle, indexRoll);
  }

  ResetVisibility() {
    engine.JsGameResetVisibility(this.handle);
  }

  SetNormalState() {
    engine.JsGameElementSetNormalState(this.handle);
  }

  StopingStart() {
    engine.JsGameElementStopingStart(this.handle);
  }

  EndStoppingAnim() {
    engine.JsGameElementEndStoppingAnim(this.handle);
  }

  SetStoppedState() {
    engine.JsGameSetStoppedState(this.handle);
  }

  /** All reels have stopped; answers for how many seconds the game waits while the symbol changes. */
  StartTransformationBeforeFlow(): number {
    return 0;
  }

  SetActiveState() {
    engine.JsGameElementSetActiveState(this.handle);
  }

  StartActiveState() {
    engine.JsGameElementStartActiveState(this.handle);
  }

  StartAnimation() {
    engine.JsGameElementStartAnimation(this.handle);
  }

  LoadActive() {
    engine.JsGameElementLoadActive(this.handle);
  }

  /** What is to be loaded together with the active look. */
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

  // What it is and where it stands

  GetID(): number {
    return engine.JsGameElementGetID(this.handle);
  }

  GetType(): string {
    return engine.JsGameElementGetType(this.handle);
  }

  SetType(type: string) {
    engine.JsGameElementSetType(this.handle, type);
  }

  GetIsWild(): boolean {
    return engine.JsGameElementGetIsWild(this.handle);
  }

  GetIsScatters(): boolean {
    return engine.JsGameElementGetIsScatters(this.handle);
  }

  GetState(): number {
    return engine.JsGameElementGetState(this.handle);
  }

  GetNumberOfRoll(): number {
    return engine.JsGameGetNumberOfRoll(this.handle);
  }

  GetPosInRoll(): number {
    return engine.JsGameGetPosInRoll(this.handle);
  }

  // Looks

  GetParseLayer(name: string): CParseLayer | null {
    return wrap(CParseLayer, engine.JsGameElementGetParseLayer(this.handle, name));
  }

  /** Null also when the layer shows no composition. */
  GetParseLayerAE(name: string): СParseLayerAfterEffect | null {
    return wrap(СParseLayerAfterEffect, engine.JsGameElementGetParseLayerAE(this.handle, name));
  }

  /** The layer of the first name, or its variant for free spins while they are played. */
  GetCurrentParseLayer(baseName: string, freeSpinName: string): CParseLayer | null {
    return wrap(CParseLayer, engine.JsGameElementGetCurrentParseLayer(this.handle, baseName, freeSpinName));
  }

  GetParseLayers(): Record<string, CParseLayer | null> {
    const names = engine.JsGameElementGetParseLayerNames(this.handle);
    return Object.fromEntries(names.map((name) => [name, this.GetParseLayer(name)]));
  }

  SetParseLayer(name: string, layer: CParseLayer) {
    engine.JsGameElement_SetParseLayer(this.handle, name, layer.handle);
  }

  GetLayerArt(): CSprite | null {
    return wrap(CSprite, engine.JsGameElement_GetLayerArt(this.handle));
  }

  AddActiveBack(roll: CRoll) {
    engine.JsGameElementAddActiveBack(this.handle, roll.handle);
  }

  ShowHighlight() {
    engine.JsGameElementShowHighlight(this.handle);
  }

  HideHighlight() {
    engine.JsGameElementHideHighlight(this.handle);
  }

  GetHighlight(): CSprite | null {
    return wrap(CSprite, engine.JsGameElementGetHighlight(this.handle));
  }

  CreateHighlight(arg: unknown) {
    engine.JsGameElementCreateHighlight(this.handle, arg);
  }

  HighlightSetRoll(rollID: number) {
    engine.JsGameElementHighlightSetRoll(this.handle, rollID);
  }

  set m_isHideBelowSkin(value: boolean) {
    engine.JsGameElementSetIsHideBelowSkin(this.handle, value);
  }

  set m_isAllowUpdateBelowSkin(value: boolean) {
    engine.JsGameElementSetAllowUpdateBelowSkin(this.handle, value);
  }

  get m_isPushBack_for_DrawAfter(): boolean {
    return engine.JsGameGetIsPushBackForDrawAfter(this.handle);
  }

  set m_isPushBack_for_DrawAfter(value: boolean) {
    engine.JsGameSetIsPushBackForDrawAfter(this.handle, value);
  }

  // The animation over a winning symbol and the action that runs it

  SetAOM(animation: unknown) {
    engine.JsGameElement_SetAOM(this.handle, animation);
  }

  GetAOM(): unknown {
    return engine.JsGameElement_GetAOM(this.handle);
  }

  get m_actAOM(): CAction | null {
    return wrap(CAction, engine.JsGameElement_GetActAOM(this.handle));
  }

  set m_actAOM(action: CAction | null) {
    engine.JsGameElement_SetActAOM(this.handle, handleOrNull(action));
  }

  AddStopSound(index: number, stopSound: string) {
    engine.JsGameElementAddStopSound(this.handle, index, stopSound);
  }
}
