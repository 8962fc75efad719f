/*
 * Checks the shared feature tools against a headless host that stands in for the engine. The tests
 * first set up its state, such as art, open machines or active features, then call `FeatureUtils`
 * and compare what comes back. Time moves only when a test calls `host.frame` or `host.advance`,
 * so playback and actions can be stopped at exact moments. Composition tests build a new player
 * each time under the common root node, while the text tests are plain tables of input and
 * expected output.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CRequest } from "#Common/Requests/CRequest";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { layer, player } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { ActiveFeatures } from "#headless/features/ActiveFeatures";
import { DeepLinks } from "#headless/features/DeepLinks";
import { MainScreen } from "#headless/lobby/MainScreen";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

/**
 * The actions and players of the tests hang on this node, so that advancing the host also advances
 * them.
 */
const root = CCasinoSceneManager.Get();
const [MINUTE, HOUR, DAY] = [60, 3600, 86400];

describe("texts", () => {
  // Below seven days the two largest units are shown, from there on only days: 90061 seconds give
  // "1d 1h", 604800 give "7 days".
  const week = { onlyDaysAfter: 7, delimiter: " ", showZeroZero: true, isZeroMinutesWithSeconds: false };
  // Differs only in dropping a zero second unit: 60 seconds give "1m" here, but "1m 00s" with
  // `week`.
  const short = { ...week, showZeroZero: false };

  // Edge cases: 59.5 rounds up to "60s" without turning into a minute, one second less than a day
  // drops its seconds to give "23h 59m", and a negative time reads as zero.
  it.each([
    [0, "0m:00s", "00s", "00s"],
    [5, "0m:05s", "05s", "05s"],
    [59.4, "0m:59s", "59s", "59s"],
    [59.5, "0m:60s", "60s", "60s"],
    [MINUTE, "1m:00s", "1m 00s", "1m"],
    [MINUTE + 1, "1m:01s", "1m 01s", "1m 01s"],
    [HOUR, "1h:00m", "1h 00m", "1h"],
    [HOUR + 61, "1h:01m", "1h 01m", "1h 01m"],
    [DAY - 1, "23h:59m", "23h 59m", "23h 59m"],
    [DAY, "1 day", "1d", "1d"],
    [DAY + HOUR + 61, "1 day", "1d 1h", "1d 1h"],
    [7 * DAY, "7 days", "7 days", "7 days"],
    [-3, "0m:00s", "00s", "00s"],
  ])("%d seconds to go", (time, usual, inWeeks, inShort) => {
    expect(FeatureUtils.FormatTime(time)).toBe(usual);
    expect(FeatureUtils.FormatTime(time, false, true, false, week)).toBe(inWeeks);
    expect(FeatureUtils.FormatTime(time, false, false, false, short)).toBe(inShort);
  });

  it("days may be capital and rounded up", () => {
    expect(FeatureUtils.FormatTime(DAY, true)).toBe("1 Day");
    // The last argument rounds up, so a single second past one day already counts as a second day.
    expect(FeatureUtils.FormatTime(DAY + 1, true, false, true)).toBe("2 Days");
  });

  // Units that are zero are passed over and don't use up the count: two days and five seconds give
  // "2d 5s". A time below the smallest unit gives an empty text, as 30 seconds do with "minutes".
  it.each([
    [0, "", 2, ""],
    [30, "", 2, "30s"],
    [61, "", 2, "1m 1s"],
    [5400, "", 2, "1h 30m"],
    [DAY + HOUR + 61, "", 2, "1d 1h"],
    [DAY + HOUR + 61, "", 3, "1d 1h 1m"],
    [2 * DAY + 5, "", 2, "2d 5s"],
    [7 * DAY, "", 2, "7d"],
    [7 * DAY + 1, "hours", 1, "7 days"],
    [61, "minutes", 2, "1m"],
    [30, "minutes", 2, ""],
    [3661, "hours", 2, "1h"],
    [61, "hours", 2, ""],
  ])("%d seconds, down to %j, in %d units", (time, smallest, count, text) => {
    expect(FeatureUtils.AlternativeFormatTime(time, smallest, count)).toBe(text);
  });

  // The two expected texts are for rounding and for cutting off: 1550 gives "1.6K" or "1.5K". 1150
  // gives "1.1K" even when rounded, because 1.15 is stored as a binary fraction slightly below it.
  // A trailing zero is dropped, so 1960 rounds to "2K" and not "2.0K".
  it.each([
    [12.345, 1, "12.3", "12.3"],
    [12, 2, "12", "12"],
    [100, 0, "100", "100"],
    [999.4, 0, "999", "999"],
    [999.5, 0, "1K", "1K"],
    [1000, 1, "1K", "1K"],
    [1500, 0, "2K", "1K"],
    [1500, 1, "1.5K", "1.5K"],
    [1550, 1, "1.6K", "1.5K"],
    [1150, 1, "1.1K", "1.1K"],
    [1960, 1, "2K", "1.9K"],
    [123456, 1, "123.5K", "123.4K"],
    [999999, 0, "1000K", "1000K"],
    [1e6, 1, "1M", "1M"],
    [1234567, 2, "1.23M", "1.23M"],
    [-1500, 1, "-1.5K", "-1.5K"],
    [Number.POSITIVE_INFINITY, 1, "Infinity", "Infinity"],
  ])("the number %d with %d digits", (num, digits, rounded, cut) => {
    expect([FeatureUtils.formatNumber(num, digits), FeatureUtils.formatNumber(num, digits, false)]).toEqual([
      rounded,
      cut,
    ]);
  });

  // Two of the three calls run out of units: 2500000 when "K" is the only one, and 1e33 with the
  // default list, in which 2e30 still finds "Q".
  it("a number that is too large for the units is written out, and logged", () => {
    expect(FeatureUtils.formatNumber(2500000, 1, true, ["K"])).toBe("2500000");
    expect(FeatureUtils.formatNumber(2e30, 1)).toBe("2Q");
    expect(FeatureUtils.formatNumber(1e33)).toBe("1e+33");
    expect(host.log.slice(-2)).toEqual(Array(2).fill("FeatureUtils.formatNum num > units suffix"));
  });

  // -2.5 becomes -2 because `Math.round` takes halves upwards, towards positive infinity.
  it("rounds by name, compares, replaces the first placeholder and reads colours", () => {
    expect([
      FeatureUtils.Rounding(2.5, "ROUND"),
      FeatureUtils.Rounding(-2.5, "round"),
      FeatureUtils.Rounding(2.7, "Floor"),
      FeatureUtils.Rounding(2.2, "ceil"),
      FeatureUtils.Rounding(2.7, ""),
    ]).toEqual([3, -2, 2, 3, 2.7]);
    // The sum 0.1 + 0.2 misses 0.3 by far less than the tolerance of 1e-9, while 0.001 is well
    // above it.
    expect([FeatureUtils.Equal(0.1 + 0.2, 0.3), FeatureUtils.Equal(1, 1.001)]).toEqual([true, false]);
    // "$&" has a special meaning in a replacement string and would insert the placeholder again;
    // the value must come out literally.
    expect(FeatureUtils.ReplaceSubstringInText("{p} or {p}", "$&5", "{p}")).toBe("$&5 or {p}");
    // Hex 80 is 128, hence 128 / 255. Without a fourth pair, alpha keeps its default of 1.
    expect(FeatureUtils.HEXStringToRGBAarray("#FF8000")).toEqual([1, 128 / 255, 0, 1]);
    expect(FeatureUtils.HEXStringToRGBAarray("FF800080")).toEqual([1, 128 / 255, 0, 128 / 255]);
    for (const text of ["#FFF", "", null]) expect(FeatureUtils.HEXStringToRGBAarray(text)).toEqual([0, 0, 0, 1]);
  });
});

