/*
 * Plays the album from end to end against a headless host and server: turning pages, cards, wins,
 * the navigator, the tutorial, vertical games and the store. Most tests open a machine with
 * `openAlbumGame` or `show`, press buttons by name, advance the host's clock and then compare the
 * art, the album's fields and the commands that reached the server. The last ones open a machine
 * by its engine id instead, where the engine hosts the album and `AlbumHost` stands between them.
 * Time moves only when a test advances it, so the exact seconds matter. Each test starts from
 * `prepareAlbumGame` and ends with `leaveAlbumGame`, which keeps the shared host usable for the
 * next.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import type { GloomdexAlbum } from "#GameScene/Game/Feature/Gloomdex/Album/GloomdexAlbum";
import { AlbumHost } from "#headless/album/AlbumHost";
import { AlbumServer } from "#headless/album/AlbumServer";
import { leaveAlbumGame, openAlbumGame, prepareAlbumGame, REWARD_GAME } from "#headless/album/albumGame";
import { coins, collect, pack } from "#headless/album/albumPlayer";
import { cardId } from "#headless/art/album";
import { sprite } from "#headless/compositions/art";
import type { Layer } from "#headless/compositions/Layer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { LoginProcess } from "#headless/player/LoginProcess";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import type { PearlAlbum } from "../../../../../../examples/PearlAlbum/PearlAlbum";
import "../../../../../../examples/PearlAlbum";

const server = host.get(AlbumServer);
const game = () => CGame.Get() as PearlAlbum;
const album = () => game().m_album!;

/**
 * Returns what `host.press` returns: the tests read false as a button that takes no touches at the
 * moment. Without a second argument the button is looked up in the album's own art, so it must be
 * open.
 */
const press = (name: string, art = album().m_source!) => host.press(art.FirstButton(name, true));
const layer = (name: string) => host.behind<Layer>(album().m_source!.FirstLayer(name)!);

/**
 * By default a single copy that the player has not looked at yet.
 */
const card = (id: number, status = "new", quantity = 1) => ({ id, quantity, status });
/** The server's record of a set: its page, its place on the page from 0, and its cards. */
const set = (page: number, number: number, cards: ReturnType<typeof card>[], completed = false) => ({
  id: page * 10 + number,
  completed,
  cards,
});

/** Opens the album of a new machine at a page, counted from 1. */
function show(record: object = {}, page = 1, settings = {}) {
  // After 0.6 seconds the opening is over and the buttons react; a shorter wait would make the
  // first press of a test fail.
  openAlbumGame(host, record, 0, settings);
  album().Show(page);
  host.advance(0.6);
}

/** How a card is drawn: whether the player has it, whether it is marked as new, and the number beside a duplicate. */
function drawn(id: number) {
  // Pages without loaded art are passed over, so the card's page has to be loaded when this is
  // called.
  const page = album().m_pages.find(({ m_source }) => m_source?.FirstLayer(`${id}`))!;
  const look = (name: string) =>
    page.m_source!.FirstLayer(`${id}`) && page.m_source!.FirstAEPlayer(`${id}/${name}`, true)!;
  const { fade, ribbon, copies } = {
    fade: look("ae_fade")!,
    ribbon: look("ae_ribbon")!,
    copies: look("ae_duplicate")!,
  };
  // The label is read only if the duplicate mark has left its first loop point; otherwise its text
  // would not be visible to the player.
  const count = copies.GetLoopPointIndex() > 0 ? copies.FirstFontLabel("mult_")!.GetText() : "";
  return [fade.GetLoopPointIndex() > 0, ribbon.GetLoopPointIndex() > 0, count];
}

beforeEach(() => prepareAlbumGame(host));
afterEach(() => leaveAlbumGame(host));

