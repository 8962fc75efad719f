/*
 * Tests the popups that confirm a purchase: how they lay out the rewards, which headline and
 * badges they show, and what the features' delegates get to hear when they close. Helpers put SKUs
 * into the catalogue, build rewards and offers, and add a popup to the scene root, after which
 * `host.advance` moves time on. `SkuHandler.assets` and `RunFlowQueue` are shared by the tests and
 * set up anew before each one. The delegates of the closing tests write into one log, so the order
 * of its entries is the order of the calls.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { BuyTrigger } from "#Common/CGameCommon";
import { CoinsShootingSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/CoinsShootingSkuDelegate";
import { CURRENCY_ID_COINS, CURRENCY_ID_CRYSTALS } from "#Common/Purchases/CurrencyIds";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { BoughtOption, RewardRecord } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { ConfirmationPopupDelegatesRegistry } from "#Common/SkuDelegates/ConfirmationPopupDelegatesRegistry";
import { ConfirmationPopupSkuDelegate } from "#Common/SkuDelegates/ConfirmationPopupSkuDelegate";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JPromise } from "#CorvelFramework/JPromise";
import { engine } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { PurchaseConfirmationFreePopup } from "#Features/Common/Purchase/PurchaseConfirmationFreePopup";
import { PurchaseConfirmationSuccessfulPopup } from "#Features/Common/Purchase/PurchaseConfirmationSuccessfulPopup";
import { PurchaseSuccessfulHeader } from "#Features/Common/Purchase/PurchaseSuccessfulHeader";
import type { RewardPopup } from "#Features/Common/RewardPopup/RewardPopup";
import { purchasePopupArt } from "#headless/art/purchasePopups";
import { rewardCellArt } from "#headless/art/rewards";
import { Environment } from "#headless/environment/Environment";
import { LoyaltyProgramme } from "#headless/player/LoyaltyProgramme";
import type { EnginePopup } from "#headless/popups/EnginePopup";
import { host } from "#headless/testing";
import { eEVENT } from "#JEventsIds";

const { Coins, CurrencyGems, FreeSpins } = eKezBundleId;
const root = CCasinoSceneManager.Get();
host.art(purchasePopupArt);

/**
 * The first key of the art is a path without its extension. The player hangs on the scene root,
 * which outlives the test, so the caller has to delete it.
 */
function purchaseArt(): CAEPlayer {
  const player = new CAEPlayer(`${Object.keys(purchasePopupArt)[0]}.xae`);
  root.AddChild(player);
  return player;
}

/** Puts a SKU into the catalogue, with its icon and, if it can stand apart, the art for that. */
function describeSku(skuId: number, params: object, isApart = false) {
  // The asset is filed under the SKU's number as a string, so a second call for the same SKU
  // replaces the first.
  const asset = new SkuAssetData(skuId, String(skuId), `sku_${skuId}`);
  asset._params = params;
  const folder = `Data/Graphics/SkuHandler/sku_${skuId}/`;
  new CFile(`${folder}small.webp`).Write("picture");
  new CFile(`${folder}middle.webp`).Write("picture");
  // A popup can show the SKU apart from the others only if this art exists.
  if (isApart) host.art({ [`${folder}confirmation_alternative`]: rewardCellArt });
  SkuHandler.assets.set(String(skuId), asset);
}

/**
 * The fixed amount of 5 makes sums easy to check: the same SKU twice has to come out as 10.
 */
const reward = (skuId: number): RewardRecord => ({ skuId, data: { amount: 5 } });
/**
 * `change` is spread last, so it can override the bundle as well as the price and the currency.
 */
const option = (bundle: RewardRecord[] = [], change: Partial<BoughtOption> = {}): BoughtOption => ({
  currencyId: CURRENCY_ID_COINS,
  cost: 10,
  bundle: bundle.map((latestSkuState) => ({ latestSkuState })),
  ...change,
});

function show<T extends RewardPopup>(popup: T): T {
  root.AddPopUp(popup);
  host.advance(1);
  return popup;
}

/**
 * The same rewards go in as the list and as the offer's bundle. The list of SKU details stays
 * empty, so nothing marks a reward as not granted.
 */
const buy = (skuIds: number[], change?: Partial<BoughtOption>) => {
  const rewards = skuIds.map(reward);
  return show(new PurchaseConfirmationSuccessfulPopup(rewards, option(rewards, change), []));
};
const row = (popup: PurchaseConfirmationSuccessfulPopup) => popup._rewards.map(({ data }) => data!.skuId);

