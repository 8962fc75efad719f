import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CDeepLinkManager } from "#Common/CDeepLinkManager";
import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import "#Features/CustomFeatures/SecondCurrency/SecondCurrencyFeature";
import type { SecondCurrencyFeature } from "#Features/CustomFeatures/SecondCurrency/SecondCurrencyFeature";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { balanceBarArt } from "#headless/art/balanceBars";
import { gemBalanceArt } from "#headless/art/gemBalance";
import { topPanelArt } from "#headless/art/topPanel";
import { Currencies, CurrencyState, GEMS } from "#headless/commerce/Currencies";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { storeOption } from "#headless/commerce/stockStore";
import { Environment } from "#headless/environment/Environment";
import { Features } from "#headless/features/Features";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

const SC = "secondCurrency";
const currencies = host.get(Currencies);
const features = host.get(Features);
const screen = host.get(MainScreen);
const store = new CNode();
/** The messages that the store gets, each with its sender. */
let asked: unknown[] = [];

host.art({ ...topPanelArt, ...gemBalanceArt, ...balanceBarArt });
CDeepLinkManager.Get();
FeatureMessageManager.Subscribe("Cashier", store, (message, sender) => asked.push([sender, message]) > 0);

beforeEach(() => {
  features.delete(16);
  currencies.state = CurrencyState.active;
  currencies.setBalance(GEMS, 100);
  host.get(Environment).parameters = { js_engine: { features: [{ id: 16, paymentPageType: 300 }] } };
  host.get(StorefrontServer).pages = [{ pageId: 3, pageTypeId: 300, options: [storeOption(1, {})] }];
  screen.buildTopPanel();
  asked = [];
});

function start(): SecondCurrencyFeature {
  features.start(16);
  host.advance(0.2);
  return features.running.get(16)!.client.active as SecondCurrencyFeature;
}

const send = (command: unknown, payload?: object, sender: unknown = "Album") =>
  FeatureMessageManager.SendMessage(SC, { command, payload }, sender);
const balancePanel = () => CTopPanel.Get()!.GetSpritePhotoshop()!.FirstAEPlayer("ae_Balance")!;
const shown = (player: CAEPlayer = balancePanel()) => player.FirstNumLabel("num_gems")!.GetText();
/** The balances over the top panel. */
const overflow = () => {
  const over = CCasinoSceneManager.Get()
    .GetChildren()
    .filter((node) => node.GetZOrder() === 99);
  return over.map((node) => new CAEPlayer(node.proxy!));
};
/** Sets how many gems the player has, also for the client. */
const have = (gems: number) => currencies.setBalance(GEMS, gems);

it("waits for the currencies, and then runs the link that came too early", () => {
  currencies.state = CurrencyState.initializing;
  start();
  CDeepLinkManager.Get().SetJson({ ac: "sc_gem_shop_main_screen" });
  host.advance(0.2);
  expect([FeatureMessageManager.IsSubscribed(SC), asked]).toEqual([false, []]);
  FeatureMessageManager.Subscribe(SC, store, () => true);
  for (let time = 0; time < 3; time++) currencies.initialize();
  host.advance(0.5);
  expect(asked).toEqual([[SC, { command: 3 }]]);
  const updates = host.record("JsCurrencyManagerDoBalanceUpdate");
  currencies.onPurchaseCompleted.run("{}");
  expect(updates).toHaveLength(1);
  expect([shown(), send(1)]).toEqual(["100", true]);
  const { eFT_SecondCurrency } = engine.eSharedStorageFeatureType;
  expect(CFeatureSharedStorage.GetInstance().GetData(eFT_SecondCurrency)).toEqual({ isAvaliable: true });
});

it("has gems also after a bad connection at the start, and those of the player who signs in", () => {
  const { pages } = host.get(StorefrontServer);
  host.get(StorefrontServer).pages = [];
  start();
  host.get(StorefrontServer).pages = pages;
  host.advance(31);
  expect(shown()).toBe("100");
  currencies.account(GEMS).server = 7;
  CCasinoSceneManager.Get().SendEventNotification(engine.EVENT_RELOGIN);
  host.advance(0.2);
  expect(shown()).toBe("7");
});

test.each([
  ["a page type", () => Object.assign(host.get(Environment), { parameters: {} })],
  ["a page", () => Object.assign(host.get(StorefrontServer), { pages: [] })],
  ["currencies", () => Object.assign(currencies, { state: CurrencyState.disabled })],
])("stays idle without %s", (_what, take) => {
  take();
  start();
  const { calls } = host.get(Server);
  calls.length = 0;
  host.advance(200);
  expect(calls.length, "asks less and less").toBeLessThan(3);
  expect([FeatureMessageManager.IsSubscribed(SC), balancePanel().FirstButton("btn_gems")?.GetVisible()]).toEqual([
    false,
    false,
  ]);
  features.delete(16);
});

