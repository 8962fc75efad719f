/*
 * Plays purchases from the screen that starts them to the rewards that the player ends up with. A
 * `Shop` buys through its `PurchaseManager` and notes the events, scripts tell the store and the
 * gem payment how to respond, and `playOut` presses through whatever appears. The tests then
 * compare the balance on show, the balance of the servers and the free spins that followed. The
 * account, the currencies and the queues are shared, so they are set back before each test.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import { CoinsShootingSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/CoinsShootingSkuDelegate";
import { CURRENCY_ID_COINS, CURRENCY_ID_CRYSTALS, CURRENCY_ID_FREE } from "#Common/Purchases/CurrencyIds";
import { afterConfirmation } from "#Common/Purchases/confirmationEnd";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { PurchaseAdditional } from "#Common/Purchases/PurchaseAdditional";
import { PurchaseManager } from "#Common/Purchases/PurchaseManager";
import type { BoughtOption } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { RunFlowDelegatesRegistry } from "#Common/SkuDelegates/RunFlowDelegatesRegistry";
import { RunFlowSkuDelegate } from "#Common/SkuDelegates/RunFlowSkuDelegate";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { PurchaseConfirmationManager } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import type { PurchaseConfirmationSuccessfulPopup } from "#Features/Common/Purchase/PurchaseConfirmationSuccessfulPopup";
import { purchasePopupArt } from "#headless/art/purchasePopups";
import { giveRewardIcons } from "#headless/art/rewardIcons";
import { Currencies, type PaymentScript } from "#headless/commerce/Currencies";
import { type PurchaseScript, Store } from "#headless/commerce/Store";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

const { Coins, FreeSpins } = eKezBundleId;
const root = CCasinoSceneManager.Get();
const account = host.get(PlayerAccount);
const currencies = host.get(Currencies);
const popups = host.get(PopupQueue);
const machines = host.get(SlotMachines);

ShootingDelegatesRegistory.Get().Register(Coins, new CoinsShootingSkuDelegate());
giveRewardIcons().ShowCurrencyPurchaseConfirmation = () => 1;

/** The amounts of the free spins that followed on purchases. */
const steps: number[] = [];
/**
 * Notes the amount before handing over to the base class, with one entry for each run. A purchase
 * whose free spins ran twice would show up as [10, 10] instead of [10].
 */
class Step extends RunFlowSkuDelegate {
  override runUICommand({ skuData }: any, priority: number) {
    steps.push(skuData.amount);
    return super.runUICommand(skuData, priority);
  }
}
RunFlowDelegatesRegistry.Get().Register(FreeSpins, new Step());

/**
 * The 500 coins move the balances and the 10 free spins end up in `steps`, so the two kinds of
 * reward can be checked apart.
 */
const option = (currencyId: number): BoughtOption => ({
  optionId: 7,
  currencyId,
  cost: 5,
  bundle: [
    { latestSkuState: { skuId: Coins, data: { amount: 500, deliveryTypeId: 1 } } },
    { latestSkuState: { skuId: FreeSpins, data: { amount: 10, deliveryTypeId: 1 } } },
  ],
});

/** A screen that buys, and lists the events of its purchases in `heard`. */
class Shop extends CNode {
  /**
   * The manager is a child of the shop, so deleting the shop stands for a screen that dies
   * together with its purchases.
   */
  readonly manager = new PurchaseManager();
  readonly heard: string[] = [];

  constructor() {
    super();
    this.AddChild(this.manager);
  }

  buy(currencyId: number): this {
    const purchase = this.manager.create(61, option(currencyId))!;
    // The listeners are in place before `purchase()` runs, so no early event is missed.
    const hear = (event: string) => () => this.heard.push(event);
    purchase.onConfirmedHandler.AddEventListener(this, hear("confirmed"));
    purchase.onCancelledHandler.AddEventListener(this, hear("cancelled"));
    purchase.onDeferredHandler.AddEventListener(this, hear("deferred"));
    purchase.onFailedHandler.AddEventListener(this, hear("failed"));
    purchase.onConfirmationPopupClosed.AddEventListener(this, hear("popup closed"));
    purchase.purchase();
    return this;
  }
}

