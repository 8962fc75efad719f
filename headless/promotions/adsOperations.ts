import type { AdsOperations } from "#engine/ads";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Ads } from "./Ads";

export function adsOperations(world: World): AdsOperations {
  const ads = world.get(Ads);

  return {
    JsAdsManager_IsInitialized: () => ads.isInitialized,
    JsAdsManager_IsAvailable: () => ads.isAvailable,
    JsAdsManager_IsAvailableWithCheckCooldown: () => ads.isAvailable && !ads.isCooling,
    JsAdsManager_Show: () => ads.show(),
    JsAdsManager_ShowWithCheckCooldown: () => {
      if (!ads.isCooling) ads.show();
    },
    JsAdsManager_SetOnShowedEvent: (owner: EngineObject, callback) => ads.onShown.set(owner, callback),
    JsAdsManager_SetOnDidFailToDisplayAdEvent: (owner: EngineObject, callback) => ads.onFailed.set(owner, callback),
    JsAdsManager_GetBestAdUnitId: () => (ads.isAvailable ? ads.readyUnitId : ""),
    JsAdsManager_GetShowedAdUnitId: () => ads.shownUnitId,
    JsAdsManager_HandleAdCloseCooldown: () => ads.startCooldown(),
    // These report to ad networks and offer servers, which aren't here.
    JsAdsManager_TrackAdEvent: () => {},
    JsAdsManager_OnUserRewardedEvent: () => {},
    JsAdsManager_OnMaxPurchaseCountReached: () => {},
  };
}
