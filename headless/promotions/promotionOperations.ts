import type { PromotionOperations } from "#engine/promotions";
import type { World } from "../World";
import { PromoSequence } from "./PromoSequence";

export function promotionOperations(world: World): PromotionOperations {
  const sequence = world.get(PromoSequence);

  return {
    JsPromoSequence_Get: () => sequence,
    JsPromoSequence_IsFinished: (sequence: PromoSequence) => sequence.isFinished,
    JsPromoSequence_ShowNextPopup: (sequence: PromoSequence) => sequence.showNext(),
    JsPromoSequence_AddToSequence: (sequence: PromoSequence, trigger) => sequence.steps.add(trigger),
    JsPromoSequence_RemoveFromSequence: (sequence: PromoSequence, trigger) => sequence.steps.delete(trigger),
    JsPromoSequence_SequenceContains: (sequence: PromoSequence, trigger) => sequence.steps.has(trigger),
  };
}
