/*
 * Runs the lobby menu on a headless engine and checks what the player reads, what the taps do and
 * what the engine is told. The environment, account, chat and store objects are shared by the
 * tests, so their fields are set back before each one. The usual path is to set the platform
 * state, let openMenu build the top panel and with it a new menu, then read the result from the
 * drawn layout. That order matters: the rows are chosen when the menu is constructed, and much of
 * the later state shows only when the menu is opened again.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { miniSettingsArt } from "#headless/art/miniSettings";
import { topPanelArt } from "#headless/art/topPanel";
import { EngineChat } from "#headless/chat/EngineChat";
import { Store } from "#headless/commerce/Store";
import { EnginePayTable } from "#headless/controlPanel/EnginePayTable";
import { Environment } from "#headless/environment/Environment";
import { InterfaceHost } from "#headless/interface/InterfaceHost";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Envelopes } from "#headless/player/Envelopes";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import { eEVENT } from "#JEventsIds";
import { CMiniSettings, eCustomFeaturePlace } from "#Lobby/MiniSettings/CMiniSettings";
import { MiniSettingsDoubleItem } from "#Lobby/MiniSettings/MiniSettingsDoubleItem";
import { eMS_ID, GetMiniSettingsPath } from "#Lobby/MiniSettings/MiniSettingsIds";
import { MiniSettingsItem } from "#Lobby/MiniSettings/MiniSettingsItem";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/**
 * Switches the second layout on. The test client counts as version 1.0.0, and a minimum equal to
 * the running version is already met.
 */
const V2 = { mini_settings_v2_min_ver: "1.0.0" };
const featureIcon = "Data/Graphics/Features/icon";

const root = CCasinoSceneManager.Get();
const environment = host.get(Environment);
const account = host.get(PlayerAccount);
const chat = host.get(EngineChat);
const screen = host.get(MainScreen);
const { external } = host.get(Store);

// Registered once for the whole module. A test that replaces one of these entries has to put the
// original back itself, or later menus are built from the changed art.
host.art({ ...topPanelArt, ...miniSettingsArt, [featureIcon]: { parts: [] } });

beforeEach(() => {
  // Empty parameters mean the first layout, so a test that needs the second one has to pass V2.
  Object.assign(environment, { parameters: {}, isMobileUi: true, webPlatformId: 0, androidMarket: 0 });
  Object.assign(account, { isVip: false, hasSound: true });
  Object.assign(chat, { isEnabled: false, unread: 0 });
  Object.assign(external, { isInitialized: false, isFlowActive: false, isToggleEnabled: false });
});

/** Builds the top panel anew and presses its menu button. */
function openMenu(parameters: Record<string, unknown> = {}): CMiniSettings {
  // Has to come before the panel is built: the menu picks its rows and its art path by these
  // parameters while it is being made.
  environment.parameters = parameters;
  screen.buildTopPanel();
  // Opening runs OnShow, which draws the rows, so the plates and buttons of the returned menu can
  // be used at once.
  CTopPanel.Get()!.MiniSettingsPressed();
  return CTopPanel.Get()!.GetMiniSettings()!;
}

/**
 * Runs OnShow again on the same menu. The plates are kept, since drawRows stops once an item has
 * one; the show functions of the items and the badges are what gets refreshed.
 */
function reopen() {
  screen.topPanel!.menu.turn(false);
  screen.topPanel!.menu.turn(true);
}

/**
 * Reads the items and not the layout, so it also works on a menu whose rows have not been drawn.
 */
const titles = (items: MiniSettingsItem[]) => items.map(({ title }) => title).join(", ");
/**
 * Searches the main rows only. The halves of the pair and the bonus have to be reached through
 * m_doubleItem and m_kivBonusItem.
 */
const item = (menu: CMiniSettings, title: string) => menu.items.find((row) => row.title === title)!;

/** What a player reads in the menu from the top to the bottom. */
function shownRows(menu: CMiniSettings): string[] {
  // GetResources draws the rows if that has not happened yet, so the menu need not be open.
  const rows = menu.GetResources()!.FirstLayer("list")!.GetDboxItems();
  // The y axis points up, hence the descending order. The filter on active rows drops the hidden
  // template, which is item 1 of the box.
  const shown = rows.filter((row) => row.GetActive()).sort((a, b) => b.GetPosition()[1] - a.GetPosition()[1]);
  return shown.map((row) => {
    // A main row gives one label and the pair gives two, which is how "SETTINGS + SOUND" comes
    // about.
    const labels = AELayerSource.GetAEPlayer(row)!.FindFontLabels("normal_plate/plate_text_", true);
    return labels.map((label) => label.GetText()).join(" + ");
  });
}

