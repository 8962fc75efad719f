/*
 * Checks the reports on inbox offers from the operation down to the JSON text that reaches the
 * host. The steps depend on their order, because one tracker keeps one record and each expectation
 * includes values that earlier steps left there.
 */
import { expect, it } from "vitest";
import { OfferData } from "#Common/OfferService/OfferData";
import { OfferServiceTracking } from "#Common/OfferService/OfferServiceTracking";
import { eEventEntityAction } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { host } from "#headless/testing";
import { PaymentPageData } from "#KEZ/PaymentPageData";

const { InboxOffer, UpSell } = engine.eKezActiveOfferTypeId;

it("reports the life of inbox offers in one record, which keeps what later reports don't write", () => {
  const reports = host.record("JsReportCustomEvent");
  const offers = ["a", "b"].map((offerId) => new OfferData({ offerId, offerTypeId: InboxOffer, triggerId: 5 }));
  offers.push(new OfferData({ offerId: "up", offerTypeId: UpSell }));
  const page = new PaymentPageData();
  const additionalData = { message: "Hi" };
  page.update({
    pageId: 1,
    pageTypeId: 2,
    additionalData,
    options: [{ optionId: 1, currencyId: 104, cost: 5, bundle: [] }],
  });
  offers[0]!.page = page;
  offers[1]!.page = new PaymentPageData();
  const tracking = new OfferServiceTracking((id) => offers.find(({ offerId }) => offerId === id) ?? null);
  // Reads the newest recorded call each time; its second argument is the report as JSON text.
  const last = () => JSON.parse(reports.at(-1)![1]);

  // The first offer exists but its type has no tracker, and the second id belongs to no offer.
  // Neither may reach the host.
  tracking.received("up");
  tracking.received("nobody's");
  expect(reports).toEqual([]);

  // The exact comparison below also shows that `remove` doesn't send what the caller adds, as
  // `ignored` is absent.
  tracking.remove("a", { ignored: true });
  const sold = { inbox_price: 5, bundle_data: [], additional_data: additionalData };
  expect(last()).toEqual({
    state: "CLOSED",
    state_detail: "takeOrLeave",
    action_id: eEventEntityAction.eEEA_Removed,
    offer_id: "a",
    take_or_leave: false,
    time_to_finish_in_sec: expect.any(Number),
    payment_page_id: 0,
    max_purchase_count: 0,
    current_purchase_count: 0,
    offer_type_id: InboxOffer,
    template_id: 0,
    offer_priority: 0,
    trigger_id: 5,
    ...sold,
  });
  // The page of "b" was never updated, so it has no option to read, and the price of 5 and the
  // bundle of "a" are sent again.
  tracking.failedLoading("b");
  expect(last()).toMatchObject({ state: "NOPAGE", state_detail: "takeOrLeave", offer_id: "b", ...sold });
  tracking.purchase("b", { state_detail: "purchased", ticket: "t" });
  expect(last()).toMatchObject({ state: "PURCHASE", state_detail: "purchased", ...sold });
  // `ticket` is still there from the purchase of "b", while `state_detail` no longer has the value
  // which that purchase added.
  tracking.impression("a");
  const action_id = eEventEntityAction.eEEA_Rejected;
  expect(last()).toMatchObject({ state: "IMPRESSION", state_detail: "direct", ticket: "t", action_id });
  tracking.skippedSku("a", { extra_data: "{}" });
  expect(last()).toMatchObject({ state: "SKIPPED_SKU", extra_data: "{}" });
});
