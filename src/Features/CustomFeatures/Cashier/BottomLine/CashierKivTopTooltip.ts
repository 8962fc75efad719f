import type { CNode } from "#CorvelFramework/CNode";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";
import { BottomLineTooltip } from "#Features/CustomFeatures/Cashier/BottomLine/BottomLineTooltip";

/** Says what players of the web portal get on top of their coins. */
export class CashierKivTopTooltip extends BottomLineTooltip {
  constructor(path: string, placeholder: CNode | null, percent: number) {
    super(placeholder, inFolder(path, "kiv_top_tooltip.xae"), 5);
    this.resource?.FirstFontLabel("percent_")?.SetText(`${percent}%`);
    this.resource?.FirstLayer("percent_aligh")?.DboxAlignment();
  }
}
