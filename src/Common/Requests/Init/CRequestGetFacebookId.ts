import { CRequest } from "#Common/Requests/CRequest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

export class CRequestGetFacebookId extends CRequest {
  constructor(callImmediatelly = false) {
    super(new CProxy(engine.JsRequestGetFacebookId(callImmediatelly)));
  }
}
