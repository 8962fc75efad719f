import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import type { TimeFormat } from "#Features/Common/timeTexts";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

export interface TimerProps {
  showSpace?: boolean;
  isCapitalDays?: boolean;
  isRoundDaysUpwards?: boolean;
  formatTime?: TimeFormat;
}

export function isTime(value: unknown): boolean {
  return value !== null && !Number.isNaN(Number(value));
}

/** Writes the time left. It doesn't count by itself: the feature keeps writing the seconds into the model. */
export class TimerWidgetComponent<Props extends TimerProps = TimerProps> extends WidgetComponent<Props> {
  txtTimer: CBMFontLabel | null = null;

  override initLayers() {
    this.txtTimer = this.findConfiguredPart("txtTimer", (player, name) => player.FirstFontLabel(name));
  }

  override initContent() {
    this.updateTimer(this.getTimeInSeconds(this.model.get().timer.endDate));
  }

  override subscribe() {
    this.model.onChange(this, "timer.endDate", (timeLeft) => this.handleTimerUpdated(timeLeft));
  }

  handleTimerUpdated(value: number) {
    const wasWorthShowing = this.isWorthShowing;
    this.updateTimer(value);
    if (this.isInTurn && wasWorthShowing !== this.isWorthShowing) this.display(true);
  }

  /** Shows the time left. If `seconds` is no number, sets `isWorthShowing` to false, which hides the timer. */
  updateTimer(seconds: number) {
    this.isWorthShowing = isTime(seconds);
    if (!this.isWorthShowing) return this.setTimerLabel("");
    const { isCapitalDays, showSpace, isRoundDaysUpwards, formatTime } = this.props ?? {};
    this.setTimerLabel(FeatureUtils.FormatTime(seconds, isCapitalDays, showSpace, isRoundDaysUpwards, formatTime));
  }

  setTimerLabel(text: string) {
    this.txtTimer?.SetText(text);
  }

  /** Whether a time is in milliseconds: so large a number can't be seconds. */
  isTimeMs(time: number): boolean {
    return time > 10 ** 10;
  }

  getTimeInSeconds(time: number): number {
    return this.isTimeMs(time) ? time / 1000 : time;
  }
}
