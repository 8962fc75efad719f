/*
 * Runs `RewardsPile` on small headless art: which rewards it shows, in which order, with which
 * text, and what a press or a deletion does. The assets, the art and `params` are set up once for
 * all tests, while each test gets its own badge. Most tests build their pile through `heap`, which
 * gives every reward the amount 5.
 */
import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";
import { PileRewardsOrderManager } from "#Features/Common/MetaItem/PileRewardsOrderManager";
import { PileParams, RewardsPile } from "#Features/Common/MetaItem/RewardsPile";
import { rewardsTooltipArt } from "#headless/art/rewardTooltips";
import { button, label, layer, player } from "#headless/compositions/art";
import { Configuration } from "#headless/network/Configuration";
import { host } from "#headless/testing";

const { Coins, StaticReward1 } = eKezBundleId;
const root = CCasinoSceneManager.Get();
const { variations } = host.get(Configuration);

const places = [1, 2, 3].map((place) => layer(`item_ph_${place}`));
const parts = [...places, label("amount_current"), button("btn_items"), layer("ph_tooltip")];
host.art({
  "Data/badge": { parts: [player("ae_items_pile", parts, { loopPoints: ["0", "1", "2", "3"] })] },
  "Data/tooltip": rewardsTooltipArt,
});
for (const skuId of [Coins, StaticReward1, 1, 2, 3, 4]) {
  const asset = new SkuAssetData(skuId, String(skuId), `sku_${skuId}`);
  // This template turns the amount 5 into the text "5" that the table below expects.
  asset._iconText = [{ template: "{amount}", target: "default" }];
  new CFile(`Data/Graphics/SkuHandler/sku_${skuId}/small.webp`).Write("picture");
  SkuHandler.assets.set(String(skuId), asset);
}
PileRewardsOrderManager.Get().init();

const params = new PileParams();
params.giftTooltipParams.path = "Data/tooltip.xae";

let badge: CAEPlayer;
// An empty order is delivered first, so that one test's order doesn't reach the next. Vitest runs
// the returned function after each test, which removes the badge.
beforeEach(() => {
  variations.deliver("rewards_pile_order", {});
  badge = new CAEPlayer("Data/badge.xae");
  root.AddChild(badge);
  return () => badge.Delete();
});

function heap(skuIds: number[], change: Partial<PileParams> = {}): RewardsPile {
  const skus = skuIds.map((skuId) => ({ skuId, data: { amount: 5 } }));
  // `change` goes into a new `PileParams`, so the shared `params` keeps its values. The copy is
  // shallow: `giftTooltipParams`, with the tooltip's path, is the same object in each pile.
  const pile = new RewardsPile(badge, skus, Object.assign(new PileParams(), params, change));
  pile.init();
  badge.AddChild(pile);
  return pile;
}
const skusOf = (pile: RewardsPile) => pile.rewards.map(({ skuId }) => skuId);

// The columns are the SKUs given, the changed params, the SKUs shown, and the text, where null
// means a hidden label. Four rewards exceed `maxRewards` of 3, so a gift replaces them: [1, 2, 3,
// Coins] keeps the coins and their "5" beside it, while [1, 2, 3, 4] leaves a lone gift, which
// shows no amount. In [1, Coins] the coins aren't first, so the label is hidden too.
test.each<[number[], Partial<PileParams>, number[], string | null]>([
  [[1], {}, [1], "5"],
  [[1], { showSingleRewardText: false }, [1], null],
  [[Coins, 1, 2], {}, [Coins, 1, 2], "5"],
  [[1, Coins], {}, [1, Coins], null],
  [[1, 2, 3, Coins], {}, [Coins, StaticReward1], "5"],
  [[1, 2, 3, 4], {}, [StaticReward1], null],
])("rewards %j with %j become %j with the text %s", (skuIds, change, expected, text) => {
  const pile = heap(skuIds, change);
  // The loop point is named after the number of icons shown, so the coins and a gift need "2",
  // though four rewards came in.
  expect([skusOf(pile), pile.player!.GetLoopPoint()!.GetName()]).toEqual([expected, String(expected.length)]);
  const isShown = pile.player!.FirstLayer("amount_current")!.GetActive();
  expect(isShown ? pile.player!.FirstFontLabel("amount_current")!.GetText() : null).toBe(text);
});

