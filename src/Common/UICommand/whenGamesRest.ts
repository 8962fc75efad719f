import { CUICommand } from "#Common/UICommand/CUICommand";
import { CUICommandManager } from "#Common/UICommand/CUICommandManager";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { engine } from "#engine";

class Step extends CUICommand {
  constructor(readonly take: () => void) {
    super();
  }

  override Execute() {
    attempt("A step that has waited for its turn failed", this.take);
    this.Complete();
  }

  override IsProcessedHook(): boolean {
    return false;
  }
}

/** For a step that may open a game, and comes at any moment: it waits until no reels turn and no bonus game runs. */
export function whenGamesRest(take: () => void) {
  const step = new Step(take);
  const { eUIR_System, eUIR_AnyBonusGame, eUIR_Reels, eUIR_BonusGame } = engine;
  for (const rule of [eUIR_System, eUIR_AnyBonusGame, eUIR_Reels, eUIR_BonusGame]) step.AddRule(rule);
  CUICommandManager.Get().AddCommand(step);
}
