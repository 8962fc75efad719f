/*
 * Checks how an offer's record turns the seconds left into a fixed end in server time, and which
 * fields an update overwrites even when the newer copy lacks them.
 */
import { expect, it } from "vitest";
import { CCommon } from "#Common/CGameCommon";
import { OfferData } from "#Common/OfferService/OfferData";
import { host } from "#headless/testing";

it("ends at its time, and keeps in an update what the newer copy leaves out", () => {
  const options = [{ optionId: 3, maxPurchaseCount: 1, currentPurchaseCount: 0, offerClosingOption: true }];
  const offer = new OfferData({
    offerId: "a",
    templateId: 17,
    timeToFinishInSec: 60,
    activeOptionId: 4,
    maxPurchaseCount: 3,
  });
  const end = CCommon.Get().GetServerTime() + 60;
  expect([offer.timeToFinish, offer.assetId, offer.isExpired]).toEqual([end, "Offers_17", false]);
  host.frame(30);
  offer.update({ offerId: "a", activeOptionId: 0, pageOptionsRestrictions: options, currentPurchaseCount: 1 });
  expect([offer.timeToFinish, offer.activeOptionId, offer.maxPurchaseCount]).toEqual([end, 4, undefined]);
  expect(offer.pageOptionsRestrictions).toMatchObject(options);
  // The 60 seconds count from now, 30 after the start, so the end moves to start + 90. The missing
  // purchase count becomes undefined and is taken as 0: 1 - 0 = 1.
  offer.update({ offerId: "a", timeToFinishInSec: 60, isSoldOut: true, maxPurchaseCount: 1 });
  expect(offer.purchaseLeft).toBe(1);
  expect([offer.timeToFinish, offer.isSoldOut, offer.pageOptionsRestrictions?.length]).toEqual([end + 30, true, 1]);
  host.frame(61);
  expect([offer.isExpired, offer.timeToFinishInSec]).toEqual([true, -1]);
});

it("is over from the start without an end", () => {
  const offer = new OfferData();
  expect([offer.isExpired, offer.timeToFinish, offer.assetId]).toEqual([true, 0, "Offers_0"]);
  // The keys must be absent, not undefined: `Object.assign` in the service would copy an undefined
  // value too.
  expect(["isSoldOut" in offer, "groupPurchasesLeft" in offer, "pageOptionsRestrictions" in offer]).toEqual([
    false,
    false,
    false,
  ]);
});
