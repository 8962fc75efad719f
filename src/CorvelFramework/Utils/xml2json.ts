/** A text, the members of an element, or a list of these for elements that share a name. */
export type XmlValue = string | XmlRecord | (string | XmlRecord)[];

export interface XmlRecord {
  [name: string]: XmlValue;
}

/**
 * Reads regular XML as the tools write it: elements, attributes in double quotes, comments, a declaration. Attributes
 * become members like child elements, and all values stay texts.
 */
export function xml2json(xmlStr: string): XmlRecord {
  const root = new Element("");
  const open = [root];
  const close = () => {
    const element = open.pop()!;
    open.at(-1)!.add(element);
  };
  for (const piece of withoutComments(xmlStr).split("<").slice(1)) {
    const end = piece.indexOf(">");
    const tag = piece.slice(0, Math.max(0, end));
    if (/^\\?\//.test(tag)) {
      if (open.length > 1) close();
    } else if (/^[^?!]/.test(tag)) {
      open.push(new Element(tag));
      if (tag.endsWith("/")) close();
    }
    open.at(-1)!.addText(piece.slice(end + 1));
  }
  while (open.length > 1) close();
  return root.record;
}

class Element {
  readonly name: string;
  private readonly members = new Map<string, XmlValue>();
  private text = "";
  private hasChild = false;

  constructor(private readonly tag: string) {
    const [name = ""] = tag.split(/\s/, 1);
    // In a tag with attributes or without content, the name ends at the first character that isn't in `[\w+$]`.
    this.name = this.isPlain ? name : (/^.[\w+$]*/.exec(name)?.[0] ?? "");
    const parts = tag.split('"');
    for (let i = 1; i < parts.length; i += 2) {
      const [attribute = ""] = parts[i - 1]!.trim().slice(0, -1).trim().split(/\s/).slice(-1);
      if (parts[i]) this.set(attribute, cleaned(parts[i]!));
    }
  }

  add(child: Element) {
    this.keepText();
    this.hasChild = true;
    this.set(child.name, child.value);
  }

  /** Only text before the first child counts. */
  addText(text: string) {
    if (!this.hasChild) this.text += text;
  }

  get record(): XmlRecord {
    return Object.fromEntries(this.members);
  }

  private get value(): XmlRecord | string {
    if (!this.hasChild && this.isPlain) return cleaned(this.text);
    this.keepText();
    return this.members.size ? this.record : "";
  }

  /** Puts text that stands beside attributes or children into the member `_@ttribute`. */
  private keepText() {
    const text = cleaned(this.text);
    if (text) this.set("_@ttribute", text);
    this.text = "";
  }

  private set(name: string, value: XmlRecord | string) {
    const before = this.members.get(name);
    if (before === undefined) this.members.set(name, value);
    else if (Array.isArray(before)) before.push(value);
    else this.members.set(name, [before, value]);
  }

  private get isPlain() {
    return !/=|\/$/.test(this.tag);
  }
}

/** Joins the lines of a text with nothing between them, and removes the spaces at its ends. */
function cleaned(text: string): string {
  const line = text.replace(/[\n\t\r]/g, "");
  let end = line.length;
  while (line[end - 1] === " ") end--;
  return line.slice(0, end).replace(/^ +/, "");
}

function withoutComments(text: string): string {
  const kept: string[] = [];
  let at = 0;
  for (let start = text.indexOf("<!--"); start >= 0; start = text.indexOf("<!--", at)) {
    const end = text.indexOf("-->", start);
    if (end < 0) break;
    kept.push(text.slice(at, start));
    at = end + "-->".length;
  }
  return kept.join("") + text.slice(at);
}
