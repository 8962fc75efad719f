import type { Handle } from "./values";

/** Layers that draw themselves: rolling counters, skeletons and videos. */
export interface SpecialLayerOperations {
  JsAERotationCounter_SetValue(counter: Handle, value: number, withRotation: boolean): void;
  JsAERotationCounter_SwitchTo(counter: Handle, maxValue: number, removeValue: number): void;
  JsAERotationCounter_GetValue(counter: Handle): number;
  JsAERotationCounter_SetActiveState(counter: Handle, value: boolean): void;
  JsAERotationCounter_IsActiveState(counter: Handle): boolean;
  JsAERotationCounter_SetOnEndRotateHandler(counter: Handle, listener: Handle, callback: () => void): void;
  JsAERotationCounter_SetRotationPause(counter: Handle, pause: boolean): void;
  JsAERotationCounter_IsComplete(counter: Handle): boolean;
  JsAERotationCounter_SetFormatText(counter: Handle, text: string, placeholder: string): void;
  JsAERotationCounter_SetSizeLimit(counter: Handle, sizeLimit: number, isProportionalScale: boolean): void;
  JsAERotationCounter_SetSuffix(counter: Handle, suffix: boolean): void;
  JsAERotationCounter_SetMinSuffixValue(counter: Handle, value: number): void;
  JsAERotationCounter_SetRoundNum(counter: Handle, roundNum: number): void;

  JsAESpineSetSkin(spine: Handle, name: string): unknown;
  JsAESpineSetAttachment(spine: Handle, slotName: string, attachmentName: string): unknown;
  JsAESpineSetAnimation(spine: Handle, name: string, loop: boolean, mixDuration: number): void;
  JsAESpine_SetDefaultMix(spine: Handle, mixDuration: number): void;

  JsAEVideo_SetURL(video: Handle, url: string): unknown;
  JsAEVideo_SetShowSoundBtn(video: Handle, isShow: boolean): unknown;
  JsAEVideo_SetFramePath(video: Handle, path: string): unknown;
  JsAEVideo_SetScaleType(video: Handle, type: number): unknown;
}
