import { afterEach, beforeEach, expect, vi } from "vitest";

// A worker runs several files. Each of them loads the client anew, and before it an engine of its own.
vi.resetModules();
const { host } = await import("./runningHost");
const { remember } = await import("./utilities/remember");
const { EngineObject } = await import("./scene/EngineObject");
const { CProxy } = await import("#CorvelFramework/CProxy");

// Machines and features are loaded after the whole client, and so are their tests and the examples of pages.
if (/^\/examples\/|\.md$/.test(expect.getState().testPath?.slice(process.cwd().length) ?? "")) {
  const { loadClient } = await import("./loadClient");
  await loadClient();
}

// Each engine object leads to all others. So a failed comparison prints a short line for each, with its own number.
const printed: unknown[] = [];
function toLine(this: InstanceType<typeof EngineObject>) {
  if (!printed.includes(this)) printed.push(this);
  return `${this.constructor.name}#${printed.indexOf(this) + 1} ${this.name}`.trim();
}
Object.defineProperties(EngineObject.prototype, {
  toString: { value: toLine },
  toJSON: { value: toLine },
  // Vitest prints copies of objects without a tag, which would get other numbers.
  [Symbol.toStringTag]: { value: "EngineObject" },
});
Object.assign(CProxy.prototype, {
  toJSON(this: InstanceType<typeof CProxy>) {
    return `CProxy of ${this.Get()}`;
  },
});

// Each test begins with what the top of its file and `beforeAll` have left in the engine, its files and servers, and in
// the client's objects that these lead to. What isn't put back: `#private` fields, statics of classes, variables of
// modules, and objects that only these hold, such as a `new CNode()` at the top of the file.
beforeEach(({ onTestFinished }) => {
  const putBack = remember(host);
  // Unlike `afterEach`, this runs also after a failure in another `afterEach`.
  onTestFinished(() => {
    putBack();
    host.install(); // the test may have restarted the game
  });
});

afterEach(({ task }) => {
  host.restore();
  const failures = host.takeFailures();
  const { log, errorLog, missing, missingParts, refusedPresses } = host.world;
  // The client catches what some callbacks throw: if an `expect` fails in there, only a log has a line about it.
  const unmet = [...errorLog, ...log.splice(0)].find((line) => /AssertionError/.test(line));
  if (unmet) failures.push(new Error(unmet));
  const complaints = [
    ...errorLog.splice(0),
    ...missing,
    ...refusedPresses.splice(0).slice(-10),
    ...[...missingParts].slice(-10),
  ];
  if (complaints.length && (failures.length || task.result?.state === "fail")) {
    console.error(["The engine's error log, and what it hasn't got:", ...complaints].join("\n  "));
  }
  if (failures.length) throw new Error("The client failed, and the test didn't ask for it", { cause: failures[0] });
});