describe("a composition", () => {
  let screen: CAEPlayer;

  beforeEach(() => {
    // The timeline lasts 5 seconds. "idle" covers the range from 1 to 2 but counts as one loop
    // point, so the points are numbered 0 to 3.
    const loopPoints = { show: 0, idle: [1, 2] as [number, number], hide: 3, gone: 4 };
    host.art({ "screen.xae": { loopPoints, duration: 5, parts: [layer("a"), layer("b", [player("inner")])] } });
    screen = FeatureUtils.CreateAEPlayer(root, "screen.xae")!;
  });

  it("exists only when there is art", () => {
    expect(screen.GetParent()!.IsEqual(root)).toBe(true);
    // The count proves that a failed creation leaves no empty player among the children.
    const before = root.GetChildren().length;
    expect(FeatureUtils.CreateAEPlayer(root, "missing.xae")).toBeNull();
    expect(FeatureUtils.CreateAEPlayer(root, "")).toBeNull();
    expect(FeatureUtils.CreateAEPlayer(null, "screen.xae")).toBeNull();
    expect(root.GetChildren()).toHaveLength(before);
  });

  // "hide" starts at 3 and stops at 4, where "gone" begins, however long the host goes on.
  it("plays from one loop point to the next, or shows at once what comes of it", () => {
    FeatureUtils.PlayLoopPoint(screen, "hide");
    host.advance(0.5);
    expect(screen.GetCurrentTime()).toBeCloseTo(3.5);
    host.advance(3);
    expect(screen.GetCurrentTime()).toBe(4);
    // The fast form doesn't wait for a frame: "show" lands on 1, the start of "idle", and "gone",
    // which has no successor, on the end of the timeline.
    FeatureUtils.PlayLoopPoint(screen, "show", true);
    expect(screen.GetCurrentTime()).toBe(1);
    FeatureUtils.PlayLoopPoint(screen, "gone", true);
    expect(screen.GetCurrentTime()).toBe(5);
    FeatureUtils.PlayLoopPoint(null, "show");
  });

  it("plays a range, or up to a loop point", () => {
    // The point before "hide" is "idle", so playing starts at 1 and stops at 3.
    FeatureUtils.PlayLoopPointTo(screen, "hide");
    expect(screen.GetCurrentTime()).toBe(1);
    host.advance(5);
    expect(screen.GetCurrentTime()).toBe(3);
    // Neither call moves the player: "show" is the first point and has none before it to start
    // from, and "missing" doesn't exist.
    FeatureUtils.PlayLoopPointTo(screen, "show");
    FeatureUtils.PlayLoopPointTo(screen, "missing");
    expect(screen.GetCurrentTime()).toBe(3);
    FeatureUtils.PlayLoopPointRange(screen, "", "idle");
    expect(screen.GetCurrentTime()).toBe(0);
    host.advance(5);
    // Normal playing towards "idle" stops at the end of its range, 2, not at its start.
    expect(screen.GetCurrentTime()).toBe(2);
    FeatureUtils.PlayLoopPointRange(screen, "", "gone", true);
    expect(screen.GetCurrentTime()).toBe(4);
  });

  // Columns are the loop point, the seconds until the callback, and the time shown afterwards.
  // "show" takes 2 seconds because it runs on to the end of the range of "idle". "gone" reaches
  // the end of the timeline, so the player is put back to 0 before the callback.
  it.each([
    ["show", 2, 2],
    ["idle", 1, 2],
    ["hide", 1, 4],
    ["gone", 1, 0],
  ])("tells once when %s has played", (name, seconds, time) => {
    const ends: number[] = [];
    const start = host.world.now;
    // Rounded to tenths of a second, so that small frame errors don't matter.
    const onEnd = () => ends.push(Math.round((host.world.now - start) * 10) / 10);
    expect(FeatureUtils.GoToAndPlay(screen, name, onEnd)).toBe(true);
    host.advance(seconds + 0.05);
    expect([ends, Math.round(screen.GetCurrentTime())]).toEqual([[seconds], time]);
    // Playing the same part again without a callback must not call the earlier one a second time.
    FeatureUtils.GoToAndPlay(screen, name);
    host.advance(6);
    expect(ends).toHaveLength(1);
  });

  // A callback belongs to the end of its part, not to one play. Both "show" callbacks outlive the
  // plays that interrupt them, and are called together, in order, when "show" at last plays
  // through.
  it("tells the end when the part has played, the next time when another play cuts it short", () => {
    const ends: string[] = [];
    FeatureUtils.GoToAndPlay(screen, "show", () => ends.push("shown"));
    host.advance(0.5);
    FeatureUtils.GoToAndPlay(screen, "hide", () => ends.push("hidden"));
    host.advance(2);
    expect(ends).toEqual(["hidden"]);
    FeatureUtils.GoToAndPlay(screen, "show", () => ends.push("shown again"));
    host.advance(0.5);
    // Plays to the end of the timeline, which is not the end of "show".
    FeatureUtils.PlayLoopPoint(screen, "gone");
    host.advance(3);
    expect(ends).toEqual(["hidden"]);
    FeatureUtils.PlayLoopPoint(screen, "show");
    host.advance(3);
    expect(ends).toEqual(["hidden", "shown", "shown again"]);
    expect(FeatureUtils.GoToAndPlay(screen, "missing", () => expect.unreachable())).toBe(false);
  });

  // The first "hide" is cut short and has no callback. What it leaves behind must neither swallow
  // nor double the call for the later play.
  it("tells the end of a part that an earlier play of it did not reach", () => {
    const ends: string[] = [];
    FeatureUtils.GoToAndPlay(screen, "hide");
    host.advance(0.5);
    play(screen, "show");
    host.advance(2);
    FeatureUtils.GoToAndPlay(screen, "hide", () => ends.push("hidden"));
    host.advance(5);
    expect(ends).toEqual(["hidden"]);
  });

  // Starting "hide" runs the interrupted callback, which deletes the player in the middle of
  // `GoToAndPlay`. That must return true without touching the player again, and the new callback
  // is never called.
  it("may be deleted by who hears that another play cuts his short", () => {
    play(screen, "show", () => screen.Delete());
    expect(FeatureUtils.GoToAndPlay(screen, "hide", () => expect.unreachable())).toBe(true);
  });

  it("is switched with the timelines of its layers, and layers by an action", () => {
    FeatureUtils.SetPlayerActive(screen, false);
    expect([screen.GetActive(), screen.FirstLayer("b")!.GetActive()]).toEqual([false, false]);
    FeatureUtils.SetPlayerActive(screen, true);
    // The action does its work when the node is next updated, so a frame has to pass before the
    // layer changes; layer "b" stays active.
    root.AddAction(FeatureUtils.GetActionSetLayerActive(screen, "a", false));
    host.frame();
    expect([screen.FirstLayer("a")!.GetActive(), screen.FirstLayer("b")!.GetActive()]).toEqual([false, true]);
  });

  it("can be moved from one loop point to another by an action", () => {
    // Loop points 2 and 3 are "hide" at 3 and "gone" at 4, so half a second in, the time is about
    // 3.5.
    root.AddAction(FeatureUtils.GetActionFromAEPlayer(screen, 2, 3)!);
    host.advance(0.5);
    expect(screen.GetCurrentTime()).toBeCloseTo(3.5, 1);
    host.advance(1);
    expect(screen.GetCurrentTime()).toBe(4);
    // There is no loop point 9, so no action is made.
    expect(FeatureUtils.GetActionFromAEPlayer(screen, 9)).toBeNull();
  });
});

