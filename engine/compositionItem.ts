import type { Handle } from "./values";

/** Composition items: the containers of a composition's layers, at its root and inside its layers. */
export interface CompositionItemOperations {
  /** What composition scripts find under this name; null until the client fills it. */
  AEEval: object | null;

  JsAECompitemGetList(item: Handle): Handle[];
  JsAECompitemFindListLayers(item: Handle, keyName: string): Handle[];
  JsAECompitemGetDuration(item: Handle): number;
  JsAECompitemSetCurrentTime(item: Handle, currentTime: number, inChildren: boolean): void;
  /** JSON text; "null" when there is none. */
  JsAECompitemGetJSON_UserData(item: Handle): string;
  /** JSON text with the roles that the item plays. */
  JsAECompitem_GetSettings(item: Handle): string;

  JsAECompitemSetOnHandler(item: Handle, nameEvent: string, listener: Handle, callback: () => void): void;
  JsAECompitemGetAEEvents(item: Handle): Handle[];
  JsAECompitemGetAEEvent(item: Handle, nameEvent: string): Handle | null;

  /** Answers whether the set knows the states. */
  JsAECompitem_ActivateState(item: Handle, state: string): boolean;
  JsAECompitem_IsSupportedState(item: Handle, state: string): boolean;

  JsAECompitem_DboxAlignment(item: Handle): void;
  JsAECompitem_DeleteDboxItem(item: Handle, index: number): void;
  JsAECompitem_SetDboxSizeSprite(item: Handle, sprite: Handle): void;
}
