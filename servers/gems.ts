/** The gems in one cell of the reels. */
export interface GemCell {
  X: number;
  Y: number;
  CollectedAmount: number;
}

/** What the server says of the gems when the machine opens, and after spins. */
export interface GemRecord {
  limit?: number | null;
  /** How many gems the player has. If missing, the gems in `dragonGems` are added to the earlier number. */
  collected?: number;
  dragonGems?: GemCell[] | null;
}
