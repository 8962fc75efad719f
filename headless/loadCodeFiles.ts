import { readFileSync } from "node:fs";
import { resolve } from "node:path";
import { runInThisContext } from "node:vm";

/**
 * Loads built code files as a host does: as plain scripts, in the given order, over the one global object.
 * To reload the layer, load them again.
 */
export function loadCodeFiles(folder: string, names: readonly string[]): void {
  for (const name of names) {
    const filename = resolve(folder, `${name}.js`);
    runInThisContext(readFileSync(filename, "utf8"), { filename });
  }
}
