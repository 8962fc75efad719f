import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CouponManager } from "#Common/Purchases/CouponManager";
import { CPendingPurchaseManager } from "#Common/Purchases/CPendingPurchaseManager";
import { CPurchaseData } from "#Common/Purchases/CPurchaseData";
import { CPurschaseHandler } from "#Common/Purchases/CPurschaseHandler";
import { CURRENCY_ID_CRYSTALS, CURRENCY_ID_FREE } from "#Common/Purchases/CurrencyIds";
import { CurrencyManager } from "#Common/Purchases/CurrencyManager";
import { CVerifyPurchaseManager } from "#Common/Purchases/CVerifyPurchaseManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import type { Exports } from "#engine/globalObjects";
import { CGame } from "#GameScene/CGame";
import { Currencies } from "#headless/commerce/Currencies";
import { type PurchaseHandler, type PurchaseScript, Store } from "#headless/commerce/Store";
import { InboxServer } from "#headless/inbox/InboxServer";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
const publish = (exports: Record<string, object>) =>
  host.replace("global_objects", { ...engine.global_objects, exports: exports as Exports });
const gemPack = (amount: number) => ({ latestSkuState: { skuId: eKezBundleId.CurrencyGems, data: { amount } } });
const currencies = host.get(Currencies);
const store = host.get(Store);

