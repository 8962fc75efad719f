import type { CNode } from "#CorvelFramework/CNode";
import { AECompitem } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitem";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Wraps a counter whose digits roll from one number to another, as those of jackpots do. */
export class AERotationCounter extends AECompitem {
  SetValue(value: number, withRotation: boolean) {
    engine.JsAERotationCounter_SetValue(this.engineHandle, value, withRotation);
  }

  /** Starts the digits rolling towards `maxValue`. */
  SwitchTo(maxValue: number, removeValue = 100) {
    engine.JsAERotationCounter_SwitchTo(this.engineHandle, maxValue, removeValue);
  }

  GetValue(): number {
    return engine.JsAERotationCounter_GetValue(this.engineHandle);
  }

  SetActiveState(value: boolean) {
    engine.JsAERotationCounter_SetActiveState(this.engineHandle, value);
  }

  IsActiveState(): boolean {
    return engine.JsAERotationCounter_IsActiveState(this.engineHandle);
  }

  SetOnEndRotateHandler(node: CNode, callback: () => void) {
    engine.JsAERotationCounter_SetOnEndRotateHandler(this.engineHandle, handleOf(node), callback);
  }

  SetRotationPause(pause: boolean) {
    engine.JsAERotationCounter_SetRotationPause(this.engineHandle, pause);
  }

  IsComplete(): boolean {
    return engine.JsAERotationCounter_IsComplete(this.engineHandle);
  }

  SetFormatText(text: string, placeholder?: string | null) {
    engine.JsAERotationCounter_SetFormatText(this.engineHandle, text, placeholder || "");
  }

  SetSizeLimit(sizeLimit: number, isProportionalScale = false) {
    engine.JsAERotationCounter_SetSizeLimit(this.engineHandle, sizeLimit, isProportionalScale);
  }

  /** With true, large numbers are shown in their short form. */
  SetSuffix(suffix: boolean) {
    engine.JsAERotationCounter_SetSuffix(this.engineHandle, suffix);
  }

  /** The smallest number that takes the short form. */
  SetMinSuffixValue(value: number) {
    engine.JsAERotationCounter_SetMinSuffixValue(this.engineHandle, value);
  }

  SetRoundNum(roundNum: number) {
    engine.JsAERotationCounter_SetRoundNum(this.engineHandle, roundNum);
  }
}
