import { beforeEach, expect, it, test, vi } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { featuresList } from "#Features/Base/featuresList";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemRemovingCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemRemovingCapability";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { InboxFeature } from "#Features/CustomFeatures/Inbox/main/InboxFeature";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import { inboxArt } from "#headless/art/inbox";
import type { Composition } from "#headless/compositions/Composition";
import type { ScrollArea } from "#headless/compositions/ScrollArea";
import { Environment } from "#headless/environment/Environment";
import { Features } from "#headless/features/Features";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { LoadingActivity } from "#headless/popups/LoadingActivity";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { PromoSequence } from "#headless/promotions/PromoSequence";
import { Promotions } from "#headless/promotions/Promotions";
import { host } from "#headless/testing";
import type { EnvelopeRecord, GroupRecord } from "#servers/inbox";
import "#Features/CustomFeatures/Inbox/main/InboxFeature";

const { eJF_Inbox } = featuresList;
const root = CCasinoSceneManager.Get();
const features = host.get(Features);
const server = host.get(Server);
const inbox = host.get(InboxServer);
const loading = host.get(LoadingActivity);
const screens = host.get(MainScreen);

host.art(inboxArt);
MarketingHandlers.Init();
screens.buildLobby();
screens.buildTopPanel();

const message = (envelopeId: string, more: Partial<EnvelopeRecord> = {}): EnvelopeRecord => ({
  envelopeId,
  type: InboxItemType.MESSAGE,
  ...more,
});
const coins: EnvelopeRecord = {
  envelopeId: "coins",
  type: InboxItemType.GIFT,
  body: { skuList: [{ id: eKezBundleId.Coins, data: { amount: 5 } }] },
};
const messages = (count: number): GroupRecord => ({
  id: "a",
  envelopes: Array.from({ length: count }, (_, index) => message(`m${index + 1}`)),
});
const feature = () => (features.running.get(eJF_Inbox)!.client.active as unknown as InboxFeature).implementation;
/** The player opens the inbox; its first cards come in the third frame. */
const open = (...groups: GroupRecord[]) => {
  inbox.put(...groups);
  features.start(eJF_Inbox);
  host.advance(1);
  return feature().OpenInbox();
};
const openLoaded = (...groups: GroupRecord[]) => {
  const screen = open(...groups);
  host.advance(1);
  return screen;
};
const cards = (screen: InboxMainScreen) => screen.m_items as InboxItem[];
const ids = (screen: InboxMainScreen) => cards(screen).map((card) => card.envelope.GetId());
const scroll = (screen: InboxMainScreen, way: number) => {
  host.behind<ScrollArea>(screen.list.m_scrollCompitem).drag([0, way]);
  host.frame();
};
const remove = (card: InboxItem) => card.getCapability(InboxItemRemovingCapability)!.OnRemove.Invoke(card);
const counter = (screen: InboxMainScreen) => screen.m_resource!.FirstFontLabel("total_counter")!.GetText();
/** The boards that are shown: their art stands at the loop point "hide". */
const boards = (screen: InboxMainScreen) =>
  ["ae_searching_state", "ae_empty_state", "ae_inbox_items_board", "ae_refreshing_board"].filter(
    (name) => screen.m_resource!.FirstAEPlayer(name)!.GetLoopPoint()?.GetName() === "hide",
  );
const isThere = (node: CNode | null) => Boolean(node?.proxy);
const held = () => [loading.count, loading.surplusRemovals];

let events: string[];
for (const name of ["ABOUT_TO_BE_OPENED", "OPENED", "CLOSED", "DELETED"] as const) {
  root.AddHandlerForEvent(engine[`EVENT_INBOX_${name}`], root, () => events.push(name));
}

beforeEach(() => {
  host.get(PopupQueue).closeAll();
  host.advance(3);
  features.delete(eJF_Inbox);
  server.reset();
  events = [];
});

it("says that it is empty while the envelopes are still on their way, and shows them the next time", () => {
  inbox.put(messages(2));
  features.start(eJF_Inbox);
  const screen = feature().OpenInbox();
  host.advance(0.1);
  expect([held(), screen.m_resource!.GetPause()]).toEqual([[0, 0], false]);
  host.advance(2);
  expect(boards(screen)).toEqual(["ae_searching_state", "ae_refreshing_board"]);
  const send = screen.m_resource!.FirstButton("btn_send");
  host.advance(3);
  expect([boards(screen), counter(screen)]).toEqual([["ae_empty_state"], "0"]);
  expect(send!.GetEnabled()).toBe(true);

  screens.pressBack();
  host.advance(2);
  const next = feature().OpenInbox();
  host.advance(1);
  expect([boards(next), ids(next)]).toEqual([["ae_inbox_items_board"], ["m1", "m2"]]);
});

