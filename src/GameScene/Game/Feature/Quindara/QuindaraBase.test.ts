/*
 * Plays the card album of a machine from spin to reward on a simulated host, with the LanternAlbum
 * example as the machine. A test queues the answers of the slot server, the album server or the
 * store first, then presses buttons and moves the host's time forward, because popups, cards and
 * the market need time to appear and close. What the player sees is then compared with what the
 * server holds. Many tests end with `expectPlayable`, which catches a panel left locked or a
 * balance left behind. The host is shared, so it is prepared before each test and the game is left
 * after it.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { QuindaraOfferRequest } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraOfferRequest";
import { AlbumServer } from "#headless/album/AlbumServer";
import { GAME, leaveAlbumGame, pearls, REWARD_GAME } from "#headless/album/albumGame";
import { coins, collect, findTroubles, pack } from "#headless/album/albumPlayer";
import { openQuindaraGame, prepareQuindaraGame } from "#headless/album/quindaraGame";
import { Store } from "#headless/commerce/Store";
import { GamePackages } from "#headless/downloads/GamePackages";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import type { DownloadPopup } from "#headless/popups/dialogs";
import { PopupQueue } from "#headless/popups/PopupQueue";
import type { EngineGame } from "#headless/slot/EngineGame";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import { CPopUpEndFreespin } from "#PopUp/FreeSpin/CPopUpEndFreespin";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import type { AlbumRewardRecord } from "#servers/albums";
import type { LanternAlbum } from "../../../../../examples/LanternAlbum/LanternAlbum";
import "../../../../../examples/LanternAlbum";

const server = host.get(AlbumServer);
const account = host.get(PlayerAccount);
const popups = host.get(PopupQueue);

/**
 * The balance from which the first test works out its end: 1,000,000 - 1500 for the bet + 2000 for
 * the spin + 5000 for the set = 1,005,500.
 */
const START = 1_000_000;
/** 500 coins on three lines. */
const BET = 1500;

/**
 * These are functions rather than constants because the game, its album and its market are
 * replaced while a test runs. A value kept from before would belong to a closed one.
 */
const game = () => CGame.Get() as LanternAlbum;
const album = () => game().m_album!;
/**
 * Is null before the market opens and after it has closed, in spite of the `!`, which only quiets
 * the type checker. Waiting code therefore uses `market()?.`.
 */
const market = () => album().m_store!;
const meter = () => game().m_collection!;
const shownCoins = () => meter().m_resMeter!.FirstNumLabel("num_gameWin_")!.GetNum();
const commands = () => server.commands.map(({ cmd }) => cmd);

/**
 * Queues the results before the press, since the spin takes its answer from that queue. One press
 * may need several results: the free spins below queue three, one for the paid spin and two for
 * the free ones.
 */
function spin(machine: EngineGame, ...results: SpinResult[]) {
  host.get(SlotServer).results.push(...results);
  return machine.panel!.pressSpin();
}

function pressMeter() {
  host.press(meter().m_btnMeter);
  host.advance(0.4);
}

/**
 * Presses a button in the market unless other art is given. The default is worked out at each call
 * and throws when no market is open, so buttons of the book need `album().m_source` as the second
 * argument.
 */
const press = (name: string, art: CGraphicsLoader = market().m_res!) => host.press(art.FirstButton(name, true));

/** Free spins for the first page. */
const page = (value: number, more: object = {}) => ({ source_id: 1, source_type: 3, type: 2, value, ...more });

/** Expects that the player can spin, and that the shown balance is that of the server. */
const expectPlayable = (machine: EngineGame) => expect(findTroubles(host, machine)).toEqual([]);

beforeEach(() => prepareQuindaraGame(host));
afterEach(() => leaveAlbumGame(host));

