/*
 * Puts the engine's tutorial queue behind a node that forwards each call with its own handle. The
 * engine holds the steps, their order and the skip timing, so nothing is cached here and each
 * query asks it afresh. Steps enter as handles but leave by identifier, the same kind of value
 * that `GetCurrentStepId` returns.
 */
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { CTutorialStep } from "#Features/Common/CTutorialStep";

/** The engine's tutorial: takes its steps one after another, and offers the player to skip them. */
export class CTutorialController extends CNode {
  /**
   * A `CProxy` is taken over as it stands; with any other argument, or none, the engine is asked
   * for a controller.
   */
  constructor(arg?: unknown) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsTutorialController()));
  }

  AddStep(step: CTutorialStep) {
    engine.JsTutorialControllerAddStep(this.engineHandle, handleOf(step));
  }

  /**
   * Expects the `arg` that the step was constructed with, not the step object.
   */
  RemoveStep(id: unknown) {
    engine.JsTutorialControllerRemoveStep(this.engineHandle, id);
  }

  IsFirstInQueue(step: CTutorialStep): boolean {
    return engine.JsTutorialControllerIsFirstInQueue(this.engineHandle, handleOf(step));
  }

  GetCurrentStepId(): any {
    return engine.JsTutorialControllerGetCurrentStepId(this.engineHandle);
  }

  // The offer to skip

  GetSkipTimeout(): number {
    return engine.JsTutorialControllerGetSkipTimeout(this.engineHandle);
  }

  SetSkipTimeout(timeout: number) {
    engine.JsTutorialControllerSetSkipTimeout(this.engineHandle, timeout);
  }

  ShowSkip() {
    engine.JsTutorialControllerShowSkip(this.engineHandle);
  }

  DoSkip() {
    engine.JsTutorialControllerDoSkip(this.engineHandle);
  }

  /** Restarts the time until the offer to skip. */
  RestartSkip() {
    engine.JsTutorialControllerRestartSkip(this.engineHandle);
  }

  StopSkip() {
    engine.JsTutorialControllerStopSkip(this.engineHandle);
  }
}
