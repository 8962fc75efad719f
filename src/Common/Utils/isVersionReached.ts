import { CCommon } from "#Common/CGameCommon";

/** Whether the running client is at least the version that the common parameter at this path asks for. */
export function isVersionReached(path: string): boolean {
  const version: unknown = CCommon.GetParamByPath(path);
  return typeof version === "string" && CCommon.Get().VersionCompare(version) <= 0;
}
