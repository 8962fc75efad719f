import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { gamePopupArt } from "#headless/art/gamePopups";
import { button, num, type Part } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { Settings } from "#headless/files/Settings";
import { type GamePopup, SharedResults, type SharePopup } from "#headless/popups/GamePopup";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import type { EngineSound } from "#headless/sound/EngineSound";
import { host } from "#headless/testing";
import { CPopUpChooseBet } from "#PopUp/GamePlayPopUp/CPopUpChooseBet";
import { CPopUpEndBonus } from "#PopUp/GamePlayPopUp/CPopUpEndBonus";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import { CPopUpGameEntry } from "#PopUp/GamePlayPopUp/CPopUpGameEntry";
import { CPopUpStartBonus } from "#PopUp/GamePlayPopUp/CPopUpStartBonus";
import { CPopUpGameSpecial } from "#PopUp/Special/CPopUpGameSpecial";

const LAYOUT = "Data/Graphics/Game/FreeSpin/fscompleted";
const { eNoAnim } = engine.TypeShowAnim;

CGame.RegisterGameEngine(1, CGame);
host.get(Environment).games.set(1, { name: "Fruits" });
const machines = host.get(SlotMachines);
const queue = host.get(PopupQueue);
let game: CGame;

beforeEach(() => {
  host.art({
    ...gamePopupArt,
    "Data/Games/Fruits/entry": { parts: [button("btn_ok")] },
    "Data/Games/Fruits/intro": { loopPoints: ["start", "middle"], duration: 2 },
  });
  machines.open({ config: { common: { popups: { entryPopup: "entry", firstEntryPopup: "intro" } } } });
  host.advance(0.5);
  game = CGame.Get()!;
});
afterEach(() => {
  for (const popup of queue.onScreen) popup.delete();
  machines.close();
  host.advance(0.5);
});

function show<T extends CPopUpGame>(popup: T): T {
  queue.add(host.behind<GamePopup>(popup));
  host.advance(0.5);
  return popup;
}

describe("an in-game popup", () => {
  it("keeps the layout that it has loaded last", () => {
    const popup = new CPopUpGame(eNoAnim);
    expect(popup.m_res).toBeNull();
    const [first, second] = [popup.LoadResource(LAYOUT), popup.LoadResourceAE(LAYOUT)];
    expect([popup.m_res, first.proxy, popup.GetResource().IsEqual(second)]).toEqual([second, null, true]);

    const shared = new CPopUpEndBonus();
    shared.LoadResource(LAYOUT);
    expect(shared.m_res).toBeNull();
  });

  it("sounds when it comes and when it goes, and not before", () => {
    const popup = new CPopUpGame(eNoAnim);
    const sounds = [new CSoundOAL("open.mp3", 0, false), new CSoundOAL("close.mp3", 0, false)] as const;
    popup.SoundOpenPopUp(sounds[0]);
    popup.SoundClosePopUp(sounds[1]);
    const states = () => sounds.map((sound) => host.behind<EngineSound>(sound).state);
    expect(states()).toEqual(["stopped", "stopped"]);
    show(popup);
    expect(states()).toEqual(["playing", "stopped"]);
    popup.OnClose();
    expect(states()[1]).toBe("playing");
  });

  it("keeps the back key to itself, goes with the space key, and takes part in its deletion", () => {
    const log: string[] = [];
    class Logging extends CPopUpGame {
      override OnDelete() {
        log.push("OnDelete");
        super.OnDelete();
      }
    }
    const popup = show(new Logging(eNoAnim));
    expect([queue.pressBack(), popup.proxy === null]).toEqual([true, false]);
    host.behind<GamePopup>(popup).pressSpace();
    host.advance(0.5);
    expect([log, popup.proxy]).toEqual([["OnDelete"], null]);
  });

  it("tells the owner of a special one about the back key", () => {
    const log: string[] = [];
    const popup = show(new CPopUpGameSpecial(eNoAnim, true, true));
    popup.SetOnBackHandler(game, () => log.push("back"));
    queue.pressBack();
    expect(log).toEqual(["back"]);
  });
});

