/*
 * Tells when a bonus begins or ends in the game that runs. Each time a game becomes ready,
 * handlers are put on that game, since they belong to it and not to the scene manager. Every event
 * leads to the same question to the engine, and the answer becomes `In` or `Out`.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { LocationBase } from "#Common/LocationUpdater/Location/LocationBase";
import { onEndOfPlayAt } from "#Common/LocationUpdater/Location/LocationGame";
import { LocationAction, LocationId } from "#Common/LocationUpdater/LocationIds";
import type { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";

/** A bonus game, a respin or free spins inside a slot machine. */
export class LocationBonusGame extends LocationBase {
  constructor() {
    super(LocationId.BonusGame);
  }

  override init(event: JEvent) {
    super.init(event);
    CCasinoSceneManager.Get().AddHandlerForEvent(engine.EVENT_ON_GAME_READY, this, () => this.onGameReady());
  }

  override isActive(): boolean {
    const game = CGame.Get();
    // A game that is being deleted may still be returned, and must not count as a running bonus.
    return game ? !game.IsDelete() && game.IsGameReady() && game.GetIsAnyBonusGame() : false;
  }

  onGameReady() {
    const game = CGame.Get();
    if (!game) return;
    onEndOfPlayAt(this, game, () => this.notify(LocationAction.Out));
    for (const event of [
      engine.EVENT_GAME_BONUS_START_POPUP_OPEN,
      engine.EVENT_GAME_FREE_SPIN_START_POPUP_OPEN,
      engine.EVENT_GAME_FREE_SPIN_EXTRA_POPUP_OPEN,
      engine.EVENT_GAME_START_FREE_SPINS,
      engine.EVENT_GAME_RESPIN_START,
      engine.EVENT_GAME_POPUP_OPEN,
      engine.EVENT_GAME_POPUP_CLOSED,
      engine.EVENT_GAME_FREE_SPIN_END_POPUP_CLOSED,
      engine.EVENT_GAME_BONUS_END_POPUP_CLOSED,
      engine.EVENT_CUSTOM_BONUS_GAME_POPUP_END_CLOSE,
      engine.EVENT_GAME_JACKPOT_COMPLETED,
      engine.EVENT_GAME_RESPIN_END,
      engine.EVENT_GAME_END_BONUS_GAME,
    ]) {
      game.AddHandlerForEvent(event, this, () => this.onChanged());
    }
    // A bonus that already runs would otherwise go unnoticed until the next of these events.
    if (this.isActive()) this.notify(LocationAction.In);
  }

  /** Any of these events may have begun or ended a bonus, so the state is looked up each time. */
  onChanged() {
    // Repeats itself if nothing has changed: two events during one bonus send `In` twice.
    this.notify(this.isActive() ? LocationAction.In : LocationAction.Out);
  }
}
