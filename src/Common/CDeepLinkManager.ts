import { mayOpen } from "#CorvelFramework/CDirector";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { maskSecrets } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    deeplinkManager?: CDeepLinkManager;
  }
}

/** A link into the application: an action and its data. Senders may add members of their own. */
export interface DeepLink {
  ac: string;
  dt?: Record<string, any>;
  [member: string]: unknown;
}

/** Hands deep links to the engine, which runs them or keeps one until a feature is ready for it. */
export class CDeepLinkManager {
  static Get(): CDeepLinkManager {
    return keptInstance("deeplinkManager", CDeepLinkManager, () => {
      engine.JsDeepLinkManager_EnableJS();
      return new CDeepLinkManager();
    });
  }

  SetJson(data: DeepLink) {
    const address = /^(landing_)?url$/.test(data.ac) && data.dt?.lnk;
    if (address && !mayOpen(address)) return;
    engine.JsDeepLinkManager_SetJson(JSON.stringify(data));
  }

  AddUnprocessedDeeplink(deeplink: DeepLink) {
    engine.JsDeepLinkManager_AddUnprocessedDeeplink(JSON.stringify(deeplink));
  }

  LaunchUnprocessedDeeplink() {
    engine.JsDeepLinkManager_LaunchUnprocessedDeeplink();
  }

  /** Whether the deep link that opened the running game carries an action for it. */
  IsOpenGameDeepLinkWithAction(): boolean {
    return engine.JsDeepLinkManager_IsOpenGameDeepLinkWithAction();
  }

  GetDeeplinkActionsForFeature(featureName: string): any {
    const text = engine.JsDeepLinkManager_GetDeeplinkActionsForFeature(featureName);
    try {
      return JSON.parse(text);
    } catch {
      const result = maskSecrets(String(text));
      engine.LOG_ERROR(`Cant get deeplink actions for feature ${featureName}, incorrect result = "${result}"`);
      return {};
    }
  }

  /** Screens that interrupt the promo sequence call this when they close, so that its next popup opens. */
  static ContinuePromoSequence(node: CNode | null = null) {
    if (node) engine.JsDeepLinkManager_ContinuePromoSequence(handleOf(node));
    else engine.JsDeepLinkManager_ContinuePromoSequence();
  }

  /** Whether a marketing handler takes the action as its deep link. */
  static IsValidAction(action: string): boolean {
    return engine.global_objects.exports!.FeaturesMMTools!.IsMMDeeplink(action);
  }
}

publish("CDeepLinkManager", CDeepLinkManager);
CDeepLinkManager.Get();