it("fills its list over some frames", () => {
  const screen = open(messages(12));
  const counts: unknown[] = [];
  while (!counts.length || loading.count) {
    host.frame();
    if (loading.count) counts.push([screen.m_items.length, counter(screen), screen.m_resource!.GetPause()]);
  }
  expect(counts).toEqual([0, 5, 10, 12].map((count) => [count, "0", true]));
  expect([counter(screen), screen.m_resource!.GetPause(), held()]).toEqual(["12", false, [0, 0]]);
  expect(cards(screen).map(({ positionIndex }) => positionIndex)).toEqual([...Array(12).keys()]);
});

it("goes on filling its list when another popup pauses it", () => {
  const screen = open(messages(12));
  while (!loading.count) host.frame();
  host.behind(screen).isPaused = true;
  host.advance(1);
  expect([held(), screen.m_items.length]).toEqual([[0, 0], 12]);
});

it("leaves out a card that can't be made", () => {
  const screen = open(messages(7));
  vi.spyOn(screen.list.m_factory, "CreateInboxItemByEnvelope").mockImplementationOnce(() => {
    throw new Error("broken");
  });
  host.advance(1);
  expect([host.errorLog.splice(0).length, ids(screen), held()]).toEqual([
    1,
    ["m2", "m3", "m4", "m5", "m6", "m7"],
    [0, 0],
  ]);
});

it("shows the cards that are scrolled into view, and lets the others rest", () => {
  const screen = openLoaded(messages(9));
  const seen = () => cards(screen).flatMap((card, index) => (card.isHidden ? [] : [index + 1]));
  const isReady = () => cards(screen).flatMap((card, index) => (card.isInited ? [index + 1] : []));
  expect([seen(), isReady()]).toEqual([
    [1, 2, 3],
    [1, 2, 3],
  ]);
  scroll(screen, 800);
  expect([seen(), isReady()]).toEqual([
    [5, 6, 7],
    [1, 2, 3, 5, 6, 7],
  ]);
  expect(cards(screen).map((card) => card.resource!.GetActive())[0]).toBe(false);
});

it("lets two cards go at the same time, and looks for new ones when the last has gone", () => {
  const screen = openLoaded(messages(6));
  const [first, second, third, fourth, fifth, sixth] = cards(screen);
  remove(first!);
  host.advance(0.2);
  remove(third!);
  remove(third!);
  expect(first!.resource!.GetIsTouchesOn()).toBe(false);
  host.advance(0.4);
  expect([ids(screen), counter(screen)]).toEqual([["m2", "m3", "m4", "m5", "m6"], "5"]);
  host.advance(0.2);
  expect([ids(screen), isThere(third!.View)]).toEqual([["m2", "m4", "m5", "m6"], false]);
  const list = host.behind(screen.list.m_scroll).children[0] as Composition;
  expect(list.size[1]).toBe(800);

  // A card out of view is removed at once, even if the engine calls it visible: its art stands still.
  host.replace("JsSpriteGetVisible", () => true);
  scroll(screen, 800);
  scroll(screen, -800);
  remove(sixth!);
  expect(ids(screen)).toEqual(["m2", "m4", "m5"]);

  for (const card of [second, fourth, fifth]) remove(card!);
  host.advance(0.6);
  expect([ids(screen), boards(screen)]).toEqual([[], ["ae_searching_state", "ae_refreshing_board"]]);
  host.advance(4);
  expect(boards(screen)).toEqual(["ae_empty_state"]);
});

it("lets the player claim what he sees, and takes no other touches meanwhile", () => {
  const account = host.get(PlayerAccount);
  const { balance } = account;
  const screen = openLoaded({ id: "a", envelopes: [coins, message("m")] });
  const claim = () => host.press(cards(screen)[0]!.resource!.FirstButton("btn_zone"));
  expect([claim(), claim(), screen.GetIsTouchesOn()]).toEqual([true, false, false]);
  host.advance(6);
  expect([account.balance - balance, ids(screen), counter(screen), screen.GetIsTouchesOn(), held()]).toEqual([
    ...[5, ["m"], "1", true],
    [0, 0],
  ]);
});

it("doesn't offer again what was claimed in another inbox above it", () => {
  const [lower, upper] = [openLoaded({ id: "a", envelopes: [coins, message("m")] }), feature().OpenInbox()];
  host.advance(2);
  host.press(cards(upper)[0]!.resource!.FirstButton("btn_zone"));
  host.advance(6);
  expect([ids(upper), ids(lower)]).toEqual([["m"], ["m"]]);
});

it("takes no touches until the last lock is released", () => {
  const screen = openLoaded(messages(1));
  const touches = () => [screen.GetIsTouchesOn(), host.errorLog.splice(0)];
  screen.OnLockRequested();
  screen.OnLockRequested();
  screen.OnUnlockRequested();
  expect(touches()).toEqual([false, []]);
  screen.OnUnlockRequested();
  expect(touches()).toEqual([true, []]);
  screen.OnUnlockRequested();
  expect(touches()).toEqual([true, ["Wrong locks count"]]);
});

