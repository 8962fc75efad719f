import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import { extraDeeplinks } from "#Promos/extraDeeplinks";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    inAppManager?: CInAppManager;
  }
}

/** Gets a message, and returns whether the feature shows it. */
export type InAppListener = (inApp: any) => boolean;

/**
 * The client's side of the in-app messages. The engine keeps them and shows each when its trigger comes; features that
 * show the messages of some type by themselves add a listener for it.
 */
export class CInAppManager {
  /** The listeners, by the type of the messages that they show. */
  listeners = new Map<string, InAppListener>();

  /** The first call tells the engine which screens messages can open. */
  static Get(): CInAppManager {
    return keptInstance("inAppManager", CInAppManager, () => {
      CInAppManager.RegisterExtraDeeplinks();
      return new CInAppManager();
    });
  }

  /** Only the first listener for a type is kept. */
  AddInAppListenerByType(type: string, callback: InAppListener) {
    if (this.listeners.has(type)) engine.LOG("CInAppManager::AddListenerInAppByType: listener already exists");
    else this.listeners.set(type, callback);
  }

  CheckInAppListeners(inApp: any): boolean {
    return this.listeners.get(inApp.data.type)?.(inApp) ?? false;
  }

  /** The deep link that the engine knows under this number. */
  GetActionName(actionType: number): string {
    return engine.JsInAppManager_GetActionName(actionType);
  }

  /** Null when no message waits for the trigger. */
  GetInAppByTriggerId(triggerId: number): any {
    return readRecord(engine.JsInAppManager_GetInAppByTriggerId(triggerId));
  }

  MarkTriggerAsViewed(triggerId: number) {
    engine.JsInAppManager_MarkTriggerAsViewed(triggerId);
  }

  /** Called by the engine: whether a feature shows this message. */
  static CheckExternalSupportType(inAppStr: string): boolean {
    const inApp = readJson(inAppStr);
    return Boolean(inApp?.data) && CInAppManager.Get().CheckInAppListeners(inApp);
  }

  static AddDeeplinkToMap(linkID: number, linkName: string) {
    engine.JsInAppManager_AddDeeplinkToMap(linkID, linkName);
  }

  /** The message that a promotion carries; null when it carries none. */
  static GetInApp(data: unknown): any {
    return readRecord(engine.JsInAppManager_GetInApp(JSON.stringify(data)));
  }

  static RegisterExtraDeeplinks() {
    for (const [id, name] of extraDeeplinks) CInAppManager.AddDeeplinkToMap(id, name);
  }
}

const readRecord = (text: string) => (text ? JSON.parse(text) : null);

publish("inAppManager", CInAppManager);
