import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine, type Handle } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CControlPanel } from "#GameScene/Game/ControlPanel/CControlPanel";
import { CDimmableRoll } from "#GameScene/Game/RespinGame/modules/DimmableRoll";
import { CRespinConfig } from "#GameScene/Game/RespinGame/modules/RespinConfig";
import { CRespinElementBase } from "#GameScene/Game/RespinGame/modules/RespinElementBase";
import { CRespinPayout } from "#GameScene/Game/RespinGame/modules/RespinPayout";
import { CRespinSound } from "#GameScene/Game/RespinGame/modules/RespinSound";
import { CRespinUIManager } from "#GameScene/Game/RespinGame/modules/RespinUIManager";
import { CRespinGame } from "#GameScene/Game/RespinGame/RespinGame";
import { controlPanelArt } from "#headless/art/controlPanel";
import { label, layer, num, player, sprite } from "#headless/compositions/art";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

/** 500 coins on three lines. */
const BET = 1500;

/** A machine whose symbols have a value: `beforeEach` gives those of the three reels one, two and three bets. */
class Game extends CGame {
  readonly respins = new CRespinGame(this);

  override CreateElement(xmlElement: Handle, elementParams: any) {
    return new CRespinElementBase(xmlElement, elementParams, false, this.respins);
  }

  override CreateControlPanel(lineButtons: Handle) {
    return new OldPanel(lineButtons);
  }

  element(reel: number): CRespinElementBase {
    return this.GetRollsManager()!.GetRoll(reel).GetElement(0) as CRespinElementBase;
  }
}

/** A panel of the older kind, which leaves the animation of its win field to the payout. */
class OldPanel extends CControlPanel {
  override IsV2(): boolean {
    return false;
  }
}
CGame.RegisterGameEngine(9, Game);

host.art({
  ...controlPanelArt,
  "skin.xsp": { parts: [sprite("GR_HIGHLIGHT"), sprite("DIM_LAYER")] },
  "value.xae": { parts: [num("num_count")] },
  "splash.xae": { duration: 2 },
  "win.xae": { duration: 1 },
});

let game: Game;

beforeEach(() => {
  const layers = { [engine.NORMAL_LAYER]: "value.xae", [engine.ACTIVE_LAYER]: "value.xae" };
  host.get(SlotMachines).open({ engineId: 9, reels: 3, symbols: [{ layers }] });
  host.advance(0.1);
  game = CGame.Get() as Game;
  for (const reel of [0, 1, 2]) game.element(reel).SetRate(reel + 1);
});

afterEach(() => host.get(SlotMachines).close());

describe("the settings", () => {
  it.each([
    [null, "first_spin_delay", 2],
    [{}, "respin_counter_type", "LoopPoint"],
    [{ first_spin_delay: 0 }, "first_spin_delay", 0],
    [{ first_spin_delay: "1.5" }, "first_spin_delay", "1.5"],
    [{ first_spin_delay: "soon" }, "first_spin_delay", 2],
    [{ auto_spin_close_popup_delay: 0 }, "auto_spin_close_popup_delay", 4],
    [{ popup_end: "" }, "popup_end", null],
  ] as const)("%j: %s is %j", (respin, name, value) => {
    expect(new CRespinConfig(respin && { respin }).GetParam(name)).toBe(value);
  });

  it.each([
    ["OS_EMSCRIPTEN", true, true, "web"],
    ["OS_IOS", true, true, "iphone"],
    ["OS_IOS", true, false, "ipad"],
    ["OS_IOS", false, false, "iphone"],
  ] as const)("on %s, phone %s, landscape %s: the win box of %s", (os, isPhone, isLandscape, name) => {
    host.replace("OS", engine[os]);
    host.replace("IPhone", isPhone);
    host.replace("JsCasinoSceneManagerIsLandscapeOrientation", () => isLandscape);
    const respin = { winbox_anim_web: "web", winbox_anim_iphone: "iphone", winbox_anim_ipad: "ipad" };
    expect(new CRespinConfig({ respin }).GetParam("winbox_anim")).toBe(name);
  });
});

