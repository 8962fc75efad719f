/*
 * Drives the widget components through a real `GenericWidget` with headless art. `show` makes a
 * widget with one component under the key "it"; the tests then write to its model, move the clock
 * with `host.advance` or `settle`, and read texts, pictures and player times back from the art.
 * `widget` and `heard` are shared: the reading helpers look at the widget that `show` made last,
 * so they need a call of `show` first. Reads before the clock moves check what happens at once,
 * reads after it what the animation does.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import type { JEvent } from "#CorvelFramework/JEvent";
import type { DeepPartial } from "#CorvelFramework/Utils/records";
import type { ComponentEntry } from "#Features/Common/Widget/ComponentStateHandler";
import { BadgeCounterWidgetComponent } from "#Features/Common/Widget/Components/BadgeCounterWidgetComponent";
import { ButtonWidgetComponent } from "#Features/Common/Widget/Components/ButtonWidgetComponent";
import type { ComponentConfig } from "#Features/Common/Widget/Components/ComponentConfig";
import { CustomAmountBadgeWidgetComponent } from "#Features/Common/Widget/Components/CustomAmountBadgeWidgetComponent";
import { CustomBackWidgetComponent } from "#Features/Common/Widget/Components/CustomBackWidgetComponent";
import { CustomImageBadgeWidgetComponent } from "#Features/Common/Widget/Components/CustomImageBadgeWidgetComponent";
import { CustomProgressBadgeWidgetComponent } from "#Features/Common/Widget/Components/CustomProgressBadgeWidgetComponent";
import {
  customizePreset,
  DefaultWidgetComponentsPresets as presets,
} from "#Features/Common/Widget/Components/DefaultWidgetComponentsPresets";
import { DualStateTimerWidgetComponent } from "#Features/Common/Widget/Components/DualStateTimerWidgetComponent";
import { LogoOffWidgetComponent } from "#Features/Common/Widget/Components/LogoOffWidgetComponent";
import { LogoWidgetComponent } from "#Features/Common/Widget/Components/LogoWidgetComponent";
import { NotificationWidgetComponent } from "#Features/Common/Widget/Components/NotificationWidgetComponent";
import { ProgressBarWidgetComponent } from "#Features/Common/Widget/Components/ProgressBarWidgetComponent";
import { RankWidgetComponent } from "#Features/Common/Widget/Components/RankWidgetComponent";
import { SkuBalanceWidgetComponent } from "#Features/Common/Widget/Components/SkuBalanceWidgetComponent";
import { SkuWinningWidgetComponent } from "#Features/Common/Widget/Components/SkuWinningWidgetComponent";
import { TextWidgetComponent } from "#Features/Common/Widget/Components/TextWidgetComponent";
import { TimerWidgetComponent } from "#Features/Common/Widget/Components/TimerWidgetComponent";
import type { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";
import { GenericWidget } from "#Features/Common/Widget/GenericWidget";
import { GenericWidgetModel } from "#Features/Common/Widget/GenericWidgetModel";
import { GenericWidgetToggleController } from "#Features/Common/Widget/GenericWidgetToggleController";
import { GenericWidgetUIConfig } from "#Features/Common/Widget/GenericWidgetUIConfig";
import { ProgressDisplayModes } from "#Features/Common/Widget/ProgressDisplayModes";
import { featureWidgetArt } from "#headless/art/featureWidget";
import type { Layer } from "#headless/compositions/Layer";
import type { Player } from "#headless/compositions/Player";
import { host } from "#headless/testing";

const folder = "Data/Graphics/Widgets";
host.art(featureWidgetArt);

let widget: GenericWidget;
let heard: string[];

beforeEach(() => {
  heard = [];
  host.errorLog.length = 0;
});

/** Makes a widget that shows the component in its state "on", and nothing in its state "off". */
function show<C extends WidgetComponent>(
  component: new (...args: ConstructorParameters<ComponentEntry["component"]>) => C,
  config: ComponentConfig,
  model: DeepPartial<GenericWidgetModel> = {},
): C {
  widget = new GenericWidget({
    name: "Clubs",
    lifeCycleNode: new CNode(),
    widgetConfig: new GenericWidgetUIConfig({ resource: `${folder}/feature_widget.xae` }),
    statesMap: [
      { state: "on", components: ["it"] },
      { state: "off", components: [] },
    ],
    componentsConfig: [{ key: "it", component, config }],
    model: new GenericWidgetModel(model),
  });
  CCasinoSceneManager.Get().AddChild(widget);
  widget.init();
  const events = ["onBtnEnterPressed", "onSkuBalanceChanged", "onProgressChanged", "onRankChanged"] as const;
  // Listens before the state is set, so an event that a component sends while it is being attached
  // is noted, too. The balance tests rely on that: their first "onSkuBalanceChanged" comes without
  // an update.
  for (const name of events) (widget[name] as JEvent).AddEventListener(widget, () => heard.push(name));
  widget.setState("on");
  return widget.getActiveComponent("it") as C;
}

