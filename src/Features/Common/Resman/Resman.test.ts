/*
 * Runs a set of two loaders, an asset pack and a payment page, against simulated servers. The
 * handlers of the set write to `told`, which shows what was reported and in which order. Unless a
 * test switches `answersAtOnce` on, answers arrive with `host.frame()`, so the state between
 * request and answer can be examined.
 */
import { beforeEach, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { KezAssetsLoader } from "#Features/Common/Resman/KezAssetsLoader";
import { PaymentPageLoadConfiguration, PaymentPageLoader } from "#Features/Common/Resman/PaymentPageLoader";
import { ResmanBase } from "#Features/Common/Resman/ResmanBase";
import { Storefront } from "#headless/commerce/Storefront";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

const server = host.get(Server);
const shop = host.get(StorefrontServer);
const storefront = host.get(Storefront);
let owner: CNode;
let set: ResmanBase;
let told: string[];

/** A set of a page and a pack, for which the storefront has to ask the servers. */
beforeEach(() => {
  server.reset();
  shop.reset();
  shop.pages = [{ pageId: 4, pageTypeId: 201, options: [] }];
  storefront.answersAtOnce = false;
  owner = new CNode();
  set = new ResmanBase(owner);
  const { PaymentPageType } = PaymentPageLoadConfiguration;
  // The page is asked for by its type 201, which belongs to the page with the id 4 above.
  set.loaders = [new KezAssetsLoader(owner, "PaymentPage_4"), new PaymentPageLoader(owner, 201, PaymentPageType)];
  told = [];
  set.onCompleteHandler.AddEventListener(owner, () => told.push("complete"));
  set.onFailHandler.AddEventListener(owner, (message) => told.push(message));
});

it("is complete when nothing is under way any more, and starts again what failed", () => {
  server.answer("POST", "/assets", { failure: "no connection" });
  set.download();
  host.frame();
  // The pack fails first and sets the status to Fail. The page then succeeds with nothing left
  // loading, which turns the status into Success.
  expect([told, set.isFail, set.isSuccess]).toEqual([["The assets can't be reached", "complete"], false, true]);

  server.reset();
  told = [];
  set.download();
  set.download();
  // The page has already succeeded and is skipped, and the second call finds the pack still
  // loading. Hence one request in all.
  expect([set.isLoading, server.calls.length]).toEqual([true, 1]);
  host.frame();
  expect([told, set.isSuccess]).toEqual([["complete"], true]);
});

it("ends as failed when the last one fails", () => {
  server.answer("GET", "pageTypeIds", { failure: "timeout" });
  set.download();
  host.frame();
  expect([told, set.isFail]).toEqual([["The payment pages can't be reached"], true]);
});

it("tells of its end once when the storefront answers at once, and never of an empty set", () => {
  set.download();
  host.frame();
  storefront.answersAtOnce = true;
  // Both loaders now end inside their own `download`. The set holds back its check until the loop
  // is over, so "complete" is added once, not once for each loader.
  set.loaders = [new KezAssetsLoader(owner, "PaymentPage_4"), new PaymentPageLoader(owner, 4)];
  set.download();
  host.frame();
  expect(told).toEqual(["complete", "complete"]);
  set.loaders = [];
  set.download();
  host.frame();
  // Without loaders there is no last one to check, so the status stays at Loading and `told` keeps
  // its two entries.
  expect([told.length, set.isLoading]).toEqual([2, true]);
});

it("is silent when its owner is gone", () => {
  set.download();
  owner.Delete();
  host.frame();
  expect(told).toEqual([]);
});
