import type { Handle } from "./values";

/** A rule that holds a command back until `IsReady` returns true. */
export interface CommandRule {
  IsReady(): boolean;
}

/** Commands for the interface, and the queue in which they wait until their rules let them run. */
export interface UiCommandOperations {
  /** The engine's own rules: each holds a command back while what it is named after runs, such as a bonus game. */
  eUIR_System: number;
  eUIR_AnyBonusGame: number;
  eUIR_BonusGame: number;
  eUIR_Reels: number;

  JsUICommand(): Handle;
  JsUICommandIsProcessedHook(command: Handle, hook: number): boolean;
  /** Ends a command whose work is done: it leaves the queue and is deleted. */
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