const art = () => widget.getWidgetAEPlayer()!;
/** Returns the time of a player, which says where it has stopped: the loop points stand at whole seconds. */
const timeOf = (name: string) => art().FirstAEPlayer(name)!.GetCurrentTime();
const textIn = (player: string, name: string) => art().FirstAEPlayer(player)!.FirstFontLabel(name)!.GetText();
const numberIn = (player: string, name: string) => art().FirstAEPlayer(player)!.FirstNumLabel(name)!.GetText();
const pictureIn = (player: string, name: string) =>
  host.behind<Layer>(art().FirstAEPlayer(player)!.FirstLayer(name)!).source?.picture;
const stateOf = (player: string) => host.behind<Player>(art().FirstAEPlayer(player)!).composition!.activeStates.join();
const settle = () => host.advance(4);

describe("a counter badge", () => {
  it("shows up with its first item and changes in the middle of its animation", () => {
    const badge = show(BadgeCounterWidgetComponent, presets.BadgeCounter);
    const text = () => textIn("ae_badge", "badge_counter");
    expect([text(), badge.lastVisible]).toEqual(["0", false]);
    widget.updateData({ badge: { counter: { amount: 5 } } });
    // The badge shows at once, but its number is still "0": the new one is written by an event
    // inside the animation, which passes within the next 0.6 seconds.
    expect([text(), badge.lastVisible]).toEqual(["0", true]);
    host.advance(0.6);
    expect(text()).toBe("5");
    const seen = [10, 99, 150, 98].map((amount) => {
      widget.updateDataFlat({ "badge.counter.amount": amount });
      settle();
      return [text(), timeOf("ae_badge_size")];
    });
    // The cap begins at 99 itself: 99 and 150 both give "99+" with the size at 2, while 98 keeps
    // its two digits and goes back to the size at 1.
    expect(seen).toEqual([
      ["10", 1],
      ["99+", 2],
      ["99+", 2],
      ["98", 1],
    ]);
    widget.updateDataFlat({ "badge.counter.amount": -4 });
    expect([text(), badge.lastVisible]).toEqual(["0", false]);
  });

  it("has its number and its size also when it was away while they changed", () => {
    const badge = show(BadgeCounterWidgetComponent, presets.BadgeCounter, { badge: { counter: { amount: 150 } } });
    settle();
    const look = () => [textIn("ae_badge", "badge_counter"), timeOf("ae_badge_size")];
    widget.updateData({ badge: { counter: { amount: 12 } } });
    // Ends the turn and begins it again before any time has passed, so the change to 12 can't rely
    // on its timeline event having run.
    for (const isInTurn of [false, true]) badge.display(isInTurn);
    settle();
    expect(look()).toEqual(["12", 1]);
    // The component is destroyed here, so it doesn't hear of the 5. The new one has to read it
    // when it is attached, and has to move the size from 1 back to 0, because the art kept its
    // position.
    widget.setState("off");
    widget.updateData({ badge: { counter: { amount: 5 } } });
    widget.setState("on");
    settle();
    expect(look()).toEqual(["5", 0]);
  });

  it("stays when its feature shows it before its turn", () => {
    const badge = show(BadgeCounterWidgetComponent, presets.BadgeCounter, { badge: { counter: { amount: 5 } } });
    const turns = new GenericWidgetToggleController(widget, new Map([["it", badge]]));
    // The first item names nobody, so the badge waits for the second one. `display(true)` then
    // sets `isInTurn` through `||=`, and the update to 6 must not hide the badge again.
    turns.start({ items: [{}, { ids: ["it"] }] });
    badge.display(true);
    widget.updateData({ badge: { counter: { amount: 6 } } });
    expect(badge.lastVisible).toBe(true);
  });
});

