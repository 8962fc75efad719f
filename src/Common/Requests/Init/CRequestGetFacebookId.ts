import { CRequest } from "#Common/Requests/CRequest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

/** Has the engine ask for the player's Facebook id. */
export class CRequestGetFacebookId extends CRequest {
  constructor(callImmediatelly = false) {
    super(new CProxy(engine.JsRequestGetFacebookId(callImmediatelly)));
  }
}
