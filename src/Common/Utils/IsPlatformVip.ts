import { CCommon } from "#Common/CGameCommon";

/** Whether this is the edition or one of the web platforms for VIP players. */
export function IsPlatformVip(): boolean {
  const common = CCommon.Get();
  return common.IsYorv() || common.IsVip();
}