describe("badges with art of the feature's own", () => {
  it("tell the last ones apart", () => {
    const badge = show(CustomAmountBadgeWidgetComponent, presets.CustomAmountBadge, {
      customBadges: { amountBadge: { xaePath: `${folder}/amount_badge.xae`, amount: 3 } },
    });
    const seen = [3, 2, 1].map((amount) => {
      widget.updateDataFlat({ "customBadges.amountBadge.amount": amount });
      settle();
      return [badge.txtAmount!.GetText(), badge.badge!.GetCurrentTime(), timeOf("ae_area_size")];
    });
    expect(seen).toEqual([
      ["3 left", 1, 1],
      ["2 left", 1, 1],
      ["1 left", 2, 1],
    ]);
    // The art outlives the component, so leaving the state has to undo both things it did there:
    // the area returns to size 0 and the place gives up the loaded badge.
    widget.setState("off");
    settle();
    expect([timeOf("ae_area_size"), badge.badge!.proxy]).toEqual([0, null]);
  });

  it("show progress, a picture, or nothing", () => {
    const progressBadge = { xaePath: `${folder}/progress_badge.xae`, currentPoints: 1, totalPoints: 3 };
    const badge = show(CustomProgressBadgeWidgetComponent, presets.CustomProgressBadge, {
      customBadges: { progressBadge },
    });
    widget.updateData({ customBadges: { progressBadge: { currentPoints: 2, totalPoints: 4 } } });
    expect(badge.txtProgress!.GetText()).toBe("2/4");
    show(CustomImageBadgeWidgetComponent, presets.CustomBadge, { customBadges: { imagePath: "badge.png" } });
    expect(pictureIn("ae_custom_badge", "custom_badge_ph")).toBe("badge.png");
    expect(host.errorLog).toEqual([]);
    // Without a path in the model there is no badge to write to. The log was empty one line
    // before, so the single error comes from this line, and `setAmount` doesn't throw.
    show(CustomAmountBadgeWidgetComponent, presets.CustomAmountBadge).setAmount(3);
    expect(host.errorLog).toHaveLength(1);
  });

  it.each<[ComponentEntry["component"], ComponentConfig]>([
    [CustomProgressBadgeWidgetComponent, presets.CustomProgressBadge],
    [CustomAmountBadgeWidgetComponent, presets.CustomAmountBadge],
  ])("do nothing without a place for them: %o", (component, preset) => {
    const xaePath = `${folder}/progress_badge.xae`;
    // No layer has this name, so `findConfiguredPart` returns null for the place. Both the first
    // values and the later updates have to pass over it without an error in the log.
    const config = customizePreset<ComponentConfig>(preset, { layers: { phBadge: { name: "nobody" } } });
    show(component, config, { customBadges: { progressBadge: { xaePath }, amountBadge: { xaePath } } });
    widget.updateDataFlat({ "customBadges.amountBadge.amount": 1, "customBadges.progressBadge.currentPoints": 1 });
    expect(host.errorLog).toEqual([]);
  });
});

