import { CCommon } from "#Common/CGameCommon";
import { isVersionTextReached } from "#Common/Utils/versionGates";

/** The kinds of rows. */
export const eMS_ID = {
  /** The rows of features. */
  kNaN: 0,
  kSound: 1,
  kInbox: 2,
  kSettings: 4,
  kBuy: 5,
  kContactUs: 7,
  kFanPage: 9,
  kFullScreen: 10,
  kAccounts: 11,
  kPYMTSettings: 13,
  kPaytable: 14,
  kAbout: 15,
  kVipChat: 16,
  kKivBonus: 17,
} as const;

/** Whether the servers let this version of the client show the second layout of the menu. */
export function IsMiniSettingsV2Enabled(): boolean {
  return isVersionTextReached(CCommon.GetParamByPath("mini_settings_v2_min_ver"));
}

/** The folder with the layout that is in force. */
export function GetMiniSettingsPath(): string {
  return `Data/Graphics/TopPanel/${IsMiniSettingsV2Enabled() ? "JS_Mini_SettingsV2" : "JS_Mini_Settings"}/`;
}
