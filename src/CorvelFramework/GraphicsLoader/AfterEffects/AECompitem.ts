import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { AEEvent } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEEvent";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { readSettings } from "#CorvelFramework/GraphicsLoader/AfterEffects/readSettings";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf, wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { CompositionSettings } from "#engine/compositionSettings";

/**
 * Wraps a composition item: the container of a composition's layers, which is the root of every player and the source
 * of every layer that holds a nested composition.
 */
export class AECompitem extends CSprite {
  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AECompitem");
    super(arg);
  }

  GetList(): AELayer[] {
    return wrapAll(AELayer, engine.JsAECompitemGetList(this.engineHandle));
  }

  FindListLayers(keyName: string): AELayer[] {
    return wrapAll(AELayer, engine.JsAECompitemFindListLayers(this.engineHandle, keyName));
  }

  GetDuration(): number {
    return engine.JsAECompitemGetDuration(this.engineHandle);
  }

  SetCurrentTime(currentTime: number, inChildren = false) {
    engine.JsAECompitemSetCurrentTime(this.engineHandle, currentTime, inChildren);
  }

  GetJSON_UserData(): any {
    return JSON.parse(engine.JsAECompitemGetJSON_UserData(this.engineHandle));
  }

  GetSettings(): CompositionSettings {
    return readSettings(engine.JsAECompitem_GetSettings(this.engineHandle));
  }

  // The timeline's events

  SetOnHandler(nameEvent: string, handler: CNode, callback: () => void) {
    engine.JsAECompitemSetOnHandler(this.engineHandle, nameEvent, handleOf(handler), callback);
  }

  GetAEEvents(): AEEvent[] {
    return wrapAll(AEEvent, engine.JsAECompitemGetAEEvents(this.engineHandle));
  }

  GetAEEvent(nameEvent: string): AEEvent | null {
    return wrap(AEEvent, engine.JsAECompitemGetAEEvent(this.engineHandle, nameEvent));
  }

  // State set and layout box

  /** Several states are separated by commas. */
  ActivateState(state: string) {
    return engine.JsAECompitem_ActivateState(this.engineHandle, state);
  }

  IsSupportedState(state: string): boolean {
    return engine.JsAECompitem_IsSupportedState(this.engineHandle, state);
  }

  DboxAlignment() {
    engine.JsAECompitem_DboxAlignment(this.engineHandle);
  }

  DeleteDboxItem(index: number) {
    engine.JsAECompitem_DeleteDboxItem(this.engineHandle, index);
  }

  /** Keeps the sprite as large as the items of the box together, for size constraints that read its size. */
  SetDboxSizeSprite(sprite: CSprite) {
    engine.JsAECompitem_SetDboxSizeSprite(this.engineHandle, handleOf(sprite));
  }
}
