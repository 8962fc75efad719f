/*
 * Wraps two engine objects that work together: a scrolling list, and a group that can be one of
 * its elements. Build a CGroupObject around a node, fill it through its own AddElement, then give
 * it to the list's AddElement like another node. The content and the scroll state stay in the
 * engine, and these classes add no fields. Methods whose node may be null check it first and log a
 * message instead of calling the engine with it.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { ListSettings } from "#engine/lists";

/** A scrolling list of groups. */
export class CGroupList extends CSprite {
  constructor(width: CProxy | number, height?: number, setHorizontal = false) {
    // A CProxy is adopted as it is, and height and setHorizontal are then ignored. With a number
    // the engine makes a new list, and height must be given too: the exclamation mark only quiets
    // the compiler, so a missing height would reach the engine as undefined.
    super(isInstance(width, CProxy) ? width : new CProxy(engine.JsGroupList(width, height!, setHorizontal)));
  }

  /** Returns how the list scrolls and looks. Change what you need, and hand the whole record to `SetSettings`. */
  GetSettings(): ListSettings {
    // The settings cross as JSON text, so the result is a separate copy, and changing it does
    // nothing to the list until SetSettings sends it back.
    return JSON.parse(engine.JsGroupListGetSettings(this.engineHandle));
  }

  SetSettings(settings: ListSettings) {
    // JSON.stringify leaves out fields that are undefined and turns NaN and Infinity into null, so
    // give the fields real values.
    engine.JsGroupListSetSettings(this.engineHandle, JSON.stringify(settings));
  }

  AddElement(element: CNode, addInFront = false) {
    engine.JsGroupListAddElement(this.engineHandle, handleOf(element), addInFront);
  }

  Scroll(x: number, y: number) {
    engine.JsGroupListScroll(this.engineHandle, x, y);
  }

  ScrollToElement(element: CNode | null | undefined, isFast: boolean) {
    // A missing element is logged and the scroll is skipped; nothing is thrown, so the caller
    // can't tell from an exception that the list didn't move.
    if (!element) return engine.LOG("CGroupList::ScrollToElement element is null");
    engine.JsGroupListScrollToElement(this.engineHandle, handleOf(element), isFast);
  }

  SetOnAutoScrollEndHandler(node: CNode, callback: () => void) {
    engine.JsGroupList_SetOnAutoScrollEndHandler(this.engineHandle, handleOf(node), callback);
  }

  SetAutoScrollTarget(x: number, y: number) {
    engine.JsGroupList_SetAutoScrollTarget(this.engineHandle, x, y);
  }

  SetAutoScrollSpeed(speed: number) {
    engine.JsGroupList_SetAutoScrollSpeed(this.engineHandle, speed);
  }
}

/** One element of a group list: a node with elements of its own and plates above and below. */
export class CGroupObject extends CSprite {
  constructor(arg: CNode | CProxy) {
    // A node is the base that the engine builds a new group from, while a CProxy stands for a
    // group that exists and is adopted without an engine call.
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsGroupObject(handleOf(arg))));
  }

  AddElement(element: CNode) {
    engine.JsGroupObjectAddElement(this.engineHandle, handleOf(element));
  }

  SetPlaceHolderName(name: string) {
    engine.JsGroupObjectSetPlaceHolderName(this.engineHandle, name);
  }

  SetIndent(value: number) {
    engine.JsGroupObjectSetIndent(this.engineHandle, value);
  }

  SetHeight(value: number) {
    engine.JsGroupObjectSetHeight(this.engineHandle, value);
  }

  SetMainElement(value: boolean) {
    engine.JsGroupObjectSetMainElement(this.engineHandle, value);
  }

  IsMainElement(): boolean {
    return engine.JsGroupObjectIsMainElement(this.engineHandle);
  }

  GetSprite(): CSprite {
    return new CSprite(new CProxy(engine.JsGroupObjectGetSprite(this.engineHandle)));
  }

  SetTopPlate(top: CNode | null | undefined) {
    // Null doesn't take a plate away: it is logged, and the call that sets the plate is not made.
    if (!top) return engine.LOG("CGroupObject::SetTopPlate top CSprite is null");
    engine.JsGroupObjectSetTopPlate(this.engineHandle, handleOf(top));
  }

  SetBottomPlate(bottom: CNode | null | undefined) {
    if (!bottom) return engine.LOG("CGroupObject::SetBottomPlate bottom CSprite is null");
    engine.JsGroupObjectSetBottomPlate(this.engineHandle, handleOf(bottom));
  }

  /** Sets both plates or none. */
  SetMainPlates(top: CNode | null | undefined, bottom: CNode | null | undefined) {
    // Both checks come before the engine call, so a missing bottom plate also keeps the top one
    // from being set. If both are missing, only the message about the top one is logged.
    if (!top) return engine.LOG("CGroupObject::SetMainPlates top CSprite is null");
    if (!bottom) return engine.LOG("CGroupObject::SetMainPlates bottom CSprite is null");
    engine.JsGroupObjectSetMainPlates(this.engineHandle, handleOf(top), handleOf(bottom));
  }
}
