import type { Handle } from "./values";

/** Layouts and the search for their parts, by name or by a path of names. "*" stands for any run of characters. */
export interface LayoutOperations {
  JsSpritePhotoshop(path: string, pathTexturePacker: string): Handle;
  JsGraphicsLoaderGetDuration(layout: Handle): number;

  JsGraphicsLoaderFindSprites(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderFindButtons(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderFindCheckBoxs(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderFindFontLabels(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderFindNumLabels(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderFindAEPlayers(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderFindLayers(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderFindSpines(layout: Handle, name: string, isPath: boolean): Handle[];

  JsGraphicsLoaderFirstSprite(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstButton(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstCheckBox(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstFontLabel(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstNumLabel(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstAEPlayer(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstLayer(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstScrollLayer(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstSpine(layout: Handle, name: string, isPath: boolean): Handle | null;
  JsGraphicsLoaderFirstAEVideo(layout: Handle, name: string, isPath: boolean): Handle | null;

  /** Return copies of the layers with that name; the caller gives them a parent. */
  JsGraphicsLoaderCreateLayers(layout: Handle, name: string, isPath: boolean): Handle[];
  JsGraphicsLoaderCreateLayer(layout: Handle, name: string, isPath: boolean): Handle | null;
}