describe("turning pages", () => {
  /** Returns the seconds until a page has been turned, and those until the backs of the pages have moved, too. */
  const times = (turn: () => unknown) => {
    // The first loop ends when the navigation buttons work again. The second ends when the time of
    // "backs" is the same in two successive frames; starting from NaN, which equals nothing, makes
    // it run at least once. Rounding to tenths hides the extra frame.
    turn();
    const start = host.world.now;
    let turned = 0;
    while (album().GetNavButtonState() === false) host.frame();
    turned = host.world.now - start;
    const target = () => layer("backs").time;
    for (let last = Number.NaN; last !== target(); ) {
      last = target();
      host.frame();
    }
    return [turned, host.world.now - start].map((time) => Number(time.toFixed(1)));
  };

  it("goes around, and tells the server where the player is", () => {
    show();
    // Left of the first page lies the last of the 22: index 21, whose backs and dots stand at time
    // 22.
    expect(times(() => press("btn_left"))).toEqual([0.5, 0.5]);
    expect([album().m_current_page, layer("backs").time, layer("Dots").time]).toEqual([21, 22, 22]);
    times(() => press("btn_right"));
    // After the last page, the layer "backs" shows the first page once more, at time 23.
    expect([album().m_current_page, layer("backs").time]).toEqual([0, 23]);
    // The page is ready after half a second, but the backs, coming from their extra place at 23,
    // take a whole one. From page 2 to page 4 both need the same time.
    expect(times(() => press("btn_2"))).toEqual([0.5, 1]);
    expect(times(() => press("btn_4"))).toEqual([0.5, 0.5]);
    // Pressing the button of the page already shown must do nothing: no sound, and no sixth
    // command. The five commands are the opening page and the four turns before.
    const sounds = host.record("JsSoundOAL");
    press("btn_4");
    expect([sounds, server.commands.map(({ pageId }) => pageId)]).toEqual([[], [1, 22, 1, 2, 4]]);
    // Art stays loaded for the current page and the one left last; older pages have given theirs
    // up.
    expect(
      album()
        .m_pages.filter(({ m_source }) => m_source)
        .map((page) => page.GetID()),
    ).toEqual([2, 4]);

    // Closing unloads the art of the remaining pages too, while the game still remembers page 4
    // for the next opening.
    press("btn_close");
    host.advance(1);
    expect(album().m_pages.some(({ m_source }) => m_source)).toBe(false);
    expect(game().OpenProperAlbumPage()).toBe(4);
  });

  it("is not for a player in a hurry", () => {
    show();
    // Until this turn has ended, other buttons are refused and `Hide` has no effect, so the album
    // is still open on page 2, index 1, a second later.
    press("btn_2");
    expect([press("btn_3"), press("btn_left")]).toEqual([false, false]);
    album().Hide();
    host.advance(1);
    expect([album().IsOpen(), album().m_current_page]).toEqual([true, 1]);
  });
});

describe("an album with pages of its own", () => {
  // The order 5, 3, 8 is the order of the pages on screen. The set of page 1 has no place in it
  // and must be ignored without an error.
  const record = { pagesSet: [5, 3, 8], sets: [set(3, 1, [card(cardId(2))]), set(1, 0, [card(cardId(1))])] };

  it("knows them by the server's numbers, and leaves out what it has no page for", () => {
    // Page 9 is not among the three, so the album opens at index 0. The one new card counted is
    // that of page 3, at index 1.
    show(record, 9);
    expect([album().m_pages.map((page) => page.GetNewCardsAmount()), album().m_current_page]).toEqual([[0, 1, 0], 0]);
    // Set 82 is page 8, place 2. It brings two new cards, however many copies there are, and two
    // duplicates: none from the single card and 3 - 1 from the other.
    album().Syncronize({ diff: [set(8, 2, [card(cardId(3)), card(cardId(3, 1), "new", 3)])] });
    expect([album().m_pages[2]!.GetNewCardsAmount(), album().GetCountDuplicateInSet(82)]).toEqual([2, 2]);
    // The third button leads to the third page of the order, and the server is told its own number
    // for it, 8.
    press("btn_3");
    host.advance(1);
    expect(server.commands.at(-1)!.pageId).toBe(8);
    expect(host.world.failures).toEqual([]);

    // Without `pagesSet` the album has the full 22 pages and no sequence.
    openAlbumGame(host);
    expect([album().m_pages.length, album().GetSequencePages()]).toEqual([22, null]);
    // A place remembered from the long album lies beyond the three pages of the short one, so it
    // opens at page 1 again.
    game().SetLastPage(21);
    openAlbumGame(host, record);
    expect(game().OpenProperAlbumPage()).toBe(1);
  });

  it.each([
    [3, 7],
    [22, 5],
  ])("of %s pages has groups of %s", (pages, size) => {
    // The full number of pages gives groups of 5, any other number groups of 7.
    openAlbumGame(host, { pagesSet: Array.from({ length: pages }, (_, index) => index + 1) });
    expect(album().GetSequencePages()!.number_in_group).toBe(size);
  });
});

