import { CUICommand } from "#Common/UICommand/CUICommand";
import type { CashierFeature } from "#Features/CustomFeatures/Cashier/CashierFeature";

/** Shows the promotion that follows on the store, when nothing else is in its way. */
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
