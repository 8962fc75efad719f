import type { Handle } from "./values";

/** A rule that holds a command back until it answers true. */
export interface CommandRule {
  IsReady(): boolean;
}

/** The queue of work that waits until the interface can take it. */
export interface UiCommandOperations {
  /** The engine's own rules: nothing of that kind may be going on. */
  eUIR_System: number;
  eUIR_AnyBonusGame: number;
  eUIR_BonusGame: number;
  eUIR_Reels: number;

  JsUICommand(): Handle;
  JsUICommandIsProcessedHook(command: Handle, hook: number): boolean;
  /** The work is done: the command leaves the queue and is deleted. */
  JsUICommandComplete(command: Handle): void;
  JsUICommandCancel(command: Handle): void;
  JsUICommandIsCanceled(command: Handle): boolean;
  JsUICommandIsReady(command: Handle): boolean;
  JsUICommandSetReady(command: Handle, value: boolean): void;
  /** Lower numbers go first. */
  JsUICommandSetPriority(command: Handle, priority: number): void;
  JsUICommandGetPriority(command: Handle): number;
  /** Whether the command handles the hook and may run now. */
  JsUICommandIsReadyToShow(command: Handle, hook: number): boolean;
  JsUICommandAddRuleBasic(command: Handle, rule: number): void;
  JsUICommandAddRuleCustom(command: Handle, rule: CommandRule): void;

  JsUICommandManagerGet(): Handle;
  JsUICommandManagerAddCommand(manager: Handle, command: Handle): unknown;
  JsUICommandManagerComplete(manager: Handle, command: Handle): void;
  JsUICommandManagerCancel(manager: Handle, command: Handle): void;
  JsUICommandManagerAreCommandsForHook(manager: Handle, hook: number): boolean;
  /** Runs the next command that handles the hook. */
  JsUICommandManagerProcessHook(manager: Handle, hook: number): unknown;
}
