import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { NumberStep } from "#engine/labels";

/** Shows a number with an optional text before and after it, and counts from one number to another. */
export class CSmoothNumChangeLabel extends CBMFontLabel {
  constructor(font: CProxy | string, num = 0) {
    super(isInstance(font, CProxy) ? font : new CProxy(engine.JsSmoothNumChangeLabel(font, num)));
  }

  SetNum(num: number): this {
    engine.JsSmoothNumChangeLabelSetNum(this.handle, num);
    return this;
  }

  /** The number shown now, also in the middle of a count. */
  GetNum(): number {
    return engine.JsSmoothNumChangeLabelGetNum(this.handle);
  }

  /** The number that the latest change ends on. */
  GetLastNum(): number {
    return engine.JsSmoothNumChangeLabelGetLastNum(this.handle);
  }

  // How it is written

  SetPrefix(prefix: string): this {
    engine.JsSmoothNumChangeLabelSetPrefix(this.handle, prefix);
    return this;
  }

  GetPrefix(): string {
    return engine.JsSmoothNumChangeLabelGetPrefix(this.handle);
  }

  SetEndPrefix(end_prefix: string): this {
    engine.JsSmoothNumChangeLabelSetEndPrefix(this.handle, end_prefix);
    return this;
  }

  /** The short form of large numbers, with a letter for the magnitude. */
  SetSuffix(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetSuffix(this.handle, value);
    return this;
  }

  SetMinSuffixValueInt(value: number): this {
    engine.JsSmoothNumChangeLabelSetMinSuffixValueInt(this.handle, value);
    return this;
  }

  SetMinSuffixValue(value: number): this {
    engine.JsSmoothNumChangeLabelSetMinSuffixValue(this.handle, value);
    return this;
  }

  SetRoundNum(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetRoundNum(this.handle, value);
    return this;
  }

  /** Separates the digit groups. */
  SetShowPoints(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetShowPoints(this.handle, value);
    return this;
  }

  SetSizeLimit(value: number): this {
    engine.JsSmoothNumChangeLabelSetSizeLimit(this.handle, value);
    return this;
  }

  GetSizeLimit(): number {
    return engine.JsSmoothNumChangeLabelGetSizeLimit(this.handle);
  }

  RemoveLastZero(): this {
    engine.JsSmoothNumChangeLabelRemoveLastZero(this.handle);
    return this;
  }

  SetRemoveEndZeros(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetRemoveEndZeros(this.handle, value);
    return this;
  }

  /** The decimal places that are always shown. */
  SetNumRightZeros(value: number): this {
    engine.JsSmoothNumChangeLabelSetNumRightZeros(this.handle, value);
    return this;
  }

  SetZeroNull(value: boolean): this {
    engine.JsSmoothNumChangeLabelSetZeroNull(this.handle, value);
    return this;
  }

  SetDontDisplayDecimalAfter(value: number): this {
    engine.JsSmoothNumChangeLabelSetDontDisplayDecimalAfter(this.handle, value);
    return this;
  }

  SetVerticalize(isVerticalize: boolean) {
    engine.JsSmoothNumChangeLabelSetVerticalize(this.handle, isVerticalize);
  }

  // Counting, with times in seconds

  SwitchToNum(num: number, time = 0, useSteps = false): this {
    engine.JsSmoothNumChangeLabelSwitchToNum(this.handle, num, time, useSteps);
    return this;
  }

  SwitchToNums(stepSwitch: NumberStep[], useSteps = false): this {
    engine.JsSmoothNumChangeLabelSwitchToNums(this.handle, stepSwitch, useSteps);
    return this;
  }

  SwitchToNumIn4Steps(num: number, time = 12, numRightZeroes = -1): this {
    engine.JsSmoothNumChangeLabelSwitchToNumIn4Steps(this.handle, num, time, numRightZeroes);
    return this;
  }

  AddSwitchToNum(num: number, time = 0, waitTime = 0): this {
    engine.JsSmoothNumChangeLabelAddSwitchToNum(this.handle, num, time, waitTime);
    return this;
  }

  SetSwitchTime(time: number): this {
    engine.JsSmoothNumChangeLabelSetSwitchTime(this.handle, time);
    return this;
  }

  StopSwitch() {
    engine.JsSmoothNumChangeLabelStopSwitch(this.handle);
  }

  SetOnSwitchEndHandler(node: CNode, callback: () => void): this {
    engine.JsSmoothNumChangeLabelSetOnSwitchEndHandler(this.handle, node.handle, callback);
    return this;
  }

  RemoveSwitchEndHandler() {
    engine.JsSmoothNumChangeLabelRemoveSwitchEndHandler(this.handle);
  }

  override GetCopy(): CSmoothNumChangeLabel {
    return new CSmoothNumChangeLabel(new CProxy(engine.JsNodeGetCopy(this.handle)));
  }
}

/** The short form of a number; `minSuffixValue` is the least one that is written with a suffix. */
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
