import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { PromoInAppDeeplinkComponent } from "#Common/PromoInApp/PromoInAppDeeplinkComponent";
import type { PromoInAppPopup } from "#Common/PromoInApp/PromoInAppPopup";
import "#Common/PromoInApp/PromoInAppPopup";
import { PromoInAppTimerComponent } from "#Common/PromoInApp/PromoInAppTimerComponent";
import type { PromoSceneInApp } from "#Common/PromoInApp/PromoSceneInApp";
import { eAppAction } from "#Common/Requests/ReportEvents";
import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { inAppArt, inAppTimerArt } from "#headless/art/promotions";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Environment } from "#headless/environment/Environment";
import { DeepLinks } from "#headless/features/DeepLinks";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { InAppMessages } from "#headless/promotions/InAppMessages";
import { host } from "#headless/testing";
import { CInAppManager } from "#Promos/CInAppManager";
import { extraDeeplinks } from "#Promos/extraDeeplinks";
import { InAppData } from "#Promos/InAppData";

const { ePT_Login, ePT_back_to_lobby } = engine.ePromoTrigger;
const root = CCasinoSceneManager.Get();
const messages = host.get(InAppMessages);
const popups = host.get(PopupQueue);
const links: any[] = [];
host.get(DeepLinks).onRun.add(null, (text) => links.push(JSON.parse(text)));
host.art(inAppArt);
new CFile("$promo/7/boss.png").Write("picture");

beforeEach(() => {
  popups.closeAll();
  host.advance(1);
  messages.viewed.clear();
  links.length = 0;
});

const message = { trigger: ePT_Login, id: 7, action: "url", customData: "https://shop", description: { a: 1 } };
const picture = { backgroundImg: "https://cdn/boss.png" };

/** Shows a message, and returns its scene. */
function show(members: object): PromoSceneInApp {
  messages.receive("Data/Promo/message.xae", { ...message, ...members }, "$promo/7/");
  expect(messages.show(ePT_Login)).toBe(true);
  host.advance(1);
  return (popups.top!.client.active as PromoInAppPopup).scene as PromoSceneInApp;
}

