import type { ConfirmationPopupSkuDelegate } from "#Common/SkuDelegates/ConfirmationPopupSkuDelegate";
import { keptRegistry } from "#Common/SkuDelegates/keptRegistry";
import { SkuDelegatesRegistry } from "#Common/SkuDelegates/SkuDelegatesRegistry";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ask, GONE } from "#CorvelFramework/Utils/ask";
import { engine } from "#engine";

/** The delegates that act at the end of a purchase, by SKU. */
export class ConfirmationPopupDelegatesRegistry extends SkuDelegatesRegistry<ConfirmationPopupSkuDelegate> {
  static Get(): ConfirmationPopupDelegatesRegistry {
    return keptRegistry("skuDelegate", "ConfirmationSkuDelegatesRegistry", ConfirmationPopupDelegatesRegistry);
  }

  /**
   * Runs what delegates do when a popup closes, together or one after another. The caller closes the popup `node` when
   * the promise settles, which is at once where the servers don't let the popup wait.
   */
  static CreatePopupActionsStrategy(node: CNode, actions: (() => JPromise)[]): JPromise {
    const isWaiting = isVersionParameterReached("confirmation_popup_flow_minversion", true);
    const isInOrder = isVersionParameterReached("confirmation_popup_flow_sync_minversion");
    engine.LOG(`CreatePopupActionsStrategy: is_enabled: ${isWaiting}, is_sync: ${isInOrder}`);
    // The step of a deleted delegate counts as done.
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
