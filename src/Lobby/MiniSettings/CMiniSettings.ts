import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { CVipChatManager } from "#Common/CVipChatManager";
import { EnvelopeManager } from "#Common/EnvelopeManager";
import { ExternalPurchaseModule } from "#Common/Purchases/ExternalPurchaseModule";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { raiseForAll } from "#CorvelFramework/JEvent";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { statics } from "#CorvelFramework/Utils/kept";
import { rebind } from "#CorvelFramework/Utils/rebind";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { takeOver } from "#CorvelFramework/Utils/takeOver";
import { engine, type Handle } from "#engine";
import type { MiniSettingsCalls } from "#engine/client";
import { eEVENT } from "#JEventsIds";
import { badgeLabels, badgeLayers, drawBadge } from "#Lobby/MiniSettings/badges";
import { ExtraCounter } from "#Lobby/MiniSettings/ExtraCounter";
import { MiniSettingsDoubleItem } from "#Lobby/MiniSettings/MiniSettingsDoubleItem";
import { eMS_ID, GetMiniSettingsPath, IsMiniSettingsV2Enabled } from "#Lobby/MiniSettings/MiniSettingsIds";
import { type ItemFunction, isKivBonusOn, MiniSettingsItem } from "#Lobby/MiniSettings/MiniSettingsItem";
import { MiniSettingsItemCustomFeature } from "#Lobby/MiniSettings/MiniSettingsItemCustomFeature";
import { addBackMenu } from "#Lobby/MiniSettings/MiniSettingsParsers";
import { platformRows } from "#Lobby/MiniSettings/platformRows";

declare module "#engine/globalObjects" {
  interface Statics {
    miniSettings?: CMiniSettings;
  }
}

/** Where a feature's row is added. */
export const eCustomFeaturePlace = {
  BACK: -1,
  FRONT: 0,
  /** Behind the inbox and the VIP chat. */
  PELLIVAR: 1,
} as const;

/**
 * The menu that drops from the menu button of the top panel. The engine opens and closes it; the client decides on its
 * rows, and draws them once somebody sees or asks for them: most menus are never opened. Features add rows and counters
 * of their own while the second layout is in force.
 */
export class CMiniSettings extends CSprite implements MiniSettingsCalls {
  // Only a menu that the client has made has these fields; a wrapper of the engine's own node has none.
  m_res!: CAEPlayer | null;
  m_playerBtn!: CAEPlayer | null;
  m_inboxCounters!: AELayer[];
  m_inboxLabel!: CBMFontLabel[];
  m_chatCounters!: AELayer[];
  m_chatLabel!: CBMFontLabel[];
  /** The main rows in their order. */
  items!: MiniSettingsItem[];
  m_doubleItem!: MiniSettingsDoubleItem | null;
  m_kivBonusItem!: MiniSettingsItem | null;
  m_extraCounters!: Map<string, ExtraCounter>;
  chatUnreadMessegesCount!: number;

  /** With true, makes a new menu, on a node of its own until `CppInit` gets the engine's. */
  constructor(arg: true | CProxy, inGame = false) {
    if (arg !== true && !isInstance(arg, CProxy)) throw wrongArgument("CMiniSettings");
    super(arg === true ? undefined : arg);
    if (arg !== true) return;
    const { rows, pair } = platformRows(inGame);
    this.m_res = null;
    this.m_playerBtn = null;
    this.m_inboxCounters = [];
    this.m_inboxLabel = [];
    this.m_chatCounters = [];
    this.m_chatLabel = [];
    this.items = rows.flatMap((type) => MiniSettingsItem.Create(type) ?? []);
    this.m_doubleItem = pair && MiniSettingsDoubleItem.Create(...pair);
    this.m_kivBonusItem = null;
    this.m_extraCounters = new Map();
    this.chatUnreadMessegesCount = -1;
  }

  static Get(): CMiniSettings | null {
    const { miniSettings } = statics();
    return miniSettings ? rebind(miniSettings, CMiniSettings) : null;
  }

  // Called by the engine

