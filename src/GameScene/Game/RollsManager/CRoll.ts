import { OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf, handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { ReelCalls } from "#engine/client";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** One reel. The constants are usual values for its speeds, for games that set them. */
export class CRoll extends CSprite implements ReelCalls {
  static readonly SLOWING_DELTA = 15;
  static readonly SLOWING_SPEED = 0.35;
  static readonly MAX_SPEED = 1900;
  static readonly MAX_SPEED_TURBO = 2600;
  static readonly MAX_SPEED_SLOTFIRE = 3000;
  static readonly ADD_SLOTFIRE_ACCELERATION = 15000;

  constructor(index: number) {
    super(new OwnProxy(engine.JsRoll(index)));
  }

  /** Called by the engine with the reel's entry in the reels' document: as `node`, and as JSON text. */
  InitInternal(elements: number[], node: unknown, pugiJsonStr: string) {
    this.Init(elements, node, JSON.parse(pugiJsonStr));
  }

  Init(elements: number[], node: unknown, _pugiJson: any) {
    engine.JsRollInit(this.engineHandle, elements, node);
  }

  GetIndexRoll(): number {
    return engine.JsRollGetIndexRoll(this.engineHandle);
  }

  // Symbols

  /** The symbols from the one above the window to the last one in it. */
  GetElements(): CGameElement[] {
    const size = engine.JsRollGetElementsSize(this.engineHandle);
    const elements: CGameElement[] = [];
    for (let position = -1; position < size; position++) {
      const element = this.GetElement(position);
      if (element) elements.push(element);
    }
    return elements;
  }

  /** Returns the object that was made for the symbol, not a new wrapper. -1 is the cell above the window. */
  GetElement(position: number): CGameElement | null {
    return engine.JsRollGetElement(this.engineHandle, position) as CGameElement | null;
  }

  ReplaceElement(oldElement: CGameElement, newElement: CGameElement) {
    engine.JsRollReplaceElement(this.engineHandle, handleOf(oldElement), handleOf(newElement));
  }

  GetLayerElements(): CSprite | null {
    return wrap(CSprite, engine.JsRoll_GetLayerElements(this.engineHandle));
  }

  GetDrawAfterLayer(indexLayer: number): CSprite | null {
    return wrap(CSprite, engine.JsRollGetDrawAfterLayer(this.engineHandle, indexLayer));
  }

  // Spinning and stopping

  /** A reel that is switched off takes no part in spins. */
  SetEnableRoll(status: boolean) {
    engine.JsRollSetEnableRoll(this.engineHandle, status);
  }

  GetEnableRoll(): boolean {
    return engine.JsRoll_GetEnableRoll(this.engineHandle);
  }

  Spin() {
    engine.JsRoll_Spin(this.engineHandle);
  }

  BeginStop() {
    engine.JsRoll_BeginStop(this.engineHandle);
  }

  Stop(elements: number[]) {
    engine.JsRoll_Stop(this.engineHandle, elements);
  }

  OnStopRoll() {
    engine.JsRoll_OnStopRoll(this.engineHandle);
  }

  NextRoll() {
    engine.JsRoll_NextRoll(this.engineHandle);
  }

  CreateStoppingAnimation(turbo: boolean) {
    engine.JsRoll_CreateStoppingAnimation(this.engineHandle, turbo);
  }

  /** The reel's place in the order of stopping. */
  SetStopIndex(stopIndex: number) {
    engine.JsRoll_SetStopIndex(this.engineHandle, stopIndex);
  }

  GetStopIndex(): number {
    return engine.JsRoll_GetStopIndex(this.engineHandle);
  }

  // Speed

  SetTimeKof(timeKof: number) {
    engine.JsRollSetTimeKof(this.engineHandle, timeKof);
  }

  GetTimeKof(): number {
    return engine.JsRoll_GetTimeKof(this.engineHandle);
  }

  UpdateSpinTime(time: number) {
    engine.JsRollUpdateSpinTime(this.engineHandle, time);
  }

  AddTime(time: number) {
    engine.JsRollAddTime(this.engineHandle, time);
  }

  SetMaxSpeed(value: number) {
    engine.JsRoll_SetMaxSpeed(this.engineHandle, value);
  }

  SetAcceleration(value: number) {
    engine.JsRoll_SetAcceleration(this.engineHandle, value);
  }

  SetBounce(bounce: number) {
    engine.JsRollSetBounce(this.engineHandle, bounce);
  }

  ResetRollPropertys() {
    engine.JsRollResetRollPropertys(this.engineHandle);
  }

  // Slot fire: the effect on a reel that may complete a bonus

  SlotFire() {
    engine.JsRoll_SlotFire(this.engineHandle);
  }

  get m_slotfire(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsRoll_GetSlotfire(this.engineHandle));
  }

  SetFeaturedSlotFire(player: CAEPlayer | null) {
    engine.JsRoll_SetFeaturedSlotFire(this.engineHandle, handleOrNull(player));
  }

  RemoveFeaturedSlotFire() {
    engine.JsRoll_RemoveFeaturedSlotFire(this.engineHandle);
  }

  SetMaxSpeedSlotFireValue(value: number) {
    engine.JsRollSetMaxSpeedSlotFireValue(this.engineHandle, value);
  }

  SetSlotFireAccelerationValue(value: number) {
    engine.JsRollSetSlotFireAccelerationValue(this.engineHandle, value);
  }
}
