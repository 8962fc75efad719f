import { afterEach, beforeEach, expect, it } from "vitest";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { leaveAlbumGame, openAlbumGame, prepareAlbumGame, REWARD_GAME } from "#headless/album/albumGame";
import { cardId } from "#headless/art/album";
import type { Layer } from "#headless/compositions/Layer";
import { Environment } from "#headless/environment/Environment";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import type { PearlAlbum } from "../../../../../../examples/PearlAlbum/PearlAlbum";
import "../../../../../../examples/PearlAlbum";
import type { AlbumRewardRecord } from "#servers/albums";

const account = host.get(PlayerAccount);
const popups = host.get(PopupQueue);
const game = () => CGame.Get() as PearlAlbum;

const [CARD, SET, PAGE, MULTI] = [1, 2, 3, 4];
const [COINS, SPINS, COINS_AND_MORE] = [1, 2, 3];

/** A reward for the first set of the first page, or for that page, unless `more` names another. */
const reward = (
  source_type: number,
  type: number,
  value: number,
  more: Partial<AlbumRewardRecord> = {},
): AlbumRewardRecord => ({
  source_id: source_type === PAGE ? 1 : 11,
  source_type,
  type,
  value,
  ...more,
});

/** Starts to play rewards. `ends` gets an entry once all of them have been played. */
function play(...rewards: AlbumRewardRecord[]) {
  const sequence = game().m_album!.CreateRewards();
  const ends: string[] = [];
  game().AddChild(sequence);
  sequence.InitRewards(rewards);
  sequence.SetOnRewardEndHandler(() => ends.push("end"));
  sequence.PlayRewards();
  return { sequence, ends };
}

function next(): CPopUpGame {
  for (let left = 300; left && !popups.top?.isOpen; left--) host.frame();
  return popups.top!.client.active as CPopUpGame;
}

/** Presses the button of the popup, and waits until it has closed. */
function collect(popup: CPopUpGame, button = "btn_collect") {
  const node = popups.top;
  host.press(popup.m_res!.FirstButton(button));
  for (let left = 300; left && popups.top === node; left--) host.frame();
}

beforeEach(() => {
  prepareAlbumGame(host);
  openAlbumGame(host, {
    sets: [{ id: 11, completed: false, cards: [{ id: cardId(1, 1), quantity: 4, status: "seen" }] }],
  });
});
afterEach(() => leaveAlbumGame(host));

it.each<[string, AlbumRewardRecord, string, Record<string, number | string>]>([
  [
    "coins for a set",
    reward(SET, COINS, 500),
    "RewardCoinsFromSetPopups",
    { num_gameWin: 500, page_name_: "Lagoon Page", "youve_completed/num_set": 1 },
  ],
  [
    "coins for a set and for the cards too many in it",
    reward(SET, COINS_AND_MORE, 500, { additionalwin: 70 }),
    "RewardCoinsFromSetWithDuplicatePopups",
    { num_totalWin: 570, num_cardWin: 70, countFreespin: "3" },
  ],
  [
    "free spins for a set",
    reward(SET, SPINS, 8),
    "RewardFsFromSetPopups",
    { countFreespin: "8", page_name_: "Lagoon Page" },
  ],
  [
    "free spins for a page",
    reward(PAGE, SPINS, 9, { bonusid: 199 }),
    "RewardFsFromPagePopups",
    { countFreespin: "9", freegames_name_: "Lagoon Free Games!" },
  ],
  [
    "respins for a page",
    reward(PAGE, SPINS, 0, { bonusid: 200 }),
    "RewardRespinFromPagePopups",
    { page_name_: "Lagoon Page", page_name2_: "Lagoon" },
  ],
  ["a page without a name", reward(PAGE, SPINS, 9, { source_id: 9 }), "RewardFsFromPagePopups", { page_name_: "" }],
  ["coins for a card too many", reward(CARD, COINS, 30), "RewardCoinsFromDuplicatePopups", { num_gameWin: 30 }],
  [
    "coins for several of them",
    reward(MULTI, COINS, 30, { quantity: 6 }),
    "RewardCoinsFromMultiDuplicatePopups",
    { num_gameWin: 30, num_set: 6 },
  ],
])("shows %s", (_case, won, name, texts) => {
  play(won);
  const popup = next();
  host.advance(3);
  const read = (path: string) =>
    popup.m_res!.FirstNumLabel(path, true)?.GetNum() ?? popup.m_res!.FirstFontLabel(path)!.GetText();
  expect([popup.constructor.name, Object.keys(texts).map(read)]).toEqual([name, Object.values(texts)]);
});

