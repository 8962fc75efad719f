/*
 * Turns art, which is stored as JSON, into a tree of scene objects. `openPlayer` reads a file, and
 * `fillPlayer` gives the player its timeline and one composition. `fill` then adds a layer for
 * each part, and `layerOf` gets the content of that layer from `sourceOf`. This calls `fillPlayer`
 * or `fill` again for nested parts, so a part is read just like the art of a whole file, and the
 * recursion ends where there are no further parts.
 */
import type { Vector } from "#engine";
import { Files } from "../files/Files";
import { ParticleSystem } from "../particles/ParticleSystem";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { EngineButton } from "../widgets/EngineButton";
import { EngineCheckBox } from "../widgets/EngineCheckBox";
import { EngineLabel } from "../widgets/EngineLabel";
import { EngineNumberLabel } from "../widgets/EngineNumberLabel";
import type { Art, Part, PartKind } from "./art";
import { Composition, stateNames } from "./Composition";
import { Layer, SourceKind } from "./Layer";
import { align } from "./layoutBox";
import { Player } from "./Player";
import { RotationCounter } from "./RotationCounter";
import { ScrollArea } from "./ScrollArea";
import { Skeleton, Video } from "./specialLayers";
import { TimelineEvent } from "./TimelineEvent";

type SourceClass = new (world: World) => EngineSprite;

/**
 * Read in both directions: `sourceOf` takes the class and `layerOf` the number for a kind, while
 * `kindName` searches for the kind by its number. The numbers must therefore differ, or the first
 * entry would win.
 */
const sources: Record<PartKind, [SourceClass, kind: number]> = {
  sprite: [EngineSprite, SourceKind.ET_Sprite],
  player: [Player, SourceKind.ET_AEPlayer],
  button: [EngineButton, SourceKind.ET_Button],
  checkBox: [EngineCheckBox, SourceKind.ET_CheckBox],
  label: [EngineLabel, SourceKind.ET_Text],
  num: [EngineNumberLabel, SourceKind.ET_SmoothNumChangeLabel],
  layer: [Composition, SourceKind.ET_Compitem],
  scroll: [ScrollArea, SourceKind.ET_CompScrolling],
  scrollBar: [Composition, SourceKind.ET_ScrollBar],
  counter: [RotationCounter, SourceKind.ET_RotationCounter],
  pyro: [ParticleSystem, SourceKind.ET_Pyro],
  spine: [Skeleton, SourceKind.ET_Spine],
  video: [Video, SourceKind.ET_Video],
};

/** Returns the `PartKind` for a `SourceKind`, such as "button"; "part" if there is none. */
export function kindName(kind: number): string {
  return Object.entries(sources).find(([, [, other]]) => other === kind)?.[0] ?? "part";
}

/** Returns the path of an art file: adds ".xae" unless the path ends in ".xae" or ".xsp". */
export function artFile(path: string): string {
  return /\.(xae|xsp)$/.test(path) ? path : `${path}.xae`;
}

/** Returns the files that hold this art: their texts by their paths, which begin with `folder`. */
export function artFiles(art: Record<string, Art>, folder = ""): Record<string, string> {
  return Object.fromEntries(
    Object.entries(art).map(([path, content]) => [folder + artFile(path), JSON.stringify(content)]),
  );
}

/** Makes a player of the art at the path. The player is empty if the file is missing or holds no art. */
export function openPlayer(world: World, path: string): Player {
  const player = new Player(world);
  // The search for parts climbs to the nearest player that has a path, and names this file when a
  // part is missing.
  player.path = path;
  const art = readArt(world.get(Files).read(artFile(path)));
  // An empty path leaves no note, so that the control panel can hold empty players until its
  // layouts are set.
  if (art) fillPlayer(player, art);
  else if (path) world.missing.add(`no composition at ${artFile(path)}`);
  return player;
}

/** As `openPlayer`, but null when there is no art. */
export function openArt(world: World, path: string): Player | null {
  const player = openPlayer(world, path);
  if (player.composition) return player;
  // The caller never gets this empty player, so it has to be deleted here.
  player.delete();
  return null;
}

/** Returns the size of a picture whose file holds an `Art`, or [0, 0] for any other. */
export function pictureSize(world: World, path: string): Vector {
  return readArt(world.get(Files).read(path))?.size ?? [0, 0];
}