/** The number on a row; null while it is hidden. */
function badge(menu: CMiniSettings, title: string): string | null {
  const { plate } = item(menu, title);
  // The badge counts as shown only if all its layers are opaque; one hidden layer is enough for
  // null.
  const isShown = plate!.FindLayers("ph_notification").every((layer) => layer.GetOpacity() === 1);
  return isShown ? plate!.FirstFontLabel("nitification_")!.GetText() : null;
}

describe("the rows", () => {
  // What a table row may set. Omitted fields get their defaults where the test takes the row
  // apart: full screen is supported, the web platform is 0 and there is no market.
  interface Platform {
    os: "OS_IOS" | "OS_ANDROID" | "OS_EMSCRIPTEN" | "OS_MAC";
    isMobileUi: boolean;
    inGame?: boolean;
    hasFullScreen?: boolean;
    webPlatformId?: number;
    market?: "eAMT_YorvRegular";
  }
  const phone: Platform = { os: "OS_IOS", isMobileUi: true };
  const web: Platform = { os: "OS_EMSCRIPTEN", isMobileUi: false };
  const android: Platform = { os: "OS_ANDROID", isMobileUi: true, market: "eAMT_YorvRegular" };
  const desktop: Platform = { os: "OS_MAC", isMobileUi: false };

  // The columns hold the rows of the first layout, the main rows of the second, and its pair from
  // left to right. An empty last column means no pair. What stands in the pair is missing from the
  // main rows, and without full screen ABOUT takes the free half.
  test.each<[where: string, on: Platform, v1: string, v2: string, pair: string]>([
    [
      "a phone in the lobby",
      phone,
      "INBOX, SOUND, SETTINGS, BUY, CONTACT US, FAN PAGE",
      "INBOX, BUY, CONTACT US, FAN PAGE",
      "SETTINGS, SOUND",
    ],
    [
      "a phone in a game",
      { ...phone, inGame: true },
      "INBOX, SOUND, SETTINGS, BUY, CONTACT US, GAME INFO",
      "INBOX, BUY, CONTACT US, GAME INFO",
      "SETTINGS, SOUND",
    ],
    [
      "an Android edition with its own payments",
      android,
      "INBOX, SOUND, SETTINGS, BUY, CONTACT US, FAN PAGE, PYMT SETTINGS",
      "INBOX, BUY, CONTACT US, FAN PAGE, PYMT SETTINGS",
      "SETTINGS, SOUND",
    ],
    [
      "a browser with the mobile interface",
      { ...web, isMobileUi: true },
      "INBOX, SOUND, SETTINGS, BUY, CONTACT US, PYMT SETTINGS",
      "INBOX, BUY, CONTACT US, PYMT SETTINGS",
      "SETTINGS, SOUND",
    ],
    [
      "a desktop browser in a game",
      { ...web, inGame: true },
      "INBOX, SOUND, FULLSCREEN, ACCOUNTS, ABOUT, GAME INFO",
      "INBOX, ACCOUNTS, ABOUT, GAME INFO",
      "SCREENSIZE, SOUND",
    ],
    [
      "a desktop browser without full screen",
      { ...web, hasFullScreen: false },
      "INBOX, SOUND, ACCOUNTS, ABOUT",
      "INBOX, ACCOUNTS",
      "ABOUT, SOUND",
    ],
    [
      "a web platform without accounts",
      { ...web, webPlatformId: 25 },
      "INBOX, SOUND, FULLSCREEN, ABOUT",
      "INBOX, ABOUT",
      "SCREENSIZE, SOUND",
    ],
    ["a desktop application", desktop, "INBOX, SOUND", "INBOX", ""],
  ])("on %s", (_where, { os, isMobileUi, inGame, hasFullScreen = true, webPlatformId = 0, market }, v1, v2, pair) => {
    host.replace("OS", engine[os]);
    if (!hasFullScreen) host.replace("JsGameCommon_IsFullScreenModeSupported", () => false);
    const androidMarket = market ? engine.eAndroidMarketType[market] : 0;
    Object.assign(environment, { isMobileUi, webPlatformId, androidMarket });

    // Emptied so that the check below sees only what this one construction logs.
    host.log.length = 0;
    // Made directly, without CppInit: the constructor already creates the items, and their titles
    // need no plates.
    const first = new CMiniSettings(true, inGame);
    expect([titles(first.items), first.m_doubleItem]).toEqual([v1, null]);
    expect(host.log.includes("check fs mode not sp!")).toBe(!hasFullScreen);
    // Switched between two constructions to show that the layout is settled anew for each menu.
    environment.parameters = V2;
    const { items, m_doubleItem: two } = new CMiniSettings(true, inGame);
    // Without a pair the list of halves is empty, and joining it gives the empty string of the
    // table.
    expect([titles(items), titles(two ? [two.itemLeft, two.itemRight] : [])]).toEqual([v2, pair]);
  });

  // The second layout needs a version string that is not above 1.0.0. A missing value or a plain
  // number leaves the first layout in force.
  test.each([
    [undefined, 1],
    [1, 1],
    ["1.0.1", 1],
    ["1.0.0", 2],
    ["0.9", 2],
  ])("with the second layout from version %s on, version 1.0.0 shows layout %i", (version, layout) => {
    environment.parameters = { mini_settings_v2_min_ver: version };
    expect(GetMiniSettingsPath().endsWith("V2/")).toBe(layout === 2);
  });

  it("stand below each other, the pair at the bottom, without the template", () => {
    const heard: string[] = [];
    const listener = new CNode();
    // The handlers must be in place before openMenu, because the create event is raised while the
    // panel is being built.
    for (const name of ["MINI_SETTINGS_CREATE", "MINI_SETTINGS_SHOW", "MINI_SETTINGS_HIDE"] as const) {
      root.AddHandlerForJEvent(eEVENT[name], listener, () => heard.push(name));
    }
    // Enabled before the menu is made, since the row for the chat is created in the constructor or
    // not at all.
    chat.isEnabled = true;
    const menu = openMenu(V2);
    expect(shownRows(menu)).toEqual(["INBOX", "HOST CHAT", "BUY", "CONTACT US", "FAN PAGE", "SETTINGS + SOUND"]);
    // Sound is on screen but is a half of the pair, and IsSettingAvailable looks through the main
    // rows alone. GetPanel returns null for it for the same reason.
    expect([menu.IsSettingAvailable(eMS_ID.kBuy), menu.IsSettingAvailable(eMS_ID.kSound)]).toEqual([true, false]);
    expect(menu.GetPanel(eMS_ID.kBuy)).toBe(item(menu, "BUY").plate!.engineHandle);
    expect(menu.GetPanel(eMS_ID.kSound)).toBeNull();
    expect(item(menu, "CONTACT US").button!.GetName()).toBe("btn_minisettings_contactus");
    screen.topPanel!.menu.turn(false);
    expect(heard).toEqual(["MINI_SETTINGS_CREATE", "MINI_SETTINGS_SHOW", "MINI_SETTINGS_HIDE"]);
  });

  it("are drawn when the menu opens, or when somebody asks for one", () => {
    chat.isEnabled = true;
    screen.buildTopPanel();
    const told = host.record("JsMiniSettings_NewChatMessage");
    const menu = CMiniSettings.Get()!;
    // The engine hears of the messages although nothing is drawn: the menu watches the chat from
    // CppInit on, and 3 is more than the 0 it started with.
    chat.receive(3);
    expect([told.length, menu.items.some(({ plate }) => plate)]).toEqual([1, false]);
    // Asking for one plate draws all the rows. Opening the menu afterwards must keep that plate,
    // as the engine may already hold its handle.
    const panel = menu.GetPanel(eMS_ID.kInbox);
    expect(panel).not.toBeNull();
    CTopPanel.Get()!.MiniSettingsPressed();
    expect([menu.GetPanel(eMS_ID.kInbox), badge(menu, "HOST CHAT")]).toEqual([panel, "3"]);
  });

  it("shrink to the screen on phones only", () => {
    const path = "Data/Graphics/TopPanel/JS_Mini_Settings/main/main_menu";
    // The menu becomes 1000 high. The expected scale is the screen height divided by that, so 0.75
    // stands for a screen of 750.
    host.art({ [path]: { ...miniSettingsArt[path], size: [600, 1000] } });
    // Taken before the replacement, which would otherwise call itself for the other nodes.
    const { JsSpriteGetSize } = engine;
    const rootHandle = root.engineHandle;
    // The root reports no size here. If the screen height came from this call it would be 0, and
    // the menu would keep its scale of 1.
    host.replace("JsSpriteGetSize", (node) => (node === rootHandle ? [0, 0] : JsSpriteGetSize(node)));
    expect(openMenu().GetResources()!.GetScale()).toEqual([0.75, 0.75]);
    // The art is still too tall, so a scale of 1 shows that the desktop interface skips the
    // shrinking.
    environment.isMobileUi = false;
    expect(openMenu().GetResources()!.GetScale()).toEqual([1, 1]);
    host.art({ [path]: miniSettingsArt[path]! });
  });

  it("are there although the pair can't be made, and a feature fails that hears of it", () => {
    const path = "Data/Graphics/TopPanel/JS_Mini_SettingsV2/main/plate_settings";
    // Empty art makes the footer fail. The menu draws each row and the footer in an attempt of its
    // own, so the main rows survive.
    host.art({ [path]: {} });
    const listener = new CNode();
    // Registered ahead of the counting handler, which is reached only if the event goes on after
    // an error.
    root.AddHandlerForJEvent(eEVENT.MINI_SETTINGS_SHOW, listener, () => {
      throw new Error("another team's mistake");
    });
    let shown = 0;
    root.AddHandlerForJEvent(eEVENT.MINI_SETTINGS_SHOW, listener, () => shown++);
    expect([shownRows(openMenu(V2))[0], shown]).toEqual(["INBOX", 1]);
    // The root outlives this test, so without this the failing handler would stay on it and hear
    // the menus of later tests.
    listener.Delete();
    host.art({ [path]: miniSettingsArt[path]! });
  });

  it("leave room for the player's profile", () => {
    const menu = openMenu();
    const shown = () => menu.GetPlayerButton()!.FirstLayer("profile")!.GetActive();
    menu.ProfileActivation(true);
    expect([menu.GetResources()!.GetLoopPoint()!.GetName(), shown()]).toEqual(["head_open", true]);
    menu.ProfileActivation(false);
    expect([menu.GetResources()!.GetLoopPoint()!.GetName(), shown()]).toEqual(["head_close", false]);
  });

  it("refuse what they don't know", () => {
    const message = "Cannot construct CMiniSettings instance from not appropriate arg type";
    expect(() => new CMiniSettings(false as never)).toThrow(new TypeError(message));
    const unknown = "Unable to instantiate MiniSettingsItem for unknown type=0";
    expect(() => MiniSettingsItem.Create(eMS_ID.kNaN)).toThrow(new TypeError(unknown));
    // Null is a regular answer for a known type that is not on offer now, here because the chat is
    // disabled. The menu's constructor leaves such types out.
    expect(MiniSettingsItem.Create(eMS_ID.kVipChat)).toBeNull();
  });
});

