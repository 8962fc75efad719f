import { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/**
 * Calls `callback` every `delay` seconds, `times` times in all; with -1, until the returned action or the node is
 * deleted. A delay of 0 means every frame. The action runs at once, without `AddAction`.
 */
export function RunFunc(node: CNode, callback: () => void, delay: number, times = 1): CAction {
  return new CAction(new CProxy(engine.JsAction_RunFunc(handleOf(node), callback, delay, times)));
}
