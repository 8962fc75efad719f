/*
 * Checks which art, layers and numbers the reward popups show, by playing single rewards in an
 * open machine. `show` sends a reward through `Rewards` as the game would and waits for its popup.
 * The tests then read the loaded file names and the labels, so they cover the choice of popup as
 * well as its contents.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CGame } from "#GameScene/CGame";
import { leaveAlbumGame } from "#headless/album/albumGame";
import { openQuindaraGame, prepareQuindaraGame } from "#headless/album/quindaraGame";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import type { EngineNumberLabel } from "#headless/widgets/EngineNumberLabel";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import type { LanternAlbum } from "../../../../../../examples/LanternAlbum/LanternAlbum";
import "../../../../../../examples/LanternAlbum";
import { Rewards } from "#GameScene/Game/Feature/Quindara/Rewards/Rewards";
import type { AlbumRewardRecord } from "#servers/albums";

const popups = host.get(PopupQueue);
const game = () => CGame.Get() as LanternAlbum;

/**
 * The values of `source_type`, and below them those of `type`, as the server sends them.
 */
const [CARD, SET, PAGE, MULTI] = [1, 2, 3, 4];
const [COINS, SPINS, COINS_AND_MORE] = [1, 2, 3];

/** Plays a reward, and returns its popup when that is open. */
function show(source_type: number, type: number, source_id: number, more: Partial<AlbumRewardRecord> = {}): CPopUpGame {
  const rewards = new Rewards(game().m_album!);
  game().AddChild(rewards);
  rewards.InitRewards([{ source_type, type, source_id, value: 5000, ...more }]);
  rewards.PlayRewards();
  // Waits at most 300 frames. If no popup opens by then, the next line throws and the test fails
  // instead of hanging.
  for (let left = 300; left && !popups.top?.isOpen; left--) host.frame();
  return popups.top!.client.active as CPopUpGame;
}

const numbers = (popup: CPopUpGame, ...names: string[]) =>
  names.map((name) => host.behind<EngineNumberLabel>(popup.m_res!.FirstNumLabel(name)!).text);

beforeEach(() => {
  prepareQuindaraGame(host);
  openQuindaraGame(host);
});
afterEach(() => leaveAlbumGame(host));

// Pages count from 1 and layers from 0, so page 23 shows "album_22" from the art of album 5. A
// set's page is its id without the last digit: 72 gives page 7, album 2 and layer "album_6". Bonus
// 113 has art of its own, file 3; 118 uses file 4 with "reel_2".
it.each<[string, Parameters<typeof show>, string, string[]]>([
  ["a page of the last album", [PAGE, SPINS, 23], "popup_page_freespin_5", ["album_22", "reel_22"]],
  ["the last page of an album", [PAGE, SPINS, 5], "popup_page_freespin_1", ["album_4", "reel_4"]],
  ["a set with coins", [SET, COINS, 72], "popup_set_coins_2", ["album_6"]],
  ["a set with free spins on the second reels", [SET, SPINS, 10, { bonusid: 118 }], "popup_set_freespin_4", ["reel_2"]],
  ["a set with free spins in art of their own", [SET, SPINS, 10, { bonusid: 113 }], "popup_set_freespin_3", ["reel_1"]],
  ["a set with other free spins", [SET, SPINS, 10], "popup_set_freespin_4", []],
])("shows the art of %s", (_case, reward, file, shown) => {
  const loads = host.record("JsPopUpGameLoadResource");
  const { m_res: art } = show(...reward);
  const layers = art!.FindLayers("album_*").concat(art!.FindLayers("reel_*"));
  expect(loads.map(([, path]) => path)).toEqual([expect.stringMatching(`/rewards/${file}$`)]);
  expect(layers.filter((layer) => layer.GetActive()).map((layer) => layer.GetKeyName())).toEqual(shown);
});

it("counts coins up, and shows all of them to who does not wait", () => {
  const popup = show(SET, COINS_AND_MORE, 72, { value: 5000.6, additionalwin: 1000.6, quantity: 4 });
  // Both sums lose their fractions before they are added: 5000 + 1000 = 6,000, not 6,001.2. The
  // single labels keep theirs.
  expect(numbers(popup, "num_totalDupWin", "num_dupWin", "num_duplicate")).toEqual(["6,000", "1,000.6", "4"]);
  const [shown] = numbers(popup, "num_totalWin");
  expect(shown).not.toBe("5,000.6");
  host.press(popup.m_res!.FirstButton("btn_collect"));
  expect(numbers(popup, "num_totalWin")).toEqual(["5,000.6"]);
  // The popup stays for a moment after the press, so that the player can see the full sum.
  host.advance(0.25);
  expect(popups.top?.client.active).toBe(popup);
  host.advance(1);
  expect(popups.top).toBeNull();
});

it.each([
  [CARD, "RewardDuplicate", "0"],
  [MULTI, "RewardMultiDuplicate", "3"],
])("tells of duplicates without a page", (source, file, count) => {
  const loads = host.record("JsPopUpGameLoadResource");
  const popup = show(source, COINS, 1, { quantity: 3 });
  // The popup for one card doesn't set "num_duplicate", so the label stays at 0 although the
  // quantity is 3.
  expect([loads[0]![1], numbers(popup, "num_gameWin", "num_duplicate")]).toEqual([
    expect.stringMatching(`/rewards/${file}$`),
    ["5,000", count],
  ]);
  expect([popup.OnBack(), game().m_album!.IsOpen()]).toEqual([true, false]);
});
