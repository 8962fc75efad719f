import { beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxItemsProvider } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { InboxServer, type Mail, type MailGroup } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Configuration } from "#headless/network/Configuration";
import { PushMessages } from "#headless/network/PushMessages";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/services/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

const { GIFT, MESSAGE } = InboxItemType;
const { InboxOffer } = engine.eKezActiveOfferTypeId;
const root = CCasinoSceneManager.Get();
const server = host.get(Server);
const inbox = host.get(InboxServer);
const shop = host.get(StorefrontServer);
const account = host.get(PlayerAccount);
const messages = host.get(PushMessages);
const event = (id: number) => root.SendEventNotification(id);
MarketingHandlers.Init();
host.get(Configuration).variations.deliver("base_paths", {
  envelopeIcons: "https://cdn/icons/",
  envelopeButtons: "https://cdn/buttons/",
  envelopeBackgrounds: "https://cdn/backs/",
  envelopeMiddleIcons: "https://cdn/middle/",
});

const message = (envelopeId: string, more: Partial<Mail> = {}): Mail => ({ envelopeId, type: MESSAGE, ...more });
const coins = (envelopeId: string, more: Partial<Mail> = {}): Mail => ({
  envelopeId,
  type: GIFT,
  body: { skuList: [{ id: eKezBundleId.Coins, data: { amount: 500 } }] },
  ...more,
});
const group = (id: string, ...envelopes: Mail[]): MailGroup => ({ id, envelopes });

let provider: InboxItemsProvider;
/** The numbers that the engine was told. */
let counts: number[];
root.AddHandlerForEventWithJsonParam(engine.EVENT_INBOX_ITEMS_COUNT_UPDATED, root, (count) => counts.push(count));
const held = () =>
  provider.envelopes.map(({ header, envelopes }) => `${header.id}: ${envelopes.map((each) => each.GetId())}`);
const fetches = () =>
  server.calls.filter(({ address }) => address.includes("/v2/envelopes")).map(({ address }) => address);
const start = (...groups: MailGroup[]) => {
  inbox.put(...groups);
  provider = new InboxItemsProvider(InboxItemsFactory.Get());
  root.AddChild(provider);
  host.advance(1);
};
const refresh = (...groups: MailGroup[]) => {
  inbox.put(...groups);
  provider.RefreshEnvelopes();
  host.advance(1);
};

beforeEach(() => {
  if (provider?.proxy) provider.Delete();
  server.reset();
  shop.reset();
  account.uid = "1001";
  counts = [];
  host.get(MainScreen).buildLobby();
  host.advance(1);
});

it("merges each answer into the groups that it has, and tells the engine when the number of envelopes changes", () => {
  start(group("a", coins("a1")), group("b", message("b1"), message("b2")));
  expect([held(), counts]).toEqual([["offers: ", "a: a1", "b: b1,b2"], [3]]);
  const gone: string[] = [];
  provider.OnEnvelopeDeleted.Subscribe(({ groupId, envelope }) => gone.push(`${groupId} ${envelope.GetId()}`));
  const [kept, old] = [provider.GetEnvelope("b2")!, provider.GetEnvelope("a1")!];

  refresh(group("b", message("b3"), message("b2", { message: "new" })), group("c", message("c1")));
  expect([held(), counts, gone]).toEqual([["offers: ", "b: b3,b2", "c: c1"], [3], ["b b1"]]);
  expect([provider.GetEnvelope("b2") === kept, kept.message, old.proxy]).toEqual([true, undefined, null]);

  refresh(group("b", message("b2")));
  expect([held(), counts]).toEqual([
    ["offers: ", "b: b2"],
    [3, 1],
  ]);
  provider.RefreshEnvelopes();
  host.advance(1);
  expect([held(), fetches().at(-1)]).toEqual([["offers: ", "b: b2"], expect.stringMatching(/\?hash=v\d+$/)]);
});
