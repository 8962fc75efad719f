/*
 * Drives the shared offer service against a simulated shop and server, and checks what it keeps,
 * announces and requests. `shop` holds the offers to be listed, `server` replaces or delays single
 * answers, and `told` collects the announcements in order. A typical test fills `shop`, calls
 * `update`, and compares `known()` and `told` with what should have come of it. The service lives
 * through all the tests, so each one starts with a new login that empties it.
 */
import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { OfferService } from "#Common/OfferService/OfferService";
import { CPurschaseHandler } from "#Common/Purchases/CPurschaseHandler";
import { CPivvonMessaging } from "#Common/pivvon/CPivvonMessaging";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { Storefront } from "#headless/commerce/Storefront";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Environment } from "#headless/environment/Environment";
import { PushMessages } from "#headless/network/PushMessages";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";
import { RandomSource } from "#headless/utilities/RandomSource";
import { PaymentPageLoadConfiguration } from "#KEZ/PaymentPageLoadConfiguration";
import { PaymentPageManager } from "#KEZ/PaymentPageManager";
import type { OfferRecord } from "#servers/offers";

const { InboxOffer, UpSell } = engine.eKezActiveOfferTypeId;
const root = CCasinoSceneManager.Get();
const server = host.get(Server);
const shop = host.get(StorefrontServer);
const storefront = host.get(Storefront);
const messages = host.get(PushMessages);
const service = OfferService.Get();
/** What the service announces, in short. */
const told: string[] = [];
for (const [name, event] of [
  ["added", service.onOfferAdded],
  ["plain", service.onOfferAddedWithoutAssets],
  ["removed", service.onOfferRemoved],
] as const) {
  event.AddEventListener(root, ({ offerId, offerTypeId }) => told.push(`${name} ${offerId} ${offerTypeId}`));
}

/**
 * Template and page share a number unless `more` says otherwise: page 1 goes with the pack
 * Offers_1.
 */
const offer = (offerId: string, paymentPageId: number, more: Partial<OfferRecord> = {}): OfferRecord => ({
  offerId,
  paymentPageId,
  offerTypeId: UpSell,
  templateId: paymentPageId,
  timeToFinishInSec: 3600,
  ...more,
});
const page = (pageId: number) => ({
  pageId,
  pageTypeId: 200 + pageId,
  options: [{ optionId: 1, currencyId: 104, cost: 5, bundle: [] }],
});
const event = (id: number) => root.SendEventNotification(id);
const fetches = () => server.calls.filter(({ address }) => address.endsWith("/activeOffers")).length;
const known = () => [...service._offers.keys()];
const update = () => {
  service.updateOffers();
  host.advance(1);
};

// The order matters: the shop is emptied before the login, so that its fetch brings nothing. The
// removals and requests which the login causes are dropped afterwards.
beforeEach(() => {
  server.reset();
  shop.reset();
  storefront.answersAtOnce = false;
  event(engine.EVENT_RELOGIN);
  host.advance(1);
  server.reset();
  shop.pages = [1, 2, 3].map(page);
  told.length = 0;
});

