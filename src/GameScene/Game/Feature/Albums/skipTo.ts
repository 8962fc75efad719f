import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/**
 * Puts the player just before the end of the named loop point, without playing what comes before. As the player
 * runs on, it reports that end itself. Without that loop point, nothing moves.
 */
export function skipTo(player: CAEPlayer, name: string) {
  const loopPoint = player.GetLoopPointByName(name);
  if (!loopPoint) return;
  player.SetCurrentTime(Math.max(0, loopPoint.GetEndTime() - 0.001));
  player.SetLoopPointByName(name);
}
