import { engine } from "#engine";

/**
 * Writes an object with all that it holds to the engine's log and returns the text. Every object appears once, and
 * deeper ones than `maxDeep` levels only as "[object]". For a map, returns a line for each entry, and logs nothing.
 */
export function LO(obj: unknown, maxDeep = 10): string {
  if (obj instanceof Map) return [...obj].map(([key, value]) => `${key}:${JSON.stringify(value)}\n`).join("");
  const text = `\n${new Dump(maxDeep).write(obj, 0)}`;
  engine.LOG(text);
  return text;
}

/** Does nothing: it marks the places where assertions would be tested. */
export function dassert(_val: unknown, _msg = "") {}

class Dump {
  private readonly written = new Set<unknown>();

  constructor(private readonly maxDeep: number) {}

  write(value: unknown, depth: number, label = ""): string {
    const indent = "  ".repeat(depth);
    if (!this.isNew(value)) return "";
    if (depth > this.maxDeep) return `${indent}[object]\n`;
    return `${indent}${label}{\n${this.members(value, depth, `${indent}  `)}${indent}}\n`;
  }

  /** Writes an element of a list into the line of the list. */
  private writeElement(value: unknown, depth: number): string {
    if (typeof value !== "object") return `, ${JSON.stringify(value)}`;
    if (!this.isNew(value)) return "";
    return depth > this.maxDeep ? "[object]" : `{${this.members(value, depth, "")}}`;
  }

  private members(value: object, depth: number, indent: string): string {
    const lines = Object.entries(value).map(([key, member]) => {
      if (key === "proxy") return "";
      if (Array.isArray(member)) {
        const elements = member.map((element) => this.writeElement(element, depth + 1));
        return `${"  ".repeat(depth + 1)}${key}:[${elements.join("")}${indent}]\n`;
      }
      if (typeof member === "object") return this.write(member, depth + 1, `${key}:`);
      return `${indent}${key}:${JSON.stringify(member)}\n`;
    });
    return lines.join("");
  }

  private isNew(value: unknown): value is object {
    if (typeof value !== "object" || value === null || this.written.has(value)) return false;
    this.written.add(value);
    return true;
  }
}

engine.ut.lo = LO;
engine.ut.lo1 = (value) => LO(value, 2);
engine.ut.lo2 = (value) => LO(value, 2);
engine.ut.dassert = dassert;