/**
 * Undefined while no popup is on top or the top one has no active client object, which is why
 * callers check it first.
 */
const shown = () => popups.top?.client.active as PurchaseConfirmationSuccessfulPopup | undefined;

// The art is given again before each test because one of them deletes its files. `steps` is
// emptied in place, as `Step` and `got` share this very array. Free spins are listed in
// `skuOrders`, so they go through the flow, while coins are not.
beforeEach(() => {
  host.art(purchasePopupArt);
  Object.assign(account, { balance: 1000, serverBalance: 1000 });
  steps.length = 0;
  currencies.setBalance(CURRENCY_ID_CRYSTALS, 100);
  Object.assign(RunFlowQueue, { node: root, isEnabled: true, skuOrders: [FreeSpins] });
});

describe("a purchase from its screen to its rewards", () => {
  /** Lets the player press whatever is there, until nothing is left on the screen. */
  function playOut() {
    // The popup and its button are looked up anew in each round, as a press may have replaced
    // them. A popup without an OK button is left to go on by itself, and without a popup the queue
    // is told to close whatever else is open.
    for (let time = 0; time < 20; time++) {
      host.advance(1);
      const popup = shown();
      const button = popup?.resource?.FirstButton("btn_ok");
      // An eager player presses everything, and twice.
      if (button) for (const name of ["btn_ok", "btn_close", "btn_ok"]) host.press(popup!.resource!.FirstButton(name));
      else if (!popup) popups.closeAll();
    }
    // Part of each playthrough: no popup, spinner or running flow may be left over, also after a
    // purchase that failed.
    expect([popups.onScreen, currencies.isSpinnerShown, RunFlowQueue.isRunning]).toEqual([[], false, false]);
  }

  /** The balance that the player sees, the one that the servers know, and what followed on the purchase. */
  const got = () => [account.balance, account.serverBalance, steps];
  // The start of 1000 plus the 500 coins of the bundle, and one run of 10 free spins.
  const everything = [1500, 1500, [10]];
  const nothing = [1000, 1000, []];

  // Only a confirmed purchase changes the balances. A blocked one sends no event at all, yet must
  // not leave the spinner on the screen.
  test.each<[string, PurchaseScript, string[], unknown[]]>([
    ["confirmed", {}, ["confirmed", "popup closed"], everything],
    ["cancelled", { outcome: "cancelled" }, ["cancelled"], nothing],
    ["deferred", { outcome: "deferred" }, ["deferred"], nothing],
    ["failed", { outcome: "failed" }, ["failed"], nothing],
    ["blocked", { outcome: "blocked" }, [], nothing],
  ])("is %s in the store", (_outcome, script, heard, expected) => {
    host.get(Store).script.push(script);
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    playOut();
    expect(shop.heard).toEqual(heard);
    expect(got()).toEqual(expected);
    shop.Delete();
  });

  // Paying in gems brings the same rewards but no "popup closed". A payment that is held up is
  // reported as failed, just like a refused one.
  test.each<[string, PaymentScript, string[], unknown[]]>([
    ["paid", {}, ["confirmed"], everything],
    ["held up", { outcome: "delayed" }, ["failed"], nothing],
    ["refused", { outcome: "refused" }, ["failed"], nothing],
  ])("is %s in gems", (_outcome, script, heard, expected) => {
    currencies.script.push(script);
    const shop = new Shop().buy(CURRENCY_ID_CRYSTALS);
    playOut();
    expect(shop.heard).toEqual(heard);
    expect(got()).toEqual(expected);
    shop.Delete();
  });

  // The popup is already open when the shop goes, so what follows must not depend on the shop or
  // its manager.
  it("goes on to the end when its screen dies behind the popup", () => {
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    host.advance(1);
    expect(shown()).toBeDefined();
    shop.Delete();
    playOut();
    expect(got()).toEqual(everything);
  });

  // The second purchase waits in `afterConfirmation` and starts once the first confirmation has
  // ended. The close of the first popup must not be taken for its own.
  it("doesn't end with the popup of the purchase before it", () => {
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    const next = new Shop();
    afterConfirmation(next, () => next.buy(CURRENCY_ID_COINS));
    host.until(() => shown());
    host.advance(0.5);
    shown()!.hide();
    host.until(() => next.heard.length);
    // Leaves time for a misdirected "popup closed" to arrive before the lists are compared.
    host.advance(1);
    expect([shop.heard, next.heard]).toEqual([["confirmed", "popup closed"], ["confirmed"]]);
    playOut();
    expect(next.heard).toEqual(["confirmed", "popup closed"]);
    for (const screen of [shop, next]) screen.Delete();
  });

  // A single frame leaves the purchase in the store when the shop is deleted. Its listeners hear
  // nothing, but the rewards still arrive in full.
  it("is restored when its screen dies in the store", () => {
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    host.frame();
    shop.Delete();
    playOut();
    expect([shop.heard, ...got()]).toEqual([[], ...everything]);
  });

  // Without a confirmation the servers have the coins, 1500, while the player still sees 1000. The
  // login brings the two together; the free spins don't run, so `steps` stays empty.
  it("is there after the next login when no screen has shown it", () => {
    const silent = Object.assign(new PurchaseAdditional(), { withoutConfirmation: true });
    const manager = new PurchaseManager();
    manager.create(61, option(CURRENCY_ID_COINS), silent)!.purchase();
    playOut();
    expect(got()).toEqual([1000, 1500, []]);
    CUser.Get().CreateLoginProcess();
    playOut();
    expect(got()).toEqual([1500, 1500, []]);
    manager.Delete();
  });

  it("outlasts the spin that was under way", () => {
    Object.assign(account, { balance: 10_000, serverBalance: 10_000 });
    const game = machines.open();
    host.advance(0.1);
    game.panel!.pressSpin();
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    const afterBet = account.balance;
    // Makes sure that the bet has been taken, so that a spin really is under way during the
    // purchase.
    expect(afterBet).toBeLessThan(10_000);
    playOut();
    // The 500 coins go on top of the balance after the bet. A total based on the balance before
    // the spin would give the bet back.
    expect(got()).toEqual([afterBet + 500, afterBet + 500, [10]]);
    machines.close();
    shop.Delete();
  });

  it("counts coins once that still fly when a machine opens", () => {
    const manager = new PurchaseManager();
    const purchase = manager.create(61, option(CURRENCY_ID_FREE))!;
    // This purchase is free, and the listener itself opens the confirmation.
    purchase.onConfirmedHandler.AddEventListener(manager, () =>
      PurchaseConfirmationManager.Get().ShowPurchaseConfirmationPopup(option(CURRENCY_ID_FREE)),
    );
    purchase.purchase();
    // Once the free spins have been noted, the coins are still on their way: the servers have
    // 1500, the player sees 1000.
    host.until(() => steps.length);
    machines.open();
    host.advance(0.2);
    expect(got()).toEqual([1000, 1500, [10]]);
    playOut();
    // 1500 and not 2000: opening the machine in between must not add the flying 500 a second time.
    expect(got()).toEqual(everything);
    machines.close();
    manager.Delete();
  });

  // With the files gone there is no popup to press, but the shop must still hear "popup closed"
  // and the free spins must still run.
  it("needs no art: the rewards come, and what follows follows", () => {
    for (const path of Object.keys(purchasePopupArt)) new CFile(`${path}.xae`).Delete();
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    playOut();
    expect(shop.heard).toEqual(["confirmed", "popup closed"]);
    expect(got()).toEqual(everything);
    shop.Delete();
  });

  // Nobody presses a button here: closing the popup from outside has to bring the rewards too.
  it("brings the rewards when all popups are closed", () => {
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    host.advance(1);
    popups.closeAll();
    playOut();
    expect(got()).toEqual(everything);
    shop.Delete();
  });
});
