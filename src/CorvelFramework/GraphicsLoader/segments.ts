import { CNode } from "#CorvelFramework/CNode";
import type { AELoopPoint } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELoopPoint";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Plays from the named loop point on to the next one, as `playOn` does. Answers false when the player lacks it. */
export function playSegment(player: CAEPlayer, name: string, isFast = false, onEnd?: () => void): boolean {
  if (!player.SetLoopPointByName(name, true)) return false;
  playOn(player, isFast, onEnd);
  return true;
}

/**
 * Puts the player at the end of the named loop point, without what comes before; the end itself is told as the player
 * runs on. Answers false when the player lacks it.
 */
export function skipTo(player: CAEPlayer, name: string): boolean {
  const loopPoint = player.GetLoopPointByName(name);
  if (!loopPoint) return false;
  player.SetCurrentTime(loopPoint.GetEndTime());
  player.SetLoopPointByName(name);
  return true;
}

/** Plays on to the next loop point and calls back once when it gets there. A fast play is there at once: no call. */
export function playOn(player: CAEPlayer, isFast = false, onEnd?: () => void) {
  callAtEnd(player, player.NextLoopPoint(), isFast ? undefined : onEnd);
  if (isFast) player.SetCurrentTime(player.GetLoopPoint()?.GetStartTime() ?? player.GetDuration());
}

/**
 * For a player that was just put at a loop point: plays it and answers the number of the one whose end is the end of
 * that. From a mark it plays on to the next one. The number of loop points stands for the end of the whole timeline.
 */
export function playThrough(player: CAEPlayer, loopPoint: AELoopPoint): number {
  if (loopPoint.GetStartTime() !== loopPoint.GetEndTime()) return player.GetLoopPointIndex();
  player.SetLoopPointByIndex(loopPoint.GetIndex() + 1);
  const index = player.GetLoopPointIndex();
  return index === player.GetLoopPointSize() && player.IsLoop() ? 0 : index;
}

/**
 * Calls back once, at the next end of the loop point, or of the whole play. The player's handlers last, so each callback
 * has a listener of its own. What waited for another end is let go: the player will not get there any more.
 */
export function callAtEnd(player: CAEPlayer, loopPoint: number, callback?: () => void) {
  const name = `EndOfLoopPoint${loopPoint}`;
  for (const child of player.GetChildren()) {
    if (/^EndOfLoopPoint/.test(child.GetName()) && child.GetName() !== name) child.Delete();
  }
  if (!callback) return;
  const listener = new CNode().SetName(name);
  player.AddChild(listener);
  const tell = () => {
    listener.Delete();
    callback();
  };
  if (loopPoint < player.GetLoopPointSize()) {
    player.SetOnEndLPHandler(loopPoint, listener, tell);
  } else {
    player.ResetEventEndFlag();
    player.SetOnEndPlay(listener, tell);
  }
}