describe("payments in a currency", () => {
  const pay = (option: object) => CurrencyManager.DoPayment(JSON.stringify(option));

  beforeEach(() => currencies.setBalance(CURRENCY_ID_CRYSTALS, 100));

  it("debits once, and shows the new balance after a refresh", () => {
    const answers: any[] = [];
    CurrencyManager.SetOnPaymentCompletedHandler(root, (answer) => answers.push(answer), true, CURRENCY_ID_CRYSTALS);
    pay({ currencyId: CURRENCY_ID_CRYSTALS, cost: 30, bundle: [{ latestSkuState: { skuId: 5 } }] });
    expect(answers).toEqual([]);
    host.advance(1);
    const [{ result }] = answers;
    expect(result.transactionInfo.transactionDetails.skuDetails).toMatchObject([{ skuId: 5, rewarded: true }]);
    expect(CurrencyManager.GetBalance()).toBe(100);
    CurrencyManager.DoBalanceUpdate((update) => answers.push(update));
    host.frame();
    expect(CurrencyManager.GetBalance()).toBe(70);
    expect(answers[1]).toEqual({ currencyId: CURRENCY_ID_CRYSTALS, balance: 70 });

    pay({ currencyId: CURRENCY_ID_CRYSTALS, cost: 30 });
    host.advance(1);
    expect(answers).toHaveLength(2);
  });

  it("tells only those who listen to the currency, and refuses what the player can't pay", () => {
    const heard: string[] = [];
    const listener = new CNode();
    CurrencyManager.SetOnPaymentCompletedHandler(listener, () => heard.push("free"), false, CURRENCY_ID_FREE);
    CurrencyManager.SetOnPaymentCompletedHandler(listener, (answer) => heard.push(answer.error ? "refused" : "any"));
    pay({ currencyId: CURRENCY_ID_CRYSTALS, cost: 101 });
    host.advance(1);
    pay({ currencyId: CURRENCY_ID_FREE, cost: 1 });
    host.advance(1);
    expect(heard).toEqual(["refused", "free", "any"]);
    expect(currencies.account(CURRENCY_ID_CRYSTALS).server).toBe(100);
    listener.Delete();
    pay({ currencyId: CURRENCY_ID_FREE });
    host.advance(1);
    expect(heard).toHaveLength(3);
  });

  it("debits a payment that was held up when it goes through", () => {
    currencies.script.push({ outcome: "delayed" });
    const answers: any[] = [];
    const listener = new CNode();
    CurrencyManager.SetOnPaymentCompletedHandler(listener, (answer) => answers.push(answer));
    pay({ currencyId: CURRENCY_ID_CRYSTALS, cost: 40 });
    host.advance(1);
    expect([answers, currencies.account(CURRENCY_ID_CRYSTALS).server]).toEqual([[{ delayedCallback: true }], 100]);
    currencies.completeDelayed();
    currencies.completeDelayed();
    host.advance(1);
    expect([answers.length, currencies.account(CURRENCY_ID_CRYSTALS).server]).toEqual([2, 60]);

    // These payments aren't reported when they go through: the engine shows the player what they have got.
    const player = host.get(PlayerAccount);
    const { balance } = player;
    const bundle = [{ latestSkuState: { skuId: eKezBundleId.Coins, data: { amount: 100 } } }];
    for (const cost of [61, 20]) {
      currencies.script.push({ outcome: "delayed" });
      const offer = { currencyId: CURRENCY_ID_CRYSTALS, cost, bundle };
      CurrencyManager.DoPayment(JSON.stringify(offer), 0, false, false);
    }
    host.advance(1);
    currencies.completeDelayed();
    host.advance(1);
    expect([answers.length, currencies.account(CURRENCY_ID_CRYSTALS).server]).toEqual([4, 40]);
    expect(player.balance - balance).toBe(100);
    listener.Delete();
  });

  it("tells the personal offer that was bought, and confirms what was paid for", () => {
    const told: unknown[] = [];
    publish({
      OfferService: { processPurchase: (offerId: string) => told.push(offerId) },
      FeaturesMMTools: { ShowCurrencyPurchaseConfirmation: () => true },
      PurchaseConfirmationManager: {
        ShowPurchaseConfirmationPopup: (option: string) => told.push(JSON.parse(option).currencyId),
      },
    });
    // The screen that gives something away shows the confirmation. Without a handler, the engine asks for the popup.
    CurrencyManager.SetOnPaymentCompletedHandler(root, () => told.push("paid"), true, CURRENCY_ID_FREE);
    for (const currencyId of [CURRENCY_ID_FREE, CURRENCY_ID_CRYSTALS, CURRENCY_ID_FREE]) {
      CurrencyManager.DoPayment(JSON.stringify({ currencyId, cost: 1 }), 0, true, true, `offer in ${currencyId}`);
      host.advance(1);
    }
    expect(told).toEqual([
      "offer in 10001",
      "paid",
      "offer in 10000",
      CURRENCY_ID_CRYSTALS,
      "offer in 10001",
      CURRENCY_ID_FREE,
    ]);
  });

  it("sends the feature that serves a currency the command that it asked for", () => {
    const sent: unknown[] = [];
    publish({
      FeatureMessageManager: { SendMessage: (receiver: string, text: string) => sent.push([receiver, text]) },
    });
    const { eBalanceUpdate, eOpenGameShop } = engine.ECurrencyManagerProtocolCodeLocation;
    const commands = new Map([
      [eBalanceUpdate, 2],
      [eOpenGameShop, 1],
    ]);
    CurrencyManager.AddFeatureItem(CURRENCY_ID_CRYSTALS, "Gem", "secondCurrency", commands);
    pay({ currencyId: CURRENCY_ID_CRYSTALS, cost: 1 });
    host.advance(1);
    pay({ currencyId: CURRENCY_ID_CRYSTALS, cost: 1000 });
    host.advance(1);
    expect(sent).toEqual([
      ["secondCurrency", '{"command":2,"payload":{}}'],
      ["secondCurrency", '{"command":1,"payload":{}}'],
    ]);
    currencies.features.clear();
  });
});

