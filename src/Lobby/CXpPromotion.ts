import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";

/** The promotion that multiplies experience. */
export class CXpPromotion extends CNode {
  static IsXpPromoEnabled(): boolean {
    return engine.JsXpPromotion_IsXpPromoEnabled();
  }
}
