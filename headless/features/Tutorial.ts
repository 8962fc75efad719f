import type { TutorialStepCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";
import type { Ticking, World } from "../World";

/** One step of a tutorial. Its client object says when the step is ready, and shows it. */
export class TutorialStep extends EngineNode {
  declare readonly client: ClientObjects<TutorialStepCalls>;
  id: unknown = 0;
  tutorial: Tutorial | null = null;
  isSkippable = false;

  protected override wasDeleted() {
    super.wasDeleted();
    this.tutorial?.remove(this);
  }
}

/** Shows its steps one after another: each waits until it is ready, and lasts until it is deactivated. */
export class Tutorial extends EngineNode implements Ticking {
  steps: TutorialStep[] = [];
  current: TutorialStep | null = null;
  /** Seconds until the player is offered to skip a step. */
  skipTimeout = 10;

  constructor(world: World) {
    super(world);
    world.updates.add(this);
  }

  tick() {
    const [next] = this.steps;
    if (this.current || !next?.call("IsReadyInternal")) return;
    this.current = next;
    next.call("ActivateInternal");
  }

  add(step: TutorialStep) {
    this.steps.push(step);
    step.tutorial = this;
  }

  remove(step: TutorialStep) {
    this.steps = this.steps.filter((other) => other !== step);
    if (this.current === step) this.current = null;
  }

  /** Skips the current step for the player, if it is skippable. */
  skip() {
    const step = this.current;
    if (!step?.isSkippable) return;
    step.call("SkipInternal");
    step.call("DeactivateInternal");
  }

  protected override wasDeleted() {
    super.wasDeleted();
    this.world.updates.delete(this);
  }
}
