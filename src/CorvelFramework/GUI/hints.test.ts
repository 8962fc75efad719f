/*
 * Checks the life of a hint and the tooltip manager built on top of hints. A hint reports four
 * steps, start of show, shown, start of hide and hidden, which `heard` collects in order. Time
 * moves only through `host`, so each expectation states what must have happened by a given second.
 * The manager tests build a small composition with `screen` and follow its tooltips by name.
 */
import { describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CHint } from "#CorvelFramework/GUI/CHint";
import { CTooltip, CTooltipManager } from "#CorvelFramework/GUI/Tooltip";
import { engine } from "#engine";
import { button, player } from "#headless/compositions/art";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();

/**
 * Registers the callbacks in the reverse of the order in which they should run, so a correct list
 * can't come from the order of registration.
 */
function heard(hint: CHint): string[] {
  const steps: string[] = [];
  hint.SetOnHideCallback(root, () => steps.push("hidden"));
  hint.SetOnStartHideCallback(root, () => steps.push("hides"));
  hint.SetOnShowCallback(root, () => steps.push("shown"));
  hint.SetOnStartShowCallback(root, () => steps.push("shows"));
  return steps;
}

describe("a hint", () => {
  it("shows, stays for its time, hides and goes", () => {
    const hint = new CHint().SetShowTime(3).SetAutoDelete(true);
    root.AddChild(hint);
    const steps = heard(hint);
    hint.Show();
    // A second call while the hint is showing must not start it again: "shows" is recorded once.
    hint.Show();
    expect([steps, hint.GetVisible()]).toEqual([["shows"], true]);
    host.advance(3);
    expect(steps).toEqual(["shows", "shown"]);
    // After 3 seconds the hint is still up; one more second brings both hide steps, and automatic
    // deletion then leaves the proxy null.
    host.advance(1);
    expect(steps).toEqual(["shows", "shown", "hides", "hidden"]);
    expect(hint.proxy).toBeNull();
  });

  it("waits for an owner that animates it", () => {
    // With this flow the hint announces the start of showing or hiding and then waits for its
    // owner to report the end through the `SetHintState` methods.
    const hint = new CHint(engine.eHintFlowType.e_aeAnimFlow).SetShowTime(2);
    const steps = heard(hint);
    hint.Show();
    hint.SetHintStateStartShow();
    host.advance(1);
    expect(steps).toEqual(["shows"]);
    hint.SetHintStateShow();
    // The show time of 2 runs out within these 5 seconds, but "hidden" has to wait for the owner's
    // report.
    host.advance(5);
    expect(steps).toEqual(["shows", "shown", "hides"]);
    hint.SetHintStateHide();
    expect([steps.at(-1), hint.IsShow()]).toEqual(["hidden", false]);
    hint.Show();
    hint.Hide();
    // This report comes too late, as the hint is already hiding, so no "shown" follows. `slice(4)`
    // skips the four steps of the first round.
    hint.SetHintStateShow();
    expect(steps.slice(4)).toEqual(["shows", "hides"]);
  });

  it("is gone when its owner hides it from the hide callback", () => {
    const hint = new CHint(engine.eHintFlowType.e_aeAnimFlow).SetAutoDelete(true);
    // Calling `Hide` again from inside the callback ends the hiding at once, without
    // `SetHintStateHide`.
    hint.SetOnStartHideCallback(hint, () => hint.SetActive(false).Hide());
    hint.Show();
    // A time set after `Show` still counts: the hint is up at 4 seconds and gone at 6.
    hint.SetShowTime(5);
    host.advance(4);
    expect(hint.IsShow()).toBe(true);
    host.advance(2);
    expect(hint.proxy).toBeNull();
  });

  it("hides when the player touches something else", () => {
    const hint = new CHint().SetPressDetecter(new CSprite().SetSize([100, 100]));
    root.AddChild(hint);
    hint.SetIsHideByOtherTouch(true);
    const steps = heard(hint);
    hint.Show();
    // This point lies on the 100 by 100 detecter, so it isn't an "other" touch; [600, 600] is.
    host.tap([10, 10]);
    expect(steps).toEqual(["shows"]);
    host.tap([600, 600]);
    expect(steps).toEqual(["shows", "hides"]);
  });

  it("is made from a flow or a proxy only", () => {
    expect(() => new CHint("x" as never)).toThrow(
      new TypeError("Cannot construct CHint instance from not appropriate arg type"),
    );
    expect(() => new CTooltip(5 as never)).toThrow(
      new TypeError("Cannot construct CTooltip instance from not appropriate arg type"),
    );
  });
});

