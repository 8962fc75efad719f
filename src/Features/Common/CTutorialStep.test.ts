/*
 * Runs three steps through one controller, frame by frame, and checks that the order of adding
 * wins over readiness, and that skipping and removal are respected.
 */
import { expect, it } from "vitest";
import { CTutorialController } from "#Features/Common/CTutorialController";
import { CTutorialStep } from "#Features/Common/CTutorialStep";
import { host } from "#headless/testing";

const heard: string[] = [];

class Step extends CTutorialStep {
  isReady = false;

  override IsReady() {
    return this.isReady;
  }

  override Activate() {
    heard.push(`${this.GetName()} activated`);
  }

  override Skip() {
    heard.push(`${this.GetName()} skipped`);
  }
}

it("takes its steps one after another, each when it is ready", () => {
  const tutorial = new CTutorialController();
  const steps = ["first", "second", "third"].map((name) => {
    const step = new Step(name, tutorial);
    step.SetName(name);
    tutorial.AddStep(step);
    return step;
  });
  const [first, second, third] = steps;
  // Being ready doesn't let the second step overtake: the first still blocks the queue, so nothing
  // is heard.
  second!.isReady = true;
  host.frame();
  expect([heard, tutorial.IsFirstInQueue(first!)]).toEqual([[], true]);
  first!.isReady = true;
  host.frame();
  expect([heard, tutorial.GetCurrentStepId()]).toEqual([["first activated"], "first"]);
  // A step built from a proxy ignores the controller passed with it, hence `undefined`.
  expect([first!.GetController(), new CTutorialStep(first!.proxy, tutorial).GetController()]).toEqual([
    tutorial,
    undefined,
  ]);
  // Has no effect, because the first step hasn't been made skippable.
  tutorial.DoSkip();
  first!.Deactivate();
  host.frame();
  second!.SetSkippable(true);
  tutorial.DoSkip();
  expect(heard).toEqual(["first activated", "second activated", "second skipped"]);
  // Once removed, the third step isn't activated even though it becomes ready.
  tutorial.RemoveStep("third");
  third!.isReady = true;
  host.frame();
  expect(heard).toHaveLength(3);
});
