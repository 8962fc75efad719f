/*
 * Numbers the engine's event names from 1000 by list position, so reordering them changes their
 * values.
 */
import { type EngineEvents, engineEvents } from "#engine/events";

export function eventConstants(): EngineEvents {
  const values = engineEvents.map((name, index) => [name, 1000 + index]);
  return { ...Object.fromEntries(values), EVENT_CUSTOM_PROJECT: 100_000 };
}
