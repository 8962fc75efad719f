import { afterEach, beforeEach, expect, it, test, vi } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import type { InboxSharedBonusSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/InboxSharedBonusSkuDelegate";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CouponPPTypeDelegate } from "#Common/SkuDelegates/CouponPPTypeDelegate";
import { CouponPPTypeDelegatesRegistry } from "#Common/SkuDelegates/CouponPPTypeDelegatesRegistry";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import type { InboxCard, InboxGroupInterface, InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { CNode } from "#CorvelFramework/CNode";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { JPromise } from "#CorvelFramework/JPromise";
import { engine } from "#engine";
import { box, label, sprite } from "#headless/compositions/art";
import { GamePackages } from "#headless/downloads/GamePackages";
import { Environment } from "#headless/environment/Environment";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import type { GiftErrorPopup, MessagePopup } from "#headless/popups/dialogs";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import { Clock } from "#headless/utilities/Clock";

const ids = eKezBundleId;
const account = host.get(PlayerAccount);
const popups = host.get(PopupQueue);
MarketingHandlers.Init();
const delegate = (skuId: number) => InboxSkuDelegatesRegistry.Get().GetDelegate(skuId)!;

/** Returns the value of the promise, or "waits" as long as it has not settled. */
const outcome = (promise: JPromise): any => (promise.state === "pending" ? "waits" : promise.value);
const sku = { id: 1 };
const card: InboxCard = { GetElementPosition: () => [10, 20] };
let inboxCalls: string[];
let afterInbox: () => void;
const inbox: InboxScreenInterface = {
  Close: () => {
    inboxCalls.push("close");
    afterInbox();
  },
  RecreateFBO: () => inboxCalls.push("repaint"),
  SetOnCloseHandler: (_node, callback) => {
    afterInbox = callback;
  },
  GetScale: () => [1, 1],
};

const games = host.get(GamePackages);
const game = (gameId: number, more: object = {}) => games.declare(gameId, { loaded: 1, unzipped: 1, ...more });
beforeEach(() => {
  inboxCalls = [];
  afterInbox = () => {};
  games.games.clear();
  game(80);
  game(81, { isHidden: true });
});
afterEach(() => {
  popups.closeAll();
  host.advance(1);
});

const gift = (...gameIds: (number | undefined)[]) => ({
  body: { skuList: gameIds.map((gameId) => ({ data: { gameId } })) },
});
test.each<[string, number, string, object | null, boolean]>([
  ["any card of coins", ids.Coins, "GIFT", null, true],
  ["no card of an unknown kind", ids.Gloomdex, "toString", null, false],
  ["offers of picks", ids.KVOR, "OFFER", null, true],
  ["no gifts of picks", ids.KVOR, "GIFT", null, false],
  ["spins for known games", ids.FreeSpins, "GIFT", gift(80, 80), true],
  ["no spins for a hidden game", ids.SharedBonus, "GIFT", gift(80, 81), false],
  ["no spins for an unknown game", ids.FreeSpins, "GIFT", gift(99), false],
  ["no spins without a game", ids.FreeSpins, "GIFT", gift(undefined), false],
  ["a gift that lists nothing", ids.FreeSpins, "GIFT", { body: {} }, true],
  ["offers of spins, whatever the game", ids.FreeSpins, "OFFER", gift(99), true],
])("shows %s", (_what, skuId, type, envelope, isShown) => {
  expect(delegate(skuId).Supports(type, envelope)).toBe(isShown);
});

it("hides coupons as the delegate of their payment page wants it, and opens the coin shop for the others", () => {
  const owner = new CNode();
  const coupon = { body: { pageTypeId: 300 } };
  expect(delegate(ids.Coins).Supports("COUPON", coupon)).toBe(true);
  CouponPPTypeDelegatesRegistry.Get().Register(300, new CouponPPTypeDelegate(), owner);
  expect(delegate(ids.Coins).Supports("COUPON", coupon)).toBe(false);
  owner.Delete();
  const shop = host.record("JsCasinoSceneManagerAddPopUpBuyCoins");
  expect(outcome(delegate(ids.Coins).OnCustomCouponApplied(inbox, coupon))).toBeUndefined();
  expect([inboxCalls, shop[0]?.[1]]).toEqual([["close"], "kez_coupon"]);
});

it("downloads the game of free spins before the claim, and opens it after", () => {
  const launched = host.record("JsCasinoSceneManagerLaunchGameFromDeeplink");
  const spins = delegate(ids.FreeSpins);
  const claim = (gameId: number) =>
    outcome(spins.OnClaimed({ ...sku, data: { gameId } }, { ...sku, rewardObject: { bonusId: 7 } }, card, inbox));
  const ask = (gameId: number) => spins.OnPreClaim({ ...sku, data: { gameId } });
  expect([80, 99].map((gameId) => outcome(ask(gameId)))).toEqual([{ action: "REGULAR" }, { action: "REGULAR" }]);

  game(82, { loaded: 0, unzipped: 0 });
  const waiting = ask(82);
  host.advance(1);
  expect([outcome(waiting), claim(82), launched]).toEqual(["waits", undefined, []]);
  host.advance(3);
  expect([outcome(waiting), popups.top]).toEqual([{ action: "REGULAR" }, null]);
  claim(82);
  claim(99);
  expect(launched.map(([, gameId]) => gameId)).toEqual([82]);
  const key = (gameId: number) => CConfig.GetValue(`GiftFreeSpinsBonusId_${gameId}`, engine.eConfigType.eCT_object);
  expect([key(82), key(99)]).toEqual([7, null]);

  game(83, { minVersion: "99" });
  const tooOld = ask(83);
  host.advance(1);
  popups.top?.dismiss();
  host.advance(1);
  expect(outcome(tooOld)).toEqual({ action: "INTERRUPT" });
  host.get(SlotMachines).open({ gameId: 83 });
  expect(outcome(ask(83))).toEqual({ action: "REGULAR" });
  host.get(SlotMachines).close();
});

test.each<[string, object | null, boolean]>([
  [
    "a bonus that is in progress",
    { code: 1, payload: { skuList: [{ id: ids.SharedBonus, rewardObject: { code: "CONFLICT" } }] } },
    true,
  ],
  [
    "a conflict of another reward",
    { code: 1, payload: { skuList: [{ id: ids.Coins, rewardObject: { code: "CONFLICT" } }] } },
    false,
  ],
  ["another error", { code: 2 }, false],
  ["no answer", null, false],
])("tells the player of %s: %#", (_what, error, isErrorHandled) => {
  const shared = delegate(ids.SharedFsGift) as InboxSharedBonusSkuDelegate;
  expect(outcome(shared.OnClaimRequestFailed({}, error && { error }))).toEqual({ isErrorHandled });
  host.advance(1);
  const { ET_CLAIM_ERROR_BONUS_IN_PROGRESS } = engine.ErrorTipe_t;
  expect((popups.top as GiftErrorPopup | null)?.type).toBe(
    isErrorHandled ? ET_CLAIM_ERROR_BONUS_IN_PROGRESS : undefined,
  );
});

const soon = () => host.get(Clock).seconds + 60;
test.each<[string, number, () => object, boolean]>([
  ["a higher hourly bonus", ids.IncreaseCollectHourly, () => ({ hourlyBonus: {} }), true],
  ["no higher hourly bonus", ids.IncreaseCollectHourly, () => ({ hourlyBonus: { extraPercent: 0 } }), false],
  ["a turbo collect", ids.TurboCollectHourly, () => ({ hourlyBonus: { turbo_end_time: soon() } }), true],
  [
    "a turbo collect that is over",
    ids.TurboCollectHourly,
    () => ({ hourlyBonus: { turbo_end_time: soon() - 60 } }),
    false,
  ],
  ["an XP booster", ids.XpMultiplier, () => ({ xpBoosts: [{ endTime: soon(), multiplier: 2 }] }), true],
  [
    "an XP booster that is over",
    ids.XpMultiplier,
    () => ({ xpBoosts: [{ endTime: soon() - 61, multiplier: 2 }] }),
    false,
  ],
])("asks before it ends %s: %#", (_what, skuId, state, isAsked) => {
  Object.assign(account, { hourlyBonus: null, xpBoosts: [] }, state());
  const answers = ["confirm", "cancel", "dismiss"].map((answer) => {
    const decision = delegate(skuId).OnPreClaim(sku);
    if (!isAsked) return outcome(decision).action;
    host.advance(1);
    expect(outcome(decision)).toBe("waits");
    (popups.top as MessagePopup)[answer as "confirm"]();
    host.advance(1);
    return outcome(decision).action;
  });
  expect(answers).toEqual(isAsked ? ["REGULAR", "INTERRUPT", "INTERRUPT"] : ["REGULAR", "REGULAR", "REGULAR"]);
  if (skuId === ids.XpMultiplier) {
    expect(account.xpBoosts).toHaveLength(isAsked ? 1 : 0);
    host.get(Environment).parameters.xp_booster_queue_activated = true;
    expect(outcome(delegate(skuId).OnPreClaim(sku))).toEqual({ action: "REGULAR" });
    host.get(Environment).parameters = {};
  }
});

it("refreshes what a claimed boost changes, in the lobby and outside of it", () => {
  const server = host.get(Server);
  server.answer("GET", "/boosters", { json: { xp: 2 } });
  const wheel = [host.record("JsWheel_RefreshHourlyBonus"), host.record("JsWheel_RefreshTurboCollect")];
  const claim = (skuId: number, response: any = {}) => outcome(delegate(skuId).OnClaimed(sku, response, card, inbox));
  claim(ids.IncreaseCollectHourly);
  host.frame();
  expect(server.calls.map(({ address }) => address.split("/").at(-1))).toEqual(["hourly-bonus"]);
  const lobby = host.get(MainScreen).buildLobby();
  claim(ids.IncreaseCollectHourly);
  claim(ids.TurboCollectHourly);
  expect(wheel.map((calls) => calls.length)).toEqual([1, 1]);
  lobby.delete();
  claim(ids.IncreaseLevelUp);
  host.frame();
  expect([account.lobbyBoosters, inboxCalls]).toEqual([{ xp: 2 }, ["close", "close", "close"]]);
  claim(ids.XpMultiplier, null);
  host.advance(1);
  expect(popups.top).not.toBe(null);
});

it("flies coins from a card, and those of a group together", () => {
  const before = account.balance;
  const single = delegate(ids.Coins).OnClaimed(sku, { ...sku, rewardObject: { amount: 5 } }, card, inbox);
  host.advance(1.4);
  expect([outcome(single), account.balance]).toEqual(["waits", before]);
  host.advance(0.3);
  expect([outcome(single), account.balance]).toEqual([undefined, before + 5]);

  host.art({
    "Data/Graphics/PopUps/Inbox/InboxItem/collect_coins": {
      loopPoints: { show: [0, 1], fly: [1, 2] },
      events: { start_shoot: 0.5 },
      duration: 3,
      parts: [box("collect", "horizontal", [label("collect_value")]), sprite("ph_shooting")],
    },
  });
  const group = InboxSkuDelegatesRegistry.Get().GetGroupDelegate(ids.Coins)!;
  for (const amount of [1000, 2500]) group.AddClaimedSkuData({ ...sku, rewardObject: { amount } });
  group.AddClaimedSkuData({ ...sku, data: { amount: 500 } });
  const flights = host.record("JsCoinShooting");
  const texts = host.record("JsBMFontLabelSetText");
  const gifts: InboxGroupInterface = {
    GetShootingPosition: () => [0, 0],
    GetSkuData: () => null,
    GetSkuDatasCount: () => 3,
  };
  const collected = group.OnClaimed(gifts, inbox);
  host.advance(8);
  expect([outcome(collected), flights.length, account.balance]).toEqual([undefined, 1, before + 4005]);
  expect([inboxCalls, texts.map(([, text]) => text)]).toEqual([["repaint"], ["4,000"]]);

  // The coins also fly if the bar with their sum is deleted before the flight.
  group.OnClaimed(gifts, inbox);
  CCasinoSceneManager.Get().GetChildren().at(-1)!.Delete();
  host.advance(8);
  expect([flights.length, account.balance]).toEqual([2, before + 8005]);

  // They also fly if the bar can't be played on to the signal for that.
  host.art({
    "Data/Graphics/PopUps/Inbox/InboxItem/collect_coins": {
      loopPoints: { hidden: 0, shown: 1 },
      events: { start_shoot: 0.5 },
      duration: 2,
    },
  });
  vi.spyOn(CAEPlayer.prototype, "NextLoopPoint").mockImplementationOnce(() => {
    throw new Error("broken");
  });
  const last = group.OnClaimed(gifts, inbox);
  host.advance(8);
  expect([outcome(last), flights.length, account.balance]).toEqual([undefined, 3, before + 12_005]);
  expect(host.errorLog.splice(0)).toHaveLength(1);
});
