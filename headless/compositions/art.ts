import type { Vector } from "#engine";
import type { BoxSettings } from "#engine/compositionSettings";

/** A composition as fixtures describe it: plain data, kept as JSON text in the file of its path. */
export interface Art {
  size?: Vector;
  /** Seconds; left out: one more than the last loop point or event. Parts other than players take the outer time. */
  duration?: number;
  loop?: boolean;
  /** Marks and stretches by name; a list of names stands for marks at 0, 1, 2 and so on. */
  loopPoints?: string[] | Record<string, number | [start: number, end: number]>;
  events?: Record<string, number | { time: number; data: unknown }>;
  /** The state set, and the states that are active at first; names separated by commas. */
  states?: string;
  active?: string;
  userData?: unknown;
  box?: BoxSettings;
  parts?: Part[];
}

/** The settings of a part: those of its layer, and those of the composition in it, if there is one. */
export interface PartSettings extends Omit<Art, "parts" | "box"> {
  position?: Vector;
  anchor?: Vector;
  /** The layer shows while one of these states is active; names separated by commas. */
  state?: string;
  /** The part's place in its layout box; 0 keeps it out of the row. `box()` numbers the parts that have none. */
  number?: number;
  hidden?: boolean;
  comment?: string;
  /** User data in the older form, as XML. */
  xml?: string;
  /** The layer's out point in seconds; left out: the end of its composition. */
  out?: number;
  /** Whether the item that contains this part takes up as much room in a layout box as this part alone. */
  isSize?: boolean;
  /** The scale of the layer at some times, in seconds; in between it changes evenly. */
  scales?: Record<number, Vector>;
  /** The text of a label. */
  text?: string;
  box?: Partial<BoxSettings>;
}

export type PartKind =
  | "sprite"
  | "player"
  | "button"
  | "checkBox"
  | "label"
  | "num"
  | "layer"
  | "scroll"
  | "scrollBar"
  | "counter"
  | "pyro"
  | "spine"
  | "video";

export interface Part extends Omit<PartSettings, "box"> {
  kind: PartKind;
  name: string;
  box?: BoxSettings;
  parts?: Part[];
}

type Direction = BoxSettings["direction"];
/** Parts, settings, or both in this order. */
type Inside = [parts?: Part[] | PartSettings, settings?: PartSettings];

export const sprite = (name: string, ...inside: Inside) => part("sprite", name, inside);
export const label = (name: string, settings?: PartSettings) => part("label", name, [settings]);
export const num = (name: string, settings?: PartSettings) => part("num", name, [settings]);
export const counter = (name: string, settings?: PartSettings) => part("counter", name, [settings]);
export const pyro = (name: string, settings?: PartSettings) => part("pyro", name, [settings]);
export const spine = (name: string, settings?: PartSettings) => part("spine", name, [settings]);
export const video = (name: string, settings?: PartSettings) => part("video", name, [settings]);
/** A nested composition that runs on the timeline of the outer one. */
export const layer = (name: string, ...inside: Inside) => part("layer", name, inside);
/** A nested composition with a timeline of its own. */
export const player = (name: string, ...inside: Inside) => part("player", name, inside);
export const button = (name: string, ...inside: Inside) => part("button", name, inside);
export const checkBox = (name: string, ...inside: Inside) => part("checkBox", name, inside);
export const scrollBar = (name: string, ...inside: Inside) => part("scrollBar", name, inside);

/** A layout box; its parts are its items. */
export function box(name: string, direction: Direction, parts: Part[], settings: PartSettings = {}): Part {
  const settingsOfBox = { direction, interval: 0, ...settings.box };
  return part("layer", name, [numbered(parts), { ...settings, box: settingsOfBox }]);
}

/** A scrolling area with the layout box "SCROLL_LAYER", which is vertical unless `settings.box` says otherwise. */
export function scroll(name: string, size: Vector, parts: Part[], settings: PartSettings = {}): Part {
  const { box: list, ...own } = settings;
  const layer = box("SCROLL_LAYER", list?.direction ?? "vertical", parts, { box: list });
  return part("scroll", name, [[layer], { ...own, size }]);
}

function part(kind: PartKind, name: string, [inside, settings]: Inside): Part {
  const content = Array.isArray(inside) ? { parts: inside, ...settings } : inside;
  return { kind, name, ...(content as Partial<Part>) };
}

function numbered(parts: Part[]): Part[] {
  let last = 0;
  return parts.map((item) => (item.number === undefined ? { ...item, number: ++last } : item));
}
