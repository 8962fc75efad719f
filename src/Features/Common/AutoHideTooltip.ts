import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** A tooltip that is nothing but its art, and hides `time` seconds after it was last shown. */
export class AutoHideTooltip {
  /** Runs whenever the art has played to its end. */
  readonly onHideEvent: JEvent;
  #countdown: CActionSequence | null = null;

  constructor(
    readonly resource: CAEPlayer,
    readonly time: number,
  ) {
    this.onHideEvent = new JEvent(resource);
    resource.SetOnEndPlay(resource, () => this.onHideEvent.RunEvent());
  }

  show() {
    this.#restartCountdown();
    play(this.resource, "show");
  }

  /** Leaves the countdown alone: when it ends, the tooltip hides once more. */
  hide() {
    play(this.resource, "hide");
  }

  #restartCountdown() {
    SAFE_DELETE_NODE(this.#countdown);
    this.#countdown = new CActionSequence(false);
    this.#countdown.Add(new CActionWaiting(this.time)).Add(new CActionRunEvent(this.resource, () => this.hide()));
    this.resource.AddAction(this.#countdown);
  }
}
