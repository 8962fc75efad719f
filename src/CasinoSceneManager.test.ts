import { expect, it } from "vitest";
import type { CCasinoSceneManager } from "#CasinoSceneManager";
import type { Location } from "#Common/LocationUpdater/Location";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { loadCodeFiles } from "#headless/loadCodeFiles";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import { buildForTest } from "../scripts/buildForTest";

declare const corvelModule: (path: string) => Record<string, unknown>;

/** The classes as the code files of the last load know them. */
const loaded = () => corvelModule("CasinoSceneManager").CCasinoSceneManager as typeof CCasinoSceneManager;
const loadedLocation = () => corvelModule("Common/LocationUpdater/Location").Location as typeof Location;

const folder = await buildForTest();
const load = () => loadCodeFiles(folder, ["framework", "client"]);
load();

it("outlives a reload of the code with its events node and its listeners", () => {
  const First = loaded();
  const FirstLocation = loadedLocation();
  const asked = host.record("JsCasinoSceneManagerGet");
  const manager = First.Get();
  const location = FirstLocation.Get();
  const calls: unknown[] = [];
  manager.AddHandlerForJEvent(1, manager, (data) => calls.push(data));
  manager.GetEventsNode().AddHandlerForJEvent(1, manager, (data) => calls.push(`events node ${data}`));

  load();
  const Second = loaded();
  expect(Second).not.toBe(First);
  const again = Second.Get();
  expect(again).toBe(manager);
  expect(loadedLocation().Get()).toBe(location);
  // A callback of the earlier load may still call `Get`, and gets an object of the newer class.
  expect(First.Get()).toBeInstanceOf(Second);
  expect(FirstLocation.Get()).toBeInstanceOf(loadedLocation());
  expect(asked).toHaveLength(1);
  expect(again.GetSubNodesByName("JEventsNode")).toHaveLength(1);
  again.RunJEventWithID(1, "root");
  again.GetEventsNode().RunJEventWithID(1, "data");
  expect(calls).toEqual(["root", "events node data"]);
});

it("knows whether a popup is on the screen", () => {
  const root = loaded().Get();
  const added = host.record("JsCasinoSceneManagerAddPopUp");
  const first = new CNode(new CProxy(engine.JSPopUp()));
  const second = new CNode(new CProxy(engine.JSPopUp()));
  root.AddPopUp(first);
  root.AddPopUp(second);
  expect(added[0]?.slice(2)).toEqual([
    engine.State_to_Touches,
    engine.eDisplayPriority_Default,
    engine.POPUP_LEVEL__NORMAL,
  ]);
  host.frame();
  expect(root.IsAnyPopUpOnScreen()).toBe(true);
  root.DeletePopUp(first);
  root.DeletePopUp(second);
  expect(root.IsAnyPopUpOnScreen()).toBe(false);
});

it("leaves the lobby for the current game, behind a loader, and shows what the servers know of the player", () => {
  const root = loaded().Get();
  const machines = host.get(SlotMachines);
  machines.installed.set(7, {});
  const screen = host.get(MainScreen);
  screen.buildLobby();
  const panel = screen.buildTopPanel();
  const loader = new CNode(new CProxy(engine.JsLoader(1)));

  engine.JsCommonSetCurrentGameId(7);
  root.LoadGameScene(loader);
  expect([root.GetLoader(), machines.game]).toEqual([loader.engineHandle, null]);
  host.advance(1);
  expect([root.GetLoader(), screen.lobby, machines.game?.machine.gameId]).toEqual([null, null, 7]);

  host.get(PlayerAccount).serverBalance = 250;
  root.UpdateUserInfo();
  host.frame();
  expect(panel.credits.num).toBe(250);
});
