import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";

/** Items for each frame: more at once would make the game stutter. */
const PORTION = 20;

/** Calls `step` for each of the items: for the first ones at once, for the others in the next frames. */
export function inPortions<T>(node: CNode, items: readonly T[], step: (item: T) => void, from = 0) {
  const next = from + PORTION;
  for (const item of items.slice(from, next)) step(item);
  if (items.length > next) RunFunc(node, () => inPortions(node, items, step, next), 0);
}
