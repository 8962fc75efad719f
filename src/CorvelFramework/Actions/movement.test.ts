/*
 * Runs movements and other property changes in the headless world and compares the node's values
 * at chosen moments. The expected numbers follow from the formulas of the curves, so a change in
 * timing or interpolation shows up as a wrong position. Values on the way go through `rounded`,
 * while several end values are compared exactly, because an action must finish on its target and
 * not merely near it. The last test covers the arguments that constructors refuse.
 */
import { expect, it } from "vitest";
import {
  ActionChangeColorTo,
  ActionChangeOpacity,
  ActionChangeScaleBy,
  ActionMove,
  ActionMoveBy,
  ActionMoveTo,
  ActionRotateTo,
} from "#CorvelFramework/Actions/ActionFactories";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionAcceleration } from "#CorvelFramework/Actions/CActionAcceleration";
import { CActionAccelerationTimeSave } from "#CorvelFramework/Actions/CActionAccelerationTimeSave";
import { CActionEasing } from "#CorvelFramework/Actions/CActionEasing";
import { CActionMoveBezier } from "#CorvelFramework/Actions/CActionMoveBezier";
import { CActionMoveBezierEmitter } from "#CorvelFramework/Actions/CActionMoveBezierEmitter";
import { CActionRepeate } from "#CorvelFramework/Actions/CActionRepeate";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionTransform } from "#CorvelFramework/Actions/CActionTransform";
import { CElipticalMovement } from "#CorvelFramework/Actions/CElipticalMovement";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { ActionEmitterMoveTo } from "#CorvelFramework/Pyro/ActionEmitterMove";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { engine } from "#engine";
import { host } from "#headless/testing";

/**
 * Two decimals hide floating-point remainders of the frame steps, yet keep values such as 12.5 and
 * 0.55 apart from their neighbours.
 */
const rounded = (values: readonly number[]) => values.map((value) => Math.round(value * 100) / 100);

it("properties change evenly and end on the exact value", () => {
  const sprite = new CSprite().SetColor([0, 0, 0, 0.5]);
  sprite.AddAction(ActionMove(sprite, [0, 10], [0.3, 20], 0.7));
  sprite.AddAction(ActionChangeOpacity(sprite, 1, 0.1, 1));
  sprite.AddAction(ActionChangeScaleBy(sprite, [1, 0.5], 1));
  sprite.AddAction(ActionRotateTo(sprite, Math.PI, 1));
  // A time of 0 sets the colour at once; the alpha of 0.5 stays because the list has three
  // entries.
  sprite.AddAction(ActionChangeColorTo(sprite, [1, 0, 0], 0));
  host.advance(0.5);
  // At half time the opacity is 1 - 0.9 * 0.5 = 0.55, and the scale is 1 + 1 * 0.5 = 1.5 by 1 +
  // 0.5 * 0.5 = 1.25.
  expect(rounded([sprite.GetOpacity(), ...sprite.GetScale()])).toEqual([0.55, 1.5, 1.25]);
  expect(sprite.GetColor()).toEqual([1, 0, 0, 0.5]);
  // Goes past the longest duration, 1.1 seconds in all, so each action has set its final value.
  host.advance(0.6);
  expect([sprite.GetPosition(), sprite.GetOpacity(), sprite.GetScale(), sprite.GetAngle()]).toEqual([
    [0.3, 20],
    0.1,
    [2, 1.5],
    Math.PI,
  ]);
});

it("a movement starts from where its node is when its turn comes, also a repeated or copied one", () => {
  const sprite = new CSprite();
  const step = ActionMoveBy(sprite, [10, 0], 0.1);
  // Copied before `step` is used again below, so the copy must have its own inner step and not
  // share the one that runs there.
  const copy = new CActionRepeate(new CActionSequence([step])).GetCopy();
  sprite.AddAction(new CActionSequence([ActionMoveTo(sprite, [100, 0], 0.5), new CActionRepeate(step, 3)]));
  host.advance(1);
  // 100 from the first move and 3 * 10 from the repeats. Had the repeats kept the position from
  // their creation, they would have begun at 0.
  expect(sprite.GetPosition()).toEqual([130, 0]);
  sprite.SetPosition([0, 5]);
  sprite.AddAction(copy);
  // Time for two rounds of 0.1 seconds, each starting where the last one stopped: 0 + 10 + 10 =
  // 20.
  host.advance(0.2);
  // The copied repeat has no count and would go on moving the sprite.
  copy.Delete();
  expect(rounded(sprite.GetPosition())).toEqual([20, 5]);
});

