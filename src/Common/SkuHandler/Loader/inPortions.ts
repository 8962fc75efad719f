import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";

/** For each frame: more at once would be felt as a stop. */
const PORTION = 20;

/** Takes the step for each of the items, the first ones at once and the others in the next frames. */
export function inPortions<T>(node: CNode, items: readonly T[], step: (item: T) => void, from = 0) {
  const next = from + PORTION;
  for (const item of items.slice(from, next)) step(item);
  if (items.length > next) RunFunc(node, () => inPortions(node, items, step, next), 0);
}
