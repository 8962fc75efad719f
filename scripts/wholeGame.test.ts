import { expect, it } from "vitest";
import { Host } from "#headless/Host";
import { buildForTest } from "./buildForTest";
import { RandomPlayer } from "./RandomPlayer";

const folder = await buildForTest();

it.each([
  ["", 1, false],
  [", also with an engine that answers otherwise", 2, true],
])(
  "lets the player find home with all that is his, wherever he goes and whatever happens%s",
  (_where, seed, isOther) => {
    const player = new RandomPlayer(new Host(), folder, seed, isOther);
    for (let round = 1; round <= 25; round++) expect([round, player.round(round)]).toEqual([round, []]);
  },
  300_000,
);
