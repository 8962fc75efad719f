import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { ListSettings } from "#engine/lists";

/** A scrolling list of groups. */
export class CGroupList extends CSprite {
  constructor(width: CProxy | number, height?: number, setHorizontal = false) {
    super(isInstance(width, CProxy) ? width : new CProxy(engine.JsGroupList(width, height!, setHorizontal)));
  }

  /** The keys are the engine's. */
  GetSettings(): ListSettings {
    return JSON.parse(engine.JsGroupListGetSettings(this.handle));
  }

  SetSettings(settings: ListSettings) {
    engine.JsGroupListSetSettings(this.handle, JSON.stringify(settings));
  }

  AddElement(element: CNode, addInFront = false) {
    engine.JsGroupListAddElement(this.handle, element.handle, addInFront);
  }

  Scroll(x: number, y: number) {
    engine.JsGroupListScroll(this.handle, x, y);
  }

  ScrollToElement(element: CNode | null | undefined, isFast: boolean) {
    if (!element) return engine.LOG("CGroupList::ScrollToElement element is null");
    engine.JsGroupListScrollToElement(this.handle, element.handle, isFast);
  }

  SetOnAutoScrollEndHandler(node: CNode, callback: () => void) {
    engine.JsGroupList_SetOnAutoScrollEndHandler(this.handle, node.handle, callback);
  }

  SetAutoScrollTarget(x: number, y: number) {
    engine.JsGroupList_SetAutoScrollTarget(this.handle, x, y);
  }

  SetAutoScrollSpeed(speed: number) {
    engine.JsGroupList_SetAutoScrollSpeed(this.handle, speed);
  }
}

/** One element of a group list: a node with elements of its own and plates above and below. */
export class CGroupObject extends CSprite {
  constructor(arg: CNode | CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsGroupObject(arg.handle)));
  }

  AddElement(element: CNode) {
    engine.JsGroupObjectAddElement(this.handle, element.handle);
  }

  SetPlaceHolderName(name: string) {
    engine.JsGroupObjectSetPlaceHolderName(this.handle, name);
  }

  SetIndent(value: number) {
    engine.JsGroupObjectSetIndent(this.handle, value);
  }

  SetHeight(value: number) {
    engine.JsGroupObjectSetHeight(this.handle, value);
  }

  SetMainElement(value: boolean) {
    engine.JsGroupObjectSetMainElement(this.handle, value);
  }

  IsMainElement(): boolean {
    return engine.JsGroupObjectIsMainElement(this.handle);
  }

  GetSprite(): CSprite {
    return new CSprite(new CProxy(engine.JsGroupObjectGetSprite(this.handle)));
  }

  SetTopPlate(top: CNode | null | undefined) {
    if (!top) return engine.LOG("CGroupObject::SetTopPlate top CSprite is null");
    engine.JsGroupObjectSetTopPlate(this.handle, top.handle);
  }

  SetBottomPlate(bottom: CNode | null | undefined) {
    if (!bottom) return engine.LOG("CGroupObject::SetBottomPlate bottom CSprite is null");
    engine.JsGroupObjectSetBottomPlate(this.handle, bottom.handle);
  }

  /** Sets both plates or none. */
  SetMainPlates(top: CNode | null | undefined, bottom: CNode | null | undefined) {
    if (!top) return engine.LOG("CGroupObject::SetMainPlates top CSprite is null");
    if (!bottom) return engine.LOG("CGroupObject::SetMainPlates bottom CSprite is null");
    engine.JsGroupObjectSetMainPlates(this.handle, top.handle, bottom.handle);
  }
}