describe("a tap", () => {
  // Rounds the layer times to tenths, because adding up frame steps does not give exact fractions.
  const stands = (layers: AELayer[]) => layers.map((layer) => Math.round(layer.GetCurrentTime() * 10) / 10);

  it("turns a switch, which takes no more taps until it stands", () => {
    const menu = openMenu();
    const sound = item(menu, "SOUND");
    const told = host.record("JsMiniSettings_OnSound");
    const switches = sound.plate!.FindLayers("switch_anim");
    expect(stands(switches)).toEqual([0, 0, 0]);

    host.press(sound.button);
    host.advance(0.3);
    // At 0.3 the turn towards 0.5 is still under way, so the button refuses the tap. The engine's
    // record at the end accordingly holds two calls, not three.
    expect(host.press(sound.button)).toBe(false);
    host.advance(0.5);
    // Time 0 of these animations is the state on, and 0.5 is off.
    expect([account.hasSound, stands(switches), stands(sound.animChange)]).toEqual([
      false,
      [0.5, 0.5, 0.5],
      Array(6).fill(0.5),
    ]);
    host.press(sound.button);
    host.advance(1);
    expect([told, stands(sound.animChange)]).toEqual([[[false], [true]], Array(6).fill(0)]);
  });

  it("cuts the turn of an icon and goes back from where it stands", () => {
    const sound = openMenu(V2).m_doubleItem!.itemRight;
    host.press(sound.button);
    host.advance(0.3);
    expect(stands(sound.animChange)).toEqual([0.3, 0.3, 0.3]);
    // Unlike the switch of the first layout, the icon accepts a tap in mid turn. It stood at 0.3
    // and runs backwards, so 0.1 later it is at 0.2, and it stops at 0.
    host.press(sound.button);
    host.advance(0.1);
    expect(stands(sound.animChange)).toEqual([0.2, 0.2, 0.2]);
    host.advance(1);
    expect([stands(sound.animChange), account.hasSound]).toEqual([[0, 0, 0], true]);

    // Changed behind the menu's back. Opening it again puts the icon straight to the off position,
    // without any time passing.
    account.hasSound = false;
    reopen();
    expect(stands(sound.animChange)).toEqual([0.5, 0.5, 0.5]);
  });

  it("opens a screen of the engine", () => {
    const menu = openMenu(V2);
    // Emptied so that only the screens opened by the taps below are compared.
    environment.opened.length = 0;
    for (const row of menu.items) host.press(row.button);
    host.press(menu.m_doubleItem!.itemLeft.button);
    expect(environment.opened).toEqual(["inbox", "cashier", "support", "fan page", "settings"]);
  });

  it("opens the inbox and the store of the client, and the pay table of the game", () => {
    const owner = new CNode();
    const told: unknown[] = [];
    // The length returned by push is above 0, so the callback returns true for each message. The
    // engine's own inbox stays closed, as the empty list of opened screens shows.
    FeatureMessageManager.Subscribe("Inbox", owner, (message) => told.push(message) > 0);
    root.AddHandlerForEvent(engine.EVENT_OPEN_CASHIER, owner, () => told.push("store"));
    openMenu();
    const game = host.get(SlotMachines).open();
    host.until(() => game.isReady);
    game.setPayTable(new EnginePayTable(host.world));
    CTopPanel.Get()!.MiniSettingsPressed();
    environment.opened.length = 0;
    // The menu is fetched again here, because opening the game has replaced the one from the
    // lobby.
    for (const title of ["INBOX", "BUY", "GAME INFO"]) host.press(item(CMiniSettings.Get()!, title).button);
    expect([told, game.payTable!.isVisible, environment.opened]).toEqual([[{ command: 0 }, "store"], true, []]);
    host.get(SlotMachines).close();
    owner.Delete();
  });

  it("opens the pay table only while the game has one", () => {
    const lobbyMenu = openMenu();
    host.get(SlotMachines).open();
    CTopPanel.Get()!.MiniSettingsPressed();
    const menu = CMiniSettings.Get()!;
    // The engine's node of the lobby menu is gone, but its items remain, so it can still answer
    // that it had no pay table row.
    expect([lobbyMenu.proxy, lobbyMenu.IsSettingAvailable(eMS_ID.kPaytable)]).toEqual([null, false]);
    const info = item(menu, "GAME INFO");
    // The button and the shade are opposites: a row that can't be used is disabled and has its
    // shade active.
    const look = () => [info.button!.GetEnabled(), info.plate!.FirstLayer("shade")!.GetActive()];
    expect(look(), "the machine is still opening").toEqual([false, true]);
    let hasPayTable = true;
    host.replace("JsMiniSettings_AvailablePaytable", () => hasPayTable);
    // Needed because the row asks for the pay table when the menu is shown, not continuously.
    reopen();
    expect(look()).toEqual([true, false]);
    // The pay table disappears while the menu is open. The button still takes the tap, and the row
    // then shades itself.
    hasPayTable = false;
    expect(host.press(info.button)).toBe(true);
    expect(look()).toEqual([false, true]);
    host.get(SlotMachines).close();
  });

  it("takes up the whole screen, and the row follows when the browser gives it back", () => {
    host.replace("OS", engine.OS_EMSCRIPTEN);
    environment.isMobileUi = false;
    const row = item(openMenu(), "FULLSCREEN");
    host.press(row.button);
    host.advance(1);
    expect([environment.isFullScreen, row.state, stands(row.animChange)]).toEqual([true, true, Array(6).fill(0)]);
    // Stands for leaving full screen by the browser's own means. The event reaches the handler
    // that drawRow has put on this row, and the animation jumps to 0.5 at once.
    environment.setFullScreen(false);
    expect([row.state, stands(row.animChange)]).toEqual([false, Array(6).fill(0.5)]);
  });

  test("half of a pair that has no full screen takes none", () => {
    // Puts the second layout in force, on which the path of the plate below depends.
    openMenu(V2);
    const plate = new CAEPlayer(`${GetMiniSettingsPath()}main/plate_screensize.xae`);
    // Made by hand, since the menu itself would pair settings with sound on this platform.
    const pair = MiniSettingsDoubleItem.Create(eMS_ID.kFullScreen, eMS_ID.kSound);
    pair.Init(plate);
    expect([pair.itemLeft.button!.GetEnabled(), pair.itemRight.button!.GetEnabled()]).toEqual([false, true]);
  });
});