describe("cards", () => {
  const [first, second] = [cardId(1), cardId(1, 0, 2)];

  it("show whether they are new, owned, held more than once, or part of a full set", () => {
    // The first card is owned and new; the second was seen and held three times, so it shows "3"
    // and no ribbon; the third is not in the record at all.
    show({ sets: [set(1, 0, [card(first), card(second, "seen", 3)])] });
    expect([drawn(first), drawn(second), drawn(cardId(1, 1))]).toEqual([
      [true, true, ""],
      [true, false, "3"],
      [false, false, ""],
    ]);
    // A quantity of 0 means not owned, even with the status "new" and in a completed set. The
    // second card, absent from this record, is still drawn as owned but loses its count.
    album().ParseSets({ sets: [set(1, 0, [card(first, "new", 0)], true)] });
    album().UpdateCurrentPage();
    expect([drawn(first), drawn(second)]).toEqual([
      [false, false, ""],
      [true, false, ""],
    ]);
    // The first page has one known set, which is complete; the second has none, and that does not
    // make it complete.
    expect([album().m_pages[0]!.IsComplited(), album().m_pages[1]!.IsComplited()]).toEqual([true, false]);
  });

  it("count once after the win of their set, unless the page is full", () => {
    // Two cards held twice, in sets 10 and 11, give each set one duplicate to begin with.
    show({ sets: [set(1, 0, [card(first, "new", 2)], true), set(1, 1, [card(cardId(1, 1), "new", 2)])] });
    const calls: string[] = [];
    album().PlaySetWin(10, () => calls.push("played"));
    host.advance(0.35);
    // The change comes before the callback: after 0.35 seconds the ribbon and the duplicate of set
    // 10 are gone though nothing has been called. Set 11 keeps its duplicate because the page is
    // not full.
    expect([calls, drawn(first), album().GetCountDuplicateInSet(10), album().GetCountDuplicateInSet(11)]).toEqual([
      [],
      [true, false, ""],
      0,
      1,
    ]);
    host.advance(1);
    expect(calls).toEqual(["played"]);
  });

  it("open large, with what is known of them", () => {
    show({ sets: [set(1, 0, [card(first), card(second)])] });
    const details = (id: number) => {
      host.press(album().m_pages[0]!.m_source!.FirstButton(`${id}/btn_card`, true));
      const { m_res } = album().m_cardInfo!;
      // The picture is known by the last part of its path, which tells the frame for the group and
      // the rarity of the card.
      const frame = host.behind<Layer>(m_res.FirstLayer("card_placeholder")!).source as { path?: string } | null;
      const texts = ["top_line_", "bottom_line_"].map((name) => m_res.FirstFontLabel(name)!.GetText());
      return [frame?.path?.split("/").at(-1), ...texts];
    };
    expect(details(first)).toEqual(["green_common", "Pearl", "It shines."]);
    // The album is hidden while the card is open, and comes back once the closing animation has
    // ended.
    expect(album().m_source!.GetActive()).toBe(false);
    album().ClosePopups();
    host.advance(1.1);
    expect([album().m_cardInfo, album().m_source!.GetActive(), album().m_screenFBO]).toEqual([null, true, null]);
    expect(details(second)).toEqual(["green_rare", "Anchor", ""]);
  });
});