  /** Takes the engine's node of the menu and the player of the menu button. */
  CppInit(miniSettingsObj: Handle, playerProxy: Handle) {
    takeOver(this, miniSettingsObj);
    this.SetJsObject();
    engine.LOG(`create miniSettings = ${CMiniSettings.Get()}`);

    this.m_playerBtn = new CAEPlayer(new CProxy(playerProxy));
    this.m_playerBtn.SetOnDeleteHandler(this, () => {
      this.m_playerBtn = null;
    });

    this.m_res = new CAEPlayer(`${GetMiniSettingsPath()}main/main_menu.xae`);
    this.AddChild(this.m_res);

    if (this.IsSettingAvailable(eMS_ID.kVipChat)) watchChat(this);
    tellFeatures(eEVENT.MINI_SETTINGS_CREATE);
  }

  OnShow() {
    drawRows(this);
    this.RefreshInboxCounter();
    this.RefreshChatCounter();
    for (const item of this.items) item.showFunc?.(item);
    this.m_doubleItem?.OnShow();
    this.m_kivBonusItem?.showFunc?.(this.m_kivBonusItem);
    tellFeatures(eEVENT.MINI_SETTINGS_SHOW);
  }

  OnHide() {
    tellFeatures(eEVENT.MINI_SETTINGS_HIDE);
  }

  /** Makes room for the player's profile at the head of the menu. */
  ProfileActivation(isEnable: boolean) {
    this.m_playerBtn?.SetActivateState(isEnable ? "profile" : "lines", "opener");
    this.m_res?.SetLoopPointByName(isEnable ? "head_open" : "head_close", true);
  }

  /** Whether there is a main row of this kind of `eMS_ID`. */
  IsSettingAvailable(type: number): boolean {
    return this.items.some((item) => item.type === type);
  }

  /** Returns the plate of a main row, or that of the bonus, to the engine. */
  GetPanel(type: number): Handle | null {
    drawRows(this);
    const item = [...this.items, this.m_kivBonusItem].find((other) => other?.type === type);
    return item?.plate?.proxy?.Get() ?? null;
  }

  GetResources(): CAEPlayer | null {
    drawRows(this);
    return this.m_res;
  }

  GetPlayerButton(): CAEPlayer | null {
    return this.m_playerBtn;
  }

  // Rows. In the layout box, item 1 is the hidden template; the main rows follow, then the footer.

  ItemIndexToDboxIndex(index: number): number {
    return index + 2;
  }

  AddItem(item: MiniSettingsItem, index = this.items.length) {
    drawRows(this);
    this.items.splice(Math.max(0, index), 0, item);
    this.UpdateDboxAlignment();
  }

  /** Builds the row of the item at this place of `items`. */
  AddMiniSettingsItemPlate(index: number) {
    const number = this.ItemIndexToDboxIndex(index);
    const row = listOf(this).CreateDboxItemCopy(1, number)!;
    listOf(this).SetVisibleDboxItem(number, true);
    const plate = AELayerSource.GetAEPlayer(row)!;
    addBackMenu(plate, "centre");
    this.items[index]!.Init(plate);
  }

  UpdateDboxAlignment() {
    if (isBuilt(this)) listOf(this).DboxAlignment();
  }

  /** In the mobile interface, a menu that is taller than the screen shrinks to it. */
  UpdateMobileUiScale() {
    if (!isBuilt(this) || !CCommon.UseMobileUi()) return;
    const [, height] = this.m_res!.GetSize();
    const [, screenHeight] = CCasinoSceneManager.Get().GetScreenSize();
    if (height <= screenHeight || screenHeight <= 0) return;
    this.m_res!.SetScale([screenHeight / height, screenHeight / height]);
  }

  // Rows of features. A menu that the engine has deleted takes no more rows and counters.

