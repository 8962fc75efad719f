import { CCommon } from "#Common/CGameCommon";
import { KIVCOM_PLATFORM_IDS } from "#Features/CustomFeatures/Cashier/CashierConstants";

/** The edition or the web platform for VIP players. */
export function IsPlatformVip(): boolean {
  const common = CCommon.Get();
  return common.IsYorv() || common.IsYorvStandalone() || common.IsVip();
}

/** The web portal, or the edition that belongs to it. */
export function IsKivTopPlatform(): boolean {
  const common = CCommon.Get();
  return KIVCOM_PLATFORM_IDS.includes(common.GetWebPlatformId()) || common.IsYorvNonVip();
}
