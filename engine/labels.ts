import type { Colour, Handle, Vector } from "./values";

/** Texts and numbers in bitmap fonts. */
export interface LabelOperations {
  EFontAligment: { efaHorizCenter: number; efaVertCenter: number };

  JsBMFontLabel(font: string): Handle;
  JsBMFontLabelSetText(label: Handle, text: string): void;
  JsBMFontLabelGetText(label: Handle): string;
  JsBMFontLabelSetAligment(label: Handle, alignment: number): void;
  JsBMFontLabelGetAligment(label: Handle): number;
  /** The width of the text, without the label's scale. */
  JsBMFontLabelGetWidth(label: Handle): number;
  JsBMFontLabelGetHeight(label: Handle): number;
  JsBMFontLabel_SetLineWidth(label: Handle, lineWidth: number): void;
  JsBMFontLabel_GetWordWidth(label: Handle, text: string): number;
  JsBMFontLabel_ScaleByWidthLimit(label: Handle, width: number, onlyWidth: boolean): void;
  JsBMFontLabel_FitWithText(label: Handle, width: number, height: number): void;
  JsBMFontLabel_BreakWithDotsWL(label: Handle, widthLimit: number, allowLines: number): void;

  JsSmoothNumChangeLabel(font: string, num: number): Handle;
  JsSmoothNumChangeLabelSetNum(label: Handle, num: number): void;
  /** The number shown now; `JsSmoothNumChangeLabelGetLastNum` returns the one at which the latest change ends. */
  JsSmoothNumChangeLabelGetNum(label: Handle): number;
  JsSmoothNumChangeLabelGetLastNum(label: Handle): number;
  JsSmoothNumChangeLabelSetPrefix(label: Handle, prefix: string): void;
  JsSmoothNumChangeLabelGetPrefix(label: Handle): string;
  JsSmoothNumChangeLabelSetEndPrefix(label: Handle, endPrefix: string): void;
  JsSmoothNumChangeLabelSetSuffix(label: Handle, value: boolean): void;
  JsSmoothNumChangeLabelSetMinSuffixValueInt(label: Handle, value: number): void;
  JsSmoothNumChangeLabelSetMinSuffixValue(label: Handle, value: number): void;
  JsSmoothNumChangeLabelSetRoundNum(label: Handle, value: boolean): void;
  JsSmoothNumChangeLabelSetShowPoints(label: Handle, value: boolean): void;
  JsSmoothNumChangeLabelSetSizeLimit(label: Handle, value: number): void;
  JsSmoothNumChangeLabelGetSizeLimit(label: Handle): number;
  JsSmoothNumChangeLabelRemoveLastZero(label: Handle): void;
  JsSmoothNumChangeLabelSetRemoveEndZeros(label: Handle, value: boolean): void;
  JsSmoothNumChangeLabelSetNumRightZeros(label: Handle, value: number): void;
  JsSmoothNumChangeLabelSetZeroNull(label: Handle, value: boolean): void;
  JsSmoothNumChangeLabelSetDontDisplayDecimalAfter(label: Handle, value: number): void;
  JsSmoothNumChangeLabelSetVerticalize(label: Handle, isVerticalize: boolean): void;

  /** Lets the shown number run to `num` in `time` seconds; 0 shows `num` at once. */
  JsSmoothNumChangeLabelSwitchToNum(label: Handle, num: number, time: number, useSteps: boolean): void;
  /** Lets the shown number run to several numbers one after another, each in its own time. */
  JsSmoothNumChangeLabelSwitchToNums(label: Handle, stepSwitch: NumberStep[], useSteps: boolean): void;
  JsSmoothNumChangeLabelSwitchToNumIn4Steps(label: Handle, num: number, time: number, numRightZeroes: number): void;
  JsSmoothNumChangeLabelAddSwitchToNum(label: Handle, num: number, time: number, waitTime: number): void;
  JsSmoothNumChangeLabelSetSwitchTime(label: Handle, time: number): void;
  JsSmoothNumChangeLabelStopSwitch(label: Handle): void;
  JsSmoothNumChangeLabelSetOnSwitchEndHandler(label: Handle, listener: Handle, callback: () => void): void;
  JsSmoothNumChangeLabelRemoveSwitchEndHandler(label: Handle): void;

  JsRichLabel(source: Handle | readonly number[], isAutoScale: boolean): Handle;
  JsRichLabel_AddText(
    label: Handle,
    text: string,
    fontName: string,
    customScale: number,
    offset: readonly number[],
    color: readonly number[],
  ): void;
  JsRichLabel_SetAlignment(label: Handle, alignment: number): void;
  JsRichLabel_SetTextWidth(label: Handle, value: number): void;
  JsRichLabel_SetTextHeight(label: Handle, value: number): void;
  JsRichLabel_ClearText(label: Handle): void;

  /** Returns a number as text. From `minSuffixValue` on, it is short, with a letter for its magnitude and `suffix`. */
  JsStringWithSuffixFromNumber(
    num: number,
    suffix: string,
    minSuffixValue: number,
    round: boolean,
    removeZero: boolean,
  ): string;
  /** Returns the number with its digit groups separated. */
  JsStringWithDotsFromDouble(num: number, isIntegerShow: boolean): string;
}

export type NumberStep = [num: number, time: number];

/** A stretch of text in one font and colour, as part of a rich label. */
export interface TextRun {
  text: string;
  font: string;
  scale: number;
  offset: Vector;
  colour: Colour;
}
