/*
 * Checks how rewards fly: which delivery type a SKU gets, whether a delegate supports it, and when
 * particles, compositions, sprites and streams arrive. A typical test registers art, starts a
 * flight, moves the clock with `host.advance`, and compares positions and the callbacks made so
 * far. Many checkpoints lie just before or after a calculated moment, so a changed duration or
 * event time shifts them. The scene root and the delegate registry are shared, so what one test
 * leaves there can reach the next.
 */
import { expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { ShootingSkuDelegate } from "#Common/SkuDelegates/ShootingSkuDelegate";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { Vector } from "#engine";
import { CBaseShootingStrategy } from "#Features/Common/Shooting/CBaseShootingStrategy";
import { ShootingCustomElement } from "#Features/Common/Shooting/Lobby2/ShootingCustomElement";
import { ParabolicShootingFlyType } from "#Features/Common/Shooting/ShootingFlyType/ParabolicShootingFlyType";
import { RandomizeShootingFlyType } from "#Features/Common/Shooting/ShootingFlyType/RandomizeShootingFlyType";
import {
  ShootingElementParams,
  ShootingMetaItemParams,
  ShootingPlayerAnimationParams,
} from "#Features/Common/Shooting/ShootingMetaItemParams";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";
import { topPanelArt } from "#headless/art/topPanel";
import { Files } from "#headless/files/Files";
import { MainScreen } from "#headless/lobby/MainScreen";
import { otherAnswers } from "#headless/otherAnswers";
import type { ParticleSystem } from "#headless/particles/ParticleSystem";
import { host } from "#headless/testing";

otherAnswers["moving what has gone is an error"]!(host);

const root = CCasinoSceneManager.Get();
/**
 * Matches by constructor name, since `ParticleSystem` is imported only as a type and can't be used
 * with `instanceof`. Each call searches again, so it reflects deletions made since the last one.
 */
const effects = () => host.world.root.children.filter((child) => child.constructor.name === "ParticleSystem");

// A configuration wins over the data. In the fourth row types 1 and 2 both list SKU 5, and the
// search in the order 0, 1, 2 returns 1 although the data says 2. If no list holds the number 5,
// `default` is parsed: the text "2" gives 2, an absent default gives NaN.
test.each<[string, object | null, unknown, number]>([
  ["the data of the SKU without a configuration", null, 2, 2],
  ["no type for data without one", null, undefined, 0],
  ["the type as it stands in the data", null, "2", "2" as never],
  ["the first type that lists the SKU", { default: "2", 0: [7], 1: [5], 2: [5] }, 2, 1],
  ["the default for a SKU that is listed as text", { default: "2", 1: ["5"] }, 1, 2],
  ["no type without a default", { 1: [6] }, 1, Number.NaN],
])("sends a reward by %s", (_rule, config, deliveryTypeId, type) => {
  // `toBe` doesn't convert and treats NaN as equal to itself, so the text "2" and NaN are matched
  // exactly.
  expect(ShootingUtils.getDeliveryType(5, { deliveryTypeId }, config as any)).toBe(type);
});

it("says whether somebody flies a SKU that way", () => {
  class Flying extends ShootingSkuDelegate {
    override isSupported() {
      return true;
    }
  }
  // SKU 7 gets no delegate, which covers a lookup that finds nothing.
  ShootingDelegatesRegistory.Get().Register(5, new Flying());
  ShootingDelegatesRegistory.Get().Register(6, new ShootingSkuDelegate());
  // The error is caught during the check, so a delegate that fails counts as one without support.
  const broken = Object.assign(new ShootingSkuDelegate(), {
    isSupported() {
      throw new Error("no wings");
    },
  });
  ShootingDelegatesRegistory.Get().Register(8, broken);
  // Without `only` the default `Skip` applies, and the delivery type isn't restricted.
  const check = (skuId: number, type: number, only?: number) =>
    ShootingUtils.checkShootingSupportSkuId(skuId, { deliveryTypeId: type }, null, only);
  // With type 1 and `only` 2 the answer is false before a delegate is asked. Type 2 is looked up
  // in the inbox registry, so `Flying` doesn't help SKU 5 there.
  expect([check(5, 1), check(5, 1, 1), check(5, 1, 2), check(5, 2), check(6, 1), check(7, 1), check(8, 1)]).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
    false,
  ]);
});

