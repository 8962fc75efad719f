/*
 * Checks how text labels fit their text to a width, how number labels count and write their value,
 * and how rich labels are put together. Widths are taken from the label itself instead of being
 * written as numbers, so the tests don't depend on the measures of a font. The counting tests stop
 * the clock halfway with `host.advance` to tell the number now shown from the one the label is
 * heading for.
 */
import { describe, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CRichLabel } from "#CorvelFramework/GUI/CRichLabel";
import { CSmoothNumChangeLabel, StringWithDotsFromDouble } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { host } from "#headless/testing";
import type { EngineRichLabel } from "#headless/widgets/EngineRichLabel";

const text = (value: string) => new CBMFontLabel("font.fnt").SetText(value);

describe("the width of a text", () => {
  it("scales a label down to a limit, and leaves it there", () => {
    const label = text("four");
    const width = label.GetWidth();
    expect([label.SetScaleToWidth(width), label.GetScale()]).toEqual([false, [1, 1]]);
    // The result tells whether the text was too wide. Repeating the call keeps 0.5 instead of
    // halving it to 0.25, because the scale is worked out from the unscaled width.
    expect([label.SetScaleToWidth(width / 2), label.GetScale()]).toEqual([true, [0.5, 0.5]]);
    expect([label.SetScaleToWidth(width / 2), label.GetScale()]).toEqual([true, [0.5, 0.5]]);
    // The short text fits, so the result is false, but the earlier scale isn't reset to 1.
    expect([label.SetText("x").SetScaleToWidth(width / 2), label.GetScale()]).toEqual([false, [0.5, 0.5]]);
  });

  it("fits into a size, where there is one", () => {
    const label = text("four");
    label.FitWithText(label.GetSize());
    // An empty text has no width to divide by; the scale has to stay 1.
    label.SetText("").ScaleByWidthLimit(10);
    expect(label.GetScale()).toEqual([1, 1]);
    // The height leaves plenty of room, so the width alone decides, and both axes get 0.5.
    label.SetText("four").FitWithText([label.GetWidth() / 2, 1000]);
    expect(label.GetScale()).toEqual([0.5, 0.5]);
  });

  it("breaks lines, and cuts with dots what doesn't fit", () => {
    const label = text("one two three four");
    const limit = label.GetWordWidth("one two");
    label.BreakWithDotsWL(limit, 4);
    expect(label.GetText()).toBe("one two\nthree\nfour");
    // With room for two lines only, the rest of the text is cut until it fits together with its
    // dots: "thre..." is 7 characters long, just like "one two".
    label.BreakWithDotsWL(limit, 2);
    expect(label.GetText()).toBe("one two\nthre...");
  });
});

