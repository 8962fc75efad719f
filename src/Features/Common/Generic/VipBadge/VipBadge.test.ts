/*
 * Checks the badges, their tooltips and the row that holds them against small pieces of art made
 * here. `makeRow` builds a row on a fresh `screen`, the row adds a badge, and the tests update the
 * badge, tap it and read the texts, cells or loop points of what opens. The template parser is
 * tested by itself, without art. The art is registered once, so a test that needs a fault in it
 * overrides a name or a path through the options of the row.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CNode } from "#CorvelFramework/CNode";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";
import { VipBadgeRow, type VipBadgeRowOptions } from "#Features/Common/Generic/VipBadge/VipBadgeRow";
import type { VipPlusBadgeComponent } from "#Features/Common/Generic/VipBadge/VipPlusBadgeComponent";
import { parseTemplate } from "#Features/Common/Generic/VipBadge/vipBadgeContent";
import { rewardCell } from "#headless/art/rewardTooltips";
import { type Art, box, button, label, layer, player } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { host } from "#headless/testing";

const place = { size: [100, 100] as [number, number] };
const row = (name: string) => box(name, "horizontal", [label("text_regular"), label("text_special")]);
/**
 * The art has one line per name in `rows`, and each line has a regular and a special label, by
 * which `lines` later tells the kinds of text apart.
 */
const tooltip = (rows: string[], ...parts: NonNullable<Art["parts"]>): Art => ({
  loopPoints: ["show", "hide"],
  parts: [
    box("tooltip_text", "vertical", rows.map(row)),
    layer("btn_close", [button("btn_close", { state: "visible" })], { states: "visible,invisible", active: "visible" }),
    ...parts,
  ],
});
/**
 * One line with one cell is enough here: the test with seven rewards expects 3 + 3 + 1 cells from
 * this art.
 */
const rewards = box("reward_items_array", "vertical", [
  layer("line", [box("reward_items_row", "horizontal", [rewardCell])], place),
]);
/**
 * Both looks of the redirect button have a label of the same name, so its text has to be set in
 * two places.
 */
const look = (name: string) => layer(name, [label("btn_text")]);

// The keys are paths without the `.xae` that the code adds. There is art for a plus badge that
// lists rewards or is locked, but none for one without content; a test below relies on that gap.
host.art({
  "Data/vip_badge_layout_left": {
    parts: [box("badges_row", "horizontal", [layer("tier"), layer("badge_container", [layer("ph_badge")], place)])],
  },
  "Data/vip_badge_container": { parts: [layer("ph_vip_badge"), layer("ph_vip_tooltip")] },
  "Data/vip_reg_badge": { parts: [button("btn_vip_badge"), label("vip_bonus_reward")] },
  "Data/vip_plus_badge": {
    loopPoints: ["idle", "unlocked", "locked"],
    parts: [
      button("btn_vip_badge"),
      label("vip_bonus_reward"),
      player("ae_vip_plus_bonus", { loopPoints: ["idle", "regular", "extra"] }),
      player("ae_lock", { loopPoints: { idle: 0, shake: [1, 1.5] } }),
    ],
  },
  "Data/tt_vip_reg_rows_1_down": tooltip(["tooltip_row"]),
  "Data/tt_vip_reg_rows_2_down": tooltip(["tooltip_row"]),
  "Data/tt_vip_plus_sku_down": tooltip(["tooltip_row"], rewards),
  "Data/tt_vip_plus_locked_down": tooltip(
    ["tooltip_row_1", "tooltip_row_2"],
    button("btn_redirect", [look("normal"), look("pressed")]),
  ),
});

let screen: CNode;
// The returned function deletes the screen after the test, and with it whatever was added below
// it.
beforeEach(() => {
  screen = new CNode();
  CCasinoSceneManager.Get().AddChild(screen);
  return () => screen.Delete();
});

/**
 * The folder and the side make up the path of the layout, here `Data/vip_badge_layout_left.xae`.
 */
const makeRow = (options?: Partial<VipBadgeRowOptions>) => new VipBadgeRow("Data/", "left", screen, options);

type Badge = VipBadgeRow["badges"][number];
/**
 * The result tells whether the button took the press, which is how the tests see that tapping is
 * switched off.
 */
const tap = (badge: Badge) => host.press(badge.button);
/** The texts of the open tooltip; special ones stand in brackets. */
const lines = ({ tooltip: { resource } }: Badge) =>
  resource!
    .FirstLayer("tooltip_text")!
    .GetDboxItems()
    .map((line) =>
      line.GetDboxItems().map((item) => {
        const text = AELayerSource.GetBMFontLabel(item)!.GetText();
        return item.GetKeyName() === "text_special" ? `[${text}]` : text;
      }),
    );

