import type { Handle } from "./values";

/** Layers of a composition: their source, time, states and settings. */
export interface CompositionLayerOperations {
  /** The kinds of a layer's source. */
  ETtype: Record<
    | "ET_AEPlayer"
    | "ET_Sprite"
    | "ET_Text"
    | "ET_Compitem"
    | "ET_SmoothNumChangeLabel"
    | "ET_Pyro"
    | "ET_RotationCounter",
    number
  >;
  /** The properties of a layer's transform. */
  eDataType: Record<"eDT_Opacity" | "eDT_Scale", number>;

  /** Makes the layer's source if the engine hasn't done so yet; returns whether there is one now. */
  JsAELayer_CreateSource(layer: Handle): boolean;
  /** Replaces the source of the layer, and deletes the old one. */
  JsAELayerChangeSource(layer: Handle, source: Handle, type: number): void;
  JsAELayerGetType(layer: Handle): number;
  /** Returns a new player for the composition that the layer shows. */
  JsAELayerCreatePlayerFromSource(layer: Handle): Handle | null;

  // `GetSource` returns any source, the others only one of the kind in their name.
  JsAELayerGetSource(layer: Handle): Handle | null;
  JsAELayerGetSprite(layer: Handle): Handle | null;
  JsAELayerGetAEPlayer(layer: Handle): Handle | null;
  JsAELayerGetAELayer(layer: Handle): Handle | null;
  JsAELayerGetButton(layer: Handle): Handle | null;
  JsAELayerGetPyro(layer: Handle): Handle | null;
  JsAELayerGetSmoothNumChangeLabel(layer: Handle): Handle | null;
  JsAELayerGetBMFontLabel(layer: Handle): Handle | null;
  JsAELayer_GetAECompitem(layer: Handle): Handle | null;
  JsAELayer_GetAECompitemScrollBar(layer: Handle): Handle | null;
  JsAELayer_GetAECompScrolling(layer: Handle): Handle | null;

  JsAELayerFirstLayer(layer: Handle, name: string, isPath: boolean): Handle | null;
  JsAELayerFindLayers(layer: Handle, path: string): Handle[];
  JsAELayerFindByName(layer: Handle, name: string): Handle[];

  JsAELayerGetInPoint(layer: Handle): number;
  JsAELayerGetOutPoint(layer: Handle): number;
  JsAELayerGetStartTime(layer: Handle): number;
  JsAELayerSetCurrentTime(layer: Handle, currentTime: number, forChildren: boolean): void;
  JsAELayerGetCurrentTime(layer: Handle): number;
  /** Whether the layer's time advances with its composition. */
  JsAELayerSetAEUpdate(layer: Handle, isAEUpdate: boolean): void;
  JsAELayerGetAEUpdate(layer: Handle): boolean;
  JsAELayerSetAEUpdateAndActive(layer: Handle, value: boolean): void;
  JsAELayerSetOnHandler(layer: Handle, nameEvent: string, listener: Handle, callback: () => void): void;
  JsAELayerGetAEEvent(layer: Handle, nameEvent: string): Handle | null;
  /** Return actions that move the layer's time, at its own pace if `time` and `speed` are 0. */
  JsELayerActionRewind(layer: Handle, from: number, to: number, time: number, speed: number): Handle;
  JsELayerActionRewindTo(layer: Handle, to: number, time: number, speed: number): Handle;
  JsELayerActionRewindBy(layer: Handle, to: number, time: number, speed: number): Handle;

  JsAELayer_GetKeyName(layer: Handle): string;
  JsAELayerGetComment(layer: Handle): string;
  JsAELayerGetXML_UserData(layer: Handle): string;
  /** Returns the user data as JSON text; "null" when the layer has none. */
  JsAELayerGetJSON_UserData(layer: Handle): string;
  /** Returns the layer's `CompositionSettings` as JSON text. */
  JsAELayer_GetSettings(layer: Handle): string;
  JsAELayerGetIndexDraw(layer: Handle): number;
  /** Activates a state, or several that are separated by commas. */
  JsAELayer_ActivateState(layer: Handle, state: string): void;
  JsAELayer_IsSupportedState(layer: Handle, state: string): boolean;

  JsAELayerUpdateTransform(layer: Handle, currentTime: number): void;
  /** Adds `value` to one number of the property `type`, the one with the index `keyIndex`. */
  JsAELayer_ChangeTransformPropValue(layer: Handle, type: number, index: number, keyIndex: number, value: number): void;
}
