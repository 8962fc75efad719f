import { afterEach, vi } from "vitest";

// A worker runs several files. Each of them loads the client anew, and before it an engine of its own.
vi.resetModules();
const { host } = await import("./testing");

afterEach(({ task }) => {
  host.restore();
  const failures = host.takeFailures();
  const { missing, missingParts } = host.world;
  const complaints = [...host.errorLog.splice(0), ...missing, ...[...missingParts].slice(-10)];
  if (complaints.length && (failures.length || task.result?.state === "fail")) {
    console.error(["The engine's error log, and what it hasn't got:", ...complaints].join("\n  "));
  }
  if (failures.length) throw new Error("The client failed, and the test didn't ask for it", { cause: failures[0] });
});