// `isRunning` isn't among these fields, so a test that sets it has to clear it itself.
beforeEach(() => {
  SkuHandler.assets.clear();
  Object.assign(RunFlowQueue, {
    isEnabled: false,
    skuOrders: [1, 2],
    skuIgnoring: [],
    waitQueue: [],
    runningQueue: [],
  });
  // Vitest runs the returned function after the test. Time moves on in eight steps, so that popups
  // which are still closing can finish before the next test starts.
  return () => {
    for (let time = 0; time < 8; time++) host.advance(1);
  };
});

describe("the purchase-successful popup", () => {
  // The catalogue's `order` may be a number or a string, and a SKU without one goes last. At first
  // SKU 3 leads with order 1 but has no art of its own, so nothing stands apart, although SKU 1 in
  // second place has such art.
  it("shows the first reward of the catalogue's order apart, if there is art for it", () => {
    describeSku(1, { order: "2" }, true);
    describeSku(2, {});
    describeSku(3, { order: 1 });
    const plain = buy([1, 2, 3]);
    expect([row(plain), plain.separated]).toEqual([[3, 1, 2], undefined]);
    expect(plain.purchasePlayer!.IsEqual(plain.resource!.FirstAEPlayer("ae_purchase_1")!)).toBe(true);
    plain.hide();
    host.advance(4);

    // With order 3, SKU 3 falls behind SKU 1, whose order is "2". SKU 1 now leads and has the art,
    // so it stands apart and the container keeps the other two. `_rewards` still lists all three.
    describeSku(3, { order: 3 });
    const apart = buy([1, 2, 3]);
    expect([apart.separated!.skuId, row(apart), apart.containerRewards.length]).toEqual([1, [1, 3, 2], 2]);
    expect(apart.purchasePlayer!.IsEqual(apart.resource!.FirstAEPlayer("ae_purchase_3")!)).toBe(true);
    apart.hide();
    host.advance(4);

    // A single reward takes a third layout, `ae_purchase_2`.
    const alone = buy([1], { paymentPageTypeId: 191 });
    expect(alone.purchasePlayer!.IsEqual(alone.resource!.FirstAEPlayer("ae_purchase_2")!)).toBe(true);
    expect([row(alone), alone.path]).toEqual([[1], expect.stringContaining("/google_gift_popup.xae")]);
    alone.hide();
  });

  // Two rewards of 5 coins each become one entry of 10, and the text on the separated icon has to
  // show that sum instead of the amount of one part.
  it("has the whole sum of a reward apart that was bought in parts", () => {
    describeSku(Coins, {}, true);
    SkuHandler.assets.get(String(Coins))!._iconText = [{ target: "default", template: "{bonus|amount}" }];
    const popup = buy([Coins, Coins]);
    expect([popup.separated!.iconText, popup._rewards.map(({ amount }) => amount)]).toEqual(["10", [10]]);
    popup.hide();
  });

  // Free spins have no entry in the `headers` map, so `init` must start neither of the two
  // headlines.
  it.each([
    [Coins, "ae_coins"],
    [CurrencyGems, "ae_gems"],
    [FreeSpins, null],
  ])("has the headline of SKU %i: %s", (skuId, name) => {
    const art = purchaseArt();
    new PurchaseSuccessfulHeader(skuId, art).init();
    host.advance(0.5);
    // A headline that was not started doesn't get past time 1, which tells it from the one that
    // plays.
    const playing = ["ae_coins", "ae_gems"].filter((player) => art.FirstAEPlayer(player)!.GetCurrentTime() > 1);
    expect(playing).toEqual(name ? [name] : []);
    art.Delete();
  });

  // The points badge needs the coins currency, a cost other than 0 and a page type other than 191;
  // the subscription's needs coins in the bundle and both flags. Paying in gems therefore drops
  // only the points. With cost 0 and no triggers, the subscription's badge is still shown, because
  // `isActive` doesn't look at the percentage, but `getText` returns null and the label reads
  // "Coins".
  test.each<[string, Partial<BoughtOption>, object, string[]]>([
    ["both", {}, {}, ["+1,000\nStatus Points", "+15% Coins\nin Your Inbox"]],
    ["the subscription's, for gems", { currencyId: CURRENCY_ID_CRYSTALS }, {}, ["+15% Coins\nin Your Inbox"]],
    ["the subscription's, for nothing", { cost: 0 }, { triggers: {} }, ["Coins"]],
    ["that of the programme", {}, { isSubscribed: false }, ["+1,000\nStatus Points"]],
    ["none, from a page without them", { paymentPageTypeId: 191 }, { isMMActive: false }, []],
  ])("says what else the purchase earned: %s", (_which, change, subscription, texts) => {
    // Activated in all rows, so that a missing points badge comes from the offer alone.
    host.get(LoyaltyProgramme).isActivated = true;
    // The row's values replace whole fields: `triggers: {}` removes the 15 per cent instead of
    // merging with it.
    CFeatureSharedStorage.GetInstance().Add(engine.eSharedStorageFeatureType.eFT_Subscription, {
      isMMActive: true,
      isSubscribed: true,
      triggers: { [BuyTrigger.default]: 15 },
      ...subscription,
    });
    describeSku(Coins, {});
    const popup = buy([Coins], { cost: 100, ...change });
    const box = popup.purchasePlayer!.FirstLayer("bonuses")!;
    // An inactive box counts as showing no badges, whatever items it holds.
    const shown = host.behind(box).isActive ? box.GetDboxItems() : [];
    const label = (item: AELayer) => AELayerSource.GetAEPlayer(item.FirstLayer("bonus_ph")!)!.FirstFontLabel("*")!;
    expect(shown.map((item) => label(item).GetText())).toEqual(texts);
    popup.hide();
  });
});

