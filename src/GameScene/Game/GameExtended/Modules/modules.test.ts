import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";
import { controlPanelArt } from "#headless/art/controlPanel";
import { Environment } from "#headless/environment/Environment";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { EngineSound } from "#headless/sound/EngineSound";
import { host } from "#headless/testing";
import type { EngineLabel } from "#headless/widgets/EngineLabel";

CGame.RegisterGameEngine(1, CGameExtended);
const machines = host.get(SlotMachines);
const environment = host.get(Environment);
const server = host.get(SlotServer);

function open(modules: object, common: object = {}): CGameExtended {
  machines.open({ config: { modules, common } });
  host.advance(0.1);
  return CGame.Get() as CGameExtended;
}

/** Functions that make the engine behave as on a device, by the name of the device. */
const devices = {
  web: () => host.replace("OS", engine.OS_EMSCRIPTEN),
  phone: () => host.replace("IPhone", true),
  widePhone: () => {
    host.replace("IPhone", true);
    environment.isWideScreen = true;
  },
  androidPhone: () => {
    devices.phone();
    host.replace("OS", engine.OS_ANDROID);
  },
  wideAndroidPhone: () => {
    devices.widePhone();
    host.replace("OS", engine.OS_ANDROID);
  },
  androidTablet: () => host.replace("OS", engine.OS_ANDROID),
  tablet: () => host.replace("OS", engine.OS_IOS),
};
type Device = keyof typeof devices;

beforeEach(() => {
  host.replace("IPhone", false);
  host.art({ ...controlPanelArt, "skin.xsp": { size: [1000, 600] } });
});
afterEach(() => {
  machines.close();
  environment.isWideScreen = false;
  environment.isMobileUi = true;
  server.opening = {};
});

describe("the place of the tooltip at the bet", () => {
  const offset = { web: [1, 0], iphone_wide: [2, 0], iphone: [3, 0], ipad: [4, 0] };
  /** Moves the skin and the label of the bet. Returns the offset of the tooltip's place from the label. */
  function distance(settings: object, name: string) {
    const game = open({ bet_tooltip_placeholder: settings });
    game.GetSkin().RemoveChild(game.GetSkin().GetSubNodeByName(name)!);
    game.GetSkin().SetPosition([30, 40]).SetScale([2, 2]);
    game.GetControlPanel()!.GetLabelTotalBet()!.SetPosition([200, 100]);
    game.InitCustom();
    const place = new CSprite(game.GetSkin().GetSubNodeByName(name)!.proxy);
    const bet = game.GetControlPanel()!.GetLabelTotalBet()!.GetGlobalFromLocalCoord([0, 0]);
    const [x, y] = game.GetSkin().GetLocalFromGlobalCoord(bet);
    return [place.GetPosition()[0] - x, place.GetPosition()[1] - y];
  }

  it.each<[Device, number]>([
    ["web", 1],
    ["widePhone", 2],
    ["phone", 3],
    ["androidTablet", 4],
    ["tablet", 4],
  ])("is configured for the device: %s", (device, x) => {
    devices[device]();
    expect(distance({ offset, name: "place" }, "place")).toEqual([x, 0]);
  });

  it("is the bet itself when nothing else is said", () => {
    expect(distance({}, "bet_tooltip_placeholder")).toEqual([0, 0]);
  });

  it("doesn't exist without a bet", () => {
    host.art({ "Data/Graphics/ControlPanelV2/Iso/controlPanel": {} });
    const game = open({ bet_tooltip_placeholder: {} });
    expect(game.IsGameReady()).toBe(true);
    expect(game.GetSkin().GetSubNodeByName("bet_tooltip_placeholder")).toBeNull();
  });
});

describe("the win box", () => {
  const width = { web_mobile: 1, web: 2, iphone: 3 };

  it.each<[Device, boolean, number | undefined]>([
    ["web", true, 1],
    ["web", false, 2],
    ["phone", true, 3],
    ["tablet", true, undefined],
  ])("takes its text and the width for the device: %s, mobile interface %s", (device, isMobileUi, expected) => {
    devices[device]();
    environment.isMobileUi = isMobileUi;
    const widths = host.record("JsControlPanelInfoWinBoxLabel_SetScaleToWidth");
    open({ info_win_box_label: { text: "Good luck", width } });
    expect(machines.game!.panel!.widgets.get<EngineLabel>("infoWinBox")?.text).toBe("Good luck");
    expect(widths.map(([, width]) => width)).toEqual([expected]);
  });
});

it.each([
  ["normal", false, "0.1 3"],
  ["turbo", true, "0.5 1"],
])("sets the times of the reels for %s spins, as far as they are configured", (_case, isTurbo, pace) => {
  const game = open({ setup_spin_speed: { roll_time_coef: 3, spin_time_turbo: 0.5 } });
  game.SetTurboSpin(isTurbo);
  game.SpinStart();
  host.advance(3);
  const paces = machines.game!.reels!.rolls.map((roll) => `${roll.pace.spinTime} ${roll.pace.timeCoefficient}`);
  expect(paces).toEqual(Array(5).fill(pace));
});

it("keeps the latest description of the paytable for the engine", () => {
  server.opening = { paytable: { pages: [{ title: "Wilds" }] } };
  const game = open({ dynamic_paytable: true });
  expect(machines.game!.payTable?.pages).toHaveLength(1);
  game.InitParse({});
  game.InitParse({ paytable: { pages: [{}, {}] } });
  game.InitParse(null);
  expect(game.CreatePayTable()?.GetPages()).toHaveLength(2);

  server.opening = {};
  expect(open({ dynamic_paytable: true }).CreatePayTable()?.GetPages()).toHaveLength(0);
});

describe("an upright skin", () => {
  const size = { skin_width: 800, skin_height: 1600 };
  const skin = { ...size, ipad_scale: 400, iphone_scale: 640, android_scale: 320, iphone_x_scale: 160 };

  it.each<[Device, object | undefined, [factor: number, width: number] | null]>([
    ["tablet", skin, [0.5, 800]],
    ["tablet", size, [0.96, 800]],
    ["tablet", undefined, null],
    ["phone", skin, [0.8, 800]],
    ["phone", size, [0.8125, 800]],
    ["phone", undefined, null],
    ["androidPhone", skin, [0.4, 800]],
    ["androidPhone", { ...skin, android_scale: 0 }, [0.8, 800]],
    ["wideAndroidPhone", skin, [0.2, 800]],
    ["widePhone", skin, [0.2, 800]],
    ["androidTablet", skin, [1, 800]],
    ["androidTablet", undefined, [1, 850]],
  ])("is fitted to the device: %s with %j", (device, skin, expected) => {
    devices[device]();
    host.replace("JsCameraGetViewPortSize", () => [500, 1000]);
    const counted = host.record("JsGameCountProportionalScale");
    const game = open({ is_proportional_scale_vertical: true }, { skin });
    expect(counted.map(([, , ...measures]) => measures)).toEqual(expected ? [expected] : []);
    const fit = expected ? (expected[0] * game.GetScreenSize()[0]) / expected[1] : 1;
    expect(game.GetSkin().GetScale()[0]).toBeCloseTo(fit);
  });
});

it("welcomes the player, but not in the middle of free spins", () => {
  const sounds = () => {
    open({ play_welcome_sound: "hello.mp3" });
    const nodes = [...machines.game!.descendants()];
    return nodes.flatMap((node) => (node instanceof EngineSound && node.state === "playing" ? [node.file] : []));
  };
  expect(sounds()).toEqual(["Sounds/hello.mp3"]);
  server.giveFreeSpins(3);
  expect(sounds()).toEqual([]);
});
