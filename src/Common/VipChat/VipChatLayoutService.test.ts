/*
 * Checks where the chat's web view goes on each platform, and with it the chat's parameters and
 * page scripts. `use` replaces the engine's platform values and gives the screen one size in units
 * and another in pixels, because the layouts convert between the two. One test goes through the
 * web view manager to see the layout arrive at the engine's view.
 */
import { afterEach, expect, it } from "vitest";
import { VipChatConfigParser } from "#Common/VipChat/VipChatConfigParser";
import { VIP_CHAT_CONSTANTS } from "#Common/VipChat/VipChatConstants";
import { GetPopupScale, VipChatLayoutService } from "#Common/VipChat/VipChatLayoutService";
import { VipChatWebViewManager } from "#Common/VipChat/VipChatWebViewManager";
import { CNode } from "#CorvelFramework/CNode";
import { engine, type Vector } from "#engine";
import { Environment } from "#headless/environment/Environment";
import { host } from "#headless/testing";
import type { EngineWebView } from "#headless/web/EngineWebView";

/**
 * All tests share this root, so a size that one of them sets would decide the orientation in the
 * next if it weren't put back.
 */
const screen = host.world.root;
afterEach(() => {
  screen.size = [1334, 750];
});

type Platform = "OS_IOS" | "OS_ANDROID" | "OS_WP8" | "OS_EMSCRIPTEN" | "OS_MAC";

/** Sets the platform, and the size of its screen in units and in pixels. */
function use(platform: Platform | null, units: Vector, pixels: Vector = units, isPhone = false) {
  host.replace("OS", platform ? engine[platform] : 0);
  host.replace("IPhone", isPhone);
  host.replace("JsCameraGetViewPortSize", () => pixels);
  screen.size = units;
}

/**
 * Products such as 1080 * 0.66 may be off in their last digits, so values are compared to three
 * decimals.
 */
const rounded = ({ x, y }: { x: number; y: number }) => [x, y].map((value) => Math.round(value * 1000) / 1000);

// The columns are the platform, the screen in units, the screen in pixels, and the expected
// position and size. On the tall WP8 screen, for instance, the view starts at 2000 * 0.37 = 740
// and is 1000 * 0.88 = 880 wide. The row without a platform keeps the full size even though its
// screen is upright.
it.each<[Platform | null, Vector, Vector, number[], number[]]>([
  ["OS_ANDROID", [1334, 750], [1334, 750], [0, 0], [966, 548]],
  ["OS_ANDROID", [750, 1334], [750, 1334], [0, 0], [772.8, 438.4]],
  ["OS_IOS", [1024, 768], [2048, 1536], [29, 110], [966, 548]],
  ["OS_MAC", [1024, 768], [2048, 1536], [29, 110], [966, 548]],
  ["OS_WP8", [1920, 1080], [1920, 1080], [0, 226.8], [1536, 712.8]],
  ["OS_WP8", [1000, 2000], [1000, 2000], [0, 740], [880, 580]],
  ["OS_EMSCRIPTEN", [1000, 500], [2000, 1000], [1000, 500], [1932, 1096]],
  [null, [750, 1334], [750, 1334], [0, 0], [966, 548]],
])("the view on %s with a screen of %o", (platform, units, pixels, position, size) => {
  use(platform, units, pixels);
  const layout = VipChatLayoutService.CalculateWebViewLayout();
  expect([rounded(layout.position), rounded(layout.size)]).toEqual([position, size]);
});

// The share of the width is 0.89 here instead of 0.8: 1920 * 0.89 = 1708.8.
it("is wider in the windows of a desktop", () => {
  use("OS_WP8", [1920, 1080]);
  host.replace("WINDOWS", true);
  expect(rounded(VipChatLayoutService.CalculateWebViewLayout().size)).toEqual([1708.8, 712.8]);
});

