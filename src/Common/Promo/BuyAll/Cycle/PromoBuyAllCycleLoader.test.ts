/*
 * Runs the loader against a simulated storefront and records each callback in `outcomes`, either
 * as the fields of the next promotion or as "end". The promotion starts on page 61, and each case
 * changes what the server says about its offer.
 */
import { beforeEach, expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PromoBuyAllCycleLoader } from "#Common/Promo/BuyAll/Cycle/PromoBuyAllCycleLoader";
import { PromoData } from "#Common/Promo/PromoData";
import { CNode } from "#CorvelFramework/CNode";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

const server = host.get(StorefrontServer);
const page = (pageId: number) => ({ pageId, pageTypeId: 4, options: [] });

let scene: CNode;
let outcomes: unknown[];
beforeEach(() => {
  server.reset();
  // Page 62 can be read, page 64 arrives but has no options to read, and page 63 is missing, which
  // gives both kinds of page failure.
  server.pages = [page(62), { ...page(64), options: null! }];
  scene = new CNode();
  CCasinoSceneManager.Get().AddChild(scene);
  outcomes = [];
});

function loadNext() {
  const data = new PromoData();
  const offerData = { offerId: "mine", paymentPageId: 61 };
  data.updateFromSPromo({ promo_id: 5, promo_trigger: 6, fileName: "all", offerData, paymentPage: page(61) });
  new PromoBuyAllCycleLoader(scene, () => data).loadNext(
    ({ id, triggerId, fileName, offerData: offer }) => outcomes.push([id, triggerId, fileName, offer!.page!.pageId]),
    () => outcomes.push("end"),
  );
}

test.each([
  ["goes on with its next page", { paymentPageId: 62 }, [5, 6, "all", 62]],
  [
    "may be bought without a limit",
    { paymentPageId: 62, maxPurchaseCount: -1, currentPurchaseCount: 9 },
    [5, 6, "all", 62],
  ],
  ["is used up", { paymentPageId: 62, maxPurchaseCount: 3, currentPurchaseCount: 3 }, "end"],
  ["is sold out", { paymentPageId: 62, isSoldOut: true }, "end"],
  ["has no page", {}, "end"],
  ["has a page that can't be loaded", { paymentPageId: 63 }, "end"],
  ["has a page that can't be read", { paymentPageId: 64 }, "end"],
])("an offer that %s, a second later", (_case, members, outcome) => {
  // No offer listed here has page 61, so "mine" is found by its id, even though another offer
  // comes first.
  server.offer({ offerId: "other", paymentPageId: 60 }, { offerId: "mine", ...members });
  loadNext();
  // The answer is held back until the minimum pause is over: nothing has been called at 0.95
  // seconds, and exactly one outcome is there at 1.05.
  host.advance(0.95);
  expect(outcomes).toEqual([]);
  host.advance(0.1);
  expect(outcomes).toEqual([outcome]);
});

test("an offers service that fails ends the offer, and nobody hears of it when the scene has gone", () => {
  // Placed in front of the other hosts, so that this one answers the request with an error.
  host.get(Server).hosts.unshift(() => ({ status: 500, json: { code: 3 } }));
  loadNext();
  host.advance(1.1);
  expect([outcomes, host.errorLog.at(-1)]).toEqual([
    ["end"],
    'PromoBuyAllCycleLoader: active offers request failed. response={"code":3}',
  ]);
  loadNext();
  scene.Delete();
  host.advance(2);
  // The single "end" is from the first load; the second adds nothing, because its scene was
  // deleted before an answer could be delivered.
  expect(outcomes).toEqual(["end"]);
});
