import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { ConfirmationPopupDelegatesRegistry } from "#Common/SkuDelegates/ConfirmationPopupDelegatesRegistry";
import { CFile } from "#CorvelFramework/File/CFile";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import type { MetaItemQuestion } from "#Features/Common/MetaItem/MetaItemData";
import { type MarketingItem, ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { FEATURE_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { CashierFeature } from "#Features/CustomFeatures/Cashier/CashierFeature";
import { GemsConfirmationPopupDelegate } from "#Features/CustomFeatures/Cashier/GemsConfirmationPopupDelegate";

/** Gives gems the icons of the store's art, wherever rewards are shown. */
export class CashierMarketingHandler extends ProcessingMarketing {
  /** The folder of the art; null until it is there. */
  path: string | null = null;

  constructor(readonly feature: CashierFeature) {
    super();
    const delegate = new GemsConfirmationPopupDelegate(feature);
    ConfirmationPopupDelegatesRegistry.Get().Register(eKezBundleId.CurrencyGems, delegate, feature);
  }

  /** Sets the folder of the art. Gems keep the icons of the first folder. */
  setPath(path: string) {
    this.path = `${path}/`;
    const tools = FeaturesMMTools.Get();
    if (!tools.GetResourcePath(FEATURE_NAME)) tools.AddResourcePath(FEATURE_NAME, `${path}/mm_data/`);
  }

  override ProcessFeatureBundle(
    id: number,
    data: any,
    additionalParams: MetaItemQuestion | null = null,
  ): MarketingItem[] {
    if (id !== eKezBundleId.CurrencyGems || !additionalParams) return [];
    const { size, isStroke } = additionalParams;
    const folder = FeaturesMMTools.Get().GetResourcePath(FEATURE_NAME);
    const path = `${folder}items/${size}/item${isStroke ? "_stroke" : ""}.xae`;
    return new CFile(path).IsExist() ? [{ path, amount: data.amount }] : [];
  }
}
