import { afterEach, beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { engine } from "#engine";
import type { DenomConfig } from "#Features/CustomFeatures/Cashier/CashierConfig";
import type { CashierFeature } from "#Features/CustomFeatures/Cashier/CashierFeature";
import "#Features/CustomFeatures/Cashier/CashierFeature";
import type { CashierBaseDenomCoinsView } from "#Features/CustomFeatures/Cashier/Denominations/CashierBaseDenomCoinsView";
import type { DenomsComponent } from "#Features/CustomFeatures/Cashier/Tabs/DenomsComponent";
import { cashierArt } from "#headless/art/cashier";
import { giveRewardIcons } from "#headless/art/rewardIcons";
import { Storefront } from "#headless/commerce/Storefront";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { COINS_PAGE, GEMS_PAGE, stockStore, storeOption } from "#headless/commerce/stockStore";
import { compositionIn } from "#headless/compositions/Composition";
import { Features } from "#headless/features/Features";
import { Server } from "#headless/network/Server";
import { LoyaltyProgramme } from "#headless/player/LoyaltyProgramme";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host, press as pressSeen } from "#headless/testing";
import { Clock } from "#headless/utilities/Clock";

const [server, shop, features] = [host.get(Server), host.get(StorefrontServer), host.get(Features)];
const loyalty = host.get(LoyaltyProgramme);
let feature: CashierFeature;
let reports: Record<string, any>[];

type Stock = Parameters<typeof stockStore>[1] & { offers?: typeof shop.pages };
const open = ({ offers = [], ...stock }: Stock = {}, prepare = () => {}) => {
  stockStore(host, stock);
  prepare();
  shop.pages.push(...offers);
  features.start(21);
  host.advance(1);
  feature = features.running.get(21)!.client.active as CashierFeature;
  CCasinoSceneManager.Get().RunEventWithID(engine.EVENT_OPEN_CASHIER);
  host.advance(5);
};
const press = (name: string) => host.press(feature.mainScreen!.m_res!.FirstButton(name));
const strip = (pageType = COINS_PAGE): DenomsComponent => feature.mainScreen!.tabComponent!.tabs.get(pageType)!;
const card = () => strip().coinsViews[0]!;
const coins = (count: number) => Array.from({ length: count }, (_, at) => storeOption(at + 1, { coins: 100 }));

giveRewardIcons();
host.art(cashierArt());

beforeEach(() => {
  server.reset();
  shop.reset();
  loyalty.isActivated = false;
  reports = [];
  host.replace("JsReportCustomEvent", (topic, body) => reports.push({ topic, ...JSON.parse(body) }));
});

afterEach(() => {
  host.get(PopupQueue).closeAll();
  features.delete(21);
  host.advance(1);
});

const top = { denomTop: "top_big_1" };
test.each<[string, number, DenomConfig[], string[]]>([
  ["one option", 1, [], ["1 big"]],
  ["three options", 3, [], ["1 big", "2 big", "3 big"]],
  ["five options", 5, [], ["1 big", "2 big", "3 big", "4 small", "5 small"]],
  ["eight options", 8, [], ["1 big", "2 big", "3 big", "4 small", "5 small", "6 small"]],
  [
    "what the configuration lists",
    3,
    [
      { denom: 3, denomSize: "big", ...top },
      { denom: 1 },
      { denom: 2, denomSize: "small", ...top },
      { denom: 9, denomSize: "big", ...top },
    ],
    ["3 big", "2 small"],
  ],
  [
    "the last entry for an option",
    3,
    [
      { denom: 2, denomSize: "big", ...top },
      { denom: 1, denomSize: "big", ...top },
      { denom: 2, denomSize: "small", ...top },
    ],
    ["2 small", "1 big"],
  ],
  ["nothing when there is no art for the only option", 1, [{ denom: 1, denomSize: "big", denomTop: "none" }], []],
])("shows %s", (_what, count, coinsDenoms, expected) => {
  open({ coins: coins(count), config: { coinsDenoms } });
  const views = feature.mainScreen ? (strip().denoms as CashierBaseDenomCoinsView[]) : [];
  expect(views.map((view) => `${view.option.id} ${view._big ? "big" : "small"}`)).toEqual(expected);
  const places = views.map((view) => view.placeholder!.GetPosition()[0]);
  expect(places).toEqual([...places].sort((one, other) => one - other));
  expect(strip().denomLayer!.GetDboxItems()).toHaveLength(expected.length);
  expect(feature.mainScreen!.GetIsTouchesOn()).toBe(true);
});

