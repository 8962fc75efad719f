/*
 * Checks the script runner that the engine gets through `global_objects`, which runs code held in
 * compositions. Scripts here report back through the global `results` array and see their
 * composition as `rootPlayer` and its handle as `ae`.
 */
import { beforeEach, expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import "#CorvelFramework/corvel_JsEntryPoint";
import { engine } from "#engine";
import { sprite } from "#headless/compositions/art";
import { host } from "#headless/testing";

host.art({
  first: { loopPoints: ["show", "hide"], parts: [sprite("icon")] },
  second: { loopPoints: ["show", "hide"] },
});

const root = CCasinoSceneManager.Get();
const results: unknown[] = [];
let players: CAEPlayer[];

beforeEach(() => {
  // The name exists but is empty, so each test starts before any runner has laid out the tools.
  host.replace("AEEval", null);
  Object.assign(globalThis, { results });
  // Emptied in place, since scripts reach this same array through `globalThis`.
  results.length = 0;
  players = ["first", "second"].map((path) => new CAEPlayer(path));
  for (const player of players) root.AddChild(player);
  // Vitest runs the returned function after each test.
  return () => {
    for (const player of players) player.Delete();
  };
});

/** Makes a runner as the engine does, through `global_objects`. */
const makeRunner = () => engine.global_objects.AEScriptRunner!();

test("a script plays the composition that it belongs to", () => {
  const runner = makeRunner();
  for (const player of players) {
    runner.Run(
      player.engineHandle,
      "rootPlayer.SetLoopPointByName('hide', true); results.push(rootPlayer.engineHandle === ae)",
    );
  }
  // "hide" is the second loop point, index 1. One runner served both players, so `rootPlayer` has
  // to be set anew for each run.
  expect(players.map((player) => player.GetLoopPointIndex())).toEqual([1, 1]);
  expect(results).toEqual([true, true]);
});

test("a script finds the tools that the first runner laid out", () => {
  makeRunner();
  const tools = engine.AEEval;
  makeRunner().Run(
    players[0]!.engineHandle,
    `const icon = rootPlayer.FirstLayer("icon");
     results.push(AEEval.AELayerSource.GetSprite(icon).GetName(), AEEval.GetAeLayerSource(icon, ETtype.ET_Sprite).GetName());
     const { listener, animFinishHandler } = AEEval.CreateDboxAnimParams();
     results.push(listener, animFinishHandler, AEEval.CreateDboxAnimParams(rootPlayer).listener === ae);`,
  );
  expect(results).toEqual(["icon", "icon", null, null, true]);
  // The second runner reuses the tools instead of replacing them.
  expect(engine.AEEval).toBe(tools);
});

test("the engine hears of a failing script, and of its own missing name", () => {
  expect(() => makeRunner().Run(players[0]!.engineHandle, "rootPlayer.None()")).toThrow(TypeError);
  // A missing name is different from a null one: the runner can't even be made.
  Reflect.deleteProperty(globalThis, "AEEval");
  expect(makeRunner).toThrow(new ReferenceError("AEEval is not defined"));
});
