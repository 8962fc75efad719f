/*
 * Drives `CSimpleRoll` frame by frame without a screen and judges it by its callbacks and by the
 * places of its items. `reel` builds a strip in which each entry has its own type, so the types in
 * the window tell which entry is on top. `run` passes a fixed time, while `rest` goes on until the
 * reel reports that it stands.
 */
import { expect, it } from "vitest";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CSimpleRoll } from "#GameScene/Game/Feature/SimpleRoll/CSimpleRoll";
import type { CSimpleRollItem } from "#GameScene/Game/Feature/SimpleRoll/CSimpleRollItem";
import { CSimpleRollSequence } from "#GameScene/Game/Feature/SimpleRoll/CSimpleRollSequence";
import { host } from "#headless/testing";

/**
 * The reel holds `ROWS` + 1 = 3 items. At a height of 50, its full speed of 12.5 rows per second
 * is 625 pixels per second.
 */
const ROWS = 2;
const HEIGHT = 50;

/** Makes a reel with `length` entries, each of a different type, and keeps what its callbacks get. */
function reel(length: number) {
  const strip = new CSimpleRollSequence();
  for (let index = 0; index < length; index++) strip.AddElement(index, `type ${index}`, `item_${index}`);
  const roll = new CSimpleRoll(ROWS, [80, HEIGHT]);
  const shifts: number[] = [];
  let isDone = false;
  const shown: CSimpleRollItem[] = [];
  roll.SetOnShiftOneHandler((index) => shifts.push(index));
  roll.SetOnDoneCb(() => {
    isDone = true;
  });
  roll.SetOnRollActiveCb((item) => shown.push(item));
  roll.LoadSequence(strip);

  // Gives up after 60 simulated seconds, so a reel that never stops fails an expectation instead
  // of hanging the test.
  const seconds = (isOver: () => boolean, dt = 1 / 60) => {
    let time = 0;
    for (; !isOver() && time < 60; time += dt) roll.Update(dt);
    return time;
  };
  return {
    roll,
    shifts,
    strip: strip.GetSequence(),
    /** Moves the reel until it has come to rest, and returns the seconds. */
    rest: (dt?: number) => {
      // Cleared first, so that an earlier stop doesn't count for this one.
      isDone = false;
      return seconds(() => isDone, dt);
    },
    run: (time: number) => {
      // The small tolerance absorbs the rounding of repeated subtraction, which could otherwise
      // add a frame.
      for (let left = time; left > 1e-9; left -= 1 / 60) roll.Update(1 / 60);
    },
    items: shown,
    // A rebuild reports its items from the top row down, so the last three reported are those in
    // the window.
    types: () => shown.slice(-ROWS - 1).map((item) => item.GetType()),
    places: () =>
      roll.GetChildren().map((item) => (item as CSprite).GetPosition?.()[1] ?? host.behind(item).position[1]),
  };
}

/**
 * The expected window wraps round the strip: for index 29 of 30 it is types 29, 0 and 1.
 */
const from = (index: number, length: number) =>
  Array.from({ length: ROWS + 1 }, (_, row) => `type ${(index + row) % length}`);

// The slow-down covers 12 rows, but at most one less than the strip has. With 30 entries and
// target 7 it begins at entry 25; with 5 entries and target 3 it covers 4 rows and begins at entry
// 4.
it.each([
  ["a long strip", 30, 7],
  ["the end of the strip", 30, 29],
  ["a strip that is shorter than the way to stop", 5, 3],
  ["a strip that is shorter than the window", 2, 1],
  ["a single entry", 1, 0],
])("comes to rest with what was asked for in the top row: %s", (_, length, target) => {
  const { roll, rest, run, shifts, types, places } = reel(length);
  roll.Spin();
  run(2);
  roll.StopAtItem(target);
  // The slow-down takes 5.1 seconds, and the wait for its starting entry at most one round at 12.5
  // rows per second. Dividing by 12 leaves a little room.
  expect(rest()).toBeLessThan(5.2 + length / 12);
  expect([types(), places()]).toEqual([from(target, length), [0, HEIGHT, 2 * HEIGHT]]);
  expect(roll.GetSpinDuration()).toBeGreaterThan(2);
  // No entry is skipped or reported twice, even though the reel runs slightly past its goal before
  // it settles. A single entry causes no shifts at all.
  for (const [place, index] of shifts.entries()) expect(index).toBe((place + 1) % length);
});

