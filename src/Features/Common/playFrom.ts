import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CPlayFromBreakpointAction } from "#Features/Common/LogicActions";

/** Plays the loop point from the next frame on. Without one of that name, the player plays on from where it is. */
export function playFrom(player: CAEPlayer, breakpointName: string): CPlayFromBreakpointAction {
  const action = new CPlayFromBreakpointAction(player, breakpointName);
  player.AddAction(action);
  return action;
}
