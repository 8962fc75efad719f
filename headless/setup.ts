import { afterEach, expect, vi } from "vitest";

// A worker runs several files. Each of them loads the client anew, and before it an engine of its own.
vi.resetModules();
const { host } = await import("./testing");

afterEach(() => {
  host.restore();
  expect(host.takeFailures(), "failures that the test left unread").toEqual([]);
});
