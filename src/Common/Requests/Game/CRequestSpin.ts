import { engine } from "#engine";

/** The engine sends the spins; a bonus that the client runs shares this step with them. */
export class CRequestSpin {
  /** Lets the engine pick up the messages inside the result of a spin. */
  static CheckForQBMessages(result: object) {
    engine.JsRequestSpin_CheckForQBMessages(JSON.stringify(result));
  }
}
