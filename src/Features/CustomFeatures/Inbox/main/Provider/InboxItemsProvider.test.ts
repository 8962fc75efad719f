/*
 * Runs the provider against headless servers, a shop and a player account. A test puts mail or
 * offers there, starts a provider, lets time pass with host.advance or host.frame, and compares
 * three things: the groups held, the counts reported to the engine and the requests sent. The
 * provider, the counts and the hosts are shared by the whole module, so beforeEach has to put them
 * back before the next test. Answers arrive only as time advances, which lets a test change the
 * mail or the player while a request is on its way.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { CNode } from "#CorvelFramework/CNode";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { engine } from "#engine";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxItemsProvider } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { CGame } from "#GameScene/CGame";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { storeOption } from "#headless/commerce/stockStore";
import { GamePackages } from "#headless/downloads/GamePackages";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Configuration } from "#headless/network/Configuration";
import { PushMessages } from "#headless/network/PushMessages";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { host } from "#headless/testing";
import type { EnvelopeRecord, GroupRecord, InboxSku } from "#servers/inbox";

const { GIFT, MESSAGE, FB_REQUEST } = InboxItemType;
const { InboxOffer } = engine.eKezActiveOfferTypeId;
const root = CCasinoSceneManager.Get();
const server = host.get(Server);
const inbox = host.get(InboxServer);
const shop = host.get(StorefrontServer);
const account = host.get(PlayerAccount);
const messages = host.get(PushMessages);
const event = (id: number) => root.SendEventNotification(id);
MarketingHandlers.Init();
// The four paths must all be non-empty: until then the assets manager puts aside each envelope
// that needs pictures or art packs.
host.get(Configuration).variations.deliver("base_paths", {
  envelopeIcons: "https://cdn/icons/",
  envelopeButtons: "https://cdn/buttons/",
  envelopeBackgrounds: "https://cdn/backs/",
  envelopeMiddleIcons: "https://cdn/middle/",
});

const message = (envelopeId: string, more: Partial<EnvelopeRecord> = {}): EnvelopeRecord => ({
  envelopeId,
  type: MESSAGE,
  ...more,
});
const coins = (envelopeId: string, more: Partial<EnvelopeRecord> = {}): EnvelopeRecord => ({
  envelopeId,
  type: GIFT,
  body: { skuList: [{ id: eKezBundleId.Coins, data: { amount: 500 } }] },
  ...more,
});
const group = (id: string, ...envelopes: EnvelopeRecord[]): GroupRecord => ({ id, envelopes });

let provider: InboxItemsProvider;
/** The numbers of envelopes that were reported to the engine. */
let counts: number[];
// The handler is added once and reads the variable at each event, so beforeEach can replace the
// array without subscribing again.
root.AddHandlerForEventWithJsonParam(engine.EVENT_INBOX_ITEMS_COUNT_UPDATED, root, (count) => counts.push(count));
/**
 * Gives one line per group, such as "b: b1,b2". The group of personal offers comes first and is
 * listed even when empty, as "offers: ".
 */
const held = () =>
  provider.envelopes.map(({ header, envelopes }) => `${header.id}: ${envelopes.map((each) => each.GetId())}`);
/**
 * Lists the requests for envelopes recorded since the calls were last emptied, so a test that
 * counts them often empties the list first.
 */
const fetches = () =>
  server.calls.filter(({ address }) => address.includes("/v2/envelopes")).map(({ address }) => address);
/**
 * The mail must be in place before the provider is built, because it asks for envelopes by itself;
 * the second that passes lets the answer come in.
 */
const start = (...groups: GroupRecord[]) => {
  inbox.put(...groups);
  provider = new InboxItemsProvider(InboxItemsFactory.Get());
  root.AddChild(provider);
  host.advance(1);
};
const refresh = (...groups: GroupRecord[]) => {
  inbox.put(...groups);
  provider.RefreshEnvelopes();
  host.advance(1);
};

beforeEach(() => {
  // There is no provider before the first test, and a test may have deleted its own, which leaves
  // the proxy null.
  if (provider?.proxy) provider.Delete();
  server.reset();
  shop.reset();
  account.uid = "1001";
  // Emptied after the old provider is gone, so that nothing it reported until then shows up in the
  // next test.
  counts = [];
  host.get(MainScreen).buildLobby();
  host.advance(1);
});

