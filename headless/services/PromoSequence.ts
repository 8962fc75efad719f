import { engine } from "#engine";
import type { promoTriggers } from "#engine/environment";
import { EngineNode } from "../scene/EngineNode";
import { Promotions } from "./Promotions";

/** The steps that are promotions, by their bit; the other ones last until somebody moves the sequence on. */
const promotions = new Map<number, (typeof promoTriggers)[number]>([
  [2 ** 0, "ePT_Login"],
  [2 ** 1, "ePT_second_login"],
  [2 ** 20, "ePT_ThirdLoginPopUp"],
  [2 ** 21, "ePT_FourthLoginPopUp"],
  [2 ** 22, "ePT_FifthLoginPopUp"],
  [2 ** 32, "ePT_LowBallance"],
]);

/** The popups of the start-up, one after another. */
export class PromoSequence extends EngineNode {
  /** The steps to come. They are compared as numbers: bit operators would lose those above bit 31. */
  readonly steps = new Set<number>();
  isFinished = false;

  showNext() {
    if (this.isFinished) return;
    const [next] = this.steps;
    if (next === undefined) {
      this.world.later(() => this.finish());
      return;
    }
    this.steps.delete(next);
    const promotion = promotions.get(next);
    if (promotion && !this.world.get(Promotions).show(engine.ePromoTrigger[promotion])) this.showNext();
  }

  finish() {
    if (this.isFinished) return;
    this.isFinished = true;
    this.raise(engine.EVENT_PROMO_SEQUENCE_FINISHED);
  }
}
