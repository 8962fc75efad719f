import { CNode } from "#CorvelFramework/CNode";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/**
 * The popups of the start-up sequence, one bit of 64 each. The upper ones don't fit into 32 bits: compare and pass
 * these values, but never combine them with bit operators.
 */
export const ePromoSequence = Object.freeze({
  ePromoSequence_Nothing: 0,
  ePromoSequence_LoginPromotion: 2 ** 0,
  ePromoSequence_SecondLoginPromotion: 2 ** 1,
  ePromoSequence_Cashier: 2 ** 2,
  ePromoSequence_VYQWelcome: 2 ** 3,
  ePromoSequence_VipManager: 2 ** 4,
  ePromoSequence_BackToLobbyPromo: 2 ** 5,
  ePromoSequence_AskRemoteNotifications: 2 ** 6,
  ePromoSequence_WinnerChallengeStart: 2 ** 7,
  ePromoSequence_HourlyCollectHint: 2 ** 8,
  ePromoSequence_XpPromotion: 2 ** 9,
  ePromoSequence_KIVAdventures_Intro: 2 ** 10,
  ePromoSequence_TresslanChallenge: 2 ** 11,
  ePromoSequence_KestrovelChallenge: 2 ** 12,
  ePromoSequence_OpenInbox: 2 ** 13,
  ePromoSequence_Gdpr: 2 ** 14,
  ePromoSequence_LoginPopUp: 2 ** 15,
  ePromoSequence_PollarnFeatureTimer: 2 ** 16,
  ePromoSequence_UpdateVersionHint: 2 ** 17,
  ePromoSequence_FeatureTutorial: 2 ** 18,
  ePromoSequence_RTTreatmentLogin: 2 ** 19,
  ePromoSequence_ThirdLoginPromotion: 2 ** 20,
  ePromoSequence_FourthLoginPromotion: 2 ** 21,
  ePromoSequence_FifthLoginPromotion: 2 ** 22,
  ePromoSequence_RestoreGoldenWheel: 2 ** 23,
  ePromoSequence_RestoreRewardAds: 2 ** 24,
  ePromoSequence_FTUE_WelcomePopup: 2 ** 25,
  ePromoSequence_CcpaConsentPopUp: 2 ** 26,
  ePromoSequence_FTUE_UnlockGamesPopup: 2 ** 27,
  ePromoSequence_RestoreGVT: 2 ** 28,
  ePromoSequence_VipAmBeforeLogin: 2 ** 29,
  ePromoSequence_VipAmAfterLogin: 2 ** 30,
  ePromoSequence_HourlyCollect: 2 ** 31,
  ePromoSequence_LowBalance: 2 ** 32,
  ePromoSequence_CloseInbox: 2 ** 33,
  ePromoSequence_InsufficientFunds: 2 ** 34,
  ePromoSequence_DailyGift_First: 2 ** 36,
  ePromoSequence_DailyGift_Last: 2 ** 37,
});

/**
 * The popups that the engine shows one after another when the player comes into the lobby. At the end, it raises
 * `EVENT_PROMO_SEQUENCE_FINISHED` on this node.
 */
export class CPromoSequence extends CNode {
  /** Null for as long as the engine has no sequence. */
  static Get(): CPromoSequence | null {
    return keptUntilDeleted("promoSequence", CPromoSequence, () => wrap(CPromoSequence, engine.JsPromoSequence_Get()));
  }

  GetIsFinished(): boolean {
    return engine.JsPromoSequence_IsFinished(this.engineHandle);
  }

  ShowNextPopup() {
    engine.JsPromoSequence_ShowNextPopup(this.engineHandle);
  }

  AddToSequence(trigger: number) {
    engine.JsPromoSequence_AddToSequence(this.engineHandle, trigger);
  }

  RemoveFromSequence(trigger: number) {
    engine.JsPromoSequence_RemoveFromSequence(this.engineHandle, trigger);
  }

  SequenceContains(trigger: number): boolean {
    return engine.JsPromoSequence_SequenceContains(this.engineHandle, trigger);
  }
}
