import { expect, it, test } from "vitest";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";
import { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";
import { KezSku } from "#Features/CustomFeatures/Cashier/Pages/KezSku";
import { KezTlpo } from "#Features/CustomFeatures/Cashier/Pages/KezTlpo";
import { Storefront } from "#headless/commerce/Storefront";
import { host } from "#headless/testing";

const { Coins, Album8CardPack, CurrencyGems } = eKezBundleId;
const benefit = (couponId: number, type = "COUPON") => ({ type, couponId });
const coupon = (couponId: number, ttl?: number) => ({ couponId, ttl });

/** An item whose benefits come from these coupons. */
const sku = (skuId: number, ...couponIds: number[]) => ({
  latestSkuState: { skuId, data: { amount: 10 } },
  skuMetadata: { appliedBenefits: [benefit(0, "DISCOUNT"), ...couponIds.map((id) => benefit(id))] },
});
const option = (optionId: number, bundle: object[], activatedStoreCoupons: object[] = [], more = {}) => ({
  optionId,
  bundle,
  activatedStoreCoupons,
  ...more,
});
const page = (...options: object[]) => new KezPage({ pageId: 1, pageTypeId: 201, options } as never);

it("lists the options by their ids", () => {
  expect(page(option(7, []), option(3, []), option(5, [])).options?.map(({ id }) => id)).toEqual([3, 5, 7]);
  expect(new KezPage({ pageId: 1 } as never).getCoupon()).toBeUndefined();
});

test.each([
  [
    "the one that lasts longest",
    page(option(2, [sku(Coins, 8)], [coupon(8, 100)]), option(3, [sku(Coins, 8)], [coupon(8, 300)])),
    300,
  ],
  ["that of the first benefit", page(option(2, [sku(Coins, 8, 9)], [coupon(9, 100)])), undefined],
  ["none that has run out", page(option(2, [sku(Coins, 8)], [coupon(8, 0), coupon(8)])), undefined],
  ["none of another item", page(option(2, [sku(CurrencyGems, 8)], [coupon(8, 100)])), undefined],
  ["none without benefits", page(option(2, [{ latestSkuState: { skuId: Coins } }, {}], [coupon(8, 100)])), undefined],
])("finds the coupon of the coins: %s", (_what, sold, secondsToEnd) => {
  expect(sold.findCoinCoupon()?.secondsToEnd).toBe(secondsToEnd);
});

it("shows one coupon of a page, and none for gems", () => {
  const priceModifier = { type: "STORE_COUPON", couponId: 5 };
  const album = option(1, [sku(Album8CardPack, 3)], [coupon(3, 50)]);
  const coins = option(2, [sku(Coins, 4)], [coupon(4, 50)]);
  const price = option(3, [], [coupon(5, 50)], { priceModifier });
  expect(page(album).getCoupon()?.id).toBe(3);
  expect(page(album, coins).getCoupon()?.id).toBe(4);
  const all = page(album, coins, price);
  expect([all.getCoupon()?.id, all.isCouponApplyed(), all.showCouponOldValues()]).toEqual([5, true, false]);
  host.get(Storefront).couponsWithOldValues.add(5);
  expect(all.showCouponOldValues()).toBe(true);
  host.advance(50);
  expect(all.isCouponApplyed()).toBe(false);

  const gems = page(option(1, [sku(CurrencyGems, 6)], [coupon(6, 50)]));
  expect([gems.getCoupon(), gems.showCouponOldValues(), gems.findGemCoupon()?.id]).toEqual([undefined, false, 6]);
});

test.each([
  ["a text", "cheap", false, 0],
  ["nothing", null, false, 0],
  ["something else", { type: "SALE", couponId: 4 }, false, 4],
  ["a store coupon", { type: "STORE_COUPON", couponId: 4 }, true, 4],
])("reads what changed a price: %s", (_what, priceModifier, isActive, couponId) => {
  const sold = new KezOption({ priceModifier } as never);
  expect([sold.isKivCashCouponActive(), sold.getKivCashCouponId()]).toEqual([isActive, couponId]);
});

it("finds the named multiplier of an item, and what there was before a coupon", () => {
  const multipliers = [{ multiplierName: "club", multiplierValue: 1.25 }];
  const state = { skuId: Coins, data: { amount: 20 }, multiplierResponse: { multiplierResponse: multipliers } };
  const sold = page(option(1, [sku(Coins)]), option(2, [{ latestSkuState: state }]));
  expect([sold.getMultiplier(Coins, "club"), sold.getMultiplier(Coins, "vyq")]).toEqual([1.25, undefined]);

  const skuMetadata = { initialSkuState: { data: { amount: 15 } } };
  const amounts = [{}, { skuMetadata }].map((more) => new KezSku({ latestSkuState: state, ...more }).amountBaseCoupon);
  expect(amounts).toEqual([20, 15]);
});

test.each([
  [{ timeToFinishInSec: 5, maxPurchaseCount: 0, currentPurchaseCount: 9 }, true],
  [{ timeToFinishInSec: 5, maxPurchaseCount: 2, currentPurchaseCount: 1 }, true],
  [{ timeToFinishInSec: 5, maxPurchaseCount: 2, currentPurchaseCount: 2 }, false],
  [{ timeToFinishInSec: 5, currentPurchaseCount: 0 }, false],
  [{ maxPurchaseCount: 0 }, false],
])("knows whether the offer %j can be bought", (offer, isActive) => {
  const tlpo = new KezTlpo(offer as never);
  expect(tlpo.isActive()).toBe(isActive);
  host.advance(5);
  expect(tlpo.isActive()).toBe(false);
});