it("easing keeps the duration, acceleration shortens it", () => {
  const sprite = new CSprite();
  // Runs a one-second move from 0 to 100 inside the given wrapper and returns the position after
  // half a second and the time it took. The move has a fixed start, so runs don't influence each
  // other through the sprite's position.
  const run = (wrapped: (move: CAction) => CAction) => {
    const start = host.world.now;
    let end = 0;
    const action = wrapped(ActionMove(sprite, [0, 0], [100, 0], 1));
    sprite.AddAction(
      new CActionSequence([
        action,
        new CActionRunEvent(sprite, () => {
          // Runs as the step after the movement, so it notes when the wrapped action ended.
          end = host.world.now;
        }),
      ]),
    );
    host.advance(0.5);
    const half = sprite.GetPosition()[0];
    // 1.5 seconds in all, enough for the unaccelerated second.
    host.advance(1);
    expect(sprite.GetPosition()).toEqual([100, 0]);
    return rounded([half, end - start]);
  };
  const { Quad_EaseIn, Cubic_EaseIn, Cubic_EaseInOut, Sine_EaseInOut } = engine.EasingType;
  // The default type is even: halfway at half time.
  expect(run((move) => new CActionEasing(move))).toEqual([50, 1]);
  // Progress is the square of the time: 0.5 * 0.5 = 0.25.
  expect(run((move) => new CActionEasing(move, Quad_EaseIn))).toEqual([25, 1]);
  // The cube of 0.5 is 0.125. The copy is what runs here, so this also shows that a copy keeps its
  // curve.
  expect(run((move) => new CActionEasing(move, Cubic_EaseIn).GetCopy())).toEqual([12.5, 1]);
  expect(run((move) => new CActionEasing(move, Cubic_EaseInOut))).toEqual([50, 1]);
  expect(run((move) => new CActionEasing(move, Sine_EaseInOut))).toEqual([50, 1]);
  expect(run((move) => new CActionAccelerationTimeSave(move, 1))).toEqual([25, 1]);
  // The coefficient adds to the normal pace: 1 + 1 is double speed, so the move is over after half
  // a second.
  expect(run((move) => new CActionAcceleration(move, 1, 1))).toEqual([100, 0.5]);
  // The pace climbs from 1 to 2 within a second. After half of it, progress is 0.5 + 0.5 * 0.5 / 2
  // = 0.625.
  expect(run((move) => new CActionAcceleration(move, 0, 1, 1))[0]).toBe(62.5);
});

it("Bézier flights move a sprite, or the emitter of a particle system", () => {
  const points = [
    [0, 0],
    [0, 100],
    [100, 100],
    [100, 0],
  ];
  const particles = new CPyro();
  const flight = new CActionMoveBezierEmitter(particles, points, 1);
  particles.AddAction(flight);
  const sprite = new CSprite();
  const other = new CActionMoveBezier(sprite, points, 1);
  // Doubles the sprite's flight, so it lags behind the emitter, which flies the same points in one
  // second.
  other.SetTime(2);
  sprite.AddAction(other);
  host.advance(0.5);
  // Halfway, the four points weigh 1/8, 3/8, 3/8 and 1/8: x is 37.5 + 12.5 = 50 and y is 37.5 +
  // 37.5 = 75. The node's own position hasn't moved.
  expect([particles.GetPosEmitter(), particles.GetPosition()].map(rounded)).toEqual([
    [50, 75],
    [0, 0],
  ]);
  host.advance(0.5);
  expect([particles.GetPosEmitter(), rounded(sprite.GetPosition())]).toEqual([
    [100, 0],
    [50, 75],
  ]);
  particles.AddAction(ActionEmitterMoveTo(particles, [1, 2], 0.1));
  host.advance(0.2);
  expect(particles.GetPosEmitter()).toEqual([1, 2]);
  host.log.length = 0;
  // The flight ended long before, so it has no proxy: its duration reads 0 and the question leaves
  // one line in the log.
  expect([flight.GetDurationTime(), host.log]).toEqual([0, ["Error! proxy not exist for CAction!"]]);
});

