import { expect, it, test } from "vitest";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CNode } from "#CorvelFramework/CNode";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { GetCouponConfig } from "#Features/CustomFeatures/Inbox/main/Cards/Coupon/CouponConfig";
import { envelopeOf } from "#Features/CustomFeatures/Inbox/main/Envelopes/envelopeKinds";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxRewardCreator } from "#Features/CustomFeatures/Inbox/main/Rewards/InboxRewardCreator";
import { RewardsCoins } from "#Features/CustomFeatures/Inbox/main/Rewards/RewardsCoins";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { box, label, layer, num, sprite } from "#headless/compositions/art";
import { Files } from "#headless/files/Files";
import { host } from "#headless/testing";
import { KezAssetsManager } from "#KEZ/KezAssetsManager";

const line = () => layer("line", [label("description")]);
host.art({
  "Test/coins": {
    parts: [box("coins", "horizontal", [sprite("promo_badge_ph"), num("num_coins")])],
  },
  "Test/reward": {
    parts: [sprite("item_ph", { size: [50, 50] }), box("description", "vertical", [line(), line()])],
  },
  "Test/badge": { parts: [label("extra_coins", { text: "SALE" })] },
  "Test/cash": { parts: [layer("ph_reward", [num("num_cash_value")])] },
});
host.get(Files).write("Test/icon.png", "picture");
const data = (more: Partial<SkuAssetResolveData> = {}) =>
  Object.assign(new SkuAssetResolveData(5, {}, ""), { amount: 1500 }, more);

test.each<[string, string, number, number, string | undefined]>([
  ["no badge", "", 0, 1, undefined],
  ["a badge without a number", "Test/badge.xae", 0, 2, "SALE"],
  ["a badge with the percentage", "Test/badge.xae", 25, 2, "+25%"],
  ["a badge that is a picture", "Test/icon.PNG", 25, 2, undefined],
  ["a badge of an unknown kind", "Test/icon.gif", 25, 2, undefined],
])("shows coins with %s", (_what, badge, percentage, parts, text) => {
  const resource = new CAEPlayer("Test/coins");
  new RewardsCoins().InitWithExtra(resource, data(), "inbox_offer", badge, percentage);
  expect(resource.FirstNumLabel("num_coins")?.GetNum()).toBe(1500);
  expect(resource.FirstLayer("coins")!.GetDboxItems().length).toBe(parts);
  expect(resource.FirstFontLabel("promo_badge_ph/extra_coins", true)?.GetText()).toBe(text);
});

test.each<[Record<string, string>, string[]]>([
  [{ firstLine: "1", secondLine: "2", additionalLine: "3", thirdLine: "4" }, ["1", "2", "3", "4"]],
  [{ firstLine: "1", secondLine: "" }, ["1"]],
  [{ thirdLine: "4" }, ["4"]],
  [{}, []],
])("describes a reward by %j", (description, lines) => {
  const resource = new CAEPlayer("Test/reward");
  const reward = InboxRewardCreator.create(data());
  reward.init(resource, data({ description }), "inbox_offer");
  const items = resource.FirstLayer("description")!.GetDboxItems();
  expect(items.map((item) => AELayerSource.GetBMFontLabel(item.FirstLayer("description")!)?.GetText())).toEqual(lines);
});

test.each<[string, object | null, string, number]>([
  ["more percent than dollars", { maxPercentage: 30, maxAbsoluteValue: 5 }, "", 30],
  ["more dollars than percent", { maxPercentage: 5, maxAbsoluteValue: 30 }, "$", 30],
  ["unknown", null, "", 0],
])("writes on a coupon for everything what it can bring: %s", (_what, stats, prefix, value) => {
  const shop = host.get(StorefrontServer);
  const key = `Stats ${_what}`;
  shop.packs.set(key, [{ name: "storeCouponStats", type: 0, meta_info: JSON.stringify(stats) }]);
  KezAssetsManager.GetAssetById(key, new CNode(), { successCb: () => {}, failCb: () => {} });
  host.advance(1);
  const coupon = envelopeOf({
    envelopeId: "a",
    type: InboxItemType.STORE_COUPON,
    body: { assetKeys: { statsAssetKey: key } },
  })!;
  coupon.Init();
  const card = new CAEPlayer("Test/cash");
  GetCouponConfig(coupon.GetSKUList()).UpdateMiddleIcon(card.FirstLayer("ph_reward")!, coupon);
  const label = card.FirstNumLabel("num_cash_value")!;
  expect([label.GetPrefix(), label.GetNum()]).toEqual([prefix, value]);
});

it("has one look for coupons that are good for an item, and one for the others", () => {
  expect(GetCouponConfig([-1]).bg).toBe("InboxItem/assets/bg_default.xae");
  expect(GetCouponConfig(null).bg).toBe("InboxItem/assets/bg_cash.xae");
});