describe("a dimmed reel", () => {
  const overlay = (roll: CDimmableRoll) => roll.GetDrawAfterLayer(10)!.GetOpacity();

  it("fades to its darkness, and from the start when it is dimmed again", () => {
    const roll = new CDimmableRoll(0, game);
    roll.Dim(0, true);
    host.advance(0.8);
    expect([overlay(roll), roll.m_useDimLayer]).toEqual([0.5, true]);
    roll.Dim();
    expect([overlay(roll), roll.m_useDimLayer]).toEqual([0, false]);
    host.advance(0.8);
    expect(overlay(roll)).toBe(0.5);
  });

  it("stays bright when it was freed in the middle of the fade", () => {
    const roll = new CDimmableRoll(0);
    roll.Dim();
    host.advance(0.3);
    roll.Undim();
    host.advance(1);
    expect(overlay(roll)).toBe(0);
  });
});

describe("a symbol with a value", () => {
  const text = (symbol: CRespinElementBase, look = engine.NORMAL_LAYER) =>
    symbol.GetParseLayerAE(look)!.GetSource()!.FirstNumLabel("num_count")!.GetText();

  it("shows it on each look, and hands it on to its copies", () => {
    const symbol = game.element(1);
    symbol.LoadActive();
    symbol.SetActiveState();
    const copy = symbol.GetCopy();
    copy.SetRoll(1);
    expect([copy.GetCreditValue(), text(copy), text(symbol, engine.ACTIVE_LAYER)]).toEqual([2 * BET, "3K", "3K"]);
    for (const rate of [0, -5, Number.NaN]) {
      copy.SetRate(rate);
      copy.UpdateNormalLabel();
      expect([copy.GetCreditValue(), text(copy)]).toEqual([0, ""]);
    }
  });

  it("is drawn as at first after the bonus, and forgets a value that holds for one spin", () => {
    const look = () => symbol.GetParseLayer(engine.NORMAL_LAYER)!;
    const symbol = new CRespinElementBase(game.element(0).GetProxyCopy(), null, true, game.respins);
    symbol.SetRate(4);
    look().SetLayerDrawAfter("above");
    look().SetIndexDraw(3);
    const later = symbol.GetCopy();
    game.respins.SetInProgress(true);
    symbol.ResetVisibility();
    expect([symbol.m_rate, look().GetLayerNameDrawAfter()]).toEqual([0, "above"]);
    game.respins.SetInProgress(false);
    for (const each of [symbol, later]) each.ResetVisibility();
    const drawings = [symbol, later].map((each) => {
      const own = each.GetParseLayer(engine.NORMAL_LAYER)!;
      return [own.GetLayerNameDrawAfter(), own.GetIndexDraw()];
    });
    expect(drawings).toEqual([
      ["", 0],
      ["above", 3],
    ]);
  });
});

describe("the payout", () => {
  function pay(respin: object, accepts: (element: CRespinElementBase) => boolean = () => true) {
    const payout = new CRespinPayout();
    payout.SetGame(game);
    payout.SetConfig(new CRespinConfig({ respin: { element_splash_anim: "splash.xae", ...respin } }));
    payout.SetSoundManager(new CRespinSound(game));
    payout.SetCheckElementHandler(accepts);
    const start = host.world.now;
    let time = -1;
    payout.SetPayoutEndCallback(() => {
      time = host.world.now - start;
    });
    payout.PrePayoutFlow();
    host.advance(7);
    return [Math.round(time * 60) / 60, payout.GetTotalWin() / BET, payout.GetIsFullReels()];
  }

  it.each([
    ["as long as the splashes take", {}, [6, 6, true]],
    ["as long as the settings say", { winbox_add_duration: 1.2 }, [3.6, 6, true]],
    ["at once when there is nothing to show", { element_splash_anim: "" }, [3 / 60, 0, true]],
  ])("goes on %s", (_name, respin, result) => {
    expect(pay(respin)).toEqual(result);
  });

  it("leaves out what the game says", () => {
    expect(pay({}, (element) => element !== game.element(1))).toEqual([4, 4, false]);
  });

  it("counts the win field up from what was won before, with the panel's animation", () => {
    const animations = host.record("JsAEPlayerCreateAutoDelete");
    game.GetSpin().GetFreeSpinData().gameWin = 100;
    pay({ winbox_anim_iphone: "win.xae" });
    expect(game.GetControlPanel()!.GetWinLabel()!.GetNum()).toBe(100 + 6 * BET);
    expect(animations.flat()).toEqual(Array(3).fill(["splash.xae", "win.xae"]).flat());

    game.SetIsFreeSpin(true);
    pay({});
    expect(game.GetControlPanel()!.GetTotalWinFreeSpinsLabel()!.GetNum()).toBe(6 * BET);
    expect(game.GetControlPanel()!.GetWinLabel()!.GetNum()).toBe(100 + 6 * BET);
  });
});

