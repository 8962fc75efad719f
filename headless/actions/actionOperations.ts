/*
 * Maps the engine's flat action calls onto action objects. Calls that create an action bind it to
 * `world`; the others get the action itself as their handle and pass the request on to its methods
 * or fields. Creating an action does not start it, with the exception of `JsAction_RunFunc`, which
 * also puts it on a node.
 */
import type { ActionOperations } from "#engine/action";
import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import {
  RepeatAction,
  RunEventAction,
  RunFuncAction,
  SequenceAction,
  SimultaneousAction,
  WaitingAction,
} from "./basicActions";
import type { EngineAction } from "./EngineAction";

export function actionOperations(world: World): ActionOperations {
  return {
    JsActionOnDelete: (action: EngineAction, callback) => action.onDelete.add(null, callback),
    JsActionSetOnDeleteHandler: (action: EngineAction, listener: EngineObject, callback) =>
      action.onDelete.add(listener, callback),
    JsActionDelete: (action: EngineAction) => action.delete(),
    JsActionIsDelete: (action: EngineAction) => action.isDeleted,
    JsActionSetName: (action: EngineAction, name) => {
      action.name = name;
    },
    JsActionGetName: (action: EngineAction) => action.name,
    JsActionGetCopy: (action: EngineAction) => action.copy(),
    // Ties the action's life to the node: once the node is deleted the action goes too, even if it
    // runs elsewhere.
    JsActionAddLink: (action: EngineAction, node: EngineNode) => node.onDelete.add(action, () => action.delete()),

    // Takes either the actions or a flag. The flag is the opposite of `isLasting`: `false` gives
    // an empty sequence that waits for later actions, `true` one that deletes itself after its
    // run.
    JsActionSequence: (content: boolean | EngineAction[]) => {
      if (typeof content !== "boolean") return new SequenceAction(world, content);
      return Object.assign(new SequenceAction(world), { isLasting: !content });
    },
    JsActionSequenceAdd: (sequence: SequenceAction, action: EngineAction, position) => sequence.add(action, position),
    JsActionSequenceClear: (sequence: SequenceAction) => sequence.clear(),
    JsActionSequenceIsEmpty: (sequence: SequenceAction) => !sequence.children.length,
    JsActionSequenceGetDurationTime: (sequence: SequenceAction) => sequence.duration,

    JsActionSimultaneously: (actions: EngineAction[]) => new SimultaneousAction(world, actions),
    JsActionSimultaneouslyAdd: (group: SimultaneousAction, action: EngineAction) => group.add(action),
    JsActionSimultaneouslyGetDurationTime: (group: SimultaneousAction) => group.duration,

    JsActionRepeat: (action: EngineAction, count) => new RepeatAction(world, [action], count),

    JsActionWaiting: (seconds) => new WaitingAction(world, seconds),
    JsActionWaitingGetDurationTime: (waiting: WaitingAction) => waiting.duration,
    JsActionWaitingGetTime: (waiting: WaitingAction) => waiting.seconds,
    // Also works on a wait under way: the time passed is kept and compared with the new length in
    // the next frame.
    JsActionWaitingSetTime: (waiting: WaitingAction, seconds) => {
      waiting.seconds = seconds;
    },
    JsActionWaitingAddTime: (waiting: WaitingAction, seconds) => {
      waiting.seconds += seconds;
    },

    // An absent callback becomes an empty function, so the action can still take its turn in a
    // sequence.
    JsActionRunEvent: (listener?: EngineObject, callback?: (() => void) | null) =>
      new RunEventAction(world, callback ?? (() => {}), listener),
    JsAction_RunFunc: (node: EngineNode, callback, delay, times) => {
      const action = new RunFuncAction(world, callback, delay, times);
      node.addAction(action);
      return action;
    },
  };
}
