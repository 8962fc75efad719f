/*
 * Builds the table of functions through which the engine's interface reaches a layer: its source,
 * time, events, states and transform. Much of it lies one step further on, in the layer's source
 * or composition, so many entries have to answer for a layer that has none. The rewinds also need
 * the world, which is why the table is made for one.
 */
import type { CompositionLayerOperations } from "#engine/compositionLayer";
import type { CompositionSettings } from "#engine/compositionSettings";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { playersTime } from "./Composition";
import { Layer, SourceKind } from "./Layer";
import { Player } from "./Player";
import { RewindAction } from "./RewindAction";
import { findLayers, firstLayer } from "./search";

/**
 * Handed out as `eDataType` and compared in `JsAELayer_ChangeTransformPropValue`, so both sides
 * use the same numbers.
 */
const DataType = { eDT_Opacity: 0, eDT_Scale: 1 } as const;

export function compositionLayerOperations(world: World): CompositionLayerOperations {
  // Fixes the kind and returns the function for the table, which then needs only the layer.
  const sourceOf = (kind: number) => (layer: Layer) => layer.sourceOf(kind);

  return {
    ETtype: SourceKind,
    eDataType: DataType,

    // Sources are made together with their composition, so there is none to create.
    JsAELayer_CreateSource: (layer: Layer) => layer.source !== null,
    JsAELayerChangeSource: (layer: Layer, source: EngineSprite, type) => layer.changeSource(source, type),
    JsAELayerGetType: (layer: Layer) => layer.kind,
    // Answers a copy that starts from the beginning, not the layer's own player, which
    // `JsAELayerGetAEPlayer` is there for. A source that isn't a player gives null.
    JsAELayerCreatePlayerFromSource: ({ source }: Layer) => {
      if (!(source instanceof Player)) return null;
      const player = source.copy();
      player.replay();
      return player;
    },

    JsAELayerGetSource: (layer: Layer) => layer.source,
    JsAELayerGetSprite: sourceOf(SourceKind.ET_Sprite),
    JsAELayerGetAEPlayer: sourceOf(SourceKind.ET_AEPlayer),
    JsAELayerGetAELayer: (layer: Layer) => (layer.source instanceof Layer ? layer.source : null),
    JsAELayerGetButton: sourceOf(SourceKind.ET_Button),
    JsAELayerGetPyro: sourceOf(SourceKind.ET_Pyro),
    JsAELayerGetSmoothNumChangeLabel: sourceOf(SourceKind.ET_SmoothNumChangeLabel),
    JsAELayerGetBMFontLabel: sourceOf(SourceKind.ET_Text),
    JsAELayer_GetAECompitem: sourceOf(SourceKind.ET_Compitem),
    JsAELayer_GetAECompitemScrollBar: sourceOf(SourceKind.ET_ScrollBar),
    JsAELayer_GetAECompScrolling: sourceOf(SourceKind.ET_CompScrolling),

    JsAELayerFirstLayer: firstLayer,
    JsAELayerFindLayers: (layer: Layer, path) => findLayers(layer, path, true),
    JsAELayerFindByName: (layer: Layer, name) => findLayers(layer, name),

    // Every layer begins with its composition.
    JsAELayerGetInPoint: () => 0,
    JsAELayerGetStartTime: () => 0,
    JsAELayerGetOutPoint: (layer: Layer) => layer.outPoint,
    // The out point takes the part here that the duration has for a composition.
    JsAELayerSetCurrentTime: (layer: Layer, currentTime, forChildren) =>
      layer.setTime(currentTime, playersTime(forChildren, currentTime, layer.outPoint)),
    JsAELayerGetCurrentTime: (layer: Layer) => layer.time,
    JsAELayerSetAEUpdate: (layer: Layer, isAEUpdate) => {
      layer.isUpdating = isAEUpdate;
    },
    JsAELayerGetAEUpdate: (layer: Layer) => layer.isUpdating,
    JsAELayerSetAEUpdateAndActive: (layer: Layer, value) => {
      layer.isUpdating = value;
      layer.isActive = value;
    },
    // A layer without a composition, or an event name unknown to it, adds no handler and throws
    // nothing.
    JsAELayerSetOnHandler: (layer: Layer, nameEvent, listener: EngineObject, callback) =>
      layer.composition?.timelineEvent(nameEvent)?.onPass.add(listener, callback),
    JsAELayerGetAEEvent: (layer: Layer, nameEvent) => layer.composition?.timelineEvent(nameEvent) ?? null,
    // The three rewinds differ only in how they describe the way: by both ends, by the goal alone,
    // or by the distance.
    JsELayerActionRewind: (layer: Layer, from, to, time, speed) =>
      new RewindAction(world, layer, { from, to }, time, speed),
    JsELayerActionRewindTo: (layer: Layer, to, time, speed) => new RewindAction(world, layer, { to }, time, speed),
    JsELayerActionRewindBy: (layer: Layer, by, time, speed) => new RewindAction(world, layer, { by }, time, speed),

    JsAELayer_GetKeyName: (layer: Layer) => layer.key,
    JsAELayerGetComment: (layer: Layer) => layer.comment,
    JsAELayerGetXML_UserData: (layer: Layer) => layer.xml,
    JsAELayerGetJSON_UserData: (layer: Layer) => JSON.stringify(layer.userData),
    JsAELayer_GetSettings: (layer: Layer) => JSON.stringify(settingsOf(layer)),
    // A layer without a parent answers 0, just like the first child of one.
    JsAELayerGetIndexDraw: (layer: Layer) => layer.parent?.children.indexOf(layer) ?? 0,
    JsAELayer_ActivateState: (layer: Layer, state) => layer.composition?.activate(state),
    JsAELayer_IsSupportedState: (layer: Layer, state) => layer.composition?.states.includes(state) ?? false,

    // Apart from `scales`, the transform does not change with time here.
    JsAELayerUpdateTransform: () => {},
    // The value is added to the present one, not put in its place. Opacity stays between 0 and 1,
    // so 0.75 changed by 0.5 gives 1; scale has no such limits. Key index 0 changes the width and
    // any other the height: `[1, 1]` changed by 0.5 at index 1 becomes `[1, 1.5]`.
    JsAELayer_ChangeTransformPropValue: (layer: Layer, type, _index, keyIndex, value) => {
      if (type === DataType.eDT_Opacity) layer.opacity = Math.min(Math.max(layer.opacity + value, 0), 1);
      const [x, y] = layer.scale;
      if (type === DataType.eDT_Scale) layer.scale = keyIndex === 0 ? [x + value, y] : [x, y + value];
    },
  };
}

function settingsOf(layer: Layer): CompositionSettings {
  const settings: CompositionSettings = {};
  // Compared with null because 0 is a number with a meaning of its own: it keeps the layer out of
  // the row, and a plain truth test would drop it.
  if (layer.number !== null) settings.DBOX_element = { Number: layer.number };
  // The spread keeps a number written just before: number 2 with `isSize` gives `{ Number: 2,
  // DBOX_size: true }`. Without a number there is nothing to spread, and `DBOX_size` stands alone.
  if (layer.isSize) settings.DBOX_element = { ...settings.DBOX_element, DBOX_size: true };
  if (layer.states.length) settings.SBOX_state = { state: layer.states.join(",") };
  return settings;
}
