import type { UiCommandOperations } from "#engine/uiCommand";
import { numbered } from "../numbered";
import type { World } from "../World";
import { CommandQueue, UiCommand } from "./CommandQueue";

export function uiCommandOperations(world: World): UiCommandOperations {
  const queue = world.get(CommandQueue);
  const cancel = (command: UiCommand) => {
    command.isCanceled = true;
    queue.end(command);
  };

  return {
    ...numbered(["eUIR_System", "eUIR_AnyBonusGame", "eUIR_BonusGame", "eUIR_Reels"]),

    JsUICommand: () => new UiCommand(world),
    JsUICommandIsProcessedHook: () => true,
    JsUICommandComplete: (command: UiCommand) => queue.end(command),
    JsUICommandCancel: cancel,
    JsUICommandIsCanceled: (command: UiCommand) => command.isCanceled,
    JsUICommandIsReady: (command: UiCommand) => command.isReady,
    JsUICommandSetReady: (command: UiCommand, value) => {
      command.isReady = value;
    },
    JsUICommandSetPriority: (command: UiCommand, priority) => {
      command.priority = priority;
    },
    JsUICommandGetPriority: (command: UiCommand) => command.priority,
    JsUICommandIsReadyToShow: (command: UiCommand, hook) => command.handles(hook) && queue.allows(command),
    JsUICommandAddRuleBasic: (command: UiCommand, rule) => command.basicRules.push(rule),
    JsUICommandAddRuleCustom: (command: UiCommand, rule) => command.customRules.push(rule),

    JsUICommandManagerGet: () => queue,
    JsUICommandManagerAddCommand: (_manager, command: UiCommand) => queue.add(command),
    JsUICommandManagerComplete: (_manager, command: UiCommand) => queue.end(command),
    JsUICommandManagerCancel: (_manager, command: UiCommand) => cancel(command),
    JsUICommandManagerAreCommandsForHook: (_manager, hook) => queue.forHook(hook).length > 0,
    JsUICommandManagerProcessHook: (_manager, hook) => queue.run(queue.forHook(hook)),
  };
}
