import { CCasinoSceneManager } from "#CasinoSceneManager";
import { LocationBase } from "#Common/LocationUpdater/Location/LocationBase";
import { LocationAction, LocationId } from "#Common/LocationUpdater/LocationIds";
import type { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { CLobby } from "#Lobby/CLobby";
import { CPromoSequence } from "#PromoSequence";

/** The lobby. Reports that the player has come when the promo sequence ends; `isActive` doesn't wait for that. */
export class LocationLobby extends LocationBase {
  /** The lobby that has our handlers. It stays while games are played, and `#follow` gets it again after each game. */
  #followed: CLobby | null = null;

  constructor() {
    super(LocationId.Lobby);
  }

  override init(event: JEvent) {
    super.init(event);
    CCasinoSceneManager.Get().AddHandlerForEvent(engine.EVENT_LOBBY_END_LOAD, this, () => this.#follow(CLobby.Get()));
    CPromoSequence.Get()?.AddHandlerForEvent(engine.EVENT_PROMO_SEQUENCE_FINISHED, this, () => this.onLobbyEndLoad());
  }

  override isActive(): boolean {
    const lobby = CLobby.Get();
    return lobby ? lobby.IsLoaded() && !lobby.GetIsRunningGame() : false;
  }

  onLobbyEndLoad() {
    const lobby = CLobby.Get();
    if (!lobby) return;
    this.#follow(lobby);
    if (!lobby.GetIsRunningGame()) this.notify(LocationAction.In);
  }

  onGameSelected() {
    this.notify(LocationAction.Out);
  }

  onLobbyDelete() {
    this.notify(LocationAction.Out);
  }

  /** Registers the handlers as soon as a lobby has loaded: the player may choose a game before its popups are over. */
  #follow(lobby: CLobby | null) {
    if (!lobby || lobby === this.#followed) return;
    this.#followed = lobby;
    lobby.AddHandlerForEvent(engine.EVENT_LOBBY_HIDE_PANELS, this, () => this.onGameSelected());
    lobby.SetOnDeleteHandler(this, () => this.onLobbyDelete());
  }
}