it("fetches offers after a push message, announces them when page and art are there, and counts what is bought", () => {
  const reports = host.record("JsReportCustomEvent");
  const { Resource } = engine.eKezAssetType;
  const data = { name: "additionalData", meta_info: '{"title":"Hi"}', content: { json: "{}" } };
  shop.packs.set("Offers_17", [{ name: "art", type: Resource, content: { link: "cdn/17" } }, data]);
  server.answer("GET", "cdn/17", { json: { "offer.xae": "{}" }, delay: 1 });
  shop.offer(offer("a", 1, { templateId: 17, offerTypeId: InboxOffer, maxPurchaseCount: 2 }));

  // The check waits the drawn 2 seconds. Nothing is sent by 1.9; by 2.9 the list and the page are
  // there, but the art takes a second longer, so the offer is announced only by 3.9.
  host.get(RandomSource).script(2);
  expect(messages.push("offers.checkOffer", "checkOffer")).toEqual([true]);
  host.advance(1.9);
  expect(server.calls).toEqual([]);
  host.advance(1);
  expect([known(), service.getOffersByTypeWithLoadedPaymentPage(InboxOffer).length, told]).toEqual([["a"], 1, []]);
  expect(service.getOffersByType(InboxOffer)).toEqual([]);
  host.advance(1);
  const found = service.getOfferById("a")!;
  expect([told, service.getOffersByType(InboxOffer)]).toEqual([[`added a ${InboxOffer}`], [found]]);
  expect(found.asset).toMatchObject({ path: expect.stringContaining("Offers_17"), additionalData: { title: "Hi" } });
  expect(reports.map(([topic, body]) => [topic, JSON.parse(body).state])).toEqual([
    ["kez-inbox-offer", "RECEIVED"],
    ["kez-inbox-offer", "INITIALIZED"],
  ]);

  const updates: unknown[] = [];
  found.onOfferUpdated.AddEventListener(root, (id) => updates.push(id));
  const buy = () => {
    new CPurschaseHandler(true).StartBuyKezItem(1, found.page!.options[0]!.origin, false, InboxOffer, "a");
    host.advance(1);
  };
  buy();
  expect([found.purchaseLeft, updates]).toEqual([1, ["a"]]);
  // The new list has counted the purchase too. The merge replaces the service's own count instead
  // of adding to it, so 2 - 1 = 1 is left.
  update();
  expect([found.purchaseLeft, updates]).toEqual([1, ["a", undefined]]);
  buy();
  update();
  expect([known(), told.at(-1)]).toEqual([[], `removed a ${InboxOffer}`]);
});

it("fetches once for several push messages, after the time that the last of them drew", () => {
  const draws = host.record("GetRandomF_mt19937");
  // Both waits are 4 seconds. The first would end at 4, but the message at 3 calls it off and
  // starts another, which ends at 3 + 4 = 7. So there is no fetch by 6.9, and one by 7.1.
  host.get(RandomSource).script(4, 4);
  messages.push("offers.checkOffer", "checkOffer");
  host.advance(3);
  host.get(Environment).parameters.check_offer_random_timespan = 30;
  messages.push("offers.checkOffer", "checkOffer");
  host.advance(3.9);
  expect([fetches(), draws]).toEqual([
    0,
    [
      [0, 5],
      [0, 30],
    ],
  ]);
  host.advance(0.2);
  expect(fetches()).toBe(1);
  host.advance(30);
  expect([fetches(), messages.push("offers.checkOffer", { a: 1 })]).toEqual([1, [false]]);

  // The login calls off the waiting check and fetches by itself. 31 seconds outlast the longest
  // wait of 30, so a check left running would show up as a third fetch.
  messages.push("offers.checkOffer", "checkOffer");
  event(engine.EVENT_RELOGIN);
  host.advance(31);
  expect(fetches()).toBe(2);
});

it("merges a new list into what it knows", () => {
  shop.offer(offer("b", 2), offer("c", 3));
  update();
  const b = service.getOfferById("b")!;
  let updates = 0;
  b.onOfferUpdated.AddEventListener(root, () => updates++);
  const lists: unknown[] = [];
  service.gotActiveOffers.AddDisposableEventListener(root, (list) => lists.push([list.length, known()]));
  shop.withdraw("c");
  shop.offer(offer("a", 1), offer("b", 2, { offerPriority: 5 }));
  server.calls.length = 0;
  told.length = 0;
  event(engine.EVENT_PURCHASE_RESTORED);
  host.advance(1);
  // Removals come first because `_findRemoved` runs before pages and art are requested. The map
  // keeps b in its old place and puts a after it.
  expect([known(), told, updates, lists]).toEqual([
    ["b", "a"],
    [`removed c ${UpSell}`, `added a ${UpSell}`],
    1,
    [[2, ["b", "c"]]],
  ]);
  expect([service.getOfferById("b") === b, b.offerPriority]).toEqual([true, 5]);
  // `_loadPaymentPages` passes the page ids of b and a, but page 2 is loaded already, so only page
  // 1 is requested.
  expect(server.calls.map(({ address }) => address.split("/").at(-1))).toEqual([
    "activeOffers",
    "byPageId?pageIds=1",
    "assets",
  ]);
});

