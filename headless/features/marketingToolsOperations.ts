/*
 * Connects the engine's marketing calls to one `MarketingTools` object, which is looked up when
 * the table is built. Folders and structure ids are stored there by name, and downloads, icon
 * paths and questions about purchases are passed on to it. Only the mark that a deep link is
 * consumed is kept elsewhere, in `DeepLinks`.
 */
import type { MarketingToolsOperations } from "#engine/marketingTools";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { DeepLinks } from "./DeepLinks";
import { MarketingTools } from "./MarketingTools";

export function marketingToolsOperations(world: World): MarketingToolsOperations {
  const tools = world.get(MarketingTools);

  return {
    // There is nothing to switch on: marketing handlers are called once the client has published `FeaturesMMTools`.
    JsFeaturesMMTools_EnableJS: () => {},
    JsFeaturesMMTools_AddResourcePath: (name, path) => tools.folders.set(name, path),
    // A name without a folder gives an empty text rather than undefined.
    JsFeaturesMMTools_GetResourcePath: (name) => tools.folders.get(name) ?? "",
    JsFeaturesMMTools_DownloadDefaultResource: (name, listener: EngineObject, handler, clearEventListen) =>
      tools.downloadDefaults(name, listener, handler, clearEventListen),
    JsFeaturesMMTools_ConsumeDeeplink: () => {
      world.get(DeepLinks).isConsumed = true;
    },
    JsFeaturesMMTools_GetBuyTriggerId: () => tools.buyTrigger,
    // Matches by the id of the offer, while the next call goes by SKU.
    JsFeaturesMMTools_IsPurchaseRestoring: (offerId) => tools.isRestoring((offer) => offer.kezOfferId === offerId),
    JsFeaturesMMTools_IsPurchaseRestoringWithSkuId: (skuId) => tools.isRestoringSku(skuId),
    JsFeaturesMMTools_SetFeatureStructureId: (name, id) => tools.structureIds.set(name, id),
    JsFeaturesMMTools_GetCustomIconPath: (skuId, folder, trigger, index) =>
      tools.iconPath(skuId, folder, trigger, index),
  };
}
