/*
 * Drives the tooltips through headless art, with touches, presses and a clock that the tests move
 * on by hand. Most cases go through `open`, which listens to both events, runs `init` and `show`
 * and lets one frame pass; the tests then compare the order of `events`, the cells in the boxes
 * and the loop points of the players. `place` and `events` are shared by the helpers and made anew
 * before each test, while the art and the subscription belong to the whole file.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import {
  BadgeRewardsTooltipCustomizeParams,
  RewardsTooltipCustomizeParams,
  RewardType,
  TooltipBaseCustomizeParams,
} from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";
import { BadgeRewardsTooltip } from "#Features/Common/Generic/Tooltips/BadgeRewardsTooltip";
import { RewardsTooltip } from "#Features/Common/Generic/Tooltips/RewardsTooltip";
import { TooltipBaseComponent } from "#Features/Common/Generic/Tooltips/TooltipBaseComponent";
import { ZyphorLockTooltip } from "#Features/Common/Generic/Tooltips/ZyphorLockTooltip";
import { ZyphorUnlockTooltip } from "#Features/Common/Generic/Tooltips/ZyphorUnlockTooltip";
import { rewardsTooltipArt, zyphorTooltipArt } from "#headless/art/rewardTooltips";
import { box } from "#headless/compositions/art";
import { Subscription } from "#headless/player/Subscription";
import { host } from "#headless/testing";

const { Regular, VIP, Zyphor } = RewardType;
const root = CCasinoSceneManager.Get();
const subscription = host.get(Subscription);
host.art({ rewards: rewardsTooltipArt, zyphor: zyphorTooltipArt });

let place: CNode;
let events: string[];
// The function returned here is run by vitest after the test, and takes away the tooltip's parent
// node.
beforeEach(() => {
  place = new CNode();
  root.AddChild(place);
  events = [];
  return () => place.Delete();
});

const records = (count: number) =>
  Array.from({ length: count }, (_, at) => new SkuAssetResolveData(at + 1, {}, String(at + 1)));

/**
 * The listeners go on before `show`, since that raises `onShowEvent` at once and a later listener
 * would miss it.
 */
function open<T extends TooltipBaseComponent>(tooltip: T): T {
  tooltip.onShowEvent.AddEventListener(place, () => events.push("shown"));
  tooltip.onHidedEvent.AddEventListener(place, () => events.push("hidden"));
  tooltip.init();
  tooltip.show();
  host.frame();
  return tooltip;
}

/** The name of the loop point at which a player stands. */
const standsAt = (player: CAEPlayer | null) => player!.GetLoopPoint()!.GetName();
/** How many cells there are in each row of a box. */
const rows = (tooltip: TooltipBaseComponent, name: string, row = "items_line") =>
  tooltip
    .resource!.FirstLayer(name)!
    .GetDboxItems()
    .map((line) => line.FirstLayer(row)!.GetDboxItems().length);

describe("a tooltip", () => {
  // Changes a fresh set of default parameters, so that no case alters those of another.
  const create = (change: Partial<TooltipBaseCustomizeParams> = {}) =>
    open(new TooltipBaseComponent("rewards", place, Object.assign(new TooltipBaseCustomizeParams(), change)));

  it("goes by itself after two seconds", () => {
    const tooltip = create();
    // At 1.9 seconds the tooltip is still open; the next step goes well past the two seconds and
    // leaves time for the closing animation, which must end before "hidden" is raised.
    host.advance(1.9);
    expect(events).toEqual(["shown"]);
    host.advance(3);
    expect(events).toEqual(["shown", "hidden"]);
    // After `clear` there is no composition, so neither `hide` nor `onPressHandler` may fail or
    // raise the event again.
    tooltip.clear();
    tooltip.hide();
    tooltip.onPressHandler();
    host.advance(3);
    expect(events).toHaveLength(2);
  });

  it("goes at a touch anywhere, and takes it", () => {
    create();
    expect(host.touch("move", [900, 900])).toBe(true);
    expect(host.touch("begin", [900, 900])).toBe(true);
    // The first touch has closed the tooltip, and `hide` took the handlers off at once, without
    // waiting for the animation. Hence the second touch finds nobody to take it.
    expect(host.touch("begin", [900, 900])).toBe(false);
    host.advance(5);
    expect(events).toEqual(["shown", "hidden"]);
  });

  it("goes at a touch in the very frame in which it opens", () => {
    // Does without `open`, because that lets a frame pass between `show` and the touch.
    const tooltip = new TooltipBaseComponent("rewards", place);
    tooltip.onHidedEvent.AddEventListener(place, () => events.push("hidden"));
    tooltip.init();
    tooltip.show();
    host.touch("begin", [900, 900]);
    host.advance(5);
    expect(events).toEqual(["hidden"]);
  });

  it("tells once of each time that it goes", () => {
    const tooltip = create();
    for (const _ of [1, 2]) {
      // The first call also deletes the timer, and `show` doesn't start a new one, as `init` alone
      // does that. So the second round closes by this call too, and the last "shown" has no
      // "hidden" after it.
      tooltip.onPressHandler();
      host.advance(3);
      tooltip.show();
    }
    expect(events).toEqual(["shown", "hidden", "shown", "hidden", "shown"]);
  });

  it("stays, and lets touches through, when it is told to", () => {
    const tooltip = create({ isAutoHide: false, isScreenTouchBlocked: false });
    host.advance(5);
    // When touches aren't blocked, the answer to a move depends on whether the point lies on the
    // composition: [0, 0] does, [900, 900] doesn't.
    expect([host.touch("move", [0, 0]), host.touch("move", [900, 900])]).toEqual([true, false]);
    expect(events).toEqual(["shown"]);
    // `hide` closes without raising `onHidedEvent`, which is left to `onPressHandler`.
    tooltip.hide();
    host.advance(5);
    expect(events).toEqual(["shown"]);
  });

  it("may go with its screen", () => {
    const tooltip = create();
    // Deletes the composition along with its parent while the tooltip still refers to it; `hide`
    // has to notice this by the missing `proxy`.
    place.Delete();
    tooltip.hide();
    tooltip.clear();
    // Gives the cleanup after the test a live node to delete in place of the one that is gone.
    place = new CNode();
  });
});

