/*
 * Runs the payment-page manager against a headless server and checks its requests, its records and
 * its two events. The manager and the two listeners are shared by the tests, so a relogin before
 * each test gives it empty maps. Requests are answered while the host runs frames, which lets a
 * test look at the state in between. The last test queues the batch request directly, without the
 * manager.
 */
import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";
import { KezRequestBatchGetPaymentPage } from "#KEZ/KezRequestBatchGetPaymentPage";
import type { PaymentPageData } from "#KEZ/PaymentPageData";
import { PaymentPageLoadConfiguration } from "#KEZ/PaymentPageLoadConfiguration";
import { PaymentPageManager } from "#KEZ/PaymentPageManager";
import type { PaymentPageRecord } from "#servers/paymentPages";

const { PaymentPageId, PaymentPageType } = PaymentPageLoadConfiguration;
const root = CCasinoSceneManager.Get();
const server = host.get(Server);
const shop = host.get(StorefrontServer);
const manager = PaymentPageManager.Get();
const loaded: PaymentPageData[] = [];
const failed: number[] = [];
manager.onPaymentPageLoaded.AddEventListener(root, (page) => loaded.push(page));
manager.onPaymentPageErrorLoaded.AddEventListener(root, (id) => failed.push(id));

/** The options may lack fields. */
const page = (pageId: number, options: object[] = []) =>
  ({ pageId, pageTypeId: 200 + pageId, options }) as PaymentPageRecord;
const relogin = () => root.SendEventNotification(engine.EVENT_RELOGIN);
/** The query of each request so far, such as "byPageId?pageIds=1,2". */
const queries = () => server.calls.map(({ address }) => address.split("/batch/")[1]);

// The relogin comes first, since it announces pages that still wait as failed. The lists are
// emptied after that, in place, because the listeners hold on to these very arrays.
beforeEach(() => {
  relogin();
  server.reset();
  shop.reset();
  loaded.length = 0;
  failed.length = 0;
});

it("asks once for each page, for six at a time", () => {
  // Thirteen ids make chunks of 6, 6 and 1.
  const ids = Array.from({ length: 13 }, (_, index) => index + 1);
  shop.pages = ids.map((id) => page(id));
  manager.load(ids, PaymentPageId);
  // Adds no request: 1 is known already, and the other two aren't numbers.
  manager.load([1, 1, "7", null], PaymentPageId);
  // No loader is registered for the configuration 5, so the call does nothing.
  manager.load(7, 5);
  expect(queries()).toEqual(["byPageId?pageIds=1,2,3,4,5,6", "byPageId?pageIds=7,8,9,10,11,12", "byPageId?pageIds=13"]);
  // The record exists as soon as the page is asked for. The answer fills this same object, so
  // whoever took it early sees the page load.
  const first = manager.getPaymentPageById(1)!;
  expect([first.isLoaded, first.status]).toEqual([false, engine.eKezPaymentPageResult.NotFound]);
  host.frame();
  expect(loaded.map(({ pageId }) => pageId)).toEqual(ids);
  expect([loaded[0], first.isLoaded]).toEqual([first, true]);
});

it("reads options and what is in them, with neutral values for what is missing", () => {
  // The null among the places must survive: gaps in the data of a sku are kept, because positions
  // may matter there.
  const state = { skuId: 1600001, data: { amount: 500, places: [7, null, 3] } };
  const options = [3, 1, 2].map((optionId) => ({ optionId, cost: optionId, bundle: [{ latestSkuState: state }] }));
  shop.pages = [page(5, options)];
  manager.load(5, PaymentPageId);
  host.frame();
  const record = manager.getPaymentPageById(5)!;
  expect(record.options.map(({ optionId, oldCost }) => [optionId, oldCost])).toEqual([
    [1, 0],
    [2, 0],
    [3, 0],
  ]);
  // Sorting works on a new list and leaves the storefront's record in its own order.
  expect(record.origin?.options.map(({ optionId }) => optionId)).toEqual([3, 1, 2]);
  expect(record.options[0]!.bundle[0]).toMatchObject({
    skuId: 1600001,
    skuData: { amount: 500, places: [7, null, 3] },
    coinsSalePercentage: 0,
  });
  // A loaded page replaces the initial empty object even when it has no such field.
  expect(record.additionalData).toBeUndefined();
});

