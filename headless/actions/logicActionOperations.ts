/*
 * Creates the actions that are tied to an object of the client, and the one that scrolls a list.
 * Plain and nesting logic actions are the same class and share one setter; the nested action is
 * simply the first child.
 */
import type { LogicActionCalls } from "#engine/client";
import type { LogicActionOperations } from "#engine/logicAction";
import type { World } from "../World";
import type { EngineList } from "../widgets/EngineList";
import type { EngineAction } from "./EngineAction";
import { LogicAction } from "./LogicAction";
import { ScrollListAction } from "./ScrollListAction";

export function logicActionOperations(world: World): LogicActionOperations {
  const setClient = (action: LogicAction, object: LogicActionCalls) => {
    action.client = object;
  };

  return {
    JsLogicAction: () => new LogicAction(world),
    JsLogicActionSetJsObject: setClient,

    JsLogicActionWithNestedAction: () => new LogicAction(world),
    JsLogicActionWithNestedActionSetJsObject: setClient,
    JsLogicActionWithNestedActionGetAction: (action: LogicAction) => action.children[0] ?? null,
    // Clearing first keeps at most one nested action, which is what the getter relies on when it
    // reads the first child.
    JsLogicActionWithNestedActionSetAction: (action: LogicAction, nested: EngineAction) => {
      action.clear();
      action.add(nested);
    },

    JsScrollListAction: (list: EngineList, distance, time) => new ScrollListAction(world, list, distance, time),
    // The engine scrolls by itself, and never calls the client's action.
    JsScrollListActionSetJsObject: () => {},
  };
}
