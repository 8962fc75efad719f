import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { TutorialStepCalls } from "#engine/client";
import type { CTutorialController } from "#Features/Common/CTutorialController";

/** One step of a tutorial. Its subclass says when it is ready and what it shows; the engine calls it in turn. */
export class CTutorialStep extends CNode implements TutorialStepCalls {
  m_tutorialController?: CTutorialController;

  /** `arg` identifies the step in its controller, or is a `CProxy` that holds a step of the engine's. */
  constructor(arg: unknown, controller?: CTutorialController) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsTutorialStep(arg, handleOf(controller!))));
    if (!isInstance(arg, CProxy)) this.m_tutorialController = controller;
  }

  // Hooks

  IsReady(): boolean {
    return false;
  }

  Activate() {}

  /** Ends the step, so that the next one can start. */
  Deactivate() {
    engine.JsTutorialStepDeactivate(this.engineHandle);
  }

  Skip() {}

  // Called by the engine

  IsReadyInternal(): boolean {
    return this.IsReady();
  }

  ActivateInternal() {
    this.Activate();
  }

  DeactivateInternal() {
    this.Deactivate();
  }

  SkipInternal() {
    this.Skip();
  }

  // For features

  GetController(): CTutorialController | undefined {
    return this.m_tutorialController;
  }

  SetSkippable(isSkippable: boolean) {
    engine.JsTutorialStepSetSkippable(this.engineHandle, isSkippable);
  }
}