it("reports which option was bought, also in a configured order", () => {
  const order = [3, 1, 2];
  const config = { coinsDenoms: order.map((denom) => ({ denom, denomSize: "big", ...top })) };
  for (const place of order.keys()) {
    open({ coins: coins(3), config });
    reports = [];
    pressSeen("btn_price", place);
    host.advance(0.2);
    const [sheet] = reports.filter(({ topic }) => topic === "cashier-opening-tracking");
    const bought = sheet!.cashier_tabs[0].offers.filter(({ purchased }: any) => purchased);
    expect(bought).toEqual([expect.objectContaining({ kez_page_option_id: order[place] })]);
    host.get(PopupQueue).closeAll();
    features.delete(21);
  }
});

it("shows gems in the order of their amounts, and scrolls to the option that stands out", () => {
  const gems = [100, 500, 50].map((amount, at) => storeOption(at + 1, { gems: amount }));
  const highlighted = { additionalData: { highlightDenom: true } };
  open({ gems, coins: coins(6).map((option, at) => ({ ...option, ...(at === 4 && highlighted) })) });
  expect(strip().getVisibleDenoms()).toEqual([2, 3, 4, 5]);
  press("btn_bottom_gems");
  host.advance(5);
  expect(strip(GEMS_PAGE).denoms.map((view) => view.option.id)).toEqual([2, 1, 3]);
});

it("comes in with all of its options, whose coupon shows, also by art that is there at once", () => {
  const art = cashierArt();
  const text = JSON.stringify(art).replaceAll('"start_scrolling":0.5', '"start_scrolling":0');
  host.art(JSON.parse(text.replace('{"hide":1}', "{}")));
  const raised = (skuId: number) => ({
    latestSkuState: { skuId, data: { amount: 150 } },
    skuMetadata: { initialSkuState: { data: { amount: 100 } }, appliedBenefits: [{ type: "COUPON", couponId: 8 }] },
  });
  const activatedStoreCoupons = [{ couponId: 8, ttl: 1000 }];
  host.get(Storefront).couponsWithOldValues.add(8);
  const { Coins, CurrencyGems } = eKezBundleId;
  const options = (skuId: number) =>
    coins(6).map((_, at) => storeOption(at + 1, { more: [raised(skuId)], activatedStoreCoupons }));
  const stock = { coins: options(Coins), gems: options(CurrencyGems) };
  open(stock, () => server.answer("GET", "cdn/store.zip", { status: 500 }));
  press("btn_bottom_gems");
  host.advance(5);
  host.art(art);
  const amounts = (pageType: number, name: string) =>
    strip(pageType).denoms.map((view) => view.player!.FirstNumLabel(name)!.GetNum());
  expect(amounts(COINS_PAGE, "num_coins_amount_")).toEqual(Array(6).fill(150));
  expect(amounts(GEMS_PAGE, "num_gems_amount_")).toEqual(Array(6).fill(150));
});

// The rewards of an option

const { GlissomWheelEnhanced, KVOR } = eKezBundleId;
const item = (skuId: number, data = {}) => ({ latestSkuState: { skuId, data: { amount: 1, ...data } } });
/** How many rewards the face of an option shows: beside the rows, and in each row. */
const onFace = () => {
  const grid = card().player!.FirstLayer("items_grid")!;
  const isFilled = (cell: AELayer | null) => cell?.FirstLayer("ph_item")?.GetType() === engine.ETtype.ET_Sprite;
  const rows = grid.FirstLayer("items_right")?.GetDboxItems() ?? [];
  return [
    isFilled(grid.FirstLayer("extra_item")) || isFilled(grid.FirstLayer("game_icon")) ? 1 : 0,
    ...rows.map((row) => row.GetDboxItems().filter(isFilled).length),
  ];
};
const hidden = () => card().player!.FirstAEPlayer("btn_info/ae_norm_i", true)!.FirstFontLabel("amount_")!.GetText();
const listed = () => {
  host.press(card().player!.FirstButton("btn_info"));
  return card().player!.FirstLayer("SCROLL_LAYER")!.GetDboxItems().length;
};

