import { CNode } from "#CorvelFramework/CNode";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";

/** One part of the store's screen, which calls the hooks of those in its `components`. */
export class UiComponent extends CNode {
  constructor(readonly parent: CashierScreen) {
    super();
  }

  /** Sets up the part. Returns false if the art lacks something that the part needs. */
  init(): boolean {
    return false;
  }

  onShow() {}

  onDidChangeOrientation() {}
}
