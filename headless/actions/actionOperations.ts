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
} from "./composition";
import type { CompositeAction, EngineAction } from "./EngineAction";

export function actionOperations(world: World): ActionOperations {
  const filled = <T extends CompositeAction>(group: T, children: EngineAction[]): T => {
    for (const child of children) group.add(child);
    return group;
  };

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
    JsActionAddLink: (action: EngineAction, node: EngineNode) => node.onDelete.add(action, () => action.delete()),

    JsActionSequence: (content: boolean | EngineAction[]) => {
      const sequence = new SequenceAction(world);
      if (typeof content !== "boolean") return filled(sequence, content);
      sequence.isLasting = !content;
      return sequence;
    },
    JsActionSequenceAdd: (sequence: SequenceAction, action: EngineAction, position) => sequence.add(action, position),
    JsActionSequenceClear: (sequence: SequenceAction) => sequence.clear(),
    JsActionSequenceIsEmpty: (sequence: SequenceAction) => !sequence.children.length,
    JsActionSequenceGetDurationTime: (sequence: SequenceAction) => sequence.duration,

    JsActionSimultaneously: (actions: EngineAction[]) => filled(new SimultaneousAction(world), actions),
    JsActionSimultaneouslyAdd: (group: SimultaneousAction, action: EngineAction) => group.add(action),
    JsActionSimultaneouslyGetDurationTime: (group: SimultaneousAction) => group.duration,

    JsActionRepeat: (action: EngineAction, count) => {
      const repeat = filled(new RepeatAction(world), [action]);
      repeat.count = count;
      return repeat;
    },

    JsActionWaiting: (seconds) => {
      const waiting = new WaitingAction(world);
      waiting.seconds = seconds;
      return waiting;
    },
    JsActionWaitingGetDurationTime: (waiting: WaitingAction) => waiting.duration,
    JsActionWaitingGetTime: (waiting: WaitingAction) => waiting.seconds,
    JsActionWaitingSetTime: (waiting: WaitingAction, seconds) => {
      waiting.seconds = seconds;
    },
    JsActionWaitingAddTime: (waiting: WaitingAction, seconds) => {
      waiting.seconds += seconds;
    },

    JsActionRunEvent: (listener?: EngineObject, callback?: (() => void) | null) => {
      const action = new RunEventAction(world);
      action.listener = listener ?? null;
      action.callback = callback ?? null;
      return action;
    },
    JsAction_RunFunc: (node: EngineNode, callback, delay, times) => {
      const action = Object.assign(new RunFuncAction(world), { callback, delay, times });
      node.addAction(action);
      return action;
    },
  };
}
