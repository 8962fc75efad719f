import { beforeEach, expect, it, test } from "vitest";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { RunFlowDelegatesRegistry } from "#Common/SkuDelegates/RunFlowDelegatesRegistry";
import { engine } from "#engine";
import { topPanelArt } from "#headless/art/topPanel";
import { label, sprite } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { MarketingTools } from "#headless/features/MarketingTools";
import { Files } from "#headless/files/Files";
import { CommandQueue } from "#headless/interface/CommandQueue";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Configuration } from "#headless/network/Configuration";
import { PushMessages } from "#headless/network/PushMessages";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { host } from "#headless/testing";

const { XpMultiplier, FreeSpins, KVOR } = eKezBundleId;
const { held } = host.get(CommandQueue);
const XP_ART = "Data/Graphics/PopUps/XpPromotion/icon_shooting_boosted";
const ICON = `icons/${XpMultiplier}/item_256_stroke.xae`;
host.art(topPanelArt);
host.get(Environment).parameters = { purchase_successful_popup_after_purchase_flow: "1.0.0" };
MarketingHandlers.Init();
RunFlowQueue.init();
const configure = (isActivated: boolean) =>
  host.get(Configuration).variations.deliver("after_purchase_flow", { isActivated, skuIds: [FreeSpins, XpMultiplier] });

beforeEach(() => {
  held.clear();
  configure(true);
  host.get(MainScreen).buildTopPanel();
});

test.each<[string, object, unknown]>([
  ["at once", { skuData: { deliveryTypeId: 1, gameId: 5 } }, { deliveryTypeId: 1, gameId: 5 }],
  ["with their result", { skuData: { gameId: 5 }, rewardResult: { id: 1 } }, { id: 1 }],
  ["not when they go to the inbox", { skuData: { deliveryTypeId: 2 } }, undefined],
  ["not without data", {}, undefined],
])("opens the game of bought spins when the reels stand: %s", (_what, reward, rewardResult) => {
  const launched = host.record("JsGameLoadGameFromFS");
  held.add(engine.eUIR_Reels);
  const step = RunFlowDelegatesRegistry.Get()
    .GetDelegate(FreeSpins)!
    .runUICommand({ skuId: FreeSpins, ...reward }, 1);
  host.advance(1);
  expect([step.state, launched]).toEqual(["fulfilled", []]);
  held.clear();
  host.advance(1);
  expect(launched.map(([token]) => JSON.parse(token).rewardResult)).toEqual(rewardResult ? [rewardResult] : []);
});

it("leaves picks to the engine", () => {
  const steps = host.record("JsRunFlowListener_Run");
  RunFlowDelegatesRegistry.Get().GetDelegate(KVOR)!.runUICommand({ skuId: KVOR }, 3);
  expect(steps).toEqual([[KVOR, 3]]);
});

it("shows an XP booster that the servers give away", () => {
  const server = host.get(Server);
  const account = host.get(PlayerAccount);
  const told = host.record("JsTopPanel_ShowXpPromotionPopUp");
  server.answer("GET", "/boosters", { json: { xp: 3 } });
  const push = (payload: object) => {
    expect(host.get(PushMessages).push("kiv-user-score-service.xp-booster-rewarded", payload)).toEqual([true]);
    host.frame();
  };
  push({});
  expect(server.calls).toEqual([]);

  host.art({
    [XP_ART]: {
      duration: 2,
      events: { flyStart: 0.5, flyEnd: 1.5 },
      parts: [sprite("ph_booster_middle"), label("booster"), label("timer")],
    },
  });
  host.get(MarketingTools).folders.set("NoFeatureRewards", "icons");
  host.get(Files).write(ICON, "{}");
  const texts = host.record("JsBMFontLabelSetText");
  push({ collectedBooster: { timeLeftInSeconds: 5400, multiplier: 3 }, activeBooster: { multiplier: 2 } });
  expect([account.lobbyBoosters, account.xpBoosts[0]?.multiplier]).toEqual([{ xp: 3 }, 3]);
  host.advance(1);
  expect([texts.map(([, text]) => text), told.length]).toEqual([["x3", "1h 30m"], 0]);
  host.advance(1);
  expect(told.length).toBe(1);

  // If the flow is off, the panel shows its popup at once. Without panel or icon, the engine's queue isn't held up.
  configure(false);
  push({ activeBooster: { multiplier: 2 } });
  expect([texts.length, told.length]).toEqual([2, 2]);
  configure(true);
  host.get(MainScreen).topPanel?.delete();
  push({ activeBooster: { multiplier: 2 } });
  host.advance(1);
  host.get(MainScreen).buildTopPanel();
  host.get(Files).delete(ICON);
  push({ activeBooster: { multiplier: 2 } });
  host.advance(1);
  expect([texts.length, told.length]).toEqual([2, 3]);
});
