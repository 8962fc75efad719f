import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The achievement for allowing notifications: the engine asks the player for the permission. */
export class AchievementsManager extends CNode {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsAchievementsManager()));
  }

  static Get(): AchievementsManager | null {
    return wrap(AchievementsManager, engine.JsAchievementsManager_Get());
  }

  /** Asks for the permission. Calls `callback` if notifications are allowed, else `callbackFail`. */
  OnClaimPressed(callback: () => void, callbackFail: () => void) {
    engine.JsAchievementsManager_OnClaimPressed(this.engineHandle, callback, callbackFail);
  }

  GetRemoteNotificationsRequested(): boolean {
    return engine.JsAchievementsManager_GetRemoteNotificationsRequested(this.engineHandle);
  }
}
