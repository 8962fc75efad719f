import { engine } from "#engine";

/** The engine's clock: with 0, the current time in the seconds that end times of the server count in. */
export function time(value: number): number {
  return engine.JsUtil_time(value);
}