it("leads from the symbols of a spin to cards, and to the rewards for a set and its page", () => {
  host.get(MainScreen).buildTopPanel();
  const machine = openQuindaraGame(host, {}, 60);
  // The meter starts at 60 and the symbols carry 30, 0 and 15, so it has to show 60 + 30 + 0 + 15
  // = 105 once they have landed.
  spin(machine, pearls(host, [30, 0, 15], { win: 2000 }));
  host.advance(4);
  expect(shownCoins()).toBe(105);

  // The coins are enough for one pack, so the market opens with the book.
  pressMeter();
  host.until(() => market()?.m_res);
  host.advance(0.6);
  expect([machine.panel!.isLocked, machine.panel!.isTouchable]).toEqual([true, false]);
  // Sets what the album server tells with its next answer. The meter must then take over the 5
  // coins instead of subtracting a price of its own.
  Object.assign(server, { coins: 5, newCards: 1 });
  server.packs.push(pack(coins(5000), page(8)));
  // 105 coins don't reach for the second column, so its button refuses the press and the first one
  // accepts it.
  expect([press("album2/pack/btn_pack"), press("album1/pack/btn_pack")]).toEqual([false, true]);
  host.advance(3);
  // The server has paid the 5000 for the set together with the pack, but the player hasn't
  // collected them yet. Until then the shown balance must lag behind by just that sum.
  expect([shownCoins(), account.balance]).toEqual([5, account.serverBalance - 5000]);
  press("btn_continue");
  // `collect` gives back the class name of the popup that it closed, so this checks the order as
  // well: first the coins of the set, then the free spins of the page.
  expect([collect(host), collect(host, "btn_start")]).toEqual(["RewardCoinsFromSetPopups", "RewardFsFromPagePopups"]);
  expect([account.balance, market()]).toEqual([START - BET + 7000, null]);

  press("btn_close", album().m_source!);
  host.advance(1);
  expect([album().IsOpen(), commands()]).toEqual([
    false,
    ["turnpage", "packsprice", "buypack", "turnpage", "turnpage"],
  ]);
  // The first three commands are compared in full, the later page turns above by name alone.
  expect(server.commands.slice(0, 3)).toEqual([
    { cmd: "turnpage", gameId: GAME, pageId: 1, lastVersion: 1 },
    { cmd: "packsprice", gameId: GAME, itemId: 1, lastVersion: 0 },
    { cmd: "buypack", gameId: GAME, itemId: 1, lastVersion: 1 },
  ]);
  expectPlayable(machine);
});

