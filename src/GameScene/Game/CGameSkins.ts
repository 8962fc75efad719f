/*
 * Works on the skins, render textures and sounds of a game by forwarding calls to the engine. The
 * class declares no fields of its own, so the state behind its getters and setters is the
 * engine's. Nodes and sounds cross as handles: arguments are unwrapped on the way in, and results
 * come back through `sprite`, or through `wrap` where the type allows null. Callers have to check
 * those nullable results before they use them.
 */
import { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine, type Handle, type Vector } from "#engine";
import { CGameReels } from "#GameScene/Game/CGameReels";

/**
 * Builds a wrapper on each call and has no branch for a missing handle, so it serves the getters
 * whose type leaves out null.
 */
const sprite = (handle: Handle) => new CSprite(new CProxy(handle));

/** The looks and the sounds of the running game. It has a skin for the base game and one for free spins. */
export class CGameSkins extends CGameReels {
  GetCustomSkinPos(): Vector {
    return engine.JsGameGetCustomSkinPos(this.engineHandle);
  }

  SetCustomSkinPos(pos: Vector): boolean {
    return engine.JsGameSetCustomSkinPos(this.engineHandle, pos);
  }

  CountProportionalScale(scale: Vector, total_scale_kof: number, skin_size_x: number): Vector {
    return engine.JsGameCountProportionalScale(this.engineHandle, scale, total_scale_kof, skin_size_x);
  }

  GetProportionalScale(): Vector {
    return engine.JsGameGetProportionalScale(this.engineHandle);
  }

  /** How long the smooth change between the skins takes, in seconds. */
  GetSmoothSkinChangeTime(): number {
    return engine.JsGameGetSmoothSkinChangeTime(this.engineHandle);
  }

  /**
   * There is no getter beside this setter, so reading the property gives undefined;
   * `GetSmoothSkinChangeTime` reads the time.
   */
  set m_smoothSkinChangeTime(seconds: number) {
    engine.JsGameSetSmoothSkinChangeTime(this.engineHandle, seconds);
  }

  /** The handler runs whenever a change of the skin has ended. */
  SetOnAfterChangeSkinHandler(obj: CNode, hnd: () => void) {
    // Nothing here binds `hnd`. A method that uses `this` has to be bound or wrapped in an arrow
    // function by the caller.
    engine.JsGameSetOnAfterChangeSkinHandler(this.engineHandle, obj.engineHandle, hnd);
  }

  // Layers

  GetSkinLayerNorm(): CSprite {
    return sprite(engine.JsGameGetSkinLayerNorm(this.engineHandle));
  }

  /**
   * Goes through the method, so a subclass that overrides `GetSkinLayerNorm` changes what this
   * property gives too.
   */
  get m_skinLayerNorm(): CSprite {
    return this.GetSkinLayerNorm();
  }

  /**
   * The layer may be null, and reading `engineHandle` from null would throw; that is why
   * `handleOrNull` does the unwrapping.
   */
  set m_skinLayerNorm(layer: CSprite | null) {
    engine.JsGameSetSkinLayerNorm(this.engineHandle, handleOrNull(layer));
  }

  get m_skinLayerFreeSpin(): CSprite | null {
    return wrap(CSprite, engine.JsGameGetSkinLayerFreeSpin(this.engineHandle));
  }

  set m_skinLayerFreeSpin(layer: CSprite | null) {
    engine.JsGameSetSkinLayerFreeSpin(this.engineHandle, handleOrNull(layer));
  }

  GetBackgroundNorm(): CSprite {
    return sprite(engine.JsGameGetBackgroundNorm(this.engineHandle));
  }

  GetBackgroundFreeSpin(): CSprite {
    return sprite(engine.JsGameGetBackgroundFreeSpin(this.engineHandle));
  }

  SetBaseVerticalBack(path: string) {
    engine.JsGame_SetBaseVerticalBack(this.engineHandle, path);
  }

  SetFSVerticalBack(path: string) {
    engine.JsGame_SetFSVerticalBack(this.engineHandle, path);
  }