function readArt(text: string): Art | null {
  try {
    const art: unknown = JSON.parse(text);
    // JSON text such as 5 or "a" parses well but is no art. The text null passes the test, as its
    // type is "object" too, and gives null all the same.
    return typeof art === "object" ? art : null;
  } catch {
    return null;
  }
}

function fillPlayer(player: Player, art: Art) {
  // A plain list gives each name its index as the time: ["a", "b"] puts a at 0 and b at 1. A
  // record gives each name a time, or a pair of them.
  const points = Array.isArray(art.loopPoints)
    ? art.loopPoints.map((name, index) => [name, index] as const)
    : Object.entries(art.loopPoints ?? {});
  // Flattened, so that both ends of a pair count towards the duration below.
  const times = [...points.map(([, time]) => time), ...Object.values(art.events ?? {}).map(timeOf)].flat();
  const { timeline } = player;
  // Without a duration, the timeline ends 1 after the last known time: a point at [2, 5] and an
  // event at 3 give 6. With no times at all it gives 1, as the 0 keeps `Math.max` from returning
  // -Infinity.
  timeline.duration = art.duration ?? Math.max(0, ...times) + 1;
  timeline.isLooping = art.loop ?? false;
  for (const [name, time] of points) timeline.addPoint(name, ...([time].flat() as [number, number?]));
  player.size = art.size ?? [0, 0];
  player.addChild(fill(new Composition(player.world), art, timeline.duration));
}

function fill(composition: Composition, art: Art, duration: number): Composition {
  composition.size = art.size ?? [0, 0];
  // Nested art without a duration takes over the one of the art around it.
  composition.duration = art.duration ?? duration;
  composition.userData = art.userData ?? null;
  composition.box = art.box ?? null;
  composition.timelineEvents = Object.entries(art.events ?? {}).map(
    ([name, event]) =>
      new TimelineEvent(composition, name, timeOf(event), typeof event === "number" ? null : event.data),
  );
  for (const part of art.parts ?? []) composition.addLayer(layerOf(composition.world, part, composition.duration));
  composition.states = stateNames(art.states);
  composition.activate(art.active ?? "");
  // Comes after the layers are added and the state is set, because `align` measures just the
  // layers that are active and visible. For a composition with a box, it also replaces the size
  // from the art.
  align(composition);
  if (composition instanceof ScrollArea) composition.toStart();
  return composition;
}

function layerOf(world: World, part: Part, duration: number): Layer {
  const layer = new Layer(world);
  layer.key = part.name;
  layer.name = part.name;
  layer.size = part.size ?? [0, 0];
  layer.position = part.position ?? [0, 0];
  layer.anchor = part.anchor ?? [0.5, 0.5];
  layer.isActive = !part.hidden;
  layer.states = stateNames(part.state);
  // Not `??`, so that 0 becomes null as well: a part with number 0 counts as having none.
  layer.number = part.number || null;
  layer.comment = part.comment ?? "";
  layer.userData = part.userData ?? null;
  layer.xml = part.xml ?? "";
  // A part that names no end gets the duration of the composition it lies in.
  layer.outPoint = part.out ?? duration;
  layer.isSize = part.isSize ?? false;
  // Objects list whole-number keys first, so the order in the file is lost: the keys "0.5", "10"
  // and "2" come out as 2, 10, 0.5. Sorting as numbers gives 0.5, 2, 10.
  layer.scales = Object.entries(part.scales ?? {})
    .map(([time, scale]): [number, Vector] => [Number(time), scale])
    .sort(([one], [other]) => one - other);
  layer.setTime(0);
  layer.changeSource(sourceOf(world, part, duration), sources[part.kind][1]);
  return layer;
}

/**
 * Players and compositions take in the parts themselves. Other sources except labels, such as
 * buttons, get a new composition as a child to hold them. A sprite without parts is a plain
 * picture, and its name is the path of that picture.
 */
function sourceOf(world: World, part: Part, duration: number): EngineSprite {
  const source = new sources[part.kind][0](world);
  source.name = part.name;
  source.size = part.size ?? [0, 0];
  if (source instanceof Player) fillPlayer(source, part);
  else if (source instanceof Composition) fill(source, part, duration);
  else if (source instanceof EngineLabel) source.text = part.text ?? source.text;
  else if (part.parts) source.addChild(fill(new Composition(world), part, duration));
  else if (part.kind === "sprite") source.picture = part.name;
  return source;
}

const timeOf = (event: number | { time: number }) => (typeof event === "number" ? event : event.time);
