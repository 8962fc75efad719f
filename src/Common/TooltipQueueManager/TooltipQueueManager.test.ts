import { afterEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { TooltipQueueAnimated } from "#Common/TooltipQueueManager/TooltipQueueAnimated";
import { eTooltipQueuePosition, TooltipQueueBase } from "#Common/TooltipQueueManager/TooltipQueueBase";
import { TooltipQueueManager } from "#Common/TooltipQueueManager/TooltipQueueManager";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CHint } from "#CorvelFramework/GUI/CHint";
import { JEventNode } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { host } from "#headless/testing";

const { BottomPanelLeft: LEFT, TopPanelRight: RIGHT } = eTooltipQueuePosition;
const root = CCasinoSceneManager.Get();
const queue = TooltipQueueManager.Get();
const tooltips: TooltipQueueBase[] = [];

/** Queues one tooltip for each place. */
function add(...positions: unknown[]): TooltipQueueBase[] {
  const added = positions.map((position) => {
    const tooltip = new TooltipQueueBase();
    root.AddChild(tooltip);
    tooltip.init();
    queue.addTooltip(tooltip, position);
    return tooltip;
  });
  tooltips.push(...added);
  return added;
}

/** The indexes of the tooltips on the screen. */
const shown = () => tooltips.flatMap((tooltip, index) => (tooltip.proxy && tooltip.IsShow() ? [index] : []));

afterEach(() => {
  for (const tooltip of tooltips.splice(0)) if (tooltip.proxy) tooltip.Delete();
  expect([queue.subscribers.size, queue.runningPositions.size]).toEqual([0, 0]);
});

describe("tooltips of one place", () => {
  it("show one after another, and those of other places meanwhile", () => {
    add(LEFT, LEFT, RIGHT, LEFT);
    expect(shown()).toEqual([0, 2]);
    tooltips[0]!.QuickHide();
    host.frame();
    expect(shown()).toEqual([1, 2]);
    host.advance(5);
    expect(shown()).toEqual([3]);
    host.advance(5);
    expect([shown(), tooltips[3]!.proxy]).toEqual([[], null]);
  });

  it("leave the queue when they are deleted, waiting or shown", () => {
    add(LEFT, LEFT, LEFT, LEFT);
    tooltips[1]!.Delete();
    expect(shown()).toEqual([0]);
    tooltips[0]!.Delete();
    expect(shown()).toEqual([2]);
  });

  it("keep their place until they have hidden, also when they were taken out of the queue", () => {
    add(LEFT, LEFT);
    queue.removeTooltip(tooltips[0]!);
    queue.playQueue();
    expect(shown()).toEqual([0]);
    tooltips[0]!.QuickHide();
    host.frame();
    expect(shown()).toEqual([1]);
  });

  it("give their place on when they can't show, or when a listener fails as they hide", () => {
    const { JsHintShow } = engine;
    const fail = () => {
      throw new Error("no art");
    };
    let shows = 0;
    host.replace("JsHintShow", (hint) => {
      if (++shows === 1) fail();
      JsHintShow(hint);
    });
    add(LEFT, LEFT);
    expect(shown()).toEqual([1]);
    tooltips[1]!.SetAutoDelete(false);
    tooltips[1]!.onHideEvent.callbacks.unshift(new JEventNode(root, fail, false));
    add(LEFT);
    tooltips[1]!.QuickHide();
    host.frame();
    expect(shown()).toEqual([2]);
  });

  it("leave no place taken when the queue has run empty", () => {
    add(LEFT);
    queue.removeTooltip(tooltips[0]!);
    add(LEFT, LEFT);
    expect(shown()).toEqual([0, 1]);
    tooltips[0]!.QuickHide();
    host.frame();
    expect(shown()).toEqual([1]);
  });

  it("count only when they lie in the scene", () => {
    const tooltip = new TooltipQueueBase();
    queue.addTooltip(tooltip, LEFT);
    queue.addTooltip(null, LEFT);
    expect([queue.subscribers.size, tooltip.IsShow()]).toEqual([0, false]);
  });
});

describe("an animated tooltip", () => {
  it("plays its art to show and to hide, and then lets the next one in", () => {
    host.art({ "tip.xae": { loopPoints: { show: 0, shown: 1, hide: 2, hidden: 3 } } });
    const player = new CAEPlayer("tip.xae");
    root.AddChild(player);
    const tooltip = new TooltipQueueAnimated(player, 2);
    player.AddChild(tooltip);
    tooltip.init();
    const heard: string[] = [];
    tooltip.onShowEvent.AddEventListener(root, () => heard.push("shown"));
    tooltip.onHideEvent.AddEventListener(root, () => heard.push("hidden"));
    queue.addTooltip(tooltip, LEFT);
    add(LEFT);
    host.advance(0.9);
    expect([heard, shown()]).toEqual([[], []]);
    host.advance(2);
    expect([heard, player.GetCurrentTime()]).toEqual([["shown"], 1]);
    host.advance(1.3);
    expect([heard, shown(), tooltip.proxy]).toEqual([["shown", "hidden"], [0], null]);
  });

  it("hides and lets the next one in also when its art has gone meanwhile", () => {
    host.art({ "tip.xae": { loopPoints: ["show", "shown", "hide", "hidden"] } });
    const player = new CAEPlayer("tip.xae");
    root.AddChild(player);
    const tooltip = new TooltipQueueAnimated(player, 1);
    root.AddChild(tooltip);
    tooltip.init();
    queue.addTooltip(tooltip, LEFT);
    add(LEFT);
    host.advance(1.5);
    player.Delete();
    host.advance(1);
    expect([tooltip.proxy, shown()]).toEqual([null, [0]]);
  });

  it("is nothing without art", () => {
    const tooltip = new TooltipQueueAnimated(null);
    tooltip.init();
    expect(tooltip.proxy).toBeNull();
  });
});

it("the engine queues hints of its own, which keep their time", () => {
  host.art({ "tip.xae": { loopPoints: ["show", "shown", "hide", "hidden"] } });
  const player = new CAEPlayer("tip.xae");
  root.AddChild(player);
  const plain = new CHint().SetShowTime(10).SetAutoDelete(true);
  const animated = new CHint(engine.eHintFlowType.e_aeAnimFlow).SetShowTime(1).SetAutoDelete(true);
  for (const hint of [plain, animated]) root.AddChild(hint);
  const call = (operation: string, ...args: unknown[]) => host.call("TooltipQueueManager", operation, ...args);
  call("addTooltipToQueueInternal", plain.engineHandle, "place");
  const withoutArt = new CHint(engine.eHintFlowType.e_aeAnimFlow);
  root.AddChild(withoutArt);
  call("addAnimatedTooltipToQueueInternal", null, withoutArt.engineHandle, "place");
  expect(withoutArt.proxy).toBeNull();
  call("addAnimatedTooltipToQueueInternal", player.engineHandle, animated.engineHandle, "place");
  host.advance(9);
  expect([plain.IsShow(), animated.IsShow()]).toEqual([true, false]);
  host.advance(2);
  expect([plain.proxy, animated.IsShow()]).toEqual([null, true]);
  host.advance(4);
  expect(animated.proxy).toBeNull();
});