  /**
   * Without a size the engine gets two arguments, not a third that is undefined. The test is for a
   * missing vector only: [0, 0] is an object and therefore truthy, so it is passed on as a size.
   */
  ExtendSkinBackground(skinLayer: CSprite, size?: Vector) {
    if (size) engine.JsGameExtendSkinBackground(this.engineHandle, skinLayer.engineHandle, size);
    else engine.JsGameExtendSkinBackground(this.engineHandle, skinLayer.engineHandle);
  }

  GetDrawLayerAfterLayer(nameLayer: string, indexDraw: number): CSprite | null {
    return wrap(CSprite, engine.JsGameGetDrawLayerAfterLayer(this.engineHandle, nameLayer, indexDraw));
  }

  GetLayerDrawActiveElements(): CSprite {
    return sprite(engine.JsGameGetLayerDrawActiveElements(this.engineHandle));
  }

  GetLayerDrawSlotFire(): CSprite {
    return sprite(engine.JsGameGetLayerDrawSlotFire(this.engineHandle));
  }

  // Render textures

  GetSkinLayerFBO(): CSprite | null {
    return wrap(CSprite, engine.JsGameGetSkinLayerFBO(this.engineHandle));
  }

  AddSkinSpriteToFBO(sp: CSprite, parent: CNode): boolean {
    return engine.JsGameAddSkinSpriteToFBO(this.engineHandle, sp.engineHandle, parent.engineHandle);
  }

  /**
   * Inside this method `sprite` is the parameter, which hides the helper of that name at the top.
   */
  RemoveSkinSpriteFromFBO(sprite: CSprite) {
    engine.JsGameRemoveSkinSpriteFromFBO(this.engineHandle, sprite.engineHandle);
  }

  AddFBOToSkinLayer(skinLayer: CSprite) {
    engine.JsGameAddFBOToSkinLayer(this.engineHandle, skinLayer.engineHandle);
  }

  /**
   * The engine gets the handle of the container here, not that of the game.
   */
  CreateSpriteFBOSkin(
    container: CNode,
    containerSize: Vector = [0, 0],
    spriteSize: Vector = [0, 0],
    allowSplit = true,
  ): CSpriteFBO {
    // The engine takes four separate numbers, container first: [100, 50] and [20, 10] become 100,
    // 50, 20, 10, and the defaults become four zeros. `as const` keeps the result a tuple, so its
    // length is known when it is spread into the call.
    const sizes = [...containerSize, ...spriteSize] as const;
    return new CSpriteFBO(new CProxy(engine.JsGameCreateSpriteFBOSkin(container.engineHandle, ...sizes, allowSplit)));
  }

  CreateTextureChange(): CSprite {
    return sprite(engine.JsGameCreateTextureChange(this.engineHandle));
  }

  // Sounds

  GetFullAudioPath(path: string): string {
    return engine.JsGameGetFullAudioPath(this.engineHandle, path);
  }

  AddSound(sound: CBaseSound) {
    engine.JsGameAddSound(this.engineHandle, sound.engineHandle);
  }

  /**
   * This is the sound set on the game. `GetWinSoundSpin` in `CGameSteps` does not read it but asks
   * the spin.
   */
  GetWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsGameGet_winSound(this.engineHandle));
  }

  SetWinSound(value: CBaseSound | null) {
    engine.JsGameSet_winSound(this.engineHandle, handleOrNull(value));
  }

  InitSoundScheme(startFromInitSound = false) {
    engine.JsGameInitSoundScheme(this.engineHandle, startFromInitSound);
  }

  MuffleBackgroundMusic() {
    engine.JsGameMuffleBackgroundMusic(this.engineHandle);
  }

  MuffleBaseGameBackgroundMusic() {
    engine.JsGameMuffleBaseGameBackgroundMusic(this.engineHandle);
  }

  RestoreBackgroundMusic() {
    engine.JsGameRestoreBackgroundMusic(this.engineHandle);
  }

  /**
   * No flag is kept on this side when music is muffled or restored, so the answer comes from the
   * engine each time.
   */
  GetIsMuffleBackgroundMusic(): boolean {
    return engine.JsGameGetIsMuffleBackgroundMusic(this.engineHandle);
  }
}
