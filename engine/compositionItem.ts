import type { Handle } from "./values";

/** Composition items: the containers of a composition's layers, at its root and inside its layers. */
export interface CompositionItemOperations {
  /** The object that composition scripts find under this name; null until the client sets it. */
  AEEval: object | null;

  JsAECompitemGetList(item: Handle): Handle[];
  JsAECompitemFindListLayers(item: Handle, keyName: string): Handle[];
  JsAECompitemGetDuration(item: Handle): number;
  JsAECompitemSetCurrentTime(item: Handle, currentTime: number, inChildren: boolean): void;
  /** Returns the user data as JSON text; "null" when the item has none. */
  JsAECompitemGetJSON_UserData(item: Handle): string;
  /** Returns the item's `CompositionSettings` as JSON text. */
  JsAECompitem_GetSettings(item: Handle): string;

  JsAECompitemSetOnHandler(item: Handle, nameEvent: string, listener: Handle, callback: () => void): void;
  JsAECompitemGetAEEvents(item: Handle): Handle[];
  JsAECompitemGetAEEvent(item: Handle, nameEvent: string): Handle | null;

  /** Activates states, separated by commas. Returns whether the item has all of them. */
  JsAECompitem_ActivateState(item: Handle, state: string): boolean;
  JsAECompitem_IsSupportedState(item: Handle, state: string): boolean;

  JsAECompitem_DboxAlignment(item: Handle): void;
  JsAECompitem_DeleteDboxItem(item: Handle, index: number): void;
  JsAECompitem_SetDboxSizeSprite(item: Handle, sprite: Handle): void;
}
