import { engine } from "#engine";

/** The MD5 digest of a text: names of cache folders and files. */
export function Md5Hash(value: string): string {
  return engine.JsUtil_Md5Hash(value);
}

/** The engine's clock: with 0, the current time in the seconds that end times of the server count in. */
export function time(value: number): number {
  return engine.JsUtil_time(value);
}
