/** The menu of the top panel: what the engine does when a row is tapped, and what it must hear of the menu. */
export interface MiniSettingsOperations {
  /** Whether the web build takes up the whole screen; `EVENT_WEB_FULLSCREEN` on the root tells of changes. */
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
  /** Connecting social accounts. */
  JsMiniSettings_OnConnect(): void;
  JsMiniSettings_OnPYMTSettingsPage(): void;
  JsMiniSettings_OnOpenPaytable(): void;
  /** Whether the running game has a pay table to show. */
  JsMiniSettings_AvailablePaytable(): boolean;

  JsMiniSettings_NewChatMessage(): void;
  /** The sum of the menu's counters may have changed: the engine asks for it with `GetExtraCountersSum`. */
  JsMiniSettings_OnCounterRefreshRequired(): void;
}