describe("store purchases", () => {
  const listen = (handler: CPurschaseHandler) => {
    const heard: string[] = [];
    const log = (report: string) => (value?: string) =>
      heard.push(value === undefined ? report : `${report}(${value.slice(0, 8)})`);
    handler.SetPurchaseConfirmedHandler(root, log("confirmed"));
    handler.SetPurchaseCancelledHandler(root, log("cancelled"));
    handler.SetPurchaseDeferredHandler(root, log("deferred"));
    handler.SetPurchaseFailedHandler(root, log("failed"));
    handler.SetPurchasesIsBlockHandler(root, log("blocked"));
    handler.SetPopupClosedHandler(root, log("popup closed"));
    handler.SetConfirmClickedHandler(root, log("clicked"));
    handler.SetKezTransactionTicketReceived(root, () => heard.push(handler.GetTransactionTicket().split("-")[0]!));
    return heard;
  };
  const option = { optionId: 1, currencyId: 104, bundle: [gemPack(50)] };

  it.each<[PurchaseScript, string[]]>([
    [{}, ["ticket", 'confirmed({"result)']],
    [{ outcome: "deferred" }, ["ticket", "deferred"]],
    [{ outcome: "blocked" }, ["blocked"]],
    [{ outcome: "cancelled" }, ["ticket", "cancelled", "popup closed"]],
    [{ outcome: "failed", message: "no funds" }, ["ticket", "failed(no funds)", "popup closed"]],
  ])("end in one outcome: %o", (script, reports) => {
    store.script.push(script);
    const sales = store.sales.size;
    const handler = new CPurschaseHandler(true);
    const heard = listen(handler);
    handler.StartBuyKezItem(61, option);
    handler.StartBuyKezItem(61, option);
    expect(heard).toEqual([]);
    host.advance(1);
    host.get(PopupQueue).closeAll();
    host.advance(1);
    expect(heard).toEqual(reports);
    expect(store.sales.size - sales).toBe(script.outcome ? 0 : 1);
  });

  it("reach the open game, the buyer and the confirmation, in this order", () => {
    const shown: unknown[] = [];
    class Game extends CGame {
      override ParsePurchaseResponse({ actions }: { actions: unknown }) {
        shown.push(actions);
      }
    }
    CGame.RegisterGameEngine(1, Game);
    const machines = host.get(SlotMachines);
    machines.open({ engineId: 1 });
    host.advance(1);
    store.script.push({ actions: [{ id: "reveal" }] });
    const show = (...texts: string[]) => shown.push(texts.map((text) => JSON.parse(text)));
    publish({ PurchaseConfirmationManager: { ShowPurchaseConfirmationPopup: show } });
    const handler = new CPurschaseHandler();
    const heard = listen(handler);
    handler.SetPurchaseConfirmedHandler(root, () => shown.push("confirmed"));
    handler.StartBuyKezItem(61, option);
    host.advance(1);
    const details = [{ skuId: eKezBundleId.CurrencyGems, rewarded: true, rewardResult: { amount: 50 } }];
    expect(shown).toEqual([[{ id: "reveal" }], "confirmed", [option, details]]);
    machines.close();
    new CPurschaseHandler(true).StartBuyKezItem(61, option);
    host.advance(1);
    expect(shown).toHaveLength(3);
    host.behind<PurchaseHandler>(handler).clickConfirm();
    expect(heard.at(-1)).toBe("clicked");
  });

  it("bring what the servers have granted, some of it as mail", () => {
    const { Coins, CurrencyGems } = eKezBundleId;
    const item = (skuId: number, data: object) => ({ latestSkuState: { skuId, data } });
    const presentation = { rewards: [{ skuId: Coins, data: { amount: 5 } }] };
    const bundle = [
      item(Coins, { amount: 100 }),
      item(Coins, { amount: 1000 }),
      item(CurrencyGems, { amount: 7, presentation }),
      item(CurrencyGems, { amount: 70, deliveryTypeId: 2 }),
    ];
    const details = [Coins, Coins, CurrencyGems, CurrencyGems, Coins].map((skuId, index) => ({
      skuId,
      rewarded: index !== 1,
      rewardResult: {},
    }));
    currencies.setBalance(CURRENCY_ID_CRYSTALS, 0);
    const { serverBalance } = host.get(PlayerAccount);
    store.script.push({ skuDetails: details });
    new CPurschaseHandler(true).StartBuyKezItem(61, { ...option, bundle });
    host.advance(1);
    expect(host.get(PlayerAccount).serverBalance - serverBalance).toBe(105);
    expect([currencies.account(CURRENCY_ID_CRYSTALS).server, host.get(InboxServer).waiting.length]).toEqual([7, 1]);
  });

  it("are restored when nobody is left to hear of them", () => {
    currencies.setBalance(CURRENCY_ID_CRYSTALS, 0);
    const restored: unknown[] = [];
    const listener = new CNode();
    root.AddHandlerForEvent(engine.EVENT_PURCHASE_RESTORED, listener, () => {
      restored.push(CVerifyPurchaseManager.GetCurrentPurchaseData()?.GetOfferData());
    });
    const handler = new CPurschaseHandler();
    handler.StartBuyKezItem(61, option, false, -1, "offer 7");
    host.frame();
    handler.Delete();
    host.advance(1);
    expect(restored).toMatchObject([{ kezOfferId: "offer 7", additionalData: { isKezInboxOffer: true } }]);
    expect(CVerifyPurchaseManager.GetCurrentPurchaseData()).toBeUndefined();
    expect(currencies.account(CURRENCY_ID_CRYSTALS)).toMatchObject({ server: 50, known: 50 });
    listener.Delete();
  });

  it("run without the store in the test mode", () => {
    const emulate = (options?: { fail?: boolean; cancel?: boolean; delay?: number }) => {
      const handler = new CPurschaseHandler();
      handler.SetEmulated(true, options);
      const heard = listen(handler);
      handler.StartBuyItem({}, 100);
      return { handler, heard };
    };
    const plain = emulate();
    const failing = emulate({ fail: true, cancel: true, delay: 0.5 });
    const deleted = emulate();
    deleted.handler.Delete();
    host.advance(0.9);
    expect([plain.heard, failing.heard]).toEqual([[], ["failed()", "popup closed"]]);
    host.advance(0.2);
    expect([plain.heard, deleted.heard]).toEqual([["confirmed"], []]);
    plain.handler.StartBuyKezItem(61, option);
    host.advance(1);
    expect(plain.heard).toEqual(["confirmed", "ticket", 'confirmed({"result)']);
  });
});

