/*
 * Wraps an engine composition in which named tracks hold their own progress. One bar can serve
 * several tracks, since the name goes along with each request about progress and no current track
 * is remembered here. Values, totals and thresholds live in the engine, so the getters give its
 * present values. Many setters return this for chaining, while AddProgress, SwitchProgressTo and
 * SetupProgressLayer hand back the engine's own result. GetPlayer gives access to the
 * composition's player, if there is one.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** A composition that shows one or more tracks of progress; all operations but one name the track. */
export class CProgressBar extends CSprite {
  /** With a path, the art is loaded; anything else makes an empty bar. */
  constructor(path: string | null = null) {
    // The test is for the type, so an empty string still counts as a path and goes to the loading
    // call. Unlike the other controls, this one has no branch for a CProxy: passing one would make
    // a new empty bar instead of adopting its handle.
    super(new CProxy(typeof path === "string" ? engine.JsProgressBar(path) : engine.JsProgressBar()));
  }

  SetCurrentProgress(name: string, value: number): this {
    engine.JsProgressBarSetCurrentProgress(this.engineHandle, name, value);
    return this;
  }

  SetTotalProgress(name: string, value: number): this {
    engine.JsProgressBarSetTotalProgress(this.engineHandle, name, value);
    return this;
  }

  SetLastMileThreshold(name: string, value: number): this {
    engine.JsProgressBarSetLastMileThreshold(this.engineHandle, name, value);
    return this;
  }

  SetManualIndicatorUpdate(name: string, value: boolean): this {
    engine.JsProgressBarSetManualIndicatorUpdate(this.engineHandle, name, value);
    return this;
  }

  AddProgress(name: string, value: number) {
    // Takes an amount to add, where SetCurrentProgress takes the new value itself. The result is
    // the engine's and not this, so don't build a chain on it.
    return engine.JsProgressBarAddProgress(this.engineHandle, name, value);
  }

  /** Changes the progress within `time` seconds. */
  SwitchProgressTo(name: string, value: number, time: number, withAnimation = true) {
    // The time comes before withAnimation, which is true unless the caller passes false.
    return engine.JsProgressBarSwitchProgressTo(this.engineHandle, name, value, time, withAnimation);
  }

  GetCurrentProgress(name: string): number {
    return engine.JsProgressBarGetCurrentProgress(this.engineHandle, name);
  }

  GetTotalProgress(name: string): number {
    return engine.JsProgressBarGetTotalProgress(this.engineHandle, name);
  }

  GetTimelineDuration(name: string): number {
    return engine.JsProgressBarGetTimelineDuration(this.engineHandle, name);
  }

  GetThreshold(name: string): number {
    return engine.JsProgressBarGetThreshold(this.engineHandle, name);
  }

  SetIndicatorState(name: string, value: number) {
    engine.JsProgressBarSetIndicatorState(this.engineHandle, name, value);
  }

  GetPlayer(): CAEPlayer | null {
    // The result can be null, so check it before use. The wrap helper takes the class to build and
    // the handle, in place of the CSprite and CProxy pair used in other controls.
    return wrap(CAEPlayer, engine.JsProgressBarGetPlayer(this.engineHandle));
  }

  SetOnStartStartHanlder(name: string, node: CNode, callback: () => void): this {
    // The method says StartStart where the engine function says Start once. Callers must use both
    // names as they are spelled, including Hanlder.
    engine.JsProgressBarSetOnStartHanlder(this.engineHandle, name, handleOf(node), callback);
    return this;
  }

  SetOnFinishHanlder(name: string, node: CNode, callback: () => void): this {
    // Registered per track: the name picks the track, and the node's handle goes along with the
    // callback. A bar with two tracks needs two calls.
    engine.JsProgressBarSetOnFinishHanlder(this.engineHandle, name, handleOf(node), callback);
    return this;
  }

  /** Called when the progress reaches its total. */
  SetOnAchieveHanlder(name: string, node: CNode, callback: () => void): this {
    engine.JsProgressBarSetOnAchieveHanlder(this.engineHandle, name, handleOf(node), callback);
    return this;
  }

  /** Binds a layer of a composition to the track. */
  SetupProgressLayer(name: string, progressLayer: CNode) {
    // The engine function lacks the JsProgressBar prefix of the others, though it takes the same
    // handle and track name first.
    return engine.JsSetupProgressLayer(this.engineHandle, name, handleOf(progressLayer));
  }
}
