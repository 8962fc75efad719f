import { CConfig } from "#CorvelFramework/File/CConfig";
import { engine } from "#engine";
import type { TouchTooltip } from "#Features/Common/TouchTooltip";
import { addValueToFeatureSharedStorage, getSharedRecord } from "#Features/CustomFeatures/Cashier/announcements";
import { TOOLTIP_AUTO_SHOW_COUNT } from "#Features/CustomFeatures/Cashier/CashierConstants";

/**
 * Opens a tooltip without a press: at most once after each start of the store, which sets `flag` in the shared record,
 * and `TOOLTIP_AUTO_SHOW_COUNT` times on a device, counted under `counterKey`.
 */
export function introduceTooltip(
  tooltip: TouchTooltip | null,
  flag: "showVIPTooltip" | "showKivTopTooltip",
  counterKey: string,
) {
  const count = Number(CConfig.GetValue(counterKey, engine.eConfigType.eCT_number)) || 0;
  if (getSharedRecord()[flag] !== true || count >= TOOLTIP_AUTO_SHOW_COUNT || !tooltip?.resource) return;
  addValueToFeatureSharedStorage((shared) => {
    shared[flag] = false;
  });
  CConfig.SetValue(counterKey, count + 1);
  tooltip.show();
}
