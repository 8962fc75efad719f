import type { Vector } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";
import { EPSILON } from "../World";
import type { Layer } from "./Layer";
import { sizeOf } from "./layoutBox";

/** Whether an item is shown, and at least a part of it lies in the area of the window. */
export function isInView(window: EngineSprite, item: Layer, ignoresChildren: boolean): boolean {
  return item.isShown && !isOutside(window, item, ignoresChildren ? item.size : sizeOf(item));
}

/** Whether a window around the sprite, such as that of a list, hides all of it. */
export function isCutOff(sprite: EngineSprite): boolean {
  for (let node = sprite.parent; node; node = node.parent) {
    if (node instanceof EngineSprite && node.isScissor && isOutside(node, sprite, sprite.size)) return true;
  }
  return false;
}

/** False for a picture without a size that was fitted into a place: its scale is NaN. */
function isOutside(window: EngineSprite, sprite: EngineSprite, size: Vector): boolean {
  const corners = cornersOf(sprite, size).map((corner) => window.toLocal(sprite.toGlobal(corner)));
  const [start, end] = cornersOf(window, window.size);
  return [0, 1].some((axis) => {
    const [a, b] = corners.map((corner) => corner[axis]!);
    return Math.min(a!, b!) > end[axis]! - EPSILON || Math.max(a!, b!) < start[axis]! + EPSILON;
  });
}

function cornersOf({ anchor: [x, y] }: EngineSprite, [width, height]: Vector): [Vector, Vector] {
  return [
    [-x * width, -y * height],
    [(1 - x) * width, (1 - y) * height],
  ];
}
