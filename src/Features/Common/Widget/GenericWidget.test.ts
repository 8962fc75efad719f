/*
 * Tests how a `GenericWidget` changes its states, lets components take turns, plays its art and
 * copes with parts that aren't there. `widgetOf` makes an initialised widget from states and
 * component entries, without entering a state. `Spy` components and hooks write into the shared
 * `events`, so one list gives the order in which they ran, and `host.errorLog` tells which
 * failures were caught. Both are emptied before each test. `spy` gives its entries the art of one
 * preset, so they differ in their key and props alone.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import type { ComponentEntry } from "#Features/Common/Widget/ComponentStateHandler";
import {
  customizePreset,
  DefaultWidgetComponentsPresets as presets,
} from "#Features/Common/Widget/Components/DefaultWidgetComponentsPresets";
import { NotificationWidgetComponent } from "#Features/Common/Widget/Components/NotificationWidgetComponent";
import { ProgressBarWidgetComponent } from "#Features/Common/Widget/Components/ProgressBarWidgetComponent";
import { SkuBalanceWidgetComponent } from "#Features/Common/Widget/Components/SkuBalanceWidgetComponent";
import { SkuWinningWidgetComponent } from "#Features/Common/Widget/Components/SkuWinningWidgetComponent";
import { TextWidgetComponent } from "#Features/Common/Widget/Components/TextWidgetComponent";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";
import { GenericWidget } from "#Features/Common/Widget/GenericWidget";
import { GenericWidgetModel } from "#Features/Common/Widget/GenericWidgetModel";
import { GenericWidgetUIConfig } from "#Features/Common/Widget/GenericWidgetUIConfig";
import { StateMachine, type WidgetStateEntry } from "#Features/Common/Widget/StateMachine";
import { featureWidgetArt } from "#headless/art/featureWidget";
import { layer, player } from "#headless/compositions/art";
import type { Layer } from "#headless/compositions/Layer";
import { Environment } from "#headless/environment/Environment";
import { host } from "#headless/testing";
import type { EngineButton } from "#headless/widgets/EngineButton";

const path = "Data/Graphics/Widgets/feature_widget.xae";
host.art(featureWidgetArt);
// Art with just a body and a single look: it has no "show" animation, no tooltip place and no
// "vip" state, for tests of what a widget does without them.
host.art({ plain: { parts: [player("ae_widget"), layer("widget_move", [], { states: "regular" })] } });

let events: string[];

/** Notes in `events` when it is made and destroyed. */
class Spy extends WidgetComponent {
  /**
   * `attach` reaches this only after it has found the player, so a "+" in `events` also proves
   * that the art was there. Throwing here makes the attach fail half-way.
   */
  override initContent() {
    if (this.config.props?.fails) throw new Error(this.id);
    events.push(`+${this.id}`);
  }

  override destroy() {
    super.destroy();
    if (this.config.props?.fails) throw new Error(this.id);
    events.push(`-${this.id}`);
  }
}

const spy = (key: string, props?: unknown): ComponentEntry => {
  // `props` is passed on as the same object, not copied, so a test can change `fails` after the
  // widget was made.
  const config = { ...presets.Cooldown, props };
  return { key, component: Spy, config };
};

function widgetOf(statesMap: WidgetStateEntry[], componentsConfig: ComponentEntry[], resource: unknown = path) {
  const widget = new GenericWidget({
    name: "Clubs",
    lifeCycleNode: new CNode(),
    widgetConfig: new GenericWidgetUIConfig({ resource: resource as string }),
    statesMap,
    componentsConfig,
    model: new GenericWidgetModel(),
  });
  CCasinoSceneManager.Get().AddChild(widget);
  widget.init();
  return widget;
}

/** Returns the time of a player, which says where it has stopped: the loop points stand at whole seconds. */
const timeOf = (widget: GenericWidget, name: string) =>
  widget.getWidgetAEPlayer()!.FirstAEPlayer(name)!.GetCurrentTime();

beforeEach(() => {
  events = [];
  host.errorLog.length = 0;
});