it("ends a flight of particles once, also when they are deleted on the way", () => {
  const parent = new CNode();
  root.AddChild(parent);
  let ends = 0;
  ShootingUtils.createPyroShooting("magic.pyro", [0, 0], [100, 0], 1, () => ends++);
  ShootingUtils.createPyroShooting("magic.pyro", [0, 0], [100, 0], 1, () => ends++, parent);
  // These particles fade before they arrive.
  ShootingUtils.createPyroShooting("magic.pyro", [0, 0], [100, 0], 9, () => ends++);
  const [particles] = effects() as ParticleSystem[];
  host.advance(0.5);
  // Takes the second flight's particles along halfway; their delete handler makes the call.
  parent.Delete();
  expect(ends).toBe(1);
  host.advance(0.6);
  expect([ends, particles!.emitterPosition]).toEqual([2, [100, 0]]);
  // After 4.1 seconds the 9-second movement isn't over, so the third call comes from the deletion
  // of the faded particles. The first flight's particles have gone too, but `once` keeps them from
  // counting again.
  host.advance(3);
  expect([ends, effects()]).toEqual([3, []]);
});

it("flies a composition between its events, and ends when it has played", () => {
  // The star flies for 1.6 - 1 = 0.6 seconds, whatever duration is passed. The short composition
  // has no events, so it sets off at once for 5 seconds and is deleted after 1, in mid-flight.
  host.art({ "Data/star": { duration: 2, events: { flyStart: 1, flyEnd: 1.6 } }, "Data/short": { duration: 1 } });
  const params = (path: string) => Object.assign(new ShootingPlayerAnimationParams(), { path });
  let ends = 0;
  ShootingUtils.createPlayerShooting(params("Data/short"), [0, 0], [100, 0], 5);
  ShootingUtils.createPlayerShooting(params("Data/star"), [0, 0], [100, 0], 5, () => ends++);
  const star = host.world.root.children.at(-1) as unknown as { position: Vector };
  host.advance(0.9);
  expect(star.position).toEqual([0, 0]);
  // At 1.7 seconds the star is past `flyEnd`, but its composition plays until 2, so the callback
  // is still due.
  host.advance(0.8);
  expect([star.position, ends]).toEqual([[100, 0], 0]);
  host.advance(0.4);
  expect(ends).toBe(1);
});

it("moves a sprite", () => {
  const sprite = new CSprite();
  root.AddChild(sprite);
  let ends = 0;
  ShootingUtils.createSpriteShooting(sprite, [0, 0], [100, 50], 1, () => ends++);
  host.advance(1.1);
  expect([sprite.GetPosition(), ends]).toEqual([[100, 50], 1]);
});

// The numbers are the delay, the time of the finish and the flight's duration. Waiting at the
// widget adds up to 0.5 + 0.5 + 1 = 2; without an end event the fallback of 0.4 gives 0.5 + 0.4 =
// 0.9.
test.each([
  ["from its start event on", { flyStart: 0.5, flyEnd: 1 }, 0, 1, 0.5],
  ["for a time of its own without an end event", { flyStart: 0.5 }, 0, 0.9, 0.4],
  ["and waits at the widget", { flyStart: 0.5, flyEnd: 1 }, 1, 2, 0.5],
  ["not at all without a start event", { flyEnd: 1 }, 0, 0, null],
])("flies a composition to a widget %s", (_way, events, delay, end, duration) => {
  // Looping keeps the composition going past 1.5 seconds, which the row that finishes at 2 needs.
  host.art({ "Data/widget": { duration: 1.5, loop: true, events } });
  const container = new CSprite();
  root.AddChild(container);
  const player = new CAEPlayer("Data/widget.xae");
  container.AddChild(player);
  const told: unknown[] = [];
  // Records null only if the player was deleted before the callback, so this checks the order of
  // the two.
  const finish = () => told.push(player.proxy);
  const start = (time: number) => told.push(time);
  ShootingUtils.createBaseWidgetShooting(player, [0, 0], [100, 0], finish, undefined, delay, start);
  if (end) {
    host.advance(end - 0.05);
    expect(told).toEqual([duration]);
  }
  // Passes the finish by 0.1 seconds. Without a start event the finish came during the call
  // itself, and this shows that it doesn't come twice.
  host.advance(0.15);
  expect(told).toEqual(duration ? [duration, null] : [null]);
});

it("shows what flies to a widget in the middle of the screen first", () => {
  host.art({ "Data/widget": { events: { flyStart: 0.5, flyEnd: 1 } } });
  const container = new CSprite().SetPosition([100, 100]);
  root.AddChild(container);
  const player = new CAEPlayer("Data/widget.xae");
  new CBaseShootingStrategy().execute(player, container, [0, 0]);
  const [width, height] = root.GetScreenSize();
  // The container stands at [100, 100], so the middle of the screen is 100 less on both axes in
  // its coordinates.
  expect(player.GetPosition()).toEqual([width / 2 - 100, height / 2 - 100]);
  host.advance(1.2);
  expect(player.proxy).toBeNull();
});

