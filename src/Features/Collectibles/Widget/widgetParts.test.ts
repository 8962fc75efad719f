/*
 * Three parts of the collectible widget are driven here on test art: `host` moves simulated time
 * on, and the results are read from timeline positions, labels, the log and listener calls. The
 * power meter and the badge work on one player, `art`, which is made anew before each test and
 * which the small helpers search by name. Each `make` builds its part and returns it with the
 * means to drive or watch it. The progress meter brings art of its own, as its number of bars
 * varies.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CCollectibleFeature } from "#Features/Collectibles/CCollectibleFeature";
import { CollectiblePowerMeter, eShowState } from "#Features/Collectibles/Widget/CollectiblePowerMeter";
import { CollectibleWidgetBadge } from "#Features/Collectibles/Widget/CollectibleWidgetBadge";
import {
  CollectibleBadgeConfig,
  CollectiblePowerMeterConfig,
} from "#Features/Collectibles/Widget/CollectibleWidgetConfig";
import { CollectibleWidgetProgressMeter } from "#Features/Collectibles/Widget/CollectibleWidgetProgressMeter";
import { CGame } from "#GameScene/CGame";
import { collectibleWidget } from "#headless/art/collectibleWidget";
import { CollectibleFeature } from "#headless/collectibles/CollectibleFeature";
import { layer } from "#headless/compositions/art";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

// The art has to be registered before a player is made by its name. "empty" has no parts, so a
// meter built on it finds none of its layers.
host.art({ widget: collectibleWidget, empty: { parts: [] } });
CGame.RegisterGameEngine(1, CGame);
let art: CAEPlayer;

beforeEach(() => {
  art = new CAEPlayer("widget");
  CCasinoSceneManager.Get().AddChild(art);
  host.frame();
});

afterEach(() => {
  art.Delete();
  host.get(SlotMachines).close();
});

const time = (name: string) => art.FirstAEPlayer(name)!.GetCurrentTime();

describe("the power meter", () => {
  function make(settings: Partial<CollectiblePowerMeterConfig> = {}) {
    const config = Object.assign(new CollectiblePowerMeterConfig(), { m_progressLayerNames: ["bar"] }, settings);
    const meter = new CollectiblePowerMeter(art, 5, config);
    art.AddChild(meter);
    const heard: string[] = [];
    meter.OnShow.AddEventListener(meter, () => heard.push("shown"));
    meter.OnHide.AddEventListener(meter, () => heard.push("hidden"));
    return { meter, heard };
  }

  // An animation that plays at a placeholder is a child of it, so 0 means that nothing plays
  // there.
  const copies = (placeholder: string) => art.FirstSprite(placeholder)!.GetChildren().length;

  it("hides by itself, counted from the last show", () => {
    const { meter, heard } = make();
    meter.Show();
    host.advance(2);
    // The second call fires no event but starts the countdown anew, and the hide comes about 3
    // seconds after it. At 4.9 seconds in all the meter still stands at 0.5; counted from the
    // first call, it would have been hidden by then.
    meter.Show();
    expect(host.log.at(-1)).toBe("JS CollectiblePowerMeter_5 : Already in show state");
    host.advance(2.9);
    expect([heard, time("ae_power_meter")]).toEqual([["shown"], 0.5]);
    host.advance(0.2);
    expect(heard).toEqual(["shown", "hidden"]);
    host.advance(0.5);
    expect(time("ae_power_meter")).toBe(1.5);
    meter.Hide();
    meter.Hide(true);
    expect([meter.m_showState, heard.length]).toEqual([eShowState.hide, 2]);
  });

  it("is hidden at once when that is wanted", () => {
    const { meter, heard } = make();
    // A meter that was never shown still reports this hide. The last one ends at 0 and not at 1.5,
    // since it skips the closing animation.
    meter.Hide(true);
    meter.Show();
    host.advance(0.2);
    meter.Hide(true);
    expect([heard, time("ae_power_meter")]).toEqual([["hidden", "shown", "hidden"], 0]);
  });

  it("waits for an animation of its feature, unless that comes too late", () => {
    const { meter, heard } = make();
    let finish = () => {};
    // The meter hands over a callback and stays in `showing` until that is called. Here `Hide`
    // comes first, so the late callback is only logged and "shown" is never heard.
    meter.onShow = (finishCallback) => {
      finish = finishCallback;
    };
    meter.Show();
    expect([meter.m_showState, heard]).toEqual([eShowState.showing, []]);
    meter.Hide();
    finish();
    expect([meter.m_showState, heard]).toEqual([eShowState.hide, ["hidden"]]);
    expect(host.log.at(-1)).toMatch("Error, wrong state 4 when finish showing anim");
  });

  it("moves its bars, and plays for the highest bet and for others that qualify", () => {
    const { meter } = make();
    const bar = art.FirstLayer("bar")!;
    // With the third argument the bar jumps and nothing is played. Its timeline is 2 seconds long,
    // so a power of 0.5 stands at 1.
    meter.UpdatePower(0.5, true, true);
    host.frame();
    expect([bar.GetCurrentTime(), copies("plh_maxbet"), copies("plh_bet_highlight")]).toEqual([1, 0, 0]);
    meter.UpdatePower(1, false);
    host.advance(0.15);
    expect(bar.GetCurrentTime()).toBeCloseTo(1.5, 1);
    meter.UpdatePower(0, true);
    meter.UpdatePower(0, false);
    // Three moves were started for the one bar but one action is left, so a new move takes the
    // place of the running one.
    expect([copies("plh_maxbet"), copies("plh_bet_highlight"), meter.m_progressActions.length]).toEqual([1, 1, 1]);
    host.advance(2);
    expect([copies("plh_maxbet"), copies("plh_bet_highlight"), meter.m_progressActions.length]).toEqual([0, 0, 0]);
    expect(bar.GetCurrentTime()).toBe(0);
    // From 1 to 0.5 within 1 second means from 2 to 1 on the timeline, hence 1.5 after half of the
    // time.
    meter.MoveProgressBar(bar, 1, 0.5, 1);
    host.advance(0.5);
    expect(bar.GetCurrentTime()).toBeCloseTo(1.5, 1);
  });

  it("says what it can't do", () => {
    const { meter } = make({ m_progressLayerNames: ["bar", "bar 2"] });
    expect(host.log.at(-1)).toMatch("Error - did not found progress layer: bar 2. Check power meter config!");
    const bar = art.FirstLayer("bar");
    const calls = [
      () => meter.SetProgressBar(bar, 2),
      () => meter.MoveProgressBar(null, 0, 1),
      () => meter.MoveProgressBar(bar, 0, -1),
      () => meter.MoveProgressBarTo(bar, 2),
    ];
    expect(calls.map((call) => [call(), host.log.at(-1)?.split(" : ")[1]])).toEqual([
      [null, "SetProgressBar> error - wrong percent value 2, must be >= 0.0 or <= 1.0."],
      [null, "MoveProgressBar> error - layer is empty."],
      [null, "MoveProgressBar> error - wrong end percent value -1, must be >= 0.0 or <= 1.0."],
      [null, "MoveProgressBarTo> error - wrong end percent value 2 must be >= 0.0 or <= 1.0."],
    ]);

    const inert = new CollectiblePowerMeter(new CAEPlayer("empty"), 5, new CollectiblePowerMeterConfig());
    expect(host.log.at(-1)).toMatch("Error - did not found AEPlayer inside resources! Name: ae_power_meter");
    // Without its player the meter stays in `none` whatever is called, and none of these calls may
    // throw.
    inert.Show();
    inert.Hide(true);
    inert.UpdatePower(1, true);
    inert.onEligibilityChanged(true);
    expect(inert.m_showState).toBe(eShowState.none);
  });
});

describe("the badge", () => {
  function make(count: unknown, settings: Partial<CollectibleBadgeConfig> = {}) {
    const feature = new CollectibleFeature(host.world);
    feature.take({ items: [{ serverId: "points", dynamicAttributes: { count } }] });
    const config = Object.assign(new CollectibleBadgeConfig(), settings);
    const badge = new CollectibleWidgetBadge(art, new CCollectibleFeature(new CProxy(feature as never)), config);
    art.AddChild(badge);
    return { badge, item: feature.items[0]! };
  }

  const text = () => art.FirstFontLabel("badgeText")!.GetText();
  const size = () => art.FirstAEPlayer("ae_badge_size")!.GetLoopPoint()!.GetName();

  // The loop point at which the size art stands follows the number of characters: 99 is written
  // out, while 250 becomes "99+", which has three. A count of 0 is written too, but the badge
  // stays hidden.
  it.each([
    [0, "0", "1number", false],
    [9, "9", "1number", true],
    [10, "10", "2number", true],
    [99, "99", "2number", true],
    [250, "99+", "3number", true],
  ])("shows a count of %d", (count, shown, fitting, isShown) => {
    const { badge } = make(count);
    expect([text(), size(), badge.m_isShown]).toEqual([shown, fitting, isShown]);
  });

  it("follows the attribute, but not from nothing", () => {
    const { badge, item } = make(3);
    item.change("count", 5);
    // No slot machine is open, so the new count is written at once and the update animation stays
    // at its start.
    expect([text(), time("ae_update_anim")]).toEqual(["5", 0]);
    item.change("count", 0);
    expect([text(), badge.m_isShown]).toEqual(["0", false]);
    item.change("count", 4);
    expect([text(), badge.m_isShown]).toEqual(["4", true]);
    item.delete();
    badge.Update();
    expect(text()).toBe("0");

    const still = make(0);
    // A badge that began with 0 misses this change, while the one above, which began with 3, also
    // came back from 0. An explicit `Update` is needed here.
    still.item.change("count", 2);
    expect(text()).toBe("0");
    still.badge.Update(2);
    expect(text()).toBe("2");
    expect(make(0, { m_shouldShowZeroValue: true }).badge.m_isShown).toBe(true);
  });

  it("plays what the player wins in a game, and comes to rest again", () => {
    host.get(SlotMachines).open();
    const { badge, item } = make(3);
    const purchases: unknown[] = [];
    badge.onPurchase = () => purchases.push(badge.m_count);
    // Plays 0.3 seconds of a change. The label switches between 0.2 and 0.3 seconds, so `before`
    // still has the old count if the win is animated.
    const win = (count: number) => {
      item.change("count", count);
      host.advance(0.2);
      const before = text();
      host.advance(0.1);
      return [before, text(), art.FirstFontLabel("ae_update_anim_text")!.GetText()];
    };
    expect(win(5)).toEqual(["3", "5", "+2"]);
    // "widgetNumberChange" ends 0.5 seconds after the start of the win; "idle" lasts 0.5 seconds, too.
    host.advance(0.6);
    expect(time("ae_badge")).toBe(2);
    host.advance(0.2);
    expect(time("ae_badge")).toBeLessThan(1);
    // A feature may play the art from its beginning, which drops the listeners of its loop points.
    badge.m_player!.Replay();
    expect(win(9)).toEqual(["5", "9", "+4"]);
    host.advance(0.8);
    expect(time("ae_badge")).toBeLessThan(1);
    // The first argument comes on top of the item's count: 9 + 1 = 10, then 9 + 0 = 9.
    // `onPurchase` runs after `m_count` is set, and the wins before did not call it.
    badge.Update(1, false, true);
    badge.Update(0, false, true);
    expect(purchases).toEqual([10, 9]);
    // What the player spends is no win.
    expect(win(4)).toEqual(["4", "4", "+4"]);
    // The "+4" still stems from the step from 5 to 9. Neither spending nor a change of a hidden
    // badge is animated, so the text is new at once.
    badge.Hide();
    expect(win(6), "unseen").toEqual(["6", "6", "+4"]);
    item.change("count", 0);
    host.advance(3);
    expect([text(), time("ae_badge")]).toEqual(["0", 3]);
  });

  it("counts on without its art", () => {
    // The layer must go before the badge is made, because the constructor looks for it. The count
    // is kept all the same: 3 + 2 = 5.
    art.FirstLayer("ae_badge")!.Delete();
    const { badge } = make(3);
    expect(host.log.at(-1)).toMatch("JS CollectibleWidgetBage_0 : Error - set incorrect player in constructor!");
    badge.Update(2, true);
    badge.HandleStateChange(1);
    expect(badge.m_count).toBe(5);
  });
});

describe("a progress meter", () => {
  class Meter extends CollectibleWidgetProgressMeter {
    hooks: string[] = [];
    override Init(resource: CAEPlayer) {
      this.m_progressLayers = resource.FindLayers("bar*");
    }
    override onShow = () => this.hooks.push("show");
    override onHide = () => this.hooks.push("hide");
  }

  function make(bars = 1) {
    // Each bar lasts 2 seconds, therefore `times` divides by 2 to get a share from 0 to 1.
    const parts = Array.from({ length: bars }, (_, index) => layer(`bar${index}`, { out: 2 }));
    host.art({ meter: { parts } });
    const meter = new Meter(new CAEPlayer("meter"), 5);
    art.AddChild(meter);
    let fills = 0;
    meter.m_fullProgressEvent.AddEventListener(new CNode(), () => fills++);
    const times = () => meter.m_progressLayers.map((bar) => bar.GetCurrentTime() / 2);
    /** Sets a progress. Returns where each bar stands at the end, `m_progress`, and how often the meter was full. */
    const fill = (progress: number) => {
      meter.SetProgress(progress);
      host.advance(1.1 * bars);
      return [...times(), meter.m_progress, fills];
    };
    return { meter, times, fill };
  }

  it("fills up, and begins again from empty", () => {
    const { meter, fill } = make();
    expect(fill(0.8)).toEqual([0.8, 0.8, 0]);
    // A lower value: the meter was filled meanwhile.
    expect(fill(0.3)).toEqual([0, 0, 1]);
    expect(fill(1)).toEqual([1, 1, 2]);
    // The same full value counts once. 2 is held to 1 but counts as full again. From a full bar,
    // 0.5 starts at empty without another event, whereas -1 after 0.5 is a lower value, which
    // fills the bar and leaves it at 0.
    expect(fill(1)).toEqual([1, 1, 2]);
    expect(fill(2)).toEqual([1, 1, 3]);
    expect(fill(0.5)).toEqual([0.5, 0.5, 3]);
    expect(fill(-1)).toEqual([0, 0, 4]);
    meter.SetProgress(1.5, true);
    expect([meter.m_progress, meter.m_progressActions]).toEqual([1.5, null]);
  });

  it("fills one bar after the other", () => {
    const { meter, times } = make(2);
    meter.SetProgress(0.5);
    host.advance(1);
    // The second bar has barely begun after 1 second. Both then reach the same 0.5; it is not
    // divided among them.
    expect(times()[1]).toBeLessThan(0.1);
    host.advance(1.1);
    expect(times()).toEqual([0.5, 0.5]);
  });

  it("calls its hooks when it comes or goes", () => {
    const { meter } = make();
    // Hiding a meter that was never shown calls no hook, unlike the immediate hide of the power
    // meter above. Repeated calls count once.
    meter.Hide();
    for (let i = 0; i < 2; i++) meter.Show();
    for (let i = 0; i < 2; i++) meter.Hide();
    expect(meter.hooks).toEqual(["show", "hide"]);
  });
});
