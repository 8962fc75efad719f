import { engine } from "#engine";

/** The current time in seconds since 1970, as servers give their end times. Callers pass 0. */
export function time(value: number): number {
  return engine.JsUtil_time(value);
}
