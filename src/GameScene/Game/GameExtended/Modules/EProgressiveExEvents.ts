/**
 * The events by which a game drives its jackpot panel, next to those of `EGameExEvents`. All but the first take the key
 * of a jackpot: its kind as text, or its id as a number.
 */
export const EProgressiveExEvents = Object.freeze({
  /** Takes a record with the field "jackpots", like that of a spin. */
  ee_ParseData: 100,
  ee_AnimateWin: 101,
  ee_ResetCounter: 102,
  ee_ResetWin: 103,
  ee_ResetBalance: 104,
  ee_RollBackCounter: 105,
  ee_SetToWinCounter: 106,
} as const);