  /**
   * Adds a row, until `node` is deleted. The menu takes over `icon`; `pressFunc` gets the row's item after each tap.
   * `place` is a member of `eCustomFeaturePlace`.
   */
  AddCustomFeatureItem(
    featureName: string,
    title: string,
    icon: CAEPlayer,
    pressFunc: ItemFunction,
    node: CNode,
    place: number = eCustomFeaturePlace.BACK,
    disableOnPreloader = true,
  ) {
    if (!isBuilt(this) || !IsMiniSettingsV2Enabled()) {
      SAFE_DELETE_NODE(icon);
      return;
    }
    const item = new MiniSettingsItemCustomFeature(featureName, title, icon, disableOnPreloader);
    item.pressFunc = pressFunc;
    const index = this.CustomFeaturePlaceToIndex(place);
    this.AddItem(item, index);
    node.SetOnDeleteHandler(this, () => this.RemoveCustomFeatureItem(featureName));
    this.AddMiniSettingsItemPlate(index);
    drawExtraCounters(this);
    this.UpdateDboxAlignment();
  }

  RemoveCustomFeatureItem(featureName: string) {
    if (!isBuilt(this)) return;
    const index = this.items.findIndex(
      (item) => isInstance(item, MiniSettingsItemCustomFeature) && item.featureName === featureName,
    );
    if (index < 0) return;
    this.items.splice(index, 1);
    const list = listOf(this);
    list.DeleteDboxItem(this.ItemIndexToDboxIndex(index));
    // Numbers the rows below anew, without the gap.
    list.RearrangeDboxItems(list.GetDboxItems());
    this.UpdateDboxAlignment();
    if (this.m_extraCounters.delete(featureName)) this.RefreshExtraCounters();
  }

  CustomFeaturePlaceToIndex(place: number): number {
    if (place === eCustomFeaturePlace.FRONT) return 0;
    if (place === eCustomFeaturePlace.BACK) return this.items.length;
    // The chat may have been enabled only after the menu was made, which then has no row for it.
    return Math.min(place + (CVipChatManager.Get()?.IsEnabled() ? 1 : 0), this.items.length);
  }

  // Counters

  /** Shows `val` on the inbox row; with a negative number, how many envelopes there are to claim. */
  RefreshInboxCounter(val = -1) {
    if (!isBuilt(this)) return;
    const count = val < 0 ? EnvelopeManager.Get().GetNumEnvelopes(true) : val;
    drawBadge(this.m_inboxCounters, this.m_inboxLabel, count);
  }

  RefreshChatCounter() {
    if (isBuilt(this)) drawBadge(this.m_chatCounters, this.m_chatLabel, this.chatUnreadMessegesCount);
  }

  /** Shows a number on the row titled `name`. With `showOnTop`, the menu button counts it until `node` is deleted. */
  SetExtraCounter(name: string, counter: number, node: CNode, showOnTop = true) {
    if (!isBuilt(this) || !IsMiniSettingsV2Enabled()) return;
    const drop = () => this.m_extraCounters.delete(name) && this.RefreshExtraCounters();
    if (!this.m_extraCounters.has(name)) node.SetOnDeleteHandler(this, drop);
    this.m_extraCounters.set(name, new ExtraCounter(counter, showOnTop));
    this.RefreshExtraCounters();
  }

  RefreshExtraCounters() {
    if (!isBuilt(this)) return;
    drawExtraCounters(this);
    engine.JsMiniSettings_OnCounterRefreshRequired();
  }

  /** Returns the sum that features add to the number on the menu button. */
  GetExtraCountersSum(): number {
    let sum = 0;
    for (const { count, showOnTopPanel } of this.m_extraCounters.values()) if (showOnTopPanel) sum += count;
    return sum;
  }
}

/** False before `CppInit` and after the engine has deleted the menu. */
function isBuilt({ m_res }: CMiniSettings): boolean {
  return Boolean(m_res?.proxy);
}

function listOf({ m_res }: CMiniSettings): AELayer {
  return m_res!.FirstLayer("list")!;
}

function drawRows(menu: CMiniSettings) {
  if (!isBuilt(menu) || menu.items.some(({ plate }) => plate)) return;
  const template = new CAEPlayer(`${GetMiniSettingsPath()}main/plate.xae`);
  menu.m_res!.FirstLayer("ph_plate")!.ChangeSource(template, engine.ETtype.ET_AEPlayer);
  for (const [index, item] of menu.items.entries()) attempt(`No row ${item.title}`, () => drawRow(menu, item, index));
  attempt("No foot of the menu", () => drawFooter(menu));
  listOf(menu).SetVisibleDboxItem(1, false);
  drawExtraCounters(menu);
  menu.UpdateDboxAlignment();
  menu.UpdateMobileUiScale();
}

