import type { PageAnswer, StorefrontOperations } from "#engine/storefront";
import { Action, EngineRequest } from "../network/EngineRequest";
import { LoadingActivity } from "../popups/LoadingActivity";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Store } from "./Store";
import { ItemType, PageResult, Storefront } from "./Storefront";
import { StorefrontServer } from "./StorefrontServer";

export function storefrontOperations(world: World): StorefrontOperations {
  const storefront = world.get(Storefront);
  // Adds the storefront's services to the servers, before the first request.
  world.get(StorefrontServer);
  const loadPage = (query: string, owner: EngineObject, callback: PageAnswer) =>
    storefront.loadPage(query, world.heardBy(owner, callback));

  return {
    eKezPaymentPageResult: PageResult,
    eKezActiveOfferTypeId: { InboxOffer: 28, MultipleCTA: 29, UpSell: 30, RegularAds: 31, BuyAll: 32 },
    eKezAssetType: ItemType,

    JsKezManager_LoadPageForTypeID: (id, owner: EngineObject, callback) =>
      loadPage(`byPageTypeId?pageTypeIds=${id}`, owner, callback),
    JsKezManager_LoadPageForID: (id, owner: EngineObject, callback) =>
      loadPage(`byPageId?pageIds=${id}`, owner, callback),
    JsKezManager_IsCouponShowOldValues: (couponId) => storefront.couponsWithOldValues.has(couponId),
    JsKezManager_GetEndpoints: () => storefront.endpoints && JSON.stringify(storefront.endpoints),
    JsKezManager_PerformPurchasesRestore: (_activityOwner, callbackOwner: EngineObject, callback) => {
      const activity = world.get(LoadingActivity);
      activity.add();
      world.later(() => {
        activity.remove();
        world.get(Store).restoreAll();
        world.heardBy(callbackOwner, callback)();
      });
    },

    JsKezAssetsManager_GetAssetById: (id, owner: EngineObject, succeed, fail, describe, progress, _priority, reload) =>
      storefront.loadPack(id, reload, {
        succeed: world.heardBy(owner, succeed),
        fail: world.heardBy(owner, fail),
        describe: world.heardBy(owner, describe),
        progress: world.heardBy(owner, progress),
      }),
    JsKezAssetsManager_GetCachedAsset: (id) => storefront.pack(id),
    JsKezAssetsManager_RemoveAssetByID: (id) => storefront.removePack(id),

    JsKezActiveOffersCache_RefreshCache: (owner: EngineObject, callback) =>
      storefront.refreshOffers(world.heardBy(owner, callback)),
    JsKezActiveOffersCache_GetOffer: (triggerId) => storefront.offerOf(triggerId),

    JsKezRequestTriggerOffer: (triggerId, triggerParam) => {
      const postServer = `${storefront.endpoints?.offersService}public/v3/trigger/${triggerId}`;
      return Object.assign(new EngineRequest(world), { action: Action.eRA_POST, postServer, url: triggerParam });
    },
  };
}