it("makes as many items as it needs of a type, and takes them along when it goes", () => {
  const { roll, run, rest, items } = reel(10);
  const made = host.record("JsAEPlayer");
  roll.Spin();
  run(3);
  roll.StopAtItem(0);
  rest();
  // Three items existed before the recording began, and three seconds of spinning show all ten
  // types. Later rounds reuse spare items, so only seven are made.
  expect(made.length).toBe(10 - ROWS - 1);
  roll.ForceUpdate();
  expect(roll.GetChildren()).toHaveLength(ROWS + 1);
  // Moves the items of the old window to the spares, which have no parent, so that the deletion
  // has to reach them too.
  roll.ScrollToItem(5);
  roll.Delete();
  expect(items.filter((item) => item.proxy)).toEqual([]);
});

it("forgets where to stop while it stands and when it starts", () => {
  const { roll, run, shifts } = reel(10);
  roll.StopAtItem(4);
  roll.Spin();
  run(10);
  // `Spin` drops the earlier target. Had it been kept, the reel would have begun to slow at entry
  // 5 and stopped after 14 shifts.
  expect(shifts.length).toBeGreaterThan(60);
  const late = reel(10);
  late.roll.StopAtItem(4);
  late.run(1);
  expect(late.shifts).toEqual([]);
});

it("can be made to stop early, and has its own strip back then", () => {
  const { roll, run, rest, strip, types, shifts } = reel(40);
  // Copies the entries themselves, because `StopAtItem` with a limit changes them in place.
  const before = structuredClone(strip.map((entry) => ({ ...entry })));
  roll.Spin();
  run(1);
  const index = shifts.at(-1)!;
  // After one second the top entry is 3, so the target is 0, already passed. Its copy goes to
  // entry 9, six further on.
  const target = roll.GetRollIndex(index - 3);
  const passed = shifts.length;
  roll.StopAtItem(target, 6);
  expect(strip[index + 6]?.type).toBe(`type ${target}`);
  rest();
  expect(shifts.length - passed).toBe(6);
  expect([types(), strip.map((entry) => ({ ...entry }))]).toEqual([from(target, 40), before]);

  // Items made anew still show the target, so the reel stands on the real entry 0 and not on the
  // place of the copy.
  roll.ForceUpdate();
  expect(types()).toEqual(from(target, 40));
});

it("moves evenly when frames are late, and stands after a spin that its end has asked for", () => {
  const { roll, rest, run, shifts } = reel(30);
  roll.SetScrollSpeed(1e6);
  roll.Spin();
  for (let step = 1; step <= 40; step++) roll.Update(0.5);
  // Each frame of 0.5 seconds counts as 0.1, and 40 of them make 4. Each also moves at most half a
  // row, hence no more than 20 shifts.
  expect(roll.GetSpinDuration()).toBeCloseTo(4);
  expect(shifts.length).toBeLessThanOrEqual(20);

  roll.StopAtItem(3);
  rest(0.5);
  // Replaces the callback that `rest` waits for, so from here on only `run` can be used.
  roll.SetOnDoneCb(() => roll.Spin());
  roll.Spin();
  roll.StopAtItem(5);
  run(20);
  const count = shifts.length;
  run(1);
  expect(shifts).toHaveLength(count);
});

it("shows an entry at once, also counted from the end, and nothing of an empty strip", () => {
  const { roll, types, shifts } = reel(10);
  roll.ScrollToItem(-2);
  expect([types(), shifts]).toEqual([from(8, 10), []]);
  // From 400 pixels, going back 450 gives -50, which wraps to 450 on a strip of 500: entry 9.
  roll.ScrollY(-HEIGHT * 9);
  expect(types()).toEqual(from(9, 10));

  roll.LoadSequence(new CSimpleRollSequence());
  roll.Spin();
  roll.StopAtItem(1, 3);
  roll.Update(0.1);
  expect(roll.GetChildren()).toEqual([]);
});
