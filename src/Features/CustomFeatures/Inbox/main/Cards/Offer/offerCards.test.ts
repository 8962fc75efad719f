import { beforeEach, expect, it, test } from "vitest";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { OfferService } from "#Common/OfferService/OfferService";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { CNode } from "#CorvelFramework/CNode";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { engine } from "#engine";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemOfferActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferActionButtonCapability";
import type { InboxOfferInfoPopup } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxOfferInfoPopup";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import { inboxArt } from "#headless/art/inbox";
import { type PurchaseScript, Store } from "#headless/commerce/Store";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Environment } from "#headless/environment/Environment";
import { Files } from "#headless/files/Files";
import { InboxServer } from "#headless/inbox/InboxServer";
import { openInbox } from "#headless/inbox/openInbox";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { LoyaltyProgramme } from "#headless/player/LoyaltyProgramme";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import "#Features/CustomFeatures/Inbox/main/InboxFeature";

host.art(inboxArt);
MarketingHandlers.Init();
const { InboxOffer } = engine.eKezActiveOfferTypeId;
const { Coins } = eKezBundleId;
const shop = host.get(StorefrontServer);
const store = host.get(Store);
const popups = host.get(PopupQueue);
const loyalty = host.get(LoyaltyProgramme);
host.get(InboxServer).put();

/** The SKU of an item beside the coins. `delivered` has the arguments with which its delegate was called. */
const ODD = 71;
let delivered: unknown[];
class Odd extends InboxSkuDelegate {
  override Supports = () => true;
  override OnBuyResponse = (...details: unknown[]) => void delivered.push(details);
}
InboxSkuDelegatesRegistry.Get().Register([ODD, ODD + 1], new Odd(), new CNode());
for (const skuId of [Coins, ODD, ODD + 1]) {
  const asset = new SkuAssetData(skuId, String(skuId), `sku_${skuId}`);
  asset._iconText = [{ template: "{amount}", target: "default" }];
  host.get(Files).write(`Data/Graphics/SkuHandler/sku_${skuId}/small.webp`, JSON.stringify({ size: [100, 100] }));
  SkuHandler.assets.set(String(skuId), asset);
}

const sku = (skuId: number, amount: number, more = {}) => ({ latestSkuState: { skuId, data: { amount }, ...more } });
let inbox: InboxMainScreen;
let count = 0;
/** The player opens an inbox with one offer. */
const open = ({ offer = {}, option = {}, additionalData = {} } = {}): InboxItem => {
  count++;
  const bundle = [sku(Coins, 5000), sku(ODD, 3)];
  const options = [{ optionId: 1, currencyId: 104, cost: 4.99, bundle, ...option }];
  shop.pages = [{ pageId: count, pageTypeId: 9, options, additionalData }];
  const ids = { offerId: `offer${count}`, paymentPageId: count, templateId: count };
  shop.offer({ ...ids, offerTypeId: InboxOffer, triggerId: InboxOffer, timeToFinishInSec: 3600, ...offer });
  inbox = openInbox(host);
  return (inbox.m_items as InboxItem[]).find(({ envelope }) => envelope.GetId() === ids.offerId)!;
};
const text = (card: InboxItem, name: string) => card.resource!.FirstFontLabel(name)?.GetText();
const number = (card: InboxItem, name: string) => card.resource!.FirstNumLabel(name)?.GetText();
const items = (card: InboxItem, name: string) => card.resource!.FirstLayer(name)!.GetDboxItems().length;

beforeEach(() => {
  host.advance(0.5);
  popups.closeAll();
  host.advance(3);
  shop.reset();
  host.get(Server).reset();
  OfferService.Get().updateOffers();
  host.advance(1);
  host.get(MainScreen).buildLobby();
  host.get(MainScreen).buildTopPanel();
  loyalty.isActivated = true;
  delivered = [];
});

it("shows what an offer brings, what it costs, and how long and how often it can be bought", () => {
  host.get(Environment).parameters.inbox_offer_badge = "1.0";
  const card = open({
    offer: { maxPurchaseCount: 3, currentPurchaseCount: 1 },
    option: { oldCost: 9.99, bundle: [sku(Coins, 5000, { coinsSalePercentage: 25 }), sku(ODD, 3)] },
    additionalData: { message: "Not for {offerPrice}!", expirationLabel: "Ends in {timer}" },
  });
  expect([number(card, "num_coins"), text(card, "extra_coins")]).toEqual(["@5,000", "+25%"]);
  expect([items(card, "meta"), text(card, "amount_current"), text(card, "trvn_sp")]).toEqual([1, "3", "+49"]);
  expect([text(card, "claim"), text(card, "timer"), text(card, "desc")]).toEqual(["2/3", "59m 59s", "Not for 9.99!"]);
  expect([number(card, "num_price"), number(card, "num_price_cut")]).toEqual(["$9.99", "$4.99"]);
  // The line through the old price is as wide as the price, and the background of the counter as wide as its text.
  expect(card.resource!.FirstLayer("width")!.GetCurrentTime()).toBeCloseTo(0.6);
  expect(card.resource!.FirstLayer("claim_bg")!.GetCurrentTime()).toBeCloseTo(0.2);
});

