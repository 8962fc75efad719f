/*
 * Connects the client's link calls to the world's one `DeepLinks`, which holds the switch, the
 * parked link and the actions that these operations share.
 */
import type { DeepLinkOperations } from "#engine/deepLink";
import { PromoSequence } from "../promotions/PromoSequence";
import type { World } from "../World";
import { DeepLinks } from "./DeepLinks";

export function deepLinkOperations(world: World): DeepLinkOperations {
  const links = world.get(DeepLinks);

  return {
    JsDeepLinkManager_EnableJS: () => {
      links.isEnabled = true;
    },
    // The link runs later, so this returns before any feature has seen it.
    JsDeepLinkManager_SetJson: (text) => links.run(text),
    JsDeepLinkManager_AddUnprocessedDeeplink: (text) => {
      // There is one place for a parked link: a second one replaces the first.
      links.parked = text;
    },
    JsDeepLinkManager_LaunchUnprocessedDeeplink: () => links.launchParked(),
    JsDeepLinkManager_IsOpenGameDeepLinkWithAction: () => links.hasGameAction,
    JsDeepLinkManager_GetDeeplinkActionsForFeature: (featureName) => links.actions.get(featureName) ?? "{}",
    JsDeepLinkManager_ContinuePromoSequence: () => world.get(PromoSequence).showNext(),
  };
}
