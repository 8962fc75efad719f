import { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { AECompitem } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitem";
import { AECompScrolling } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompScrolling";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELoopPoint } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELoopPoint";
import { AERotationCounter } from "#CorvelFramework/GraphicsLoader/AfterEffects/AERotationCounter";
import { AESpine } from "#CorvelFramework/GraphicsLoader/AfterEffects/AESpine";
import { AEVideo } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEVideo";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { CCheckBox } from "#CorvelFramework/GUI/CCheckBox";
import { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { handleOf, wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * A loaded layout: a tree of parts that are found by the names that the artist gave them. With `isPath`, the name is a
 * path of such names. Each search makes new wrappers.
 */
export class CGraphicsLoader extends CSprite {
  constructor(arg: CProxy | string | null = null) {
    super(arg);
  }

  FindSprites(name: string, isPath = false): CSprite[] {
    return wrapAll(CSprite, engine.JsGraphicsLoaderFindSprites(this.engineHandle, name, isPath));
  }

  FindButtons(name: string, isPath = false): CButton[] {
    return wrapAll(CButton, engine.JsGraphicsLoaderFindButtons(this.engineHandle, name, isPath));
  }

  FindCheckBoxs(name: string, isPath = false): CCheckBox[] {
    return wrapAll(CCheckBox, engine.JsGraphicsLoaderFindCheckBoxs(this.engineHandle, name, isPath));
  }

  FindFontLabels(name: string, isPath = false): CBMFontLabel[] {
    return wrapAll(CBMFontLabel, engine.JsGraphicsLoaderFindFontLabels(this.engineHandle, name, isPath));
  }

  FindNumLabels(name: string, isPath = false): CSmoothNumChangeLabel[] {
    return wrapAll(CSmoothNumChangeLabel, engine.JsGraphicsLoaderFindNumLabels(this.engineHandle, name, isPath));
  }

  FindAEPlayers(name: string, isPath = false): CAEPlayer[] {
    return wrapAll(CAEPlayer, engine.JsGraphicsLoaderFindAEPlayers(this.engineHandle, name, isPath));
  }

  FindLayers(name: string, isPath = false): AELayer[] {
    return wrapAll(AELayer, engine.JsGraphicsLoaderFindLayers(this.engineHandle, name, isPath));
  }

  FindSpines(name: string, isPath = false): AESpine[] {
    return wrapAll(AESpine, engine.JsGraphicsLoaderFindSpines(this.engineHandle, name, isPath));
  }

  /** Makes new layers like the named ones. */
  CreateLayers(name: string, isPath = false): AELayer[] {
    return wrapAll(AELayer, engine.JsGraphicsLoaderCreateLayers(this.engineHandle, name, isPath));
  }

  CreateLayer(name: string, isPath = false): AELayer | null {
    return wrap(AELayer, engine.JsGraphicsLoaderCreateLayer(this.engineHandle, name, isPath));
  }

  FirstSprite(name: string, isPath = false): CSprite | null {
    return wrap(CSprite, engine.JsGraphicsLoaderFirstSprite(this.engineHandle, name, isPath));
  }

  FirstButton(name: string, isPath = false): CButton | null {
    return wrap(CButton, engine.JsGraphicsLoaderFirstButton(this.engineHandle, name, isPath));
  }

  FirstCheckBox(name: string, isPath = false): CCheckBox | null {
    return wrap(CCheckBox, engine.JsGraphicsLoaderFirstCheckBox(this.engineHandle, name, isPath));
  }

  FirstFontLabel(name: string, isPath = false): CBMFontLabel | null {
    return wrap(CBMFontLabel, engine.JsGraphicsLoaderFirstFontLabel(this.engineHandle, name, isPath));
  }

  FirstNumLabel(name: string, isPath = false): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsGraphicsLoaderFirstNumLabel(this.engineHandle, name, isPath));
  }

  FirstAEPlayer(name: string, isPath = false): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsGraphicsLoaderFirstAEPlayer(this.engineHandle, name, isPath));
  }

  FirstLayer(name: string, isPath = false): AELayer | null {
    return wrap(AELayer, engine.JsGraphicsLoaderFirstLayer(this.engineHandle, name, isPath));
  }

  FirstScrollLayer(name: string, isPath = false): AECompScrolling | null {
    return wrap(AECompScrolling, engine.JsGraphicsLoaderFirstScrollLayer(this.engineHandle, name, isPath));
  }

  FirstSpine(name: string, isPath = false): AESpine | null {
    return wrap(AESpine, engine.JsGraphicsLoaderFirstSpine(this.engineHandle, name, isPath));
  }

  FirstAEVideo(name: string, isPath = false): AEVideo | null {
    return wrap(AEVideo, engine.JsGraphicsLoaderFirstAEVideo(this.engineHandle, name, isPath));
  }

  GetDuration(): number {
    return engine.JsGraphicsLoaderGetDuration(this.engineHandle);
  }
}