it("opens the gem shop, and tells everybody but itself when the store has closed", () => {
  start();
  const heard: unknown[] = [];
  const album = new CNode();
  FeatureMessageManager.Subscribe("Album", album, (message, sender) => heard.push([message, sender]) > 0);
  const button = balancePanel().FirstButton("btn_gems");
  const events = host.record("JsSendEventEntity");
  expect([host.press(button), events.length]).toEqual([true, 1]);
  send(1, { popupLevel: 7 });
  send(1, { popupLevel: 0 });
  expect(asked).toEqual([
    [SC, { command: 3 }],
    [SC, { command: 3, payload: { popupLevel: 7 } }],
    [SC, { command: 3 }],
  ]);
  expect([send(5, { featureName: "Album" }, "Cashier"), heard]).toEqual([true, []]);
  expect([send(5, { featureName: SC }, "Cashier"), heard]).toEqual([true, [[3, SC]]]);
  expect([send(1, {}, "Cashier"), send(7), send("1")]).toEqual([false, false, false]);
  album.Delete();
});

test.each([
  [9999, "9,999"],
  [10_000, "10K"],
  [12_345, "12.3K"],
  [12_999, "13K"],
  [999_999, "1000K"],
  [1_234_567, "1.2M"],
])("shows a balance of %i as %s, whatever top panel there is", (gems, text) => {
  have(gems);
  start();
  expect(shown()).toBe(text);
  screen.buildTopPanel();
  expect(shown()).toBe(text);
});

it("learns of a purchase from the servers", () => {
  const feature = start();
  currencies.pay({ offerText: '{"currencyId":10000,"cost":30}', showsPopup: false, reportsRestored: true });
  host.advance(0.5);
  expect([shown(), feature.getSavedBalance()]).toEqual(["70", 100]);
});

it("counts a change over the top panel, for longer when there are more of them", () => {
  start();
  have(200);
  send(2);
  expect([shown(), shown(overflow()[0])]).toEqual(["200", "100"]);
  host.advance(0.5);
  expect(Number(shown(overflow()[0]))).toBeCloseTo(150, -1);
  have(300);
  send(2, { duration: 1 });
  send(2); // Nothing has changed.
  host.advance(2);
  expect(shown(overflow()[0])).toBe("300");
  host.advance(0.4);
  expect(overflow()).toHaveLength(1);
  host.advance(1.2);
  expect(overflow().length).toBe(0);

  have(400);
  send(2, { showOverflowBalance: false, duration: 1 });
  host.advance(0.5);
  expect([Number(shown()) < 400, overflow().length]).toEqual([true, 0]);
});

it("shows a balance over the top panel until it is removed", () => {
  start();
  send(4);
  send(4, { time: 1 });
  host.advance(5);
  expect(overflow().map((player) => shown(player))).toEqual(["100"]);
  send(5);
  host.advance(0.3);
  send(5); // The balance is on its way out already.
  send(4, { time: 1 });
  expect(overflow()).toHaveLength(2);
  host.advance(0.5);
  expect(overflow()).toHaveLength(1);
  host.advance(1.2);
  expect(overflow()).toHaveLength(0);
  send(4);
  screen.buildTopPanel();
  expect(overflow()).toHaveLength(0);
});

it("counts in the top panel when there is no place for more", () => {
  const { "Data/Graphics/TopPanel/top_panel.xsp": panel } = topPanelArt;
  const parts = panel!.parts!.filter(({ name }) => name !== "gem_placeholder");
  host.art({ "Data/Graphics/TopPanel/top_panel.xsp": { ...panel, parts } });
  screen.buildTopPanel();
  start();
  have(200);
  send(2);
  host.advance(0.5);
  expect([overflow().length, Number(shown()) < 200]).toEqual([0, true]);
  host.advance(1);
  expect(shown()).toBe("200");
  host.art(topPanelArt);
});

it("has a balance of its own beside an upright top panel", () => {
  host.art({ "Data/Graphics/TopPanel/top_panel.xsp": topPanelArt["Data/Graphics/TopPanel/top_panel_vert.xsp"]! });
  screen.buildTopPanel();
  const feature = start();
  currencies.initialize();
  host.advance(0.5);
  const balance = feature.verticalBalanceLayer!;
  expect([shown(balance), host.press(balance.FirstButton("btn_gems"))]).toEqual(["100", true]);
  expect(balance.GetParent()!.GetChildren()).toHaveLength(2);
  features.delete(16);
  expect(balance.proxy).toBeNull();
  host.art(topPanelArt);
});

it("leaves nothing behind with the top panels before", () => {
  start();
  const rebuild = () => {
    screen.buildTopPanel();
    host.frame();
    return host.world.count();
  };
  expect(rebuild()).toEqual(rebuild());
});

it("gives the top panel back when it goes", () => {
  const feature = start();
  const button = balancePanel().FirstButton("btn_gems")!;
  expect(button.GetVisible()).toBe(true);
  send(4);
  features.delete(16);
  expect([balancePanel().FirstButton("btn_gems")!.GetVisible(), overflow().length]).toEqual([false, 0]);
  feature.updateBalance(false); // A flight may end later.
  expect([FeatureMessageManager.IsSubscribed(SC), asked]).toEqual([false, []]);
});