describe("an in-app message", () => {
  const names = Object.entries(eAppAction);
  const tap = (scene: PromoSceneInApp, layer: string) =>
    host.tap(scene.resource!.FirstLayer(layer)!.GetPositionScreen());
  const { eAA_login_popup_impression: seen, eAA_Login_popup_reject: closed } = eAppAction;
  const followed = eAppAction.eAA_Login_popup_deeplink_clicked;

  test.each<[string, object, (scene: PromoSceneInApp) => unknown, number[], string[]]>([
    ["its picture is touched", picture, (scene) => tap(scene, "popup_boss"), [seen, followed, closed], ["url"]],
    [
      "its button is pressed",
      {},
      (scene) => host.press(scene.resource!.FirstButton("btn_cta")),
      [seen, followed, closed],
      ["url"],
    ],
    [
      "it leads nowhere",
      { action: "" },
      (scene) => host.press(scene.resource!.FirstButton("btn_cta")),
      [seen, closed],
      [],
    ],
    ["it is closed, twice", picture, (scene) => [1, 2].map(() => host.press(scene.btnClose)), [seen, closed], []],
    ["the back key is pressed", {}, () => popups.pressBack(), [seen], []],
  ])("goes when %s, and is reported once", (_end, members, end, reports, followedLinks) => {
    const events = host.record("JsSendAppEvent");
    const scene = show(members);
    end(scene);
    expect(links).toEqual([]);
    host.advance(1);
    expect([popups.onScreen, links.map(({ ac }) => ac)]).toEqual([[], followedLinks]);
    const told = events.map(([id]) => names.find(([, value]) => value === id)![0]);
    expect(told).toEqual(reports.map((id) => names.find(([, value]) => value === id)![0]));
    expect(messages.show(ePT_Login)).toBe(false);
  });

  it.each([
    ["https://shop?session=[token]", "https://shop?session=secret"],
    ["javascript:steal('[token]')", undefined],
  ])("opens %s in a browser as %s, and reports no secret", (customData, address) => {
    host.replace("OS", engine.OS_EMSCRIPTEN);
    host.replace("JsMacrosHelper_ProcessCommonPlaceholders", (text) => text.replace("[token]", "secret"));
    const opened = host.record("JsDirector_OpenURL");
    const events = host.record("JsSendAppEvent");
    host.press(show({ customData }).resource!.FirstButton("btn_cta"));
    host.advance(1);
    const expected = address ? [address] : [];
    expect([opened.flat(), links.map(({ dt }) => dt.lnk)]).toEqual([expected, expected]);
    expect(JSON.stringify(events)).toContain("[token]");
    expect(JSON.stringify(events)).not.toContain("secret");
  });

  it("stays when its picture is not touched", () => {
    const scene = show({ ...picture, coinsMissed: 12500 });
    expect(scene.resource!.FirstFontLabel("dynamic_coins")!.GetText()).toBe("12,500");
    host.tap([1, 1]);
    host.advance(1);
    expect(popups.onScreen).toHaveLength(1);
  });

  it("downloads the application only where the servers allow it, and runs no script, wherever it is touched", () => {
    host.replace("OS", engine.OS_EMSCRIPTEN);
    const environment = host.get(Environment);
    environment.opened.length = 0;
    const scene = show({ ...picture, action: "landing_url" });
    const popup = popups.top!;
    // Some engines delete the popup at once.
    scene.onCloseEvent.AddEventListener(root, () => popup.delete());
    host.tap([1, 1]);
    host.advance(1);
    expect(popups.onScreen).toHaveLength(1);
    environment.parameters = { zwk_apk_download_enabled: { min_ver: "1.0.0" } };
    scene.data.customData = "javascript:steal()";
    host.tap([1, 1]);
    // The store of a phone has addresses of its own.
    host.replace("OS", engine.OS_ANDROID);
    scene.data.customData = "market://details?id=a.b";
    host.tap([1, 1]);
    host.advance(1);
    environment.parameters = {};
    expect([scene.proxy, environment.opened, links]).toEqual([null, ["market://details?id=a.b"], []]);
  });

  it("closes at the end of its countdown", () => {
    host
      .get(StorefrontServer)
      .packs.set("InAppPromoTimer", [
        { name: "timer", type: engine.eKezAssetType.Resource, content: { link: "cdn/timer" } },
      ]);
    host.get(Server).answer("GET", "cdn/timer", { json: { "promo_timer.xae": JSON.stringify(inAppTimerArt) } });
    const scene = show({ countdownTimer: (CCommon.Get().GetServerTime() + 3605) * 1000 });
    const { timer } = scene;
    const label = () => [timer!.timerLabel!.GetText(), timer!.hurryUp];
    expect(label()).toEqual(["1h 00m", false]);
    const before = timer!.timerLabel!;
    host.advance(6);
    expect([...label(), timer!.timerLabel === before]).toEqual(["59m 59s", true, false]);
    host.advance(3600);
    expect([popups.onScreen, timer!.player]).toEqual([[], null]);
  });

  it("can't be shown without its art, and leaves nothing behind", () => {
    host.art({ "Data/Promo/empty": {} });
    messages.receive("Data/Promo/empty.xae", { ...message, ...picture }, "$promo/7/");
    expect([messages.show(ePT_Login), popups.onScreen]).toEqual([false, []]);
    expect(host.errorLog.at(-1)).toMatch(/^PromoInAppPopup parse InAppData error: TypeError/);
    // A browser loads the art first: by then the popup waits to be shown.
    host.replace("OS", engine.OS_EMSCRIPTEN);
    expect(messages.show(ePT_Login)).toBe(true);
    host.advance(1);
    expect([host.errorLog.at(-1), popups.onScreen]).toEqual([expect.stringMatching(/^PromoInAppPopup: Type/), []]);
  });

  it("is smaller with a countdown, and lower on some pages", () => {
    const place = () => (popups.top!.client.active as PromoInAppPopup).ChangePopUpGeometry([1, 1], [0, 0]);
    show({ countdownTimer: 1000 });
    expect(place()).toEqual([0.93, 0.93, 0, 0]);
    host.replace("OS", engine.OS_EMSCRIPTEN);
    host.get(Environment).webPlatformId = 16;
    expect(place()).toEqual([0.93, 0.93, 0, -22]);
    host.get(Environment).webPlatformId = 0;
  });
});

