import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { readJson } from "#CorvelFramework/Utils/readJson";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { KezAssetsManager } from "#KEZ/KezAssetsManager";

/** The paths of the art for the card of a store coupon, below the folder of the inbox. */
export class CouponConfig {
  bg = "InboxItem/assets/bg_default.xae";
  left_icon = "InboxItem/reward_envelope.xae";
  middle_icon = "InboxItem/reward_envelope.xae";
  action_button = "InboxItem/assets/butn_coupon.xae";
  ignore_custom_background = false;

  /** Writes into the middle icon what the coupon is worth. */
  UpdateMiddleIcon(_layer: AELayer, _envelope: JEnvelope) {}
}

/** The art for coupons that name no item: they lower prices. */
export class KivCashCouponConfig extends CouponConfig {
  override bg = "InboxItem/assets/bg_cash.xae";
  override left_icon = "InboxItem/assets/icon_cash.xae";
  override middle_icon = "InboxItem/assets/reward_cash.xae";

  /** Shows the most that the coupon can bring, in percent or in dollars; without numbers, the text of the art. */
  override UpdateMiddleIcon(layer: AELayer, envelope: JEnvelope) {
    const place = layer.FirstLayer("num_cash_value");
    const label = place && AELayerSource.GetSmoothNumChangeLabel(place);
    const key = envelope.GetExternalAssetsKeys()?.statsAssetKey;
    const pack = key ? KezAssetsManager.GetCachedAsset(key) : null;
    const stats = readJson(pack?.items?.find(({ name }) => name === "storeCouponStats")?.meta_info);
    if (!label || typeof stats?.maxPercentage !== "number" || typeof stats.maxAbsoluteValue !== "number") return;
    const { maxPercentage, maxAbsoluteValue } = stats;
    if (maxPercentage > maxAbsoluteValue) label.SetPrefix("").SetEndPrefix("%").SetNum(maxPercentage);
    else label.SetPrefix("$").SetEndPrefix("").SetNum(maxAbsoluteValue);
  }
}

/** Returns the art for a coupon with these items; null stands for a coupon that names no item. */
export function GetCouponConfig(skuList: readonly number[] | null): CouponConfig {
  return skuList === null ? new KivCashCouponConfig() : new CouponConfig();
}
