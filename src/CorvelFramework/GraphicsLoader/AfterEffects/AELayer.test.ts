/*
 * Drives the layer wrappers against a headless engine, so frames and seconds pass only when a test
 * asks `host` for them. One composition, `menu`, is declared as art up front, and each test finds
 * its layers by name in a fresh player of it. The cases cover a layer's source, states, settings,
 * time, transform and box layout, and end with what the constructors accept. Most expected numbers
 * follow from the art, such as the events at 1 and 2 seconds.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { AEEvent } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEEvent";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { AELoopPoint } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELoopPoint";
import { CAEPlayer, GetAeLayerSource } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { engine } from "#engine";
import { box, button, label, layer, num, player, pyro, scroll, sprite } from "#headless/compositions/art";
import { host } from "#headless/testing";

// Registered before the tests run, because `beforeEach` builds its player from this name. In
// `balance`, `plate` names no state while the other two sprites also list `all`; the state tests
// rest on that difference.
host.art({
  menu: {
    duration: 5,
    loopPoints: { show: 0, hide: 4 },
    parts: [
      sprite("icon", { comment: "an icon", userData: { width: 5 } }),
      label("text"),
      num("num"),
      button("btn"),
      player("ae_coins", [], { loopPoints: ["in"] }),
      pyro("sparks"),
      layer(
        "balance",
        [sprite("coin", { state: "coins,all" }), sprite("gem", { state: "gems,all" }), sprite("plate")],
        { states: "coins,gems,all", events: { half: 1, full: 2 }, out: 2 },
      ),
      box("items", "vertical", [sprite("line", { state: "vip" }), sprite("back", { number: 0 })]),
      scroll("scrl_list", [300, 200], []),
    ],
  },
});

const root = CCasinoSceneManager.Get();
let log: string[] = [];
let menu: CAEPlayer;
const find = (name: string) => menu.FirstLayer(name)!;

// The returned function is the cleanup that vitest runs after each test. It deletes only `menu`
// and what hangs under it, so a node that a test puts under `root` must be deleted by that test.
beforeEach(() => {
  log = [];
  menu = new CAEPlayer("menu");
  root.AddChild(menu);
  return () => menu.Delete();
});

describe("sources", () => {
  test("come in the class of their kind, or not at all", () => {
    const getters = Object.entries(AELayerSource);
    // Tries each getter on the same layer, so a list with a single name also proves that the other
    // getters returned null.
    const kindsOf = (name: string) => getters.filter(([, get]) => get(find(name))).map(([getter]) => getter);
    const kinds = ["icon", "text", "num", "btn", "ae_coins", "sparks", "balance", "scrl_list"].map(kindsOf);
    expect(kinds).toEqual([
      ["GetSprite"],
      ["GetBMFontLabel"],
      ["GetSmoothNumChangeLabel"],
      ["GetButton"],
      ["GetAEPlayer"],
      ["GetPyro"],
      ["GetAECompitem"],
      ["GetAECompScrolling"],
    ]);
  });

  test("come in the class that the caller names, whatever they are", () => {
    const { ET_Text, ET_SmoothNumChangeLabel, ET_AEPlayer, ET_Sprite } = engine.ETtype;
    const types = [ET_Text, ET_SmoothNumChangeLabel, ET_AEPlayer, ET_Sprite, 999];
    // Comparing constructors checks the exact class, where an `instanceof` check would let a
    // subclass pass. The last type, 999, still yields a `CSprite`.
    expect(types.map((type) => GetAeLayerSource(find("icon"), type)?.constructor)).toEqual([
      CBMFontLabel,
      CSmoothNumChangeLabel,
      CAEPlayer,
      CSprite,
      CSprite,
    ]);
  });

  test("give way to new ones, and live on when they were moved elsewhere", () => {
    const icon = find("icon");
    const [old, kept] = [AELayerSource.GetSprite(icon)!, new CSprite("kept")];
    icon.ChangeSource(kept, engine.ETtype.ET_Sprite);
    // The replaced sprite is deleted with the swap, which leaves its wrapper without a proxy.
    // `CreateSource` answers true here because the layer has a source.
    expect([old.proxy, icon.CreateSource()]).toEqual([null, true]);
    // Giving the source another parent takes it out of the layer, which then has none, and
    // `CreateSource` can't bring one back.
    root.AddChild(kept);
    expect([AELayerSource.GetSprite(icon), icon.CreateSource()]).toEqual([null, false]);
    icon.ChangeSource(new CAEPlayer("menu"), engine.ETtype.ET_AEPlayer);
    // The new source is itself a `menu` player, so the path leads through the `icon` layer to the
    // label inside that inner player.
    expect(menu.FirstFontLabel("icon/text", true)).not.toBeNull();
    expect([icon.GetType(), kept.IsDelete()]).toEqual([engine.ETtype.ET_AEPlayer, false]);
    // It now hangs under `root`, out of reach of the cleanup that deletes `menu`.
    kept.Delete();
  });

  test("go with their layer", () => {
    const coins = menu.FirstAEPlayer("ae_coins")!;
    find("ae_coins").Delete();
    expect([coins.proxy, menu.FirstLayer("ae_coins")]).toEqual([null, null]);
  });
});

describe("states", () => {
  // Lists the visible sprites in this fixed order, whatever order the states were named in.
  const shown = (above: AELayer) => ["coin", "gem", "plate"].filter((name) => above.FirstLayer(name)!.GetActive());

  test("replace each other, several at once too", () => {
    const balance = find("balance");
    const activate = (state: string) => {
      balance.ActivateState(state);
      return shown(balance);
    };
    expect(shown(balance)).toEqual(["plate"]);
    // The states are activated one after another on the same layer, so each row also shows that
    // the previous state is gone: `coins` after `gems` hides `gem` again. `none` is not in the
    // layer's set, yet activating it clears the others and leaves only the stateless `plate`.
    expect(["gems", "coins", "coins,gems", "all", "none"].map(activate)).toEqual([
      ["gem", "plate"],
      ["coin", "plate"],
      ["coin", "gem", "plate"],
      ["coin", "gem", "plate"],
      ["plate"],
    ]);
    expect(["gems", "none"].map((state) => balance.IsSupportedState(state))).toEqual([true, false]);
    expect(find("icon").IsSupportedState("gems")).toBe(false);
  });

  test("belong to each copy alone", () => {
    const balance = find("balance");
    balance.ActivateState("gems");
    const copy = balance.GetCopy();
    balance.ActivateState("coins");
    expect([copy.GetKeyName(), shown(copy)]).toEqual(["balance", ["gem", "plate"]]);
  });
});

test("a layer answers what the art says of it", () => {
  const [icon, line, back] = [find("icon"), find("line"), find("back")];
  icon.SetName("btn_automation");
  expect([icon.GetKeyName(), icon.GetComment(), icon.GetJSON_UserData(), icon.GetSettings()]).toEqual([
    "icon",
    "an icon",
    { width: 5 },
    {},
  ]);
  // `line` got the number 1 from its place in the box, though the art gives it none, while `back`,
  // declared with number 0, has no box settings at all.
  expect([line.GetComment(), line.GetJSON_UserData(), line.GetSettings(), back.GetSettings()]).toEqual([
    "",
    null,
    { DBOX_element: { Number: 1 }, SBOX_state: { state: "vip" } },
    {},
  ]);
  // The text `null` parses without an error, so it is the `??` fallback in `readSettings` that
  // makes the empty record. The next replacement takes the catch branch instead, which also logs.
  host.replace("JsAELayer_GetSettings", () => "null");
  expect(icon.GetSettings()).toEqual({});
  host.replace("JsAELayer_GetSettings", () => "");
  expect(icon.GetSettings()).toEqual({});
  expect(host.log.pop()).toMatch(/^JS AELayer GetSettings error /);
});

describe("time", () => {
  const hear = (balance: AELayer) => {
    for (const name of ["half", "full"]) balance.SetOnHandler(name, root, () => log.push(name));
  };

  test("is that of the composition, until the layer is taken out of it", () => {
    const balance = find("balance");
    hear(balance);
    // `hide` stands at 4 seconds, so the timeline has room to run on and passes `half` at 1 before
    // the first check.
    menu.SetLoopPointByName("hide");
    host.advance(1.5);
    expect(balance.GetCurrentTime()).toBeCloseTo(1.5);
    // From here the composition's next 3 seconds leave the layer at 0, and `full` is never heard.
    balance.SetAEUpdate(false);
    balance.SetCurrentTime(0);
    host.advance(3);
    expect([log, balance.GetCurrentTime(), balance.GetAEUpdate()]).toEqual([["half"], 0, false]);
    balance.SetAEUpdateAndActive(true);
    menu.Replay();
    expect(balance.GetAEEvent("half")!.GetEventTime()).toBe(1);
    expect(balance.GetAEEvent("none")).toBeNull();
  });

  test("is moved by actions: at its own pace, in a given time, or at a speed", () => {
    const balance = find("balance");
    // Keeps the composition from moving the layer, so that the actions alone account for the times
    // read below.
    balance.SetAEUpdate(false);
    hear(balance);
    const times = (...actions: ReturnType<typeof AELayer.ActionRewind>[]) =>
      actions.map((action) => {
        menu.AddAction(action);
        host.advance(0.5);
        const time = balance.GetCurrentTime();
        host.advance(2);
        return [Number(time.toFixed(3)), balance.GetCurrentTime(), action.proxy];
      });
    // The actions are all created before the first one runs, yet each starts where the previous
    // one left the layer. The first plays 0 to 2 at normal pace, the second goes from 2 back to 1
    // in one second and so stands at 1.5 halfway, and the third covers 1 to 2 at speed 4 in 0.25
    // seconds, so it is done by the first reading.
    expect(
      times(
        AELayer.ActionRewind(balance, 0, balance.GetOutPoint()),
        AELayer.ActionRewindTo(balance, 1, 1),
        AELayer.ActionRewindBy(balance, 1, 0, 4),
      ),
    ).toEqual([
      [0.5, 2, null],
      [1.5, 1, null],
      [2, 2, null],
    ]);
    // The first action passes both events, the second runs backwards and adds nothing, and the
    // third starts on `half` without raising it again, so it adds only `full`.
    expect(log, "only on the way forward").toEqual(["half", "full", "full"]);
    expect(() => AELayer.ActionRewindTo(new CSprite() as AELayer, 1)).toThrow(
      "Incorrect parameter type - node, expected to be an AELayer",
    );
  });
});

test("a transform is changed by so much", () => {
  const icon = find("icon").SetScale([0.5, 2]).SetOpacity(0.4);
  const { eDT_Opacity, eDT_Scale } = engine.eDataType;
  // 0.4 + 1 would be 1.4, but opacity stops at 1. For scale, the third argument picks the axis:
  // 0.5 + 0.5 and 2 - 1 both give 1.
  icon.ChangeTransformPropValue(eDT_Opacity, 0, 0, 1);
  icon.ChangeTransformPropValue(eDT_Scale, 0, 0, 0.5);
  icon.ChangeTransformPropValue(eDT_Scale, 0, 1, -1);
  expect([icon.GetOpacity(), icon.GetScale()]).toEqual([1, [1, 1]]);
});

test("a box follows its items in every frame while it is asked to", () => {
  const items = find("items");
  const alignments = host.record("JsAELayer_DboxAlignment");
  // Disabling first must leave the flag undefined, since `EnableDboxUpdate` hooks the layer up to
  // frame updates only while it is undefined.
  items.DisableDboxUpdate();
  expect(items.dboxUpdateEnabled).toBeUndefined();
  items.EnableDboxUpdate();
  items.EnableDboxUpdate();
  host.frame();
  host.frame();
  items.DisableDboxUpdate();
  host.frame();
  expect(alignments).toHaveLength(2);
});

test.each([
  ["AELayer", AELayer],
  ["AELoopPoint", AELoopPoint],
  ["AEEvent", AEEvent],
])("%s only wraps what the engine made", (name, Class) => {
  // A bare engine handle is refused even though it is valid; it has to arrive inside a `CProxy`,
  // as the last line does it.
  const handle = engine.JsNode();
  expect(() => new Class(handle as unknown as CProxy)).toThrow(
    new TypeError(`Cannot construct ${name} instance from not appropriate arg type`),
  );
  expect(new Class(new CProxy(handle)).engineHandle).toBe(handle);
});
