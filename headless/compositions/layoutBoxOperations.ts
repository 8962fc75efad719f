/*
 * Builds the table of calls that work on the row of items in a layer's composition. Most calls
 * take the layer, reach its composition through `inBox` and leave the work to the functions of
 * `layoutBox`, so a layer without a composition stays as it is. The animated calls first turn
 * numbers into items and then pass these to `change`, which aligns the row and times the end. The
 * remaining calls make a `SizeConstraint` and adjust it; the caller keeps that object and passes
 * it back in.
 */
import type { LayoutBoxOperations } from "#engine/layoutBox";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import type { Composition } from "./Composition";
import type { Layer } from "./Layer";
import { addCopy, align, change, rearrange, setVisible } from "./layoutBox";
import { SizeConstraint } from "./SizeConstraint";

export function layoutBoxOperations(world: World): LayoutBoxOperations {
  /** Calls `act` with the composition in the layer. Without one, there are no items to change. */
  const inBox = (layer: Layer, act: (box: Composition) => void) => {
    if (layer.composition) act(layer.composition);
  };
  // Ids without an item drop out, because `flatMap` flattens the empty array: [1, 7] gives one
  // item when only 1 exists.
  const found = (box: Composition, ids: (number | string)[]) => ids.flatMap((id) => box.item(id) ?? []);

  return {
    JsAELayer_GetDboxItems: (layer: Layer) => layer.composition?.items ?? [],
    JsAELayer_DboxAlignment: (layer: Layer) => inBox(layer, align),
    // With nothing shown or hidden, `change` applies the animation states to all items and aligns
    // the row when the time is up.
    JsAELayer_DboxAlignmentAnimated: (layer: Layer, animParams) => inBox(layer, (box) => change(box, {}, animParams)),
    JsAELayer_CreateDboxItemCopy: (layer: Layer, index, insertAt) =>
      layer.composition && addCopy(layer.composition, index, insertAt),
    JsAELayer_DeleteDboxItem: (layer: Layer, index) => layer.composition?.item(index)?.delete(),
    JsAELayer_RearrangeDboxItems: (layer: Layer, items: Layer[]) => inBox(layer, (box) => rearrange(box, items)),
    JsAELayer_ChangeDboxSettings: (layer: Layer, settings) =>
      inBox(layer, (box) => {
        // The settings are JSON text and override just the keys they name. This call does not
        // align the row itself.
        if (box.box) box.box = { ...box.box, ...JSON.parse(settings) };
      }),
    JsAELayer_SetVisibleDboxItem: (layer: Layer, index, visible) => {
      const item = layer.composition?.item(index);
      if (item) setVisible(item, visible);
    },
    JsAELayer_HideDboxItemAnimated: (layer: Layer, index, animParams) =>
      inBox(layer, (box) => change(box, { hidden: found(box, [index]) }, animParams)),
    JsAELayer_ShowDboxItemAnimated: (layer: Layer, index, animParams) =>
      inBox(layer, (box) => change(box, { shown: found(box, [index]) }, animParams)),
    JsAELayer_AddDboxItemsCopyAnimated: (layer: Layer, indexes, insertAt, animParams) =>
      inBox(layer, (box) => {
        const templates = found(box, indexes);
        // The number is read again for each copy, since `addCopy` may have moved the templates up.
        // Copying items 3 and 4 to 3 first turns them into 4 and 5; the second copy then takes
        // number 4, and the templates end as 5 and 6.
        const copies = templates.map((item, i) => addCopy(box, item.number!, insertAt < 0 ? -1 : insertAt + i)!);
        change(box, { shown: copies }, animParams);
      }),
    JsAELayer_DeleteDboxItemsAnimated: (layer: Layer, indexes, animParams) =>
      inBox(layer, (box) => {
        const items = found(box, indexes);
        // `change` runs this when the animation has ended and before it aligns the row, so the
        // items keep their room until then and the gap closes afterwards.
        const atEnd = () => {
          for (const item of items) item.delete();
        };
        change(box, { hidden: items, atEnd }, animParams);
      }),
    JsAELayer_SetIgnoreChildrenSizeForDBOX: (layer: Layer, ignore) => {
      layer.hasOwnSize = ignore;
    },

    JsDBoxSizeConstraint: (targets: EngineSprite[]) => Object.assign(new SizeConstraint(world), { targets }),
    JsDBoxAddConstraint: (constraint: SizeConstraint, sprite: EngineSprite, scale: EngineSprite | null) =>
      constraint.add(sprite, scale),
    JsDBoxSetConstraintAddEventHandler: (constraint: SizeConstraint, listener: EngineObject, callback) =>
      constraint.onChange.add(listener, callback),
    JsDBoxSetConstraintRemoveEventHandler: (constraint: SizeConstraint, listener: EngineObject) =>
      constraint.onChange.remove(listener),
    JsDBoxSetConstraintIdle: (constraint: SizeConstraint, is_idle) => {
      constraint.isIdle = is_idle;
    },
    JsDBoxSetConstraintSetSizeThreshold: (constraint: SizeConstraint, width, height) => {
      constraint.threshold = [width, height];
    },
  };
}
