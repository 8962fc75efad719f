import type { Handle } from "./values";

/** The tutorial. Its steps are objects of the client, whose operations it calls by name. */
export interface TutorialOperations {
  /** `id` is what the controller knows the step by. */
  JsTutorialStep(id: unknown, controller: Handle): Handle;
  /** Ends the step, and removes it from the tutorial. */
  JsTutorialStepDeactivate(step: Handle): void;
  JsTutorialStepSetSkippable(step: Handle, isSkippable: boolean): void;

  JsTutorialController(): Handle;
  JsTutorialControllerAddStep(controller: Handle, step: Handle): void;
  JsTutorialControllerRemoveStep(controller: Handle, id: unknown): void;
  JsTutorialControllerIsFirstInQueue(controller: Handle, step: Handle): boolean;
  JsTutorialControllerGetCurrentStepId(controller: Handle): unknown;
  JsTutorialControllerGetSkipTimeout(controller: Handle): number;
  JsTutorialControllerSetSkipTimeout(controller: Handle, timeout: number): void;
  JsTutorialControllerShowSkip(controller: Handle): void;
  JsTutorialControllerDoSkip(controller: Handle): void;
  JsTutorialControllerRestartSkip(controller: Handle): void;
  JsTutorialControllerStopSkip(controller: Handle): void;
}
