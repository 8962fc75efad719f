import { CCommon } from "#Common/CGameCommon";
import { engine } from "#engine";
import { eMS_ID, IsMiniSettingsV2Enabled } from "#Lobby/MiniSettings/MiniSettingsIds";

/** The rows of a menu from the top, as members of `eMS_ID`, and the two items that share the last row. */
export interface PlatformRows {
  rows: number[];
  pair: [left: number, right: number] | null;
}

/** Web platforms on which accounts can't be connected. */
const PLATFORMS_WITHOUT_ACCOUNTS = [16, 25];

const when = (condition: boolean, ...kinds: number[]) => (condition ? kinds : []);

/** Returns the rows of this platform, in a game or in the lobby. */
export function platformRows(inGame: boolean): PlatformRows {
  const isWeb = engine.OS === engine.OS_EMSCRIPTEN;
  if (CCommon.UseMobileUi()) return mobileRows(inGame, isWeb);
  if (isWeb) return webDesktopRows(inGame);
  const { kInbox, kVipChat, kSound } = eMS_ID;
  return { rows: [kInbox, kVipChat, ...when(!IsMiniSettingsV2Enabled(), kSound)], pair: null };
}

function mobileRows(inGame: boolean, isWeb: boolean): PlatformRows {
  const { kInbox, kVipChat, kSound, kSettings, kBuy, kContactUs, kPaytable, kFanPage, kPYMTSettings } = eMS_ID;
  const isV2 = IsMiniSettingsV2Enabled();
  const common = CCommon.Get();
  const hasPaymentSettings = isWeb || (engine.OS === engine.OS_ANDROID && (common.IsYorv() || common.IsYorvNonVip()));
  const rows = [
    kInbox,
    kVipChat,
    ...when(!isV2, kSound, kSettings),
    kBuy,
    kContactUs,
    ...when(inGame, kPaytable),
    ...when(!inGame && !isWeb, kFanPage),
    ...when(hasPaymentSettings, kPYMTSettings),
  ];
  return { rows, pair: isV2 ? [kSettings, kSound] : null };
}

function webDesktopRows(inGame: boolean): PlatformRows {
  const { kInbox, kVipChat, kSound, kFullScreen, kAccounts, kAbout, kPaytable } = eMS_ID;
  const isV2 = IsMiniSettingsV2Enabled();
  const common = CCommon.Get();
  const hasFullScreen = common.IsFullScreenModeSupported();
  if (!isV2 && !hasFullScreen) engine.LOG("check fs mode not sp!");
  const rows = [
    kInbox,
    kVipChat,
    ...when(!isV2, kSound),
    ...when(!isV2 && hasFullScreen, kFullScreen),
    ...when(!PLATFORMS_WITHOUT_ACCOUNTS.includes(common.GetWebPlatformId()), kAccounts),
    // In the second layout without full screen, "about" is in the pair.
    ...when(!isV2 || hasFullScreen, kAbout),
    ...when(inGame, kPaytable),
  ];
  return { rows, pair: isV2 ? [hasFullScreen ? kFullScreen : kAbout, kSound] : null };
}
