import { expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { CashierDenomBundleItem } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomBundleItem";
import { CashierDenomVyqItem } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenomVyqItem";
import { CashierDenumMysteryItem } from "#Features/CustomFeatures/Cashier/Denominations/CashierDenumMysteryItem";
import type { RewardInfo } from "#Features/CustomFeatures/Cashier/Denominations/RewardInfo";
import { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";
import { CASHIER_FOLDER, cashierArt } from "#headless/art/cashier";
import { Storefront } from "#headless/commerce/Storefront";
import { Files } from "#headless/files/Files";
import { LoyaltyProgramme } from "#headless/player/LoyaltyProgramme";
import { host } from "#headless/testing";
import { EngineLabel } from "#headless/widgets/EngineLabel";

host.art({ ...cashierArt(), "ExtraRewards/icon": { parts: [] } });
host.get(Files).write("icon.png", "picture");

/** The art of one option, with a cell for an icon and an item of the list of rewards. */
function art(name = "denom_big") {
  const player = new CAEPlayer(`${CASHIER_FOLDER}${name}.xae`);
  CCasinoSceneManager.Get().AddChild(player);
  return { player, cell: player.FirstLayer("extra_item")!, item: player.FirstLayer("item_info")! };
}
/** What can be read in a part of the art. */
function texts(layer: AELayer): string[] {
  const labels = [...host.behind(layer).descendants()].filter((node) => node instanceof EngineLabel);
  return labels
    .filter((label) => label.isShown && label.text)
    .map((label) => label.text)
    .sort();
}
const lines = (item: AELayer) => item.FirstLayer("item_descr")!.GetDboxItems().map(texts);
const cellOf = (info: RewardInfo) => {
  const { cell } = art();
  new CashierDenomBundleItem(info).createItem(cell);
  return cell;
};
test.each<[string, RewardInfo, string[]]>([
  ["an amount", { amount: 3 }, ["x3"]],
  ["no amount of 0", { amount: 0 }, []],
  ["the text of an extra reward", { amount: "+1", isExtraReward: true }, ["+1"]],
  ["a text in place of the amount", { amount: 3, customFrontText: "2 days" }, ["2 days"]],
  ["a percentage", { amount: 3, showPercentage: true, percentage: "50%" }, ["50%", "x3"]],
  ["a header", { amount: 3, topLayerHeader: "NEW" }, ["NEW", "x3"]],
])("shows %s beside an icon", (_what, info, expected) => {
  expect(texts(cellOf({ iconPath: "ExtraRewards/icon.xae", ...info }))).toEqual(expected);
});

test.each<[string, RewardInfo, string[][]]>([
  ["nothing", {}, []],
  ["a text and an amount", { firstLine: "Packs", amount: 3 }, [["3", "Packs"]]],
  ["the text of an extra reward", { firstLine: "Spins", amount: "+1", isExtraReward: true }, [["Spins"]]],
  ["lines", { extraLine: "C", additionalLine: "B", secondLine: "A" }, [["A"], ["B"], ["C"]]],
  ["stars", { amount: 1, thirdLine: "at least", minGuaranteeRarity: 3 }, [["1"], ["at least"]]],
])("lists %s", (_what, info, expected) => {
  const { item } = art();
  expect(new CashierDenomBundleItem({ ...info, isExtraMeta: true }).createInfoItem(item)).toBe(true);
  expect(lines(item)).toEqual(expected);
  const background = AELayerSource.GetAEPlayer(item.FirstLayer("ae_extra_bg")!)!;
  expect(background.GetLoopPoint()!.GetName()).toBe(`size_${expected.length || 1}`);
  expect(item.FindByName("star")).toHaveLength(info.minGuaranteeRarity ?? 0);
});

it("crosses out the amount from before a coupon", () => {
  const coupon = { couponId: 8, ttl: 100 };
  const benefits = { appliedBenefits: [{ type: "COUPON", couponId: 8 }] };
  const pack = { latestSkuState: { skuId: eKezBundleId.Album8CardPack, data: {} }, skuMetadata: benefits };
  const page = new KezPage({ options: [{ optionId: 1, bundle: [pack], activatedStoreCoupons: [coupon] }] } as never);
  const reward = () => new CashierDenomBundleItem({ iconPath: "ExtraRewards/icon.xae", amount: 3, oldAmount: 1 }, page);
  const { player, cell } = art();
  reward().createItem(cell);
  expect([texts(cell), reward().albumCouponPercent]).toEqual([["x3"], 300]);

  host.get(Storefront).couponsWithOldValues.add(8);
  const { cell: other, item } = art();
  const raised = reward();
  raised.createItem(other);
  expect(texts(other)).toEqual(["x1"]);
  player.AddAction(raised.animateAlbumCoupon());
  host.advance(1.5);
  expect(texts(other)).toEqual(["x1", "x3"]);
  raised.createInfoItem(item);
  expect(texts(item)).toEqual(["1", "3"]);
});

it("shows the status points of a price, and what they were without the multiplier", () => {
  host.get(LoyaltyProgramme).pointsPerDollar = 5;
  const info = (vyqMultiplier: number) => ({ isVyq: true, vyqMultiplier, amount: "+25", secondLine: "Status Points" });
  const list = (multiplier: number) => {
    const { item } = art();
    new CashierDenomVyqItem(5, eKezBundleId.Coins, info(multiplier)).createInfoItem(item);
    return lines(item);
  };
  expect([list(1), list(2)]).toEqual([
    [["+25"], ["Status Points"]],
    [["+12", "+25"], ["Status Points"]],
  ]);
  const place = art("denom_gems").player.FirstLayer("info_status_points")!;
  new CashierDenomVyqItem(5, eKezBundleId.CurrencyGems, info(1)).createItem(place);
  expect(texts(place)).toEqual(["+25"]);
});

it("puts extra art on an icon, and an icon where it is wanted", () => {
  const additionalAssets = [
    { path: "icon.png", zOrder: 2, highPriority: false },
    { path: "missing.png", zOrder: 1, highPriority: false },
  ];
  const cell = cellOf({ spritePath: "icon.png", useBottomIconPlaceholder: true, skuId: 7, additionalAssets });
  expect([cell.FirstLayer("ph_item"), cell.FirstLayer("ph_item_bottom")!.GetChildren().length]).toEqual([null, 2]);
  expect(host.log.at(-1)).toBe("Cashier RewardItem: file missing.png not exist");
});

it("tells more of an extra reward in a tooltip", () => {
  const screen = Object.assign(new CNode(), { path: CASHIER_FOLDER, m_res: art().player, feature: { PlaySound() {} } });
  const { player, item } = art();
  const mystery = () =>
    new CashierDenumMysteryItem(
      { secondLine: "Mystery", isExtraReward: true, isExtraMeta: true, extraRewardTooltip: "gift" },
      screen as unknown as CashierScreen,
      player,
    );
  mystery().createInfoItem(item);
  expect(host.press(player.FirstButton("btn_question_mark"))).toBe(false);
  host.art({ [`${CASHIER_FOLDER}ExtraRewards/gift`]: { loopPoints: ["show", "hide"], parts: [] } });
  const { player: other, item: otherItem } = art();
  const reward = mystery();
  reward.createInfoItem(otherItem);
  expect(host.press(other.FirstButton("btn_question_mark"))).toBe(true);
  expect(reward.tooltipManager?.IsTooltipOnScreen("mystery")).not.toBeNull();
});
