/*
 * Builds the table of calls that open art and look up its layers and their sources by name. The
 * calls for one kind of source come from two makers, `all` and `first`, which fix the kind and
 * leave the layout, the name and the path flag to the caller. The search itself is done by the
 * functions of `search`, and copies are made of the layers found there.
 */
import type { LayoutOperations } from "#engine/layout";
import type { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";
import { SourceKind } from "./Layer";
import { openPlayer } from "./loadArt";
import { Player } from "./Player";
import { findLayers, findSources, firstLayer, firstSource } from "./search";

export function layoutOperations(world: World): LayoutOperations {
  // Gives a list, which is empty when nothing matches; such a miss is not noted in `missingParts`.
  const all = (kind: number) => (layout: EngineNode, name: string, isPath: boolean) =>
    findSources(layout, kind, name, isPath);
  // Gives one source or null. A miss within opened art is noted in `missingParts`, unlike with
  // `all`.
  const first = (kind: number) => (layout: EngineNode, name: string, isPath: boolean) =>
    firstSource(layout, kind, name, isPath);

  return {
    JsSpritePhotoshop: (path) => openPlayer(world, path),
    // Nodes other than players have no timeline to ask, so they count as 0 long.
    JsGraphicsLoaderGetDuration: (layout: EngineNode) => (layout instanceof Player ? layout.timeline.duration : 0),

    JsGraphicsLoaderFindSprites: all(SourceKind.ET_Sprite),
    JsGraphicsLoaderFindButtons: all(SourceKind.ET_Button),
    JsGraphicsLoaderFindCheckBoxs: all(SourceKind.ET_CheckBox),
    JsGraphicsLoaderFindFontLabels: all(SourceKind.ET_Text),
    JsGraphicsLoaderFindNumLabels: all(SourceKind.ET_SmoothNumChangeLabel),
    JsGraphicsLoaderFindAEPlayers: all(SourceKind.ET_AEPlayer),
    JsGraphicsLoaderFindLayers: (layout: EngineNode, name, isPath) => findLayers(layout, name, isPath),
    JsGraphicsLoaderFindSpines: all(SourceKind.ET_Spine),

    JsGraphicsLoaderFirstSprite: first(SourceKind.ET_Sprite),
    JsGraphicsLoaderFirstButton: first(SourceKind.ET_Button),
    JsGraphicsLoaderFirstCheckBox: first(SourceKind.ET_CheckBox),
    JsGraphicsLoaderFirstFontLabel: first(SourceKind.ET_Text),
    JsGraphicsLoaderFirstNumLabel: first(SourceKind.ET_SmoothNumChangeLabel),
    JsGraphicsLoaderFirstAEPlayer: first(SourceKind.ET_AEPlayer),
    JsGraphicsLoaderFirstLayer: firstLayer,
    JsGraphicsLoaderFirstScrollLayer: first(SourceKind.ET_CompScrolling),
    JsGraphicsLoaderFirstSpine: first(SourceKind.ET_Spine),
    JsGraphicsLoaderFirstAEVideo: first(SourceKind.ET_Video),

    JsGraphicsLoaderCreateLayers: (layout: EngineNode, name, isPath) =>
      findLayers(layout, name, isPath).map((layer) => layer.copy()),
    // Goes through `findLayers` and not `firstLayer`, so a missing template gives null without a
    // note.
    JsGraphicsLoaderCreateLayer: (layout: EngineNode, name, isPath) =>
      findLayers(layout, name, isPath)[0]?.copy() ?? null,
  };
}