it("announces every offer of a page and a template, also one that finds both loaded, and each of them once", () => {
  shop.offer(offer("a", 1), offer("b", 1));
  update();
  expect(told).toEqual([`added a ${UpSell}`, `added b ${UpSell}`]);
  // Nothing is left to load for c, so no loading event will come: `announceIfReady` at the end of
  // `_parseOffers` has to announce it.
  shop.offer(offer("c", 1));
  update();
  // Answers now come while `load` is still running, so d (waiting for its page) and e (waiting for
  // its art) are announced before the last loop of `_parseOffers` reaches them. `isAnnounced`
  // prevents a second announcement.
  storefront.answersAtOnce = true;
  shop.offer(offer("d", 2, { templateId: 1 }), offer("e", 1, { templateId: 2 }));
  update();
  expect(told.slice(2).sort()).toEqual(["c", "d", "e"].map((id) => `added ${id} ${UpSell}`));
  // The first page of the offer can't be loaded. A trigger gives it another one, which is loaded already.
  shop.offer(offer("f", 9));
  update();
  shop.triggered.set(70, [offer("f", 1, { triggerId: 70 })]);
  service.triggerOffer(70);
  host.advance(1);
  expect(told.slice(5)).toEqual([`added f ${UpSell}`]);
  shop.withdraw("f");
  // The removals are raised within this call, so emptying `told` right after it leaves just what
  // the new login brings. The offers get new records without `isAnnounced`, and are announced
  // again.
  event(engine.EVENT_RELOGIN);
  told.length = 0;
  host.advance(1);
  expect(told.sort()).toEqual(["a", "b", "c", "d", "e"].map((id) => `added ${id} ${UpSell}`));
});

it("shows an offer whose art fails without it, and hides one whose page fails", () => {
  const reports = host.record("JsReportCustomEvent");
  shop.packs.set("Offers_1", [{ name: "art", type: 1, content: { link: "cdn/gone" } }]);
  shop.offer(offer("a", 1), offer("b", 9, { offerTypeId: InboxOffer }));
  update();
  expect(told).toEqual([`plain a ${UpSell}`]);
  expect([service.getOffersByType(UpSell), service.getOffersByTypeWithLoadedPaymentPage(UpSell).length]).toEqual([
    [],
    1,
  ]);
  expect([service.getOfferById("b")?.page, JSON.parse(reports.at(-1)![1]).state]).toEqual([null, "NOPAGE"]);

  // Here 1 is a page type, which none of the pages has: theirs are 201 to 203. Page 1 itself is
  // fine, so `_updatePaymentPageError` must look at its status before taking the page away from a.
  const { PaymentPageType } = PaymentPageLoadConfiguration;
  PaymentPageManager.Get().load(1, PaymentPageType);
  host.frame();
  expect(service.getOfferById("a")?.isPageLoaded).toBe(true);
});

it("starts over with a new login, whatever still comes for the old one", () => {
  shop.offer(offer("a", 1));
  update();
  const seen: unknown[] = [];
  // The lookup still finds the offer because `_clearAllOffers` announces the removals first and
  // replaces the map afterwards.
  service.onOfferRemoved.AddDisposableEventListener(root, ({ offerId }) =>
    seen.push(service.getOfferById(offerId)?.offerId),
  );
  shop.offer(offer("old", 2));
  // Both requests hold the `news` object from before the login, which replaces it. Their answers
  // are therefore not merged, but lead to a request for a new list.
  service.updateOffers();
  service.triggerOffer(7);
  shop.withdraw("a");
  shop.withdraw("old");
  shop.offer(offer("b", 3));
  event(engine.EVENT_RELOGIN);
  expect([seen, known()]).toEqual([["a"], []]);
  host.advance(1);
  expect([known(), told]).toEqual([["b"], [`added a ${UpSell}`, `removed a ${UpSell}`, `added b ${UpSell}`]]);
});

