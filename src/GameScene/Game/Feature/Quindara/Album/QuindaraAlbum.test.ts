/*
 * Tests the second album through an example machine: turning pages, the pictures of the game
 * behind the book, the market, and what the win of a set does to its cards. The server's records
 * go in through the helpers for cards and sets, and the results are read from the album's state,
 * its layers and the commands that the server received. Many checks fall in the middle of an
 * animation, so the lengths of the waits are part of what is tested.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { CGame } from "#GameScene/CGame";
import { DataPromo } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraOfferRequest";
import { AlbumServer } from "#headless/album/AlbumServer";
import { leaveAlbumGame } from "#headless/album/albumGame";
import { openQuindaraGame, prepareQuindaraGame } from "#headless/album/quindaraGame";
import { cardId } from "#headless/art/album";
import type { Layer } from "#headless/compositions/Layer";
import { host } from "#headless/testing";
import type { LanternAlbum } from "../../../../../../examples/LanternAlbum/LanternAlbum";
import "../../../../../../examples/LanternAlbum";

const server = host.get(AlbumServer);
const game = () => CGame.Get() as LanternAlbum;
const album = () => game().m_album!;
const press = (name: string) => host.press(album().m_source!.FirstButton(name, true));
const layer = (name: string) => host.behind<Layer>(album().m_source!.FirstLayer(name)!);

const card = (id: number, quantity = 1, status = "new") => ({ id, quantity, status });
/** The server's record of a set: its page, its place on the page from 0, and its cards. */
const set = (page: number, number: number, cards: ReturnType<typeof card>[], completed = false) => ({
  id: page * 10 + number,
  completed,
  cards,
});

/** Opens the book of a new machine at a page, counted from 1. */
function show(record: object = {}, page = 1) {
  openQuindaraGame(host, record);
  album().Show(page);
  host.advance(0.6);
}

/** The text on a card's badge for duplicates; empty if the badge doesn't show. */
function copies(id: number): string {
  const page = album().m_pages.find(({ m_source }) => m_source?.FirstLayer(`${id}`))!;
  const badge = page.m_source!.FirstAEPlayer(`${id}/ae_duplicate`, true)!;
  return badge.GetLoopPointIndex() > 0 ? badge.FirstFontLabel("mult_")!.GetText() : "";
}

beforeEach(() => prepareQuindaraGame(host));
afterEach(() => {
  leaveAlbumGame(host);
  // Checked after leaving the game, so that no test hands unfinished marketing work to the next.
  expect(FeaturesMMTools.Get().m_processingMarketing).toEqual([]);
});

describe("the book", () => {
  it("turns around its 24 pages, with what surrounds them", () => {
    show();
    const times = () => ["BGs", "dots", "chars"].map((name) => layer(name).time);
    expect(times()).toEqual([1, 1, 1]);
    press("btn_left");
    host.frame();
    // After the last page, the decorations show the first page once more, at time 25.
    expect(times().every((time) => time > 24)).toBe(true);
    host.advance(1.1);
    // Pages count from 0 in the album, but from 1 in the times and in the server's ids: the last
    // page is 23 here, and 24 there.
    expect([album().m_currentPage, times()]).toEqual([23, [24, 24, 24]]);
    press("btn_right");
    host.advance(1.1);
    expect([album().m_currentPage, times()]).toEqual([0, [25, 25, 25]]);
    press("btn_8");
    host.advance(0.4);
    expect([album().m_currentPage, times()]).toEqual([7, [8, 8, 8]]);
    expect(server.commands.map(({ pageId }) => pageId)).toEqual([1, 24, 1, 8]);
  });

  it("has one picture of the game behind it, also after a visit to the market", () => {
    show();
    const isMeterThere = () => host.behind(game().GetSkin().FirstSprite("METER")!).isShown;
    const picture = album().m_skinFBO;
    expect([picture !== null, isMeterThere()]).toEqual([true, false]);
    press("btn_store");
    host.advance(0.6);
    expect([album().m_screenFBO !== null, album().m_source!.GetActive()]).toEqual([true, false]);
    album().m_store!.Hide();
    host.advance(1);
    // The same picture must still be there after the visit, not a new one that looks like it.
    expect([album().m_skinFBO, album().m_screenFBO, album().m_source!.GetActive()]).toEqual([picture, null, true]);
    press("btn_close");
    host.advance(1);
    expect([album().m_skinFBO, isMeterThere()]).toEqual([null, true]);
  });

  it("takes its market along when it closes, and leaves nothing in the skin", () => {
    openQuindaraGame(host);
    const visits = [1, 2].map(() => {
      album().Show(1);
      host.advance(1);
      // The second call finds the market open already, so two visits ask for the prices twice and
      // not four times.
      for (let call = 0; call < 2; call++) game().ShowStore();
      host.advance(1);
      album().Hide();
      host.advance(1);
      return [album().IsOpen(), album().m_store, game().GetSkin().GetChildren().length];
    });
    // The first visit sets the number of the skin's children, and the second must end with the
    // same, so nothing piles up.
    expect(visits[1]).toEqual([false, null, visits[0]![2]]);
    expect(server.commands.filter(({ cmd }) => cmd === "packsprice")).toHaveLength(2);
  });

  it("explains each of its five albums, until the player turns on", () => {
    show({}, 20);
    const shown = () => [1, 2, 3, 4, 5].filter((number) => layer(`ae_tootlip_${number}`).isActive);
    const ask = () => {
      host.press(album().m_source!.FirstCheckBox("chkb_tooltip"));
      host.advance(0.5);
      return shown();
    };
    // The same checkbox opens and closes the explanation. Page 20 belongs to the fourth album, and
    // page 21 to the fifth.
    expect([shown(), ask(), ask(), ask()]).toEqual([[], [4], [], [4]]);
    press("btn_right");
    host.advance(1);
    // Turning the page also clears the checkbox, or the next press would close instead of open.
    expect([shown(), album().m_source!.FirstCheckBox("chkb_tooltip")!.GetState(), ask()]).toEqual([[], false, [5]]);
  });

  it("opens next time where the server says", () => {
    openQuindaraGame(host, { lastVisitedPage: 3 });
    // The server's page 3 has the index 2, and taking it over sends no command back.
    expect([album().m_currentPage, server.commands]).toEqual([2, []]);
    // Page 3 is open already, 0 and 25 lie outside the 24 pages, and the second 24 changes
    // nothing, so only the first 24 is sent.
    for (const lastVisitedPage of [3, 0, 25, 24, 24])
      album().Parse(JSON.stringify({ lastVisitedPage, lastVersion: 9 }));
    host.advance(0.1);
    expect(server.commands.map(({ pageId, lastVersion }) => [pageId, lastVersion])).toEqual([[24, 1]]);
    expect(game().OpenProperAlbumPage()).toBe(24);
  });

  it.each([
    ["an offer of packs for money", 0, {}, true],
    ["a pack that the coins buy", 100, {}, true],
    ["packs out of reach", 99, {}, false],
    ["a pack that only a sale brings within reach", 40, { isDiscount: true }, true],
    ["no list of packs", 1000, { cardPackStore: null }, false],
  ])("has the market for %s", (what, coins, record, isOpen) => {
    const cardPackStore = [{ packTypeId: 1, price: 100, discountPrice: 40 }];
    // The row's record comes last, so its null replaces the list of packs. Exactly 100 coins are
    // enough for the price of 100, and 40 are enough only during a sale.
    openQuindaraGame(host, { cardPackStore, ...record }, coins);
    // The title of the row decides whether there is an offer, so rewording it changes the setup.
    if (what.startsWith("an offer")) album().m_promo.m_data = new DataPromo(1, "", 0, 2e9, [{ priceUsd: 1 }]);
    expect(album().IsOpenCardMarket()).toBe(isOpen);
  });
});

