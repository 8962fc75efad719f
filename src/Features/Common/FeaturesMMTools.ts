import { CCasinoSceneManager } from "#CasinoSceneManager";
import { endConfirmation } from "#Common/Purchases/confirmationEnd";
import { noteBoughtPacks } from "#Common/Purchases/unopenedPacks";
import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { type JEventCallback, raiseForAll } from "#CorvelFramework/JEvent";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { recordsIn } from "#CorvelFramework/Utils/records";
import { engine, type Handle, type Vector } from "#engine";
import type { MetaItemQuestion } from "#Features/Common/MetaItem/MetaItemData";
import type {
  BundleElement,
  CustomItem,
  FlyingItem,
  MarketingItem,
  ProcessingMarketing,
} from "#Features/Common/ProcessingMarketing";
import type { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { CMarketingArea } from "#Promos/CMarketingArea";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    featureMMTools?: FeaturesMMTools;
  }
}

type ErrorCode = keyof typeof CommonEventErrors;

/**
 * The bridge between the engine's marketing logic and the marketing handlers, which know the rewards, the deep links
 * and the promotions of the features. The engine and the client's screens ask here; the handlers are asked in the
 * order in which they were made. A handler that fails is reported, and the next one is asked.
 */
export class FeaturesMMTools {
  m_processingMarketing: ProcessingMarketing[] = [];
  /** Whether the payment that the engine last reported had been held up. The report comes right before the outcome. */
  isPaymentRestored = false;

  /** The one bridge. It outlives a reload of the code, with its handlers. */
  static Get(): FeaturesMMTools {
    return keptInstance("featureMMTools", FeaturesMMTools, () => {
      engine.JsFeaturesMMTools_EnableJS();
      return new FeaturesMMTools();
    });
  }

  SubscribeProcessingMarketing(handler: ProcessingMarketing) {
    this.m_processingMarketing.push(handler);
  }

  UnsubscribeProcessingMarketing(handler: ProcessingMarketing) {
    const index = this.m_processingMarketing.indexOf(handler);
    if (index >= 0) this.m_processingMarketing.splice(index, 1);
  }

  // Events between features

  AddFeatureMMToolsEvents(eventId: number, node: CNode, callback: JEventCallback) {
    CCasinoSceneManager.Get().GetEventsNode().AddHandlerForJEvent(eventId, node, callback);
  }

  RunFeatureMMToolsEvents(eventId: number, params: unknown = null) {
    raiseForAll(CCasinoSceneManager.Get().GetEventsNode()._events?.get(eventId), params);
  }

  RemoveFeatureMMToolsEvents(eventId: number, node: CNode) {
    CCasinoSceneManager.Get().GetEventsNode().RemoveHandlerForJEvent(eventId, node);
  }

  /** Called by the engine, with a deep link for the features. */
  static Internal_DoDeepLink(text: string) {
    const link = readJson(text, (failure) => `A deep link can't be read: ${failureText(failure)}`);
    if (link) FeaturesMMTools.Get().RunFeatureMMToolsEvents(engine.EVENT_DO_DEEPLINK, link);
  }

  // The engine's marketing tools

  AddResourcePath(name: string, path: string) {
    engine.JsFeaturesMMTools_AddResourcePath(name, path);
  }

  /** The folder under that name, or an empty text. */
  GetResourcePath(name: string): string {
    return engine.JsFeaturesMMTools_GetResourcePath(name);
  }

  DownloadDefaultResource(featureName: string, listener: CNode, handler: () => void, clearEventListen = true) {
    engine.JsFeaturesMMTools_DownloadDefaultResource(featureName, handleOf(listener), handler, clearEventListen);
  }

  /** Tells the engine that a feature has taken the deep link that is being run. */
  ConsumeDeeplink() {
    engine.JsFeaturesMMTools_ConsumeDeeplink();
  }

  GetBuyTriggerId(): number {
    return engine.JsFeaturesMMTools_GetBuyTriggerId();
  }

  static IsPurchaseRestoring(offerId: string): boolean {
    return engine.JsFeaturesMMTools_IsPurchaseRestoring(offerId);
  }

  static IsPurchaseRestoringWithSkuId(skuId: number): boolean {
    engine.LOG("In FeaturesMMTools.IsPurchaseRestoringWithSkuId");
    return engine.JsFeaturesMMTools_IsPurchaseRestoringWithSkuId(skuId);
  }