it("merges each answer into the groups that it has, and tells the engine when the number of envelopes changes", () => {
  start(group("a", coins("a1")), group("b", message("b1"), message("b2")));
  expect([held(), counts]).toEqual([["offers: ", "a: a1", "b: b1,b2"], [3]]);
  const gone: string[] = [];
  provider.OnEnvelopeDeleted.Subscribe(({ groupId, envelope }) => gone.push(`${groupId} ${envelope.GetId()}`));
  // Taken before the refresh, so that the same objects can be compared afterwards.
  const [kept, old] = [provider.GetEnvelope("b2")!, provider.GetEnvelope("a1")!];

  refresh(group("b", message("b3"), message("b2", { message: "new" })), group("c", message("c1")));
  // One envelope replaced b1 and another a1, so the number is still 3 and no second count is sent.
  // Removals within a group that remains are raised before those of a group that has vanished.
  expect([held(), counts, gone]).toEqual([["offers: ", "b: b3,b2", "c: c1"], [3], ["b b1", "a a1"]]);
  // An envelope that is already held stays the same object and doesn't take over the new text,
  // while one that has left the answer is deleted.
  expect([provider.GetEnvelope("b2") === kept, kept.message, old.proxy]).toEqual([true, undefined, null]);

  refresh(group("b", message("b2")));
  expect([held(), counts]).toEqual([
    ["offers: ", "b: b2"],
    [3, 1],
  ]);
  // Nothing has changed on the server. The request carries the hash of the last answer, and the
  // envelopes must survive the reply.
  provider.RefreshEnvelopes();
  host.advance(1);
  expect([held(), fetches().at(-1)]).toEqual([["offers: ", "b: b2"], expect.stringMatching(/\?hash=v\d+$/)]);
});

it("asks once more after news that came during a request, and after the inbox was open", () => {
  start(group("a", message("a1")));
  server.calls.length = 0;
  const news = () => messages.push("inbox.checkEnvelopes", {});
  inbox.put(group("a", message("a2")));
  // The first push starts a request; the other two arrive while it runs and are joined into a
  // single further one, which makes 2 fetches.
  expect([news(), news(), news()]).toEqual([[true], [true], [true]]);
  host.advance(1);
  expect([fetches().length, held()]).toEqual([2, ["offers: ", "a: a2"]]);

  // The provider asks again even after an answer without changes: that may be older than the news.
  news();
  news();
  host.advance(1);
  // Two more pushes add two fetches to the earlier 2: one at once and one after it.
  expect(fetches().length).toBe(4);

  // Two presses have opened two inboxes, one over the other.
  event(engine.EVENT_INBOX_ABOUT_TO_BE_OPENED);
  event(engine.EVENT_INBOX_ABOUT_TO_BE_OPENED);
  inbox.put(group("a", message("a3")));
  // News that comes while an inbox is open is only remembered, so the number of fetches stays at
  // 4.
  news();
  // One of the two inboxes is still open, so this must not start the request yet. A plain open
  // flag would be cleared too early here.
  event(engine.EVENT_INBOX_DELETED);
  host.advance(1);
  expect(fetches().length).toBe(4);
  // With the last inbox closed, the remembered news leads to the fifth fetch, which brings a3.
  event(engine.EVENT_INBOX_DELETED);
  host.advance(1);
  expect([held(), fetches().length]).toEqual([["offers: ", "a: a3"], 5]);

  // What has been claimed meanwhile doesn't come back with an older answer.
  const old = { json: { metaInfo: { hash: "old" }, groups: [group("a", message("a3"))] }, delay: 1 };
  const answers = [old];
  // The array holds one answer, so only the first request gets the outdated list; later calls of
  // pop give undefined.
  server.answer("GET", "/v2/envelopes", () => answers.pop());
  provider.RefreshEnvelopes();
  inbox.put();
  // Marked while the request is under way. The answer comes a second later, still lists a3, and
  // must not bring it back.
  provider.GetEnvelope("a3")!.isDeleted = true;
  host.advance(2);
  expect(held()).toEqual(["offers: "]);

  // Mail that has expired before it comes isn't fetched again and again.
  const over = { json: { metaInfo: {}, groups: [group("a", message("over", { expiresAt: 1 }))] } };
  // The expiry time of 1 is long past, so the envelope is over on arrival and the provider ends up
  // without the mail it was told about.
  server.answer("GET", "/v2/envelopes", over);
  server.calls.length = 0;
  news();
  news();
  host.advance(1);
  // The bound leaves the exact number open and rules out a loop in which each useless answer
  // causes the next request.
  expect(fetches().length).toBeLessThan(5);
});

