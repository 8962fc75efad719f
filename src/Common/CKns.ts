import { CNode } from "#CorvelFramework/CNode";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { jsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** Returns true if the handler has dealt with the notification, false if it is meant for another handler. */
export type NotificationHandler = (notification: any) => boolean;

/** The engine's in-app notifications, which tell features what the servers did for the player. */
export class CKns extends CNode {
  /** Null while the engine has no notification system. */
  static Get(): CKns | null {
    return keptUntilDeleted("kns", CKns, () => wrap(CKns, engine.JsKns_Get()));
  }

  /** `listenerName` names the listener in the engine's diagnostics. */
  ListenForEvent(event: string, listener: CNode, handler: NotificationHandler, listenerName: string) {
    engine.JsKns_ListenForEvent(this.engineHandle, event, handleOf(listener), jsonCallback(handler), listenerName);
  }

  ListenForNotification(listener: CNode, handler: NotificationHandler, listenerName: string) {
    this.ListenForEvent("notification", listener, handler, listenerName);
  }

  /** Asks the engine for the notifications that nobody has taken so far. */
  CheckUnprocessedNotifications() {
    engine.JsKns_CheckUnprocessedNotifications(this.engineHandle);
  }
}
