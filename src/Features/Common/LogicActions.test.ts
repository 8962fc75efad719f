/*
 * Checks when logic actions end, measured by the moment at which a sequence reaches the step
 * behind them. Each test gets a new `screen` built from `art`, whose marks give the expected
 * seconds, with a tooltip manager and an event tied to it. `run` puts the action on `root` and not
 * on `screen`, so the death of a target reaches the action through the action's own ties alone.
 * The tests then move time on with `host.frame` or `host.advance` and read `after`, which stays
 * null while the action still waits.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { CListNew } from "#CorvelFramework/GUI/CList";
import { CTooltipManager } from "#CorvelFramework/GUI/Tooltip";
import { JEvent } from "#CorvelFramework/JEvent";
import { JPromise } from "#CorvelFramework/JPromise";
import { FeatureTooltipManager } from "#Features/Common/FeatureTooltipManager";
import {
  CFunctionAction,
  CLogicAction,
  CLogicActionWithNestedAction,
  CPlayFromBreakpointAction,
  CPlayUntilAEEventAction,
  CPromiseAction,
  CScrollListAction,
  CShowPopupAction,
  CShowTooltipAction,
  CWaitForAEEventAction,
  CWaitForButtonClickAction,
  CWaitForEndPlayAction,
  CWaitForEventAction,
  CWaitForLPEndAction,
} from "#Features/Common/LogicActions";
import { button, player } from "#headless/compositions/art";
import { host } from "#headless/testing";
import { CPopUp } from "#PopUp/CPopUp";

const root = CCasinoSceneManager.Get();

/** Opens within a second, idles, hides from 3 to 4, and ends at 5. */
const art = {
  loopPoints: { show: 0, idle: [1, 2] as [number, number], hide: 3, gone: 4 },
  duration: 5,
  events: { shot: 3.5 },
  parts: [button("btn"), player("tip", { loopPoints: ["show", "hide"] })],
};

let screen: CAEPlayer;
let tooltips: CTooltipManager;
let event: JEvent;

// The art has to be registered before the player that loads it is made. Some tests delete
// `screen`, so nothing made here can be shared between them.
beforeEach(() => {
  host.art({ "screen.xae": art });
  screen = new CAEPlayer("screen.xae");
  root.AddChild(screen);
  tooltips = new CTooltipManager();
  screen.AddChild(tooltips);
  tooltips.AddTooltip("tip", screen.FirstAEPlayer("tip"));
  event = new JEvent(screen);
});

/** Runs the action within a sequence of another node. `after` says after how many seconds the next step came. */
function run(action: CAction): { after: number | null } {
  // Time counts from this call, not from `Run`. Rounding to a tenth of a second lets an action
  // that ends in its first frame report 0.
  const start = host.world.now;
  const result: { after: number | null } = { after: null };
  const next = new CActionRunEvent(root, () => {
    result.after = Number((host.world.now - start).toFixed(1));
  });
  root.AddAction(new CActionSequence([action, next]));
  return result;
}

/**
 * Factories instead of actions, because the table is built when the file loads, before
 * `beforeEach` has given `screen`, `tooltips` and `event` a value. The keys are also the names
 * under which the tests below look the factories up.
 */
const waiting: Record<string, () => CLogicAction> = {
  "a loop point, played from its mark": () => new CPlayFromBreakpointAction(screen, "hide"),
  "a timeline event": () => new CWaitForAEEventAction(screen.GetCompitem(), "shot"),
  "the end of a loop point": () => new CWaitForLPEndAction(screen, "idle"),
  "a press": () => new CWaitForButtonClickAction(screen.FirstButton("btn")),
  "an event": () => new CWaitForEventAction(screen, event),
  "a timeline event, played to": () => new CPlayUntilAEEventAction(screen, "hide", "shot"),
  "the end of the play": () => new CWaitForEndPlayAction(screen),
  "a tooltip": () => new CShowTooltipAction(tooltips, "tip"),
};

