/*
 * Maps flat list calls onto scrolling lists, lists of groups, and the groups themselves. Lists get
 * their size and direction when they are made, then take elements through insert, and a position
 * to scroll to comes either from the caller or from the list's centreOf. Shadows, rollers and the
 * bottom correction are stored on the list first and followed by a call to place, which must come
 * second to work with the new values. A group is made around one sprite and then given its
 * elements, plates and measures.
 */
import type { Vector } from "#engine";
import type { ListOperations } from "#engine/lists";
import { firstLayer } from "../compositions/search";
import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { EngineGroup, EngineGroupList } from "./EngineGroupList";
import { EngineList } from "./EngineList";

export function listOperations(world: World): ListOperations {
  // Shared by both kinds of list. It changes the list it is given and returns that same object
  // with its own type, so a group list stays a group list for the caller.
  const sized = <T extends EngineList>(list: T, width: number, height: number, isHorizontal: boolean): T =>
    Object.assign(list, { size: [width, height] as Vector, isHorizontal });

  return {
    JsListNew: (width, height, setHorizontal) => sized(new EngineList(world), width, height, setHorizontal),
    // Settings cross this border as JSON text, so the caller gets a snapshot and cannot change the
    // list through it.
    JsListNewGetSettings: (list: EngineList) => JSON.stringify(list.settings),
    JsListNewSetSettings: (list: EngineList, settings) => {
      // The parsed value replaces the settings as a whole; a field that the text leaves out is not
      // carried over from the old ones. Text that is not valid JSON throws before the assignment,
      // so the old settings stay.
      list.settings = JSON.parse(settings);
    },
    JsListNewDebug: (list: EngineList) =>
      world.log.push(`List "${list.name}": ${list.elements.length} elements, ${list.totalLength} long`),
    // Index 0 is the front, and the current length is the place just after the last element: with
    // four elements, 4 appends.
    JsListNewAddElement: (list: EngineList, element: EngineSprite, addInFront) =>
      list.insert(element, addInFront ? 0 : list.elements.length),
    JsListNewInsertElement: (list: EngineList, element: EngineSprite, index) => list.insert(element, index),
    JsListNewFastRemoveElement: (list: EngineList, element: EngineSprite) => list.remove(element),
    JsListNewUpdateElementsPosition: (list: EngineList) => list.place(),
    JsListNewGetElementsAmount: (list: EngineList) => list.elements.length,
    JsListNewGetTotalListHeight: (list: EngineList) => list.totalLength,
    JsListNewGetObjectsHolder: (list: EngineList) => list.holder,
    JsListNewCreateShadowsWithPlayer: (list: EngineList, player: EngineNode, topShadowName, bottomShadowName) => {
      // The order of the pair matters: the top shadow is first, the bottom one second.
      list.shadows = [firstLayer(player, topShadowName), firstLayer(player, bottomShadowName)];
      list.place();
    },
    JsListNewCreateRollerWithPlayer: (list: EngineList, player: EngineNode, rollerName, backgroundName) => {
      // The roller and the track behind it are both looked up in the same player, and both are set
      // before the list is placed.
      list.roller = firstLayer(player, rollerName);
      list.rollerTrack = firstLayer(player, backgroundName);
      list.place();
    },
    JsListNewMoveTo: (list: EngineList, x, y) => list.scrollTo([x, y]),
    JsListSetElementToCenter: (list: EngineList, index, offset) => {
      const element = list.elements[index];
      // An index outside the list finds no element, and the call then does nothing.
      if (element) list.scrollTo(list.centreOf(element, offset));
    },
    JsListNewEnableScissor: (list: EngineList, isEnabled) => {
      // Just sets the flag, with no new placing, unlike the bottom correction below.
      list.isScissor = isEnabled;
    },
    JsListNewSetCorrectBottom: (list: EngineList, isEnabled) => {
      list.isBounded = isEnabled;
      list.place();
    },

    JsGroupList: (width, height, setHorizontal) => sized(new EngineGroupList(world), width, height, setHorizontal),
    JsGroupListGetSettings: (list: EngineGroupList) => JSON.stringify(list.settings),
    JsGroupListSetSettings: (list: EngineGroupList, settings) => {
      list.settings = JSON.parse(settings);
    },
    // Same rule as for plain lists: index 0 for the front, the length for the end.
    JsGroupListAddElement: (list: EngineGroupList, element: EngineSprite, addInFront) =>
      list.insert(element, addInFront ? 0 : list.elements.length),
    JsGroupListScroll: (list: EngineGroupList, x, y) => list.jumpTo([x, y]),
    JsGroupListScrollToElement: (list: EngineGroupList, element: EngineSprite, isFast) => {
      // Both ways aim at the same centred position. The fast one jumps there, and the other goes
      // through scrollBySpeed, as an automatic scroll to a target does.
      if (isFast) list.jumpTo(list.centreOf(element));
      else list.scrollBySpeed(list.centreOf(element));
    },
    JsGroupList_SetOnAutoScrollEndHandler: (list: EngineGroupList, listener: EngineObject, callback) =>
      list.onAutoScrollEnd.add(listener, callback),
    JsGroupList_SetAutoScrollTarget: (list: EngineGroupList, x, y) => list.scrollBySpeed([x, y]),
    JsGroupList_SetAutoScrollSpeed: (list: EngineGroupList, speed) => {
      // Sets the speed field alone and starts no scroll.
      list.speed = speed;
    },

    JsGroupObject: (node: EngineSprite) => {
      const group = new EngineGroup(world);
      // Gives the group its sprite at once, which the getter for the sprite relies on.
      group.setSprite(node);
      return group;
    },
    JsGroupObjectAddElement: (group: EngineGroup, element: EngineSprite) => group.add(element),
    JsGroupObjectSetPlaceHolderName: (group: EngineGroup, name) => {
      group.placeholder = name;
    },
    JsGroupObjectSetIndent: (group: EngineGroup, value) => {
      group.indent = value;
    },
    JsGroupObjectSetHeight: (group: EngineGroup, value) => group.setHeight(value),
    JsGroupObjectSetMainElement: (group: EngineGroup, value) => {
      group.isMain = value;
    },
    JsGroupObjectIsMainElement: (group: EngineGroup) => group.isMain,
    // The assertion is for the type checker and does nothing at run time; it rests on the sprite
    // that was set when the group was made.
    JsGroupObjectGetSprite: (group: EngineGroup) => group.sprite!,
    JsGroupObjectSetTopPlate: (group: EngineGroup, top: EngineSprite) => group.setPlate("top", top),
    JsGroupObjectSetBottomPlate: (group: EngineGroup, bottom: EngineSprite) => group.setPlate("bottom", bottom),
    JsGroupObjectSetMainPlates: (group: EngineGroup, top: EngineSprite, bottom: EngineSprite) => {
      // Gives the same result as setting the top plate and then the bottom plate with the two
      // separate functions.
      group.setPlate("top", top);
      group.setPlate("bottom", bottom);
    },

    // No effect here: touches never move the roller.
    JsListNewChangeRollerTouchScale: () => {},
  };
}
