/*
 * Lets features build tutorials out of steps and control them. A step gets its id and its tutorial
 * when it is created, but joins the queue only through `JsTutorialControllerAddStep`. The queue,
 * the current step and the timeout are kept in the `Tutorial`.
 */
import type { TutorialOperations } from "#engine/tutorial";
import type { World } from "../World";
import { Tutorial, TutorialStep } from "./Tutorial";

export function tutorialOperations(world: World): TutorialOperations {
  return {
    JsTutorialStep: (id, tutorial: Tutorial) => Object.assign(new TutorialStep(world), { id, tutorial }),
    JsTutorialStepDeactivate: (step: TutorialStep) => step.tutorial?.remove(step),
    JsTutorialStepSetSkippable: (step: TutorialStep, isSkippable) => {
      step.isSkippable = isSkippable;
    },

    JsTutorialController: () => new Tutorial(world),
    JsTutorialControllerAddStep: (tutorial: Tutorial, step: TutorialStep) => tutorial.add(step),
    JsTutorialControllerRemoveStep: (tutorial: Tutorial, id) => {
      // Several steps may share an id, and all of them are removed. `filter` makes a list of its
      // own, so removing steps cannot disturb the loop.
      for (const step of tutorial.steps.filter((other) => other.id === id)) tutorial.remove(step);
    },
    JsTutorialControllerIsFirstInQueue: (tutorial: Tutorial, step: TutorialStep) => tutorial.steps[0] === step,
    // Without a current step the id is -1.
    JsTutorialControllerGetCurrentStepId: (tutorial: Tutorial) => tutorial.current?.id ?? -1,
    JsTutorialControllerGetSkipTimeout: (tutorial: Tutorial) => tutorial.skipTimeout,
    JsTutorialControllerSetSkipTimeout: (tutorial: Tutorial, timeout) => {
      tutorial.skipTimeout = timeout;
    },
    JsTutorialControllerDoSkip: (tutorial: Tutorial) => tutorial.skip(),

    // The offer to skip a step is not drawn.
    JsTutorialControllerShowSkip: () => {},
    JsTutorialControllerRestartSkip: () => {},
    JsTutorialControllerStopSkip: () => {},
  };
}
