import type { Handle } from "./values";

/** Progress bars; a bar has one or more tracks, known by name. */
export interface ProgressBarOperations {
  JsProgressBar(path?: string): Handle;
  JsProgressBarSetCurrentProgress(bar: Handle, name: string, value: number): void;
  JsProgressBarSetTotalProgress(bar: Handle, name: string, value: number): void;
  JsProgressBarSetLastMileThreshold(bar: Handle, name: string, value: number): void;
  JsProgressBarSetManualIndicatorUpdate(bar: Handle, name: string, value: boolean): void;
  JsProgressBarAddProgress(bar: Handle, name: string, value: number): unknown;
  JsProgressBarSwitchProgressTo(
    bar: Handle,
    name: string,
    value: number,
    time: number,
    withAnimation: boolean,
  ): unknown;
  JsProgressBarGetCurrentProgress(bar: Handle, name: string): number;
  JsProgressBarGetTotalProgress(bar: Handle, name: string): number;
  JsProgressBarGetTimelineDuration(bar: Handle, name: string): number;
  JsProgressBarGetThreshold(bar: Handle, name: string): number;
  JsProgressBarSetIndicatorState(bar: Handle, name: string, value: number): void;
  JsProgressBarGetPlayer(bar: Handle): Handle | null;
  JsProgressBarSetOnStartHanlder(bar: Handle, name: string, listener: Handle, callback: () => void): void;
  JsProgressBarSetOnFinishHanlder(bar: Handle, name: string, listener: Handle, callback: () => void): void;
  JsProgressBarSetOnAchieveHanlder(bar: Handle, name: string, listener: Handle, callback: () => void): void;
  JsSetupProgressLayer(bar: Handle, name: string, layer: Handle): unknown;
}
