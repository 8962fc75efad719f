import { afterEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine, type Vector } from "#engine";
import { balanceBarArt } from "#headless/art/balanceBars";
import { host } from "#headless/testing";
import { CustomBalanceBarUpdater } from "#Lobby/BalanceBarUpdater";

const { Coins, CurrencyGems: Gems, ZyphorToken: Tokens } = eKezBundleId;
const root = CCasinoSceneManager.Get();
const bars = CustomBalanceBarUpdater.Get();

host.art(balanceBarArt);
afterEach(() => {
  for (const sku of [Coins, Gems, Tokens]) bars.hideBalanceUpdater(sku);
  host.advance(2);
  expect(bars.resource).toBeNull();
});

const bar = (sku: number) => bars.activeAnimation.get(sku)!;
const row = () => bars.resource!.FirstLayer("balances")!;
const coinPlaces = () =>
  row()
    .GetDboxItems()
    .map((item) => host.behind(item.FirstLayer("area_coins")!).isActive);

it("is the object that the engine calls", () => {
  expect(engine.global_objects.exports?.balanceBarUpdater).toBe(bars);
});

it("shows two bars side by side, counts up in them and plays them out one after the other", () => {
  const coins = bars.showBalanceUpdater(Coins, 5000);
  const gems = bars.showBalanceUpdater(Gems, 70);
  expect(gems).toEqual([coins[0] + 328 / 2 + 170 / 2, coins[1]]);
  expect(bars.showBalanceUpdater(Coins, 1)).toEqual(coins);
  const label = bar(Coins).FirstNumLabel("num_balance")!;
  expect(label.GetText()).toBe("5,000");

  bars.startUpdateCounter(Coins, 100, 1);
  host.advance(0.5);
  expect(label.GetNum()).toBe(5050);
  bars.startUpdateCounter(Coins, 100, 1);
  host.advance(1.1);
  expect(label.GetNum()).toBe(5150);

  bars.hideBalanceUpdater(Coins);
  expect(bars.showBalanceUpdater(Coins, 0)).toEqual(coins);
  host.advance(1);
  expect([bars.activeAnimation.has(Coins), bars.activeAnimation.has(Gems)]).toEqual([false, true]);
  // The place of the coins stays in the row, so the gems don't move.
  expect([coinPlaces(), bars.showBalanceUpdater(Gems, 0)]).toEqual([[false, true, false], gems]);

  bars.hideBalanceUpdater(Gems);
  host.advance(1);
  expect(bars.resource).toBeNull();
});

it("leaves alone what it has no bar for, and what is not shown", () => {
  expect(bars.showBalanceUpdater(12, 5)).toEqual([0, 0]);
  bars.startUpdateCounter(Coins, 5, 1);
  bars.hideBalanceUpdater(Coins);
  bars.showFullInBalanceUpdater(Tokens, 5);
  expect(bars.resource).toBeNull();
});

it("plays a bar out although a second flight ends meanwhile", () => {
  bars.showBalanceUpdater(Coins, 5);
  host.advance(1);
  for (const _flight of [1, 2]) {
    bars.hideBalanceUpdater(Coins);
    host.advance(0.2);
    expect(bars.activeAnimation.size).toBe(1);
  }
  host.advance(2);
  expect(bars.activeAnimation.size).toBe(0);
});

test.each([
  ["a record, reached", { max: 50 }, 50, true],
  ["a record, not reached", { max: 50 }, 49, false],
  ["a text", '{"max": 50}', 50, true],
  ["no cap", null, 50, false],
  ["a record without a number", {}, 50, false],
  ["a text that can't be read", "{max", 50, false],
])("shows the tokens as full when their cap is reached: %s", (_kind, cap, balance, isFull) => {
  host.replace("JsCurrencyManagerGetCapWithId", () => cap);
  bars.showBalanceUpdater(Tokens, balance);
  bars.showFullInBalanceUpdater(Tokens, balance);
  const full = bar(Tokens).FirstAEPlayer("ae_full") as CAEPlayer;
  const opacity = bar(Tokens).FirstNumLabel("num_tokens")!.GetOpacity();
  expect([full.GetLoopPointIndex(), opacity]).toEqual(isFull ? [1, 0] : [0, 1]);
  if (cap === "{max") expect(host.log.at(-1)).toMatch(/^\[Subscription2\] Failed to parse cap value: SyntaxError/);
});

test.each<[string, Partial<{ os: "OS_ANDROID"; isMobileUi: boolean; isTurned: boolean }>, Vector]>([
  ["at the top left", {}, [0, 1334]],
  ["with swapped sides on an upright desktop screen", { isMobileUi: false }, [1334, 0]],
  ["moved on Android", { os: "OS_ANDROID" }, [-125.5, 1334]],
  ["moved on Android without the mobile interface", { os: "OS_ANDROID", isMobileUi: false }, [1208.5, 0]],
  ["not moved when the screen was turned for the flight", { os: "OS_ANDROID", isTurned: true }, [0, 1334]],
])("stands %s", (_where, { os, isMobileUi = true, isTurned = false }, place) => {
  if (os) host.replace("OS", engine[os]);
  host.replace("JsGameCommonUseMobileUi", () => isMobileUi);
  host.replace("JsGameUtils_GameIsVertical", () => isMobileUi);
  host.world.root.turn(false);
  host.advance(1);
  bars.showBalanceUpdater(Coins, 5, isTurned);
  expect(bars.resource!.GetPosition()).toEqual(place);
  expect(bars.resource!.GetParent()!.IsEqual(root)).toBe(true);
  host.world.root.turn(true);
  host.advance(1);
});
