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

  get handle(): Handle {
    return this.proxy.Get()!;
  }

  /** Its place on the timeline, from 0. */
  GetIndex(): number {
    return engine.JsAELoopPointGetIndex(this.handle);
  }

  GetDuration(): number {
    return engine.JsAELoopPointGetDuration(this.handle);
  }

  GetStartTime(): number {
    return engine.JsAELoopPointGetStartTime(this.handle);
  }

  GetEndTime(): number {
    return engine.JsAELoopPointGetEndTime(this.handle);
  }

  GetName(): string {
    return engine.JsAELoopPointGetName(this.handle);
  }

  GetWaiting(): boolean {
    return engine.JsAELoopPointGetWaiting(this.handle);
  }
}
