import type { LogicActionCalls } from "./client";
import type { Handle } from "./values";

/** Actions whose end the client decides, and the scrolling of lists. */
export interface LogicActionOperations {
  JsLogicAction(): Handle;
  /** Calls `Run` of the object once, when the action's turn comes, and `GetCopyInternal` for a copy. */
  JsLogicActionSetJsObject(action: Handle, object: LogicActionCalls): void;

  /** A logic action that ends with the action inside of it. */
  JsLogicActionWithNestedAction(): Handle;
  JsLogicActionWithNestedActionSetJsObject(action: Handle, object: LogicActionCalls): void;
  JsLogicActionWithNestedActionGetAction(action: Handle): Handle | null;
  JsLogicActionWithNestedActionSetAction(action: Handle, nested: Handle): void;

  /** Scrolls a list on by `distance` within `time` seconds. */
  JsScrollListAction(list: Handle, distance: number, time: number): Handle;
  JsScrollListActionSetJsObject(action: Handle, object: object): void;
}
