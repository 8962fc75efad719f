import { CProxy } from "#CorvelFramework/CProxy";
import { wrapOnly } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A message of the player's journey. The feature that has dealt with the message calls `Consume`. */
export class AsyncMessage {
  readonly proxy: CProxy;

  constructor(
    arg: CProxy,
    readonly payload: any,
  ) {
    if (!isInstance(arg, CProxy)) throw wrapOnly("AsyncMessage");
    this.proxy = arg;
  }

  Consume() {
    engine.JsAsyncMessage_Consume(this.proxy.Get()!);
  }
}
