import { CCommon } from "#Common/CGameCommon";

/**
 * Whether the running client is at least the version that the common parameter at this path asks for, as a text or a
 * number. Returns `isWithoutParameter` where there is no such parameter.
 */
export function isVersionParameterReached(path: string, isWithoutParameter = false): boolean {
  const version: unknown = CCommon.GetParamByPath(path);
  if (version === null || version === undefined) return isWithoutParameter;
  return isVersionReached(version);
}

/** Whether the running client is at least this version, which servers may also send as a number, such as 1.4. */
export function isVersionReached(version: unknown): boolean {
  return isVersionTextReached(typeof version === "number" ? String(version) : version);
}

/** Whether the running client is at least this version; false if the version isn't a text. */
export function isVersionTextReached(version: unknown): boolean {
  return typeof version === "string" && CCommon.Get().VersionCompare(version) <= 0;
}