// The replaced engine call deletes the popup as soon as it closes, so whatever the popup does
// after that has to cope with being gone. The reward carries no data and so no amount, which
// leaves the shooting delegate without coins to send.
it("closes when there is nothing to fly, also on an engine that deletes closed popups at once", () => {
  host.replace("JsPopUpVerticalChangeOrientation_OnClose", (popup) => (popup as unknown as EnginePopup).delete());
  describeSku(Coins, {});
  ShootingDelegatesRegistory.Get().Register(Coins, new CoinsShootingSkuDelegate());
  const popup = show(new PurchaseConfirmationSuccessfulPopup([{ skuId: Coins }], option(), []));
  popup.hide();
  host.advance(4);
  expect(popup.proxy).toBeNull();
});

/** Notes in `log` which of its operations are called. */
class Delegate extends ConfirmationPopupSkuDelegate {
  /**
   * Does nothing until `onClosed` has run, which puts the resolver of its promise here. Calling it
   * earlier would not end anything.
   */
  end = () => {};

  constructor(readonly log: unknown[]) {
    super();
  }

  override isSupported() {
    return true;
  }

  override onClicked() {
    this.log.push(`clicked ${this.skuId}`);
  }

  override onClosed({ skuId }: any, detail: any) {
    this.log.push(`closed ${skuId} ${detail?.rewardResult}`);
    // The promise stays open until the test calls `end`, so a test decides how long a delegate
    // keeps the popup waiting.
    return new JPromise(this, (resolve) => {
      this.end = resolve;
    });
  }
}