describe("an action that waits for", () => {
  it.each([
    ["a loop point, played from its mark", () => {}, 1],
    ["a timeline event", () => screen.SetLoopPointByName("gone"), 3.5],
    ["the end of a loop point", () => screen.SetLoopPointByName("idle"), 2],
    ["a press", () => host.press(screen.FirstButton("btn")), 0],
    ["an event", () => event.RunEvent(), 0],
    ["a timeline event, played to", () => {}, 0.5],
    ["the end of the play", () => screen.SetLoopPointByIndex(4), 5],
    ["a tooltip", () => {}, 5.4],
  ])("%s ends with it, and its sequence goes on", (name, happen, after) => {
    const result = run(waiting[name]!());
    // One frame lets `Run` register its listeners before `happen` triggers what they wait for. The
    // null check proves that the action doesn't end by merely starting.
    host.frame();
    expect(result.after).toBeNull();
    happen();
    host.advance(7);
    // With 0 digits the tolerance is half a second. Most numbers can be read from `art`: `hide`
    // lasts from 3 to 4, so 1; `shot` is at 3.5, so 3.5 from the start but 0.5 from `hide`.
    expect(result.after).toBeCloseTo(after, 0);
  });

  it.each(Object.keys(waiting))("%s ends with its target, and its copy waits for the same", (name) => {
    const action = waiting[name]!();
    const sequence = new CActionSequence([action]);
    // The copy is made through the sequence, as the engine does it, so this also covers
    // `GetCopyInternal`. The copied action itself is out of reach here; its end shows in the end
    // of the copied sequence, which has no other step.
    const copy = sequence.GetCopy();
    let ends = 0;
    copy.SetOnDeleteHandler(root, () => ends++);
    action.SetOnDeleteHandler(root, () => ends++);
    root.AddAction(sequence);
    root.AddAction(copy);
    host.frame();
    expect(ends).toBe(0);
    // Both sequences run on `root`, which stays. They can end only because each action follows its
    // target: 2 ends, one for the original and one for the copy.
    screen.Delete();
    host.frame();
    expect(ends).toBe(2);
  });
});

it("an action that lacks what it needs ends at once", () => {
  const empty = new CAEPlayer("nowhere.xae");
  const closed = new CPopUp();
  // A popup that is deleted before the action sees it would never report its end, so `Run` must
  // not wait for it.
  closed.Delete();
  const refusing = new FeatureTooltipManager("Clubs");
  refusing.AddTooltip("tip", screen.FirstAEPlayer("tip"));
  // With this check, `ShowTooltip` returns false. The tooltip will not show, hence no hiding would
  // ever end the action.
  refusing.SetCheckShowFunc(() => false);
  // Each entry lacks something else: the target, its art, the name, the event, the function or its
  // result. The `expect.unreachable` callbacks also prove that without a parent the function isn't
  // called at all.
  const actions = [
    new CPlayFromBreakpointAction(null, "show"),
    new CPlayFromBreakpointAction(empty, "show"),
    new CWaitForAEEventAction(null, "shot"),
    new CWaitForLPEndAction(null, "idle"),
    new CWaitForButtonClickAction(screen.FirstButton("btn_missing")),
    new CWaitForEventAction(screen, null),
    new CWaitForEventAction(null, event),
    new CPlayUntilAEEventAction(null, "hide", "shot"),
    new CPlayUntilAEEventAction(empty, "hide", "shot"),
    new CPlayUntilAEEventAction(screen, "missing", "shot"),
    new CWaitForEndPlayAction(null),
    new CShowTooltipAction(null, "tip"),
    new CShowTooltipAction(tooltips, "missing"),
    new CShowTooltipAction(refusing, "tip"),
    new CShowPopupAction(null, () => expect.unreachable()),
    new CShowPopupAction(screen, () => null),
    new CShowPopupAction(screen, () => closed),
    new CFunctionAction(null),
    new CPromiseAction(null, () => expect.unreachable()),
    new CPromiseAction(screen, () => null),
    new CLogicAction(),
    new CLogicActionWithNestedAction(),
  ];
  const results = actions.map(run);
  host.frame();
  expect(results.map(({ after }) => after)).toEqual(actions.map(() => 0));
});