it.each([
  [NotificationWidgetComponent, presets.NotificationBadge, { enableNotification: true }],
  [BadgeCounterWidgetComponent, presets.BadgeCounter, { badge: { counter: { amount: 1 } } }],
])("%o shows in its turn only when it has something to say", (component, preset, something) => {
  const mark = show<WidgetComponent>(component, preset);
  const isShown = (inTurn: boolean) => {
    // Set by hand, because `display(false)` doesn't end a turn: `playWhenVisibilityChanges` can
    // turn `isInTurn` to true, but never back to false.
    mark.isInTurn = inTurn;
    mark.display(inTurn);
    return mark.lastVisible;
  };
  const seen = [isShown(true), isShown(false)];
  widget.updateData(something);
  // The elements are evaluated from left to right: `mark.lastVisible` is read while the component
  // is still out of its turn, where the news must not show it, and only then does `isShown(true)`
  // give it the turn.
  expect([...seen, mark.lastVisible, isShown(true)]).toEqual([false, false, false, true]);
});

it("a logo is a composition or a picture", () => {
  const logo = { iconPath: "on.png", iconOffPath: "off.png", playerOffPath: `${folder}/progress_badge.xae` };
  show(LogoWidgetComponent, presets.Logo, { logo: { ...logo, playerPath: "logo.png" } });
  expect([pictureIn("ae_logo", "ph_icon"), host.errorLog.length]).toEqual(["on.png", 1]);
  show(LogoOffWidgetComponent, presets.Locked, { logo });
  expect(art().FirstAEPlayer("ae_locked")!.FirstFontLabel("progress")).not.toBeNull();
});

it("the background leaves with its component", () => {
  show(CustomBackWidgetComponent, presets.CustomBack, { logo: { customBackPath: "back.png" } });
  expect(pictureIn("ae_idle", "custom_back_ph")).toBe("back.png");
  // The picture sits in the widget's art, which stays. If the component didn't take it away when
  // it is destroyed, the state "off" would still show "back.png".
  widget.setState("off");
  expect(pictureIn("ae_idle", "custom_back_ph")).toBe("");
});

it("a notification and a text follow the model", () => {
  const notification = show(NotificationWidgetComponent, presets.NotificationBadge);
  const seen = [false, true, false].map((enableNotification) => {
    widget.updateData({ enableNotification });
    return notification.lastVisible;
  });
  expect(seen).toEqual([false, true, false]);
  notification.display(false);
  widget.updateData({ enableNotification: true });
  expect(notification.lastVisible, "hidden by its feature until then").toBe(true);
  show(TextWidgetComponent, presets.Text);
  const texts = [textIn("ae_active", "text_active")];
  widget.updateData({ text: { custom: "Play" } });
  expect([...texts, textIn("ae_active", "text_active")]).toEqual(["Active", "Play"]);
});

it("the enter button invites by its state and tells of presses, also when it came back", () => {
  show(ButtonWidgetComponent, presets.Button);
  // Leaves the state and returns, so the button is driven by a second component on the same art.
  // The one that `show` returned is destroyed by then, which is why the active one is fetched
  // again below.
  for (const state of ["off", "on"]) widget.setState(state);
  expect(stateOf("ae_button_1")).toBe("start");
  (widget.getActiveComponent("it") as ButtonWidgetComponent).setState("enter");
  host.press(art().FirstButton("btn_enter"));
  expect([stateOf("ae_button_1"), heard]).toEqual(["enter", ["onBtnEnterPressed"]]);
});

