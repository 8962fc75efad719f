import type { SpecialSpriteOperations } from "#engine/specialSprites";
import { Files } from "../files/Files";
import type { World } from "../World";
import { behind } from "./ClientObjects";
import type { EngineObject } from "./EngineObject";
import { EngineSprite } from "./EngineSprite";
import { FirstDrawListener } from "./FirstDrawListener";
import type { FrameAnimation } from "./FrameAnimation";
import { RenderTarget } from "./RenderTarget";
import { SpriteLoader } from "./SpriteLoader";

export function specialSpriteOperations(world: World): SpecialSpriteOperations {
  const files = world.get(Files);
  const filesIn = (path: string, recursive: boolean): string[] => {
    const inner = recursive ? files.listFolders(path).flatMap((folder) => filesIn(folder, true)) : [];
    return [...files.list(path), ...inner];
  };
  let webHeader: EngineSprite | undefined;

  return {
    eAdjustType: { eAT_scale: 0 },
    JsSpriteFBO: (_container, containerSize, spriteSize) => {
      const target = new RenderTarget(world);
      target.fit(containerSize, spriteSize);
      return target;
    },
    JsSpriteFBORecreateFBO: (target: RenderTarget, _container, containerSize, spriteSize) =>
      target.fit(containerSize, spriteSize),
    // There is no texture behind the picture.
    JsSpriteFBO_EnableStencil: () => {},
    JsSpriteFBOSetRenderMode: () => {},
    JsSpriteFBOUnloadFBO: () => {},

    JsFirstDrawListener: () => new FirstDrawListener(world),
    JsFirstDrawListener_SetOnFirstDraw: (sprite: FirstDrawListener, listener: EngineObject, callback) =>
      sprite.onFirstDraw.add(listener, callback),

    // Nobody sees the line, and no operation asks for its points.
    JsSmoothLine: () => new EngineSprite(world),
    JsSmoothLineSetPoints: () => {},

    JsAnimationSetFrameStartHandler: (animation: FrameAnimation, frame, listener, callback) =>
      animation.onFrame.add(behind(listener), (started) => started === frame && callback()),
    JsAnimationGetFrameNum: (animation: FrameAnimation) => animation.frame,
    JsAnimation_SetFrame: (animation: FrameAnimation, frame) => animation.setFrame(frame),
    JsAnimation_ClearFrameEvents: (animation: FrameAnimation) => animation.onFrame.clear(),

    JsSpriteLoader: () => new SpriteLoader(world),
    JsSpriteLoaderAddDirToLoadList: filesIn,
    JsSpriteLoaderSetLoad: (loader: SpriteLoader, path, recursive) => {
      loader.list.push(...(files.exists(path) ? [path] : filesIn(path, recursive)));
    },
    JsSpriteLoaderAddLoadList: (loader: SpriteLoader, list) => {
      loader.list.push(...list);
    },
    JsSpriteLoaderGetLoadList: (loader: SpriteLoader) => [...loader.list],
    JsSpriteLoaderSetOnEndLoadHandler: (loader: SpriteLoader, listener: EngineObject, callback) =>
      loader.onEnd.add(listener, callback),
    JsSpriteLoaderStart: (loader: SpriteLoader) => loader.start(),
    JsSpriteLoaderStop: (loader: SpriteLoader, isStopped) => (isStopped ? loader.stop() : loader.start()),
    JsSpriteLoaderSetAutoDelete: (loader: SpriteLoader) => {
      loader.isAutoDelete = true;
    },
    JsSpriteLoaderGetIsAutoDelete: (loader: SpriteLoader) => loader.isAutoDelete,

    JsWebHeaderGet: () => {
      webHeader ??= new EngineSprite(world);
      return webHeader;
    },
    // There is no page around the application, so nothing fades.
    JsWebHeaderAddFadeSyncSprite: () => {},
    JsWebHeaderRemoveFadeSyncSprite: () => {},
  };
}
