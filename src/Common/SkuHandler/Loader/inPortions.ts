import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";

/** For each frame: more at once would be felt as a stop. */
const PORTION = 20;

/** Takes the step for each of the items, the first ones at once and the others in the next frames. */
export function inPortions<T>(node: CNode, items: readonly T[], step: (item: T) => void) {
  for (const item of items.slice(0, PORTION)) step(item);
  if (items.length > PORTION) RunFunc(node, () => inPortions(node, items.slice(PORTION), step), 0);
}
