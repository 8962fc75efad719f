/*
 * Tests the controller, the view and the micro widget with compositions declared here, in a
 * simulated host whose clock the tests move by `host.advance`. Starting feature 5 creates a
 * `Controller`, an interface event makes that create a `View`, and both record what they hear in
 * `events` for the tests to compare. Expected times follow from the art, where loop points are a
 * second apart: the first runs from 0 to 1, the second from 1 to 2.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { Feature } from "#Features/Base/Feature";
import { CMicroWidget } from "#Features/Common/Widget/CMicroWidget";
import { WidgetControllerBase } from "#Features/Common/Widget/WidgetControllerBase";
import { WidgetState } from "#Features/Common/Widget/WidgetState";
import { WidgetViewBase } from "#Features/Common/Widget/WidgetViewBase";
import { button, label, layer, type Part, player } from "#headless/compositions/art";
import { Features } from "#headless/features/Features";
import type { MicroWidget } from "#headless/features/MicroWidget";
import { InterfaceHost } from "#headless/interface/InterfaceHost";
import { host } from "#headless/testing";
import type { EngineButton } from "#headless/widgets/EngineButton";

/**
 * Makes the part that gives a view its size: [200, 100] from the widget's art, then [300, 80] from
 * the panel's.
 */
const area = (size: [number, number], position: [number, number] = [0, 0]): Part =>
  layer("area", [], { size, position });
const state = (name: string) => player(name, [button("btn_state")], { loopPoints: ["show", "hide"] });
// The panel lists "hide" before "show", unlike the widget, so it is fully shown at 2 seconds and
// not at 1.
host.art({
  widget: {
    loopPoints: ["show", "hide"],
    parts: [
      area([200, 100]),
      player("ae_widget", { loopPoints: ["normal", "pressed", "hover"] }),
      button("btn_widget", [], { size: [100, 100] }),
      button("btn_more", [], { size: [10, 10] }),
      layer("ph_component"),
      layer("ph_tooltip"),
      state("ae_play"),
      state("ae_wait"),
    ],
  },
  panel: { loopPoints: ["hide", "show"], parts: [area([300, 80], [0, 40])] },
  tooltip: {},
  flight: { events: { flyStart: 0.5, flyEnd: 1 }, duration: 2, parts: [label("txt_points")] },
});

class View extends WidgetViewBase {
  isPlayable = false;
  events: string[] = [];

  override get buttonsNameOnWidget() {
    // The art has no "btn_nobody", so the view ends up with one extra button, not two.
    return ["btn_more", "btn_nobody"];
  }

  override initStates() {
    // In the getters below, `this` is the state, so the view needs a name of its own. They read
    // `isPlayable` when asked, which lets a test change it after the view was created.
    const view = this;
    class Play extends WidgetState {
      override get playerName() {
        return "ae_play";
      }
      override get buttonName() {
        return "btn_state";
      }
      override get isConditionForActivate() {
        return view.isPlayable;
      }
    }
    // Sets no condition of its own; the tests expect this state as long as `isPlayable` is false.
    class Wait extends WidgetState {
      constructor(
        parent: WidgetViewBase["resource"],
        readonly text: string,
      ) {
        super(parent);
      }
      override get playerName() {
        return "ae_wait";
      }
    }
    this.addStateByClassName("play", Play);
    // The extra argument reaches the constructor of `Wait` as `text`, after the parent.
    this.addStateByClassName("wait", Wait, "soon");
  }

  override onWidgetCollapseBeginEvent() {
    this.events.push("collapse");
  }
}

class Controller extends WidgetControllerBase {
  /**
   * `shootingPath` reads this at each call, so a test can change the art between two shots.
   */
  flightArt = "flight.xae";
  events: unknown[] = [];

  override get viewPath() {
    return "widget.xae";
  }
  override get shootingPath() {
    return this.flightArt;
  }
  override _createViewRealization() {
    return new View(this.viewPath);
  }
  override viewWasUpdated(type: unknown) {
    this.events.push(type);
  }
  override _onShootingStart() {
    this.events.push("start");
  }
  override _onShootingEnd() {
    this.events.push("end");
  }
}

const ui = host.get(InterfaceHost);
const features = host.get(Features);
const { eLobbyReadyForWidget, eGameReadyForWidget } = engine.eInterfaceEvents;
/**
 * Replaced whenever the feature starts, which is before each test.
 */
let controller: Controller;

