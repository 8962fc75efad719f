/*
 * Maps flat, function-style label calls onto three kinds of label object: plain text, numbers that
 * can count towards a target, and rich text made of separate runs. A label is made for the given
 * world, handed to the caller, and passed back as the first argument of later calls. Number
 * settings mostly go through the label's format method, one named option at a time, while counts
 * go through countTo and addCount. Two functions at the end make no label at all and turn a number
 * straight into text with the helpers for grouping and short forms.
 */
import type { Colour, Vector } from "#engine";
import type { LabelOperations } from "#engine/labels";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { EngineLabel, widthOf } from "./EngineLabel";
import { EngineNumberLabel } from "./EngineNumberLabel";
import { EngineRichLabel } from "./EngineRichLabel";
import { grouped, shortForm, withoutEndZeros } from "./numberText";

export function labelOperations(world: World): LabelOperations {
  return {
    EFontAligment: { efaHorizCenter: 1, efaVertCenter: 2 },

    JsBMFontLabel: () => new EngineLabel(world),
    JsBMFontLabelSetText: (label: EngineLabel, text) => {
      // Callers may pass something other than a string, such as the number 5, which is stored as
      // "5".
      label.text = String(text);
    },
    JsBMFontLabelGetText: (label: EngineLabel) => label.text,
    JsBMFontLabelSetAligment: (label: EngineLabel, alignment) => {
      label.alignment = alignment;
    },
    JsBMFontLabelGetAligment: (label: EngineLabel) => label.alignment,
    JsBMFontLabelGetWidth: (label: EngineLabel) => label.textSize[0],
    JsBMFontLabelGetHeight: (label: EngineLabel) => label.textSize[1],
    JsBMFontLabel_SetLineWidth: (label: EngineLabel, lineWidth) => {
      label.lineWidth = lineWidth;
    },
    // Measures the given text alone; the label plays no part in the result.
    JsBMFontLabel_GetWordWidth: (_label, text) => widthOf(text),
    // The height limit is infinite, so the width is the sole bound that can make the text shrink.
    JsBMFontLabel_ScaleByWidthLimit: (label: EngineLabel, width, onlyWidth) =>
      label.shrinkTo([width, Number.POSITIVE_INFINITY], onlyWidth),
    // Here both limits count, and the flag for width alone is left out.
    JsBMFontLabel_FitWithText: (label: EngineLabel, width, height) => label.shrinkTo([width, height]),
    JsBMFontLabel_BreakWithDotsWL: (label: EngineLabel, widthLimit, allowLines) =>
      label.breakWithDots(widthLimit, allowLines),

    // The font is ignored, and the first number goes through the same setNum as later ones.
    JsSmoothNumChangeLabel: (_font, num) => {
      const label = new EngineNumberLabel(world);
      label.setNum(num);
      return label;
    },
    JsSmoothNumChangeLabelSetNum: (label: EngineNumberLabel, num) => label.setNum(num),
    JsSmoothNumChangeLabelGetNum: (label: EngineNumberLabel) => label.num,
    JsSmoothNumChangeLabelGetLastNum: (label: EngineNumberLabel) => label.lastNum,
    // The format calls pass an object with just the option that changes, so one setting can be
    // given without repeating the others.
    JsSmoothNumChangeLabelSetPrefix: (label: EngineNumberLabel, prefix) => label.format({ prefix }),
    JsSmoothNumChangeLabelGetPrefix: (label: EngineNumberLabel) => label.prefix,
    JsSmoothNumChangeLabelSetEndPrefix: (label: EngineNumberLabel, endPrefix) => label.format({ endPrefix }),
    JsSmoothNumChangeLabelSetSuffix: (label: EngineNumberLabel, isShort) => label.format({ isShort }),
    // This and the next function set the same option, so whichever is called last decides from
    // which value the short form starts.
    JsSmoothNumChangeLabelSetMinSuffixValueInt: (label: EngineNumberLabel, shortFrom) => label.format({ shortFrom }),
    JsSmoothNumChangeLabelSetMinSuffixValue: (label: EngineNumberLabel, shortFrom) => label.format({ shortFrom }),
    JsSmoothNumChangeLabelSetRoundNum: (label: EngineNumberLabel, isRounded) => label.format({ isRounded }),
    JsSmoothNumChangeLabelSetShowPoints: (label: EngineNumberLabel, isGrouped) => label.format({ isGrouped }),
    JsSmoothNumChangeLabelSetSizeLimit: (label: EngineNumberLabel, value) => {
      label.sizeLimit = value;
    },
    JsSmoothNumChangeLabelGetSizeLimit: (label: EngineNumberLabel) => label.sizeLimit,
    JsSmoothNumChangeLabelRemoveLastZero: (label: EngineNumberLabel) => {
      // Drops one zero from the end of the decimals and keeps what follows the digits: "1.50"
      // becomes "1.5" and "1.50K" becomes "1.5K". Text without a point, such as "100", does not
      // match and stays as it is.
      label.text = label.text.replace(/(\.\d*)0(\D*)$/, "$1$2");
    },
    JsSmoothNumChangeLabelSetRemoveEndZeros: (label: EngineNumberLabel, hasNoEndZeros) =>
      label.format({ hasNoEndZeros }),
    JsSmoothNumChangeLabelSetNumRightZeros: (label: EngineNumberLabel, decimals) => label.format({ decimals }),
    JsSmoothNumChangeLabelSetZeroNull: (label: EngineNumberLabel, isZeroEmpty) => label.format({ isZeroEmpty }),
    JsSmoothNumChangeLabelSetDontDisplayDecimalAfter: (label: EngineNumberLabel, wholeFrom) =>
      label.format({ wholeFrom }),

    // Every count runs evenly here, so `useSteps` makes no difference.
    JsSmoothNumChangeLabelSwitchToNum: (label: EngineNumberLabel, num, time) => label.countTo(num, time),
    JsSmoothNumChangeLabelSwitchToNums: (label: EngineNumberLabel, stepSwitch) => {
      // The label is stopped before the new steps are added in order. Steps of [10, 1] and [50, 2]
      // call addCount(10, 1) and then addCount(50, 2); an empty list just stops the label.
      label.stop();
      for (const [num, time] of stepSwitch) label.addCount(num, time);
    },
    JsSmoothNumChangeLabelSwitchToNumIn4Steps: (label: EngineNumberLabel, num, time, numRightZeroes) => {
      // A negative number keeps the decimals the label has, while 0 is a real setting. It is
      // stored before the count starts, so the count begins with the new decimals.
      if (numRightZeroes >= 0) label.decimals = numRightZeroes;
      label.countTo(num, time);
    },
    JsSmoothNumChangeLabelAddSwitchToNum: (label: EngineNumberLabel, num, time, waitTime) =>
      label.addCount(num, time, waitTime),
    JsSmoothNumChangeLabelSetSwitchTime: (label: EngineNumberLabel, time) => label.setCountTime(time),
    JsSmoothNumChangeLabelStopSwitch: (label: EngineNumberLabel) => label.stop(),
    JsSmoothNumChangeLabelSetOnSwitchEndHandler: (label: EngineNumberLabel, listener: EngineObject, callback) =>
      label.onSwitchEnd.add(listener, callback),
    JsSmoothNumChangeLabelRemoveSwitchEndHandler: (label: EngineNumberLabel) => label.onSwitchEnd.clear(),

    JsRichLabel: (source: EngineLabel | readonly number[]) => {
      // The size comes either from an existing label or from a pair of numbers. Its two values are
      // copied into a new array below, so the rich label does not share an array with its source.
      const size = source instanceof EngineLabel ? source.size : source;
      return Object.assign(new EngineRichLabel(world), { size: [size[0], size[1]] });
    },
    JsRichLabel_AddText: (label: EngineRichLabel, text, font, scale, offset, colour) => {
      // Runs are kept in the order of the calls, each with its own font, scale, offset and colour.
      label.runs.push({ text, font, scale, offset: offset as Vector, colour: colour as Colour });
    },
    JsRichLabel_SetTextWidth: (label: EngineRichLabel, value) => {
      // A new pair replaces the old one, with the height carried over.
      label.size = [value, label.size[1]];
    },
    JsRichLabel_SetTextHeight: (label: EngineRichLabel, value) => {
      label.size = [label.size[0], value];
    },
    JsRichLabel_ClearText: (label: EngineRichLabel) => {
      label.runs = [];
    },

    JsStringWithSuffixFromNumber: (num, suffix, minSuffixValue, round, removeZero) => {
      // The limit is compared with the size of the number without its sign, so negative numbers
      // are shortened too. With a limit of 1000, -1500 gives "-1.5K" followed by the suffix.
      // Rounding and the removal of zeros do not apply on this path.
      if (Math.abs(num) >= minSuffixValue) return `${shortForm(num)}${suffix}`;
      // Below the limit the suffix is left out. Rounding 12.6 gives "13", and without rounding the
      // number is written as JavaScript prints it.
      const text = round ? num.toFixed(0) : String(num);
      return removeZero ? withoutEndZeros(text) : text;
    },
    // Whole numbers are cut, not rounded: 1234.9 reads "1,234". Otherwise two decimals are always
    // written, so 1234.5 reads "1,234.50".
    JsStringWithDotsFromDouble: (num, isIntegerShow) => grouped(isIntegerShow ? `${Math.trunc(num)}` : num.toFixed(2)),

    // Without a screen these make no difference.
    JsSmoothNumChangeLabelSetVerticalize: () => {},
    JsRichLabel_SetAlignment: () => {},
  };
}