describe("a tooltip manager", () => {
  function screen() {
    // The two players differ on purpose: "tt_a" has show and hide loop points and a button, "tt_b"
    // has neither.
    host.art({
      "screen.xae": {
        parts: [player("tt_a", [button("btn_more")], { loopPoints: ["show", "hide"] }), player("tt_b")],
      },
    });
    const art = new CAEPlayer("screen.xae");
    const manager = new CTooltipManager();
    root.AddChild(art.AddChild(manager));
    for (const name of ["tt_a", "tt_b"]) manager.AddTooltip(name, art.FirstAEPlayer(name));
    return { art, manager };
  }

  it("shows one tooltip at a time, for as long as it was asked to", () => {
    const { art, manager } = screen();
    const hidden: string[] = [];
    // This handler is disposable, the one for "tt_b" is not.
    manager.GetTooltip("tt_a")!.AddHideHandler(root, () => hidden.push("a"), true);
    manager.GetTooltip("tt_b")!.AddHideHandler(root, () => hidden.push("b"));
    expect(art.FirstAEPlayer("tt_a")!.GetVisible()).toBe(false);

    manager.ShowTooltip("tt_a", false, null, 1000);
    expect(art.FirstAEPlayer("tt_a")!.GetVisible()).toBe(true);
    host.advance(500);
    expect([hidden, manager.IsTooltipOnScreen("tt_a") !== null]).toEqual([[], true]);
    // Showing what is already on the screen still runs the callback, by the next frame.
    // `splice(0)` then empties the list for the checks below.
    manager.ShowTooltip("tt_a", false, () => hidden.push("shown already"), 1000);
    host.frame();
    expect(hidden.splice(0)).toEqual(["shown already"]);

    // The second tooltip pushes out the first, although 1000 seconds were asked for. Without a
    // time of its own it closes by the manager's automatic time, within the 11 seconds that pass
    // here.
    manager.ShowTooltip("tt_b", true);
    host.advance(1);
    expect([hidden, manager.IsTooltipOnScreen("tt_a")]).toEqual([["a"], null]);
    expect(manager.GetTooltipOnScreen()!.IsEqual(manager.GetTooltip("tt_b")!)).toBe(true);
    host.advance(10);
    expect([hidden, manager.GetTooltipOnScreen()]).toEqual([["a", "b"], null]);
  });

  it("hides by name and by tooltip, and hands on the presses of a button in the art", () => {
    const { art, manager } = screen();
    const tooltip = manager.GetTooltip("tt_a")!;
    // The same name is set twice to show that one press isn't handed on twice.
    for (const name of ["btn_more", "btn_other", "btn_more"]) tooltip.SetCustomButtonName(name);
    let presses = 0;
    tooltip.AddCustomButtonPressHandler(root, () => presses++);
    // The tooltip isn't on the screen yet, so this press doesn't count; the two in the loop make
    // 2.
    host.press(art.FirstButton("btn_more"));
    for (const target of ["tt_a", tooltip]) {
      manager.ShowTooltip("tt_a", false);
      host.press(art.FirstButton("btn_more"));
      manager.HideTooltip(target);
      host.advance(1);
      expect(manager.GetTooltipOnScreen()).toBeNull();
    }
    expect(presses).toBe(2);
  });

  it("refuses a tooltip without art, and knows no other names", () => {
    const manager = new CTooltipManager();
    manager.AddTooltip("k", null);
    expect(host.log.at(-1)).toBe("CTooltipManager::AddTooltip Cant add tooltip k without provided AEPlayer");
    // "k" was never added, so the callback must not run.
    manager.ShowTooltip("k", true, () => expect.unreachable());
    expect(manager.GetTooltip("k")).toBeNull();
  });
});
