/*
 * Sends touches through the headless host to a swipe handler and a blocking layer, and checks what
 * the listeners hear and whether each touch counts as taken. A fresh zone is hung under the shared
 * scene root before each test. Each test deletes the zone at its end, so that its children take no
 * touches in the next one.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import type { Vector } from "#engine";
import { BlockLayer } from "#Features/Common/BlockLayer";
import { CSwipeHandler } from "#Features/Common/CSwipeHandler";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
let zone: CSprite;

beforeEach(() => {
  zone = new CSprite().SetSize([200, 200]).SetPosition([100, 100]);
  root.AddChild(zone);
});

describe("a swipe", () => {
  // A swipe has to cover more than 50: from 100 to 151 counts, from 100 to 150 doesn't. The
  // horizontal direction goes first, so a move of -100 across and 200 up reads "left", and "up"
  // only when horizontal swipes are off.
  it.each([
    [true, true, [100, 100], [151, 100], ["right"]],
    [true, true, [100, 100], [150, 100], []],
    [true, true, [100, 100], [0, 300], ["left"]],
    [false, true, [100, 100], [0, 300], ["up"]],
    [true, true, [100, 100], [100, 0], ["down"]],
    [true, false, [100, 100], [100, 0], []],
    [true, true, [300, 100], [0, 100], []],
  ] as [boolean, boolean, Vector, Vector, string[]][])(
    "horizontal %s, vertical %s, from %j to %j",
    (horizontal, vertical, from, to, expected) => {
      const handler = new CSwipeHandler(zone, horizontal, vertical);
      zone.AddChild(handler);
      const swipes: string[] = [];
      handler.OnSwipeHorizontal.AddEventListener(zone, (isRight) => swipes.push(isRight ? "right" : "left"));
      handler.OnSwipeVertical.AddEventListener(zone, (isUp) => swipes.push(isUp ? "up" : "down"));
      // The begin is never taken here; the end is taken only if a swipe came of it.
      expect([host.touch("begin", from), host.touch("end", to)]).toEqual([false, expected.length > 0]);
      // Another end without a new begin must not report the swipe twice.
      host.touch("end", to);
      expect(swipes).toEqual(expected);
      zone.Delete();
    },
  );

  it("leaves touches alone that somebody else has taken", () => {
    const handler = new CSwipeHandler(zone, true, true);
    handler.OnSwipeHorizontal.AddEventListener(zone, () => expect.unreachable());
    zone.AddChild(handler);
    const front = new BlockLayer([1, 1]);
    zone.AddChild(front);
    front.BlockTouch(true);
    expect([host.touch("begin", [100, 100]), host.touch("end", [0, 100])]).toEqual([true, true]);
    zone.Delete();
  });
});

it("a layer blocks touches only while it is told to", () => {
  const blocked = host.record("JsDirector_SetIsBlockedTouches");
  const layer = new BlockLayer([10, 10]);
  zone.AddChild(layer);
  const phases = ["begin", "move", "mouseMove", "end"] as const;
  // The point is far outside the layer's 10 by 10, so blocking can't depend on its size.
  const answers = () => phases.map((phase) => host.touch(phase, [500, 500]));
  layer.BlockTouch(false);
  expect(answers()).toEqual([false, false, false, false]);
  layer.BlockTouch(true);
  expect(answers()).toEqual([true, true, true, true]);
  expect(blocked).toHaveLength(2);
  layer.BlockTouch(false);
  expect(answers()).toEqual([false, false, false, false]);
  zone.Delete();
});
