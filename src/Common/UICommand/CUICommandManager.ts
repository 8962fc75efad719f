import type { CUICommand } from "#Common/UICommand/CUICommand";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

let manager: CUICommandManager | null = null;

/** The engine's queue of UI commands. */
export class CUICommandManager extends CNode {
  static Get(): CUICommandManager {
    manager ??= new CUICommandManager(new CProxy(engine.JsUICommandManagerGet()));
    return manager;
  }

  AddCommand(command: CUICommand): unknown {
    return engine.JsUICommandManagerAddCommand(this.engineHandle, command.engineHandle);
  }

  Complete(command: CUICommand) {
    engine.JsUICommandManagerComplete(this.engineHandle, command.engineHandle);
  }

  Cancel(command: CUICommand) {
    engine.JsUICommandManagerCancel(this.engineHandle, command.engineHandle);
  }

  AreCommandsForHook(hook: number): boolean {
    return engine.JsUICommandManagerAreCommandsForHook(this.engineHandle, hook);
  }

  ProcessHook(hook: number): unknown {
    return engine.JsUICommandManagerProcessHook(this.engineHandle, hook);
  }
}