it("keeps pages that were asked for by their type apart", () => {
  // This page has the id 1 and the type 201. Asked for by type, it is found under neither number
  // by `getPaymentPageById`, which looks only among pages asked for by id.
  shop.pages = [page(1)];
  manager.load(201, PaymentPageType);
  host.frame();
  expect([queries(), loaded.length]).toEqual([["byPageTypeId?pageTypeIds=201"], 1]);
  expect([manager.getPaymentPageById(201), manager.getPaymentPageById(1)]).toEqual([null, null]);
});

it("tells which pages failed: those of a failed request, and those that an answer leaves out", () => {
  // Matches only the second chunk, which holds just 7; the first begins with "pageIds=1".
  server.answer("GET", "pageIds=7", { failure: "no connection" });
  shop.pages = [1, 2, 3, 4, 5, 7].map((id) => page(id));
  manager.load([1, 2, 3, 4, 5, 6, 7], PaymentPageId);
  host.frame();
  // Page 6 is missing from an answer that succeeded, while 7 belongs to the request that failed.
  // Both are announced in the same way.
  expect([loaded.length, failed]).toEqual([5, [6, 7]]);

  server.reset();
  manager.load(7, PaymentPageId);
  // A failed page keeps its record, so a further `load` doesn't ask for it again.
  expect(queries()).toEqual([]);
  root.SendEventNotification(engine.EVENT_CLUBS_RESET);
  host.frame();
  expect([manager.getPaymentPageById(7)?.isLoaded, manager.getPaymentPageById(6)?.isLoaded]).toEqual([true, false]);
  // The refresh brings 1 to 5 and 7, which makes 5 + 6 = 11 events. It leaves 6 out again, but a
  // refresh announces no failures.
  expect([loaded.length, failed]).toEqual([11, [6, 7]]);
});

it.each([
  ["fails", { failure: "timeout" } as const],
  ["is answered", { json: { pages: [page(5)] } }],
])("keeps a page that a refresh has brought when an older request for it %s", (_how, answer) => {
  let asked = 0;
  const newer = page(5, [{ optionId: 1, bundle: [] }]);
  const late = { ...answer, delay: 2 };
  // The first request gets the late answer, and those after it get the newer page at once.
  server.answer("GET", "pageIds=5", () => (asked++ ? { json: { pages: [newer] } } : late));
  manager.load(5, PaymentPageId);
  host.frame();
  root.SendEventNotification(engine.EVENT_CLUBS_RESET);
  host.advance(3);
  // When the older answer comes, the record is loaded already. So its page is filtered out, and
  // its failure is not announced.
  expect([manager.getPaymentPageById(5)!.origin, failed]).toEqual([newer, []]);

  // Nor does the older of two refreshes replace the newer page.
  asked = 0;
  // Both refreshes ask for page 5, and the first is answered last. By then it is no longer the
  // manager's latest refresh, so its result is dropped.
  for (let times = 0; times < 2; times++) root.SendEventNotification(engine.EVENT_CLUBS_RESET);
  host.advance(3);
  expect(manager.getPaymentPageById(5)!.origin).toEqual(newer);
});

