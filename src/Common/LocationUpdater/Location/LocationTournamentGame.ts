/*
 * Reports a tournament game from the moment it is ready until it is deleted. The player is then in
 * two locations, as `LocationGame` reports the same game. If an ordinary game has taken over
 * before the deletion, `isActive` is false and `Out` is still sent.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { LocationBase } from "#Common/LocationUpdater/Location/LocationBase";
import { onEndOfPlayAt } from "#Common/LocationUpdater/Location/LocationGame";
import { LocationAction, LocationId } from "#Common/LocationUpdater/LocationIds";
import type { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";

/** A slot machine that belongs to a tournament. */
export class LocationTournamentGame extends LocationBase {
  constructor() {
    super(LocationId.TournamentGame);
  }

  override init(event: JEvent) {
    super.init(event);
    CCasinoSceneManager.Get().AddHandlerForEvent(engine.EVENT_ON_GAME_READY, this, () => this.onGameReady());
  }

  override isActive(): boolean {
    const game = CGame.Get();
    return game ? game.IsGameReady() && game.IsTournament() : false;
  }

  onGameReady() {
    const game = CGame.Get();
    // Covers a missing game as well as an ordinary one; neither gets a delete handler, so no `Out`
    // follows without an `In`.
    if (!game?.IsTournament()) return;
    onEndOfPlayAt(this, game, () => this.onGameDelete());
    this.notify(LocationAction.In);
  }

  onGameDelete() {
    this.notify(LocationAction.Out);
  }
}
