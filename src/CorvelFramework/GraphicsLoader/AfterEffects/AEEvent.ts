import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** A named instant on the timeline of a composition: screens start a flight or swap a text when it is reached. */
export class AEEvent {
  proxy: CProxy;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AEEvent");
    this.proxy = arg;
  }

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  GetName(): string {
    return engine.JsAEEventGetName(this.engineHandle);
  }

  /** Called each time the timeline passes the event. */
  SetOnHandler(listener: CNode, callback: () => void) {
    engine.JsAEEventSetOnHandler(this.engineHandle, handleOf(listener), callback);
  }

  GetEventTime(): number {
    return engine.JsAEEventGetEventTime(this.engineHandle);
  }

  GetData(): any {
    return JSON.parse(engine.JsAEEvent_GetData(this.engineHandle));
  }

  RemoveListeners() {
    engine.JsAEEventRemoveListeners(this.engineHandle);
  }
}
