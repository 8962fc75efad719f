import type { Handle } from "./values";

/** Settings of a list, by the engine's names for them. They travel as JSON text. */
export type ListSettings = Record<string, unknown>;

/** Scrolling lists of nodes and of groups. */
export interface ListOperations {
  JsListNew(width: number, height: number, setHorizontal: boolean): Handle;
  JsListNewGetSettings(list: Handle): string;
  JsListNewSetSettings(list: Handle, settings: string): void;
  JsListNewDebug(list: Handle): void;
  JsListNewAddElement(list: Handle, element: Handle, addInFront: boolean): void;
  JsListNewInsertElement(list: Handle, element: Handle, index: number): void;
  JsListNewFastRemoveElement(list: Handle, element: Handle): void;
  JsListNewUpdateElementsPosition(list: Handle): void;
  JsListNewGetElementsAmount(list: Handle): number;
  JsListNewGetTotalListHeight(list: Handle): number;
  JsListNewGetObjectsHolder(list: Handle): Handle;
  JsListNewCreateShadowsWithPlayer(list: Handle, player: Handle, topShadowName: string, bottomShadowName: string): void;
  JsListNewCreateRollerWithPlayer(list: Handle, player: Handle, rollerName: string, backgroundName: string): void;
  JsListNewChangeRollerTouchScale(list: Handle, x: number, y: number): void;
  JsListNewMoveTo(list: Handle, x: number, y: number): unknown;
  JsListSetElementToCenter(list: Handle, index: number, offset: number): void;
  JsListNewEnableScissor(list: Handle, isEnabled: boolean): void;
  JsListNewSetCorrectBottom(list: Handle, isEnabled: boolean): void;

  JsGroupList(width: number, height: number, setHorizontal: boolean): Handle;
  JsGroupListGetSettings(list: Handle): string;
  JsGroupListSetSettings(list: Handle, settings: string): void;
  JsGroupListAddElement(list: Handle, element: Handle, addInFront: boolean): void;
  JsGroupListScroll(list: Handle, x: number, y: number): void;
  JsGroupListScrollToElement(list: Handle, element: Handle, isFast: boolean): void;
  JsGroupList_SetOnAutoScrollEndHandler(list: Handle, listener: Handle, callback: () => void): void;
  JsGroupList_SetAutoScrollTarget(list: Handle, x: number, y: number): void;
  JsGroupList_SetAutoScrollSpeed(list: Handle, speed: number): void;

  JsGroupObject(node: Handle): Handle;
  JsGroupObjectAddElement(group: Handle, element: Handle): void;
  JsGroupObjectSetPlaceHolderName(group: Handle, name: string): void;
  JsGroupObjectSetIndent(group: Handle, value: number): void;
  JsGroupObjectSetHeight(group: Handle, value: number): void;
  JsGroupObjectSetMainElement(group: Handle, value: boolean): void;
  JsGroupObjectIsMainElement(group: Handle): boolean;
  JsGroupObjectGetSprite(group: Handle): Handle;
  JsGroupObjectSetTopPlate(group: Handle, top: Handle): void;
  JsGroupObjectSetBottomPlate(group: Handle, bottom: Handle): void;
  JsGroupObjectSetMainPlates(group: Handle, top: Handle, bottom: Handle): void;
}
