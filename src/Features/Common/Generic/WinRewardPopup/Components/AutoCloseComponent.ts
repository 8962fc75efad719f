/*
 * Raises `onTimeUpEvent` once a delay is over that covers the rest of the state's animation and
 * the waiting time. `init` starts the delay as an action on the player, and `clear` cancels it, so
 * a state that is left early raises nothing.
 */
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";

/** Collects the rewards of a state without a button, some seconds after the art has shown the state. */
export class AutoCloseComponent extends WinRewardBaseComponent {
  readonly onTimeUpEvent: JEvent;
  action: CActionSequence | null = null;

  constructor(
    override readonly resource: CAEPlayer,
    readonly state: string,
    public waitingTime: number,
  ) {
    super(resource);
    this.onTimeUpEvent = new JEvent(resource);
  }

  override init() {
    const { resource } = this;
    const loopPoint = resource.GetLoopPointByName(this.state);
    // With a waiting time of 2, a loop point that ends at 1.5 and a player at 0.5, the delay is 3
    // seconds. The sum replaces the field's value.
    if (loopPoint) this.waitingTime += loopPoint.GetEndTime() - resource.GetCurrentTime();
    this.action = ACTION_WAIT_AND_RUN_EVENT(this.waitingTime, resource, () => {
      this.onTimeUpEvent.RunEvent();
      this.clear();
    });
    resource.AddAction(this.action);
  }

  override clear() {
    SAFE_DELETE_NODE(this.action);
    this.action = null;
  }
}