it("scales the popup for phones and for desktops", () => {
  use("OS_IOS", [1000, 500], [1000, 500], true);
  host.replace("DESK_STYLE", true);
  const scale = () => rounded(GetPopupScale())[0];
  const [across, upright] = [engine.GUI_IPHONE_SCALE_KOF, engine.GUI_IPHONE_VERT_SCALE_KOF];
  expect(scale()).toBeCloseTo(across * 1.05 * 0.8);
  // The screen is still wider than tall, but while it turns the factor for upright phones applies.
  screen.isChangingOrientation = true;
  expect(scale()).toBeCloseTo(upright * 1.05 * 0.8);
  screen.isChangingOrientation = false;
  host.replace("IPhone", false);
  expect(scale()).toBe(0.8);
});

it("fits the view to the width of upright screens, and follows the window", () => {
  host.get(Environment).webPlatformId = 16;
  use("OS_EMSCRIPTEN", [500, 1000], [1000, 2000]);
  const ignore = () => {};
  const callbacks = { onWebViewReady: ignore, onWebViewFailed: ignore, onCloseEventReceived: ignore };
  const owner = new CNode();
  const manager = new VipChatWebViewManager(owner, VipChatConfigParser.CreateDefaultParams(), callbacks);
  manager.CreateWebView();
  const view = host.behind<EngineWebView>(manager.webView!);
  manager.ApplyPlatformAdjustments();
  // The width in pixels before the adjustment is 966 * 0.8 * 1000 / 500 = 1545.6. The factor
  // brings it to 920, and the height shrinks by the same factor, which keeps the proportions.
  const width = (966 * 0.8 * 1000) / 500;
  const factor = 460 / (width / 2);
  expect(view.place).toEqual([500, 1000]);
  expect(view.extent).toEqual([width * factor, ((548 * 0.8 * 2000) / 1000) * factor]);

  // Only the units change, while the pixels stay at 1000 by 2000. The screen now counts as
  // landscape, so the 0.8 is gone: 966 / 2000 * 1000 = 483 and 548 / 1000 * 2000 = 1096.
  screen.size = [2000, 1000];
  screen.raise(engine.EVENT_WEB_RESIZE);
  expect([view.place, view.extent]).toEqual([
    [500, 1000],
    [483, 1096],
  ]);
  // On a landscape screen the adjustment leaves the size alone.
  manager.ApplyPlatformAdjustments();
  expect(view.extent).toEqual([483, 1096]);
  owner.Delete();
});

it("reads its parameters with a value for all that is missing", () => {
  const defaults = VipChatConfigParser.CreateDefaultParams();
  expect(VipChatConfigParser.ParseParams(null)).toEqual(defaults);
  expect(VipChatConfigParser.ParseParams({ web_client_url: "", web_page_load_timeout: null, ywt_config: {} })).toEqual(
    defaults,
  );
  // Zero counts as a given value and is kept, whereas the null above gives way to the default.
  expect(VipChatConfigParser.ParseParams({ web_page_load_timeout: 0, web_client: { check_attempts: 0 } })).toEqual({
    ...defaults,
    webPageLoadTimeout: 0,
    webPageCheckAttempts: 0,
  });
});

it("hands texts to the page that can't end their quotes", () => {
  const texts = ["https://gw/?a='+evil()+'", "back\\slash\nnext\u2028line"];
  const given: string[] = [];
  const script = VIP_CHAT_CONSTANTS.SCRIPTS.loadApp(texts[0]!, texts[1]!);
  // Runs the script for real, with a `loadApp` that collects its arguments. If a quote in the
  // first text ended the string, `evil()` would be called and throw, as it isn't defined.
  new Function("loadApp", script)((...values: string[]) => given.push(...values));
  expect(given).toEqual(texts);
  expect(VIP_CHAT_CONSTANTS.SCRIPTS.loadApp("https://gw", "token")).toBe("loadApp('https://gw', 'token')");
});
