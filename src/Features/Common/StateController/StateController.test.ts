/*
 * Checks how a controller switches between states, and how a state drives its player. The
 * controller tests use states that merely log their calls to `events`, so the order of showing,
 * hiding and clearing can be compared as a list. The last test uses real players and reads their
 * time after `host.advance`. Log, screen and controller are renewed before each test.
 */
import { beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { StateBase } from "#Features/Common/StateController/StateBase";
import { StateController } from "#Features/Common/StateController/StateController";
import { player } from "#headless/compositions/art";
import { host } from "#headless/testing";

// The loop points are in opposite order, so "show" has a successor in `ae_a` but is the last one
// in `ae_b`.
host.art({
  states: {
    parts: [player("ae_a", { loopPoints: ["show", "hide"] }), player("ae_b", { loopPoints: ["hide", "show"] })],
  },
});

let events: string[];
let screen: CAEPlayer;
let controller: StateController;

beforeEach(() => {
  events = [];
  screen = new CAEPlayer("states");
  CCasinoSceneManager.Get().AddChild(screen);
  controller = new StateController();
});

class Named extends StateBase {
  hidden?: () => void;

  constructor(
    readonly name: string,
    public isWanted = true,
    readonly isSlow = false,
  ) {
    // Without a parent the base constructor looks for no player. It runs before `name` and the
    // flags are assigned.
    super();
  }

  override get isConditionForActivate() {
    return this.isWanted;
  }

  override show(force?: boolean) {
    events.push(`show ${this.name}${force ? " at once" : ""}`);
  }

  override hide(_force: boolean, callback?: () => void) {
    events.push(`hide ${this.name}`);
    // A slow state keeps the callback until the test calls `hidden`, which holds up the next
    // state.
    if (this.isSlow) this.hidden = callback;
    else callback?.();
  }

  override clear() {
    events.push(`clear ${this.name}`);
  }
}

it("shows one state at a time, by request or by condition", () => {
  const [a, b, c] = [new Named("a", false), new Named("b"), new Named("c")];
  for (const [type, state] of [a, b, c].entries()) controller.addState(type, state);
  // Type 0 is taken, so `a` stays registered there, as the checks below show.
  controller.addState(0, c);
  expect([controller.changeStateByCondition(), controller.currentType, controller.getCurrentState()]).toEqual([
    1,
    1,
    b,
  ]);
  controller.changeState(1, true);
  // A request shows `a` although it isn't wanted; `isWanted` matters only for choices by
  // condition.
  controller.changeState(0, true);
  expect([controller.getCurrentState(), controller.checkConditionStates([0, 2])]).toEqual([a, 2]);
  controller.changeStateSimultaneously(2);
  for (const state of [b, c]) state.isWanted = false;
  expect(controller.changeStateByCondition()).toBe(2);
  // An unknown type hides `c` and becomes current, with nothing shown.
  controller.changeState("unknown");
  expect(events.splice(0)).toEqual(["show b", "hide b", "show a at once", "hide a", "show c", "hide c"]);
  expect(controller.isCurrentType("unknown")).toBe(true);
  controller.clear();
  expect([events, controller.getState(1)]).toEqual([["clear a", "clear b", "clear c"], undefined]);
});

it("waits for a slow state, and doesn't show what is not wanted any more", () => {
  const slow = new Named("slow", true, true);
  controller.addState(1, slow);
  controller.addState(2, new Named("second"));
  controller.addState(3, new Named("third"));
  controller.changeState(1);
  controller.changeState(2);
  expect(events).toEqual(["show slow", "hide slow"]);
  controller.changeState(3);
  // The late callback must not show "second", which was replaced while it waited.
  slow.hidden!();
  expect(events.slice(2)).toEqual(["hide second", "show third"]);
  controller.destroyStateMashnine(false, () => events.push("gone"));
  expect([events.slice(4), controller.currentType]).toEqual([["hide third", "gone"], 3]);
});

it("plays the state's own player, or jumps to where its loop point leads", () => {
  class Part extends StateBase {
    override get playerName() {
      return "ae_a";
    }

    override get automationName() {
      return "state_a";
    }
  }
  class LastPart extends Part {
    override get playerName() {
      return "ae_b";
    }
  }
  const [part, last] = [new Part(screen), new LastPart(screen)];
  expect(part.resource!.GetName()).toBe("state_a");
  part.show();
  host.advance(2);
  expect(part.resource!.GetCurrentTime()).toBe(1);
  part.hide();
  host.advance(2);
  expect(part.resource!.GetCurrentTime()).toBe(2);
  // Jumps from 2 back to 1, the point after "show".
  part.show(true);
  expect(part.resource!.GetCurrentTime()).toBe(1);
  last.show(true);
  expect(last.resource!.GetCurrentTime()).toBe(0);
  // A play that has begun in the same frame doesn't undo the jump.
  part.show();
  // "hide" is the last point of `ae_a`, so the player starts over and stays at 0.
  part.hide(true);
  host.advance(2);
  expect(part.resource!.GetCurrentTime()).toBe(0);
  part._play(null, "show");
  expect(host.log.at(-1)).toBe("Part: player not found");
  // The art has no such player, so naming it fails in the constructor.
  expect(() => new Part(new CAEPlayer("nothing"))).toThrow(TypeError);
});