describe("the states of a widget", () => {
  // "b" is in both A and B, and "nobody" has no entry in the configuration, so it must be passed
  // over without an error.
  const states = [
    { state: "A", components: ["a", "b", "nobody"] },
    { state: "B", components: ["b", "c"] },
    { state: "C", components: [] },
  ];

  it("keep what both of them show, and call their hooks around the change", () => {
    const widget = widgetOf(
      states,
      ["a", "b", "c"].map((key) => spy(key)),
    );
    const names = ["beforeExit", "afterExit", "beforeEnter", "afterEnter"];
    const hook = (name: string) => (state: string, other?: string) => events.push(`${name} ${state} ${other}`);
    const hooks = Object.fromEntries(names.map((name) => [name, hook(name)]));
    expect(widget.getCurrentState()).toBeNull();
    widget.setState("A", hooks);
    const kept = widget.getActiveComponent("b");
    expect(events.splice(0)).toEqual(["beforeEnter A undefined", "+a", "+b", "afterEnter A undefined"]);
    // Neither the present state nor the unknown "D" counts as a change: no hook runs, and nothing
    // is logged.
    widget.setState("A", hooks);
    widget.setState("D", hooks);
    expect([events, widget.getCurrentState(), host.errorLog]).toEqual([[], "A", []]);
    widget.setState("B", hooks);
    // The old state is left completely before the new one is entered. Exit hooks get the next
    // state as the second argument, enter hooks the previous one. "b" belongs to both states and
    // isn't touched.
    expect(events).toEqual(["beforeExit A B", "-a", "afterExit A B", "beforeEnter B A", "+c", "afterEnter B A"]);
    expect([widget.getActiveComponent("b") === kept, widget.getActiveComponent("a")]).toEqual([true, null]);
  });

  it("go on without a component that fails, and try it again later", () => {
    const props = { fails: true };
    const widget = widgetOf(states, [spy("a"), spy("b", props), spy("c")]);
    const children = widget.GetChildren().length;
    widget.setState("A");
    // One more child, though A has two known components: the failed "b" is not left in the widget.
    expect([widget.getActiveComponent("b"), widget.GetChildren().length]).toEqual([null, children + 1]);
    expect(host.errorLog).toEqual(["ComponentStateHandler.transition error: Error: b"]);
    props.fails = false;
    widget.setState("B");
    expect(events).toEqual(["+a", "-a", "+b", "+c"]);
    props.fails = true;
    widget.setState("C");
    // A failing `destroy` doesn't keep "b" active, and "c" is still destroyed.
    expect([widget.getActiveComponent("b"), events.slice(4)]).toEqual([null, ["-c"]]);
  });

  it("change even when a hook fails", () => {
    const widget = widgetOf(states, [spy("a")]);
    const beforeEnter = () => {
      throw new Error("hook");
    };
    widget.setState("A", { beforeEnter });
    // The state is already "A" when the hook throws, but the components that would follow are not
    // made.
    expect([widget.getCurrentState(), events]).toEqual(["A", []]);
    expect(host.errorLog).toEqual(["ComponentStateHandler.transition error: Error: hook"]);
    expect(() => new StateMachine([], "X").prepareTransition("Y")).toThrow("Invalid state: Y");
  });
});

it("a feature may change the state while the widget's components hear of a new value", () => {
  const component = { key: "bar", component: ProgressBarWidgetComponent, config: presets.ProgressBar };
  const widget = widgetOf(
    [
      { state: "running", components: ["bar"] },
      { state: "done", components: [] },
    ],
    [component],
  );
  // Registered before the bar subscribes, so the bar may be destroyed while the model is still
  // telling its listeners of the new points.
  widget.data.onChange(new CNode(), "progressBar.currentPoints", () => widget.setState("done"));
  widget.setState("running");
  widget.updateData({ progressBar: { currentPoints: 10, maxPoints: 10 } });
  expect([widget.getCurrentState(), host.errorLog]).toEqual(["done", []]);
});

it("a feature may change the state because of what a new component tells", () => {
  const components = [
    { key: "balance", component: SkuBalanceWidgetComponent, config: presets.SkuBalance },
    { key: "win", component: SkuWinningWidgetComponent, config: presets.SkuWinning },
  ];
  const states = components.map(({ key }) => ({ state: key, components: [key] }));
  const widget = widgetOf(states, components);
  // The event comes while "win" is still being entered, so `setState` runs inside `setState`. The
  // inner change has to prevail, with no component of "win" left over.
  widget.onSkuBalanceChanged.AddEventListener(new CNode(), () => widget.setState("balance"));
  widget.setState("win");
  expect([widget.getCurrentState(), [...widget.currentComponents.keys()]]).toEqual(["balance", ["balance"]]);
});

