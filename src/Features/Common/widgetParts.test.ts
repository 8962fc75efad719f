/*
 * Checks the building blocks of feature widgets: error events, configuration chosen by device and
 * place, the choice of the compact form, the link to the engine's widget, and tooltips. The enter
 * helper sets device, game and screen size before the code under test asks for them. This state is
 * shared by the whole file, so the game is closed and the landscape size put back after each test.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { AutoHideTooltip } from "#Features/Common/AutoHideTooltip";
import { FeatureErrorEventHandler } from "#Features/Common/FeatureErrorEventHandler";
import { FeatureTooltipManager } from "#Features/Common/FeatureTooltipManager";
import { FeatureWidget } from "#Features/Common/FeatureWidget";
import { WidgetConfig } from "#Features/Common/WidgetConfig";
import { Environment } from "#headless/environment/Environment";
import type { EngineFeatureWidget } from "#headless/features/EngineFeatureWidget";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
const { root: scene } = host.world;

/** Puts the client on a device, and into a game or the lobby. */
function enter(device: "phone" | "tablet" | "web", gameId: number, isLandscape = true) {
  // A tablet is what is neither a phone nor the web, so nothing more is set for it.
  host.replace("IPhone", device === "phone");
  if (device === "web") host.replace("OS", engine.OS_EMSCRIPTEN);
  host.get(Environment).currentGameId = gameId;
  // Game 0 stands for the lobby, where no machine is opened.
  if (gameId) host.get(SlotMachines).open({ gameId });
  scene.size = isLandscape ? [1334, 750] : [750, 1334];
}

afterEach(() => {
  host.get(SlotMachines).close();
  scene.size = [1334, 750];
});

describe("the errors of a component", () => {
  it("reach those who listen to their number, until these are gone", () => {
    const errors = new FeatureErrorEventHandler(new CNode());
    const [first, second] = [new CNode(), new CNode()];
    const heard: unknown[] = [];
    errors.SetErrorHandler(1, first, (...args) => heard.push("first", ...args));
    errors.SetErrorHandler(1, second, (...args) => heard.push("second", ...args));
    errors.SetErrorHandler(2, second, () => heard.push("other"));
    errors.RunErrorEvent(1, "no art");
    errors.RunErrorEvent(3, "nobody");
    // Listeners of one number are called in the order they were added, with the arguments of the
    // event. Number 3 has no listener and passes silently. The splice also empties the list for
    // the next step.
    expect(heard.splice(0)).toEqual(["first", "no art", "second", "no art"]);

    errors.RemoveErrorHandler(1, first);
    errors.RunErrorEvent(1);
    expect(heard.splice(0)).toEqual(["second"]);
    // Deleting the listening node ends its entries under both numbers, 1 and 2, so no event is
    // left.
    second.Delete();
    expect([errors.m_errorEvents, errors.FindEvent(1)]).toEqual([[], null]);
    errors.RunErrorEvent(1);
    expect(heard).toEqual([]);
  });
});

describe("a widget's configuration", () => {
  // The expected values agree with the last variant that fits and has a number for x. On an
  // upright phone in game 5, the variants with 1, 2, 3, 4 and 7 fit, and 7 is the answer. A null
  // orientation sets no condition, the text "5" doesn't match game 5, and the text "9" doesn't
  // count as a number.
  const variants = [
    { x: 1 },
    { resolution: "iphone", x: 2 },
    { place: "game", orientation: null, x: 3 },
    { place: "game", game_id: 5, x: 4 },
    { game_id: "5", x: 5 },
    { engine_id: 1, x: 6 },
    { orientation: "vertical", x: 7 },
    { resolution: "web", x: 8 },
    { x: "9" },
  ];
  new CFile("widget.json").Write(JSON.stringify(variants));

  it.each([
    ["tablet", 0, true, 1],
    ["phone", 0, true, 2],
    ["phone", 1, true, 3],
    ["phone", 5, true, 4],
    ["phone", 5, false, 7],
    ["web", 0, true, 8],
  ] as const)("on a %s in game %d, landscape %s", (device, gameId, isLandscape, x) => {
    enter(device, gameId, isLandscape);
    const config = new WidgetConfig("widget.json");
    // A parameter that no variant has reads as 0.
    expect([config.GetParamFromConfig("x"), config.GetParamFromConfig("y")]).toEqual([x, 0]);
  });

  it("is read when there is something to read, and only once", () => {
    const config = new WidgetConfig("late.json");
    const file = new CFile("late.json");
    const answers = ["", "{", '{"x":1}', '[{"x":1}]'].map((text) => {
      file.Write(text);
      return config.GetParamFromConfig("x");
    });
    // Empty text, broken JSON and an object instead of a list all give 0. The fourth text would be
    // good, but this configuration has already made its one reading and stays at 0.
    expect(answers).toEqual([0, 0, 0, 0]);
    file.Delete();
    const other = new WidgetConfig("late.json");
    // A missing file doesn't use up the reading: the value is found once the file is there, and
    // kept when the file changes later.
    expect(other.GetParamFromConfig("x")).toBe(0);
    file.Write('[{"x":1}]');
    expect(other.GetParamFromConfig("x")).toBe(1);
    file.Write('[{"x":2}]');
    expect(other.GetParamFromConfig("x")).toBe(1);
    expect(() => new WidgetConfig(5 as never).GetParamFromConfig("x")).toThrow(TypeError);
  });
});

