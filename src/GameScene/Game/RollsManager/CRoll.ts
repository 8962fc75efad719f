import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** One reel. The constants are usual values for its speeds, for games that set them. */
export class CRoll extends CSprite {
  static readonly SLOWING_DELTA = 15;
  static readonly SLOWING_SPEED = 0.35;
  static readonly MAX_SPEED = 1900;
  static readonly MAX_SPEED_TURBO = 2600;
  static readonly MAX_SPEED_SLOTFIRE = 3000;
  static readonly ADD_SLOTFIRE_ACCELERATION = 15000;

  constructor(index: number) {
    super(new CProxy(engine.JsRoll(index)));
    this.SetJsObject();
  }

  /** Called by the engine with the reel's entry in the reels' document, also as JSON text. */
  InitInternal(elements: number[], node: unknown, pugiJsonStr: string) {
    this.Init(elements, node, JSON.parse(pugiJsonStr));
  }

  Init(elements: number[], node: unknown, _pugiJson: any) {
    engine.JsRollInit(this.handle, elements, node);
  }

  GetIndexRoll(): number {
    return engine.JsRollGetIndexRoll(this.handle);
  }

  // Symbols

  /** The symbols from the one above the window to the last one in it. */
  GetElements(): CGameElement[] {
    const size = engine.JsRollGetElementsSize(this.handle);
    const elements: CGameElement[] = [];
    for (let position = -1; position < size; position++) {
      const element = this.GetElement(position);
      if (element) elements.push(element);
    }
    return elements;
  }

  /** The symbol's own object; -1 is the cell above the window. */
  GetElement(position: number): CGameElement | null {
    return engine.JsRollGetElement(this.handle, position) as CGameElement | null;
  }

  ReplaceElement(oldElement: CGameElement, newElement: CGameElement) {
    engine.JsRollReplaceElement(this.handle, oldElement.handle, newElement.handle);
  }

  GetLayerElements(): CSprite | null {
    return wrap(CSprite, engine.JsRoll_GetLayerElements(this.handle));
  }

  GetDrawAfterLayer(indexLayer: number): CSprite | null {
    return wrap(CSprite, engine.JsRollGetDrawAfterLayer(this.handle, indexLayer));
  }

  // Spinning and stopping

  /** A reel that is switched off takes no part in spins. */
  SetEnableRoll(status: boolean) {
    engine.JsRollSetEnableRoll(this.handle, status);
  }

  GetEnableRoll(): boolean {
    return engine.JsRoll_GetEnableRoll(this.handle);
  }

  Spin() {
    engine.JsRoll_Spin(this.handle);
  }

  BeginStop() {
    engine.JsRoll_BeginStop(this.handle);
  }

  Stop(elements: number[]) {
    engine.JsRoll_Stop(this.handle, elements);
  }

  OnStopRoll() {
    engine.JsRoll_OnStopRoll(this.handle);
  }

  NextRoll() {
    engine.JsRoll_NextRoll(this.handle);
  }

  CreateStoppingAnimation(turbo: boolean) {
    engine.JsRoll_CreateStoppingAnimation(this.handle, turbo);
  }

  /** The reel's place in the order of stopping. */
  SetStopIndex(stopIndex: number) {
    engine.JsRoll_SetStopIndex(this.handle, stopIndex);
  }

  GetStopIndex(): number {
    return engine.JsRoll_GetStopIndex(this.handle);
  }

  // Speed

  SetTimeKof(timeKof: number) {
    engine.JsRollSetTimeKof(this.handle, timeKof);
  }

  GetTimeKof(): number {
    return engine.JsRoll_GetTimeKof(this.handle);
  }

  UpdateSpinTime(time: number) {
    engine.JsRollUpdateSpinTime(this.handle, time);
  }

  AddTime(time: number) {
    engine.JsRollAddTime(this.handle, time);
  }

  SetMaxSpeed(value: number) {
    engine.JsRoll_SetMaxSpeed(this.handle, value);
  }

  SetAcceleration(value: number) {
    engine.JsRoll_SetAcceleration(this.handle, value);
  }

  SetBounce(bounce: number) {
    engine.JsRollSetBounce(this.handle, bounce);
  }

  ResetRollPropertys() {
    engine.JsRollResetRollPropertys(this.handle);
  }

  // Slot fire: the show of a reel that may complete a bonus

  SlotFire() {
    engine.JsRoll_SlotFire(this.handle);
  }

  get m_slotfire(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsRoll_GetSlotfire(this.handle));
  }

  SetFeaturedSlotFire(player: CAEPlayer | null) {
    engine.JsRoll_SetFeaturedSlotFire(this.handle, handleOrNull(player));
  }

  RemoveFeaturedSlotFire() {
    engine.JsRoll_RemoveFeaturedSlotFire(this.handle);
  }

  SetMaxSpeedSlotFireValue(value: number) {
    engine.JsRollSetMaxSpeedSlotFireValue(this.handle, value);
  }

  SetSlotFireAccelerationValue(value: number) {
    engine.JsRollSetSlotFireAccelerationValue(this.handle, value);
  }
}
