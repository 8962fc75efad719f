import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { NumberStep } from "#engine/labels";

/** Shows a number with an optional text before and after it, and counts from one number to another. */
export class CSmoothNumChangeLabel extends CBMFontLabel {
  constructor(font: CProxy | string, num = 0) {
    super(isInstance(font, CProxy) ? font : new CProxy(engine.JsSmoothNumChangeLabel(font, num)));
  }

  SetNum(num: number): this {
    engine.JsSmoothNumChangeLabelSetNum(this.engineHandle, num);
    return this;
  }

  /** The number shown now, also in the middle of a count. */
  GetNum(): number {
    return engine.JsSmoothNumChangeLabelGetNum(this.engineHandle);
  }

  /** The number that the latest change ends on. */
  GetLastNum(): number {
    return engine.JsSmoothNumChangeLabelGetLastNum(this.engineHandle);
  }

  // How the number is written

  SetPrefix(prefix: string): this {
    engine.JsSmoothNumChangeLabelSetPrefix(this.engineHandle, prefix);
    return this;
  }

  GetPrefix(): string {
    return engine.JsSmoothNumChangeLabelGetPrefix(this.engineHandle);
  }

  SetEndPrefix(end_prefix: string): this {
    engine.JsSmoothNumChangeLabelSetEndPrefix(this.engineHandle, end_prefix);
    return this;
  }

  /** With true, large numbers are shown in their short form, with a letter for the magnitude. */
  SetSuffix(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetSuffix(this.engineHandle, value);
    return this;
  }

  SetMinSuffixValueInt(value: number): this {
    engine.JsSmoothNumChangeLabelSetMinSuffixValueInt(this.engineHandle, value);
    return this;
  }

  SetMinSuffixValue(value: number): this {
    engine.JsSmoothNumChangeLabelSetMinSuffixValue(this.engineHandle, value);
    return this;
  }

  SetRoundNum(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetRoundNum(this.engineHandle, value);
    return this;
  }

  /** With true, digit groups are separated. */
  SetShowPoints(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetShowPoints(this.engineHandle, value);
    return this;
  }

  SetSizeLimit(value: number): this {
    engine.JsSmoothNumChangeLabelSetSizeLimit(this.engineHandle, value);
    return this;
  }

  GetSizeLimit(): number {
    return engine.JsSmoothNumChangeLabelGetSizeLimit(this.engineHandle);
  }

  RemoveLastZero(): this {
    engine.JsSmoothNumChangeLabelRemoveLastZero(this.engineHandle);
    return this;
  }

  SetRemoveEndZeros(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetRemoveEndZeros(this.engineHandle, value);
    return this;
  }

  /** Sets how many decimal places are always shown. */
  SetNumRightZeros(value: number): this {
    engine.JsSmoothNumChangeLabelSetNumRightZeros(this.engineHandle, value);
    return this;
  }

  SetZeroNull(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetZeroNull(this.engineHandle, value);
    return this;
  }

  SetDontDisplayDecimalAfter(value: number): this {
    engine.JsSmoothNumChangeLabelSetDontDisplayDecimalAfter(this.engineHandle, value);
    return this;
  }

  SetVerticalize(isVerticalize: boolean) {
    engine.JsSmoothNumChangeLabelSetVerticalize(this.engineHandle, isVerticalize);
  }

  // Counting, with times in seconds

  SwitchToNum(num: number, time = 0, useSteps = false): this {
    engine.JsSmoothNumChangeLabelSwitchToNum(this.engineHandle, num, time, useSteps);
    return this;
  }

  SwitchToNums(stepSwitch: NumberStep[], useSteps = false): this {
    engine.JsSmoothNumChangeLabelSwitchToNums(this.engineHandle, stepSwitch, useSteps);
    return this;
  }

  SwitchToNumIn4Steps(num: number, time = 12, numRightZeroes = -1): this {
    engine.JsSmoothNumChangeLabelSwitchToNumIn4Steps(this.engineHandle, num, time, numRightZeroes);
    return this;
  }

  AddSwitchToNum(num: number, time = 0, waitTime = 0): this {
    engine.JsSmoothNumChangeLabelAddSwitchToNum(this.engineHandle, num, time, waitTime);
    return this;
  }

  SetSwitchTime(time: number): this {
    engine.JsSmoothNumChangeLabelSetSwitchTime(this.engineHandle, time);
    return this;
  }

  StopSwitch() {
    engine.JsSmoothNumChangeLabelStopSwitch(this.engineHandle);
  }

  SetOnSwitchEndHandler(node: CNode, callback: () => void): this {
    engine.JsSmoothNumChangeLabelSetOnSwitchEndHandler(this.engineHandle, handleOf(node), callback);
    return this;
  }

  RemoveSwitchEndHandler() {
    engine.JsSmoothNumChangeLabelRemoveSwitchEndHandler(this.engineHandle);
  }

  override GetCopy(): CSmoothNumChangeLabel {
    return new CSmoothNumChangeLabel(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }
}

/** Returns a number as text: from `minSuffixValue` on, in its short form with `suffix` at the end. */
export function StringWithSuffixFromNumber(
  num: number,
  suffix: string,
  minSuffixValue = 1000,
  round = true,
  removeZero = false,
): string {
  return engine.JsStringWithSuffixFromNumber(num, suffix, minSuffixValue, round, removeZero);
}

/** The number with its digit groups separated, as a whole number or with its fraction. */
export function StringWithDotsFromDouble(num: number, isIntegerShow: boolean): string {
  return engine.JsStringWithDotsFromDouble(num, isIntegerShow);
}