// The title follows the VIP state alone. The other icon needs both a VIP player and platform 22,
// so the first case keeps the ordinary one.
test.each([
  [false, 22, "HOST CHAT", "icons/vip.xae"],
  [true, 0, "VIP CHAT", "icons/vip.xae"],
  [true, 22, "VIP CHAT", "icons/vip_plus.xae"],
])("the chat of a VIP player (%s) on web platform %i is the %s", (isVip, platform, title, icon) => {
  Object.assign(account, { isVip });
  environment.webPlatformId = platform;
  chat.isEnabled = true;
  const menu = openMenu();
  const row = item(menu, title);
  expect(row.iconPath).toBe(icon);
  expect(row.plate!.FirstFontLabel("normal_plate/plate_text_vip_", true)!.GetVisible()).toBe(true);
  let shown = 0;
  host.replace("JsVipChatManager_ShowPopup", () => {
    shown++;
  });
  host.press(row.button);
  expect(shown).toBe(1);
});

describe("the bonus for purchases outside of the store", () => {
  it("stands below the pair and follows the player's profile", () => {
    // The profile arrives before the menu is made, so the bonus has to start from data that is
    // already there.
    account.receiveDomain("user_profile", '{"name":"Ann","dtcToggleEnabled":true}');
    expect(openMenu(V2).m_kivBonusItem).toBeNull();
    Object.assign(external, { isInitialized: true, isFlowActive: true, isToggleEnabled: true });
    // The footer is skipped altogether when there is no pair, even with all three conditions of
    // the bonus met.
    expect(openMenu().m_kivBonusItem, "only with a pair").toBeNull();
    const menu = openMenu(V2);
    const bonus = menu.m_kivBonusItem!;
    expect(shownRows(menu).slice(-2)).toEqual(["SETTINGS + SOUND", "KIV BONUS"]);
    expect(menu.GetPanel(eMS_ID.kKivBonus)).toBe(bonus.plate!.engineHandle);
    expect(bonus.state).toBe(true);

    host.press(bonus.button);
    host.advance(1);
    // The tap writes the whole profile back with one field changed; the name must not get lost.
    expect(JSON.parse(account.domain("user_profile"))).toEqual({ name: "Ann", dtcToggleEnabled: false });
    account.receiveDomain("user_profile", '{"dtcToggleEnabled":true}');
    // New profile data changes the state of the item at once, but its icon stays at the off
    // position until the menu is shown again.
    expect(bonus.animChange[0]!.GetCurrentTime()).toBe(0.5);
    reopen();
    expect(bonus.animChange[0]!.GetCurrentTime()).toBe(0);
    // The profile can be the JSON value null. The bonus then counts as off and nothing is thrown.
    account.receiveDomain("user_profile", "null");
    expect(bonus.state).toBe(false);

    environment.opened.length = 0;
    host.press(bonus.plate!.FirstButton("btn_info"));
    expect(environment.opened).toEqual(["bonus info"]);
  });
});

