import type { CAction } from "#CorvelFramework/Actions/CAction";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { JEvent } from "#CorvelFramework/JEvent";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** A tooltip that consists only of its art, and hides `time` seconds after it was last shown. */
export class AutoHideTooltip {
  /** Runs whenever the art has played to its end. */
  readonly onHideEvent: JEvent;
  #countdown: CAction | null = null;

  constructor(
    readonly resource: CAEPlayer,
    readonly time: number,
  ) {
    this.onHideEvent = new JEvent(resource);
    resource.SetOnEndPlay(resource, () => this.onHideEvent.RunEvent());
  }

  show() {
    SAFE_DELETE_NODE(this.#countdown);
    this.#countdown = ACTION_WAIT_AND_RUN_EVENT(this.time, this.resource, () => this.hide());
    this.resource.AddAction(this.#countdown);
    play(this.resource, "show");
  }

  /** Doesn't stop the countdown: at its end, the part "hide" plays once more. */
  hide() {
    play(this.resource, "hide");
  }
}
