import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { COperationRunEvent } from "#CorvelFramework/Operations/COperationRunEvent";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { topPanelArt } from "#headless/art/topPanel";
import { EngineChat } from "#headless/chat/EngineChat";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import { eEVENT } from "#JEventsIds";
import { CTopPanel, eComeBackToLobby } from "#Lobby/TopPanel/CTopPanel";
import { CPopUp } from "#PopUp/CPopUp";

const root = CCasinoSceneManager.Get();
const screen = host.get(MainScreen);

host.art(topPanelArt);

describe("the one top panel", () => {
  it("is there while the engine has one, and is asked for anew after a rebuild", () => {
    expect(CTopPanel.Get()).toBeNull();
    screen.buildTopPanel();
    const panel = CTopPanel.Get()!;
    expect(CTopPanel.Get()).toBe(panel);

    const found: unknown[] = [];
    panel.SetOnDeleteHandler(root, () => found.push(CTopPanel.Get()));
    screen.topPanel?.delete();
    expect([found, CTopPanel.Get()]).toEqual([[null], null]);
    screen.buildTopPanel();
    expect(CTopPanel.Get()).not.toBe(panel);
  });

  it("decides about its blink again when the chat closes", () => {
    const checks = host.record("JsTopPanelCheckBlikStatus");
    const close = () => root.RunJEventWithID(eEVENT.EVENT_TOP_PANEL_CHECK_BLIK_STATUS);
    screen.buildTopPanel();
    host.get(EngineChat).receive(2);
    CTopPanel.Get();
    close();
    expect([checks.length, screen.topPanel?.isBlinking]).toEqual([1, true]);
    // Some engines still find the panel while it is being deleted.
    const handle = CTopPanel.Get()!.engineHandle;
    CTopPanel.Get()!.SetOnDeleteHandler(root, () => {
      host.replace("JsTopPanelGet", () => handle);
      CTopPanel.Get();
    });
    screen.topPanel?.delete();
    close();
    expect(checks).toHaveLength(1);
  });
});

describe("a top panel", () => {
  let panel: CTopPanel;

  beforeEach(() => {
    screen.buildTopPanel();
    panel = CTopPanel.Get()!;
  });

  it("counts the credits, one change after the other", () => {
    const { balance } = host.get(PlayerAccount);
    panel.ChangeCreditValueOn(600, 1);
    panel.ChangeCreditValueOn(400, 1, 0.5);
    host.advance(0.5);
    expect([panel.GetCreditsLabelNum(), panel.GetCreditsLabelLastNum()]).toEqual([balance + 300, balance + 1000]);
    host.advance(2.1);
    expect(panel.GetCreditsLabelNum()).toBe(balance + 1000);
    panel.ChangeCreditValue(50);
    expect(panel.GetCreditsLabelNum()).toBe(50);
  });

  it("lets one thing drop down at a time", () => {
    const log: string[] = [];
    panel.ShowLevelUpDropdown(11, 5000, 300, 7);
    const dropdowns = ["gems", "mail"].map((name) => {
      const operation = new COperationRunEvent(panel);
      operation.OnStart?.AddEventListener(panel, () => log.push(name));
      panel.AddDropdownOperation(operation);
      return operation;
    });
    host.advance(1);
    expect(log).toEqual([]);
    host.advance(2);
    expect(log).toEqual(["gems"]);
    dropdowns[0]!.Finish();
    host.frame();
    expect(log).toEqual(["gems", "mail"]);
  });

  it("tells once when its menu has turned", () => {
    let turns = 0;
    panel.SetOnMSTransformedDisposableHandler(panel, () => turns++);
    panel.MiniSettingsPressed();
    expect([panel.IsMiniSettingsShow(), turns]).toEqual([true, 0]);
    host.advance(1);
    panel.CloseMiniSettings(true);
    host.advance(1);
    expect([panel.IsMiniSettingsShow(), turns]).toEqual([false, 1]);
  });

  it("says where its parts are, and has no place for gems in builds without them", () => {
    expect(panel.GetSettingsGlobalPosition()).toEqual([1267, 710]);
    host.world.root.turn(false);
    host.advance(1);
    expect(panel.GetSettingsGlobalPosition()).toEqual([975, 1294]);
    host.world.root.turn(true);
    host.advance(1);
    expect(panel.GetBalanceGemPosition()).toEqual(expect.any(Array));
    host.replace("JSTopPanel_GetBalanceGemPosition", undefined);
    expect(panel.GetBalanceGemPosition()).toBeNull();
  });
});

describe("the way back to the lobby", () => {
  const machines = host.get(SlotMachines);
  const log: unknown[] = [];
  let popup: CPopUp | null = null;
  CGame.RegisterGameEngine(
    77,
    class extends CGame {
      override CreatePopUpLeaveGame(origin: number) {
        log.push(origin);
        return popup;
      }
    },
  );
  root.AddHandlerForEvent(engine.EVENT_BACK_TO_LOBBY, root, () => log.push("lobby"));

  beforeEach(() => {
    log.length = 0;
    popup = new CPopUp();
    machines.open({ engineId: 77 });
    host.advance(1);
  });

  it("waits for what the game has to say", () => {
    CTopPanel.ComeBackToLobby(eComeBackToLobby.eCBL_calledBySystem);
    host.advance(1);
    expect([log, CGame.Get()?.IsGameReady()]).toEqual([[5], true]);
    popup?.OnClose();
    host.advance(1);
    expect([log, CGame.Get(), screen.lobby?.isRunningGame]).toEqual([[5, "lobby"], null, false]);
  });

  it("ends when another game takes the place of this one", () => {
    CTopPanel.ComeBackToLobby(eComeBackToLobby.eCBL_lobbyBtn);
    host.advance(1);
    machines.open();
    host.advance(1);
    expect([log, popup?.proxy, machines.game?.isReady]).toEqual([[0], null, true]);
  });

  it("is not taken when the game closes a screen of its own on the back key", () => {
    popup = null;
    screen.pressBack();
    host.advance(1);
    expect([log, machines.game?.isReady]).toEqual([[eComeBackToLobby.eCBL_backBtn], true]);
    CTopPanel.ComeBackToLobby(eComeBackToLobby.eCBL_lobbyBtn);
    CTopPanel.ComeBackToLobby(eComeBackToLobby.eCBL_lobbyBtn);
    host.advance(1);
    expect([log, CGame.Get()]).toEqual([[1, 0, 0, "lobby"], null]);
  });
});

test.each([
  ["a phone held upright", true, "OS_IOS", true, false],
  ["a phone held across", false, "OS_IOS", true, true],
  ["a browser with the mobile interface", true, "OS_EMSCRIPTEN", true, false],
  ["a desktop browser", false, "OS_EMSCRIPTEN", false, false],
] as const)("on %s the bar stands upright: %s", (_where, isVertical, os, isMobileUi, isLandscape) => {
  host.replace("OS", engine[os]);
  host.replace("JsGameCommonUseMobileUi", () => isMobileUi);
  host.replace("JsCasinoSceneManagerIsLandscapeOrientation", () => isLandscape);
  expect(CTopPanel.IsTopPanelVertical()).toBe(isVertical);
});
