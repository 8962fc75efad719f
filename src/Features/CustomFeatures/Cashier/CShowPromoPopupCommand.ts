import { CUICommand } from "#Common/UICommand/CUICommand";
import type { CashierFeature } from "#Features/CustomFeatures/Cashier/CashierFeature";

/** Shows the promotion for the closing of the store, when the engine's queue of UI commands gets to it. */
export class CShowPromoPopupCommand extends CUICommand {
  constructor(public feature: CashierFeature | null) {
    super();
    feature?.SetOnDeleteHandler(this, () => {
      this.Cancel();
      this.feature = null;
    });
  }

  override Execute() {
    this.feature?.showPromos();
    this.Complete();
  }
}
