import { CUser } from "#Common/CUser";
import { CVipChatManager } from "#Common/CVipChatManager";
import { IsPlatformVip } from "#Common/Utils/IsPlatformVip";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { eMS_ID, IsMiniSettingsV2Enabled } from "#Lobby/MiniSettings/MiniSettingsIds";
import {
  enablePlate,
  parseInbox,
  parseItem,
  parseSwitch,
  parseVipChat,
  showState,
} from "#Lobby/MiniSettings/MiniSettingsParsers";

export { IsPlatformVip };

/** Fills the plate of an item; returns false if the item has none. */
export type PlateFunction = (item: MiniSettingsItem) => boolean;
export type ItemFunction = (item: MiniSettingsItem) => unknown;

/** One row of the menu: what it shows, what a tap does, and how it refreshes when the menu opens. */
export class MiniSettingsItem {
  type: number = eMS_ID.kNaN;
  plate: CAEPlayer | null = null;
  button: CButton | null = null;
  /** Whether the row's setting is on. Each tap flips this, also on rows without a setting. */
  state = false;
  /** Raised by a tap: the look of the item then moves to its new state. */
  onAnimStateUpdate: JEvent | null = null;
  /** The layers that show the state. */
  animChange: AELayer[] = [];
  /** The name of the item's button in the plate. */
  btnPhName = "";

  constructor(
    public title: string,
    /** The path of the icon in the folder of the menu's layout; empty for no icon. */
    public iconPath: string,
    public parseFunc: PlateFunction,
    public pressFunc: ItemFunction | null = null,
    public showFunc: ItemFunction | null = null,
  ) {}

  /** Makes a row of a kind of `eMS_ID`. Returns null for the VIP chat if the player has none. */
  static Create(type: number): MiniSettingsItem | null {
    const item = newItem(type);
    if (item) item.type = type;
    return item;
  }

  Init(plate: CAEPlayer, btnPhName = "btn_plate") {
    this.plate = plate;
    this.btnPhName = btnPhName;
    this.button = plate.FirstButton(btnPhName)!;
    this.onAnimStateUpdate = new JEvent(this.button);
    this.button.SetName(`btn_minisettings_${this.title.replace(" ", "").toLowerCase()}`);
    this.parseFunc(this);
  }
}

function newItem(type: number): MiniSettingsItem | null {
  switch (type) {
    case eMS_ID.kSound:
      return switchItem(
        "SOUND",
        "icons/sound.xae",
        () => CUser.Get().GetIsSound(),
        ({ state }) => engine.JsMiniSettings_OnSound(state),
      );
    case eMS_ID.kFullScreen:
      return switchItem(
        IsMiniSettingsV2Enabled() ? "SCREENSIZE" : "FULLSCREEN",
        "icons/full_screen.xae",
        () => engine.IsFullscreenMode(),
        ({ state }) => engine.JsMiniSettings_OnFullScreen(state),
      );
    case eMS_ID.kInbox:
      return new MiniSettingsItem("INBOX", "icons/inbox.xae", parseInbox, () => engine.JsMiniSettings_OnInbox());
    case eMS_ID.kSettings:
      return plainItem("SETTINGS", "icons/settings.xae", () => engine.JsMiniSettings_OnSettings());
    case eMS_ID.kBuy:
      return plainItem("BUY", "icons/buy.xae", () => engine.JsMiniSettings_OnBuy());
    case eMS_ID.kContactUs:
      return plainItem("CONTACT US", "icons/contact_us.xae", () => engine.JsMiniSettings_OnContactUs());
    case eMS_ID.kFanPage:
      return plainItem("FAN PAGE", "icons/fun_page.xae", () => engine.JsMiniSettings_OnFanPage());
    case eMS_ID.kAbout:
      return plainItem("ABOUT", "icons/about.xae", () => engine.JsMiniSettings_OnAbout());
    case eMS_ID.kAccounts:
      return plainItem("ACCOUNTS", "icons/accounts.xae", () => engine.JsMiniSettings_OnConnect());
    case eMS_ID.kPYMTSettings:
      return plainItem("PYMT SETTINGS", "icons/about.xae", () => engine.JsMiniSettings_OnPYMTSettingsPage());
    case eMS_ID.kPaytable:
      return payTableItem();
    case eMS_ID.kVipChat:
      return CVipChatManager.Get()?.IsEnabled() ? vipChatItem() : null;
    case eMS_ID.kKivBonus:
      return kivBonusItem();
    default:
      throw new TypeError(`Unable to instantiate MiniSettingsItem for unknown type=${type}`);
  }
}

const plainItem = (title: string, icon: string, press: ItemFunction) =>
  new MiniSettingsItem(title, icon, parseItem, press);

/** Makes a row that is on or off. A switch shows the state; in the second layout, the icon does. */
function switchItem(title: string, icon: string, isOn: () => boolean, press: ItemFunction): MiniSettingsItem {
  const item = new MiniSettingsItem(title, icon, IsMiniSettingsV2Enabled() ? parseItem : parseSwitch, press, () => {
    item.state = isOn();
    showState(item);
  });
  item.state = isOn();
  return item;
}

function payTableItem(): MiniSettingsItem {
  const show = (item: MiniSettingsItem) => enablePlate(item, engine.JsMiniSettings_AvailablePaytable());
  const press = (item: MiniSettingsItem) => {
    engine.JsMiniSettings_OnOpenPaytable();
    show(item);
  };
  return new MiniSettingsItem("GAME INFO", "icons/game_info.xae", parseItem, press, show);
}

function vipChatItem(): MiniSettingsItem {
  const isVip = CUser.Get().GetIsUserVip();
  const icon = isVip && IsPlatformVip() ? "icons/vip_plus.xae" : "icons/vip.xae";
  return new MiniSettingsItem(isVip ? "VIP CHAT" : "HOST CHAT", icon, parseVipChat, () =>
    CVipChatManager.Get()?.ShowPopup(),
  );
}

function kivBonusItem(): MiniSettingsItem {
  const press = ({ state }: MiniSettingsItem) => engine.JsMiniSettings_OnKivBonus(state);
  const item = new MiniSettingsItem("KIV BONUS", "icons/kiv_bonus.xae", parseSwitch, press, showState);
  item.state = isKivBonusOn(CUser.Get().GetDomainData("user_profile"));
  return item;
}

/** Whether the bonus is on in the player's profile, which may be missing. */
export function isKivBonusOn(profile: { dtcToggleEnabled?: unknown } | null): boolean {
  return profile?.dtcToggleEnabled === true;
}
