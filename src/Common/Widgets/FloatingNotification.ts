import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine, type Handle } from "#engine";
import type { NotificationTunerCalls } from "#engine/client";

/** Sets up a notification before it is seen: modules override `ApplyHandler`. */
export class FloatingNotificationTuner extends CNode implements NotificationTunerCalls {
  constructor() {
    super(new OwnProxy(engine.JsFloatingNotificationTuner()));
  }

  /** Called by the engine with the notification's player. */
  Apply(playerProxy: Handle) {
    this.ApplyHandler(new CAEPlayer(new CProxy(playerProxy)));
  }

  ApplyHandler(_player: CAEPlayer) {}
}

/** A message that floats over the screen. */
export class FloatingNotification extends CSprite {
  constructor(path: string) {
    if (!path) throw new Error("Wrong argument");
    super(new CProxy(engine.JsFloatingNotification(path)));
  }

  ShowNotification(notificationTuner: FloatingNotificationTuner) {
    if (!notificationTuner?.proxy || !this.proxy) throw new Error("notificationTuner is null");
    engine.JsFloatingNotification_ShowNotification(this.engineHandle, handleOf(notificationTuner));
  }
}
