import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { QuindaraOfferRequest } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraOfferRequest";
import { AlbumServer } from "#headless/album/AlbumServer";
import { GAME, leaveAlbumGame, REWARD_GAME } from "#headless/album/albumGame";
import { lanterns, openQuindaraGame, prepareQuindaraGame } from "#headless/album/quindaraGame";
import { cardId } from "#headless/art/album";
import { Store } from "#headless/commerce/Store";
import { GamePackages } from "#headless/downloads/GamePackages";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { PlayerAccount } from "#headless/services/PlayerAccount";
import type { EngineGame } from "#headless/slot/EngineGame";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import type { LanternAlbum } from "../../../../../examples/LanternAlbum/LanternAlbum";
import "../../../../../examples/LanternAlbum";

const server = host.get(AlbumServer);
const account = host.get(PlayerAccount);
const popups = host.get(PopupQueue);

const START = 1_000_000;
/** 500 coins on three lines. */
const BET = 1500;

const game = () => CGame.Get() as LanternAlbum;
const album = () => game().m_album!;
const market = () => album().m_store!;
const meter = () => game().m_collection!;
const shownCoins = () => meter().m_resMeter!.FirstNumLabel("num_gameWin_")!.GetNum();
const commands = () => server.commands.map(({ cmd }) => cmd);

function until(isReached: () => unknown) {
  for (let left = 2000; left && !isReached(); left--) host.frame();
  if (!isReached()) throw new Error(`It never comes to that: ${isReached}`);
}

function spin(machine: EngineGame, ...results: SpinResult[]) {
  host.get(SlotServer).results.push(...results);
  return machine.panel!.pressSpin();
}

function pressMeter() {
  host.press(meter().m_btnMeter);
  host.advance(0.4);
}

const press = (name: string, art = market().m_res!) => host.press(art.FirstButton(name, true));

/** A pack with one card, and what the player wins by it. */
const pack = (...rewards: object[]) => ({
  sets: [{ id: 10, completed: rewards.length > 0, cards: [{ id: cardId(1), quantity: 1, status: "new" }] }],
  rewards,
});
const coins = (value: number, more: object = {}) => ({ source_id: 10, source_type: 2, type: 1, value, ...more });
const page = (value: number, more: object = {}) => ({ source_id: 1, source_type: 3, type: 2, value, ...more });

/** Reads and closes the popup that comes next, and answers what it was. */
function collect(button = "btn_collect"): string {
  until(() => popups.top?.isOpen);
  const node = popups.top!;
  const popup = node.client.active as CPopUpGame;
  host.press(popup.m_res!.FirstButton(button));
  until(() => popups.top !== node);
  return popup.constructor.name;
}

/** Nothing holds the player back: he can spin, and sees what the server knows. */
function expectPlayable(machine: EngineGame) {
  host.advance(1);
  const { panel, skin } = machine;
  const state = { isLocked: panel!.isLocked, isPopup: popups.top !== null, shown: account.balance };
  expect(state).toEqual({ isLocked: false, isPopup: false, shown: account.serverBalance });
  expect([panel, skin.layout, machine].map((part) => part!.isTouchable)).toEqual([true, true, true]);
  spin(machine, lanterns(host, []));
  expect(machine.spin.isCompleted).toBe(false);
  host.advance(4);
  expect([machine.spin.isCompleted, account.balance]).toEqual([true, account.serverBalance]);
}

beforeEach(() => prepareQuindaraGame(host));
afterEach(() => leaveAlbumGame(host));

it("leads from the symbols of a spin to cards, and to the rewards for a set and its page", () => {
  host.get(MainScreen).buildTopPanel();
  const machine = openQuindaraGame(host, {}, 60);
  spin(machine, lanterns(host, [30, 0, 15], { win: 2000 }));
  host.advance(4);
  expect(shownCoins()).toBe(105);

  // One pack is within reach, so the market opens with the book.
  pressMeter();
  until(() => market()?.m_res);
  host.advance(0.6);
  expect([machine.panel!.isLocked, machine.panel!.isTouchable]).toEqual([true, false]);
  Object.assign(server, { coins: 5, newCards: 1 });
  server.packs.push(pack(coins(5000), page(8)));
  expect([press("album2/pack/btn_pack"), press("album1/pack/btn_pack")]).toEqual([false, true]);
  host.advance(3);
  expect([shownCoins(), account.balance]).toEqual([5, account.serverBalance - 5000]);
  press("btn_continue");
  expect([collect(), collect("btn_start")]).toEqual(["RewardCoinsFromSetPopups", "RewardFsFromPagePopups"]);
  expect([account.balance, market()]).toEqual([START - BET + 7000, null]);

  press("btn_close", album().m_source!);
  host.advance(1);
  expect([album().IsOpen(), commands()]).toEqual([
    false,
    ["turnpage", "packsprice", "buypack", "turnpage", "turnpage"],
  ]);
  expect(server.commands.slice(0, 3)).toEqual([
    { cmd: "turnpage", gameId: GAME, pageId: 1, lastVersion: 1 },
    { cmd: "packsprice", gameId: GAME, itemId: 1, lastVersion: 0 },
    { cmd: "buypack", gameId: GAME, itemId: 1, lastVersion: 1 },
  ]);
  expectPlayable(machine);
});