describe("a feature's widget", () => {
  // In the lobby only the phone is compact. In game 1 the phone is compact when upright, but
  // tablet and web when the screen lies. Game 175 is an exception for the upright tablet, not for
  // the web.
  it.each([
    ["phone", 0, true, true],
    ["tablet", 0, true, false],
    ["web", 0, true, false],
    ["phone", 1, true, false],
    ["phone", 1, false, true],
    ["tablet", 1, true, true],
    ["tablet", 1, false, false],
    ["tablet", 175, false, true],
    ["web", 1, true, true],
    ["web", 175, false, false],
  ] as const)("on a %s in game %d, landscape %s, is compact: %s", (device, gameId, isLandscape, isMini) => {
    enter(device, gameId, isLandscape);
    expect(FeatureWidget.UseMiniWidget()).toBe(isMini);
  });

  it("is known to the engine when it derives from the top widget", () => {
    const events: number[] = [];
    class Widget extends FeatureWidget {
      override OnWidgetUIEvent(event: number) {
        events.push(event);
      }
    }
    const [known, plain] = [new Widget(true), new Widget(false)];
    for (const widget of [known, plain]) {
      // The same event is sent from the engine's side to both, but only the widget made with true
      // receives it.
      host.behind<EngineFeatureWidget>(widget).call("OnWidgetUIEvent", engine.eWidgetEvent.eHide);
    }
    expect(events).toEqual([engine.eWidgetEvent.eHide]);
    known.UIResize(100, 50);
    known.UpdateCollectedItemsCount(3);
    known.ShowDotBadge(true);
    // What is called on the widget must arrive at the engine's object behind it.
    expect(host.behind<EngineFeatureWidget>(known)).toMatchObject({
      size: [100, 50],
      collectedItems: 3,
      hasDotBadge: true,
    });
  });
});

describe("tooltips of a feature", () => {
  let player: CAEPlayer;

  beforeEach(() => {
    host.art({ "tip.xae": { loopPoints: { show: 0, shown: 0.5, hide: 1, hidden: 1.5 }, duration: 2 } });
    player = new CAEPlayer("tip.xae");
    root.AddChild(player);
  });

  it("show only when their owner agrees", () => {
    const manager = new FeatureTooltipManager("Clubs");
    player.AddChild(manager);
    manager.AddTooltip("tip", player);
    const isShown = () => manager.IsTooltipOnScreen("tip") !== null;
    // A tooltip that was refused must not run its callback either.
    const callback = () => expect.unreachable();
    manager.SetCheckShowFunc((name) => name !== "tip");
    manager.ShowTooltip("tip", true, callback);
    host.advance(1);
    expect([manager.GetName(), isShown()]).toEqual(["FeatureTooltipManager_Clubs", false]);
    manager.SetCheckShowFunc(null);
    manager.ShowTooltip("tip", true);
    expect(isShown()).toBe(true);
  });

  it("that hide by themselves count from the last time they were shown", () => {
    const tooltip = new AutoHideTooltip(player, 3);
    let ends = 0;
    tooltip.onHideEvent.AddEventListener(new CSprite(), () => ends++);
    tooltip.show();
    host.advance(1);
    tooltip.show();
    // This is 3.9 seconds after the first show but 2.9 after the second, so the tooltip still
    // rests at "shown", 0.5. One second later the limit of 3 has passed and it has reached
    // "hidden", 1.5.
    host.advance(2.9);
    expect(player.GetCurrentTime()).toBe(0.5);
    host.advance(1);
    expect(player.GetCurrentTime()).toBe(1.5);
    // Playing on by hand from "hidden" to the end at 2 must not report a second hiding.
    player.NextLoopPoint();
    host.advance(5);
    expect([player.GetCurrentTime(), ends]).toEqual([2, 1]);
  });
});
