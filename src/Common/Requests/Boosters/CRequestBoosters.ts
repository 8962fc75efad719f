import { CRequestV3 } from "#Common/Requests/CRequestV3";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Asks for the boosters of the lobby; hand the answer to `ReceiveLobbyBoosters` of the player. */
export class CRequestBoosters extends CRequestV3 {
  constructor(arg?: unknown) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsRequestBoosters()));
  }
}
