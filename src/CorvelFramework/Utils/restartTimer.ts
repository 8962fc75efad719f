import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { CNode } from "#CorvelFramework/CNode";

/** Restarts `timer`, a `CActionSequence(false)`: drops a pending callback, and calls `callback` after `seconds`. */
export function restartTimer(timer: CActionSequence, seconds: number, node: CNode, callback: () => void) {
  timer.Clear();
  timer.Add(new CActionWaiting(seconds)).Add(new CActionRunEvent(node, callback));
}
