import { spawn } from "node:child_process";
import { availableParallelism } from "node:os";
import { Host } from "#headless/Host";
import { buildCodeFiles } from "./build";
import { RandomPlayer } from "./RandomPlayer";

const FOLDER = "dist";
const ROUNDS = 60;

/**
 * Plays the whole client at random: `npm run random -- 1 100` plays the seeds from 1 to 100, several at a time, and
 * prints what went wrong with each; with one number it plays that seed here, for a debugger.
 */
export default async function randomPlay(first = "1", last?: string, isBuilt?: string) {
  if (!isBuilt) await buildCodeFiles(process.cwd(), FOLDER);
  if (!last) return playSeed(Number(first));
  const seeds = Array.from({ length: Number(last) - Number(first) + 1 }, (_, index) => Number(first) + index);
  const failed: number[] = [];
  const work = async () => {
    for (let seed = seeds.shift(); seed !== undefined; seed = seeds.shift()) {
      const isFine = await run(seed);
      if (!isFine) failed.push(seed);
    }
  };
  await Promise.all(Array.from({ length: availableParallelism() }, work));
  console.log(failed.length ? `Seeds that failed: ${failed.sort((a, b) => a - b)}` : "All seeds passed");
  process.exitCode = failed.length ? 1 : 0;
}

function run(seed: number): Promise<boolean> {
  const args = ["scripts/run.mjs", "scripts/randomPlay.ts", String(seed), "", "built"];
  const child = spawn(process.execPath, args, { stdio: "inherit" });
  return new Promise((resolve) => child.on("exit", (code) => resolve(code === 0)));
}

/** Plays one seed with the code files that were built last. */
function playSeed(seed: number) {
  // Only every second seed may have `otherAnswers`: with them, the application never starts anew.
  const player = new RandomPlayer(new Host(), FOLDER, seed, seed % 2 === 0);
  for (let round = 1; round <= ROUNDS; round++) {
    const complaints = player.round(round);
    if (!complaints.length) continue;
    const answers = player.otherAnswers.map((name) => `(${name})`);
    console.log([`seed ${seed}, round ${round}:`, ...answers, ...complaints].join("\n  "));
    process.exitCode = 1;
    return;
  }
}
