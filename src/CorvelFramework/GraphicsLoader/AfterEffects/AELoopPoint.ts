import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** One of the named stops on a player's timeline. Equal start and end times make it a mark. */
export class AELoopPoint {
  proxy: CProxy;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AELoopPoint");
    this.proxy = arg;
  }

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  /** Returns the number of the loop point, from 0, in the order of the timeline. */
  GetIndex(): number {
    return engine.JsAELoopPointGetIndex(this.engineHandle);
  }

  GetDuration(): number {
    return engine.JsAELoopPointGetDuration(this.engineHandle);
  }

  GetStartTime(): number {
    return engine.JsAELoopPointGetStartTime(this.engineHandle);
  }

  GetEndTime(): number {
    return engine.JsAELoopPointGetEndTime(this.engineHandle);
  }

  GetName(): string {
    return engine.JsAELoopPointGetName(this.engineHandle);
  }

  GetWaiting(): boolean {
    return engine.JsAELoopPointGetWaiting(this.engineHandle);
  }
}
