import { engine } from "#engine";

/** Returns the MD5 digest of a text, for the names of cache folders and files. */
export function Md5Hash(value: string): string {
  return engine.JsUtil_Md5Hash(value);
}
