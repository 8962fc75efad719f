import type { Vector } from "#engine";
import type { BoxAnimation } from "#engine/layoutBox";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { Composition } from "./Composition";
import type { Layer } from "./Layer";

const TRANSITION_TIME = 0.2;

/**
 * Puts the shown items in a row, the first at the left or at the top. The middle of the row is at the origin of the
 * box. A row that is aligned left or top begins there instead, so that its items stay in place when others join.
 */
export function align(box: Composition) {
  if (!box.box) return;
  const { direction, interval, align_horizontal, align_vertical } = box.box;
  const along = direction === "horizontal" ? 0 : 1;
  const shown = box.items.filter(isShowing);
  const sizes = shown.map(sizeOf);
  const length = sizes.reduce((sum, size) => sum + size[along], Math.max(0, shown.length - 1) * interval);
  const width = Math.max(0, ...sizes.map((size) => size[1 - along]!));

  const beginsAtPlace = along === 0 ? align_horizontal === "left" : align_vertical === "top";
  let at = beginsAtPlace ? 0 : -length / 2;
  shown.forEach((item, index) => {
    const room = sizes[index]![along];
    const middle = at + room / 2;
    item.position = along === 0 ? [middle, 0] : [0, -middle];
    at += room + interval;
  });
  box.size = along === 0 ? [length, width] : [width, length];
  if (box.sizeSprite) box.sizeSprite.size = [...box.size];
}

/** The room that a layer takes in a box. */
export function sizeOf(layer: Layer): Vector {
  const inside = layer.hasOwnSize ? null : layer.composition;
  const parts = inside?.layers.filter(isShowing) ?? [];
  const measure = parts.find((part) => part.isSize);
  if (measure) return [...measure.size];
  const boxes = [inside, ...parts.map((part) => part.composition)].filter((composition) => composition?.box);
  const sizes = [layer.size, ...boxes.map((box) => box!.size)];
  return [Math.max(...sizes.map(([width]) => width)), Math.max(...sizes.map(([, height]) => height))];
}

const isShowing = (layer: Layer) => layer.isActive && layer.isVisible;

/** Copies an item. The copy gets the number `at`, or follows the last item for -1. */
export function addCopy(box: Composition, id: number | string, at = -1): Layer | null {
  const copy = box.item(id)?.copy();
  if (!copy) return null;
  copy.number = at < 0 ? (box.items.at(-1)?.number ?? 0) + 1 : at;
  makeRoom(box, copy.number);
  box.addLayer(copy);
  return copy;
}

/** Frees a number for a new item: the item that has it moves up by one, and so do those that follow without a gap. */
function makeRoom(box: Composition, number: number) {
  const holder = box.item(number);
  if (!holder) return;
  makeRoom(box, number + 1);
  holder.number = number + 1;
}

/** Numbers the items from 1 in this order; items that `order` leaves out follow. */
export function rearrange(box: Composition, order: Layer[]) {
  const { items } = box;
  const wanted = order.filter((item) => items.includes(item));
  [...new Set([...wanted, ...items])].forEach((item, index) => {
    item.number = index + 1;
  });
  align(box);
}

export function setVisible(item: Layer, isVisible: boolean) {
  item.isActive = isVisible;
  item.isLeaving = false;
}

/** What an animated change does to the items of a box. */
interface Change {
  shown?: Layer[];
  hidden?: Layer[];
  atEnd?: () => void;
}

/** Shows and hides items: shown ones take their room at once, hidden ones keep it until the animation has ended. */
export function change(box: Composition, { shown = [], hidden = [], atEnd }: Change, params: BoxAnimation | null) {
  // A copy, since screens use the same record again for other changes.
  const how: Partial<BoxAnimation> = { ...params };
  const concerned = shown.length + hidden.length > 0 ? [...shown, ...hidden] : box.items;
  const activate = (state: string | null | undefined) => {
    if (state) for (const item of concerned) item.composition?.activate(state);
  };
  const { world } = box;
  const call = (callback: ((layer: Layer) => unknown) | null | undefined, items: Layer[]) => {
    if (callback) for (const item of items) world.guard(() => callback(item));
  };

  for (const item of shown) setVisible(item, true);
  for (const item of hidden) item.isLeaving = true;
  activate(how.beforeAnimState);
  activate(how.startAnimState);
  if (shown.length) align(box);
  call(how.customShowAnimForLayer, shown);
  call(how.customHideAnimForLayer, hidden);

  const finish = () => {
    if (box.isDeleted) return;
    for (const item of hidden) if (item.isLeaving) setVisible(item, false);
    atEnd?.();
    activate(how.afterAnimState);
    if (how.recalculateIndexes) rearrange(box, []);
    align(box);
  };
  const tell = () => {
    const listener = how.listener as EngineObject | null | undefined;
    if (!box.isDeleted && !listener?.isDeleted) how.animFinishHandler?.();
  };
  const seconds = how.animTime ?? box.box?.transition_time ?? TRANSITION_TIME;
  if (seconds <= 0) {
    finish();
    world.later(tell);
  } else {
    world.later(() => {
      finish();
      tell();
    }, seconds);
  }
}

/** Gives the box a sprite that is always as large as its row. */
export function setSizeSprite(box: Composition, sprite: EngineSprite) {
  box.sizeSprite = sprite;
  if (!sprite.parent) box.addChild(sprite);
  sprite.size = [...box.size];
}
