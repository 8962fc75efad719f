/** The events of an extended game. `CGameExtended` raises all but the marked ones: a game class may raise those. */
export const EGameExEvents = Object.freeze({
  ee_InitCustom: 1,
  ee_InitPots: 2,
  ee_InitJackpots: 3,
  ee_ParseSpin: 4,
  ee_SetCustomBet: 5,
  ee_PreFinishPrepareElements: 6,
  ee_OnReceiveGetBetsLevelUp: 7,
  ee_EndFreeSpin: 8,
  /** Raised by games only. */
  ee_IsProportionalScale: 9,
  /** Raised by games only. */
  ee_InfoWinBoxLabel: 10,
  ee_InitParse: 11,
  /** Raised by games only. */
  ee_PlayWelcomeSound: 12,
} as const);
