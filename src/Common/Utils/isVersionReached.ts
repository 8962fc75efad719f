import { CCommon } from "#Common/CGameCommon";

/** Whether the running client is at least the version that the common parameter at this path asks for, if it is there. */
export function isVersionReached(path: string, isWithoutParameter = false): boolean {
  const version: unknown = CCommon.GetParamByPath(path);
  if (version === null || version === undefined) return isWithoutParameter;
  return typeof version === "string" && CCommon.Get().VersionCompare(version) <= 0;
}
