import { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine, type Vector } from "#engine";
import type { ReelsCalls } from "#engine/client";
import { CRoll } from "#GameScene/Game/RollsManager/CRoll";

/**
 * All reels of one game. The game makes this manager when the engine asks for it; then the engine asks the manager for
 * each reel. A game with reels of its own overrides `CreateRoll`.
 */
export class CRollsManager extends CSprite implements ReelsCalls {
  m_beginRollStopCb: ((index: number) => void) | null;

  constructor() {
    super(new OwnProxy(engine.JsRollsManager()));
    this.m_beginRollStopCb = null;
  }

  // Making and stopping the reels

  CreateRollInternal(index: number): CRoll {
    return this.CreateRoll(index);
  }

  CreateRoll(index: number): CRoll {
    return new CRoll(index);
  }

  /** Called when a reel begins to stop, while `SetUseJsBeginRollStop` is on. */
  OnBeginRollStop(index: number) {
    attempt("The handler of a reel that stops failed", () => this.m_beginRollStopCb?.(index));
    engine.JsRollsManager_OnBeginRollStop(this.engineHandle, index);
  }

  SetBeginRollStopHandler(cb: ((index: number) => void) | null) {
    this.m_beginRollStopCb = cb;
  }

  SetUseJsBeginRollStop(use: boolean) {
    engine.JsRollsManager_SetUseJsBeginRollStop(this.engineHandle, use);
  }

  /** Whether all reels have stopped. Called by the engine while `SetUseJsGetIsAllRollsStoped` is on. */
  GetIsAllRollsStoped(): boolean {
    return engine.JsRollsManagerGetIsAllRollsStoped(this.engineHandle);
  }

  SetUseJsGetIsAllRollsStoped(use: boolean) {
    engine.JsRollsManager_SetUseJsGetIsAllRollsStoped(this.engineHandle, use);
  }

  // The reels

  /** Puts `wheels`, symbols by reel and cell, on the reels. */
  Init(wheels: number[][]) {
    engine.JsRollsManagerInit(this.engineHandle, wheels);
  }

  InitRollFromXml(roll: CRoll, elements: number[], rollsName: string, rollId: number) {
    engine.JsRollsManagerInitRollFromXml(this.engineHandle, handleOf(roll), elements, rollsName, rollId);
  }

  /** Returns the object that `CreateRoll` has made. */
  GetRoll(index: number): CRoll {
    return engine.JsRollsManagerGetRoll(this.engineHandle, index) as CRoll;
  }

  Rolls_PushBack(roll: CRoll) {
    engine.JsRollsManager_Rolls_PushBack(this.engineHandle, handleOf(roll));
  }

  GetRollsSize(): number {
    return engine.JsRollsManagerGetRollsSize(this.engineHandle);
  }

  GetRollsLayer(): CSprite | null {
    return wrap(CSprite, engine.JsRollsManager_GetRollsLayer(this.engineHandle));
  }

  GetRollsLayerScale(): Vector {
    return engine.JsRollsManager_GetRollsLayerScale(this.engineHandle);
  }

  GetDocumentRoll(): any {
    return JSON.parse(engine.JsRollsManagerGetDocumentRoll(this.engineHandle));
  }

  Resizing(wheels: number[][], nameRolls: string) {
    engine.JsRollsManagerResizing(this.engineHandle, wheels, nameRolls);
  }

  ReOrderElements(direction = engine.eRollsManagerOrderDirection.leftBottom, outOfBoundsElements = true) {
    engine.JsRollsManagerReOrderElements(this.engineHandle, direction, outOfBoundsElements);
  }

  // Spins and wins

  StartSpin() {
    engine.JsRollsManager_StartSpin(this.engineHandle);
  }

  ActivateLine(lineIndex: number, allHeights: boolean) {
    engine.JsRollsManagerActivateLine(this.engineHandle, lineIndex, allHeights);
  }

  ClearActiveElements() {
    engine.JsRollsManagerClearActiveElements(this.engineHandle);
  }

  /** Whether the player has made all reels stop at once. */
  IsExtremeStop(): boolean {
    return engine.JsRollsManagerIsExtremeStop(this.engineHandle);
  }

  SetOnExtremeStopHandler(node: CNode, callback: () => void) {
    engine.JsRollsManagerSetOnExtremeStopHandler(this.engineHandle, handleOf(node), callback);
  }

  SetSoundStop(sound: CNode, indexRoll: number) {
    engine.JsRollsManagerSetSoundStop(this.engineHandle, handleOf(sound), indexRoll);
  }

  SetSoundStopFreeSpin(sound: CNode, indexRoll: number) {
    engine.JsRollsManagerSetSoundStopFreeSpin(this.engineHandle, handleOf(sound), indexRoll);
  }

  GetSoundStop(index: number): CBaseSound | null {
    return wrap(CBaseSound, engine.JsRollsManager_GetSoundStop(this.engineHandle, index));
  }

  // The buttons over the reels; free spins have their own

  GetLayerButton(): CSprite | null {
    return wrap(CSprite, engine.JsRollsManagerGetLayerButton(this.engineHandle));
  }

  HasRollButton(): boolean {
    return engine.JsRollsManagerHasRollButton(this.engineHandle);
  }

  RollButtonsSetActive(active: boolean) {
    engine.JsRollsManagerRollButtonsSetActive(this.engineHandle, active);
  }

  AddButtonFS(button: CButton) {
    engine.JsRollsManagerAddButtonFS(this.engineHandle, handleOf(button));
  }

  DeleteAllButtonsFS() {
    engine.JsRollsManagerDeleteAllButtonsFS(this.engineHandle);
  }

  HasRollButtonFs(): boolean {
    return engine.JsRollsManagerHasRollButtonFs(this.engineHandle);
  }

  RollButtonsFsSetActive(active: boolean) {
    engine.JsRollsManagerRollButtonsFsSetActive(this.engineHandle, active);
  }
}
