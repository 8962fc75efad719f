import { CommandRunFlowSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/CommandRunFlowSkuDelegate";
import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { CUICommand } from "#Common/UICommand/CUICommand";
import { gamesRestRules } from "#Common/UICommand/whenGamesRest";
import { CGame } from "#GameScene/CGame";

/** Opens the game of bought spins. */
export class SpinsCommand extends CUICommand {
  constructor(readonly data: RewardRecord) {
    super();
  }

  override Execute() {
    CGame.LoadGameFromFS(JSON.stringify(this.data));
    this.Complete();
  }

  override IsProcessedHook(): boolean {
    return false;
  }
}

/** Lets bought spins wait until no reels turn and no bonus game runs. */
export class SpinsRunFlowSkuDelegate extends CommandRunFlowSkuDelegate {
  protected get rules(): number[] {
    return gamesRestRules();
  }

  protected makeCommand(data: RewardRecord): CUICommand {
    return new SpinsCommand(data);
  }
}