// A name between two percent signs becomes a special segment, and the rest stays as it is. An
// unknown name gives an empty special segment, and so must `toString`, which a plain lookup would
// find on the prototype of the values. A name can't contain a space, so "%a b%" stays text, and in
// "%%a%" the first sign is text.
test.each([
  ["", []],
  ["100% sure", ["100% sure"]],
  ["%a%%b%", ["[A]", "[B]"]],
  ["%missing%", ["[]"]],
  ["%toString%", ["[]"]],
  ["50% off %a%", ["50% off ", "[A]"]],
  ["%%a%", ["%", "[A]"]],
  ["%a b%", ["%a b%"]],
  ["a%b%c%a%e", ["a", "[B]", "c", "[A]", "e"]],
])("the segments of %j", (line, expected) => {
  const segments = parseTemplate(line, { a: "A", b: "B" });
  expect(segments.map(({ kind, text }) => (kind === "special" ? `[${text}]` : text))).toEqual(expected);
});

describe("a badge", () => {
  it("shows the bonus and opens its tooltip, one at a time", () => {
    const badge = makeRow().addRegBadge();
    const text = () => badge.resource!.FirstFontLabel("vip_bonus_reward")!.GetText();
    // Zero and negative percentages empty the label, and fractions are kept. The last value, 7,
    // stays on the badge and is the text that its tooltip shows below.
    const texts = [0, 12.5, -1, 7].map((percent) => {
      badge.update({ percent });
      return text();
    });
    expect(texts).toEqual(["", "12.5%", "", "7%"]);
    const events: string[] = [];
    badge.onTooltipShowEvent.AddEventListener(screen, () => events.push("show"));
    badge.onTooltipHideEvent.AddEventListener(screen, () => events.push("hide"));
    // The second tap is refused while the tooltip is open, so "show" is raised once.
    expect([tap(badge), tap(badge), lines(badge), events]).toEqual([true, false, [["[7%]"]], ["show"]]);
    // Switching taps on mustn't override the block that the open tooltip puts on the button.
    badge.setTapEnabled(true);
    expect(tap(badge)).toBe(false);
    host.advance(4.5);
    // The events are copied before the tap in the same list, because that tap opens the tooltip
    // again and would add another "show" to the shared array.
    expect([badge.tooltip.isOpen(), [...events], tap(badge)]).toEqual([false, ["show", "hide"], true]);
    host.press(badge.tooltip.resource!.FirstButton("btn_close"));
    expect([badge.tooltip.isOpen(), tap(badge)]).toEqual([false, true]);
    // This closes the tooltip that the last tap opened. The button still takes presses afterwards,
    // but they open nothing, unlike `setTapEnabled(false)`, which refuses the press itself.
    badge.setTooltipEnabled(false);
    expect([badge.tooltip.isOpen(), tap(badge), badge.tooltip.isOpen()]).toEqual([false, true, false]);
    badge.setTapEnabled(false);
    expect(tap(badge)).toBe(false);
  });

  it("can be tapped again when its tooltip has no art", () => {
    const badge = makeRow().addPlusBadge();
    // If a failed opening left the button blocked, the second tap would return false.
    expect([tap(badge), tap(badge), badge.tooltip.isOpen()]).toEqual([true, true, false]);
  });

  // New content replaces the old as a whole: after "Old" and "text", a lone first line picks the
  // art for one row. A second line without a first shows just the percentage, though the file is
  // the one for two rows.
  test.each([
    [
      "two lines",
      { firstLine: "Get %x% more", secondLine: "%x%", templateValues: { x: 5 } },
      [["Get ", "[5]", " more"], ["[5]"]],
      "rows_2",
    ],
    ["one line after two", { firstLine: "More" }, [["More"]], "rows_1"],
    ["no first line", { secondLine: "More" }, [["[7%]"]], "rows_2"],
  ])("tells %s", (_case, content, expected, mode) => {
    const badge = makeRow().addRegBadge();
    // Recording starts before the tap, and the tooltip's composition is the last one made, so the
    // last record holds its path.
    const files = host.record("JsAEPlayer");
    badge.update({ percent: 7 });
    badge.updateTooltipContent({ firstLine: "Old", secondLine: "text" });
    badge.updateTooltipContent(content);
    tap(badge);
    expect([lines(badge), files.at(-1)![0]]).toEqual([expected, `Data/tt_vip_reg_${mode}_down.xae`]);
  });
});

