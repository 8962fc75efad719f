import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Tells the player that a gift could not be claimed. */
export class CPopUpGiftErrorFlow extends CPopUp {
  constructor(arg: CProxy | number) {
    super(proxyOf(arg));
  }
}

function proxyOf(arg: CProxy | number): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (typeof arg === "number") return new CProxy(engine.JsPopUpGiftErrorFlow(arg));
  throw wrongArgument("CPopUpGiftErrorFlow");
}
