import { CRequest } from "#Common/Requests/CRequest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

/** Opens the platform's Facebook login. If the player doesn't sign in, the request ends without an answer. */
export class CRequestLoginDialog extends CRequest {
  constructor(isUserAction = true) {
    super(new CProxy(engine.JsRequestLoginDialog(isUserAction)));
  }
}