describe("components that take turns", () => {
  const keys = ["a", "b", "still"];
  const config = (mode?: string) => [
    {
      state: "turns",
      components: keys,
      toggles: { mode, items: [{ ids: ["a"] }, { ids: ["b", "nobody"], duration: 1 }] },
    },
    { state: "rest", components: keys },
    { state: "empty", components: [], toggles: { items: [{}] } },
  ];

  const start = (mode?: string) => {
    const widget = widgetOf(
      config(mode),
      keys.map((key) => spy(key)),
    );
    widget.setState("turns");
    const shown = () => keys.filter((key) => widget.getActiveComponent(key)?.lastVisible).join();
    return { widget, shown };
  };

  it.each([
    ["loop", ["a,still", "b,still", "a,still", "b,still"]],
    ["once", ["a,still", "b,still", "b,still", "b,still"]],
    [undefined, ["a,still", "b,still", "still", "still"]],
  ])("in mode %s", (mode, expected) => {
    const { shown } = start(mode);
    // The clock stands at 2.9, 3.1, 4.1 and 7.1 seconds. "a" has no duration and keeps its turn
    // for 3, "b" for 1, so a round takes 4 and "b" is back at 7. "still" is in no item and stays
    // visible.
    const seen = [2.9, 0.2, 1, 3].map((seconds) => {
      host.advance(seconds);
      return shown();
    });
    expect(seen).toEqual(expected);
  });

  it("stay as they are when another state ends the turns", () => {
    const { widget, shown } = start("loop");
    host.advance(3.1);
    widget.setState("rest");
    // If the turns still ran, the clock at 13.1 seconds would be in a turn of "a". Entering
    // "turns" again doesn't go on from there but begins with the first item.
    host.advance(10);
    expect(shown()).toBe("b,still");
    widget.setState("turns");
    expect(shown()).toBe("a,still");
    widget.setState("empty");
    host.advance(10);
    expect(host.errorLog).toEqual([]);
  });

  it.each<[string, (widget: GenericWidget) => void]>([
    ["nobody takes turns any more", (widget) => widget.setState("rest")],
    ["others take turns", (widget) => widget.setState("others")],
    ["all have had their turns", () => host.advance(7)],
    [
      "the last one stays after the turns",
      (widget) => {
        widget.setState("once");
        host.advance(7);
      },
    ],
  ])("show what is new when %s", (_case, goOn) => {
    const mark = { key: "mark", component: NotificationWidgetComponent, config: presets.NotificationBadge };
    const widget = widgetOf(
      [
        { state: "turns", components: ["mark"], toggles: { items: [{}, { ids: ["mark"] }] } },
        { state: "rest", components: ["mark"] },
        { state: "others", components: ["mark"], toggles: { items: [{}] } },
        { state: "once", components: ["mark"], toggles: { mode: "once", items: [{ ids: ["mark"] }, {}] } },
      ],
      [mark],
    );
    // The first item names nobody, so the mark starts out of its turn. Each case has to give it
    // back the right to show, or the news below would stay hidden.
    widget.setState("turns");
    goOn(widget);
    widget.updateData({ enableNotification: true });
    expect(widget.getActiveComponent("mark")!.lastVisible).toBe(true);
  });
});

