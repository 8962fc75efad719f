import { engine } from "#engine";

/** The MD5 digest of a text: names of cache folders and files. */
export function Md5Hash(value: string): string {
  return engine.JsUtil_Md5Hash(value);
}
