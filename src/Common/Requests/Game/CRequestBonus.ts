import { CRequest } from "#Common/Requests/CRequest";
import { engine } from "#engine";

/** One step of a bonus game that the client runs. */
export class CRequestBonus extends CRequest {
  /** `bonusToken` is the bonus code of the running game, `param` the id of the bonus. */
  constructor(bonusToken: unknown, param?: unknown) {
    super(bonusToken, () => {
      if (typeof bonusToken === "string") return engine.JsRequestBonus(bonusToken, param);
      throw new TypeError("Can't create CRequestBonus with incompatible arguments");
    });
  }

  /** The engine knows this answer. */
  override ParseResponse(): boolean {
    return engine.JsRequestBonus_ParseResponse(this.engineHandle);
  }
}
