/*
 * Checks the line of rewards and its badge against headless art, with time moved by hand through
 * `host.advance`. Each test gets a fresh composition under the scene's root and builds its line
 * there. The first group looks at the visible parts, the counting of the coins and the life of the
 * badge; the second presses the badge's button and watches its tooltip and number.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { RewardsLineComponent } from "#Features/Common/Generic/Components/RewardsLineComponent";
import { RewardsLineParams, RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import { rewardsPanelArt } from "#headless/art/rewardsPanel";
import { rewardsTooltipArt } from "#headless/art/rewardTooltips";
import { host } from "#headless/testing";

const { Coins } = eKezBundleId;
const root = CCasinoSceneManager.Get();
host.art({ ...rewardsPanelArt, "Data/tooltip": rewardsTooltipArt });

const params = Object.assign(new RewardsLineParams(), { plusIconPath: "Data/icon.xae", coinIconPath: "Data/icon.xae" });
params.coinsUpdateEffect.path = "Data/effect.xae";
params.extension.path = "Data/extension_badge.xae";
params.extension.tooltip.path = "Data/tooltip.xae";

function reward(skuId: number, amount = 1): RewardWithType {
  const data = new SkuAssetResolveData(skuId, { amount }, String(skuId));
  data.parseTemplateIconText({ template: "{amount|amount}", templateAlternative: "{amount} Coins" });
  data.amount = amount;
  return new RewardWithType(data, RewardType.VIP);
}
const coins = (amount: number) => reward(Coins, amount);
/**
 * Numbers the rewards from 1, so that a test can tell by the ids which of them went to the badge.
 */
const others = (count: number) => Array.from({ length: count }, (_, at) => reward(at + 1));

let resource: CAEPlayer;
beforeEach(() => {
  resource = new CAEPlayer("Data/line.xae");
  root.AddChild(resource);
  // Vitest runs the returned function after each test, which removes the composition again.
  return () => resource.Delete();
});

const create = (rewards: RewardWithType[]) => new RewardsLineComponent(resource, rewards, params);
/** The names of the visible parts of the line. */
const shown = (line: RewardsLineComponent) =>
  line.dBoxContainer
    .GetDboxItems()
    .filter((item) => item.GetActive())
    .map((item) => item.GetKeyName());
const cells = (count: number) => Array.from({ length: count }, () => "cell");

describe("a line of rewards", () => {
  test.each<[string, RewardWithType[], string[]]>([
    ["nothing", [], []],
    ["coins alone", [coins(5), coins(6)], ["coin", "amount"]],
    ["coins and more", [reward(1), coins(5)], ["coin", "amount", "plus", "cell"]],
    ["no coins", others(2), cells(2)],
    ["as many as there is room for", others(7), cells(7)],
    ["more than there is room for", others(9), [...cells(7), "extension"]],
  ])("shows %s", (_what, rewards, expected) => {
    const line = create(rewards);
    expect(shown(line)).toEqual(expected);
    // There is room for seven: of nine rewards, 8 and 9 go to the badge, while the shorter lists
    // make no badge at all.
    expect(line.extensionRewardBadge?.rewardsBuilder.get(RewardType.VIP).map(({ skuId }) => skuId)).toEqual(
      rewards.length > 7 ? [8, 9] : undefined,
    );
    line.clear();
    // The copied cells and the badge are gone. What stays are the five items of the art: coin,
    // amount, plus, cell and extension.
    expect(line.dBoxContainer.GetDboxItems()).toHaveLength(5);
  });

  it("counts the coins up, as long as they are written in full", () => {
    const line = create([coins(100)]);
    const num = line.coinsNumLabel!;
    const effects = () => num.GetChildren().length;
    line.update([coins(300), ...others(3)], 1);
    // The count starts from the old amount, so right after the update the label still holds 100,
    // with one effect on it.
    expect([num.GetNum(), effects()]).toEqual([100, 1]);
    host.advance(0.5);
    // Halfway through the one second, the number should be near 200, the middle between 100 and
    // 300.
    expect(num.GetNum()).toBeGreaterThan(150);
    expect(num.GetNum()).toBeLessThan(250);
    host.advance(3);
    expect([num.GetNum(), effects()]).toEqual([300, 0]);
    // A fourth other reward makes the text short, so 4000 appears at once as "4K", without
    // counting or an effect.
    line.update([coins(4000), ...others(4)], 1);
    expect([num.GetNum(), num.GetText(), effects()]).toEqual([4000, "4K", 0]);
  });

  it("keeps its badge while there are too many rewards", () => {
    const line = create(others(7));
    line.update(others(9));
    const badge = line.extensionRewardBadge!;
    // From 9 to 12 rewards the badge gets new contents but remains the same object; with 3 it
    // goes.
    line.update(others(12));
    expect([line.extensionRewardBadge, shown(line)]).toEqual([badge, [...cells(7), "extension"]]);
    line.update(others(3));
    expect([line.extensionRewardBadge, shown(line)]).toEqual([null, cells(3)]);
  });
});

describe("the badge for more rewards", () => {
  const open = () => {
    const badge = create(others(9)).extensionRewardBadge!;
    const press = () => host.press(badge.button);
    const count = () => badge.resource!.FirstNumLabel("num_counter")!.GetText();
    host.frame();
    return { badge, press, count };
  };

  it("has one tooltip at a time, and is ready for the next when that has gone", () => {
    const { badge, press } = open();
    // The second press is refused, since the open tooltip has switched the button off.
    expect([press(), press()]).toEqual([true, false]);
    expect(badge.tooltipReward!.resource!.FirstLayer("items_array")!.FindLayers("ae_item")).toHaveLength(2);
    host.advance(5);
    expect([badge.tooltipReward, press()]).toEqual([null, true]);
    badge.hide();
    host.advance(5);
    expect(press()).toBe(false);
    badge.show();
    expect(press()).toBe(true);
    badge.clear();
    expect(badge.tooltipReward).toBeNull();
  });

  it("changes its number at the moment that the art sets", () => {
    const { badge, press, count } = open();
    press();
    // This second line serves only to make a set of three rewards: 10 less the 7 with room.
    const line = create(others(10)).extensionRewardBadge!.rewardsBuilder;
    badge.update(line);
    expect([count(), badge.tooltipReward]).toEqual(["+2", null]);
    // The art raises its event somewhere between 0.4 and 0.7 seconds, so the number is still the
    // old one here.
    host.advance(0.4);
    expect(count()).toBe("+2");
    host.advance(0.3);
    expect(count()).toBe("+3");
    expect(press()).toBe(true);
  });

  it("changes its number also when a press cuts the animation short", () => {
    const { badge, press, count } = open();
    badge.update(create(others(10)).extensionRewardBadge!.rewardsBuilder);
    // At 0.2 seconds the event is still to come, so the new number has to come from the callback
    // of the animation that the press ends.
    host.advance(0.2);
    press();
    host.advance(1);
    expect(count()).toBe("+3");
  });
});
