/*
 * Checks how commands pass through the engine's queue: they are added with rules and a priority,
 * started by a frame or a hook, and leave by `Complete`, `Cancel` or `Delete`. `Command` adds
 * itself to the queue on construction and writes its text into `events` when it runs, so the tests
 * read the order from there. The manager and the held rules are shared by the tests, so each test
 * has to end the commands it leaves waiting or running.
 */
import { beforeEach, expect, it } from "vitest";
import { CUICommand } from "#Common/UICommand/CUICommand";
import { CUICommandManager } from "#Common/UICommand/CUICommandManager";
import { CUIRule } from "#Common/UICommand/CUIRule";
import { engine } from "#engine";
import { CommandQueue } from "#headless/interface/CommandQueue";
import { host } from "#headless/testing";

const manager = CUICommandManager.Get();
const { held } = host.get(CommandQueue);
let events: string[];

beforeEach(() => {
  events = [];
  held.clear();
});

class Command extends CUICommand {
  constructor(
    readonly text: string,
    priority = 0,
    ...rules: unknown[]
  ) {
    super();
    this.SetPriority(priority);
    // The cast lets values through that are no rules at all; `AddRule` ignores them.
    for (const rule of rules) this.AddRule(rule as number);
    manager.AddCommand(this);
  }

  override Execute() {
    events.push(this.text);
  }
}

it("runs one command at a time, in the order of priorities, once its rules allow it", () => {
  class Switch extends CUIRule {
    isOn = false;

    override IsReady() {
      return this.isOn;
    }
  }
  const rule = new Switch();
  // While this rule is held, `first` can't run in spite of its lower number, and `last` waits for
  // its switch. So `free` gets the first turn.
  held.add(engine.eUIR_Reels);
  const last = new Command("last", 3, rule, "no rule", null);
  const first = new Command("first", 1, engine.eUIR_System, engine.eUIR_Reels);
  const free = new Command("free", 2, new CUIRule());
  expect(events).toEqual([]);
  host.frame();
  held.clear();
  rule.isOn = true;
  // Nothing blocks the other two any more, but `free` hasn't completed yet, so they still wait.
  host.advance(1);
  expect(events).toEqual(["free"]);
  free.Complete();
  host.advance(1);
  first.Complete();
  host.advance(1);
  expect(events).toEqual(["free", "first", "last"]);
  last.Complete();
  host.frame();
  expect(last.proxy).toBeNull();
});

it("never runs a command that was cancelled or deleted, and doesn't wait for it", () => {
  const commands = ["a", "b", "c"].map((text) => new Command(text));
  commands[0]!.Cancel();
  expect(commands[0]!.IsCanceled()).toBe(true);
  host.frame();
  expect(events).toEqual(["b"]);
  // Deleting a running command ends its turn just as `Complete` does, so "c" follows.
  commands[1]!.Delete();
  host.advance(0.1);
  expect(events).toEqual(["b", "c"]);
  manager.Complete(commands[2]!);
});

it("cancels a command that fails, and goes on", () => {
  class Broken extends Command {
    override Execute() {
      // Here the command has no proxy left when the error arrives, so the clean-up after a failure
      // must skip `Cancel`.
      if (this.text === "gone") this.Delete();
      throw new Error("broken");
    }
  }
  const broken = new Broken("broken");
  new Broken("gone");
  const next = new Command("next");
  host.advance(0.1);
  expect([broken.proxy, events]).toEqual([null, ["next"]]);
  expect(host.takeFailures().map(String)).toEqual(["Error: broken", "Error: broken"]);
  next.Complete();
});

it("runs the command for a hook that handles it", () => {
  const deaf = new Command("deaf");
  // Replaces the engine's answer for this one command; `hooked` keeps the default, which accepts
  // the hook.
  deaf.IsProcessedHook = () => false;
  expect(manager.AreCommandsForHook(7)).toBe(false);
  const command = new Command("hooked");
  expect([manager.AreCommandsForHook(7), command.IsReadyToShow(7), deaf.IsReadyToShow(7)]).toEqual([true, true, false]);
  manager.ProcessHook(7);
  expect(events).toEqual(["hooked"]);
  command.Complete();
  deaf.Cancel();
});
