import { CCommon } from "#Common/CGameCommon";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";

/**
 * Raises an event once a second with the time that is left until a point in server time. The first event may come as
 * late as a second after `Start`: until then, show what `GetCurrentDuration` returns.
 */
export class CTimeLeftComponent extends CNode {
  /** Runs with the seconds that are left, at last 0 or less. */
  timeLeftHasUpdateEvent = new JEvent(this);
  timeLeftHasEndedEvent = new JEvent(this);
  /** The end, in seconds of server time. Undefined until `SetTime`: no event is raised before. */
  m_time?: number;
  m_onUpdate = false;

  constructor() {
    super();
    this.SetName("CTimeLeftComponent");
    RunFunc(this, () => this.#tick(), 1, -1);
  }

  SetTime(time: number) {
    this.m_time = time;
  }

  Start() {
    this.m_onUpdate = true;
  }

  Stop() {
    this.m_onUpdate = false;
  }

  Pause() {
    this.Stop();
  }

  Resume() {
    this.Start();
  }

  GetCurrentDuration(): number {
    return (this.m_time ?? Number.NaN) - CCommon.Get().GetServerTime();
  }

  IsTimeEnded(): boolean {
    return this.GetCurrentDuration() <= 0;
  }

  #tick() {
    if (!this.m_onUpdate || this.m_time === undefined) return;
    const left = this.GetCurrentDuration();
    this.timeLeftHasUpdateEvent.RunEvent(left);
    if (left > 0) return;
    this.Stop();
    this.timeLeftHasEndedEvent.RunEvent();
  }
}
