/*
 * Follows an offer of a better option from the servers to the player's choice in the popup. `load`
 * sets up the storefront with one offer and one option, has the service fetch them, and returns
 * what the check finds; each test changes only the part it is about. The popup tests pass that
 * result to `showUpSell` and record the order of its callbacks. Server, shop and environment are
 * shared, so the state is reset and a new login announced before each test.
 */
import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { UpSell } from "#Common/UpSell/Upsell";
import type { UpsellPopup } from "#Common/UpSell/UpsellPopup";
import { engine } from "#engine";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { storeOption } from "#headless/commerce/stockStore";
import { button, label } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";

const [server, shop, environment] = [host.get(Server), host.get(StorefrontServer), host.get(Environment)];
const { UpSell: offerTypeId } = engine.eKezActiveOfferTypeId;
const popups = host.get(PopupQueue);

/** Offers the player one option, and returns what `checkUpSell` finds for the option with the id 1. */
function load({ offer = {}, option = {}, version = "1.0.0" as string | null } = {}) {
  environment.parameters = { up_sell_min_ver: version };
  const record = { offerId: "better", triggerId: 69, offerTypeId, templateId: 9, paymentPageId: 900 };
  shop.triggered.set(69, [{ ...record, timeToFinishInSec: 60, ...offer }]);
  // The defaults give a price difference of 4.99 - 2.99 = 2.00. The empty `upsellSkus` list is
  // enough to mark the option as better, since only its being an array counts.
  const sold = storeOption(1, { cost: 4.99, oldCost: 2.99, additionalData: { upsellSkus: [] }, ...option });
  shop.pages = [{ pageId: 900, pageTypeId: 90, options: [sold] }];
  // The offer arrives only after the servers have answered, so the clock must advance before the
  // check.
  UpSell.loadUpSell(69);
  host.advance(1);
  return UpSell.checkUpSell(69, 1);
}

beforeEach(() => {
  server.reset();
  shop.reset();
  CCasinoSceneManager.Get().SendEventNotification(engine.EVENT_RELOGIN);
  host.advance(1);
});

// A maximum of 0 means no limit, so 9 purchases don't matter there. With a maximum of 3 and 3
// bought, none is left, and the offer is refused even with no purchase under way.
test.each<[string, Parameters<typeof load>[0], boolean]>([
  ["the running version", {}, true],
  ["a later version", { version: "1.0.1" }, false],
  ["no version", { version: null }, false],
  ["an offer without a limit", { offer: { maxPurchaseCount: 0, currentPurchaseCount: 9 } }, true],
  ["an offer that is used up", { offer: { maxPurchaseCount: 3, currentPurchaseCount: 3 } }, false],
  ["another option", { option: { optionId: 2 } }, false],
  ["an option that betters nothing", { option: { additionalData: {} } }, false],
])("knows whether there is something better: %s", (_what, offer, isExpected) => {
  expect(load(offer) !== null).toBe(isExpected);
});

it("asks for offers only while there is none", () => {
  load();
  const count = server.calls.length;
  // The offer for trigger 69 is already there, so this must not cause another server call.
  UpSell.loadUpSell(69);
  host.advance(1);
  expect(server.calls).toHaveLength(count);
});

// An explicit undefined overrides the default `oldCost` of 2.99. The missing price then counts as
// 0, and the whole 4.99 is shown.
it.each([
  [{}, "Only $2.00 more"],
  [{ oldCost: undefined }, "Only $4.99 more"],
])("says what the better option costs on top, and tells its choice first", (option, text) => {
  const data = load({ option })!;
  const parts = [label("priceUsd", { text: "Only $[value] more" }), button("btn_upgrade"), button("btn_missout")];
  host.art({ [`${data.path}/promo_v3`]: { size: [600, 400], parts } });
  const events: unknown[] = [];
  const choose = (name: string) => {
    UpSell.showUpSell(
      data,
      (chosen) => events.push(chosen),
      () => events.push("closed"),
    );
    host.advance(1);
    const { m_res: player } = popups.top!.client.active as UpsellPopup;
    expect(player!.FirstFontLabel("priceUsd")!.GetText()).toBe(text);
    host.press(player!.FirstButton(name));
    host.advance(1);
    // Empties the list as it returns it, so the second choice starts without the events of the
    // first.
    return events.splice(0);
  };
  // The order matters to the seller: it learns of the choice before it hears that the popup is
  // gone.
  expect(choose("btn_upgrade")).toEqual([data, "closed"]);
  expect(choose("btn_missout")).toEqual(["closed"]);
});

it("holds nobody up with an offer that has no art", () => {
  let isClosed = false;
  const close = () => {
    isClosed = true;
  };
  // No composition exists under this path, so the popup closes itself once loading ends, and the
  // close callback still runs.
  UpSell.showUpSell(Object.assign(load()!, { path: "none" }), () => {}, close);
  host.advance(1);
  expect([isClosed, popups.top]).toEqual([true, null]);
});
