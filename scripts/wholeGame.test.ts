import { expect, it } from "vitest";
import { host } from "#headless/testing";
import { buildForTest } from "./buildForTest";
import { RandomPlayer } from "./RandomPlayer";

const folder = await buildForTest();

it("lets the player find home with all that is his, wherever he goes and whatever happens", {
  timeout: 300_000,
}, () => {
  const player = new RandomPlayer(host, folder);
  for (let round = 1; round <= 80; round++) expect([round, player.round(round)]).toEqual([round, []]);
});
