import { CommandRunFlowSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/CommandRunFlowSkuDelegate";
import { XPMultiplierCommand } from "#Common/MarketingHandlers/SkuDelegates/XPMultiplierCommand";
import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import type { CUICommand } from "#Common/UICommand/CUICommand";
import { engine } from "#engine";

/** Shows a new booster as soon as no bonus game runs. */
export class XPMultiplierRunFlowSkuDelegate extends CommandRunFlowSkuDelegate {
  protected get rules(): number[] {
    return [engine.eUIR_System, engine.eUIR_AnyBonusGame, engine.eUIR_BonusGame];
  }

  protected makeCommand(data: RewardRecord): CUICommand {
    return new XPMultiplierCommand(data);
  }
}
