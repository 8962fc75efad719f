import { afterEach, beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { engine } from "#engine";
import type { CashierFeature } from "#Features/CustomFeatures/Cashier/CashierFeature";
import "#Features/CustomFeatures/Cashier/CashierFeature";
import type { CouponsComponent } from "#Features/CustomFeatures/Cashier/Coupons/CouponsComponent";
import { CASHIER_FOLDER, cashierArt } from "#headless/art/cashier";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { stockStore, storeOption } from "#headless/commerce/stockStore";
import type { Part } from "#headless/compositions/art";
import { Features } from "#headless/features/Features";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";

const { Coins, Album8CardPack, CurrencyGems } = eKezBundleId;
const [server, shop, features] = [host.get(Server), host.get(StorefrontServer), host.get(Features)];
const CLAIMED = "ClaimedKezCouponId";
const DAY = 86400;

let feature: CashierFeature;

host.art(cashierArt());
beforeEach(() => {
  server.reset();
  shop.reset();
});
afterEach(() => {
  host.get(PopupQueue).closeAll();
  features.delete(21);
  host.advance(1);
});

/** An option with a coupon for each item: `coupons` says by the item's id how many seconds its coupon has left. */
const option = (coupons: Record<number, number>) => {
  const skuIds = Object.keys(coupons).map(Number);
  const item = (skuId: number) => ({
    latestSkuState: { skuId, data: { amount: 20 } },
    skuMetadata: { appliedBenefits: [{ type: "COUPON", couponId: skuId % 1000 }] },
  });
  const activatedStoreCoupons = skuIds.map((skuId) => ({ couponId: skuId % 1000, ttl: coupons[skuId] }));
  return storeOption(1, { more: skuIds.map(item), activatedStoreCoupons });
};
function open(
  coupons: Record<number, number>,
  seconds = 4,
  gemCoupons: Record<number, number> = { [CurrencyGems]: DAY },
  prepare = () => {},
) {
  stockStore(host, { coins: [option(coupons)], gems: [option(gemCoupons)] });
  prepare();
  features.start(21);
  host.advance(1);
  feature = features.running.get(21)!.client.active as CashierFeature;
  CCasinoSceneManager.Get().RunEventWithID(engine.EVENT_OPEN_CASHIER);
  host.advance(seconds);
}
const strip = () => feature.mainScreen!.components.get("CoinsCouponComponent") as CouponsComponent;
const player = (name: string) => feature.mainScreen!.m_res!.FirstAEPlayer(name)!;
/** The kind of coupon that a strip shows. */
const kind = (name = "ae_coupon_flow") => player(name).FirstAEPlayer("ae_coupons_changing")!.GetLoopPoint()!.GetName();
const time = () => player("ae_timer_colorize_1").FirstFontLabel("sale_ends_timer_")!.GetText();
const isTimeShown = () => feature.mainScreen!.m_res!.FirstLayer("ae_coupon_timer")!.GetActive();
const hasTouches = () => feature.mainScreen!.GetIsTouchesOn();

it("shows the time of a single coupon on its last day", () => {
  open({ [Coins]: DAY + 10 });
  expect([kind(), time(), isTimeShown(), hasTouches()]).toEqual(["coins_coupon", "1d 00h", false, true]);
  host.advance(10);
  expect([time(), isTimeShown()]).toEqual(["23h 59m", true]);
});

it("lets several coupons take turns, and those of the other tab", () => {
  open({ [Album8CardPack]: 2 * DAY, [Coins]: 3 * DAY }, 5);
  expect([kind(), isTimeShown()]).toEqual(["packs_coupon", true]);
  const shown = new Set([time()]);
  const kinds = [kind()];
  for (let second = 0; second < 12; second++) {
    host.advance(1);
    shown.add(time());
    if (kinds.at(-1) !== kind()) kinds.push(kind());
  }
  expect([kinds, [...shown]]).toEqual([
    ["packs_coupon", "coins_coupon", "packs_coupon", "coins_coupon"],
    ["1d 23h", "2d 23h"],
  ]);
  host.press(feature.mainScreen!.m_res!.FirstButton("btn_bottom_gems"));
  host.advance(5);
  expect([kind(), strip().couponsInfo.length, strip().rotationSeq]).toEqual(["gems_coupon", 1, null]);
});

test.each([
  ["beside another one", { [Album8CardPack]: DAY, [Coins]: DAY }, 1, "packs_coupon"],
  ["alone", { [Coins]: DAY }, -1, "packs_coupon"],
])("lets a coupon that was just claimed fly in %s", (_what, coupons, index, other) => {
  CConfig.SetValue(CLAIMED, Coins % 1000);
  open(coupons, 2);
  expect([strip().currentCouponIndex, kind("ae_coupon_flow_second")]).toEqual([index, other]);
  expect(CConfig.GetValue(CLAIMED, engine.eConfigType.eCT_int)).toBeFalsy();
  let landings = 0;
  feature.mainScreen!.onCouponAnimationEnded.AddEventListener(strip(), () => landings++);
  host.advance(4);
  expect([strip().currentCouponIndex, kind(), hasTouches(), landings]).toEqual([0, "coins_coupon", true, 1]);
});

test.each<[string, (art: string) => string, () => void]>([
  ["that can't land", (art) => art.replace("turn_off_coupon", "none"), () => {}],
  [
    "that has gone",
    (art) => art,
    () => {
      shop.pages[0]!.options = [storeOption(1, { coins: 5 })];
      feature.refreshPaymentPages();
    },
  ],
])("doesn't hold the player up for a coupon %s", (_what, change, prepare) => {
  const art = cashierArt();
  const screen = JSON.parse(change(JSON.stringify(art[`${CASHIER_FOLDER}cashier`])));
  // The screen takes six seconds to open, much longer than its options.
  Object.assign(
    screen.parts.find(({ name }: Part) => name === "ae_main"),
    { loopPoints: { hide: 6 }, duration: 7 },
  );
  host.art({ ...art, [`${CASHIER_FOLDER}cashier`]: screen });
  CConfig.SetValue(CLAIMED, Coins % 1000);
  open({ [Coins]: DAY }, 1, undefined, () => server.answer("GET", "cdn/store.zip", { status: 500 }));
  prepare();
  host.advance(12);
  expect([hasTouches(), strip().couponsInfo.every(({ isAnimated }) => isAnimated)]).toEqual([true, true]);
  host.art(art);
});

it("loads the pages again also for a coupon of the other tab", () => {
  open({ [Coins]: 20 });
  host.press(feature.mainScreen!.m_res!.FirstButton("btn_bottom_gems"));
  shop.pages[0]!.options = [storeOption(1, { coins: 5 })];
  host.advance(20);
  expect(feature.kezManager!.cashierKezPage!.options![0]!.coupons).toBeUndefined();
});

it("loads the pages again also for a coupon that ran out while the store came in, but not for one that had before", () => {
  open({ [Coins]: 1 }, 0.3, { [CurrencyGems]: -1 });
  shop.pages[0]!.options = [storeOption(1, { coins: 5 })];
  host.advance(10);
  expect(feature.kezManager!.cashierKezPage!.options![0]!.coupons).toBeUndefined();
  server.calls.length = 0;
  host.advance(10);
  expect(server.calls).toEqual([]);
});

it("loads the pages again when a coupon has run out", () => {
  open({ [Album8CardPack]: 20, [Coins]: 20 }, 10);
  expect(strip().couponsInfo).toHaveLength(2);
  shop.pages[0]!.options = [option({ [Coins]: DAY })];
  host.advance(15);
  expect([strip().couponsInfo.length, kind(), time()]).toEqual([1, "coins_coupon", "23h 59m"]);
  shop.pages[0]!.options = [storeOption(1, { coins: 5 })];
  strip().onCouponEnded();
  host.advance(1);
  expect(strip().couponsInfo).toEqual([]);
});
