import { afterEach, describe, expect, it } from "vitest";
import { CGame } from "#GameScene/CGame";
import { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";
import { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { CGameModuleFactory } from "#GameScene/Game/GameExtended/CGameModuleFactory";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";
import { EGameExModules } from "#GameScene/Game/GameExtended/EGameExModules";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";

/** Logs all its events, from the constructor on. */
class Game extends CGameExtended {
  log: unknown[][] = [];

  constructor() {
    super();
    for (const [name, id] of Object.entries(EGameExEvents)) {
      this.GetEventsController().AddListener(id, this, (...data) => this.log.push([name.slice(3), ...data]));
    }
  }
}
CGame.RegisterGameEngine(1, Game);

const machines = host.get(SlotMachines);
const server = host.get(SlotServer);

function open(modules: unknown = {}): Game {
  machines.open({ config: { modules } });
  host.advance(0.5);
  return CGame.Get() as Game;
}
afterEach(() => {
  machines.close();
  server.opening = {};
});

describe("the events of a game", () => {
  it("tell of the engine's steps, from the opening to a spin", () => {
    server.opening = { pots: [1], jackpots: [{ type: "mini" }] };
    const game = open();
    const names = () => game.log.splice(0).map(([name]) => name);
    expect(game.log).toContainEqual(["InitPots", [1]]);
    expect(game.log).toContainEqual(["InitJackpots", [{ type: "mini" }]]);
    expect(names()).toEqual(["InitParse", "InitPots", "InitJackpots", "InitCustom"]);

    server.results.push({ pearls: 3, levelUp: { level: 5 } });
    game.SpinStart();
    host.advance(3);
    expect(game.log[0]).toEqual(["ParseSpin", expect.objectContaining({ pearls: 3 })]);
    expect(names()).toEqual(["ParseSpin", "OnReceiveGetBetsLevelUp", "PreFinishPrepareElements"]);

    game.SetCustomBet(0);
    game.SetCustomBetRestoring(500);
    game.EndFreeSpin(true);
    game.InitPots(null);
    expect(game.log).toEqual([["SetCustomBet", 0], ["EndFreeSpin"], ["InitPots"]]);
  });

  it("exist once they are registered; a second registration starts anew", () => {
    const game = open();
    const events = game.GetEventsController();
    const heard: unknown[] = [];
    const listen = (name: string) => events.AddListener(200, game, (data) => heard.push([name, data]));
    listen("too early");
    events.RunEvent(200, 1);
    events.RegisterEvent(200);
    events.AddListener(200, game, () => {
      throw new Error("broken");
    });
    listen("first");
    events.RunEvent(200, 2);
    events.RegisterEvent(200);
    listen("second");
    events.RunEvent(200, 3);
    expect(heard).toEqual([
      ["first", 2],
      ["second", 3],
    ]);
  });
});

it("leaves an unconfigured game as it is", () => {
  const game = open();
  expect(game.CreatePopUpBonusFreespin()).toBeNull();
  expect(game.CreatePopUpFreeSpinEnd()).toBeNull();
  expect(game.CreatePopUpExtraFreespin()).toBeNull();
  expect(game.CreatePayTable()).toBeNull();
  expect(game.IsMuteBgMusicDuringExtraFreespin()).toBe(true);
  expect([game.IsProportionalScale([2, 2, 1]), game.IsProportionalScale([2, 1, 1])]).toEqual([true, false]);
});

describe("a module", () => {
  class Sign extends CGameExtendedModule {
    constructor(factory: CGameModuleFactory) {
      super(factory, "sign");
      this.m_createFunc = () => ({ ...this.GetConfig(), ...this.GetInputData() });
    }
  }
  const sign = (config: unknown) => new Sign(open({ sign: config }).GetModulesFactory());
  const signs = [
    { text: "none" },
    { id: "7", text: "text" },
    null,
    { id: 7, text: "first" },
    { id: 7, text: "second" },
  ];

  it.each([
    ["the only entry, whatever the condition", { text: "one" }, { id: 7 }, "one"],
    ["the first element without a condition", signs, {}, "none"],
    ["the first element that fits", signs, { id: 7 }, "first"],
    ["the element that fits all conditions", signs, { id: 7, text: "second" }, "second"],
    ["nothing when no element fits", signs, { id: 8 }, undefined],
    ["nothing from an empty text", "", {}, undefined],
    ["nothing from a 0", 0, {}, undefined],
  ])("finds %s", (_case, config, condition, text) => {
    expect(sign(config).AddCondition(condition).GetObject()?.text).toBe(text);
  });

  it("keeps the configuration that it has found, and makes a new product each time", () => {
    const module = sign(signs).AddCondition("id", 9);
    expect(module.GetObject()).toBeNull();
    module.SetCondition({ id: 7 }).SetInputData({ size: 1 }).AddInputData("size", 2);
    const product = module.GetObject();
    expect(product).toEqual({ id: 7, text: "first", size: 2 });
    expect(module.AddCondition("id", 9).GetObject()).toEqual(product);
    expect(module.GetObject()).not.toBe(product);
  });

  it("answers a default only for settings that are missing", () => {
    const module = sign({ text: null, size: 0 });
    expect(["text", "size", "colour"].map((key) => module.GetConfigItemWithDefault(key, "default"))).toEqual([
      null,
      0,
      "default",
    ]);
    expect(sign("plain").GetConfigItemWithDefault("length", "default")).toBe("default");
  });

  it("is kept only when it is the paytable's", () => {
    const factory = open({ dynamic_paytable: true, sign: {} }).GetModulesFactory();
    const { gem_DynamicPaytable, gem_SetupSpinSpeed } = EGameExModules;
    factory.CreateInstance(gem_SetupSpinSpeed);
    expect([factory.Create(gem_DynamicPaytable), factory.Create(99)]).toEqual([null, null]);
    expect(factory.GetModuleInstance(gem_SetupSpinSpeed)).toBeNull();
    expect(factory.GetModuleInstance(gem_DynamicPaytable)).not.toBeNull();
  });
});