// A failure is only reported and leaves the map alone. A readable answer that isn't a list counts
// as a failure too, since taking it for an empty list would remove every offer.
test.each([
  ["a lost connection", { failure: "no connection" }, "null"],
  ["a refusal", { json: { message: "x" }, status: 500 }, '{"message":"x"}'],
  ["a text that can't be read", { text: "<html>" }, "null"],
  ["an answer that is no list", { json: { offers: [] } }, '{"offers":[]}'],
] as const)("keeps its offers after %s", (_what, answer, text) => {
  const sent = host.record("JsSendYwtErrorExtended");
  shop.offer(offer("a", 1));
  update();
  server.answer("GET", "activeOffers", answer);
  server.answer("POST", "trigger/61", answer);
  update();
  service.triggerOffer(61);
  host.frame();
  expect(known()).toEqual(["a"]);
  expect(sent.map(([id, , , , message]) => [id, message])).toEqual([
    [6222, `KEZ: get active offers error. ${text}`],
    [6200, `KEZ trigger offer error. ${text}`],
  ]);
  for (const none of [{ status: 204 }, { status: 204, text: "error" }, { text: "null" }]) {
    // Puts a back for the next round. If 5 lists were asked for so far, it gets `firstList` 6, and
    // the next list is number 6 as well. 6 > 6 is false, so a doesn't count as newer, and the
    // empty answer removes it.
    service.parseTriggerOffers(1, [{ offerId: "a" }]);
    server.answer("GET", "activeOffers", none);
    update();
    expect(known()).toEqual([]);
  }
  host.log.length = 0;
});

it("keeps nothing from the other offers when one can't be read, or a listener fails on it", () => {
  // The null entry brings nothing, while b is kept although its only restriction is null.
  const offers = [null, offer("a", 1), { ...offer("b", 2), pageOptionsRestrictions: [null] }];
  const listener = new CNode();
  const fail = ({ offerId }: { offerId: string }) => {
    if (offerId === "a") throw new Error("can't be shown");
  };
  for (const news of [service.onOfferAdded, service.onOfferRemoved]) news.AddEventListener(listener, fail);
  server.answer("GET", "activeOffers", { json: offers });
  update();
  event(engine.EVENT_RELOGIN);
  listener.Delete();
  expect(told).toEqual(["added a", "added b", "removed a", "removed b"].map((news) => `${news} ${UpSell}`));
});

it("has offers triggered, and cancels those that the player leaves", () => {
  const reports = host.record("JsSendEventEntityWithCheckMonitoring");
  const more = { triggerId: 69, takeOrLeave: true };
  shop.triggered.set(69, [offer("up", 1, { ...more, groupPurchasesLeft: 1 }), offer("a/b?c", 2, more)]);
  expect(service.getOfferByTypeAndTrigger(UpSell, 69)).toBeUndefined();
  service.triggerOffer(69);
  host.advance(1);
  expect([service.getOfferByTypeAndTrigger(UpSell, 69)?.offerId, told.length]).toEqual(["up", 2]);
  expect(JSON.parse(reports[0]![2]).extra).toMatchObject({ triggerId: 69, triggerOffers: [{ offerId: "up" }, {}] });
  const shown = service.getOfferById("up")!;
  let updates = 0;
  shown.onOfferUpdated.AddEventListener(root, () => updates++);
  // This copy lacks `groupPurchasesLeft`, so the old 1 has to go. `_addOffer` deletes it first,
  // because `Object.assign` leaves alone what the new record doesn't have.
  shop.triggered.set(69, [offer("up", 1, { ...more, currentPurchaseCount: 1, isSoldOut: true })]);
  service.triggerOffer(69);
  host.advance(1);
  expect([told.length, updates, shown.currentPurchaseCount, shown.isSoldOut]).toEqual([2, 1, 1, true]);
  expect(shown.groupPurchasesLeft).toBeUndefined();
  expect(service.getOfferById("up")).toBe(shown);

  service.removeOffer("nobody's");
  service.removeOffer("a/b?c");
  const [, left] = [...service._offers.values()];
  // The offer stays in the map until the servers confirm, but `isLeaving` keeps it from being
  // announced in the meantime.
  service._notifyOfOffer(left!);
  expect([known().length, server.calls.at(-1)!.address.split("/v3/")[1]]).toEqual([
    2,
    "cancelTakeOrLeaveOffer/a%2Fb%3Fc",
  ]);
  // The refusal keeps `up` in the map, while the earlier cancellation has gone through. Neither
  // raises `onOfferRemoved`, so `told` stays at 2.
  server.answer("POST", "cancelTakeOrLeaveOffer", { status: 500 });
  service.removeOffer("up");
  host.frame();
  expect([known(), shop.offers.map(({ offerId }) => offerId), told.length]).toEqual([["up"], ["up"], 2]);
});

