import { CRequest } from "#Common/Requests/CRequest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

/** Asks for the offers of a trigger; the engine builds the whole request. */
export class KezRequestTriggerOffer extends CRequest {
  constructor(triggerId: number, triggerParam = "") {
    super(new CProxy(engine.JsKezRequestTriggerOffer(triggerId, triggerParam)));
  }
}