describe("a progress bar", () => {
  const progress = (currentPoints: number, maxPoints: number) => ({ progressBar: { currentPoints, maxPoints } });
  const number = () => numberIn("ae_progress", "num_progress");

  it("moves its meter and counts", () => {
    const bar = show(ProgressBarWidgetComponent, presets.ProgressBar, progress(25, 100));
    // The meter runs over 10 seconds for 0 to 100 percent, so 25 of 100 stands at 2.5. The first
    // values send no event.
    expect([bar.meter!.GetCurrentTime(), number(), heard]).toEqual([2.5, "25%", []]);
    widget.updateData(progress(50, 100));
    host.advance(0.25);
    // Half of the move: from 2.5 to 5 in half a second gives 3.75 after 0.25 seconds. The event
    // waits for the end of the move.
    expect([bar.meter!.GetCurrentTime(), heard]).toEqual([expect.closeTo(3.75, 1), []]);
    host.advance(0.3);
    expect([bar.meter!.GetCurrentTime(), number(), heard]).toEqual([5, "50%", ["onProgressChanged"]]);
    widget.updateData(progress(60, 100));
    host.advance(0.2);
    // Starts another move while the one to 60 is under way. The newer target has to prevail, so
    // the meter ends at 8 and not at 6.
    bar.updateProgress(80, 100, true);
    host.advance(1);
    expect([bar.meter!.GetCurrentTime(), number()]).toEqual([8, "80%"]);
  });

  // Percentages are rounded, so 1 of 8 is 12.5 and reads "13%". More than the total is written in
  // full as "150%", and a total of 0 gives "0%" instead of the NaN of 0 / 0.
  it.each([
    [ProgressDisplayModes.Percentage, 1, 3, "33%"],
    [ProgressDisplayModes.Percentage, 1, 8, "13%"],
    [ProgressDisplayModes.Percentage, 150, 100, "150%"],
    [ProgressDisplayModes.Percentage, 0, 0, "0%"],
    [ProgressDisplayModes.Fraction, 3, 10, "3/10"],
    [ProgressDisplayModes.ValueOnly, 3, 10, "3"],
  ])("writes %s of %d in %d as %s", (progressMode, current, total, text) => {
    const preset = customizePreset(presets.ProgressBar, { props: { progressMode } });
    const bar = show(ProgressBarWidgetComponent, preset, progress(current, total));
    expect(number()).toBe(text);
    // `total &&` gives 0 for a total of 0, where the division would be NaN. `Math.min` stands for
    // the end of the meter: 150 of 100 would be 15, but it stops at 10.
    expect(bar.meter!.GetCurrentTime()).toBeCloseTo(total && Math.min(10, (10 * current) / total));
  });

  it("changes its total with the next points, its icon at once", () => {
    const preset = customizePreset(presets.ProgressBar, {
      props: { progressMode: ProgressDisplayModes.Fraction, enableIncrement: false },
    });
    const bar = show(ProgressBarWidgetComponent, preset, progress(3, 10));
    // A new total alone is not written; it waits until the current points change, too. So 3 of 12
    // still reads "3/10", and the step to 4 makes it "4/12".
    widget.updateData(progress(3, 12));
    expect(number()).toBe("3/10");
    widget.updateData(progress(4, 12));
    expect(number()).toBe("4/12");
    widget.updateData({ progressBar: { skuIconPath: "sku.png", enableSkuIcon: false } });
    settle();
    widget.updateData({ progressBar: { skuIconPath: "" } });
    expect([timeOf("ae_progress_states"), pictureIn("ae_progress", "ph_sku")]).toEqual([2, "sku.png"]);
    const seen = [true, false].map((enableSkuIcon) => {
      widget.setState("off");
      widget.updateData({ progressBar: { enableSkuIcon } });
      widget.setState("on");
      return timeOf("ae_progress_states");
    });
    expect(seen).toEqual([1, 2]);
    bar.setDisplayMode(ProgressDisplayModes.Empty);
    expect(host.behind(bar.numProgressLayer!).isActive).toBe(false);
  });
});