describe("a list of rewards", () => {
  // Up to five rewards share one row, and from six on the rows hold four, so 6 becomes 4 + 2. The
  // size stops at 12, while 13 rewards still get all their cells.
  test.each([
    [5, [5], "size_5"],
    [6, [4, 2], "size_6"],
    [13, [4, 4, 4, 1], "size_12"],
  ])("has rows for %i of them", (count, expected, size) => {
    const rewards = new RewardsTypeData();
    rewards.add(records(count));
    const tooltip = open(new RewardsTooltip("rewards", place, rewards));
    expect(rows(tooltip, "items_array")).toEqual(expected);
    expect(standsAt(tooltip.resource!.FirstAEPlayer("ae_tooltip_resizing"))).toBe(size);
  });

  test.each([false, true])("has a section for subscribers, which is open to them: %s", (isSubscribed) => {
    subscription.change({ isSubscribed });
    const rewards = new RewardsTypeData();
    rewards.add(records(6), Zyphor);
    rewards.add(records(1), VIP);
    rewards.add(records(1), Regular);
    const tooltip = open(new RewardsTooltip("rewards", place, rewards, new RewardsTooltipCustomizeParams()));
    // VIP has no state in this art, so its reward joins the regular one in the shared list of two.
    // That list is laid out first and sets five in a row for every section, which is why the six
    // others stand as 5 + 1 and not as 4 + 2.
    expect([tooltip.states, rows(tooltip, "items_array"), rows(tooltip, "items_array_zyphor")]).toEqual([
      [Zyphor],
      [2],
      [5, 1],
    ]);
    const cells = (name: string) => (tooltip.resource!.FirstLayer(name) as AELayer).FindLayers("ae_item");
    const looks = ["items_array", "items_array_zyphor"].map((name) => cells(name).length);
    expect(looks).toEqual([2, 6]);
    // The lock follows `zyphorStateUnlocked`, which asks for the subscription when the section is
    // laid out.
    const look = isSubscribed ? "unlocked" : "locked";
    expect(standsAt(tooltip.resource!.FirstAEPlayer("ae_lock_zyphor"))).toBe(look);
  });

  it("behind a badge points to it, and closes once", () => {
    const rewards = new RewardsTypeData();
    rewards.add(records(21));
    const params = new BadgeRewardsTooltipCustomizeParams();
    params.cursorPosition = 1;
    const tooltip = open(new BadgeRewardsTooltip("rewards", place, rewards, params));
    expect(rows(tooltip, "items_array")).toEqual([5, 5, 5, 5, 1]);
    const looks = ["ae_tooltip_resizing", "ae_tooltip_position"];
    expect(looks.map((name) => standsAt(tooltip.resource!.FirstAEPlayer(name)))).toEqual(["line_4", "pos_1"]);
    // The second press is refused because the tooltip is already closing, so "hidden" is raised
    // once.
    expect([host.press(tooltip.button), host.press(tooltip.button)]).toEqual([true, false]);
    host.advance(5);
    expect(events).toEqual(["shown", "hidden"]);
  });
});

describe("the rewards of subscribers", () => {
  // Rows hold three rewards, so 7 becomes 3 + 3 + 1, while the size stops at 6.
  test.each([
    [3, [3], "size_3"],
    [7, [3, 3, 1], "size_6"],
  ])("stand in rows: %i", (count, expected, size) => {
    const tooltip = open(new ZyphorUnlockTooltip("zyphor", place, records(count)));
    expect(rows(tooltip, "reward_items_array", "reward_items")).toEqual(expected);
    expect(standsAt(tooltip.resource!.FirstAEPlayer("ae_tooltip_resizing"))).toBe(size);
  });

  it("may have a single row only", () => {
    const row = (zyphorTooltipArt.parts![0]!.parts![0]!.parts ?? [])[0]!;
    // Reuses the cells of the full art in a composition that has a row but no container around it.
    // This leads `fillDboxRows` to its other branch, which shows min(7, 3) = 3 rewards.
    host.art({ row: { parts: [box("reward_items", "horizontal", row.parts!)] } });
    const tooltip = open(new ZyphorUnlockTooltip("row", place, records(7)));
    expect(tooltip.resource!.FirstLayer("reward_items")!.GetDboxItems()).toHaveLength(3);
  });

  it("are an offer to join until the tooltip goes", () => {
    const create = () => open(new ZyphorLockTooltip("zyphor", place, records(1), () => events.push("joined")));
    const tooltip = create();
    // The point [0, 0] lies on the join button, so the tooltip leaves the touch alone and stays
    // open.
    expect([host.touch("begin", [0, 0]), events]).toEqual([false, ["shown"]]);
    host.press(tooltip.joinButton);
    // The first press has run the callback and then closed the tooltip, and `hide` drops the
    // callback. The second press therefore adds no other "joined".
    host.press(tooltip.joinButton);
    host.advance(5);
    expect(events).toEqual(["shown", "joined", "hidden"]);

    const late = create();
    // A touch beside the button starts the closing, after which a press no longer joins. No time
    // passes afterwards, so "hidden" isn't among the events yet.
    host.touch("begin", [900, 900]);
    host.press(late.joinButton);
    expect(events.slice(3)).toEqual(["shown"]);
  });
});
