import { readFileSync } from "node:fs";
import { join } from "node:path";
import { parseSync } from "vite";
import { publicModules } from "./gameModule.config.mjs";

/**
 * `PublicInterface`, the other modules that games import by their paths, the first album as it was, and what engines
 * call. The paths begin at src/.
 */
const entries = [
  ...publicModules.map((path) => path.slice(1)),
  "GameScene/Game/Feature/GloomdexOld/GloomdexBase",
  "../engine/client",
  "../engine/webContainers",
];

/**
 * Lists the names that modules and engines use, one a line, with their types: the exports of `PublicInterface`, and the
 * operations and fields of all types that `entries` lead to. `types` is the folder with the declaration files.
 */
export function listPublicNames(types: string): string {
  const files = new Set(entries);
  const texts: string[] = [];
  for (const file of files) {
    const text = readFileSync(join(types, "src", `${file}.d.ts`), "utf8");
    for (const [, path = ""] of text.matchAll(/(?:from |import\()"#(?!engine)(.+?)"/g))
      files.add(path.replace(/^servers/, "../servers"));
    texts.push(text);
  }

  const published = parseSync("PublicInterface.d.ts", texts[0]!).module.staticExports.flatMap((statement) =>
    statement.entries.map(({ exportName }) => exportName.name!),
  );
  // The functions and tables that are exported, or that an exported table such as `FeatureUtils` holds
  const publicValues = new Set([...published, ...(texts.join().match(/(?<=: typeof )\w+/g) ?? [])]);
  const lines = published.map((name) => `PublicInterface ${name}`);
  const bases = new Map<string, string>();
  for (const text of texts) {
    for (const statement of parseSync("types.d.ts", text).program.body as any[]) {
      const declaration = statement.declaration ?? statement;
      const node = declaration.declarations?.[0] ?? declaration;
      const name = node.id?.name;
      if (!name || (/^(TSDeclareFunction|VariableDeclarator)$/.test(node.type) && !publicValues.has(name))) continue;
      // Of classes that share a name, all members are listed.
      if (node.superClass) bases.set(name, bases.has(name) ? "" : node.superClass.name);
      lines.push(name + restOf(node, node.id, text), ...membersIn(node, `${name} `, text));
    }
  }

  const all = new Set(lines);
  // Left out, since modules don't notice when an override is added or removed.
  const isOverride = (line: string): boolean => {
    const base = bases.get(line.split(" ", 1)[0]!);
    if (!base) return false;
    const inBase = base + line.slice(line.indexOf(" "));
    return all.has(inBase) || isOverride(inBase);
  };
  const ownLines = lines.filter((line) => !isOverride(line));
  return `${ownLines.sort().join("\n")}\n`;
}

/** Lists the members in `node`, and those of the types inside them. */
function membersIn(node: any, path: string, text: string): string[] {
  if (!node || typeof node !== "object" || /^(ObjectPattern|TSMappedType)$/.test(node.type)) return [];
  const key = node.type === "TSEnumMember" ? node.id : node.key;
  if (node.accessibility === "private" || key?.type === "PrivateIdentifier") return [];
  const modifiers = /\b(readonly|abstract|protected) /g;
  const name = key && path + text.slice(node.start, key.end).replace(modifiers, "");
  const inner = Object.values(node).flatMap((child) => membersIn(child, name ? `${name}.` : path, text));
  return name ? [name + restOf(node, key, text), ...inner] : inner;
}

/** Returns what follows the name of a declaration, on one line, with "{}" for members: these have their own lines. */
function restOf(node: any, name: any, text: string): string {
  let rest = "";
  let { end } = name;
  for (const block of blocksIn(node)) {
    rest += `${text.slice(end, block.start)}{}`;
    end = block.end;
  }
  rest += text.slice(end, node.end);
  const comments = /\/\*.*?\*\//gs;
  // A "_" before an argument says only that this body doesn't use it.
  return rest
    .replace(comments, "")
    .replace(/\s+/g, " ")
    .replace(/;$/, "")
    .replace(/\b_(?=\w+\??:)/g, "");
}

/** Lists the outermost blocks with members in `node`. */
function blocksIn(node: any): any[] {
  if (!node || typeof node !== "object") return [];
  if (/^(ClassBody|TSInterfaceBody|TSTypeLiteral|TSEnumBody)$/.test(node.type)) return [node];
  return Object.values(node).flatMap(blocksIn);
}
