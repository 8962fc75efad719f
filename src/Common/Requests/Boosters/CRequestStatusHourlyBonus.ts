import { CRequestV3 } from "#Common/Requests/CRequestV3";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Refreshes the state of the hourly bonus, which the engine keeps. */
export class CRequestStatusHourlyBonus extends CRequestV3 {
  constructor(arg: unknown, userProfile = false) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsRequestStatusHourlyBonus(arg, userProfile)));
  }
}
