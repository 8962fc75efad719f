import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { bound } from "#CorvelFramework/Utils/MMath";

/**
 * The base of a meter that a feature adds to its widget. The feature's class finds the bars in `Init`. The feature sets
 * the progress, from 0 to 1; `m_fullProgressEvent` is raised each time an animation has filled the meter.
 */
export class CollectibleWidgetProgressMeter extends CNode {
  m_activityPlayer: CAEPlayer | null;
  m_progressLayers: AELayer[];
  m_progress: number;
  m_progressActions: CActionSequence | null;
  m_eligible: boolean;
  m_isShown: boolean;
  readonly m_fullProgressEvent: JEvent;

  constructor(
    resource: CAEPlayer,
    readonly m_featureTypeId: number,
  ) {
    super();
    this.SetName(`CollectibleWidgetProgressMeter_${m_featureTypeId}`);
    this.m_activityPlayer = null;
    this.m_progressLayers = [];
    this.Init(resource);
    for (const layer of this.m_progressLayers) {
      layer.SetAEUpdate(false);
      layer.SetCurrentTime(0);
    }
    this.m_progress = 0;
    this.m_progressActions = null;
    this.m_eligible = true;
    this.m_isShown = false;
    this.m_fullProgressEvent = new JEvent(this);
  }

  // Hooks

  /** Finds the bars, and the player of the meter if it has one. Runs before the other fields have their values. */
  Init(_resource: CAEPlayer) {}

  onShow(_fast: boolean) {}

  onHide(_fast: boolean) {}

  onEligibilityChange(_eligible: boolean) {}

  CreateProgressAction(layer: AELayer, time: number): CAction {
    return AELayer.ActionRewindTo(layer, time, 1);
  }

  // Progress

  SetProgress(progress: number, fast = false) {
    if (!fast) return this.AnimateProgress(progress);
    this.m_progress = progress;
    for (const layer of this.m_progressLayers) layer.SetCurrentTime(layer.GetOutPoint() * progress);
  }

  /** A lower value means that the meter was filled meanwhile: it runs on to full and starts again from empty. */
  AnimateProgress(progress: number) {
    if (progress === this.m_progress) return;
    const value = bound(0, progress, 1);
    if (this.m_progress === 1) this.SetProgress(0, true);
    const hasFallen = this.m_progress > value;
    const target = hasFallen ? 1 : value;
    this.m_progress = hasFallen ? 0 : value;
    this.m_progressActions?.Delete();
    this.#fill(target);
  }

  /** Fills one bar after the other. */
  #fill(target: number) {
    const fill = new CActionSequence();
    for (const layer of this.m_progressLayers) {
      fill.Add(this.CreateProgressAction(layer, target * layer.GetOutPoint()));
    }
    // Called at the end of the fill, and when the next fill takes its place.
    fill.SetOnDeleteHandler(this, () => {
      if (this.m_progressActions === fill) this.m_progressActions = null;
      if (target !== 1) return;
      this.SetProgress(this.m_progress, true);
      this.m_fullProgressEvent.RunEvent();
    });
    this.m_progressActions = fill;
    this.AddAction(fill);
  }

  Show(fast = false) {
    if (this.m_isShown) return;
    this.m_isShown = true;
    this.onShow(fast);
  }

  Hide(fast = false) {
    if (!this.m_isShown) return;
    this.m_isShown = false;
    this.onHide(fast);
  }
}