describe("a feature", () => {
  // Makes a new player for each call, because the menu takes the icon over and it can't be handed
  // in twice.
  const icon = () => new CAEPlayer(featureIcon);
  const { FRONT, BACK, PELLIVAR } = eCustomFeaturePlace;

  it("puts rows between the others, which go with its node", () => {
    chat.isEnabled = true;
    const menu = openMenu(V2);
    const pressed: unknown[] = [];
    const nodes = new Map<string, CNode>();
    const add = (name: string, place?: number) => {
      const node = new CNode();
      const player = icon();
      nodes.set(name, node);
      menu.AddCustomFeatureItem(name, name, player, ({ title }) => pressed.push(title), node, place);
      // The icon passed in no longer has an engine node afterwards, so a feature must not go on
      // using it.
      expect(player.proxy).toBeNull();
    };
    add("back");
    add("pellivar", PELLIVAR);
    add("front", FRONT);
    const own = ["INBOX", "HOST CHAT", "BUY", "CONTACT US", "FAN PAGE"];
    const [inbox, vip, ...others] = own;
    // The chat is enabled, so PELLIVAR gives index 1 + 1 = 2, right behind HOST CHAT. The later
    // FRONT row goes in at 0 and moves the others down by one.
    expect(shownRows(menu)).toEqual(["front", inbox, vip, "pellivar", ...others, "back", "SETTINGS + SOUND"]);

    nodes.get("front")!.Delete();
    nodes.get("pellivar")!.Delete();
    menu.RemoveCustomFeatureItem("unknown");
    expect(shownRows(menu)).toEqual([...own, "back", "SETTINGS + SOUND"]);
    // There are six main rows now, so BACK gives index 6 and box item 6 + 2 = 8. That was the
    // place of the pair, which moves on to 9 and stays at the bottom.
    add("last", BACK);
    add("first", FRONT);
    expect(shownRows(menu)).toEqual(["first", ...own, "back", "last", "SETTINGS + SOUND"]);
    for (const name of ["last", "back", "first"]) host.press(item(menu, name).button);
    expect(pressed).toEqual(["last", "back", "first"]);
  });

  it("finds a place also when the chat came after the menu", () => {
    environment.isMobileUi = false;
    const menu = openMenu(V2);
    chat.isEnabled = true;
    // With the chat enabled by now the index would be 2, but this menu has a single row and none
    // for the chat. The index is limited to 1, the end of the list.
    menu.AddCustomFeatureItem("clubs", "CLUBS", icon(), () => {}, menu, PELLIVAR);
    expect(shownRows(menu)).toEqual(["INBOX", "CLUBS"]);
  });

  it("can't be used while the game loads, if it wants so", () => {
    const menu = openMenu(V2);
    const ui = host.get(InterfaceHost);
    menu.AddCustomFeatureItem("clubs", "CLUBS", icon(), () => {}, menu);
    // The last argument keeps this row usable while the game loads; the row above leaves it at its
    // default of true.
    menu.AddCustomFeatureItem("news", "NEWS", icon(), () => {}, menu, BACK, false);
    const enabled = () => ["CLUBS", "NEWS"].map((title) => item(menu, title).button!.GetEnabled());
    ui.isLoading = true;
    reopen();
    expect(enabled()).toEqual([false, true]);
    ui.isLoading = false;
    reopen();
    expect(enabled()).toEqual([true, true]);
  });

  it("counts on rows and on the menu button", () => {
    const menu = openMenu(V2);
    const { menu: shown } = screen.topPanel!;
    const feature = new CNode();
    // The counter may come before its row. It is kept under the title and drawn when a row with
    // that title is added.
    menu.SetExtraCounter("CLUBS", 2, feature);
    menu.AddCustomFeatureItem("clubs", "CLUBS", icon(), () => {}, feature);
    expect(badge(menu, "CLUBS")).toBe("2");
    const counts = [0, 7, 99, 250].map((count) => {
      menu.SetExtraCounter("CLUBS", count, feature);
      return [badge(menu, "CLUBS"), shown.counter];
    });
    // The badge is cut to "99+" above 99 while the menu button receives the full sum, and 0 hides
    // the badge.
    expect(counts).toEqual([
      [null, 0],
      ["7", 7],
      ["99", 99],
      ["99+", 250],
    ]);
    // No row has this title, yet the 3 is part of the sum for the menu button.
    menu.SetExtraCounter("nowhere", 3, new CNode());
    // With the last argument false the 4 is left out of the sum, so just the 3 of "nowhere"
    // remains.
    menu.SetExtraCounter("CLUBS", 4, feature, false);
    expect([menu.GetExtraCountersSum(), shown.counter]).toEqual([3, 3]);

    const news = new CNode();
    menu.AddCustomFeatureItem("news", "NEWS", icon(), () => {}, feature);
    expect(badge(menu, "NEWS")).toBeNull();
    // Counters are matched to rows by the exact title, so "news" draws nothing on the row NEWS. It
    // still counts: 3 + 5 + 2 = 10.
    menu.SetExtraCounter("news", 5, feature);
    menu.SetExtraCounter("NEWS", 2, news);
    expect(shown.counter).toBe(10);
    // The node's deletion drops the 2 of NEWS, hence 10 - 2 = 8. The badge keeps its old number,
    // because only counters that still exist are drawn.
    news.Delete();
    expect([menu.GetExtraCountersSum(), shown.counter, badge(menu, "NEWS")], "not drawn anew").toEqual([8, 8, "2"]);
    menu.SetExtraCounter("NEWS", 6, feature);
    // Removing a row also drops the counter stored under its feature name, here the 5 of "news".
    // The 6 is stored under the title NEWS and survives, so the sum is 3 + 6 = 9 and the new row
    // shows it.
    menu.RemoveCustomFeatureItem("news");
    menu.AddCustomFeatureItem("news", "NEWS", icon(), () => {}, feature, FRONT);
    expect([shown.counter, badge(menu, "NEWS")], "the row has only moved").toEqual([9, "6"]);
  });

  it("adds nothing to the first layout, nor to a menu that is gone", () => {
    const asked = host.record("JsMiniSettings_OnCounterRefreshRequired");
    const menu = openMenu();
    const rows = menu.items.length;
    const tryIt = () => {
      const player = icon();
      menu.AddCustomFeatureItem("clubs", "CLUBS", player, () => {}, root);
      menu.SetExtraCounter("INBOX", 3, root);
      return [player.proxy, menu.items.length, menu.GetExtraCountersSum()];
    };
    expect(tryIt()).toEqual([null, rows, 0]);
    // From here on the layout would allow rows and counters, so the second refusal can come only
    // from the deleted menu.
    environment.parameters = V2;
    screen.topPanel!.delete();
    // The deleted menu is still handed out, so callers can reach it, and its methods have to cope
    // with that.
    expect(CMiniSettings.Get()).toBe(menu);
    expect(tryIt()).toEqual([null, rows, 0]);
    // These calls must neither throw nor ask the engine to refresh the number on the button.
    menu.RefreshInboxCounter(2);
    menu.RefreshChatCounter();
    menu.RefreshExtraCounters();
    menu.RemoveCustomFeatureItem("clubs");
    expect([asked, menu.GetPanel(eMS_ID.kInbox), menu.GetPlayerButton()]).toEqual([[], null, null]);
  });
});

