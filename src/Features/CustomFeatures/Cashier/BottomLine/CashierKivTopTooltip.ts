import type { CNode } from "#CorvelFramework/CNode";
import { TouchTooltip } from "#Features/Common/TouchTooltip";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";

/** Says what players of the web portal get on top of their coins. */
export class CashierKivTopTooltip extends TouchTooltip {
  constructor(path: string, placeholder: CNode | null, percent: number) {
    super(placeholder, inFolder(path, "kiv_top_tooltip.xae"), 5);
    this.resource?.FirstFontLabel("percent_")?.SetText(`${percent}%`);
    this.resource?.FirstLayer("percent_aligh")?.DboxAlignment();
  }
}
