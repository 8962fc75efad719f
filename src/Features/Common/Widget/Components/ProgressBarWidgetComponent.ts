/*
 * Turns points and a total into the position of a meter's timeline and a number, with an icon that
 * can be switched on and off. The first values are set at once; later changes of the points run
 * `updateProgress`, which moves the meter and lets the number count if that is enabled.
 * `displayMode` decides what the number means and what follows it, so it has to be set before a
 * value is calculated. `onProgressChanged` is raised by moves of the meter, not by the initial
 * values.
 */
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { bound } from "#CorvelFramework/Utils/MMath";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";
import { type ProgressDisplayMode, ProgressDisplayModes } from "#Features/Common/Widget/ProgressDisplayModes";

interface ProgressProps {
  /** Seconds in which the meter moves. */
  progressDuration?: number;
  /** Seconds in which the number counts; without `enableIncrement`, it changes at once. */
  incrementDuration?: number;
  enableIncrement?: boolean;
  progressMode?: ProgressDisplayMode;
}

/**
 * A meter with a number and the icon of what is to be won. It follows the player's points; a new total is shown only
 * when the points change. The meter is a layer whose timeline runs from no progress to all of it.
 */
export class ProgressBarWidgetComponent extends WidgetComponent<ProgressProps> {
  meter: AELayer | null = null;
  numProgress: CSmoothNumChangeLabel | null = null;
  numProgressLayer: AELayer | null = null;
  aeProgressStates: CAEPlayer | null = null;
  phSku: AELayer | null = null;
  skuIconVisible = false;
  displayMode: ProgressDisplayMode = ProgressDisplayModes.Percentage;
  totalPoints = 0;
  /**
   * The latest move, kept so that it can be deleted before the meter's time is set again.
   */
  #meterMove: CActionSequence | null = null;

  override initLayers() {
    this.meter = this.findConfiguredPart("meter", (player, name) => player.FirstLayer(name));
    this.numProgress = this.findConfiguredPart("numProgress", (player, name) => player.FirstNumLabel(name));
    // The same part is looked up a second time as a layer, because the mode `Empty` switches off
    // the layer and not the label.
    this.numProgressLayer = this.findConfiguredPart("numProgress", (player, name) => player.FirstLayer(name));
    this.aeProgressStates = this.findConfiguredPart("aeProgressState", (player, name) => player.FirstAEPlayer(name));
    this.phSku = this.findConfiguredPart("phSku", (player, name) => player.FirstLayer(name));
    // The component sets the meter's time itself, so the layer's own updating is turned off.
    this.meter?.SetAEUpdate(false);
    // The art may still show the icon of an earlier bar.
    const skuOn = this.layers?.aeProgressState?.breakpoints?.skuOn;
    this.skuIconVisible = this.aeProgressStates?.GetLoopPoint()?.GetName() === skuOn;
  }

  override initContent() {
    const { skuIconPath, currentPoints, maxPoints, enableSkuIcon } = this.model.getField("progressBar");
    // The total comes first, because the ending of the number may contain it, and the mode comes
    // before the progress, because the value depends on it.
    this.totalPoints = maxPoints;
    this.setDisplayMode(this.props?.progressMode ?? ProgressDisplayModes.Percentage);
    this.setInitialProgress(currentPoints, maxPoints);
    this.setSkuIcon(skuIconPath);
    this.toggleSkuIcon(enableSkuIcon, true);
  }

  override subscribe() {
    this.model.onChange(this, "progressBar.currentPoints", () => this.handleCurrentPointsChange());
    this.model.onChange(this, "progressBar.enableSkuIcon", (enable) => this.toggleSkuIcon(enable));
    this.model.onChange(this, "progressBar.skuIconPath", (path) => this.setSkuIcon(path));
  }

  handleCurrentPointsChange() {
    const { currentPoints, maxPoints } = this.model.getField("progressBar");
    this.updateProgress(currentPoints, maxPoints);
  }

  // Progress

