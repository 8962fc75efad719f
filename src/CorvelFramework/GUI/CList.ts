/*
 * Wraps an engine list that scrolls nodes directly, without groups. Elements go in through
 * AddElement or InsertElement, and the amount, the total height and the holder node are read back
 * from the engine, since this class stores none of them. Settings travel as JSON text in both
 * directions. Shadows and the roller are optional extras, built from named parts of a player that
 * the caller supplies.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { ListSettings } from "#engine/lists";

/** A scrolling list of nodes, with shadows and a scroll roller from a composition. */
export class CListNew extends CSprite {
  constructor(width: CProxy | number, height?: number, setHorizontal = false) {
    // A CProxy is adopted and the other arguments are ignored. With a number, height is required
    // although its type is optional, because it goes to the engine unchecked.
    super(isInstance(width, CProxy) ? width : new CProxy(engine.JsListNew(width, height!, setHorizontal)));
  }

  /** Returns how the list scrolls and looks. Change what you need, and hand the whole record to `SetSettings`. */
  GetSettings(): ListSettings {
    // Parsing makes a fresh record on each call, so edits to it are lost unless they are passed to
    // SetSettings.
    return JSON.parse(engine.JsListNewGetSettings(this.engineHandle));
  }

  SetSettings(settings: ListSettings) {
    engine.JsListNewSetSettings(this.engineHandle, JSON.stringify(settings));
  }

  Debug() {
    engine.JsListNewDebug(this.engineHandle);
  }

  // Elements

  AddElement(element: CNode, addInFront: boolean) {
    // Here addInFront has no default, unlike AddElement of CGroupList, where leaving it out means
    // false.
    engine.JsListNewAddElement(this.engineHandle, handleOf(element), addInFront);
  }

  InsertElement(element: CNode, index: number) {
    engine.JsListNewInsertElement(this.engineHandle, handleOf(element), index);
  }

  /**
   * Makes a single engine call and doesn't call UpdateElementsPosition, which is a separate step
   * for the caller.
   */
  FastRemoveElement(element: CNode) {
    engine.JsListNewFastRemoveElement(this.engineHandle, handleOf(element));
  }

  UpdateElementsPosition() {
    engine.JsListNewUpdateElementsPosition(this.engineHandle);
  }

  GetElementsAmount(): number {
    return engine.JsListNewGetElementsAmount(this.engineHandle);
  }

  GetTotalListHeight(): number {
    return engine.JsListNewGetTotalListHeight(this.engineHandle);
  }

  /** The node that the elements lie in. */
  GetObjectsHolder(): CSprite {
    return new CSprite(new CProxy(engine.JsListNewGetObjectsHolder(this.engineHandle)));
  }

  // Scrolling

  MoveTo(position: readonly number[]) {
    // The array is split into two plain numbers, so [10, 250] arrives as 10 and 250. Its length
    // isn't checked: a shorter array passes undefined, and entries after the second are ignored.
    return engine.JsListNewMoveTo(this.engineHandle, position[0]!, position[1]!);
  }

  SetElementToCenter(index: number, offset: number) {
    // The engine function begins with JsList and not JsListNew like its neighbours. The element is
    // named by its index, not by a node.
    engine.JsListSetElementToCenter(this.engineHandle, index, offset);
  }

  EnableScissor(isEnabled: boolean) {
    engine.JsListNewEnableScissor(this.engineHandle, isEnabled);
  }

  SetCorrectBottom(isEnabled: boolean) {
    engine.JsListNewSetCorrectBottom(this.engineHandle, isEnabled);
  }

  /** The names are those of parts in the player. */
  CreateShadowsWithPlayer(player: CNode, topShadowName: string, bottomShadowName: string) {
    // The player goes in as a handle and the parts as names. Top comes before bottom, and as both
    // are strings a swap goes unnoticed by the compiler.
    engine.JsListNewCreateShadowsWithPlayer(this.engineHandle, handleOf(player), topShadowName, bottomShadowName);
  }

  CreateRollerWithPlayer(player: CNode, rollerName: string, backgroundName: string) {
    engine.JsListNewCreateRollerWithPlayer(this.engineHandle, handleOf(player), rollerName, backgroundName);
  }

  ChangeRollerTouchScale(scale: readonly number[]) {
    // Needs two entries, split in the same way as the position in MoveTo.
    engine.JsListNewChangeRollerTouchScale(this.engineHandle, scale[0]!, scale[1]!);
  }
}