describe("places and sizes", () => {
  // In the first row half the way is [50, 50], and the bend adds [-10, 10], giving [40, 60]. The
  // third row runs leftwards, which flips the sign of the bend, so that a positive one still
  // raises the point: [50, 20]. In the last row the way is vertical and the point moves to x = -5.
  it.each([
    [[0, 0], [100, 100], 0.2, [40, 60]],
    [[0, 0], [100, 0], -0.4, [50, -20]],
    [[100, 0], [0, 0], 0.4, [50, 20]],
    [[5, 0], [5, 100], 0.2, [-5, 50]],
  ])("a way from %j to %j bends", (start, end, bend, middle) => {
    const point = FeatureUtils.CalcMiddlePoint(start, end, bend);
    expect(point[0]).toBeCloseTo(middle[0]!);
    expect(point[1]).toBeCloseTo(middle[1]!);
  });

  it("a sprite is drawn into a picture as large as it is seen, which takes its place", () => {
    const outer = new CSprite().SetScale([2, 2]).SetPosition([100, 0]);
    const sprite = new CSprite().SetSize([50, 20]).SetScale([3, 1]).SetPosition([10, 20]);
    outer.AddChild(sprite);
    // The sprite is seen at 3 × 2 by 1 × 2 times its size, so 50 by 20 becomes 300 by 40. Inside
    // `outer`, which doubles everything, the picture needs a scale of 0.5 to look equally large.
    const picture = FeatureUtils.CreateFboForSprite(sprite, outer, true);
    expect([picture.GetSize(), picture.GetScale(), picture.GetPosition()]).toEqual([
      [300, 40],
      [0.5, 0.5],
      [10, 20],
    ]);
    // Drawing changes the sprite's scale for a moment, so it must be back at its old value. The
    // picture has no parent until the caller adds it.
    expect([sprite.GetScale(), picture.GetParent()]).toEqual([[3, 1], null]);

    expect(FeatureUtils.GetGlobalScale(sprite)).toEqual([6, 2]);
    // Only the scale of the parents is divided out: 1 / 2 and 3 / 2. The sprite's own scale of [3,
    // 1] plays no part.
    expect(FeatureUtils.GetLocalFromGlobalScale(sprite, [1, 3])).toEqual([0.5, 1.5]);
    expect(() => FeatureUtils.GetLocalFromGlobalScale(sprite, [1])).toThrow(
      "scale array should contain at least 2 numbers",
    );
  });

  // With the mobile interface the game alone decides. Without it, `IsVertical` is true when the
  // game's direction and the window's disagree in the right way: a vertical game in a landscape
  // window, or a horizontal one in a portrait window.
  it("what is vertical depends on the game, and on a desktop also on the window", () => {
    const environment = host.get(Environment);
    const machines = host.get(SlotMachines);
    const answers = () => [FeatureUtils.IsVertical(), FeatureUtils.IsVerticalGameNotOnWeb()];
    expect(answers()).toEqual([false, false]);
    machines.open({ isVertical: true });
    expect(answers()).toEqual([true, true]);
    environment.isMobileUi = false;
    expect(answers()).toEqual([true, false]);
    host.world.root.turn(false);
    expect(answers()).toEqual([false, false]);
    machines.close();
    expect(answers()).toEqual([true, false]);
    host.world.root.turn(true);
    environment.isMobileUi = true;
  });

  // The phone row replaces nothing and so relies on the host's defaults. The web row gets phone
  // art although `IPhone` is false, because the operating system is checked as well.
  it.each([
    ["phone", {}, [1366, 768], [650, 1156], true],
    ["tablet", { IPhone: false }, [1024, 768], [768, 1024], false],
    ["web", { OS: engine.OS_EMSCRIPTEN, IPhone: false }, [1366, 650], [1024, 750], true],
  ])("art for a %s", (_name, constants, horizontal, vertical, isPhoneArt) => {
    // The casts let one loop replace `OS` as well as `IPhone`.
    for (const [name, value] of Object.entries(constants)) host.replace(name as "IPhone", value as boolean);
    expect([FeatureUtils.GetDefaultResourceSize(true), FeatureUtils.GetDefaultResourceSize(false)]).toEqual([
      horizontal,
      vertical,
    ]);
    expect(FeatureUtils.IsIPhoneResource()).toBe(isPhoneArt);
  });
});

