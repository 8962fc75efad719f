import { existsSync, readdirSync } from "node:fs";
import { join } from "node:path";

interface CodeFile {
  name: string;
  /** What the paths of the file's modules begin with. */
  modules: string[];
  isLoadedAtStart: boolean;
  /** A folder whose modules the file holds as well, except those of which it has a form of its own. */
  formOf?: string;
}

const FIRST_ALBUM = "GameScene/Game/Feature/Gloomdex/";

/**
 * The code files in loading order, each with the beginnings of its module paths below src/. A module belongs to the row
 * with the longest beginning that fits.
 */
const codeFiles: CodeFile[] = [
  { name: "framework", modules: ["CorvelFramework/"], isLoadedAtStart: true },
  { name: "client", modules: [""], isLoadedAtStart: true },
  {
    name: "store",
    modules: ["Cashier/", "SecondCurrency/"].map((feature) => `Features/CustomFeatures/${feature}`),
    isLoadedAtStart: true,
  },
  { name: "inbox", modules: ["Features/CustomFeatures/Inbox/"], isLoadedAtStart: true },
  {
    name: "albums",
    modules: ["Albums/", "Quindara/"].map((album) => `GameScene/Game/Feature/${album}`),
    isLoadedAtStart: true,
  },
  // Exports the public classes of all files above.
  { name: "interface", modules: ["PublicInterface"], isLoadedAtStart: true },
  // An engine loads these before the machines that use them: the first album as it is, or as it was, and the pet meter.
  { name: "Data/js_engine/gloomdex", modules: [FIRST_ALBUM], isLoadedAtStart: false },
  {
    name: "Data/js_engine/gloomdex_old",
    modules: ["GameScene/Game/Feature/GloomdexOld/"],
    formOf: FIRST_ALBUM,
    isLoadedAtStart: false,
  },
  { name: "Data/js_engine/brambrel", modules: ["GameScene/Game/Feature/Brambrel/"], isLoadedAtStart: false },
  // The client itself has the engine load this file, from the data files.
  { name: "Data/js_engine/murmel_sdk", modules: ["Common/Murmel/SDK/"], isLoadedAtStart: false },
  // Runs in the host's web context, without the rest of the client.
  { name: "web/container_sdk", modules: ["SharedSdk/"], isLoadedAtStart: false },
];

export const codeFileNames = codeFiles.map(({ name }) => name);

/** The code files that an engine loads when it starts, and again on a reload. */
export const startCodeFiles = codeFiles.filter((file) => file.isLoadedAtStart).map(({ name }) => name);

/** Whether another code file has the same modules in another form. */
export function hasForms(name: string): boolean {
  const { modules, formOf } = codeFiles[codeFileNames.indexOf(name)]!;
  return formOf !== undefined || codeFiles.some((other) => other.formOf === modules[0]);
}

/** The index in `codeFiles` of the file that a module belongs to. */
export function codeFileOf(module: string): number {
  const fits = codeFiles.map(({ modules }) =>
    Math.max(...modules.map((start) => (module.startsWith(start) ? start.length : -1))),
  );
  return fits.indexOf(Math.max(...fits));
}

/** The modules of a code file, by the paths under which others find them. */
export function modulesOf(name: string, modules: string[]): Map<string, string> {
  const place = codeFileNames.indexOf(name);
  const { modules: folders, formOf } = codeFiles[place]!;
  const own = modules.filter((module) => codeFileOf(module) === place);
  if (!formOf) return new Map(own.map((module) => [module, module]));
  const later = modules.filter((module) => module.startsWith(formOf)).map((module) => [module, module] as const);
  return new Map([...later, ...own.map((module) => [module.replace(folders[0]!, formOf), module] as const)]);
}

/** The paths of all modules below src/, without their ending. */
export function listModules(root: string): string[] {
  return readdirSync(join(root, "src"), { recursive: true, encoding: "utf8" })
    .map((path) => path.replaceAll("\\", "/"))
    .filter((path) => path.endsWith(".ts") && !/\.(test|d)\.ts$/.test(path))
    .map((path) => path.slice(0, -".ts".length))
    .sort();
}

/** The separately delivered modules: each folder below examples/ that has an index.ts. */
export function listExamples(root: string): string[] {
  const folder = join(root, "examples");
  return existsSync(folder) ? readdirSync(folder).filter((name) => existsSync(join(folder, name, "index.ts"))) : [];
}
