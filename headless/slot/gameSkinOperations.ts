import type { GameSkinOperations } from "#engine/gameSkins";
import { Environment } from "../environment/Environment";
import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import { EngineSprite } from "../scene/EngineSprite";
import { RenderTarget } from "../scene/RenderTarget";
import type { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";
import type { EngineGame } from "./EngineGame";

export function gameSkinOperations(world: World): GameSkinOperations {
  return {
    JsGameGetSkin: (game: EngineGame) => game.skin.layout,
    JsGameGetCustomSkinPos: (game: EngineGame) => game.skin.customPosition,
    JsGameSetCustomSkinPos: (game: EngineGame, pos) => {
      game.skin.customPosition = pos;
      return true;
    },
    JsGameIsProportionalScale: (_game, [x, y]) => x === y,
    JsGameCountProportionalScale: (_game, [x, y], totalScale, skinWidth) => {
      const fit = (totalScale * world.root.size[0]) / (skinWidth || world.root.size[0]);
      return [x * fit, y * fit];
    },
    JsGameGetProportionalScale: (game: EngineGame) => [...game.skin.layout.scale],

    JsGameChangingSkin: (game: EngineGame, isFreeSpin) => game.skin.change(isFreeSpin),
    JsGameSetOnAfterChangeSkinHandler: (game: EngineGame, listener: EngineObject, callback) =>
      game.onSkinChanged.set(listener, callback),
    // Without a screen nothing fades.
    JsGameSmoothChangeSkinFBO: () => {},
    JsGameGetSmoothSkinChangeTime: (game: EngineGame) => game.skin.changeTime,
    JsGameSetSmoothSkinChangeTime: (game: EngineGame, seconds) => {
      game.skin.changeTime = seconds;
    },

    JsGameGetSkinLayerNorm: (game: EngineGame) => game.skin.normal,
    JsGameSetSkinLayerNorm: (game: EngineGame, layer: EngineSprite | null) => {
      game.skin.normal = layer ?? game.skin.normal;
    },
    JsGameGetSkinLayerFreeSpin: (game: EngineGame) => game.skin.freeSpin,
    JsGameSetSkinLayerFreeSpin: (game: EngineGame, layer: EngineSprite | null) => {
      game.skin.freeSpin = layer;
    },
    JsGameGetBackgroundNorm: (game: EngineGame) => game.skin.layer("background"),
    JsGameGetBackgroundFreeSpin: (game: EngineGame) => game.skin.layer("background_fs"),
    JsGame_SetBaseVerticalBack: (game: EngineGame, path) => {
      game.skin.layer("background").picture = path;
    },
    JsGame_SetFSVerticalBack: (game: EngineGame, path) => {
      game.skin.layer("background_fs").picture = path;
    },
    JsGameExtendSkinBackground: (_game, skinLayer: EngineSprite, size = world.root.size) => {
      skinLayer.size = [...size];
    },
    JsGameGetDrawLayerAfterLayer: (game: EngineGame, name, index) => (index < 0 ? null : game.skin.layer(name, index)),
    JsGameGetLayerDrawActiveElements: (game: EngineGame) => game.skin.layer("active_elements"),
    JsGameGetLayerDrawSlotFire: (game: EngineGame) => game.skin.layer("slot_fire"),

    JsGameGetSkinLayerFBO: () => null,
    JsGameAddSkinSpriteToFBO: (_game, sprite: EngineNode) => sprite instanceof EngineSprite,
    JsGameRemoveSkinSpriteFromFBO: () => {},
    JsGameAddFBOToSkinLayer: () => {},
    JsGameCreateSpriteFBOSkin: (_container, width, height, ownWidth, ownHeight) => {
      const target = new RenderTarget(world);
      target.fit([width, height], [ownWidth, ownHeight]);
      return target;
    },
    JsGameCreateTextureChange: () => new EngineSprite(world),

    JsGameGetFullAudioPath: (_game, path) => world.get(Environment).fullPath(`Sounds/${path}`),
    JsGameAddSound: (game: EngineGame, sound: EngineSound) => game.addChild(sound),
    JsGameGet_winSound: (game: EngineGame) => game.spin.sounds.win,
    JsGameSet_winSound: (game: EngineGame, sound: EngineSound | null) => {
      game.spin.sounds.win = sound;
    },
    JsGameInitSoundScheme: (game: EngineGame) => game.spin.loadSounds(),
    JsGameMuffleBackgroundMusic: (game: EngineGame) => game.muffle(true),
    JsGameMuffleBaseGameBackgroundMusic: (game: EngineGame) => game.muffle(true),
    JsGameRestoreBackgroundMusic: (game: EngineGame) => game.muffle(false),
    JsGameGetIsMuffleBackgroundMusic: (game: EngineGame) => game.kept.isMuffled,
  };
}
