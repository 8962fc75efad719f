import { type PromotionOperations, promoTriggers } from "#engine/promotions";
import { numbered } from "../numbered";
import type { World } from "../World";
import { PromoSequence } from "./PromoSequence";
import { Promotions } from "./Promotions";

export function promotionOperations(world: World): PromotionOperations {
  const promotions = world.get(Promotions);
  const sequence = world.get(PromoSequence);

  return {
    ePromoTrigger: numbered(promoTriggers),
    JsGameCommon_ShowPromo: (triggerId, popupLevel) => promotions.show(triggerId, popupLevel),
    JsGameCommon_ShowDelayedPromo: (triggerId) => promotions.showDelayed(triggerId),
    JsGameCommon_IsDelayedPromo: () => promotions.isDelayed,
    JsGameCommon_GetPromoWithTrigger: (triggerId) => JSON.stringify(promotions.offers.get(triggerId)?.data ?? null),

    JsPromoSequence_Get: () => sequence,
    JsPromoSequence_IsFinished: (sequence: PromoSequence) => sequence.isFinished,
    JsPromoSequence_ShowNextPopup: (sequence: PromoSequence) => sequence.showNext(),
    JsPromoSequence_AddToSequence: (sequence: PromoSequence, trigger) => sequence.steps.add(trigger),
    JsPromoSequence_RemoveFromSequence: (sequence: PromoSequence, trigger) => sequence.steps.delete(trigger),
    JsPromoSequence_SequenceContains: (sequence: PromoSequence, trigger) => sequence.steps.has(trigger),

    // The engine shows its promotions whatever the client shows meanwhile.
    JsGameCommon_SetPromoRunning: () => {},
  };
}
