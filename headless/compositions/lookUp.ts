import type { EngineNode } from "../scene/EngineNode";
import type { EngineSprite } from "../scene/EngineSprite";
import type { Layer } from "./Layer";
import { artFile, kindName } from "./loadArt";
import { Player } from "./Player";
import { findLayers, findSources } from "./search";

// The client looks for one part of its art; what it doesn't find is noted.

export function firstLayer(node: EngineNode, name: string, isPath?: boolean): Layer | null {
  return findLayers(node, name, isPath)[0] ?? missed(node, "layer", name);
}

export function firstSource(node: EngineNode, kind: number, name: string, isPath?: boolean): EngineSprite | null {
  return findSources(node, kind, name, isPath)[0] ?? missed(node, kindName(kind), name);
}

function missed(node: EngineNode, kind: string, name: string): null {
  let art: EngineNode | null = node;
  while (art && !(art instanceof Player && art.path)) art = art.parent;
  // Where there is no art at all, that has been noted.
  if (!(art instanceof Player && art.composition)) return null;
  const { missingParts } = node.world;
  const part = `no ${kind} "${name}" in ${artFile(art.path)}`;
  missingParts.delete(part);
  missingParts.add(part);
  return null;
}
