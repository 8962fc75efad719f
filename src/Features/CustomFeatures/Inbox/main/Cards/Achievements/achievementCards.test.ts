import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { engine } from "#engine";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import { inboxArt } from "#headless/art/inbox";
import { SourceKind } from "#headless/compositions/Layer";
import { findSources } from "#headless/compositions/search";
import { Environment } from "#headless/environment/Environment";
import { InboxServer } from "#headless/inbox/InboxServer";
import { openInbox } from "#headless/inbox/openInbox";
import { MainScreen } from "#headless/lobby/MainScreen";
import { type Answer, Server } from "#headless/network/Server";
import { Achievements } from "#headless/player/Achievements";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SignIn } from "#headless/player/SignIn";
import { LoadingActivity } from "#headless/popups/LoadingActivity";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import type { EngineButton } from "#headless/widgets/EngineButton";
import type { EngineLabel } from "#headless/widgets/EngineLabel";
import "#Features/CustomFeatures/Inbox/main/InboxFeature";

host.art(inboxArt);
MarketingHandlers.Init();
const { ENABLE_PUSH_NOTIFICATION, RATE_US, FB_CONNECT, LUMBRIX } = InboxItemType;
const server = host.get(Server);
const popups = host.get(PopupQueue);
const account = host.get(PlayerAccount);
const loading = host.get(LoadingActivity);
const signIn = host.get(SignIn);

let inbox: InboxMainScreen;
/** The player presses the button of the only card in the inbox. */
const press = (type: number): InboxItem => {
  host.get(InboxServer).put({ id: "a", envelopes: [{ envelopeId: "mail", type, body: { coinsAmount: 12_500 } }] });
  inbox = openInbox(host);
  const card = inbox.m_items[0] as InboxItem;
  host.press(card.resource!.FirstButton("btn_zone"));
  return card;
};
const login = (answer: Answer = { json: { id: 5 } }) => server.answer("GET", "/login-dialog", answer);
const isThere = () => inbox.feature.itemsProvider.GetEnvelope("mail") !== null;
const held = () => [inbox.m_locksCount, loading.count, loading.surplusRemovals];
const NOTHING = [0, 0, 0];
const reported = (reports: unknown[][]) =>
  reports.flatMap(([topic, text]) => (topic === "kez-inbox-envelope" ? JSON.parse(text as string).state : []));
const ids = (errors: unknown[][]) => errors.map(([id]) => id);
/** Finds a text in the popup over the inbox, or a part of another `kind`. */
const inPopup = (name: string, kind: number = SourceKind.ET_Text) =>
  findSources(popups.top!.content.children[0]!, kind, name, false)[0];
const says = (label: string) => (inPopup(label) as EngineLabel).text;
const click = (name: string) => (inPopup(name, SourceKind.ET_Button) as EngineButton).press();

beforeEach(() => {
  host.advance(0.5);
  popups.closeAll();
  host.advance(3);
  server.reset();
  host.get(MainScreen).buildLobby();
  host.get(MainScreen).buildTopPanel();
  Object.assign(account, { uid: "1", balance: 1000, serverBalance: 1000, socialLogins: [], wasMerged: false });
  host.get(Environment).isPushEnabled = false;
  signIn.lumbrixCloseReason = 0;
});

it("pays for notifications once the player has allowed them", () => {
  const reports = host.record("JsReportCustomEvent");
  const permission = host.get(Achievements);
  permission.isAllowed = false;
  press(ENABLE_PUSH_NOTIFICATION);
  expect(held()).toEqual([1, 1, 0]);
  host.advance(3);
  expect([held(), isThere(), says("head")]).toEqual([NOTHING, true, "ERROR!"]);
  expect(says("text_fail").replaceAll("\n", " ")).toMatch(/^Please enable push notifications/);
  expect(popups.pressBack()).toBe(true);
  host.advance(1);

  permission.isAllowed = true;
  press(ENABLE_PUSH_NOTIFICATION);
  host.advance(5);
  expect([held(), isThere(), says("coins"), account.balance]).toEqual([NOTHING, false, "12500 COINS", 13_500]);
  expect(reported(reports)).toEqual(["IMPRESSION", "INITIALIZED", "IMPRESSION", "INITIALIZED", "CLAIMED"]);
});

test.each([
  ["for notifications", ENABLE_PUSH_NOTIFICATION, 0.5],
  ["for notifications", ENABLE_PUSH_NOTIFICATION, 1.02],
  ["for the connection with Facebook", FB_CONNECT, 0.5],
  ["for an account of the maker's own", LUMBRIX, 1],
])("pays %s also when the inbox goes before that", (_what, type, seconds) => {
  login();
  press(type);
  host.advance(seconds);
  inbox.Delete();
  host.advance(5);
  expect([account.balance, account.serverBalance]).toEqual([13_500, 13_500]);
  expect([loading.count, loading.surplusRemovals]).toEqual([0, 0]);
});

