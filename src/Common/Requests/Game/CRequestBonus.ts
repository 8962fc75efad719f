import { CRequest } from "#Common/Requests/CRequest";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Asks the server for one step of a bonus game that the client runs. */
export class CRequestBonus extends CRequest {
  /** `bonusToken` is the bonus code of the running game, `param` the id of the bonus. */
  constructor(bonusToken: unknown, param?: unknown) {
    if (typeof bonusToken !== "string" && !isInstance(bonusToken, CProxy)) {
      throw new TypeError("Can't create CRequestBonus with incompatible arguments");
    }
    super(isInstance(bonusToken, CProxy) ? bonusToken : new OwnProxy(engine.JsRequestBonus(bonusToken, param)));
  }

  /** Lets the engine read the answer. */
  override ParseResponse(): boolean {
    return engine.JsRequestBonus_ParseResponse(this.engineHandle);
  }
}
