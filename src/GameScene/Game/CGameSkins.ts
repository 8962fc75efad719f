import { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine, type Handle, type Vector } from "#engine";
import { CGameReels } from "#GameScene/Game/CGameReels";

const sprite = (handle: Handle) => new CSprite(new CProxy(handle));

/** The looks and the sounds of the running game. It has a skin for the base game and one for free spins. */
export class CGameSkins extends CGameReels {
  GetCustomSkinPos(): Vector {
    return engine.JsGameGetCustomSkinPos(this.handle);
  }

  SetCustomSkinPos(pos: Vector): boolean {
    return engine.JsGameSetCustomSkinPos(this.handle, pos);
  }

  CountProportionalScale(scale: Vector, total_scale_kof: number, skin_size_x: number): Vector {
    return engine.JsGameCountProportionalScale(this.handle, scale, total_scale_kof, skin_size_x);
  }

  GetProportionalScale(): Vector {
    return engine.JsGameGetProportionalScale(this.handle);
  }

  /** How long the smooth change between the skins takes, in seconds. */
  GetSmoothSkinChangeTime(): number {
    return engine.JsGameGetSmoothSkinChangeTime(this.handle);
  }

  set m_smoothSkinChangeTime(seconds: number) {
    engine.JsGameSetSmoothSkinChangeTime(this.handle, seconds);
  }

  /** The handler runs whenever a change of the skin has ended. */
  SetOnAfterChangeSkinHandler(obj: CNode, hnd: () => void) {
    engine.JsGameSetOnAfterChangeSkinHandler(this.handle, obj.handle, hnd);
  }

  // Layers

  GetSkinLayerNorm(): CSprite {
    return sprite(engine.JsGameGetSkinLayerNorm(this.handle));
  }

  get m_skinLayerNorm(): CSprite {
    return this.GetSkinLayerNorm();
  }

  set m_skinLayerNorm(layer: CSprite | null) {
    engine.JsGameSetSkinLayerNorm(this.handle, handleOrNull(layer));
  }

  get m_skinLayerFreeSpin(): CSprite | null {
    return wrap(CSprite, engine.JsGameGetSkinLayerFreeSpin(this.handle));
  }

  set m_skinLayerFreeSpin(layer: CSprite | null) {
    engine.JsGameSetSkinLayerFreeSpin(this.handle, handleOrNull(layer));
  }

  GetBackgroundNorm(): CSprite {
    return sprite(engine.JsGameGetBackgroundNorm(this.handle));
  }

  GetBackgroundFreeSpin(): CSprite {
    return sprite(engine.JsGameGetBackgroundFreeSpin(this.handle));
  }

  SetBaseVerticalBack(path: string) {
    engine.JsGame_SetBaseVerticalBack(this.handle, path);
  }

  SetFSVerticalBack(path: string) {
    engine.JsGame_SetFSVerticalBack(this.handle, path);
  }

  ExtendSkinBackground(skinLayer: CSprite, size?: Vector) {
    if (size) engine.JsGameExtendSkinBackground(this.handle, skinLayer.handle, size);
    else engine.JsGameExtendSkinBackground(this.handle, skinLayer.handle);
  }

  GetDrawLayerAfterLayer(nameLayer: string, indexDraw: number): CSprite | null {
    return wrap(CSprite, engine.JsGameGetDrawLayerAfterLayer(this.handle, nameLayer, indexDraw));
  }

  GetLayerDrawActiveElements(): CSprite {
    return sprite(engine.JsGameGetLayerDrawActiveElements(this.handle));
  }

  GetLayerDrawSlotFire(): CSprite {
    return sprite(engine.JsGameGetLayerDrawSlotFire(this.handle));
  }

  // Render textures

  GetSkinLayerFBO(): CSprite | null {
    return wrap(CSprite, engine.JsGameGetSkinLayerFBO(this.handle));
  }

  AddSkinSpriteToFBO(sp: CSprite, parent: CNode): boolean {
    return engine.JsGameAddSkinSpriteToFBO(this.handle, sp.handle, parent.handle);
  }

  RemoveSkinSpriteFromFBO(sprite: CSprite) {
    engine.JsGameRemoveSkinSpriteFromFBO(this.handle, sprite.handle);
  }

  AddFBOToSkinLayer(skinLayer: CSprite) {
    engine.JsGameAddFBOToSkinLayer(this.handle, skinLayer.handle);
  }

  CreateSpriteFBOSkin(
    container: CNode,
    containerSize: Vector = [0, 0],
    spriteSize: Vector = [0, 0],
    allowSplit = true,
  ): CSpriteFBO {
    const sizes = [...containerSize, ...spriteSize] as const;
    return new CSpriteFBO(new CProxy(engine.JsGameCreateSpriteFBOSkin(container.handle, ...sizes, allowSplit)));
  }

  CreateTextureChange(): CSprite {
    return sprite(engine.JsGameCreateTextureChange(this.handle));
  }

  // Sounds

  GetFullAudioPath(path: string): string {
    return engine.JsGameGetFullAudioPath(this.handle, path);
  }

  AddSound(sound: CBaseSound) {
    engine.JsGameAddSound(this.handle, sound.handle);
  }

  GetWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsGameGet_winSound(this.handle));
  }

  SetWinSound(value: CBaseSound | null) {
    engine.JsGameSet_winSound(this.handle, handleOrNull(value));
  }

  InitSoundScheme(startFromInitSound = false) {
    engine.JsGameInitSoundScheme(this.handle, startFromInitSound);
  }

  MuffleBackgroundMusic() {
    engine.JsGameMuffleBackgroundMusic(this.handle);
  }

  MuffleBaseGameBackgroundMusic() {
    engine.JsGameMuffleBaseGameBackgroundMusic(this.handle);
  }

  RestoreBackgroundMusic() {
    engine.JsGameRestoreBackgroundMusic(this.handle);
  }

  GetIsMuffleBackgroundMusic(): boolean {
    return engine.JsGameGetIsMuffleBackgroundMusic(this.handle);
  }
}