it("closes once, however often it is asked to, and then tells who waits for it", () => {
  const screen = openLoaded(messages(2));
  const { interface: face } = screen;
  const [card] = cards(screen);
  const closeButton = screen.m_resource!.FirstButton("btn_close");
  expect(host.press(closeButton)).toBe(true);
  expect([host.press(closeButton), screen.OnBack()]).toEqual([false, true]);
  face.Close();
  face.SetOnCloseHandler(root, () => events.push(`closed without ${card!.screen}`));
  host.advance(2);
  expect(events).toEqual(["ABOUT_TO_BE_OPENED", "OPENED", "CLOSED", "closed without null", "DELETED"]);
  expect([isThere(screen), feature().mainScreen]).toEqual([false, null]);
  // A flight that outlives the inbox still asks to draw the picture behind the inbox anew.
  face.RecreateFBO();
  face.Close();
});

it("tells who waits for its end also when its art has none", () => {
  const screen = openLoaded(messages(1));
  screen.m_resource!.SetCurrentTime(screen.m_resource!.GetDuration());
  screen.interface.Close();
  screen.interface.SetOnCloseHandler(root, () => events.push("told"));
  host.advance(1);
  expect(events.slice(2)).toEqual(["CLOSED", "told", "DELETED"]);
});

it("closes also when a card fails", () => {
  const screen = openLoaded(messages(1));
  vi.spyOn(cards(screen)[0]!, "OnDelete").mockImplementation(() => {
    throw new Error("broken");
  });
  screen.OnClose();
  host.advance(2);
  expect([host.errorLog.splice(0).length, isThere(screen)]).toEqual([1, false]);
});

it("tells of its end also when a module fails meanwhile", () => {
  const screen = openLoaded(messages(1));
  vi.spyOn(screen, "OnDelete").mockImplementation(() => {
    throw new Error("broken");
  });
  screen.Delete();
  expect([host.errorLog.splice(0).length, events.at(-1)]).toEqual([1, "DELETED"]);
});

test.each<[string, (screen: InboxMainScreen) => void]>([
  ["before it has loaded", () => {}],
  ["while its list is being filled", () => host.advance(4 / 60)],
  [
    "in the middle of a removal",
    (screen) => {
      host.advance(1);
      remove(cards(screen)[0]!);
      host.advance(0.2);
    },
  ],
])("leaves nothing behind when it is closed or deleted %s", (_when, prepare) => {
  for (const leave of ["OnClose", "Delete"] as const) {
    const screen = open(messages(12));
    prepare(screen);
    const [, ...others] = cards(screen);
    screen[leave]();
    host.advance(3);
    expect([isThere(screen), held(), events.at(-1)]).toEqual([false, [0, 0], "DELETED"]);
    expect(others.every((card) => card.screen === null)).toBe(true);
    features.delete(eJF_Inbox);
  }
});

it("closes by itself when there is no art for it", () => {
  const environment = host.get(Environment);
  environment.webPlatformId = 19;
  const screen = openLoaded(messages(1));
  environment.webPlatformId = 0;
  expect([screen.m_path.endsWith("_vip.xae"), isThere(screen), held()]).toEqual([true, false, [0, 0]]);
  expect(events).toEqual(["ABOUT_TO_BE_OPENED", "OPENED", "CLOSED", "DELETED"]);
});

const promotion = { path: "Data/Promo/offer", data: {} };
test.each([
  ["coins", true, true, 1, 0, []],
  ["coins", true, false, 0, 1, []],
  ["coins", false, true, 0, 1, ["ePT_close_inbox was not shown because promo sequence was not finished"]],
  ["nothing", true, true, 0, 1, []],
])("after %s (sequence over: %s, promotion there: %s) it shows %i promotions", (...row) => {
  const [claimed, isFinished, isThere, shown, goesOn, errors] = row;
  const promotions = host.get(Promotions);
  promotions.offers.clear();
  if (isThere) promotions.offers.set(engine.ePromoTrigger.ePT_close_inbox, promotion);
  promotions.shown.length = 0;
  host.get(PromoSequence).isFinished = isFinished;
  const steps = host.record("JsDeepLinkManager_ContinuePromoSequence");
  const screen = openLoaded({ id: "a", envelopes: [message("m"), coins] });
  const { envelope } = cards(screen)[claimed === "coins" ? 1 : 0]!;
  envelope.OnClaimed.Invoke(envelope);
  host.errorLog.length = 0;
  screen.Delete();
  expect([promotions.shown.length, steps.length, host.errorLog]).toEqual([shown, goesOn, errors]);
});
