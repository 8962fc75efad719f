import type { Vector } from "#engine";
import type { BoxSettings } from "#engine/compositionSettings";

/** A composition as fixtures describe it: plain data, kept as JSON text in the file of its path. */
export interface Art {
  size?: Vector;
  /** Seconds; left out: one more than the last loop point or event. */
  duration?: number;
  loop?: boolean;
  /** Marks and stretches by name; a list of names stands for marks at 0, 1, 2 and so on. */
  loopPoints?: string[] | Record<string, number | [start: number, end: number]>;
  events?: Record<string, number | { time: number; data: unknown }>;
  /** The state set, and the states that are active at first; names between commas. */
  states?: string;
  active?: string;
  userData?: unknown;
  box?: BoxSettings;
  parts?: Part[];
}

/** What a part says of its layer, and of the composition inside when it holds one. */
export interface PartSettings extends Omit<Art, "parts" | "box"> {
  position?: Vector;
  anchor?: Vector;
  /** The layer shows while one of these is active; names between commas. */
  state?: string;
  /** The place in the layout box around it. Boxes number their parts themselves; 0 leaves a part out. */
  number?: number;
  hidden?: boolean;
  comment?: string;
  /** User data in the older form. */
  xml?: string;
  /** The out point in seconds; left out: the end of the timeline around it. */
  out?: number;
  /** The part's size stands for that of the item that it lies in. */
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
/** The parts inside may be left out before the settings. */
type Inside = [parts?: Part[] | PartSettings, settings?: PartSettings];

export const sprite = (name: string, ...inside: Inside) => part("sprite", name, inside);
export const label = (name: string, settings?: PartSettings) => part("label", name, [settings]);
export const num = (name: string, settings?: PartSettings) => part("num", name, [settings]);
export const counter = (name: string, settings?: PartSettings) => part("counter", name, [settings]);
export const pyro = (name: string, settings?: PartSettings) => part("pyro", name, [settings]);
export const spine = (name: string, settings?: PartSettings) => part("spine", name, [settings]);
export const video = (name: string, settings?: PartSettings) => part("video", name, [settings]);
/** Shares the timeline around it. */
export const layer = (name: string, ...inside: Inside) => part("layer", name, inside);
/** Has a timeline of its own. */
export const player = (name: string, ...inside: Inside) => part("player", name, inside);
export const button = (name: string, ...inside: Inside) => part("button", name, inside);
export const checkBox = (name: string, ...inside: Inside) => part("checkBox", name, inside);
export const scrollBar = (name: string, ...inside: Inside) => part("scrollBar", name, inside);

/** A layout box; its parts are its items. */
export function box(name: string, direction: Direction, parts: Part[], settings: PartSettings = {}): Part {
  const settingsOfBox = { direction, interval: 0, ...settings.box };
  return part("layer", name, [numbered(parts), { ...settings, box: settingsOfBox }]);
}

/** A window on a box, vertical if not said otherwise, which is the layer "SCROLL_LAYER" inside. */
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
