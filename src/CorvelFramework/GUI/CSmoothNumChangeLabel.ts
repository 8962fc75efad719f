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

  // The texts before and after the number

  SetPrefix(prefix: string): this {
    engine.JsSmoothNumChangeLabelSetPrefix(this.engineHandle, prefix);
    return this;
  }

  GetPrefix(): string {
    return engine.JsSmoothNumChangeLabelGetPrefix(this.engineHandle);
  }

  /** Sets the text after the number. */
  SetEndPrefix(endPrefix: string): this {
    engine.JsSmoothNumChangeLabelSetEndPrefix(this.engineHandle, endPrefix);
    return this;
  }

  // The short form of large numbers, such as "1.23M"

  /** Switches the short form on or off. */
  SetSuffix(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetSuffix(this.engineHandle, value);
    return this;
  }

  /** Sets the least number that is shown in its short form. */
  SetMinSuffixValue(value: number): this {
    engine.JsSmoothNumChangeLabelSetMinSuffixValue(this.engineHandle, value);
    return this;
  }

  SetMinSuffixValueInt(value: number): this {
    engine.JsSmoothNumChangeLabelSetMinSuffixValueInt(this.engineHandle, value);
    return this;
  }

  // The digits

  /** With true, digit groups are separated, as in "1,234,567". */
  SetShowPoints(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetShowPoints(this.engineHandle, value);
    return this;
  }

  /** With true, the number is rounded to a whole one. */
  SetRoundNum(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetRoundNum(this.engineHandle, value);
    return this;
  }

  /** Numbers from `value` on are shown without decimals. */
  SetDontDisplayDecimalAfter(value: number): this {
    engine.JsSmoothNumChangeLabelSetDontDisplayDecimalAfter(this.engineHandle, value);
    return this;
  }

  /** Sets how many decimal places are always shown. */
  SetNumRightZeros(value: number): this {
    engine.JsSmoothNumChangeLabelSetNumRightZeros(this.engineHandle, value);
    return this;
  }

  /** With true, zeros at the end of the decimals are left out. */
  SetRemoveEndZeros(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetRemoveEndZeros(this.engineHandle, value);
    return this;
  }

  /** Removes one zero at the end of the decimals, in the text that is shown now. */
  RemoveLastZero(): this {
    engine.JsSmoothNumChangeLabelRemoveLastZero(this.engineHandle);
    return this;
  }

  /** With true, the number is hidden while it is 0. */
  SetZeroNull(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetZeroNull(this.engineHandle, value);
    return this;
  }

  // Size and direction

  SetSizeLimit(value: number): this {
    engine.JsSmoothNumChangeLabelSetSizeLimit(this.engineHandle, value);
    return this;
  }

  GetSizeLimit(): number {
    return engine.JsSmoothNumChangeLabelGetSizeLimit(this.engineHandle);
  }

  SetVerticalize(isVerticalize: boolean) {
    engine.JsSmoothNumChangeLabelSetVerticalize(this.engineHandle, isVerticalize);
  }

  // Counting, with times in seconds

  /** Counts to `num`, or shows it at once if `time` is 0. */
  SwitchToNum(num: number, time = 0, useSteps = false): this {
    engine.JsSmoothNumChangeLabelSwitchToNum(this.engineHandle, num, time, useSteps);
    return this;
  }

  /** Counts to several numbers, one after another. */
  SwitchToNums(stepSwitch: NumberStep[], useSteps = false): this {
    engine.JsSmoothNumChangeLabelSwitchToNums(this.engineHandle, stepSwitch, useSteps);
    return this;
  }

  SwitchToNumIn4Steps(num: number, time = 12, numRightZeroes = -1): this {
    engine.JsSmoothNumChangeLabelSwitchToNumIn4Steps(this.engineHandle, num, time, numRightZeroes);
    return this;
  }

  /** Counts to `num` once the earlier counts have ended, and `waitTime` has passed. */
  AddSwitchToNum(num: number, time = 0, waitTime = 0): this {
    engine.JsSmoothNumChangeLabelAddSwitchToNum(this.engineHandle, num, time, waitTime);
    return this;
  }

  /** Changes how long the running count takes. */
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