describe("the respin panel", () => {
  const counter = player("ae_respin_panel", [label("spin_count"), layer("ae_s_turn_on")], {
    loopPoints: ["0", "1", "2", "3", "completed"],
  });
  const state = (name: string) =>
    player(name, [player("ae_refill", { duration: 1 }), counter], { loopPoints: ["pause", "end"] });
  host.art({ "panel.xae": { parts: ["ae_respins", "ae_respins_1", "ae_respins_2"].map(state) } });

  function panel(respin_counter_type?: string) {
    const art = new CAEPlayer("panel");
    const manager = new CRespinUIManager(new CRespinConfig({ respin: { respin_counter_type } }), art);
    manager.Load(2);
    const parts = (name: string) => manager.m_aeRespinStates.map((part) => part.FirstAEPlayer(name)!);
    return {
      manager,
      points: () => parts("ae_respin_panel").map((part) => part.GetLoopPoint()!.GetName()),
      /** For each state, whether its refill animation has been started since the last call. */
      refilled: () => {
        const active = parts("ae_refill").map((part) => part.GetActive());
        manager.EnableRefill(false);
        return active;
      },
      counters: parts("ae_respin_panel"),
    };
  }

  it("shows a number or the end for each state, and refills full ones", () => {
    const { manager, points, refilled } = panel();
    expect(refilled()).toEqual([false, false]);
    manager.InitRespinCounter([0, 2]);
    expect([points(), refilled()]).toEqual([
      ["0", "2"],
      [true, true],
    ]);
    manager.UpdateRespinCounter([3, -1]);
    expect([points(), refilled()]).toEqual([
      ["3", "completed"],
      [true, false],
    ]);
    manager.UpdateRespinCounter([3, -2], false);
    expect([points(), refilled()]).toEqual([
      ["3", "completed"],
      [false, false],
    ]);
    manager.UpdateRespinCounter([1]);
    expect(points()).toEqual(["3", "completed"]);
  });

  it("counts in the list of its caller", () => {
    const { manager, points, refilled } = panel();
    const amounts = [2, 0];
    manager.UpdateRespinCounter(amounts);
    manager.IncreaseMeterCount();
    expect([amounts, points(), refilled()]).toEqual([
      [3, 1],
      ["3", "1"],
      [true, false],
    ]);
    manager.DecreaseAndUpdateMeterCounter();
    manager.PlayRefill();
    expect([amounts, refilled()]).toEqual([
      [2, 0],
      [true, false],
    ]);
  });

  it("can write the numbers, with an S for all but one", () => {
    const { manager, counters } = panel("TextLabel");
    manager.InitRespinCounter([1, 0]);
    const shown = counters.map((part) => [
      part.FirstFontLabel("spin_count")!.GetText(),
      part.FirstLayer("ae_s_turn_on")!.GetActive(),
    ]);
    expect(shown).toEqual([
      ["1", false],
      ["0", true],
    ]);
  });

  it("shows nothing without art, and refuses art that lacks a state", () => {
    const config = new CRespinConfig(null);
    const empty = new CRespinUIManager(config, new CAEPlayer("none"));
    empty.Load();
    empty.InitRespinCounter([3]);
    empty.Hide();
    expect([empty.m_aeRespin, empty.GetRefillDurationTime()]).toEqual([null, 0]);
    expect(() => new CRespinUIManager(config, new CAEPlayer("panel")).Load(3)).toThrow("ae_respins_3");
  });

  it("moves on when the bonus ends", () => {
    const { manager } = panel();
    manager.InitRespinCounter([1, 1]);
    manager.Hide();
    host.advance(2);
    expect(manager.m_aeRespinStates.map((part) => part.GetLoopPoint()!.GetName())).toEqual(["end", "end"]);
  });
});