it("pays coins when the popup goes, and nothing else", () => {
  const { credits } = host.get(MainScreen).buildTopPanel();
  const start = account.balance;
  const { sequence, ends } = play(
    reward(SET, COINS_AND_MORE, 500, { additionalwin: 70 }),
    reward(7, COINS, 1),
    reward(SET, 9, 1),
    reward(SET, SPINS, 10),
    reward(CARD, COINS, 5, { bonusid: 200 }),
  );
  const first = next();
  expect([account.balance, first.m_res!.FirstNumLabel("num_gameWin")!.GetNum()]).toEqual([start, expect.any(Number)]);
  collect(first);
  expect(account.balance).toBe(start + 570);
  collect(next(), "btn_start");
  popups.pressBack();
  expect(next().constructor.name).toBe("RewardCoinsFromDuplicatePopups");
  popups.pressBack();
  host.advance(2);
  expect([account.balance, credits.lastNum, ends]).toEqual([start + 575, start + 575, ["end"]]);
  sequence.PlayRewards();
  expect(ends).toEqual(["end"]);
  // Players keep the coins of rewards that are replaced.
  const others = [reward(SET, COINS, 30)];
  for (const rewards of [others, others, []]) sequence.InitRewards(rewards);
  expect(account.balance).toBe(start + 605);
});

it("shows the whole sum to who does not wait for it", () => {
  play(reward(SET, COINS, 900_000));
  const popup = next();
  const sum = popup.m_res!.FirstNumLabel("num_gameWin")!;
  host.press(popup.m_res!.FirstButton("btn_collect"));
  expect([sum.GetNum(), popups.top!.isClosing]).toEqual([900_000, false]);
  host.advance(0.35);
  expect(popups.top!.isClosing).toBe(true);
});

it("ends with its store, also while the album shows a win", () => {
  play(reward(SET, COINS, 20)).sequence.Delete();
  host.advance(5);
  expect(popups.top).toBeNull();
});

it.each([
  ["a bonus", reward(SET, COINS, 20, { bonusid: 5 })],
  ["the next reward", reward(SET, COINS, 20)],
])("leads to no more than the lobby when %s would follow and the player leaves the machine", (_case, first) => {
  play(first, reward(CARD, COINS, 5));
  next();
  const launches = host.record("JsCasinoSceneManagerLaunchGameFromDeeplink");
  host.get(SlotMachines).close();
  host.advance(1);
  expect([launches, popups.top]).toEqual([[], null]);
});

it("leads into the reward game and leaves the rest, once a set or a page has won a bonus", () => {
  account.serverBalance += 20;
  const { ends } = play(reward(SET, COINS, 20, { bonusid: 5 }), reward(CARD, COINS, 5));
  collect(next());
  host.advance(1);
  expect([account.balance, ends, host.get(Environment).currentGameId]).toEqual([
    account.serverBalance,
    [],
    REWARD_GAME,
  ]);
});

it("shows one picture of the reels, if the art has that of the bonus", () => {
  const reels = (bonusid: number) => {
    play(reward(PAGE, SPINS, 1, { bonusid }));
    const popup = next();
    const shown = ["reel_100", "reel_101"].filter(
      (name) => host.behind<Layer>(popup.m_res!.FirstLayer(`reels_exp/${name}`, true)!).isActive,
    );
    openAlbumGame(host);
    return shown;
  };
  expect([reels(101), reels(150)]).toEqual([["reel_101"], []]);
});

it.each([
  ["a phone", { OS: engine.OS_IOS, IPhone: true }, [-Math.PI / 2, [1, 1]]],
  ["a browser", { OS: engine.OS_EMSCRIPTEN }, [0, [1, 1]]],
  ["a near-square screen", { OS: engine.OS_IOS, JsGameCommonIsNearSquare: () => true }, [0, [0.8, 0.8]]],
])("stands upright in a vertical game on %s", (_case, platform, expected) => {
  for (const [name, value] of Object.entries(platform)) host.replace(name as "OS", value as never);
  game().m_isVertical = true;
  play(reward(CARD, COINS, 5));
  const { angle, scale } = host.behind(next());
  expect([angle, scale]).toEqual(expected);
});
