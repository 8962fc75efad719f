import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { engine } from "#engine";

/**
 * One look of a screen: a player inside the screen's composition, with the loop points "show" and "hide". Features
 * derive their states from it. The names are read while the state is being constructed, so they are getters.
 */
export class StateBase {
  resource?: CAEPlayer | null;

  constructor(readonly parent: CAEPlayer | null = null) {
    this._init();
  }

  /** The name of the state's player in the art of the parent. */
  get playerName(): string {
    return "";
  }

  /** The name by which automated tests find the player. */
  get automationName(): string {
    return "";
  }

  get logName(): string {
    return this.constructor.name;
  }

  /** Whether the state wants to be the current one. */
  get isConditionForActivate(): boolean {
    return true;
  }

  _init() {
    if (!this.playerName || !this.parent) return;
    this.resource = this.parent.FirstAEPlayer(this.playerName);
    this.resource!.SetName(this.automationName);
  }

  show(force = false) {
    if (this.resource) this._play(this.resource, "show", force);
  }

  /** Hides the state, and calls back at once. Overrides may call back later, to let the next state wait until then. */
  hide(force = false, callback?: () => void) {
    if (this.resource) this._play(this.resource, "hide", force);
    callback?.();
  }

  /** Overrides release what the state holds. */
  clear() {}

  _play(player: CAEPlayer | null | undefined, breakName: string, force = false) {
    if (force) this._playForce(player!, breakName);
    else if (player) play(player, breakName);
    else engine.LOG(`${this.logName}: player not found`);
  }

  /** Jumps to the loop point after `breakName`, where a play would end. If there is none, the player starts over. */
  _playForce(player: CAEPlayer, breakName: string) {
    const next = player.GetLoopPointByName(breakName)!.GetIndex() + 1;
    if (next >= player.GetLoopPointSize()) player.Replay();
    else player.SetLoopPointByIndex(next, true);
  }
}