// Groups have 5 pages, so "btn_2" covers indexes 5 to 9. The first jump finds new cards at index 7
// and marks that page as visited, so the second goes on to 8. "btn_5" covers 20 and 21, which have
// nothing new, and takes the first. Closing the navigator stays there.
it("leads to a group of pages, to the first one with new cards", () => {
  show({ sets: [set(8, 0, [card(cardId(8))]), set(9, 0, [card(cardId(9))])] });
  const jump = (button: string) => {
    press("btn_albums");
    // Under the open navigator the album's buttons are locked; the navigator itself takes one
    // press and refuses the next.
    expect([press("btn_close"), press("btn_albums")]).toEqual([false, false]);
    const { m_res: navigator } = album().m_albumNavigator!;
    expect([press(button, navigator), press("btn_1", navigator)]).toEqual([true, false]);
    host.advance(1.5);
    // Opening the store at the end proves that the buttons are unlocked again. `stay` then deletes
    // it, because the next jump needs the album's buttons.
    return [album().m_current_page, album().m_albumNavigator, press("btn_store")];
  };
  const stay = () => {
    album().m_store?.Delete();
    return album().m_current_page;
  };
  // The calls run from left to right and depend on each other. Each jump yields its index, no
  // navigator and a working store button; each `stay` yields the same index once more.
  expect([jump("btn_2"), stay(), jump("btn_2"), stay(), jump("btn_5"), stay(), jump("btn_close"), stay()]).toEqual(
    [7, 8, 20, 20].flatMap((page) => [[page, null, true], page]),
  );
});

it("explains itself in steps, which begin in another way on two pages", () => {
  // Page 14 is index 13, one of the two with the other tutorial.
  show({}, 14);
  const steps = () => {
    press("btn_info_2");
    const tutorial = album().m_tutorial!;
    press("btn_next1", tutorial);
    press("btn_next2", tutorial);
    // Pressing "btn_next1" has switched one of the two tooltips off. Two presses have moved the
    // animation to loop point 2, and the album below takes no touches meanwhile.
    const shown = ["tooltip2", "tooltip3"].map((name) => tutorial.FirstLayer(name)!.GetActive());
    const step = tutorial.FirstAEPlayer("ae_album")!.GetLoopPointIndex();
    expect(press("btn_close")).toBe(false);
    press("btn_next4", tutorial);
    host.advance(1.1);
    return [...shown, step, album().m_tutorial, press("btn_right")];
  };
  // The first run ends by pressing "btn_right", so the second one, after the turn, takes place on
  // index 14 with the usual tooltip.
  expect(steps()).toEqual([false, true, 2, null, true]);
  host.advance(1);
  expect(steps()).toEqual([true, false, 2, null, true]);
});

it.each<[string, () => void, () => unknown]>([
  ["the tutorial", () => album().OnInfoButton(), () => album().m_tutorial],
  ["a card", () => album().ShowCardInfo(`${cardId(1)}`), () => album().m_cardInfo],
])("plays the end of %s also for who closes it twice", (_case, open, screen) => {
  // The closing takes about a second from the first call. At 0.9 seconds the screen must still be
  // there, so the second call has not cut the end short; at 1.1 it must be gone, so the call has
  // not started it anew.
  show();
  open();
  host.advance(1);
  album().ClosePopups();
  host.advance(0.2);
  album().ClosePopups();
  host.advance(0.7);
  expect(screen()).not.toBeNull();
  host.advance(0.2);
  expect([screen(), press("btn_right")]).toEqual([null, true]);
});

