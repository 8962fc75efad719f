import { CCommon } from "#Common/CGameCommon";

/**
 * Whether the running client is at least the version that the common parameter at this path asks for, if it is there. The
 * parameter may be a number.
 */
export function isVersionParameterReached(path: string, isWithoutParameter = false): boolean {
  const version: unknown = CCommon.GetParamByPath(path);
  if (version === null || version === undefined) return isWithoutParameter;
  return isVersionReached(version);
}

/** Whether the running client is at least this version: servers may send one such as 1.4 as a number. */
export function isVersionReached(version: unknown): boolean {
  return isVersionTextReached(typeof version === "number" ? String(version) : version);
}

/** Whether the running client is at least this version; what is no text is no version. */
export function isVersionTextReached(version: unknown): boolean {
  return typeof version === "string" && CCommon.Get().VersionCompare(version) <= 0;
}
