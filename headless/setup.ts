import { afterEach, expect, vi } from "vitest";

// A worker runs several files. Each of them loads the client anew, and before it an engine of its own.
vi.resetModules();
const { host } = await import("./testing");

afterEach(({ task }) => {
  host.restore();
  const failures = host.takeFailures();
  const complaints = [...host.errorLog.splice(0), ...host.world.missing];
  if (complaints.length && (failures.length || task.result?.state === "fail")) {
    console.error(["The engine's error log, and what it hasn't got:", ...complaints].join("\n  "));
  }
  expect(failures, "failures that the test left unread").toEqual([]);
});
