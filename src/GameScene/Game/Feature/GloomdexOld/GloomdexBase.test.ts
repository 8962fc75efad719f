/*
 * Tests the album's first form in a simulated game: its requests, its picture of the game, the win
 * of a set, its rewards and its download report. The tests share one host, which is prepared
 * before each of them and left afterwards. Most open the album through the show helper, while
 * those about loading open the game alone. Animations go on only when the host advances its clock,
 * so the waits between steps matter.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { GloomdexBase } from "#GameScene/Game/Feature/GloomdexOld/GloomdexBase";
import { AlbumServer } from "#headless/album/AlbumServer";
import { leaveAlbumGame, openAlbumGame, prepareAlbumGame, REWARD_GAME } from "#headless/album/albumGame";
import { albumFiles, cardId } from "#headless/art/album";
import { GamePackages } from "#headless/downloads/GamePackages";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";

CGame.RegisterGameEngine(7, GloomdexBase);

const server = host.get(AlbumServer);
const game = () => CGame.Get() as GloomdexBase;
const album = () => game().m_album!;
const press = (name: string) => host.press(album().m_source!.FirstButton(name));

/**
 * Set number 1 gets the id 11, on page 1. Its card has three copies, of which two count as
 * duplicates.
 */
const set = (number: number, completed: boolean) => ({
  id: 10 + number,
  completed,
  cards: [{ id: cardId(1, number), quantity: 3, status: "new" }],
});

function show(record = {}, coins = 0, settings = {}) {
  openAlbumGame(host, record, coins, { engineId: 7, ...settings });
  // The album takes a picture of the skin only if the skin has something in it.
  game().GetSkin().FirstSprite("GR_SKIN")!.AddChild(new CSprite());
  album().Show(game().OpenProperAlbumPage());
  host.advance(0.6);
}

beforeEach(() => prepareAlbumGame(host));
afterEach(() => leaveAlbumGame(host));

it("says in its address what it wants of the server, and opens every album where the last one was left", () => {
  show({ pagesSet: [5, 3] });
  // Left of page 1 lies page 22, although the record's pagesSet holds only 5 and 3.
  press("btn_left");
  host.advance(1);
  const { method, address, body } = host.get(Server).calls.at(-1)!;
  expect([method, address, body]).toEqual([
    "GET",
    expect.stringMatching(/handler\.ashx\?id=\d+&cmd=feature&params=%7B/),
    "",
  ]);
  expect(server.commands.map(({ cmd, pageId, lastVersion }) => [cmd, pageId, lastVersion])).toEqual([
    ["turnpage", 1, 1],
    ["turnpage", 22, 1],
  ]);

  // A second game with another id opens at page 22 too, since the key for the last page is the
  // same for all games of this base.
  host.get(GamePackages).declare(300, { files: albumFiles }).install();
  openAlbumGame(host, { rewardGameId: 300 }, 0, { engineId: 7, gameId: 10 });
  expect(game().OpenProperAlbumPage()).toBe(22);

  const errors = host.record("JsRequest_SetError");
  server.errors.push({ code: 902, message: "Gone" });
  game().OnPageChangedCallback(0);
  host.advance(0.5);
  expect(errors.map(([, text]) => text)).toEqual(["ERROR Gloomdex! code = 902message = Gone"]);
});

it("has a picture stand in the place of the game, and leaves what is around it alone", () => {
  const topPanel = host.get(MainScreen).buildTopPanel();
  show({}, 100);
  game().m_isVertical = true;
  // With 100 coins the store opens along with the album, and the picture of the game is taken only
  // once the store has gone.
  expect([album().m_store !== null, album().m_skinFBO]).toEqual([true, null]);
  host.advance(0.6);
  host.press(album().m_store!.m_res!.FirstButton("btn_exit"));
  host.advance(1);
  const picture = album().m_skinFBO;
  expect([picture !== null, topPanel.isTouchable, game().GetSkin().FirstSprite("METER")!.GetIsTouchesOn()]).toEqual([
    true,
    true,
    true,
  ]);

  press("btn_albums");
  // The first press locks the button under the navigator, so the second one fails. The angle stays
  // 0 although the game is vertical.
  expect([press("btn_albums"), host.behind(album()).angle, album().m_screenFBO !== null]).toEqual([false, 0, true]);
  album().ClosePopups();
  host.advance(1.5);
  album().ShowStore();
  host.advance(0.6);
  album().m_store!.Hide();
  host.advance(1);
  // A later visit to the store keeps the picture, as a new one is taken only when there is none.
  expect(album().m_skinFBO).toBe(picture);
  press("btn_close");
  host.advance(1);
  expect(album().m_skinFBO).toBeNull();
});

it("leaves open sets as they are when another one wins", () => {
  show({ sets: [set(0, true), set(1, false)] });
  album().ParseSets({ sets: [set(0, true), set(1, false)] });
  album().PlaySetWin(10, () => {});
  host.advance(0.4);
  // The set that won has lost its two duplicates; the incomplete one keeps both, and its card
  // still counts as new.
  expect([album().GetCountDuplicateInSet(10), album().GetCountDuplicateInSet(11), album().GetNewCardsAmount()]).toEqual(
    [0, 2, 1],
  );
});

it("shows free spins for every page, and reports its downloads in its own words", () => {
  const reports = host.record("JsSendYwtError");
  // Without its files the reward game has to be downloaded, which sets off the report and the log
  // line.
  host.get(GamePackages).games.get(REWARD_GAME)!.deleteFiles();
  openAlbumGame(host, {}, 0, { engineId: 7 });
  host.advance(3);
  expect(reports.map(([id, text, severity]) => [id, text, severity])).toEqual([
    [5321, expect.stringMatching(/resources\|\|time download: [\d.]+\|\|gameId: 9$/), 3],
  ]);
  expect(host.log).toContain(`${"=".repeat(33)} INIT FEATURE START DOWNLOAD 216, ${REWARD_GAME}`);

  const rewards = album().CreateRewards();
  album().AddChild(rewards);
  // Bonus 200 would give respins in the base class; here the page still wins free spins.
  rewards.InitRewards([{ source_id: 1, source_type: 3, type: 2, value: 5, bonusid: 200 }]);
  rewards.PlayRewards();
  const popups = host.get(PopupQueue);
  for (let left = 300; left && !popups.top?.isOpen; left--) host.frame();
  expect(popups.top!.client.active!.constructor.name).toBe("RewardFsFromPagePopups");
});

it("is the album that machines of the engine's own get, once it is loaded", () => {
  openAlbumGame(host, {}, 0, { engineId: 7 });
  // The album's module puts its class there as it loads.
  expect(album().constructor).toBe(engine.global_objects.gloomdexAlbum);
});
