import { CRequestV3 } from "#Common/Requests/CRequestV3";
import { engine } from "#engine";

/** Refreshes the state of the hourly bonus, which the engine keeps. */
export class CRequestStatusHourlyBonus extends CRequestV3 {
  constructor(arg: unknown, userProfile = false) {
    super(arg, () => engine.JsRequestStatusHourlyBonus(arg, userProfile));
  }
}
