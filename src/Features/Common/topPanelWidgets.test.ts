/*
 * Checks two managers that place feature widgets at the top panel of a headless main screen: one
 * with three slots ordered by priority, one with up to two small widgets beside an upright panel.
 * Widgets are plain named sprites, so a result can be read as a list of names or as the name of
 * the parent layer. The tests share one screen, and the panel is built again before each of them.
 * Calls to the engine are recorded to count notifications and animation steps, and time moves only
 * through the host.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine, type Vector } from "#engine";
import { CTopPanelWidgetsManager, eWidgetPriority } from "#Features/Common/CTopPanelWidgetsManager";
import { CTopRightWidgetsManager } from "#Features/Common/CTopRightWidgetsManager";
import { topPanelArt } from "#headless/art/topPanel";
import { type Part, player, sprite } from "#headless/compositions/art";
import { MainScreen } from "#headless/lobby/MainScreen";
import { otherAnswers } from "#headless/otherAnswers";
import { host } from "#headless/testing";

const screen = host.get(MainScreen);
host.art(topPanelArt);
// Set for all tests below, so that a manager which deletes a displaced or removed widget twice
// doesn't go unnoticed.
otherAnswers["a second deletion is an error"]!(host);

const widget = (name: string) => new CSprite().SetName(name);
/** The name of the layer that the widget stands in, or null when it stands nowhere. */
const placeOf = (view: CNode) => (view.proxy ? (view.GetParent()?.GetName() ?? null) : "deleted");

describe("the slots of the top panel", () => {
  const manager = CTopPanelWidgetsManager.Get();
  const { eWP_Fennrick: high, eWP_Default: middle, eWP_Low: low } = eWidgetPriority;
  // An empty slot reads as "", and without a panel the list itself is empty.
  const slots = () => manager.m_phData.map(({ view }) => view?.GetName() ?? "");

  // Building the panel anew empties the slots, as the manager is one object shared by all these
  // tests.
  beforeEach(() => {
    screen.topPanel?.delete();
    screen.buildTopPanel();
  });

  const empty = null;
  // Each row gives the slots before, the priority of the new widget and the slots after. In the
  // first, "new" is above A, so A and B move one slot on and C drops out. Equal priority is not
  // enough to push a widget away, as the second row shows with low against low.
  it.each<[before: [string, number | null][], priority: number, after: string[], comment: string]>([
    [
      [
        ["A", middle],
        ["B", low],
        ["C", low],
      ],
      high,
      ["new", "A", "B"],
      "C falls off the end",
    ],
    [
      [
        ["A", middle],
        ["B", low],
        ["C", low],
      ],
      low,
      ["A", "B", "C"],
      "nobody is less important",
    ],
    [
      [
        ["A", high],
        ["", empty],
        ["B", low],
      ],
      middle,
      ["A", "new", "B"],
      "an empty slot is taken",
    ],
    [
      [
        ["A", low],
        ["", empty],
        ["B", high],
      ],
      middle,
      ["new", "A", ""],
      "the last one falls off beside a gap",
    ],
    [
      [
        ["A", high],
        ["B", high],
        ["C", low],
      ],
      middle,
      ["A", "B", "C"],
      "the last slot is never taken away",
    ],
  ])("%j and priority %i give %j: %s", (before, priority, after) => {
    // The slots are filled by hand and not through AddWidget, so that the starting state doesn't
    // depend on the placing that is under test. The view also has to hang in the placeholder, as
    // it would after a real call.
    before.forEach(([name, own], index) => {
      if (own === null) return;
      Object.assign(manager.m_phData[index]!, { view: widget(name), priority: own });
      manager.m_phData[index]!.placeholder.AddChild(manager.m_phData[index]!.view);
    });
    const views = manager.m_phData.map(({ view }) => view);
    CTopPanelWidgetsManager.AddWidget(widget("new"), priority);
    expect(slots()).toEqual(after);
    const gone = views.filter((view) => view && !manager.IsViewAdded(view));
    // A widget that lost its slot must be deleted as well, which shows in its proxy being null. In
    // rows where nobody is pushed out, this compares two empty lists.
    expect(gone.map((view) => view?.proxy)).toEqual(gone.map(() => null));
  });

  it("lose a widget when it is removed, and tell the panel once of each change", () => {
    const added = host.record("JSTopPanel_OnCustomFeatureWidgetAdded");
    const removed = host.record("JSTopPanel_OnCustomFeatureWidgetRemoved");
    const views = ["A", "B", "C"].map(widget);
    // A is added a second time at the end. It keeps its one slot, and the panel hears of three
    // additions, not four.
    for (const view of [...views, views[0]!]) CTopPanelWidgetsManager.AddWidget(view, middle);
    expect([slots(), placeOf(views[2]!), added.length]).toEqual([["A", "B", "C"], "ph_feature_3", 3]);
    // Deleting the widget itself frees its slot too. The gap stays: C doesn't move up.
    views[1]!.Delete();
    expect([slots(), removed.length]).toEqual([["A", "", "C"], 1]);
    CTopPanelWidgetsManager.RemoveWidget(views[0]!);
    // The second removal finds nothing and isn't told to the panel, so the count stays at 2: one
    // for B, one for A.
    CTopPanelWidgetsManager.RemoveWidget(views[0]!);
    expect([slots(), removed.length, views[0]!.proxy]).toEqual([["", "", "C"], 2, null]);
  });

  it("are read again when the panel is built again", () => {
    const view = widget("A");
    CTopPanelWidgetsManager.AddWidget(view, low);
    screen.topPanel!.delete();
    expect([slots(), view.proxy]).toEqual([[], null]);
    // With no panel there is no slot to take, and the widget isn't kept for later: the next panel
    // starts with three empty slots.
    CTopPanelWidgetsManager.AddWidget(widget("B"), low);
    screen.buildTopPanel();
    expect(slots()).toEqual(["", "", ""]);
  });

  it("are there for a feature that hears of a new panel first", () => {
    screen.topPanel!.delete();
    const feature = new CNode();
    const root = CCasinoSceneManager.Get();
    // Removing before adding puts the listener at the end of the queue. The feature therefore
    // hears of the new panel before the manager does, so AddWidget has to find the new slots by
    // itself, and the later InitPhData must not throw A out again.
    const hear = (listener: CNode, tell: () => void) =>
      root
        .RemoveHandlerForEvent(engine.EVENT_TOPPANEL_INIT, listener)
        .AddHandlerForEvent(engine.EVENT_TOPPANEL_INIT, listener, tell);
    hear(feature, () => CTopPanelWidgetsManager.AddWidget(widget("A"), low));
    hear(root, () => manager.InitPhData());
    screen.buildTopPanel();
    feature.Delete();
    expect(slots()).toEqual(["A", "", ""]);
  });
});