describe("bonus popups", () => {
  it("give the engine only the arguments that are there", () => {
    const created = host.record("JsPopUpStartBonus");
    new CPopUpStartBonus();
    new CPopUpStartBonus(eNoAnim);
    new CPopUpStartBonus(null, true);
    new CPopUpStartBonus(eNoAnim, false);
    expect(created).toEqual([[], [eNoAnim], [], [eNoAnim, false]]);
  });

  it("share a result once, if the player wants that", () => {
    const { feeds } = host.get(SharedResults);
    for (const isWanted of [false, true]) {
      const popup = show(new CPopUpEndBonus());
      popup.AddOrRemoveShareCheckbox(popup.LoadResource(LAYOUT), 0, true);
      host.behind<SharePopup>(popup).shareBox!.isOn = isWanted;
      popup.CollectPressed();
      popup.OnClose();
      host.advance(0.5);
    }
    expect(feeds).toEqual([engine.eShareFeedType.eSFT_winFreeSpins]);
  });
});

describe("the entry popup", () => {
  const isLocked = () => game.GetControlPanel()!.IsPanelLocked();

  it.each(["button", "space key", "owner"])("waits for its %s at the first launch, counted at once", (way) => {
    host.get(Settings).values.delete("game_launched_1");
    game.GetControlPanel()!.LockControlPanel(true);
    const popup = show(new CPopUpGameEntry(game));
    expect([host.get(Settings).values.get("game_launched_1"), popup.m_btnScreen, isLocked()]).toEqual([
      true,
      null,
      true,
    ]);
    if (way === "owner") popup.OnClose();
    else if (way === "space key") host.behind<GamePopup>(popup).pressSpace();
    else host.press(popup.m_res!.FirstButton("btn_ok"));
    host.advance(0.5);
    expect([popup.proxy, isLocked()]).toEqual([null, false]);
  });

  it("plays to its end later on, and a touch takes it on by one step", () => {
    host.get(Settings).values.set("game_launched_1", true);
    game.GetControlPanel()!.LockControlPanel(true);
    const popup = show(new CPopUpGameEntry(game));
    expect(isLocked()).toBe(false);
    const steps = host.record("JsAEPlayerNextLoopPoint");
    expect([host.press(popup.m_btnScreen), host.press(popup.m_btnScreen), steps.length]).toEqual([true, false, 1]);
    popup.OnBack();
    host.advance(1);
    expect(popup.proxy).not.toBeNull();
    (popup.m_res as unknown as { NextLoopPoint(): void }).NextLoopPoint();
    host.advance(2);
    expect(popup.proxy).toBeNull();
  });
});

describe("the choice of a bet", () => {
  const amounts = ["num_jackpot_1", "num_jackpot_2", "num_button_1", "num_button_2"];
  const parts: Part[] = [...amounts.map((name) => num(name)), button("btn_choose_1"), button("btn_choose_2")];

  function choose(height: number): CPopUpChooseBet {
    host.art({ "Data/bets": { size: [800, height], parts } });
    const popup = new CPopUpChooseBet(game, eNoAnim);
    popup.LoadResource("Data/bets");
    return popup;
  }

  it("makes the chosen total bet the game's", () => {
    game.SetNumLines(20);
    game.SetBonusLines(5);
    const panel = game.GetControlPanel()!;
    panel.LockControlPanel(true);
    const popup = choose(600);
    popup.Init([100, 500], [1000, 250]);
    game.ShowBetPopup(popup);
    const texts = amounts.map((name) => popup.m_res!.FirstNumLabel(name)!.GetText());
    expect(texts).toEqual(["$1,000", "$250", "$100", "$500"]);

    expect(popup.OnBack()).toBe(false);
    host.press(popup.m_res!.FirstButton("btn_choose_2"));
    expect([game.GetBet(), game.GetTotalBet(), panel.IsPanelLocked()]).toEqual([20, 500, false]);
    host.advance(0.5);
    expect(popup.proxy).toBeNull();
    game.SetBonusLines(0);
  });

  it.each([
    [2, 0.5, true],
    [2, 0.5, false],
    [0.5, 1, true],
  ])("fits a layout of %f screens' height into the screen", (heights, fit, isPhone) => {
    host.replace("IPhone", isPhone);
    const scaled = host.record("JsGameCountProportionalScale");
    choose(host.world.root.size[1] * heights);
    expect(scaled).toEqual([[game.engineHandle, [1, 1], isPhone ? fit * 0.95 : fit, 2048]]);
  });
});
