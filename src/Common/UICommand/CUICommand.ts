import { CUIRule } from "#Common/UICommand/CUIRule";
import { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { endOnFailure } from "#CorvelFramework/Utils/attempt";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { CommandCalls } from "#engine/client";

/**
 * Work that waits until the interface can take it, such as opening a game or playing a flight. A subclass does it in
 * `Execute` and calls `Complete` when it has ended, or `Cancel` when it has become impossible; `AddCommand` of
 * `CUICommandManager` puts the command into the engine's queue.
 */
export class CUICommand extends CNode implements CommandCalls {
  constructor() {
    super(new OwnProxy(engine.JsUICommand()));
    const { Execute } = this;
    // Cancels the command when `Execute` throws: the engine runs no other one until this one has ended.
    this.Execute = () => endOnFailure(Execute.bind(this), () => this.proxy && this.Cancel());
  }

  /** Called by the engine when the turn of the command has come. One that fails is cancelled. */
  Execute() {}

  /** Whether the command may run at that hook. */
  IsProcessedHook(hook: number): boolean {
    return engine.JsUICommandIsProcessedHook(this.engineHandle, hook);
  }

  Complete() {
    engine.JsUICommandComplete(this.engineHandle);
  }

  Cancel() {
    engine.JsUICommandCancel(this.engineHandle);
  }

  IsCanceled(): boolean {
    return engine.JsUICommandIsCanceled(this.engineHandle);
  }

  IsReady(): boolean {
    return engine.JsUICommandIsReady(this.engineHandle);
  }

  SetReady(value: boolean) {
    engine.JsUICommandSetReady(this.engineHandle, value);
  }

  SetPriority(priority: number) {
    engine.JsUICommandSetPriority(this.engineHandle, priority);
  }

  GetPriority(): number {
    return engine.JsUICommandGetPriority(this.engineHandle);
  }

  IsReadyToShow(hook: number): boolean {
    return engine.JsUICommandIsReadyToShow(this.engineHandle, hook);
  }

  /** One of the engine's rules (`eUIR_...`) or one of the client's own. */
  AddRule(rule: number | CUIRule) {
    if (typeof rule === "number") engine.JsUICommandAddRuleBasic(this.engineHandle, rule);
    else if (isInstance(rule, CUIRule)) engine.JsUICommandAddRuleCustom(this.engineHandle, rule);
  }
}