describe("packs for money", () => {
  // A paid pack is not requested when the store reports success, but when this event tells that
  // the confirmation popup has closed. `confirm` stands for that moment.
  const { EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED: closed } = engine;
  const confirm = () => CCasinoSceneManager.Get().RunEventWithID(closed);
  // Commands without a token drop out, so an empty list means that no paid pack has been requested
  // from the server yet.
  const tokens = () => server.commands.flatMap(({ token }) => token ?? []);
  // The id must equal the `packAction` of `QuindaraBase`. Without an argument the token is
  // undefined, as in an answer that fails to name the pack.
  const paid = (token?: string) => ({ actions: [{ id: "QUINDARA_PACK", data: { token } }] });

  /** Gives the album an offer of packs for money, and shows the market with it. */
  function offer(amount = 2) {
    // Pack type 3 belongs to column 7, because the promo manager computes the type as column - 5 +
    // 1, and 7 - 5 + 1 = 3. That is why the tests press buttons below "album7".
    const elements = [{ data: { amount, packType: 3 } }];
    // The dates make the offer valid at any server time above 0 and up to 2e9, as the start is
    // exclusive and the end inclusive.
    const result = {
      errorCode: 0,
      triggerId: 4,
      startDate: 0,
      endDate: 2e9,
      offers: [{ priceUsd: 5, data: { elements } }],
    };
    const request = new QuindaraOfferRequest();
    // Puts the answer straight into the request, so no server is asked. `ParseRequestResponse`
    // still validates it, which is why the error code is needed.
    request.GetResponse = () => ({ result });
    album().m_promo.ParseRequestResponse(request);
    album().CreateStoreWithoutAlbum().ShowBase();
    host.advance(0.6);
  }

  it("are opened one after another when the player has read the confirmation", () => {
    const machine = openQuindaraGame(host, {}, 100);
    offer();
    host.get(Store).script.push(paid("bought"));
    expect(press("album7/pack/btn_packs")).toBe(true);
    // While the store is busy the market must refuse to close. Half a second later the purchase is
    // over and the same press works.
    expect(press("btn_close")).toBe(false);
    host.advance(0.5);
    expect([tokens(), press("btn_close")]).toEqual([[], true]);
    host.advance(1);
    expect(market()).toBeNull();

    // Two packs in one answer are shown in turn, so "btn_continue" has to be pressed twice before
    // the reward of 700 coins comes up.
    server.packs.push({
      packs: [
        { id: 3, ...pack() },
        { id: 1, ...pack() },
      ],
      rewards: [coins(700)],
    });
    confirm();
    host.until(() => market()?.m_cards.length);
    // After the confirmation the market comes back by itself with the cards. The panel is locked
    // and the close button hidden, so the player can't leave before seeing what was bought.
    expect([tokens(), machine.panel!.isLocked, market().m_res!.FirstLayer("btn_close")!.GetActive()]).toEqual([
      ["bought"],
      true,
      false,
    ]);
    host.advance(3);
    press("btn_continue");
    host.advance(3);
    press("btn_continue");
    collect(host);
    press("btn_close", album().m_source!);
    expectPlayable(machine);
  });

  // `StartPurchasePack` sends all four outcomes to `m_event_error`, so they must look alike to the
  // market: it stays open and its close button works again.
  it.each(["cancelled", "deferred", "failed", "blocked"] as const)(
    "leave the market open when the purchase is %s",
    (outcome) => {
      const machine = openQuindaraGame(host, {}, 100);
      offer();
      host.get(Store).script.push({ outcome });
      press("album7/ae_collect/btn_active");
      host.advance(0.5);
      popups.closeAll();
      host.advance(0.5);
      expect(press("btn_close")).toBe(true);
      expectPlayable(machine);
    },
  );

  it("wait for the prices, and for a visit that has opened others", () => {
    const machine = openQuindaraGame(host, {}, 300);
    // `rewards: undefined` comes after the spread and so removes the list that `pack()` may have
    // supplied.
    const answer = { packs: [{ id: 3, ...pack(), rewards: undefined }] };
    game().ShowStore();
    // Comes right after `ShowStore`, before any time has passed, so the cards have to wait until
    // the market has its prices.
    album().PlayPurchaseStore(answer);
    host.until(() => market().m_cards.length);
    // The second answer arrives while the first cards are on show. It must not disturb them, but
    // open a market of its own afterwards, hence the comparison with `first` below.
    album().PlayPurchaseStore(answer);
    const first = market();
    host.advance(3);
    press("btn_continue");
    host.until(() => market() !== first && market()?.m_cards.length);
    host.advance(3);
    press("btn_continue");
    expectPlayable(machine);
  });

  it("are reported when the server has not said which they are", () => {
    const reports = host.record("JsSendYwtError");
    openQuindaraGame(host);
    game().ParsePurchaseResponse(paid());
    confirm();
    // The missing token is reported as error 5328 and no pack is requested.
    expect([reports.map(([id]) => id), tokens()]).toEqual([[5328], []]);
  });
});