it("skips what it can't use of an answer, and joins a group that comes in pieces", () => {
  const errors = host.record("JsSendYwtError");
  // Mixes a repeated envelope, an unsupported type, an unusable id, a numeric group id, an empty
  // group, a null group and a second piece of group a.
  const groups = [
    group("a", message("a1"), message("a1", { message: "again" }), { envelopeId: "x", type: 12 }, message("..")),
    { id: 5, envelopes: [message("n1")] },
    group("empty"),
    group("b", message("a1")),
    group("a", message("a2"), message("a1")),
    null,
  ];
  server.answer("GET", "/v2/envelopes", { json: { metaInfo: {}, groups } });
  start();
  // Ids need to be unique within a group only: b keeps its own a1, while a drops the repeats and
  // gains a2 from its second piece.
  expect(held()).toEqual(["offers: ", "a: a1,a2", "b: a1"]);
  const { eErrS_error } = engine.eErrorSeverity;
  // The details travel as JSON text and are parsed for the comparison. The faults of groups are
  // reported before the repeated envelopes, and the null group appears with an undefined id. The
  // unsupported type and the id ".." are dropped without a report.
  expect(errors.map(([id, text, severity]) => [id, JSON.parse(text), severity])).toEqual([
    [8340, { reason: "typeof groupId !== 'string', groupId: 5" }, eErrS_error],
    [8340, { reason: "group: empty with empty envelopes" }, eErrS_error],
    [8340, { reason: "typeof groupId !== 'string', groupId: undefined" }, eErrS_error],
    [8310, { groupId: "a", envelope: { envelopeId: "a1", type: MESSAGE, message: "again" } }, eErrS_error],
    [8310, { groupId: "a", envelope: { envelopeId: "a1", type: MESSAGE } }, eErrS_error],
  ]);
});

it("shows all others when a delegate fails to say whether it can deliver", () => {
  const owner = new CNode();
  const delegate = new InboxSkuDelegate();
  delegate.Supports = () => {
    throw new Error("broken");
  };
  InboxSkuDelegatesRegistry.Get().Register(71, delegate, owner);
  start(group("a", { envelopeId: "odd", type: GIFT, body: { skuList: [{ id: 71 }] } }, message("a1")));
  // The envelope with the failing delegate is held but not counted, so the count is 1 for two
  // envelopes. The exception must not keep a1 from being shown.
  expect([held(), counts]).toEqual([["offers: ", "a: odd,a1"], [1]]);
  delegate.Supports = () => true;
  // The provider learns of the delegate's new answer through this event and reports the count of 2
  // with the next frame.
  delegate.OnChanged.RunEvent();
  host.frame();
  expect(counts).toEqual([1, 2]);
  owner.Delete();
});

it("keeps its envelopes when an answer fails, and reports all but a bad connection", () => {
  start(group("a", message("a1")));
  const errors = host.record("JsSendYwtError");
  const list = "/kiv-inbox-two/public/v2/envelopes";
  // The first two stand for a bad connection, which SendRequestError leaves out. The others are a
  // server error, JSON without metaInfo, and text that is no JSON, so three reports are expected
  // from five failures.
  const failures = [
    { failure: "no connection" },
    { failure: "timeout" },
    { status: 500, json: { why: "down" } },
    { json: { groups: [] } },
    { text: "<html>" },
  ] as const;
  for (const answer of failures) {
    server.answer("GET", list, answer);
    provider.RefreshEnvelopes();
    host.advance(1);
  }
  expect(held()).toEqual(["offers: ", "a: a1"]);
  // The start of the text names the request and is cut off, which leaves the body of the answer;
  // an unreadable body appears as null.
  expect(errors.map(([id, text]) => [id, JSON.parse(text).replace(/^Inbox '.*' request error: /, "")])).toEqual([
    [8300, '{"why":"down"}'],
    [8300, '{"groups":[]}'],
    [8300, "null"],
  ]);
  // The provider asks again by itself.
  server.reset();
  inbox.put(group("a", message("a2")));
  // Nobody calls RefreshEnvelopes here, so the one fetch within these 11 seconds is the provider's
  // own retry.
  host.advance(11);
  expect([held(), fetches().length]).toEqual([["offers: ", "a: a2"], 1]);
  // While requests fail, the provider asks less and less often.
  server.answer("GET", list, failures[0]);
  provider.RefreshEnvelopes();
  // At a steady pace of one retry in 11 seconds, an hour would bring more than 300 requests; fewer
  // than 20 proves that the pauses grow.
  host.advance(3600);
  expect(fetches().length).toBeLessThan(20);
  // A new login shortens the pause again. The server still fails during the next second; after the
  // reset, one retry comes within 11 seconds instead of after the long pause reached before.
  event(engine.EVENT_RELOGIN);
  host.advance(1);
  server.reset();
  host.advance(11);
  expect(fetches()).toHaveLength(1);
});

