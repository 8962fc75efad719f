import { CRequest } from "#Common/Requests/CRequest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

/** Opens the platform's Facebook login. No response at all means a login that came to nothing. */
export class CRequestLoginDialog extends CRequest {
  constructor(isUserAction = true) {
    super(new CProxy(engine.JsRequestLoginDialog(isUserAction)));
  }
}
