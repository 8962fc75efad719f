/*
 * Runs one countdown over two players, with `isRedActive` as the switch between them. The flag
 * picks the player that `display` plays and the label that `setTimerLabel` writes to. It is set
 * before the parent sets up its content and checked again at each timer update, before the parent
 * handles the time.
 */
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { isTime, type TimerProps, TimerWidgetComponent } from "#Features/Common/Widget/Components/TimerWidgetComponent";

interface DualTimerProps extends TimerProps {
  redStateThresholdSec: number;
}

/** A timer that gives way to a red one when little time is left. */
export class DualStateTimerWidgetComponent extends TimerWidgetComponent<DualTimerProps> {
  redTimerResource: CAEPlayer | null = null;
  redTxtTimer: CBMFontLabel | null = null;
  isRedActive = false;

  override display(show: boolean, fast = false) {
    this.isInTurn ||= show;
    // A timer that is still visible goes on even if it is no longer worth showing, so that it gets
    // hidden.
    if (!this.isWorthShowing && !this.lastVisible) return;
    const { breakpoints } = this.layers!.redTimerPlayer!;
    const player = this.isRedActive ? this.redTimerResource : this.resource;
    this.lastVisible = show && this.isWorthShowing;
    FeatureUtils.PlayLoopPoint(player, breakpoints![this.lastVisible ? "show" : "hide"]!, fast);
  }

  override initLayers() {
    super.initLayers();
    const { redTimerPlayer, redTxtTimer } = this.layers!;
    // The red player is looked up in the context's player, not in the component's own `resource`.
    this.redTimerResource = this.ctx!.resource!.FirstAEPlayer(redTimerPlayer!.name);
    this.redTxtTimer = this.redTimerResource?.FirstFontLabel(redTxtTimer!.name) ?? null;
  }

  override initContent() {
    this.isRedActive = this.#isRedTime(this.getTimeInSeconds(this.model.get().timer.endDate));
    super.initContent();
  }

  override handleTimerUpdated(timeLeft: number) {
    if (this.#isRedTime(timeLeft) !== this.isRedActive) {
      // Remembered here, because `display(false)` clears `lastVisible`. The old player must hide
      // before the flag flips and the new one show after it, since `display` plays whichever the
      // flag selects. With a threshold of 100 seconds, 100 is still normal and 99 brings the
      // switch.
      const isShown = this.lastVisible;
      if (isShown) this.display(false);
      this.isRedActive = !this.isRedActive;
      if (isShown) this.display(true);
    }
    super.handleTimerUpdated(timeLeft);
  }

  override setTimerLabel(text: string) {
    if (this.isRedActive) this.redTxtTimer?.SetText(text);
    else super.setTimerLabel(text);
  }

  /** Whether to use the red timer. If `timeLeft` is no number, returns `isRedActive`: the timer in use hides then. */
  #isRedTime(timeLeft: number): boolean {
    return isTime(timeLeft) ? timeLeft < this.props!.redStateThresholdSec : this.isRedActive;
  }
}