test.each<[string, ReturnType<typeof item>[], object, (number | string)[]]>([
  ["none", [], {}, [0, "", 0]],
  ["three", [item(7), item(8), item(9)], {}, [0, 3, "", 3]],
  ["eight", [7, 8, 9, 10, 11, 12, 13, 14].map((id) => item(id)), {}, [0, 3, 3, "+2", 8]],
  [
    "one that stands out, and five",
    [7, 8, 9, 10, 11, 12].map((id) => item(id)),
    { extraMetaItem: 9 },
    [1, 2, 2, "+1", 6],
  ],
  ["only one that stands out", [item(7)], { extraMetaItem: 7 }, [1, "", 1]],
])("shows as many rewards as there is room for: %s", (_what, more, additionalData, expected) => {
  open({ coins: [storeOption(1, { coins: 10, more, additionalData })] });
  expect([...onFace(), hidden(), listed()]).toEqual(expected);
});

it("keeps the last places in view for some rewards, and the first for the one that leads", () => {
  const more = [GlissomWheelEnhanced, KVOR, 7, 8, 9, 10].map((id) => item(id));
  const additionalData = { extraMetaItem: KVOR };
  const config = {
    coinsDenoms: [
      {
        denom: 1,
        icons: [
          { file: "gift", position: 3 },
          { file: "lost", extra: true },
        ],
      },
    ],
  };
  host.art({ "$assets/storefront/PaymentPage_2010/ui_assets/ExtraRewards/gift": {} });
  open({ coins: [storeOption(1, { coins: 10, more, additionalData })], config });
  const infos = card().bundleItems.map(({ _info }) => _info.skuId ?? _info.iconPath?.split("/").at(-1));
  expect(infos).toEqual([KVOR, GlissomWheelEnhanced, "gift.xae", 7, 8, 9, 10]);
  const ordered = card()._reorderRewards(card().bundleItems.slice(1), 4);
  expect(ordered.map(({ _info }) => _info.skuId)).toEqual([undefined, 7, 8, GlissomWheelEnhanced, 9, 10]);
  const one = card()._reorderRewards(card().bundleItems.slice(0, 2), 1);
  expect(one.map(({ _info }) => _info.skuId)).toEqual([KVOR, GlissomWheelEnhanced]);
});

it("shows and reports by how much a coupon has raised the card packs", () => {
  const packs = {
    ...item(eKezBundleId.Album8CardPack, { amount: 4 }),
    skuMetadata: { initialSkuState: { data: { amount: 2 } }, appliedBenefits: [{ type: "COUPON", couponId: 8 }] },
  };
  const activatedStoreCoupons = [{ couponId: 8, ttl: 1000 }];
  host.get(Storefront).couponsWithOldValues.add(8);
  open({ coins: [storeOption(1, { coins: 5, more: [packs], activatedStoreCoupons })] });
  const amounts = card().player!.FirstLayer("items_grid")!.FindByName("mult_");
  const texts = amounts.map((layer) => AELayerSource.GetBMFontLabel(layer)?.GetText());
  expect(texts).toEqual(expect.arrayContaining(["x2", "x4"]));
  const [sales] = reports.filter(({ topic }) => topic === "cashier-ui-sales-offers-tracking");
  expect(JSON.parse(sales!.activated_coupons)).toEqual([{ coupon_id: 8, percentage: 200, coupon_type_id: 3 }]);
});

it("opens the list of rewards and closes it, and takes it to its top again", () => {
  open({ coins: [storeOption(1, { coins: 10, more: [item(7)] })] });
  const plate = card().player!.FirstLayer("info_plate")!;
  const press = (name: string) => {
    const isPressed = host.press(card().player!.FirstButton(name));
    host.advance(2);
    return [isPressed, plate.GetActive(), card().infoPlateActive];
  };
  reports = [];
  expect(press("btn_arrow_info")).toEqual([false, false, false]);
  expect(press("btn_info")).toEqual([true, true, true]);
  expect(reports).toMatchObject([{ component_id: 4, page_type_id: COINS_PAGE, action_id: 5, denoms: [1] }]);
  expect(press("btn_info")[0]).toBe(false);
  expect(press("btn_arrow_info")).toEqual([true, false, false]);
  expect(press("btn_info")).toEqual([true, true, true]);
});

