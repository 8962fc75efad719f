/*
 * Builds the table of functions through which the engine's interface reaches a composition. The
 * entries keep nothing themselves: they pass the call on to the composition given as first
 * argument, or to the layout helpers. User data and settings leave as JSON text, the latter
 * gathered anew at each call.
 */
import type { CompositionItemOperations } from "#engine/compositionItem";
import type { CompositionSettings } from "#engine/compositionSettings";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import { type Composition, playersTime } from "./Composition";
import { align, setSizeSprite } from "./layoutBox";
import { ScrollArea } from "./ScrollArea";

export function compositionItemOperations(): CompositionItemOperations {
  return {
    AEEval: null,

    JsAECompitemGetList: (item: Composition) => item.layers,
    JsAECompitemFindListLayers: (item: Composition, keyName) => item.layers.filter((layer) => layer.key === keyName),
    JsAECompitemGetDuration: (item: Composition) => item.duration,
    JsAECompitemSetCurrentTime: (item: Composition, currentTime, inChildren) =>
      item.setTime(currentTime, playersTime(inChildren, currentTime, item.duration)),
    JsAECompitemGetJSON_UserData: (item: Composition) => JSON.stringify(item.userData),
    JsAECompitem_GetSettings: (item: Composition) => JSON.stringify(settingsOf(item)),

    // An event name that the composition doesn't have adds no handler and throws nothing.
    JsAECompitemSetOnHandler: (item: Composition, nameEvent, listener: EngineObject, callback) =>
      item.timelineEvent(nameEvent)?.onPass.add(listener, callback),
    JsAECompitemGetAEEvents: (item: Composition) => item.timelineEvents,
    JsAECompitemGetAEEvent: (item: Composition, nameEvent) => item.timelineEvent(nameEvent),

    JsAECompitem_ActivateState: (item: Composition, state) => item.activate(state),
    JsAECompitem_IsSupportedState: (item: Composition, state) => item.states.includes(state),

    JsAECompitem_DboxAlignment: align,
    // An index without an item deletes nothing.
    JsAECompitem_DeleteDboxItem: (item: Composition, index) => item.item(index)?.delete(),
    JsAECompitem_SetDboxSizeSprite: (item: Composition, sprite: EngineSprite) => setSizeSprite(item, sprite),
  };
}

/**
 * Writes a key only where the composition has something to tell, so one without box, states or
 * scrolling gives an empty object. With the states "on" and "off", of which "on" is active, `SBOX`
 * is `{ list: "on,off", default: "on" }`.
 */
function settingsOf(item: Composition): CompositionSettings {
  const settings: CompositionSettings = {};
  if (item.box) settings.DBOX = item.box;
  if (item.states.length) settings.SBOX = { list: item.states.join(","), default: item.activeStates.join(",") };
  if (item instanceof ScrollArea) settings.SCRL = { scrl_autohide: item.hasHidingBars };
  return settings;
}
