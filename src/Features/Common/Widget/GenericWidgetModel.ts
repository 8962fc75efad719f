import type { DeepPartial } from "#CorvelFramework/Utils/records";
import { deepMerge } from "#Features/Common/Reactive/deepMerge";

/** What the components of a generic widget show. Most follow the changes of their values. */
export class GenericWidgetModel {
  enableNotification = false;
  badge = { counter: { amount: 0, maxVisible: 0 } };
  skuBalance = { winningAmountToAdd: 0, amount: 0, iconPath: "" };
  logo = {
    iconPath: "",
    playerPath: "",
    iconOffPath: "",
    playerOffPath: "",
    customBackPath: "",
  };
  /** The time left, in seconds. */
  timer = { endDate: undefined as number | undefined };
  progressBar = { currentPoints: 0, maxPoints: 0, skuIconPath: "", enableSkuIcon: true };
  text = { custom: "Active" };
  rank = 0;
  customBadges = {
    imagePath: "",
    amountBadge: { xaePath: "", amount: 0 },
    progressBadge: { xaePath: "", currentPoints: 0, totalPoints: 0 },
  };

  constructor(initial: DeepPartial<GenericWidgetModel> = {}) {
    deepMerge(this, initial);
  }
}
