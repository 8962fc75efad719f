import { engine } from "#engine";

/** The part of the engine's spin request that bonus games need, too, if the client runs them. */
export class CRequestSpin {
  /** Lets the engine pick up the messages inside the result of a spin. */
  static CheckForQBMessages(result: object) {
    engine.JsRequestSpin_CheckForQBMessages(JSON.stringify(result));
  }
}