describe("the win of a set", () => {
  const cards = [card(cardId(1), 3), card(cardId(1, 0, 2))];
  const other = card(cardId(1, 1), 2, "seen");

  it("takes the duplicates of its cards, and leaves other sets alone", () => {
    show({ sets: [set(1, 0, cards), set(1, 1, [other])] });
    // Three copies of one card and one of another make 2 duplicates, as the first copy of each
    // doesn't count.
    expect([copies(cardId(1)), copies(other.id), album().GetCountDuplicateInSet(10)]).toEqual(["3", "2", 2]);
    album().ParseSets({ sets: [set(1, 0, [], true)] });
    album().UpdateCurrentPage();
    expect(copies(cardId(1))).toBe("");
    const ends: string[] = [];
    album().PlaySetWin(10, () => ends.push("set"));
    host.advance(0.4);
    // The duplicates are gone from the count before the callback runs, so what waits for the
    // callback finds the set already updated.
    expect([ends, album().GetCountDuplicateInSet(10), album().GetCountDuplicateInSet(11)]).toEqual([[], 0, 1]);
    host.advance(1);
    expect(ends).toEqual(["set"]);
  });

  it("opens a closed book, and goes on without art or page", () => {
    openQuindaraGame(host);
    const ends: number[] = [];
    for (const id of [243, 990]) album().PlaySetWin(id, () => ends.push(id));
    // Set 243 lies on page 24, at index 23, while 990 would lie on page 99. Both callbacks have
    // run without any time passing, so a win that can't be shown doesn't hold up what follows.
    expect([album().m_currentPage, album().IsOpen(), ends]).toEqual([23, true, [243, 990]]);
    host.advance(1);
    album().Hide();
    host.advance(1);
    expect(host.behind(game().GetSkin()).isTouchable).toBe(true);
  });

  it("leaves cards new until the book closes over them", () => {
    show({ sets: [set(2, 0, [card(cardId(2))])] });
    game().SetIgnoreSyncronize(true);
    album().PlaySetWin(20, () => {});
    host.advance(2);
    expect([album().m_currentPage, album().GetNewCardsAmount()]).toEqual([1, 1]);
    album().Hide();
    // Closing clears the mark at once, with no time advanced.
    expect(album().GetNewCardsAmount()).toBe(0);
  });

  it("leaves the cards as they are while the win of the page is still to come", () => {
    show({ sets: [set(1, 0, cards)] });
    const rewards = [{ source_id: 1, source_type: 3, type: 2, value: 5 }];
    // The market holds the rewards still to be played, so it must exist before the page's win can
    // wait there.
    album().CreateStore().ShowBase();
    album().m_store!.m_rewards!.InitRewards(rewards);
    album().ParseSets({ sets: [set(1, 0, [], true), set(1, 1, [other])] });
    album().PlaySetWin(10, () => {});
    host.advance(0.4);
    // The badge still shows 3 copies, although the count of duplicates is already 0.
    expect([copies(cardId(1)), album().GetCountDuplicateInSet(10)]).toEqual(["3", 0]);
    album().m_store!.m_rewards!.InitRewards(null);
    // With no page win waiting any more, the same call now clears the badge.
    album().PlaySetWin(10, () => {});
    host.advance(0.4);
    expect(copies(cardId(1))).toBe("");
  });
});
