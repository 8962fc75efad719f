import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll } from "vitest";
import { buildCodeFiles } from "./build";

/** Builds the code files of the project as it stands, into a folder that is deleted after the tests of the file. */
export async function buildForTest(): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), "code-files-"));
  afterAll(() => rmSync(folder, { recursive: true }));
  await buildCodeFiles(process.cwd(), folder);
  return folder;
}
