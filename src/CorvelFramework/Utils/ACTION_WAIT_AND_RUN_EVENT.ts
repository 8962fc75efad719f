import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { CNode } from "#CorvelFramework/CNode";

/** An action for `AddAction`: waits `time` seconds, then calls back as long as `node` lives. */
export function ACTION_WAIT_AND_RUN_EVENT(time: number, node: CNode, callbackMethod: () => void): CActionSequence {
  return new CActionSequence([new CActionWaiting(time), new CActionRunEvent(node, callbackMethod)]);
}
