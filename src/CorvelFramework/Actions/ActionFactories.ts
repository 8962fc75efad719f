import { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine, type Handle } from "#engine";

// Actions that change one property of a node in `time` seconds: from one value to another, to a value, or by a change
// of the value that the node has when their turn comes. A node starts them with `AddAction`.

type List = readonly number[];

const action = (handle: Handle) => new CAction(new CProxy(handle));

export function ActionMove(node: CNode, from: List, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionMove(node.engineHandle, from, to, time, speed));
}

export function ActionMoveTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionMoveTo(node.engineHandle, to, time, speed));
}

export function ActionMoveBy(node: CNode, change: List, time: number, speed = 0): CAction {
  return action(engine.JsActionMoveBy(node.engineHandle, change, time, speed));
}

export function ActionAnchorPointTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionAnchorPointTo(node.engineHandle, to, time, speed));
}

export function ActionChangeOpacity(node: CNode, from: number, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeOpacity(node.engineHandle, from, to, time, speed));
}

export function ActionChangeOpacityTo(node: CNode, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeOpacityTo(node.engineHandle, to, time, speed));
}

export function ActionChangeOpacityBy(node: CNode, change: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeOpacityBy(node.engineHandle, change, time, speed));
}

export function ActionChangeScale(node: CNode, from: List, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeScale(node.engineHandle, from, to, time, speed));
}

export function ActionChangeScaleTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeScaleTo(node.engineHandle, to, time, speed));
}

export function ActionChangeScaleBy(node: CNode, change: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeScaleBy(node.engineHandle, change, time, speed));
}

export function ActionChangeSize(node: CNode, from: List, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeSize(node.engineHandle, from, to, time, speed));
}

export function ActionChangeSizeTo(node: CNode, to: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeSizeTo(node.engineHandle, to, time, speed));
}

export function ActionChangeSizeBy(node: CNode, change: List, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeSizeBy(node.engineHandle, change, time, speed));
}

export function ActionRotate(node: CNode, from: number, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionRotate(node.engineHandle, from, to, time, speed));
}

export function ActionRotateTo(node: CNode, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionRotateTo(node.engineHandle, to, time, speed));
}

export function ActionRotateBy(node: CNode, change: number, time: number, speed = 0): CAction {
  return action(engine.JsActionRotateBy(node.engineHandle, change, time, speed));
}

export function ActionChangeColor(node: CNode, from: List, to: List, time: number): CAction {
  return action(engine.JsActionChangeColor(node.engineHandle, from, to, time));
}

export function ActionChangeColorTo(node: CNode, to: List, time: number): CAction {
  return action(engine.JsActionChangeColorTo(node.engineHandle, to, time));
}

export function ActionChangeColorBy(node: CNode, change: List, time: number): CAction {
  return action(engine.JsActionChangeColorBy(node.engineHandle, change, time));
}

export function ActionChangeVolume(sound: CNode, from: number, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeVolume(sound.engineHandle, from, to, time, speed));
}

export function ActionChangeVolumeTo(sound: CNode, to: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeVolumeTo(sound.engineHandle, to, time, speed));
}

export function ActionChangeVolumeBy(sound: CNode, change: number, time: number, speed = 0): CAction {
  return action(engine.JsActionChangeVolumeBy(sound.engineHandle, change, time, speed));
}
