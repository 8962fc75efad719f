import type { Handle } from "./values";

type List = readonly number[];

/**
 * Actions that change one property over time: from one value to another, to a value, or by a change of the value that
 * the object has when their turn comes. Times are in seconds. The client's own code leaves the speed at 0.
 */
export interface MovementOperations {
  JsActionMove(node: Handle, from: List, to: List, time: number, speed: number): Handle;
  JsActionMoveTo(node: Handle, to: List, time: number, speed: number): Handle;
  JsActionMoveBy(node: Handle, change: List, time: number, speed: number): Handle;
  JsActionAnchorPointTo(node: Handle, to: List, time: number, speed: number): Handle;
  JsActionChangeOpacity(node: Handle, from: number, to: number, time: number, speed: number): Handle;
  JsActionChangeOpacityTo(node: Handle, to: number, time: number, speed: number): Handle;
  JsActionChangeOpacityBy(node: Handle, change: number, time: number, speed: number): Handle;
  JsActionChangeScale(node: Handle, from: List, to: List, time: number, speed: number): Handle;
  JsActionChangeScaleTo(node: Handle, to: List, time: number, speed: number): Handle;
  JsActionChangeScaleBy(node: Handle, change: List, time: number, speed: number): Handle;
  JsActionChangeSize(node: Handle, from: List, to: List, time: number, speed: number): Handle;
  JsActionChangeSizeTo(node: Handle, to: List, time: number, speed: number): Handle;
  JsActionChangeSizeBy(node: Handle, change: List, time: number, speed: number): Handle;
  JsActionRotate(node: Handle, from: number, to: number, time: number, speed: number): Handle;
  JsActionRotateTo(node: Handle, to: number, time: number, speed: number): Handle;
  JsActionRotateBy(node: Handle, change: number, time: number, speed: number): Handle;
  JsActionChangeColor(node: Handle, from: List, to: List, time: number): Handle;
  JsActionChangeColorTo(node: Handle, to: List, time: number): Handle;
  JsActionChangeColorBy(node: Handle, change: List, time: number): Handle;
  JsActionChangeVolume(sound: Handle, from: number, to: number, time: number, speed: number): Handle;
  JsActionChangeVolumeTo(sound: Handle, to: number, time: number, speed: number): Handle;
  JsActionChangeVolumeBy(sound: Handle, change: number, time: number, speed: number): Handle;
  JsPyroActionEmitterMove(particles: Handle, from: List, to: List, time: number, speed: number): Handle;
  JsPyroActionEmitterMoveTo(particles: Handle, to: List, time: number, speed: number): Handle;

  /** The curves of an eased action; 0 is an even pace. */
  EasingType: Record<"Quad_EaseIn" | "Cubic_EaseIn" | "Cubic_EaseInOut" | "Sine_EaseInOut", number>;
  JsActionEasing(action: Handle, type: number, param: unknown): Handle;
  JsActionEasingGetDurationTime(easing: Handle): number;
  /** The inner action runs 1 + `coefStart` times as fast at first, 1 + `coefEnd` times after `time` seconds. */
  JsActionAcceleration(action: Handle, coefStart: number, coefEnd: number, time: number): Handle;
  /** The inner action starts slowly and gets faster, more so with a higher coefficient; its duration stays. */
  JsActionAccelerationTimeSave(action: Handle, coef: number): Handle;

  /**
   * Takes the sprite to the property values of a description, a JSON text such as {"position": [0, 50], "opacity": 0}.
   * Where `duration` or `speed` is left out, that of the description holds.
   */
  JsActionTransform(sprite: Handle, description: string, duration?: number, speed?: number): Handle;
  /** Takes the positions in the description as relative to the sprite's position at the start. */
  JsActionTransformUsePositionOriginal(transform: Handle): void;
  JsActionTransformRevers(transform: Handle, isReversed: boolean): void;
  JsActionTransformLoop(transform: Handle, isLooping: boolean): void;
  JsActionTransformGetDurationTime(transform: Handle): number;

  /** Moves the sprite along a Bézier curve; `points` are its control points, with the first and the last one. */
  JsActionMoveBezier(sprite: Handle, points: readonly List[], duration: number): Handle;
  /** Moves the emitter of the particles along the curve, not their node. */
  JsActionMoveBezierEmitter(particles: Handle, points: readonly List[], duration: number): Handle;
  JsActionMoveBezierSetTime(movement: Handle, duration: number): void;
  JsActionMoveBezierGetDurationTime(movement: Handle): number;
  /** `start` and `finish` are angles in radians. */
  JsElipticalMovement(
    sprite: Handle,
    center: List,
    radius: List,
    start: number,
    finish: number,
    time: number,
    speed: number,
  ): Handle;
}
