import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/**
 * Puts the player at the end of the named loop point, without what comes before; the end itself is told as the player
 * runs on, so it stops just before. Without that loop point, nothing moves.
 */
export function skipTo(player: CAEPlayer, name: string) {
  const loopPoint = player.GetLoopPointByName(name);
  if (!loopPoint) return;
  player.SetCurrentTime(Math.max(0, loopPoint.GetEndTime() - 0.001));
  player.SetLoopPointByName(name);
}