it("makes no more places for rewards than there are to fill", () => {
  const path = "Data/Graphics/PopUps/Inbox/InboxItem/offer";
  const art = structuredClone(inboxArt[path]!);
  const rewards = art.parts!.find(({ name }) => name === "rewards")!;
  const meta = rewards.parts!.find(({ name }) => name === "meta")!;
  meta.parts!.push({ ...meta.parts![0]!, number: 2 });
  host.art({ [path]: art });
  const card = open({ option: { bundle: [sku(ODD, 3), sku(ODD + 1, 7)] } });
  host.art(inboxArt);
  expect(items(card, "meta")).toBe(2);
});

it("leaves out what an offer doesn't have, and greets the player", () => {
  loyalty.isActivated = false;
  host.get(PlayerAccount).facebookName = "Zoë Lee";
  const card = open({ offer: { timeToFinishInSec: 60 }, option: { bundle: [sku(ODD, 3)], oldCost: 4.991 } });
  expect([items(card, "rewards"), items(card, "icons_left"), items(card, "icons_right")]).toEqual([1, 1, 0]);
  expect([number(card, "num_price"), number(card, "num_price_cut")]).toEqual(["$4.99", ""]);
  expect(text(card, "desc")).toBe("Hi Zo, we found a perfect deal for you!");
  host.advance(62);
  expect(inbox.m_items).toEqual([]);
});

it("shows the art that comes with an offer", () => {
  host.get(Environment).parameters.inbox_offer_badge = "1.0";
  const art = (size: [number, number]) => JSON.stringify({ size });
  const files = { "bg.png": art([500, 100]), [`${ODD}.png`]: art([50, 50]), [`${Coins}_extra.png`]: art([10, 10]) };
  const look = (pack: object) => {
    host.get(Server).answer("GET", "cdn/offer.zip", { json: pack });
    shop.packs.set(`Offers_${count + 1}`, [{ name: "art", type: 1, content: { link: "cdn/offer.zip" } }]);
    const { resource } = open();
    const sprites = ["ph_bg", "promo_badge_ph", "meta/item_ph"].map(
      (path) => AELayerSource.GetSprite(resource!.FirstLayer(path, true)!)!,
    );
    return sprites.map((sprite) => [host.behind(sprite).picture.split("/").at(-1), sprite.GetScale()]);
  };
  expect(look(files)).toEqual([
    ["bg.png", [2, 3]],
    [`${Coins}_extra.png`, [1, 1]],
    [`${ODD}.png`, [2, 2]],
  ]);
  expect(look({ ...files, "promo_badge.png": art([10, 10]) })[1]).toEqual(["promo_badge.png", [1, 1]]);
});

const buy = (card: InboxItem) => host.press(card.resource!.FirstButton("btn_buy"));
const STARTED = ["transactionInitialized", "transactionStarted"];
test.each<[string, PurchaseScript, string[], boolean]>([
  ["confirmed", {}, [...STARTED, "purchased"], true],
  ["deferred", { outcome: "deferred" }, STARTED, true],
  ["cancelled", { outcome: "cancelled" }, [...STARTED, "canceled"], false],
  ["failed", { outcome: "failed" }, [...STARTED, "transactionFailed"], false],
  ["blocked", { outcome: "blocked" }, ["transactionInitialized"], false],
])("ends a purchase that is %s", (_what, script, states, isClosed) => {
  const card = open();
  const reports = host.record("JsReportCustomEvent");
  store.script.push({ ...script, delay: 1 });
  expect([buy(card), buy(card), inbox.m_locksCount, card.envelope.isLocked]).toEqual([true, false, 1, true]);
  host.advance(3);
  const details = reports.map(([, body]) => JSON.parse(body).state_detail).filter((state) => state);
  expect([details, inbox.m_locksCount, card.envelope.isLocked, inbox.proxy === null]).toEqual([
    states,
    0,
    false,
    isClosed,
  ]);
});

