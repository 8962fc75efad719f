/*
 * Checks how buttons and check boxes answer presses, holds and touches, and which look they show
 * meanwhile. A test puts its widget into the scene with `shown`, drives it through `host` and
 * collects what the handlers report in an array, so the order of the calls is checked along with
 * their number. `host.press` also returns whether the press was taken. Tests that need the moment
 * between touch and release work on the engine's button from `host.behind`.
 */
import { describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { CCheckBox } from "#CorvelFramework/GUI/CCheckBox";
import { host } from "#headless/testing";
import type { EngineButton } from "#headless/widgets/EngineButton";

function shown<T extends CSprite>(node: T, parent = new CSprite()): T {
  CCasinoSceneManager.Get().AddChild(parent.AddChild(node));
  return node;
}

describe("a button", () => {
  it("runs all its press handlers until they are removed", () => {
    const button = shown(new CButton());
    const [listener, other] = [new CNode(), new CNode()];
    const calls: string[] = [];
    button.SetOnPressHandler(listener, () => calls.push("a")).SetOnPressHandler(other, () => calls.push("b"));
    host.press(button);
    // A handler goes with its listener node, so the second press adds only "a".
    other.Delete();
    host.press(button);
    button.RemoveAllOnPressEventListeners();
    // This handler removes itself while it runs: the first press records "once", the second
    // nothing.
    button.SetOnPressHandler(listener, () => {
      calls.push("once");
      button.RemoveAllOnPressEventListeners();
    });
    host.press(button);
    host.press(button);
    expect(calls).toEqual(["a", "b", "a", "once"]);
  });

  // Each row pairs a way to stop presses with the way to allow them again. The count ends at 1,
  // not 2, so a refused press isn't kept for later.
  it.each<[string, (button: CButton, parent: CSprite) => unknown, (button: CButton, parent: CSprite) => unknown]>([
    ["disabled", (b) => b.SetEnable(false), (b) => b.SetEnable(true)],
    ["without touches", (b) => b.SetTouchesOFF(), (b) => b.SetTouchesON()],
    ["under a parent without touches", (_, p) => p.SetIsTouchesOn(false), (_, p) => p.SetIsTouchesOn(true)],
    ["hidden", (b) => b.SetVisible(false), (b) => b.SetVisible(true)],
    ["under an inactive parent", (_, p) => p.SetActive(false), (_, p) => p.SetActive(true)],
  ])("takes no press while %s", (_, stop, allow) => {
    const parent = new CSprite();
    const button = shown(new CButton(), parent);
    let presses = 0;
    button.SetOnPressHandler(button, () => presses++);
    stop(button, parent);
    expect([host.press(button), presses]).toEqual([false, 0]);
    allow(button, parent);
    expect([host.press(button), presses]).toEqual([true, 1]);
  });

  it.each([
    [true, ["select", "long", "unselect", "press"]],
    [false, ["select", "long", "unselect"]],
  ])("tells of a long press, and of the press only when asked to: %s", (isProcess, expected) => {
    const button = shown(new CButton());
    const calls: string[] = [];
    button.SetLongPressTime(0.5);
    button.SetProcessClick_afterLongPress(isProcess);
    button
      .SetOnSelectHandler(button, () => calls.push("select"))
      .SetOnUnSelectHandler(button, () => calls.push("unselect"))
      .SetOnLongPressHandler(button, () => calls.push("long"))
      .SetOnPressHandler(button, () => calls.push("press"));
    const engineButton = host.behind<EngineButton>(button);
    engineButton.hold();
    // One second is past the long-press time of 0.5, so "long" is told during the hold, before the
    // release brings "unselect".
    host.advance(1);
    engineButton.release();
    expect(calls).toEqual(expected);
  });

  it("catches the touches in its area", () => {
    const behind = shown(new CButton().SetSize([400, 400]).SetPosition([300, 300]));
    const front = shown(new CButton(new CSprite().SetSize([100, 100])).SetPosition([300, 300]));
    const calls: string[] = [];
    behind.SetOnPressHandler(behind, () => calls.push("behind"));
    front.SetOnPressHandler(front, () => calls.push("front")).SetOnMouseSelectHandler(front, () => calls.push("over"));
    host.touch("mouseMove", [300, 300]);
    host.tap([300, 300]);
    // x = 420 is 120 away from the position of both buttons: outside the front one, 100 wide, but
    // still on the one behind, 400 wide.
    host.tap([420, 300]);
    // A touch that begins on the button and ends elsewhere is no press.
    host.touch("begin", [300, 300]);
    host.touch("end", [900, 700]);
    // A disabled button still catches the touch: this tap adds neither "front" nor a second
    // "behind".
    front.SetEnable(false);
    host.tap([300, 300]);
    expect(calls).toEqual(["over", "front", "behind"]);
  });

  it("can't be pressed under a screen that lies over its own", () => {
    const [below, above] = [new CSprite(), new CSprite()];
    const [hidden, free] = [shown(new CButton(), below), shown(new CButton(), above)];
    // This button covers the lower screen and so blocks `hidden`. It doesn't block `free`, which
    // is in the same screen as itself.
    const back = shown(new CButton().SetSize([2000, 2000]), above);
    expect([host.press(hidden), host.press(free)]).toEqual([false, true]);
    back.SetActive(false);
    expect(host.press(hidden)).toBe(true);
  });

  it("shows the look that fits, else the normal one", () => {
    const [normal, pressed] = [new CSprite(), new CSprite()];
    const button = shown(new CButton(normal, pressed));
    const looks = () => [normal.GetVisible(), pressed.GetVisible()];
    host.behind<EngineButton>(button).hold();
    expect(looks()).toEqual([false, true]);
    host.behind<EngineButton>(button).release();
    // No disabled look was given, so the normal one has to stand in for it.
    button.SetEnable(false);
    expect(looks()).toEqual([true, false]);
    expect(button.GetPressed().IsEqual(pressed)).toBe(true);
    // A copy gets a pressed sprite of its own, while the button hands back the very one it was
    // made with.
    expect(button.GetCopy().GetPressed().IsEqual(pressed)).toBe(false);
    expect(button.GetDisabled().proxy?.Get()).toBeNull();
  });

  it("refuses a size with too few numbers", () => {
    const button = new CButton().SetPressedRectSize([40, 30]);
    // The check comes before the change, so the earlier [40, 30] survives the failed call.
    expect(() => button.SetPressedRectSize([10])).toThrow("array should contain at least 2 numbers");
    expect(button.GetPressedRectSize()).toEqual([40, 30]);
  });
});

it("a check box turns with each press, unless it is disabled", () => {
  const [on, off] = [new CSprite(), new CSprite()];
  const box = shown(new CCheckBox(on, off));
  const states: boolean[] = [];
  // The state has already turned when the handler runs, so the first press on a new box, which
  // starts off, records true.
  box.SetOnPressHandler(box, () => states.push(box.GetState()));
  host.press(box);
  expect([on.GetVisible(), off.GetVisible()]).toEqual([true, false]);
  host.press(box);
  box.SetEnable(false);
  host.press(box);
  expect(states).toEqual([true, false]);
  // Being disabled stops presses only; code can still set the state, and a copy takes it over.
  box.SetState(true);
  expect(box.GetCopy().GetState()).toBe(true);
  expect(new CCheckBox(on).GetOn().IsEqual(on)).toBe(true);
});