it("keeps nothing from the other pages when one can't be read, or a listener fails on it", () => {
  // The null item is dropped while the answer is read, so only the sku 7 remains in the bundle.
  const sold = { optionId: 1, bundle: [null, { latestSkuState: { skuId: 7 } }] };
  // Pages 2 and 3 have no list of options, so their `update` throws before it changes the record.
  // They still count as not found, and are announced as failed once the rest is done.
  const pages = [null, page(1), { ...page(2), options: "none" }, { ...page(3), options: null }, page(4, [null!, sold])];
  server.answer("GET", "byPageId", { json: { pages } });
  const listener = new CNode();
  manager.onPaymentPageLoaded.AddEventListener(listener, ({ pageId }) => {
    // Page 1 has been updated by then, so it stays loaded, and the other listener still hears of
    // it.
    if (pageId === 1) throw new Error("can't be shown");
  });
  manager.load([1, 2, 3, 4], PaymentPageId);
  host.frame();
  // The event outlives this test, so the listener that throws has to go.
  listener.Delete();
  expect([loaded.map(({ pageId }) => pageId), failed]).toEqual([
    [1, 4],
    [2, 3],
  ]);
  expect(manager.getPaymentPageById(4)!.options.map(({ bundle }) => bundle.map(({ skuId }) => skuId))).toEqual([[7]]);
});

it("reports a page once between two logins", () => {
  const reports = host.record("JsSendEventEntityWithCheckMonitoring");
  const option = {
    optionId: 1,
    currencyId: 104,
    cost: 5,
    bundle: [{ latestSkuState: { skuId: 7, data: { amount: 1 } } }],
  };
  shop.pages = [page(1, [option])];
  const load = () => {
    manager.load(1, PaymentPageId);
    // Loads the same page into a second record, under its type. The report is tied to the page's
    // id 1, so there is still just one.
    manager.load(201, PaymentPageType);
    host.frame();
  };
  load();
  const bundle = [{ skuId: 7, skuData: { amount: 1 } }];
  const pageOptions = [{ optionId: 1, currencyId: 104, cost: 5, bundle }];
  expect(reports.map(([, , data]) => JSON.parse(data))).toEqual([
    { extra: { pageId: 1, pageTypeId: 201, pageOptions } },
  ]);
  relogin();
  load();
  // The relogin has cleared the cache, so the second round adds one report to the first.
  expect(reports).toHaveLength(2);
});

it("takes no answer from before a login: who waits for one hears at once that none comes", () => {
  shop.pages = [page(1, [{ optionId: 1, bundle: [] }])];
  server.answer("GET", "pageIds=2", { failure: "timeout" });
  manager.load(1, PaymentPageId);
  manager.load(2, PaymentPageId);
  // No frame has run yet, so both requests are still open when the login changes.
  relogin();
  // Takes the two ids out of the list, so that the last check sees only what comes later.
  expect(failed.splice(0)).toEqual([1, 2]);
  expect(manager.getPaymentPageById(1)).toBe(null);
  host.frame();
  // The late answer and the late failure find the old maps empty, and neither raises an event.
  expect([loaded, failed]).toEqual([[], []]);
});

// The first three answers are reported with an error id and a text. The last holds a page but has
// the status 204, so it fails without a report.
test.each([
  ["an answer that can't be read", { text: "<html>" }, 6201, "Wrong json, URL: {address} || ids: 5,6"],
  ["an empty list", { json: { pages: [] } }, 6229, 'Response is not array: {"pages":[]} || URL: {address}|| ids: 5,6'],
  ["no list", { json: { page: [1] } }, 6229, 'Response is not array: {"page":[1]} || URL: {address}|| ids: 5,6'],
  ["another status", { json: { pages: [page(5)] }, status: 204 }, undefined, undefined],
])("fails on %s", (_what, answer, errorId, text) => {
  const sent = host.record("JsSendYwtErrorExtended");
  const received: unknown[] = [];
  let failures = 0;
  server.answer("GET", "byPageTypeId", answer);
  const request = new KezRequestBatchGetPaymentPage([5, 6], PaymentPageType, (pages) => received.push(pages));
  AddRequest(request.SetResponserError(root, () => failures++));
  host.frame();
  const address = "https://pages.local/public/page/batch/byPageTypeId?pageTypeIds=5,6";
  // In each case the callback gets nothing, and the error handler runs exactly once.
  expect([received, failures, sent[0]?.[0]]).toEqual([[], 1, errorId]);
  expect(sent[0]?.[4]).toEqual(text && expect.stringContaining(text.replace("{address}", address)));
});