describe("a win", () => {
  it("turns to its page in an open album", () => {
    show({ sets: [set(3, 0, [card(cardId(3))], true)] });
    // The callback notes the index at the moment it runs, which shows that the album had turned
    // before: page 3 is index 2.
    const calls: number[] = [];
    album().PlayPageWin(3, () => calls.push(album().m_current_page));
    // The card is still marked as new.
    expect(drawn(cardId(3))).toEqual([true, true, ""]);
    host.advance(0.6);
    // The page has been turned and the scene manager has got a child, but the callback waits for
    // the end of the win.
    expect([calls, CCasinoSceneManager.Get().GetChildren().length > 0]).toEqual([[], true]);
    host.advance(1);
    expect([calls, server.commands.map(({ pageId }) => pageId)]).toEqual([[2], [1, 3]]);
  });

  it("opens a closed album, calls back also where there is nothing to play, and leaves the game touchable", () => {
    const machine = openAlbumGame(host);
    const calls: string[] = [];
    game().PlayWinAlbum(2, 20, () => calls.push("set"));
    // The album opens directly on page 2, index 1, and has sent the server no command so far.
    expect([album().m_current_page, server.commands]).toEqual([1, []]);
    host.advance(1.2);
    // With nothing to play, the callback has to run at once: the list below is checked without
    // advancing the clock. A machine waiting for it would otherwise never go on.
    game().PlayWinAlbum(2, 27, () => calls.push("no such set"));
    game().PlayWinAlbum(3, 40, () => calls.push("no such page"));
    expect(calls).toEqual(["set", "no such set", "no such page"]);
    // Closing the album in the middle of a win must still call back, and must release the touches
    // and the lock of the machine.
    game().PlayWinAlbum(2, 20, () => calls.push("left"));
    press("btn_close");
    host.advance(1);
    expect([calls.at(-1), album().IsOpen()]).toEqual(["left", false]);
    expect([machine.skin.layout.isTouchable, machine.panel!.isLocked]).toEqual([true, false]);
  });
});

describe("in a vertical game", () => {
  const { OS_ANDROID, OS_EMSCRIPTEN } = engine;

  // The expected values are the album's angle and scale, then the position and scale of its art. A
  // phone turns the album a quarter and moves the art by 20; a near-square screen shrinks the
  // album to 0.8 instead of turning it.
  it.each([
    ["on a phone", { OS: OS_ANDROID }, [-Math.PI / 2, [1, 1], [0, 20], [1, 1]]],
    ["in a desktop browser", { OS: OS_EMSCRIPTEN, JsGameCommonUseMobileUi: () => false }, [0, [1, 1], [0, 0], [1, 1]]],
    ["in a window", { WINDOWS: true }, [0, [1, 1], [0, 0], [0.8, 0.85]]],
    [
      "on a near-square screen",
      { OS: OS_ANDROID, JsGameCommonIsNearSquare: () => true },
      [0, [0.8, 0.8], [0, 20], [1, 1]],
    ],
  ])("takes the place that it has %s", (_case, platform, expected) => {
    // The platform has to be replaced before the album is shown, since that is when it is placed.
    // The casts merely satisfy the type of `replace`.
    for (const [name, value] of Object.entries(platform)) host.replace(name as "OS", value as never);
    const topPanel = host.get(MainScreen).buildTopPanel();
    openAlbumGame(host);
    game().m_isVertical = true;
    album().Show(1);
    const { angle, scale } = host.behind(album());
    const { position, scale: own } = host.behind(album().m_source!);
    expect([angle, scale, position, own]).toEqual(expected);
    host.advance(1);
    // The elements are evaluated in order: the top panel is blocked, `Hide` returns nothing, and
    // the panel is free again at once, without waiting for the closing animation.
    expect([topPanel.isTouchable, album().Hide(), topPanel.isTouchable]).toEqual([false, undefined, true]);
  });

  it("stays in sight behind what it opens", () => {
    openAlbumGame(host);
    game().m_isVertical = true;
    album().Show(1);
    host.advance(1);
    album().ShowCardInfo(`${cardId(1)}`);
    // A covered album stays active in a vertical game and needs no picture in its place, so the
    // refused press is the one sign that it is covered.
    const look = () => [album().m_source!.GetActive(), album().m_screenFBO, press("btn_right")];
    expect(look()).toEqual([true, null, false]);
    album().ClosePopups();
    host.advance(1.1);
    expect(look()).toEqual([true, null, true]);
  });
});