describe("the badges", () => {
  it("count the envelopes that can be claimed", () => {
    const { envelopes } = host.get(Envelopes);
    // Changes the player's own list in place. One of the two envelopes can be claimed, hence the
    // badge of 1.
    envelopes.splice(0, envelopes.length, { isClaimable: true }, { isClaimable: false });
    const menu = openMenu();
    expect(badge(menu, "INBOX")).toBe("1");
    // An explicit 0 hides the badge; a negative number would count the envelopes again.
    menu.RefreshInboxCounter(0);
    expect(badge(menu, "INBOX")).toBeNull();
    menu.RefreshInboxCounter(120);
    expect(badge(menu, "INBOX")).toBe("99+");
  });

  it("count the messages of the chat, and tell the engine of new ones", () => {
    chat.isEnabled = true;
    const menu = openMenu();
    const told = host.record("JsMiniSettings_NewChatMessage");
    // A report needs more messages than before: 0 to 3 and 2 to 5 are reported, while the drop
    // from 3 to 2 just changes the badge.
    const seen = [0, 3, 2, 5].map((unread) => {
      chat.receive(unread);
      return [badge(menu, "HOST CHAT"), told.length];
    });
    expect(seen).toEqual([
      [null, 0],
      ["3", 1],
      ["2", 1],
      ["5", 2],
    ]);
  });
});

test("without a menu of the client the top panel answers with the engine's node alone", () => {
  screen.buildTopPanel();
  const { statics } = engine.global_objects;
  // A copy without the menu, so CMiniSettings.Get() finds nothing, although the engine's node of
  // the menu exists.
  host.replace("global_objects", { ...engine.global_objects, statics: { ...statics, miniSettings: undefined } });
  const bare = CTopPanel.Get()!.GetMiniSettings()!;
  // Around an existing node the constructor returns before it sets any fields, so items is
  // undefined and not an empty list.
  expect([bare.engineHandle, bare.items]).toEqual([screen.topPanel!.menu, undefined]);
});
