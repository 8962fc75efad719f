import type { ClientObject } from "./client";
import type { Handle } from "./values";

/** Sprites for special purposes: render targets, first draws, lines, frame animations, loaders, the web header. */
export interface SpecialSpriteOperations {
  /** How the picture of a container is fitted into a render target of another size. */
  eAdjustType: { eAT_scale: number };
  /** Makes a render target: a sprite that shows, as one picture, what the container draws. */
  JsSpriteFBO(
    container: Handle,
    containerSize: readonly number[],
    spriteSize: readonly number[],
    adjType: number,
    enableStencil: boolean,
    isBlur: boolean,
  ): Handle;
  JsSpriteFBO_EnableStencil(sprite: Handle, enabled: boolean): void;
  JsSpriteFBOSetRenderMode(sprite: Handle, mode: number): void;
  JsSpriteFBOUnloadFBO(sprite: Handle): void;
  JsSpriteFBORecreateFBO(
    sprite: Handle,
    container: Handle,
    containerSize: readonly number[],
    spriteSize: readonly number[],
  ): void;

  JsFirstDrawListener(): Handle;
  JsFirstDrawListener_SetOnFirstDraw(sprite: Handle, listener: Handle, callback: () => void): void;

  JsSmoothLine(first?: unknown, second?: unknown): Handle;
  JsSmoothLineSetPoints(line: Handle, points: readonly (readonly number[])[]): void;

  /** The listener arrives as the client object itself, not as its handle. */
  JsAnimationSetFrameStartHandler(animation: Handle, frame: number, listener: ClientObject, callback: () => void): void;
  JsAnimationGetFrameNum(animation: Handle): number;
  JsAnimation_SetFrame(animation: Handle, frame: number): void;
  JsAnimation_ClearFrameEvents(animation: Handle): void;

  /** Loads textures in the background. */
  JsSpriteLoader(): Handle;
  /** Returns a load list with what the folder holds. */
  JsSpriteLoaderAddDirToLoadList(path: string, recursive: boolean): string[];
  JsSpriteLoaderSetLoad(loader: Handle, path: string, recursive: boolean): void;
  JsSpriteLoaderAddLoadList(loader: Handle, list: readonly string[]): void;
  JsSpriteLoaderGetLoadList(loader: Handle): string[];
  JsSpriteLoaderSetOnEndLoadHandler(loader: Handle, listener: Handle, callback: () => void): void;
  JsSpriteLoaderStart(loader: Handle): void;
  JsSpriteLoaderStop(loader: Handle, isStopped: boolean): void;
  JsSpriteLoaderSetAutoDelete(loader: Handle): void;
  JsSpriteLoaderGetIsAutoDelete(loader: Handle): boolean;

  /** The page header around the web build. */
  JsWebHeaderGet(): Handle;
  /** Has the header fade together with the sprite. */
  JsWebHeaderAddFadeSyncSprite(header: Handle, sprite: Handle): void;
  JsWebHeaderRemoveFadeSyncSprite(header: Handle, sprite: Handle): void;
}