it.each<[DenomConfig, string[], string, number | undefined]>([
  [{ moreCoinsPercent: 25 }, ["more_coins"], "25", 25],
  [{ badge: { design: "more_coins", percent: 30 } }, ["more_coins"], "30", undefined],
  [{ badge: { design: "best_deal", percent: 30 } }, ["best_deal"], "", undefined],
  [{}, [], "", undefined],
])("marks an option with what %j says", (config, states, percent, reported) => {
  open({ coins: coins(1), config: { coinsDenoms: [{ denom: 1, ...config }] } });
  const badge = card().player!.FirstAEPlayer("ae_red_badge")!;
  const back = compositionIn(host.behind(badge.FirstLayer("badge_back")!));
  expect([back?.activeStates, badge.FirstFontLabel("percent_")!.GetText()]).toEqual([states, percent]);
  const [sales] = reports.filter(({ topic }) => topic === "cashier-ui-sales-offers-tracking");
  expect(sales!.sales_percent).toBe(reported);
});

// The offer for a limited time

const openWithTlpo = (offer: object = {}, option = storeOption(1, { coins: 10 })) => {
  const counts = { maxPurchaseCount: 3, currentPurchaseCount: 1 };
  shop.offer({ triggerId: 61, offerId: "tlpo", paymentPageId: 610, timeToFinishInSec: 40, ...counts, ...offer });
  open({ config: { tlpo: { title: "Now!" } }, offers: [{ pageId: 610, pageTypeId: 9, options: [option] }] });
  const { player } = strip().tlpoView!;
  return {
    text: (name: string) => player!.FirstFontLabel(name)?.GetText(),
    at: (name: string) => player!.FirstAEPlayer(name)!.GetLoopPoint()?.GetName(),
    states: (name: string) => compositionIn(host.behind(player!.FirstLayer(name)!))?.activeStates,
    press: (name: string) => host.press(player!.FirstButton(name)),
  };
};

it("counts the offer for a limited time down to its end", () => {
  const { text, at } = openWithTlpo();
  expect([text("tlpo_name_"), text("claims_"), text("timer_gold_"), at("ae_change_color")]).toEqual([
    "Now!",
    "2/3",
    "0m 34s",
    "default",
  ]);
  host.advance(10);
  expect([text("timer_gold_"), at("ae_change_color"), at("ae_main_denom")]).toEqual(["0m 24s", "red", "regular"]);
  host.advance(30);
  expect([text("timer_gold_"), at("ae_main_denom")]).toEqual(["0m 00s", "end_timer"]);
});

it("ends that offer by the clock of the device", () => {
  const clock = host.get(Clock);
  const { text } = openWithTlpo();
  clock.deviceAhead = 20;
  host.advance(1);
  expect([text("timer_gold_"), feature.isTlpoActive()]).toEqual(["0m 13s", true]);
  clock.deviceAhead = 60;
  expect(feature.isTlpoActive()).toBe(false);
  clock.deviceAhead = 0;
});

it("shows that offer without a limit, and without coins", () => {
  const { states, text } = openWithTlpo({ maxPurchaseCount: 0 }, storeOption(1, { more: [item(7)] }));
  expect([states("bottom_info"), states("coins_grid_alignment"), states("info_plate")]).toEqual([
    ["timer"],
    ["no_coins"],
    ["no_coins"],
  ]);
  expect(text("claims_")).toBe("");
});

it("turns its info button into an arrow, and sells it under its own name", () => {
  const { press, states } = openWithTlpo();
  press("btn_info_tlpo_long");
  host.advance(2);
  expect([states("infoBtns"), strip().tlpoView!.infoPlateActive]).toEqual([["short"], true]);
  press("btn_info_tlpo");
  host.advance(2);
  expect([states("infoBtns"), strip().tlpoView!.infoPlateActive]).toEqual([["long"], false]);
  const starts = host.record("JsPurchaseHandlerStartBuyKezItem");
  reports = [];
  press("btn_price");
  host.advance(1);
  const [, page, option, , triggerId, offerId] = starts[0]!;
  expect([page, JSON.parse(option).sourceTypeId, triggerId, offerId]).toEqual([61, 178, 61, "tlpo"]);
  const [sheet] = reports.filter(({ topic }) => topic === "cashier-opening-tracking");
  expect(sheet!.cashier_tabs[0]).toMatchObject({ kez_offer_id: "tlpo", offers: [{ purchased: 1 }, {}, {}, {}] });
});