// The two names are the loop point of the badge, for locked or unlocked, and that of its bonus,
// for regular or extra.
describe("the badge of VIP platforms", () => {
  const state = (badge: VipPlusBadgeComponent) => [
    badge.resource!.GetLoopPoint()!.GetName(),
    badge.resource!.FirstAEPlayer("ae_vip_plus_bonus")!.GetLoopPoint()!.GetName(),
  ];

  it("keeps what an update leaves out", () => {
    const badge = makeRow().addPlusBadge();
    expect(state(badge)).toEqual(["unlocked", "regular"]);
    badge.update({ isVipPlatform: false, isExtra: true });
    // Neither flag is named here, so both must keep the values of the update before; falling back
    // to the defaults would give "unlocked" and "regular".
    badge.update({ percent: 5 });
    expect(state(badge)).toEqual(["locked", "extra"]);
  });

  it("lists rewards in lines", () => {
    const badge = makeRow().addPlusBadge();
    const data = new RewardsTypeData();
    // The rewards are numbered from 1 and have no type given.
    for (let id = 1; id <= 7; id++) data.addElement(new SkuAssetResolveData(id, { amount: id }, String(id)));
    badge.updateTooltipContent({ rewards: data });
    tap(badge);
    const rows = badge.tooltip.resource!.FirstLayer("reward_items_array")!.GetDboxItems();
    expect(rows.map((line) => line.FirstLayer("reward_items_row")!.GetDboxItems().length)).toEqual([3, 3, 1]);
  });

  // The last two columns are the pages opened and the number of deep links sent. The page needs
  // both the flag and an address; if either is missing, the button leads to the chat.
  test.each([
    ["the page", { isLockedDeeplinkEnabled: true, lockedRedirectUrl: "https://vip" }, ["https://vip"], 0],
    ["the chat's deep link without a page", { isLockedDeeplinkEnabled: true, lockedSecondLine: "b" }, [], 1],
    ["the chat's deep link without leave", { lockedRedirectUrl: "https://vip" }, [], 1],
  ])("elsewhere is locked, and leads to %s", (_case, content, opened, links) => {
    const badge = makeRow().addPlusBadge();
    badge.update({ isVipPlatform: false });
    badge.updateTooltipContent({ ...content, lockedFirstLine: "a", lockedRedirectButtonText: "Go" });
    const environment = host.get(Environment);
    // The environment comes from the host and outlives a single case, so pages opened by an
    // earlier one are dropped first.
    environment.opened.length = 0;
    const deepLinks = host.record("JsDeepLinkManager_SetJson");
    tap(badge);
    host.advance(0.5);
    // The shake of the lock runs from 1 to 1.5 in the art above, so a time past 1 shows that the
    // tap has started it.
    expect(badge.resource!.FirstAEPlayer("ae_lock")!.GetCurrentTime()).toBeGreaterThan(1);
    expect(lines(badge)).toEqual("lockedSecondLine" in content ? [["a"], ["b"]] : [["a"]]);
    const redirect = badge.tooltip.resource!.FirstButton("btn_redirect")!;
    // The label is found twice, once for the normal and once for the pressed look.
    expect(badge.tooltip.resource!.FindFontLabels("btn_text").map((text) => text.GetText())).toEqual(["Go", "Go"]);
    host.press(redirect);
    expect([environment.opened, deepLinks]).toEqual([opened, links ? [['{"ac":"vip_chat"}']] : []]);
    host.advance(2);
    expect(badge.tooltip.isOpen()).toBe(false);
  });
});

describe("a row", () => {
  // Counts what stands in the row, which is the slots and, unless it is removed, the tier
  // indicator.
  const items = (badges: VipBadgeRow) => badges.rowLayer.GetDboxItems().length;

  it("has room for two badges and closes the gap of the second one", () => {
    const one = makeRow();
    one.addPlusBadge();
    // The slot for a second badge is there as soon as the first is added, and `finalize` removes
    // it if it stays empty. That is why a badge can't be added afterwards.
    expect(items(one)).toBe(2);
    one.finalize();
    expect(items(one)).toBe(1);
    expect(() => one.addRegBadge()).toThrow('VipBadgeRow: layer "2" could not be cloned for the 2nd badge slot');

    const two = makeRow({ isTierIndicatorRemoved: false });
    const badges = [two.addRegBadge(), two.addPlusBadge()];
    two.finalize();
    // The tier indicator is kept here, so two slots and the indicator make three items, and
    // `finalize` has no gap to close.
    expect([items(two), two.badges]).toEqual([3, badges]);
    expect(() => two.addRegBadge()).toThrow("called more than 2 times - the layout art only has room for 2 badges");
    // The row passes this on to its badges, as `clear` below does too.
    two.setTapEnabled(false);
    expect(badges.map(tap)).toEqual([false, false]);
    two.clear();
    expect(badges.map(({ resource }) => resource)).toEqual([null, null]);
  });

  // Each case spoils one name or path, and the message has to say which piece of art was looked
  // for. `toThrow` matches a part of the message, so the texts here may stop early.
  test.each([
    [{ rowLayerName: "x" }, 'layer "x" not found in Data/vip_badge_layout_left.xae - wrong layoutFolder/'],
    [{ slotLayerName: "x" }, 'layer "x" not found in Data/vip_badge_layout_left.xae - wrong slotLayerName override?'],
    [{ badgePlaceholderName: "x" }, 'layer "x" not found in slot 0'],
    [{ containerPath: "Data/x.xae" }, '"ph_vip_badge"/"ph_vip_tooltip" not found in Data/x.xae'],
  ])("says what its art lacks: %j", (options, problem) => {
    // The row is made inside the function, so that an error counts whether it comes from the
    // constructor or from adding the badge.
    expect(() => makeRow(options).addRegBadge()).toThrow(`VipBadgeRow: ${problem}`);
  });
});
