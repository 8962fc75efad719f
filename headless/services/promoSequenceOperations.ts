import type { PromoSequenceOperations } from "#engine/promoSequence";
import type { World } from "../World";
import { PromoSequence } from "./PromoSequence";

export function promoSequenceOperations(world: World): PromoSequenceOperations {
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
