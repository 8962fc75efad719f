import type { CommandCalls } from "#engine/client";
import type { CommandRule } from "#engine/uiCommand";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";

/** A piece of work for the interface, which its client object does when the `CommandQueue` starts it. */
export class UiCommand extends EngineNode {
  declare readonly client: ClientObjects<CommandCalls>;
  priority = 0;
  isReady = true;
  isCanceled = false;
  basicRules: number[] = [];
  customRules: CommandRule[] = [];

  handles(hook: number): boolean {
    return Boolean(this.call("IsProcessedHook", hook));
  }
}

/** Runs commands one at a time, those of the lowest priority number first, as soon as their rules allow it. */
export class CommandQueue extends EngineNode {
  /** The basic rules that hold back their commands at present; a test adds and removes them. */
  readonly held = new Set<number>();
  private waiting: UiCommand[] = [];
  private running: UiCommand | null = null;

  add(command: UiCommand): boolean {
    if (command.isCanceled || this.waiting.includes(command)) return false;
    const next = this.waiting.findIndex((other) => other.priority > command.priority);
    this.waiting.splice(next < 0 ? this.waiting.length : next, 0, command);
    command.onDelete.add(null, () => this.drop(command));
    this.world.updates.add(this);
    return true;
  }

  /** Ends a command. Its node is deleted in a later frame, because its own code may still be running. */
  end(command: UiCommand) {
    this.drop(command);
    this.world.later(() => command.delete());
  }

  allows({ isReady, basicRules, customRules }: UiCommand): boolean {
    return (
      isReady &&
      !basicRules.some((rule) => this.held.has(rule)) &&
      customRules.every((rule) => this.world.guard(() => rule.IsReady()))
    );
  }

  forHook(hook: number): UiCommand[] {
    return this.waiting.filter((command) => command.handles(hook));
  }

  /** Starts the first of the commands that may run; returns whether there is one. */
  run(commands = this.waiting): boolean {
    const next = this.running ? undefined : commands.find((command) => this.allows(command));
    if (!next) return false;
    this.waiting = this.waiting.filter((command) => command !== next);
    this.running = next;
    next.call("Execute");
    return true;
  }

  tick() {
    this.run();
    if (!this.waiting.length) this.world.updates.delete(this);
  }

  private drop(command: UiCommand) {
    this.waiting = this.waiting.filter((other) => other !== command);
    if (this.running === command) this.running = null;
  }
}