it("clears away what is over, but nothing that a claim still needs", () => {
  const end = engine.JsGameCommonGetServerTime() + 10;
  start(group("a", message("short", { expiresAt: end }), message("long", { expiresAt: end + 10 }), message("stays")));
  const held1 = provider.GetEnvelope("short")!;
  // The lock stands for a claim in progress. Twelve seconds later the message is past its end, yet
  // it has to stay and be counted.
  held1.isLocked = true;
  host.advance(12);
  expect([held(), counts]).toEqual([["offers: ", "a: short,long,stays"], [3]]);
  held1.isLocked = false;
  // Once unlocked, the expired message goes almost at once, and the count falls from 3 to 2.
  host.advance(0.1);
  expect([held(), counts]).toEqual([
    ["offers: ", "a: long,stays"],
    [3, 2],
  ]);
  host.advance(10);
  expect([held(), counts]).toEqual([
    ["offers: ", "a: stays"],
    [3, 2, 1],
  ]);
  provider.GetEnvelope("stays")!.isDeleted = true;
  host.advance(0.1);
  expect([held(), counts]).toEqual([["offers: "], [3, 2, 1, 0]]);

  // The time of a message runs out while the application sleeps.
  refresh(group("a", message("asleep", { expiresAt: host.serverTime + 3600 })));
  // The clock jumps two hours ahead without host.advance, as it does for a sleeping application,
  // while the message had one hour left. Returning to the foreground must be enough to remove it.
  host.serverTime += 7200;
  event(engine.EVENT_APP_ENTER_FOREGROUND);
  host.frame();
  // The first four counts belong to the steps above; the message adds 1 when it comes and 0 when
  // it goes.
  expect([held(), counts.slice(4)]).toEqual([["offers: "], [1, 0]]);
});

it("merges a late answer after a new login of the same player, and shows nobody the mail of another one", () => {
  start(group("a", message("a1"), { envelopeId: "friend", type: FB_REQUEST }));
  inbox.put(group("a", message("a2")));
  provider.RefreshEnvelopes();
  account.socialLogins = ["eFacebook"];
  event(engine.EVENT_RELOGIN);
  // The uid is the same, so the mail stays while the earlier request is still running, and the
  // friend's request is visible with the Facebook login.
  expect([held(), provider.GetEnvelope("friend")!.isHidden]).toEqual([["offers: ", "a: a1,friend"], false]);
  host.advance(1);
  expect(held()).toEqual(["offers: ", "a: a2"]);

  provider.RefreshEnvelopes();
  account.uid = "2002";
  inbox.put(group("b", message("b1")));
  // Now the uid differs, and the mail of the first player must vanish at once, before any time
  // passes.
  event(engine.EVENT_RELOGIN);
  expect(held()).toEqual(["offers: "]);
  host.advance(1);
  // The request for the new player carries no hash, since the one known belongs to the other
  // player's mail.
  expect([held(), fetches().at(-1)]).toEqual([["offers: ", "b: b1"], expect.stringMatching(/envelopes$/)]);
});

