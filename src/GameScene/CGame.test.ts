/*
 * Checks the base class of the slot machines against the headless engine: which object counts as
 * the running game, which steps a game class changes, how the engine's texts are parsed, and which
 * objects a game makes. `open` starts a machine with the given settings and returns its game, and
 * the hook after each test closes it. The engine id picks the class: 1 is the plain base, 2 is
 * `Fruits`, and 99 stays unregistered on purpose.
 */
import { afterEach, describe, expect, it } from "vitest";
import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine, type Handle } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CRespinSymbol } from "#GameScene/Game/Feature/RespinFeature/CRespinSymbol";
import { CBlankElement } from "#GameScene/Game/RollsManager/GameElement/CBlankElement";
import { CConsistingElement } from "#GameScene/Game/RollsManager/GameElement/CConsistingElement";
import { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import { CRevealElement } from "#GameScene/Game/RollsManager/GameElement/CRevealElement";
import { SoundSetVolume } from "#GameScene/SoundSetVolume";
import type { Machine } from "#headless/slot/machine";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import { CPopUp } from "#PopUp/CPopUp";

const machines = host.get(SlotMachines);

class Fruits extends CGame {
  infos: unknown[] = [];

  override ChangeGameInfo(info: string) {
    this.infos.push(info);
    // Null leaves the engine's text in force, and a record takes its place. The first call gives
    // the one, later calls the other, so one game covers both cases.
    return this.infos.length > 1 ? { changed: true } : null;
  }
}
CGame.RegisterGameEngine(1, CGame);
CGame.RegisterGameEngine(2, Fruits);

function open(machine: Partial<Machine> = {}): CGame {
  machines.open(machine);
  host.advance(0.1);
  return CGame.Get()!;
}

/** A plain node that stands for an engine's game, for a test that calls `SetGame` itself. */
const engineGame = () => host.behind(new CNode()) as unknown as Handle;

afterEach(() => machines.close());

describe("the current game", () => {
  it("is the object of the registered class until its node goes", () => {
    expect(CGame.Get()).toBeNull();
    const game = open({ engineId: 2 });
    expect(game).toBeInstanceOf(Fruits);
    expect(CGame.Get()).toBe(game);

    let during: CGame | null = game;
    // This handler is added after the one from `SetGlobalGame`. When it runs, `Get` must already
    // return null, neither the record nor a new wrapper of the closing game.
    game.SetOnDeleteHandler(new CNode(), () => {
      during = CGame.Get();
    });
    machines.close();
    expect([during, CGame.Get(), game.proxy]).toEqual([null, null, null]);
  });

  it("is a new plain wrapper each time while the engine runs a game without a class", () => {
    const game = open({ engineId: 99 });
    expect(game.constructor).toBe(CGame);
    // Nothing is recorded for an unregistered id, so `Get` wraps the engine's game anew. Such
    // wrappers can't be compared by identity.
    expect(CGame.Get()).not.toBe(game);
    expect(game.IsGameReady()).toBe(true);
  });

  it("stays when the game that it has replaced goes late", () => {
    const [first, second] = [new CGame(), new CGame()];
    const node = engineGame();
    first.SetGame(node);
    second.SetGame(engineGame());
    // The handler of `first` runs while `second` is recorded. It clears the record only if that
    // still holds its own game.
    engine.JsNodeDelete(node);
    expect(CGame.Get()).toBe(second);
    second.Delete();
    expect(CGame.Get()).toBeNull();
  });
});

it("tells the engine which steps a game changes", () => {
  const game = open({ engineId: 2 });
  const names = ["ChangeGameInfo", "ParseSpin", "no such step"];
  // `Fruits` overrides the first name and inherits the second. The third is undefined on both the
  // object and the base prototype, so the two are equal and it counts as not overridden.
  expect(names.map((name) => game.IsPropertyOverridden(name))).toEqual([true, false, false]);
  // A function set on the object itself counts too, since the lookup starts at the object and not
  // at its class.
  game.ParseSpin = () => {};
  expect(game.IsPropertyOverridden("ParseSpin")).toBe(true);
});

it("offers a game the change of its skin, and the show of a reel that may complete a bonus", () => {
  const game = open();
  const offered: unknown[] = [];
  // The entry point wraps the engine's handles in new nodes, so the layer is compared by its
  // handle.
  game.SmoothChangeSkinFBO = (fade, attach) => offered.push(fade.GetName(), attach.engineHandle);
  game.SlotFireFix = (reel) => offered.push(reel);
  game.ChangingSkin(true);
  host.frame();
  game.GetRollsManager()!.GetRoll(2).SlotFire();
  expect(offered).toEqual(["fade", game.GetSkin().engineHandle, 2]);
});

describe("what the engine passes as text", () => {
  it("reaches the game parsed, but for replaced game information", () => {
    const game = open({ engineId: 2 }) as Fruits;
    machines.game!.replaceInfo('{"a":1}');
    expect(game.m_gameInfo).toEqual({ a: 1 });
    // This is the second call, so the record from `Fruits` replaces the empty list that was sent.
    machines.game!.replaceInfo("[]");
    expect(game.m_gameInfo).toEqual({ changed: true });
    // `ChangeGameInfo` gets the raw text, unlike the other steps, whose entry points parse it
    // first.
    expect(game.infos).toEqual(['{"a":1}', "[]"]);
    // The base has no features and returns null, which reaches the engine as the JSON text "null".
    expect(game.GetFeaturesInternal()).toBe("null");
  });

  it("fails before the step when it can't be read", () => {
    const game = open();
    const parsed = host.record("JsGameParseWins");
    // `JSON.parse` throws before `ParseWins` is called, so the engine gets no wins and the record
    // stays empty.
    expect(() => game.ParseWinsInternal("{")).toThrow(SyntaxError);
    expect(parsed).toEqual([]);
  });
});

describe("the answer to a spin", () => {
  it("is parsed once, until the next one comes", () => {
    const game = open();
    const first = game.m_spinResponseJson;
    expect(game.m_spinResponseJson).toBe(first);
    game.ResetSpinResponseJson();
    expect(game.m_spinResponseJson).not.toBe(first);

    const written = { result: 1 };
    game.m_spinResponseJson = written;
    expect(game.m_spinResponseJson).toBe(written);
    // New game information drops the parsed answer. The next read gives an equal but different
    // object, so a written answer has to outlast the reset.
    game.ChangeGameInfoInternal("");
    expect(game.m_spinResponseJson).toEqual(written);
    expect(game.m_spinResponseJson).not.toBe(written);
  });

  it("is parsed on every read when the engine wants it so", () => {
    // `SetGame` reads the setting once, so it has to be off only while the machine opens. It is
    // put back at once because the tests share `machines`.
    machines.isSpinDataKept = false;
    const game = open();
    machines.isSpinDataKept = true;
    const written = { result: 1 };
    game.m_spinResponseJson = written;
    expect(game.m_spinResponseJson).toEqual(written);
    expect(game.m_spinResponseJson).not.toBe(written);
    expect(game.GetSpin().GetSpinData().GetWheels()).not.toBe(game.GetSpin().GetSpinData().GetWheels());
  });
});

describe("the objects that a game makes", () => {
  // The order of the checks decides: `reveal` wins over `consisting`, and that over `type`. A
  // `reveal` of 0 counts as absent, and the type is compared exactly, so "Blank" makes a plain
  // symbol.
  it.each([
    [{}, CGameElement],
    [{ reveal: 5, consisting: true, type: "blank" }, CRevealElement],
    [{ reveal: 0, type: "respin" }, CRespinSymbol],
    [{ consisting: true, type: "respin" }, CConsistingElement],
    [{ type: "blank" }, CBlankElement],
    [{ type: "Blank" }, CGameElement],
  ])("symbol %j", (attrs, Class) => {
    const game = open({ symbols: [attrs] });
    expect(game.GetElement(0)?.constructor).toBe(Class);
    expect(game.GetElement(0)?.m_elementParams?.attrs).toMatchObject(attrs);
  });

  it("panel, with the art that the configuration names", () => {
    const panels = host.record("JsControlPanel");
    const game = open({ config: { controlPanelDynamic: "panel" } });
    // The configuration names no art for free spins, so the second path falls back to an empty
    // text.
    expect(panels.map(([, ...paths]) => paths)).toEqual([["panel", ""]]);
    expect(game.GetControlPanel()).toBe(game.m_controlPanel);
  });

  it("reels, which only the game itself can answer before the engine asks", () => {
    // An object that isn't bound to a game has no reels yet: `CreateRollsManagerInternal` stores
    // them when the engine asks.
    expect(new CGame().GetRollsManager()).toBeNull();
    expect(open().GetRollsManager()?.GetRollsSize()).toBe(5);
  });
});

it("gets ready late when the player chooses his bet first", () => {
  class Choosing extends CGame {
    popup = new CPopUp();

    override GameIsReady() {
      // The flag has to be set before `ShowBetPopup`, which reads it once to decide whether
      // deleting the popup lets the player spin. The base step isn't called here, so without that
      // the game would never get ready.
      this.m_chooseBetShowingPopup = true;
      this.ShowBetPopup(this.popup);
    }
  }
  CGame.RegisterGameEngine(3, Choosing);
  const game = open({ engineId: 3 }) as Choosing;
  expect(game.IsGameReady()).toBe(false);
  game.popup.Delete();
  expect(game.IsGameReady()).toBe(true);
});

it("answers nothing where the engine has an empty answer", () => {
  const game = open();
  game.InitSymbolsSequences([[[1, 2, 3, 4]]]);
  // The answer holds positions in the reel's sequence 1, 2, 3, 4: symbol 3 is at 2, 4 is at 3, and
  // 1 follows at 0 because the reel wraps around. Symbols 3 and 1 aren't neighbours, so the next
  // call finds nothing.
  expect(game.SetCombinationRoll([3, 4, 1], 0)).toEqual([2, 3, 0]);
  expect(game.SetCombinationRoll([3, 1], 0)).toBeNull();

  game.SetInitAfterFreeSpinsValue({ bet: 5 });
  expect(game.GetInitAfterFreeSpinsValue()).toEqual({ bet: 5 });
  game.SetInitAfterFreeSpinsValue(0);
  expect(game.GetInitAfterFreeSpinsValue()).toBeNull();
});

// A single number applies whatever the index is, while a list is read at the index. A missing
// entry, 0 or a text gives full volume, so 0 doesn't mute a sound.
it.each([
  ["a number", 0.5, -1, 0.5],
  ["a number, with an index", 0.5, 2, 0.5],
  ["nothing", undefined, -1, 1],
  ["0", 0, -1, 1],
  ["a list", [0.1, 0.2, 0.3], 2, 0.3],
  ["a list with a text at the index", [0.1, "loud"], 1, 1],
])("sets a sound's volume from %s", (_name, entry, index, volume) => {
  const sound = new CBaseSound(new CProxy(engine.JsSoundOAL("", 0, false)));
  SoundSetVolume({ click: entry }, sound, "click", index);
  expect(sound.GetVolume()).toBe(volume);
});