it("asks again when an offer was bought while the answers were on their way", () => {
  const last = offer("a", 1, { maxPurchaseCount: 1, currentPurchaseCount: 0 });
  for (const [method, address] of [
    ["GET", "activeOffers"],
    ["POST", "trigger/69"],
  ] as const) {
    let asked = 0;
    const answer = { json: [{ ...last, currentPurchaseCount: 0 }], delay: 0.5 };
    server.answer(method, address, () => (asked++ ? undefined : answer));
  }
  shop.offer(last);
  service.updateOffers();
  service.triggerOffer(69);
  host.advance(0.2);
  shop.countPurchase("a");
  // The purchase falls at 0.2 seconds, before the answers at 0.5. The service doesn't know the
  // offer yet, so `offerPurchased` must renew `news` before it returns early; otherwise both
  // answers would be merged and show 1 - 0 = 1 purchase left.
  host.call("OfferService", "processPurchase", "a");
  host.advance(1);
  expect(service.getOfferById("a")?.purchaseLeft ?? 0).toBe(0);
  expect(server.calls.filter(({ address }) => address.endsWith("trigger/69"))).toHaveLength(1);
});

// Each case keeps `up` by another rule. Say the older list is number 1: a trigger's offer gets
// `firstList` 2, and 2 > 1 makes it newer. A restored purchase renews `news`, so the old answer
// only leads to a fresh list. Another question makes list 2 the latest, and list 1 is skipped
// because 1 < 2.
test.each([
  ["a trigger", () => service.triggerOffer(69)],
  ["a newer one", () => event(engine.EVENT_PURCHASE_RESTORED)],
  ["another question", () => service.updateOffers()],
])("keeps the offers that %s brings while an older list is on its way", (_what, ask) => {
  let asked = 0;
  server.answer("GET", "activeOffers", () => (asked++ ? undefined : { json: [], delay: 0.5 }));
  service.updateOffers();
  const up = offer("up", 1, { triggerId: 69 });
  shop.triggered.set(69, [up]);
  shop.offer(up);
  ask();
  host.advance(1);
  expect(known()).toEqual(["up"]);
});

it("takes what one question brings also when a trigger's offers come first, and the next question fails", () => {
  // A failed request doesn't raise `latestList`, so with lists 1 and 2 asked for, list 1 still
  // counts and adds a. The trigger's answer comes after both were asked for: `up` gets `firstList`
  // 3, and the sold-out copy in list 1 doesn't overwrite it.
  let asked = 0;
  const list = [offer("a", 1), offer("up", 1, { isSoldOut: true })];
  server.answer("GET", "activeOffers", () => (asked++ ? { status: 500 } : { json: list, delay: 0.5 }));
  shop.triggered.set(69, [offer("up", 1, { triggerId: 69 })]);
  service.updateOffers();
  service.triggerOffer(69);
  service.updateOffers();
  host.advance(1);
  expect([known(), asked, service.getOfferById("up")!.isSoldOut]).toEqual([["up", "a"], 2, undefined]);
});

it("does without a storefront and without push messages", () => {
  const sent = host.record("JsSendYwtErrorExtended");
  const { endpoints } = storefront;
  storefront.endpoints = null;
  // The shared service registered for push messages in `init`, which runs once, so tests that push
  // messages to it belong before this one.
  CPivvonMessaging.Get()!.Delete();
  messages.isOffered = false;
  const other = new OfferService();
  other.init();
  other.updateOffers();
  other.triggerOffer(5);
  host.frame();
  expect([server.calls, sent.map(([id]) => id)]).toEqual([[], [6222, 6200]]);
  storefront.endpoints = endpoints;
  messages.isOffered = true;
});