  setInitialProgress(current: number, total: number) {
    const { percent, value } = this.calculateProgress(current, total);
    // A move that is still running would go on changing the time that is set here.
    SAFE_DELETE_NODE(this.#meterMove);
    this.meter?.SetCurrentTime(this.meter.GetOutPoint() * percent);
    this.updateProgressValueDisplay(value, true);
  }

  updateProgress(current: number, total: number, fast = false) {
    const { percent, value } = this.calculateProgress(current, total);
    // An ending such as "/10" holds the total, so it is written again for a new one. `totalPoints`
    // has to be set before that, since `#numberEnding` reads it.
    if (total !== this.totalPoints) {
      this.totalPoints = total;
      this.setDisplayMode(this.displayMode);
    }
    this.rewindProgress(percent, fast);
    this.updateProgressValueDisplay(value, fast);
  }

  /** Returns how full the meter is as `percent`, from 0 to 1, and the number beside it as `value`. */
  calculateProgress(current: number, total: number): { percent: number; value: number } {
    // Only the meter is bounded: 15 of 10 points fill it with a `percent` of 1, but in percentage
    // mode the number is 150.
    return { percent: bound(0, share(current, total), 1), value: this.getProgressValue(current, total) };
  }

  getProgressValue(current: number, total: number): number {
    const isPercentage = this.displayMode === ProgressDisplayModes.Percentage;
    // For 3 of 8 points the share is 0.375, which gives 38 as a percentage; the other modes show
    // 3.
    return isPercentage ? Math.round(share(current, total) * 100) : current;
  }

  rewindProgress(percent: number, fast = false) {
    if (!this.meter) return;
    // The old sequence goes together with the event at its end, so a move that is replaced midway
    // doesn't raise `onProgressChanged`.
    SAFE_DELETE_NODE(this.#meterMove);
    // The layer's out point stands for full progress: with an out point of 4, a `percent` of 0.25
    // leads to the time 1.
    const target = this.meter.GetOutPoint() * percent;
    const tell = () => this.ctx!.widget.onProgressChanged.RunEvent();
    if (fast) {
      this.meter.SetCurrentTime(target);
      return tell();
    }
    const move = AELayer.ActionRewindTo(this.meter, target, this.props?.progressDuration);
    // In the sequence the event comes after the move, so listeners hear of the progress once the
    // meter has arrived.
    this.#meterMove = new CActionSequence([move, new CActionRunEvent(this, tell)]);
    this.AddAction(this.#meterMove);
  }

  updateProgressValueDisplay(value: number, fast = false) {
    if (fast || !this.props?.enableIncrement) this.numProgress?.SetNum(value);
    else this.numProgress?.SwitchToNum(value, this.props.incrementDuration);
  }

  setDisplayMode(mode: ProgressDisplayMode) {
    this.displayMode = mode;
    if (!this.numProgress) return;
    if (mode === ProgressDisplayModes.Empty) this.numProgressLayer?.SetAEUpdateAndActive(false);
    else this.numProgress.SetEndPrefix(this.#numberEnding(mode));
  }

  // The icon of what is to be won

  toggleSkuIcon(enable: boolean, fast = false) {
    // If the icon is already in the wanted state, its animation isn't played again.
    if (!this.aeProgressStates || enable === this.skuIconVisible) return;
    this.skuIconVisible = enable;
    const { breakpoints } = this.layers!.aeProgressState!;
    this.aeProgressStates.SetLoopPointByName(breakpoints![enable ? "skuOn" : "skuOff"]!, fast);
  }

  setSkuIcon(path: string) {
    showPicture(this.phSku, path);
  }

  #numberEnding(mode: ProgressDisplayMode): string {
    if (mode === ProgressDisplayModes.Percentage) return "%";
    return mode === ProgressDisplayModes.Fraction ? `/${this.totalPoints}` : "";
  }
}

/**
 * A total of 0 or a missing one counts as no progress; dividing by it would give `NaN` or
 * `Infinity`.
 */
const share = (current: number, total: number) => (total ? current / total : 0);
