import { readFileSync } from "node:fs";
import { join } from "node:path";
import { codeFileNames, codeFileOf, listModules } from "./codeFiles";
import { ModuleImports } from "./moduleImports";

type Modules = ReadonlyMap<string, ModuleImports>;

/** Nothing may import these: they stand on top of all other modules. */
const topModules = ["JsEntryPoint", "PublicInterface"];

/** Checks the imports below src/, so that every module can be the first one that is loaded. */
export default function checkProject(root = process.cwd()): void {
  const read = (path: string) => readFileSync(join(root, "src", `${path}.ts`), "utf8");
  const faults = checkImports(Object.fromEntries(listModules(root).map((path) => [path, read(path)])));
  for (const fault of faults) console.error(fault);
  if (faults.length > 0) process.exitCode = 1;
}

/** Takes the source of each module by its path below src/, and gives a line for each fault. */
export function checkImports(sources: Record<string, string>): string[] {
  const modules = new Map(Object.entries(sources).map(([path, source]) => [path, new ModuleImports(path, source)]));
  return [...modules].flatMap(([path, { faults, specifiers, uses }]) =>
    [
      ...faults,
      ...[...specifiers].map((specifier) => checkSpecifier(specifier, modules)),
      ...[...uses].map(([specifier, names]) => checkUse(path, specifier.slice(1), [...names].join(", "), modules)),
    ].flatMap((fault) => (fault ? [`${path} ${fault}`] : [])),
  );
}

function checkSpecifier(specifier: string, modules: Modules): string | undefined {
  const path = specifier.slice(1);
  if (/^#engine(\/|$)/.test(specifier)) return;
  if (!specifier.startsWith("#") || !modules.has(path)) {
    return `imports "${specifier}": name a module by "#" and its own path below src/`;
  }
  if (/(^|\/)index$/.test(path)) return `imports the index file "${specifier}": import from the modules themselves`;
  if (topModules.includes(path)) return `imports "${specifier}": nothing may import it`;
}

function checkUse(user: string, used: string, names: string, modules: Modules): string | undefined {
  if (!modules.has(used)) return;
  const use = `uses ${names} of ${used} while it loads`;
  if (codeFileOf(used) > codeFileOf(user))
    return `${use}, but the code file "${codeFileNames[codeFileOf(used)]}" comes later`;
  const ring = findWay(used, user, modules);
  if (ring) return `${use}, and that leads back: ${ring.join(" > ")}`;
}

/** The shortest way of imports from one module to another. */
function findWay(from: string, to: string, modules: Modules): string[] | undefined {
  const ways = new Map([[from, [from]]]);
  for (const [path, way] of ways) {
    if (path === to) return way;
    for (const specifier of modules.get(path)?.specifiers ?? []) {
      const next = specifier.slice(1);
      if (!ways.has(next)) ways.set(next, [...way, next]);
    }
  }
}
