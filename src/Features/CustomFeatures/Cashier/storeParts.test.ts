import { beforeEach, expect, it, test } from "vitest";
import { IsPlatformVip } from "#Common/Utils/IsPlatformVip";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { BackgroundComponent } from "#Features/CustomFeatures/Cashier/BackgroundComponent";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { FormatTimeForTlpo } from "#Features/CustomFeatures/Cashier/FormatTimeForTlpo";
import { IsKivTopPlatform } from "#Features/CustomFeatures/Cashier/IsKivTopPlatform";
import { showVipInboxSlider } from "#Features/CustomFeatures/Cashier/vipSlider";
import { layer } from "#headless/compositions/art";
import type { Layer } from "#headless/compositions/Layer";
import { Environment } from "#headless/environment/Environment";
import { Files } from "#headless/files/Files";
import { MainScreen } from "#headless/lobby/MainScreen";
import { host } from "#headless/testing";

const DAY = 86400;

test.each([
  [8 * DAY + 7200, "8 days"],
  [7 * DAY, "7 days"],
  [7 * DAY - 1, "6d 23h"],
  [DAY + 3661, "1d 01h"],
  [3725, "1h 02m"],
  [3600, "1h 00m"],
  [59.7, "0m 59s"],
  [0, "0m 00s"],
])("writes %d seconds as %s", (seconds, text) => {
  expect(FormatTimeForTlpo(seconds)).toBe(text);
});

test.each([
  [22, true, false],
  [18, false, true],
  [1, false, false],
])("knows the web platform %i", (webPlatformId, isVip, isPortal) => {
  host.get(Environment).webPlatformId = webPlatformId;
  expect([IsPlatformVip(), IsKivTopPlatform()]).toEqual([isVip, isPortal]);
});

// The background

beforeEach(() => {
  const parts = ["ph_back_1", "ph_back_2", "ph_back_png", "ph_back"].map((name) => layer(name));
  host.art({ "store/cashier": { parts }, "store/back": {}, "store/coins": {} });
  for (const file of ["both.webp", "gems.png", "gems.jpg"]) host.get(Files).write(`store/${file}`, "picture");
});

test.each([
  [{ coinsPageBack: "coins.xae", gemsPageBack: "gems.png", commonBack: "both.webp" }, ["ph_back_1", "ph_back_2"]],
  [{ coinsPageBack: "coins.xae", commonBack: "both.webp" }, ["ph_back_1", "ph_back_png"]],
  [{ gemsPageBack: "gems.jpg", commonBack: "missing.png" }, ["ph_back"]],
  [null, ["ph_back"]],
])("puts the backgrounds of %j into %j", (configJson, places) => {
  const changed = host.record("JsAELayerChangeSource");
  const art = new CAEPlayer("store/cashier");
  const screen = Object.assign(new CNode(), { path: "store", m_res: art, feature: { configJson } });
  expect(new BackgroundComponent(screen as unknown as CashierScreen).init()).toBe(true);
  expect(changed.map(([place]) => (place as unknown as Layer).key)).toEqual(places);
});

it("has no background without art", () => {
  host.get(Files).delete("store/back.xae");
  const screen = Object.assign(new CNode(), { path: "store", m_res: new CAEPlayer("store/cashier"), feature: {} });
  expect(new BackgroundComponent(screen as unknown as CashierScreen).init()).toBe(false);
});

// What drops out of the top panel

it("shows the slider for VIP players in its turn, and holds nobody up without its art", () => {
  host.get(MainScreen).buildTopPanel();
  host.art({ "vip/slider": { duration: 2 }, "marked/slider": { duration: 2, loopPoints: { end: 1.999 } } });
  const shown = () => host.log.filter((line) => line === "ADO: SC VIP inbox slider finished").length;
  showVipInboxSlider("missing/");
  showVipInboxSlider("marked/");
  showVipInboxSlider("vip/");
  host.advance(1);
  expect([host.log.includes("ADO: No SC VIP inbox slider"), shown()]).toEqual([true, 0]);
  host.advance(1.5);
  expect(shown()).toBe(1);
  host.advance(2);
  expect(shown()).toBe(2);
});