describe("the art of a widget", () => {
  it("answers presses, by touch and on the web by pointer", () => {
    host.replace("OS", engine.OS_EMSCRIPTEN);
    const widget = widgetOf([{ state: "A", components: [] }], []);
    const presses: unknown[][] = [];
    widget.onPressed.AddEventListener(widget, (...args) => presses.push(args));
    const press = host.behind<EngineButton>(widget.ui.button!.button!);
    press.press();
    widget.setState("A");
    press.hold();
    const times = [timeOf(widget, "ae_widget")];
    press.release();
    times.push(timeOf(widget, "ae_widget"));
    press.hover(true);
    times.push(timeOf(widget, "ae_widget"));
    // The press before the first state carries no argument, the second one the state "A". Hovering
    // presses nothing. The times are read without moving the clock, so the player has to jump to
    // its loop points at once.
    expect([presses, times]).toEqual([
      [[], ["A"]],
      [1, 0, 2],
    ]);
  });

  it("plays, and waits for ever for what it doesn't have", () => {
    const widget = widgetOf([], []);
    const log = (text: string) => () => events.push(text);
    widget.show().then(widget, log("shown"));
    widget.playWin().then(widget, log("won"));
    expect(events).toEqual([]);
    host.advance(2);
    widget.hide().then(widget, log("hidden"));
    host.advance(2);
    expect(events).toEqual(["shown", "won", "hidden"]);

    widget.playWin().then(widget, log("a press cut it short"));
    host.behind<EngineButton>(widget.ui.button!.button!).hold();
    // The promise settles in the press itself, without the clock moving. `splice(3)` also takes
    // the entry out again, so the check at the end can count to 3.
    expect(events.splice(3)).toEqual(["a press cut it short"]);

    const plain = widgetOf([], [], new CAEPlayer("plain"));
    // Art without this animation never settles the promise, so not even `finally` runs.
    plain.show().finally(plain, log("never"));
    host.advance(5);
    expect(events).toHaveLength(3);
  });

  it("has the look of its platform, and the size that is asked for", () => {
    // The look is chosen while the widget is made, so the flag can be reset right after. The plain
    // art has no "vip" and ends up "regular".
    host.get(Environment).isVip = true;
    const [widget, plain] = [widgetOf([], []), widgetOf([], [], "plain.xae")];
    host.get(Environment).isVip = false;
    const looks = [widget, plain].map(({ ui }) => host.behind<Layer>(ui.widgetMove!).composition!.activeStates);
    expect(looks).toEqual([["vip"], ["regular"]]);
    for (const size of [2, 4]) widget.setAreaSize(size);
    host.advance(2);
    expect(timeOf(widget, "ae_area_size")).toBe(1);
    expect([widget.getTooltipPlaceholder()?.GetKeyName(), plain.getTooltipPlaceholder()]).toEqual(["ph_tooltip", null]);
  });

  it("may be missing", () => {
    const widget = widgetOf([{ state: "A", components: ["a"] }], [spy("a")], "nothing.xae");
    widget.setState("A");
    widget.setAreaSize(2);
    widget.show().catch(widget, () => events.push("not shown"));
    // There is no "+a", because `attach` stops at the missing resource before `initContent`.
    // Without any art `show` rejects, unlike with art that just lacks the animation, where it
    // waits for ever.
    expect([events, widget.getWidgetAEPlayer()]).toEqual([["not shown"], null]);
    expect(host.errorLog).toEqual([
      "CAEPlayer::Create: file not found: nothing.xae",
      "Spy: attach: missing context or context.resource",
      'A callback of a promise failed: Error: Clubs has no art to play "show"',
    ]);
  });
});

it("a component without a player or a name for it does nothing", () => {
  const config = { root: { name: "ae_nobody" } };
  const component = TextWidgetComponent;
  const widget = widgetOf(
    [{ state: "A", components: ["lost", "nameless"] }],
    [
      { key: "lost", component, config },
      { key: "nameless", component, config: { root: { name: "" } } },
    ],
  );
  widget.setState("A");
  // Neither component got as far as `subscribe`, so the new text reaches nobody. The "lost" one
  // stops in `resolveResource`, the "nameless" one earlier, in `validateConfig`.
  widget.updateDataFlat({ "text.custom": "x" });
  expect(host.errorLog).toEqual([
    "TextWidgetComponent: attach: AEPlayer not found for ae_nobody",
    "TextWidgetComponent: missing root.name",
  ]);
});

it("presets are changed in copies", () => {
  const changed = customizePreset(presets.Timer, { root: { name: "x" }, props: { formatTime: { onlyDaysAfter: 3 } } });
  // Merged in depth: the new name leaves the breakpoints beside it in place, and 3 replaces 7 in
  // the `formatTime` of the copy alone.
  expect(changed.root).toEqual({ name: "x", breakpoints: { show: "show", hide: "hide" } });
  expect(changed.props.formatTime).toEqual({ ...presets.Timer.props.formatTime, onlyDaysAfter: 3 });
  expect([presets.Timer.root.name, presets.Timer.props.formatTime.onlyDaysAfter]).toEqual(["ae_timer", 7]);
  expect(Object.keys(presets)).toHaveLength(24);
  // A partial model is filled up with defaults inside the group, too: `maxPoints` alone is given,
  // and the other three fields are still there.
  expect(new GenericWidgetModel({ progressBar: { maxPoints: 10 } }).progressBar).toEqual({
    currentPoints: 0,
    maxPoints: 10,
    skuIconPath: "",
    enableSkuIcon: true,
  });
});
