import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playSegment } from "#CorvelFramework/GraphicsLoader/segments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

/** A player, or the layer that holds one. Without a player, nothing is played. */
export type PlayerTarget = CAEPlayer | AELayer | null | undefined;

export function playerOf(target: PlayerTarget): CAEPlayer | null {
  return isInstance(target, AELayer) ? AELayerSource.GetAEPlayer(target) : (target ?? null);
}

/** Plays from the loop point to the next one; without one of that name, from where the player is. */
export function playLoopPoint(target: PlayerTarget, loopPoint: string) {
  FeatureUtils.PlayLoopPoint(playerOf(target), loopPoint);
}

export function setLoopPoint(target: PlayerTarget, loopPoint: string) {
  playerOf(target)?.SetLoopPointByName(loopPoint, true);
}

/** Shows what `playLoopPoint` ends with. */
export function snapToLoopPoint(target: PlayerTarget, loopPoint: string) {
  const player = playerOf(target);
  if (player) playSegment(player, loopPoint, true);
}

export function replay(target: PlayerTarget) {
  playerOf(target)?.Replay();
}
