/*
 * Turns the client's movement calls into actions that change one property of a target over time.
 * Each call pairs a property name with a `Way`, which gives the path of the values, and `move`
 * builds the action from both. Easing and acceleration wrap an existing action in a `PacedAction`
 * instead of changing it. Transforms differ: one action handles several properties, and its flags
 * are set by later calls.
 */
import type { Handle } from "#engine";
import type { MovementOperations } from "#engine/movement";
import { numbered } from "../numbered";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import type { EngineAction } from "./EngineAction";
import { accelerated, eased, type Pace, PacedAction } from "./PacedAction";
import { bezier, changeBy, ellipse, line, PropertyAction, type Way } from "./PropertyAction";
import { TransformAction } from "./TransformAction";

const EasingType = numbered(["Quad_EaseIn", "Cubic_EaseIn", "Cubic_EaseInOut", "Sine_EaseInOut"], 1);

/**
 * Each curve leads from 0 to 0 and from 1 to 1, so an eased action still begins and ends at its
 * proper values.
 */
const curves: Record<number, (progress: number) => number> = {
  [EasingType.Quad_EaseIn]: (p) => p ** 2,
  [EasingType.Cubic_EaseIn]: (p) => p ** 3,
  // The halves mirror each other and meet at 0.5, where both give 0.5. At 0.25 the result is
  // 0.0625, at 0.75 it is 0.9375.
  [EasingType.Cubic_EaseInOut]: (p) => (p < 0.5 ? 4 * p ** 3 : 1 - 4 * (1 - p) ** 3),
  [EasingType.Sine_EaseInOut]: (p) => (1 - Math.cos(Math.PI * p)) / 2,
};

export function movementOperations(world: World): MovementOperations {
  // The cast is not checked at run time, so callers must pass a handle that is an engine object
  // with the named property.
  const move = (target: Handle, property: string, way: Way, seconds: number) =>
    new PropertyAction(world, target as EngineObject, property, way, seconds);
  const paced = (action: Handle, pace: Pace) => new PacedAction(world, pace, [action as EngineAction]);

  return {
    // The variants differ in their way: with `from` the start is fixed, "To" starts at the value
    // found when the action begins, and "By" adds a change to that value.
    JsActionMove: (node, from, to, time) => move(node, "position", line(to, from), time),
    JsActionMoveTo: (node, to, time) => move(node, "position", line(to), time),
    JsActionMoveBy: (node, change, time) => move(node, "position", changeBy(change), time),
    JsActionAnchorPointTo: (node, to, time) => move(node, "anchor", line(to), time),
    // Ways work on lists of numbers, so single values such as opacity, angle and volume are
    // wrapped in a list.
    JsActionChangeOpacity: (node, from, to, time) => move(node, "opacity", line([to], [from]), time),
    JsActionChangeOpacityTo: (node, to, time) => move(node, "opacity", line([to]), time),
    JsActionChangeOpacityBy: (node, change, time) => move(node, "opacity", changeBy([change]), time),
    JsActionChangeScale: (node, from, to, time) => move(node, "scale", line(to, from), time),
    JsActionChangeScaleTo: (node, to, time) => move(node, "scale", line(to), time),
    JsActionChangeScaleBy: (node, change, time) => move(node, "scale", changeBy(change), time),
    JsActionChangeSize: (node, from, to, time) => move(node, "size", line(to, from), time),
    JsActionChangeSizeTo: (node, to, time) => move(node, "size", line(to), time),
    JsActionChangeSizeBy: (node, change, time) => move(node, "size", changeBy(change), time),
    JsActionRotate: (node, from, to, time) => move(node, "angle", line([to], [from]), time),
    JsActionRotateTo: (node, to, time) => move(node, "angle", line([to]), time),
    JsActionRotateBy: (node, change, time) => move(node, "angle", changeBy([change]), time),
    JsActionChangeColor: (node, from, to, time) => move(node, "colour", line(to, from), time),
    JsActionChangeColorTo: (node, to, time) => move(node, "colour", line(to), time),
    JsActionChangeColorBy: (node, change, time) => move(node, "colour", changeBy(change), time),
    JsActionChangeVolume: (sound, from, to, time) => move(sound, "volume", line([to], [from]), time),
    JsActionChangeVolumeTo: (sound, to, time) => move(sound, "volume", line([to]), time),
    JsActionChangeVolumeBy: (sound, change, time) => move(sound, "volume", changeBy([change]), time),
    JsPyroActionEmitterMove: (particles, from, to, time) => move(particles, "emitterPosition", line(to, from), time),
    JsPyroActionEmitterMoveTo: (particles, to, time) => move(particles, "emitterPosition", line(to), time),

    EasingType,
    // A type without a curve falls back to an even pace.
    JsActionEasing: (action, type) => paced(action, eased(curves[type] ?? ((progress) => progress))),
    JsActionEasingGetDurationTime: (easing: PacedAction) => easing.duration,
    JsActionAcceleration: (action, coefStart, coefEnd, time) => paced(action, accelerated(coefStart, coefEnd, time)),
    // A coefficient of 0 keeps the pace even; with 1, half of the progress gives 0.5 ** 2, a
    // quarter of the way.
    JsActionAccelerationTimeSave: (action, coef) =>
      paced(
        action,
        eased((progress) => progress ** (1 + coef)),
      ),

    JsActionTransform: (sprite: EngineObject, description, duration, speed) => {
      // Duration and speed are taken out so that only properties remain as goals. A description of
      // "null" counts as empty.
      const { duration: ownDuration = 0, speed: ownSpeed = 1, ...goals } = JSON.parse(description) ?? {};
      // Arguments win over the description's own values, and a duration of 0 counts as given. A
      // duration of 3 at speed 2 takes 1.5 seconds.
      return new TransformAction(world, sprite, goals, (duration ?? ownDuration) / (speed ?? ownSpeed));
    },
    // Must be set before the transform's turn comes, because the flag is read only when the ways
    // are built.
    JsActionTransformUsePositionOriginal: (transform: TransformAction) => {
      transform.isRelative = true;
    },
    // Read in every frame, so a change halfway through takes effect at once: progress 0.25 then
    // shows the state of 0.75.
    JsActionTransformRevers: (transform: TransformAction, isReversed) => {
      transform.isReversed = isReversed;
    },
    // Read at the end of each pass, so switching it off lets the current pass finish. Further
    // passes reuse the first start values, since `begin` is not called again.
    JsActionTransformLoop: (transform: TransformAction, isLooping) => {
      transform.isLooping = isLooping;
    },
    JsActionTransformGetDurationTime: (transform: TransformAction) => transform.duration,

    JsActionMoveBezier: (sprite, points, duration) => move(sprite, "position", bezier(points), duration),
    JsActionMoveBezierEmitter: (particles, points, duration) =>
      move(particles, "emitterPosition", bezier(points), duration),
    JsActionMoveBezierSetTime: (movement: PropertyAction, duration) => {
      movement.seconds = duration;
    },
    JsActionMoveBezierGetDurationTime: (movement: PropertyAction) => movement.duration,
    JsElipticalMovement: (sprite, center, radius, start, finish, time) =>
      move(sprite, "position", ellipse(center, radius, start, finish), time),
  };
}
