import { beforeEach, expect, it } from "vitest";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { featuresList } from "#Features/Base/featuresList";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { InboxFeature } from "#Features/CustomFeatures/Inbox/main/InboxFeature";
import { EnvelopesGroup } from "#Features/CustomFeatures/Inbox/main/Screen/EnvelopesGroup";
import { inboxArt } from "#headless/art/inbox";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Features } from "#headless/features/Features";
import { InboxServer, type Mail, type MailGroup } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { LoadingActivity } from "#headless/popups/LoadingActivity";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import "#Features/CustomFeatures/Inbox/main/InboxFeature";

host.art(inboxArt);
MarketingHandlers.Init();
const { eJF_Inbox } = featuresList;
const features = host.get(Features);
const server = host.get(Server);
const inbox = host.get(InboxServer);
const shop = host.get(StorefrontServer);
const loading = host.get(LoadingActivity);

host.get(MainScreen).buildLobby();
host.get(MainScreen).buildTopPanel();
const message = (envelopeId: string, more: Partial<Mail> = {}): Mail => ({
  envelopeId,
  type: InboxItemType.MESSAGE,
  ...more,
});

const start = (...groups: MailGroup[]) => {
  inbox.put(...groups);
  features.delete(eJF_Inbox);
  features.start(eJF_Inbox);
  host.advance(1);
};
const implementation = () => (features.running.get(eJF_Inbox)!.client.active as unknown as InboxFeature).implementation;
const open = (...groups: MailGroup[]) => {
  start(...groups);
  return implementation().OpenInbox();
};

it("opens", () => {
  const screen = open({ id: "a", envelopes: ["1", "2", "3"].map((id) => message(id)) });
  host.advance(2);
  expect(screen.m_items.length).toBe(3);
  expect(loading.count).toBe(0);
});
