import type { Handle } from "./values";

/** The occasions on which the promo manager shows a promotion. */
export const promoTriggers = [
  "ePT_Nothing",
  "ePT_Login",
  "ePT_second_login",
  "ePT_ThirdLoginPopUp",
  "ePT_FourthLoginPopUp",
  "ePT_FifthLoginPopUp",
  "ePT_LowBallance",
  "ePT_ColectHourly",
  "ePT_back_to_lobby",
  "ePT_close_inbox",
  "ePT_closing_cashier",
  "ePT_inbox_offer",
  "ePT_time_limited_promo",
  "ePT_Gloomdex",
] as const;

/** The promotions that wait for their trigger, and the sequence in which some of them open in the lobby. */
export interface PromotionOperations {
  ePromoTrigger: Record<(typeof promoTriggers)[number], number>;
  JsGameCommon_SetPromoRunning(isRunning: boolean): void;
  /** Returns whether there was a promotion to show. */
  JsGameCommon_ShowPromo(triggerId: number, popupLevel: number): boolean;
  JsGameCommon_ShowDelayedPromo(triggerId: number): boolean;
  JsGameCommon_IsDelayedPromo(): boolean;
  JsGameCommon_GetPromoWithTrigger(triggerId: number): string;
  // The sequence; `trigger` is a member of the client's `ePromoSequence`, one bit of 64
  /** When the sequence ends, this node raises `EVENT_PROMO_SEQUENCE_FINISHED`. */
  JsPromoSequence_Get(): Handle | null;
  JsPromoSequence_IsFinished(sequence: Handle): boolean;
  JsPromoSequence_ShowNextPopup(sequence: Handle): void;
  JsPromoSequence_AddToSequence(sequence: Handle, trigger: number): void;
  JsPromoSequence_RemoveFromSequence(sequence: Handle, trigger: number): void;
  JsPromoSequence_SequenceContains(sequence: Handle, trigger: number): boolean;
}