describe("when the popup closes", () => {
  let log: unknown[];
  let delegates: Delegate[];
  // `rewarded` must be true, or the reward would be dropped as not granted. `rewardResult` turns
  // up in the log and shows that a delegate got the detail of its own SKU.
  const details = [1, 2].map((skuId) => ({ skuId, rewarded: true, rewardResult: `result ${skuId}` }));
  const create = () => new PurchaseConfirmationSuccessfulPopup([reward(1), reward(2)], option(), details);

  // Delegate 0 belongs to SKU 1 and delegate 1 to SKU 2. The log gets strings from the delegates
  // and an array of SKU ids from the event, so the two can be told apart.
  beforeEach(() => {
    log = [];
    delegates = [1, 2].map(() => new Delegate(log));
    delegates.forEach((delegate, at) => {
      ConfirmationPopupDelegatesRegistry.Get().Register(at + 1, delegate);
    });
    // SKU 1 gets no place in the popup's row, yet its delegate must still be told.
    describeSku(1, { isHideInConfirmation: true });
    describeSku(2, {});
    const closed = eEVENT.EVENT_KEZ_PURCHASE_CONFIRMATION_POPUP_CLOSED;
    const hear = (rewards: RewardRecord[]) => log.push(rewards.map(({ skuId }) => skuId));
    FeaturesMMTools.Get().AddFeatureMMToolsEvents(closed, delegates[0]!, hear);
    return () => {
      ConfirmationPopupDelegatesRegistry.Get().Unregister([1, 2, 3]);
    };
  });

  // The clicks are logged at once, the rest only as the popup closes: first the event with both
  // rewards, then both delegates, the second before the first has ended. The popup lives until the
  // last of them resolves.
  it("waits for the delegates, also for those of hidden rewards", () => {
    const popup = show(create());
    expect(row(popup)).toEqual([2]);
    host.press(popup.resource!.FirstButton("btn_ok"));
    expect(log).toEqual(["clicked 1", "clicked 2"]);
    host.advance(4);
    expect(log.slice(2)).toEqual([[1, 2], "closed 1 result 1", "closed 2 result 2"]);
    delegates[0]!.end();
    host.advance(1);
    expect(popup.proxy).not.toBeNull();
    delegates[1]!.end();
    host.advance(1);
    expect(popup.proxy).toBeNull();
  });

  // Failures come from a listener, from delegate 0 in both its calls, from the `isSupported` of
  // SKU 3 and from the cells' `hide`. A delegate whose `isSupported` throws is treated as if there
  // were none. A failed `onClosed` counts as finished, so in the end only SKU 2 holds the popup.
  it("keeps nothing from the others when a feature fails", () => {
    const fail = () => {
      throw new Error("no such card");
    };
    const { EVENT_KEZ_PURCHASE_CONFIRMATION_POPUP_CLOSED } = eEVENT;
    FeaturesMMTools.Get().AddFeatureMMToolsEvents(EVENT_KEZ_PURCHASE_CONFIRMATION_POPUP_CLOSED, delegates[0]!, fail);
    Object.assign(delegates[0]!, { onClicked: fail, onClosed: fail });
    const unusable = Object.assign(new Delegate(log), { isSupported: fail });
    ConfirmationPopupDelegatesRegistry.Get().Register(3, unusable);
    const rewards = [3, 1, 2].map((skuId) => reward(skuId));
    const popup = show(
      new PurchaseConfirmationSuccessfulPopup(rewards, option(), [...details, { skuId: 3, rewarded: true }]),
    );
    for (const item of popup._rewards) item.hide = fail;
    popup.onConfirmClick();
    host.advance(4);
    expect([log, popup.proxy === null]).toEqual([["clicked 2", [3, 1, 2], "closed 2 result 2"], false]);
    delegates[1]!.end();
    host.advance(1);
    expect(popup.proxy).toBeNull();
  });

  // The parameter makes the delegates take turns, so SKU 2 is still waiting when it is
  // unregistered. Its step was already made, but finds the delegate without a proxy and resolves
  // at once, which lets SKU 3 follow. There are no details, hence "undefined" in the log.
  it("leaves out a feature that has gone before its turn", () => {
    host.get(Environment).parameters = { confirmation_popup_flow_sync_minversion: "1.0" };
    const last = new Delegate(log);
    ConfirmationPopupDelegatesRegistry.Get().Register(3, last);
    const popup = show(new PurchaseConfirmationSuccessfulPopup([1, 2, 3].map(reward), option(), []));
    popup.OnClose();
    ConfirmationPopupDelegatesRegistry.Get().Unregister(2);
    delegates[0]!.end();
    expect(log).toEqual([[1, 2, 3], "closed 1 undefined", "closed 3 undefined"]);
    last.end();
    host.advance(1);
    expect(popup.proxy).toBeNull();
  });

  // SKU 1 is on the ignore list, so its delegate is told while SKU 2 goes to the queue. The popup
  // is gone although nobody has ended that delegate: here it doesn't wait.
  it("leaves the rewards to the flow, except for those that are not for it", () => {
    Object.assign(RunFlowQueue, { isEnabled: true, isRunning: true, skuIgnoring: [1] });
    const popup = show(create());
    popup.hide();
    host.advance(4);
    expect([popup.proxy, log]).toEqual([null, [[1], "closed 1 result 1"]]);
    const queued = () => RunFlowQueue.runningQueue.map(({ skuId }) => skuId);
    expect(queued()).toEqual([2]);

    RunFlowQueue.runningQueue = [];
    // The free popup closes without a press. It queues SKU 1 too, in spite of `skuIgnoring`, so
    // the log keeps its two entries.
    const free = show(new PurchaseConfirmationFreePopup([reward(1), reward(2)], details));
    host.advance(7);
    expect([free.proxy, log.length, queued()]).toEqual([null, 2, [1, 2]]);

    // Now SKU 1 is missing from `skuOrders`, and that does keep it out of the queue: its delegate
    // is told instead.
    Object.assign(RunFlowQueue, { runningQueue: [], skuOrders: [2] });
    const next = show(new PurchaseConfirmationFreePopup([reward(1), reward(2)], details));
    host.advance(7);
    expect([next.proxy, log.slice(2), queued()]).toEqual([null, [[1], "closed 1 result 1"], [2]]);
    // The setup before each test leaves this flag alone, so it would stay set for later tests.
    RunFlowQueue.isRunning = false;
  });
});