describe("the small widgets beside the upright top panel", () => {
  const art = "Data/Graphics/TopPanel/right_widget_panel/widget_panel";
  const panel = (name: string, parts: Part[] = []) => player(name, parts, { loopPoints: ["idle", "show", "hide"] });
  // Asked anew each time, because the manager exists only while it is needed and may be null or
  // another object later.
  const manager = () => CTopRightWidgetsManager.Get();
  const add = (view: CNode | null) => CTopRightWidgetsManager.TryAddWidget(view);
  const show = (view: CNode, isShown: boolean) => {
    manager()?.TryShowHideMiniPanel(view, isShown);
  };

  beforeEach(() => {
    // The phone art has two placeholders and a player whose loop points stand for one or two
    // widgets. The tablet art has one placeholder for each panel, and "wide" adds its own distance
    // of 100 in the user data.
    host.art({
      [`${art}_iphone`]: {
        parts: [
          panel("ae_widget_iphone", [sprite("widget_placeholder_1"), sprite("widget_placeholder_2")]),
          player("ae_iphone_vert", { loopPoints: ["widgets_1", "widgets_2"] }),
        ],
      },
      [`${art}_ipad`]: { parts: [panel("ae_widget_ipad", [sprite("widget_placeholder")])] },
      wide: {
        userData: { offset: { offsetY: 100 } },
        parts: [panel("ae_widget_ipad", [sprite("widget_placeholder")])],
      },
    });
    host.world.root.turn(false);
    host.advance(1);
    screen.buildTopPanel();
  });

  it("stand side by side on phones, and close gaps", () => {
    const plays = host.record("JsAEPlayerNextLoopPoint");
    const [one, two, three] = ["one", "two", "three"].map(widget) as [CSprite, CSprite, CSprite];
    expect([add(one), add(two), add(three)]).toEqual([true, true, false]);
    expect(host.errorLog.at(-1)).toContain("Max widgets capacity reached");
    expect([one, two, three].map(placeOf)).toEqual(["widget_placeholder_1", "widget_placeholder_2", null]);
    // Index 0 is "widgets_1" and index 1 is "widgets_2", so this tells for how many widgets the
    // panel is laid out.
    const width = () => manager()?.m_mainPlayer?.FirstAEPlayer("ae_iphone_vert")?.GetLoopPointIndex();
    expect([width(), plays.length]).toEqual([1, 0]);

    show(one, true);
    show(two, true);
    // The panel is common to both widgets: the first request opens it, and the second has nothing
    // left to play.
    expect(plays).toHaveLength(1);
    manager()?.SetSkipHidingPanelWithMultipleWidgets(true);
    show(one, false);
    expect(plays).toHaveLength(1);
    // Once one is gone, two moves to the first placeholder and the panel narrows. Being alone, it
    // can now hide the panel in spite of the skip setting.
    one.Delete();
    expect([placeOf(two), width()]).toEqual(["widget_placeholder_1", 0]);
    show(two, false);
    expect(plays).toHaveLength(2);
  });

  it("take their panel along on phones, unless a new one comes meanwhile", () => {
    const [one, two] = ["one", "two"].map(widget) as [CSprite, CSprite];
    add(one);
    show(one, true);
    host.advance(5);
    one.Delete();
    // The panel has only begun to hide. A widget that comes now must stop the manager from going
    // away at the end of the animation, though the panel still ends up hidden.
    host.advance(0.1);
    expect(add(two)).toBe(true);
    host.advance(5);
    expect([placeOf(two), manager()?.m_isPanelShown]).toEqual(["widget_placeholder_1", false]);
    show(two, true);
    host.advance(5);
    show(two, false);
    two.Delete();
    // The manager outlives its last widget until the panel has finished hiding.
    expect(manager()).not.toBe(null);
    host.advance(5);
    expect(manager()).toBe(null);

    const last = widget("last");
    add(last);
    // This also works while a widget is still there, and deletes the widget along with the
    // manager.
    manager()?.HideAndDelete();
    host.advance(5);
    expect([manager(), last.proxy]).toEqual([null, null]);
  });

  it.each(["tablets", "the web"])("stand one below the other on %s", (device) => {
    host.replace("IPhone", false);
    if (device === "the web") host.replace("OS", engine.OS_EMSCRIPTEN);
    const views = ["one", "two", "three"].map(widget);
    const userData = host.record("JsAEPlayerGetJSON_UserData");
    // A single widget needs no distance to a neighbour, so the user data isn't read yet.
    expect([add(views[0]!), userData.length]).toEqual([true, 0]);
    expect(views.slice(1).map(add)).toEqual([true, false]);
    const places = () => [0, 1].map((index) => manager()?.GetPositionOfWidgetByIndex(index) ?? null);
    // The art holds no offset here, so the second stands 80 below the first.
    expect(places()).toEqual([
      [0, 0],
      [0, -80],
    ] satisfies Vector[]);
    const plays = host.record("JsAEPlayerNextLoopPoint");
    show(views[1]!, true);
    // The third widget was refused, so asking to show it plays nothing.
    show(views[2]!, true);
    expect(plays).toHaveLength(1);
    const { panel } = manager()!.m_arrSideWidgets[0]!;
    // Each widget has its own panel here. The first one's goes with it, and the second moves up to
    // [0, 0].
    views[0]!.Delete();
    expect([places(), panel.proxy]).toEqual([[[0, 0], null], null]);
    expect(CTopRightWidgetsManager.TryAddWidget(views[2]!, "wide.xae")).toBe(true);
    expect(places()[1]).toEqual([0, -100]);
    for (const view of views.slice(1)) view.Delete();
    expect(manager()?.HasWidgets()).toBe(false);
  });

  it.each<[reason: string, prepare: () => void, complaint: string | undefined]>([
    ["the screen lies", () => host.world.root.turn(true), "on a landscape top panel format!"],
    [
      "the web build has its own interface",
      () => {
        host.replace("OS", engine.OS_EMSCRIPTEN);
        host.replace("JsGameCommonUseMobileUi", () => false);
      },
      "on a landscape top panel format!",
    ],
    ["there is no top panel", () => screen.topPanel?.delete(), "TopPanel is missing!"],
    ["there is no art", () => engine.JsFileDelete(`${art}_iphone.xae`), "Max widgets capacity reached"],
  ])("are refused while %s", (_reason, prepare, complaint) => {
    prepare();
    const view = widget("one");
    // A refused widget stays alive but stands nowhere, and the attempt leaves no manager behind.
    expect([add(view), manager(), placeOf(view)]).toEqual([false, null, null]);
    expect(host.errorLog.at(-1)).toContain(complaint);
  });
});
