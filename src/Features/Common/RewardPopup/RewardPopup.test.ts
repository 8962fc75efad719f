/*
 * Shows reward popups in a simulated game, moves its clock by hand and looks at the screen and the
 * player's balance. The main rule under test is that coins are credited exactly once, however the
 * popup ends: hidden repeatedly, closed early, without usable art, or with a subclass that changes
 * the flight. The balance starts at 1000 and `coins()` is worth 500, so 1500 means one credit,
 * 1000 none and 2000 two. The popup may be gone before its coins arrive, so many tests let several
 * more seconds pass before they look.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CoinsShootingSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/CoinsShootingSkuDelegate";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { PurchaseAdditionalAssets } from "#Common/Purchases/PurchaseAdditional";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import type { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { JPromise } from "#CorvelFramework/JPromise";
import { engine, type Vector } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { AutoClosedRewardPopup } from "#Features/Common/RewardPopup/AutoClosedRewardPopup";
import { RewardPopup } from "#Features/Common/RewardPopup/RewardPopup";
import { ShootingMetaItem } from "#Features/Common/Shooting/ShootingMetaItem";
import { giveRewardIcons } from "#headless/art/rewardIcons";
import { rewardPopupArt } from "#headless/art/rewards";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
const account = host.get(PlayerAccount);
const { Coins, CurrencyGems } = eKezBundleId;

// The broken popup has art, but without parts. "Data/Missing", used further down, has no art
// registered at all.
host.art({ "Data/Rewards/reward_popup": rewardPopupArt, "Data/Broken/reward_popup": { parts: [] } });
ShootingDelegatesRegistory.Get().Register(Coins, new CoinsShootingSkuDelegate());
giveRewardIcons();

const coins = (amount = 500) => ({ skuId: Coins, skuData: { amount } });
/**
 * Makes records with the ids and amounts 1, 2, 3 and so on, so that the amounts also reveal the
 * order. The amount is under `data` here and under `skuData` in `coins`; the popup is given both
 * forms.
 */
const others = (count: number) =>
  Array.from({ length: count }, (_, at) => ({ skuId: at + 1, data: { amount: at + 1 } }));
const isShown = (popup: CNode) => host.get(PopupQueue).onScreen.some((other) => other === host.behind(popup as any));

/**
 * Half a second passes before the popup is returned. Times counted from its opening have to
 * include it.
 */
function show<T extends RewardPopup>(popup: T): T {
  root.AddPopUp(popup);
  host.advance(0.5);
  return popup;
}

beforeEach(() => {
  account.balance = 1000;
});