describe("free spins", () => {
  /** Plays two free spins. The first brings cards with `rewards`, which the server pays at once, with `paid` coins. */
  function play(machine: EngineGame, paid: number, ...rewards: AlbumRewardRecord[]) {
    // The bet is taken once, for the spin that wins the free ones. With 5000 paid this gives
    // 1,000,000 - 1500 + 5000 = 1,003,500, and the last free spin adds its win of 300.
    const balance = account.serverBalance - BET + paid;
    const albumsFeature = { ...pack(...rewards), lastVisitedPage: 3 };
    spin(
      machine,
      pearls(host, [], { freeSpins: 2 }),
      pearls(host, [], { features: { albumsFeature }, balance }),
      pearls(host, [20], { features: { albumsFeature: { lastVisitedPage: 4 } }, win: 300, balance: balance + 300 }),
    );
    host.until(() => popups.top?.client.active instanceof CPopUpEndFreespin && popups.top!.isOpen);
  }

  it("keep their cards for their end, whatever page the server names meanwhile", () => {
    const machine = openQuindaraGame(host);
    // The second reward is of type 2, free spins, so its 9 is no money and `paid` is just 5000.
    // The last free spin brings a record with nothing but a page, which must not release the
    // rewards that are being kept.
    play(machine, 5000, coins(5000), coins(9, { type: 2 }));
    expect([machine.skin.isFreeSpin, shownCoins(), album().m_currentPage]).toEqual([true, 20, 3]);
    collect(host);
    expect([album().IsOpen(), machine.panel!.isLocked, market().m_cards.length]).toEqual([false, true, 1]);
    host.advance(3);
    // The machine keeps its free spin look until cards and rewards are through, and the 5000 coins
    // are still missing from the shown balance.
    expect([machine.skin.isFreeSpin, account.balance]).toEqual([true, account.serverBalance - 5000]);
    press("btn_continue");
    expect([collect(host), collect(host, "btn_start")]).toEqual(["RewardCoinsFromSetPopups", "RewardFsFromSetPopups"]);
    host.advance(1);
    expect(machine.skin.isFreeSpin).toBe(false);
    press("btn_close", album().m_source!);
    expectPlayable(machine);
  });
});

