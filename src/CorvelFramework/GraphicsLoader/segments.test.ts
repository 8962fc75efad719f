import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playSegment } from "#CorvelFramework/GraphicsLoader/segments";
import { host } from "#headless/testing";

it("a segment tells once that it has played, whichever it is", () => {
  host.art({ "screen.xae": { loopPoints: { show: 0, shown: 1, hide: 2 }, duration: 3 } });
  const player = new CAEPlayer("screen.xae");
  CCasinoSceneManager.Get().AddChild(player);
  const ends: string[] = [];
  for (const round of [1, 2]) {
    for (const name of ["show", "hide"]) {
      expect(playSegment(player, name, false, () => ends.push(`${name} ${round}`))).toBe(true);
      host.advance(1.5);
    }
  }
  expect(ends).toEqual(["show 1", "hide 1", "show 2", "hide 2"]);

  playSegment(player, "show", true, () => expect.unreachable());
  expect([player.GetCurrentTime(), playSegment(player, "missing")]).toEqual([1, false]);
  host.advance(5);
  expect(player.GetCurrentTime()).toBe(1);
});
