import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

const project = fileURLToPath(new URL("../..", import.meta.url));

/** The data files that the client brings along for the engine, by the paths under which the engine reads them. */
export function dataFiles(): [path: string, text: string][] {
  return readdirSync(join(project, "Data"), { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .map((file) => [file.slice(project.length).replaceAll("\\", "/"), readFileSync(file, "utf8")]);
}
