import type { Vector } from "#engine";
import type { EngineSprite } from "../scene/EngineSprite";
import { EPSILON } from "../World";
import type { Layer } from "./Layer";
import { sizeOf } from "./layoutBox";

/** Whether an item is shown, and at least a part of it lies in the area of the window. */
export function isInView(window: EngineSprite, item: Layer, ignoresChildren: boolean): boolean {
  if (!item.isShown) return false;
  const corners = cornersOf(item, ignoresChildren ? item.size : sizeOf(item)).map((corner) =>
    window.toLocal(item.toGlobal(corner)),
  );
  const [start, end] = cornersOf(window, window.size);
  return [0, 1].every((axis) => {
    const [a, b] = corners.map((corner) => corner[axis]!);
    return Math.min(a!, b!) < end[axis]! - EPSILON && Math.max(a!, b!) > start[axis]! + EPSILON;
  });
}

function cornersOf({ anchor: [x, y] }: EngineSprite, [width, height]: Vector): [Vector, Vector] {
  return [
    [-x * width, -y * height],
    [(1 - x) * width, (1 - y) * height],
  ];
}