it("claims each envelope that opens by itself exactly once, and hands over what was in it", () => {
  const opened: unknown[] = [];
  class Opening extends InboxSkuDelegate {
    override OnAutoOpen(reward: any) {
      opened.push([this.skuId, reward.rewardObject]);
    }
  }
  const owner = new CNode();
  InboxSkuDelegatesRegistry.Get().Register([71, 72], new Opening(), owner);
  // The order is deliberate: 72 stands before 71, and the rewards are expected in this order. No
  // delegate is registered for 73, which must not stop the entries after it.
  const skuList = [
    { id: 72, data: "second" },
    { id: 71, data: "first" },
    { id: 73, data: "unknown" },
    { id: eKezBundleId.Coins, data: { amount: 300 } },
    { id: eKezBundleId.MysteryGift, data: { amount: 200 } },
    { id: eKezBundleId.FreeSpins, data: { gameId: 80, bonusId: 7 } },
  ];
  Object.assign(account, { balance: 1000, serverBalance: 1000 });
  // Declares the game of the free spins as loaded and unzipped.
  host.get(GamePackages).declare(80, { loaded: 1, unzipped: 1 });
  const claims = () =>
    server.calls
      .filter(({ method }) => method === "POST")
      .filter(({ address }) => address.includes("/claim"))
      .map(({ address }) => address.split("=")[1]);
  const { lobby } = host.get(MainScreen);
  // Without a lobby there is no screen to open envelopes on, so neither a claim nor a count is
  // expected after the start.
  lobby!.delete();
  const auto = (envelopeId: string, skus: InboxSku[]): EnvelopeRecord => ({
    envelopeId,
    type: GIFT,
    autoOpen: true,
    body: { skuList: skus },
  });
  const groups = [group("a", auto("auto 1", skuList), auto("unknown", [{ id: 73 }]), message("a1"))];
  start(...groups);
  expect([claims(), counts]).toEqual([[], []]);

  host.get(MainScreen).buildLobby();
  host.frame();
  event(engine.EVENT_LOBBY_END_LOAD);
  event(engine.EVENT_ON_GAME_READY);
  // The servers still list what is being claimed.
  const lists = [{ json: { metaInfo: {}, groups } }];
  // The first list after this still contains both envelopes under claim. Together with the new
  // login and the repeated lobby event, it would reveal a second claim.
  server.answer("GET", "/v2/envelopes", () => lists.pop());
  event(engine.EVENT_RELOGIN);
  host.advance(1);
  event(engine.EVENT_LOBBY_END_LOAD);
  host.advance(1);
  const spins = CConfig.GetValue("GiftFreeSpinsBonusId_80", engine.eConfigType.eCT_object);
  // The balance is 1000 + 300 coins + 200 from the mystery gift = 1500, and the bonus id 7 is
  // stored under game 80. The envelope with nothing but the unknown entry is claimed as well. The
  // id "auto 1" is encoded in the address.
  expect([claims(), opened, account.balance, spins]).toEqual([
    ["auto%201", "unknown"],
    [
      [72, "second"],
      [71, "first"],
    ],
    1500,
    7,
  ]);
  expect(held()).toEqual(["offers: ", "a: a1"]);

  // A claim that fails is tried again with the next screen.
  server.answer("POST", "/claim", { status: 500, json: {} });
  const popups = host.record("JsPopUpGiftErrorFlow");
  refresh(group("a", auto("auto2", skuList)));
  event(engine.EVENT_LOBBY_END_LOAD);
  host.advance(1);
  // The first claim of auto2 fails during refresh and the second after the lobby event, which
  // makes two popups. Nothing is handed over, so `opened` still has its 2 entries.
  expect([claims(), popups.length, opened.length]).toEqual([["auto%201", "unknown", "auto2", "auto2"], 2, 2]);
  owner.Delete();
});

it("counts an offer whose art can't be had", () => {
  const clientPassThroughData = { assetData: "Art" };
  // The null entry in front checks that a missing benefit is skipped and the art of the next one
  // is still found.
  const benefits = [null!, { transformation: "ADDITION", type: "DISCOUNT", clientPassThroughData }];
  const sku = { latestSkuState: { skuId: eKezBundleId.Coins, data: {} }, skuMetadata: { appliedBenefits: benefits } };
  const answers: ((succeed: (text: string) => void, fail: (message: string) => void) => void)[] = [
    (_succeed, fail) => fail("lost"),
    (succeed) => succeed(""),
    (succeed) => succeed('{"id":"Art"}'),
  ];
  for (const answer of answers) {
    let load = () => {};
    // Holds back the answer for "Art" until the test calls load; other packs are answered at once
    // with an empty object.
    host.replace("JsKezAssetsManager_GetAssetById", (id, _owner, succeed, fail) => {
      if (id === "Art") load = () => answer(succeed, fail);
      else succeed("{}");
    });
    shop.reset();
    shop.pages = [{ pageId: 1, pageTypeId: 1, options: [storeOption(1, { more: [sku] })] }];
    shop.offer({
      offerId: "o",
      paymentPageId: 1,
      offerTypeId: InboxOffer,
      triggerId: InboxOffer,
      timeToFinishInSec: 60,
      takeOrLeave: true,
    });
    start();
    host.advance(1);
    // While the art is pending, the offer isn't counted. Taking the entries out with splice leaves
    // an empty list for the next check.
    expect(counts.splice(0)).toEqual([0]);
    load();
    host.frame();
    // After a failure, an empty text or a proper pack alike, the offer counts: waiting has to end
    // whatever the outcome.
    expect(counts.splice(0)).toEqual([1]);
    // beforeEach doesn't run between the rounds, so each one removes its offer and its provider
    // itself.
    provider.GetEnvelope("o")!.SendDeleteRequest();
    provider.Delete();
  }
});

