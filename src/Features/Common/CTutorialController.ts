import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { CTutorialStep } from "#Features/Common/CTutorialStep";

/** The engine's tutorial: takes its steps one after another, and offers the player to skip them. */
export class CTutorialController extends CNode {
  constructor(arg?: unknown) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsTutorialController()));
  }

  AddStep(step: CTutorialStep) {
    engine.JsTutorialControllerAddStep(this.handle, step.handle);
  }

  RemoveStep(id: unknown) {
    engine.JsTutorialControllerRemoveStep(this.handle, id);
  }

  IsFirstInQueue(step: CTutorialStep): boolean {
    return engine.JsTutorialControllerIsFirstInQueue(this.handle, step.handle);
  }

  GetCurrentStepId(): any {
    return engine.JsTutorialControllerGetCurrentStepId(this.handle);
  }

  // The offer to skip

  GetSkipTimeout(): number {
    return engine.JsTutorialControllerGetSkipTimeout(this.handle);
  }

  SetSkipTimeout(timeout: number) {
    engine.JsTutorialControllerSetSkipTimeout(this.handle, timeout);
  }

  ShowSkip() {
    engine.JsTutorialControllerShowSkip(this.handle);
  }

  DoSkip() {
    engine.JsTutorialControllerDoSkip(this.handle);
  }

  /** Lets the time until the offer begin anew. */
  RestartSkip() {
    engine.JsTutorialControllerRestartSkip(this.handle);
  }

  StopSkip() {
    engine.JsTutorialControllerStopSkip(this.handle);
  }
}
