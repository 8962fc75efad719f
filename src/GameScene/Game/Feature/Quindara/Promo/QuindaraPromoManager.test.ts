/*
 * Feeds made-up server answers to the promo manager and checks when an offer counts as active,
 * which item a purchase sends to the store and which event ends it. Each test gets a fresh manager
 * in the scene, and host.advance moves the time that purchases need.
 */
import { beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { engine } from "#engine";
import { QuindaraOfferRequest } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraOfferRequest";
import { QuindaraPromoManager } from "#GameScene/Game/Feature/Quindara/Promo/QuindaraPromoManager";

import { host } from "#headless/testing";

let promo: QuindaraPromoManager;
const pack = (packType: number, priceUsd: number) => ({
  priceUsd,
  data: { elements: [{ data: { amount: 1, packType } }] },
});

function parse(result: object | null | undefined) {
  const request = new QuindaraOfferRequest();
  // An undefined result stands for no response at all, null for a response whose result is empty.
  request.GetResponse = () => (result === undefined ? null : { result });
  promo.ParseRequestResponse(request);
  return promo.IsPromoActive();
}

/** An offer that begins and ends so many seconds from now. */
const offer = (start: number, end: number, more: object = {}) => {
  const now = CCommon.Get().GetServerTime();
  return {
    errorCode: 0,
    triggerId: 7,
    startDate: now + start,
    endDate: now + end,
    offers: [pack(1, 2), pack(1, 3)],
    ...more,
  };
};

/** Returns a list that gets "success" or "error" when a purchase ends. */
function listen(): string[] {
  const ends: string[] = [];
  promo.m_event_error.AddEventListener(promo, () => ends.push("error"));
  promo.m_event_successful.AddEventListener(promo, () => ends.push("success"));
  return ends;
}

beforeEach(() => {
  promo = new QuindaraPromoManager();
  CCasinoSceneManager.Get().AddChild(promo);
});

it("takes over an offer, and forgets it when it is asked for anew", () => {
  const answers = [
    offer(-1, 0),
    offer(0, 9),
    offer(-9, -1),
    offer(-1, 9, { errorCode: -1 }),
    offer(-1, 9, { errorCode: 1 }),
    offer(-1, 9, { errorCode: undefined }),
    offer(-1, 9, { offers: [] }),
    null,
    undefined,
  ];
  // An offer that ends right now still counts, one that starts right now does not yet. The fourth
  // answer is accepted, so the false after it shows that a refused answer also drops the offer
  // held before.
  expect(answers.map(parse)).toEqual([true, false, false, true, false, false, false, false, false]);
  parse(offer(-1, 9));
  const calls: boolean[] = [];
  promo.SetHandler(() => calls.push(promo.IsPromoActive()));
  promo.SendRequest();
  parse(offer(-1, 9));
  // The handler runs once when the request drops the old offer and once when the new one arrives.
  expect(calls).toEqual([false, true]);
});

it("buys the first offer of a pack, and hears of the last purchase alone", () => {
  const buys = host.record("JsPurchaseHandlerStartBuyItem");
  const ends = listen();
  parse(offer(-1, 9));
  promo.StartPurchasePack(5);
  promo.StartPurchasePack(5);
  host.advance(1);
  // Column 5 finds packType 1, and of its two offers the one for 2 is bought. Both purchases reach
  // the store, but just one success is heard.
  expect([buys.map(([, item, coins, , trigger]) => [JSON.parse(item).priceUsd, coins, trigger]), ends]).toEqual([
    [
      [2, 0, 7],
      [2, 0, 7],
    ],
    ["success"],
  ]);
  // No offer fits column 6, so the error comes at once, without any time passing.
  promo.StartPurchasePack(6);
  expect(ends).toEqual(["success", "error"]);
});

it("fails where there is no store", () => {
  host.replace("OS", engine.OS_MAC);
  // The manager from beforeEach was built under the earlier OS, so a new one is needed here.
  promo = new QuindaraPromoManager();
  CCasinoSceneManager.Get().AddChild(promo);
  const ends = listen();
  parse(offer(-1, 99));
  promo.StartPurchasePack(5);
  // The error arrives between 9.9 and 10.1 seconds; the offer lasts 99, so it can't run out first.
  host.advance(9.9);
  expect(ends).toEqual([]);
  host.advance(0.2);
  expect(ends).toEqual(["error"]);
});
