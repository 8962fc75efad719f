import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import type { Vector } from "#engine";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import type { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { InboxGemsGroupDelegate } from "#Features/CustomFeatures/SecondCurrency/InboxGemsGroupDelegate";
import { InboxGemsSkuDelegate } from "#Features/CustomFeatures/SecondCurrency/InboxGemsSkuDelegate";
import { DP_GEM_SHOP } from "#Features/CustomFeatures/SecondCurrency/SecondCurrencyConstants";
import type { SecondCurrencyFeature } from "#Features/CustomFeatures/SecondCurrency/SecondCurrencyFeature";
import { SecondCurrencyShootingSkuDelegate } from "#Features/CustomFeatures/SecondCurrency/SecondCurrencyShootingSkuDelegate";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import {
  SC_FEATURE_NAME,
  SC_GEMS_FLIGHT_DURATION,
  secondCurrencyProtocolCode,
} from "#Features/FMMProtocols/SecondCurrencyProtocol";

const { CurrencyGems } = eKezBundleId;

/** The number of the gem shop among the actions of in-app messages. */
const GEM_SHOP_ACTION = 105;

/** Delivers gems, from the inbox too. The feature makes a new one for each top panel. */
export class SecondCurrencyMarketingHandler extends ProcessingMarketing {
  constructor(readonly feature: SecondCurrencyFeature) {
    super();
    this.SetName(feature.GetName());
    const inbox = InboxSkuDelegatesRegistry.Get();
    const flights = ShootingDelegatesRegistory.Get();
    // The delegates of an earlier handler stay registered, and do the same.
    if (!inbox.GetGroupDelegate(CurrencyGems)) {
      inbox.RegisterGroupDelegate([CurrencyGems], new InboxGemsGroupDelegate(), feature);
    }
    if (!inbox.HasDelegate(CurrencyGems)) inbox.Register(CurrencyGems, new InboxGemsSkuDelegate(), feature);
    if (!flights.HasDelegate(CurrencyGems)) {
      flights.Register(CurrencyGems, new SecondCurrencyShootingSkuDelegate(feature), feature);
    }
  }

  override IsDeeplink(action: string): boolean {
    return action === DP_GEM_SHOP;
  }

  override GetDeeplinkActionName(actionType: number): string {
    return actionType === GEM_SHOP_ACTION ? DP_GEM_SHOP : "";
  }

  override ProcessFeatureShootingMetaItem(
    { skuId, amount }: { skuId: number; amount: number },
    shootingParams: ShootingMetaItemParams,
    startPosition: Vector,
  ): number {
    if (skuId !== CurrencyGems) return 0;
    shootingParams.duration = Math.max(shootingParams.duration, SC_GEMS_FLIGHT_DURATION);
    const { duration } = shootingParams;
    const command = secondCurrencyProtocolCode.UPDATE_BALANCE_WITH_SHOOTING;
    const payload = { amountToAdd: amount, startPos: startPosition, duration };
    FeatureMessageManager.SendMessage(SC_FEATURE_NAME, { command, payload }, this.feature);
    return duration;
  }
}
