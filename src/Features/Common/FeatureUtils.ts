import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CRequest } from "#Common/Requests/CRequest";
import { ScalingUtils } from "#Common/Utils/ScalingUtils";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd, showPart, skipToStop, startPart } from "#CorvelFramework/GraphicsLoader/play";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { jsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { MMath } from "#CorvelFramework/Utils/MMath";
import { type Colour, engine, type Vector } from "#engine";
import { formatNumber } from "#Features/Common/formatNumber";
import { GameUtils } from "#Features/Common/GameUtils";
import {
  AlternativeFormatTime,
  FormatTime,
  SECONDS_IN_ONE_DAY,
  SECONDS_IN_ONE_HOUR,
  SECONDS_IN_ONE_MINUTE,
} from "#Features/Common/timeTexts";

type Player = CAEPlayer | null | undefined;

/** The shared tools of the features, and of much of the client besides. */
export const FeatureUtils = {
  SECONDS_IN_ONE_MINUTE,
  SECONDS_IN_ONE_HOUR,
  SECONDS_IN_ONE_DAY,

  /** By type of feature: whether it is active. Modules fill this to overrule the engine. */
  activeFeature: new Map<number, unknown>(),

  // Times, numbers and texts

  FormatTime,
  AlternativeFormatTime,
  formatNumber,

  /** Seconds until a point in server time, or 0 when it has passed. */
  CalcTimeLeft(timePoint: number): number {
    return Math.max(0, timePoint - CCommon.Get().GetServerTime());
  },

  /** `roundName`: "floor", "ceil" or "round"; any other leaves the number as it is. */
  Rounding(num: number, roundName: string): number {
    switch (roundName.toLowerCase()) {
      case "floor":
        return Math.floor(num);
      case "ceil":
        return Math.ceil(num);
      case "round":
        return Math.round(num);
      default:
        return num;
    }
  },

  Equal(a: number, b: number): boolean {
    return Math.abs(a - b) < 1e-9;
  },

  /** Replaces the first `subtringToReplace` in the text by the value. */
  ReplaceSubstringInText(text: string, valueToAdd: unknown, subtringToReplace: string): string {
    return text.replace(subtringToReplace, () => String(valueToAdd));
  },

  /** Reads a colour such as "#FF8000" or "FF800080". Returns black when the text is too short. */
  HEXStringToRGBAarray(hexString?: string | null): Colour {
    const colour: Colour = [0, 0, 0, 1];
    if (!hexString || hexString.length < 6) return colour;
    const pairs = hexString.replace(/^#/, "").match(/..?/g) ?? [];
    for (const [place, pair] of pairs.entries()) colour[place] = Number.parseInt(pair, 16) / 255;
    return colour;
  },

  // Compositions

  /** The player as a child of `parent`, or null when there is no art at the path. */
  CreateAEPlayer(parent: CNode | null | undefined, path: string): CAEPlayer | null {
    if (!parent || !path) return null;
    const player = new CAEPlayer(path);
    if (player.IsEmpty()) {
      player.Delete();
      return null;
    }
    parent.AddChild(player);
    return player;
  },

  /** Plays from the named loop point on to the next one. Without such a point, it plays on from where it is. */
  PlayLoopPoint(player: Player, lpName: string, isFast = false) {
    showPart(player, lpName);
    // The callback of the play that this one cuts short may have deleted the player.
    if (!player?.proxy) return;
    player.NextLoopPoint();
    if (isFast) skipToStop(player);
  },

  /** Plays from one loop point to another; an empty `lpStart` stands for the beginning. */
  PlayLoopPointRange(player: Player, lpStart: string, lpEnd: string, isFast = false) {
    showPart(player, lpStart);
    if (!player?.proxy) return;
    if (!lpStart) player.Replay();
    player.SetLoopPointByName(lpEnd, isFast);
  },

  /** Plays up to the named loop point, from the one before it. */
  PlayLoopPointTo(player: Player, lpName: string, isFast = false) {
    const target = player?.GetLoopPointByName(lpName);
    const start = target && target.GetIndex() > 0 ? player!.GetLoopPoint(target.GetIndex() - 1) : null;
    if (start) FeatureUtils.PlayLoopPointRange(player, start.GetName(), lpName, isFast);
  },

  /**
   * Plays the named loop point, and calls back at its next end: if another play cuts this one short, that may be much
   * later. Returns false, and never calls back, when the player lacks it. A player that gets to the end of its timeline
   * goes back to the beginning before the call.
   */
  GoToAndPlay(aePlayer: CAEPlayer, lpName: string, onEnd?: () => void): boolean {
    if (!aePlayer.GetLoopPointByName(lpName)) return false;
    const awaited = startPart(aePlayer, lpName);
    // The callback of the play that this one cuts short has deleted the player.
    if (awaited === null) return true;
    if (awaited < aePlayer.GetLoopPointSize()) {
      if (onEnd) callAtEnd(aePlayer, onEnd, awaited);
      return true;
    }
    aePlayer.RemoveEndPlayListeners();
    const end = () => onEnd?.();
    const endAndReturn = () => {
      aePlayer.RemoveEndPlayListeners();
      aePlayer.Replay(true);
      end();
    };
    callAtEnd(aePlayer, endAndReturn, awaited, end);
    return true;
  },

  /** Shows or hides the player, and starts or stops the timelines of its layers. */
  SetPlayerActive(player: Player, isActive: boolean) {
    const item = player?.GetCompitem();
    if (!player || !item) return;
    player.SetActive(isActive);
    for (const layer of item.GetList()) layer.SetAEUpdateAndActive(isActive);
  },

  GetActionSetLayerActive(owner: CAEPlayer, name: string, isActive: boolean): CActionRunEvent {
    return new CActionRunEvent(owner, () => owner.SetLayerActiveState(name, isActive));
  },

  /** Returns an action that plays from one loop point to another, given by their numbers. */
  GetActionFromAEPlayer(player: CAEPlayer, startLP = -1, endLP = -1, replay = false): CActionSequence | null {
    return wrap(
      CActionSequence,
      engine.JsCCollectibleFeatureManager_FeatureUtiGetActionFromAEPlayer(handleOf(player), startLP, endLP, replay),
    );
  },

  // Places and sizes

  /**
   * The control point of a curved way between two points. `tan_a` says how far it bends, upwards when positive. A way
   * straight up or down bends to its left.
   */
  CalcMiddlePoint(start_pos: readonly number[], end_pos: readonly number[], tan_a: number): Vector {
    const half = MMath.vec2div(MMath.vec2sub(end_pos, start_pos), 2);
    const bend = half[0] < 0 ? -tan_a : tan_a;
    return MMath.vec2add(MMath.vec2add(start_pos, half), [-half[1] * bend, half[0] * bend]);
  },

  /** Returns a picture of the sprite, as sharp as on the screen, and scaled for `parent`, to which callers add it. */
  CreateFboForSprite(sprite: CSprite, parent: CSprite, enableStencil = false): CSpriteFBO {
    const [size, scale] = [sprite.GetSize(), sprite.GetScale()];
    const corner = MMath.vec2sub(sprite.GetPosition(), MMath.vec2prod(size, sprite.GetAnchorPoint()));
    const from = sprite.GetGlobalFromLocalCoord(corner);
    const to = sprite.GetGlobalFromLocalCoord(MMath.vec2add(corner, size));
    const globalSize = MMath.vec2sub(to, from);
    const localSize = MMath.vec2sub(parent.GetLocalFromGlobalCoord(to), parent.GetLocalFromGlobalCoord(from));

    sprite.SetScale(MMath.vec2DivVec2(globalSize, size));
    const picture = new CSpriteFBO(sprite, globalSize, globalSize, engine.eAdjustType.eAT_scale, enableStencil);
    sprite.SetScale(scale);
    picture.SetScale(MMath.vec2DivVec2(localSize, globalSize)).SetPosition(sprite.GetPosition());
    return picture;
  },

  GetGlobalScale(sprite: CSprite): Vector {
    return engine.JsCCollectibleFeatureManager_GetGlobalScale(handleOf(sprite));
  },

  /** The scale that makes the sprite look as large as `scale` says, whatever the scales of its parents. */
  GetLocalFromGlobalScale(sprite: CSprite, scale: readonly number[]): Vector {
    if (scale.length < 2) throw "scale array should contain at least 2 numbers";
    return engine.JsCCollectibleFeatureManager_GetLocalFromGlobalScale(handleOf(sprite), scale[0]!, scale[1]!);
  },

  CountProportionalScale: ScalingUtils.CountProportionalScale,

  // Screen and device

  /** Whether a layout for a vertical screen is wanted. */
  IsVertical(): boolean {
    const isVerticalGame = GameUtils.GameIsVertical();
    if (CCommon.UseMobileUi() && !engine.WINDOWS) return isVerticalGame;
    return isVerticalGame === CCasinoSceneManager.Get().IsLandscapeOrientation();
  },

  IsVerticalGameNotOnWeb(): boolean {
    return CCommon.UseMobileUi() && GameUtils.GameIsVertical();
  },

  /** The size that the art of this device is made for. */
  GetDefaultResourceSize(hor: boolean): Vector {
    if (engine.EMSCRIPTEN_EMULATION || engine.OS === engine.OS_EMSCRIPTEN) return hor ? [1366, 650] : [1024, 750];
    if (engine.IPhone) return hor ? [1366, 768] : [650, 1156];
    return hor ? [1024, 768] : [768, 1024];
  },

  /** Whether this device shows the art for phones. */
  IsIPhoneResource(): boolean {
    return engine.OS === engine.OS_EMSCRIPTEN || engine.IPhone;
  },

  // Questions to the engine, and what it does for features

  CheckFeatureIsActive(type: number): any {
    const { activeFeature } = FeatureUtils;
    return activeFeature.has(type) ? activeFeature.get(type) : engine.JsFeatureUtils_CheckFeatureIsActive(type);
  },

  IsLobby(): boolean {
    return engine.JsFeatureUtils_IsLobby();
  },

  /** The callback gets the record of every deep link, as long as the node lives. */
  AddDeepleenkHandler(node: CNode, callback: (deepLink: any) => void) {
    return engine.JsFeatureUtils_AddDeepleenkHandler(handleOf(node), jsonCallback(callback));
  },

  /** Whether a gift from friends waits for the player. */
  CWobbrinExtensionCheckAnyGiftReward(): boolean {
    return engine.JsFeatureUtils_CWobbrinExtensionCheckAnyGiftReward();
  },

  /** Whether a collectible feature counts as active for parts of the client outside of it. */
  CCollectibleFeatureManager_IsFeatureActiveForExternal(featureTypeId: number): boolean {
    return engine.JsCCollectibleFeatureManager_FeatureUtiIsFeatureActiveForExternal(featureTypeId);
  },

  UpdateFeatureState(featureTypeId: number, state: number) {
    return engine.JsCCollectibleFeatureManager_UpdateFeatureState(featureTypeId, state);
  },

  /** Changes what a slot of a skeletal animation shows. */
  SkeletonSetAttachment(playsholders: CNode, slotName: string, attachmentName: string) {
    return engine.JsFeatureUtils_SkeletonSetAttachment(handleOf(playsholders), slotName, attachmentName);
  },

  /** Has the engine raise one of its events, with a request as the parameter. */
  SendEventNotification(eventId: number, request: CRequest) {
    return engine.JsFeatureUtils_SendEventNotification(eventId, handleOf(request));
  },

  GetActiveCdnUrl(): string {
    return engine.JsFeatureUtils_GetActiveCdnUrl();
  },

  // The game has no challenge between players any more, but modules still call these three

  ActiveChallengeStartShowWinAnimation() {},

  WinnersChallengeIsInProgressState(): boolean {
    return false;
  },

  HasWinnersChallenge(): boolean {
    return false;
  },

  /** Sets the owner's field to null when the object in it, such as an action, is deleted. A newer object stays. */
  ClearOnDelete(
    owner: CNode | null | undefined,
    field: { SetOnDeleteHandler(listener: CNode, callback: () => void): unknown } | null | undefined,
    fieldName: string,
  ) {
    if (!owner || !field || !fieldName) return;
    const fields = owner as unknown as Record<string, unknown>;
    field.SetOnDeleteHandler(owner, () => {
      if (fields[fieldName] === field) fields[fieldName] = null;
    });
  },
};
