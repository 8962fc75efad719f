/*
 * Runs a small timeline frame by frame, at sixty frames a second, and compares the texts of its
 * notices with the lists expected. The rows of the table each move a new timeline once and then
 * let it run until it must stand. The longer tests move one timeline several times, since its
 * present time, its current loop point and whether it stands decide what the next move does.
 */
import { describe, expect, test } from "vitest";
import { Timeline } from "./Timeline";

/** "show" and "hide" are marks, "idle" is a stretch; the end is loop point 3. */
function timeline(): Timeline {
  // The duration has to come first: `addPoint` throws for a point that doesn't end before it, and
  // it begins as 0. The points are added out of order on purpose, as sorting by start gives "show"
  // 0, "idle" 1 and "hide" 2.
  const made = new Timeline();
  made.duration = 4;
  made.addPoint("hide", 3);
  made.addPoint("show", 0);
  made.addPoint("idle", 1, 2);
  return made;
}

/**
 * `at0` and `at3` coincide with marks, `at1` with the start of the stretch and `at4` with the end.
 * Nothing lies at 2, so the end of "idle" comes without an event.
 */
const events = { at0: 0, at1: 1, at15: 1.5, at3: 3, at4: 4 };

/** Runs the timeline and returns its notices as texts. `hear` gets each of them, and may move the timeline. */
function run(line: Timeline, seconds: number, hear?: (told: string) => void): string[] {
  const told: string[] = [];
  // Counts whole frames, so that rounding errors in `seconds * 60` can't add or lose one; 1.6
  // seconds are 96 frames.
  for (let left = Math.round(seconds * 60); left > 0; left--) {
    const pass = (span: { has(time: number): boolean }) =>
      Object.entries(events).flatMap(([name, time]) => (span.has(time) ? name : []));
    // The notices are made one at a time, so `hear` runs while the generator is paused, and a move
    // made there ends this frame's notices.
    for (const notice of line.run(1 / 60, pass)) {
      const text = "event" in notice ? notice.event : Object.entries(notice).flat().join(" ");
      told.push(text);
      hear?.(text);
    }
  }
  return told;
}

describe("a timeline", () => {
  // Rows without an answer expect `undefined`, because their move returns nothing.
  const cases: [name: string, move: (line: Timeline) => unknown, told: string[], answer?: unknown][] = [
    ["stops at its first loop point", () => {}, ["at0", "start 0", "end 0"]],
    ["plays on to the one that follows", (line) => line.next(), ["at0", "at1", "start 1", "at15", "end 1"], 1],
    ["passes others in silence", (line) => line.goTo("hide"), ["at0", "at1", "at15", "at3", "start 2", "end 2"], true],
    [
      "goes on to its end",
      (line) => line.goTo(3),
      ["at0", "at1", "at15", "at3", "at4", "start 3", "end 3", "isPlayed true"],
      true,
    ],
    ["stands at a mark that it jumps to", (line) => line.goTo("hide", true), [], true],
    ["plays a stretch that it jumps to", (line) => line.goTo("idle", true), ["at1", "start 1", "at15", "end 1"], true],
    [
      "tells what lies at a mark when it leaves it",
      (line) => [line.goTo("hide", true), line.next()],
      ["at3", "at4", "start 3", "end 3", "isPlayed true"],
      [true, 3],
    ],
    ["stays where it is for an unknown name", (line) => line.goTo("none", true), ["at0", "start 0", "end 0"], false],
    ["stays where it is for a number above the end", (line) => line.goTo(4), ["at0", "start 0", "end 0"], false],
    ["tells the loop point that its time is set to", (line) => line.setTime(3), ["at3", "start 2", "end 2"]],
    ["tells the end of a stretch that its time is set to", (line) => line.setTime(2), ["end 1"]],
    ["leaves out what lies before the time it is set to", (line) => line.setTime(1.2), ["at15", "end 1"]],
    [
      "has played when its time is set behind the end",
      (line) => line.setTime(9),
      ["at4", "start 3", "end 3", "isPlayed true"],
    ],
  ];
  // Six seconds are more than the four that the whole timeline lasts, so in the second run it must
  // already stand and tell nothing.
  test.each(cases)("%s", (_name, move, told, answer) => {
    const line = timeline();
    expect(move(line)).toEqual(answer);
    expect(run(line, 6)).toEqual(told);
    expect(run(line, 1), "it stands").toEqual([]);
  });

  test("plays a named segment and answers the loop point that ends it", () => {
    const line = timeline();
    run(line, 1);
    line.goTo("show", true);
    // The elements are evaluated from left to right, so `current` and `isStanding` are read after
    // `next()` has moved the line.
    expect([line.next(), line.current, line.isStanding]).toEqual([1, 1, false]);
    run(line, 1.5);
    expect(line.time).toBeCloseTo(1.5);
    run(line, 3);
    expect([line.time, line.isStanding]).toEqual([2, true]);
    expect([line.next(), line.next(), line.next()], "the end is the last one").toEqual([2, 3, 3]);
  });

  test("jumps to what lies behind, and tells it in the next frame", () => {
    const line = timeline();
    line.goTo("hide");
    run(line, 4);
    expect(line.goTo("hide"), "it stands there").toBe(true);
    expect(run(line, 1)).toEqual([]);
    // "idle" ends at 2, which lies behind the present 3, so the line jumps to its start at once;
    // the notices wait for the next run.
    line.goTo("idle");
    expect(line.time).toBe(1);
    expect(run(line, 0.1)).toEqual(["at1", "start 1"]);
    expect(line.previous()).toBe(0);
    expect(run(line, 0.1)).toEqual(["at0", "start 0", "end 0"]);
  });

  test("ends the step when somebody moves it", () => {
    const line = timeline();
    line.goTo(3);
    const told = run(line, 5, (text) => text === "at3" && line.goTo("show", true));
    expect(told).toEqual(["at0", "at1", "at15", "at3"]);
    expect([line.time, line.isStanding]).toEqual([0, true]);
  });

  // Without loop points the end is number 0. At double speed one round takes 30 frames, so 96
  // frames reach it three times.
  test("starts over when it loops, and runs faster or not at all", () => {
    const line = new Timeline();
    line.duration = 1;
    line.isLooping = true;
    line.speed = 2;
    const told = run(line, 1.6).filter((text) => text === "end 0");
    expect([told.length, run(line, 1).includes("isPlayed true")]).toEqual([3, false]);
    line.speed = 0;
    expect(run(line, 5)).toEqual([]);
  });

  test("leaves a time alone at which it stands", () => {
    const line = timeline();
    run(line, 1);
    line.setTime(0);
    expect(run(line, 1)).toEqual([]);
    // "show" now lies behind, so "idle" becomes the current loop point, and `at0` isn't told
    // again.
    line.setTime(0.5);
    expect(run(line, 3), "it moves on to what follows").toEqual(["at1", "start 1", "at15", "end 1"]);
  });

  test("refuses a loop point that does not lie before its end", () => {
    expect(() => timeline().addPoint("late", 4)).toThrow('"late"');
  });
});