Feature.RegisterFeature(
  5,
  class extends Feature {
    override Init() {
      controller = new Controller(this);
      controller.init();
    }
  },
);

/** Returns the view that the lobby gets, in its first state. */
function createView(): View {
  ui.raise(eLobbyReadyForWidget);
  // Drops the "wait" recorded while the view was created, so that a test compares just what it
  // causes itself.
  controller.events = [];
  return controller.view as View;
}

const timeOf = (view: View, name: string) => view.resource!.FirstAEPlayer(name)!.GetCurrentTime();

beforeEach(() => {
  features.start(5);
});

afterEach(() => features.delete(5));

describe("a feature's controller", () => {
  it("creates one view where widgets can be placed, and a new one when that has gone", () => {
    ui.raise(eLobbyReadyForWidget);
    const { view } = controller;
    expect([view!.GetSize(), controller.events]).toEqual([[200, 100], ["wait"]]);
    ui.raise(eGameReadyForWidget);
    expect(controller.view).toBe(view);
    host.behind(view!).delete();
    expect(controller.view).toBeNull();
    ui.raise(eGameReadyForWidget);
    expect(controller.view).not.toBeNull();
    // After `clear`, the next three calls must leave no trace: the list still holds one "wait" for
    // each of the two views.
    controller.clear();
    controller._updateView();
    controller._hideView();
    controller.createShooting(1);
    expect(controller.events).toEqual(["wait", "wait"]);
  });

  it("keeps the new view when it hears late that the old one has gone", () => {
    const old = createView();
    // Makes the controller forget a view that still exists, so the next event creates a second
    // one. Deleting the first must then not empty the field.
    controller.view = null;
    const view = createView();
    host.behind(old).delete();
    expect(controller.view).toBe(view);
  });

  it("shows the state whose condition holds, while the holder shows the widget", () => {
    const view = createView();
    host.advance(2);
    view.isPlayable = true;
    // The condition of "play" holds from here on, yet the update must wait until the widget is
    // expanded again.
    view.OnWidgetUIEvent(engine.eWidgetEvent.eCollapseBegin);
    controller._updateView();
    expect([view.events, controller.events, view.IsCurrentState("wait")]).toEqual([["collapse"], [], true]);
    view.OnWidgetUIEvent(engine.eWidgetEvent.eExpandBegin);
    controller._updateView();
    host.advance(2);
    // "play" has shown itself from 0 to 1, while "wait", shown earlier, has gone on through its
    // "hide" to 2.
    expect([controller.events, timeOf(view, "ae_play"), timeOf(view, "ae_wait")]).toEqual([["play"], 1, 2]);
  });

  it("deletes the view when it has hidden", () => {
    const view = createView();
    host.advance(2);
    let ends = 0;
    view.onHideEvent.AddEventListener(controller.feature, () => ends++);
    // Hiding the view directly raises the event and stops its button, but the controller keeps the
    // view.
    view.hide();
    host.advance(2);
    expect([ends, host.press(view._button), controller.view]).toEqual([1, false, view]);
    // The second call comes while the first is still at work and must not count twice: `ends` goes
    // from 1 to 2, not to 3.
    controller._hideView();
    controller._hideView();
    // Half a second is too short for the animation to end, so the view must still be there.
    host.advance(0.5);
    expect(controller.view).toBe(view);
    host.advance(2);
    expect([ends, controller.view, view.proxy]).toEqual([2, null, null]);
  });

  it("flies amounts into the widget, one after another", () => {
    createView();
    for (const amount of [250, 5]) controller.createShooting(amount);
    host.advance(0.2);
    const [flight] = host.world.root.effects.children;
    const flying = new CAEPlayer(new CProxy(flight!));
    expect([flying.FirstFontLabel("txt_points")!.GetText(), controller.events]).toEqual(["+250", ["start"]]);
    // At 1.2 seconds the first flight has ended and the second has begun, although the composition
    // lasts 2: the next amount doesn't wait for the rest of the art.
    host.advance(1);
    expect(controller.events).toEqual(["start", "end", "start"]);
    host.advance(2);
    controller.flightArt = "nothing.xae";
    controller.createShooting(1);
    // Lets the queue reach this shot before the path changes for the next one.
    host.advance(0.1);
    controller.flightArt = "";
    controller.createShooting(1);
    host.advance(2);
    // The first "end" belongs to the amount 5. The two shots with unusable paths add one start and
    // one end between them.
    expect(controller.events.slice(3)).toEqual(["end", "start", "end"]);
  });

  it("gives its turn in the queue back, whatever happens in it", () => {
    createView();
    controller._requestWindgetQueue(() => {
      throw new Error("turn");
    });
    // Has to run although the turn before it threw; that error is counted as the single failure.
    controller._requestWindgetQueue(() => controller.events.push("turn"));
    host.advance(0.2);
    expect([controller.events, host.takeFailures().length]).toEqual([["turn"], 1]);
  });
});