describe("a loop point that is played", () => {
  it("goes on from where the player is when the name is missing", () => {
    // The player starts at 1, the beginning of `idle`. A missing name leaves it there, so it plays
    // to the end of `idle` at 2, which takes 1 second. The second action has no name and nothing
    // left to play, so it ends at once and the time stays 2.
    screen.SetLoopPointByName("idle", true);
    const result = run(new CPlayFromBreakpointAction(screen, "missing"));
    host.advance(3);
    expect([result.after, screen.GetCurrentTime()]).toEqual([1, 2]);
    const again = run(new CPlayFromBreakpointAction(screen));
    host.frame();
    expect([again.after, screen.GetCurrentTime()]).toEqual([0, 2]);
  });

  it("ends with the play when it is the last one", () => {
    // No loop point follows `gone`, so it lasts from 4 to the end of the composition at 5.
    const result = run(new CPlayFromBreakpointAction(screen, "gone"));
    host.advance(2);
    expect(result.after).toBe(1);
  });
});

it("leaves nothing behind when it has ended", () => {
  run(new CPlayFromBreakpointAction(screen, "hide"));
  run(new CWaitForEventAction(screen, event));
  host.frame();
  event.RunEvent();
  host.advance(2);
  expect(event.callbacks).toEqual([]);
  // Plays past the end of `hide` once more. The listeners of the ended action must be gone by
  // then, so the log may not mention an action.
  screen.Replay(false);
  screen.SetLoopPointByIndex(4);
  host.advance(6);
  expect(host.log.filter((line) => line.includes("CAction"))).toEqual([]);
});

it("can be called off by who hears that it cuts his play short", () => {
  const action = new CPlayFromBreakpointAction(screen, "hide");
  // Starting `hide` cuts `show` short, and this callback then deletes the action in the middle of
  // its own `Run`. `Run` has to notice that its handler is gone and register nothing more.
  play(screen, "show", () => action.Delete());
  const result = run(action);
  host.frame();
  expect(result.after).toBe(0);
});

it("shows a popup and ends when the popup has gone, or its parent", () => {
  // Deleting `screen` comes last, since the other round needs it as the parent. The popup hangs on
  // `root`, so in that round the action ends through its link to the parent, not through the
  // popup.
  for (const close of [(popup: CPopUp) => popup.OnClose(), () => screen.Delete()]) {
    const popup = new CPopUp();
    const result = run(
      new CShowPopupAction(screen, () => {
        root.AddPopUp(popup);
        return popup;
      }),
    );
    host.advance(1);
    expect(result.after).toBeNull();
    close(popup);
    host.advance(1);
    expect(result.after).toBeGreaterThan(0);
  }
});

it("waits for a function to end it, and for a promise in either way", () => {
  let finish = () => {};
  const actions = [
    new CFunctionAction((action) => {
      finish = () => action.Delete();
    }),
    new CPromiseAction(screen, () => JPromise.reject(screen, "no")),
    new CPromiseAction(screen, () => new JPromise(screen, () => {})),
  ];
  const results = actions.map(run);
  host.frame();
  // A rejected promise ends its action just as a fulfilled one would, while the promise that is
  // never settled keeps its action waiting. `finish` does its work only after this frame, because
  // `Run` has to hand over the action first.
  expect(results.map(({ after }) => after)).toEqual([null, 0, null]);
  finish();
  host.frame();
  expect(results[0]!.after).toBe(0);
});

it("can hold another action, and ends with that", () => {
  const outer = new CLogicActionWithNestedAction();
  outer.SetAction(new CActionWaiting(1));
  // A copy without the nested action would end at 0, as an empty one does. Its 1 second shows that
  // the waiting was copied too, and that both run independently.
  const copy = run(outer.GetCopy());
  const original = run(outer);
  expect(outer.GetAction()).not.toBeNull();
  host.advance(1.5);
  expect([original.after, copy.after]).toEqual([1, 1]);
});

it("scrolls a list on", () => {
  const list = new CListNew(100, 100);
  for (let i = 0; i < 5; i++) list.AddElement(new CSprite().SetSize([100, 100]), false);
  // The speed is even: after 1 of 2 seconds the list has moved 75 of 150. The 5 elements of 100 in
  // a window of 100 leave room for 400, so the end of the list doesn't limit the way.
  new CNode().AddAction(new CScrollListAction(list, 150, 2));
  host.advance(1);
  expect(list.GetObjectsHolder().GetPosition()[1]).toBeCloseTo(75);
  host.advance(2);
  expect(list.GetObjectsHolder().GetPosition()).toEqual([0, 150]);
});