describe("a number label", () => {
  it("counts evenly and tells each end once", () => {
    const label = new CSmoothNumChangeLabel("digits.fnt", 100);
    const ends: unknown[] = [];
    label.SetOnSwitchEndHandler(new CNode(), () => ends.push(label.GetNum()));
    label.SwitchToNum(200, 1);
    host.advance(0.5);
    // Halfway from 100 to 200 the label shows 150, while `GetLastNum` already gives the target.
    expect([label.GetNum(), label.GetLastNum(), label.GetText(), ends]).toEqual([150, 200, "150", []]);

    // The new count starts at 150 and replaces the old one, whose end is never told: only 250 is
    // recorded.
    label.SwitchToNum(label.GetLastNum() + 50, 1);
    host.advance(2);
    expect([label.GetNum(), ends]).toEqual([250, [250]]);

    // Without a duration the number jumps at once, but the handler runs only when time moves on.
    label.SwitchToNum(300);
    expect([label.GetNum(), ends]).toEqual([300, [250]]);
    host.advance(1);
    expect(ends).toEqual([250, 300]);
  });

  it("counts on after a wait, and can be cut short", () => {
    const label = new CSmoothNumChangeLabel("digits.fnt", 10);
    let ends = 0;
    label.SetOnSwitchEndHandler(label, () => ends++);
    // Nothing changes during the first second, yet the target is known. Half a second of counting
    // then gives 15.
    label.AddSwitchToNum(20, 1, 1);
    host.advance(1);
    expect([label.GetNum(), label.GetLastNum()]).toEqual([10, 20]);
    host.advance(0.5);
    expect(label.GetNum()).toBe(15);
    // `SetNum` drops the running count, so its end is never reported.
    label.SetNum(label.GetLastNum());
    host.advance(2);
    expect([label.GetNum(), ends]).toEqual([20, 0]);
  });

  it("is copied as it is now, without the count that runs", () => {
    const label = new CSmoothNumChangeLabel("digits.fnt", 100);
    label.SwitchToNum(200, 1);
    host.advance(0.5);
    const copy = label.GetCopy();
    // The copy starts at 150 with no count of its own; otherwise it would follow the original to
    // 200.
    copy.AddSwitchToNum(160, 1);
    host.advance(1);
    expect([label.GetNum(), copy.GetNum()]).toEqual([200, 160]);
  });

  it.each<[string, (label: CSmoothNumChangeLabel) => unknown, number, string]>([
    ["plain", () => {}, 1234567, "1234567"],
    [
      "grouped, between its texts",
      (l) => l.SetPrefix("+").SetEndPrefix(" XP").SetShowPoints(true),
      1234567,
      "+1,234,567 XP",
    ],
    ["short", (l) => l.SetSuffix(true).SetShowPoints(true), 1234567, "1.23M"],
    ["short from a million on", (l) => l.SetSuffix(true).SetMinSuffixValue(1e6).SetShowPoints(true), 999999, "999,999"],
    ["a price", (l) => l.SetPrefix("$").SetNumRightZeros(2), 4.9, "$4.90"],
  ])("writes a number: %s", (_, set, num, written) => {
    const label = new CSmoothNumChangeLabel("digits.fnt");
    set(label);
    expect(label.SetNum(num).GetText()).toBe(written);
    // A copy must carry the format settings too, not just the number.
    expect(label.GetCopy().SetNum(num).GetText()).toBe(written);
    // A text set by hand replaces what is shown and leaves the number as it was.
    label.SetText("FREE");
    expect([label.GetText(), label.GetNum()]).toEqual(["FREE", num]);
  });
});

it("writes amounts and prices", () => {
  // With true the fraction is cut off, not rounded: 1234567.8 gives "1,234,567". With false two
  // decimals are written.
  expect([StringWithDotsFromDouble(1234567.8, true), StringWithDotsFromDouble(1234.5, false)]).toEqual([
    "1,234,567",
    "1,234.50",
  ]);
});

describe("a rich label", () => {
  it("is made of runs", () => {
    const label = new CRichLabel([300, 40], false);
    label.AddText("Get ", "small.fnt");
    label.AddText("25%", "large.fnt", 2);
    const { runs } = host.behind<EngineRichLabel>(label);
    expect(runs.map((run) => [run.text, run.scale])).toEqual([
      ["Get ", 1],
      ["25%", 2],
    ]);
    label.ClearText();
    expect(host.behind<EngineRichLabel>(label).text).toBe("");
  });

  it("refuses what it can't use", () => {
    // One case each for too few numbers, a string in place of a number, and a proxy of another
    // kind of label.
    const refused: unknown[] = [[300], ["300", 40], new CProxy(text("").engineHandle)];
    for (const arg of refused) {
      expect(() => new CRichLabel(arg as number[], false)).toThrow(
        "Cant create instance of CRichLabel with incorrect arguments",
      );
    }
    expect(() => new CRichLabel(text("x"), true).AddText("x", "small.fnt", 1, [0, 0], [1, 1, 1])).toThrow(
      "Cant AddText for CRichLabel, offset or color args have not enough elements",
    );
  });
});
