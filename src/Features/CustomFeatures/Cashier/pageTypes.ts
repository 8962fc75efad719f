import { CCommon } from "#Common/CGameCommon";
import { featuresList } from "#Features/Base/featuresList";

/** What the servers set for a feature. */
export interface FeatureParams {
  id: number;
  paymentPageType?: unknown;
}

export function getFeatureParams(featureId: number): FeatureParams | undefined {
  const features = CCommon.GetParamByPath("js_engine,features");
  return Array.isArray(features) ? features.find((params) => params?.id === featureId) : undefined;
}

/** The type of the payment page that a feature sells from; 0 when it has none. */
export function getPaymentPageType(featureId: number): number {
  const type = getFeatureParams(featureId)?.paymentPageType;
  return typeof type === "number" ? type : 0;
}

/** The type of the page for the coins tab. */
export function getCashierPPType(): number {
  return getPaymentPageType(featuresList.eJF_Cashier);
}

/** The type of the page for the gems tab. */
export function getGemShopPPType(): number {
  return getPaymentPageType(featuresList.eJF_SecondCurrency);
}