test.each([
  [{ action: "slot_game", customData: "44" }, { gi: 44 }],
  [{ action: "landing_url" }, {}],
  [{ action: "url", customData: null }, { lnk: "" }],
  [{ action: "vip_chat" }, { popup_id: 7 }],
  [{ action: "widget_holder_tlpo", offerId: 5 }, { offerId: 5 }],
  [{ action: "info_screen", customData: 3 }, { index: "3" }],
  [{ action: "", actionType: 3 }, {}],
  [{ action: "cashier" }, {}],
])("%j leads to %j", (members, dt) => {
  const handler = new ProcessingMarketing();
  handler.GetDeeplinkActionName = (type) => (type === 3 ? "info_screen" : "");
  const data = new InAppData({ ...message, ...members });
  const component = new PromoInAppDeeplinkComponent(new CAEPlayer("none"), data);
  const heard: any[] = [];
  component.onDeeplinkProcessed.AddEventListener(root, (link) => heard.push(link));
  component.processInAppPopupData();
  handler.Unsubscribe();
  const ac = members.action || "info_screen";
  expect(heard).toEqual(ac === "landing_url" ? [] : [{ ac, dt, inApp: { a: 1 }, src: "promo" }]);
});

test.each([
  [8_640_000 + 3600, "100"],
  [8_640_000 - 3600, "99d 23h"],
  [3 * 86_400, "3d"],
  [7500, "2h 05m"],
  [249.9, "4m 09s"],
  [7, "0m 07s"],
  [-1, "0m 00s"],
])("%d seconds are left: %s", (seconds, text) => {
  expect(new PromoInAppTimerComponent(new CSprite(), 0).formatTime(seconds)).toBe(text);
});

describe("the manager", () => {
  it("tells the engine once which screens messages open", () => {
    engine.global_objects.inAppManager = undefined;
    const added = host.record("JsInAppManager_AddDeeplinkToMap");
    expect(CInAppManager.Get()).toBe(CInAppManager.Get());
    expect(added).toEqual(extraDeeplinks);
    expect([added.length, CInAppManager.Get().GetActionName(188)]).toEqual([108, "landing_url"]);
  });

  it("lets the first feature that asks show the messages of a type", () => {
    const seen: unknown[] = [];
    const listen = (answer: boolean) => (inApp: any) => seen.push(inApp.data.id) > 0 && answer;
    const manager = CInAppManager.Get();
    manager.AddInAppListenerByType("quiz", listen(true));
    manager.AddInAppListenerByType("quiz", listen(false));
    expect(host.log.at(-1)).toBe("CInAppManager::AddListenerInAppByType: listener already exists");
    messages.receive("Data/Promo/message.xae", { ...message, trigger: ePT_back_to_lobby, type: "quiz" });
    expect([messages.show(ePT_back_to_lobby), popups.onScreen, seen]).toEqual([true, [], [7]]);
    expect(["{", "null", '{"data":{"type":"other"}}'].map(CInAppManager.CheckExternalSupportType)).toEqual([
      false,
      false,
      false,
    ]);
    expect(manager.GetInAppByTriggerId(ePT_back_to_lobby)).toMatchObject({ type: "quiz" });
    expect(manager.GetInAppByTriggerId(999)).toBeNull();
  });

  it("reads messages, and finds their art", () => {
    expect(new InAppData(null)).toMatchObject({ triggerId: -1, actionType: -1, customData: null, countdownTimer: 0 });
    const at = (members: object, location: string) => {
      const data = new InAppData({ ...message, ...members });
      data.path = location;
      return data.path;
    };
    new CFile("$promo/8/promo_v3.xae").Write("{}");
    expect(at(picture, "$promo/7/")).toBe("$promo/7/boss.png");
    expect(at(picture, "$promo/7/boss.png")).toBe("$promo/7/boss.png");
    expect(at(picture, "$promo/9/")).toBe("");
    expect(at({}, "$promo/8")).toBe("$promo/8/promo_v3.xae");
    expect(at({ isVideo: true, videoURL: "https://video" }, "$promo/9")).toBe("https://video");
  });
});
