import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CoinsShootingSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/CoinsShootingSkuDelegate";
import { CURRENCY_ID_COINS, CURRENCY_ID_CRYSTALS } from "#Common/Purchases/CurrencyIds";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { PurchaseManager } from "#Common/Purchases/PurchaseManager";
import type { BoughtOption } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { RunFlowDelegatesRegistry } from "#Common/SkuDelegates/RunFlowDelegatesRegistry";
import { RunFlowSkuDelegate } from "#Common/SkuDelegates/RunFlowSkuDelegate";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import "#Features/Common/Purchase/PurchaseConfirmationManager";
import type { PurchaseConfirmationSuccessfulPopup } from "#Features/Common/Purchase/PurchaseConfirmationSuccessfulPopup";
import { purchasePopupArt } from "#headless/art/purchasePopups";
import { Currencies, type PaymentScript } from "#headless/commerce/Currencies";
import { type PurchaseScript, Store } from "#headless/commerce/Store";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { PlayerAccount } from "#headless/services/PlayerAccount";
import { host } from "#headless/testing";

const { Coins, FreeSpins } = eKezBundleId;
const root = CCasinoSceneManager.Get();
const account = host.get(PlayerAccount);
const currencies = host.get(Currencies);
const popups = host.get(PopupQueue);

new CFile("Data/icon.png").Write("picture");
ShootingDelegatesRegistory.Get().Register(Coins, new CoinsShootingSkuDelegate());
Object.assign(new ProcessingMarketing(), {
  ProcessFeatureBundle: (_id: number, { amount }: any) => [{ path: "Data/icon.png", amount }],
  ShowCurrencyPurchaseConfirmation: () => true,
});

/** The steps that followed on purchases. */
const steps: number[] = [];
class Step extends RunFlowSkuDelegate {
  override runUICommand({ skuData }: any, priority: number) {
    steps.push(skuData.amount);
    return super.runUICommand(skuData, priority);
  }
}
RunFlowDelegatesRegistry.Get().Register(FreeSpins, new Step());

const option = (currencyId: number): BoughtOption => ({
  optionId: 7,
  currencyId,
  cost: 5,
  bundle: [
    { latestSkuState: { skuId: Coins, data: { amount: 500, deliveryTypeId: 1 } } },
    { latestSkuState: { skuId: FreeSpins, data: { amount: 10, deliveryTypeId: 1 } } },
  ],
});

/** A screen that keeps itself locked while it buys. */
class Shop extends CNode {
  readonly manager = new PurchaseManager();
  readonly heard: string[] = [];

  constructor() {
    super();
    this.AddChild(this.manager);
  }

  buy(currencyId: number): this {
    const purchase = this.manager.create(61, option(currencyId))!;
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

const shown = () => popups.top?.client.active as PurchaseConfirmationSuccessfulPopup | undefined;

beforeEach(() => {
  host.art(purchasePopupArt);
  account.balance = 1000;
  steps.length = 0;
  currencies.setBalance(CURRENCY_ID_CRYSTALS, 100);
  Object.assign(RunFlowQueue, { node: root, isEnabled: true, skuOrders: [FreeSpins] });
});

describe("a purchase from its screen to its rewards", () => {
  /** Lets the player press whatever is there, until nothing is left on the screen. */
  function playOut() {
    for (let time = 0; time < 20; time++) {
      host.advance(1);
      const popup = shown();
      const button = popup?.resource?.FirstButton("btn_ok");
      // An eager player presses everything, and twice.
      if (button) for (const name of ["btn_ok", "btn_close", "btn_ok"]) host.press(popup!.resource!.FirstButton(name));
      else if (!popup) popups.closeAll();
    }
    expect([popups.onScreen, currencies.isSpinnerShown, RunFlowQueue.isRunning]).toEqual([[], false, false]);
  }

  const everything = { balance: 1500, steps: [10] };
  const nothing = { balance: 1000, steps: [] };

  test.each<[string, PurchaseScript, string[], object]>([
    ["confirmed", {}, ["confirmed", "popup closed"], everything],
    ["cancelled", { outcome: "cancelled" }, ["cancelled"], nothing],
    ["deferred", { outcome: "deferred" }, ["deferred"], nothing],
    ["failed", { outcome: "failed" }, ["failed"], nothing],
    ["blocked", { outcome: "blocked" }, [], nothing],
  ])("is %s in the store", (_outcome, script, heard, got) => {
    host.get(Store).script.push(script);
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    playOut();
    expect(shop.heard).toEqual(heard);
    expect({ balance: account.balance, steps }).toEqual(got);
    shop.Delete();
  });

  test.each<[string, PaymentScript, string[], object]>([
    ["paid", {}, ["confirmed"], everything],
    ["held up", { outcome: "delayed" }, ["failed"], nothing],
    ["refused", { outcome: "refused" }, ["failed"], nothing],
  ])("is %s in gems", (_outcome, script, heard, got) => {
    currencies.script.push(script);
    const shop = new Shop().buy(CURRENCY_ID_CRYSTALS);
    playOut();
    expect(shop.heard).toEqual(heard);
    expect({ balance: account.balance, steps }).toEqual(got);
    shop.Delete();
  });

  it("goes on to the end when its screen dies behind the popup", () => {
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    host.advance(1);
    expect(shown()).toBeDefined();
    shop.Delete();
    playOut();
    expect({ balance: account.balance, steps }).toEqual(everything);
  });

  it("is restored when its screen dies in the store", () => {
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    host.frame();
    shop.Delete();
    playOut();
    expect(shop.heard).toEqual([]);
  });

  it("needs no art: the rewards come, and what follows follows", () => {
    for (const path of Object.keys(purchasePopupArt)) new CFile(`${path}.xae`).Delete();
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    playOut();
    expect(shop.heard).toEqual(["confirmed", "popup closed"]);
    expect({ balance: account.balance, steps }).toEqual(everything);
    shop.Delete();
  });

  it("brings the rewards when all popups are closed", () => {
    const shop = new Shop().buy(CURRENCY_ID_COINS);
    host.advance(1);
    popups.closeAll();
    playOut();
    expect({ balance: account.balance, steps }).toEqual(everything);
    shop.Delete();
  });
});
