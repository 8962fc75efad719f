/*
 * Builds the engine's timed property changes and returns them as `CAction` objects. Each exported
 * function turns its node into an engine handle, passes the values on unchanged and has `action`
 * wrap the handle that comes back. Names without a suffix take `from` and `to`, those with `To` a
 * target, those with `By` an amount to add. Nothing here checks the length or range of a value.
 * Besides going to `AddAction`, a result can be a step of a sequence or the inner action of a
 * repeat or an easing.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine, type Handle } from "#engine";

// Actions that change one property of a node in `time` seconds: from one value to another, to a value, or by an amount.
// The last two begin at the value that the node has when the action starts. `AddAction` starts them.

type List = readonly number[];

/**
 * `CAction` refuses a bare handle, so the proxy comes first. The constructor of `CAction` also
 * registers for the action's end, which is how the returned object learns that the engine has
 * dropped it.
 */
const action = (handle: Handle) => new CAction(new CProxy(handle));

export function ActionMove(node: CNode, from: List, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionMove(handleOf(node), from, to, time, speed));
}

export function ActionMoveTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionMoveTo(handleOf(node), to, time, speed));
}

/**
 * Reads the position anew whenever its turn comes: a change of [10, 0] repeated three times from
 * [100, 0] ends at [130, 0].
 */
export function ActionMoveBy(node: CNode, change: List, time: number, speed = 0): CAction {
  return action(engine.JsActionMoveBy(handleOf(node), change, time, speed));
}

export function ActionAnchorPointTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionAnchorPointTo(handleOf(node), to, time, speed));
}

/**
 * The value runs evenly: from 1 to 0.1 in one second, it is 1 - 0.9 * 0.5 = 0.55 at half time.
 */
export function ActionChangeOpacity(node: CNode, from: number, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeOpacity(handleOf(node), from, to, time, speed));
}

export function ActionChangeOpacityTo(node: CNode, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeOpacityTo(handleOf(node), to, time, speed));
}

export function ActionChangeOpacityBy(node: CNode, change: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeOpacityBy(handleOf(node), change, time, speed));
}

export function ActionChangeScale(node: CNode, from: List, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeScale(handleOf(node), from, to, time, speed));
}

export function ActionChangeScaleTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeScaleTo(handleOf(node), to, time, speed));
}

/**
 * The change is added, not multiplied: a scale of [1, 1] changed by [1, 0.5] ends at [2, 1.5].
 */
export function ActionChangeScaleBy(node: CNode, change: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeScaleBy(handleOf(node), change, time, speed));
}

export function ActionChangeSize(node: CNode, from: List, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeSize(handleOf(node), from, to, time, speed));
}

export function ActionChangeSizeTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeSizeTo(handleOf(node), to, time, speed));
}

export function ActionChangeSizeBy(node: CNode, change: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeSizeBy(handleOf(node), change, time, speed));
}

export function ActionRotate(node: CNode, from: number, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionRotate(handleOf(node), from, to, time, speed));
}

/**
 * Angles are in radians, the unit that `GetAngle` returns: `Math.PI` is half a turn.
 */
export function ActionRotateTo(node: CNode, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionRotateTo(handleOf(node), to, time, speed));
}

export function ActionRotateBy(node: CNode, change: number, time: number, speed = 0): CAction {
  return action(engine.JsActionRotateBy(handleOf(node), change, time, speed));
}

/**
 * The three colour functions take no `speed`, unlike the others here.
 */
export function ActionChangeColor(node: CNode, from: List, to: List, time: number): CAction {
  return action(engine.JsActionChangeColor(handleOf(node), from, to, time));
}

/**
 * A list of three leaves the alpha alone: [0, 0, 0, 0.5] taken to [1, 0, 0] ends as [1, 0, 0,
 * 0.5].
 */
export function ActionChangeColorTo(node: CNode, to: List, time: number): CAction {
  return action(engine.JsActionChangeColorTo(handleOf(node), to, time));
}

export function ActionChangeColorBy(node: CNode, change: List, time: number): CAction {
  return action(engine.JsActionChangeColorBy(handleOf(node), change, time));
}

export function ActionChangeVolume(sound: CNode, from: number, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeVolume(handleOf(sound), from, to, time, speed));
}

export function ActionChangeVolumeTo(sound: CNode, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeVolumeTo(handleOf(sound), to, time, speed));
}

export function ActionChangeVolumeBy(sound: CNode, change: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeVolumeBy(handleOf(sound), change, time, speed));
}
