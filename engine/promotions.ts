import type { Handle } from "./values";

/** The popups that follow the start, one after another, each named by one bit of 64. */
export interface PromotionOperations {
  /** Its end is the event `EVENT_PROMO_SEQUENCE_FINISHED` on this node. */
  JsPromoSequence_Get(): Handle | null;
  JsPromoSequence_IsFinished(sequence: Handle): boolean;
  JsPromoSequence_ShowNextPopup(sequence: Handle): void;
  JsPromoSequence_AddToSequence(sequence: Handle, trigger: number): void;
  JsPromoSequence_RemoveFromSequence(sequence: Handle, trigger: number): void;
  JsPromoSequence_SequenceContains(sequence: Handle, trigger: number): boolean;
}
