import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CDeepLinkManager, type DeepLink } from "#Common/CDeepLinkManager";
import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import { CNode } from "#CorvelFramework/CNode";
import type { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";

export const eDeeplinkControllerState = {
  /** Deep links are ignored. */
  disabled: 0,
  /** The feature isn't ready yet: the deep-link manager keeps the link for it. */
  delayed: 1,
  enabled: 2,
} as const;

type DeepLinkHandler = (deeplink: DeepLink) => void;

/**
 * Runs the deep links that open a feature, of which it is usually a child. It knows their actions from the start, and
 * their handlers when the feature is ready to run them.
 */
export class CDeeplinkController extends CNode {
  m_state: number = eDeeplinkControllerState.disabled;
  /** The deep link that waits until the feature is ready. */
  m_data: DeepLink | null = null;
  /** By action; null for an action without a handler. */
  m_handlers = new Map<string, DeepLinkHandler | null>();

  constructor(arg: CProxy | null = null) {
    super(arg);
    const onDeeplink = (data?: DeepLink) => this.OnDeeplink(data);
    FeaturesMMTools.Get().AddFeatureMMToolsEvents(engine.EVENT_DO_DEEPLINK, this, onDeeplink);
    this.SetOnDeleteHandler(CCasinoSceneManager.Get().GetEventsNode(), () => this.OnDelete());
  }

  OnDelete() {
    FeaturesMMTools.Get().RemoveFeatureMMToolsEvents(engine.EVENT_DO_DEEPLINK, this);
  }

  /** Once enabled, the controller gets the deep link that was kept for it. */
  SetState(state: number) {
    if (state === this.m_state) return;
    this.m_state = state;
    if (state === eDeeplinkControllerState.enabled) CDeepLinkManager.Get().LaunchUnprocessedDeeplink();
    this.m_data = null;
  }

  // Actions

  AddLink(name: string) {
    if (!this.HasLink(name)) this.m_handlers.set(name, null);
  }

  AddHandler(name: string, callback: DeepLinkHandler) {
    this.m_handlers.set(name, callback);
  }

  HasLink(name: string): boolean {
    return this.m_handlers.has(name);
  }

  HasHandler(name: string): boolean {
    return Boolean(this.m_handlers.get(name));
  }

  RemoveLink(name: string) {
    this.m_handlers.delete(name);
  }

  /** Removes only the handler: `HasLink` stays true. */
  RemoveDeeplinkHandler(name: string) {
    if (this.HasLink(name)) this.m_handlers.set(name, null);
  }

  // Second names of the same operations

  AddDeeplinkLink(name: string) {
    this.AddLink(name);
  }

  AddDeeplinkHandler(name: string, callback: DeepLinkHandler) {
    this.AddHandler(name, callback);
  }

  HasDeeplinkLink(name: string): boolean {
    return this.HasLink(name);
  }

  RemoveDeeplinkLink(name: string) {
    this.RemoveLink(name);
  }

  // A deep link arrives

  OnDeeplink(data?: DeepLink | null) {
    const isGone = !this.proxy; // The controller before this one may have deleted it.
    if (isGone || !data || this.m_state === eDeeplinkControllerState.disabled || !this.HasLink(data.ac)) return;
    if (this.m_state === eDeeplinkControllerState.delayed) {
      this.m_data = data;
      CDeepLinkManager.Get().AddUnprocessedDeeplink(data);
      return;
    }
    FeaturesMMTools.Get().ConsumeDeeplink();
    this.RunDeeplink(data);
  }

  RunDeeplink(data: DeepLink) {
    const handler = this.m_handlers.get(data.ac);
    if (handler) return handler(data);
    const message = `CDeeplinkController > doesn't have handler for deeplink: ${data.ac}`;
    SendErrorYWTExtended(CommonEventErrors, "HANDLER_ERROR", message);
  }
}