describe("a timer", () => {
  const HOUR = 3600;

  // Days alone are written from 7 days on (168 / 24 = 7), and 24 hours drop their zero hours. The
  // last value is above 10 ** 10, so it is taken as milliseconds: 1,700,000,000 seconds are about
  // 19675.9 days, cut to 19675.
  it.each([
    [192 * HOUR, "8 Days"],
    [168 * HOUR, "7 Days"],
    [76 * HOUR, "3d 4h"],
    [24 * HOUR, "1d"],
    [2 * HOUR + 300, "2h 05m"],
    [9, "0m 09s"],
    [1_700_000_000_000, "19675 Days"],
  ])("writes %d as %s", (endDate, text) => {
    show(TimerWidgetComponent, presets.Timer, { timer: { endDate } });
    expect(textIn("ae_timer", "timer")).toBe(text);
  });

  it.each([TimerWidgetComponent, DualStateTimerWidgetComponent])("may get and lose its time: %o", (component) => {
    show<TimerWidgetComponent>(component, presets.DualTimer, { timer: { endDate: null! } });
    // 90,000 seconds are 25 hours, hence "1d 1h". Null needs its own check in `isTime`, because
    // `Number(null)` is 0 and would pass as a time; undefined becomes NaN.
    const seen = [undefined, 90_000, null].map((endDate) => {
      widget.updateData({ timer: { endDate } });
      settle();
      return [textIn("ae_timer", "timer"), timeOf("ae_timer")];
    });
    expect([seen, host.errorLog]).toEqual([
      [
        ["", 0],
        ["1d 1h", 1],
        ["", 2],
      ],
      [],
    ]);
  });

  it("gives way to a red one on the last day", () => {
    const timer = show(DualStateTimerWidgetComponent, presets.DualTimer, { timer: { endDate: 90_000 } });
    const seen = [90_000, 86_399, 86_400].map((endDate) => {
      widget.updateData({ timer: { endDate } });
      settle();
      return [timer.isRedActive, timeOf("ae_timer"), textIn("ae_red_timer", "timer")];
    });
    // A full day is not red yet: 86,399 seconds are, 86,400 aren't. The red label keeps "23h 59m"
    // in the last row, as it is hidden but not written again.
    expect(seen).toEqual([
      [false, 1, ""],
      [true, 2, "23h 59m"],
      [false, 1, "23h 59m"],
    ]);
    expect(timeOf("ae_red_timer")).toBe(2);
    timer.display(false);
    settle();
    // The timer is hidden, so the change to red must switch `isRedActive` without showing either
    // player: both stay at 2. Showing the timer afterwards brings up the red one.
    widget.updateData({ timer: { endDate: 5 } });
    settle();
    expect([timer.isRedActive, timeOf("ae_timer"), timeOf("ae_red_timer")]).toEqual([true, 2, 2]);
    timer.display(true);
    settle();
    widget.updateData({ timer: { endDate: Number.NaN } });
    expect([timeOf("ae_timer"), timeOf("ae_red_timer")]).toEqual([2, 1]);
  });

  it("stays away when its turns are over, though it goes on counting", () => {
    const timer = show(TimerWidgetComponent, presets.Timer, { timer: { endDate: 9 } });
    const turns = new GenericWidgetToggleController(widget, new Map([["it", timer]]));
    turns.start({ items: [{ ids: ["it"], duration: 1 }] });
    host.advance(2);
    // From 9 to 8 `isWorthShowing` stays true, so `handleTimerUpdated` writes the text but doesn't
    // call `display`, and the timer whose turn is over stays hidden.
    widget.updateData({ timer: { endDate: 8 } });
    expect([timer.lastVisible, textIn("ae_timer", "timer")]).toEqual([false, "0m 08s"]);
  });

  it("shows what a feature writes in its own way", () => {
    class Countdown extends TimerWidgetComponent {
      override updateTimer(seconds?: number) {
        this.setTimerLabel(seconds === undefined ? "Soon" : `${seconds} left`);
      }
    }
    // The override never touches `isWorthShowing`, which therefore keeps its first value, true:
    // the timer shows although the model has no time yet and `updateTimer` gets undefined.
    expect(show(Countdown, presets.Timer).lastVisible).toBe(true);
    const texts = [textIn("ae_timer", "timer")];
    widget.updateData({ timer: { endDate: 9 } });
    expect([...texts, textIn("ae_timer", "timer")]).toEqual(["Soon", "9 left"]);
  });
});

