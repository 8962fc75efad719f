import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { ListSettings } from "#engine/lists";

/** A scrolling list of nodes, with shadows and a scroll roller from a composition. */
export class CListNew extends CSprite {
  constructor(width: CProxy | number, height?: number, setHorizontal = false) {
    super(isInstance(width, CProxy) ? width : new CProxy(engine.JsListNew(width, height!, setHorizontal)));
  }

  /** The keys are the engine's. */
  GetSettings(): ListSettings {
    return JSON.parse(engine.JsListNewGetSettings(this.handle));
  }

  SetSettings(settings: ListSettings) {
    engine.JsListNewSetSettings(this.handle, JSON.stringify(settings));
  }

  Debug() {
    engine.JsListNewDebug(this.handle);
  }

  // Elements

  AddElement(element: CNode, addInFront: boolean) {
    engine.JsListNewAddElement(this.handle, element.handle, addInFront);
  }

  InsertElement(element: CNode, index: number) {
    engine.JsListNewInsertElement(this.handle, element.handle, index);
  }

  FastRemoveElement(element: CNode) {
    engine.JsListNewFastRemoveElement(this.handle, element.handle);
  }

  UpdateElementsPosition() {
    engine.JsListNewUpdateElementsPosition(this.handle);
  }

  GetElementsAmount(): number {
    return engine.JsListNewGetElementsAmount(this.handle);
  }

  GetTotalListHeight(): number {
    return engine.JsListNewGetTotalListHeight(this.handle);
  }

  /** The node that the elements lie in. */
  GetObjectsHolder(): CSprite {
    return new CSprite(new CProxy(engine.JsListNewGetObjectsHolder(this.handle)));
  }

  // Scrolling

  MoveTo(position: readonly number[]) {
    return engine.JsListNewMoveTo(this.handle, position[0]!, position[1]!);
  }

  SetElementToCenter(index: number, offset: number) {
    engine.JsListSetElementToCenter(this.handle, index, offset);
  }

  EnableScissor(isEnabled: boolean) {
    engine.JsListNewEnableScissor(this.handle, isEnabled);
  }

  SetCorrectBottom(isEnabled: boolean) {
    engine.JsListNewSetCorrectBottom(this.handle, isEnabled);
  }

  /** The names are those of parts in the player. */
  CreateShadowsWithPlayer(player: CNode, topShadowName: string, bottomShadowName: string) {
    engine.JsListNewCreateShadowsWithPlayer(this.handle, player.handle, topShadowName, bottomShadowName);
  }

  CreateRollerWithPlayer(player: CNode, rollerName: string, backgroundName: string) {
    engine.JsListNewCreateRollerWithPlayer(this.handle, player.handle, rollerName, backgroundName);
  }

  ChangeRollerTouchScale(scale: readonly number[]) {
    engine.JsListNewChangeRollerTouchScale(this.handle, scale[0]!, scale[1]!);
  }
}
