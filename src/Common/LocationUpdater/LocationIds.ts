export const LocationId = { Undefined: 0, Lobby: 1, Game: 2, BonusGame: 3, TournamentGame: 4, Inbox: 5 } as const;

export const LocationAction = { In: 0, Out: 1 } as const;

/** What a location reports. */
export interface LocationNotice {
  /** A member of `LocationId`. */
  id: number;
  /** A member of `LocationAction`. */
  action: number;
}