it("stays ready when the screen before goes after the next has come", () => {
  // With the lobby gone, readiness rests on the two game screens below.
  host.get(MainScreen).lobby!.delete();
  const [old, next] = [new CNode(), new CNode()];
  const game = vi.spyOn(CGame, "Get");
  start(group("a", message("a1")));
  for (const each of [old, next]) {
    game.mockReturnValue(each as CGame);
    event(engine.EVENT_ON_GAME_READY);
  }
  // The old screen is deleted after the next has reported ready; its end must not withdraw the
  // readiness that now belongs to the next one.
  old.Delete();
  expect(provider.isReadyToShow).toBe(true);
  next.Delete();
  expect(provider.isReadyToShow).toBe(false);
  game.mockRestore();
});

it("shows the personal offers of the inbox first, as long as each runs and can be delivered", () => {
  // The page id equals the id of what the page sells, so "coins" and "short" share one page.
  const offer = (offerId: string, skuId: number, more = {}) => ({
    offerId,
    paymentPageId: skuId,
    offerTypeId: InboxOffer,
    triggerId: InboxOffer,
    templateId: 1,
    timeToFinishInSec: 3600,
    ...more,
  });
  const page = (skuId: number) => ({
    pageId: skuId,
    pageTypeId: 1,
    options: [storeOption(1, { more: [{ latestSkuState: { skuId, data: {} } }] })],
  });
  shop.pages = [page(eKezBundleId.Coins), page(81)];
  const reports = host.record("JsReportCustomEvent");
  shop.offer(
    offer("coins", eKezBundleId.Coins, { takeOrLeave: true }),
    offer("odd", 81),
    offer("short", eKezBundleId.Coins, { timeToFinishInSec: 20 }),
  );
  start(group("a", message("a1")));
  host.advance(1);
  // All three offers are held, in another order than they were made. The count is 3 because it
  // covers a1, coins and short, but not odd, which has no delegate.
  expect([held()[0], counts.at(-1)]).toEqual(["offers: coins,short,odd", 3]);
  const skipped = reports.map(([, text]) => JSON.parse(text)).filter(({ state }) => state === "SKIPPED_SKU");
  expect(skipped[0]).toMatchObject({ extra_data: JSON.stringify({ sku: 81, reason: "no delegate." }) });

  const owner = new CNode();
  const delegate = new InboxSkuDelegate();
  delegate.Supports = (type) => type === "OFFER";
  InboxSkuDelegatesRegistry.Get().Register(81, delegate, owner);
  // Registering a delegate is enough to have the offers checked again, and odd raises the count to
  // 4.
  host.frame();
  expect(counts.at(-1)).toBe(4);
  delegate.Supports = () => false;
  delegate.OnChanged.RunEvent();
  host.frame();
  // An offer that can no longer be delivered leaves the count but stays in the group, as the next
  // check of held shows.
  expect(counts.at(-1)).toBe(3);
  owner.Delete();

  // The short offer ran for 20 seconds and is over now, while the other two have most of their
  // hour left.
  host.advance(20);
  expect(held()[0]).toBe("offers: coins,odd");
  provider.GetEnvelope("coins")!.SendDeleteRequest();
  event(engine.EVENT_RELOGIN);
  host.advance(2);
  // The deleted offer stays away after the new login, and odd remains.
  expect(held()[0]).toBe("offers: odd");
});