/** A layered sprite layout: the skin of a game, its control panel, the top panel. */
export class CSpritePhotoshop extends CGraphicsLoader {
  constructor(arg: string | CProxy, pathTexturePacker = "") {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsSpritePhotoshop(arg, pathTexturePacker)));
  }
}

/**
 * Plays a composition: how every screen gets its art. Screens fill its parts, drive its timeline by the names of its
 * loop points ("show", "idle", "hide") and wait for their ends. Art that cannot be loaded gives an empty player.
 *
 * `SetLoopPointByName(name, true)` puts the player at a loop point, `NextLoopPoint()` lets it play on to the next one.
 */
export class CAEPlayer extends CGraphicsLoader {
  /** Takes the path with or without its extension. */
  constructor(arg: string | CProxy, pathTexturePacker = "") {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsAEPlayer(arg, pathTexturePacker)));
  }

  /** Makes a player for a path that ends in ".xae". If there is no such file, logs an error and returns null. */
  static Create(path: string): CAEPlayer | null {
    if (!path.endsWith(".xae")) {
      engine.LOG_ERROR(`CAEPlayer::Create: incorrect file extension (expected .xae): ${path}`);
      return null;
    }
    if (!new CFile(path).IsExist()) {
      engine.LOG_ERROR(`CAEPlayer::Create: file not found: ${path}`);
      return null;
    }
    return new CAEPlayer(path);
  }

  /** A player that deletes itself when it has played to its end. */
  static CreateAutoDelete(path: string): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsAEPlayerCreateAutoDelete(path));
  }

  static ResourceFolderPath(path: string): string {
    return engine.JsAEPlayerResourceFolderPath(path);
  }

  /** Moves the timeline from one time to another within `time` seconds; with 0, at its own pace. */
  static ActionRewind(node: CAEPlayer, from: number, to: number, time = 0): CAction {
    if (!isInstance(node, CAEPlayer)) throw "Incorrect parameter type - node, expected to be an CAEPlayer";
    return new CAction(new CProxy(engine.JsAEPLayerActionRewind(handleOf(node), from, to, time)));
  }

  IsEmpty(): boolean {
    return engine.JsAEPlayerIsEmpty(this.engineHandle);
  }

  override GetCopy(): CAEPlayer {
    return new CAEPlayer(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }

  /** Whether the player deletes itself when it has played to its end. */
  SetAutoDelete(autoDelete: boolean) {
    engine.JsAEPlayerSetAutoDelete(this.engineHandle, autoDelete);
  }

  IsAutoDelete(): boolean {
    return engine.JsAEPlayerIsAutoDelete(this.engineHandle);
  }

  // The timeline

  SetLoop(loop: boolean) {
    engine.JsAEPlayerSetLoop(this.engineHandle, loop);
  }

  IsLoop(): boolean {
    return engine.JsAEPlayerIsLoop(this.engineHandle);
  }

  SetPlaybackSpeed(speed: number) {
    engine.JsAEPlayerSetPlaybackSpeed(this.engineHandle, speed);
  }

  GetPlaybackSpeed(): number {
    return engine.JsAEPlayerGetPlaybackSpeed(this.engineHandle);
  }

  override GetDuration(): number {
    return engine.JsAEPlayerGetDuration(this.engineHandle);
  }

  GetCurrentTime(): number {
    return engine.JsAEPlayerGetCurrentTime(this.engineHandle);
  }

  SetCurrentTime(time: number, isAEPlayers = false) {
    engine.JsAEPlayerSetCurrentTime(this.engineHandle, time, isAEPlayers);
  }

  /** Starts again from the beginning, by default without the handlers of its loop points. */
  Replay(removeAllPointListeners = true) {
    engine.JsAEPlayerReplay(this.engineHandle, removeAllPointListeners);
  }

  /** Makes the engine forget an earlier end of play, before somebody waits for the next one. */
  ResetEventEndFlag() {
    engine.JsAEPlayerResetEventEndFlag(this.engineHandle);
  }

  /** Called each time the timeline has played to its end. */
  SetOnEndPlay(listener: CNode, callback: () => void, isDisposable = false) {
    engine.JsAEPlayerSetOnEndPlay(this.engineHandle, handleOf(listener), callback, isDisposable);
  }

  SetOnEndPlayUniqueHandler(listener: CNode, callback: () => void) {
    engine.JsAEPlayerSetOnEndPlayUniqueHandler(this.engineHandle, handleOf(listener), callback);
  }

  RemoveEndPlayListeners() {
    engine.JsAEPlayerRemoveEndPlayListeners(this.engineHandle);
  }

  // Loop points, by number or by name

  PrevLoopPoint(): number {
    return engine.JsAEPlayerPrevLoopPoint(this.engineHandle);
  }

  /** Plays on to the next loop point and returns which one it is, for `SetOnEndLPHandler`. */
  NextLoopPoint(): number {
    return engine.JsAEPlayerNextLoopPoint(this.engineHandle);
  }

  /** Returns which loop point the player plays to or stands at. Past the last one, that is `GetLoopPointSize()`. */
  GetLoopPointIndex(): number {
    return engine.JsAEPlayerGetLoopPointIndex(this.engineHandle);
  }

  GetLoopPointSize(): number {
    return engine.JsAEPlayerGetLoopPointSize(this.engineHandle);
  }

  /** Returns the current loop point if there is no `index`. */
  GetLoopPoint(index?: number): AELoopPoint | null {
    const handle = this.engineHandle;
    return wrap(
      AELoopPoint,
      index === undefined ? engine.JsAEPlayerGetLoopPoint(handle) : engine.JsAEPlayerGetLoopPoint(handle, index),
    );
  }

  GetLoopPointByName(name: string): AELoopPoint | null {
    return wrap(AELoopPoint, engine.JsAEPlayerGetLoopPointByName(this.engineHandle, name));
  }

  /** Plays until the player reaches the loop point; with `isFast`, jumps there at once. */
  SetLoopPointByIndex(index: number, isFast = false): boolean {
    return engine.JsAEPlayerSetLoopPointByIndex(this.engineHandle, index, isFast);
  }

  /** Returns whether the player has a loop point of that name. */
  SetLoopPointByName(name: string, isFast = false): boolean {
    return engine.JsAEPlayerSetLoopPointByName(this.engineHandle, name, isFast);
  }

  SetOnStartLPHandler(loopPoint: number | string, listener: CNode, callback: () => void): boolean {
    return engine.JsAEPlayerSetOnStartLPHandler(this.engineHandle, loopPoint, handleOf(listener), callback);
  }

  SetOnEndLPHandler(loopPoint: number | string, listener: CNode, callback: () => void): boolean {
    return engine.JsAEPlayerSetOnEndLPHandler(this.engineHandle, loopPoint, handleOf(listener), callback);
  }

  ResetAllLoopPointsToDef(resetIndexes = false, removeAllListeners = true) {
    engine.JsAEPlayerResetAllLoopPointsToDef(this.engineHandle, resetIndexes, removeAllListeners);
  }

  // The composition

  GetCompitem(): AECompitem | null {
    return wrap(AECompitem, engine.JsAEPlayerGetCompitem(this.engineHandle));
  }

  GetJSON_UserData(): any {
    return JSON.parse(engine.JsAEPlayerGetJSON_UserData(this.engineHandle));
  }

  SetLayersActiveState(layerNames: readonly string[], active: boolean) {
    engine.JsAEPlayerSetLayersActiveState(this.engineHandle, layerNames, active);
  }

  SetLayerActiveState(layerName: string, active: boolean) {
    engine.JsAEPlayerSetLayerActiveState(this.engineHandle, layerName, active);
  }

  /** Switches the state set of the player, or that of a layer. Several states are separated by commas. */
  SetActivateState(state: string, layerName = "") {
    return engine.JsAEPlayer_SetActivateState(this.engineHandle, state, layerName);
  }

  FirstAERotationCounter(name: string, isPath = false): AERotationCounter | null {
    return wrap(AERotationCounter, engine.JsAEPlayerFirstAERotationCounter(this.engineHandle, name, isPath));
  }

  FindTextureByName(name: string): CSprite | null {
    return wrap(CSprite, engine.JsAEPlayerFindTextureByName(this.engineHandle, name));
  }

  GetFolderPath(): string {
    return engine.JsAEPlayerGetFolderPath(this.engineHandle);
  }

  Desaturate() {
    engine.JsAEPlayerDesaturate(this.engineHandle);
  }
}

