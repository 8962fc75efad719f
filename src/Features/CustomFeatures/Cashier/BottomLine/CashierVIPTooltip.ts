/*
 * Loads the tooltip's art once, after which `change` rewrites its percentage and switches its
 * picture between coins and gems. Parts that the art lacks are skipped.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { TouchTooltip } from "#Features/Common/TouchTooltip";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";

/** Says what VIP players get on top of a purchase. */
export class CashierVIPTooltip extends TouchTooltip {
  constructor(path: string, placeholder: CNode | null) {
    super(placeholder, inFolder(path, "vip_tooltip.xae"), 5);
  }

  change(percent: number, isCoins: boolean) {
    this.resource?.FirstFontLabel("percent_")?.SetText(`${percent}%`);
    this.resource?.FirstLayer("coins_gems")?.ActivateState(isCoins ? "coins" : "gems");
  }
}
