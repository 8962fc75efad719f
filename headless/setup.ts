import { afterEach, expect } from "vitest";
import { host } from "./testing";

afterEach(() => {
  host.restore();
  expect(host.takeFailures(), "failures that the test left unread").toEqual([]);
});
