import type { EngineNode } from "../scene/EngineNode";
import type { EngineSprite } from "../scene/EngineSprite";
import { compositionIn } from "./Composition";
import { Layer } from "./Layer";
import { artFile, kindName } from "./loadArt";
import { Player } from "./Player";

/** Yields all layers below a node, also in players and buttons: level by level, each in the order of the art. */
export function* layersBelow(node: EngineNode): Generator<Layer> {
  const composition = node instanceof Layer ? node.composition : compositionIn(node);
  let level = composition?.layers ?? [];
  while (level.length) {
    yield* level;
    level = level.flatMap((layer) => layer.composition?.layers ?? []);
  }
}

/** Returns the layers with this name. In a path, each name is looked up anywhere below the one before. */
export function findLayers(node: EngineNode, name: string, isPath = false): Layer[] {
  let found = [node];
  for (const pattern of isPath ? name.split("/") : [name]) {
    const isWanted = matcher(pattern);
    const below = found.flatMap((above) => [...layersBelow(above)]);
    found = [...new Set(below.filter((layer) => isWanted(layer.key)))];
  }
  return found as Layer[];
}

/** Returns the sources of the layers with this name, if they are exactly of this kind. */
export function findSources(node: EngineNode, kind: number, name: string, isPath = false): EngineSprite[] {
  return findLayers(node, name, isPath).flatMap((layer) => layer.sourceOf(kind) ?? []);
}

/** Returns the first layer with this name; `missingParts` notes when there is none. */
export function firstLayer(node: EngineNode, name: string, isPath?: boolean): Layer | null {
  return findLayers(node, name, isPath)[0] ?? missed(node, "layer", name);
}

/** As `firstLayer`, for the source of a layer. */
export function firstSource(node: EngineNode, kind: number, name: string, isPath?: boolean): EngineSprite | null {
  return findSources(node, kind, name, isPath)[0] ?? missed(node, kindName(kind), name);
}

function missed(node: EngineNode, kind: string, name: string): null {
  let art: EngineNode | null = node;
  while (art && !(art instanceof Player && art.path)) art = art.parent;
  // Art that is missing as a whole was noted when it was opened.
  if (!(art instanceof Player && art.composition)) return null;
  const { missingParts } = node.world;
  const part = `no ${kind} "${name}" in ${artFile(art.path)}`;
  missingParts.delete(part);
  missingParts.add(part);
  return null;
}

function matcher(pattern: string): (name: string) => boolean {
  if (!pattern.includes("*")) return (name) => name === pattern;
  const runs = pattern.split("*").map((run) => run.replace(/[.+?^${}()|[\]\\]/g, "\\$&"));
  const expression = new RegExp(`^${runs.join(".*")}$`, "s");
  return (name) => expression.test(name);
}