test.each<[string, { isVertical?: boolean; isMobile?: boolean; isTurned?: boolean }, boolean]>([
  ["to the upper right corner", {}, false],
  ["to where that corner is on an upright desktop screen", { isVertical: true }, true],
  ["to the corner when the screen was turned", { isVertical: true, isTurned: true }, false],
  ["to the corner with the mobile interface", { isVertical: true, isMobile: true }, false],
])("flies into the inbox %s", (_where, { isVertical = false, isMobile = false, isTurned = false }, isSwapped) => {
  // The panel has to be built before the flight, which throws if it finds no menu button.
  host.art(topPanelArt);
  host.get(MainScreen).buildTopPanel();
  host.replace("JsGameCommonUseMobileUi", () => isMobile);
  host.replace("JsGameUtils_GameIsVertical", () => isMobile && isVertical);
  host.replace("JsCasinoSceneManagerIsLandscapeOrientation", () => !isVertical);
  const params = Object.assign(new ShootingMetaItemParams("magic.pyro", 0.5), { isWasRotatedFromPortrait: isTurned });
  const moves = host.record("JsActionMoveBezierEmitter");
  ShootingUtils.createShootingToInboxByType(params, [0, 0]);
  const corner = root.GetScreenSize();
  // The target lies half the button's size inside the corner; the exact corner is expected because
  // the button has no size here. `reverse` works in place, hence the copy.
  expect(moves[0]![1].at(-1)).toEqual(isSwapped ? [...corner].reverse() : corner);
  host.advance(3);
});

it("streams copies of a composition, each with its trail", () => {
  const folder = "Data/stream/";
  host.art({ [`${folder}coin`]: { duration: 1 } });
  const trails = host.record("JsActionMoveBezierEmitter");
  const params = Object.assign(new ShootingElementParams(), { resourcePath: folder, resourceName: "coin.xae" });
  const told: string[] = [];
  const play = (change: Partial<ShootingElementParams> = {}) => {
    const flight = new ShootingCustomElement(Object.assign(new ShootingElementParams(), params, change));
    root.AddChild(flight);
    // Empties the array instead of replacing it, since the listeners of every flight push into
    // this one.
    told.length = 0;
    // Listeners are added before `play`, because a flight without art ends during that call.
    flight.onFirstElementLand.AddEventListener(root, () => told.push("first"));
    flight.onLastElementLand.AddEventListener(root, () => told.push("last"));
    expect(flight.duration).toBe(0.1);
    flight.play([0, 0], [100, 0]);
    return flight;
  };

  const flight = play();
  expect(flight.duration).toBe(1);
  host.advance(0.95);
  expect([flight.GetChildren().length, told]).toEqual([11, []]);
  host.advance(0.15);
  expect(told).toEqual(["first"]);
  host.advance(0.8);
  expect(told).toEqual(["first"]);
  host.advance(0.2);
  expect([told, flight.GetChildren(), trails]).toEqual([["first", "last"], [], []]);

  // Copies that last 0.04 seconds are over before the next interval of 0.1, so a single one flies,
  // with one trail.
  host.art({ [`${folder}coin`]: { duration: 0.04 } });
  host.get(Files).write(`${folder}trail.pyro`, "<pyro/>");
  play({ pyroName: "trail.pyro" });
  host.advance(0.1);
  expect([told, trails.length]).toEqual([["first", "last"], 1]);
  play({ elementInterval: 0 });
  host.advance(0.1);
  expect(told).toEqual(["first", "last"]);
  // With no art nothing lands first, yet the end is still reported, without any time passing.
  play({ resourceName: "missing.xae" });
  expect(told).toEqual(["last"]);
});

it("bends the ways of streams", () => {
  const random = new RandomizeShootingFlyType();
  // Reversing both the direction and the sign of the factor keeps the bend on the same side. The
  // offset is 0.2 * 100 = 20.
  const points = [random.getMidCoord([0, 0], [100, 0], 0.2), random.getMidCoord([100, 0], [0, 0], -0.2)];
  expect(points).toEqual([
    [0, -20],
    [100, -20],
  ]);
  expect(new ParabolicShootingFlyType().getMidCoordByFactor([0, 0], [100, 50], 0.25)[0]).toEqual([50, 25]);
  for (const side of [0, 1]) {
    host.replace("GetRandom", () => side);
    // Returning the maximum makes the random bend predictable, so just the side varies.
    host.replace("GetRandomF", (_min, max) => max);
    const height = side ? -20 : 20;
    expect(random.getMidCoordByFactor([0, 0], [100, 0], 0.2)).toEqual([
      [0, height],
      [100, height],
    ]);
  }
});

it("lays parameters over others without their empty texts", () => {
  const params = Object.assign(new ShootingElementParams(), { resourcePath: "coins/", elementInterval: 0.2 });
  // The default interval of 0.1 replaces 0.2, and false is taken over as well: only empty texts
  // are skipped.
  params.merge(Object.assign(new ShootingElementParams(), { useBalanceBar: false }));
  expect(params).toMatchObject({ resourcePath: "coins/", elementInterval: 0.1, useBalanceBar: false });
});
