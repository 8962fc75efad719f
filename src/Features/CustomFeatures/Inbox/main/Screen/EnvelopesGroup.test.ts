import { beforeEach, expect, it, test, vi } from "vitest";
import { CCommon } from "#Common/CGameCommon";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxGroupDelegate } from "#Common/SkuDelegates/InboxGroupDelegate";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ClaimAction, type InboxGroupInterface } from "#Common/SkuDelegates/inboxTypes";
import { JPromise } from "#CorvelFramework/JPromise";
import { engine } from "#engine";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemRemovingCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemRemovingCapability";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { EnvelopesGroup } from "#Features/CustomFeatures/Inbox/main/Screen/EnvelopesGroup";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import { inboxArt } from "#headless/art/inbox";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import type { Player } from "#headless/compositions/Player";
import type { ScrollArea } from "#headless/compositions/ScrollArea";
import { InboxServer } from "#headless/inbox/InboxServer";
import { openInbox } from "#headless/inbox/openInbox";
import { MainScreen } from "#headless/lobby/MainScreen";
import { type Answer, Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { LoadingActivity } from "#headless/popups/LoadingActivity";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import type { EnvelopeRecord, GroupRecord } from "#servers/inbox";
import "#Features/CustomFeatures/Inbox/main/InboxFeature";

const { GIFT, MESSAGE, FB_REQUEST } = InboxItemType;
const server = host.get(Server);
const inbox = host.get(InboxServer);
const loading = host.get(LoadingActivity);
const account = host.get(PlayerAccount);
const screens = host.get(MainScreen);
const registry = InboxSkuDelegatesRegistry.Get();

host.art(inboxArt);
MarketingHandlers.Init();
screens.buildLobby();
screens.buildTopPanel();

const message = (envelopeId: string, more: Partial<EnvelopeRecord> = {}): EnvelopeRecord => ({
  envelopeId,
  type: MESSAGE,
  ...more,
});
const messages = (count: number) => Array.from({ length: count }, (_, index) => message(`m${index + 1}`));
const gift = (envelopeId: string, id: number, amount = 100): EnvelopeRecord => ({
  envelopeId,
  type: GIFT,
  body: { skuList: [{ id, data: { amount } }] },
});
const head = [
  { name: "name", content: { text: "Gifts" } },
  { name: "left_icon", content: { link: "https://cdn/left.png" } },
  { name: "description", content: { json: '{"exclusive":true}' } },
];
/** A group with a head of its own. */
const headed = (id: string, ...envelopes: EnvelopeRecord[]): GroupRecord => ({
  id,
  header: { assetKey: "Head", visible: true, supportedCollectAll: true },
  envelopes,
});

let screen: InboxMainScreen;
let group: EnvelopesGroup;
/** The player opens the inbox and waits until it is filled. */
const open = (...groups: GroupRecord[]) => {
  inbox.put(...groups);
  screen = openInbox(host);
  group = screen.m_items[0] as EnvelopesGroup;
};
const scroll = (way: number) => {
  host.behind<ScrollArea>(screen.list.m_scrollCompitem).drag([0, way]);
  host.frame();
};
const press = (name: string) => host.press(group.m_resource.FirstButton(name));
const shown = () => group.items.filter((card) => !card.isHidden).map((card) => card.envelope.GetId());
const left = () => group.envelopes.map((envelope) => envelope.GetId());
const counter = () => group.m_resource.FirstFontLabel("counter")!.GetText();
const remove = (card: InboxItem | undefined) =>
  card!.getCapability(InboxItemRemovingCapability)!.OnRemove.Invoke(card!);
const held = () => ({ overlays: [loading.count, loading.surplusRemovals], touches: screen.GetIsTouchesOn() });
const nothing = { overlays: [0, 0], touches: true };
const heightOf = () => group.View!.GetSize()[1];

beforeEach(() => {
  host.get(PopupQueue).closeAll();
  host.advance(5);
  server.reset();
  server.answer("GET", "cdn/", { text: "picture" });
  host.get(StorefrontServer).packs.set("Head", head);
  Object.assign(account, { balance: 1000, serverBalance: 1000, socialLogins: [] });
});

it("opens and closes under its head, and shows the cards that come into view", () => {
  open(headed("a", ...messages(9)), { id: "b", envelopes: [message("single")] });
  expect([screen.GetItemsCount(), counter(), heightOf(), group.items.length]).toEqual([10, "9", 100, 0]);
  const art = group.m_resource;
  expect([art.FirstFontLabel("group_title")!.GetText(), art.FirstButton("btn_header")!.GetName()]).toEqual([
    "Gifts",
    "btn_header_a",
  ]);
  expect(press("btn_header")).toBe(true);
  expect([group.items.length, shown()]).toEqual([9, ["m1", "m2", "m3", "m4", "m5"]]);
  host.advance(0.25);
  expect(heightOf()).toBeCloseTo(1000, -2);
  host.advance(1);
  // The head is still at the top of the list.
  expect([heightOf(), screen.list.m_scrollCompitem.GetScrollAreaRelPosition()[1]]).toEqual([1900, 1]);

  scroll(400);
  expect(shown()).toEqual(["m1", "m2", "m3", "m4", "m5", "m6"]);
  scroll(5000);
  expect(shown()).toEqual(["m7", "m8", "m9"]);
  scroll(-5000);
  expect(shown()).toEqual(["m1", "m2", "m3", "m4"]);
  press("btn_opener");
  host.advance(1);
  expect([heightOf(), group.m_envelopesLayer.GetActive()]).toEqual([100, false]);
});

it("makes many cards over some frames before it opens", () => {
  open(headed("a", ...messages(11)));
  press("btn_header");
  expect([loading.count, group.items.length]).toEqual([1, 0]);
  expect(press("btn_header")).toBe(false);
  // Not every engine keeps the player from another press.
  group.OnHeaderClicked();
  const steps: unknown[] = [];
  while (loading.count) {
    host.frame();
    steps.push([group.items.length, group.m_isExpanded]);
  }
  expect(steps).toEqual([
    [10, false],
    [11, false],
    [11, true],
  ]);
  expect([held(), group.items.map(({ positionIndex }) => positionIndex)]).toEqual([nothing, [...Array(11).keys()]]);
});

it("opens without a card that can't be made", () => {
  open(headed("a", ...messages(11)));
  vi.spyOn(screen.list.m_factory, "CreateInboxItemByEnvelope").mockImplementationOnce(() => {
    throw new Error("broken");
  });
  press("btn_header");
  host.advance(1);
  expect([host.errorLog.splice(0).length, group.items.length, group.m_isExpanded, held()]).toEqual([
    1,
    10,
    true,
    nothing,
  ]);
});

it("lets cards go, and goes with the last of them", () => {
  open(headed("a", ...messages(4)), { id: "b", envelopes: [message("single")] });
  press("btn_header");
  host.advance(1);
  const [first, second, third, fourth] = group.items;
  const isRound = (card: InboxItem) =>
    host.behind<Player>(card.resource!).composition!.layers[0]!.composition!.activeStates;
  expect([third, fourth].map((card) => isRound(card!))).toEqual([["mid"], ["bot"]]);

  remove(fourth);
  host.advance(0.2);
  remove(first);
  host.advance(0.4);
  expect([left(), counter(), held().touches, isRound(third!)]).toEqual([["m1", "m2", "m3"], "3", false, ["bot"]]);
  host.advance(0.2);
  expect([left(), held(), heightOf()]).toEqual([["m2", "m3"], nothing, 500]);

  // A closed group plays nothing: a removal that has begun ends at once.
  remove(second);
  group.OnHeaderClicked();
  expect([left(), held()]).toEqual([["m3"], nothing]);
  remove(third);
  expect([left(), held(), screen.m_items.length]).toEqual([[], nothing, 2]);
  host.advance(1);
  expect([screen.m_items.length, screen.GetItemsCount()]).toEqual([1, 1]);
});

it("follows the provider when it clears envelopes away", () => {
  const soon = CCommon.Get().GetServerTime() + 4;
  open(headed("a", message("m1"), message("m2", { expiresAt: soon }), message("m3"), message("m4")));
  const provider = screen.feature.itemsProvider;
  provider.GetEnvelope("m1")!.isDeleted = true;
  host.frame();
  expect([left(), counter(), held()]).toEqual([["m2", "m3", "m4"], "3", nothing]);
  press("btn_header");
  host.advance(1);
  press("btn_header");
  // Touches that somebody else has switched off stay off.
  screen.SetIsTouchesOn(false);
  host.advance(3);
  expect([left(), group.items.length, held()]).toEqual([["m3", "m4"], 2, { ...nothing, touches: false }]);
  screen.SetIsTouchesOn(true);
  for (const id of left()) provider.GetEnvelope(id)!.isDeleted = true;
  host.advance(1);
  expect([screen.m_items.length, held()]).toEqual([0, nothing]);
});

it("lays its list out once, however many envelopes run out together", () => {
  const soon = CCommon.Get().GetServerTime() + 4;
  open(headed("a", message("stays"), ...messages(30).map((mail) => ({ ...mail, expiresAt: soon }))));
  press("btn_header");
  host.advance(1);
  press("btn_header");
  host.advance(1);
  const layouts = host.record("JsAELayer_DboxAlignment");
  host.advance(3);
  expect([left(), layouts.length]).toEqual([["stays"], 1]);
});

it("keeps a card whose time is over until nothing locks it any more", () => {
  const soon = CCommon.Get().GetServerTime() + 3;
  open(headed("a", message("m1", { expiresAt: soon }), message("m2")));
  const [first] = group.envelopes;
  first!.isLocked = true;
  host.advance(3);
  press("btn_header");
  host.advance(1);
  expect([left(), held()]).toEqual([["m1", "m2"], nothing]);
  first!.isLocked = false;
  expect([left(), held().touches]).toEqual([["m1", "m2"], false]);
  host.advance(1);
  expect([left(), held()]).toEqual([["m2"], nothing]);
});

it("stays in the open inbox when its player signs in anew, but not with another one, or only until he closes it", () => {
  open(headed("a", ...messages(2)), headed("b", message("b1")));
  press("btn_header");
  host.advance(1);
  host.world.root.raise(engine.EVENT_RELOGIN);
  host.advance(1);
  expect(screen.m_items.length).toBe(2);
  account.uid += "0";
  host.world.root.raise(engine.EVENT_RELOGIN);
  host.advance(1);
  expect(screen.m_items).toEqual([group]);
  press("btn_header");
  host.advance(1);
  expect([screen.m_items, held()]).toEqual([[], nothing]);
});

it("is left out when it can't be made", () => {
  host.art({ "Data/Graphics/PopUps/Inbox/InboxItem/envelope_group": { parts: [] } });
  open(headed("a", message("m1")), { id: "b", envelopes: [message("single")] });
  host.art(inboxArt);
  expect([host.errorLog.splice(0).length, screen.m_items.length, held()]).toEqual([1, 1, nothing]);
});

// Collecting all

const COINS = eKezBundleId.Coins;
const OTHER = 555;
const CLAIM = "/envelopes/claim/all";
/** A group delegate that decides on claims, and shows rewards, as a test wants it to. */
class OtherDelegate extends InboxGroupDelegate {
  decision: () => JPromise = () => super.OnPreClaim(null!, null!);
  presentation: () => JPromise = () => JPromise.resolve(this);
  group: InboxGroupInterface | null = null;
  shown: unknown[][] = [];

  override OnPreClaim(group: InboxGroupInterface) {
    this.group = group;
    return this.decision();
  }

  override OnClaimed() {
    this.shown.push(this.m_grouppedSkus.map(({ data }) => data.amount));
    return this.presentation();
  }
}
class AnyGift extends InboxSkuDelegate {
  override Supports = () => true;
}
registry.Register(OTHER, new AnyGift());
registry.Register(OTHER + 1, new AnyGift());
let other: OtherDelegate;
beforeEach(() => {
  other = new OtherDelegate();
  registry.RegisterGroupDelegate([OTHER], other);
});

const collect = () => host.press(group.m_buttonGroup!.FirstButton("btn_zone"));
const claims = () =>
  server.calls
    .filter(({ address }) => address.includes(CLAIM))
    .map(({ body }) => JSON.parse(body).envelopes.map(({ envelopeId }: { envelopeId: string }) => envelopeId));
const locked = () => screen.m_envelopes.flatMap(({ envelopes }) => envelopes).filter(({ isLocked }) => isLocked);
const errorPopups = () => host.get(PopupQueue).onScreen.filter((popup) => "type" in popup).length;

it("collects all gifts with one request, and shows the rewards of each kind once", () => {
  const events = host.record("JsFeatureUtils_SendEventNotification");
  const double = gift("c2", COINS, 150);
  double.body!.skuList!.push({ id: COINS, data: { amount: 50 } });
  open(headed("a", gift("c1", COINS, 100), gift("o1", OTHER, 7), double, gift("x", OTHER + 1), message("m")));
  press("btn_header");
  host.advance(1);
  expect(collect()).toBe(true);
  expect([loading.count, screen.GetIsTouchesOn(), collect()]).toEqual([1, false, false]);
  host.advance(0.2);
  expect([claims(), loading.count, group.m_isExpanded]).toEqual([[["m", "c1", "c2", "o1"]], 0, false]);
  expect([events.length, account.balance, other.shown]).toEqual([1, 1000, []]);
  host.advance(5);
  expect([account.balance, account.serverBalance, other.shown]).toEqual([1300, 1300, [[7]]]);
  expect([left(), group.items.length, counter(), held()]).toEqual([["x", "m"], 2, "2", nothing]);
  expect([...screen.m_claimedSkus]).toEqual([COINS, OTHER]);
  expect(inbox.waiting).toEqual(["x"]);

  // The message is cleared away with the next list of the servers.
  screen.OnClose();
  host.advance(2);
  expect(screen.feature.itemsProvider.GetEnvelope("m")).toBe(null);
});

it("shows the rewards of an open group also when its art can't close", () => {
  open(headed("a", gift("c", COINS)));
  press("btn_header");
  host.advance(1);
  vi.spyOn(group.m_aeGroupContent, "SetLoopPointByName").mockReturnValue(false);
  collect();
  host.advance(6);
  expect([account.balance, screen.m_items.length, held()]).toEqual([1100, 0, nothing]);
});

it("counts each reward once, whatever else the answer says", () => {
  const entry = (envelopeId: string, rewardStatus = "REWARDED") => ({
    envelopeId,
    skuList: [{ id: COINS, rewardStatus, rewardObject: { amount: 100 } }],
  });
  const bare = { envelopeId: "c5", sku: { id: COINS, rewardStatus: "REWARDED" } };
  const odd = [null, { envelopeId: "c1" }, { envelopeId: "c4", skuList: [] }, entry("unknown"), bare];
  const envelopes = [entry("c3"), entry("c2", "FAILED"), entry("c3"), ...odd];
  server.answer("POST", CLAIM, { json: { envelopes }, status: 207 });
  open(headed("a", ...["c1", "c2", "c3", "c4", "c5"].map((id) => gift(id, COINS))));
  collect();
  host.advance(6);
  expect([account.balance, left(), held()]).toEqual([1100, ["c1", "c2", "c4"], nothing]);
  screen.Delete();
  expect(locked()).toEqual([]);
});

it("pays for all that is granted, also when the time of the envelopes runs out meanwhile", () => {
  const granted = (count: number) => ({
    envelopes: Array.from({ length: count }, (_, index) => ({
      envelopeId: `c${index + 1}`,
      sku: { id: COINS, rewardStatus: "REWARDED", rewardObject: { amount: 5 } },
    })),
  });
  const gifts = (count: number, expiresAt: number) =>
    Array.from({ length: count }, (_, index) => ({ ...gift(`c${index + 1}`, COINS, 5), expiresAt }));
  const { balance } = account;
  server.answer("POST", CLAIM, { json: granted(7), delay: 4 });
  open(headed("a", ...gifts(7, CCommon.Get().GetServerTime() + 4)));
  collect();
  host.advance(3);
  group.OnHeaderClicked();
  host.advance(8);
  expect([account.balance - balance, screen.m_items.length, held()]).toEqual([35, 0, nothing]);
  screen.Delete();

  // An envelope that is deleted before the claim is left out of it.
  open(headed("a", ...gifts(12, CCommon.Get().GetServerTime() + 60)));
  collect();
  host.frame();
  screen.feature.itemsProvider.GetEnvelope("c12")!.Delete();
  host.advance(0.2);
  expect(claims().at(-1)).toHaveLength(11);
});

test.each([0, 1.5])(
  "pays for a gift that another group pushes out of view before it is open (answer after %s seconds)",
  (delay) => {
    const skuList = [{ id: COINS, rewardStatus: "REWARDED", rewardObject: { amount: 5 } }];
    server.answer("POST", "/envelopes/claim?", { json: { skuList }, delay });
    const coins = gift("c", COINS, 5);
    for (const last of [headed("below", coins), { id: "b", envelopes: [coins] }]) {
      const { balance } = account;
      open(headed("above", ...messages(9)), last);
      const [, below] = screen.m_items as [EnvelopesGroup, EnvelopesGroup | InboxItem];
      if ("items" in below) below.OnHeaderClicked();
      host.advance(1);
      press("btn_header");
      const card = "items" in below ? below.items[0]! : below;
      host.press(card.resource!.FirstButton("btn_zone"));
      host.advance(8);
      expect([account.balance - balance, screen.m_items.length, held()]).toEqual([5, 1, nothing]);
      screen.Delete();
    }
  },
);

it("leaves out what a delegate keeps back", () => {
  const answers: [() => JPromise, string[][]][] = [
    [() => JPromise.resolve(other, { action: ClaimAction.INTERRUPT }), [["m", "c"]]],
    [() => JPromise.reject(other, "no"), [["m", "c"]]],
    [
      () => {
        throw new Error("broken");
      },
      [["m", "c"]],
    ],
  ];
  for (const [decision, claimed] of answers) {
    other.decision = decision;
    server.calls.length = 0;
    open(headed("a", gift("o", OTHER, 7), gift("c", COINS), message("m")));
    collect();
    host.advance(6);
    expect([claims(), left(), held(), other.shown]).toEqual([claimed, ["o", "m"], nothing, []]);
    expect([other.group!.GetSkuDatasCount(), other.group!.GetSkuData(0).data]).toEqual([1, { amount: 7 }]);
    expect([other.group!.GetSkuData(-1), other.group!.GetSkuData(1)]).toEqual([null, null]);
    screen.Delete();
  }
});

it("asks for nothing when there is nothing to collect", () => {
  other.decision = () => JPromise.resolve(other, { action: ClaimAction.INTERRUPT });
  open(headed("a", gift("x", OTHER + 1), gift("o", OTHER)));
  collect();
  host.advance(1);
  expect([claims(), left(), held(), locked()]).toEqual([[], ["x", "o"], nothing, []]);
  expect(collect()).toBe(true);
});

test.each<[string, Answer]>([
  ["a server that can't be reached", { failure: "no connection" }],
  ["an empty answer", { text: "" }],
  ["an answer without envelopes", { json: { error: 5 } }],
])("tells the player of %s, and lets him try again", (_what, answer) => {
  server.answer("POST", CLAIM, answer);
  open(headed("a", gift("c", COINS), message("m")));
  collect();
  host.advance(1);
  expect([errorPopups(), left(), locked(), held()]).toEqual([1, ["c", "m"], [], nothing]);
});

it("takes answered requests of friends away without more ado", () => {
  const request = (envelopeId: string): EnvelopeRecord => ({
    envelopeId,
    type: FB_REQUEST,
    body: { bodyType: "FACEBOOK_REQUEST" },
  });
  const reports = host.record("JsReportCustomEvent");
  account.socialLogins = ["eFacebook"];
  open(headed("a", request("r1"), request("r2")), { id: "b", envelopes: [message("single")] });
  reports.length = 0;
  collect();
  host.advance(0.2);
  expect([left(), reports, held()]).toEqual([[], [], nothing]);
  host.advance(1);
  expect(screen.m_items.length).toBe(1);
});

it("shows the rewards of others when a delegate fails", () => {
  other.presentation = () => {
    throw new Error("broken");
  };
  open(headed("a", gift("o", OTHER, 7), gift("c", COINS)));
  collect();
  host.advance(6);
  expect([account.balance, left(), held()]).toEqual([1100, ["o"], nothing]);
  screen.Delete();
  expect(other.m_grouppedSkus).toEqual([]);
});

test.each([0, 0.02, 0.04, 0.06, 0.1, 1, 2])(
  "gives everything back when the inbox goes %s seconds after the press",
  (time) => {
    for (const leave of ["OnClose", "Delete"] as const) {
      other.presentation = () => new JPromise(other, () => {});
      other.shown = [];
      open(headed("a", gift("o", OTHER, 7), gift("c", COINS)));
      press("btn_header");
      host.advance(1);
      collect();
      host.advance(time);
      screen[leave]();
      host.advance(6);
      expect([Boolean(screen.proxy), loading.count, loading.surplusRemovals, locked()]).toEqual([false, 0, 0, []]);
      // What the servers have granted is gone from the inbox, and the coins are in the balance.
      expect(account.balance).toBe(account.serverBalance);
      if (time >= 0.06) expect(screen.feature.itemsProvider.GetInboxItems()).toEqual([]);

      const { balance } = account;
      other.presentation = () => JPromise.resolve(other);
      open(headed("b", gift("c5", COINS, 50), gift("o5", OTHER, 5)));
      collect();
      host.advance(6);
      expect([account.balance - balance, other.shown.at(-1), held()]).toEqual([50, [5], nothing]);
      screen.Delete();
    }
  },
);

it("shows gems that are granted when the inbox has gone", () => {
  const gems = eKezBundleId.CurrencyGems;
  registry.Register(gems, new AnyGift());
  registry.RegisterGroupDelegate([gems], other);
  const sku = { id: gems, rewardStatus: "REWARDED", data: { amount: 5 } };
  server.answer("POST", CLAIM, { json: { envelopes: [{ envelopeId: "g", sku }] }, delay: 1 });
  open(headed("a", gift("g", gems, 5)));
  collect();
  host.advance(0.5);
  screen.Delete();
  const updates = host.record("JsCurrencyManagerDoBalanceUpdate");
  host.advance(1);
  expect(updates).toHaveLength(1);
});
