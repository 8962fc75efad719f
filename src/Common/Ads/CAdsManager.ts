import type { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The events of an ad that are reported, from the start of the ad service to the reward. */
export const AdTrackingAction = {
  NOT_ENOUGH_RAM_TO_LOAD_SDK: 1,
  SDK_INITIALIZED: 2,
  SDK_INITIALIZE_FAILED: 3,
  NOT_ENOUGH_RAM_TO_LOAD_AD: 4,
  NOT_ENOUGH_DISK_TO_LOAD_AD: 5,
  AD_REQUESTED: 6,
  AD_LOADED: 7,
  AD_BEST_ECPM_READY: 8,
  AD_LOAD_FAILED: 9,
  AD_IMPRESSION: 10,
  AD_CLOSE_IMPRESSION: 11,
  AD_CLOSE_LIMIT_REACHED: 12,
  AD_DISPLAYED: 13,
  AD_CLICKED: 14,
  AD_DISPLAY_FAILED: 15,
  AD_SHOWN: 16,
  AD_REWARDED: 17,
  AD_REWARD_FAILED: 18,
} as const;

/** Where in the application an ad is shown, as the ad service knows it. */
export const AdPlacement = Object.freeze({
  ROLLING_PO: "Rolling_PO",
  PERSONAL_OFFER: "Personal_offer",
});

/** Ads that the player watches for a reward. */
export class CAdsManager {
  static IsInitialized(): boolean {
    return engine.JsAdsManager_IsInitialized();
  }

  static IsAvailable(): boolean {
    return engine.JsAdsManager_IsAvailable();
  }

  /** Whether an ad can be shown and the player hasn't just closed an offer to watch one. */
  static IsAvailableWithCheckCooldown(): boolean {
    return engine.JsAdsManager_IsAvailableWithCheckCooldown();
  }

  static Show(placement = "") {
    engine.JsAdsManager_Show(placement);
  }

  static ShowWithCheckCooldown(placement = "") {
    engine.JsAdsManager_ShowWithCheckCooldown(placement);
  }

  /** Calls back when an ad was shown to its end. Replaces the owner's earlier callback: one ad pays once. */
  static SetOnShowedEvent(owner: CNode, cb: () => void) {
    engine.JsAdsManager_SetOnShowedEvent(handleOf(owner), cb);
  }

  static SetOnDidFailToDisplayAdEvent(owner: CNode, cb: () => void) {
    engine.JsAdsManager_SetOnDidFailToDisplayAdEvent(handleOf(owner), cb);
  }

  static OnUserRewardedEvent() {
    engine.JsAdsManager_OnUserRewardedEvent();
  }

  /** Empty when no ad is ready. */
  static GetBestAdUnitId(): string {
    return engine.JsAdsManager_GetBestAdUnitId();
  }

  static GetShowedAdUnitId(): string {
    return engine.JsAdsManager_GetShowedAdUnitId();
  }

  static TrackAdEvent(
    adUnitId: string,
    action: number,
    offerId = 0,
    triggerId = 0,
    showed = false,
    offerTypeId = 31,
    transactionTicket = "",
  ) {
    attempt("A report got lost", () =>
      engine.JsAdsManager_TrackAdEvent(adUnitId, action, offerId, triggerId, showed, offerTypeId, transactionTicket),
    );
  }

  /** Stops the offers to watch an ad for some time. Called when the player closes such an offer. */
  static HandleAdCloseCooldown(adUnitId: string, offerTypeId: number, offerId = 0, triggerId = 0) {
    engine.JsAdsManager_HandleAdCloseCooldown(adUnitId, offerTypeId, offerId, triggerId);
  }

  static OnMaxPurchaseCountReached(offerId: string) {
    engine.JsAdsManager_OnMaxPurchaseCountReached(offerId);
  }
}
