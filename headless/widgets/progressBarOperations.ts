/*
 * Maps flat progress bar calls onto one bar object that holds several tracks, each found by name.
 * Values, totals and thresholds are kept per track, while the lists of handlers for start, finish
 * and achievement belong to the bar as a whole. Handlers are therefore wrapped so that they answer
 * to a single track. A bar may have a player with its art or be made without one.
 */
import type { ProgressBarOperations } from "#engine/progressBar";
import type { Layer } from "../compositions/Layer";
import { openPlayer } from "../compositions/loadArt";
import type { EngineObject } from "../scene/EngineObject";
import type { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";
import { EngineProgressBar } from "./EngineProgressBar";

export function progressBarOperations(world: World): ProgressBarOperations {
  /** Adds a handler that is called for one track only. */
  const listen = (list: HandlerList<[string]>, name: string, listener: EngineObject, callback: () => void) =>
    list.add(listener, (track) => {
      // The list calls its handlers with the name of a track, whichever it is. A handler set for
      // "a" is passed over when "b" reports, and the callback itself gets no arguments.
      if (track === name) callback();
    });

  return {
    JsProgressBar: (path) => {
      const bar = new EngineProgressBar(world);
      // Without a path no art is opened and the bar gets no child here; calls on its tracks do not
      // depend on this branch.
      if (path !== undefined) {
        bar.player = openPlayer(world, path);
        bar.addChild(bar.player);
      }
      return bar;
    },
    JsProgressBarSetCurrentProgress: (bar: EngineProgressBar, name, value) => bar.setCurrent(name, value),
    JsProgressBarSetTotalProgress: (bar: EngineProgressBar, name, value) => bar.setTotal(name, value),
    JsProgressBarSetLastMileThreshold: (bar: EngineProgressBar, name, value) => {
      // The threshold is written straight to the track, while current and total values go through
      // methods of the bar.
      bar.track(name).threshold = value;
    },
    JsProgressBarAddProgress: (bar: EngineProgressBar, name, value) => bar.add(name, value),
    // The time counts only with animation: a change over 2 seconds is passed on as 2 with the flag
    // and as 0 without it.
    JsProgressBarSwitchProgressTo: (bar: EngineProgressBar, name, value, time, withAnimation) =>
      bar.changeTo(name, value, withAnimation ? time : 0),
    JsProgressBarGetCurrentProgress: (bar: EngineProgressBar, name) => bar.track(name).current,
    JsProgressBarGetTotalProgress: (bar: EngineProgressBar, name) => bar.track(name).total,
    JsProgressBarGetTimelineDuration: (bar: EngineProgressBar, name) => bar.timelineDuration(name),
    JsProgressBarGetThreshold: (bar: EngineProgressBar, name) => bar.track(name).threshold,
    JsProgressBarGetPlayer: (bar: EngineProgressBar) => bar.player,
    // Start, finish and achievement differ just in the list they join; the filter by track name is
    // the same.
    JsProgressBarSetOnStartHanlder: (bar: EngineProgressBar, name, listener: EngineObject, callback) =>
      listen(bar.onStart, name, listener, callback),
    JsProgressBarSetOnFinishHanlder: (bar: EngineProgressBar, name, listener: EngineObject, callback) =>
      listen(bar.onFinish, name, listener, callback),
    JsProgressBarSetOnAchieveHanlder: (bar: EngineProgressBar, name, listener: EngineObject, callback) =>
      listen(bar.onAchieve, name, listener, callback),
    JsSetupProgressLayer: (bar: EngineProgressBar, name, layer: Layer) => {
      // Ties a layer to one track by name, so different tracks of a bar can have different layers.
      bar.track(name).layer = layer;
    },

    // Without a screen these make no difference.
    JsProgressBarSetManualIndicatorUpdate: () => {},
    JsProgressBarSetIndicatorState: () => {},
  };
}
