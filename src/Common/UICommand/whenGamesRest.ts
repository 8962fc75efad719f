import { CUICommand } from "#Common/UICommand/CUICommand";
import { CUICommandManager } from "#Common/UICommand/CUICommandManager";
import { engine } from "#engine";

class Step extends CUICommand {
  constructor(readonly take: () => void) {
    super();
  }

  override Execute() {
    this.take();
    this.Complete();
  }

  override IsProcessedHook(): boolean {
    return false;
  }
}

/** The rules of a command that may open a game: it waits until no reels turn and no bonus game runs. */
export function gamesRestRules(): number[] {
  return [engine.eUIR_System, engine.eUIR_AnyBonusGame, engine.eUIR_Reels, engine.eUIR_BonusGame];
}

/** Calls `take`, which may open a game, as soon as no reels turn and no bonus game runs. */
export function whenGamesRest(take: () => void) {
  const step = new Step(take);
  for (const rule of gamesRestRules()) step.AddRule(rule);
  CUICommandManager.Get().AddCommand(step);
}