it("lets the player go on when the store refuses a purchase at once", () => {
  const card = open();
  const offer = card.getCapability(InboxItemOfferActionButtonCapability)!;
  host.replace("JsPurchaseHandlerStartBuyKezItem", () => offer.m_purchaseHandler!.__onPurchasesIsBlockHandler());
  buy(card);
  expect([inbox.m_locksCount, inbox.GetIsTouchesOn()]).toEqual([0, true]);
});

it("hands each item that was bought to its delegate, and takes an offer away that can't be bought again", () => {
  const bundle = [sku(ODD, 3), sku(Coins, 5000), sku(ODD, 7)];
  const card = open({ offer: { maxPurchaseCount: 1 }, option: { bundle } });
  const { itemsProvider } = inbox.feature;
  buy(card);
  host.advance(5);
  expect(delivered).toEqual([
    [bundle[0], expect.objectContaining({ skuId: ODD })],
    [bundle[0], expect.objectContaining({ skuId: ODD })],
  ]);
  expect(new Set(delivered.map((call) => (call as unknown[])[1])).size).toBe(2);
  expect(itemsProvider.GetEnvelope(card.envelope.GetId())).toBe(null);
});

it("takes an offer away that the servers withdraw, but not while the player is buying it", () => {
  const card = open();
  store.script.push({ outcome: "cancelled", delay: 3 });
  buy(card);
  shop.withdraw(card.envelope.GetId());
  OfferService.Get().updateOffers();
  host.advance(2);
  expect(inbox.m_items).toEqual([card]);
  host.advance(3);
  expect([inbox.m_items, inbox.m_locksCount]).toEqual([[], 0]);
});

it("ends a purchase also when a delegate fails", () => {
  const card = open();
  delivered.push = () => {
    throw new Error("broken");
  };
  buy(card);
  host.advance(3);
  expect([host.errorLog.splice(0).length, inbox.m_locksCount, inbox.proxy]).toEqual([1, 0, null]);
});

it("reports each part that the art of an offer lacks", () => {
  const path = "Data/Graphics/PopUps/Inbox/InboxItem/offer";
  const { parts = [] } = inboxArt[path]!;
  const lacking = ["btn_info", "btn_buy", "ph_bg", "description", "icons_left", "icons_right"];
  host.art({ [path]: { ...inboxArt[path], parts: parts.filter(({ name }) => !lacking.includes(name)) } });
  const reports = host.record("JsSendYwtError");
  const { envelope } = open();
  host.art(inboxArt);
  const details = reports.map(([id, text]) => [id, JSON.parse(text)]);
  expect(details.map(([id, { offer, name }]) => [id, offer.offerId, name])).toEqual(
    [
      [8324, "trvn_sp"],
      [8318, "ph_bg"],
      [8316, "btn_buy"],
      [8321, undefined],
      [8322, "timer"],
      [8320, undefined],
      [8323, "description"],
    ].map(([id, name]) => [id, envelope.GetId(), name]),
  );
});

const info = () => popups.top!;
test.each<[string, boolean, object[], number[]]>([
  ["one item", false, [sku(ODD, 3)], [1]],
  ["one item and status points", true, [sku(ODD, 3)], [2]],
  ["two items and status points", true, [sku(Coins, 5000), sku(ODD, 3)], [2, 1]],
])("lists %s in a popup, from which the player can buy", (_what, isLoyal, bundle, lines) => {
  loyalty.isActivated = isLoyal;
  const card = open({ option: { bundle, cost: 5 } });
  const purchases = host.record("JsPurchaseHandlerStartBuyKezItem");
  const show = () => {
    host.press(card.resource!.FirstButton("btn_info"));
    host.advance(1);
    return host.world.get(PopupQueue).top!.client.active as unknown as InboxOfferInfoPopup;
  };
  const popup = show();
  const list = popup.resource!.FirstLayer("SCROLL_LAYER")!.GetDboxItems();
  const cells = list.map(
    (line) => (line.FirstLayer("items_line_bot") ?? line.FirstLayer("items_line_top"))!.GetDboxItems().length,
  );
  expect([cells, popup.resource!.FirstFontLabel("price")!.GetText()]).toEqual([lines, "$5"]);
  info().back();
  info().back();
  host.advance(2);
  expect([popup.proxy, purchases.length]).toEqual([null, 0]);

  host.press(show().resource!.FirstButton("btn_buy"));
  host.advance(0.1);
  expect(purchases.length).toBe(0);
  host.advance(1);
  expect(purchases.length).toBe(1);
});
