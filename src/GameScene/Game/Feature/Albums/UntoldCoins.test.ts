import { afterEach, beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CoinsShootingSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/CoinsShootingSkuDelegate";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CNode } from "#CorvelFramework/CNode";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { engine } from "#engine";
import { OwedRewards } from "#Features/Common/Shooting/OwedRewards";
import { ShootingElementParams, ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { CGame } from "#GameScene/CGame";
import type { GloomdexAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import { AlbumHost } from "#headless/album/AlbumHost";
import { AlbumServer } from "#headless/album/AlbumServer";
import { leaveAlbumGame, openAlbumGame, pearls, prepareAlbumGame, REWARD_GAME } from "#headless/album/albumGame";
import { coins, pack } from "#headless/album/albumPlayer";
import { coinFlightArt } from "#headless/art/flights";
import { Store } from "#headless/commerce/Store";
import { storeOption } from "#headless/commerce/stockStore";
import { LoginProcess } from "#headless/player/LoginProcess";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import type { PearlAlbum } from "../../../../../examples/PearlAlbum/PearlAlbum";
import "../../../../../examples/PearlAlbum";

const server = host.get(AlbumServer);
const account = host.get(PlayerAccount);
const machines = host.get(SlotMachines);
const popups = host.get(PopupQueue);
const game = () => CGame.Get() as PearlAlbum;

const REWARDS = [coins(5000), coins(9, { source_type: 3 }), coins(70, { source_type: 1 })];

function spin(...results: SpinResult[]) {
  host.get(SlotServer).results.push(...results);
  machines.game!.panel!.pressSpin();
}

function payForPack() {
  game().ParsePurchaseResponse({ actions: [{ id: "GLOOMDEX_PACK", data: { token: "paid" } }] });
  CCasinoSceneManager.Get().RunEventWithID(engine.EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED);
}

/** Shows coins that reach the balance when their screen is deleted. */
function showGift() {
  const screen = new CNode();
  new OwedRewards(screen).add([{ skuId: eKezBundleId.Coins, amount: 700 }]);
  account.receiveCoins(700);
  screen.AddAction(ACTION_WAIT_AND_RUN_EVENT(2, screen, () => screen.Delete()));
  CCasinoSceneManager.Get().AddChild(screen);
}

/** For some seconds, presses each button that the player is offered. */
function playOn(seconds: number) {
  for (const end = host.world.now + seconds; host.world.now < end; host.frame()) {
    if (!machines.game) continue;
    const art = [
      game().m_album?.m_store?.m_res,
      popups.top?.isOpen ? (popups.top.client.active as CPopUpGame).m_res : null,
    ];
    for (const name of ["album1/pack/btn_pack", "btn_continue", "btn_collect", "btn_start"]) {
      for (const part of art) {
        const button = part?.FirstButton(name, true);
        if (button) host.press(button);
      }
    }
  }
}

beforeEach(() => prepareAlbumGame(host));
afterEach(() => leaveAlbumGame(host));

it.each<[string, () => void]>([
  [
    "buys a pack",
    () => {
      server.delays.buypack = 1;
      server.packs.push(pack(...REWARDS));
      game().ShowStore();
    },
  ],
  [
    "has paid for a pack",
    () => {
      server.delays.revealfrompurchase = 1;
      server.packs.push({ packs: [{ id: 1, ...pack() }], rewards: REWARDS });
      payForPack();
    },
  ],
  [
    "has paid for two packs elsewhere",
    () => {
      server.delays.revealfrompurchase = 1;
      for (const token of ["first", "second"]) {
        server.packs.push({ packs: [{ id: 1, ...pack() }], rewards: [coins(5000)] });
        game().ParsePurchaseResponse({ actions: [{ id: "GLOOMDEX_PACK", data: { token } }] });
        CCasinoSceneManager.Get().RunEventWithID(engine.EVENT_PURCHASE_RESTORED);
      }
    },
  ],
  [
    "spins while a pack is on its way that he has paid for elsewhere",
    () => {
      server.delays.revealfrompurchase = 2.5;
      server.packs.push({ packs: [{ id: 1, ...pack() }], rewards: REWARDS });
      game().ParsePurchaseResponse({ actions: [{ id: "GLOOMDEX_PACK", data: { token: "paid" } }] });
      CCasinoSceneManager.Get().RunEventWithID(engine.EVENT_PURCHASE_RESTORED);
      spin(...Array(3).fill(pearls(host, [], { win: 700 })));
    },
  ],
  [
    "spins before the pack opens that he has paid for",
    () => {
      const album = game().m_album!;
      album.Show(1);
      host.advance(1.5);
      album.ClosePopups();
      host.advance(1);
      server.delays = { revealfrompurchase: 0.1, turnpage: 30 };
      server.packs.push({ packs: [{ id: 1, ...pack() }], rewards: REWARDS });
      payForPack();
      host.frame();
      album.Hide();
      host.until(() => !machines.game!.panel!.isLocked);
      spin(pearls(host, [], { win: 700 }));
    },
  ],
  [
    "wins cards in free spins",
    () => {
      game().OnPageChangedCallback(3);
      host.advance(0.1);
      server.delays.turnpage = 30;
      const balance = account.serverBalance - 1500 + 5070;
      const features = { gloomdex: { ...pack(...REWARDS), actualBalance: balance } };
      const last = pearls(host, [], { balance: balance + 300, win: 300 });
      spin(pearls(host, [], { freeSpins: 2 }), pearls(host, [], { features, balance }), last);
    },
  ],
  [
    "turns a page, of which the server tells late",
    () => {
      server.delays.turnpage = 4;
      game().OnPageChangedCallback(3);
      server.packs.push(pack(...REWARDS));
      game().ShowStore();
    },
  ],
  [
    "spins before the server has told of a page",
    () => {
      server.delays.turnpage = 3;
      game().OnPageChangedCallback(3);
      spin(pearls(host, [], { win: 700 }));
    },
  ],
])("shows the server's balance to who %s, whenever he leaves", { timeout: 100_000 }, (_case, begin) => {
  for (const seconds of [0.1, 0.9, 1.2, 3, 5, 6, 7, 15]) {
    openAlbumGame(host, {}, 100);
    begin();
    playOn(seconds);
    expect([seconds, account.balance <= account.serverBalance]).toEqual([seconds, true]);
    if (seconds < 15) machines.close();
    playOn(5);
    expect([seconds, account.balance]).toEqual([seconds, account.serverBalance]);
    server.reset();
    host.get(SlotServer).reset();
    popups.closeAll();
    host.advance(1);
  }
});

it.each<[string, () => void]>([
  [
    "a gift that waits on the screen",
    () => {
      showGift();
      game().OnPageChangedCallback(3);
    },
  ],
  [
    "an old purchase",
    () => {
      const option = storeOption(1, { coins: 20_000 });
      host.get(Store).restore(option, "", host.get(Store).complete(option, "", "old"));
    },
  ],
  ["a login", () => new LoginProcess(host.world).authenticate()],
  ["another machine", () => machines.open({ engineId: 999 })],
  [
    "a machine that the engine runs alone, with cards to award,",
    () => {
      machines.open({ engineId: 999, skin: "album_game.xsp" });
      host.advance(0.5);
      const albums = host.get(AlbumHost);
      albums.open(`$Games/${REWARD_GAME}/album/`, {});
      account.serverBalance += 900;
      (albums.album!.client.active as GloomdexAlbum).AwardedCardStoreWithoutAlbum(pack(coins(900)));
    },
  ],
  [
    "a login, and then a gift,",
    () => {
      const login = new LoginProcess(host.world);
      login.onFinished.add(null, showGift);
      login.authenticate();
    },
  ],
])("counts all coins once when %s comes beside a pack", (_case, come) => {
  for (const begin of [payForPack, () => game().ShowStore()]) {
    for (const seconds of [0.5, 2, 4, 5, 6]) {
      openAlbumGame(host, {}, 100);
      server.delays = { revealfrompurchase: 2, turnpage: 1 };
      server.packs.push({ packs: [{ id: 1, ...pack() }], ...pack(...REWARDS) });
      begin();
      playOn(seconds);
      come();
      playOn(2.5);
      machines.close();
      playOn(3);
      expect([seconds, account.balance]).toEqual([seconds, account.serverBalance]);
    }
  }
});

it("tells the engine what the server has said, and the player only what he knows of", () => {
  openAlbumGame(host);
  const { serverBalance } = account;
  server.packs.push({ packs: [{ id: 1, ...pack() }], rewards: REWARDS });
  payForPack();
  host.advance(1);
  expect([account.toldBalance, account.balance]).toEqual([serverBalance + 5070, serverBalance]);
  // The answer to a page that was turned before the pack was opened.
  game().SyncronizeWithData({ actualBalance: serverBalance, lastVersion: 1 });
  playOn(15);
  expect(account.balance).toBe(serverBalance + 5070);
});

it.each<[string, () => void]>([
  ["a page", () => game().OnPageChangedCallback(3)],
  [
    "a pack",
    () => {
      server.packs.push({ packs: [{ id: 1, ...pack() }], rewards: REWARDS });
      payForPack();
    },
  ],
  [
    "cards won in free spins",
    () => {
      const features = { gloomdex: pack(...REWARDS) };
      spin(pearls(host, [], { freeSpins: 1 }), pearls(host, [], { win: 300, features }));
      host.until(() => popups.top?.client.active?.constructor.name === "FreeSpinsEndPopup");
    },
  ],
])("shows the next player nothing of an answer that tells the one before of %s", (_case, ask) => {
  openAlbumGame(host, {}, 100);
  server.delays = { turnpage: 1, revealfrompurchase: 1 };
  ask();
  const uid = `${account.uid}2`;
  account.nextAccount = { uid, balance: 300 };
  new LoginProcess(host.world).authenticate();
  host.advance(1.1);
  playOn(3);
  machines.close();
  expect([account.uid, account.balance]).toEqual([uid, 300]);
});

it.each([
  ["the engine", null],
  ["the client", Object.assign(new ShootingElementParams(), { useBalanceBar: false })],
])("adds coins once that %s flies while the server tells its balance", (_case, coinsShootingParams) => {
  host.art(coinFlightArt);
  openAlbumGame(host);
  const { balance } = account;
  account.serverBalance += 50;
  const params = Object.assign(new ShootingMetaItemParams(), { coinsShootingParams });
  new CoinsShootingSkuDelegate().shooting({ amount: 50 }, params, [0, 0]);
  game().OnPageChangedCallback(3);
  host.advance(0.2);
  expect([account.toldBalance, account.balance]).toEqual([balance + 50, balance]);
  host.advance(5);
  expect(account.balance).toBe(balance + 50);
  // Nothing flies any more: the player sees what the server says.
  account.serverBalance += 7;
  game().OnPageChangedCallback(2);
  host.advance(0.2);
  expect(account.balance).toBe(balance + 57);
});

it.each<[string, () => void]>([
  ["a spin", () => spin(pearls(host, [5, 0, 3]))],
  [
    "a pack",
    () => {
      Object.assign(server, { coins: 108, newCards: 2 });
      server.packs.push({ packs: [{ id: 1, ...pack() }] });
      payForPack();
    },
  ],
])("counts no coins or new cards back when %s comes before an older answer", (_case, goOn) => {
  openAlbumGame(host, {}, 100);
  server.delays.turnpage = 8;
  game().OnPageChangedCallback(3);
  goOn();
  const meter = game().m_collection!.m_resMeter!;
  const counts = () => ["num_gameWin_", "num_cards_"].map((name) => meter.FirstNumLabel(name)!.GetLastNum());
  const known = [108, server.newCards];
  host.advance(7);
  expect(counts()).toEqual(known);
  host.advance(5);
  expect(counts()).toEqual(known);
});

it("counts the coins of the next player's album, which has had fewer answers", () => {
  openAlbumGame(host);
  const seen = [9, 1].map((version) => {
    Object.assign(server, { version, coins: version });
    game().OnPageChangedCallback(3);
    host.advance(1);
    account.nextAccount = { uid: `${account.uid}2` };
    new LoginProcess(host.world).authenticate();
    host.advance(1.1);
    return game().m_collection!.m_resMeter!.FirstNumLabel("num_gameWin_")!.GetLastNum();
  });
  expect(seen).toEqual([9, 1]);
});
