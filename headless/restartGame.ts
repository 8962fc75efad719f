import { vi } from "vitest";
import { loadClient } from "./loadClient";
import { restart } from "./restart";
import { host } from "./runningHost";

/**
 * Closes the game, and starts it again on the same device, with the same player and the same servers. `load` loads the
 * machines and features of the test once more.
 */
export async function restartGame(load: () => unknown = () => {}) {
  const failures = host.takeFailures();
  Object.assign(host, restart(host));
  host.world.failures.push(...failures);
  vi.resetModules();
  await loadClient();
  await load();
}