describe("a widget's view", () => {
  it("looks as it is touched, and presses with all its buttons", () => {
    host.replace("OS", engine.OS_EMSCRIPTEN);
    const view = createView();
    let presses = 0;
    view.onPressHandler.AddEventListener(view, () => presses++);
    const widgetButton = host.behind<EngineButton>(view._button!);
    const steps = [() => widgetButton.hold(), () => widgetButton.release(), () => widgetButton.hover(true)];
    const times = steps.map((step) => {
      step();
      return timeOf(view, "ae_widget");
    });
    host.press(view._buttonsOnWidget[0]!);
    // The looks are "pressed" at 1, "normal" at 0 and "hover" at 2. Releasing the widget's button
    // is one press and the extra button gives the other, while hovering adds none.
    expect([times, presses, view._button!.GetName()]).toEqual([[1, 0, 2], 2, "widget_button"]);
    expect(view._buttonsOnWidget).toHaveLength(1);
  });

  it("makes room for a panel", () => {
    const view = createView();
    // Neither a missing composition nor a missing placeholder may change the size of the view.
    view.initPanelComponent("nothing.xae");
    view.initTooltipsComponent("tooltip.xae", "ph_nobody");
    expect([view.taskPanelComponentResources, view.GetSize()]).toEqual([null, [200, 100]]);
    view.initPanelComponent("panel.xae", true);
    host.advance(3);
    // The panel's area replaces the widget's, even though 80 is less than 100, and the art moves
    // by the opposite of that area's position, [0, 40].
    expect([view.resource!.GetPosition(), view.GetSize()]).toEqual([
      [0, -40],
      [300, 80],
    ]);
    expect(view.taskPanelComponentResources!.GetCurrentTime()).toBe(2);
  });
});

it("a micro widget shows one composition", () => {
  class Slow extends CMicroWidget {
    override AnimationHide() {
      return 0.5;
    }
  }
  const widget = new Slow();
  expect([widget.GetView(), widget.UnloadView()]).toEqual([null, false]);
  widget.LoadView("panel.xae");
  const view = widget.GetView()!;
  // Without the second argument, the loaded view stays: two loop points are the panel's, as the
  // tooltip has none. With true, the old view is deleted and replaced.
  widget.LoadView("tooltip.xae");
  expect([view.proxy === null, widget.GetView()!.GetLoopPointSize()]).toEqual([false, 2]);
  widget.LoadView("tooltip.xae", true);
  expect([view.proxy, widget.GetView()!.GetLoopPointSize()]).toEqual([null, 0]);
  expect([host.behind<MicroWidget>(widget).call("UnloadViewInternal"), widget.GetView()]).toEqual([true, null]);
  widget.Hide();
  // Hiding takes 0.5 seconds here, so the widget is still visible at 0.4 and gone at 0.6.
  const seen = [0.4, 0.2].map((seconds) => {
    host.advance(seconds);
    return host.behind(widget).isVisible;
  });
  widget.Show();
  expect([...seen, host.behind(widget).isVisible]).toEqual([true, false, true]);
});

// On the web, the game is upright just when the layout is mobile and not landscape; on the phone,
// it is upright even without the mobile layout.
it.each([
  ["web", false, false, false],
  ["web", true, false, true],
  ["web", true, true, false],
  ["phone", false, false, true],
])(
  "a micro widget on the %s, mobile layout %s, landscape %s, is in an upright game: %s",
  (device, isMobile, isLandscape, isUpright) => {
    // The phone row keeps the platform that the host starts with.
    if (device === "web") host.replace("OS", engine.OS_EMSCRIPTEN);
    host.replace("JsGameCommonUseMobileUi", () => isMobile);
    host.replace("JsCasinoSceneManagerIsLandscapeOrientation", () => isLandscape);
    expect(new CMicroWidget().IsInVerticalGame()).toBe(isUpright);
  },
);