/** A new player like the one that the layer shows. */
export function CreatePlayerFromAeLayerSource(layer: AELayer): CAEPlayer | null {
  return wrap(CAEPlayer, engine.JsAELayerCreatePlayerFromSource(handleOf(layer)));
}

/** Whether there is a player with something to play. */
export function IsAEPlayerValid(player: CAEPlayer | null | undefined): player is CAEPlayer {
  return Boolean(player) && player!.IsEmpty() === false;
}

/** Wraps the layer's source in the class for `type`, one of `ETtype`, whatever the source really is. */
export function GetAeLayerSource(layer: AELayer, type: number): CSprite | null {
  return wrap(sourceClass(type), engine.JsAELayerGetSource(handleOf(layer)));
}

function sourceClass(type: number): new (proxy: CProxy) => CSprite {
  const { ETtype } = engine;
  switch (type) {
    case ETtype.ET_AEPlayer:
      return CAEPlayer;
    case ETtype.ET_SmoothNumChangeLabel:
      return CSmoothNumChangeLabel;
    case ETtype.ET_Pyro:
      return CPyro;
    case ETtype.ET_Text:
      return CBMFontLabel;
    case ETtype.ET_RotationCounter:
      return AERotationCounter;
    case ETtype.ET_Compitem:
      return AECompitem;
    default:
      return CSprite;
  }
}
