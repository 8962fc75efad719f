/*
 * Shows the time left in two labels and moves a state player from regular through red to ended.
 * `restart` is the entry point: it sets the finish time, then either completes at once or starts
 * the countdown of the base class, whose hooks are overridden here. `isSnapping` tells those hooks
 * whether to jump to a state or to play the animation that leads there.
 */
import { CCommon } from "#Common/CGameCommon";
import {
  TIMER_ENDED_STATE,
  TIMER_LAST_DAY_FLIP_INTERVAL,
  TIMER_LAST_DAY_PLAYER,
  TIMER_RED_LABEL,
  TIMER_RED_STATE,
  TIMER_REGULAR_LABEL,
  TIMER_REGULAR_STATE,
  TIMER_STATE_PLAYER,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playLoopPoint, setLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { repeatRedTimer, statePlayerOf, TimerComponent } from "#Features/Common/Generic/Components/TimerComponent";
import { TimerComponentCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";

/** Counts down to the end of the offer. Every new payment page of the offer restarts it. */
export class PromoBuyAllTimer extends TimerComponent {
  /** True while the timer restarts: states are shown without their animation. */
  isSnapping = false;

  constructor(resource: CAEPlayer) {
    const names = {
      timerRegularName: TIMER_REGULAR_LABEL,
      timerRedName: TIMER_RED_LABEL,
      redTimerPlayerName: TIMER_LAST_DAY_PLAYER,
      timerStateName: TIMER_STATE_PLAYER,
      regularBPName: TIMER_REGULAR_STATE,
      redBPName: TIMER_RED_STATE,
      endedBPName: TIMER_ENDED_STATE,
      lastDayRotationTime: TIMER_LAST_DAY_FLIP_INTERVAL,
    };
    super(resource, 0, Object.assign(new TimerComponentCustomizeParams(), names));
  }

  /** Counts down to another finish time; with 0, the timer stands still. */
  restart(finishTime: number) {
    // The old countdown is stopped first, so it can't complete against the new finish time. With
    // 0, the method ends before the state player is touched, so the last state stays visible.
    this.stop();
    this.endDate = finishTime;
    // If this is still -1 at the end, `onTimerComplete` jumps to the ended state and doesn't play
    // the way out of red.
    this.lastDayRotationTime = -1;
    if (finishTime <= 0) return;
    this.isSnapping = true;
    // Resets what the previous cycle left, such as the ended state; with more than a day to go,
    // nothing else would do so.
    setLoopPoint(statePlayerOf(this), TIMER_REGULAR_STATE);
    if (finishTime <= CCommon.Get().GetServerTime()) this.onTimerComplete();
    else this.start();
    this.isSnapping = false;
  }

  override updateText(secondsLeft: number) {
    // Rounds down and stops at zero, so 59.7 shows "0m 59s" and -5 shows "0m 0s".
    const text = this.format(Math.max(0, Math.floor(secondsLeft)));
    this.timerRegular?.SetText(text);
    this.timerRed?.SetText(text);
  }

  format(seconds: number): string {
    const hours = Math.floor(seconds / 3600);
    const minutes = Math.floor((seconds % 3600) / 60);
    // Hours aren't split into days, and seconds are dropped from one hour up: 90,061 gives "25h
    // 1m", while 3599 gives "59m 59s".
    return hours >= 1 ? `${hours}h ${minutes}m` : `${minutes}m ${seconds % 60}s`;
  }

  override changeToLastDay() {
    // Playing starts from the state that is being left: from regular the animation runs on to red,
    // just as `onTimerComplete` plays from red to reach ended.
    if (this.isSnapping) setLoopPoint(statePlayerOf(this), TIMER_RED_STATE);
    else playLoopPoint(statePlayerOf(this), TIMER_REGULAR_STATE);
    repeatRedTimer(this);
  }

  override onTimerComplete() {
    if (this.lastDayRotationTime !== -1 && !this.isSnapping) playLoopPoint(statePlayerOf(this), TIMER_RED_STATE);
    else setLoopPoint(statePlayerOf(this), TIMER_ENDED_STATE);
    this.onTimesUpHandler.RunEvent();
  }
}
