import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** The kind of call that found the connection missing. */
export const eCALL_TYPE = Object.freeze({ eCT_none: 0, eCT_request: 1 } as const);

/** Tells the player that there is no internet connection. The engine runs the popup alone: its hooks are not called. */
export class CPopUpInternetConnection extends CPopUp {
  constructor(arg: CProxy | number = eCALL_TYPE.eCT_none) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsPopUpInternetConnection(arg)));
  }
}
