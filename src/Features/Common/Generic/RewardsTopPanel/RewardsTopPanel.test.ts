import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CNode } from "#CorvelFramework/CNode";
import { RewardsTopPanelParams, RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData, type RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import { RewardsTopPanel } from "#Features/Common/Generic/RewardsTopPanel/RewardsTopPanel";
import { rewardsPanelArt } from "#headless/art/rewardsPanel";
import { zyphorTooltipArt } from "#headless/art/rewardTooltips";
import { Subscription } from "#headless/player/Subscription";
import { host } from "#headless/testing";

const { Coins, CurrencyGems, ZyphorToken } = eKezBundleId;
const { Regular, VIP, Zyphor } = RewardType;
const subscription = host.get(Subscription);
host.art({ ...rewardsPanelArt, "Data/tooltip": zyphorTooltipArt });

const params = new RewardsTopPanelParams();
params.zyphorBadge.path = "Data/zyphor_badge.xae";
params.zyphorBadge.tooltip.lockedPath = "Data/tooltip.xae";

type Rewards = [skuId: number, amount: number, type?: RewardType][];

function collect(...rewards: Rewards): RewardsTypeData {
  const collection = new RewardsTypeData();
  for (const [skuId, amount, type] of rewards) {
    const data = new SkuAssetResolveData(skuId, { amount }, String(skuId));
    data.amount = amount;
    collection.addElement(data, type);
  }
  return collection;
}

let panel: RewardsTopPanel;
let events: string[];
beforeEach(() => {
  subscription.change({ isAvailable: true, isSubscribed: false });
  const place = new CNode();
  CCasinoSceneManager.Get().AddChild(place);
  panel = new RewardsTopPanel("Data/panel.xae", place, params);
  events = [];
  panel.onCloseHandler.AddEventListener(place, () => events.push("close"));
  panel.onJoinZyphorHandler.AddEventListener(place, () => events.push("join"));
  return () => place.Delete();
});

const lineSkus = () => panel.rewardsLineComponent!.rewardsData.map(({ data }) => data.skuId);
const coinsInLine = () => panel.rewardsLineComponent!.coinsNumLabel!.GetNum();
const lineName = () => host.behind(panel.rewardsLineComponent!.resource).parent;

describe("the header of a feature's screen", () => {
  it("has coins as one number, then gems and tokens, then all others", () => {
    const rewards: Rewards = [
      [1, 1],
      [CurrencyGems, 5],
      [Coins, 100],
      [ZyphorToken, 3],
      [2, 2],
      [Coins, 50, VIP],
    ];
    panel.init(collect(...rewards));
    expect([coinsInLine(), lineSkus(), panel.currentState]).toEqual([150, [CurrencyGems, ZyphorToken, 1, 2], Regular]);
    host.press(panel.btnClose);
    expect(events).toEqual(["close"]);
  });

  it("counts the coins up while it plays an update", () => {
    panel.init(collect([Coins, 100]));
    panel.update(collect([Coins, 300]));
    expect(coinsInLine()).toBe(100);
    host.advance(3);
    expect(coinsInLine()).toBe(300);
    panel.update(collect([Coins, 500]), true);
    expect(coinsInLine()).toBe(500);
  });

  it("has another look with a line of its own when there is something for subscribers", () => {
    panel.init(collect([Coins, 100]));
    const regularLine = lineName();
    panel.update(collect([Coins, 200], [3, 3, Zyphor]));
    expect([panel.currentState, coinsInLine(), lineName() !== regularLine]).toEqual([Zyphor, 200, true]);
    expect(panel.zyphorRewardBadge!.rewards).toHaveLength(1);
    subscription.change({ isAvailable: false });
    panel.update(collect([Coins, 300], [3, 3, Zyphor]));
    expect([panel.currentState, panel.zyphorRewardBadge, lineName() === regularLine]).toEqual([Regular, null, true]);
    expect(lineSkus()).toEqual([]);
  });

  it("lets a feature sort the rewards and add to the look", () => {
    const looks: RewardType[] = [];
    class Header extends RewardsTopPanel {
      override initState() {
        super.initState();
        looks.push(this.currentState);
      }
      override sortRewards(rewards: RewardWithType[]) {
        rewards.reverse();
      }
    }
    panel = new Header("Data/panel.xae", panel.placeholder, params);
    panel.init(collect([1, 1], [2, 2]));
    expect(lineSkus()).toEqual([2, 1]);
    panel.update(collect([1, 1], [3, 3, Zyphor]));
    expect([looks, panel.zyphorRewardBadge?.rewards.length]).toEqual([[Regular, Zyphor], 1]);
  });

  it("shows nothing when all rewards are gone, also those for subscribers", () => {
    panel.init(collect([Coins, 100], [1, 1], [3, 3, Zyphor]));
    panel.update(collect());
    const items = panel.rewardsLineComponent!.dBoxContainer.GetDboxItems();
    expect(items.filter((item) => item.GetActive())).toEqual([]);
  });

  it("lets players join from the badge for subscribers", () => {
    panel.init(collect([3, 3, Zyphor]));
    const badge = panel.zyphorRewardBadge!;
    host.press(badge.button);
    host.frame();
    host.press(badge.tooltipReward!.resource!.FirstButton("btn_join_zyphor"));
    expect(events).toEqual(["join"]);
    expect(host.press(badge.button)).toBe(false);
    host.advance(5);
    expect([badge.tooltipReward, host.press(badge.button)]).toEqual([null, true]);
  });

  it("tells once that the time is up", () => {
    panel.onTimesUpHandler.AddEventListener(panel.placeholder, () => events.push("time"));
    const now = CCommon.Get().GetServerTime();
    panel.init(collect());
    panel.showTimer(now + 5);
    panel.showTimer(now + 500);
    host.advance(20);
    expect([events, panel.rewardsLineComponent]).toEqual([["time"], null]);
  });

  it("can be built anew", () => {
    panel.init(collect([3, 3, Zyphor]));
    panel.clear();
    expect([panel.rewardsLineComponent, panel.zyphorRewardBadge, panel.timerComponent]).toEqual([null, null, null]);
    panel.init(collect([3, 3, Zyphor]));
    expect(panel.currentState).toBe(Zyphor);
    panel.show();
    panel.hide();
  });
});
