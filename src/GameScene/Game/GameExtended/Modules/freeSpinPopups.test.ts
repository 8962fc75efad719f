import { afterEach, beforeEach, describe, expect, it } from "vitest";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";
import { button, label, num } from "#headless/compositions/art";
import { Files } from "#headless/files/Files";
import { PopupQueue } from "#headless/popups/PopupQueue";
import type { EngineGame } from "#headless/slot/EngineGame";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { EngineSound } from "#headless/sound/EngineSound";
import { host } from "#headless/testing";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

CGame.RegisterGameEngine(1, CGameExtended);
const machines = host.get(SlotMachines);
const queue = host.get(PopupQueue);

const modules = {
  popup_free_spin_start: [{ id: 2 }, { id: 1, file_name: "start.xae", open_sound: "drums.mp3" }],
  popup_free_spin_end: { file_name: "end.xae" },
  popup_free_spin_extra: { file_name: "extra.xae" },
};
let machine: EngineGame;

function open(settings: object = {}) {
  machine = machines.open({ config: { modules: { ...modules, ...settings } } });
  host.advance(0.5);
}

function spin(...results: SpinResult[]) {
  host.get(SlotServer).results.push(...results);
  machine.panel!.pressSpin();
  host.advance(3);
}

beforeEach(() =>
  host.art({
    "start.xae": { parts: [button("btn_start"), label("countFreespin", { text: "$d of $d" }), label("multiplier")] },
    "end.xae": { parts: [button("btn_collect"), label("countFreespin", { text: "?" }), num("num_gameWin")] },
    "extra.xae": { parts: [button("btn_start"), label("labelExtra")] },
    "plain.xae": { duration: 1 },
  }),
);
afterEach(() => {
  machines.close();
  host.advance(0.5);
});

const top = () => queue.top?.client.active as CPopUpGame | undefined;
const art = () => top()!.m_res as CAEPlayer;
const text = (name: string) => art().FirstFontLabel(name)?.GetText();
const playing = () =>
  [...host.world.root.descendants()].flatMap((node) =>
    node instanceof EngineSound && node.state === "playing" ? [node.file] : [],
  );

it("lead through the free spins", () => {
  open();
  spin({ freeSpins: 2 }, { freeSpins: 3, win: 500 });
  expect(top()?.GetName()).toBe("CPopupExtendedStartFreeSpin");
  expect([text("countFreespin"), text("multiplier")]).toEqual(["2 of $d", "1X"]);
  queue.pressBack();
  host.advance(1);
  expect(machine.spin.isFreeSpin).toBe(false);

  host.press(art().FirstButton("btn_start"));
  host.advance(3);
  expect([top()?.GetName(), text("labelExtra"), machine.kept.isMuffled]).toEqual([
    "CPopupExtendedExtraFreeSpin",
    "3",
    true,
  ]);
  host.advance(10);
  expect(queue.onScreen).toHaveLength(1);
  host.press(art().FirstButton("btn_start"));
  host.advance(20);
  expect([top()?.GetName(), machine.kept.isMuffled]).toEqual(["CPopupExtendedEndFreeSpin", false]);
  expect([text("countFreespin"), art().FirstNumLabel("num_gameWin")?.GetText()]).toEqual(["5", "500"]);
  queue.pressBack();
  host.advance(1);
  expect([queue.onScreen.length, machine.spin.isFreeSpin]).toEqual([0, false]);
});

it.each([
  ["button", "plain.xae"],
  ["composition", "missing.xae"],
])("go by themselves when they have no %s", (_missing, file_name) => {
  // An engine need not report the end of an empty player.
  const { JsAEPlayerSetOnEndPlay, JsAEPlayerIsEmpty } = engine;
  host.replace("JsAEPlayerSetOnEndPlay", (player, ...args) => {
    if (!JsAEPlayerIsEmpty(player)) JsAEPlayerSetOnEndPlay(player, ...args);
  });
  const plain = { file_name };
  open({ popup_free_spin_start: plain, popup_free_spin_end: plain, popup_free_spin_extra: plain });
  spin({ freeSpins: 1 }, { freeSpins: 1, win: 500 });
  host.advance(15);
  expect([queue.onScreen.length, machine.spin.isFreeSpin, machine.spin.freeSpins.all]).toEqual([0, false, 2]);
});

describe("further free spins during auto-spin", () => {
  /** Shows the popup for extra free spins, and returns the record of its closings. */
  function show(settings: object = {}) {
    open({ popup_free_spin_extra: { file_name: "extra.xae", ...settings } });
    machine.panel!.lock(0, true);
    machine.spin.startAutoSpin(5);
    const popup = (CGame.Get() as CGameExtended).CreatePopUpExtraFreespin()!;
    queue.add(host.behind(popup));
    host.advance(0.1);
    return host.record("JsPopUpGameOnClose");
  }

  it.each([
    ["4", {}, 3.8],
    ["the configured", { autospin_close_delay: 2 }, 1.8],
  ])("are announced for %s seconds", (_case, settings, seconds) => {
    const closed = show(settings);
    host.advance(seconds);
    expect(closed).toHaveLength(0);
    host.advance(0.3);
    expect(closed).toHaveLength(1);
  });

  it("end their popup once when the player closes it before", () => {
    const closed = show({ autospin_close_delay: 0.2 });
    host.press(art().FirstButton("btn_start"));
    host.advance(1);
    expect([closed.length, queue.onScreen.length]).toEqual([1, 0]);
  });
});

describe("their sounds", () => {
  it("open and close them", () => {
    open();
    spin({ freeSpins: 1 });
    top()!.OnClose();
    expect(playing()).toEqual(["Sounds/generic_click.mp3"]);
  });

  it.each([
    ["the own one", { open_sound: "own.mp3" }, "Sounds/own.mp3"],
    ["that of the start when the file is missing", { open_sound: "missing.mp3" }, "Sounds/fs_popup_start.mp3"],
    ["that of the start when the game brings no other", {}, "Sounds/fs_popup_start.mp3"],
  ])("end them with %s", (_case, settings, file) => {
    host.get(Files).write("Sounds/own.mp3", "sound");
    open({ popup_free_spin_end: { file_name: "end.xae", ...settings } });
    queue.add(host.behind((CGame.Get() as CGameExtended).CreatePopUpFreeSpinEnd()!));
    host.advance(0.1);
    expect(playing()).toEqual([file]);
  });

  it.each([
    [true, []],
    ["true", ["Sounds/Retrigger.mp3"]],
  ])("are silent for extra free spins when disabled with %j", (disableSound, files) => {
    open({ popup_free_spin_extra: { file_name: "extra.xae", disableSound } });
    queue.add(host.behind((CGame.Get() as CGameExtended).CreatePopUpExtraFreespin()!));
    host.advance(0.1);
    expect(playing()).toEqual(files);
  });
});

it("take the settings of their bonus, and the sound settings of the first one", () => {
  open({
    popup_free_spin_extra: [
      { id: 5, mute_bg_sound: false },
      { id: 1, file_name: "extra.xae", mute_bg_sound: true },
    ],
  });
  const game = CGame.Get() as CGameExtended;
  expect(game.CreatePopUpExtraFreespin()).toBeNull();
  game.GetSpin().GetSpinData().currentBonusId = 1;
  expect(game.CreatePopUpExtraFreespin()).not.toBeNull();
  expect(game.IsMuteBgMusicDuringExtraFreespin()).toBe(false);
});
