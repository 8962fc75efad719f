/*
 * Takes `OutOfGemsManager` from its request for an offer to one of its two ends, a popup or the
 * gem shop, against a headless server, store and popup queue. A listener collects the second
 * currency commands in `commands`; the 1 expected below is what `showGemShop` sends. `start` sets
 * the server's answer, makes the manager and lets time pass, and a null `proxy` shows that the
 * manager has been deleted.
 */
import { beforeEach, expect, it } from "vitest";
import { CURRENCY_ID_CRYSTALS } from "#Common/Purchases/CurrencyIds";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { OutOfGemsManager } from "#Features/Common/OutOfGems/OutOfGemsManager";
import type { OutOfGemsPopup } from "#Features/Common/OutOfGems/OutOfGemsPopup";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { SC_FEATURE_NAME } from "#Features/FMMProtocols/SecondCurrencyProtocol";
import { Currencies } from "#headless/commerce/Currencies";
import { Store } from "#headless/commerce/Store";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { type Art, button, layer } from "#headless/compositions/art";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";

const server = host.get(Server);
const shop = host.get(StorefrontServer);
const commands: number[] = [];
FeatureMessageManager.Subscribe(SC_FEATURE_NAME, new CNode(), ({ command }) => commands.push(command));

const option = (optionId: number) => ({ optionId, currencyId: 104, cost: 5, bundle: [] });
const art: Art = { parts: [layer("offer_0", [button("btn_buy")]), button("btn_close")] };

/** Page 9 sells gems, and its art has compositions for one and for three offers. */
beforeEach(() => {
  commands.length = 0;
  server.reset();
  shop.reset();
  // A cost of 300 is more than this balance, and the 30 in a later test is less.
  host.get(Currencies).setBalance(CURRENCY_ID_CRYSTALS, 50);
  // The manager looks this page up by type 200 and takes `paymentPageId` from it. The `pageId` in
  // the offer serves to find the art, "PaymentPage_9".
  shop.pages = [{ pageId: 9, pageTypeId: 200, options: [] }];
  const { Resource } = engine.eKezAssetType;
  shop.packs.set("PaymentPage_9", [{ name: "ui_assets", type: Resource, content: { link: "cdn/gems.zip" } }]);
  const files = ["promo_1_v3.xae", "promo_3_v3.xae"].map((name) => [name, JSON.stringify(art)]);
  server.answer("GET", "cdn/gems.zip", { json: Object.fromEntries(files) });
});

const offer = (count: number) => ({ pageId: 9, options: Array.from({ length: count }, (_, at) => option(at)) });
const popup = () => host.get(PopupQueue).top?.client.active as OutOfGemsPopup | undefined;

function start(answer: object, cost = 300) {
  // The answer has to be ready before the manager is made, because its constructor already sends
  // the request.
  server.answer("GET", "kiv-gems-po-service/public/offer", { json: answer });
  const manager = new OutOfGemsManager(200, cost);
  host.advance(1);
  return manager;
}

it("offers up to three packs of gems, and goes when the player has bought", () => {
  const manager = start(offer(5));
  const request = server.calls.find(({ address }) => address.includes("public/offer"))!.address;
  expect([request.includes("pageTypeId=200"), request.includes("cost=300"), manager.paymentPageId]).toEqual([
    true,
    true,
    9,
  ]);
  // The composition is capped at min(5, 3) = 3, but the popup still receives all 5 offers.
  expect([popup()!.fileName.split("/").at(-1), popup()!.promo.offers.length]).toEqual(["promo_3_v3.xae", 5]);

  const buy = () => host.press(popup()!.marketingArea!.GetResource().FirstButton("btn_buy"));
  // The first purchase fails, which must leave the offer open for another try.
  host.get(Store).script.push({ outcome: "failed" });
  buy();
  host.advance(0.5);
  // Closes the engine's popup, which says that nothing was bought.
  host.get(PopupQueue).top!.dismiss();
  host.advance(0.5);
  expect(popup()).toBeDefined();
  buy();
  host.advance(1);
  // After the purchase the popup is deleted, and its delete handler deletes the manager.
  // `commands` stays empty, because the gem shop opens on the popup's close event, not on its
  // deletion.
  expect([popup(), manager.proxy, commands]).toEqual([undefined, null, []]);
});

it("leads to the gem shop when the player doesn't want them", () => {
  // The price of 30 is below the balance of 50. That is only logged, and the offer appears all the
  // same.
  const manager = start(offer(1), 30);
  expect(host.log).toContain("OutOfGemsManager: current balance more or equel price");
  // The button is kept for the second press, when `popup()` may no longer find the popup. Two
  // presses must still send a single command.
  const close = popup()!.marketingArea!.GetResource().FirstButton("btn_close");
  host.press(close);
  host.press(close);
  host.advance(1);
  expect([popup(), manager.proxy, commands]).toEqual([undefined, null, [1]]);
});

// Each case is a function, so that it runs after `beforeEach` and can change the shop or the
// server for itself. No options ask for `promo_0_v3.xae` and two for `promo_2_v3.xae`, and neither
// file is in the art.
it.each<[string, () => OutOfGemsManager]>([
  ["no offer", () => start({ pageId: 9, options: [] })],
  ["no page", () => start({ options: [option(1)] })],
  ["no composition for so many offers", () => start(offer(2))],
  [
    "no art",
    () => {
      // An empty pack has no "ui_assets" item, so there is no folder to look in.
      shop.packs.set("PaymentPage_9", []);
      return start(offer(1));
    },
  ],
  [
    "art that can't be downloaded",
    () => {
      server.answer("GET", "cdn/gems.zip", { status: 404 });
      return start(offer(1));
    },
  ],
])("leads to the gem shop when there is %s", (_what, make) => {
  const manager = make();
  expect([popup(), commands]).toEqual([undefined, [1]]);
  // No popup was made whose deletion would take the manager along, so the test deletes it, as a
  // feature has to.
  manager.Delete();
});

it("leads to the gem shop at once when it is told to", () => {
  // No time needs to pass: the constructor itself sends the command and deletes the manager,
  // before any request goes out.
  const manager = new OutOfGemsManager(200, 300, true);
  expect([manager.proxy, commands, server.calls]).toEqual([null, [1], []]);
});