  SetFeatureStructureId(name: string, id: number) {
    engine.JsFeaturesMMTools_SetFeatureStructureId(name, id);
  }

  /** The path of an icon, without its extension. The file need not be there. */
  GetCustomIconPath(skuId: number, folder: string, trigger: number, index: number, skuData: unknown): string {
    return engine.JsFeaturesMMTools_GetCustomIconPath(skuId, folder, trigger, index, JSON.stringify(skuData));
  }

  // Questions to the handlers: the engine asks them with texts and handles, the client's screens with records

  static ProcessingMarketingArea(handle: Handle) {
    const area = new CMarketingArea(new CProxy(handle));
    ask("PROCESSING_MARKETING_AREA_ERROR", "ProcessingMarketingArea", (handler) => handler.HandleMarketingArea(area));
  }

  static IsMMDeeplink(action: string): boolean {
    return ask("IS_MM_DEEPLINK_ERROR", "IsMMDeeplink", (handler) => handler.IsDeeplink(action), Boolean) ?? false;
  }

  static GetMMDeeplinkActionName(actionType: number): string {
    const operation = `GetMMDeeplinkActionName actionType=${actionType}`;
    const hook = (handler: ProcessingMarketing) => handler.GetDeeplinkActionName(actionType);
    return ask("GET_MM_DEEPLINK_ACTION_NAME_ERROR", operation, hook, Boolean) ?? "";
  }

  static ParsePurchaseActions(text: string) {
    const actions = JSON.parse(text);
    noteBoughtPacks(actions);
    const hook = (handler: ProcessingMarketing) => handler.ParsePurchaseActions(actions);
    ask("PARSE_PURCHASE_ACTIONS_ERROR", "ParsePurchaseActions", hook);
  }

  /** Unlike the other questions, throws when a handler does. */
  static IsFeatureOverridesTrigger(trigger: number): boolean {
    const log = (result: string) => engine.LOG(`ProcessingMarketing.IsFeatureOverridesTrigger ${result}`);
    for (const handler of handlers()) {
      if (!handler.IsFeatureOverridesTrigger(trigger)) continue;
      log(`trigger: ${trigger} was overriden by: ${handler.name}`);
      return true;
    }
    log(`no overrides for trigger: ${trigger}`);
    return false;
  }

  static ReceivedPurchaseRestoreOfferData(text: string) {
    const offer = JSON.parse(text);
    const hook = (handler: ProcessingMarketing) => handler.ReceivedPurchaseRestoreOfferData(offer);
    ask("RECEIVED_PURCHASE_RESTORE_OFFER_DATA_ERROR", "ReceivedPurchaseRestoreOfferData", hook);
  }

  static CurrencyPurchaseHasStarted(text: string, isRestore: boolean) {
    tellOfPurchase("CURRENCY_PURCHASE_HAS_STARTED_ERROR", "CurrencyPurchaseHasStarted", text, isRestore);
  }

  static CurrencyPurchaseHasCompleted(text: string, isRestore: boolean) {
    tellOfPurchase("CURRENCY_PURCHASE_HAS_COMPLETED_ERROR", "CurrencyPurchaseHasCompleted", text, isRestore);
  }

  static CurrencyPurchaseHasFailed(text: string, isRestore: boolean) {
    tellOfPurchase("CURRENCY_PURCHASE_HAS_FAILED_ERROR", "CurrencyPurchaseHasFailed", text, isRestore);
  }

  /** Whether the engine asks for the popup that confirms the purchase. If not, ends the wait for that popup. */
  static ShowCurrencyPurchaseConfirmation(text: string): boolean {
    const isShown = vote("SHOW_CURRENCY_PURCHASE_CONFIRMATION_ERROR", "ShowCurrencyPurchaseConfirmation", text);
    if (!isShown) endConfirmation();
    return isShown;
  }

  static ShowCurrencyPurchaseFailPopup(text: string): boolean {
    return vote("SHOW_CURRENCY_PURCHASE_FAIL_POPUP_ERROR", "ShowCurrencyPurchaseFailPopup", text);
  }

