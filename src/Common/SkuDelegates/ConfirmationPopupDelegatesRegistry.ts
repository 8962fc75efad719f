import type { ConfirmationPopupSkuDelegate } from "#Common/SkuDelegates/ConfirmationPopupSkuDelegate";
import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";
import { SkuDelegatesRegistry } from "#Common/SkuDelegates/SkuDelegatesRegistry";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ask, GONE } from "#CorvelFramework/Utils/ask";
import { engine } from "#engine";

/** What the popup that confirms a purchase asks about each SKU. */
export class ConfirmationPopupDelegatesRegistry extends SkuDelegatesRegistry<ConfirmationPopupSkuDelegate> {
  static Get(): ConfirmationPopupDelegatesRegistry {
    return keptRegistry("skuDelegate", "ConfirmationSkuDelegatesRegistry", ConfirmationPopupDelegatesRegistry);
  }

  /**
   * Runs what delegates do when a popup closes: together, or one after another where the servers want it so. The popup
   * `node` is closed when the promise settles.
   */
  static CreatePopupActionsStrategy(node: CNode, actions: (() => JPromise)[]): JPromise {
    const isWaiting = isVersionParameterReached("confirmation_popup_flow_minversion", true);
    const isInOrder = isVersionParameterReached("confirmation_popup_flow_sync_minversion");
    engine.LOG(`CreatePopupActionsStrategy: is_enabled: ${isWaiting}, is_sync: ${isInOrder}`);
    // A delegate that has gone has answered.
    const steps = actions.map((action) => () => {
      const answer = ask(node, action);
      return new JPromise(node, (resolve, reject) => {
        answer.then(node, resolve).catch(node, (reason) => (reason === GONE ? resolve() : reject(reason)));
      });
    });
    if (isWaiting && !isInOrder) return JPromise.allAsync(node, steps);
    const run = JPromise.all(node, steps);
    return isWaiting ? run : JPromise.resolve(node);
  }
}