it("can be shown before a picture of the game, which gives the game back when it goes", () => {
  host.art({
    "album_game.xsp": {
      parts: [
        sprite("GR_SKIN", { size: [10, 10] }),
        sprite("METER"),
        sprite("ACTIVE_ELEMENTS"),
        sprite("shooting_layer"),
      ],
    },
  });
  const machine = openAlbumGame(host);
  const skin = game().GetSkin();
  // With nothing in "GR_SKIN" there is nothing to take a picture of, and none is made; the child
  // added below changes that.
  album().CreateSkinScreen();
  expect(album().m_skinFBO).toBeNull();
  skin.FirstSprite("GR_SKIN")!.AddChild(new CSprite());
  const stranger = new CSprite();
  // Inactive from the start, so it must stay so afterwards: removing the picture may switch on
  // only what making it switched off, here `stranger`.
  const own = new CSprite().SetName("ACTIVE_ELEMENTS").SetActive(false);
  skin.AddChild(stranger).AddChild(own);
  album().CreateSkinScreen();
  const states = () => [stranger, own, album()].map((sprite) => sprite.GetActive());
  const changes = host.record("JsGameChangingSkin");
  expect(states()).toEqual([false, false, true]);
  album().RemoveSkinScreen();
  expect([states(), changes.length, machine.isDeleted]).toEqual([[true, false, true], 1, false]);
});

it("is at home in a machine that the engine runs alone", () => {
  // No game class of the client belongs to this machine, so the engine hosts the album and
  // forwards the calls and events.
  const machine = host.get(SlotMachines).open({ engineId: 999, skin: "album_game.xsp" });
  host.advance(0.5);
  const albums = host.get(AlbumHost);
  const record = {
    rewardGameId: REWARD_GAME,
    pagesSet: [5, 3],
    cardPackStore: [{ packTypeId: 1, price: 50 }],
    lastVersion: 7,
  };
  albums.open(`$Games/${REWARD_GAME}/album/`, record);
  const hosted = albums.album!.client.active as GloomdexAlbum;
  // 60 coins are enough for the one pack, at a price of 50.
  hosted.ParsePots('{ "collected": 60 }');
  albums.press();
  host.advance(1.2);
  // The record names two pages, but an album hosted by the engine is prepared with the full 22.
  expect([albums.isOpen, hosted.m_pages.length, machine.panel!.isLocked, albums.ignoresBalance]).toEqual([
    true,
    22,
    true,
    true,
  ]);

  // What the server has left after the purchase: 60 - 50.
  server.coins = 10;
  server.packs.push({
    sets: [set(1, 0, [card(cardId(1))])],
    rewards: [{ source_id: 1, source_type: 3, type: 2, value: 5, bonusid: 7 }],
  });
  // Without the reward game, the machine stays open after the reward.
  host.get(SlotMachines).installed.delete(REWARD_GAME);
  press("album1/pack/btn_pack", hosted.m_store!.m_res!);
  host.advance(3);
  press("btn_continue", hosted.m_store!.m_res!);
  const popups = host.get(PopupQueue);
  // Waits for the reward's popup for at most 300 frames, so that a missing one fails the
  // comparison below and does not hang the test.
  for (let left = 300; left && !popups.top?.isOpen; left--) host.frame();
  expect([server.commands.map(({ cmd }) => cmd), albums.coins, popups.top?.client.active?.constructor.name]).toEqual([
    ["buypack"],
    10,
    "RewardFsFromPagePopups",
  ]);
  popups.closeAll();
  host.advance(1);
  press("btn_right", hosted.m_source!);
  host.advance(1);
  press("btn_close", hosted.m_source!);
  host.advance(1);
  // Turning right once leaves index 1 as the reported page. Closing has to undo both effects of
  // the opening: the locked panel and the ignored balance.
  expect([albums.isOpen, albums.page, machine.panel!.isLocked, albums.ignoresBalance]).toEqual([
    false,
    1,
    false,
    false,
  ]);
});

