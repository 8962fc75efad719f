import { CCommon } from "#Common/CGameCommon";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd, play } from "#CorvelFramework/GraphicsLoader/play";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { JEvent } from "#CorvelFramework/JEvent";
import type { Vector } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { TimerComponentCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";

/** How many seconds early the red timer may take a step: the ticks of the shared timer aren't exact. */
const TICK_TOLERANCE = 0.2;

/**
 * Counts down to a point in server time. On the last day the timer turns red and moves, and at the end it raises
 * `onTimesUpHandler`. Screens with another timer override the steps that differ.
 */
export class TimerComponent {
  isRunning = false;
  /** The remaining time from which the next step of the red timer is counted; -1 before the last day. */
  lastDayRotationTime = -1;
  // The art may lack any of these.
  timerRegular: CBMFontLabel;
  timerRed: CBMFontLabel;
  redTimerPlayer: CAEPlayer;
  readonly onTimesUpHandler: JEvent;

  constructor(
    public resource: CAEPlayer,
    public endDate: number,
    public customizeParams = new TimerComponentCustomizeParams(),
  ) {
    const { timerRegularName, timerRedName, redTimerPlayerName } = customizeParams;
    this.timerRegular = resource.FirstFontLabel(timerRegularName)!;
    this.timerRed = resource.FirstFontLabel(timerRedName)!;
    this.redTimerPlayer = resource.FirstAEPlayer(redTimerPlayerName)!;
    this.onTimesUpHandler = new JEvent(resource);
  }

  /** The global place where flights to the timer end. */
  get shootingPosition(): Vector {
    const target = this.resource.FirstLayer(this.customizeParams.shootingTargetName);
    return target ? target.GetGlobalFromLocalCoord(target.GetPosition()) : [0, 0];
  }

  /** Starts the timer, unless `isRunning`. That stays true when the time is up: call `stop` before a new start. */
  start() {
    if (this.isRunning) return;
    this.isRunning = true;
    GlobalTimer.Get().subscribe(
      this.endDate,
      this.resource,
      (remaining) => this.onTimerUpdate(remaining),
      () => this.onTimerComplete(),
    );
    this.onTimerUpdate(this.endDate - CCommon.Get().GetServerTime());
  }

  stop() {
    if (!this.isRunning) return;
    this.isRunning = false;
    GlobalTimer.Get().unsubscribe(this.resource);
  }

  clear() {
    this.stop();
  }

  show() {
    play(this.resource, this.customizeParams.showBPName);
  }

  hide() {
    play(this.resource, this.customizeParams.hideBPName);
  }

  playResponse() {
    play(this.resource, this.customizeParams.responseBPName);
  }

  // The countdown; `remaining` is in seconds

  updateText(remaining: number) {
    const { isCapitalDays, isRoundDaysUpwards, formatTime } = this.customizeParams;
    const text = FeatureUtils.FormatTime(remaining, isCapitalDays, true, isRoundDaysUpwards, formatTime);
    this.timerRegular?.SetText(text);
    this.timerRed?.SetText(text);
  }

  onTimerUpdate(remaining: number) {
    this.updateText(remaining);
    if (remaining > FeatureUtils.SECONDS_IN_ONE_DAY) return;
    if (this.lastDayRotationTime === -1) {
      this.changeToLastDay();
      this.lastDayRotationTime = remaining;
    }
    this.lastDayRotation(remaining);
  }

  changeToLastDay() {
    play(statePlayerOf(this), this.customizeParams.regularBPName);
    repeatRedTimer(this);
  }

  lastDayRotation(remaining: number) {
    const passed = this.lastDayRotationTime - remaining;
    if (passed < this.customizeParams.lastDayRotationTime - TICK_TOLERANCE) return;
    this.lastDayRotationTime = remaining;
    this.redTimerPlayer?.NextLoopPoint();
  }

  onTimerComplete() {
    const { redBPName, endedBPName } = this.customizeParams;
    const player = statePlayerOf(this);
    play(player, redBPName);
    const end = player?.GetLoopPointByName(endedBPName);
    if (player && end) callAtEnd(player, () => this.onEnded(), end.GetIndex());
    else this.onEnded();
  }

  onEnded() {
    this.onTimesUpHandler.RunEvent();
  }
}

/** Makes the art of the red timer start over whenever it has played to its end. */
export function repeatRedTimer({ redTimerPlayer, resource }: TimerComponent) {
  redTimerPlayer?.RemoveEndPlayListeners();
  redTimerPlayer?.SetOnEndPlay(resource, () => redTimerPlayer.Replay());
}

/** The player whose loop points are the looks of the timer. */
export function statePlayerOf({ resource, customizeParams }: TimerComponent): CAEPlayer | null {
  return resource.FirstAEPlayer(customizeParams.timerStateName);
}
