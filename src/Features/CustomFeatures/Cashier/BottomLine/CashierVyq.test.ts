/*
 * Runs the status icon and its tooltip against headless art and a simulated loyalty programme.
 * Each test changes `programme`, builds icons through `show`, and then reads the art, the device
 * setting or the recorded errors. The programme and the setting outlive a test, so `beforeEach`
 * resets them.
 */
import { afterEach, beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { VyqPromosWrapper } from "#Features/Common/VyqPromosWrapper";
import { CashierVyq } from "#Features/CustomFeatures/Cashier/BottomLine/CashierVyq";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";
import { cashierArt } from "#headless/art/cashier";
import { Environment } from "#headless/environment/Environment";
import { LoyaltyProgramme } from "#headless/player/LoyaltyProgramme";
import { host } from "#headless/testing";

/**
 * Written out instead of imported, so that a changed key, which would forget what devices have
 * stored, fails here.
 */
const LIGHTNING = "brimsey_shop_status_boost_lightning";
const programme = host.get(LoyaltyProgramme);
/**
 * Has only what the icon uses of the screen: a node with a feature that plays sounds.
 */
const screen = Object.assign(new CNode(), { feature: { PlaySound() {} } }) as unknown as CashierScreen;
let art: CAEPlayer;

beforeEach(() => {
  host.art(cashierArt("store/"));
  Object.assign(programme, { status: "Gold", level: 3, boosts: [], offerMultipliers: [] });
  CConfig.EraseValue(LIGHTNING);
  art = new CAEPlayer("store/cashier");
  CCasinoSceneManager.Get().AddChild(art);
});
// The scene manager is shared, so the art of one test must not stay in it for the next.
afterEach(() => art.Delete());

const multipliers = { multiplierResponse: [{ multiplierName: "vyqBenefitSubTotalMultiplier", multiplierValue: 1.5 }] };
const coins = { latestSkuState: { skuId: 1600001, multiplierResponse: multipliers } };
const page = new KezPage({ options: [{ optionId: 1, bundle: [coins] }] } as never);
/**
 * Constructs the icon and shows it, as one visit to the store. Passing null for `sold` means no
 * page, since the default replaces only undefined.
 */
const show = (sold: KezPage | null = page, wrapper = new VyqPromosWrapper(true, true)) => {
  const icon = new CashierVyq(screen, art.FirstLayer("icons_bar"), "store", sold, wrapper);
  icon.onShow();
  return icon;
};
const isLightningKnown = () => CConfig.GetValue(LIGHTNING, engine.eConfigType.eCT_boolean);

test.each([
  ["Gold", [2], "Diamond"],
  ["Diamond", [1, 3], "Obrulin Diamond"],
  ["Tresslan Diamond", [1], "Tresslan Diamond"],
  ["Copper", [1], ""],
  ["Copper", [], "Copper"],
])("shows the status %s with boosts of %j as %s", (status, boosts, shown) => {
  Object.assign(programme, { status, boosts });
  expect(new VyqPromosWrapper(true, true).getBoostedStatusName()).toBe(shown);
  // With the first argument false, the wrapper ignores boosts and gives the plain status.
  expect(new VyqPromosWrapper(false, true).getBoostedStatusName()).toBe(status);
});

// The player's level is 3. A boost of 1 leads to tier 4, so an offer for tier 4 gives 2, while one
// for tier 3 doesn't match and the page's 1.5 counts. With neither a boost nor a page, 1 remains.
test.each([
  ["the boosted status", [1], [{ tierId: 4, value: 2 }], page, 2],
  ["the first option", [1], [{ tierId: 3, value: 2 }], page, 1.5],
  ["nothing", [], [{ tierId: 3, value: 2 }], null, 1],
])("takes the multiplier of coins from %s", (_what, boosts, offerMultipliers, sold, multiplier) => {
  Object.assign(programme, { boosts, offerMultipliers });
  const { tooltip } = show(sold);
  expect([tooltip!.multiplier, tooltip!.resource!.FirstNumLabel("num_multiplier")!.GetText()]).toEqual([
    multiplier,
    `x${multiplier}`,
  ]);
});

it("introduces each boost once", () => {
  const pointOf = (icon: CashierVyq) => icon.mainPlayer!.GetLoopPoint()?.GetName();
  programme.boosts = [1];
  show();
  expect(isLightningKnown()).toBe(true);
  // The setting is known by now, so the second icon starts at the steady lightning.
  expect(pointOf(show())).toBe("lightning");
  // A wrapper that ignores boosts counts as a visit without one and erases the setting, though the
  // programme still has a boost.
  show(page, new VyqPromosWrapper(false, true));
  expect(isLightningKnown()).toBe(false);
  programme.boosts = [];
  show();
  expect(isLightningKnown()).toBe(false);
});

it("opens its tooltip until the next touch", () => {
  const { resource, tooltip } = show();
  expect(host.press(resource!.FirstButton("btn_vyq"))).toBe(true);
  expect(tooltip!.resource!.FirstFontLabel("status_name")!.GetText()).toBe("Gold");
  host.advance(8);
  expect(host.press(tooltip!.resource!.FirstButton("btn_info"))).toBe(true);
  expect(host.get(Environment).opened).toEqual(["loyalty programme"]);
  // The open tooltip takes the first touch and closes; the second finds nothing to take it.
  expect([host.touch("begin", [5, 5]), host.touch("begin", [5, 5])]).toEqual([true, false]);
  host.advance(2);
  tooltip!.show();
  expect(host.touch("begin", [5, 5])).toBe(true);
});

it("complains of art without a picture of the status", () => {
  const errors = host.record("JsSendYwtErrorExtended");
  host.art({ "store/vyq/vyq_logo": { parts: [] } });
  programme.boosts = [1];
  const icon = show();
  // The setting stays unset despite the boost, so the lightning can still be introduced once the
  // art is complete.
  expect([icon.tooltip, errors.map((error) => error.at(-1)), isLightningKnown()]).toEqual([
    null,
    ["Cashier VYQ icon asset has no vyq_logo layer"],
    false,
  ]);
});