describe("a server or a player who goes astray", () => {
  it.each<[string, () => void]>([
    ["names no prices", () => server.errors.push({ code: 5, message: "" })],
    ["can't be reached", () => host.get(Server).answer("POST", "handler.ashx", { failure: "no connection" })],
  ])("sees the market without a sale when the server %s, and a pack that fails leaves it open", (_case, fail) => {
    const machine = openQuindaraGame(host, { isDiscount: true }, 100);
    fail();
    game().ShowStore();
    host.advance(1);
    expect([album().m_isDiscount, market().m_coinsStore.length, popups.top]).toEqual([false, 2, null]);
    // Takes back the failure of the prices, so that the next error concerns the pack alone.
    host.get(Server).reset();
    server.errors.push({ code: 902, message: "" });
    press("album1/pack/btn_pack");
    // The market doesn't close while the server is asked for the pack.
    host.get(MainScreen).pressBack();
    host.advance(0.5);
    expect(popups.onScreen).toHaveLength(1);
    popups.closeAll();
    host.advance(1);
    // The failed pack leaves no cards behind and the market can be closed again.
    expect([market().m_cards, press("btn_close")]).toEqual([[], true]);
    expectPlayable(machine);
  });

  it("comes back by the back key from all that the album shows", () => {
    const machine = openQuindaraGame(host, { sets: pack().sets }, 100);
    // Gives four answers after each press: card shown, market open, book open, machine deleted.
    // The presses must peel off one layer at a time, and the last flag must stay false.
    const back = () => {
      host.get(MainScreen).pressBack();
      host.advance(1.5);
      return [album().m_cardInfo !== null, album().m_store !== null, album().IsOpen(), machine.isDeleted];
    };
    pressMeter();
    host.advance(1.5);
    expect(back()).toEqual([false, false, true, false]);
    host.press(album().m_pages[0]!.m_source!.FirstButton("btn_card"));
    host.advance(0.2);
    // The title is read before `back()` runs, since array elements are evaluated in order. The
    // other way round the card would be gone already.
    expect([album().m_cardInfo?.m_res.FirstFontLabel("top_line_")?.GetText(), back()]).toEqual([
      "Lantern",
      [false, false, true, false],
    ]);
    expect(back()).toEqual([false, false, false, false]);
    expectPlayable(machine);
  });

  it("opens the album while the market is still closing", () => {
    const machine = openQuindaraGame(host);
    game().ShowStore();
    host.advance(1.5);
    press("btn_close");
    host.advance(0.2);
    pressMeter();
    host.advance(1);
    press("btn_close", album().m_source!);
    expectPlayable(machine);
  });

  it("gets his rewards when he presses the meter while the market closes, and turns pages meanwhile", () => {
    const machine = openQuindaraGame(host, {}, 100);
    game().ShowStore();
    host.advance(1);
    server.packs.push(pack(coins(70)));
    press("album1/pack/btn_pack");
    host.advance(3);
    press("btn_continue");
    // Follows the continue press without a pause, so the meter is pressed while the market is on
    // its way out.
    pressMeter();
    // Presses the page button in each of 60 frames as soon as the book has its art. Turning pages
    // must not lose the reward that waits for the market to close.
    for (let left = 60; left; left--) {
      host.frame();
      if (album().m_source) press("btn_right", album().m_source!);
    }
    expect(collect(host)).toBe("RewardCoinsFromSetPopups");
    host.advance(1);
    press("btn_close", album().m_source!);
    expectPlayable(machine);
  });

  it("plays the bonus of a reward in the reward game, or gets his machine back", () => {
    const machine = openQuindaraGame(host, {}, 100);
    game().ShowStore();
    host.advance(1);
    server.packs.push(pack(page(8, { bonusid: 300 }), coins(5)));
    press("album1/pack/btn_pack");
    host.advance(3);
    // With nothing of the reward game loaded, starting the bonus brings up the download popup.
    // Dismissing it is the way back to the machine.
    host.get(GamePackages).games.get(REWARD_GAME)!.loaded = 0;
    press("btn_continue");
    collect(host, "btn_start");
    host.until(() => popups.top?.isOpen);
    (popups.top as DownloadPopup).dismiss();
    host.advance(1);
    expect(market()).toBeNull();
    press("btn_close", album().m_source!);
    host.advance(1);
    // `expectPlayable` compares both balances, so they are made equal here; this test is about
    // getting the machine back.
    account.balance = account.serverBalance;
    expectPlayable(machine);
  });

  it("may leave at any moment", { timeout: 200_000 }, () => {
    const loads: number[] = [];
    // Leaves 30 times, 0 to 8.99 simulated seconds after the start in steps of 0.31, so that
    // closing hits cards, popups and flights at different stages.
    for (let seconds = 0; seconds < 9; seconds += 0.31) {
      openQuindaraGame(host, {}, 100);
      loads.push([...host.world.root.descendants()].length);
      server.packs.push(pack(coins(5), page(8)));
      for (const end = host.world.now + seconds; host.world.now < end; ) {
        host.frame();
        const popup = popups.top?.isOpen && (popups.top.client.active as CPopUpGame);
        // Presses whatever is on show at the moment: a popup first, otherwise the meter, otherwise
        // the market once its art is loaded.
        if (popup) for (const name of ["btn_collect", "btn_start"]) press(name, popup.m_res!);
        else if (!market()) host.press(meter().m_btnMeter);
        else if (market().m_res) for (const name of ["album1/pack/btn_pack", "btn_continue"]) press(name);
      }
      host.get(SlotMachines).close();
      expect(account.balance).toBe(account.serverBalance);
      server.reset();
      host.advance(1);
    }
    // The node count was taken after each opening. A single value means that no visit left nodes
    // behind, however early it was broken off.
    expect(new Set(loads).size).toBe(1);
    expectPlayable(openQuindaraGame(host));
  });
});
