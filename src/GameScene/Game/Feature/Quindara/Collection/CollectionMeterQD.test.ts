/*
 * Checks the meter of the album in a running game: how its info tooltip opens, closes and reopens,
 * and what is reported when the player taps before the download is done. The helpers look the
 * meter up afresh at each call, so they work only once a game is open.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CGame } from "#GameScene/CGame";
import { leaveAlbumGame, REWARD_GAME } from "#headless/album/albumGame";
import { openQuindaraGame, prepareQuindaraGame } from "#headless/album/quindaraGame";
import { GamePackages } from "#headless/downloads/GamePackages";
import { host } from "#headless/testing";
import type { LanternAlbum } from "../../../../../../examples/LanternAlbum/LanternAlbum";
import "../../../../../../examples/LanternAlbum";

const meter = () => (CGame.Get() as LanternAlbum).m_collection!;
const info = () => meter().m_resTooltip!.FirstAEPlayer("ae_tooltip_info")!;

beforeEach(() => prepareQuindaraGame(host));
afterEach(() => leaveAlbumGame(host));

it("closes its info at a touch beside the button, and lets nothing else have that touch", () => {
  openQuindaraGame(host);
  host.advance(5);
  expect([meter().m_isShowingInfo, host.touch("begin", [2000, 2000])]).toEqual([false, false]);
  host.press(meter().m_resMeter!.FirstButton("btn_info"));
  host.advance(0.6);
  // The entries are evaluated in order: the tooltip is open, the touch is taken and closes it, and
  // so the last entry is already false.
  expect([meter().m_isShowingInfo, host.touch("begin", [2000, 2000]), meter().m_isShowingInfo]).toEqual([
    true,
    true,
    false,
  ]);
  // Recording starts after the tooltip has closed, so hiding it again must not move any animation.
  const jumps = host.record("JsAEPlayerSetCurrentTime");
  meter().HideTooltipInfo();
  meter().HideTooltips();
  expect(jumps).toEqual([]);
  host.advance(1);
  expect(host.behind(info()).isTouchesOn).toBe(false);

  // The second press comes 0.1 seconds after the first hide. Opening and closing in quick turn
  // must leave no extra children behind.
  const parts = info().GetChildren().length;
  for (const _ of [1, 2]) {
    host.press(meter().m_resMeter!.FirstButton("btn_info"));
    host.advance(0.6);
    meter().HideTooltipInfo();
    host.advance(0.1);
  }
  host.advance(1);
  expect([info().GetChildren().length, host.behind(info()).isTouchesOn]).toEqual([parts, false]);
});

it("reports a player who presses it before its resources are there", () => {
  const reports = host.record("JsSendYwtError");
  // The files have to go before the game opens, or the loading layer would not be there to press.
  host.get(GamePackages).games.get(REWARD_GAME)!.deleteFiles();
  openQuindaraGame(host);
  host.press(meter().m_resSpinner!.FirstLayer("collect_meter_ref_loading")!.GetChildren().at(-1)!);
  host.advance(3);
  expect(reports.map(([id, text]) => [id, text])).toEqual([
    [5326, "Quindara : user tap then widget not download||gameId: 9"],
    [
      5327,
      expect.stringMatching(/^Quindara : complete download Quindara resources\|\|time download: \d+.*\|\|gameId: 9$/),
    ],
  ]);
});