function drawRow(menu: CMiniSettings, item: MiniSettingsItem, index: number) {
  menu.AddMiniSettingsItemPlate(index);
  const plate = item.plate!;
  if (item.type === eMS_ID.kInbox) {
    menu.m_inboxCounters = badgeLayers(plate);
    menu.m_inboxLabel = badgeLabels(plate);
  } else if (item.type === eMS_ID.kVipChat) {
    menu.m_chatCounters = badgeLayers(plate);
    menu.m_chatLabel = badgeLabels(plate);
  } else if (item.type === eMS_ID.kFullScreen) {
    const root = CCasinoSceneManager.Get();
    root.AddHandlerForEvent(engine.EVENT_WEB_FULLSCREEN, plate, () => item.showFunc?.(item));
  }
}

/** Draws the last row of the second layout, with two items, and below it the bonus for purchases outside the store. */
function drawFooter(menu: CMiniSettings) {
  if (!menu.m_doubleItem) return;
  const hasBonus =
    ExternalPurchaseModule.IsFlowActive() &&
    ExternalPurchaseModule.IsInitialized() &&
    ExternalPurchaseModule.IsToggleEnabled();
  const row = listOf(menu).CreateDboxItemCopy(1)!;
  const layout = CCommon.UseMobileUi() ? "plate_settings" : "plate_screensize";
  const plate = changePlate(row, layout, hasBonus ? "centre,bottom_2" : "bottom");
  row.SetAEUpdate(false);
  menu.m_doubleItem.Init(plate);
  if (hasBonus) drawKivBonus(menu);
}

function drawKivBonus(menu: CMiniSettings) {
  const item = MiniSettingsItem.Create(eMS_ID.kKivBonus)!;
  menu.m_kivBonusItem = item;
  CUser.Get().AddDomainOnDataChangeHandler("user_profile", menu, (profile) => {
    item.state = isKivBonusOn(profile);
  });
  const plate = changePlate(listOf(menu).CreateDboxItemCopy(1)!, "plate_kiv_bonus", "bottom");
  item.Init(plate);
  plate.FirstButton("btn_info")?.SetOnPressHandler(menu, () => engine.JsMiniSettings_OnKivBonusInfo());
}

function drawExtraCounters({ items, m_extraCounters }: CMiniSettings) {
  for (const [name, { count }] of m_extraCounters) {
    const plate = items.find((item) => item.title === name)?.plate;
    if (plate) drawBadge(badgeLayers(plate), badgeLabels(plate), count);
  }
}

function tellFeatures(eventId: number) {
  raiseForAll(CCasinoSceneManager.Get()._events?.get(eventId));
}

/** Reports new messages to the engine, also while the menu is closed. */
function watchChat(menu: CMiniSettings) {
  const chat = CVipChatManager.Get();
  menu.chatUnreadMessegesCount = chat?.GetUnreadMessedgesCount() ?? 0;
  chat?.SetOnChangeUnreadMessagesHandler(menu, (count) => {
    if (count > 0 && count > menu.chatUnreadMessegesCount) engine.JsMiniSettings_NewChatMessage();
    menu.chatUnreadMessegesCount = count;
    menu.RefreshChatCounter();
  });
}

/** Gives a row a layout of its own. */
function changePlate(row: AELayer, layout: string, backing: string): CAEPlayer {
  const plate = new CAEPlayer(`${GetMiniSettingsPath()}main/${layout}.xae`);
  row.ChangeSource(plate, engine.ETtype.ET_AEPlayer);
  addBackMenu(plate, backing);
  return plate;
}

engine.global_objects.CreateMiniSettings = (inGame) => {
  const menu = new CMiniSettings(true, inGame);
  statics().miniSettings = menu;
  return menu;
};
