import { CNode } from "#CorvelFramework/CNode";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";

/** One part of the store's screen, which makes it, owns it and calls its hooks. */
export class UiComponent extends CNode {
  constructor(readonly parent: CashierScreen) {
    super();
  }

  /** Answers whether the art has what the part needs. */
  init(): boolean {
    return false;
  }

  onShow() {}

  onDidChangeOrientation() {}
}
