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
    const game = CGame.Get();
    return game ? !game.IsDelete() && game.IsGameReady() : false;
  }

  onGameReady() {
    const game = CGame.Get();
    if (!game || game.IsDelete()) return;
    game.SetOnDeleteHandler(this, () => this.onGameDelete());
    this.notify(LocationAction.In);
  }

  /** A replaced game may go when the next one runs already. */
  onGameDelete() {
    if (!this.isActive()) this.notify(LocationAction.Out);
  }
}