it("a rank changes in the middle of its move", () => {
  const component = show(RankWidgetComponent, presets.Rank, { rank: 5 });
  const rank = () => `${stateOf("ae_rank")} ${textIn("ae_rank", "rank")}`;
  widget.updateData({ rank: 3 });
  // The state follows the number, so 5 to 3 is "rank_down". The text changes in the middle of the
  // move, within 0.6 seconds, and the event comes later, after it.
  expect(rank()).toBe("rank_down 5");
  host.advance(0.6);
  expect([rank(), heard]).toEqual(["rank_down 3", []]);
  host.advance(0.5);
  widget.updateData({ rank: 4 });
  expect([rank(), heard]).toEqual(["rank_up 3", ["onRankChanged"]]);
  // The component's turn ends before the number has changed.
  for (const isInTurn of [false, true]) component.display(isInTurn);
  settle();
  expect(rank()).toBe("rank_up 4");
  // Another component has its turn.
  component.display(false);
  settle();
  const hidden = timeOf("ae_rank");
  heard = [];
  widget.updateData({ rank: 2 });
  // While the component is hidden there is no move to wait for: the event comes at once, and the
  // player keeps its time although the text becomes 2.
  expect(heard).toEqual(["onRankChanged"]);
  settle();
  expect([timeOf("ae_rank"), rank()]).toEqual([hidden, "rank_up 2"]);

  const root = { events: { changeRank: "nobody" } };
  show(RankWidgetComponent, customizePreset<ComponentConfig>(presets.Rank, { root }), { rank: 5 });
  widget.updateData({ rank: 3 });
  settle();
  // The single entry is the one from the change to 2 above; this widget adds none. Without the
  // timeline event the number still becomes 3, but the state doesn't go to "rank_down".
  expect([rank(), heard.length]).toEqual(["rank_up 3", 1]);
});

describe("a balance", () => {
  const balance = (amount: number) => ({ skuBalance: { amount } });

  it("counts, and looks different below its threshold", () => {
    const component = show(SkuBalanceWidgetComponent, presets.SkuBalance, {
      skuBalance: { amount: 999, iconPath: "a" },
    });
    expect([component.currentState, heard.splice(0)]).toEqual(["full", ["onSkuBalanceChanged"]]);
    expect(pictureIn("ae_sku_balance", "ph_sku")).toBe("a");
    widget.updateData(balance(1200));
    host.advance(0.4);
    expect([component.currentState, heard]).toEqual(["regular", []]);
    host.advance(0.2);
    expect([component.numSkuAmount!.GetNum(), heard]).toEqual([1200, ["onSkuBalanceChanged"]]);
  });

  it("changes at once where the preset says so", () => {
    const preset = customizePreset(presets.SkuBalance, { props: { enableIncrement: false, fullThreshold: -1 } });
    const component = show(SkuBalanceWidgetComponent, preset);
    widget.updateData(balance(5));
    expect([component.numSkuAmount!.GetNum(), component.currentState, heard.length]).toEqual([5, undefined, 2]);
  });

  it("takes a win when the animation says so", () => {
    const skuBalance = { amount: 1500, winningAmountToAdd: 300, iconPath: "a" };
    const preset = customizePreset(presets.SkuWinning, { props: { winAmountFormat: "+{value}" } });
    const component = show(SkuWinningWidgetComponent, preset, { skuBalance });
    // The amount in the model already includes the win, so the number starts at 1500 - 300 = 1200
    // and counts up to 1500 later.
    expect([component.txtSkuAmount!.GetText(), component.numSkuAmount!.GetNum()]).toEqual(["+300", 1200]);
    expect(component.skuPhs.map((place) => host.behind<Layer>(place).source?.picture)).toEqual(["a", "a"]);
    host.advance(0.4);
    expect(component.numSkuAmount!.GetNum()).toBe(1200);
    host.advance(0.7);
    expect([component.numSkuAmount!.GetNum(), heard.length]).toEqual([1500, 2]);
    expect(
      show(SkuWinningWidgetComponent, preset, { skuBalance: { winningAmountToAdd: 5 } }).numSkuAmount!.GetNum(),
    ).toBe(0);
  });
});
