import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { FlightEvents } from "#Features/Common/Shooting/ShootingMetaItemParams";

/** The seconds between two events on the timeline of a composition; null when it lacks one of them. */
export function timeBetween(player: CAEPlayer, { start, end }: FlightEvents): number | null {
  const item = player.GetCompitem();
  const [from, to] = [item?.GetAEEvent(start), item?.GetAEEvent(end)];
  return from && to ? to.GetEventTime() - from.GetEventTime() : null;
}
