import type { Vector } from "#engine";
import type { SpriteOperations } from "#engine/sprite";
import { pictureSize } from "../compositions/loadArt";
import type { World } from "../World";
import { EngineSprite, TouchPhase } from "./EngineSprite";

/** An empty list stands for the origin. */
const point = ([x = 0, y = 0]: readonly number[]): Vector => [x, y];

export function spriteOperations(world: World): SpriteOperations {
  return {
    eTJS_begin: TouchPhase.begin,
    eTJS_move: TouchPhase.move,
    eTJS_mouseMove: TouchPhase.mouseMove,
    eTJS_end: TouchPhase.end,

    JsSprite: (picture) => {
      const sprite = new EngineSprite(world);
      if (typeof picture === "string") Object.assign(sprite, { picture, size: pictureSize(world, picture) });
      return sprite;
    },
    JsSpriteGray: (source: EngineSprite | string) => {
      const sprite = typeof source === "string" ? new EngineSprite(world) : source.copy();
      if (typeof source === "string") sprite.picture = source;
      sprite.isGray = true;
      return sprite;
    },

    JsSpriteSetPosition: (sprite: EngineSprite, x, y) => {
      sprite.position = [x, y];
    },
    JsSpriteSetPositionBy: (sprite: EngineSprite, dx, dy) => {
      sprite.position = [sprite.position[0] + dx, sprite.position[1] + dy];
    },
    JsSpriteGetPosition: (sprite: EngineSprite) => [...sprite.position],
    JsSpriteGetPositionScreen: (sprite: EngineSprite) => sprite.toGlobal([0, 0]),
    JsSpriteSetSize: (sprite: EngineSprite, width, height) => {
      sprite.size = [width, height];
    },
    JsSprite_SetSizeWithCrop: (sprite: EngineSprite, width, height) => {
      sprite.size = [width, height];
    },
    JsSpriteGetSize: (sprite: EngineSprite) => [...sprite.size],
    JsSpriteSetScale: (sprite: EngineSprite, x, y) => {
      sprite.scale = [x, y];
    },
    JsSpriteGetScale: (sprite: EngineSprite) => [...sprite.scale],
    JsSpriteSetAnchorPoint: (sprite: EngineSprite, x, y) => {
      sprite.anchor = [x, y];
    },
    JsSpriteGetAnchorPoint: (sprite: EngineSprite) => [...sprite.anchor],
    JsSpriteSetAngle: (sprite: EngineSprite, angle) => {
      sprite.angle = angle;
    },
    JsSpriteGetAngle: (sprite: EngineSprite) => sprite.angle,

    JsSpriteSetVisible: (sprite: EngineSprite, visible) => {
      sprite.isVisible = visible;
    },
    JsSpriteGetVisible: (sprite: EngineSprite, checkParents) =>
      checkParents ? sprite.isShownInParents : sprite.isVisible,
    JsSpriteSetActive: (sprite: EngineSprite, active) => {
      sprite.isActive = active;
    },
    JsSpriteGetActive: (sprite: EngineSprite) => sprite.isActive,
    JsSpriteSetIsActive: (sprite: EngineSprite, active) => {
      sprite.isMarkedActive = active;
    },
    JsSpriteGetIsActive: (sprite: EngineSprite) => sprite.isMarkedActive,
    JsSpriteSetOpacity: (sprite: EngineSprite, opacity) => {
      sprite.opacity = opacity;
    },
    JsSpriteGetOpacity: (sprite: EngineSprite, withParents) => (withParents ? sprite.fullOpacity : sprite.opacity),
    JsSpriteSetIsScissor: (sprite: EngineSprite, enabled) => {
      sprite.isScissor = enabled;
    },
    JsSpriteGetIsScissor: (sprite: EngineSprite) => sprite.isScissor,
    JsSpriteSetColor: (sprite: EngineSprite, r, g, b, a) => {
      sprite.colour = [r, g, b, a];
    },
    JsSpriteGetColor: (sprite: EngineSprite) => [...sprite.colour],

    JsSpriteGetGlobalFromLocalCoord: (sprite: EngineSprite, position) => sprite.toGlobal(point(position)),
    JsSpriteGetLocalFromGlobalCoord: (sprite: EngineSprite, position) => sprite.toLocal(point(position)),
    JsSpriteGetScreenSize: () => [...world.root.size],
    JsSpriteGetScreenSizeS: () => [...world.root.size],
    JsSpriteIsPointInSprite: (sprite: EngineSprite, x, y) => sprite.hasPoint([x, y]),

    // Without a screen there are no matrices to refresh, no pixels to correct, no render targets and no order of drawing.
    JsSpriteSetMatrixRecur: () => {},
    JsSpriteCorrect: () => {},
    JsSpriteEnableRenderWithFBO: () => {},
    JsSpriteEnableStencilForFBO: () => {},
    JsSpriteSetBlendMode: () => {},
    JsSpriteDrawAfter: () => {},
    JsSpriteDontDrawAfter: () => {},

    JsSpriteSetTouchProcessFunc: (sprite: EngineSprite, _listener, callback) => sprite.setTouchFunction(callback),
    JsSpriteSetProcessJsTouch: (sprite: EngineSprite, type) => sprite.enableTouch(type),
  };
}
