import { CCasinoSceneManager } from "#CasinoSceneManager";
import { LocationBase } from "#Common/LocationUpdater/Location/LocationBase";
import { LocationAction, LocationId } from "#Common/LocationUpdater/LocationIds";
import type { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";

/** A slot machine, whichever it is. */
export class LocationGame extends LocationBase {
  constructor() {
    super(LocationId.Game);
  }

  override init(event: JEvent) {
    super.init(event);
    CCasinoSceneManager.Get().AddHandlerForEvent(engine.EVENT_ON_GAME_READY, this, () => this.onGameReady());
  }

  override isActive(): boolean {
    return CGame.Get()?.IsGameReady() ?? false;
  }

  onGameReady() {
    const game = CGame.Get();
    if (!game || game.IsDelete()) return;
    onEndOfPlayAt(this, game, () => this.onGameDelete());
    this.notify(LocationAction.In);
  }

  onGameDelete() {
    this.notify(LocationAction.Out);
  }
}

/** Calls back when the game is deleted, unless the next one runs by then and keeps the player in the location. */
export function onEndOfPlayAt(location: LocationBase, game: CGame, callback: () => void) {
  game.SetOnDeleteHandler(location, () => {
    if (CGame.Get()?.IsEqual(game) || !location.isActive()) callback();
  });
}