describe("services for features", () => {
  it("a module can answer for the engine whether a feature is active", () => {
    host.get(ActiveFeatures).types.add(5);
    expect(FeatureUtils.CheckFeatureIsActive(5)).toBe(true);
    // The map is asked with `has`, so a stored false overrules the engine's true. Type 6 isn't in
    // the map and gets the engine's answer.
    FeatureUtils.activeFeature.set(5, false);
    expect([FeatureUtils.CheckFeatureIsActive(5), FeatureUtils.CheckFeatureIsActive(6)]).toEqual([false, false]);
  });

  it("the lobby shows when it is built and no game stands before it", () => {
    const machines = host.get(SlotMachines);
    // Kept as functions so that each change happens just before its answer is taken; the order
    // matters, as every step builds on the one before.
    const steps = [() => {}, () => host.get(MainScreen).buildLobby(), () => machines.open(), () => machines.close()];
    const answers = steps.map((step) => {
      step();
      return FeatureUtils.IsLobby();
    });
    expect(answers).toEqual([false, true, false, true]);
  });

  it("deep links are told as records while the listener lives, and requests travel with events", () => {
    const node = new CNode();
    const heard: unknown[] = [];
    FeatureUtils.AddDeepleenkHandler(node, (link) => heard.push(link));
    host.get(DeepLinks).run('{"ac":"inbox"}');
    host.frame();
    // Deleting the node ends the listening, so the second link must not be heard.
    node.Delete();
    host.get(DeepLinks).run('{"ac":"late"}');
    host.frame();
    expect(heard).toEqual([{ ac: "inbox" }]);

    const request = new CRequest();
    const claimed = engine.EVENT_ENVELOPE_GIFT_CLAIMED_RESPONSE;
    root.AddHandlerForEventWithNodeParam(claimed, root, (param) => heard.push(param));
    FeatureUtils.SendEventNotification(claimed, request);
    // Listeners get the engine's object and not the `CRequest` around it, hence the comparison
    // with what the proxy holds.
    expect(heard[1]).toBe(request.proxy!.Get());
  });

  it("a field is emptied when the action that it holds has ended", () => {
    const owner = Object.assign(new CNode(), { action: new CActionWaiting(1) });
    FeatureUtils.ClearOnDelete(owner, owner.action, "action");
    // A missing object is ignored and leaves the handler set just before in place.
    FeatureUtils.ClearOnDelete(owner, null, "action");
    owner.AddAction(owner.action);
    // The action lasts one second: it still runs at 0.5, and by 1.5 it has ended and the field is
    // null.
    host.advance(0.5);
    expect(owner.action).not.toBeNull();
    host.advance(1);
    expect(owner.action).toBeNull();
  });

  it("a field keeps the action that has taken the place of the one that ends", () => {
    const [old, next] = [new CActionWaiting(1), new CActionWaiting(1)];
    const owner = Object.assign(new CNode(), { action: old });
    FeatureUtils.ClearOnDelete(owner, old, "action");
    // The field changes hands before the old action is deleted. The handler compares the field
    // with the object it was set for, and so leaves `next` alone.
    owner.action = next;
    old.Delete();
    expect(owner.action).toBe(next);
  });

  it("the time left is never below zero", () => {
    // Both points are taken from one reading of the server time; the exact 5 needs that time to
    // stand still until the calls.
    const now = CCommon.Get().GetServerTime();
    expect([FeatureUtils.CalcTimeLeft(now + 5), FeatureUtils.CalcTimeLeft(now - 5)]).toEqual([5, 0]);
  });
});