  /** Returns the icons of the first handler that has some for the item. */
  static ProcessFeatureBundle(
    id: number,
    data: unknown,
    additionalParams: MetaItemQuestion | null = null,
  ): MarketingItem[] {
    const hook = (handler: ProcessingMarketing) => handler.ProcessFeatureBundle(id, data, additionalParams);
    return ask("PROCESS_FEATURE_BUNDLE_ERROR", "ProcessFeatureBundle", hook, (items) => items.length > 0) ?? [];
  }

  /** The icons of all handlers together. */
  static ProcessCustomItem(id: string, additionalParams: MetaItemQuestion | null = null): CustomItem[] {
    const items: CustomItem[] = [];
    const hook = (handler: ProcessingMarketing) => items.push(...handler.ProcessCustomItem(id, additionalParams));
    ask("PROCESS_FEATURE_BUNDLE_ERROR", "ProcessCustomItem", hook);
    return items;
  }

  /** The seconds that the reward flies, or 0 when no handler has started a flight. */
  static ProcessFeatureShootingMetaItem(
    metaItemParams: FlyingItem,
    shootingParams: ShootingMetaItemParams,
    position: Vector,
  ): number {
    const hook = (handler: ProcessingMarketing) =>
      handler.ProcessFeatureShootingMetaItem(metaItemParams, shootingParams, position);
    const isMine = (duration: number) => duration > 0;
    return ask("PROCESS_FEATURE_SHOOTING_META_ITEM_ERROR", "ProcessFeatureShootingMetaItem", hook, isMine) ?? 0;
  }

  static ReportProcessingMarketingError(
    error: unknown,
    errorCode: ErrorCode,
    funcName: string,
    item: ProcessingMarketing,
  ) {
    const name = item.name ? ` item name : ${item.name} , ` : "";
    const description = `${name} description : ${error} , item class : ${item.constructor.name}`;
    SendErrorYWTExtended(CommonEventErrors, errorCode, `FeaturesMMTools ${funcName} error!${description}`);
  }
}

/** The handlers in their order, without those that unsubscribe while others are called. */
function* handlers(): Generator<ProcessingMarketing> {
  const { m_processingMarketing } = FeaturesMMTools.Get();
  for (const handler of [...m_processingMarketing]) if (m_processingMarketing.includes(handler)) yield handler;
}

/** Calls `hook` for each handler until `isEnough` accepts a result, and returns it. Without `isEnough`, calls all. */
function ask<T>(
  errorCode: ErrorCode,
  operation: string,
  hook: (handler: ProcessingMarketing) => T,
  isEnough: (answer: T) => boolean = () => false,
): T | undefined {
  for (const handler of handlers()) {
    try {
      const answer = hook(handler);
      if (isEnough(answer)) return answer;
    } catch (error) {
      FeaturesMMTools.ReportProcessingMarketingError(error, errorCode, operation, handler);
    }
  }
}

/** Returns each element that an offer sells, after its SKU id. Some elements have it only in their `latestSkuState`. */
function bundleOf(text: string): [skuId: number, element: BundleElement][] {
  const bundle: BundleElement[] = recordsIn(JSON.parse(text).bundle);
  return bundle.map((element) => [element.skuId ?? element.latestSkuState?.skuId, element]);
}

function tellOfPurchase(
  errorCode: ErrorCode,
  operation: "CurrencyPurchaseHasStarted" | "CurrencyPurchaseHasCompleted" | "CurrencyPurchaseHasFailed",
  text: string,
  isRestore: boolean,
) {
  FeaturesMMTools.Get().isPaymentRestored = isRestore;
  for (const [skuId, element] of bundleOf(text)) {
    ask(errorCode, operation, (handler) => handler[operation](skuId, element, isRestore));
  }
}

/** True when a handler asks for the engine's popup, or when no handler takes any of the items. */
function vote(
  errorCode: ErrorCode,
  operation: "ShowCurrencyPurchaseConfirmation" | "ShowCurrencyPurchaseFailPopup",
  text: string,
): boolean {
  let isTaken = false;
  for (const [skuId, element] of bundleOf(text)) {
    const hook = (handler: ProcessingMarketing) => {
      const answer = handler[operation](skuId, element);
      isTaken ||= typeof answer === "number" && answer >= 0;
      return answer === 1;
    };
    if (ask(errorCode, operation, hook, Boolean)) return true;
  }
  return !isTaken;
}

publish("FeaturesMMTools", FeaturesMMTools);
FeaturesMMTools.Get();