describe("a popup with rewards", () => {
  test.each([
    [0, []],
    [6, [6]],
    [13, [6, 6, 1]],
  ])("shows %i of them in lines", (count, lines) => {
    const popup = show(new RewardPopup(others(count), "Data/Rewards"));
    const rows = popup.resource!.FirstLayer("rewards")!.GetDboxItems();
    // A line holds up to six rewards, so 13 of them make lines of 6, 6 and 1. With no rewards the
    // lines are not compared.
    if (count) expect(rows.map((row) => row.FirstLayer("rewards_row")!.GetDboxItems().length)).toEqual(lines);
    expect(popup._rewards.map(({ amount }) => amount)).toEqual(others(count).map(({ data }) => data.amount));
    popup.hide();
    host.advance(3);
    expect(popup.proxy).toBeNull();
  });

  it("credits the coins once, however often it is hidden, and after it has closed", () => {
    const popup = show(new RewardPopup([coins()], "Data/Rewards"));
    popup.hide();
    popup.hide();
    host.advance(1);
    popup.hide();
    host.advance(1.4);
    // 2.4 seconds after the first `hide` the popup is gone, but the coins are not credited yet.
    // Their credit must not depend on the popup still being there.
    expect([popup.proxy, account.balance]).toEqual([null, 1000]);
    host.advance(5);
    expect(account.balance).toBe(1500);
  });

  it.each(["as they do", "in its own way", "from a screen of its own", "and calls them off", "and fails"])(
    "credits the coins once when a subclass lets them fly %s",
    (how) => {
      const isOwnScreen = how === "from a screen of its own";
      class Purchase extends RewardPopup {
        override _fillContainer() {
          // With a screen of its own the subclass leaves the container unfilled, so the flight
          // can't start from the reward items in it.
          if (!isOwnScreen) super._fillContainer();
        }
        override _startShooting() {
          // Starts the flight directly with a duration of 1, whatever the art says about it.
          this._shooting(1);
        }
        override _shooting(duration: number) {
          if (how === "as they do") return super._shooting(duration);
          if (how === "and fails") throw new Error("no flight");
          const flights = new ShootingMetaItem(this.resource!, Object.assign(this.shootingParams, { duration }));
          const startGlobalPosition: Vector = [0, 0];
          // Without reward items the flights are built from the reward records and given a fixed
          // start. Otherwise the items of the popup are used.
          flights.add(isOwnScreen ? this._rewardsParams.map((data) => ({ data, startGlobalPosition })) : this._rewards);
          if (how === "and calls them off") flights.skip();
          else flights.shooting();
        }
      }
      const popup = show(new Purchase([coins()], "Data/Rewards"));
      popup.hide();
      host.advance(8);
      // The same result is expected in all five cases, also when the flight is skipped or throws.
      expect([popup.proxy, account.balance]).toEqual([null, 1500]);
    },
  );

  it("leaves the balance of the gems to their flight", () => {
    // The list fills as the calls come in, so it has to be requested before the popup is shown. It
    // must still be empty at the end.
    const updates = host.record("JsCurrencyManagerDoBalanceUpdate");
    const popup = show(new RewardPopup([{ skuId: CurrencyGems, skuData: { amount: 5 } }], "Data/Rewards"));
    popup.hide();
    host.advance(3);
    expect([popup.proxy, updates]).toEqual([null, []]);
  });

  it("closes when what follows on it is over, and starts that once", () => {
    let settle = () => {};
    let starts = 0;
    class Purchase extends RewardPopup {
      override _updateEventPurchasePopupClosed() {
        const action = () =>
          new JPromise(this, (_resolve, reject) => {
            starts++;
            // The promise is later rejected, not resolved: a follow-up that fails must let the
            // popup close, too.
            settle = reject;
          });
        return [action];
      }
    }
    const popup = show(new Purchase([coins()], "Data/Rewards"));
    popup.hide();
    host.advance(3);
    popup.OnClose();
    // The follow-up is still pending, so `OnClose` neither takes the popup off the screen nor
    // starts it a second time.
    expect([isShown(popup), starts]).toEqual([true, 1]);
    settle();
    host.advance(1);
    expect(popup.proxy).toBeNull();
    host.advance(5);
  });

  it("lets a subclass keep what it finds out about its rewards, and shows extra art", () => {
    const assets = new PurchaseAdditionalAssets();
    assets.assetsMap.set(Coins, [{ path: "Data/missing.png", zOrder: 1, highPriority: false }]);
    class Purchase extends RewardPopup {
      /**
       * Under standard class field rules a field without a value is set to undefined once the
       * parent constructor returns. A number stored by `_initRewards` during that constructor
       * would be lost.
       */
      found?: number;

      override _initRewards() {
        super._initRewards();
        this.found = this._rewardsParams.length;
      }
    }
    const popup = show(new Purchase([coins()], "Data/Rewards", null, assets));
    // The popup's name is that of the class, and the icon name is the same in lower case. The
    // missing extra picture is only logged, and the popup is shown all the same.
    expect([popup.found, popup.GetName(), popup.rewardIconName]).toEqual([1, "Purchase", "purchase"]);
    expect(host.log).toContain("RewardItem: file Data/missing.png not exist");
    popup.OnClose();
    host.advance(1);
  });

  // A popup that can't be built must not block the screen, and the player still gets the coins.
  it.each(["Data/Missing", "Data/Broken"])("keeps neither the screen nor the coins without its art: %s", (folder) => {
    const popup = show(new RewardPopup([coins()], folder));
    host.advance(1);
    expect(popup.proxy).toBeNull();
    host.advance(3);
    expect(account.balance).toBe(1500);
  });

  // Each case gives the way to leave the popup and the events of its art. The first art has no
  // events and the second only the start of the flight. The third is complete, but the popup is
  // closed 1.4 seconds after it was hidden.
  it.each([
    ["whose art doesn't say when they fly", (popup: RewardPopup) => popup.hide(), {}],
    ["whose art doesn't say how long they fly", (popup: RewardPopup) => popup.hide(), { startShooting: 2.5 }],
    [
      "that is closed on its way out",
      (popup: RewardPopup) => {
        popup.hide();
        host.advance(1.4);
        popup.OnClose();
      },
      rewardPopupArt.events,
    ],
  ])("credits the coins of a popup %s", (_which, leave, events) => {
    // The art is registered again for each case, under the same path but with other events.
    host.art({ "Data/Other/reward_popup": { ...rewardPopupArt, events } });
    const popup = show(new RewardPopup([coins()], "Data/Other"));
    leave(popup);
    host.advance(6);
    expect([popup.proxy, account.balance]).toEqual([null, 1500]);
  });

  it("credits coins that nobody has an icon for", () => {
    // Takes out all handlers while the popup is built, so that no icon is made for the coins. They
    // are put back before the first check, so a failing check can't leave later tests without
    // them.
    const handlers = FeaturesMMTools.Get().m_processingMarketing.splice(0);
    const popup = show(new RewardPopup([coins(), coins(100)], "Data/Rewards"));
    FeaturesMMTools.Get().m_processingMarketing.push(...handlers);
    expect(popup._rewards).toEqual([]);
    popup.hide();
    host.advance(6);
    // Both records count, though neither has an icon: 1000 + 500 + 100.
    expect(account.balance).toBe(1600);
  });

  it("credits the coins of the record, whatever the text on their icon counts", () => {
    const asset = new SkuAssetData(Coins, String(Coins), "coins");
    asset._iconText = [{ template: "Coins", target: "default" }];
    // Writes a file, so that the picture of the icon exists.
    new CFile("Data/Graphics/SkuHandler/coins/middle.webp").Write("picture");
    SkuHandler.assets.set(String(Coins), asset);
    const popup = show(new RewardPopup([coins(), coins(100)], "Data/Rewards"));
    SkuHandler.assets.clear();
    // The two records share one icon, and its amount is 2. The credit must come from the records,
    // 500 + 100, and not from this number.
    expect(popup._rewards.map(({ amount }) => amount)).toEqual([2]);
    popup.hide();
    host.advance(6);
    expect(account.balance).toBe(1600);
  });

  it("darkens the page around the game on the web", () => {
    host.replace("OS", engine.OS_EMSCRIPTEN);
    const [added, removed] = [
      host.record("JsWebHeaderAddFadeSyncSprite"),
      host.record("JsWebHeaderRemoveFadeSyncSprite"),
    ];
    const popup = show(new RewardPopup([], "Data/Rewards"));
    popup.OnClose();
    host.advance(1);
    // What is removed has to equal what was added, so no darkening is left over once the popup has
    // closed.
    expect([added.length, removed]).toEqual([1, added]);
  });
});

describe("a popup that closes by itself", () => {
  const touch = () => host.touch("begin", [100, 100]);

  it("goes after three seconds", () => {
    const popup = show(new AutoClosedRewardPopup([coins()], "Data/Rewards"));
    // With the half second from `show` this makes 2.8 seconds, just short of the three. The next
    // half second leads to 3.3, past the end of the timer.
    host.advance(2.3);
    expect(popup._rewards[0]!.isHidded).toBe(false);
    host.advance(0.5);
    expect(popup._rewards[0]!.isHidded).toBe(true);
    host.advance(8);
    expect([popup.proxy, account.balance]).toEqual([null, 1500]);
  });

  it("goes at the first touch", () => {
    const popup = show(new AutoClosedRewardPopup([coins()], "Data/Rewards"));
    host.advance(0.5);
    expect(touch()).toBe(true);
    // Only one second has passed, so it was the touch that hid the rewards. It also removed the
    // timer.
    expect([popup._rewards[0]!.isHidded, popup._action]).toEqual([true, null]);
    // `hide` has replaced the touch handler with one that returns false, so the second touch is
    // not taken.
    expect(touch()).toBe(false);
    host.advance(8);
    expect([popup.proxy, account.balance]).toEqual([null, 1500]);
  });
});
