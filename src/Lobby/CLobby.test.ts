import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { engine } from "#engine";
import { lobbyArt } from "#headless/art/lobby";
import { MainScreen } from "#headless/lobby/MainScreen";
import { host } from "#headless/testing";
import { CLobby } from "#Lobby/CLobby";

const screen = host.get(MainScreen);
host.art(lobbyArt);

it("is there while the engine has a lobby, and is asked for anew after a rebuild", () => {
  expect([CLobby.Get(), engine.global_objects.lobby]).toEqual([null, undefined]);
  screen.buildLobby();
  const lobby = CLobby.Get()!;
  expect([CLobby.Get(), lobby.IsLoaded()]).toEqual([lobby, false]);
  host.frame();
  expect(lobby.IsLoaded()).toBe(true);

  const found: unknown[] = [];
  lobby.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => found.push(CLobby.Get()));
  screen.lobby?.delete();
  expect([found, engine.global_objects.lobby]).toEqual([[null], null]);
  screen.buildLobby();
  expect(CLobby.Get()).not.toBe(lobby);
});

it("keeps its panels once they are there", () => {
  screen.buildLobby();
  const lobby = CLobby.Get()!;
  host.replace("JsLobby_GetBottomPanel", () => null);
  expect(lobby.GetBottomPanel()).toBeNull();
  host.restore();
  const panel = lobby.GetBottomPanel()!;
  expect(lobby.GetBottomPanel()).toBe(panel);
  expect(panel.GetBottomPanelPlayer().FirstLayer("ph_widget_left_2")).not.toBeNull();
  expect(panel.GetWheel()?.IsEqual(panel.GetWheel()!)).toBe(true);
  screen.lobby?.bottomPanel.wheel.delete();
  expect(panel.GetWheel()).toBeNull();
});
