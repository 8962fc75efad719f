import { existsSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, it } from "vitest";
import { pages } from "./pageExamples";

it.each([...pages, "docs/engine.md"])("leads from %s only to files and headings that exist", (page) => {
  const text = readFileSync(page, "utf8").replace(/^```.*?^```/gms, "");
  const links = [...text.matchAll(/\]\(([^)]+)\)|^\[[^\]]+\]: (\S+)$/gm)].map(([, inline, below]) => inline ?? below!);
  const isBroken = (link: string) => {
    const [path, heading] = link.split("#");
    const target = path ? join(dirname(page), path) : page;
    return !existsSync(target) || (heading !== undefined && !headingsOf(target).includes(heading));
  };
  expect(links.filter(isBroken)).toEqual([]);
});

/** The headings of a page, as links name them. */
function headingsOf(page: string): string[] {
  const headings = [...readFileSync(page, "utf8").matchAll(/^#+ (.*)$/gm)];
  return headings.map(([, heading = ""]) =>
    heading
      .toLowerCase()
      .replace(/[^\w -]/g, "")
      .replaceAll(" ", "-"),
  );
}