it("an ellipse leads around its centre", () => {
  const sprite = new CSprite();
  sprite.AddAction(new CElipticalMovement(sprite, [10, 10], [5, 2], 0, Math.PI, 1));
  host.advance(0.5);
  // At an angle of pi / 2 the sprite is one vertical radius from the centre: 10 + 2 = 12.
  expect(rounded(sprite.GetPosition())).toEqual([10, 12]);
  host.advance(0.5);
  expect(rounded(sprite.GetPosition())).toEqual([5, 10]);
});

it("a transform takes several properties along, backwards and in a loop too", () => {
  const sprite = new CSprite().SetPosition([5, 5]);
  const transform = new CActionTransform(sprite, { position: [10, 0], opacity: 0 }, 1, 2);
  // Speed divides the duration: 1 / 2 = 0.5.
  expect(transform.GetDurationTime()).toBe(0.5);
  // Called before the start, so [10, 0] is added to the sprite's [5, 5] and the movement ends at
  // [15, 5].
  transform.UsePositionOriginal();
  sprite.AddAction(transform);
  host.advance(0.5);
  expect([sprite.GetPosition(), sprite.GetOpacity()]).toEqual([[15, 5], 0]);

  // The text brings its own duration of 1, so both 9s are ignored.
  const back = new CActionTransform(sprite, '{"scale": [3, 3], "duration": 1}', 9, 9);
  back.Revers(true);
  back.Loop(true);
  sprite.AddAction(back);
  host.advance(1.25);
  // One whole round and a quarter of the next. Backwards, the scale falls from 3 to 1, so a
  // quarter in it is 3 - 2 * 0.25 = 2.5.
  expect(rounded(sprite.GetScale())).toEqual([2.5, 2.5]);
  back.Delete();
  // Null counts as an object in JavaScript, so an omitted transform is turned into JSON and
  // accepted, with a duration of 0.
  expect(new CActionTransform(sprite).GetDurationTime()).toBe(0);
});

it("refuses what it can't move", () => {
  const sprite = new CSprite();
  const particles = new CPyro();
  const refusals: [string, () => unknown][] = [
    ["CActionEasing", () => new CActionEasing(5 as never)],
    ["CActionAcceleration", () => new CActionAcceleration(null as never)],
    ["CActionAccelerationTimeSave", () => new CActionAccelerationTimeSave(sprite as never)],
    ["CActionTransform", () => new CActionTransform(sprite, 5 as never)],
    ["CActionMoveBezier", () => new CActionMoveBezier({} as never)],
    ["CActionMoveBezierEmitter", () => new CActionMoveBezierEmitter(sprite as never)],
    ["CElipticalMovement", () => new CElipticalMovement(particles)],
    ["CElipticalMovement", () => new CElipticalMovement(null as never)],
  ];
  // The message must name the class that was constructed. For the emitter flight, that needs its
  // own check to come before the parent's constructor.
  for (const [name, make] of refusals) {
    expect(make).toThrow(new TypeError(`Cannot construct ${name} instance from not appropriate arg type`));
  }
  // A particle system passes as a sprite here, although the ellipse refuses it above. A single
  // point is enough to create the action.
  expect(new CActionMoveBezier(particles, [[1, 1]], 1).GetDurationTime()).toBe(1);
  // A proxy is adopted whatever engine action it holds; the check for a plain sprite isn't
  // reached.
  expect(new CElipticalMovement(new CProxy(ActionMoveTo(sprite, [0, 0], 1).engineHandle)).proxy).not.toBeNull();
});