it("brings no balance of an earlier visit to its store back, however long the engine has played since", () => {
  host.get(SlotMachines).open({ engineId: 999, skin: "album_game.xsp" });
  host.advance(0.5);
  const albums = host.get(AlbumHost);
  albums.open(`$Games/${REWARD_GAME}/album/`, { cardPackStore: [{ packTypeId: 1, price: 50 }], lastVersion: 7 });
  const hosted = albums.album!.client.active as GloomdexAlbum;
  const account = host.get(PlayerAccount);
  const awarded = pack(coins(70));
  // The first answer states a balance 570 higher, of which the pack makes up 70; the second states
  // none and must add just its own 70. A balance remembered from the first visit would spoil the
  // second result.
  for (const [gain, record] of [
    [570, { ...awarded, actualBalance: account.balance + 570 }],
    [70, awarded],
  ] as const) {
    const { balance } = account;
    hosted.AwardedCardStoreWithoutAlbum(record);
    host.advance(3);
    press("btn_continue", hosted.m_store!.m_res!);
    collect(host);
    host.until(() => !hosted.m_store);
    expect(account.balance).toBe(balance + gain);
    // Stands for play between the visits: the balance is now lower than the one the first answer
    // stated.
    account.balance -= 500;
  }
});

it.each<[string, (albums: AlbumHost) => void]>([
  ["an older answer", ({ album }) => album!.call("Syncronize", { actualBalance: 1_000_000, lastVersion: 1 })],
  [
    "a newer answer that tells of other coins",
    ({ album }) => {
      // The server has given 700 coins for something else, so its total covers both those and the
      // pack.
      const account = host.get(PlayerAccount);
      account.serverBalance += 700;
      album!.call("Syncronize", { actualBalance: account.serverBalance, lastVersion: 3 });
    },
  ],
  ["a login", () => new LoginProcess(host.world).authenticate()],
])("counts the coins of a pack once when %s comes in a machine that the engine runs alone", (_case, come) => {
  host.get(SlotMachines).open({ engineId: 999, skin: "album_game.xsp" });
  host.advance(0.5);
  const albums = host.get(AlbumHost);
  albums.open(`$Games/${REWARD_GAME}/album/`, { cardPackStore: [{ packTypeId: 1, price: 50 }], lastVersion: 1 });
  const hosted = albums.album!.client.active as GloomdexAlbum;
  hosted.ParsePots('{ "collected": 60 }');
  albums.press();
  host.advance(1.2);
  server.packs.push(pack(coins(5000)));
  press("album1/pack/btn_pack", hosted.m_store!.m_res!);
  host.advance(3);
  // The answer arrives after the purchase and before the player collects, when the 5000 coins are
  // known to the server but not yet shown as won.
  come(albums);
  host.advance(1.1);
  press("btn_continue", hosted.m_store!.m_res!);
  collect(host);
  host.until(() => !hosted.m_store);
  const { balance, serverBalance } = host.get(PlayerAccount);
  // Counting the pack twice, or taking the older answer's 1,000,000, would make the two balances
  // differ.
  expect(balance).toBe(serverBalance);
});