it("puts those first that the servers want to be seen, then those for everybody", () => {
  variations.deliver("rewards_pile_order", { skuIds: [3, 2] });
  // SKU 3 has rank 0 and SKU 2 rank 1. SKU 1 isn't in the list and gets rank 2, the length of the
  // list, which puts it last.
  expect(skusOf(heap([1, 2, 3]))).toEqual([3, 2, 1]);
  variations.deliver("rewards_pile_order", null);
  const rewards = new RewardsTypeData();
  // All three are the same SKU, so their ranks are equal and the type has to decide. They are
  // added in the reverse of the expected order.
  for (const type of [RewardType.Zyphor, RewardType.VIP, RewardType.Regular]) {
    rewards.add(SkuHandler.get(1, { amount: 1 }, "small"), type);
  }
  // The search for "ae_items_pile" starts inside the layer of that name and finds nothing, so
  // `player` is null. `init` would return before sorting, hence the direct call of
  // `prepareRewards`.
  const pile = new RewardsPile(badge.FirstLayer("ae_items_pile")!, rewards);
  expect(pile.player).toBeNull();
  pile.prepareRewards();
  expect(pile.rewardsWithTypes.map(({ type }) => type)).toEqual(["regular", "vip", "zyphor"]);
});

it("says how many coins there are beside a reward without an amount", () => {
  const skus = [Coins, 1].map((skuId) => ({ skuId, data: { amount: skuId === Coins ? 5 : 0 } }));
  const pile = new RewardsPile(badge, skus, params);
  pile.init();
  // The coins stand first, so their amount of 5 decides; the 0 of the reward beside them must not
  // hide the label.
  expect(pile.player!.FirstLayer("amount_current")!.GetActive()).toBe(true);
});

it("lists all rewards at a press, one list at a time", () => {
  const pile = heap([1, 2, 3, Coins]);
  let clicks = 0;
  pile.onClick.AddEventListener(badge, () => clicks++);
  const press = () => host.press(badge.FirstButton("btn_items"));
  press();
  host.frame();
  press();
  // Both presses raise `onClick`, but the second finds `tooltip` set and opens nothing. The list
  // has all 4 rewards, not the 2 on the pile.
  expect([clicks, pile.tooltip!.rewardsBuilder.lengthAllElements]).toEqual([2, 4]);
  // By then the tooltip has hidden itself, and `onTooltipHided` has reset the field, so that a
  // later press can open a new one.
  host.advance(5);
  expect(pile.tooltip).toBeNull();
});

it("makes room for another pile on the same art", () => {
  const [art, texts] = ["Data/icon", "Data/Graphics/SkuHandler/topIconLayerTemplate/top_layer_small"];
  host.art({ [art]: {}, [texts]: { parts: [label("header")] } });
  const reward = SkuHandler.get(1, { amount: 1 }, "small")[0]!;
  reward.path = `${art}.xae`;
  // This text makes the reward's top layer create its own player, a second child of the
  // placeholder beside the icon.
  reward.description = { topLayerHeader: "New" };
  const children = () => ["item_ph_1", "ph_tooltip"].map((name) => badge.FirstLayer(name)!.GetChildren().length);
  const [icons, tooltips] = children() as [number, number];
  // The second round uses the same badge, so anything left by the first pile would show in the
  // counts.
  for (let time = 0; time < 2; time++) {
    const pile = new RewardsPile(badge, [reward], params);
    pile.init();
    badge.AddChild(pile);
    pile.showTooltip();
    // The placeholder gains the icon and the top layer, and "ph_tooltip" gains the tooltip.
    // Deleting the pile has to take away all three.
    expect(children()).toEqual([icons + 2, tooltips + 1]);
    pile.Delete();
    expect(children()).toEqual([icons, tooltips]);
  }
});
