import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { CNode } from "#CorvelFramework/CNode";

/** Lets a lasting sequence, one made with `false`, call back after `seconds`, in place of what it waited for before. */
export function restartTimer(timer: CActionSequence, seconds: number, node: CNode, callback: () => void) {
  timer.Clear();
  timer.Add(new CActionWaiting(seconds)).Add(new CActionRunEvent(node, callback));
}
