/*
 * Wraps the engine's command manager, which holds the queue and decides which command runs next.
 * `Get` gives access to it, `AddCommand` puts a command in, and `ProcessHook` runs one that
 * accepts the hook. No queue state is kept on this side: each call passes on the handle of the
 * manager and, where one is given, that of the command.
 */
import type { CUICommand } from "#Common/UICommand/CUICommand";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** The engine's queue of UI commands. */
export class CUICommandManager extends CNode {
  static Get(): CUICommandManager {
    return keptUntilDeleted(
      "uiCommandManager",
      CUICommandManager,
      () => new CUICommandManager(new CProxy(engine.JsUICommandManagerGet())),
    );
  }

  AddCommand(command: CUICommand): unknown {
    return engine.JsUICommandManagerAddCommand(this.engineHandle, handleOf(command));
  }

  Complete(command: CUICommand) {
    engine.JsUICommandManagerComplete(this.engineHandle, handleOf(command));
  }

  Cancel(command: CUICommand) {
    engine.JsUICommandManagerCancel(this.engineHandle, handleOf(command));
  }

  /**
   * True only if a waiting command accepts the hook; a command whose `IsProcessedHook` returns
   * false doesn't count.
   */
  AreCommandsForHook(hook: number): boolean {
    return engine.JsUICommandManagerAreCommandsForHook(this.engineHandle, hook);
  }

  ProcessHook(hook: number): unknown {
    return engine.JsUICommandManagerProcessHook(this.engineHandle, hook);
  }
}
