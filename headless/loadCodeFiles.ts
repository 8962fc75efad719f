import { readFileSync } from "node:fs";
import { resolve } from "node:path";
import { runInThisContext } from "node:vm";

/**
 * Loads built code files as a host does: in the given order, as plain scripts that share the global object.
 * To reload the client, load them again.
 */
export function loadCodeFiles(folder: string, names: readonly string[]): void {
  for (const name of names) {
    const filename = resolve(folder, `${name}.js`);
    runInThisContext(readFileSync(filename, "utf8"), { filename });
  }
}
