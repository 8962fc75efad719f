import type { Handle, Vector } from "./values";

/** The skins of the running game, one for the base game and one for free spins, and its sounds. */
export interface GameSkinOperations {
  JsGameGetSkin(game: Handle): Handle;
  JsGameGetCustomSkinPos(game: Handle): Vector;
  JsGameSetCustomSkinPos(game: Handle, pos: Vector): boolean;
  /** Whether a scale keeps the proportions. */
  JsGameIsProportionalScale(game: Handle, vec: readonly number[]): boolean;
  JsGameCountProportionalScale(game: Handle, scale: Vector, totalScale: number, skinWidth: number): Vector;
  JsGameGetProportionalScale(game: Handle): Vector;

  /** Begins the switch to the free-spin skin or back. The handlers are called at its end. */
  JsGameChangingSkin(game: Handle, isFreeSpin: boolean): void;
  JsGameSetOnAfterChangeSkinHandler(game: Handle, listener: Handle, callback: () => void): void;
  JsGameSmoothChangeSkinFBO(game: Handle, layerFade: Handle, layerAttach: Handle): void;
  JsGameGetSmoothSkinChangeTime(game: Handle): number;
  JsGameSetSmoothSkinChangeTime(game: Handle, seconds: number): void;

  // Layers

  JsGameGetSkinLayerNorm(game: Handle): Handle;
  JsGameSetSkinLayerNorm(game: Handle, layer: Handle | null): void;
  JsGameGetSkinLayerFreeSpin(game: Handle): Handle | null;
  JsGameSetSkinLayerFreeSpin(game: Handle, layer: Handle | null): void;
  JsGameGetBackgroundNorm(game: Handle): Handle;
  JsGameGetBackgroundFreeSpin(game: Handle): Handle;
  JsGame_SetBaseVerticalBack(game: Handle, path: string): void;
  JsGame_SetFSVerticalBack(game: Handle, path: string): void;
  JsGameExtendSkinBackground(game: Handle, skinLayer: Handle, size?: Vector): void;
  JsGameGetDrawLayerAfterLayer(game: Handle, nameLayer: string, indexDraw: number): Handle | null;
  JsGameGetLayerDrawActiveElements(game: Handle): Handle;
  JsGameGetLayerDrawSlotFire(game: Handle): Handle;

  // Render textures

  JsGameGetSkinLayerFBO(game: Handle): Handle | null;
  /** Returns whether the sprite is drawn into the skin's texture now. */
  JsGameAddSkinSpriteToFBO(game: Handle, sprite: Handle, parent: Handle): boolean;
  JsGameRemoveSkinSpriteFromFBO(game: Handle, sprite: Handle): void;
  JsGameAddFBOToSkinLayer(game: Handle, skinLayer: Handle): void;
  JsGameCreateSpriteFBOSkin(
    container: Handle,
    containerWidth: number,
    containerHeight: number,
    spriteWidth: number,
    spriteHeight: number,
    allowSplit: boolean,
  ): Handle;
  JsGameCreateTextureChange(game: Handle): Handle;

  // Sounds

  JsGameGetFullAudioPath(game: Handle, path: string): string;
  JsGameAddSound(game: Handle, sound: Handle): void;
  JsGameGet_winSound(game: Handle): Handle | null;
  JsGameSet_winSound(game: Handle, sound: Handle | null): void;
  JsGameInitSoundScheme(game: Handle, startFromInitSound: boolean): void;
  JsGameMuffleBackgroundMusic(game: Handle): void;
  JsGameMuffleBaseGameBackgroundMusic(game: Handle): void;
  JsGameRestoreBackgroundMusic(game: Handle): void;
  JsGameGetIsMuffleBackgroundMusic(game: Handle): boolean;
}
