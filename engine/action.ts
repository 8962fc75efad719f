import type { Handle } from "./values";

/** Timed actions that a node runs: groups of actions, waiting and callbacks. */
export interface ActionOperations {
  JsActionOnDelete(action: Handle, callback: () => void): void;
  JsActionSetOnDeleteHandler(action: Handle, listener: Handle, callback: () => void): void;
  JsActionDelete(action: Handle): void;
  JsActionIsDelete(action: Handle): boolean;
  JsActionSetName(action: Handle, name: string): void;
  JsActionGetName(action: Handle): string;
  JsActionGetCopy(action: Handle): Handle;
  /** Ties the action to a node: it ends when the node is deleted. */
  JsActionAddLink(action: Handle, node: Handle): void;

  /** `content` may be a flag. Then the sequence is empty, and deleted at its end (true) or kept on its node (false). */
  JsActionSequence(content: boolean | Handle[]): Handle;
  JsActionSequenceAdd(sequence: Handle, action: Handle, position: number): void;
  JsActionSequenceClear(sequence: Handle): void;
  JsActionSequenceIsEmpty(sequence: Handle): boolean;
  JsActionSequenceGetDurationTime(sequence: Handle): number;

  JsActionSimultaneously(actions: Handle[]): Handle;
  JsActionSimultaneouslyAdd(group: Handle, action: Handle): void;
  JsActionSimultaneouslyGetDurationTime(group: Handle): number;

  /** Runs the inner action `count` times, without end when -1. */
  JsActionRepeat(action: Handle, count: number): Handle;

  JsActionWaiting(seconds: number): Handle;
  JsActionWaitingGetDurationTime(waiting: Handle): number;
  JsActionWaitingGetTime(waiting: Handle): number;
  JsActionWaitingSetTime(waiting: Handle, seconds: number): void;
  JsActionWaitingAddTime(waiting: Handle, seconds: number): void;

  JsActionRunEvent(listener?: Handle, callback?: (() => void) | null): Handle;
  /** Has the node call back every `delay` seconds, `times` times or without end when -1. Returns the node's action. */
  JsAction_RunFunc(node: Handle, callback: () => void, delay: number, times: number): Handle;
}
