import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { MurmelInitializer } from "#Common/Murmel/MurmelInitializer";
import { MurmelSdk } from "#Common/Murmel/SDK/MurmelSdk";
import { CNode } from "#CorvelFramework/CNode";
import { statics } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";
import { Environment } from "#headless/environment/Environment";
import { MainScreen } from "#headless/lobby/MainScreen";
import { type Answer, Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import type { WebViewPopup } from "#headless/popups/dialogs";
import { PopupQueue } from "#headless/popups/PopupQueue";
import type { EngineNode } from "#headless/scene/EngineNode";
import { host } from "#headless/testing";
import { eEVENT } from "#JEventsIds";
import { CPromoSequence } from "#PromoSequence";

const root = CCasinoSceneManager.Get();
const environment = host.get(Environment);
const server = host.get(Server);

describe("the loader of the chat", () => {
  it.each([
    ["1.0.0", 1],
    ["0.9", 1],
    ["1.0.1", 0],
    ["", 0],
    [1, 0],
    [undefined, 0],
  ])("from version %o", (min_ver, times) => {
    const loaded = host.record("JsCommon_LoadAndRunJsCode");
    host.replace("JsCommon_LoadAndRunJsCode", (...args) => void loaded.push(args));
    MurmelInitializer.Start();
    environment.receiveParameters({ murmel: { min_ver } });
    environment.receiveParameters({ murmel: { min_ver: "1.0.0" } });
    expect([loaded.length, root.GetSubNodeByName("MurmelInitializer")]).toEqual([times, null]);
  });
});

describe("the chat", () => {
  const CONFIG = "https://chat/config";
  const UNREAD = "https://chat/unread";
  const settings = {
    baseUrl: "https://chat/page?",
    host: "h",
    webSocketHost: "w",
    fileUploadHost: "f",
    view_configs_url: CONFIG,
    unread_messages_url: UNREAD,
    studioId: 7,
  };
  const player = host.get(PlayerAccount);
  const heard: unknown[] = [];
  const listener = new CNode();
  root.GetEventsNode().AddHandlerForJEvent(eEVENT.EVENT_MURMEL_NEW_MESSAGES, listener, (news) => heard.push(news));

  MurmelSdk.Create();
  const chat = statics().murmelSdkInstance!;
  const buildLobby = () => {
    host.get(MainScreen).buildLobby();
    host.advance(1);
  };
  const enterLobby = (murmel: unknown = settings) => {
    environment.parameters = { murmel };
    CPromoSequence.Get()!.RunEventWithID(engine.EVENT_PROMO_SEQUENCE_FINISHED);
  };
  const calls = () => server.calls.splice(0).map(({ address }) => address);
  const poll = (answer: Answer) => {
    server.answer("POST", UNREAD, answer);
    chat.SendPollRequest();
    host.frame();
    return heard.splice(0);
  };

  beforeEach(() => {
    server.reset();
    server.answer("POST", CONFIG, { json: { pollFrequencyMillis: 2500, queryParams: { a: 1 } } });
    server.answer("POST", UNREAD, { json: { amount: 0, hasMore: false } });
    host.log.length = 0;
  });

  it("is there once, and waits for the lobby and for its settings", () => {
    MurmelSdk.Create();
    expect(statics().murmelSdkInstance).toBe(chat);
    enterLobby();
    host.get(MainScreen).buildLobby();
    enterLobby("no record");
    chat.OpenWebView();
    expect([calls(), host.log]).toEqual([[], ["MurmelSdk OpenWebView Error : empty openPageUrl !"]]);
    enterLobby({ ...settings, view_configs_url: undefined });
    host.advance(1);
    expect(calls()).toEqual([]);
  });

  it("looks for unread messages as often as the service says", () => {
    buildLobby();
    enterLobby();
    host.advance(0.1);
    expect(JSON.parse(server.calls[1]!.body)).toEqual({ roomName: `room_7_${player.uid}`, status: "IN_GAME" });
    expect(calls()).toEqual([CONFIG, UNREAD]);
    host.advance(2.3);
    expect(calls()).toEqual([]);
    host.advance(0.3);
    expect(calls()).toEqual([UNREAD]);

    // Each return to the lobby asks for the interval again. It stays the same when the service doesn't answer.
    server.answer("POST", CONFIG, { failure: "timeout" });
    enterLobby();
    enterLobby();
    host.advance(2.7);
    expect(calls()).toEqual([CONFIG, CONFIG, UNREAD, UNREAD]);
    const { eRFT_connectionTimeout } = engine.eRequestFinishType;
    expect(host.log).toEqual([`MurmelSdk OnGetConfigs Response Error : ${eRFT_connectionTimeout}`]);

    server.answer("POST", UNREAD, { failure: "no connection" });
    host.advance(5);
    expect(calls()).toEqual([UNREAD, UNREAD]);

    server.answer("POST", CONFIG, { json: { pollFrequencyMillis: 0 } });
    enterLobby();
    const waits = host.record("JsNodeAddAction");
    host.advance(2.5);
    expect(calls()).toEqual([CONFIG, UNREAD, UNREAD, UNREAD]);
    // Engines may run only actions of nodes that are in the scene.
    expect(waits.every(([node]) => (node as EngineNode).isInScene)).toBe(true);
  });

  it("announces what is new", () => {
    buildLobby();
    enterLobby();
    host.advance(0.1);
    const news = (newMessagesAmount: number) => [{ newMessagesAmount }];
    expect(poll({ json: { amount: 3, hasMore: false } })).toEqual(news(3));
    expect(host.log).toEqual(["MurmelSdk UnreadMessagesChanged : 3"]);
    expect(poll({ json: { amount: 3, hasMore: false } })).toEqual([]);
    expect(poll({ json: { amount: 1, hasMore: false } })).toEqual([]);
    expect(poll({ json: { amount: 4, hasMore: false } })).toEqual(news(1));
    expect(poll({ json: { amount: 4, hasMore: true } })).toEqual(news(0));
    expect(poll({ json: { amount: 9 } })).toEqual([]);
    expect(poll({ text: "no JSON" })).toEqual([]);
  });

  it("opens its page once, for the player who is signed in, until the page ends", () => {
    buildLobby();
    enterLobby();
    player.sessionToken = "next session";
    root.SendEventNotification(engine.EVENT_OPEN_MURMEL_PAGE);
    root.GetEventsNode().RunJEventWithID(eEVENT.EVENT_OPEN_MURMEL_PAGE);
    host.advance(1);
    const [popup, ...others] = host.get(PopupQueue).onScreen as WebViewPopup[];
    expect([popup!.name, popup!.title, others]).toEqual(["MurmelWebViewPopUp", "MURMEL", []]);
    const tokens = `user=${player.uid}&session=${player.sessionToken}&pass=${player.kezSessionToken}`;
    expect(popup!.page.url).toBe(`https://chat/page?${tokens}&host=h&webSocketHost=w&fileUploadHost=f`);

    for (const end of ["exitCode=USER_CANCELED", "exitCode=USER_CANCELED&exitCode=OTHER&"]) {
      popup!.openLink(`https://chat/page?pass=${player.kezSessionToken}&${end}`);
      host.advance(1);
      expect(popup!.isDeleted).toBe(false);
    }
    popup!.openLink("https://chat/page?exitCode=OTHER&exitCode=USER_CANCELED&a=exitCode=1");
    host.advance(1);
    expect([popup!.isDeleted, chat.webViewPopup]).toEqual([true, null]);
    const ends = host.log.filter((line) => line.includes("exitCode"));
    expect(ends).toEqual(["OTHER", "USER_CANCELED"].map((code) => `MurmelSdk OnEndLoadUrl : exitCode = ${code}`));
    expect(host.log.join()).not.toContain(player.kezSessionToken);
  });
});