it("keeps one coupon for the next purchase", () => {
  const coupons = CouponManager.Get();
  expect(coupons.GetTransactionCoupon()).toBeUndefined();
  coupons.SetTransactionCoupon({ code: "A" });
  expect(coupons.GetTransactionCoupon()).toEqual({ code: "A" });
  coupons.SetTransactionCoupon();
  expect(coupons.GetTransactionCoupon()).toBeUndefined();
});

it("drops cancelled purchases that were dealt with", () => {
  const pending = CPendingPurchaseManager.Get();
  store.cancelledDeferred = [1, 2].map((time) => ({ storeId: "s", offerId: "o", creationTimeServer: time }));
  pending.CancelledDeferredPurchaseProcessed("s", "o", 1);
  expect(pending.GetCancelledDeferredPurchases()).toEqual([{ storeId: "s", offerId: "o", creationTimeServer: 2 }]);
});

it("says that records can't be read without quoting them", () => {
  const text = '{"ticket":secret-1}';
  host.replace("JsPurchaseData_GetOfferData", () => text);
  host.replace("JsPendingPurchaseManager_GetCancelledDeferredPurchases", () => text);
  store.verified = {} as never;
  expect(CVerifyPurchaseManager.GetCurrentPurchaseData()?.GetOfferData()).toBeUndefined();
  store.verified = null;
  expect(CPendingPurchaseManager.Get().GetCancelledDeferredPurchases()).toEqual([]);
  expect(host.log.slice(-2)).toEqual([
    "Error parsing in CPurchaseData.GetOfferData: SyntaxError: Unexpected token 's'",
    "GetCancelledDeferredPurchases JS error SyntaxError: Unexpected token 's'",
  ]);
  expect(() => new CPurchaseData(1 as never)).toThrow("not appropriate arg type. No implementation!");
});
