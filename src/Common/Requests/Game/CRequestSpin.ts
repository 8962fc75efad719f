import { engine } from "#engine";

export class CRequestSpin {
  /** Lets the engine pick up the messages inside the result of a spin. */
  static CheckForQBMessages(result: object) {
    engine.JsRequestSpin_CheckForQBMessages(JSON.stringify(result));
  }
}