test.each<[string, Answer, number[]]>([
  ["no answer", { failure: "no connection" }, [8303]],
  ["a refusal", { json: { status: "FAILED", coinsAmount: 5 } }, [8304]],
])("keeps the card for notifications after %s", (_what, answer, errors) => {
  const complaints = host.record("JsSendYwtError");
  server.answer("POST", "/complete", answer);
  press(ENABLE_PUSH_NOTIFICATION);
  host.advance(3);
  expect([held(), ids(complaints).slice(-1), account.balance]).toEqual([NOTHING, errors, 1000]);
});

test.each<[string, Answer | null, number, number[]]>([
  ["pays", null, 13_500, []],
  ["doesn't pay a text", { json: { status: "REWARDED", coinsAmount: "5" } }, 1000, [8308]],
  ["doesn't pay without an answer", { status: 500 }, 1000, [8307]],
])("%s for a rating when the player comes back from the store", (_what, answer, balance, errors) => {
  const complaints = host.record("JsSendYwtError");
  if (answer) server.answer("POST", "/complete", answer);
  press(RATE_US);
  host.advance(5);
  expect([held(), host.get(Environment).opened.at(-1)]).toEqual([[1, 1, 0], "rating"]);
  CCasinoSceneManager.Get().SendEventNotification(engine.EVENT_APP_ENTER_FOREGROUND);
  host.advance(5);
  if (!answer) {
    expect([held(), isThere()]).toEqual([[1, 0, 0], true]);
    click("btn_ok");
    host.advance(3);
  }
  expect([held(), isThere(), account.balance, ids(complaints)]).toEqual([NOTHING, false, balance, errors]);
});

test.each(["1", "2"])("pays player %s for the connection with Facebook, and starts him from the lobby", (uid) => {
  const reports = host.record("JsReportCustomEvent");
  const ways = host.record("JsTopPanelComeBackToLobby");
  login();
  press(FB_CONNECT);
  expect(held()).toEqual([1, 1, 0]);
  account.uid = uid;
  host.advance(5);
  expect([held(), says("coins"), ways.length]).toEqual([NOTHING, "12500 COINS", 0]);
  click("btn_ok");
  expect([ways.length, reported(reports)]).toEqual([1, ["IMPRESSION", "INITIALIZED", "CLAIMED"]]);
});

test.each<[string, Answer, Answer, number[], boolean]>([
  ["the player doesn't sign in", { text: "" }, {}, [], true],
  ["the dialog has no answer", { text: null }, {}, [8305], true],
  ["the servers refuse", { json: { id: 5 } }, { status: 500, json: {} }, [8306], false],
])("gives back what it holds when %s to connect with Facebook", (_what, dialog, init, errors, staysOpen) => {
  const complaints = host.record("JsSendYwtError");
  const shown = host.record("JsPopUpError_AddPopUp");
  login(dialog);
  server.answer("POST", "fb-connect/init", init);
  press(FB_CONNECT);
  host.advance(1);
  expect([loading.count, loading.surplusRemovals, ids(complaints)]).toEqual([0, 0, errors]);
  popups.closeAll();
  host.advance(3);
  expect([inbox.m_locksCount, shown.length, account.socialLogins]).toEqual([0, staysOpen ? 0 : 1, []]);
});

test.each<[string, boolean, number]>([
  ["the coins are in the balance already", false, 13_500],
  ["the coins come to the balance of the other account", true, 19_500],
])("welcomes the player who has connected his account: %s", (_what, isMerged, balance) => {
  account.nextAccount = isMerged ? { uid: "2", balance: 7000 } : null;
  account.wasMerged = isMerged;
  press(LUMBRIX);
  expect(held()).toEqual([1, 0, 0]);
  host.advance(5);
  expect([held(), says("coins_amount")]).toEqual([NOTHING, "12,500"]);
  const ways = host.record("JsTopPanelComeBackToLobby");
  popups.pressBack();
  popups.pressBack();
  host.advance(5);
  expect([account.balance, account.serverBalance, ways.length]).toEqual([balance, balance, 1]);
});

it("closes the popup with the coins also when the top panel can't count them", () => {
  account.nextAccount = { uid: "2", balance: 7000 };
  account.wasMerged = true;
  press(LUMBRIX);
  host.advance(5);
  const popup = popups.top;
  host.replace("jsTopPanelChangeCreditValueOn", () => {
    throw new Error("broken");
  });
  popups.pressBack();
  host.advance(5);
  expect([account.balance, popups.top === popup]).toEqual([19_500, false]);
});

test.each<[string, number, Answer, boolean]>([
  ["is closed", 1, {}, false],
  ["fails", 2, {}, true],
  ["is not accepted", 0, { status: 500 }, true],
])("lets the player go on when the sign-in for his account %s", (_what, reason, answer, isTold) => {
  signIn.lumbrixCloseReason = reason;
  server.answer("POST", "lumbrix/init", answer);
  press(LUMBRIX);
  host.advance(3);
  expect([held(), isThere(), popups.top === host.behind(inbox)]).toEqual([NOTHING, true, !isTold]);
  if (!isTold) return;
  click("btn_support");
  expect(host.get(Environment).opened.at(-1)).toBe("support");
  click("btn_got");
  host.advance(1);
  expect(popups.top === host.behind(inbox)).toBe(true);
});
