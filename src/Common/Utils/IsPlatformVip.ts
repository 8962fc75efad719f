import { CCommon } from "#Common/CGameCommon";

/** Whether the client runs in the Yorv edition, or on one of the web platforms for VIP players. */
export function IsPlatformVip(): boolean {
  const common = CCommon.Get();
  return common.IsYorv() || common.IsVip();
}
