/** The menu of the top panel: what the engine does when a row is tapped, and what the menu reports to it. */
export interface MiniSettingsOperations {
  /** Whether the web build takes up the whole screen; a change raises `EVENT_WEB_FULLSCREEN` on the root. */
  IsFullscreenMode(): boolean;

  // The rows with a switch pass on their new state.
  JsMiniSettings_OnSound(isOn: boolean): void;
  JsMiniSettings_OnFullScreen(isOn: boolean): void;
  JsMiniSettings_OnKivBonus(isOn: boolean): void;

  JsMiniSettings_OnKivBonusInfo(): void;
  JsMiniSettings_OnInbox(): void;
  JsMiniSettings_OnSettings(): void;
  JsMiniSettings_OnBuy(): void;
  JsMiniSettings_OnContactUs(): void;
  JsMiniSettings_OnFanPage(): void;
  JsMiniSettings_OnAbout(): void;
  /** Lets the player connect social accounts. */
  JsMiniSettings_OnConnect(): void;
  JsMiniSettings_OnPYMTSettingsPage(): void;
  JsMiniSettings_OnOpenPaytable(): void;
  /** Whether the running game has a pay table to show. */
  JsMiniSettings_AvailablePaytable(): boolean;

  JsMiniSettings_NewChatMessage(): void;
  /** Says that the sum of the menu's counters may have changed. The engine asks `GetExtraCountersSum` for it. */
  JsMiniSettings_OnCounterRefreshRequired(): void;
}
