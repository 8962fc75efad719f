import { beforeEach, expect, it } from "vitest";
import { engine } from "#engine";
import { featuresList } from "#Features/Base/featuresList";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxCommandType, type InboxFeature } from "#Features/CustomFeatures/Inbox/main/InboxFeature";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { inboxArt } from "#headless/art/inbox";
import { Store } from "#headless/commerce/Store";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { storeOption } from "#headless/commerce/stockStore";
import { Features } from "#headless/features/Features";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

const { eJF_Inbox } = featuresList;
const features = host.get(Features);
const server = host.get(Server);
const inbox = host.get(InboxServer);
const send = (message: unknown) => FeatureMessageManager.SendMessage("Inbox", message, "test");
const feature = () => features.running.get(eJF_Inbox)!.client.active as unknown as InboxFeature;

host.art(inboxArt);
host.get(MainScreen).buildLobby();
beforeEach(() => {
  server.reset();
  inbox.put({ id: "a", envelopes: [{ envelopeId: "a1", type: InboxItemType.MESSAGE }] });
  features.delete(eJF_Inbox);
  features.start(eJF_Inbox);
  host.advance(1);
});

it("does what it is told over the message bus", () => {
  const { OPEN_POPUP, CLEAR_ITEMS_CHEAT, REFRESH_ENVELOPES, RESET_FLAGS_TO_DEFAULT } = InboxCommandType;
  const { implementation } = feature();
  expect([send({ command: RESET_FLAGS_TO_DEFAULT }), send({ command: 7 }), send({})]).toEqual([true, false, false]);

  expect(send({ command: OPEN_POPUP })).toBe(true);
  const screen = implementation.mainScreen!;
  expect(send({ command: CLEAR_ITEMS_CHEAT })).toBe(true);
  host.advance(1);
  expect(inbox.waiting).toEqual(["a1"]);
  screen.Delete();
  expect(implementation.mainScreen).toBe(null);

  send({ command: CLEAR_ITEMS_CHEAT });
  host.advance(1);
  expect([inbox.waiting, implementation.itemsProvider.GetInboxItems()]).toEqual([[], []]);
  inbox.put({ id: "b", envelopes: [{ envelopeId: "b1", type: InboxItemType.MESSAGE }] });
  expect(send({ command: REFRESH_ENVELOPES })).toBe(true);
  host.advance(1);
  expect(implementation.itemsProvider.GetEnvelope("b1")).not.toBe(null);
});

it("leaves the bus when it is deleted, takes its screen along, and starts afresh", () => {
  const { implementation } = feature();
  const screen = implementation.OpenInbox();
  host.advance(1);
  implementation.MarkClubsTooltipAsShowed();
  expect(implementation.ShouldShowClubsTooltip()).toBe(false);
  features.delete(eJF_Inbox);
  expect([implementation.itemsProvider.proxy, screen.proxy]).toEqual([null, null]);
  expect(FeatureMessageManager.IsSubscribed("Inbox")).toBe(false);
  features.start(eJF_Inbox);
  expect(feature().implementation.ShouldShowClubsTooltip()).toBe(true);
});

it("reports offers of the inbox that were paid for while nobody was there", () => {
  const { InboxOffer } = engine.eKezActiveOfferTypeId;
  const shop = host.get(StorefrontServer);
  shop.pages = [{ pageId: 1, pageTypeId: 1, options: [storeOption(1, { cost: 5 })] }];
  shop.offer({ offerId: "o", paymentPageId: 1, offerTypeId: InboxOffer, triggerId: InboxOffer, templateId: 1 });
  host.world.root.raise(engine.EVENT_RELOGIN);
  host.advance(1);
  const reports = host.record("JsReportCustomEvent");
  const store = host.get(Store);
  store.unclaimed.push({ offer: {} }, { offer: {}, kezOfferId: "o" });
  store.restoreAll();
  const purchases = reports.map(([, text]) => JSON.parse(text)).filter(({ state }) => state === "PURCHASE");
  expect(purchases).toMatchObject([{ state_detail: "purchased", transactionTicket: [...store.sales.keys()].at(-1) }]);
});
