import type { Handle } from "./values";

/** Ads that the player watches for a reward. */
export interface AdsOperations {
  JsAdsManager_IsInitialized(): boolean;
  JsAdsManager_IsAvailable(): boolean;
  /** Also false for a while after the player closed an offer to watch an ad. */
  JsAdsManager_IsAvailableWithCheckCooldown(): boolean;
  JsAdsManager_Show(placement: string): void;
  JsAdsManager_ShowWithCheckCooldown(placement: string): void;
  /** Registers a callback in place of the owner's earlier one, so that there is one call for each ad. */
  JsAdsManager_SetOnShowedEvent(owner: Handle, callback: () => void): void;
  JsAdsManager_SetOnDidFailToDisplayAdEvent(owner: Handle, callback: () => void): void;
  JsAdsManager_OnUserRewardedEvent(): void;
  JsAdsManager_GetBestAdUnitId(): string;
  JsAdsManager_GetShowedAdUnitId(): string;
  JsAdsManager_TrackAdEvent(
    adUnitId: string,
    action: number,
    offerId: number,
    triggerId: number,
    showed: boolean,
    offerTypeId: number,
    transactionTicket: string,
  ): void;
  JsAdsManager_HandleAdCloseCooldown(adUnitId: string, offerTypeId: number, offerId: number, triggerId: number): void;
  JsAdsManager_OnMaxPurchaseCountReached(offerId: string): void;
}
