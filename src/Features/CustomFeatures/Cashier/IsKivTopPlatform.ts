import { CCommon } from "#Common/CGameCommon";
import { KIVCOM_PLATFORM_IDS } from "#Features/CustomFeatures/Cashier/CashierConstants";

/** Whether this is the web portal, or the edition that belongs to it. */
export function IsKivTopPlatform(): boolean {
  const common = CCommon.Get();
  return KIVCOM_PLATFORM_IDS.includes(common.GetWebPlatformId()) || common.IsYorvNonVip();
}
